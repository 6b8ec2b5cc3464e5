#pragma once

namespace pellorin {

class UserInput;

// What the hero would do with the keys that are down now was meant for something else, which has just ended:
// each of them counts again once it was let go.
void SpendPresses(const UserInput& input);
// But for those that are down now and stay so, such as a shield's.
void KeepPresses(const UserInput& input);

// Another page has the input, or the game itself. Some players press everything twice: what was pressed just
// now is heard again after a moment's rest, since the second press meant what they saw at the first one. From
// page to page only a choice waits; who leaves them hammers. And the key that closed the last one is spent.
void TurnPage(UserInput& input, bool wasPlayed, bool isPlayed);

}  // namespace pellorin
