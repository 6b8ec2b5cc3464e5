#pragma once

#include <span>
#include <string>
#include <string_view>

#include "framework/names.h"
#include "host/scene/scene.h"

namespace redev {

// A scene that lies beside the running one: a page's layout, a set of icons. Its owner updates the loader
// once a frame while it wants the scene, and sets up its own things in the frame in which the scene is ready.
// Several loaders may want the same scene.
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
    // Switches off all its roots, or only the one that holds templates.
    void Deactivate();
    void HidePrefabs();

private:
    std::string _sceneName;
    bool _ready = false;  // the scene was found loaded since the last request for it
};

}  // namespace redev
