#pragma once

namespace pellorin {

class UserInput;
class UserInputState;

// The sounds of the player's keys and clicks on pages, the same as in the title's menus. The engine plays
// them once a frame, after the page has handled the input.
struct PageSounds {
    static void Click();   // the pointer has chosen something
    static void Refuse();  // the choice isn't possible, or leads back
    static void Play(const UserInputState& page, const UserInput& input);
};

}  // namespace pellorin
