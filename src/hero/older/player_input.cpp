/*
 * Reads keys, stick and pointer once per frame and passes them on in two ways. PlayerInput sends
 * direct commands to the `IPlayerNerve` on its object and also stores the state in
 * `CombatInputData`, from which CreatureHeroBasic walks. TasInput is a debug tool that switches
 * PlayerInput off while one of its keys is held and commands the same nerve itself.
 */
#include "hero/older/player_input.h"

#include "hero/keys.h"
#include "host/input/input.h"
#include "progress/game_manager.h"
#include "ui/chapter/older/item_grids.h"
#include "world/interactable.h"

namespace redev::quastel {
namespace {

// When the player aims with a stick, this is the greatest distance of the aim from the middle of the screen,
// in points.
constexpr float kStickReach = 500;

}  // namespace

// --- PlayerInput ---

void PlayerInput::Fields(FieldList& fields) {
    fields.Add("JoyConLook", JoyConLook).Add("Camera", Camera);
}

void PlayerInput::Start() {
    _allowMouseAttack = true;
    if (!Camera) {
        Camera = host::Camera::Main();
    }
    for (Component* part : Owner().Components()) {
        if (auto* nerve = As<IPlayerNerve>(*part)) {
            Nerve = *nerve;  // if there are several, the last one is used
        }
    }
}

bool PlayerInput::AllowMouseAttack() const {
    return _allowMouseAttack && !DockSlot::IsPointerInside;
}

bool PlayerInput::IsRapidShortCutHold() {
    return KeyHeld(KeyCode::LeftControl) || KeyHeld(KeyCode::LeftMeta);
}

void PlayerInput::Update(float) {
    // Cleared before the checks, so an early return leaves no input from the last frame behind.
    CombatInputData = {};
    if (!Active || !IGameManager::Instance || !IGameManager::Instance->HeroCanMove()) {
        return;
    }
    if (keys::Down(InputName::Interact)) {
        Interactable::Use();
    }
    // This stops walking, aiming and striking alike, and `CombatInputData` stays empty.
    // Interacting has already been handled above.
    if (!AllowMouseAttack() || !Nerve) {
        return;
    }
    const Vec2 stick = Stick();
    Move(stick);
    Aim(stick);
    Strike();
    Record(stick);
}

// Returns whether the player wants to jump very high. Today no key is assigned to this, so the player presses
// up and jump together.
bool PlayerInput::WantsHyperJump() {
    return keys::Press(InputName::HyperJump) || (keys::Press(InputName::Up) && keys::Press(InputName::Jump));
}

Vec2 PlayerInput::Stick() {
    // The keys win over the axes and give the full value of 1 or -1. If opposite keys are held,
    // left wins over right and up wins over down.
    Vec2 stick;
    if (keys::Press(InputName::Left)) {
        stick.x = -1;
    } else if (keys::Press(InputName::Right)) {
        stick.x = 1;
    } else if (ButtonHeld("Horizontal")) {
        stick.x = Axis("Horizontal");
    }
    if (keys::Press(InputName::Up)) {
        stick.y = 1;
    } else {
        stick.y = keys::Press(InputName::Down) ? -1 : Axis("Vertical");
    }
    return stick;
}

void PlayerInput::Move(Vec2 stick) {
    Nerve->SetStick(stick);
    Nerve->SetPassThrough(stick.y < 0 || keys::Press(InputName::Down));
    // A roll needs a direction, so the dodge key alone does nothing here.
    if (stick.x != 0 && keys::Press(InputName::Dodge)) {
        Nerve->Roll(stick.x >= 0);
    }
    if (WantsHyperJump()) {
        Nerve->HyperJump();
    }
}

void PlayerInput::Aim(Vec2 stick) {
    // While the player aims with the stick, a stick without horizontal movement keeps the last
    // aim.
    if (!JoyConLook || stick.x != 0) {
        // A stick of (1, 0) aims 500 points to the right of the middle of the screen.
        const Vec2 point = JoyConLook ? stick * kStickReach + kScreenSize / 2 : MousePlace();
        _lookAt = Camera->ScreenToWorld(point).XY();
        Nerve->Look(_lookAt);
    }
    // The mode changes after the aim has been computed, so it takes effect in the next frame. The
    // mouse is checked last and wins if both happen together.
    if (KeyDown(KeyCode::J) || KeyDown(KeyCode::K) || keys::IsUsingJoystick()) {
        JoyConLook = true;
    }
    if (KeyDown(KeyCode::Mouse0) || KeyDown(KeyCode::Mouse1)) {
        JoyConLook = false;
    }
}

void PlayerInput::Strike() {
    constexpr InputName kKeys[] = {InputName::MainAttack, InputName::SubAttack};
    for (int hand = 0; hand < 2; ++hand) {
        // Act repeats while the key is held, and Release follows when it is let go. Both use the
        // aim that Aim has just stored, so Aim must run first.
        if (keys::Press(kKeys[hand])) {
            Nerve->Act(_lookAt, hand);
        } else if (keys::Up(kKeys[hand])) {
            Nerve->Release(_lookAt, hand);
        }
    }
}

void PlayerInput::Record(Vec2 stick) {
    CombatInputData.Arrows = {
        .Up = stick.y > 0, .Down = stick.y < 0, .Right = stick.x > 0, .Left = stick.x < 0};
    CombatInputData.MainAttack = ButtonHeld("Fire1");
    CombatInputData.SubAttack = ButtonHeld("Fire2");
    CombatInputData.Jump = keys::Press(InputName::Jump);
    // `Jump` lasts as long as the key is held, but `AirJump` is only set when the key goes down.
    CombatInputData.AirJump = keys::Down(InputName::Jump);
    CombatInputData.Dash = keys::Press(InputName::Dodge);
    CombatInputData.HyperJump = WantsHyperJump();
}

// --- CreatureHeroBasic ---

void CreatureHeroBasic::Fields(FieldList& fields) {
    fields.Add("PlayerInput", PlayerInput).Add("Locomotion", Locomotion);
}

void CreatureHeroBasic::Update(float) {
    const auto& arrows = PlayerInput->CombatInputData.Arrows;
    if (arrows.Left || arrows.Right) {
        // The target is always one unit beside the current position, so it moves along with the
        // figure while the key is held.
        Locomotion->SetTarget(Owner().Position() + Vec3{arrows.Left ? -1.0f : 1.0f, 0, 0});
    }
}

// --- TasInput ---

void TasInput::Fields(FieldList& fields) {
    fields.Add("PlayerInput", PlayerInput).Add("Right", Right).Add("Left", Left);
}

void TasInput::Update(float dt) {
    constexpr float kDelayAfterJump = 1.01f, kDelayAfterRoll = 0.1f;  // seconds
    if (!QSManager::Instance || !QSManager::Instance->DebugMode) {
        return;
    }
    const bool right = KeyHeld(Right), isHeld = right || KeyHeld(Left);
    // PlayerInput must be off, or it would overwrite the stick set below. It is switched on again
    // when both keys are released.
    PlayerInput->SetEnabled(!isHeld);
    if (!isHeld) {
        return;
    }
    IPlayerNerve& hero = *PlayerInput->Nerve;
    hero.SetStick({right ? 1.0f : -1.0f, 0});
    _timeCounter -= dt;
    if (_timeCounter > 0) {
        return;
    }
    // Jump and roll take turns, with 1.01 seconds after a jump and 0.1 seconds after a roll. If
    // the hero is in the air when a roll is due, the turn passes to the jump without a new delay.
    if (_jumpsNext) {
        hero.Jump();
        _timeCounter = kDelayAfterJump;
    } else if (hero.IsGrounded()) {
        hero.Roll(right);
        _timeCounter = kDelayAfterRoll;
    }
    _jumpsNext = !_jumpsNext;
}

}  // namespace redev::quastel
