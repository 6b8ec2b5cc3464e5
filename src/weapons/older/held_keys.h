#pragma once

#include "bullets/older/bullet_attacks.h"
#include "components/game/game_fx_items.h"
#include "engine/input_name.h"
#include "framework/locomotion.h"
#include "hero/animation_clips.h"
#include "host/animation/clip_graph.h"

// Older weapons whose key is held: staffs and bottles that charge, and bows. Each of these is a component of
// its weapon and reads the key itself.
namespace redev::quastel::dishes {
struct DamageScaler;
}
namespace redev::quastel::behaviour {
class LinnerShoot;
}

namespace redev::quastel::arms {

class HandheldComponent;

// Charges while its key is held. Releasing the key plays the hero's clip for the step that was reached, and
// the clip starts the attack.
class ChargeToTrigger : public Component {
public:
    std::string InputKey = "MainAttack";
    float Charge = 0;                                   // number of steps that are charged
    float ChargingSpeed = 1;                            // steps per second
    std::vector<Ref<FxManager>> FxCharging, FxRelease;  // effects of each step
    Ref<HandheldComponent> Handheld;                    // by default the weapon above this object

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    using Played = HeroAnimations::Played;

    size_t Step(const std::vector<Ref<FxManager>>& groups) const;
    void ShowCharging(bool on);
    void ShowRelease();
    void Release();
    void Play(const Played& clip);

    InputName _key = InputName::None;
    std::vector<std::string> _triggers;  // animator trigger of each step, or empty
    std::vector<Played> _releases;       // clips of the steps that have a trigger
    ClipPlayer _play;
};

// Draws the bow while the main key is held. The longer the draw, the faster the arrow.
class BowControl : public Component, public IDescribeForUI {
public:
    Ref<behaviour::LinnerShoot> LinnerShoot;
    Ref<FxManager> FxDrawing;
    float MaxForce = 1;                                  // seconds to a full draw
    float MinSpeed = 1.5f, MaxSpeed = 8.5f;              // units per second
    float DrawTheBowForce = 0, LastDrawTheBowForce = 0;  // seconds of this draw, and of the last shot's

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void OnDisable() override;
    void Describe(std::string& text) const override;

private:
    void Draw(float dt);
    void Release();
};

// A component of the hero. His clip calls it to release the string.
class BowAnimationEvent : public Component {
public:
    Ref<quastel::ShootProjectile> ShootProjectile;
    Ref<arms::BowControl> BowControl;
    // Factor for the arrow's damage, by how far the bow was drawn.
    Curve AnimationCurve = Curve::Linear(0, 0, 1, 1);

    void Fields(FieldList& fields) override;
    void ReleaseTheBow();

private:
    Ref<dishes::DamageScaler> _damageScaler;
};

// Makes arrows stronger if the bow was drawn to the full.
class BowChargeBuff : public Component, public IDescribeForUI {
public:
    static BowChargeBuff* Instance() { return _instance.Get(); }
    static bool Active();

    float Scaler = 1.5f;
    Ref<FxManager> FxActive;  // shown while the bow is fully drawn, and a moment longer
    float Cooldown = 0.2f;    // seconds for which FxActive is shown longer

    void Fields(FieldList& fields) override;
    void OnEnable() override { _instance = *this; }
    void Update(float dt) override;
    void OnDisable() override { _instance = nullptr; }
    void Describe(std::string& text) const override;

private:
    static inline Ref<BowChargeBuff> _instance;  // the enabled instance

    float _counter = 0;
};

}  // namespace redev::quastel::arms
