#pragma once

namespace pellorin {

class UserInput;

// **A press counts only where it began**: on the page that was open then, or in the game if no page was open.
// Otherwise the key that closes a page would also make the hero jump. Some players press a key several times
// quickly. All these presses belong to the page where the first one began, because the players react to what
// they saw then. `PressRule` (user_input.h) lists the exceptions. The pointer has its own rule
// (host/ui/pointer.cpp), because the object under it shows what a quick click was meant for.
class Press {
public:
    // Call this when the player presses the key. `isAlone`: this press doesn't belong to earlier presses,
    // even if it follows them quickly.
    void Begin(bool isAlone = false);
    // Call this when the press has had its effect. The press no longer counts, nor do further presses in
    // quick succession. Also ignores all presses during the next `seconds`, so that the player can read what
    // has changed.
    void Spend(double seconds = 0);

    // `onAnyPage`: a press that began on one page also counts on other pages, but not in the game.
    bool Counts(bool onAnyPage = false) const;

private:
    int _page = 0;  // number of the page on which the press began
    // Time of the last press, and the time until which presses are ignored; both unscaled.
    double _when = -1, _spentUntil = -1;
};

// Call this when the player's input goes to another page, to a dialogue or to the game. From then on, new key
// presses belong there.
void TurnPage(UserInput& input, bool toGame);
bool IsPageOpen();

// True if the player has just clicked on a button of the interface, such as the gear that opens the settings.
// The click must not also attack or continue a dialogue.
bool IsButtonClicked();

}  // namespace pellorin
