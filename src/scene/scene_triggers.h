#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "scene/interactables.h"
#include "scene/scene_start.h"
#include "scene/timeline.h"

// Objects of a stage that react to the hero: when he touches them, or when he presses the interact key. They
// exist for as long as the program runs, and are connected with colliders each time the stage is loaded.
namespace pellorin {

class Dialogues2;

class ITrigger : public IInteractable {
public:
    virtual Collider* GetCollider() const { return _collider.Get(); }
    virtual void SetCollider(Collider& collider) { _collider = &collider; }
    // Returns "scene:path", the key in saved games.
    virtual const std::string& Key() const { return _key; }
    virtual void SetKey(std::string_view key) { _key = key; }
    // returns true if the trigger does nothing until the stage is loaded again
    virtual bool IsDisabled() { return false; }
    virtual void AddNeeds(StageNeeds& needs, std::string_view path) const { needs.Add(Use::Trigger, path); }

protected:
    Ref<Collider> _collider;

private:
    std::string _key;
};

// Starts a script when the hero touches the object. This happens once each time the stage is loaded.
class Trigger : public ITrigger {
public:
    static inline Trigger* Current = nullptr;  // the trigger that has started a script last

    std::vector<TimelineNode2> timelines;
    const Dialogues2* DisableAfter = nullptr;  // the trigger does nothing after this conversation

    ~Trigger() override {
        if (Current == this) {
            Current = nullptr;
        }
    }
    void Add(std::string_view path, std::shared_ptr<ITriggerTimelineNode> node);
    void Add(std::shared_ptr<ITriggerTimelineNode> node) { Add({}, std::move(node)); }

    void Enter(MainEngine& engine) override;
    void Exit() override {}
    void Interact(MainEngine&) override {}
    std::string_view Verb() const override { return {}; }
    bool IsDisabled() override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;
};

// A step of a script. It stores in the saved game that the script's trigger never has to start again.
class MarkThisTriggerHasBeenTriggered : public ITriggerTimelineNode {
public:
    void Enter(const TimelinePlace& place) override;
    bool CanNext(float) override { return true; }
};

// Behaves like `CondtionFalse` until the hero has had the conversation `Condition`, then like
// `ConditionTrue`.
class ConditionTrigger : public ITrigger {
public:
    const Dialogues2* Condition = nullptr;
    std::shared_ptr<ITrigger> CondtionFalse, ConditionTrue;

    void Enter(MainEngine& engine) override { Chosen().Enter(engine); }
    void Exit() override { Chosen().Exit(); }
    void Interact(MainEngine& engine) override { Chosen().Interact(engine); }
    std::string_view Verb() const override { return Chosen().Verb(); }
    Collider* GetCollider() const override { return ConditionTrue->GetCollider(); }
    void SetCollider(Collider& collider) override;
    const std::string& Key() const override { return Chosen().Key(); }
    void SetKey(std::string_view key) override;
    bool IsDisabled() override { return Chosen().IsDisabled(); }
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    ITrigger& Chosen() const;
};

// Starts a script when the hero uses the object.
class Interaction : public ITrigger {
public:
    pellorin::Trigger Script;

    void Enter(MainEngine& engine) override;
    void Exit() override;
    void Interact(MainEngine& engine) override { Script.Enter(engine); }
    std::string_view Verb() const override { return "使用"; }
    Collider* GetCollider() const override { return Script.GetCollider(); }
    void SetCollider(Collider& collider) override;
    const std::string& Key() const override { return Script.Key(); }
    void SetKey(std::string_view key) override { Script.SetKey(key); }
    bool IsDisabled() override { return Script.IsDisabled(); }
    void AddNeeds(StageNeeds& needs, std::string_view path) const override { Script.AddNeeds(needs, path); }

private:
    // Created when the hero touches the object for the first time.
    std::optional<HoverHintInteractable> _hoverHint;
};

class IF;

class IStatement {
public:
    virtual ~IStatement() = default;
    virtual void Execute(IF& from, MainEngine* engine) = 0;  // `engine` is null while the stage starts
    // true: starts when the hero touches the object; false: starts with the interact key
    virtual bool StartsByTouch() const { return false; }
    virtual void AddNeeds(StageNeeds& /*needs*/, std::string_view /*path*/) const {}
};

// Runs `Then` if the condition is true at this moment, otherwise `Else`.
class IF : public ITrigger, public SceneStart {
public:
    using Predicate = std::function<bool(const IF&)>;

    std::shared_ptr<IStatement> Then, Else;  // each of them may be null
    bool DialoguesHint = false;              // true: shows the icon for a talk; false: the one for an exit

    explicit IF(Predicate p) : _p(std::move(p)) {}

    void Enter(MainEngine& engine) override;
    void Exit() override;
    void Interact(MainEngine& engine) override { Execute(&engine); }
    std::string_view Verb() const override;
    void Start(SceneData&) override { Execute(nullptr); }
    void SetCollider(Collider& collider) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    IStatement* Chosen() const { return (_p(*this) ? Then : Else).get(); }
    void Execute(MainEngine* engine);

    Predicate _p;
    std::optional<HoverHintInteractable> _hint;
};

class TriggerStatement : public IStatement {
public:
    explicit TriggerStatement(std::shared_ptr<Trigger> trigger) : _trigger(std::move(trigger)) {}
    void Execute(IF& from, MainEngine* engine) override;
    bool StartsByTouch() const override { return true; }
    void AddNeeds(StageNeeds& needs, std::string_view path) const override {
        _trigger->AddNeeds(needs, path);
    }

private:
    std::shared_ptr<Trigger> _trigger;
};

class SetActive : public IStatement {
public:
    bool OnOff = true;
    std::string Path;  // empty: the object of the trigger itself
    void Execute(IF& from, MainEngine* engine) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override { needs.Add(Use::Object, Path); }
};

// An area that does something in each frame while the hero is inside.
class SceneTrigger {
public:
    Ref<pellorin::Collider> Collider;

    virtual ~SceneTrigger() = default;
    virtual void Initialize(SceneData& scene, std::string_view path);
    virtual void Enter() = 0;
    virtual void AddNeeds(StageNeeds& needs, std::string_view path) const { needs.Add(Use::Area, path); }
};

// Ends the drone boss's protection (`Lab_DroneBossData::Barrier`) when the hero enters this area.
class DisableBossBarrier : public SceneTrigger {
public:
    void Initialize(SceneData& scene, std::string_view path) override;
    void Enter() override;
    bool IsActive() const { return _active; }

private:
    bool _active = false;
};

}  // namespace pellorin
