#pragma once

#include <functional>
#include <string>

namespace player {

// Defends the three pots at his own risk, as an average person does: carries dishes to his own, past the
// crowds, and runs to whichever is nearly lost. Empty once it is over; else how he has lost.
std::string DefendPots(float seconds, const std::function<bool()>& isOver);

}  // namespace player
