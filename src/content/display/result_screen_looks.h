#pragma once

namespace redev::quastel {
class Step;
}

namespace content {

// What tells which older page of a battle is open, and the bill that ends the journey. The group for further
// pages is returned.
redev::quastel::Step& BuildPageSteps();

}  // namespace content
