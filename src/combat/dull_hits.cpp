#include "combat/dull_hits.h"

#include "combat/attack_formula.h"
#include "combat/built_in_modules.h"
#include "combat/damage_numbers.h"
#include "combat/defensive_fx.h"
#include "components/game/sfx.h"

namespace redev::quastel {
namespace {

// Ends the flash and the hit stop that this hit has just started, because the hit cost no health.
void EndHurtEffects(const Defensive& defender) {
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

bool IsDull(const AttackFormulaBelt& belt) {
    // a hit is dull if at most this many percent of its damage reach the defender
    constexpr int kMaxDullEffectiveness = 25;
    const Defensive* defender = belt.defensive.Get();
    return belt.effectiveness <= kMaxDullEffectiveness && defender && !defender->IsHero &&
           !defender->IsCorpse;
}

void ShowDullHit(const AttackFormulaBelt& belt) {
    if (belt.Result.Sum() <= 0) {
        EndHurtEffects(*belt.defensive);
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
    if (DamageNumberManagers::IsOverGlass() && belt.Result.Sum() > 0) {
        return;  // on a glass lid, GlassLid shows splinters and plays a sound instead
    }
    const Vec3 place = belt.defensive->Place();
    dull->Get<FxManager>()->PlayAt(place);
    pellorin::Sfx::PlayOneShot("event:/Hit/Dull", place.XY());
}

}  // namespace redev::quastel
