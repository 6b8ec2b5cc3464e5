#pragma once

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "framework/gauge.h"
#include "framework/names.h"
#include "host/physics/collider.h"

namespace pellorin {

class Monster;

// The rounds of a boss who has several bodies, or who gets up again after a defeat. Each round is an equal
// part of his health bar.
struct Rounds {
    int All = 1, Later = 0;  // number of all rounds; number of rounds that are still to come
};

// The state of a boss's fight as the player should see it. The boss's code reports it in each frame.
// BossDisplay shows it: the boss's health bar, the glass lid over him, the timer of his spell card, and a
// line of advice. The last boss's stage has its own bars instead.
struct BossFight {
    std::string_view Key;   // key of the boss's name; empty if his stage has its own bars
    Ref<Collider> HitBox;   // takes the blows on the boss
    Area Body, BodyMargin;  // the area of the hit box, and the units by which the boss extends beyond it
    float Left = 1;         // health in the present round, from 0 to 1
    Rounds Round;
    // The marks in the health bar, at which a spell card or a round begins. Each number says how many rounds
    // are left when the bar has shrunk to the mark, for example 1.5.
    std::vector<float> BarMarks;
    int HeroHits = 0;          // number of hits by the hero himself, not by his allies or poison
    int AllHits = 0;           // number of all hits on the boss that showed damage
    std::string_view Opening;  // advice while there is no lid; empty if players don't need any

    // --- While a glass lid over the boss takes most of each hit's damage ---
    std::optional<float> Lid;  // health of the lid, from 1 to 0; at 0 the next hit breaks it
    std::string_view Trick;    // advice that tells what else damages this lid, apart from blows; may be empty
    float Clock = 0;           // remaining fraction of the time in which the lid can't break, from 1 to 0
    // Only has a value while the hero's hits have no effect: advice on what he must do first. The text is
    // empty if he can't do anything yet.
    std::optional<std::string_view> AdviceWhileProtected;
    // Damages the glass lid by a fraction of the lid's health, but never breaks it: the last blow must come
    // from the hero. Empty: only the hero's blows or time damage the lid.
    std::function<void(float)> Crack;
    float ShotCrack =
        0.04f;            // fraction that the lid loses when a bullet which the hero has struck back hits it
    bool IsAway = false;  // true: the boss and the lid are out of sight for a moment

    float RemainingFraction() const {
        return (static_cast<float>(Round.Later) + Left) / static_cast<float>(Round.All);
    }
    bool NeedsOneBlow() const { return Lid == 0.0f && !AdviceWhileProtected; }
    std::string_view Advice() const;  // returns what the player should do now; may be empty

    // Advice on how to damage a lid.
    static constexpr std::string_view kThrowHelpers = "打飛小嘍囉，撞裂罩子！",
                                      kLureVolley = "站到罩子邊，引砲火砸罩子！",
                                      kLureTraps = "引捕獸夾到罩子下面咬裂它！",
                                      kLureCharge = "引他衝過去撞牆，撞裂罩子！";
};

// Returns the state of the fight with a boss who casts a spell card in each round. He does so when his health
// has fallen to the fraction `casts`.
BossFight FightInRounds(std::string_view key, const Rounds& round, const RedevRadioData& health, float casts,
                        bool inCard);
// Returns a function for `BossFight::Crack` of a boss who fights in rounds. The function takes a fraction of
// `whole` from `health`, and shows the damage at the hit box `body`. `whole` is the value of `health` when
// the lid comes down.
std::function<void(float)> CrackLidOf(float& health, float whole, const host::Collider& body);
// Returns the state of the fight with a boss from the table of monsters, calculated from his health and his
// spell cards.
BossFight FightOf(const Monster& boss, const Rounds& bodies);

}  // namespace pellorin
