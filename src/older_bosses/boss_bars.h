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

    void GetDefaultHealhBar();  // a copy of the battle's own, here

protected:
    virtual void Refresh();
    void Show(float health, float max);
};

// Shows all the health that is still to be lost, because the golem fills up twice.
class HealthBarControllerVineGolem : public HealthBarController {
public:
    Ref<vinegolem::Spells> Spells;

    void Fields(FieldList& fields) override;
    void OnEnable() override;

private:
    void Refresh() override;

    float AllHealth = 0;
};

// The same for WanCai, by how often he has filled up.
class HealthBarControllerWangCai : public HealthBarController {
public:
    // WanCai fills up, rests, fights, casts, holds the card.
    static constexpr int kStepsOfPhase = 5, kCasts = 3;

    Ref<quastel::SpellSteps> SpellSteps;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override { ArraySetup(); }

    const std::vector<Ref<Recover>>& Recovers() const { return _Recovers; }
    float Left() const;  // of all WanCai's health
    void ArraySetup();   // takes those below it, too
    void Add(Recover& recover) { _Recovers.emplace_back(recover); }

private:
    void Refresh() override;

    std::vector<Ref<Recover>> _Recovers;
    float TotalHealth = 0;
};

// Drops something as its defender dies, and takes the body away three seconds later.
class EnemyDie : public Component {
public:
    Ref<quastel::Defensive> Defensive;
    std::vector<std::shared_ptr<ItemData>> ToDrops;  // one of them
    Ref<Object> DeathToDeactive;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
    Collider* damgeReciever() const { return Defensive->Collider.Get(); }

private:
    float _lastHealth = 0, _deadCounter = 0;
};

}  // namespace redev::quastel
