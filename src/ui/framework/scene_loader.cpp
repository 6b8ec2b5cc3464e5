/*
 * Requests a scene by name and reports the one Update that first finds it loaded.
 */
#include "ui/framework/scene_loader.h"

#include <algorithm>

namespace redev {

void SceneLoader::Update() {
    IsReadyThisFrame = false;
    if (IsLoaded()) {
        IsReadyThisFrame = !_ready;
        _ready = true;
        return;
    }
    // Forgets the earlier load, so that IsReadyThisFrame becomes true again after the scene has
    // been unloaded and reloaded. The request check keeps several loaders from loading it twice.
    _ready = false;
    if (!IsSceneRequested(_sceneName)) {
        LoadSceneBeside(_sceneName);
    }
}

std::span<Object* const> SceneLoader::GetRoots() const {
    const host::Scene* scene = Scene();
    return scene ? scene->Roots() : std::span<Object* const>();
}

void SceneLoader::Deactivate() {
    for (Object* root : GetRoots()) {
        root->SetActive(false);
    }
}

void SceneLoader::HidePrefabs() {
    auto roots = GetRoots();
    auto prefabs = std::ranges::find(roots, "CanvasPrefab", &Object::Name);
    if (prefabs != roots.end()) {
        (*prefabs)->SetActive(false);
    }
}

}  // namespace redev
