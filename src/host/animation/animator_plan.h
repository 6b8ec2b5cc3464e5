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

// Called when an animator enters, plays and leaves a state. All animators of the plan share one behaviour, so
// it must keep no data of a single animator.
class StateBehaviour {
public:
    virtual ~StateBehaviour() = default;
    virtual void OnEnter(Animator&) {}
    virtual void OnUpdate(Animator&) {}  // each frame from the second on
    virtual void OnExit(Animator&) {}
};

// A condition on a parameter.
struct When {
    enum class Test { Is, IsNot, Above, Below, Equals };

    std::string Parameter;
    Test Asks = Test::Is;
    float Value = 0;

    static When Is(std::string_view flag) { return {std::string(flag), Test::Is}; }  // a bool or a trigger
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
    std::vector<When> Conditions;  // all must hold
    float Fade = 0;                // seconds
    float ExitProgress = 0;        // fraction of the clip that must have played first, from 0 to 1
};

struct PlanState {
    std::string Name;
    const Clip* Played = nullptr;  // may be null: the state then counts as one second long
    float Speed = 1;
    std::string SpeedParameter;  // name of a parameter that multiplies the speed, or empty
    std::vector<PlanTransition> Transitions;
    std::vector<std::shared_ptr<StateBehaviour>> Behaviours;

    PlanState& Go(std::string_view to, std::vector<When> conditions, float fade = 0);
    PlanState& GoAtEnd(std::string_view to, float fade = 0, std::vector<When> conditions = {});
    PlanState& Tell(std::shared_ptr<StateBehaviour> behaviour);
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
    std::vector<PlanState> States;  // the layer starts in the first one
    std::vector<PlanTransition> FromAny;

    int Find(std::string_view state) const;  // -1 if there is none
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
    // Stays set until a transition has used it.
    void Trigger(std::string_view name);

    // Begins a layer, to which the next states belong. The first layer needs no call.
    void Layer(std::string_view name, float weight = 1);
    // Use the returned reference at once: adding another state may invalidate it.
    PlanState& State(std::string_view name, const Clip* clip = nullptr);
    // Adds a transition from every state of the layer. A state restarts itself this way only if a trigger
    // asks for it.
    void FromAny(std::string_view to, std::vector<When> conditions, float fade = 0);

    int FindParameter(std::string_view name) const;  // -1 if there is none
};

// Keeps a plan until the program ends, so that a plain pointer to it may be held, and logs names in it that
// don't exist. If a plan of the same name is already kept, that one stays and is returned.
const AnimatorPlan* KeepPlan(AnimatorPlan plan);
const AnimatorPlan* FindPlan(std::string_view name);
// Returns a plan with this clip as its only state; both have the clip's name. For simple effects.
const AnimatorPlan* PlanOf(const Clip& clip);

}  // namespace host
