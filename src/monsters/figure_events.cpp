/*
 * Turns what a clip does to a figure into movement and attacks of the monster. Methods registered
 * in `Fields` are run by name; the other components react when their object is switched on or off,
 * and some also act in each step between. `Shawama` must be set before a clip calls a method that
 * uses it, while the switched parts do nothing without their monster or callback. Flags set in
 * `OnEnable` decide whether later calls have an effect.
 */
#include "monsters/figure_events.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "components/game/voice.h"
#include "hero/animation_graph.h"
#include "host/base/smooth.h"
#include "monsters/monster_actions.h"
#include "monsters/monster_data2.h"
#include "monsters/targets.h"
#include "scene/battle_area.h"

namespace pellorin {
namespace {

constexpr float kDashSeconds = 2;  // duration of a dash that is started by a clip

}  // namespace

void UniversalAnimationEvent::Jump() {
    if (JumpCallback) {
        JumpCallback();
    }
}

void DashAnimationEvent::Dash() {
    Shawama->DashingCounter = kDashSeconds;
    Shawama->SetVelocity({Shawama->FaceToRight() ? 1.0f : -1.0f, 0});
}

void ShootAnimationEvent::Fields(FieldList& fields) {
    // Both names lead to the same method, so clips can use either.
    fields.Method("Shoot", &ShootAnimationEvent::Shoot).Method("Throw", &ShootAnimationEvent::Shoot);
}

void ShootAnimationEvent::Shoot() {
    if (Callback) {
        Callback();
    }
}

void TurnAroundAnimationEvent::Fields(FieldList& fields) {
    fields.Method("TurnAround", &TurnAroundAnimationEvent::TurnAround);
    fields.Method("TurnFace", &TurnAroundAnimationEvent::TurnAround);
}

// --- Parts that a clip switches on ---

void OnEnableToCallbackCollider::OnEnable() {
    // `_sent` is only set once there is a monster, and is never reset, so later activations don't
    // apply the attack again.
    if (monster && !std::exchange(_sent, true)) {
        monster->ApplyTriggerAttack(*Owner().Get<Collider>());
    }
}

void OnEnableToDashAttack::OnEnable() {
    if (!monster || !monster->DashAction || monster->DashAction->IsDone()) {
        return;  // the hit box belongs to another attack; `DashAction` may be left from an aborted dash
    }
    const DashData& dash = monster->Dash();
    // Stored on activation, so the dash keeps its direction even if the monster turns around
    // meanwhile.
    _velocity = {static_cast<float>(monster->FaceToRight() ? dash.SpeedForward : -dash.SpeedForward),
                 dash.SpeedUpward};
    if (!std::exchange(_set, true)) {
        Melee::Apply(*Owner().Get<Collider>(), *monster, dash.Damage);
    }
}

void OnEnableToDashAttack::FixedUpdate(float) {
    if (_set && monster) {
        monster->SetVelocity(_velocity);
    }
}

void OnEnableToDashAttack::OnDisable() {
    if (_set && monster) {
        monster->StopDash();
        // Until another dash sets `DashAction`, `OnEnable` returns early.
        monster->DashAction = nullptr;
    }
}

bool OutOfBreath::Has(const Monster& monster) {
    const Object* sign = monster.FindPart(kName);
    return sign && sign->ActiveSelf();
}

void OutOfBreath::FixedUpdate(float dt) {
    constexpr float kMinDistance = 0.1f, kMaxDistance = 0.4f, kWallMargin = 0.5f;  // units from hero or wall
    constexpr float kSpeed = 4;                                                    // units per second
    if (!monster || monster->IsDead() || monster->Stunned()) {
        return;
    }
    // The monster comes near enough for the hero to reach it, and then stands still. It doesn't follow the
    // hero if he steps back before he strikes.
    const bool floats = monster->rigid2D->GravityScale <= 0;
    const Vec2 place = monster->WorldPosition(), hero = HeroPlace();
    const float half = monster->DamageReciever->Bounds().Size().x / 2, away = place.x - hero.x;
    // With a half width of 0.5, the distance is kept between 0.6 and 0.9: a monster 2 units away
    // aims for 0.9, and one at 0.7 stays there.
    const float beside = std::clamp(std::abs(away), half + kMinDistance, half + kMaxDistance);
    Vec2 near{std::clamp(hero.x + std::copysign(beside, away), BattleArea::DownLeft.x + kWallMargin,
                         BattleArea::UpRight.x - kWallMargin),
              hero.y};
    if (floats) {
        // Uses the ground under the hero. Otherwise the monster would move up each time he jumps.
        if (const std::optional<Vec2> ground = GroundBelow(hero)) {
            // Adds the height of the monster's position above its lower edge: with ground at 1,
            // position 3 and lower edge 2.2, the result is 1.8.
            near.y = ground->y + place.y - monster->DamageReciever->Bounds().min.y;
        }
        monster->SetVelocity({});
        monster->SetWorldPosition(host::MoveTowards(place, near, kSpeed * dt));
    } else {
        const float way = near.x - place.x;
        // `way / dt` would cover the rest in one step, which prevents overshooting: for 0.04 units
        // in 0.02 seconds the speed is 2. The vertical speed is kept, so the monster can still
        // fall.
        monster->SetVelocity({std::clamp(way / dt, -kSpeed, kSpeed), monster->Velocity().y});
    }
}

void TurnAroundCallback::OnEnable() {
    if (monster) {
        monster->FaceToTarget(0);
    }
}

void OnEnableToJump::OnEnable() {
    if (monster && monster->IsJumping()) {
        monster->RealJump(monster->MonsterData.Jump.force);
    }
}

void MonsterPlayCallbackMono::OnEnable() {
    _wasNotified = Callback && Callback->Monster && Callback->Monster->Graph->IsActive(Shows, 0);
    if (_wasNotified) {
        Callback->OnEnable();
    }
}

void MonsterPlayCallbackMono::Update(float dt) {
    if (_wasNotified && Callback->Monster) {
        Callback->Update(dt);
    }
}

void MonsterPlayCallbackMono::OnDisable() {
    // The flag is cleared even if the monster is gone, so each successful `OnEnable` is ended at
    // most once.
    if (std::exchange(_wasNotified, false) && Callback->Monster) {
        Callback->OnDisable();
    }
}

bool OnEnableCallback::IsCurrent() const {
    return Data && Data->Monster && (!Data->Action || Data->Monster->CurrentAction == Data->Action);
}

void OnEnableCallback::OnEnable() {
    if (!IsCurrent()) {
        return;
    }
    if (const std::string_view sound = Data->Sound(); !sound.empty()) {
        Voice(Data->Monster->Asset.ID, sound, Owner().Position().XY());
    }
    Data->OnEnable();
}

void OnEnableCallback::Update(float dt) {
    if (IsCurrent()) {
        Data->Update(dt);
    }
}

void OnEnableCallback::OnDisable() {
    // Doesn't ask `IsCurrent`, so a callback can still finish after another action has begun. It
    // may therefore be called without an earlier `OnEnable`.
    if (Data && Data->Monster) {
        Data->OnDisable();
    }
}

}  // namespace pellorin
