#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "host/animation/animator_plan.h"
#include "host/animation/driven_values.h"
#include "host/scene/component.h"

namespace host {

struct GraphState;

// Animates an object and its children with a plan (which has states), with a ClipGraph, or with both. If both
// change the same value, the graph has priority. Functions such as Play don't change the figure at once: the
// next animation step moves the figure, switches its parts, and calls the events of the clips. If no clip
// changes a value any more, the value is reset once to what it was before the clips.
//
// Switching the object off and on starts the plan again, and resets its parameters. While the object is far
// away and not in use, the plan is paused.
class Animator final : public Component {
public:
    const AnimatorPlan* Plan = nullptr;  // a new plan starts at once, and has its own parameters
    float Speed = 1;                     // speed of `Plan`; the clips of a ClipGraph have their own speeds
    bool Unscaled = false;               // true: also plays while the game is paused

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    // --- States ---
    static constexpr int kAnyLayer = -1;  // means the first layer that contains the state
    // Value for `from` in Play and CrossFade. A state that already plays just continues; any other state
    // starts at its beginning.
    static constexpr float kGoOn = -1;

    // Starts the state in the next animation step. `from` is the point in the state's clip at which the clip
    // starts, as a fraction from 0 to 1, or kGoOn. An empty name means the current state. If there is no such
    // state, returns false and writes an error to the log.
    bool Play(std::string_view state, int layer = kAnyLayer, float from = kGoOn);
    bool CrossFade(std::string_view state, float seconds, int layer = kAnyLayer, float from = kGoOn);

    bool HasState(std::string_view state, int layer = kAnyLayer);
    bool IsIn(std::string_view state, int layer = 0);
    std::string_view StateName(int layer = 0);  // returns an empty text if the animator has no `Plan`
    // Returns how many times the clip of the state has played: 0.5 is its middle, 1 its end. If it repeats,
    // the result can be higher.
    float Progress(int layer = 0);
    float StateSeconds(int layer = 0);  // returns the duration of the state's clip
    const Clip* StateClip(int layer = 0);
    bool IsFading(int layer = 0);

    void SetLayerWeight(int layer, float weight);

    // --- Parameters ---
    // An unknown name is logged once and has no effect.
    void SetBool(std::string_view name, bool value) { SetParameter(name, value ? 1.0f : 0.0f); }
    void SetInt(std::string_view name, int value) { SetParameter(name, static_cast<float>(value)); }
    void SetFloat(std::string_view name, float value) { SetParameter(name, value); }
    void SetTrigger(std::string_view name) { SetParameter(name, 1); }
    void ResetTrigger(std::string_view name) { SetParameter(name, 0); }
    bool GetBool(std::string_view name) { return Parameter(name) != 0; }
    float GetFloat(std::string_view name) { return Parameter(name); }

    // --- By hand ---
    // Moves the animation forwards by `seconds`, and updates the figure at once. Does nothing if one of the
    // animator's own callbacks calls it.
    void Advance(float seconds);
    // Resets all values that clips have changed, searches for the animated objects again, and restarts `Plan`
    // in its first state. The clips of a ClipGraph continue.
    void Rebind();

private:
    friend class ClipGraph;
    friend struct AnimationOrder;
    template <class T>
    friend class ActiveList;

    // The current data of one layer of the plan.
    struct Layer {
        float Weight;
        int State = 0;
        double Time = 0;     // seconds since the start of the state's clip
        bool Begins = true;  // true: the state has just begun, so the next step doesn't advance `Time`
        bool IsStartedByCode = false;  // true: Play was called for this state since the last step
        int LastCalledState = -1;      // index of the state whose behaviours were called last
        int Leaving = -1;              // index of the state that fades out
        double LeavingTime = 0;
        float Fade = 0, FadeSeconds = 0;
    };
    struct Telling {
        StateBehaviour* Behaviour;
        void (StateBehaviour::*What)(Animator&);
        const char* Name;
    };

    void StartPlanIfNew();
    void StartPlan();
    Layer* At(int layer);
    const PlanState& StateOf(int layer) const;
    float SpeedOf(const PlanState& state) const;
    float* ParameterPlace(std::string_view name);
    void SetParameter(std::string_view name, float value);
    float Parameter(std::string_view name);
    void Enter(Layer& run, int state, float from, float fade);

    void StepInFrame(float dt);
    void Step(float dt, bool byHand);
    void StepPlan(float dt, bool byHand);
    void FindAll();
    void AdvanceLayer(int layer, float dt, bool byHand);
    void Show(int layer);
    bool TryTransitions(int layer);
    bool TryTransition(int layer, const PlanTransition& transition);
    bool AreConditionsMet(const PlanTransition& transition) const;
    void CollectStateBehaviours(int layer);
    void CallBack();
    bool IsParked() const;

    std::vector<Layer> _layers;
    std::vector<float> _parameters;
    const AnimatorPlan* _adopted = nullptr;
    DrivenValues _values;
    std::vector<std::shared_ptr<GraphState>> _graphs;
    std::vector<const ClipEvent*> _events;
    std::vector<Telling> _tellings;
    bool _wasOff = false;      // true: the whole object was inactive, so OnEnable resets the animated values
    bool _startsAnew = false;  // true: the animator begins again with its first state when it is next used
    bool _stepping = false;
    int _rest = 0;   // frames until the animator checks again whether its object is still far away
    float _due = 0;  // seconds by which the next step will advance the clips
    bool _foundAll = false;
    size_t _order = 0;  // index in the list of active animators
};

}  // namespace host
