#pragma once

#include "framework/hierarchy.h"
#include "framework/names.h"
#include "host/scene/object.h"

// Spawners. Each one revives its animal when that has disappeared.
namespace redev::quastel {

// Revives the animal at this position if the animal is gone and the position is out of view. Checks this
// every `Cooldown` seconds.
class Spawner : public Component {
public:
    Ref<Object> ToSpawn;   // template of the animal
    Ref<Object> Instance;  // the animal; created at the start if this is null
    float Cooldown = 500;  // seconds between two checks whether the animal must be revived

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void Reset();  // removes the animal

protected:
    void CallSoon() { _counter = 0; }
    virtual bool CanSpawn() const { return !Instance->ActiveSelf() && IsUnseen(); }
    bool IsUnseen() const;  // returns true if the camera doesn't show the position
    virtual Vec3 Place() const { return Owner().Position(); }
    void Spawn();

private:
    float _counter = 0;  // seconds until the next check whether the animal can appear
};

// Like Spawner, but the animal appears at `GunPoint`, even if the player sees this position.
class Spawner_Vruna : public Spawner {
public:
    Ref<Object> GunPoint;

    void Fields(FieldList& fields) override;
    void Start() override;

protected:
    bool CanSpawn() const override { return !Instance->ActiveSelf(); }
    Vec3 Place() const override { return GunPoint->Position(); }
};

// The hero's hive, which has one animal. Every `Cooldown` seconds the animal appears at the hive, even if it
// was alive at another place. When the hive is switched off, the animal disappears.
class Spawner_Vruna_HiveBuff : public Spawner_Vruna, public IUnparenter {
public:
    void OnEnable() override { CallSoon(); }
    void Start() override { Spawner::Start(); }
    void OnDisable() override;
    std::span<const Ref<Object>> ChildrenIncludingDetached() override {
        return {Instance ? &Instance : &ToSpawn, 1};
    }

protected:
    bool CanSpawn() const override { return true; }
};

}  // namespace redev::quastel
