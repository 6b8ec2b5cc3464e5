#pragma once

namespace content {

// Builds what covers the screen in the last stage: the white at the beginning, the photograph of everybody to
// whom the hero has given food, and the credits. The stage's script plays all three.
void BuildEndingScreen();

}  // namespace content
