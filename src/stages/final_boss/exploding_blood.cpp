#include "stages/final_boss/exploding_blood.h"

#include "framework/collections.h"
#include "host/base/random.h"
#include "host/scene/scene.h"
#include "stages/final_boss/aim.h"
#include "stages/final_boss/final_stage.h"

namespace pellorin::final_boss {
namespace {

constexpr const char *kBlood = "Lab_VirusDrone_Bullet_00001",
                     *kFloor = "FinalBossStage02_BlackBloodFloor_0000";
constexpr int kBullets = 500;
constexpr int kAtOnce = 13, kInSpiral = 29;
constexpr float kStep = kFullTurn / 23;
constexpr float kSpeed = 5, kBrakes = 0.9f;  // units per second; fraction of the speed left after each frame
constexpr float kLives = 1;                  // seconds for which a bullet flies
constexpr float kPaleness = 2;               // a bullet fades in its last half second

constexpr float kDrift = 0.1f;                          // speed of a soul, in units per second
constexpr float kClearlySeen = 0.5f, kCrumbles = 0.6f;  // no collider below this alpha or these seconds left

constexpr int kFloors = 3;
constexpr float kFloorEvery = 5;  // seconds

}  // namespace

// --- ExplodingBlood ---

void ExplodingBlood::ExplodingBloodBulletsInit() {
    _bullets = std::make_shared<BulletPool>(kBlood, kBullets);
}

void ExplodingBlood::ExplodingBloodEmit(Vec2 position) {
    _position = position;
    _count = kInSpiral;
    _direction = RandomValue() > 0.5f ? 1 : -1;
    for (int i = 0; i < kAtOnce; ++i) {
        Launch(position, RandomInDisc() * kSpeed);
    }
}

void ExplodingBlood::Launch(Vec2 position, Vec2 velocity) {
    Bullet& bullet = _bullets->Next(_bulletIndex);
    bullet.Place(position);
    bullet.velocity = velocity;
    bullet.Size = 0.5f + 0.5f * RandomValue();
    bullet.duration = kLives;
    _theta += static_cast<float>(_direction) * kStep;
}

void ExplodingBlood::ExplodingBloodBulletsUpdate(float dt) {
    if (_count > 0) {  // one bullet leaves in each frame
        --_count;
        Launch(_position, Ray(_theta) * kSpeed);
    }
    for (Bullet& bullet : _bullets->Bullets()) {
        if (bullet.duration > 0) {
            bullet.duration -= dt;
            bullet.velocity *= kBrakes;
            bullet.Move(dt);
            const float shown = Clamp01(bullet.duration * kPaleness);
            bullet.Tint = {shown, shown, shown, shown};
        }
        if (bullet.duration <= 0) {
            bullet.active = false;
        }
    }
}

void ExplodingBlood::Clear() {
    _count = 0;
    _bullets->ClearBullets();
    for (Bullet& bullet : _bullets->Bullets()) {
        bullet.duration = 0;
    }
}

void ExplodingBlood::Destroy() {
    _bullets->Destroy();
}

// --- HumanBatteriesForLadders ---

Vec2 HumanBatteriesForLadders::LocalPosition(Unit& unit, Vec2 localPosition, float dt) {
    unit.collider->SetEnabled(unit.spriteRenderer->Tint.a > kClearlySeen && unit.duration > kCrumbles);
    return localPosition + unit.direction * (dt * kDrift);
}

// --- SoulPlatform ---

// Destroys the platforms first, because their souls use `_explodingBlood` when they burst.
SoulPlatform::~SoulPlatform() {
    for (const Ref<Object>& floor : _instance) {
        if (floor) {
            DestroyNow(floor.Get());
        }
    }
}

void SoulPlatform::Init(int, SceneDataFinalStage& stage) {
    _explodingBlood.ExplodingBloodBulletsInit();
    for (int i = 0; i < kFloors; ++i) {
        Object& floor = *_instance.emplace_back(Copy(stage.FindOrCache(kFloor)));
        if (auto* souls = floor.GetBelow<quastel::Souls>(true)) {
            souls->OnEnd = [this](Object& soul) { _explodingBlood.ExplodingBloodEmit(soul.Position().XY()); };
        }
    }
}

bool SoulPlatform::IsDone(float dt, SceneDataFinalStage& stage) {
    _interval -= dt;
    if (_interval <= 0) {
        _interval = kFloorEvery;
        stage.ChangePutridPose();
        Object& floor = *NextLooply(_instance, _index);
        floor.SetPosition(stage.HeroPosition() - Vec2{0, 1});
        floor.SetLocalScale({RandomValue() < 0.5f ? -1.0f : 1.0f, 1, 1});
        floor.SetActive(false);
        floor.SetActive(true);
    }
    return CooldownCounter <= 0;
}

void SoulPlatform::Update(float dt, SceneDataFinalStage&) {
    _explodingBlood.ExplodingBloodBulletsUpdate(dt);
}

}  // namespace pellorin::final_boss
