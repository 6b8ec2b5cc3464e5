#pragma once

namespace redev::quastel {
class Step;
}

namespace content {

// Builds the `Step` objects that control which older page of a battle is open, and the result screen, a
// restaurant bill that ends the journey. Returns the step to which further pages are added.
redev::quastel::Step& BuildPageSteps();

}  // namespace content
