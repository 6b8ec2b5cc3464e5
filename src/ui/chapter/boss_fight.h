#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "framework/gauge.h"
#include "framework/names.h"

namespace pellorin {

class Monster;

// A boss who comes in several bodies, or gets up again, has an equal part of his bar for each of these
// rounds.
struct Rounds {
    int All = 1, Later = 0;  // in all, and after the present one
};

// Where a boss's fight stands, as the player should understand it. Each boss's code reports it once a frame,
// in one place, and the whole display of the fight is drawn from that (boss_display.h): how full his bar is,
// the glass lid over him, the clock of his card, and the line that says what helps now. Only the last boss's
// stage has bars of its own.
struct BossFight {
    std::string_view Key;  // of the record that has the boss's name; empty if his stage has its own bars
    Area Body, Beyond;     // the part of the boss that can be hit, and what sticks out of it
    float Left = 1;        // health in the present round, 0 to 1
    Rounds Round;
    std::vector<float> Tears;  // marks in the bar where a card or round begins, in rounds that are left
    int Struck = 0;            // hits by the hero's own hand
    std::string_view Opening;  // advice while no lid covers him, if players may not know what helps

    // --- While blows hardly count: a lid stands over the boss ---
    std::optional<float> Lid;  // the share of the lid that is left; at 0 the next blow breaks it
    float Clock = 0;           // the share of the time that is left in which it can't break
    // Advice on what the hero has to do before blows help. Empty if he can't do anything yet.
    std::optional<std::string_view> Shelter;
    bool IsAway = false;  // the boss is gone for a moment, and the lid with him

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

// Returns the fight with a boss who casts a card in each round, once only `casts` of his health is left.
BossFight FightInRounds(std::string_view key, const Rounds& round, const RedevRadioData& health, float casts,
                        bool inCard);
// Returns the fight with a boss of the monsters' table, by his health and his cards.
BossFight FightOf(const Monster& boss, const Rounds& bodies);

}  // namespace pellorin
