#pragma once

#include "host/physics/collider.h"
#include "monsters/monster.h"

// Components that a monster adds to the copy of its kind's figure, so that clips can drive it: some clips
// call these by name, others switch a part on. All of them end with the figure.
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

// Hands a hit box to the melee attack that runs, once.
class OnEnableToCallbackCollider : public Component {
public:
    Ref<Monster> monster;

    void OnEnable() override;

private:
    bool _sent = false;
};

// The monster dashes while the part is on, and the part hurts by a touch.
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

// A boss has given all he has: he sinks, or stumbles, to where a blade reaches him.
class OutOfBreath : public Component {
public:
    static constexpr std::string_view kName = "Out of breath";  // of the figure's part
    static bool Has(const Monster& monster);                    // at this moment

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

// Passes the moments of a part on to a callback that belongs to no action, as long as its clip shows on the
// lowest layer.
class MonsterPlayCallbackMono : public Component {
public:
    std::shared_ptr<MonsterAnimationOnEnableCallback> Callback;
    const Clip* Shows = nullptr;

    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    bool _tells = false;  // since it was shown
};

// Passes the moments of a part on to a callback of an action, as long as the action is the monster's own
// latest; or to one of a spell card, which enables it while it runs.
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
