#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "host/input/key_code.h"
#include "host/storage/json.h"

// The parts of the game that scripts can read and change, besides what the host offers. A file in this folder
// adds a part by a constant, so that the game that players start doesn't contain it:
//
//     const StateSection kHero("hero", [] {
//         Json hero;
//         if (const Hero* found = FindFirst<Hero>()) {
//             hero.Add("x", found->Owner().Position().x);
//             hero.Add("health", found->Health);
//         }
//         return hero;
//     });
namespace player {

// One member of the state, read anew whenever a script asks for it. `read` may return null.
class StateSection {
public:
    StateSection(std::string_view name, std::function<host::Json()> read);
};

// Turns names such as "Confirm" into the key that has this meaning at present. `keyOf` returns KeyCode::None
// for an unknown name.
class NamedInputs {
public:
    explicit NamedInputs(std::function<host::KeyCode(std::string_view)> keyOf);
};

// Runs before the game's first scene, to register scenes that only scripts visit.
class BeforeGame {
public:
    explicit BeforeGame(std::function<void()> prepare);
};
void PrepareGame();

// The whole state, or the value at a path such as "hero.x" or "scenes.0".
host::Json WholeState();
host::Json StateAt(std::string_view path);

// Returns the key of a named input, of "key:32" or of "key:Space", or KeyCode::None if there is no such key.
host::KeyCode KeyOf(std::string_view input);

}  // namespace player
