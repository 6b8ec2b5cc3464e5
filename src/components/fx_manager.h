#pragma once

#include <vector>

#include "framework/behaviour.h"
#include "framework/fx_item.h"

namespace redev {

// A group of effects: switches all effect items (FxItem) on its object on or off together. The game toggles
// it on when something happens, and off when that ends. `Cooldown` doesn't stop the group from playing: an
// owner that wants pauses calls RuntimeUpdate in each frame, and checks InCooldown before it plays the group.
class FxManager : public RedevBehaviour {
public:
    std::vector<Ref<FxItem>> Fxs;  // in the order in which they are switched
    bool OnOff = false;            // the last value that was passed to Toggle
    float Cooldown = 0;            // least seconds between two plays, for owners that check InCooldown
    float Counter = 0;
    bool LogPause = false;  // true: logs each toggle, to find out which code calls it

    void Fields(FieldList& fields) override;
    void Start() override;

    void Toggle(bool onOff);
    void Play() { Toggle(true); }
    void Stop() { Toggle(false); }
    void PlayAt(Vec3 position);

    // Collects the effect items on its object. If no other code calls this, the first Toggle does.
    void Init();
    // For a group that was created by code: adds items for the sounds and particles on its object. Then sorts
    // the list, so that items that activate objects or restart animators come first.
    void Setup();
    void RuntimeUpdate();
    bool InCooldown() const { return Counter > 0; }
    void Destroy();

private:
    bool _inited = false;
};

// A template of an effect group.
struct FxAsset {
    Ref<FxManager> FxPrefab;
};

// Toggles the effect group on when this component is enabled, and off when it is disabled.
class OnEnableToToggleFxManager : public Component {
public:
    Ref<FxManager> fxManager;

    void Fields(FieldList& fields) override { fields.Add("fxManager", fxManager); }
    void OnEnable() override { fxManager->Toggle(true); }
    void OnDisable() override;
};

// Plays the effect group when something solid touches its object.
class CollisionToFx : public Component {
public:
    Ref<redev::FxManager> FxManager;

    void Fields(FieldList& fields) override { fields.Add("FxManager", FxManager); }
    void OnCollisionEnter(const Contact&) override { FxManager->Toggle(true); }
};

// Measures how far `Self` has moved since this component was enabled. In each frame it plays FxBiggerThan1 if
// the distance is more than 1 unit, and FxOutOfRange if it is more than `Distance`.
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
