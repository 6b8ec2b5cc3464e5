#pragma once

namespace pellorin {

class UserInput;
class UserInputState;

// The sounds when the player presses keys or clicks on pages. They are the same as in the title's menus. The
// engine plays them once a frame, after the page has handled the input.
struct PageSounds {
    static void Click();   // call this when the pointer has chosen something
    static void Refuse();  // call this when a choice isn't possible, or leads back
    static void Play(const UserInputState& page, const UserInput& input);
};

}  // namespace pellorin
