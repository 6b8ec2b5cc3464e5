/*
 * Small components that load a scene, shake the camera or change its target as soon as the engine
 * calls them. Only DelayToLoadScene works over several frames, because it counts down first.
 */
#include "world/scene_cues.h"

#include "combat/battle_manager.h"
#include "hero/hero_manager.h"
#include "host/scene/scene.h"

namespace redev::quastel {

void DelayToLoadScene::Fields(FieldList& fields) {
    fields.Add("Counter", Counter).Add("SceneToLoad", SceneToLoad);
}

void DelayToLoadScene::Update(float dt) {
    if (Counter > 0) {
        Counter -= dt;
        // The outer check makes this happen once: with 0.5 seconds and frames of 0.3, Counter goes
        // to 0.2, then to -0.1, and later frames skip it.
        if (Counter <= 0) {
            LoadScene(SceneToLoad);
        }
    }
}

void DelayToLoadScene::LoadSceneAfter(std::string_view sceneName, float delay) {
    SceneToLoad = sceneName;
    Counter = delay;
    SetEnabled(true);
}

void LoadSceneAddtiveWhenStart::Awake() {
    if (!FindScene(SceneName)) {
        LoadSceneBeside(SceneName);
    }
}

void LoadSceneAddtiveAsyncWhenStart::Start() {
    LoadSceneBeside(SceneName);
}

void CameraShakeOnEnable::OnEnable() {
    BattleManager::Instance().CameraShake(Pattern);
}

void CameraWatchOnEnable::OnEnable() {
    if (const Ref<ICameraController>& camera = BattleManager::Instance().CameraController) {
        camera->SetTarget(Target.Get());
    }
}

void CameraWatchBackOnEnable::OnEnable() {
    const Ref<ICameraController>& camera = BattleManager::Instance().CameraController;
    if (camera && HeroManager::Instance) {
        camera->SetTarget(&HeroManager::Instance->Owner());
    }
}

}  // namespace redev::quastel
