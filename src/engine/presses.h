#pragma once

namespace pellorin {

class UserInput;

// **A press counts only where the player began it**: on that page, or in the game if no page was open.
// Otherwise the key that closes a page would also make the hero jump. Some players press every key twice, or
// again and again. They mean what they saw at the first press, so presses in quick succession all belong to
// the place where the first one began. `PressRule` (user_input.h) lists the exceptions. The pointer has its
// own rule (host/ui/pointer.cpp), because the object below it shows what a quick click was meant for.
class Press {
public:
    // Call it when the player presses. `isAlone`: the press doesn't belong to earlier ones, even if it is
    // quick.
    void Begin(bool isAlone = false);
    // Call it when the press has done its work. Ignores the press from now on, quick ones after it, and all
    // presses during the next `seconds`, in which the player reads what has changed.
    void Spend(double seconds = 0);

    // `onAnyPage`: a press that began on one page also counts on another, but not in the game.
    bool Counts(bool onAnyPage = false) const;

private:
    int _page = 0;                        // where it began
    double _when = -1, _spentUntil = -1;  // unscaled time
};

// Call it when another page, a talk or the game gets the player's input.
void TurnPage(UserInput& input, bool toGame);
bool IsPageOpen();

// True if the player has just clicked on a button of the screen, such as the gear: that click opens the
// settings, and means neither an attack nor the next line of a talk.
bool IsButtonClicked();

}  // namespace pellorin
