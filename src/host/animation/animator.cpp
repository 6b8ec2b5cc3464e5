#include "host/animation/animator.h"

#include <unordered_set>

#include "host/animation/animation_state.h"
#include "host/base/log.h"
#include "host/physics/physics.h"
#include "host/scene/world.h"

namespace host {

namespace {

// Number of frames between two checks of an animator that is far away and not in use. Any call makes the
// animator active at once.
constexpr int kParkedCheckInterval = 7;
constexpr float kEmptyStateSeconds = 1;  // duration of a state that has no clip, in seconds
// Least duration of a state, in seconds. A clip with only one pose has no length, so its state lasts one
// frame.
constexpr float kMinStateSeconds = 1.0f / 60;
// The weight of a new state in its first frame. With 0 its clip would be ignored in this frame, and objects
// that the clip switches on would appear too late.
constexpr float kMinShare = 0.001f;

// Value of a trigger that a transition has used in this frame. It still counts as set until all layers are
// updated, so that it can start transitions in the other layers, too.
constexpr float kUsedTrigger = 2;

const PlanState kNoState;

float SecondsOf(const PlanState& state) {
    return state.Played ? std::max(state.Played->Length(), kMinStateSeconds) : kEmptyStateSeconds;
}

void WarnOnce(const std::string& text, const Object& about) {
    static std::unordered_set<std::string> told;
    if (told.insert(text).second) {
        LogWarning(text, about.Path());
    }
}

}  // namespace

void Animator::Fields(FieldList& fields) {
    fields.Add("Plan", Plan).Add("Speed", Speed).Add("Unscaled", Unscaled);
}

void Animator::OnEnable() {
    TheOrder().Animators.Join(*this);
    _due = 0;
    _rest = 0;
    if (std::exchange(_wasOff, false)) {
        // Resets the values before the children are enabled. A clip that was interrupted may have switched
        // some of these objects on, and their callbacks must not run now.
        _values.Return();
    }
}

void Animator::OnDisable() {
    TheOrder().Animators.Leave(*this);
    if (!Owner().IsActive()) {
        _wasOff = true;
        _startsAnew = true;
    }
}

// --- The plan ---

void Animator::StartPlanIfNew() {
    _rest = 0;
    if (Plan != _adopted) {
        StartPlan();
        _values.Rebind();
    } else if (_startsAnew) {
        StartPlan();
    }
}

void Animator::StartPlan() {
    _adopted = Plan;
    _startsAnew = false;
    _foundAll = false;
    _layers.clear();
    _parameters.clear();
    if (!Plan) {
        return;
    }
    for (const PlanLayer& layer : Plan->Layers) {
        _layers.push_back({layer.Weight, layer.States.empty() ? -1 : 0});
    }
    for (const PlanParameter& parameter : Plan->Parameters) {
        _parameters.push_back(parameter.Start);
    }
}

Animator::Layer* Animator::At(int layer) {
    StartPlanIfNew();
    return layer >= 0 && layer < static_cast<int>(_layers.size()) ? &_layers[layer] : nullptr;
}

const PlanState& Animator::StateOf(int layer) const {
    int state = _layers[layer].State;
    return state < 0 ? kNoState : _adopted->Layers[layer].States[state];
}

void Animator::Enter(Layer& run, int state, float from, float fade) {
    run.Leaving = fade > 0 ? run.State : -1;
    run.LeavingTime = run.Time;
    run.Fade = 0;
    run.FadeSeconds = fade;
    run.State = state;
    run.Time = from;
    run.Begins = true;
}

bool Animator::Play(std::string_view state, int layer, float from) {
    return CrossFade(state, 0, layer, from);
}

bool Animator::CrossFade(std::string_view state, float seconds, int layer, float from) {
    StartPlanIfNew();
    for (int i = 0; i < static_cast<int>(_layers.size()); ++i) {
        if (layer != kAnyLayer && layer != i) {
            continue;
        }
        Layer& run = _layers[i];
        const PlanLayer& plan = _adopted->Layers[i];
        int found = state.empty() ? run.State : plan.Find(state);
        if (found < 0) {
            continue;
        }
        if (found != run.State || from >= 0) {
            Enter(run, found, std::max(from, 0.0f) * SecondsOf(plan.States[found]), seconds);
            run.IsStartedByCode = true;
        }
        return true;
    }
    WarnOnce("no state '" + std::string(state) + "' in the plan " + (Plan ? Plan->Name : "(none)"), Owner());
    return false;
}

bool Animator::HasState(std::string_view state, int layer) {
    for (int i = 0; Plan && i < static_cast<int>(Plan->Layers.size()); ++i) {
        if ((layer == kAnyLayer || layer == i) && Plan->Layers[i].Find(state) >= 0) {
            return true;
        }
    }
    return false;
}
bool Animator::IsIn(std::string_view state, int layer) {
    return StateName(layer) == state;
}
std::string_view Animator::StateName(int layer) {
    return At(layer) ? std::string_view(StateOf(layer).Name) : std::string_view();
}
float Animator::Progress(int layer) {
    Layer* run = At(layer);
    return run ? static_cast<float>(run->Time / SecondsOf(StateOf(layer))) : 0;
}
float Animator::StateSeconds(int layer) {
    return At(layer) ? SecondsOf(StateOf(layer)) : 0;
}
const Clip* Animator::StateClip(int layer) {
    return At(layer) ? StateOf(layer).Played : nullptr;
}
bool Animator::IsFading(int layer) {
    Layer* run = At(layer);
    return run && run->Leaving >= 0;
}
void Animator::SetLayerWeight(int layer, float weight) {
    if (Layer* run = At(layer)) {
        run->Weight = weight;
    }
}

float* Animator::ParameterPlace(std::string_view name) {
    StartPlanIfNew();
    int index = _adopted ? _adopted->FindParameter(name) : -1;
    if (index < 0) {
        WarnOnce("no parameter '" + std::string(name) + "' in the plan " + (Plan ? Plan->Name : "(none)"),
                 Owner());
        return nullptr;
    }
    return &_parameters[index];
}
void Animator::SetParameter(std::string_view name, float value) {
    if (float* place = ParameterPlace(name)) {
        *place = value;
    }
}
float Animator::Parameter(std::string_view name) {
    float* place = ParameterPlace(name);
    return place ? *place : 0;
}

// --- By hand ---

void Animator::Advance(float seconds) {
    Step(seconds, true);
}

void Animator::Rebind() {
    StartPlan();
    _values.Rebind();
}

// --- A frame ---

bool Animator::IsParked() const {
    // Also returns true if the position is NaN.
    return !(Owner().Position().LengthSquared() < kParkingDistance * kParkingDistance);
}

void Animator::StepInFrame(float dt) {
    _due += dt;
    if (_rest > 0) {
        --_rest;
        return;
    }
    dt = std::exchange(_due, 0.0f);
    if (!IsParked()) {
        Step(dt, false);
        return;
    }
    _rest = kParkedCheckInterval;
    for (auto& graph : _graphs) {
        graph->AdvanceTimeOnly(dt);
    }
}

void Animator::Step(float dt, bool byHand) {
    if (_stepping || _values.IsWriting()) {
        return;
    }
    _stepping = true;
    StartPlanIfNew();
    if (Alive()) {  // StartPlanIfNew can run callbacks, which may destroy this animator
        _values.Begin(Owner());
        StepPlan(dt * Speed, byHand);
        std::erase_if(_graphs, [](const auto& graph) { return graph->Gone; });
        for (auto& graph : _graphs) {
            graph->Step(dt, byHand, _values, _events);
        }
        _values.Write();
        CallBack();
    }
    _stepping = false;
}

void Animator::StepPlan(float dt, bool byHand) {
    if (_adopted && !std::exchange(_foundAll, true)) {
        FindAll();
    }
    for (int layer = 0; layer < static_cast<int>(_layers.size()); ++layer) {
        if (_layers[layer].State >= 0) {
            AdvanceLayer(layer, dt, byHand);
            CollectStateBehaviours(layer);
            Show(layer);
        }
    }
    // Resets used triggers only after all layers were updated, so that one trigger can start a transition in
    // each layer.
    for (size_t i = 0; i < _parameters.size(); ++i) {
        if (_adopted->Parameters[i].Is == PlanParameter::Kind::Trigger && _parameters[i] == kUsedTrigger) {
            _parameters[i] = 0;
        }
    }
}

// Stores the original values of everything that the clips of the animator's states can change. This must
// happen before the first clip changes anything.
void Animator::FindAll() {
    for (const PlanLayer& layer : _adopted->Layers) {
        for (const PlanState& state : layer.States) {
            if (state.Played) {
                _values.Find(*state.Played);
            }
        }
    }
}

void Animator::AdvanceLayer(int layer, float dt, bool byHand) {
    Layer& run = _layers[layer];
    auto collectEvents = [&](double from, bool begins) {
        const Clip* clip = StateOf(layer).Played;
        if (clip && run.Weight > 0) {
            clip->CollectEvents(from, run.Time, begins, _events);
        }
    };
    const bool begins = std::exchange(run.Begins, false);
    const double before = run.Time;
    if (!begins || byHand) {
        run.Time += dt * SpeedOf(StateOf(layer));
        run.LeavingTime += dt;
        run.Fade += run.Leaving >= 0 ? dt / run.FadeSeconds : 0;
    }
    if (run.Fade >= 1) {
        run.Leaving = -1;
    }
    collectEvents(before, begins);
    // A state that code has just started with Play is shown for at least one frame before a transition can
    // leave it.
    if (!run.IsStartedByCode && TryTransitions(layer)) {
        run.Begins = false;
        collectEvents(run.Time, true);
    }
}

void Animator::Show(int layer) {
    const Layer& run = _layers[layer];
    float share = 1;
    if (run.Leaving >= 0) {
        share = std::max(run.Fade, kMinShare);
        const Clip* leaving = _adopted->Layers[layer].States[run.Leaving].Played;
        _values.Add(leaving, leaving ? leaving->TimeInClip(run.LeavingTime) : 0, 1 - share, true);
    }
    const Clip* clip = StateOf(layer).Played;
    _values.Add(clip, clip ? clip->TimeInClip(run.Time) : 0, share);
    _values.EndLayer(run.Weight);
}

float Animator::SpeedOf(const PlanState& state) const {
    int parameter = state.SpeedParameter.empty() ? -1 : _adopted->FindParameter(state.SpeedParameter);
    return state.Speed * (parameter < 0 ? 1 : _parameters[parameter]);
}

// Starts the first transition whose conditions are met. There is at most one in each frame.
bool Animator::TryTransitions(int layer) {
    const PlanLayer& plan = _adopted->Layers[layer];
    auto take = [this, layer](const PlanTransition& transition) { return TryTransition(layer, transition); };
    const auto& own = StateOf(layer).Transitions;
    return std::any_of(plan.FromAny.begin(), plan.FromAny.end(), take) ||
           std::any_of(own.begin(), own.end(), take);
}

bool Animator::TryTransition(int layer, const PlanTransition& transition) {
    Layer& run = _layers[layer];
    int to = _adopted->Layers[layer].Find(transition.To);
    if (to < 0 || run.Time < transition.ExitProgress * SecondsOf(StateOf(layer)) ||
        !AreConditionsMet(transition)) {
        return false;
    }
    bool triggered = false;
    for (const When& condition : transition.Conditions) {
        int parameter = _adopted->FindParameter(condition.Parameter);
        if (_adopted->Parameters[parameter].Is == PlanParameter::Kind::Trigger &&
            condition.Asks == When::Test::Is) {
            triggered = true;
            _parameters[parameter] = kUsedTrigger;
        }
    }
    // Only a trigger can start the current state again. Otherwise a bool parameter that stays true would
    // start it again in each frame.
    if (to == run.State && !triggered && transition.ExitProgress == 0) {
        return false;
    }
    Enter(run, to, 0, transition.Fade);
    run.IsStartedByCode = true;
    return true;
}

bool Animator::AreConditionsMet(const PlanTransition& transition) const {
    return std::all_of(transition.Conditions.begin(), transition.Conditions.end(),
                       [this](const When& condition) {
                           int index = _adopted->FindParameter(condition.Parameter);
                           if (index < 0) {
                               return false;
                           }
                           float value = _parameters[index];
                           switch (condition.Asks) {
                               case When::Test::Is:
                                   return value != 0;
                               case When::Test::IsNot:
                                   return value == 0;
                               case When::Test::Above:
                                   return value > condition.Value;
                               case When::Test::Below:
                                   return value < condition.Value;
                               case When::Test::Equals:
                                   return value == condition.Value;
                           }
                           return false;
                       });
}

// Collects the behaviours of the layer's state. They are called after all values were written.
void Animator::CollectStateBehaviours(int layer) {
    Layer& run = _layers[layer];
    const auto& states = _adopted->Layers[layer].States;
    auto note = [this](const PlanState& state, void (StateBehaviour::*what)(Animator&), const char* name) {
        for (const auto& behaviour : state.Behaviours) {
            _tellings.push_back({behaviour.get(), what, name});
        }
    };
    const PlanState& state = states[run.State];
    if (std::exchange(run.IsStartedByCode, false) || run.LastCalledState != run.State) {
        if (run.LastCalledState >= 0) {
            note(states[run.LastCalledState], &StateBehaviour::OnExit, "OnExit");
        }
        note(state, &StateBehaviour::OnEnter, "OnEnter");
        run.LastCalledState = run.State;
    } else {
        note(state, &StateBehaviour::OnUpdate, "OnUpdate");
    }
}

// The callbacks may do anything, and may even destroy this animator. Its memory stays valid until the end of
// the frame.
void Animator::CallBack() {
    for (const Telling& telling : _tellings) {
        if (!Alive() || !Owner().IsActive()) {
            break;
        }
        try {
            (telling.Behaviour->*telling.What)(*this);
        } catch (...) {
            LogCaughtException(*this, telling.Name);
        }
    }
    _tellings.clear();
    CallEvents(Owner(), _events);
}

}  // namespace host
