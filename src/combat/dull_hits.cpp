#include "combat/dull_hits.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include "combat/attack_formula.h"
#include "combat/built_in_modules.h"
#include "combat/defensive_fx.h"
#include "components/game/sfx.h"

namespace redev::quastel {
namespace {

class SparedHealth : public DefensiveModule {
public:
    float Least = 0;

    // Hits take whole points.
    DamageTypes Calculate(DamageTypes input, Offensive& /*offensive*/,
                          quastel::Defensive& defender) override {
        const float health = defender.CurrentHealth.value, worth = std::ceil(input.Sum());
        const float open = health > Least ? std::floor(health - Least) : 0;
        return worth > open ? input * (std::max(open - 0.5f, 0.0f) / worth) : input;
    }
};

// Whoever has lost nothing neither flashes nor stops.
void LookUnhurt(const Defensive& defender) {
    if (!defender.PostModules) {
        return;
    }
    for (const Ref<DamageModule>& module : defender.PostModules->Modules) {
        auto* looks = module ? As<DefensiveFxModule>(*module) : nullptr;
        if (looks && looks->DefensiveFx) {
            looks->DefensiveFx->WhiteOverlay(false);
            looks->DefensiveFx->HitStuckEnd();
        }
    }
}

}  // namespace

void SpareHealth(Defensive& defender, std::optional<float> least) {
    auto* spared = defender.FindModule<SparedHealth>();
    if (!least) {
        if (spared) {
            defender.Remove(*spared);
        }
        return;
    }
    if (!spared) {
        defender.AddModuleDistinctly(std::make_shared<SparedHealth>());
        spared = defender.FindModule<SparedHealth>();
    }
    spared->Least = *least;
}

bool IsDull(const AttackFormulaBelt& belt) {
    constexpr int kDull = 25;  // percent of a hit
    const Defensive* defender = belt.defensive.Get();
    return belt.effectiveness <= kDull && defender && !defender->IsHero && !defender->IsCorpse;
}

void ShowDullHit(const AttackFormulaBelt& belt) {
    if (belt.Result.Sum() <= 0) {
        LookUnhurt(*belt.defensive);
    }
    const Offensive* attacker = belt.offensive.Get();
    const DefaultFxManager* sparks = DefaultFxManager::Instance();
    const Object* dull = sparks ? sparks->Owner().Find("Dull") : nullptr;
    if (!attacker || attacker->IsDot || !dull) {
        return;
    }
    if (attacker->HitFx && attacker->HitFx->FxManager) {
        attacker->HitFx->FxManager->Toggle(false);
    }
    const Vec3 place = belt.defensive->Place();
    dull->Get<FxManager>()->PlayAt(place);
    pellorin::Sfx::PlayOneShot("event:/Weapon/Shield/Block", place.XY());
}

}  // namespace redev::quastel
