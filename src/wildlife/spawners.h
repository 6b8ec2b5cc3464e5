#pragma once

#include "framework/hierarchy.h"
#include "framework/names.h"
#include "host/scene/object.h"

// Spawners, which each keep one creature alive at their place.
namespace redev::quastel {

// Brings the creature back while nobody sees the place. It checks that every `Cooldown` seconds.
class Spawner : public Component {
public:
    Ref<Object> ToSpawn;   // a template
    Ref<Object> Instance;  // made at the start, unless it is set
    float Cooldown = 500;  // seconds

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void Reset();  // removes the creature

protected:
    void CallSoon() { _counter = 0; }
    virtual bool CanSpawn() const { return !Instance->ActiveSelf() && IsUnseen(); }
    bool IsUnseen() const;  // whether its place is out of the picture
    virtual Vec3 Place() const { return Owner().Position(); }
    void Spawn();

private:
    float _counter = 0;  // seconds
};

// Sends the creature out of a muzzle, even in sight of the player.
class Spawner_Vruna : public Spawner {
public:
    Ref<Object> GunPoint;

    void Fields(FieldList& fields) override;
    void Start() override;

protected:
    bool CanSpawn() const override { return !Instance->ActiveSelf(); }
    Vec3 Place() const override { return GunPoint->Position(); }
};

// The hero's hive: calls the creature back even while it lives, and takes it away when the hive ends.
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
