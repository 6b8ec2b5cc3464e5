#pragma once

#include <map>

#include "scene/scene_triggers.h"

namespace pellorin {

class PlayAnimatorState;

// Is called when the clip that a PlayAnimatorState plays switches an object on.
class ScenePlayOnEnableCallback {
public:
    virtual ~ScenePlayOnEnableCallback() = default;
    virtual void OnEnable(PlayAnimatorState& manager, Object& object) = 0;
};

class OnEnableToShakeCamera : public ScenePlayOnEnableCallback {
public:
    std::string Pattern;
    explicit OnEnableToShakeCamera(std::string pattern) : Pattern(std::move(pattern)) {}
    void OnEnable(PlayAnimatorState& manager, Object& object) override;
};

class ScenePlayOnEnableShakeCamera : public OnEnableToShakeCamera {
public:
    ScenePlayOnEnableShakeCamera() : OnEnableToShakeCamera("CameraShakeExplode") {}
};

// Plays a state of an object's animator, as a node of a script or as a statement of an IF.
class PlayAnimatorState : public ITriggerTimelineNode, public IStatement {
public:
    using Hook = std::shared_ptr<ScenePlayOnEnableCallback>;

    std::string Path;                       // path of the object; only used by an IF
    std::map<std::string, Hook> OnEnables;  // by the path of the child whose appearance calls them
    std::string Sfx;                        // a sound that plays with the state

    PlayAnimatorState() = default;
    explicit PlayAnimatorState(std::string stateName) : _stateName(std::move(stateName)) {}

    void Enter(const TimelinePlace& place) override;
    bool CanNext(float) override { return true; }
    void Execute(IF& from, MainEngine* engine) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    class OnEnableCallback;
    void Install(Object& parent);

    std::string _stateName;
    std::map<Hook, Ref<OnEnableCallback>> _installed;  // components that call the hooks in the loaded stage
};

}  // namespace pellorin
