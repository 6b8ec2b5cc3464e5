#pragma once

namespace pellorin {

class UserInput;
class UserInputKey;

// What the hero would do with the keys that are down now was meant for something else, which has just ended:
// each of them counts again once it was let go.
void SpendPresses(const UserInput& input);
// But for those that are down now and stay so, such as a shield's.
void KeepPresses(const UserInput& input);

// Whoever clicks on the gear wants the settings, neither a blow nor the next line.
bool IsButtonClicked();
void SpendClick(const UserInput& input);

// Another page has the input, or the game itself. Some players press everything twice, or hammer: a key that
// opens, closes or chooses is heard again after a moment's rest, since they meant what they saw before. From
// page to page only a choice waits; who leaves them hammers. And the key that closed the last one is spent.
void TurnPage(UserInput& input, bool wasPlayed, bool isPlayed);
// The same for as long as somebody hammers on the key, and for so long at least: so he pays nothing, nor
// begins a talk anew.
void AwaitRest(const UserInputKey& key, double seconds = 0.3);

// For what the pointer answers as well: whoever still strikes with it, as in the fight before, hasn't read
// that.
class RestedPress {
public:
    void Await();   // it has just come
    bool Counts();  // asked once for each press

private:
    double _last = 0;  // in unscaled time
};

}  // namespace pellorin
