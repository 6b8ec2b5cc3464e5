#pragma once

namespace content {

// All that covers the screen in the last stage: the white out of which the stage appears, and the photograph
// of all whom the hero has fed, with a word of thanks behind it. The stage's script plays both.
void BuildEndingScreen();

}  // namespace content
