#pragma once

#include <memory>
#include <vector>

#include "engine/joystick.h"
#include "engine/user_input.h"
#include "host/scene/component.h"

// How the older half of the game asks for input: for a key by its name, from the key scheme that the player
// uses at the moment. There is a scheme for the mouse, for the keyboard alone, and for each make of
// controller. The keys themselves are the engine's named inputs, so both halves obey one configuration; only
// the way in which the hero looks around is a scheme's own.
namespace redev::quastel {

enum class InputScenario : int { MouseKeyboard = 0, PureKeyboard = 1, PlayStation = 2, Xbox = 3 };

class InputManager;

// The point at which the hero looks, relative to the hero. A key scheme has several of these sources, and
// uses the first active one. Sticks and keys give only a direction, and the point is always `Length` away:
// otherwise a stick that springs back would leave its last small tilt as the aim, a point behind the muzzle.
class LookDirectionBase {
public:
    static constexpr float Length = 1.5f;  // units from the hero to the point at which he looks
    static float MaxLength();

    virtual ~LookDirectionBase() = default;
    virtual bool Active(const InputManager&) { return true; }
    virtual Vec2 LookingDirection() = 0;
};

// Aims by the stick on the screen.
class MouseLookVirtual : public LookDirectionBase {
public:
    bool Active(const InputManager&) override { return pellorin::UserInputKey::UsingVirtualButtons; }
    Vec2 LookingDirection() override;
};

// The mouse aims when it moves or clicks. Moves on a page are no aim, and a resting mouse no longer aims once
// the hero walks: the mouse always lies somewhere, and a player who uses the keys alone would run backwards
// and strike away from where he goes.
class MouseLookMouse : public LookDirectionBase {
public:
    bool Active(const InputManager& manager) override;
    Vec2 LookingDirection() override;

private:
    bool IsUsed() const;

    Vec2 _resting;  // the mouse's position when it was used last
    double _usedAt = 0;
    long _frame = -1;  // the last frame in which `Active` was called
    bool _aims = false;
};

// Aims by the left stick, or by the keys that walk. When the stick is back in its middle, the hero goes on
// looking up or down as before, but to the side that he faces.
class MouseLookLoystickLeft : public LookDirectionBase {
public:
    Vec2 LookingDirection() override;

private:
    Vec2 Way();
    Vec2 Ahead();

    Vec2 _direciton;
};

// Moving the mouse shifts the point at which the hero looks, within limits. No scheme uses it.
class MouseLookLoystickRight : public LookDirectionBase {
public:
    Vec2 LookingDirection() override;

private:
    Vec2 _LookingDirection;
};

// A key scheme. Its keys are the InputKeys below its object.
class InputManager : public Component {
public:
    static inline bool Xbox = false;  // the scheme for Xbox controllers is in use

    Vec2 LookingDirection;
    bool MouseLook = false;          // the pointer is shown, and the look follows it
    Ref<InputManager> Base;          // the scheme with the keys that this one lacks
    std::vector<KeyCode> KeyInputs;  // holding one of them makes this scheme the current one
    quastel::InputScenario InputScenario = quastel::InputScenario::MouseKeyboard;
    std::vector<std::unique_ptr<LookDirectionBase>> MouseLooks;
    std::vector<Ref<InputKey>> Inputs;

    InputManager();

    void Fields(FieldList& fields) override;
    // Gathers the keys. If the scheme stays a template, the owner of the schemes has to call it.
    void Start() override;
    // Call it once a frame while the scheme is the current one.
    void RuntimeUpdate(bool forUI);

    // Returns null, and logs it, if neither this scheme nor its bases have such a key.
    InputKey* GetKey(InputName name);
    bool Press(InputName name);
    bool HasKeyInputs() const;

    // Reads an axis as a direction key. Menus need a clear tilt.
    static bool CheckAxis(InputName name, bool forUI, std::string_view horizontal = "Horizontal",
                          std::string_view vertical = "Vertical");
    static bool CheckAxisXbox(InputName name, bool forUI) {
        return CheckAxis(name, forUI, "Horizontal_xbox", "Vertical_xbox");
    }

private:
    unsigned _missed = 0;  // a bit for each name that was already logged as missing
};

// The schemes for the two makes of controller.
struct JoystickScenarioDecider {
    Ref<quastel::InputManager> XBox, PlayStation;

    quastel::InputManager* InputManager() const {
        return (Joystick::IsPlayStation() ? PlayStation : XBox).Get();
    }
    // Learns the make from the button that the player holds.
    static void Check();
};

// True if a button or trigger of a controller is held, or a stick is clearly tilted.
bool IsPadUsed();

// Knows which scheme the player uses. The game manager holds it.
struct InputScenarioDecider {
    Ref<InputManager> Current;              // null until the first check
    std::vector<Ref<InputManager>> Inputs;  // if keys of several are held, the first one is used
    quastel::InputScenario InputScenario = quastel::InputScenario::MouseKeyboard;
    JoystickScenarioDecider JoystickInput;
    Ref<InputManager> XboxInput;
    bool Resting = false;  // true: the scheme never changes, whatever keys are held

    // Call it once a frame. A scheme stays until a key of another one is held.
    void CheckKeyInputs();
};

// --- Components for scenes ---

// No stage uses it.
class JoystickScenarioDeciderOnEnable : public Component {
public:
    void OnEnable() override { JoystickScenarioDecider::Check(); }
};

// Shows its target while a scheme is current. No stage uses it.
class InputScenarioToggle : public Component {
public:
    Ref<InputManager> Scenario;
    Ref<Object> Target;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// A beam from the hero's hand to the point at which he aims.
class HeroLookingRayHint : public Component {
public:
    Ref<Object> Laser, Head, End;

    void Fields(FieldList& fields) override;
    void Start() override { _isMeasured = true; }
    void LateUpdate(float dt) override;

private:
    bool _isMeasured = false;  // false until Start; until then the beam measures its unstretched length
};

}  // namespace redev::quastel

namespace pellorin {

// Reads inputs without a key scheme; the game itself uses hero/keys.h instead. A name that has no input is
// never pressed.
struct InputManager2 {
    static bool IsJoystick() { return Joystick::IsConnected(); }
    static UserInputKey* GetInputKey(InputName name);
    static bool IsDown(InputName name);
    static bool IsPress(InputName name);
};

}  // namespace pellorin
