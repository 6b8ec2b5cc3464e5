/*
 * Runs the attacks of a flying boss: a burst of orbs and sparks, and a flight in several parts
 * that leaves streams of sparks or shoots rings. All of them draw on two shared pools in
 * BossGrillFireOrb, one for orbs and one for sparks. The flight parts use these pools without
 * creating them, so Init and CreateNoiseBullets must have run before. Most movement goes through
 * Fly, which places the boss and then feeds the emitter.
 */
#include "bullets/grill_bullets.h"

#include "bullets/small_guns.h"
#include "components/game/voice.h"
#include "framework/geometry.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "monsters/monster.h"
#include "monsters/targets.h"
#include "scene/battle_area.h"

namespace pellorin {
namespace {

constexpr const char* kGroundFire = "[Keyed]GroundFire";

template <class Pool>
void MakePool(std::shared_ptr<Pool>& pool, const Monster& monster, const char* bullet, int count) {
    // A pool that still works is kept with its bullets, and then the count and the bullet's name
    // have no effect. A removed pool is replaced by a new one.
    if (pool && pool->Initialized() && !pool->Removed) {
        return;
    }
    pool = std::make_shared<Pool>();
    pool->Init(count, *monster.FindInPrefab(bullet));
    pool->FxBulletEnd = nullptr;
}

}  // namespace

// --- Orbs and sparks ---

void BossGrillFireOrb::Init(const pellorin::Monster& monster) {
    MakePool(bulletManager, monster, kGrillOrb, 300);
    bulletManager->Rotating = Rotating::Constant;
}

void BossGrillFireOrb::CreateNoiseBullets(const pellorin::Monster& monster) {
    MakePool(bulletManagerNoize, monster, kGrillSpark, 1000);
    bulletManagerNoize->Radius = 0.05f;
}

void BossGrillFireOrb::OnEnable() {
    constexpr int kOrbCount = 60;
    constexpr float kAngleStep = 12;  // degrees between two orbs; 60 orbs make two full turns
    // Units per second squared; units per second.
    constexpr float kOrbAcceleration = 0.5f, kSparkSpeed = 2;
    Init(*Monster);
    CreateNoiseBullets(*Monster);
    const Vec2 gun = Transform->Position().XY();
    for (int i = 0; i < kOrbCount; ++i) {
        const float degree = kAngleStep * static_cast<float>(i);
        // The orbs start at rest and only accelerate outwards: after 2 seconds they are 1 unit
        // away and move at 1 unit per second.
        bulletManager->Emit(gun, {}, Rotate({1, 0}, degree) * kOrbAcceleration, degree);
        bulletManagerNoize->EmitAs(i, gun, RandomInDisc() * kSparkSpeed);
    }
}

void BossGrillFireOrb::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Muzzle, Path);
    needs.Add(BodyUse::Bullet, kGrillOrb);
    needs.Add(BodyUse::Bullet, kGrillSpark);
}

// --- The streams ---

void UtsuhoEmitter::Update(float dt, Vec2 position, Vec2 velocity) {
    constexpr float kInterval = 0.1f;  // seconds
    _counter -= dt;
    // Outside the battle area the timer keeps running down but isn't set again, so the first
    // streams come in the very frame in which the boss enters.
    if (_counter > 0 || !BattleArea::InRange(position)) {
        return;
    }
    _counter = kInterval;
    // Only the direction of the velocity matters here, not its length. A boss who flies to the
    // right sends one stream up and one down.
    const float ahead = redev::Degree(velocity);
    Emit(position, ahead + 90);
    Emit(position, ahead - 90);
}

void UtsuhoEmitter::Emit(Vec2 position, float degree) {
    constexpr int kBullets = 20;
    constexpr float kStartDistance = 0.3f, kMinSpeed = 0.1f, kSpeedStep = 0.08f;
    const Vec2 way = Rotate({1, 0}, degree);
    for (int i = 0; i < kBullets; ++i) {
        // All 20 sparks start at the same point, with speeds from 0.1 to 1.62, so they draw out
        // into a line. Two streams every 0.1 seconds make 400 sparks per second.
        BossGrillFireOrb::bulletManagerNoize->Emit(position + way * kStartDistance,
                                                   way * (kMinSpeed + kSpeedStep * static_cast<float>(i)));
    }
}

// --- The flight ---

void UtsuhoFlight::Fly(Vec2 position, Vec2 velocity, float dt) {
    Monster->SetWorldPosition(position);
    _emitter.Update(dt, position, velocity);
}

void UtsuhoFlight::Hold(bool hold) {
    Monster->StopMoving = hold;
    Monster->FindPart(kGroundFire)->SetActive(!hold);
}

// Gives the monster back its own movement and its ground fire, which StartToLeft::Enter took away.
// Otherwise an interrupted flight would leave it held.
void UtsuhoFlight::CutOff() {
    Hold(false);
}

void UtsuhoFlight::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Limb, kGroundFire);
    needs.Add(BodyUse::Bullet, kGrillOrb);
    needs.Add(BodyUse::Bullet, kGrillSpark);
}

void StartToLeft::Enter() {
    constexpr float kHeightAboveHero = 2;
    _position = {(BattleArea::DownLeft.x + BattleArea::UpRight.x) / 2, HeroPlace().y + kHeightAboveHero};
    _time = 0;
    Hold(true);
    Voice(Monster->Asset.ID, "Warn_Dash", Monster->WorldPosition());
}

// The king follows an invisible point. The point first flies in a clockwise curve, and then straight on.
void StartToLeft::UpdateWith(float dt) {
    // degrees; fraction of the duration of this part of the flight
    constexpr float kTurnAngle = -198, kTurnTimeFraction = 0.2f;
    // Units per second; fraction of the remaining distance in each frame; seconds.
    constexpr float kSpeed = 2, kFollowFraction = 0.2f, kSilentTime = 0.1f;
    _time += dt;
    // The direction turns from 0 to -198 degrees in the first fifth of the duration: right, down,
    // then left and slightly up. With a duration of 5 seconds the turn takes 1 second, and after
    // half of that the point flies almost straight down.
    _position += Rotate({1, 0}, kTurnAngle * Clamp01(_time / (Duration * kTurnTimeFraction))) * (kSpeed * dt);
    const Vec2 before = Monster->WorldPosition();
    const Vec2 now = Lerp(before, _position, kFollowFraction);
    // At first the boss may be far from the point and catches up in large steps, so no sparks mark
    // this stretch.
    if (_time > kSilentTime) {
        Fly(now, now - before, dt);
    } else {
        Monster->SetWorldPosition(now);
    }
}

void ToRight::Enter() {
    // The start lies 1 unit outside the battle area, at a height taken from the hero once. Later
    // moves of the hero don't change the path.
    Monster->SetWorldPosition({BattleArea::DownLeft.x - 1, HeroPlace().y + 1});
}

void ToRight::UpdateWith(float dt) {
    Fly(Monster->WorldPosition() + vel * dt, vel, dt);
}

void ToLeft::Enter() {
    vel = {-3, 0.3f};
    Monster->SetWorldPosition({BattleArea::UpRight.x + 1, HeroPlace().y + 1});
}

void ToCenter::Enter() {
    const Vec2 corner = BattleArea::DownLeft;
    _target = {(corner.x + BattleArea::UpRight.x) / 2, corner.y + 1.6f};
    // The smoothing keeps its speed here between frames, so it has to start from rest and not with
    // the speed of an earlier flight.
    _vel = {};
    Monster->SetWorldPosition(corner + Vec2{-1, 0.5f});
}

void ToCenter::UpdateWith(float dt) {
    Monster->SetWorldPosition(host::Smooth(Monster->WorldPosition(), _target, _vel, Duration * 0.5f, dt));
}

void EmitOdds::Enter() {
    // The angle is taken once, on entry. All rings of this part share it, even if the hero moves
    // away.
    _start = redev::Degree(HeroPlace() - Monster->WorldPosition());
}

void EmitOdds::UpdateWith(float dt) {
    constexpr int kBulletsPerRing = 17;
    constexpr float kInterval = 0.2f, kSpeed = 2;  // seconds; units per second
    _counter -= dt;
    if (_counter > 0) {
        return;
    }
    _counter = kInterval;
    // 17 orbs every 0.2 seconds make 85 per second, so it takes about 3.5 seconds to emit as many
    // as the pool's 300.
    EmitRing(*BossGrillFireOrb::bulletManager, Monster->WorldPosition(), kBulletsPerRing, _start, kSpeed);
}

}  // namespace pellorin
