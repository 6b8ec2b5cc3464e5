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
    bool IsReadyThisFrame = false;  // in one update for each time that the scene comes

    explicit SceneLoader(std::string_view sceneName) : _sceneName(sceneName) {}

    // Asks for the scene if it isn't there.
    void Update();
    bool IsLoaded() const { return host::FindScene(_sceneName); }
    host::Scene* Scene() const { return host::FindScene(_sceneName); }
    // None as long as it isn't there.
    std::span<Object* const> GetRoots() const;

    void Unload() { UnloadScene(Scene()); }
    // Switches off all its roots, or only the one that holds templates.
    void Deactivate();
    void HidePrefabs();

private:
    std::string _sceneName;
    bool _ready = false;  // it has been seen since it was last asked for
};

}  // namespace redev
