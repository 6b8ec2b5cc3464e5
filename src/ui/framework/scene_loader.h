#pragma once

#include <span>
#include <string>
#include <string_view>

#include "framework/names.h"
#include "host/scene/scene.h"

namespace redev {

// Loads a second scene beside the running one, such as a page's layout or a set of icons. The owner calls
// Update once a frame while it needs the scene, and sets up its own things when IsReadyThisFrame is true.
// Several loaders may share a scene.
class SceneLoader {
public:
    bool IsReadyThisFrame = false;  // true in one update after each time that the scene was loaded

    explicit SceneLoader(std::string_view sceneName) : _sceneName(sceneName) {}

    // Loads the scene if it isn't loaded.
    void Update();
    bool IsLoaded() const { return host::FindScene(_sceneName); }
    host::Scene* Scene() const { return host::FindScene(_sceneName); }
    // Returns an empty list until the scene is loaded.
    std::span<Object* const> GetRoots() const;

    void Unload() { UnloadScene(Scene()); }
    // Deactivate switches off all roots of the scene, HidePrefabs only the one that holds templates.
    void Deactivate();
    void HidePrefabs();

private:
    std::string _sceneName;
    bool _ready = false;  // whether the scene was already reported by IsReadyThisFrame
};

}  // namespace redev
