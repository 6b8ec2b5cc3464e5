/*
 * Handles hits on the escorted car and on the gun on its roof, and draws the car's health bar. A
 * hit on the car or the gun arrives in HitCallback, which acts at once and starts a timer;
 * UpdateWith must then run with the frame time so that the timers run down. GrillCar works through
 * the stage's animator ToStop: switching it off stops the car, and its speed sets the pace.
 * TurretControl turns hits into shots from a fixed set of bullets that wait at a parking place and
 * are used again. Roadblock and HitSfx only react to the car's collisions.
 */
#include "stages/escort_car.h"

#include <algorithm>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "components/game/sfx.h"
#include "framework/collections.h"
#include "framework/game_side.h"
#include "framework/geometry.h"
#include "host/base/smooth.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "stages/escort.h"
#include "ui/chapter/boss_advice.h"

namespace pellorin::Stage_Chpt02_mountain_C04 {
namespace {

constexpr float kStopTime = 1;  // seconds for which the car stops after a hit
constexpr float kMinClipSpeed = 0.8f, kMaxClipSpeed = 1.5f;
constexpr float kSpeedUpTime = 10;  // seconds until the car has its full speed again
// Seconds until the bar of the lost health begins to shrink, and the time in which it does so.
constexpr float kBarDelay = 1, kBarSmoothTime = 0.01f;

constexpr int kShotDamage = 500;
constexpr float kShotInterval = 0.15f, kShotSpeed = 6;  // seconds; units per second
constexpr float kReachSquared = 6;
constexpr Vec2 kParkingPlace{32425, 32425};

}  // namespace

// --- The car's health on the display ---

HealthUI::HealthUI(Object& root, Rect& value, Rect& delta, Animator& shaker)
    : shaker(shaker), root(root), value(value), delta(delta) {
    max = value.Owner().Parent()->Get<Rect>()->Size();
}

// The front bar follows the rate at once. Any change restarts the wait of the rear bar, so several
// quick losses shrink it in one go; only a loss shakes the display.
void HealthUI::Update(float dt, float rate) {
    value->SetSizeDelta({max.x * rate, max.y});
    if (rate != LastRate) {
        counterDelay = kBarDelay;
    }
    if (rate < LastRate) {
        shaker->Play(RandomChooseNonAlloc(shakes), 0, 0);
    }
    LastRate = rate;
    counterDelay -= dt;
    if (counterDelay <= 0) {
        deltaRate = host::Smooth(rate, deltaRate, vel, kBarSmoothTime, host::Time().Delta);
    }
    delta->SetSizeDelta({max.x * deltaRate, max.y});
}

// --- The car ---

void GrillCar::HitCallback(const quastel::AttackFormulaBelt& belt) {
    chpt02_mountain_C04.ToStop->SetEnabled(false);
    // A further hit during the stop starts the full second again.
    delay = kStopTime;
    speedUpCounter = 0;
    const AttackData2* attack = belt.offensive ? belt.offensive->AttackData2.get() : nullptr;
    if (attack && attack->ToHeroMinions) {
        AchievementManager::GainAchievement(Achievement::NEW_ACHIEVEMENT_GOFaster);
    }
    // Null if the car was hit by a bullet.
    const Monster* biter = belt.offensive ? belt.offensive->Monster.Get() : nullptr;
    if (biter && biter->WorldPosition().y < chpt02_mountain_C04.Locator->Position().y) {
        FeelBite();
    }
}

// With a bite every 2 seconds, _bites goes 1, 1.33, 1.67, so the third one brings the warning.
void GrillCar::FeelBite() {
    constexpr float kMaxBites = 1.5f, kReadingTime = 3;  // two bites within 1.5 seconds exceed it; seconds
    if (++_bites > kMaxBites) {
        BossAdvice::SayAbove("「有人咬我的輪子！下面！」", kReadingTime, BossAdvice::kBelowBar);
    }
}

void GrillCar::UpdateWith(float dt) {
    constexpr float kBitesForgottenPerSecond = 1 / 3.0f;
    _bites = std::max(0.0f, _bites - kBitesForgottenPerSecond * dt);
    const Ref<Animator>& drive = chpt02_mountain_C04.ToStop;
    if (delay > 0) {
        delay -= dt;
        // The animator is switched on only in the frame in which the delay runs out, and not if
        // the car was destroyed during the stop.
        if (delay <= 0 && !chpt02_mountain_C04.dead) {
            drive->SetEnabled(true);
        }
    }
    // This also counts while the car stands still. After a stop of 1 second the car therefore
    // continues at about 0.87, reaches 1.15 after 5 seconds and 1.5 after 10.
    speedUpCounter += dt;
    if (drive) {
        drive->Speed =
            kMinClipSpeed + (kMaxClipSpeed - kMinClipSpeed) * Clamp01(speedUpCounter / kSpeedUpTime);
    }
}

// --- The gun on the roof ---

TurretControl::TurretControl(Object& turret) {
    gunpoint = *turret.Find("gunpoint");
    Object &bullet = *turret.Find("bullet"), &end = *turret.Find("bulletEnd");
    for (TurretBullet& each : bullets) {
        each.Postion = kParkingPlace;
        each.Transform = Copy(bullet, nullptr);
        each.Transform->SetPosition(kParkingPlace);
        each.Transform->SetActive(true);
        quastel::Offensive::Create(*each.Transform->Get<Collider>(), true, kShotDamage);
    }
    bullet.SetActive(false);
    fxEnd = std::make_unique<Fx>(end, Fx::kSmallCount, true);
    end.SetActive(false);
}

void TurretControl::HitCallback(const quastel::AttackFormulaBelt& belt) {
    if (cooldown > 0 || QSManager::Instance->Pause()) {
        return;
    }
    cooldown = kShotInterval;
    belt.defensive->CurrentHealth.SetRate(1);
    TurretBullet& bullet = bullets[bulletIndex];
    // Takes the bullets in turn. With 10 bullets and 0.15 seconds between shots, one is needed
    // again after 1.5 seconds at the earliest, while a flight lasts about 0.4 seconds.
    bulletIndex = (bulletIndex + 1) % bullets.size();
    const Object* aim = IHero::Instance ? IHero::Instance->LookingTarget() : nullptr;
    Object& gunner = *gunpoint->Parent();
    gunner.SetLocalScale({aim && aim->Position().x < gunner.Position().x ? -1.0f : 1.0f, 1, 1});
    // Read after the gun has turned, because the scale of the parent also moves the muzzle.
    const Vec3 from = gunpoint->Position();
    bullet.Postion = from.XY();
    bullet.Velocity = aim ? (aim->Position() - from).Normalized().XY() * kShotSpeed : Vec2{};
    bullet.active = true;
    Sfx::PlayOneShot("event:/Chpt02_04_EscortLevel/GrillCannon", from.XY());
}

void TurretControl::UpdateWith(float dt) {
    cooldown -= dt;
    for (TurretBullet& bullet : bullets) {
        bullet.Postion += bullet.Velocity * dt;
        // The reach is compared as a square: 6 means about 2.45 units from the muzzle's present
        // position. Parked bullets are further away, so the check of active keeps them from
        // bursting.
        if (bullet.active && (bullet.Postion - gunpoint->Position().XY()).LengthSquared() > kReachSquared) {
            Burst(bullet);
            continue;
        }
        bullet.Transform->SetPosition(bullet.Postion);
        bullet.Transform->SetAngles({0, 0, Degree(bullet.Velocity)});
    }
}

void TurretControl::Rest() {
    Defensive->SetEnabled(false);
}

// Unlike Burst, this shows no effect where the bullets were.
void TurretControl::TakeShotsAway() {
    std::ranges::for_each(bullets, Park);
}

void TurretControl::Burst(TurretBullet& bullet) {
    fxEnd->Launch(bullet.Postion);
    Park(bullet);
}

void TurretControl::Park(TurretBullet& bullet) {
    bullet.Postion = kParkingPlace;
    // UpdateWith moves parked bullets too, so without this they would drift away.
    bullet.Velocity = {};
    bullet.active = false;
    bullet.Transform->SetPosition(kParkingPlace);
}

// The block stays while Ram is unset or its object is inactive.
void Roadblock::Update(float) {
    if (Ram && Ram->Owner().IsActive() && Ram->Bounds().Overlaps(Owner().Get<Collider>()->Bounds())) {
        pellorin::Sfx::PlayOneShot("event:/Chpt02_04_EscortLevel/GrillTruckHit", Owner().Position().XY());
        Owner().SetActive(false);
    }
}

void HitSfx::Callback(const quastel::AttackFormulaBelt& belt) {
    // The sound comes from the place of the one who was hit.
    pellorin::Sfx::PlayOneShot(Sfx, belt.defensive->WolrdPosition());
}

}  // namespace pellorin::Stage_Chpt02_mountain_C04
