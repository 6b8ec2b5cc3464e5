#pragma once

#include <vector>

#include "monsters/on_enable_callback.h"

namespace pellorin {

class ActionData2;
class CustomeAction2;

// Decides whether an action may be chosen now, besides its range and its cooldown.
class ActionCondition {
public:
    virtual ~ActionCondition() = default;
    virtual bool CanExecute(CustomeAction2& action) = 0;
};

// An attack or a special move as the table describes it: a clip, the range in which it begins, and callbacks
// for the moments of the clip. One record serves all monsters of a kind.
class ActionData2 {
public:
    std::string AnimationClipName;
    std::string rangeNameRelativeToPrefabRoot;  // empty: the action begins anywhere
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>> OnEnableToCallback;
    int Weight = 1;      // how often it is chosen, compared with the others
    float Cooldown = 0;  // seconds
    int Layer = 0;       // of the animation; above 0 the monster can do other things meanwhile
    std::shared_ptr<ActionCondition> Condition;
    bool IgnoreMaxActing = false;       // also while others attack
    bool ForFormationOffset = true;     // the monster stands so that its target is in the range
    bool FindOffensiveInRange = false;  // a hero's attack in the range counts as well
    bool rangeReverse = false;          // it begins while nobody is in the range
    bool Solo = false;                  // for tests: if a kind has such actions, it uses no others

    virtual ~ActionData2() = default;
    // Creates the action of one monster. Throws if a part of the monster's body is missing.
    virtual std::shared_ptr<CustomeAction2> GetRuntimeActions(Monster& monster);
    virtual void AddNeeds(MonsterNeeds& needs) const;
    std::string Describe() const;  // the text that players read
};

}  // namespace pellorin
