#pragma once

namespace pellorin {

class UserInput;
class UserInputKey;

// Ignores the keys of the hero's actions that are held now, until the player releases them: the player
// pressed them for something that has just ended, such as a page.
void SpendPresses(const UserInput& input);
// Call it before such a page appears: SpendPresses then doesn't ignore keys that are already held now, such
// as the key of a raised shield.
void KeepPresses(const UserInput& input);

// True if the player has just clicked on a button of the screen, such as the gear: that click opens the
// settings, and means neither an attack nor the next line of a talk.
bool IsButtonClicked();
void SpendClick(const UserInput& input);

// Call it when the input goes to another page, or to the game and back. Some players press every key twice,
// so the second press would act on the new page. Therefore a key that opens, closes or chooses only counts
// again after a short rest. From page to page this only applies to the key that chooses, because players
// press the others quickly to leave several pages. When play continues, the key that closed the last page is
// ignored until it is released.
void TurnPage(UserInput& input, bool wasPlayed, bool isPlayed);
// Ignores the key until the player stops pressing it again and again, and for at least `seconds`. Otherwise
// the player could pay for something, or restart a talk, by mistake.
void AwaitRest(const UserInputKey& key, double seconds = 0.3);

// For questions that the player can also answer by the pointer. Ignores presses in quick succession: a player
// who still strikes with the mouse, as in the fight before, hasn't read the question yet.
class RestedPress {
public:
    void Await();   // call it when the question appears
    bool Counts();  // false if the press came too soon; call it once for each press

private:
    double _last = 0;  // when the last press came, in unscaled time
};

}  // namespace pellorin
