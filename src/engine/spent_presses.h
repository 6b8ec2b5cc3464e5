#pragma once

namespace pellorin {

class UserInput;

// What the hero would do with the keys that are down now was meant for something else, which has just ended:
// each of them counts again once it was let go.
void SpendPresses(const UserInput& input);
// But for those that are down now and stay so, such as a shield's.
void KeepPresses(const UserInput& input);

}  // namespace pellorin
