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
    bool _live = false;  // its objects may wake
    bool _unloading = false;
};

// A load that was asked for. Loads are carried out in order between two frames.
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

// Makes the objects of a scene; CreateObject puts them there, and all wake together when it returns.
using SceneBuilder = std::function<void(std::string_view name)>;
// The name may hold one '*'. An exact name is preferred to a pattern, a later source to an earlier one.
void RegisterScene(std::string_view name, SceneBuilder builder);
bool IsSceneKnown(std::string_view name);

// Alone: every other scene is unloaded first, and it becomes the active one. An unknown name is logged once
// and reported as failed; the scenes stay as they were.
SceneLoad LoadScene(std::string_view name);
SceneLoad LoadSceneBeside(std::string_view name);
void UnloadScene(Scene* scene);
// Asked for, and not there yet.
bool IsSceneComing(std::string_view name);

// The last scene that was loaded alone.
Scene& ActiveScene();
// The loaded scene of that name; the newest of several; none if there is none.
Scene* FindScene(std::string_view name);
void CollectScenes(std::vector<Scene*>& scenes);
void MoveToScene(Object& root, Scene& scene);
// Takes the object's root out of its scene: it survives every load.
void KeepForever(Object& object);

// Empties what code keeps of the scenes outside of their objects, such as a list of attackers: `forget` runs
// each time all scenes have gone, because another one comes alone or the world ends. It stands beside what it
// empties, so that no other code has to know:
//     const AtScenesEnd forgetAttackers([] { attackers.clear(); });
// Several run in no order that counts. No object is left by then; what needs one belongs into an OnDestroy.
class AtScenesEnd {
public:
    explicit AtScenesEnd(void (*forget)());
};

// --- Finding in all loaded scenes ---
// "Name" anywhere or "A/B/C" from an object A anywhere; only active ones. Of several the oldest.
Object* Find(std::string_view path);
// The same, but only the first segment has to be active.
Object* FindBelowActive(std::string_view path);
Object* FindWithTag(std::string_view tag);

namespace detail {
std::span<ComponentClass* const> Classes();
}

// The oldest component that is a T, which may be an interface.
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

// Appends them all, oldest first.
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
