#pragma once

#include <span>
#include <vector>

#include "combat/damage_types.h"
#include "combat/defensive.h"
#include "combat/fight_frame.h"
#include "combat/offensive.h"

namespace redev::quastel {

class DamageNumberManager;

// How much of an attack's damage reached the defender, in percent. Other values are possible, too.
enum class EffectivenessInPercent : int {
    CompletelyIneffective = 0,
    NotVeryEffective = 50,
    Normal = 100,
    SuperEffective = 150,
};

// One hit. It is calculated at once, and applied at once or after the defender's delay. It may exist longer
// than its attacker and its defender, so both may be null.
class AttackFormulaBelt {
public:
    Ref<Offensive> offensive;
    Ref<Defensive> defensive;
    int effectiveness = 0;  // percent, see EffectivenessInPercent
    DamageTypes Result;

    // Does nothing if the attacker can't hit corpses and the defender is one, or while the fight is paused.
    void Calculate(Offensive& offensive, Defensive& defensive);
    void ApplyResult();
    // Counts down the delay. Returns true once, when the hit must be applied.
    bool Update(float dt);
    bool IsOver() const { return _delayApplyingCounter <= 0; }  // applied or dropped
    void Drop() { _delayApplyingCounter = 0; }
    float Delay() const { return _delayApplyingCounter; }

    // Returns a copy of this hit for another attacker and defender, which get the damage modules of the
    // original ones. The new attacker also gets the original attacker's AttackData and position.
    AttackFormulaBelt CopyTo(Offensive& offensive, Defensive& defensive) const;
    DamageNumberManager* GetDamageNumberManager() const;

    // Returns a push in the direction in which the hero faces, and a little upwards.
    static Vec2 DefensivePushingForce(int force);

private:
    float _delayApplyingCounter = 0;  // seconds
};

// Receives every hit, and keeps the delayed hits until they are applied. There is one in the scene, created
// for the first attack.
class AttackFormulaManager : public Component {
public:
    static constexpr int kOrder = FightFrame::Hits;

    bool DebugLog = false;
    std::vector<AttackFormulaBelt> Belts;  // delayed hits in the order of arrival

    static AttackFormulaManager& Instance();

    void Fields(FieldList& fields) override { fields.Add("DebugLog", DebugLog); }
    void Update(float dt) override;
    void OnDisable() override;  // drops the delayed hits

    AttackFormulaBelt Push(Offensive& offensive, Defensive& defensive);
    void Abort(const Defensive& defensive);  // drops the defender's delayed hits

private:
    bool _updating = false;
};

// Like AttackFormulaManager, but for one pair of attacker and defender at a time, which the older fighting
// code sets.
class AttackFormula : public Component {
public:
    static constexpr int kOrder = AttackFormulaManager::kOrder;

    Ref<Offensive> offensive;
    Ref<Defensive> defensive;
    int effectiveness = 0;
    DamageTypes Result;
    std::vector<AttackFormulaBelt> Belts;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override;
    void Calculate();
};

}  // namespace redev::quastel
