/*
 * Plays the hero's side of a fight and measures how it goes. Duel hooks a module into the hero's
 * defence that records hits, then works frame by frame: it picks a target among the foes, lets a
 * Swordsman think at intervals and carry on in between, and steps the game until one side is gone
 * or the time is up. If there is no foe to pick at the start, it turns to the bosses that are no
 * monsters. Hold runs a simpler loop around a place and measures nothing. The loops share the
 * clock `passed` and set it to zero first, while the hits and times stay in globals, from which
 * the log and the "duel" state are made.
 */
#include "duel.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "bullets/bullet_motion.h"
#include "bullets/bullet_pool.h"
#include "bullets/spell_card.h"
#include "combat/attack_formula.h"
#include "dangers.h"
#include "fighter.h"
#include "framework/game_side.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/figure_events.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "picture.h"
#include "script.h"
#include "state.h"
#include "swordsman.h"

namespace player {
namespace {

using host::Area;
using host::Vec2;
using pellorin::Monster;
using redev::quastel::AttackFormulaBelt;
using redev::quastel::HeroManager;

// --- Hits on the hero ---

struct Hit {
    std::string When;  // the boss's clip
    // The index of the spell card, or 0 while the boss has none. Duel uses the same rule for its
    // times, so hits and times of a card go by the same number.
    int Card = 0;
    float Damage = 0;
};

class Wounds : public redev::quastel::DefensiveModule {
public:
    std::vector<Hit> Hits;

    void HitCallback(const AttackFormulaBelt& belt) override;
};

const Monster* Boss();
float unseen = 0;  // seconds for which the hero or the boss wasn't completely on the screen

// Runs inside the game's handling of a hit. Hits that sum to no damage, or that come when there is
// no boss or other foe, aren't recorded.
void Wounds::HitCallback(const AttackFormulaBelt& belt) {
    const float damage = belt.Result.Sum();
    const Monster* boss = Boss();
    if (damage <= 0 || !boss) {
        return;
    }
    // The boss may be playing no clip; then the hit goes under an empty name and the log gives 0
    // s.
    const host::Clip* clip = ClipOf(*boss);
    Hits.push_back({clip ? clip->Name() : std::string(), boss->SpellCard ? boss->spellCardIndex : 0, damage});
    host::LogMessage(fmt::format("{:.1f} s: hit at {:.1f}, {:.1f}: {:.0f} in '{}' after {:.1f} s by {}",
                                 passed, HeroManager::Instance->WorldPosition().x,
                                 HeroManager::Instance->WorldPosition().y, damage, Hits.back().When,
                                 clip ? boss->Graph->Playable().Current(0).Time() : 0,
                                 belt.offensive ? belt.offensive->Owner().Path() : "nobody"));
}

// One object for the whole run: each duel registers it again and clears its hits, and the state
// can still read them after the fight.
const std::shared_ptr<Wounds> wounds = std::make_shared<Wounds>();
std::map<std::string, int> played;  // how often the boss has played each clip

// What is measured of a spell card: its seconds, those in which the hero's blade could reach its target, and
// those in which the boss was out of breath; how often the boss was hurt, and how often of that while out of
// breath.
struct Spent {
    float Seconds = 0, Near = 0, Weak = 0;
    // Seized is a part of Blows. Report splits them: 10 blows, 3 of them seized, are written as "3
    // + 7 blows".
    int Blows = 0, Seized = 0;
};
std::map<int, Spent> spent;

// The order matters: the reference and its validity are tested before anything is read from the
// monster.
bool IsFoe(const host::Ref<Monster>& monster) {
    return monster && monster->IsValid() && !monster->IsDead() && !monster->isHeroFaction() &&
           monster->IsInRange();
}

// Returns the fighting boss, or the toughest foe if there is none, or if the boss's present body has no spell
// cards.
const Monster* Boss() {
    // A fighting boss with spell cards is kept whatever else is there. Otherwise the highest
    // maximum of health wins, and the earlier one on a tie: foes with 100, 300 and 200 and no
    // cards give the one with 300. The result is null if there is no foe at all.
    const Monster* boss = Monster::FightingBoss();
    for (const host::Ref<Monster>& monster : Monster::monsters) {
        if (IsFoe(monster) &&
            (!boss || (boss->SpellCards.empty() &&
                       monster->Defensive->CurrentHealth.max > boss->Defensive->CurrentHealth.max))) {
            boss = monster.Get();
        }
    }
    return boss;
}

// The foe that the hero strikes: the boss while he is out of breath, otherwise the nearest of the boss and
// his tough helpers. The boss comes last while a spell card protects him. If the hero hurts none of them for
// a while, he goes on to the next. If the display says to strike a helper first, he does.
const Monster& Target(const Monster& boss) {
    constexpr float kPatience = 10;         // seconds
    constexpr float kToughFraction = 0.1f;  // fraction of the boss's health
    // These outlive the call, and the duel too: the health of all candidates when it last changed,
    // the time of that change, and how often the hero has given up on a target.
    static float health = 0, since = 0;
    static size_t next = 0;
    const Vec2 here = HeroManager::Instance->WorldPosition();
    std::vector<const Monster*> foes;
    for (const host::Ref<Monster>& monster : Monster::monsters) {
        // A helper counts as tough above a tenth of the boss's maximum: beside a boss with 5000 it
        // needs more than 500.
        if (IsFoe(monster) && monster.Get() != &boss &&
            monster->Defensive->CurrentHealth.max > boss.Defensive->CurrentHealth.max * kToughFraction) {
            foes.push_back(monster.Get());
        }
    }
    std::ranges::sort(foes, {}, [&](const Monster* foe) { return (foe->WorldPosition() - here).Length(); });
    // Returns before the patience is looked at, so its clock isn't touched while the guard lasts.
    if (!foes.empty() && boss.SpellCard && boss.SpellCard->Guard()) {
        return *foes.front();
    }
    const auto isNearer = [&](const Monster* foe) {
        return (foe->WorldPosition() - here).Length() < (boss.WorldPosition() - here).Length();
    };
    // The helpers are sorted by distance, so the boss can be put in before the first that isn't
    // nearer than he is: with helpers at 2 and 5 and the boss at 3, the order is 2, boss, 5. From
    // here on the list has at least one entry, which the remainder below needs.
    foes.insert(pellorin::OutOfBreath::Has(boss) ? foes.begin()
                : boss.SpellCard                 ? foes.end()
                                                 : std::ranges::find_if_not(foes, isNearer),
                &boss);
    float all = 0;
    for (const Monster* foe : foes) {
        all += foe->Defensive->CurrentHealth.value;
    }
    // Any change of the sum starts the wait again, also when a helper appears, dies or heals.
    // `passed` is smaller than `since` when a new duel has set the clock back to zero.
    if (all != health || passed < since) {
        health = all;
        since = passed;
    } else if (passed - since > kPatience) {
        // Grows without being reset; the remainder turns it into a place in the list. With 3 foes,
        // 4 means the second. Because the list is sorted anew at each call, the same number can
        // mean another foe later.
        ++next;
        since = passed;
    }
    return *foes[next % foes.size()];
}

// Whether the hero can strike the foe from the floor, a plank or a jump.
bool IsWithinReach(const Monster& foe) {
    constexpr float kStrideLength = 1, kJumpHeight = 1;
    const Vec2 here = HeroManager::Instance->WorldPosition();
    const Area body = BodyOf(foe);
    // The first term is the gap to the nearer side of the body, negative if the hero stands within
    // its width: for a body from 4 to 5 and the hero at 2 it is max(2, -3) = 2. The other two
    // allow the body to begin less than one unit above him, or to end less than one below.
    return std::max(body.min.x - here.x, here.x - body.max.x) < kStrideLength + Swordsman::kReach &&
           body.min.y - here.y < kJumpHeight && here.y - body.max.y < kJumpHeight;
}

const StateSection kDuel("duel", [] {
    host::Json state;
    host::Json flying;
    for (const auto& pool : pellorin::BulletHellFaction::Monster.Managers()) {
        int count = 0;
        // A pool can be null; the condition then ends the loop at once and it counts as empty.
        for (int i = 0; pool && i < pool->Count(); ++i) {
            count += pool->IsActive(i);
        }
        if (count > 0) {
            flying.Add(pool->BulletPrefabPath, count);
        }
    }
    state.Add("flying", flying);
    float damage = 0;
    for (const Hit& hit : wounds->Hits) {
        damage += hit.Damage;
    }
    state.Add("hits", static_cast<int>(wounds->Hits.size()));
    state.Add("damage", damage);
    state.Add("seconds", passed);
    state.Add("unseen", unseen);
    return state;
});

// Writes the hits grouped by card and clip, then the times of each card, then the result.
void Report(const Monster* boss) {
    struct Sum {
        int Hits = 0;
        float Damage = 0;
    };
    std::map<std::pair<int, std::string>, Sum> sums;
    for (const Hit& hit : wounds->Hits) {
        Sum& sum = sums[{hit.Card, hit.When}];
        ++sum.Hits;
        sum.Damage += hit.Damage;
    }
    for (const auto& [where, sum] : sums) {
        // `played` counts a clip over the whole fight, not per card: a clip played 6 times under
        // two cards shows 6 in both lines.
        host::LogMessage(fmt::format("  card {} '{}', {} times: {} hits, {:.0f} damage", where.first,
                                     where.second, played[where.second], sum.Hits, sum.Damage));
    }
    for (const auto& [card, time] : spent) {
        host::LogMessage(fmt::format(
            "  card {}: {:.0f} s, {:.0f} of them within reach, {:.0f} out of breath, {} + {} blows", card,
            time.Seconds, time.Near, time.Weak, time.Seized, time.Blows - time.Seized));
    }
    host::LogMessage(fmt::format(
        "duel: {:.0f} s, {:.1f} out of the picture, {} hits, {}", passed, unseen, wounds->Hits.size(),
        boss ? fmt::format("boss has {:.0f}", boss->Defensive->CurrentHealth.value) : std::string("won")));
}

// The first chapter's bosses are no monsters: the hero fights them as on a journey.
std::string DuelWithElder(float seconds) {
    const bool wasOnJourney = std::exchange(isOnJourney, true);
    // The loop doesn't move the clock itself, so the time limit relies on FightWhoeverIsNear to do
    // so.
    for (passed = 0; passed < seconds && IsAlive() && NearestPrey().IsBoss;) {
        FightWhoeverIsNear();
    }
    // Asked before the flag is put back, so that it is answered under the same conditions as in
    // the loop.
    const bool isThere = NearestPrey().IsBoss;
    isOnJourney = wasOnJourney;
    LetGo();
    return !IsAlive() ? "he has fallen" : isThere ? "the time is up" : "";
}

}  // namespace

std::string Duel(float seconds, bool cannotDie) {
    wounds->Hits.clear();
    auto& defender = *HeroManager::Instance->Defender();
    defender.AddModuleDistinctly(wounds);
    defender.isSandBag = cannotDie;
    // This has to come before the loop below, which would take the lack of a boss for a victory
    // after half a second.
    if (!Boss()) {
        const std::string failure = DuelWithElder(seconds);
        defender.isSandBag = false;
        return failure;
    }
    const bool wasAtRisk = std::exchange(isAtRisk, true);
    Swordsman fighter;
    passed = unseen = 0;
    float thinks = 0, gone = 0;
    // Starts at zero so that the first frame, in which the boss's full health is read, isn't taken
    // for a blow.
    float health = 0;  // the boss's
    // No card has this number, so the first frame logs the card the fight begins with.
    int card = -1;
    bool isNear = false;
    played.clear();
    spent.clear();
    const host::Clip* clip = nullptr;
    std::string failure = "the time is up";
    while (passed < seconds) {
        const Monster* boss = Boss();
        if (boss) {
            // The boss may be missing for a moment; any frame in which one is found starts the
            // count again, and only more than half a second without one is a victory.
            gone = 0;
            const int now = boss->SpellCard ? boss->spellCardIndex : 0;
            if (now != card) {
                card = now;
                host::LogMessage(fmt::format("{:.0f} s: card {}, boss has {:.0f}, {} hits so far", passed,
                                             card, boss->Defensive->CurrentHealth.value,
                                             wounds->Hits.size()));
            }
            // Counts changes of the clip, so one that loops counts once. The sequence A, A, none,
            // A gives two for A.
            if (const host::Clip* last = std::exchange(clip, ClipOf(*boss)); clip && clip != last) {
                ++played[clip->Name()];
            }
            spent[card].Seconds += host::kFrameSeconds;
            // `isNear` dates from the last decision, so this share is as coarse as the interval
            // between decisions.
            spent[card].Near += isNear ? host::kFrameSeconds : 0;
            spent[card].Weak += pellorin::OutOfBreath::Has(*boss) ? host::kFrameSeconds : 0;
            const float left = boss->Defensive->CurrentHealth.value;
            // Compares with the frame before and stores the new value in one go. Several blows
            // within a frame count as one.
            const bool isHurt = left < std::exchange(health, left);
            spent[card].Blows += isHurt;
            spent[card].Seized += isHurt && pellorin::OutOfBreath::Has(*boss);
            if (passed >= thinks) {
                thinks = passed + Swordsman::kDecisionInterval;
                const Monster& target = Target(*boss);
                isNear = IsWithinReach(target);
                fighter.Think(target);
            } else {
                fighter.GoOn();
            }
        } else if ((gone += host::kFrameSeconds) > 0.5f) {
            failure = "";
            break;
        }
        if (defender.CurrentHealth.value <= 0) {
            failure = "he has fallen";
            break;
        }
        Step();
        const std::optional<InPicture> seen = WhoIsSeen();
        // A negative value means that the figure isn't wholly in the picture: 0.3 for the hero and
        // -0.1 for the boss counts. If the boss isn't given, 0 stands in and the hero alone
        // decides.
        unseen += seen && std::min(seen->Hero, seen->Boss.value_or(0)) < 0 ? host::kFrameSeconds : 0;
    }
    LetGo();
    isAtRisk = wasAtRisk;
    defender.isSandBag = false;
    Report(Boss());
    return failure;
}

void Hold(Vec2 place, float seconds, const std::function<bool()>& isOver) {
    constexpr float kSearchRadius = 2.5f, kCloseDistance = 0.3f;  // units
    Swordsman fighter;
    fighter.Place = place;
    float thinks = 0;
    // `isOver` is asked before each frame, so nothing is played if it is true at the start. The
    // loop also ends if the hero is gone.
    for (passed = 0; passed < seconds && HeroManager::Instance && !isOver(); passed += host::kFrameSeconds) {
        if (passed >= thinks) {
            thinks = passed + Swordsman::kDecisionInterval;
            const Monster* nearest = nullptr;
            // The same radius limits both distances: a foe 2 units from the place but 3 from the
            // hero is left alone until they come nearer to each other.
            float least = kSearchRadius;
            const Vec2 here = HeroManager::Instance->WorldPosition();
            for (const host::Ref<Monster>& monster : Monster::monsters) {
                if (IsFoe(monster) && Distance(monster->WorldPosition(), place) < kSearchRadius &&
                    Distance(monster->WorldPosition(), here) < least) {
                    least = Distance(monster->WorldPosition(), here);
                    nearest = monster.Get();
                }
            }
            if (nearest) {
                fighter.Think(*nearest);
            } else {
                // Lets go of what the last fight still held before he walks back. Within 0.3 of
                // the place neither key is pressed, so he doesn't tremble around it: with the
                // place at 5, he stands still at 5.2 and goes left at 5.4.
                LetGo();
                Press("Left", here.x > place.x + kCloseDistance);
                Press("Right", here.x < place.x - kCloseDistance);
            }
        }
        StepFrame();
    }
    LetGo();
}

}  // namespace player
