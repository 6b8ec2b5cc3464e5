/*
 * Implements clip-driven callbacks that make a monster leap, aim, dash back, teleport or die.
 * OnEnable does one-time work, while Update carries on effects that last, such as steering, aiming
 * or ending a leap. They keep little state of their own and act mainly through the shared
 * monster's velocity, position and facing.
 */
#include "monsters/moving_callbacks.h"

#include <algorithm>

#include "combat/battle_manager.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/physics/physics.h"
#include "monsters/action_conditions.h"
#include "monsters/moving_method.h"
#include "monsters/targets.h"
#include "scene/battle_area.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/chain_hook.h"

namespace pellorin {
namespace {

constexpr float kMinLeapTime = 0.5f;  // seconds
constexpr float kBottomMargin = 0.1f;
constexpr float kSideMargin = 0.5f;

}  // namespace

void MovingForward::Update(float dt) {
    if (Monster->MovingMethod2) {
        const Vec2 way = Monster->MovingTarget - Monster->WorldPosition();
        // ForceUpdate moves even a monster that can't act. A ground walker stops once the scaled
        // vector is 0.2 units or shorter, so with Scalar 0.1 that is about 2 units from the
        // target.
        Monster->MovingMethod2->ForceUpdate(*Monster, way * Scalar, dt);
    }
}

void ReverseDirection::OnEnable() {
    if (IChangeDirection* dash = Monster->ToChangeDirection) {
        dash->Change(!dash->FaceToRight());
    }
}

void KillSelf::OnEnable() {
    Monster->Kill();
    Monster->SetWorldPosition(BattleArea::OuterSpace());
}

void MonsterAnimationOnEnableShakeCamera::OnEnable() {
    quastel::BattleManager::Instance().CameraShake(Pattern);
}

void LongLeap::OnEnable() {
    const Vec2 from = Monster->WorldPosition(), to = TargetOf(*Monster);
    Monster->SetVelocity(
        CalculateInitialVelocity({from.x, from.y, 0}, {to.x, to.y, 0}, static_cast<float>(UpForce)).XY());
    // Without this delay, a monster still counted as grounded right after takeoff would end its
    // leap at once.
    _leapingCounter = kMinLeapTime;
    Monster->FaceToTarget(0);
}

void LongLeap::Update(float dt) {
    _leapingCounter -= dt;
    if (_leapingCounter < 0 && Monster->IsGrounded) {
        Monster->Play(Monster->Asset.Idle);
        // Keeps the vertical speed and cancels only the sideways flight.
        Monster->SetVelocity({0, Monster->Velocity().y});
    }
}

void Aiming::Update(float) {
    Monster->FaceToTarget(0);
    if (!_toRotate) {
        return;
    }
    const Vec2 way = HeroPlace() - _toRotate->Position().XY();
    // Mirrored for the left: (1, 1) facing right and (-1, 1) facing left give the same angle.
    const float degrees = Monster->FaceToRight() ? SignedAngle({1, 0}, way) : SignedAngle(way, {-1, 0});
    _toRotate->SetLocalAngles({0, 0, degrees});
}

void Aiming::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Aim, Path);
    needs.Add(BodyUse::Limb, ToRotate);
}

void BreakHook::OnEnable() {
    ChainHook::ReleaseTarget(*Monster->Defensive);
    WeaponDataChapter2::ChainHook.ReleasePrey(*Monster->Defensive);
}

void Teleport::OnEnable() {
    const Vec2 hero = HeroPlace();
    const Vec2 anchor = PlatformSpace ? PlatformSpace->Nearest().value_or(hero) : hero;
    // With Offset.x = 1 and the hero at 5, a monster at 2 gets 6, one at 8 gets 4.
    const float beyond = hero.x >= Monster->WorldPosition().x ? Offset.x : -Offset.x;
    Vec2 place = anchor + Vec2{beyond, Offset.y};
    if (OnTheGround) {
        place = GroundBelow(place).value_or(place);
    }
    if (HasColliderAt(place, GroundFilter)) {  // so that the monster doesn't appear inside the ground
        // Searches again from the hero's height, because the place itself is inside the ground.
        place.y = GroundBelow({place.x, hero.y}).value_or(place).y;
    }
    place.x = std::clamp(place.x, BattleArea::DownLeft.x + kSideMargin,
                         // Keeps the monster in view, so that the player can see its shots.
                         BattleArea::UpRight.x - kSideMargin);
    place.y = std::max(place.y, BattleArea::DownLeft.y + kBottomMargin);
    PlaceOnFeet(*Monster, place);
    Monster->SetVelocity({});
    // Stays set until something clears it, as ResumeMoving does.
    Monster->StopMoving = true;
    Monster->FaceToTarget(0);
}

}  // namespace pellorin
