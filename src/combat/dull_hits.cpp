#include "combat/dull_hits.h"

#include "combat/attack_formula.h"
#include "combat/built_in_modules.h"
#include "components/game/sfx.h"

namespace redev::quastel {

bool IsDull(const AttackFormulaBelt& belt) {
    constexpr int kDull = 25;  // percent of a hit
    const Defensive* defender = belt.defensive.Get();
    return belt.effectiveness <= kDull && defender && !defender->IsHero && !defender->IsCorpse;
}

void ShowDullHit(const AttackFormulaBelt& belt) {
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
