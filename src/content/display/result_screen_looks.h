#pragma once

namespace redev::quastel {
class Step;
}

namespace content {

// Builds the `Step` objects that control which older page of a battle is open. Also builds the result screen
// at the end of the game, which looks like a restaurant bill. Returns the step to which further pages can be
// added.
redev::quastel::Step& BuildPageSteps();

}  // namespace content
