#pragma once

#include "host/scene/object.h"

namespace redev::quastel {
class TalkingUIManager;
}

namespace content {

// Builds the window in which people talk, inactive, on a canvas of its own.
redev::quastel::TalkingUIManager& BuildTalkingWindow();
// Adds a talking window to a page that controls it. The window fills the parent.
redev::quastel::TalkingUIManager& AddTalkingWindow(host::Object& parent);

// Builds the bubble in which people of the older scripts talk.
void BuildSpeechBubble();

}  // namespace content
