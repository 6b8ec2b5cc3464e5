#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"
#include "scene/stage_needs.h"

// Scripts of stages: lists of steps that run one after the other. The steps exist for as long as the program
// runs. The battle owns the only `Timeline`, which runs them.
namespace pellorin {

class MainEngine;
class Monster;
class Timeline;

// The data that a step receives when it begins.
struct TimelinePlace {
    Object* target;  // the object at the path of the step, or null
    Object* root;    // the object of the whole script, or null
    int index;
    Timeline& runner;
    MainEngine* engine;
};

class ITriggerTimelineNode {
public:
    virtual ~ITriggerTimelineNode() = default;
    virtual void Enter(const TimelinePlace& place) = 0;
    // Called in each frame. Returns true when the script can continue.
    virtual bool CanNext(float dt) = 0;
    // Called when another script replaces this one during this step. The step must undo what is still in
    // effect, for example release the camera.
    virtual void Abandon() {}
    // Adds the objects that the stage must contain for this step. `path` is the path of the step's target.
    virtual void AddNeeds(StageNeeds& /*needs*/, std::string_view /*path*/) const {}
};

// A step of a script, with the path of its object.
struct TimelineNode2 {
    // Path of the step's object, relative to the script's object. If the script has none, the name or path of
    // any object. Empty if the step needs no object.
    std::string Path;
    std::shared_ptr<ITriggerTimelineNode> Content;
};

// Runs one script at a time. Starting another script ends the present one.
class Timeline {
public:
    static inline Timeline* Running = nullptr;  // the `Timeline` of the present stage
    static bool IsAnyPlaying() { return Running && !Running->IsDone(); }

    // Monsters that the steps have created. The list is cleared when a script is complete. If another script
    // replaces it earlier, the monsters stay in the list, so that the new script can also wait for their
    // death.
    std::vector<Ref<Monster>> Monsters;

    Timeline() { Running = this; }
    Timeline(const Timeline&) = delete;
    ~Timeline();

    // Starts a script. An empty script only ends the present one.
    void Start(std::vector<TimelineNode2> nodes, Object* root, MainEngine* engine);
    // Returns true when the script is complete, one frame after the end of its last step.
    bool UpdateWith(float dt, MainEngine* engine);
    bool IsDone() const { return _index >= static_cast<int>(_list.size()); }
    const TimelineNode2* Current() const { return IsDone() ? nullptr : &_list[static_cast<size_t>(_index)]; }

private:
    void Execute(MainEngine* engine);

    int _index = 0;
    Ref<Object> _root;
    bool _hasRoot = false;
    std::vector<TimelineNode2> _list;
};

// --- Nodes that wait ---

class WaitForSeconds2 : public ITriggerTimelineNode {
public:
    explicit WaitForSeconds2(float seconds) : _seconds(seconds) {}
    void Enter(const TimelinePlace&) override { _counter = _seconds; }
    bool CanNext(float dt) override;

private:
    float _seconds;
    float _counter = 0;
};

// Waits until at least one of these steps has ended.
class WaitForOr : public ITriggerTimelineNode {
public:
    explicit WaitForOr(std::vector<std::shared_ptr<ITriggerTimelineNode>> waits) : _waits(std::move(waits)) {}
    void Add(std::shared_ptr<ITriggerTimelineNode> wait) { _waits.push_back(std::move(wait)); }
    void Enter(const TimelinePlace& place) override;
    bool CanNext(float dt) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    std::vector<std::shared_ptr<ITriggerTimelineNode>> _waits;
};

class WaitForAnyKey : public ITriggerTimelineNode {
public:
    void Enter(const TimelinePlace&) override {}
    bool CanNext(float dt) override;
};

class CustomCallback : public ITriggerTimelineNode {
public:
    explicit CustomCallback(std::function<bool()> callback) : _callback(std::move(callback)) {}
    void Enter(const TimelinePlace&) override {}
    bool CanNext(float) override { return _callback(); }

private:
    std::function<bool()> _callback;
};

}  // namespace pellorin
