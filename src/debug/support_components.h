#pragma once

#include <string>
#include <vector>

#include "combat/damage_modules.h"
#include "host/drawing/screen.h"
#include "host/ui/graphics.h"

// Components that developers and testers put into scenes.

namespace redev::quastel::ui {

// Its object is only visible in beta versions.
class BetaOnly : public Component {};

// Its object is only visible in the debug mode.
class DebugOnly : public Component {};

// Shows or hides the objects with the two components above. Looks for these objects only once, two frames
// after its own start.
class BetaOnlyUpdater : public Component {
public:
    std::vector<Ref<BetaOnly>> BetaOnlies;
    std::vector<Ref<DebugOnly>> DebugOnlies;

    void Start() override;
    void Update(float dt) override;
};

}  // namespace redev::quastel::ui

namespace redev {

// When a developer presses ten keys in a row, or the Break key, shows its objects and switches its components
// on or off.
class RedevDebugActivator : public Component {
public:
    std::vector<Ref<Object>> goes;
    std::vector<Ref<Component>> behaviours;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    void Activate();

    size_t inputIntRecord = 0;  // how many keys of `kSequence` were pressed in the right order
};

// Shows the frames per second and the quality level. The text is on the same object.
class RedevDebugShowFps : public Component {
public:
    Color color;
    float delatTime = 0;  // despite its name: frames per second at the last measurement

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    void Look();

    Ref<Text> _text;
};

// Loads a scene when it is enabled, or when somebody clicks.
class RedevLevelLoad : public Component {
public:
    std::string levelName;

    void Fields(FieldList& fields) override;
    void OnEnable() override { OnClick(); }
    void OnClick();
};

class RedevQuality : public Component {
public:
    void setQuality(int index) { host::SetQuality(index); }
};

// Only stores a number. The game always runs at 60 frames per second.
class RedevTargetFps : public Component {
public:
    static inline int Current = 60;

    int value = 60;

    void Fields(FieldList& fields) override { fields.Add("value", value); }
    void Awake() override { Current = value; }
};

}  // namespace redev

namespace redev::quastel {

class IdleReturn;

// Shows its label only in arcade mode. Without an `IdleReturn` component in the scene, the label doesn't
// change.
class DebugShowArcadeMode : public Component {
public:
    Ref<Text> Label;

    void Fields(FieldList& fields) override { fields.Add("text", Label); }
    void Update(float dt) override;

private:
    Ref<quastel::IdleReturn> _idleReturn;
};

// For automatic tests: with it, the game doesn't try to find out which device the player uses.
class QABot : public Component {
public:
    void OnEnable() override;
};

// Writes the path of its object to the log each time that it is enabled. With a breakpoint in OnEnable,
// developers see which code does this.
class WhoEnableMe : public Component {
public:
    void OnEnable() override;
};

}  // namespace redev::quastel

namespace pellorin {

// At each hit, logs the class names of the attacker's callbacks and of its nodes, which change the damage.
class Reort : public quastel::IHitCallback2 {
public:
    void Callback(const quastel::AttackFormulaBelt& belt) override;
};

}  // namespace pellorin
