/*
 * Shoots the king's bullets from pools that each attack obtains for itself. The clip attacks act
 * in OnEnable: one shoots at once, the other hands over to a component that keeps shooting rings
 * from FixedUpdate. The charged shot is made of timeline steps, which get their pool in Init, set
 * their starting values in Enter and do their work in UpdateWith. Its two steps depend on each
 * other: charging turns the arm and stops the king's own movement, and the spray then reads its
 * direction from that arm and lets the king go at its end.
 */
#include "bullets/grill_guns.h"

#include "bullets/boss_pools.h"
#include "bullets/grill_bullets.h"
#include "components/game/voice.h"
#include "framework/geometry.h"
#include "host/base/random.h"
#include "monsters/targets.h"
#include "scene/battle_area.h"

namespace pellorin {
namespace {

constexpr const char *kHand = "HandRotationRoot", *kGun = "HandRotationRoot/Gunpoint";

Vec2 GunOf(const Monster& monster) {
    return monster.FindPart(kGun)->Position().XY();
}

// Turns the king's arm towards the hero. Returns the direction in degrees.
float Aim(const Monster& monster) {
    Object& hand = *monster.FindPart(kHand);
    const float degree = Degree(HeroPlace() - hand.Position().XY());
    hand.SetAngles({0, 0, degree});
    return degree;
}

// Shoots rings of bullets as long as its object is active. HellBurst uses it.
class HellBurstMono : public Component {
public:
    Ref<pellorin::Monster> Monster;

    void Start() override {
        _bulletHellManager = MakeBossPool<BulletManagerDamping>(*Monster, kGrillOrb, 1000);
        _bulletHellManager->min = 1;
    }
    void FixedUpdate(float dt) override {
        constexpr int kBulletsPerRing = 30;
        constexpr float kRingInterval = 0.2f, kSpeed = 5;
        _time += dt;
        _counter -= dt;
        if (_counter > 0) {
            return;
        }
        // Time left over is dropped, so a step shoots at most one ring. The counter starts at 0,
        // so the first step already shoots.
        _counter = kRingInterval;
        const Vec2 gun = Owner().Position().XY();
        // The gap swings between 20 and 60 degrees, once in about 6.3 seconds. With a gap of 40
        // the bullets are 320 / 30 = 10.7 degrees apart: the first flies 20 degrees to one side of
        // the hero, the last 30.7 degrees to the other.
        const float aim = Degree(HeroPlace() - gun), gap = std::sin(_time) * 20 + 40;
        for (int i = 0; i < kBulletsPerRing; ++i) {
            const float degree = aim + gap / 2 + (360 - gap) / kBulletsPerRing * static_cast<float>(i);
            _bulletHellManager->Emit(gun, Rotate({1, 0}, degree) * kSpeed, {}, degree);
        }
    }

private:
    std::shared_ptr<BulletManagerDamping> _bulletHellManager;
    float _time = 0, _counter = 0;  // seconds since the start; seconds until the next ring
};

}  // namespace

// --- Single shots and rings ---

void BossGrillMachineGun::Initialize() {
    _bulletHellManager = MakeBossPool<BulletHellManagerLinner>(*Monster, kGrillShot, 30);
    // OnEnable takes its sparks from this shared pool, so it must exist before the first shot.
    BossGrillFireOrb::CreateNoiseBullets(*Monster);
}

void BossGrillMachineGun::OnEnable() {
    constexpr int kSparks = 30;
    constexpr float kSpeed = 5, kSparkAngleStep = 12;  // units per second; degrees
    // The arm turns first, because the muzzle is a child of the arm and moves with it.
    const float aim = Aim(*Monster);
    const Vec2 gun = GunOf(*Monster);
    _bulletHellManager->Emit(gun, Rotate({1, 0}, aim) * kSpeed, {}, aim);
    // 30 sparks at steps of 12 degrees close the circle: the last one flies at 348 degrees.
    for (int i = 0; i < kSparks; ++i) {
        BossGrillFireOrb::bulletManagerNoize->Emit(gun,
                                                   Rotate({1, 0}, kSparkAngleStep * static_cast<float>(i)));
    }
}

void BossGrillMachineGun::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Muzzle, Path);
    needs.Add(BodyUse::Limb, kHand);
    needs.Add(BodyUse::Limb, kGun);
    needs.Add(BodyUse::Bullet, kGrillShot);
    needs.Add(BodyUse::Bullet, kGrillSpark);
}

void HellBurst::OnEnable() {
    // Start already reads Monster, so this relies on Start running after the assignment and not
    // inside GetOrAdd. When the part is turned on again, the component that is already there is
    // used again.
    Transform->GetOrAdd<HellBurstMono>().Monster = Monster;
}

void HellBurst::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Muzzle, Path);
    needs.Add(BodyUse::Bullet, kGrillOrb);
}

// --- The charged shot ---

void GunStep::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Limb, kGun);
    needs.Add(BodyUse::Bullet, kGrillShot);
    needs.Add(BodyUse::Bullet, kGrillSpark);
}

// Also serves as the normal end of the charged shot, whose Exit calls it.
void GunStep::CutOff() {
    Monster->StopMoving = false;
}

void GunStep::FollowHero(float side) {
    constexpr Vec2 kOffsetFromHero{2, 1.2f};
    constexpr float kFollowFraction = 0.2f;  // fraction of the remaining distance in each frame
    const Vec2 target = HeroPlace() + Vec2{kOffsetFromHero.x * side, kOffsetFromHero.y};
    // Each call covers a fifth of the way that is left: a distance of 5 shrinks to 4, then to 3.2.
    // The king thus trails a moving hero smoothly.
    Monster->SetWorldPosition(Lerp(Monster->WorldPosition(), target, kFollowFraction));
    Monster->SetGravityScale(0);
    Monster->SetCollideWithSolid(false);
    Monster->FaceToTarget(0);
}

namespace {

constexpr int kGatheredSparks = 100;

}  // namespace

void BossGrillCharging::Init() {
    // Pull addresses the bullets by index up to kGatheredSparks, so the pool must have at least
    // that many places.
    _bulletHellManager = MakeBossPool<BulletManagerDamping>(*Monster, kGrillSpark, kGatheredSparks);
    _bulletHellManager->min = 2;
}

void BossGrillCharging::Enter() {
    _count = kGatheredSparks;
    // The side is chosen once, so the king doesn't swing across when the hero runs past under him.
    _mirrorScaler = HeroPlace().x < Monster->WorldPosition().x ? 1.0f : -1.0f;
    // Nothing in this class clears the flag at the normal end of the step, so the king stays held
    // until the charged shot ends or CutOff is called.
    Monster->StopMoving = true;
}

void BossGrillCharging::UpdateWith(float) {
    FollowHero(_mirrorScaler);
    // Aims after the move, because the angle is measured from the arm's new position.
    Aim(*Monster);
    if (_count > 0) {
        Gather();
    }
    Pull();
}

// Bullets enter the screen at its top edge and from both sides.
void BossGrillCharging::Gather() {
    const Vec2 low = BattleArea::DownLeft, high = BattleArea::UpRight;
    // While the count falls, the place on the top edge runs from right to left, the one on the
    // right edge climbs from the middle to the top, and the one on the left edge sinks from the
    // top to the middle.
    const float part = static_cast<float>(_count) / kGatheredSparks, middle = (low.y + high.y) / 2;
    for (Vec2 place :
         {Vec2{std::lerp(low.x, high.x, part), high.y}, Vec2{high.x, std::lerp(high.y, middle, part)},
          Vec2{low.x, std::lerp(middle, high.y, part)}}) {
        _bulletHellManager->Emit(place, {});
        // Three bullets per call take the count from 100 over 97 down to 1 and then to -2, so the
        // caller must test for more than 0, not for exactly 0.
        --_count;
    }
}

// The gathered bullets fly around the gun, and bounce off the edges of the screen.
void BossGrillCharging::Pull() {
    constexpr float kPullForce = 5, kRingRadius = 0.1f, kEdgeMargin = 0.3f;
    const Vec2 gun = GunOf(*Monster), edge{kEdgeMargin, kEdgeMargin};
    const Vec2 low = BattleArea::DownLeft + edge, high = BattleArea::UpRight - edge;
    for (int i = 0; i < kGatheredSparks; ++i) {
        const auto bullet = static_cast<size_t>(i);
        const Vec2 place = _bulletHellManager->Position[bullet];
        Vec2& velocity = _bulletHellManager->Velocity[bullet];
        Vec2& pull = _bulletHellManager->Acceleration[bullet];
        // Each bullet has its own target on a small circle round the gun, 3.6 degrees from the
        // next: bullet 25 aims for the point at 90 degrees.
        const Vec2 target =
            gun + Rotate({1, 0}, 360.0f / kGatheredSparks * static_cast<float>(i)) * kRingRadius;
        // The pull is equally strong at any distance, so bullets overshoot the gun and swing back.
        pull = (target - place).Normalized() * kPullForce;
        // Only a bullet that still flies outwards is turned round; otherwise one that is still
        // beyond the margin in the next frame would be turned outwards again. New bullets start on
        // the edge, beyond the margin, but without speed, so they are simply pulled in.
        if ((place.x > high.x && velocity.x > 0) || (place.x < low.x && velocity.x < 0)) {
            velocity.x = -velocity.x;
            pull = {};
        }
        if ((place.y > high.y && velocity.y > 0) || (place.y < low.y && velocity.y < 0)) {
            velocity.y = -velocity.y;
            pull = {};
        }
    }
}

void BossGrillChargedShot::Init() {
    _bulletManager = MakeBossPool<BulletHellManagerLinner>(*Monster, kGrillShot, 300);
}

void BossGrillChargedShot::Enter() {
    constexpr float kInitialAngle = 5;
    _place = Monster->WorldPosition();
    _degreeAngle = kInitialAngle;
    // The direction comes from the arm as it points now, not from the hero, and stays fixed, so
    // the hero can run out of the spray.
    _start = Degree(GunOf(*Monster) - Monster->FindPart(kHand)->Position().XY());
    Voice(Monster->Asset.ID, "Shoot_0", _place);
}

void BossGrillChargedShot::UpdateWith(float dt) {
    constexpr int kShotCount = 7;
    constexpr float kWideningSpeed = 10, kSpeed = 5;  // degrees per second; units per second
    // Put back in each frame, so that nothing else can shift the king while he sprays.
    Monster->SetWorldPosition(_place);
    // The spray widens from 5 degrees on either side to 15 after one second.
    _degreeAngle += kWideningSpeed * dt;
    for (int i = 0; i < kShotCount; ++i) {
        const float degree = _start + RandomRange(-_degreeAngle, _degreeAngle);
        _bulletManager->Emit(GunOf(*Monster), Rotate({1, 0}, degree) * kSpeed, {}, degree);
    }
}

}  // namespace pellorin
