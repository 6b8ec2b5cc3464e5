#pragma once

#include <vector>

#include "monsters/on_enable_callback.h"

namespace pellorin {

class ActionData2;
class CustomeAction2;

// Decides whether an action may be chosen now, in addition to the action's range and cooldown.
class ActionCondition {
public:
    virtual ~ActionCondition() = default;
    virtual bool CanExecute(CustomeAction2& action) = 0;
};

// The data of an attack or a special move: a clip, the range in which the action can begin, and callbacks for
// events in the clip. All monsters of one kind share this data.
class ActionData2 {
public:
    std::string AnimationClipName;
    std::string rangeNameRelativeToPrefabRoot;  // if empty, the action can begin anywhere
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>> OnEnableToCallback;
    int Weight = 1;      // how often the action is chosen, compared with other actions
    float Cooldown = 0;  // seconds
    int Layer = 0;       // animation layer of the clip; above 0, other actions can begin during this one
    std::shared_ptr<ActionCondition> Condition;
    bool IgnoreMaxActing = false;  // ignores the limit of monsters that can attack at the same time
    // Whether the formation places the monster so that its target is in the action's range.
    bool ForFormationOffset = true;
    bool FindOffensiveInRange = false;  // whether an attack by the hero in the range also starts the action
    bool rangeReverse = false;          // if true, the action can only begin while nobody is in the range
    bool Solo = false;                  // for tests; if any action has this set, only such actions are used

    virtual ~ActionData2() = default;
    // Creates the action of one monster. Throws if a part of the monster's body is missing.
    virtual std::shared_ptr<CustomeAction2> GetRuntimeActions(Monster& monster);
    virtual void AddNeeds(MonsterNeeds& needs) const;
    std::string Describe() const;  // returns a description for players
};

}  // namespace pellorin
