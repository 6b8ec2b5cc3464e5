#pragma once

namespace pellorin {

class UserInput;
class UserInputState;

// What a player hears of his keys and clicks on pages, as in the title's menus. The engine plays it once a
// frame, after the page has answered.
struct PageSounds {
    static void Click();   // the pointer has chosen something
    static void Refuse();  // what was chosen can't be had, or leads back
    static void Play(const UserInputState& page, const UserInput& input);
};

}  // namespace pellorin
