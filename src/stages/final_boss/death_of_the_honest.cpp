/*
 * Lets the shooters fade in, fire fans of bullets, send sweeping hands and fade out again.
 * `UpdateActive` decides when to shoot, and is called while the action or card is running.
 * `Update` moves what was launched, fades the sprites and counts most of the time. It must go on
 * after the action, so that bullets keep flying and the fade-out can finish. The two work together
 * through counters in seconds.
 */
#include "stages/final_boss/death_of_the_honest.h"

#include <cmath>

#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "stages/final_boss/aim.h"
#include "stages/final_boss/final_stage.h"
#include "stages/final_boss/hands.h"

namespace pellorin::final_boss {
namespace {

constexpr int kHandCount = 3;
// When the hand strikes, it first points at a place this far beside the hero, in units. From there it sweeps
// past him.
constexpr float kFirstStrikeDistance = 1;
constexpr float kWarningTime = 0.8f;  // how many seconds before the strike the hand appears, as a warning

}  // namespace

DeathOfTheHonestController::DeathOfTheHonestController(const Data::DeathOfTheHonest& data,
                                                       SceneDataFinalStage& stage)
    : _data(data), _root(Copy(stage.FindOrCache(data.prefab))) {
    if (auto* own = _root->Get<host::Sprite>()) {
        own->SetEnabled(false);
    }
    _root->SetPosition(stage.FindOrCache(data.location).Position());
    // A child counts as a shooter if it has a sprite with a gun point below it. Other children are
    // left as they are.
    for (const Object* part : _root->Children()) {
        auto* sprite = part->GetBelow<host::Sprite>(true);
        Object* gun = sprite ? sprite->Owner().Find(data.gunPointName) : nullptr;
        if (gun) {
            sprite->Tint = {0, 0, 0, 0};
            _spriteRenderers.emplace_back(*sprite);
            _gunPoints.emplace_back(*gun);
        }
    }
    // Spell cards from the settings don't call `Enter` on their parts, so the counters get their
    // first values here.
    Enter(stage);
}

void DeathOfTheHonestController::Enter(SceneDataFinalStage&) {
    _fadeInCounter = _rateCounter = _data.fadeIn;
    _rateOfHandCounter = _data.handDelay + _data.fadeIn;
}

void DeathOfTheHonestController::UpdateActive(float dt, SceneDataFinalStage& stage, float rate) {
    // Refilled in each active update, so it runs down only when these calls stop.
    _counterToFadeOut = _data.fadeOut;
    if (_rateCounter <= 0) {
        _rateCounter = _data.rate;
        Shoot(stage, rate);
    }
    _rateOfHandCounter -= dt;
    if (_rateOfHandCounter <= 0) {
        _rateOfHandCounter = Lerp(_data.rateOfHandEnd, _data.rateOfHand, rate);
        SweepHand(stage);
    }
}

// Shoots bullets from each gun, in the form of a fan that points at the hero. The number of bullets is always
// even, so that the gap in the middle of the fan is at the hero.
void DeathOfTheHonestController::Shoot(SceneDataFinalStage& stage, float rate) {
    // Rounds down to whole pairs: 9 / 2 gives 4 pairs, or 8 bullets. Below 2 there are no bullets,
    // so `ShootFan` never divides by a `count - 1` of zero.
    const int pairs = static_cast<int>(Lerp(_data.countEnd, static_cast<float>(_data.count), rate) / 2);
    const float sway = _data.shaking * std::sin(static_cast<float>(Time().Now) * _data.shakingTimeScale);
    for (const Ref<Object>& gun : _gunPoints) {
        ShootFan(stage, gun->Position().XY(), pairs * 2, sway);
    }
}

void DeathOfTheHonestController::ShootFan(SceneDataFinalStage& stage, Vec2 from, int count, float sway) {
    const float width = _data.angle * kDegToRad;
    // The middle of the fan is the hero's direction plus the sway. With 60 degrees and 4 bullets,
    // they fly at -30, -10, 10 and 30 degrees from it.
    const float first = AngleOf(stage.HeroPosition() - from) + sway - width / 2;
    for (int i = 0; i < count; ++i) {
        Bullet& bullet = stage.MatterReshaperBullets->Next(_index);
        bullet.Place(from);
        bullet.velocity =
            Ray(first + width * static_cast<float>(i) / static_cast<float>(count - 1)) * _data.speed;
        // The pool belongs to the stage, so this marks the bullets that `Update` has to move.
        bullet.caller = this;
    }
}

void DeathOfTheHonestController::SweepHand(SceneDataFinalStage& stage) {
    if (!_hands) {
        _hands = MakeHands(stage, _data.prefabHand, kHandCount, _data.damage);
    }
    _direction = -_direction;
    const Vec2 from = _root->Position().XY();
    const Vec2 aim = stage.HeroPosition() - Vec2{_direction * kFirstStrikeDistance, 0} - from;
    // The hand starts this many degrees short of the aim and reaches it when the warning ends: at
    // 50 degrees per second, 50 * 0.8 = 40 degrees. The sign follows the direction of the turn.
    const float before = _direction * _data.laserSpeed * kWarningTime;
    _turns[&LaunchHand(*_hands, from, AngleOf(aim) * kRadToDeg - before)] = _direction;
}

void DeathOfTheHonestController::Update(float dt, SceneDataFinalStage& stage) {
    _fadeInCounter -= dt;
    _counterToFadeOut -= dt;
    _rateCounter -= dt;
    // With a fade-in of 2 seconds and 0.5 left, this gives 0.75. The counter starts at `fadeIn`,
    // so if it is positive, the divisor is too.
    const float shown = _fadeInCounter > 0 ? 1 - Clamp01(_fadeInCounter / _data.fadeIn)
                                           : Clamp01(_counterToFadeOut / _data.fadeOut);
    for (const Ref<host::Sprite>& sprite : _spriteRenderers) {
        sprite->Tint = {shown, shown, shown, shown};
    }
    for (const auto& [hand, direction] : _turns) {
        if (Object* object = hand->Transform.Get()) {
            object->SetLocalAngles(object->LocalAngles() + Vec3{0, 0, direction * _data.laserSpeed * dt});
        }
    }
    stage.MatterReshaperBullets->ForEachOfCaller(this, [dt](Bullet& bullet) { bullet.Move(dt); });
}

void DeathOfTheHonestController::Destroy() {
    host::Destroy(_root.Get());
}

std::unique_ptr<Pattern> Data::DeathOfTheHonest::CreateController(SceneDataFinalStage& stage) const {
    return prefab.empty() ? nullptr : std::make_unique<DeathOfTheHonestController>(*this, stage);
}

void Data::DeathOfTheHonest::AddNeeds(StageNeeds& needs) const {
    for (const std::string& path : {prefab, location, prefabHand}) {
        needs.Add(Use::Object, path);
    }
}

}  // namespace pellorin::final_boss
