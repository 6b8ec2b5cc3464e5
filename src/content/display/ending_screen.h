#pragma once

namespace content {

// What covers the screen in the last stage: the white out of which it appears, and the photograph of all whom
// he has fed, with a word of thanks behind it. The stage's script plays both.
void BuildEndingScreen();

}  // namespace content
