#pragma once

#include "cuisine/older/fx_rate.h"
#include "cuisine/older/hit_modules.h"
#include "hero/body_pipelines.h"

// Older dishes that help the hero to survive: they give him more health, heal him, or reduce the damage of
// hits.
namespace redev::quastel::dishes {

// Raises the hero's maximum health while it is enabled.
class HeroHealhMaxModule : public Component, public IDescribeForUI {
public:
    int Add = 20;

    void Fields(FieldList& fields) override { fields.Add("Add", Add); }
    void Update(float dt) override;
    void OnDisable() override;
    void Describe(std::string& text) const override;

private:
    std::shared_ptr<IncreaseHealthMax> _module;  // null until the hero exists
};

// Heals the hero slowly, but doesn't bring him back to life. Its description depends on the dish (see
// describers.h).
class HealthRegeneration : public Component {
public:
    float RegenerationPerSecond = 1;

    void Fields(FieldList& fields) override { fields.Add("RegenerationPerSecond", RegenerationPerSecond); }
    void Update(float dt) override;
    std::string Describe() const;
};

// --- Modules of the hero's defender ---

// If the hero has more than 1 health, a hit that would kill him leaves him 1 health. After that there is a
// cooldown.
class LastLife : public DamageModule, public IDescribeForUI {
public:
    float Cooldown = 1;       // seconds after a rescue until the dish can save the hero again
    Ref<FxManager> fxActive;  // visible while the dish can save the hero

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override;
    void Describe(std::string& text) const override;

private:
    float _counter = 0;  // seconds until the dish can save the hero again
};

// The more health the hero has lost, the less damage hits do to him.
class Analgesics : public DamageModule {
public:
    DamageTypes MaxScaler;  // factor for the damage when the hero has no health left
    Ref<FxRate> fxRate;

    Analgesics();
    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
};

}  // namespace redev::quastel::dishes
