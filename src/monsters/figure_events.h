#pragma once

#include "host/physics/collider.h"
#include "monsters/monster.h"

// Components through which clips control a monster. The monster adds them to its own copy of its kind's
// figure. Clips call their methods by name, or switch on the part that has the component.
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
    Ref<Monster> Shawama;  // any monster

    void Fields(FieldList& fields) override;
    void TurnAround() { Shawama->FaceToTarget(0); }
};

// --- Parts that a clip switches on ---

// A hit box. The first time that a clip switches it on, the monster's current melee attack gets it.
class OnEnableToCallbackCollider : public Component {
public:
    Ref<Monster> monster;

    void OnEnable() override;

private:
    bool _sent = false;
};

// The monster dashes while this object is on, and the object hurts by touch.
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

// While this object is on, the boss is exhausted: he sinks or stumbles to a place where the hero's blade
// reaches him.
class OutOfBreath : public Component {
public:
    static constexpr std::string_view kName = "Out of breath";  // name of the figure's part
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

// Forwards the events of a part to a callback that belongs to no action, as long as the clip `Shows` plays on
// the lowest layer.
class MonsterPlayCallbackMono : public Component {
public:
    std::shared_ptr<MonsterAnimationOnEnableCallback> Callback;
    const Clip* Shows = nullptr;

    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    bool _tells = false;  // whether the callback was notified when this part was last switched on
};

// Forwards the events of a part to a callback. If the callback belongs to an action, it is only called while
// that action is the monster's latest one.
class OnEnableCallback : public Component {
public:
    static constexpr int kOrder = 1'000'001;  // after the battle's frame: an attack moves the monster last

    std::shared_ptr<MonsterAnimationOnEnableCallback> Data;

    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    bool IsCurrent() const;
};

}  // namespace pellorin
