#include "stages/final_boss/turret_bullets.h"

#include "host/base/random.h"
#include "host/base/smooth.h"
#include "stages/final_boss/aim.h"

namespace pellorin::final_boss {
namespace {

constexpr int kInRing = 30;
constexpr float kStep = kFullTurn / kInRing, kRingTurns = 7;  // radians
constexpr float kSlowest = 0.1f, kHealing = 5;                // initial speeds, in units per second
constexpr float kArrives = 0.01f;  // squared distance at which a bullet has arrived

}  // namespace

// --- TurretBullets ---

void TurretBullets::BulletInit(std::string_view prefab) {
    _bullets = std::make_shared<BulletPool>(prefab, 1000);
}

void TurretBullets::Emit(float dt, Vec2 gunPoint, float healthRate) {
    constexpr float kQuick = 2.3f, kSlow = 4;  // seconds between rings
    if (Delay > 0) {
        Delay -= dt;
        return;
    }
    _interval -= dt;
    if (_interval > 0) {
        return;
    }
    _interval += Lerp(kQuick, kSlow, healthRate);
    _theta += kRingTurns;
    for (int i = 0; i < kInRing; ++i) {
        _theta += kStep;
        Bullet& bullet = _bullets->Next(_index);
        bullet.Place(gunPoint);
        bullet.velocity = Ray(_theta) * kSlowest;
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
    bullet.velocity = RandomInDisc().Normalized() * kHealing;
}

bool BulletsEffect::Update(float dt, Vec2 target) {
    constexpr float kTurns = 0.1f;  // fraction of the turn towards its target, per frame
    bool arrived = false;
    for (Bullet& bullet : _bullets->Bullets()) {
        if (!bullet.active) {
            continue;
        }
        const Vec2 way = target - bullet.position;
        if (way.LengthSquared() < kArrives) {
            bullet.GetOff();
            arrived = true;
            continue;
        }
        bullet.velocity = SlerpDirection(bullet.velocity, way, kTurns);
        if (IsFinite(bullet.velocity)) {
            bullet.Move(dt);
            bullet.PointWhereItFlies();
        }
    }
    return arrived;
}

}  // namespace pellorin::final_boss
