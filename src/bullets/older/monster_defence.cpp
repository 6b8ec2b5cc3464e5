/*
 * Takes hits for older monsters and changes the damage through modules. Defensive stores each
 * result and hands it to the status and the optional effects. CrabWaterShield counts hits while it
 * calculates damage, and AddModuleWhenHealhLessThan watches the health in each frame.
 */
#include "bullets/older/monster_defence.h"

#include "combat/battle_manager.h"
#include "combat/defensive.h"

namespace redev::quastel::monsters {
namespace {

constexpr int kShieldHits = 3;
constexpr float kHitCooldown = 1;  // seconds

}  // namespace

// --- Defensive ---

void Defensive::Fields(FieldList& fields) {
    fields.Add("DamageReciver", DamageReciver)
        .Add("Faction", Side)
        .Add("Locomotion", Locomotion)
        .Add("DefensiveStatus", DefensiveStatus)
        .Add("defensiveFx", defensiveFx);
}

void Defensive::OnEnable() {
    if (DefensiveStatus) {
        DefensiveStatus->Gauge.SetRate(1);
    }
}

void Defensive::Start() {
    BattleManager::Instance().AddDefensive(*this);
}

void Defensive::Hurt(const AttackResult& result) {
    Result = result;
    // DefensiveStatus must be set before the first hit; only defensiveFx may be empty here.
    DefensiveStatus->Hurt(result);
    if (defensiveFx) {
        defensiveFx->Hurt(result);
    }
}

void Defensive::SetVelocity(Vec3 velocity) {
    if (Locomotion) {
        Locomotion->SetVelocity(velocity);
    }
}

// --- CrabWaterShield ---

void CrabWaterShield::Toggle(bool on) {
    Fx->Toggle(on);
    Health = on ? kShieldHits : 0;
}

void CrabWaterShield::Hurt() {
    // Hits during the cooldown neither lower Health nor restart the cooldown.
    if (counter > 0) {
        return;
    }
    --Health;
    counter = kHitCooldown;
    if (Health <= 0) {
        Fx->Toggle(false);
    }
}

DamageTypes CrabWaterShield::Calculate(DamageTypes damage) {
    // Counts the hit first, so the check below sees the new Health. From 3 it falls to 2, and the
    // damage becomes 1; the next counted hit leaves 1, and the damage passes unchanged.
    Hurt();
    return CalculateForUI(damage);
}

DamageTypes CrabWaterShield::CalculateForUI(DamageTypes damage) {
    // Doesn't count a hit, so it can be called without using up the shield.
    return Health > 1 ? DamageTypes::OfMass(1) : damage;
}

// --- AddModuleWhenHealhLessThan ---

void AddModuleWhenHealhLessThan::Fields(FieldList& fields) {
    fields.Add("HealhThreshold", HealhThreshold)
        .Add("Defensive", Defensive)
        .Add("DamageModules", DamageModules)
        .Add("DamageModule", DamageModule)
        .Add("FxManager", FxManager);
}

void AddModuleWhenHealhLessThan::OnEnable() {
    Availible = true;
    FxManager->Toggle(false);
}

void AddModuleWhenHealhLessThan::Update(float) {
    const RedevRadioData& health = Defensive->CurrentHealth;
    // This comes first because a health of zero is also below the threshold, and a dead monster
    // would get the module.
    if (health.value <= 0) {
        DamageModules->Remove(*DamageModule);
        FxManager->Toggle(false);
    } else if (Availible && health.value < health.max * HealhThreshold) {
        // With a maximum of 200 and a threshold of 0.5, this happens below 100. Availible then
        // stays false until the next OnEnable, even if the monster heals.
        DamageModules->AppendDistincly(*DamageModule);
        FxManager->Toggle(true);
        Availible = false;
    }
}

}  // namespace redev::quastel::monsters
