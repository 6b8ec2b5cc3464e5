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

// The data of an attack or a special move: a clip, the range in which it begins, and callbacks for events in
// the clip. All monsters of a kind share it.
class ActionData2 {
public:
    std::string AnimationClipName;
    std::string rangeNameRelativeToPrefabRoot;  // empty: the action begins anywhere
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>> OnEnableToCallback;
    int Weight = 1;      // how often it is chosen, compared with the others
    float Cooldown = 0;  // seconds
    int Layer = 0;       // animation layer of the clip; above 0, the monster can do other things meanwhile
    std::shared_ptr<ActionCondition> Condition;
    bool IgnoreMaxActing = false;       // the action may begin while other monsters attack
    bool ForFormationOffset = true;     // the formation places the monster so that its target is in the range
    bool FindOffensiveInRange = false;  // an attack of the hero in the range also starts the action
    bool rangeReverse = false;          // the action begins while nobody is in the range
    bool Solo = false;                  // for tests: monsters of the kind use only actions that have this set

    virtual ~ActionData2() = default;
    // Creates the action of one monster. Throws if a part of the monster's body is missing.
    virtual std::shared_ptr<CustomeAction2> GetRuntimeActions(Monster& monster);
    virtual void AddNeeds(MonsterNeeds& needs) const;
    std::string Describe() const;  // the text that players read
};

}  // namespace pellorin
