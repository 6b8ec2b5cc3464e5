#pragma once

namespace pellorin {

// Runs `begin` at the start of each new or loaded game. Use this to reset a static variable that belongs to
// one game, but is stored neither in UserData nor in UserStatus. Define a constant of this class beside that
// variable.
class AtGamesBegin {
public:
    explicit AtGamesBegin(void (*begin)());

    static void Run();  // called by UserStatus when a game begins
};

}  // namespace pellorin
