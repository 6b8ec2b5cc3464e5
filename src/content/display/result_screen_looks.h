#pragma once

namespace redev::quastel {
class Step;
}

namespace content {

// Builds the steps that control which older page of a battle is open, and the bill that ends the journey.
// Returns the group for further pages.
redev::quastel::Step& BuildPageSteps();

}  // namespace content
