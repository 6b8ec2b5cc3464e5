#pragma once

#include <vector>

#include "framework/behaviour.h"
#include "framework/fx_item.h"

namespace redev {

// Switches all effect items on its object on or off together. The game toggles it when something happens, and
// again when that ends. `Cooldown` doesn't stop the group from playing: an owner that wants pauses calls
// RuntimeUpdate in each frame, and checks InCooldown first.
class FxManager : public RedevBehaviour {
public:
    std::vector<Ref<FxItem>> Fxs;  // in the order in which they are toggled
    bool OnOff = false;            // the last value that was passed to Toggle
    float Cooldown = 0;            // seconds
    float Counter = 0;
    bool LogPause = false;  // logs each toggle, to find the caller

    void Fields(FieldList& fields) override;
    void Start() override;

    void Toggle(bool onOff);
    void Play() { Toggle(true); }
    void Stop() { Toggle(false); }
    void PlayAt(Vec3 position);

    // Collects the items of its object. If no other code calls it, the first Toggle does.
    void Init();
    // For a group that code has created: adds items for the sounds and particles on the object. Moves items
    // that switch objects to the front of the list.
    void Setup();
    void RuntimeUpdate();
    bool InCooldown() const { return Counter > 0; }
    void Destroy();

private:
    bool _inited = false;
};

// A group that is kept as a template.
struct FxAsset {
    Ref<FxManager> FxPrefab;
};

// Toggles the group on and off when it is enabled and disabled itself.
class OnEnableToToggleFxManager : public Component {
public:
    Ref<FxManager> fxManager;

    void Fields(FieldList& fields) override { fields.Add("fxManager", fxManager); }
    void OnEnable() override { fxManager->Toggle(true); }
    void OnDisable() override;
};

// Plays the group when something solid touches its object.
class CollisionToFx : public Component {
public:
    Ref<redev::FxManager> FxManager;

    void Fields(FieldList& fields) override { fields.Add("FxManager", FxManager); }
    void OnCollisionEnter(const Contact&) override { FxManager->Toggle(true); }
};

// Measures how far `Self` has moved since this was enabled. Plays FxBiggerThan1 in every frame in which that
// is more than a unit, and FxOutOfRange if it is more than `Distance`.
class FxWhenOutOfDistance : public Component {
public:
    float Distance = 5;
    Ref<FxManager> FxOutOfRange, FxBiggerThan1;
    Vec3 Anchor;
    Ref<Object> Self;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Anchor = Self->Position(); }
    void Update(float dt) override;
};

}  // namespace redev
