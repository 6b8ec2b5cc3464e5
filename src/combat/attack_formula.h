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

// One hit. Its damage is calculated at once. The defender loses the health at once, or after a delay in which
// he can still dodge. During the delay the attacker and the defender may be destroyed, so both references may
// be null.
class AttackFormulaBelt {
public:
    Ref<Offensive> offensive;
    Ref<Defensive> defensive;
    int effectiveness = 0;  // percentage of the damage that reached the defender
    DamageTypes Result;

    // Does nothing while the fight is paused, or if the defender is a corpse and the attacker can't hit
    // corpses.
    void Calculate(Offensive& offensive, Defensive& defensive);
    void ApplyResult();
    // Counts down the delay. Returns true once, when the hit must be applied.
    bool Update(float dt);
    bool IsOver() const { return _delayApplyingCounter <= 0; }  // true after the hit was applied or cancelled
    void Drop() { _delayApplyingCounter = 0; }
    float Delay() const { return _delayApplyingCounter; }

    // Returns a copy of this hit for another attacker and defender. Copies the damage modules of the original
    // attacker and defender to the new ones. The new attacker also gets the original attacker's AttackData
    // and position.
    AttackFormulaBelt CopyTo(Offensive& offensive, Defensive& defensive) const;
    DamageNumberManager* GetDamageNumberManager() const;

    // Returns a force that pushes the defender in the direction in which the hero faces, and a little
    // upwards.
    static Vec2 DefensivePushingForce(int force);

private:
    float _delayApplyingCounter = 0;  // seconds until the hit is applied
};

// Receives every hit, and stores the delayed hits until they are applied. The scene has one such object,
// which is created for the first attack.
class AttackFormulaManager : public Component {
public:
    static constexpr int kOrder = FightFrame::Hits;

    bool DebugLog = false;
    std::vector<AttackFormulaBelt> Belts;  // delayed hits in the order of arrival

    static AttackFormulaManager& Instance();

    void Fields(FieldList& fields) override { fields.Add("DebugLog", DebugLog); }
    void Update(float dt) override;
    void OnDisable() override;  // cancels the delayed hits

    AttackFormulaBelt Push(Offensive& offensive, Defensive& defensive);
    void Abort(const Defensive& defensive);  // cancels the delayed hits on this defender

private:
    bool _updating = false;
};

// Like AttackFormulaManager, but only for one attacker and one defender at a time. The older fighting code
// sets these two.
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
