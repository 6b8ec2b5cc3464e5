#pragma once

#include <string>
#include <vector>

#include "combat/damage_modules.h"
#include "host/drawing/screen.h"
#include "host/ui/graphics.h"

// Components that developers and testers put into scenes.

namespace redev::quastel::ui {

// Its object shows in beta versions alone.
class BetaOnly : public Component {};

// Its object shows in the debug mode alone.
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

// Ten keys in a row, or the Break key, show its objects and switch its components.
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

// How many frames a second there are, and the quality, in words on its object.
class RedevDebugShowFps : public Component {
public:
    Color color;
    float delatTime = 0;  // frames a second, as of the last look

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    void Look();

    Ref<Text> _text;
};

// Goes to a scene as soon as it is enabled, or at a click.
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

// The game always plays 60 frames a second: only the number is kept.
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

// A label that shows in the arcade mode, if something in the scene guards the game against idle players.
class DebugShowArcadeMode : public Component {
public:
    Ref<Text> Label;

    void Fields(FieldList& fields) override { fields.Add("text", Label); }
    void Update(float dt) override;

private:
    Ref<quastel::IdleReturn> _idleReturn;
};

// While a program plays, the game doesn't look for the device that the player uses.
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

// Logs the names of those who take part in an attacker's hits.
class Reort : public quastel::IHitCallback2 {
public:
    void Callback(const quastel::AttackFormulaBelt& belt) override;
};

}  // namespace pellorin
