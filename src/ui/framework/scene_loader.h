#pragma once

#include <span>
#include <string>
#include <string_view>

#include "framework/names.h"
#include "host/scene/scene.h"

namespace redev {

// Loads another scene in addition to the current one, such as the layout of a page or a set of icons. While
// the owner needs the scene, it calls Update once a frame. When IsReadyThisFrame is true, it prepares its own
// things. Several loaders can use the same scene.
class SceneLoader {
public:
    bool IsReadyThisFrame = false;  // each time the scene has been loaded, this is true until the next Update

    explicit SceneLoader(std::string_view sceneName) : _sceneName(sceneName) {}

    // Loads the scene if it isn't already loaded.
    void Update();
    bool IsLoaded() const { return host::FindScene(_sceneName); }
    host::Scene* Scene() const { return host::FindScene(_sceneName); }
    // Returns an empty list while the scene isn't loaded.
    std::span<Object* const> GetRoots() const;

    void Unload() { UnloadScene(Scene()); }
    // Deactivate deactivates all root objects of the scene. HidePrefabs deactivates only the one that
    // contains templates.
    void Deactivate();
    void HidePrefabs();

private:
    std::string _sceneName;
    bool _ready = false;  // whether IsReadyThisFrame has already been true for this scene
};

}  // namespace redev
