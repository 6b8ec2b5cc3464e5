#pragma once

#include <vector>

#include "monsters/action.h"

namespace pellorin {

// Chooses which monster attacks next, so that they don't all attack at the same time. There is one council
// for the monsters, and one for the hero's allies. Each council starts at most one action in a frame. The
// battle updates both councils; monsters add and remove their actions.
class ActionCouncil3 {
public:
    static ActionCouncil3 Monster, HeroMinions;

    static ActionCouncil3& GetCouncil(bool isHero) { return isHero ? HeroMinions : Monster; }
    static void UpdateAll(float dt);
    static void Clear();
    // Removes the actions from the councils of both sides.
    static void Remove(std::span<const std::shared_ptr<Action>> actions);

    // Adds the action. If it is added several times, it is chosen more often.
    void Add(std::shared_ptr<Action> action);
    void Add(std::span<const std::shared_ptr<Action>> actions);

    const std::vector<std::shared_ptr<Action>>& Acting() const { return _acting; }
    const std::vector<std::shared_ptr<Action>>& Members() const { return _actionsDistinctly; }

private:
    ActionCouncil3(float cooldown, int maxActing) : _cooldown(cooldown), _maxActing(maxActing) {}
    void Update(float dt);
    void ActingRemove();
    std::shared_ptr<Action> Choose();
    void Remove(const std::shared_ptr<Action>& action);

    const float _cooldown;  // seconds between two choices
    const int _maxActing;   // a new action may begin while at most this many are running
    std::vector<std::shared_ptr<Action>> _actionWeighted, _actionsDistinctly, _acting;
    float _counter = 0;
    int _choice = 0;
};

}  // namespace pellorin
