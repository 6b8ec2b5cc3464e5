/*
 * Passes a hit on the hero through his shield and the hurt modules, and then gives the result to
 * his health and his effects. A hit that still has `Mass` damage also throws him back, which
 * blocks walking until Update has counted down the pause.
 */
#include "hero/older/hero_defensive.h"

#include "combat/battle_manager.h"

namespace redev::quastel {

AttackResult HurtPipeLineModules::Calculate(AttackResult result) const {
    for (const Ref<HurtPipeLineModule>& module : *this) {
        // Empty entries are skipped. Each module gets the result of the one before it, so their
        // order can matter.
        if (module) {
            result = module->Calculate(result);
        }
    }
    return result;
}

void HeroDefensive::Fields(FieldList& fields) {
    fields.Add("DamageReciever", DamageReciever).Add("Faction", Side).Add("Locomotion", Locomotion);
    fields.Add("DefensiveStatus", DefensiveStatus).Add("DefensiveFx", DefensiveFx);
    fields.Add("ArrowsToMove", ArrowsToMove).Add("HurtModules", HurtModules);
    fields.Add("hurtStuckCooldown", hurtStuckCooldown).Add("Shield", Shield);
}

void HeroDefensive::Start() {
    BattleManager::Instance().AddDefensive(*this);
    FactionManager::Instance().Hero.Join(*this);
    DefensiveStatus->UsingKindnessHealthComsumer = false;
}

void HeroDefensive::Hurt(const AttackResult& hit) {
    // The shield comes first, so the modules only see what it lets through.
    const AttackResult result = HurtModules.Calculate(Shield ? Shield->AbsorbDamage(hit) : hit);
    DefensiveStatus->Hurt(result);
    DefensiveFx->Hurt(result);
    if (result.Damage.Mass > 0) {
        ThrowBack(result.PositionFrom().XY());
    }
}

void HeroDefensive::ThrowBack(Vec2 from) {
    constexpr float kSpeed = 3;  // speed at which a blow throws the hero back, in units per second
    ArrowsToMove->SetEnabled(false);
    Locomotion->SetEnabled(false);
    // The direction leads from the origin of the hit to the hero, and normalizing makes the speed
    // independent of the distance.
    Locomotion->SetVelocity((Locomotion->Position().XY() - from).Normalized() * kSpeed);
    // Another blow during the pause starts it again at full length.
    _hurtCounter = hurtStuckCooldown;
}

void HeroDefensive::Update(float dt) {
    if (_hurtCounter > 0) {
        _hurtCounter -= dt;
        if (_hurtCounter <= 0) {
            ArrowsToMove->SetEnabled(true);
        }
    }
}

}  // namespace redev::quastel
