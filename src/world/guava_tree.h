#pragma once

#include <optional>
#include <string>
#include <vector>

#include "combat/damage_modules.h"
#include "components/fx_manager.h"
#include "framework/hierarchy.h"
#include "framework/locomotion.h"
#include "host/physics/body.h"

// Guavas on the hero's head. They fall off when he is hit, and heal him when he picks them up.
namespace redev::quastel {

// While this is enabled, its modules change every hit that the hero takes.
class OnEnableToAddDefensiveModules : public Component {
public:
    std::vector<Ref<DamageModule>> DamageModuless;

    void Fields(FieldList& fields) override { fields.Add("DamageModuless", DamageModuless); }
    void Update(float dt) override;
    void OnDisable() override;
};

// Returns the velocity with which a guava flies off the hero, to a random side.
Vec2 GuavaLeap();

// A guava that has fallen. After `DelayToAvailable` it heals the hero when he touches it, and disappears.
class GuavaTreeHeadGuava : public Component {
public:
    Ref<FxManager> FxPick;  // plays when the hero takes the guava; may be null
    float HealthToAdd = 15;
    float DelayToAvailable = 1;  // seconds

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnEnable() override { _counter = DelayToAvailable; }
    void Update(float dt) override;

private:
    void Trigger();

    float _counter = 0;
    std::vector<Collider*> _touched;
};

// A crown of guavas on the hero's head. When he is hit, a guava falls off. The next one can only fall after
// the cooldown. The guavas are child objects of the crown.
class GuavaTreeHead : public WatchingDamageModule, public IDescribeForUI {
public:
    Ref<FxManager> fxPick;    // set as the `FxPick` of each guava
    Ref<FxManager> FxActive;  // switched on while a guava can fall
    float Cooldown = 3;       // seconds until the next guava can fall

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    void Describe(std::string& text) const override;

private:
    const std::vector<Ref<GuavaTreeHeadGuava>>& Guavas() const {
        return GetComponentsInChildren(Owner(), _guavas);
    }

    mutable std::optional<std::vector<Ref<GuavaTreeHeadGuava>>> _guavas;  // empty until it is first needed
    int index = 0;  // index of the guava that falls next
    float Counter = 0;
};

}  // namespace redev::quastel
