#include "stages/final_boss/turret_bullets.h"

#include "host/base/random.h"
#include "host/base/smooth.h"
#include "stages/final_boss/aim.h"

namespace pellorin::final_boss {
namespace {

constexpr int kBulletsPerRing = 30;
// Angles between two bullets and between two rings, in radians.
constexpr float kAnglePerBullet = kFullTurn / kBulletsPerRing, kAnglePerRing = 7;
constexpr float kRingStartSpeed = 0.1f, kHealingStartSpeed = 5;  // units per second
// In square units. A healing shot has arrived when it is this near to the boss.
constexpr float kArrivalDistanceSquared = 0.01f;

}  // namespace

// --- TurretBullets ---

void TurretBullets::BulletInit(std::string_view prefab) {
    _bullets = std::make_shared<BulletPool>(prefab, 1000);
}

void TurretBullets::Emit(float dt, Vec2 gunPoint, float healthRate) {
    // In seconds. The first value applies when the turret has no health left, the second when it has full
    // health.
    constexpr float kMinRingInterval = 2.3f, kMaxRingInterval = 4;
    if (Delay > 0) {
        Delay -= dt;
        return;
    }
    _interval -= dt;
    if (_interval > 0) {
        return;
    }
    _interval += Lerp(kMinRingInterval, kMaxRingInterval, healthRate);
    _theta += kAnglePerRing;
    for (int i = 0; i < kBulletsPerRing; ++i) {
        _theta += kAnglePerBullet;
        Bullet& bullet = _bullets->Next(_index);
        bullet.Place(gunPoint);
        bullet.velocity = Ray(_theta) * kRingStartSpeed;
        bullet.PointWhereItFlies();
    }
}

void TurretBullets::Update(float dt) {
    for (Bullet& bullet : _bullets->Bullets()) {
        if (bullet.active) {
            bullet.SpeedUp(1.02f, 1);
            bullet.Move(dt);
        }
    }
}

// --- BulletsEffect ---

BulletsEffect::BulletsEffect(std::string_view prefab) : _bullets(std::make_shared<BulletPool>(prefab, 200)) {}

void BulletsEffect::Emit(float, Vec2 position) {
    Bullet& bullet = _bullets->Next(_index);
    bullet.Place(position);
    bullet.velocity = RandomInDisc().Normalized() * kHealingStartSpeed;
}

bool BulletsEffect::Update(float dt, Vec2 target) {
    constexpr float kTurnFraction = 0.1f;  // fraction of the remaining angle that a bullet turns per frame
    bool arrived = false;
    for (Bullet& bullet : _bullets->Bullets()) {
        if (!bullet.active) {
            continue;
        }
        const Vec2 way = target - bullet.position;
        if (way.LengthSquared() < kArrivalDistanceSquared) {
            bullet.GetOff();
            arrived = true;
            continue;
        }
        bullet.velocity = SlerpDirection(bullet.velocity, way, kTurnFraction);
        if (IsFinite(bullet.velocity)) {
            bullet.Move(dt);
            bullet.PointWhereItFlies();
        }
    }
    return arrived;
}

}  // namespace pellorin::final_boss
