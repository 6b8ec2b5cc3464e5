#pragma once

#include <span>
#include <vector>

#include "combat/damage_types.h"
#include "combat/defensive.h"
#include "combat/fight_frame.h"
#include "combat/offensive.h"

namespace redev::quastel {

class DamageNumberManager;

// How much of an attack got through, in percent. Any other number may occur.
enum class EffectivenessInPercent : int {
    CompletelyIneffective = 0,
    NotVeryEffective = 50,
    Normal = 100,
    SuperEffective = 150,
};

// One hit: calculated at once, and applied at once or when the defender's delay has passed. It may outlive
// its attacker and its defender: both may be gone when it is read.
class AttackFormulaBelt {
public:
    Ref<Offensive> offensive;
    Ref<Defensive> defensive;
    int effectiveness = 0;  // percent, see EffectivenessInPercent
    DamageTypes Result;

    // Leaves the belt empty if the attacker doesn't hit such a defender.
    void Calculate(Offensive& offensive, Defensive& defensive);
    void ApplyResult();
    // Counts the delay down; true once, when the hit is to be applied.
    bool Update(float dt);
    bool IsOver() const { return _delayApplyingCounter <= 0; }  // applied or dropped
    void Drop() { _delayApplyingCounter = 0; }
    float Delay() const { return _delayApplyingCounter; }

    // The same hit by another attacker on another defender. They also get the record and the modules that
    // took part in it.
    AttackFormulaBelt CopyTo(Offensive& offensive, Defensive& defensive) const;
    DamageNumberManager* GetDamageNumberManager() const;

    // The way in which the hero faces, and up.
    static Vec2 DefensivePushingForce(int force);

private:
    float _delayApplyingCounter = 0;  // seconds
};

// Receives every hit and keeps those that wait to be applied. There is one in the scene, made when the first
// attack needs it.
class AttackFormulaManager : public Component {
public:
    static constexpr int kOrder = FightFrame::Hits;

    bool DebugLog = false;
    std::vector<AttackFormulaBelt> Belts;  // in the order of arrival

    static AttackFormulaManager& Instance();

    void Fields(FieldList& fields) override { fields.Add("DebugLog", DebugLog); }
    void Update(float dt) override;
    void OnDisable() override;  // drops the hits that wait

    AttackFormulaBelt Push(Offensive& offensive, Defensive& defensive);
    void Abort(const Defensive& defensive);  // drops the hits that wait for it

private:
    bool _updating = false;
};

// The same for one pair of attacker and defender at a time, which the older way of fighting sets.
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
