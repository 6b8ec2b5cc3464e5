#pragma once

#include <functional>
#include <string>

namespace player {

// The hero defends the three pots at his own risk, as an average player does: he carries dishes to his own
// pot, past the crowds, and runs to any pot that is nearly lost. Returns how he has lost, or nothing.
std::string DefendPots(float seconds, const std::function<bool()>& isOver);

}  // namespace player
