/*
 * Shoots rings of curving big bullets from the boss's position and lets them drop small bullets
 * that start almost at rest and fade in. UpdateActive times the rings, while Update times the
 * drops and moves both kinds. The big bullets have a pool of their own; the small ones share the
 * stage's pool, where `caller` marks those of this controller.
 */
#include "stages/final_boss/scarlet_zovizuvu.h"

#include <algorithm>

#include "stages/final_boss/aim.h"
#include "stages/final_boss/final_stage.h"
#include "world/ground_checks.h"

namespace pellorin::final_boss {
namespace {

constexpr int kBigBulletCount = 300;
constexpr float kSmallBulletStartSpeed = 0.01f;  // units per second
constexpr float kFadeInTime = 1;                 // seconds until a new big bullet has faded in

}  // namespace

ScarletZovizuvuController::ScarletZovizuvuController(const Data::ScarletZovizuvu& data)
    : _data(data), _bullets(std::make_shared<BulletPool>(data.bigBullet, kBigBulletCount)) {}

void ScarletZovizuvuController::UpdateActive(float dt, SceneDataFinalStage& stage, float rate) {
    _counter -= dt;
    if (_counter <= 0) {
        // At a `rate` of 1 the pause is `_data.rate`, at 0 it is `rateEnd`: with 2.5 and 2, a
        // `rate` of 0.5 gives 2.25 seconds.
        _counter = Lerp(_data.rateEnd, _data.rate, rate);
        ShootRing(stage);
    }
}

void ScarletZovizuvuController::ShootRing(SceneDataFinalStage& stage) {
    const Vec2 center = stage.PutridPointStage2();
    const float aim = AngleOf(stage.HeroPosition() - center);
    for (int i = 0; i < _data.count; ++i) {
        // The first bullet starts towards the hero and the rest divide the full turn evenly, so 10
        // bullets are 36 degrees apart.
        const float angle = aim + kFullTurn * static_cast<float>(i) / static_cast<float>(_data.count);
        Bullet& bullet = _bullets->Next(_index);
        bullet.Place(center);
        bullet.velocity = Ray(angle);
        bullet.force = Ray(angle + _direction * kPi / 2) * static_cast<float>(_data.force);
    }
    _direction = -_direction;
}

void ScarletZovizuvuController::Update(float dt, SceneDataFinalStage& stage) {
    const auto* picture = quastel::ClampHeroInsideCamera::Instance.Get();
    _subCounter -= dt;
    const bool sheds = _subCounter <= 0;
    if (sheds) {
        _subCounter = _data.subRate;
        ++_subWave;
    }
    for (Bullet& bullet : _bullets->Bullets()) {
        bullet.velocity += bullet.force * dt;
        bullet.Move(dt);
        // A big bullet that is inactive or outside the camera's range still moves, but drops
        // nothing.
        if (sheds && bullet.active && picture && picture->InRange(bullet.position)) {
            Shed(stage, bullet.position);
        }
    }
    stage.MatterReshaperBullets->ForEachOfCaller(this, [&](Bullet& bullet) {
        bullet.SpeedUp(_data.speedUp, 1);
        bullet.duration -= dt;
        bullet.Move(dt);
        // `duration` counts down from 1, so 0.25 seconds left gives 0.75; below 0 the bullet stays
        // fully visible.
        const float shown = bullet.duration < 0 ? 1 : 1 - std::min(bullet.duration, kFadeInTime);
        bullet.Tint = {shown, shown, shown, shown};
    });
}

void ScarletZovizuvuController::Shed(SceneDataFinalStage& stage, Vec2 place) {
    Bullet& bullet = stage.MatterReshaperBullets->Next(_indexSub);
    bullet.Place(place);
    bullet.velocity = Ray(_data.subRotatingSpeed * static_cast<float>(_subWave)) * kSmallBulletStartSpeed;
    bullet.duration = kFadeInTime;
    bullet.caller = this;
}

// The controller keeps a reference to these settings, so they must outlive it.
std::unique_ptr<Pattern> Data::ScarletZovizuvu::CreateController(SceneDataFinalStage&) const {
    return bigBullet.empty() ? nullptr : std::make_unique<ScarletZovizuvuController>(*this);
}

void Data::ScarletZovizuvu::AddNeeds(StageNeeds& needs) const {
    needs.Add(Use::Object, bigBullet);
}

}  // namespace pellorin::final_boss
