#pragma once

namespace pellorin {

class UserInput;
class UserInputKey;

// Ignores the hero's keys that are down now until the player lets them go: he pressed them for something
// else, which has just ended.
void SpendPresses(const UserInput& input);
// The next SpendPresses won't ignore keys that are held from now until then, such as the key of a raised
// shield.
void KeepPresses(const UserInput& input);

// True if the player has just clicked on a button of the screen, such as the gear: that click opens the
// settings, and means neither an attack nor the next line of a talk.
bool IsButtonClicked();
void SpendClick(const UserInput& input);

// Call it when the input goes to another page, or to the game and back. Some players press everything twice,
// or hammer: a key that opens, closes or chooses counts again only after a moment's rest, since the second
// press was meant for the page before. From page to page only the key that chooses has to rest, because
// players hammer to leave several pages. When play begins again, the key that closed the last page is ignored
// until it is let go.
void TurnPage(UserInput& input, bool wasPlayed, bool isPlayed);
// Ignores the key as long as the player hammers on it, and for `seconds` at least: otherwise he could pay for
// something, or begin a talk anew, without wanting to.
void AwaitRest(const UserInputKey& key, double seconds = 0.3);

// Ignores presses in quick succession on questions that the pointer can answer, too: a player who still
// strikes with the mouse, as in the fight before, hasn't read the question yet.
class RestedPress {
public:
    void Await();   // the question has just appeared
    bool Counts();  // false if the press came too soon; call it once for each press

private:
    double _last = 0;  // when the last press came, in unscaled time
};

}  // namespace pellorin
