#pragma once

#include "host/physics/collider.h"
#include "monsters/monster.h"

// Components that a monster adds to its figure, so that clips can control the monster. A clip calls their
// methods by name, or activates the object that has the component.
namespace pellorin {

class UniversalAnimationEvent : public Component {
public:
    std::function<void()> JumpCallback;

    void Fields(FieldList& fields) override { fields.Method("Jump", &UniversalAnimationEvent::Jump); }
    void Jump();
};

class DashAnimationEvent : public Component {
public:
    Ref<Monster> Shawama;  // any monster, not just the boss of that name

    void Fields(FieldList& fields) override { fields.Method("Dash", &DashAnimationEvent::Dash); }
    void Dash();
};

class ShootAnimationEvent : public Component {
public:
    std::function<void()> Callback;

    void Fields(FieldList& fields) override;
    void Shoot();
};

class TurnAroundAnimationEvent : public Component {
public:
    Ref<Monster> Shawama;  // any monster, not just the boss of that name

    void Fields(FieldList& fields) override;
    void TurnAround() { Shawama->FaceToTarget(0); }
};

// --- Parts that a clip switches on ---

// A hit box. It belongs to the melee attack during which a clip activates it for the first time.
class OnEnableToCallbackCollider : public Component {
public:
    Ref<Monster> monster;

    void OnEnable() override;

private:
    bool _sent = false;
};

// While this object is active, the monster dashes, and the object hurts everybody who touches it.
class OnEnableToDashAttack : public Component {
public:
    Ref<Monster> monster;

    void OnEnable() override;
    void FixedUpdate(float dt) override;
    void OnDisable() override;

private:
    bool _set = false;
    Vec2 _velocity;
};

// While this object is active, the boss is exhausted. He sinks or stumbles to a place where the hero can hit
// him.
class OutOfBreath : public Component {
public:
    static constexpr std::string_view kName = "Out of breath";  // name of the object in the figure
    static bool Has(const Monster& monster);                    // whether the monster is out of breath now

    Ref<Monster> monster;

    void FixedUpdate(float dt) override;
};

class TurnAroundCallback : public Component {
public:
    Ref<Monster> monster;

    void OnEnable() override;
};

class OnEnableToJump : public Component {
public:
    Ref<Monster> monster;

    void OnEnable() override;
};

// Calls `Callback` when the clip `Shows` switches this object on or off, and in each frame between. For
// callbacks that belong to no action.
class MonsterPlayCallbackMono : public Component {
public:
    std::shared_ptr<MonsterAnimationOnEnableCallback> Callback;
    const Clip* Shows = nullptr;

    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    bool _wasNotified = false;  // whether the callback was called when this object was last activated
};

// Passes the events of an object in the figure to a callback. If the callback belongs to an action, it is
// only called while this is the monster's latest action.
class OnEnableCallback : public Component {
public:
    // Updated after the battle, because an attack must be the last to move the monster.
    static constexpr int kOrder = 1'000'001;

    std::shared_ptr<MonsterAnimationOnEnableCallback> Data;

    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    bool IsCurrent() const;
};

}  // namespace pellorin
