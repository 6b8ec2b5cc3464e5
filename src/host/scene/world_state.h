#pragma once

#include <deque>
#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "host/scene/scene.h"
#include "host/scene/world.h"

// The state of the world, and the rules that keep it consistent. Only the sources of this folder include this
// file.
namespace host {

struct NameEntry {
    std::string Text;
    std::vector<Object*> Holders;  // the objects with this name that searches can find, in any order
};

// The components that have one kind of callback, such as `Update`, sorted by order number and age. `Run`
// calls those that are active and have started. Components that join during a run are called from the next
// run on. If most components in the list are inactive, `Run` removes the inactive ones. They join again when
// they become active.
class StepList {
public:
    explicit StepList(uint8_t bit) : _bit(bit) {}
    void Join(Component& component);
    template <class Call>
    void Run(const char* callback, Call call);
    void RemoveInactive();

private:
    void MergeJoined();

    uint8_t _bit;
    size_t _idle = 0;
    std::vector<Component*> _entries;
    std::vector<Component*> _joined;
    std::vector<Component*> _merged;  // kept between calls, to reuse its memory
};

struct DelayedCall {
    Ref<Component> Target;
    const Method* Named = nullptr;  // the method to call; null: `Free` is called instead
    std::function<void()> Free;
    double Due = 0;
    float Interval = 0;  // seconds between two calls; 0: there is only one call
};

struct SceneRequest {
    enum Kind { Alone, Beside, Unload } What;
    std::string Name;
    Ref<Scene> Target;
    std::shared_ptr<SceneLoad::State> State;
};

struct WorldState {
    WorldState();

    // --- Scenes ---
    std::vector<Scene*> Scenes;
    Scene Templates{"Templates"};
    Scene Lasting{"Lasting"};
    Scene* Active = nullptr;
    Scene* Building = nullptr;
    std::vector<std::pair<std::string, SceneBuilder>> Sources;
    std::vector<SceneRequest> Requests;
    bool WasSceneLoaded = false;  // true: a scene was loaded at the end of the last frame
    std::unordered_map<std::string, std::unique_ptr<NameEntry>> Names;

    Scene& SceneForNewObjects() { return Building ? *Building : *Active; }
    const SceneBuilder* SourceOf(std::string_view name) const;
    Scene& NewScene(std::string_view name);
    void CarryOutRequests();
    void Load(const SceneRequest& request);
    void UnloadAll();
    void Unload(Scene& scene);
    void SwitchOff(Scene& scene);

    // --- Objects ---
    Object& NewObject(std::string_view name, Object* parent, Scene& scene);
    Component& NewComponent(ComponentClass& info, Object& owner);
    void Name(Object& object, std::string_view name);
    void List(Object& object);
    void RemoveFromLists(Object& object);
    void List(Component& component);
    void RemoveFromLists(Component& component);
    void Place(Object& object, Object* parent, Scene& scene);
    void ChangeScene(Object& object, Scene& scene);
    std::vector<Object*>& Siblings(Object& object);
    Object& CopyTree(const Object& original, Object* parent, Scene& scene);
    void CopyTreeFields(const Object& original, Object& copy);
    int Objects = 0;

    // --- Life cycle ---
    void Refresh(Object& object);  // updates whether the object and its children are active
    void Activate(Component& component);
    void Deactivate(Component& component);
    void End(Object& object);
    void End(Component& component);
    void CallOnDestroy(Object& object);
    void MoveToDead(Object& object);
    void MoveToDead(Component& component);
    void CarryOutDestroys();
    void FreeDead();
    // the components whose callbacks are running now; kept to reuse its memory
    std::vector<Ref<Component>> Walk;
    std::vector<Ref<Object>> WalkObjects;
    std::vector<Ref<Object>> DyingObjects;
    std::vector<Ref<Component>> DyingComponents;
    std::vector<std::pair<Ref<Object>, double>> DyingLater;
    std::vector<Object*> DeadObjects;
    std::vector<Component*> DeadComponents;

    // --- Steps ---
    StepList Fixed{kHasFixedUpdate}, Frame{kHasUpdate}, Late{kHasLateUpdate};
    std::vector<Ref<Component>> Starting;
    std::vector<Ref<Component>> StartingNow;
    std::vector<std::function<void(float)>> Stages[static_cast<int>(Stage::Settle) + 1];
    double UnusedFixedTime = 0;           // seconds of game time that no fixed step has used yet
    std::map<std::string, float> Scales;  // time scales by the name of the page or effect that has set them
    Clock Time;
    void RunStarts();
    void RunStage(Stage stage, float dt);

    // --- Routines and delayed calls ---
    std::vector<std::shared_ptr<RoutineState>> Routines;
    std::vector<DelayedCall> Calls;
    std::vector<DelayedCall> DueCalls;
    void RunRoutines();
    void StopRoutinesOf(Object& object);
    void RunCalls();
    RoutineHandle Begin(std::function<Routine()> routine, Component* owner);

    // --- Failures ---
    std::unordered_set<std::string> Reported;
    // Logs the exception that was just caught. `about` says where it was thrown, for example the path of an
    // object. The same error at the same place is only logged once. Call this inside a catch block.
    void LogException(const std::string& about, std::string_view callback);
    void LogException(const Component& component, std::string_view callback);
};

WorldState& TheWorld();

// Returns a block from `free`, the list of unused blocks of this size. If the list is empty, a new page of
// memory is divided into such blocks, so that data that is used together is close together. Pages are never
// freed.
void* AllocateBlock(std::vector<void*>& free, size_t size);
void FreeBlock(std::vector<void*>& free, void* block, size_t size);

template <class Call>
void StepList::Run(const char* callback, Call call) {
    MergeJoined();
    _idle = 0;
    size_t i = 0;
    const size_t count = _entries.size();
    while (i < count) {
        try {
            for (; i < count; ++i) {
                Component& component = *_entries[i];
                if (component.IsActive() && component._started) {
                    call(component);
                } else {
                    ++_idle;
                }
            }
        } catch (...) {
            TheWorld().LogException(*_entries[i], callback);
            ++i;
        }
    }
    if (_idle > count / 2 + 16) {
        RemoveInactive();
    }
}

}  // namespace host
