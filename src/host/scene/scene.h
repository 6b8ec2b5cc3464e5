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

// A set of root objects that is loaded and unloaded as one. The host owns it.
class Scene final : public Entity {
public:
    const std::string& Name() const { return _name; }
    std::span<Object* const> Roots() const { return _roots; }
    // False while it is being built and from the moment its unload begins.
    bool Loaded() const { return _live && !_unloading; }

private:
    friend class Object;
    friend struct WorldState;
    friend void UnloadScene(Scene* scene);
    friend void EndWorld();

    explicit Scene(std::string_view name) : _name(name) {}

    std::string _name;
    std::vector<Object*> _roots;
    bool _live = false;  // true: its objects may wake
    bool _unloading = false;
};

// A requested load. Loads are carried out in order, between two frames.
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
    bool Done() const { return !_state || _state->Done; }  // a failed one is done too
    bool Failed() const { return _state && _state->Failed; }
    Scene* Result() const { return _state ? _state->Loaded.Get() : nullptr; }

private:
    std::shared_ptr<State> _state;
};

// Builds a scene: CreateObject adds objects to it, and all of them wake together when the function returns.
using SceneBuilder = std::function<void(std::string_view name)>;
// The name may contain one '*'. An exact name is preferred to a pattern, a later source to an earlier one.
void RegisterScene(std::string_view name, SceneBuilder builder);
bool IsSceneKnown(std::string_view name);

// Unloads all other scenes, then loads this one, which becomes the active scene. An unknown name is logged
// once, and the load fails; the scenes then stay as they were.
SceneLoad LoadScene(std::string_view name);
SceneLoad LoadSceneBeside(std::string_view name);
void UnloadScene(Scene* scene);
// Whether the scene is requested, but not loaded yet.
bool IsSceneComing(std::string_view name);

// The scene of the last LoadScene.
Scene& ActiveScene();
// Returns the newest loaded scene of that name, or null.
Scene* FindScene(std::string_view name);
void CollectScenes(std::vector<Scene*>& scenes);
void MoveToScene(Object& root, Scene& scene);
// Moves the object's root out of its scene, so that it survives every load.
void KeepForever(Object& object);

// Resets data that code keeps about scenes outside of their objects, such as a list of attackers: `forget`
// runs each time all scenes were unloaded, by LoadScene or at the world's end. Declare it beside the data, so
// that no other code has to know:
//     const AtScenesEnd forgetAttackers([] { attackers.clear(); });
// Several run in any order. The scenes' objects are destroyed by then; code that needs them belongs in an
// OnDestroy.
class AtScenesEnd {
public:
    explicit AtScenesEnd(void (*forget)());
};

// --- Finding in all loaded scenes ---
// Finds an active object by its name, or by a path "A/B/C" from any object A. Returns the oldest of several,
// or null.
Object* Find(std::string_view path);
// Like Find, but only the first segment of the path has to be active.
Object* FindBelowActive(std::string_view path);
Object* FindWithTag(std::string_view tag);

namespace detail {
std::span<ComponentClass* const> Classes();
}

// Returns the oldest component that is a T, which may be an interface.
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

// Appends all components that are a T, the oldest first.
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
