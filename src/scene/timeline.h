#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"
#include "scene/stage_needs.h"

// Scripts of stages: lists of steps, called nodes, which run one after the other. The scene table holds the
// nodes for the whole run. The battle's runtime owns the only `Timeline`, which runs them.
namespace pellorin {

class MainEngine;
class Monster;
class Timeline;

// The arguments that a node gets when it begins.
struct TimelinePlace {
    Object* target;  // at the node's path; may be null
    Object* root;    // of the whole script; may be null
    int index;
    Timeline& runner;
    MainEngine* engine;
};

class ITriggerTimelineNode {
public:
    virtual ~ITriggerTimelineNode() = default;
    virtual void Enter(const TimelinePlace& place) = 0;
    // Called once a frame; returns true to let the script go on.
    virtual bool CanNext(float dt) = 0;
    // Called when another script replaces this node's script before its end. The node undoes what it still
    // holds, such as the camera.
    virtual void Abandon() {}
    // `path` is the object that the node gets as its target.
    virtual void AddNeeds(StageNeeds& /*needs*/, std::string_view /*path*/) const {}
};

// One entry of a script.
struct TimelineNode2 {
    std::string Path;  // path below the script's root; without a root, the name of any object; may be empty
    std::shared_ptr<ITriggerTimelineNode> Content;
};

// Runs one script at a time. Starting another script ends the current one.
class Timeline {
public:
    static inline Timeline* Running = nullptr;  // the current stage's `Timeline`
    static bool IsAnyPlaying() { return Running && !Running->IsDone(); }

    // Monsters that nodes have created. The list is cleared when a script ends and no other script replaces
    // it.
    std::vector<Ref<Monster>> Monsters;

    Timeline() { Running = this; }
    Timeline(const Timeline&) = delete;
    ~Timeline();

    // An empty script only ends the current one.
    void Start(std::vector<TimelineNode2> nodes, Object* root, MainEngine* engine);
    // Returns true when there is nothing more to do: one frame after the last node has ended.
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

// Waits until any one of its nodes is over.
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
