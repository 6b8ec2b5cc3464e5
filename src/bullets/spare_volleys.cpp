/*
 * Fires volleys from parts of a monster, mostly at the moment a clip switches the part on. Each
 * attack creates its pool on first use and keeps it for later shots, so the pool must exist before
 * the loops that emit into it. The ring attack differs: it is a component with its own countdown,
 * which shortens as the spell card advances.
 */
#include "bullets/spare_volleys.h"

#include "bullets/boss_pools.h"
#include "bullets/grill_bullets.h"
#include "bullets/small_guns.h"
#include "framework/geometry.h"
#include "host/base/random.h"
#include "monsters/monster_needs.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

constexpr const char* kHand = "HandRotationRoot";

}  // namespace

void ParabolaBullet::OnEnable() {
    constexpr int kBullets = 10;
    constexpr float kForceStep = 0.3f, kDistanceStep = 0.2f;
    // The pool is kept from one throw to the next and replaced only when it has been removed.
    if (!_pool || _pool->Removed) {
        _pool = MakeBossPool<GravityBulletHellManager>(*Monster, _bullet.c_str(), kBullets);
        _pool->Rotating = Rotating::Fletching;
    }
    const Vec2 boss = Monster->WorldPosition();
    const bool right = Monster->FaceToRight(), isBehind = (HeroPlace().x > boss.x) != right;
    const float ahead = right ? 1.0f : -1.0f;
    // A hero behind the boss is not aimed at; the throw then goes one unit ahead of the boss.
    Vec2 target = isBehind ? boss + Vec2{ahead, 0} : HeroPlace();
    ParabolaEmiter gun(_pool);
    for (int i = 0; i < _count; ++i) {
        // With a force of 4 and three bullets, the upward speeds are 4, 4.3 and 4.6, and the
        // targets lie 0, 0.2 and 0.4 units short of the first one.
        gun.Emit(Transform->Position().XY(), target, _force + kForceStep * static_cast<float>(i));
        target.x -= kDistanceStep * ahead;
    }
}

void ParabolaBullet::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Muzzle, Path);
    needs.Add(BodyUse::Bullet, _bullet);
}

void Shotgun::OnEnable() {
    constexpr int kPellets = 30, kSparks = 60;
    constexpr float kAngleBelowAim = 10, kSpeed = 5, kSparkSpeed = 3;  // degrees; units per second
    if (!_shot || _shot->Removed) {
        _shot = MakeBossPool<BulletHellManagerLinner>(*Monster, kGrillShot, kPellets);
        // The sparks use a pool that BossGrillFireOrb holds for everyone, so it is set up here,
        // before the spark loop uses it.
        BossGrillFireOrb::CreateNoiseBullets(*Monster);
    }
    const Vec2 gun = Transform->Position().XY();
    // The arm's direction runs from the hand to the muzzle: a muzzle up and to the right at 45
    // degrees gives an aim of 35.
    const float aim = Degree(gun - Monster->FindPart(kHand)->Position().XY()) - kAngleBelowAim;
    for (int i = 0; i < kPellets; ++i) {
        _shot->Emit(gun, Rotate({kSpeed, 0}, aim));
    }
    for (int i = 0; i < kSparks; ++i) {
        BossGrillFireOrb::bulletManagerNoize->Emit(gun, host::RandomInDisc() * kSparkSpeed);
    }
}

void Shotgun::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Muzzle, Path);
    needs.Add(BodyUse::Limb, kHand);
    needs.Add(BodyUse::Bullet, kGrillShot);
    needs.Add(BodyUse::Bullet, kGrillSpark);
}

void FireOrb::Init(const pellorin::Monster& monster, const std::string& bulletName) {
    constexpr int kBullets = 300;
    bulletManager = MakeBossPool<BulletHellManagerLinner>(monster, bulletName.c_str(), kBullets);
}

void FireOrb::OnEnable() {
    constexpr int kOrbCount = 60;
    constexpr float kAngleStep = 12, kOrbAcceleration = 0.5f;  // degrees; units per second squared
    // An empty _gunpoint marks the first use. Init replaces the static pool, which all objects of
    // this class share.
    if (!_gunpoint) {
        Init(*Monster, _bulletName);
        _gunpoint = *Transform;
    }
    for (int i = 0; i < kOrbCount; ++i) {
        // Sixty steps of 12 degrees make 720 degrees, two full turns, so orb 30 takes the same
        // direction as orb 0. The orbs start at rest and only the acceleration drives them.
        const float degree = kAngleStep * static_cast<float>(i);
        bulletManager->Emit(_gunpoint->Position().XY(), {}, Rotate({kOrbAcceleration, 0}, degree), degree);
    }
}

void FireOrb::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Muzzle, Path);
    needs.Add(BodyUse::Bullet, _bulletName);
}

void HellBurstOrbMono::Start() {
    constexpr int kBullets = 30;
    // A pool that was assigned before Start is kept.
    if (!BulletHell) {
        BulletHell = MakeBossPool<BulletHellManagerLinner>(*Monster, kGrillShot, kBullets);
    }
}

void HellBurstOrbMono::FixedUpdate(float dt) {
    constexpr int kBulletsPerRing = 20;
    constexpr float kMaxInterval = 2;  // seconds
    _counter -= dt;
    if (_counter > 0) {
        return;
    }
    // The wait is 2 seconds at the start of the spell card, 1.5 at half progress and 1 at the end;
    // clamping keeps it in that range.
    _counter = kMaxInterval - host::Clamp01(Monster->SpellCardProgress);
    // The aim is measured from the boss, although the ring starts at this object's own place.
    const float aim = Degree(HeroPlace() - Monster->WorldPosition());
    EmitRing(*BulletHell, Owner().Position().XY(), kBulletsPerRing, aim, speed);
}

}  // namespace pellorin
