#pragma once

#include <vector>

#include "components/fx_manager.h"
#include "framework/lerpers.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"

// Dangerous places in a stage. Storms and hot sand only tell `HeroSurroundings` that the hero is there. That
// component decides what happens to him.
namespace redev::quastel {

class HeroSurroundings;

// --- Areas that affect only the hero ---

class HeroArea : public Component {
public:
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

protected:
    virtual void Enter(HeroSurroundings& hero) = 0;
    virtual void Leave(HeroSurroundings& hero) = 0;
};

class DesertHotSand : public HeroArea {
protected:
    void Enter(HeroSurroundings& hero) override;
    void Leave(HeroSurroundings& hero) override;
};

// A sandstorm that never changes.
class DesertSandstorm : public HeroArea {
public:
    Vec2 Direction;
    bool isStrong = false;

    void Fields(FieldList& fields) override;

protected:
    void Enter(HeroSurroundings& hero) override;
    void Leave(HeroSurroundings& hero) override;
};

// A sandstorm with a changing strength; 0: calm, 1: weak, 2: strong. It is shown by the children with "Weak"
// and "Strong" in their names.
class ChangingSandstorm : public HeroArea {
public:
    Vec2 Direction;
    float particleOverlapTime = 0.5f;  // seconds for which both the old and the new strength are visible

    void Fields(FieldList& fields) override;
    void Start() override;

protected:
    virtual int Magnitude() const = 0;
    void Enter(HeroSurroundings& hero) override;
    void Leave(HeroSurroundings& hero) override;
    void Show(int magnitude);  // switches on the particles for this strength
    void HideOthers(int magnitude);
    void PushHero(int magnitude);  // pushes the hero with this strength, if he is in the storm

private:
    Ref<Particles> weakStormParticle, strongStormParticle;
    bool _isInside = false;
};

// A sandstorm that repeats a series of strengths.
class DesertUnstableSandstorm : public ChangingSandstorm {
public:
    float changeMagnitudeThreshold = 4;  // seconds for which each strength lasts
    std::vector<int> magnitudeLevelOrder{1, 2};

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

protected:
    int Magnitude() const override { return magnitudeLevelOrder.at(magnitudeLevelIndex); }

private:
    float magnitudeTimer = 0;
    int magnitudeLevelIndex = 0;
    bool _isAnnounced = false;  // true: the particles already show the next strength
};

// A sandstorm whose strength is set by a boss.
class ConeBossUnstableSandstorm : public ChangingSandstorm {
public:
    ConeBossUnstableSandstorm() { particleOverlapTime = 1; }
    void Fields(FieldList& fields) override;
    void ChangeMagnitude(int nextLevel);

protected:
    int Magnitude() const override { return currentMagnitudeLevel; }

private:
    void StopWeakStorm() { HideOthers(2); }
    void StopStrongStorm() { HideOthers(1); }

    int currentMagnitudeLevel = 0;
};

// --- Lasers ---

// Stretches a beam between two objects, which may move.
class LaserController : public Component {
public:
    Ref<Object> Head, End, Body;

    void Fields(FieldList& fields) override;
    void Start() override;
    void LateUpdate(float dt) override;

private:
    float _startScale = 1, _startOffset = 1;  // scale of the body and length of the beam at the start
};

// A laser that switches itself on and off. It only aims at the hero when it switches on, so that he can leave
// the beam.
class Laser : public Component {
public:
    Ref<quastel::LaserController> LaserController;
    Ref<FxManager> Active;      // switched on and off together with the laser
    Ref<CircleCollider> Range;  // the circle in which the laser can aim

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    void Aim();

    float counter = 0;  // seconds until the laser switches on or off
    bool onOff = false;
};

// Hides its sprites until the `Progress` of the MasterLerper is almost 1. For example, a light can appear
// when its beam is almost complete. Not used by any stage.
class LaserHider : public Component {
public:
    std::vector<Ref<Sprite>> Sprites;
    Ref<redev::MasterLerper> MasterLerper;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

}  // namespace redev::quastel
