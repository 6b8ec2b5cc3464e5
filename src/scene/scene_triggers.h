#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "scene/interactables.h"
#include "scene/scene_start.h"
#include "scene/timeline.h"

// Objects of a stage that react to the hero: a touch starts a script, or the interact key starts something.
// The scene table holds them for the whole run. Whenever the stage is loaded, they are connected to its
// colliders.
namespace pellorin {

class Dialogues2;

class ITrigger : public IInteractable {
public:
    virtual Collider* GetCollider() const { return _collider.Get(); }
    virtual void SetCollider(Collider& collider) { _collider = &collider; }
    // "scene:path", the key in saved games.
    virtual const std::string& Key() const { return _key; }
    virtual void SetKey(std::string_view key) { _key = key; }
    virtual bool IsDisabled() { return false; }  // whether the trigger does nothing in this visit
    virtual void AddNeeds(StageNeeds& needs, std::string_view path) const { needs.Add(Use::Trigger, path); }

protected:
    Ref<Collider> _collider;

private:
    std::string _key;
};

// Starts its script when the hero touches it for the first time since the stage was loaded.
class Trigger : public ITrigger {
public:
    static inline Trigger* Current = nullptr;  // the trigger whose script was started last

    std::vector<TimelineNode2> timelines;
    const Dialogues2* DisableAfter = nullptr;  // after this conversation the trigger does nothing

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

// A script step that stores in the saved game that the script's trigger is done for good.
class MarkThisTriggerHasBeenTriggered : public ITriggerTimelineNode {
public:
    void Enter(const TimelinePlace& place) override;
    bool CanNext(float) override { return true; }
};

// Acts as `ConditionTrue` after the conversation `Condition`, and as `CondtionFalse` before.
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

// Starts its script when the hero uses it.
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
    // The hint; created when the hero first touches the object.
    std::optional<HoverHintInteractable> _hoverHint;
};

class IF;

class IStatement {
public:
    virtual ~IStatement() = default;
    virtual void Execute(IF& from, MainEngine* engine) = 0;  // `engine` is null while the stage starts
    virtual bool StartsByTouch() const { return false; }     // otherwise it waits for the interact key
    virtual void AddNeeds(StageNeeds& /*needs*/, std::string_view /*path*/) const {}
};

// Runs `Then` or `Else`. The condition is checked again at each use.
class IF : public ITrigger, public SceneStart {
public:
    using Predicate = std::function<bool(const IF&)>;

    std::shared_ptr<IStatement> Then, Else;  // either may be missing
    bool DialoguesHint = false;              // shows the hint for talking, not that for an exit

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
    std::string Path;  // empty: the trigger's own object
    void Execute(IF& from, MainEngine* engine) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override { needs.Add(Use::Object, Path); }
};

// An area that acts in each frame in which the hero is inside.
class SceneTrigger {
public:
    Ref<pellorin::Collider> Collider;

    virtual ~SceneTrigger() = default;
    virtual void Initialize(SceneData& scene, std::string_view path);
    virtual void Enter() = 0;
    virtual void AddNeeds(StageNeeds& needs, std::string_view path) const { needs.Add(Use::Area, path); }
};

// Removes the drone boss's barrier when the hero enters.
class DisableBossBarrier : public SceneTrigger {
public:
    void Initialize(SceneData& scene, std::string_view path) override;
    void Enter() override;
    bool IsActive() const { return _active; }

private:
    bool _active = false;
};

}  // namespace pellorin
