#pragma once

#include "components/game/fx_pool.h"
#include "host/drawing/particles.h"
#include "host/physics/body.h"
#include "host/sound/sound.h"
#include "ui/framework/scene_loader.h"

// Effects of a stage's air and ground on the hero.
namespace redev::quastel {

class AirJumpOnece;
class HeroManager;
class Offensive;

// Sandstorms, hot sand, water and other influences of a stage on the hero, who owns and updates this object.
// Areas of the desert, and a boss, call it when the hero enters and leaves a storm or hot sand.
class HeroSurroundings {
public:
    explicit HeroSurroundings(HeroManager& hero) : _hero(hero) {}

    // --- Sandstorms push the hero along ---
    void EnterSandstorm(Vec2 direction, bool isStrong);
    void LeaveSandstorm();
    bool InSandstorm() const { return _storm != Vec2{}; }

    // --- Hot sand burns the hero if he stays in it ---
    void EnterHotSand();
    void LeaveHotSand();
    void ResetHotSandTimer();
    bool InHotSand() const { return _inHotSand; }

    // --- A frame ---
    void LoadEffects();
    void Vacuum();  // if the hero has the key item "Vacuum", picks up things where he aims
    void Drift(float dt);
    void Burn(float dt);    // called only while the player controls the hero
    void Listen(float dt);  // plays the sounds of being under water, and of a speed-up
    void End();

private:
    HeroManager& _hero;
    SceneLoader _effects{"Fx"};
    Vec2 _storm;  // velocity of the storm in units per second
    SoundInstance _stormSound;

    bool _inHotSand = false;
    float _heat = 0;          // rises by 1 for each second in hot sand
    float _burnCooldown = 0;  // seconds until the heat can hurt again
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

// The sound of steps on this ground, if it isn't the usual one.
class GroundSound : public Component {
public:
    std::string Run;  // a sound event
    void Fields(FieldList& fields) override { fields.Add("Run", Run); }
};

// Notices what the hero's foot touches. A touch restores his air jumps, and decides how his steps sound. It
// is a component of the hero's body.
class FootCollidingDetector : public Component {
public:
    Ref<Collider> FootCollider;
    Ref<quastel::AirJumpOnece> AirJumpOnece;
    std::string Run = "event:/HeroSfx/HeroRun";  // the present sound of the hero's steps

    void OnCollisionEnter(const Contact& contact) override;
};

// Plays the sound of a step each time that the running clip enables it.
class StepSound : public Component {
public:
    Ref<FootCollidingDetector> Feet;
    void OnEnable() override;
};

}  // namespace redev::quastel
