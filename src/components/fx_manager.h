#pragma once

#include <vector>

#include "framework/behaviour.h"
#include "framework/fx_item.h"

namespace redev {

// Switches all effect items of its object on or off together. The game toggles it when something happens and
// when that ends. For pauses between two plays the owner calls RuntimeUpdate and checks InCooldown; the group
// itself always plays.
class FxManager : public RedevBehaviour {
public:
    std::vector<Ref<FxItem>> Fxs;  // in the order in which they are toggled
    bool OnOff = false;            // the last signal
    float Cooldown = 0;            // seconds
    float Counter = 0;
    bool LogPause = false;  // logs each toggle, to find the caller

    void Fields(FieldList& fields) override;
    void Start() override;

    void Toggle(bool onOff);
    void Play() { Toggle(true); }
    void Stop() { Toggle(false); }
    void PlayAt(Vec3 position);

    // Collects the items of its object. The first Toggle calls it if no other code has.
    void Init();
    // For a group that code has put together: adds items for the sounds and particles on the object, and puts
    // items that switch objects first.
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

// Plays a group in every frame in which `Self` is farther than a unit, and another one farther than
// `Distance`, from where it was when this was enabled.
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
