#pragma once

#include "framework/hierarchy.h"
#include "framework/names.h"
#include "host/scene/object.h"

// Each keeps one creature alive at its place.
namespace redev::quastel {

// Lets it come again while nobody sees the place; looks after it every so many seconds.
class Spawner : public Component {
public:
    Ref<Object> ToSpawn;   // a template
    Ref<Object> Instance;  // made when it starts, unless it has one
    float Cooldown = 500;  // seconds

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void Reset();  // takes the creature away

protected:
    void CallSoon() { _counter = 0; }
    virtual bool CanSpawn() const { return !Instance->ActiveSelf() && IsUnseen(); }
    bool IsUnseen() const;  // its place
    virtual Vec3 Place() const { return Owner().Position(); }
    void Spawn();

private:
    float _counter = 0;  // seconds
};

// Sends it out of a muzzle, seen or not.
class Spawner_Vruna : public Spawner {
public:
    Ref<Object> GunPoint;

    void Fields(FieldList& fields) override;
    void Start() override;

protected:
    bool CanSpawn() const override { return !Instance->ActiveSelf(); }
    Vec3 Place() const override { return GunPoint->Position(); }
};

// The hero's hive: calls it back even while it lives, and takes it along when it goes.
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
