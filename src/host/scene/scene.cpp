#include "host/scene/scene.h"

#include "host/base/log.h"
#include "host/scene/world_state.h"

namespace host {
namespace {

bool Matches(std::string_view pattern, std::string_view name) {
    size_t star = pattern.find('*');
    if (star == std::string_view::npos) {
        return pattern == name;
    }
    std::string_view head = pattern.substr(0, star), tail = pattern.substr(star + 1);
    return name.size() >= head.size() + tail.size() && name.starts_with(head) && name.ends_with(tail);
}

SceneLoad Ask(SceneRequest::Kind kind, std::string_view name) {
    WorldState& world = TheWorld();
    auto state = std::make_shared<SceneLoad::State>();
    if (world.SourceOf(name)) {
        world.Requests.push_back({kind, std::string(name), {}, state});
    } else {
        state->Done = state->Failed = true;
        if (world.Reported.insert("scene " + std::string(name)).second) {
            LogError("no source knows the scene '" + std::string(name) + "'");
        }
    }
    return SceneLoad(state);
}

// Returns the oldest object with this path. With `allActive` every object of the path must be active,
// otherwise only the first one.
Object* FindPath(std::string_view path, bool allActive) {
    WorldState& world = TheWorld();
    size_t slash = path.find('/');
    auto entry = world.Names.find(std::string(path.substr(0, slash)));
    if (entry == world.Names.end()) {
        return nullptr;
    }
    Object* oldest = nullptr;
    uint64_t sequence = 0;
    for (Object* holder : entry->second->Holders) {
        if (!holder->IsActive() || !holder->InScene().Loaded() || (oldest && holder->Sequence() > sequence)) {
            continue;
        }
        Object* found = slash == std::string_view::npos ? holder : holder->Find(path.substr(slash + 1));
        if (found && (!allActive || found->IsActive())) {
            oldest = found;
            sequence = holder->Sequence();
        }
    }
    return oldest;
}

// The callbacks of all `AtScenesEnd` objects. They aren't stored in the world, because these objects are
// static and register before main() runs.
std::vector<void (*)()>& Forgets() {
    static std::vector<void (*)()> all;
    return all;
}

}  // namespace

AtScenesEnd::AtScenesEnd(void (*forget)()) {
    Forgets().push_back(forget);
}

void RegisterScene(std::string_view name, SceneBuilder builder) {
    TheWorld().Sources.emplace_back(name, std::move(builder));
}

bool IsSceneKnown(std::string_view name) {
    return TheWorld().SourceOf(name) != nullptr;
}

SceneLoad LoadScene(std::string_view name) {
    return Ask(SceneRequest::Alone, name);
}
SceneLoad LoadSceneBeside(std::string_view name) {
    return Ask(SceneRequest::Beside, name);
}

void UnloadScene(Scene* scene) {
    if (scene) {
        scene->_unloading = true;
        TheWorld().Requests.push_back({SceneRequest::Unload, scene->Name(), *scene, nullptr});
    }
}

bool IsSceneRequested(std::string_view name) {
    return std::ranges::any_of(TheWorld().Requests, [&](const SceneRequest& request) {
        return request.What != SceneRequest::Unload && request.Name == name;
    });
}

Scene& ActiveScene() {
    return *TheWorld().Active;
}

Scene* FindScene(std::string_view name) {
    auto& scenes = TheWorld().Scenes;
    for (auto scene = scenes.rbegin(); scene != scenes.rend(); ++scene) {
        if ((*scene)->Name() == name && (*scene)->Loaded()) {
            return *scene;
        }
    }
    return nullptr;
}

void CollectScenes(std::vector<Scene*>& scenes) {
    for (Scene* scene : TheWorld().Scenes) {
        if (scene->Loaded()) {
            scenes.push_back(scene);
        }
    }
}

void MoveToScene(Object& root, Scene& scene) {
    TheWorld().Place(root, nullptr, scene);
    TheWorld().Refresh(root);
}

void KeepForever(Object& object) {
    MoveToScene(object.Root(), TheWorld().Lasting);
}

Object* Find(std::string_view path) {
    return FindPath(path, true);
}
Object* FindBelowActive(std::string_view path) {
    return FindPath(path, false);
}

Object* FindWithTag(std::string_view tag) {
    auto search = [&](auto& self, std::span<Object* const> objects) -> Object* {
        for (Object* object : objects) {
            if (object->IsActive()) {
                if (object->Tag == tag) {
                    return object;
                }
                if (Object* found = self(self, object->Children())) {
                    return found;
                }
            }
        }
        return nullptr;
    };
    for (Scene* scene : TheWorld().Scenes) {
        if (Object* found = search(search, scene->Roots())) {
            return found;
        }
    }
    return search(search, TheWorld().Lasting.Roots());
}

const SceneBuilder* WorldState::SourceOf(std::string_view name) const {
    const SceneBuilder* byPattern = nullptr;
    for (auto source = Sources.rbegin(); source != Sources.rend(); ++source) {
        if (source->first == name) {
            return &source->second;
        }
        if (!byPattern && Matches(source->first, name)) {
            byPattern = &source->second;
        }
    }
    return byPattern;
}

Scene& WorldState::NewScene(std::string_view name) {
    Scenes.push_back(new Scene(name));
    return *Scenes.back();
}

// New requests wait for the next frame. Otherwise two scenes that load each other would keep this loop
// running forever.
void WorldState::CarryOutRequests() {
    WasSceneLoaded = false;
    for (size_t count = Requests.size(); count > 0; --count) {
        SceneRequest request = std::move(Requests.front());
        Requests.erase(Requests.begin());
        if (request.What != SceneRequest::Unload) {
            Load(request);
        } else if (Scene* scene = request.Target.Get()) {
            Unload(*scene);
        }
    }
}

void WorldState::Load(const SceneRequest& request) {
    SceneBuilder build = *SourceOf(request.Name);
    if (request.What == SceneRequest::Alone) {
        UnloadAll();
    }
    Scene& scene = NewScene(request.Name);
    if (request.What == SceneRequest::Alone) {
        // One scene must always be active, so `UnloadAll` has left a scene without a name. Unloads this
        // scene, too, because callbacks of the ended scenes may have created objects there.
        Scene* spare = std::exchange(Active, &scene);
        Unload(*spare);
        Scales.clear();  // a page that was unloaded can't reset its time scale any more
    }
    Building = &scene;
    try {
        build(request.Name);
    } catch (...) {
        LogException("scene " + request.Name, "building it");
        request.State->Failed = true;
    }
    Building = nullptr;
    scene._live = true;
    WasSceneLoaded = true;
    request.State->Loaded = scene;
    request.State->Done = true;
    std::vector<Ref<Object>> roots(scene._roots.begin(), scene._roots.end());
    for (Ref<Object>& root : roots) {
        if (root) {
            Refresh(*root);
        }
    }
}

// Switches off all scenes before any of them is destroyed, because code that runs at the end of one scene may
// use objects of another. For example, a stage saves the game when it is destroyed. By then, the experience
// orbs in the battle's scene have given their points to the player.
void WorldState::UnloadAll() {
    const std::vector<Scene*> scenes = Scenes;
    for (Scene* scene : scenes) {
        SwitchOff(*scene);
    }
    for (Scene* scene : scenes) {
        Unload(*scene);
    }
    for (void (*forget)() : Forgets()) {
        RunGuarded("what ends with the scenes", forget);
    }
}

void WorldState::SwitchOff(Scene& scene) {
    scene._unloading = true;
    scene._live = false;
    std::vector<Ref<Object>> roots(scene._roots.begin(), scene._roots.end());
    for (Ref<Object>& root : roots) {
        if (root) {
            Refresh(*root);
        }
    }
}

void WorldState::Unload(Scene& scene) {
    std::erase(Scenes, &scene);
    SwitchOff(scene);
    while (!scene._roots.empty()) {
        End(*scene._roots.back());
    }
    FreeDead();
    if (Active == &scene) {
        Active = Scenes.empty() ? nullptr : Scenes.back();
    }
    if (!Active) {
        Active = &NewScene("");
        Active->_live = true;
    }
    delete &scene;
}

}  // namespace host
