#pragma once

#include "combat/defensive.h"
#include "older_bosses/spell_steps.h"
#include "progress/item_data.h"
#include "ui/chapter/status_bars.h"

// The health bar over an older boss, and the item that a dead one drops.
namespace redev::quastel {

namespace vinegolem {
class Spells;
}

// Shows a defender's health.
class HealthBarController : public Component {
public:
    Ref<quastel::Defensive> Defensive;
    Ref<quastel::HealthBar> HealthBar;

    void Fields(FieldList& fields) override;
    void Update(float) override { Refresh(); }
    void OnDisable() override;

    void GetDefaultHealhBar();  // adds a copy of the default health bar to this object

protected:
    virtual void Refresh();
    void Show(float health, float max);
};

// Shows the golem's health in all steps of the fight that are left, because it is refilled twice.
class HealthBarControllerVineGolem : public HealthBarController {
public:
    Ref<vinegolem::Spells> Spells;

    void Fields(FieldList& fields) override;
    void OnEnable() override;

private:
    void Refresh() override;

    float AllHealth = 0;
};

// Shows WanCai's health in all phases that are left. His current step says how often it will still be
// refilled.
class HealthBarControllerWangCai : public HealthBarController {
public:
    // The steps of a phase: WanCai refills his health, rests, fights, casts a spell card, and holds it.
    static constexpr int kStepsPerPhase = 5, kCastingStep = 3;

    Ref<quastel::SpellSteps> SpellSteps;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override { ArraySetup(); }

    const std::vector<Ref<Recover>>& Recovers() const { return _Recovers; }
    float Left() const;  // the health that WanCai has in all phases that are left
    void ArraySetup();   // adds the `Recover` steps below this object
    void Add(Recover& recover) { _Recovers.emplace_back(recover); }

private:
    void Refresh() override;

    std::vector<Ref<Recover>> _Recovers;
    float TotalHealth = 0;
};

// Drops an item when the monster dies, and removes the body three seconds later.
class EnemyDie : public Component {
public:
    Ref<quastel::Defensive> Defensive;
    std::vector<std::shared_ptr<ItemData>> ToDrops;  // the monster drops one of them
    Ref<Object> DeathToDeactive;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
    Collider* damgeReciever() const { return Defensive->Collider.Get(); }

private:
    float _lastHealth = 0, _deadCounter = 0;
};

}  // namespace redev::quastel
