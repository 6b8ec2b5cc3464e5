#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "framework/gauge.h"
#include "framework/names.h"

namespace pellorin {

class Monster;

// Who comes in several bodies, or gets up again, has an equal part of his bar for each of these rounds.
struct Rounds {
    int All = 1, Later = 0;  // and how many come after the present one
};

// Where a boss's fight stands, as the player should understand it. Each boss tells it once a frame, in one
// place, and whatever one sees of his fight is drawn from that (boss_display.h): how full his bar is, the
// glass lid over him, the clock of his card, and the line that says what helps now. Only the last boss's
// stage has bars of its own.
struct BossFight {
    std::string_view Key;  // of the record that has his name; without one his stage has its own bars
    Area Body, Beyond;     // what can be hit of him, and what sticks out of that
    float Left = 1;        // of his present round, 0 to 1
    Rounds Round;
    std::vector<float> Tears;  // in his bar, where something new begins: so many rounds are left then
    int Struck = 0;            // so often by the hero's own hand
    std::string_view Opening;  // what helps while nothing shelters him, if one may not know it

    // --- While blows hardly count: a lid stands over him ---
    std::optional<float> Lid;  // how much is left of it; at 0 the next blow breaks it,
    float Clock = 0;           // but not before this has run out, 1 to 0
    // What else has to happen first, as advice. Empty: nothing that he could do by now.
    std::optional<std::string_view> Shelter;
    bool IsAway = false;  // for a moment, and the lid with him

    float LeftOfAll() const {
        return (static_cast<float>(Round.Later) + Left) / static_cast<float>(Round.All);
    }
    bool IsSheltered() const { return Shelter || (Lid == 0.0f && Clock > 0); }  // no blow helps
    bool NeedsOneBlow() const { return Lid == 0.0f && !IsSheltered(); }
    std::string_view Advice() const;  // what helps now

    static constexpr std::string_view kHoldOut = "撐到金色時間條走完！",
                                      kCrackIt = "打裂罩子，撐住，再打破！",
                                      kUntilItBursts = "罩子碎掉之前，誰也打不倒！";
};

// Of who casts a card in each round, at that share of his health.
BossFight FightInRounds(std::string_view key, const Rounds& round, const RedevRadioData& health, float casts,
                        bool inCard);
// Of a boss of the monsters' table: all that his health and his cards tell.
BossFight FightOf(const Monster& boss, const Rounds& bodies);

}  // namespace pellorin
