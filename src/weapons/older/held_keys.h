#pragma once

#include "bullets/older/bullet_attacks.h"
#include "components/game/game_fx_items.h"
#include "engine/input_name.h"
#include "framework/locomotion.h"
#include "hero/animation_clips.h"
#include "host/animation/clip_graph.h"

// Older weapons whose key must be held: staffs and bottles that are charged, and bows. Each class is a
// component of the weapon, and reads the key itself.
namespace redev::quastel::dishes {
struct DamageScaler;
}
namespace redev::quastel::behaviour {
class LinnerShoot;
}

namespace redev::quastel::arms {

class HandheldComponent;

// Charges while the player holds the key. When the key is released, plays the hero's clip for the step that
// was reached. This clip starts the attack.
class ChargeToTrigger : public Component {
public:
    std::string InputKey = "MainAttack";
    float Charge = 0;                                   // how many steps are charged
    float ChargingSpeed = 1;                            // steps per second
    std::vector<Ref<FxManager>> FxCharging, FxRelease;  // one effect for each step
    Ref<HandheldComponent> Handheld;                    // if not set, the weapon on a parent object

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
    std::vector<std::string> _triggers;  // the animator trigger of each step; may be empty
    std::vector<Played> _releases;       // the clips of those steps that have a trigger
    ClipPlayer _play;
};

// Draws the bow while the player holds the key of the main weapon. The longer the bow is drawn, the faster
// the arrow is.
class BowControl : public Component, public IDescribeForUI {
public:
    Ref<behaviour::LinnerShoot> LinnerShoot;
    Ref<FxManager> FxDrawing;
    float MaxForce = 1;                      // seconds until the bow is fully drawn
    float MinSpeed = 1.5f, MaxSpeed = 8.5f;  // units per second
    // How long the bow has been drawn, and how long it was drawn for the last shot, in seconds.
    float DrawTheBowForce = 0, LastDrawTheBowForce = 0;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void OnDisable() override;
    void Describe(std::string& text) const override;

private:
    void Draw(float dt);
    void Release();
};

// A component of the hero. His clip calls ReleaseTheBow, which shoots the arrow.
class BowAnimationEvent : public Component {
public:
    Ref<quastel::ShootProjectile> ShootProjectile;
    Ref<arms::BowControl> BowControl;
    // Factor for the damage of the arrow. It depends on how far the bow was drawn.
    Curve AnimationCurve = Curve::Linear(0, 0, 1, 1);

    void Fields(FieldList& fields) override;
    void ReleaseTheBow();

private:
    Ref<dishes::DamageScaler> _damageScaler;
};

// Makes arrows stronger if the bow was fully drawn.
class BowChargeBuff : public Component, public IDescribeForUI {
public:
    static BowChargeBuff* Instance() { return _instance.Get(); }
    static bool Active();

    float Scaler = 1.5f;
    Ref<FxManager> FxActive;  // plays while the bow is fully drawn, and for a moment after that
    float Cooldown = 0.2f;    // seconds for which `FxActive` still plays after the bow was fully drawn

    void Fields(FieldList& fields) override;
    void OnEnable() override { _instance = *this; }
    void Update(float dt) override;
    void OnDisable() override { _instance = nullptr; }
    void Describe(std::string& text) const override;

private:
    static inline Ref<BowChargeBuff> _instance;  // the instance that is enabled

    float _counter = 0;
};

}  // namespace redev::quastel::arms
