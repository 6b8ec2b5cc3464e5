/*
 * Picks the next action for each side and keeps it running until it ends. Monsters add their
 * actions to a council; each frame, Update drops an ended action, advances the running ones and
 * then all members, and chooses a new one when the cooldown has passed. The weighted list decides
 * how likely a choice is, the distinct list makes each member update once, and the acting list
 * holds what runs now.
 */
#include "monsters/action_council.h"

#include <limits>

#include "framework/collections.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"

namespace pellorin {

// With a limit of 1, a second action may still begin while one runs; from two on, the council is
// full.
ActionCouncil3 ActionCouncil3::Monster(0.6f, 1);
ActionCouncil3 ActionCouncil3::HeroMinions(0, std::numeric_limits<int>::max());
const AtScenesEnd forgetActions(ActionCouncil3::Clear);

void ActionCouncil3::UpdateAll(float dt) {
    Monster.Update(dt);
    HeroMinions.Update(dt);
}

// The choice numbers aren't reset, so a mark left on an action by an earlier choice can't equal a
// later number.
void ActionCouncil3::Clear() {
    for (ActionCouncil3* council : {&Monster, &HeroMinions}) {
        council->_actionWeighted.clear();
        council->_actionsDistinctly.clear();
        council->_acting.clear();
    }
}

// --- The actions that take part ---

void ActionCouncil3::Add(std::shared_ptr<Action> action) {
    _actionWeighted.push_back(action);
    if (!Contains(_actionsDistinctly, action)) {
        _actionsDistinctly.push_back(std::move(action));
    }
}

void ActionCouncil3::Add(std::span<const std::shared_ptr<Action>> actions) {
    for (const auto& action : actions) {
        Add(action);
    }
}

// The caller needn't know the side, because erasing an action that a council doesn't have changes
// nothing.
void ActionCouncil3::Remove(std::span<const std::shared_ptr<Action>> actions) {
    for (const auto& action : actions) {
        Monster.Remove(action);
        HeroMinions.Remove(action);
    }
}

void ActionCouncil3::Remove(const std::shared_ptr<Action>& action) {
    std::erase(_actionWeighted, action);
    std::erase(_actionsDistinctly, action);
    std::erase(_acting, action);
}

// --- A frame ---

void ActionCouncil3::Update(float dt) {
    ActingRemove();
    _counter -= dt;
    // Indexes stay usable if a call adds or removes actions here, while the iterators of a
    // range-based loop could become invalid.
    for (size_t i = 0; i < _acting.size(); ++i) {
        _acting[i]->ActiveUpdateWith(dt);
    }
    for (size_t i = 0; i < _actionsDistinctly.size(); ++i) {
        _actionsDistinctly[i]->Update(dt);
    }
    if (_counter > 0) {
        return;
    }
    // If nothing is ready, the counter stays at or below 0, so the council asks again in the next
    // frame instead of waiting for another cooldown.
    if (std::shared_ptr<Action> next = Choose()) {
        RunGuarded(next->Name, [&next] { next->Execute(); });
        next->Owner->CurrentAction = next.get();
        Shuffle(_actionWeighted);
        _acting.push_back(std::move(next));
        _counter = _cooldown;
    }
}

// Removes at most one ended action per frame.
void ActionCouncil3::ActingRemove() {
    auto ended = std::find_if(_acting.begin(), _acting.end(),
                              [](const auto& action) { return action->IsDone() || !action->Active(); });
    if (ended != _acting.end()) {
        // This copy keeps the action alive after the erasure, so that Removed runs on a valid
        // object that is no longer in the list.
        const std::shared_ptr<Action> action = *ended;
        _acting.erase(ended);
        action->Removed();
    }
}

// Returns the first action in the list that is ready. The list is shuffled after each choice. An action with
// a higher weight is in the list several times, but is checked only once, because the check may take long.
std::shared_ptr<Action> ActionCouncil3::Choose() {
    const bool full = static_cast<int>(_acting.size()) > _maxActing;
    ++_choice;
    for (const auto& action : _actionWeighted) {
        // The exchange marks the action with this choice's number and returns the old mark. With
        // weight 3 in choice 8, the first entry finds an older number and goes on; the other two
        // find 8 and are skipped.
        if ((full && !action->IgnoreOverMaxActing) || !action->Active() ||
            std::exchange(action->_askedFor, _choice) == _choice) {
            continue;
        }
        bool ready = false;
        RunGuarded(action->Name, [&] { ready = action->CanExecute(); });
        if (ready && !Contains(_acting, action)) {
            return action;
        }
    }
    return nullptr;
}

}  // namespace pellorin
