#pragma once

#include "host/scene/object.h"

namespace redev::quastel {
class TalkingUIManager;
}

namespace content {

// The window in which people talk, switched off, on a canvas of its own.
redev::quastel::TalkingUIManager& BuildTalkingWindow();
// One of a page's own, which the page drives. It fills the parent.
redev::quastel::TalkingUIManager& AddTalkingWindow(host::Object& parent);

// The bubble in which the older scripts' people talk.
void BuildSpeechBubble();

}  // namespace content
