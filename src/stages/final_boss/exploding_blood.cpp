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
constexpr int kBulletCount = 500;
constexpr int kBurstCount = 13, kSpiralCount = 29;
constexpr float kSpiralAngle = kFullTurn / 23;
// Speed of a bullet in units per second, and the fraction of its speed that remains after each frame.
constexpr float kSpeed = 5, kSpeedKeptPerFrame = 0.9f;
constexpr float kBulletLifetime = 1;  // how long a bullet is visible, in seconds
constexpr float kFadingSpeed = 2;     // opacity that a bullet loses per second, in its last half second

constexpr float kDriftSpeed = 0.1f;  // how fast a soul moves, in units per second
// A soul can only hit while its opacity is above `kMinSolidAlpha`, and not in the last `kTimeWithoutCollider`
// seconds before it disappears.
constexpr float kMinSolidAlpha = 0.5f, kTimeWithoutCollider = 0.6f;

constexpr int kFloorCount = 3;
constexpr float kFloorInterval = 5;  // seconds between two platforms

}  // namespace

// --- ExplodingBlood ---

void ExplodingBlood::ExplodingBloodBulletsInit() {
    _bullets = std::make_shared<BulletPool>(kBlood, kBulletCount);
}

void ExplodingBlood::ExplodingBloodEmit(Vec2 position) {
    _position = position;
    _count = kSpiralCount;
    _direction = RandomValue() > 0.5f ? 1 : -1;
    for (int i = 0; i < kBurstCount; ++i) {
        Launch(position, RandomInDisc() * kSpeed);
    }
}

void ExplodingBlood::Launch(Vec2 position, Vec2 velocity) {
    Bullet& bullet = _bullets->Next(_bulletIndex);
    bullet.Place(position);
    bullet.velocity = velocity;
    bullet.Size = 0.5f + 0.5f * RandomValue();
    bullet.duration = kBulletLifetime;
    _theta += static_cast<float>(_direction) * kSpiralAngle;
}

void ExplodingBlood::ExplodingBloodBulletsUpdate(float dt) {
    if (_count > 0) {  // shoots one bullet of the spiral in each frame
        --_count;
        Launch(_position, Ray(_theta) * kSpeed);
    }
    for (Bullet& bullet : _bullets->Bullets()) {
        if (bullet.duration > 0) {
            bullet.duration -= dt;
            bullet.velocity *= kSpeedKeptPerFrame;
            bullet.Move(dt);
            const float shown = Clamp01(bullet.duration * kFadingSpeed);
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
    unit.collider->SetEnabled(unit.spriteRenderer->Tint.a > kMinSolidAlpha &&
                              unit.duration > kTimeWithoutCollider);
    return localPosition + unit.direction * (dt * kDriftSpeed);
}

// --- SoulPlatform ---

// Destroys the platforms while `_explodingBlood` still exists, because their souls burst now and need it.
SoulPlatform::~SoulPlatform() {
    for (const Ref<Object>& floor : _instance) {
        if (floor) {
            DestroyNow(floor.Get());
        }
    }
}

void SoulPlatform::Init(int, SceneDataFinalStage& stage) {
    _explodingBlood.ExplodingBloodBulletsInit();
    for (int i = 0; i < kFloorCount; ++i) {
        Object& floor = *_instance.emplace_back(Copy(stage.FindOrCache(kFloor)));
        if (auto* souls = floor.GetBelow<quastel::Souls>(true)) {
            souls->OnEnd = [this](Object& soul) { _explodingBlood.ExplodingBloodEmit(soul.Position().XY()); };
        }
    }
}

bool SoulPlatform::IsDone(float dt, SceneDataFinalStage& stage) {
    _interval -= dt;
    if (_interval <= 0) {
        _interval = kFloorInterval;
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
