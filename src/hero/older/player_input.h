#pragma once

#include "engine/combat_input.h"
#include "framework/locomotion.h"
#include "host/drawing/camera.h"
#include "host/input/key_code.h"

// Turns what the player does with keys, stick and pointer into commands for the older hero.
namespace redev::quastel {

class IPlayerNerve {
public:
    virtual ~IPlayerNerve() = default;
    virtual void SetStick(Vec2 direction) = 0;
    virtual void SetPassThrough(bool passes) = 0;  // true: planks and animals don't stop the hero
    virtual void Jump() = 0;
    virtual void Roll(bool faceRight) = 0;
    virtual void HyperJump() = 0;
    virtual void QuickFall() = 0;
    virtual bool IsGrounded() const = 0;
    virtual void Look(Vec2 position) = 0;
    // `hand` is 0 for the main hand and 1 for the other one. Act is called in each frame in which the player
    // holds the key for this hand.
    virtual void Act(Vec2 target, int hand) = 0;
    virtual void Release(Vec2 target, int hand) = 0;
};

class PlayerInput : public Component {
public:
    static constexpr int kOrder = -10;  // is updated before the hero
    static inline bool Active = true;

    bool JoyConLook = false;   // true: the player aims with the stick and not with the pointer
    Ref<host::Camera> Camera;  // null: the main camera
    quastel::CombatInputData CombatInputData;
    Ref<IPlayerNerve> Nerve;  // a component on the same object; Start sets it

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void OnDisable() override { CombatInputData = {}; }

    // Returns false while the pointer is over a slot of the dock.
    bool AllowMouseAttack() const;
    void SetAllowMouseAttack(bool allow) { _allowMouseAttack = allow; }
    static bool IsRapidShortCutHold();

private:
    static Vec2 Stick();
    static bool WantsHyperJump();
    void Move(Vec2 stick);
    void Aim(Vec2 stick);
    void Strike();
    void Record(Vec2 stick);

    bool _allowMouseAttack = true;
    Vec2 _lookAt;
};

// A figure that can only walk. It uses the input that PlayerInput has stored.
class CreatureHeroBasic : public Component {
public:
    Ref<quastel::PlayerInput> PlayerInput;
    Ref<redev::Locomotion> Locomotion;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// For tests of the hero's movement in the debug mode. While a developer holds one of its keys, the hero runs
// in that direction, and rolls and jumps by himself.
class TasInput : public Component {
public:
    Ref<quastel::PlayerInput> PlayerInput;
    KeyCode Right = KeyCode::I, Left = KeyCode::U;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    float _timeCounter = 0;  // seconds until the next roll or jump
    bool _jumpsNext = false;
};

}  // namespace redev::quastel
