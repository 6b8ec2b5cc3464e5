#pragma once

#include <memory>
#include <vector>

#include "engine/joystick.h"
#include "engine/user_input.h"
#include "host/scene/component.h"

// The key schemes, in which the older half of the game looks up a key by its name. There is one for the
// mouse, one for the keyboard alone, and one for each brand of controller. All schemes use the engine's named
// inputs, so both halves of the game have the same key settings. Only the way of aiming differs between
// schemes.
namespace redev::quastel {

enum class InputScenario : int { MouseKeyboard = 0, PureKeyboard = 1, PlayStation = 2, Xbox = 3 };

class InputManager;

// Calculates the point at which the hero looks, relative to the hero. A key scheme has several of these
// objects, and uses the first one that is active. With sticks and keys the player only chooses the direction
// of the point. Its distance is fixed, because a stick that is only slightly tilted would put the point too
// near, behind the muzzle of the hero's gun.
class LookDirectionBase {
public:
    static constexpr float Length = 1.5f;  // distance from the hero to the point at which he looks, in units
    static float MaxLength();

    virtual ~LookDirectionBase() = default;
    virtual bool Active(const InputManager&) { return true; }
    virtual Vec2 LookingDirection() = 0;
};

// Aims with the on-screen stick.
class MouseLookVirtual : public LookDirectionBase {
public:
    bool Active(const InputManager&) override { return pellorin::UserInputKey::UsingVirtualButtons; }
    Vec2 LookingDirection() override;
};

// Aims with the mouse after the player has moved or clicked it; movements on a page don't count. Stops when
// the hero walks and the mouse isn't used. Otherwise a player who only uses the keys would walk backwards and
// strike in the wrong direction, towards the resting mouse.
class MouseLookMouse : public LookDirectionBase {
public:
    bool Active(const InputManager& manager) override;
    Vec2 LookingDirection() override;

private:
    bool IsUsed() const;

    Vec2 _resting;  // the mouse's position when the player last used it
    double _usedAt = 0;
    long _frame = -1;  // frame of the last call of `Active`; after a gap, the mouse must be used again to aim
    bool _aims = false;
};

// Aims with the left stick, or with the keys that make the hero walk. When the stick is released, the hero
// keeps looking up or down as before, but always to the side that he faces.
class MouseLookLoystickLeft : public LookDirectionBase {
public:
    Vec2 LookingDirection() override;

private:
    Vec2 WantedDirection();
    Vec2 FacingDirection();

    Vec2 _direciton;
};

// Mouse movements move the point at which the hero looks, within limits. No scheme uses this.
class MouseLookLoystickRight : public LookDirectionBase {
public:
    Vec2 LookingDirection() override;

private:
    Vec2 _LookingDirection;
};

// A key scheme. Its keys are the InputKeys on its child objects.
class InputManager : public Component {
public:
    static inline bool Xbox = false;  // whether the scheme for Xbox controllers is in use

    Vec2 LookingDirection;
    bool MouseLook = false;          // whether the pointer is shown and the mouse can aim
    Ref<InputManager> Base;          // another scheme, which provides the keys that this one lacks
    std::vector<KeyCode> KeyInputs;  // if the player holds one of these keys, the scheme becomes current
    quastel::InputScenario InputScenario = quastel::InputScenario::MouseKeyboard;
    std::vector<std::unique_ptr<LookDirectionBase>> MouseLooks;
    std::vector<Ref<InputKey>> Inputs;

    InputManager();

    void Fields(FieldList& fields) override;
    // Collects the keys. If the scheme's object is only a template, Start isn't called automatically, and the
    // owner of the schemes has to call it.
    void Start() override;
    // Call this once a frame while this scheme is the current one.
    void RuntimeUpdate(bool forUI);

    // If neither this scheme nor its `Base` has such a key, returns null and logs it.
    InputKey* GetKey(InputName name);
    bool Press(InputName name);
    bool HasKeyInputs() const;

    // True if the stick is tilted in the direction `name`. In menus (`forUI`) left and right need more tilt.
    static bool CheckAxis(InputName name, bool forUI, std::string_view horizontal = "Horizontal",
                          std::string_view vertical = "Vertical");
    static bool CheckAxisXbox(InputName name, bool forUI) {
        return CheckAxis(name, forUI, "Horizontal_xbox", "Vertical_xbox");
    }

private:
    unsigned _missed = 0;  // one bit for each input name that was already logged as missing
};

// The key schemes for the two kinds of controllers.
struct JoystickScenarioDecider {
    Ref<quastel::InputManager> XBox, PlayStation;

    quastel::InputManager* InputManager() const {
        return (Joystick::IsPlayStation() ? PlayStation : XBox).Get();
    }
    // Sets the type of the controller: Xbox if the player holds button 1, PlayStation if he holds button 2.
    static void Check();
};

// True if a button or trigger of a controller is held, or a stick is clearly tilted.
bool IsPadUsed();

// Decides which key scheme is in use. QSManager owns it.
struct InputScenarioDecider {
    Ref<InputManager> Current;  // null until the first check
    // If the player holds keys of several schemes, the first of them in this list is used.
    std::vector<Ref<InputManager>> Inputs;
    quastel::InputScenario InputScenario = quastel::InputScenario::MouseKeyboard;
    JoystickScenarioDecider JoystickInput;
    Ref<InputManager> XboxInput;
    bool Resting = false;  // if true, the current scheme stays, whatever keys are held

    // Call this once a frame. The current scheme stays until the player uses a key of another scheme.
    void CheckKeyInputs();
};

// --- Components for scenes ---

// When this component is enabled, checks whether the controller is from Xbox or PlayStation. No stage uses
// this class.
class JoystickScenarioDeciderOnEnable : public Component {
public:
    void OnEnable() override { JoystickScenarioDecider::Check(); }
};

// Shows `Target` while `Scenario` is the current key scheme. No stage uses it.
class InputScenarioToggle : public Component {
public:
    Ref<InputManager> Scenario;
    Ref<Object> Target;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// A beam from the hero's hand to the point at which the hero aims.
class HeroLookingRayHint : public Component {
public:
    Ref<Object> Laser, Head, End;

    void Fields(FieldList& fields) override;
    void Start() override { _isMeasured = true; }
    void LateUpdate(float dt) override;

private:
    // Set by Start. Before that the beam mustn't be stretched, because `LaserController` measures its normal
    // length.
    bool _isMeasured = false;
};

}  // namespace redev::quastel

namespace pellorin {

// Finds an input by its name and reads it. Inputs that don't exist count as never pressed. The game itself
// uses hero/keys.h instead.
struct InputManager2 {
    static bool IsJoystick() { return Joystick::IsConnected(); }
    static UserInputKey* GetInputKey(InputName name);
    static bool IsDown(InputName name);
    static bool IsPress(InputName name);
};

}  // namespace pellorin
