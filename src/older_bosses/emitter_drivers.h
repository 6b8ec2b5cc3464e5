#pragma once

#include "bullets/older/bullet_emitter.h"
#include "combat/defensive.h"
#include "components/face_manager.h"
#include "framework/action_councils.h"

// Components for the spell cards of older bosses. They move and turn the emitters, or change how fast and how
// widely these shoot.
namespace redev::quastel {

// Shoots more and more bullets at a time. Their number is always odd, so that the fan is symmetrical.
class SpellCardEmitter : public Component {
public:
    float Duration = 3;     // seconds until the fan has its full width
    int From = 5, To = 10;  // pairs of bullets beside the middle one, at the start and at full width

    void Fields(FieldList& fields) override;
    void OnEnable() override { _counter = Duration; }
    void Update(float dt) override;

private:
    Ref<bullethell2d::BulletEmitter> _BulletEmitter;  // the emitter on the same object
    float _counter = 0;
};

// Makes the boss stop shooting at regular intervals, so that the hero can reach the boss.
class RestForHeroAttack : public Component {
public:
    Ref<quastel::SpellCardEmitter> SpellCardEmitter;
    float Druation = 6, DurationRest = 2;  // seconds of shooting, and of the pause

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;

private:
    float _counter = 0;
};

// Makes the bullets faster when the boss loses health.
class HealthScaler : public Component {
public:
    Ref<bullethell2d::BulletEmitter> BulletEmitter;
    Ref<quastel::Defensive> Defensive;
    float From = 2, To = 5;  // speed of the bullets in units per second, with full health and without health

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

class FollowHeroPosition : public Component {
public:
    Ref<Object> Transform;

    void Fields(FieldList& fields) override { fields.Add("Transform", Transform); }
    void Update(float dt) override;
};

// Moves `Transform` towards `Target`, a part of the way in each fixed step.
class PositionFollowLerp : public Component {
public:
    Ref<Object> Transform, Target, StartPosition;
    float Lerping = 0.2f;  // fraction of the remaining distance in each fixed step

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override { SetEnabled(Target && Transform); }
    void FixedUpdate(float dt) override;
    void PositionSet() { _position = Target->Position().XY(); }

private:
    Vec2 _position;
};

// Turns `ToRotate`, with its emitter, perpendicular to the direction in which this component's object moves.
class PerpendicularStartingAngle : public Component {
public:
    Ref<Object> ToRotate;
    float RoateDegree = 90;

    void Fields(FieldList& fields) override;
    void OnEnable() override { _lastPosition = Owner().Position().XY(); }
    void Update(float dt) override;

private:
    Vec2 _lastPosition;
};

// The shadow of the King of the Forest, which flies back and forth during his spell card. The king looks in
// the same direction as his shadow.
class KuSpell : public Component {
public:
    Ref<Animator> AnimatorGrill, AnimatorKuMoving;
    Ref<Object> Mover;
    Ref<quastel::FaceManager> FaceManager;
    std::string Forward = "Forward";  // parameter; true while king and shadow look in opposite directions

    static KuSpell* Instance();

    void Fields(FieldList& fields) override;
    void OnEnable() override { AnimatorKuMoving->Owner().SetActive(true); }
    void OnDisable() override;
    void Update(float dt) override;
};

// Ends the spell card of the King of the Forest when the animator of his shadow enters the state with this
// behaviour.
class EndOfKuSpell : public StateBehaviour {
public:
    bool DebugLog = false;
    std::string BossGrillSpellKu = "BossGrillSpellKu";

    void OnEnter(Animator& animator) override;
};

// --- Animator states that make the monster's `ActionCouncil` act ---

class CouncilPush : public StateBehaviour {
public:
    void OnEnter(Animator& animator) override { Push(animator); }

protected:
    static void Push(Animator& animator);
};

class CouncilPushUpdate : public CouncilPush {
public:
    void OnEnter(Animator&) override {}
    void OnUpdate(Animator& animator) override { Push(animator); }
};

class Council2PushUpdate : public StateBehaviour {
public:
    void OnUpdate(Animator& animator) override;
};

}  // namespace redev::quastel
