/*
 * Gives one monster its own running version of a `TransformState`. The constructor looks up the
 * clips, copies the updaters, creates the moving method and attaches the callbacks to parts of the
 * body. `Enter` then starts the state, `Update` drives it, and `Exit` marks its actions as out of
 * the state. The callback components of several states can sit on one body, so each checks which
 * state is present before it runs.
 */
#include "monsters/transform_state.h"

#include <stdexcept>

#include "monsters/monster.h"
#include "monsters/monster_needs.h"

namespace pellorin {
namespace {

// Calls the callback when this object is switched on, but only while `State` is the monster's present state.
class OnEnalbe : public Component {
public:
    // A plain pointer, so the state has to stay at its address as long as this component can be
    // switched on.
    MonsterTransformState* State = nullptr;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Data;

    void OnEnable() override {
        if (Data && Data->Monster && Data->Monster->CurrentMonsterTransformState() == State) {
            Data->OnEnable();
        }
    }
};

// Throws instead of returning null, so that a state can't be built with a missing clip and fail
// later in the fight.
const Clip& Needed(const Monster& monster, const std::string& name) {
    const Clip* clip = monster.FindClip(name);
    if (!clip) {
        throw std::invalid_argument("no clip " + name);
    }
    return *clip;
}

}  // namespace

void TransformState::AddNeeds(MonsterNeeds& needs) const {
    needs.AddClip(AnimationIdle);
    needs.AddClip(AnimationEnter);
    for (const auto& action : Actions) {
        action->AddNeeds(needs);
    }
    for (const auto& updater : Updators) {
        updater->AddNeeds(needs);
    }
    if (MovingMethed) {
        MovingMethed->AddNeeds(needs);
    }
    for (const auto& callback : OnEnables) {
        callback->AddNeeds(needs);
    }
}

MonsterTransformState::MonsterTransformState(pellorin::Monster& monster, const TransformState& state,
                                             std::vector<std::shared_ptr<CustomeAction2>> actions)
    : TransformedState(state),
      Monster(monster),
      _clipEnter(&Needed(monster, state.AnimationEnter)),
      _clipIdle(&Needed(monster, state.AnimationIdle)),
      _actions(std::move(actions)) {
    for (const auto& updater : state.Updators) {
        _updaters.push_back(updater->Copy());
        _updaters.back()->Initialize(*this);
    }
    if (state.MovingMethed) {
        _movingMethod = state.MovingMethed->CreateMovingMethod();
    }
    for (const auto& callback : state.OnEnables) {
        // `For` supplies this monster's callback, whose `Transform` is the part that gets the
        // component.
        auto own = callback->For(monster, monster.Animator->Owner(), nullptr);
        auto& relay = own->Transform->Add<OnEnalbe>();
        relay.State = this;
        relay.Data = std::move(own);
    }
    // All actions start outside of the state; only `Enter` admits them.
    Exit();
}

void MonsterTransformState::Enter() {
    if (_movingMethod) {
        _movingMethod->ForceUpdate(Monster, {}, 0);
    }
    Transforming = Monster.PlayerQueue->PlayOnce(_clipEnter, _clipIdle, 0);
    Monster.SetVelocity({});
    for (const auto& action : _actions) {
        action->InState = true;
    }
}

void MonsterTransformState::Exit() {
    for (const auto& action : _actions) {
        action->InState = false;
    }
}

void MonsterTransformState::Update(float dt, Vec2 delta) {
    if (_movingMethod) {
        // Movement comes first, so the updaters run after it in the same frame.
        _movingMethod->FixedUpdate(Monster, delta, dt);
    }
    for (const auto& updater : _updaters) {
        updater->Update(*this, dt);
    }
}

}  // namespace pellorin
