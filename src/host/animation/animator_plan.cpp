/*
 * Builds animation plans as plain data and keeps one copy for each name. The builder methods only
 * append, and transitions name their target states and parameters as text, so a transition may
 * name a state that is added later. KeepPlan is the point where these names are checked, through
 * Find and FindParameter. It stores a copy, so later changes to the caller's plan don't reach the
 * stored one.
 */
#include "host/animation/animator_plan.h"

#include <algorithm>
#include <map>

#include "host/animation/clip.h"
#include "host/base/log.h"

namespace host {

PlanState& PlanState::Go(std::string_view to, std::vector<When> conditions, float fade) {
    Transitions.push_back({std::string(to), std::move(conditions), fade});
    return *this;
}
PlanState& PlanState::GoAtEnd(std::string_view to, float fade, std::vector<When> conditions) {
    // The final 1 is ExitProgress: the whole clip must have played. With the default empty
    // conditions, reaching the end is enough.
    Transitions.push_back({std::string(to), std::move(conditions), fade, 1});
    return *this;
}
PlanState& PlanState::AddBehaviour(std::shared_ptr<StateBehaviour> behaviour) {
    Behaviours.push_back(std::move(behaviour));
    return *this;
}

int PlanLayer::Find(std::string_view state) const {
    // If two states have the same name, the first one is found.
    for (size_t i = 0; i < States.size(); ++i) {
        if (States[i].Name == state) {
            return static_cast<int>(i);
        }
    }
    return -1;
}

void AnimatorPlan::Bool(std::string_view name, bool start) {
    // Start values of all kinds are stored as floats, so true becomes 1.
    Parameters.push_back({std::string(name), PlanParameter::Kind::Bool, start ? 1.0f : 0.0f});
}
void AnimatorPlan::Int(std::string_view name, int start) {
    Parameters.push_back({std::string(name), PlanParameter::Kind::Int, static_cast<float>(start)});
}
void AnimatorPlan::Float(std::string_view name, float start) {
    Parameters.push_back({std::string(name), PlanParameter::Kind::Float, start});
}
void AnimatorPlan::Trigger(std::string_view name) {
    Parameters.push_back({std::string(name), PlanParameter::Kind::Trigger, 0});
}

void AnimatorPlan::Layer(std::string_view name, float weight) {
    Layers.push_back({std::string(name), weight});
}
PlanState& AnimatorPlan::State(std::string_view name, const Clip* clip) {
    // A plan that never calls Layer gets one layer, "Base", with the default weight 1. FromAny
    // does the same, so either may come first.
    if (Layers.empty()) {
        Layer("Base");
    }
    // Adding to the vector may move the earlier states, which is why a reference from an earlier
    // call can't be kept.
    return Layers.back().States.emplace_back(PlanState{std::string(name), clip});
}
void AnimatorPlan::FromAny(std::string_view to, std::vector<When> conditions, float fade) {
    if (Layers.empty()) {
        Layer("Base");
    }
    Layers.back().FromAny.push_back({std::string(to), std::move(conditions), fade});
}

int AnimatorPlan::FindParameter(std::string_view name) const {
    for (size_t i = 0; i < Parameters.size(); ++i) {
        if (Parameters[i].Name == name) {
            return static_cast<int>(i);
        }
    }
    return -1;
}

// --- Keeping ---

namespace {

std::map<std::string, AnimatorPlan, std::less<>>& KeptPlans() {
    // The map is never deleted, so pointers to plans stay valid even while static objects are
    // destroyed. `std::less<>` lets FindPlan search with a string_view without making a string.
    static auto* plans = new std::map<std::string, AnimatorPlan, std::less<>>;
    return *plans;
}

void CheckNames(const AnimatorPlan& plan, const PlanLayer& layer,
                const std::vector<PlanTransition>& transitions) {
    for (const PlanTransition& transition : transitions) {
        // Only the given layer is searched, so a transition can't lead to a state on another
        // layer. After an error the loop goes on, so that one run reports every wrong name.
        if (layer.Find(transition.To) < 0) {
            LogError("no state '" + transition.To + "' on layer " + layer.Name, "plan " + plan.Name);
        }
        for (const When& condition : transition.Conditions) {
            if (plan.FindParameter(condition.Parameter) < 0) {
                LogError("no parameter '" + condition.Parameter + "'", "plan " + plan.Name);
            }
        }
    }
}

// Returns whether both plans have the same states. KeepPlan only keeps the first plan with each name, so a
// second plan with the same name but other states would be lost.
bool HaveSameStates(const AnimatorPlan& one, const AnimatorPlan& other) {
    // Layers and states are compared in order, and only by the names of the states. The same
    // states in another order count as different.
    return std::ranges::equal(one.Layers, other.Layers, [](const PlanLayer& a, const PlanLayer& b) {
        return std::ranges::equal(a.States, b.States, {}, &PlanState::Name, &PlanState::Name);
    });
}

}  // namespace

const AnimatorPlan* KeepPlan(AnimatorPlan plan) {
    // The plan is copied, not moved, because it is still needed for the comparison below. Nodes of
    // a std::map don't move, so the returned pointer survives later insertions.
    auto [kept, isNew] = KeptPlans().try_emplace(plan.Name, plan);
    if (!isNew && !HaveSameStates(kept->second, plan)) {
        LogError("two plans have the same name", "plan " + plan.Name);
    }
    // Only a newly stored plan is checked, so repeated calls don't log the same errors again. A
    // plan with wrong names stays stored.
    if (isNew) {
        for (const PlanLayer& layer : kept->second.Layers) {
            CheckNames(kept->second, layer, layer.FromAny);
            for (const PlanState& state : layer.States) {
                CheckNames(kept->second, layer, state.Transitions);
            }
        }
    }
    return &kept->second;
}

const AnimatorPlan* FindPlan(std::string_view name) {
    auto found = KeptPlans().find(name);
    return found == KeptPlans().end() ? nullptr : &found->second;
}

const AnimatorPlan* PlanOf(const Clip& clip) {
    if (const AnimatorPlan* kept = FindPlan(clip.Name())) {
        return kept;
    }
    AnimatorPlan plan(clip.Name());
    // The plan stores only the pointer, so the clip must live as long as the kept plan, until the
    // program ends.
    plan.State(clip.Name(), &clip);
    return KeepPlan(std::move(plan));
}

}  // namespace host
