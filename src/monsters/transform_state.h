#pragma once

#include <map>
#include <vector>

#include "monsters/action_data2.h"
#include "monsters/monster_actions.h"
#include "monsters/moving_method.h"

// Monsters that change their form in a fight: each state has its own clips, attacks and way of moving. The
// data of the kind lists the states, and their conditions decide when the monster changes.
namespace pellorin {

class MonsterTransformState;

class TransformCondition {
public:
    virtual ~TransformCondition() = default;
    virtual bool IsOkay(MonsterTransformState& state, float dt) = 0;
};

// Acts in each frame in which its state is the monster's current one. Each monster has its own copy.
class TransformStateUpdator {
public:
    virtual ~TransformStateUpdator() = default;
    virtual std::shared_ptr<TransformStateUpdator> Copy() const = 0;
    virtual void Initialize(MonsterTransformState& /*state*/) {}
    virtual void Update(MonsterTransformState& state, float dt) = 0;
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

// The data of a state.
class TransformState {
public:
    std::shared_ptr<TransformCondition> Condition;
    std::string AnimationIdle, AnimationEnter;  // names of clips
    std::vector<std::shared_ptr<ActionData2>> Actions;
    std::vector<std::shared_ptr<TransformStateUpdator>> Updators;
    std::shared_ptr<MovingMethodData> MovingMethed;  // null: the monster stands still
    // Callbacks for the parts of the body that clips switch on while the state lasts.
    std::vector<std::shared_ptr<MonsterAnimationOnEnableCallback>> OnEnables;
    float Cooldown = 0;  // seconds until the next change

    void AddNeeds(MonsterNeeds& needs) const;
};

// One state of one monster, which owns and drives it.
class MonsterTransformState {
public:
    const TransformState& TransformedState;
    pellorin::Monster& Monster;
    ClipPlayer Transforming;  // the clip of the change; the monster does nothing else meanwhile

    // Throws if a clip or a part of the body is missing.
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
