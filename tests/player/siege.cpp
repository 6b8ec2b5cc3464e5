#include "siege.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <string>

#include "combat/attack_formula.h"
#include "duel.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "losses.h"
#include "monsters/monster.h"
#include "stages/tower_defence.h"
#include "state.h"
#include "walk.h"

namespace player {
namespace {

using pellorin::PotToDefence;
using pellorin::SceneDataTowerDefence;
using redev::quastel::HeroManager;

constexpr float kUrgentHealth = 0.3f, kSafeHealth = 0.95f;  // fractions of a pot's health
constexpr float kMaxStayTime = 4;                           // seconds that the hero stays at a pot

const PotToDefence& Weakest(const SceneDataTowerDefence& siege) {
    return *std::ranges::min_element(siege.Pots(), {}, &PotToDefence::HealthRate);
}

// How many foes are around a pot, as far as the player sees them.
int Besiegers(const PotToDefence& pot) {
    constexpr float kThreatDistance = 3, kSightDistance = 4;  // units
    const float here = HeroManager::Instance->WorldPosition().x;
    return static_cast<int>(std::ranges::count_if(pellorin::Monster::monsters, [&](const auto& foe) {
        return foe && foe->IsValid() && !foe->IsDead() && !foe->isHeroFaction() &&
               std::abs(foe->WorldPosition().x - here) < kSightDistance &&
               Distance(foe->WorldPosition(), pot.Root->Position().XY()) < kThreatDistance;
    }));
}

// Returns the pot that needs the hero most, of those with a dish ready, or null. If the hero is hurt he
// prefers pots with few foes.
const PotToDefence* NextDish(const SceneDataTowerDefence& siege) {
    constexpr float kCostPerUnit = 0.03f, kCostPerFoe = 0.1f;  // for each unit, and each foe
    const float hurt = 1 - HeroManager::Instance->Health().rate();
    const float here = HeroManager::Instance->WorldPosition().x;
    const PotToDefence* next = nullptr;
    float least = 1000;
    for (const PotToDefence& pot : siege.Pots()) {
        const float cost = pot.HealthRate() + kCostPerUnit * std::abs(pot.Root->Position().x - here) +
                           kCostPerFoe * hurt * static_cast<float>(Besiegers(pot));
        if (pot.CookingDuration <= 0 && cost < least) {
            least = cost;
            next = &pot;
        }
    }
    return next;
}

// Records the damage to the pots: by attacker for blows, and separately for what a pot loses while nobody
// watches it.
class Cracks : public redev::quastel::DefensiveModule {
public:
    static inline std::map<std::string, float> Damage;

    void HitCallback(const redev::quastel::AttackFormulaBelt& belt) override {
        const host::Object* by = belt.offensive ? &belt.offensive->Owner() : nullptr;
        while (by && by->Parent()) {
            by = by->Parent();
        }
        Damage[by ? by->Name() : "nobody"] += belt.Result.Sum();
    }
};

// The hero fights beside the pot, which heals it.
void Stand(const PotToDefence& pot) {
    Hold(pot.Root->Position().XY(), kMaxStayTime,
         [&] { return pot.HealthRate() > kSafeHealth || pot.IsLost() || !IsAlive(); });
}

// No foe attacks the hero's own pot. So after more than one death in this stage he recovers there before he
// goes on, as long as the other pots last.
void CatchBreath(const SceneDataTowerDefence& siege) {
    constexpr int kDeathsToLearn = 2;
    constexpr float kTiredHealth = 0.5f, kRestedHealth = 0.8f;     // fractions of the hero's health
    constexpr float kMaxRestTime = 15, kCriticalPotHealth = 0.5f;  // seconds; fraction of a pot's health
    if (Losses() >= kDeathsToLearn && HeroManager::Instance->Health().rate() < kTiredHealth) {
        Hold(host::Find("_MyPot")->Position().XY(), kMaxRestTime, [&] {
            return !IsAlive() || HeroManager::Instance->Health().rate() > kRestedHealth ||
                   Weakest(siege).HealthRate() < kCriticalPotHealth;
        });
    }
}

}  // namespace

std::string DefendPots(float seconds, const std::function<bool()>& isOver) {
    const std::string scene = host::ActiveScene().Name();
    const auto siege = [&] {
        const auto* stage = dynamic_cast<const SceneDataTowerDefence*>(pellorin::SceneEvent::Current);
        return host::ActiveScene().Name() == scene && HeroManager::Instance && IsAlive() ? stage : nullptr;
    };
    if (const SceneDataTowerDefence* stage = siege()) {
        Cracks::Damage.clear();
        for (const PotToDefence& pot : stage->Pots()) {
            pot.Defensive->AddModuleDistinctly(std::make_shared<Cracks>());
        }
    }
    int delivered = 0;
    const double begin = host::Time().Now;
    const auto spent = [&] { return host::Time().Now - begin; };
    while (spent() < seconds) {
        const SceneDataTowerDefence* stage = siege();
        if (!stage || stage->MyPotProgress() < delivered) {
            for (const auto& [by, damage] : Cracks::Damage) {
                host::LogMessage(fmt::format("  pots: {:.0f} damage by {}", damage, by));
            }
            return fmt::format("lost after {} dishes and {:.0f} s", delivered, spent());
        }
        if (isOver()) {
            return {};
        }
        if (stage->MyPotProgress() > delivered) {
            delivered = stage->MyPotProgress();
            host::LogMessage(fmt::format("{:.0f} s: dish {}, wave {}, hero {:.0f}, pots {:.2f} {:.2f} {:.2f}",
                                         spent(), delivered, stage->Wave(),
                                         HeroManager::Instance->Health().value, stage->Pots()[0].HealthRate(),
                                         stage->Pots()[1].HealthRate(), stage->Pots()[2].HealthRate()));
        }
        const PotToDefence& weakest = Weakest(*stage);
        const bool isUrgent = weakest.HealthRate() < kUrgentHealth, carries = pellorin::HeroCarriesDish();
        const PotToDefence* dish = isUrgent || carries ? nullptr : NextDish(*stage);
        if (carries && !isUrgent) {
            HurryHeroTo("_MyPot");
            if (const SceneDataTowerDefence* still = siege(); still && !pellorin::HeroCarriesDish()) {
                CatchBreath(*still);
            }
        } else {
            const PotToDefence& pot = dish ? *dish : weakest;
            constexpr float kHurtHealth = 0.6f;  // with less he only takes the dish
            if (!dish || HeroManager::Instance->Health().rate() > kHurtHealth) {
                HurryHeroTo(pot.Path);
                if (siege()) {
                    Stand(pot);
                }
            }
            if (siege() && dish) {
                HurryHeroTo(dish->ProductionName);
            }
        }
        isAtRisk = true;  // otherwise a step would heal the hero
        Step();
    }
    return "the time is up";
}

}  // namespace player
