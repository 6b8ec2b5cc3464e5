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

// Sandstorms, hot sand, water and so on. The hero owns and updates this object. Areas in the desert and a
// boss call it when the hero enters or leaves a storm or hot sand.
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
    void Vacuum();  // if the player owns the key item "Vacuum", the hero picks up things where he aims
    void Drift(float dt);
    void Burn(float dt);          // hurts the hero in hot sand; call this only while the player controls him
    void UpdateSounds(float dt);  // plays the sounds for being under water and for being faster than usual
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

// The sound of steps on the ground of this stage. Stages with the usual sound don't have this component.
class GroundSound : public Component {
public:
    std::string Run;  // name of the sound event
    void Fields(FieldList& fields) override { fields.Add("Run", Run); }
};

// Checks what the hero's foot touches. When it touches something, he can jump in mid-air again, and his steps
// get the sound of this ground. This is a component of the hero's body.
class FootCollidingDetector : public Component {
public:
    Ref<Collider> FootCollider;
    Ref<quastel::AirJumpOnece> AirJumpOnece;
    std::string Run = "event:/HeroSfx/HeroRun";  // the sound that the hero's steps have now

    void OnCollisionEnter(const Contact& contact) override;
};

// Plays the sound of a step each time that the clip of the running hero enables this component.
class StepSound : public Component {
public:
    Ref<FootCollidingDetector> Feet;
    void OnEnable() override;
};

}  // namespace redev::quastel
