/*
 * Decides what happens when something touches a hazard, and registers the shield as a target. Both
 * triggers wait until _cooldownTime has run out, and only HitCallback sets it again.
 */
#include "bullets/older/contact_hazards.h"

#include "combat/battle_manager.h"

namespace redev::quastel {

void ContactHazard::Fields(FieldList& fields) {
    fields.Add("_CastCollider", _CastCollider)
        .Add("_Self", _Self)
        .Add("_AttackData", _AttackData)
        .Add("Velocity", Speed);
}

void KatanaSlash::OnTriggerEnter(host::Collider& other) {
    // A collider enters _hits only after it was hurt, so one that had no receiver is looked up
    // again the next time it enters.
    if (_cooldownTime > 0 || _hits.contains(&other)) {
        return;
    }
    if (IDefensive* receiver = BattleManager::Instance().GetReciever(other)) {
        receiver->Hurt(BattleManager::AttackFormula(*this, *receiver));
        _hits.insert(&other);
    }
}

void HurtingCloud::Update(float dt) {
    // Stops at the first value below zero, which OnTriggerEnter accepts as ready.
    if (_cooldownTime >= 0) {
        _cooldownTime -= dt;
    }
}

void HurtingCloud::OnTriggerEnter(host::Collider&) {
    if (_cooldownTime <= 0) {
        BattleManager::Instance().SendAttack(*this, *this);
    }
}

void VrunaShield::Fields(FieldList& fields) {
    fields.Add("_faction", _faction)
        .Add("_damageReciever", _damageReciever)
        .Add("Health", Health)
        .Add("Velocity", Speed);
}

void VrunaShield::Start() {
    BattleManager::Instance().AddDefensive(*this);
}

DamageTypes VrunaShield::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    scaler.Mass = 0.5f;
    scaler.Fire = 2;
    return scaler;
}

}  // namespace redev::quastel
