#pragma once

#include "host/scene/object.h"

namespace redev::quastel {
class TalkingUIManager;
}

namespace content {

// Builds the window in which people talk. It has its own canvas, and is inactive at first.
redev::quastel::TalkingUIManager& BuildTalkingWindow();
// Adds a talking window that fills `parent`. The page to which `parent` belongs controls the window.
redev::quastel::TalkingUIManager& AddTalkingWindow(host::Object& parent);

// Builds the speech bubble in which people of the older scripts talk.
void BuildSpeechBubble();

}  // namespace content
