#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "host/animation/animator_plan.h"
#include "host/animation/driven_values.h"
#include "host/scene/component.h"

namespace host {

struct GraphState;

// Brings an object and all below it to life: follows its plan, or plays what a ClipGraph on it says, or both,
// the graph on top. Its calls only set down what is to come; the frame's animation step moves the figure,
// switches its parts and calls the clips' events. A value that no clip drives any longer returns once to how
// it was found.
//
// Switching the object off and on starts the plan anew, with its parameters. Far away, where idle things are
// parked, the plan stands still.
class Animator final : public Component {
public:
    const AnimatorPlan* Plan = nullptr;  // another one begins at once, with its own parameters
    float Speed = 1;                     // of the plan; a graph has its own
    bool Unscaled = false;               // goes on while the game stands still

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    // --- States ---
    static constexpr int kAnyLayer = -1;  // the first that has the state
    static constexpr float kGoOn = -1;    // from the beginning, unless it plays already

    // The state shows in the next animation step, from there on or from a part of its clip (0 to 1). An empty
    // name is the present state. False, and a line in the log, when there is no such state.
    bool Play(std::string_view state, int layer = kAnyLayer, float from = kGoOn);
    bool CrossFade(std::string_view state, float seconds, int layer = kAnyLayer, float from = kGoOn);

    bool HasState(std::string_view state, int layer = kAnyLayer);
    bool IsIn(std::string_view state, int layer = 0);
    std::string_view StateName(int layer = 0);  // empty without a plan
    // How often the state's clip was played: 0.5 is half, 1 the end, more in loops.
    float Progress(int layer = 0);
    float StateSeconds(int layer = 0);  // the clip's length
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
    // Goes on by so much and shows it before it returns. From within its own callbacks it does nothing.
    void Advance(float seconds);
    // Returns all driven values, finds them anew, and starts the plan from its beginning. A graph plays on.
    void Rebind();

private:
    friend class ClipGraph;
    friend struct AnimationOrder;
    template <class T>
    friend class ActiveList;

    // Where one layer of the plan stands.
    struct Layer {
        float Weight;
        int State = 0;
        double Time = 0;     // of the state's clip
        bool Begins = true;  // the next frame shows `Time` itself, before it goes on
        bool Asked = false;  // put there by a call since the last step
        int Told = -1;       // the state whose behaviours were told last
        int Leaving = -1;    // the state that fades out
        double LeavingTime = 0;
        float Fade = 0, FadeSeconds = 0;
    };
    struct Telling {
        StateBehaviour* Whom;
        void (StateBehaviour::*What)(Animator&);
        const char* Name;
    };

    void Adopt();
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
    void GoOn(int layer, float dt, bool byHand);
    void Show(int layer);
    bool Follow(int layer);
    bool Take(int layer, const PlanTransition& transition);
    bool Holds(const PlanTransition& transition) const;
    void TellStates(int layer);
    void CallBack();
    bool IsParked() const;

    std::vector<Layer> _layers;
    std::vector<float> _parameters;
    const AnimatorPlan* _adopted = nullptr;
    DrivenValues _values;
    std::vector<std::shared_ptr<GraphState>> _graphs;
    std::vector<const ClipEvent*> _events;
    std::vector<Telling> _tellings;
    bool _wasOff = false;      // its object, since it was last enabled
    bool _startsAnew = false;  // the plan, at its next use
    bool _stepping = false;
    int _rest = 0;   // frames to pass over while it is parked
    float _due = 0;  // time that has passed since its last step
    bool _foundAll = false;
    size_t _order = 0;  // its place among the active ones
};

}  // namespace host
