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

// Shows or hides the objects of all such components, two frames after its start.
class BetaOnlyUpdater : public Component {
public:
    std::vector<Ref<BetaOnly>> BetaOnlies;
    std::vector<Ref<DebugOnly>> DebugOnlies;

    void Start() override;
    void Update(float dt) override;
};

}  // namespace redev::quastel::ui

namespace redev {

// After ten keys in a row, or the Break key, it shows its objects and switches its components.
class RedevDebugActivator : public Component {
public:
    std::vector<Ref<Object>> goes;
    std::vector<Ref<Component>> behaviours;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    void Activate();

    size_t inputIntRecord = 0;  // keys that were pressed in a row
};

// Shows the frames per second and the quality in the text on its object.
class RedevDebugShowFps : public Component {
public:
    Color color;
    float delatTime = 0;  // in fact frames per second, at the last measurement

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    void Look();

    Ref<Text> _text;
};

// Loads a scene as soon as it is enabled, or at a click.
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

// Only stores the number, because the game always runs at 60 frames per second.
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

// A label that is visible in the arcade mode, if the scene has a component that resets the game when nobody
// plays.
class DebugShowArcadeMode : public Component {
public:
    Ref<Text> Label;

    void Fields(FieldList& fields) override { fields.Add("text", Label); }
    void Update(float dt) override;

private:
    Ref<quastel::IdleReturn> _idleReturn;
};

// For automatic tests: the game doesn't detect which device the player uses.
class QABot : public Component {
public:
    void OnEnable() override;
};

// Logs the object's path each time it is enabled. A breakpoint in OnEnable shows which code does it.
class WhoEnableMe : public Component {
public:
    void OnEnable() override;
};

}  // namespace redev::quastel

namespace pellorin {

// Logs the class names of all callbacks and pipeline nodes that an attacker's hits use.
class Reort : public quastel::IHitCallback2 {
public:
    void Callback(const quastel::AttackFormulaBelt& belt) override;
};

}  // namespace pellorin
