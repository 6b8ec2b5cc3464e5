#pragma once

#include "combat/defensive.h"
#include "older_bosses/spell_steps.h"
#include "progress/item_data.h"
#include "ui/chapter/status_bars.h"

// The bar over an older boss, and the remains of a dead one.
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

    void GetDefaultHealhBar();  // shows a copy of the battle's own bar here

protected:
    virtual void Refresh();
    void Show(float health, float max);
};

// Shows the health of all steps that are left, because the golem's health is refilled twice.
class HealthBarControllerVineGolem : public HealthBarController {
public:
    Ref<vinegolem::Spells> Spells;

    void Fields(FieldList& fields) override;
    void OnEnable() override;

private:
    void Refresh() override;

    float AllHealth = 0;
};

// The same for WanCai, whose step says how often his health will still be refilled.
class HealthBarControllerWangCai : public HealthBarController {
public:
    // The steps of a phase: WanCai refills his health, rests, fights, casts a card, and holds it.
    static constexpr int kStepsOfPhase = 5, kCasts = 3;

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

// Drops something when its defender dies, and removes the body three seconds later.
class EnemyDie : public Component {
public:
    Ref<quastel::Defensive> Defensive;
    std::vector<std::shared_ptr<ItemData>> ToDrops;  // it drops one of them
    Ref<Object> DeathToDeactive;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
    Collider* damgeReciever() const { return Defensive->Collider.Get(); }

private:
    float _lastHealth = 0, _deadCounter = 0;
};

}  // namespace redev::quastel
