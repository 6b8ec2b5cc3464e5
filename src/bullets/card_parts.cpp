#include "bullets/card_parts.h"

#include <utility>

#include "combat/defensive.h"
#include "combat/fight_rests.h"
#include "framework/geometry.h"
#include "host/base/smooth.h"
#include "monsters/targets.h"

namespace pellorin {

// The part begins its turn in the direction in which the boss looks: 0 degrees is right, 180 is left.
void RotateTowardHero::OnEnable() {
    if (!std::exchange(_aims, true) && !Monster->FaceToRight()) {
        _currentAngle = 180;
    }
}

void RotateTowardHero::Update(float dt) {
    const float aim = redev::Degree(HeroPlace() - Transform->Position().XY());
    _currentAngle = host::SmoothAngle(_currentAngle, aim, _vel, AnglePerSeconds, dt);
    Transform->SetLocalAngles({0, 0, Monster->FaceToRight() ? _currentAngle : 180 - _currentAngle});
}

void ChangeMovingMethod::OnEnable() {
    if (Monster->MovingMethod2 != _movingMethod) {
        _originMovingMethod = std::exchange(Monster->MovingMethod2, _movingMethod);
    }
}

// Restores the old moving method only if this part's method is still in use: another part may have replaced
// it.
void ChangeMovingMethod::OnDisable() {
    if (Monster->MovingMethod2 == _movingMethod) {
        Monster->MovingMethod2 = _originMovingMethod;
    }
}

void AnimationSpeed::Update(SpellCardData& card, float dt) {
    _counter -= dt;
    card.Monster->AnimationScalar = host::Lerp(To, From, Clamp01(_counter / Duration));
}

void AutoBreak::Update(SpellCardData& card, float dt) {
    _counter -= quastel::IsFightPaused() ? 0 : dt;
    if (_counter <= 0) {
        card.Monster->Defensive->CurrentHealth.value = card.Monster->GetNextHealthThreshold() - 1;
    }
}

void SpellTimeline::Enter(Monster& monster) {
    _action = _timeline->GetRuntimeActions(monster);
    _action->Owner = monster;
    _action->Execute();
}

void SpellTimeline::Update(float dt) {
    _action->Update(dt);
    if (!_action->IsDone()) {
        _action->ActiveUpdateWith(dt);
    } else if (_action->counter <= 0) {
        _action->Execute();
    }
}

}  // namespace pellorin
