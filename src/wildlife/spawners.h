#pragma once

#include "framework/hierarchy.h"
#include "framework/names.h"
#include "host/scene/object.h"

// Spawners. Each of them revives one creature whenever it has disappeared.
namespace redev::quastel {

// Revives the creature at this place. Checks every `Cooldown` seconds whether it is gone and the place out of
// view.
class Spawner : public Component {
public:
    Ref<Object> ToSpawn;   // a template
    Ref<Object> Instance;  // the creature; created at the start unless it is set
    float Cooldown = 500;  // seconds

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void Reset();  // removes the creature

protected:
    void CallSoon() { _counter = 0; }
    virtual bool CanSpawn() const { return !Instance->ActiveSelf() && IsUnseen(); }
    bool IsUnseen() const;  // whether the place is out of the camera's view
    virtual Vec3 Place() const { return Owner().Position(); }
    void Spawn();

private:
    float _counter = 0;  // seconds
};

// Makes the creature appear at a muzzle, even in view of the player.
class Spawner_Vruna : public Spawner {
public:
    Ref<Object> GunPoint;

    void Fields(FieldList& fields) override;
    void Start() override;

protected:
    bool CanSpawn() const override { return !Instance->ActiveSelf(); }
    Vec3 Place() const override { return GunPoint->Position(); }
};

// The hero's hive: moves the creature back to him even while it lives, and removes it when the hive ends.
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
