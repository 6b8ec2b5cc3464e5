#pragma once

#include <string>

#include "framework/names.h"
#include "host/animation/animator_plan.h"
#include "host/base/curve.h"
#include "host/scene/component.h"

// Components that load another scene or move the camera when a cutscene or clip activates their object. No
// stage uses them.
namespace redev::quastel {

// Loads a scene after some time.
class DelayToLoadScene : public Component {
public:
    float Counter = 0;  // seconds until the scene is loaded; if 0, nothing is loaded
    std::string SceneToLoad;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void LoadSceneAfter(std::string_view sceneName, float delay);
};

// Loads a scene in addition to the stage. Does nothing if the scene is already loaded.
class LoadSceneAddtiveWhenStart : public Component {
public:
    std::string SceneName = "BattleUIManager";

    void Fields(FieldList& fields) override { fields.Add("SceneName", SceneName); }
    void Awake() override;
};

// Loads a scene in addition to the stage, even if it is already loaded.
class LoadSceneAddtiveAsyncWhenStart : public Component {
public:
    std::string SceneName = "BattleUIManager";

    void Fields(FieldList& fields) override { fields.Add("SceneName", SceneName); }
    void Start() override;
};

class CameraShakeOnEnable : public Component {
public:
    std::string Pattern = "CameraShakeSpellBreak";

    void Fields(FieldList& fields) override { fields.Add("Pattern", Pattern); }
    void OnEnable() override;
};

class CameraWatchOnEnable : public Component {
public:
    Ref<Object> Target;

    void Fields(FieldList& fields) override { fields.Add("Target", Target); }
    void OnEnable() override;
};

// Moves the camera back to the hero.
class CameraWatchBackOnEnable : public Component {
public:
    void OnEnable() override;
};

// --- Behaviours of animator states in old cutscenes, which no longer do anything ---

enum class BattleMode { FreeControl, Story };

class ChangeBattleMode : public host::StateBehaviour {
public:
    BattleMode Mode = BattleMode::FreeControl;
};

class TransitBlack : public host::StateBehaviour {
public:
    host::Curve Curve;
};

}  // namespace redev::quastel
