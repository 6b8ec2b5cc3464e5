#pragma once

#include <map>

#include "scene/scene_triggers.h"

namespace pellorin {

class PlayAnimatorState;

// Is called when a clip, played by PlayAnimatorState, switches on an object.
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

// Plays a state of an object's animator. Used as a step of a script or as a statement of an IF.
class PlayAnimatorState : public ITriggerTimelineNode, public IStatement {
public:
    using Hook = std::shared_ptr<ScenePlayOnEnableCallback>;

    std::string Path;  // path of the object, if an `IF` runs this; a script's step has its own path
    // Callbacks by the path of a child. Each one is called when a clip switches its child on. An `IF` ignores
    // them.
    std::map<std::string, Hook> OnEnables;
    std::string Sfx;  // a sound that is played together with the state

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
    // the components in the present stage that call the hooks
    std::map<Hook, Ref<OnEnableCallback>> _installed;
};

}  // namespace pellorin
