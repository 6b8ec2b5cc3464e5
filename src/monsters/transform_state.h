#pragma once

#include <map>
#include <vector>

#include "monsters/action_data2.h"
#include "monsters/monster_actions.h"
#include "monsters/moving_method.h"

// Monsters that transform during a fight. Each state has its own clips, attacks and way of moving. The data
// of the monster's kind lists the states, with the conditions for changing to them.
namespace pellorin {

class MonsterTransformState;

class TransformCondition {
public:
    virtual ~TransformCondition() = default;
    virtual bool IsOkay(MonsterTransformState& state, float dt) = 0;
};

// Runs in each frame while its state is the present one. Each monster has its own copy.
class TransformStateUpdator {
public:
    virtual ~TransformStateUpdator() = default;
    virtual std::shared_ptr<TransformStateUpdator> Copy() const = 0;
    virtual void Initialize(MonsterTransformState& /*state*/) {}
    virtual void Update(MonsterTransformState& state, float dt) = 0;
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// One form of a monster that can transform: its clips, its actions, and how it moves.
class TransformState {
public:
    std::shared_ptr<TransformCondition> Condition;
    std::string AnimationIdle, AnimationEnter;  // names of clips
    std::vector<std::shared_ptr<ActionData2>> Actions;
    std::vector<std::shared_ptr<TransformStateUpdator>> Updators;
    std::shared_ptr<MovingMethodData> MovingMethed;  // null: the monster stands still
    // Callbacks that run when clips switch on parts of the body during this state.
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>> OnEnables;
    float Cooldown = 0;  // seconds until the monster can transform again

    void AddNeeds(MonsterNeeds& needs) const;
};

// A `TransformState` of one monster. The monster has one such object for each of its states, and updates the
// present one.
class MonsterTransformState {
public:
    const TransformState& TransformedState;
    pellorin::Monster& Monster;
    ClipPlayer Transforming;  // the clip of the transformation; the monster does nothing else while it plays

    // Creates the state. Throws an exception if the body lacks a clip or a part.
    MonsterTransformState(pellorin::Monster& monster, const TransformState& state,
                          std::vector<std::shared_ptr<CustomeAction2>> actions);

    bool ConditionOkay(float dt) { return TransformedState.Condition->IsOkay(*this, dt); }
    void Enter();
    void Exit();
    void Update(float dt, Vec2 delta);

private:
    const Clip *_clipEnter, *_clipIdle;
    std::vector<std::shared_ptr<CustomeAction2>> _actions;
    std::vector<std::shared_ptr<TransformStateUpdator>> _updaters;
    std::shared_ptr<MovingMethodBase> _movingMethod;
};

}  // namespace pellorin
