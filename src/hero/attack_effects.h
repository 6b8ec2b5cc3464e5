#pragma once

#include "combat/attack_data.h"
#include "components/face_manager.h"
#include "components/fx_manager.h"
#include "framework/game_side.h"
#include "framework/locomotion.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"

// What follows the hero's aim or his turns: lasers, a whirling cut, a puff of dust. But for the dust, older
// weapons bring these along.
namespace redev::quastel {

class LaserController;
class TriggerAttack_2;

// A puff of dust while he turns round.
class HeroFace : public Component {
public:
    Ref<quastel::FaceManager> FaceManager;
    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// A point that forces push along.
struct PhyscisState {
    Vec3 Velocity, Position;

    void AddForce(Vec3 force, float dt) { Velocity += force * dt; }
    void UpdatePosition(float dt) { Position += Velocity * dt; }
};

// A beam to where he aims.
class HeroLaser : public Component, public IHitCallback {
public:
    Ref<quastel::LaserController> LaserController;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void HitCallback(const AttackResult&) override {}
};

// Beams whose ends circle around where he aims. The key of his other hand turns them on and off.
class HeroLaserTrinity : public Component, public IHitCallback {
public:
    static constexpr const char* Parameter_Active = "Active";  // of their animators

    std::vector<Ref<quastel::LaserController>> LaserControllers;
    std::vector<Ref<redev::Animator>> Animators;  // and those below
    bool Active = false;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void HitCallback(const AttackResult&) override {}  // older weapons don't wear out any more

private:
    std::vector<PhyscisState> _ends;
    float _time = 0;  // seconds
};

// What the older hero touches in a leap is hit.
class HeroDashAttack : public Component, public IOffensive {
public:
    std::shared_ptr<quastel::AttackData> Data;
    Ref<IHero> Hero;

    void Fields(FieldList& fields) override { fields.Add("AttackData", Data).Add("Hero", Hero); }
    void OnTriggerEnter(host::Collider& other) override;

    Vec3 PositionFrom() const override { return Hero->WorldPosition(); }
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override { return Hero->Velocity(); }
    void HitCallback(const AttackResult&) override {}
};

// Of an older dish: with a sword in his hand, the attack's key whirls him round in mid-air.
class EnSuiZan : public Component, public IDescribeForUI {
public:
    Ref<Object> Slash;  // strikes meanwhile

    void Fields(FieldList& fields) override { fields.Add("Slash", Slash); }
    void Update(float dt) override;
    void OnDisable() override;
    void Describe(std::string& text) const override;
    TriggerAttack_2* Trigger() const;

private:
    host::ClipPlayer _play;
};

}  // namespace redev::quastel
