#pragma once

#include <vector>

#include "bullets/boss_phases.h"
#include "combat/defensive.h"
#include "framework/pipeline.h"
#include "framework/state_machines.h"

// The fight of an older boss whose health has several sections. The present section decides which child of
// the state machine is switched on. Every second section is a spell card, in which hits do little damage. No
// boss uses these classes.
namespace redev::quastel {

// A section of the boss's health. Each child of the state machine has one, except the first child, which is
// switched on when the boss is dead. The boss loses the section of the last child first.
class SpellSection : public Component {
public:
    float HealthOriginal = 100, HealthResult = 100;
    float DamageScaler = 1;

    void Fields(FieldList& fields) override;
};

// Limits the damage of each hit to the remaining health of the present section.
class SpellCardThresholdHealth : public DamageModule {
public:
    float Threshold = 100;

    DamageTypes Calculate(DamageTypes damage) override;
};

// Prevents hits from ending the section until `Counter` has run out.
class DamageModuleSpellCardClamp : public DamageModule {
public:
    float Counter = 20;  // seconds until a hit can end the section
    float Threshold = 0;

    DamageTypes Calculate(DamageTypes damage) override;
    DamageTypes CalculateForUI(DamageTypes damage) override { return damage; }
};

class SpellSteps2 : public Component {
public:
    std::vector<Ref<Pipeline2BeltFloat>> HealthAddingPipeline;
    std::vector<Ref<SpellSection>> HealthSections;
    Ref<quastel::Defensive> defensive;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    int Index() const;  // returns the index of the child that is switched on
    float Threshold() const { return _SpellCardThresholdHealth->Threshold; }
    void LengthCheck();  // makes sure that each child has a section

private:
    void Begin();

    Ref<GameObjectChildrenStateMachine> _GameObjectChildrenStateMachine;
    Ref<pellorin::DamageScaler> _DamageScaler;
    Ref<quastel::SpellCardThresholdHealth> _SpellCardThresholdHealth;
    Ref<quastel::DamageModuleSpellCardClamp> DamageModuleSpellCardClamp;
};

}  // namespace redev::quastel
