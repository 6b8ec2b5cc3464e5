#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "host/animation/clip_graph.h"
#include "host/scene/component.h"

namespace host {

class Rig;

// Hooks of one state, shared by all animators that use the controller.
class StateBehaviour {
public:
    virtual ~StateBehaviour() = default;
    virtual void OnEnter(Animator&) {}
    virtual void OnUpdate(Animator&, float /*dt*/) {}
    virtual void OnExit(Animator&) {}
};

// A state machine as data, made by content and kept for the whole run. Parameters are numbers: a bool is 0 or 1, a
// trigger is a bool that the transition it causes switches off.
struct AnimatorController {
    enum class Test { On, Off, Above, Below, Equal, NotEqual };
    struct Condition {
        std::string Parameter;
        Test Is = Test::On;
        float Value = 0;
    };
    struct Transition {
        std::string To;
        std::vector<Condition> When;  // all of them
        float After = -1;             // not before this many lengths of the clip have passed; -1: at any time
        float Fade = 0;               // seconds
    };
    struct State {
        std::string Name;
        const Clip* Motion = nullptr;  // none: the state moves nothing
        std::vector<Transition> Next;  // the first that is met is taken
        float Speed = 1;
        std::string SpeedParameter;  // multiplies the speed
        std::shared_ptr<StateBehaviour> Behaviour;
    };
    struct Layer {
        std::vector<State> States;         // the first is the default one
        std::vector<Transition> FromAny;  // never into the state that is current
        float Weight = 1;
    };

    std::vector<Layer> Layers{1};
    std::unordered_map<std::string, float> Parameters;  // with their first values
    std::vector<std::string> Triggers;

    // A controller that plays one clip, or one state a clip named like it.
    static AnimatorController Of(const Clip& clip);
    AnimatorController& Add(State state, int layer = 0);
    AnimatorController& Trigger(std::string_view name);
    AnimatorController& FromAny(Transition transition, int layer = 0);
};

// Moves the object that it sits on and what lies below, by a controller's states or by a ClipGraph. All orders show
// in the frame's next animation step; switched off and on again it begins anew with the default state. What no
// current clip drives any longer returns to the value that it had before.
class Animator : public Component {
public:
    const AnimatorController* Controller = nullptr;
    float Speed = 1;
    bool Unscaled = false;  // goes on in a pause

    Animator();
    ~Animator() override;
    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    void SetController(const AnimatorController* controller);

    // Goes on where it is if the state is current already.
    void Play(std::string_view state, int layer = 0);
    // From a fraction of its length, also where it is current. An empty name means the current state.
    void Play(std::string_view state, int layer, float from);
    void CrossFade(std::string_view state, float seconds, int layer = 0);
    bool HasState(std::string_view state, int layer = 0) const;

    // As of the last animation step.
    bool IsIn(std::string_view state, int layer = 0) const;
    const std::string& StateName(int layer = 0) const;
    // Lengths of the clip since the state began: 1.5 is half way through the second round.
    float Progress(int layer = 0) const;
    bool IsFading(int layer = 0) const;

    // Unknown parameters are ignored.
    void SetBool(std::string_view name, bool value) { SetFloat(name, value); }
    void SetInt(std::string_view name, int value) { SetFloat(name, static_cast<float>(value)); }
    void SetFloat(std::string_view name, float value);
    void SetTrigger(std::string_view name) { SetFloat(name, 1); }
    void ResetTrigger(std::string_view name) { SetFloat(name, 0); }
    float GetFloat(std::string_view name) const;
    bool GetBool(std::string_view name) const { return GetFloat(name) != 0; }
    int GetInt(std::string_view name) const { return static_cast<int>(GetFloat(name)); }
    float LayerWeight(int layer) const;
    void SetLayerWeight(int layer, float weight);

    // Returns all that clips have changed, and looks at what is there now as the new normal.
    void Rebind();
    // One animation step of `dt` seconds, by hand and at once.
    void Advance(float dt);

private:
    friend class ClipGraph;
    struct LayerState {
        int Current = -1, Next = -1;  // Next only while fading
        double Time = 0, NextTime = 0;  // in lengths of the clip
        float Faded = 0, FadeSeconds = 0;
        float Weight = 1;
        bool Fresh = true, NextFresh = true;  // events at its very beginning are still to come
        // An order for the next step.
        int Wanted = -1;
        float WantedFrom = -1;
        float WantedFade = 0;
    };

    void Restart();
    void StepLayer(int index, float dt);
    void Enter(LayerState& layer, const AnimatorController::Layer& data, int state, float from, float fade);
    const AnimatorController::Transition* NextOf(const LayerState& layer, const AnimatorController::Layer& data);
    float SpeedOf(const AnimatorController::State& state) const;

    std::vector<LayerState> _layers;
    std::vector<std::pair<std::string, float>> _parameters;
    std::vector<ClipGraph*> _graphs;
    std::unique_ptr<Rig> _rig;
};

// Joins the frame; once a world.
void StartAnimation();

}  // namespace host
