/*
 * Connects a simple animal to the battle and turns hits into changes of health, sound and
 * movement. Start registers the animal with the BattleManager and prepares the sight that its
 * brain gets from NearSight. Hurt stores the result, which the brain can read through Result, and
 * then lowers the health that IsDead and IsVital test.
 */
#include "wildlife/light_creature.h"

#include <algorithm>

#include "components/game/voice.h"
#include "components/gestures.h"

namespace redev::quastel {

void LightCreature::Fields(FieldList& fields) {
    fields.Add("Faction", Side)
        .Add("Rigidbody", Rigidbody)
        .Add("Shape", Shape)
        .Add("DamageReciever", DamageReciever)
        .Add("SightRange", SightRange)
        .Add("Animator", Animator)
        .Add("Face", Face)
        .Add("Rest", Rest)
        .Add("Shaker", Shaker)
        .Add("Health", Health);
}

void LightCreature::Start() {
    BattleManager::Instance().AddDefensive(*this);
    BattleManager::Instance().AddUpdater(*this);
    Rest.Initialize(*this);
    _eyes.Range = SightRange;
    _eyes.Own = *this;
    _eyes.Side = Side;
}

void LightCreature::Hurt(const AttackResult& result) {
    _result = result;
    // greatest value by which a deadly hit may reduce the health below the minimum
    constexpr float kMaxOverkill = 0.01f;
    // Read before the subtraction, so that a hit on a corpse plays no voice and isn't limited.
    const bool lives = Health.value > Health.min;
    Health.value -= result.Damage.Sum();
    // With a minimum of 0 and a health of 5, a hit of 50 gives -45, which becomes -0.01: still
    // dead, but barely.
    if (lives) {
        // Limits the damage. Otherwise the corpse would disappear at once, without falling and dropping
        // items.
        Health.value = std::max(Health.value, Health.min - kMaxOverkill);
    }
    if (lives && result.Damage.Sum() > 0) {
        Voice(Owner().Name(), Health.value > Health.min ? "Hurt" : "Death", Owner().Position().XY());
    }
    if (Shaker && result.Offensive) {
        Shaker->Shake();
    }
    if (auto* gestures = Owner().Get<Gestures>()) {
        gestures->Flinch(result.PositionFrom().XY(), DamageReciever->Bounds());
    }
}

void LightCreature::Equip(SerializedBehaviour& behaviour, const Ref<host::Collider>& reach) {
    behaviour.Range = reach;
    behaviour.Own = *this;
    behaviour.Side = Side;
    behaviour.Data = std::make_shared<AttackData>();
}

}  // namespace redev::quastel
