#pragma once

#include "cuisine/older/fx_rate.h"
#include "cuisine/older/hit_modules.h"
#include "hero/body_pipelines.h"

// Older dishes that keep the hero alive: with more health, health that comes back, and hits that hurt less.
namespace redev::quastel::dishes {

// More health, as long as it is enabled.
class HeroHealhMaxModule : public Component, public IDescribeForUI {
public:
    int Add = 20;

    void Fields(FieldList& fields) override { fields.Add("Add", Add); }
    void Update(float dt) override;
    void OnDisable() override;
    void Describe(std::string& text) const override;

private:
    std::shared_ptr<IncreaseHealthMax> _module;  // one of the hero's, once he is there
};

// Heals the hero with time, but doesn't wake the dead. Its text depends on the dish (see describers.h).
class HealthRegeneration : public Component {
public:
    float RegenerationPerSecond = 1;

    void Fields(FieldList& fields) override { fields.Add("RegenerationPerSecond", RegenerationPerSecond); }
    void Update(float dt) override;
    std::string Describe() const;
};

// --- Modules of the hero's defender ---

// A hero with more than 1 health keeps 1, whatever hits him; and then not for a while.
class LastLife : public DamageModule, public IDescribeForUI {
public:
    float Cooldown = 1;       // seconds
    Ref<FxManager> fxActive;  // on while it is ready

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override;
    void Describe(std::string& text) const override;

private:
    float _counter = 0;  // seconds until it is ready
};

// Blows hurt the hero the less, the more health he has lost.
class Analgesics : public DamageModule {
public:
    DamageTypes MaxScaler;  // of damage, without any health
    Ref<FxRate> fxRate;

    Analgesics();
    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
};

}  // namespace redev::quastel::dishes
