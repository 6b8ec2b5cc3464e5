#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

// Which clips an animator plays, and when it goes from one to the next. Plans are plain data, made in code
// once and shared by all animators that follow them:
//
//     AnimatorPlan door("Door");
//     door.Bool("Open");
//     door.State("Closed", closed).Go("Opens", {When::Is("Open")});
//     door.State("Opens", opens).GoAtEnd("Stands open");
//     door.State("Stands open", open).Go("Closed", {When::IsNot("Open")}, 0.2f);
//     animator.Plan = KeepPlan(door);
namespace host {

class Animator;
class Clip;

// Called when an animator enters a state, plays it, and leaves it. All animators with this plan use the same
// object, so it must not store data of a single animator.
class StateBehaviour {
public:
    virtual ~StateBehaviour() = default;
    virtual void OnEnter(Animator&) {}
    virtual void OnUpdate(Animator&) {}  // called in each frame, but not in the first one
    virtual void OnExit(Animator&) {}
};

// A condition for a transition. It checks a parameter of the animator.
struct When {
    enum class Test { Is, IsNot, Above, Below, Equals };

    std::string Parameter;
    Test Asks = Test::Is;
    float Value = 0;

    // `flag` is a bool or a trigger
    static When Is(std::string_view flag) { return {std::string(flag), Test::Is}; }
    static When IsNot(std::string_view flag) { return {std::string(flag), Test::IsNot}; }
    static When Above(std::string_view number, float value) {
        return {std::string(number), Test::Above, value};
    }
    static When Below(std::string_view number, float value) {
        return {std::string(number), Test::Below, value};
    }
    static When Equals(std::string_view number, int value) {
        return {std::string(number), Test::Equals, static_cast<float>(value)};
    }
};

struct PlanTransition {
    std::string To;
    std::vector<When> Conditions;  // all of them must be met
    float Fade = 0;                // duration of the fade in seconds
    float ExitProgress = 0;        // how much of the clip must have played before, from 0 to 1
};

struct PlanState {
    std::string Name;
    const Clip* Played = nullptr;  // if it is null, the state lasts for one second
    float Speed = 1;
    std::string SpeedParameter;  // name of a parameter that is a factor for the speed; empty: none
    std::vector<PlanTransition> Transitions;
    std::vector<std::shared_ptr<StateBehaviour>> Behaviours;

    PlanState& Go(std::string_view to, std::vector<When> conditions, float fade = 0);
    PlanState& GoAtEnd(std::string_view to, float fade = 0, std::vector<When> conditions = {});
    PlanState& AddBehaviour(std::shared_ptr<StateBehaviour> behaviour);
};

struct PlanParameter {
    enum class Kind { Bool, Int, Float, Trigger };
    std::string Name;
    Kind Is;
    float Start;
};

struct PlanLayer {
    std::string Name;
    float Weight;
    std::vector<PlanState> States;  // the first one is the state in which the layer starts
    std::vector<PlanTransition> FromAny;

    int Find(std::string_view state) const;  // returns -1 if there is no such state
};

class AnimatorPlan {
public:
    explicit AnimatorPlan(std::string_view name) : Name(name) {}

    std::string Name;
    std::vector<PlanParameter> Parameters;
    std::vector<PlanLayer> Layers;

    void Bool(std::string_view name, bool start = false);
    void Int(std::string_view name, int start = 0);
    void Float(std::string_view name, float start = 0);
    // A trigger stays set until a transition has used it.
    void Trigger(std::string_view name);

    // Starts a new layer. The states that are added next belong to it. This call isn't necessary for the
    // first layer.
    void Layer(std::string_view name, float weight = 1);
    // Use the returned reference immediately. After another call it may be invalid.
    PlanState& State(std::string_view name, const Clip* clip = nullptr);
    // Adds a transition from each state of the layer to `to`. If `to` is already the current state, only a
    // trigger can start it again, not a bool that stays true.
    void FromAny(std::string_view to, std::vector<When> conditions, float fade = 0);

    int FindParameter(std::string_view name) const;  // returns -1 if there is no such parameter
};

// Stores a plan until the program ends, so that code may keep a pointer to it. Logs an error if a transition
// names a state or parameter that the plan doesn't have. If a plan with the same name is already stored,
// returns the stored one.
const AnimatorPlan* KeepPlan(AnimatorPlan plan);
const AnimatorPlan* FindPlan(std::string_view name);
// Returns a plan with a single state, which plays this clip. Both have the name of the clip. For simple
// effects.
const AnimatorPlan* PlanOf(const Clip& clip);

}  // namespace host
