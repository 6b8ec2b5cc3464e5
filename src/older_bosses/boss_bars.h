#pragma once

#include "combat/defensive.h"
#include "older_bosses/spell_steps.h"
#include "progress/item_data.h"
#include "ui/chapter/status_bars.h"

// The health bar above an older boss, and the item that the boss drops.
namespace redev::quastel {

namespace vinegolem {
class Spells;
}

// Shows the health of a boss or monster.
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

// Shows the sum of the golem's health in all remaining steps of the fight, because his health is refilled
// twice.
class HealthBarControllerVineGolem : public HealthBarController {
public:
    Ref<vinegolem::Spells> Spells;

    void Fields(FieldList& fields) override;
    void OnEnable() override;

private:
    void Refresh() override;

    float AllHealth = 0;
};

// Shows WanCai's health together with the health of all later phases, because his health is refilled at the
// beginning of each phase.
class HealthBarControllerWangCai : public HealthBarController {
public:
    // The steps of a phase: WanCai refills his health, rests, fights, casts a spell card, and attacks with
    // it.
    static constexpr int kStepsPerPhase = 5, kCastingStep = 3;

    Ref<quastel::SpellSteps> SpellSteps;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override { ArraySetup(); }

    const std::vector<Ref<Recover>>& Recovers() const { return _Recovers; }
    float Left() const;  // returns WanCai's health in all remaining phases
    void ArraySetup();   // collects the `Recover` steps among this object's children
    void Add(Recover& recover) { _Recovers.emplace_back(recover); }

private:
    void Refresh() override;

    std::vector<Ref<Recover>> _Recovers;
    float TotalHealth = 0;
};

// Drops an item when the monster dies, and removes its body three seconds later.
class EnemyDie : public Component {
public:
    Ref<quastel::Defensive> Defensive;
    std::vector<std::shared_ptr<ItemData>> ToDrops;  // the monster drops one of these
    Ref<Object> DeathToDeactive;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
    Collider* damgeReciever() const { return Defensive->Collider.Get(); }

private:
    float _lastHealth = 0, _deadCounter = 0;
};

}  // namespace redev::quastel
