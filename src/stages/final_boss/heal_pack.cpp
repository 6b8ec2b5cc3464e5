/*
 * Heals a living hero who comes within reach, tells the health display, and then removes itself,
 * so that it works only once.
 */
#include "stages/final_boss/heal_pack.h"

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "scene/battle_runtime.h"

namespace pellorin::final_boss {

void HealPack::Update(float) {
    const IHero* hero = IHero::Instance.Get();
    quastel::Defensive* defender = hero ? hero->Defender() : nullptr;
    // Compares squares to avoid a root: 0.45 units become 0.2025.
    if (!defender || !defender->IsAlive() ||
        (hero->WorldPosition() - Owner().Position().XY()).LengthSquared() > kReach * kReach) {
        return;
    }
    defender->Heal();
    BattleManager2Component::HealthPoint.Generate();
    Destroy(&Owner());
}

}  // namespace pellorin::final_boss
