#pragma once

namespace pellorin {

// Resets state of a game that is kept outside of UserData and UserStatus: `begin` runs with each new or
// loaded game. Define it beside the state that it resets, so that no other code has to know:
//     const AtGamesBegin countAnew([] { deaths = 0; });
class AtGamesBegin {
public:
    explicit AtGamesBegin(void (*begin)());

    static void Run();  // called by UserStatus when a game begins
};

}  // namespace pellorin
