#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "host/scene/object.h"

namespace host {

// A group of root objects that are loaded and unloaded together. The host owns the scene.
class Scene final : public Entity {
public:
    const std::string& Name() const { return _name; }
    std::span<Object* const> Roots() const { return _roots; }
    // Returns false while the scene is being built, and as soon as it begins to unload.
    bool Loaded() const { return _live && !_unloading; }

private:
    friend class Object;
    friend struct WorldState;
    friend void UnloadScene(Scene* scene);
    friend void EndWorld();

    explicit Scene(std::string_view name) : _name(name) {}

    std::string _name;
    std::vector<Object*> _roots;
    bool _live = false;  // true: objects in the scene can be active
    bool _unloading = false;
};

// A request to load a scene. Requests are carried out in order, between two frames.
class SceneLoad {
public:
    struct State {
        bool Done = false;
        bool Failed = false;
        Ref<Scene> Loaded;
    };

    SceneLoad() = default;
    explicit SceneLoad(std::shared_ptr<State> state) : _state(std::move(state)) {}

    bool Valid() const { return _state != nullptr; }
    bool Done() const { return !_state || _state->Done; }  // also true if the load has failed
    bool Failed() const { return _state && _state->Failed; }
    Scene* Result() const { return _state ? _state->Loaded.Get() : nullptr; }

private:
    std::shared_ptr<State> _state;
};

// A function that builds a scene with CreateObject. All its objects wake together when the function returns.
using SceneBuilder = std::function<void(std::string_view name)>;
// Adds a function that builds the scenes of this name. The name may contain one '*'. An exact name is
// preferred to a pattern, and a later function to an earlier one.
void RegisterScene(std::string_view name, SceneBuilder builder);
bool IsSceneKnown(std::string_view name);

// Unloads all other scenes, then loads this one and makes it the active scene. If the name is unknown, the
// load fails with a log entry, and the present scenes stay.
SceneLoad LoadScene(std::string_view name);
SceneLoad LoadSceneBeside(std::string_view name);
void UnloadScene(Scene* scene);
// Returns true if the scene was requested, but isn't loaded yet.
bool IsSceneRequested(std::string_view name);

// Returns the scene that LoadScene has loaded last.
Scene& ActiveScene();
// Returns the newest loaded scene with this name, or null.
Scene* FindScene(std::string_view name);
void CollectScenes(std::vector<Scene*>& scenes);
void MoveToScene(Object& root, Scene& scene);
// Moves the object's root out of its scene, so that no load of another scene destroys it.
void KeepForever(Object& object);

// Runs `forget` each time all scenes were unloaded, by LoadScene or at the world's end. Use it to reset data
// that code keeps outside of the scenes' objects, such as a list of attackers. Declare it beside this data:
//     const AtScenesEnd forgetAttackers([] { attackers.clear(); });
// If there are several, they run in any order. The scenes' objects are already destroyed then. Code that
// needs these objects belongs in an OnDestroy.
class AtScenesEnd {
public:
    explicit AtScenesEnd(void (*forget)());
};

// --- Finding in all loaded scenes ---
// Finds an active object by its name, or by a path "A/B/C" from any object A. Returns the oldest of several,
// or null.
Object* Find(std::string_view path);
// Like Find, but only the first object of the path has to be active.
Object* FindBelowActive(std::string_view path);
Object* FindWithTag(std::string_view tag);

namespace detail {
std::span<ComponentClass* const> Classes();
}

// Returns the oldest component of type T, or null. T may be an interface.
template <class T>
T* FindFirst(bool inactiveToo = false) {
    Component* oldest = nullptr;
    for (ComponentClass* info : detail::Classes()) {
        if (info->Living.empty() || !As<T>(*info->Living.front())) {
            continue;
        }
        for (Component* component : info->Living) {
            if ((inactiveToo || component->Owner().IsActive()) &&
                (!oldest || component->Sequence() < oldest->Sequence())) {
                oldest = component;
            }
        }
    }
    return oldest ? As<T>(*oldest) : nullptr;
}

// Adds all components of type T to `found`, the oldest first.
template <class T>
void CollectAll(std::vector<T*>& found, bool inactiveToo = false) {
    static std::vector<Component*> matching;
    matching.clear();
    for (ComponentClass* info : detail::Classes()) {
        if (info->Living.empty() || !As<T>(*info->Living.front())) {
            continue;
        }
        for (Component* component : info->Living) {
            if (inactiveToo || component->Owner().IsActive()) {
                matching.push_back(component);
            }
        }
    }
    std::sort(matching.begin(), matching.end(),
              [](Component* a, Component* b) { return a->Sequence() < b->Sequence(); });
    for (Component* component : matching) {
        found.push_back(As<T>(*component));
    }
}

}  // namespace host
