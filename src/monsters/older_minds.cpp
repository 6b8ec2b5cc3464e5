/*
 * Times the monsters' decisions and turns them into commands for the `Shell`. While a monster is
 * awake, `UpdateWith` counts down to the next thought, and `Think` then stands still, attacks or
 * steers. `SplinterAI` runs its own jump timer beside this. `Start` must come first, as it hands
 * the ranges to the queries.
 */
#include "monsters/older_minds.h"

#include "host/base/random.h"

namespace redev::quastel::newtype {

void NewTypeAi::Fields(FieldList& fields) {
    fields.Add("Shell", Shell)
        .Add("ShootRange", ShootRange)
        .Add("Sight", SightRange)
        .Add("MovingCollider", MovingCollider);
}

void NewTypeAi::Start() {
    BattleManager::Instance().AddUpdater(*this);
    _sight.Range = SightRange;
    _shootRange.Range = ShootRange;
}

void NewTypeAi::OnDisable() {
    if (Shell && Shell->GroundMover) {
        Stand();
    }
}

void NewTypeAi::Stand() {
    constexpr float kMinStick = 1e-4f;  // just enough to turn the monster without moving it
    Shell->SetStick({Shell->GroundMover->FaceRotator.FaceRight() ? kMinStick : 0, 0});
}

void NewTypeAi::UpdateWith(float dt) {
    if (!IsActive() || !IsAwake()) {
        return;
    }
    // The counter starts at zero and doesn't run during sleep, so a monster that wakes up decides
    // at once.
    _thinkCounter -= dt;
    if (_thinkCounter <= 0) {
        _thinkCounter = NextThought();
        Think();
    }
}

bool NewTypeAi::IsAwake() {
    // Once an enemy has been seen, the flag stays set and the query is skipped.
    _awake = _awake || _observer.Overlap(_sight, Shell->GroundMover->Side).Count > 0;
    return _awake;
}

float NewTypeAi::NextThought() const {
    return RandomValue() + 0.5f;
}

void NewTypeAi::Think() {
    const OverlapResult reached = _observer.Overlap(_shootRange, Shell->GroundMover->Side);
    if (reached.Count > 0 && Shell->GroundMover->IsHiddenByOther()) {
        Stand();  // waits until monsters at the same position have moved apart
    } else if (reached.Count > 0) {
        Shell->Act({reached.Nearest->Bounds().Center()});
    } else if (const IHero* hero = BattleManager::Instance().Hero()) {
        const Vec2 target = BasicAI_mod::MoveTarget(*MovingCollider, *ShootRange, hero->WorldPosition());
        const Vec2 way = target - MovingCollider->Bounds().Nearest(target);
        // The stick's length is limited to 1: a way of 5 units gives 1, but one of 0.4 units gives
        // 0.4. This also avoids normalizing a zero vector.
        Shell->SetStick(way.LengthSquared() > 1 ? way.Normalized() : way);
    }
}

void SplinterAI::UpdateWith(float dt) {
    if (!IsActive()) {
        return;
    }
    _randomJumpCounter -= dt;
    if (_randomJumpCounter <= 0) {
        _randomJumpCounter = 3 * RandomValue();
        Shell->Jump();
    }
    NewTypeAi::UpdateWith(dt);
}

float SplinterAI::NextThought() const {
    return RandomValue() + 1;
}

}  // namespace redev::quastel::newtype
