#pragma once

namespace pellorin {

class UserInput;

// What the hero would do with the keys that are down now was meant for something else, which has just ended:
// each of them counts again once it was let go.
void SpendPresses(const UserInput& input);

}  // namespace pellorin
