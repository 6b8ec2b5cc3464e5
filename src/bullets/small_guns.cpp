/*
 * Works out start velocities and puts bullets into pools that the caller owns. The two hero-aimed
 * guns read the hero's place anew at each shot, and the arc gun funnels its aimed throw and its
 * extras through one overload that fills a pool slot directly. State between shots exists only in
 * the gun that turns.
 */
#include "bullets/small_guns.h"

#include "bullets/bullet_pool.h"
#include "components/game/voice.h"
#include "framework/game_side.h"
#include "framework/geometry.h"
#include "host/base/random.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

constexpr float kUpForce = 3, kMaxExtraForce = 1;  // units per second
constexpr float kMaxSpin = 5;

}  // namespace

void EmitRing(BulletHellManager& pool, Vec2 from, int count, float degree, float speed, float spin) {
    for (int i = 0; i < count; ++i) {
        // Dividing by the count leaves no doubled bullet at the end: 4 bullets from 90 degrees fly
        // at 90, 180, 270 and 360.
        const float way = degree + 360 * static_cast<float>(i) / static_cast<float>(count);
        pool.Emit(from, Rotate({speed, 0}, way), {}, way, RandomRange(-spin, spin));
    }
}

void ParabolaEmiter::Emit(Vec2 position, Vec2 target, float upForce) {
    const Vec3 velocity =
        CalculateInitialVelocity({position.x, position.y, 0}, {target.x, target.y, 0}, upForce);
    const auto bullet = static_cast<size_t>(_pool->Next());
    _pool->Position[bullet] = position;
    _pool->Velocity[bullet] = velocity.XY();
    _pool->RotationVelocity[bullet] = RandomRange(-kMaxSpin, kMaxSpin);
    PlayBulletSound(position);
}

void ParabolaEmiter::Emit(Vec2 position, bool faceToRight) {
    Vec2 target = IHero::Instance ? IHero::Instance->WorldPosition() : position;
    // Without a hero the target is the shooter's own place, which counts as left of it.
    if (FaceToHeroOnly && (target.x > position.x) != faceToRight) {
        target = position + Vec2{faceToRight ? 1.0f : -1.0f, 0};
    }
    Emit(position, target, kUpForce);
    for (int i = 0; i < ExtraBullets; ++i) {
        Emit(position, target + RandomInDisc(), kUpForce + RandomRange(0.0f, kMaxExtraForce));
    }
}

void RandomEmitter::Emit(Vec2 position, bool) {
    _pool->Emit(position, RandomInDisc().Normalized() * Speed);
}

void OddRoatingEmiiter::Emit(Vec2 position, bool faceToRight) {
    const float step = (faceToRight ? 360.0f : -360.0f) / static_cast<float>(Loop);
    // Wrapping here also copes with a Loop that was lowered between shots. Loop must not be 0,
    // because the step divides by it.
    if (_loopIndex >= Loop) {
        _loopIndex = 0;
    }
    const float turn = step * static_cast<float>(_loopIndex++);
    _pool->Emit(position, Rotate({Speed, 0}, Degree(HeroPlace() - position) + turn));
}

}  // namespace pellorin
