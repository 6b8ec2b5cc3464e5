/*
 * Runs the boss's attack patterns as small state machines that are driven by countdowns. Enter
 * resets the timers of an action. IsDone is more than a query: it advances the timers, moves
 * things and shoots, so it wants one call per frame. Update then speeds up and moves the flying
 * bullets, which it finds by their `caller`. Four of the actions share the pool
 * `MatterReshaperBullets` of the stage, each with an `_index` of its own, while the hands and the
 * souls bring their own effects.
 */
#include "stages/final_boss/coded_actions.h"

#include <algorithm>

#include "components/camera_prisoner.h"
#include "components/game/voice.h"
#include "engine/extension.h"
#include "framework/collections.h"
#include "host/animation/animator.h"
#include "host/base/curve.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/scene/scene.h"
#include "monsters/stage_monsters.h"
#include "stages/final_boss/aim.h"
#include "stages/final_boss/final_stage.h"
#include "stages/final_boss/hands.h"

namespace pellorin::final_boss {
namespace {

// Must stay above 0: `SpeedUp` multiplies the speed, so a bullet at rest would never start to fly.
constexpr float kStartSpeed = 0.01f;  // units per second; the speed at which accelerating bullets start
constexpr float kFadeInTime = 0.3f;   // seconds

Color Pale(float shown) {
    return {shown, shown, shown, shown};
}

// Needs a `duration` that was set to kFadeInTime when the bullet was shot. With 0.15 seconds left,
// the opacity is 1 - 0.15 / 0.3 = 0.5.
void FadeIn(Bullet& bullet, float dt) {
    bullet.duration = std::max(bullet.duration - dt, 0.0f);
    bullet.Tint = Pale(1 - bullet.duration / kFadeInTime);
}

// Returns true if the position is within the limits of the camera.
bool IsInPicture(Vec2 place) {
    // Without an active room there are no limits, so each place counts as visible.
    const redev::CameraPrisoner* room = redev::CameraPrisoner::TheActive.Get();
    return !room || room->InRange(place);
}

}  // namespace

// --- Hand ---

void Hand::Init(int, SceneDataFinalStage& stage) {
    _fx = MakeHands(stage, "HandAttack", 12, damage);
}

void Hand::Enter(SceneDataFinalStage&) {
    _count = 7;
    _interval = 0.5f;
}

// The first shot comes after 0.5 seconds, the seventh after 0.5 + 6 * 0.6 = 4.1 seconds. With the
// rest, the action takes about 6.1 seconds.
bool Hand::IsDone(float dt, SceneDataFinalStage& stage) {
    constexpr float kShotInterval = 0.6f, kRestTime = 2;  // seconds
    constexpr float kTurnPerShot = kFullTurn / 11;
    if (_count < 1) {
        _delayToExit -= dt;
        return _delayToExit <= 0;
    }
    _interval -= dt;
    if (_interval > 0) {
        return false;
    }
    const Vec2 from = stage.PutridPoint();
    Strike(from, stage.HeroPosition() - from);
    Strike(from, Ray(_theta));
    // Adding instead of setting keeps the time by which the frame overshot, so the shots don't
    // drift.
    _interval += kShotInterval;
    _theta += kTurnPerShot;
    if (--_count == 0) {
        _delayToExit = kRestTime;
    }
    return false;
}

void Hand::Strike(Vec2 from, Vec2 direction) {
    LaunchHand(*_fx, from + direction.Normalized(), AngleOf(direction) * kRadToDeg);
}

void Hand::Destroy() {
    PutridAction::Destroy();
    _fx = nullptr;
}

void Hand::AddNeeds(StageNeeds& needs) const {
    needs.Add(Use::Object, "HandAttack");
}

// --- PutridActionEyes ---

void PutridActionEyes::Init(int, SceneDataFinalStage& stage) {
    _gunPoints = {stage.FindOrCache("eyeRight"), stage.FindOrCache("eyeLeft")};
    _root = stage.FindOrCache("EyesAnimator");
    // Without a parent, the local position is the position in the scene, so the root can be put
    // where the hero is.
    _root->SetParent(nullptr);
    _emiting = _root->Find("Emit");
}

void PutridActionEyes::Enter(SceneDataFinalStage& stage) {
    constexpr float kActionTime = 10;  // seconds
    _root->SetActive(false);
    _root->SetActive(true);
    _root->SetLocalPosition(stage.HeroPosition());
    _emitted = false;
    _duration = kActionTime;
}

bool PutridActionEyes::IsDone(float dt, SceneDataFinalStage& stage) {
    Emit(dt, stage);
    _duration -= dt;
    return _duration <= 0;
}

// Shoots one bullet per eye in each call while `_emiting` is active. The sign of the angle differs
// between the eyes, so their spirals turn in opposite directions.
void PutridActionEyes::Emit(float dt, SceneDataFinalStage& stage) {
    // Radians between two bullets, and the fraction of the distance to the hero that the eyes move in each
    // frame.
    constexpr float kAngleStep = kFullTurn / 100, kFollowFraction = 0.1f;
    _interval -= dt;
    if (_interval <= 0 && _emiting->IsActive()) {
        for (float side = 1; const Ref<Object>& eye : _gunPoints) {
            Bullet& bullet = stage.MatterReshaperBullets->Next(_index);
            bullet.Place(eye->Position().XY());
            bullet.caller = this;
            bullet.velocity = Ray(side * _theta) * kStartSpeed;
            side = -side;
        }
        _theta += kAngleStep;
        _emitted = true;
    }
    // The eyes stay where Enter has put them until the first shot. From then on they follow the
    // hero, even when they no longer shoot. A distance of 1 unit shrinks to 0.9, then to 0.81.
    if (_emitted) {
        _root->SetLocalPosition(Lerp(_root->LocalPosition().XY(), stage.HeroPosition(), kFollowFraction));
    }
}

void PutridActionEyes::Update(float dt, SceneDataFinalStage& stage) {
    stage.MatterReshaperBullets->ForEachOfCaller(this, [&](Bullet& bullet) {
        bullet.SpeedUp(1.03f, 1);
        bullet.Move(dt);
    });
}

// These are the objects that Init looks up, so a new name there is needed here too.
void PutridActionEyes::AddNeeds(StageNeeds& needs) const {
    for (const char* path : {"EyesAnimator", "EyesAnimator/Emit", "eyeRight", "eyeLeft"}) {
        needs.Add(Use::Object, path);
    }
}

// --- Implosion ---

void Implosion::Enter(SceneDataFinalStage& stage) {
    _distance = 0;
    _counterToExit = 12;
    _theta = AngleOf(stage.HeroPosition() - stage.PutridPoint());
}

// The 12 seconds begin when the spiral is grown. The growth counts calls, not seconds: with the
// default values it takes about 75 calls, in which the arms turn by 75 * 6 = 450 degrees.
bool Implosion::IsDone(float dt, SceneDataFinalStage& stage) {
    constexpr int kStepsWithBullets = 5, kStepsWithoutBullets = 3;
    if (IsGrown()) {
        _counterToExit -= dt;
    } else {
        _theta += kPi / 30;
        _distance += DistanceGrowth;
        if (_count < kStepsWithBullets) {
            Emit(stage);
        }
        // A cycle of eight calls: 0 to 4 shoot, 5 to 7 leave a gap in the arms.
        _count = (_count + 1) % (kStepsWithBullets + kStepsWithoutBullets);
    }
    return _counterToExit <= 0;
}

void Implosion::Emit(SceneDataFinalStage& stage) {
    constexpr int kArmCount = 3;
    for (int i = 0; i < kArmCount; ++i) {
        const Vec2 outward = Ray(_theta + static_cast<float>(i) * kFullTurn / kArmCount);
        Bullet& bullet = stage.MatterReshaperBullets->Next(_index);
        bullet.Place(stage.PutridPoint() + outward * _distance);
        bullet.velocity = outward * -kStartSpeed;
        bullet.duration = kFadeInTime;
        bullet.caller = this;
    }
}

// Bullets of an earlier run have the same `caller`, so they fly on when the action is entered
// again.
void Implosion::Update(float dt, SceneDataFinalStage& stage) {
    stage.MatterReshaperBullets->ForEachOfCaller(this, [&](Bullet& bullet) {
        bullet.SpeedUp(1.02f, MaxSqrSpeed);
        bullet.Move(dt);
        FadeIn(bullet, dt);
    });
}

// --- GravityField ---

void GravityField::Enter(SceneDataFinalStage& stage) {
    constexpr float kStartHeight = 0.5f;  // units
    _center = stage.PutridPoint();
    // The lower left corner of the grid. With a size of 10 it is 5 units to the left of the boss
    // and 4.5 below him.
    _startPosition = _center - Vec2{size, size} / 2 + Vec2{0, kStartHeight};
    _counterToExit = duration;
    _distance = 0;
}

// First the grid grows by 0.4 units per step, in 25 or 26 steps for a size of 10. Then the centre
// moves and pulls, and just this second phase uses up `duration`.
bool GravityField::IsDone(float dt, SceneDataFinalStage& stage) {
    constexpr float kShotInterval = 0.05f, kDistanceStep = 0.4f;  // seconds, units
    if (_distance > size) {
        _counterToExit -= dt;
        _center += _direction * (Speed * dt);
    } else if ((_interval -= dt) <= 0) {
        _interval = kShotInterval;
        DrawLines(stage);
        _distance += kDistanceStep;
        if (_distance > size) {
            // Set once, when the grid is complete, so the centre flies straight on and doesn't
            // follow the hero.
            _direction = (stage.HeroPosition() - _center).Normalized();
        }
    }
    if (_distance > size) {
        // This changes velocities but moves nothing. Bullets of other actions change their place
        // when their own action calls `Move`.
        std::ranges::for_each(stage.MatterReshaperBullets->Bullets(),
                              [this](Bullet& bullet) { Pull(bullet); });
    }
    return _counterToExit <= 0;
}

// Draws the next row and the next column of the grid, `_distance` from its corner.
void GravityField::DrawLines(SceneDataFinalStage& stage) {
    // With a GridCount of 5 and a size of 10, the points are at 0, 2, 4, 6 and 8. Over the steps
    // they form vertical lines here and horizontal ones below. GridCount may be a fraction: 5.5
    // gives six points.
    for (float i = 0; i < GridCount; ++i) {
        DrawPoint(stage, _startPosition + Vec2{i / GridCount * size, _distance});
    }
    for (float i = 0; i < GridCount; ++i) {
        DrawPoint(stage, _startPosition + Vec2{_distance, i / GridCount * size});
    }
}

void GravityField::DrawPoint(SceneDataFinalStage& stage, Vec2 place) {
    if (!IsInPicture(place)) {
        return;
    }
    Bullet& bullet = stage.MatterReshaperBullets->Next(_index);
    bullet.Place(place);
    bullet.velocity = {};
    bullet.duration = kFadeInTime;
    bullet.birthDuration = 1;
    bullet.caller = this;
}

// `away` points from the bullet to the centre, and `force` is the squared distance, but at least
// 0.1. A bullet that is nearer than 3 units, or at rest, flies straight to the centre with the
// speed 1 / force: 0.25 at 2 units, 0.04 at 5 units. Others keep their direction and just get
// faster.
void GravityField::Pull(Bullet& bullet) const {
    constexpr float kFieldRadius = 3, kMinForce = 0.1f, kMinSpeedSquared = 1e-10f;
    const Vec2 away = _center - bullet.position;
    const float force = std::max(away.LengthSquared(), kMinForce);
    if (force < kFieldRadius * kFieldRadius || bullet.velocity.LengthSquared() < kMinSpeedSquared) {
        bullet.velocity = away.Normalized() / force;
    } else {
        bullet.SpeedUp(1.01f, 1);
    }
}

void GravityField::Update(float dt, SceneDataFinalStage& stage) {
    stage.MatterReshaperBullets->ForEachOfCaller(this, [&](Bullet& bullet) {
        // A bullet that has left the picture stays where it is until the pool hands it out again.
        if (!bullet.active) {
            return;
        }
        bullet.active = IsInPicture(bullet.position);
        bullet.birthDuration -= dt;
        bullet.Move(dt);
        FadeIn(bullet, dt);
        // Has to come after FadeIn, which would make the bullet visible again.
        if (!bullet.active) {
            bullet.Tint = Pale(0);
        }
    });
}

// --- SpinString ---

void SpinString::Init(int, SceneDataFinalStage& stage) {
    _head = stage.FindOrCache(prefab);
    _headRenderer = _head->GetBelow<host::Sprite>(true);
}

void SpinString::Enter(SceneDataFinalStage& stage) {
    _center = stage.FindOrCache("FingerPoint").Position().XY();
    _counterGrow = _counterToExit = 5;
    _delay = 1;
    if (SceneDataFinalStage::PutridStage == kWithTurrets) {
        if (auto* animator = stage.FindOrCache("Putrid").GetBelow<Animator>()) {
            animator->Play("PutridPoint");
            Voice("Putrid", "Warn_Shoot", _center);
        }
    }
}

// Runs one countdown after the other: 1 second of delay, 5 of chasing and 5 of fading, about 11 in
// all.
bool SpinString::IsDone(float dt, SceneDataFinalStage& stage) {
    constexpr float kFadeTime = 5;  // seconds
    _delay -= dt;
    if (_delay > 0) {
        return false;
    }
    _counterGrow -= dt;
    if (_counterGrow > 0) {
        Hunt(dt, stage);
    } else {
        _counterToExit -= dt;
        // kFadeTime equals the start value of `_counterToExit`, so the opacity starts at 1; with
        // 2.5 seconds left it is 0.5.
        _headRenderer->Tint = Pale(Clamp01(_counterToExit / kFadeTime));
    }
    if (_counterToExit > 0) {
        return false;
    }
    GetOff(*_head);
    return true;
}

void SpinString::Hunt(float dt, SceneDataFinalStage& stage) {
    constexpr float kSpeed = 2, kCatchingDistance = 0.1f;  // units per second, units
    constexpr float kSpinAngle = 0.2f;
    _center = MoveTowards(_center, stage.HeroPosition(), kSpeed * dt);
    _head->SetLocalPosition(_center);
    _headRenderer->Tint = {};
    if (Distance(_center, stage.HeroPosition()) > kCatchingDistance) {
        Bullet& bullet = stage.MatterReshaperBullets->Next(_index);
        bullet.Place(_center);
        // `Next` has already updated `_index`. Each bullet is turned by 0.2 radians against the
        // one before, so the directions go round once in about 31 bullets.
        bullet.velocity = Ray(kSpinAngle * static_cast<float>(_index)) * kStartSpeed;
        bullet.caller = this;
    }
}

void SpinString::Update(float dt, SceneDataFinalStage& stage) {
    stage.MatterReshaperBullets->ForEachOfCaller(this, [&](Bullet& bullet) {
        bullet.SpeedUp(1.04f, 1);
        bullet.Move(dt);
    });
}

// The ball doesn't belong to the bullet pool, so it has to be removed on its own.
void SpinString::BulletClear() {
    GetOff(*_head);
}

void SpinString::Destroy() {
    PutridAction::Destroy();
    GetOff(*_head);
}

void SpinString::AddNeeds(StageNeeds& needs) const {
    needs.Add(Use::Object, prefab);
    needs.Add(Use::Object, "FingerPoint");
}

// --- PouringShit ---

void PouringShit::Init(int, SceneDataFinalStage& stage) {
    _root = stage.FindOrCache("Mouth");
    _spriteMouth = _root->GetBelow<host::Sprite>(true);
}

void PouringShit::Enter(SceneDataFinalStage& stage) {
    Voice("Putrid", "Warn_Melee", stage.HeroPosition());
    _duration = 3;
    _fadingDuration = 2;
}

// kHangingTime has to equal the value that Enter gives `_duration`, since their difference is the
// time for the curve.
bool PouringShit::IsDone(float dt, SceneDataFinalStage& stage) {
    constexpr float kHangingTime = 3, kHeightAboveHero = 2;  // seconds, units
    // seconds for which the mouth is invisible before the action ends
    constexpr float kFadedTimeAtEnd = 1.5f;
    // The opacity of the mouth by seconds. The mouth disappears three times before it stays visible.
    static const Curve curve(
        {{0, 0}, {0.5f, 1}, {0.6f, 0}, {0.7f, 1}, {0.8f, 0}, {0.9f, 1}, {1.1f, 0}, {1.2f, 1}});
    float shown = 0;
    if (_duration > 0) {
        _duration -= dt;
        // The animator is fetched just in the frame in which the time runs out, so the clip is
        // started once.
        auto* animator = _duration <= 0 ? _root->GetBelow<Animator>() : nullptr;
        if (animator) {
            animator->Play("", 0, 0);
        }
        _root->SetLocalPosition(stage.HeroPosition() + Vec2{0, kHeightAboveHero});
        shown = curve.At(kHangingTime - _duration);
    } else {
        _fadingDuration -= dt;
        // Falls from 1 to 0 in half a second: with 1.75 seconds left it is (1.75 - 1.5) * 2 = 0.5.
        // Later it is negative, and Clamp01 makes it 0.
        shown = (_fadingDuration - kFadedTimeAtEnd) * 2;
    }
    _spriteMouth->Tint = Pale(Clamp01(shown));
    return _fadingDuration <= 0;
}

void PouringShit::Destroy() {
    PutridAction::Destroy();
    GetOff(*_root);
}

void PouringShit::AddNeeds(StageNeeds& needs) const {
    needs.Add(Use::Object, "Mouth");
}

// --- SummonMinion ---

void SummonMinion::Enter(SceneDataFinalStage&) {
    _duration = 10;
    _durationToSommon = 2;
}

bool SummonMinion::IsDone(float dt, SceneDataFinalStage& stage) {
    constexpr int kCount = 3;
    constexpr float kMonsterSpacing = 0.2f;  // units
    _duration -= dt;
    // The countdown runs inside the condition. Once it has reached 0 the first test fails, so the
    // monsters come a single time.
    if (_durationToSommon > 0 && (_durationToSommon -= dt) <= 0) {
        Voice("Putrid", "Summon", stage.PutridPoint());
        const auto* chosen = RandomChooseNonAlloc(stage.CustomMonsterData());
        MonsterData2& kind = MonsterData2::FindByString(chosen->Key());
        for (int i = 0; i < kCount; ++i) {
            StageMonsters::Instance().Create(
                kind, stage.PutridPoint() - Vec2{0, kMonsterSpacing * static_cast<float>(i)}, "summoned");
        }
    }
    return _duration <= 0;
}

// --- SoulLadders ---

HumanBatteriesArmy::HumanBatteriesArmy(int count) {
    constexpr float kLadderHeight = 0.2f, kLadderWidth = 1;  // units
    Init(kLadderHeight, kLadderWidth, CreateObject("HumanBatteriesLadder"), count);
    for (const auto& soul : Units()) {  // hides the souls until they are needed for a ring
        soul->duration = 0;
        soul->root->SetActive(false);
    }
}

void HumanBatteriesArmy::Step(float dt, ExplodingBlood& blood) {
    Update(dt, [&](Object& soul) { blood.ExplodingBloodEmit(soul.Position().XY()); });
    blood.ExplodingBloodBulletsUpdate(dt);
}

Vec2 HumanBatteriesArmy::LocalPosition(Unit& unit, Vec2 localPosition, float dt) {
    // The opacity from which a soul has a collider, and its speed in units per second.
    constexpr float kMinSolidAlpha = 0.5f, kSpeed = 0.2f;
    // At an opacity of exactly 0.5 the collider is still off.
    unit.collider->SetEnabled(unit.spriteRenderer->Tint.a > kMinSolidAlpha);
    return localPosition + unit.direction * (kSpeed * dt);
}

// Has to run before Enter, Update and the methods that clean up, which use `_humanBatteries`
// without a test.
void SoulLadders::Init(int, SceneDataFinalStage&) {
    constexpr int kSoulCount = 20;
    _humanBatteries = std::make_unique<HumanBatteriesArmy>(kSoulCount);
    _explodingBlood.ExplodingBloodBulletsInit();
}

void SoulLadders::Enter(SceneDataFinalStage&) {
    _humanBatteries->EmitCircleBattery();
    _delayToExit = 10;
}

bool SoulLadders::IsDone(float dt, SceneDataFinalStage&) {
    _delayToExit -= dt;
    return _delayToExit <= 0;
}

void SoulLadders::Update(float dt, SceneDataFinalStage&) {
    _humanBatteries->Step(dt, _explodingBlood);
}

void SoulLadders::BulletClear() {
    _humanBatteries->Clear();
    _explodingBlood.Clear();
}

void SoulLadders::Destroy() {
    PutridAction::Destroy();
    _humanBatteries->Destroy();
}

// Uses no state of the object, so BatteryArmy can call it on a temporary one.
void SoulLadders::AddNeeds(StageNeeds& needs) const {
    for (std::string_view soul : quastel::HumanBatteries::Templates) {
        needs.Add(Use::Object, soul);
    }
}

}  // namespace pellorin::final_boss
