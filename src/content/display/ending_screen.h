#pragma once

namespace content {

// Builds what covers the screen in the last stage: the white from which the stage fades in, the photograph of
// everybody whom the hero has fed, and the credits. The stage's script plays all three.
void BuildEndingScreen();

}  // namespace content
