#pragma once

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "framework/gauge.h"
#include "framework/names.h"

namespace pellorin {

class Monster;

// The rounds of a boss who has several bodies or gets up again after a defeat. Each round is an equal part of
// his health bar.
struct Rounds {
    int All = 1, Later = 0;  // the number of all rounds, and of those that are still to come
};

// The state of a boss fight, as the player should understand it. The boss's code reports it once a frame, and
// BossDisplay draws everything from it: how full his health bar is, the glass lid over him, the timer of his
// spell card, and the line that says what helps now. Only the last boss's stage has bars of its own.
struct BossFight {
    std::string_view Key;  // key of the table row with the boss's name; empty if his stage has its own bars
    Area Body, Beyond;     // the boss's hit box, and how far he reaches beyond it
    float Left = 1;        // health in the present round, 0 to 1
    Rounds Round;
    // Where the health bar has marks, because a spell card or a round begins there. Counted in rounds that
    // are left.
    std::vector<float> Tears;
    int Struck = 0;            // hits by the hero himself, not by allies or poison
    std::string_view Opening;  // advice while no lid covers the boss; empty if players don't need any

    // --- While a glass lid over the boss takes most of each hit's damage ---
    std::optional<float> Lid;  // the lid's health, 1 to 0; at 0 the next hit breaks it
    std::string_view Trick;    // advice on what else cracks this lid than blows, or empty
    float Clock = 0;           // how much is left of the time in which the lid can't break, 1 to 0
    // What the hero has to do before his hits have an effect. Empty if he can't do anything yet, and null if
    // his hits have an effect.
    std::optional<std::string_view> Shelter;
    // Takes a fraction of the lid's health, but leaves a rest for the hero's last blow. Empty if only the
    // hero's blows or time wear the lid down.
    std::function<void(float)> Crack;
    bool IsAway = false;  // the boss is out of sight for a moment, and so is the lid

    float LeftOfAll() const {
        return (static_cast<float>(Round.Later) + Left) / static_cast<float>(Round.All);
    }
    // Returns true if no hit has an effect now.
    bool IsSheltered() const { return Shelter || (Lid == 0.0f && Clock > 0); }
    bool NeedsOneBlow() const { return Lid == 0.0f && !IsSheltered(); }
    std::string_view Advice() const;  // a text that says what helps now

    static constexpr std::string_view kHoldOut = "撐到金色時間條走完！",
                                      kCrackIt = "打裂罩子，撐住，再打破！",
                                      kUntilItBursts = "罩子碎掉之前，誰也打不倒！";
    // Tricks against a lid.
    static constexpr std::string_view kStrikeShotsBack = "把子彈打回去，砸裂罩子！",
                                      kThrowHelpers = "打飛小嘍囉，撞裂罩子！",
                                      kLureVolley = "站到罩子邊，引砲火砸罩子！",
                                      kLureTraps = "引捕獸夾到罩子下面咬裂它！";
};

// Describes the fight with a boss who casts a spell card in each round. He casts it when his health has
// fallen to the fraction `casts`.
BossFight FightInRounds(std::string_view key, const Rounds& round, const RedevRadioData& health, float casts,
                        bool inCard);
// Describes the fight with a boss of the monsters' table, from his health and his spell cards.
BossFight FightOf(const Monster& boss, const Rounds& bodies);

}  // namespace pellorin
