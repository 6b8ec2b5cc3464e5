#pragma once

namespace pellorin {

// Sets back what somebody keeps of a game outside of its records: `begin` runs with each new or loaded one.
// It stands beside what it sets back, so that nobody else has to know:
//     const AtGamesBegin countAnew([] { deaths = 0; });
class AtGamesBegin {
public:
    explicit AtGamesBegin(void (*begin)());

    static void Run();  // by the player's progress, as it starts anew
};

}  // namespace pellorin
