#pragma once

#include "components/game/fx_pool.h"
#include "host/drawing/particles.h"
#include "host/physics/body.h"
#include "host/sound/sound.h"
#include "ui/framework/scene_loader.h"

// What the air and the ground of a stage do to the hero.
namespace redev::quastel {

class AirJumpOnece;
class HeroManager;
class Offensive;

// The hero owns it, and gives it its time in each frame. Areas of the desert and a boss tell it where he is.
class HeroSurroundings {
public:
    explicit HeroSurroundings(HeroManager& hero) : _hero(hero) {}

    // --- Sandstorms push him along ---
    void EnterSandstorm(Vec2 direction, bool isStrong);
    void LeaveSandstorm();
    bool InSandstorm() const { return _storm != Vec2{}; }

    // --- Hot sand burns who stays in it ---
    void EnterHotSand();
    void LeaveHotSand();
    void ResetHotSandTimer();
    bool InHotSand() const { return _inHotSand; }

    // --- A frame ---
    void LoadEffects();
    void Vacuum();  // with his surgery's vacuum he takes what lies where he aims
    void Drift(float dt);
    void Burn(float dt);    // only while the player controls him
    void Listen(float dt);  // to bubbles, and to what speeds him up
    void End();

private:
    HeroManager& _hero;
    SceneLoader _effects{"Fx"};
    Vec2 _storm;  // units a second
    SoundInstance _stormSound;

    bool _inHotSand = false;
    float _heat = 0;          // seconds
    float _burnCooldown = 0;  // likewise
    SoundInstance _hotSandSound;
    Ref<Particles> _smoke, _fire;
    Ref<Offensive> _heatAttack;

    std::shared_ptr<pellorin::Fx> _vacuumFx;
    std::vector<Collider*> _near;

    bool _earInWater = false;
    SoundInstance _bubbles;
    Ref<Object> _speedUpFx;
    SoundInstance _speedUpSound;
};

// On ground that doesn't sound like the usual one: how steps on it do.
class GroundSound : public Component {
public:
    std::string Run;  // a sound event
    void Fields(FieldList& fields) override { fields.Add("Run", Run); }
};

// On the hero's body: feels what he touches. His feet give him his jumps back, and know how the ground
// sounds.
class FootCollidingDetector : public Component {
public:
    Ref<Collider> FootCollider;
    Ref<quastel::AirJumpOnece> AirJumpOnece;
    std::string Run = "event:/HeroSfx/HeroRun";  // what his steps sound like now

    void OnCollisionEnter(const Contact& contact) override;
};

// The running clip switches it on with each step.
class StepSound : public Component {
public:
    Ref<FootCollidingDetector> Feet;
    void OnEnable() override;
};

}  // namespace redev::quastel
