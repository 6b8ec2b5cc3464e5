#include "content/monsters/rigs.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <limits>
#include <utility>
#include <vector>

#include "content/monsters/poison.h"
#include "content/older/bosses/fires.h"
#include "content/paper/figure.h"
#include "framework/layers.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/base/log.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/physics/physics.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;

constexpr int kOrder = 11;

// Returns whether this place is inside the ground or a wall. Planks don't count.
bool IsInRock(Vec2 place) {
    static std::vector<host::Collider*> found;  // static, to reuse its memory
    found.clear();
    host::OverlapPoint(place, found, redev::GroundFilter);
    return std::ranges::any_of(
        found, [](const host::Collider* ground) { return !ground->Owner().Get<host::OneWayPlatform>(); });
}

// Hides a ball while it is inside a wall, and lets it burst on the floor. Otherwise the player would see it
// sink into the ground, and fall on below the floor. The ball is whole again in the next volley.
class BurstsOnFloor : public host::Component {
public:
    void LateUpdate(float) override {
        constexpr int kPieces = 5;
        // In units. If the ball has moved farther in one frame, it has jumped to its next start.
        constexpr float kMaxFall = 1;
        const Vec2 place = Owner().Position().XY();
        const float fallen = std::exchange(_height, place.y) - place.y;
        if (std::abs(fallen) > kMaxFall) {
            _floor = kNoFloor;
        } else if (fallen > 0 && place.y > _floor) {
            const Vec2 before{place.x, place.y + fallen};
            if (const host::RayHit hit = host::CastRay(before, {0, -1}, fallen, redev::GroundFilter)) {
                _floor = hit.Point.y;
                Owner().Get<host::Particles>()->EmitAt(hit.Point, kPieces);
            }
        }
        const bool hasBurst = place.y <= _floor;
        Owner().Find("Ball")->Get<host::Sprite>()->SetEnabled(!hasBurst && !IsInRock(place));
        if (hasBurst) {
            Owner().Get<host::Collider>()->SetEnabled(false);
        }
    }

private:
    static constexpr float kNoFloor = std::numeric_limits<float>::lowest();
    float _height = 0;        // in the last frame
    float _floor = kNoFloor;  // height at which the ball has burst
};

// Builds one of the sixteen balls of a volley. The ball appears, glides to its place in a block of balls,
// waits there, and glides on. While it doesn't glide it is pale and harmless. Otherwise a hero who was
// stunned by one ball would also be hit by those that wait beside it.
void BuildNodeBullet(Object& ball) {
    constexpr float kPopTime = 0.5f, kPulseTime = 0.6f, kRadius = 0.13f;
    constexpr int kBehindHero = 4;  // behind the hero, so that players can always see him among the balls
    constexpr host::Color kPale{1, 1, 1, 0.4f};
    AddSheet(ball, "Ball", "bullet/soft_big", {}, kBehindHero);
    auto& touch = ball.Add<host::CircleCollider>();
    touch.Size = kRadius;
    touch.IsTrigger = true;
    touch.SetEnabled(false);
    host::CreateObject("[StartMoving]", &ball).SetActive(false);
    Clip appears("Ball pops up"), glides("Ball glides"), waits("Ball waits");
    appears.Scale("Ball", {{0, {}}, {0.3f, {1.3f, 1.3f}}, {kPopTime, {1, 1}}})
        .Switch("[StartMoving]", kPopTime)
        .Lasts(kPopTime + 0.1f);
    glides.Scale("Ball", {{0, {1, 1}}}).Drive("Ball", &host::Sprite::Tint, {{0, host::Color{}}});
    waits.Loops().Scale("Ball", {{0, {1, 1}}, {kPulseTime / 2, {1.12f, 1.12f}}, {kPulseTime, {1, 1}}});
    for (Clip* rests : {&appears, &waits}) {
        rests->Enable<host::Collider>("", 0, 0).Drive("Ball", &host::Sprite::Tint, {{0, kPale}});
    }
    glides.Enable<host::Collider>("", 0);
    host::AnimatorPlan plan("Node bullet");
    plan.State("BulletSpawn", KeepClip(std::move(appears)));
    plan.State("BulletMoving", KeepClip(std::move(glides)));
    plan.State("BulletIdle", KeepClip(std::move(waits)));
    ball.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
    auto& pieces = ball.Add<host::Particles>();
    pieces.Image = host::FindPicture("bullet/soft_small");
    pieces.Order = kBehindHero;
    pieces.PlayOnEnable = false;
    pieces.Life = {0.25f, 0.45f};
    pieces.Speed = {1.5f, 3.5f};
    pieces.Direction = {30, 150};
    pieces.Pull = {0, -8};
    pieces.EndSize = 0.3f;
    ball.Add<BurstsOnFloor>();
}

// Builds one of forty waves that are side by side. The wave rises, its upper edge hurts for a moment, and
// then the wave sinks. All together look like one wave that rolls through the room.
void BuildSilverWave(Object& wave) {
    constexpr float kWaveHeight = 1.55f, kLipHeight = 0.3f;  // units
    // Height of the wave's origin above the surface of the silver, in units. DroneBossSpellCard3 places the
    // wave 0.763 above the object "Ground", which is 0.7 below that surface.
    constexpr float kAboveGround = 0.063f;
    constexpr float kSwellTime = 0.6f, kHurtTime = 0.3f, kLoopTime = 2.4f;  // seconds
    constexpr Vec2 kHidden{0, -kAboveGround - kWaveHeight - 0.1f}, kSign{0, kHidden.y + 0.2f},
        kHigh{0, kHidden.y + 0.1f + kLipHeight};
    Object& sheet = AddSheet(wave, "Wave", "boss/drone_boss/silver_wave", {}, -12);
    sheet.SetLocalPosition(kHidden);
    Object& lip = host::CreateObject("Lip", &wave);
    lip.SetLocalPosition({0, -kAboveGround + kLipHeight / 2});
    auto& touch = lip.Add<host::BoxCollider>();
    touch.Size = {0.16f, kLipHeight};
    touch.IsTrigger = true;
    lip.SetActive(false);
    Clip rolls("Silver rolls");
    rolls.Loops().Lasts(kLoopTime);
    rolls.Move("Wave", {{0, kHidden},
                        {0.2f, kSign},
                        {kSwellTime - 0.08f, kSign},
                        {kSwellTime, kHigh},
                        {kSwellTime + kHurtTime, kHigh},
                        {kSwellTime + kHurtTime + 0.3f, kHidden},
                        {kLoopTime, kHidden}});
    rolls.Switch("Lip", kSwellTime, kSwellTime + kHurtTime);
    host::AnimatorPlan plan("Silver wave");
    plan.State("Waits");
    plan.State("SilverWave", KeepClip(std::move(rolls)));
    wave.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// Builds a saw blade that rolls, and bounces a little on the ground.
void BuildSaw(Object& saw) {
    constexpr float kRadius = 0.24f;
    // in this layer the saw passes through fighters, but still hurts them
    saw.Layer = redev::FallingLayer;
    AddSheet(saw, "Blade", "boss/cone/saw", {}, kOrder);
    auto& body = saw.Add<host::Body>();
    body.Bounciness = 0.55f;
    body.Friction = 0;
    body.SpinDrag = 0;
    saw.Add<host::CircleCollider>().Size = kRadius;
    auto& teeth = host::CreateObject("Attack", &saw).Add<host::CircleCollider>();
    teeth.Size = kRadius;
    teeth.IsTrigger = true;
}

// Builds a net on the floor. First it glows, and then it is electric for a moment.
void BuildElectricNet(Object& net) {
    constexpr Vec2 kSize{2.1f, 0.3f};                    // units
    constexpr float kGlowTime = 0.8f, kHurtTime = 0.5f;  // seconds
    const auto lay = [&](std::string_view name, std::string_view picture) {
        const host::Area drawn = host::FindPicture(picture)->WorldArea();
        Object& sheet = AddSheet(net, name, picture, {}, kOrder);
        const Vec2 scale{kSize.x / drawn.Size().x, kSize.y / drawn.Size().y};
        sheet.SetLocalScale({scale.x, scale.y, 1});
        sheet.SetLocalPosition({-drawn.Center().x * scale.x, kSize.y / 2 - drawn.Center().y * scale.y, 0});
        sheet.SetActive(false);
    };
    lay("Glow", "stage/laser_aim");
    lay("Current", "fx/beam");
    auto& touch = net.Add<host::BoxCollider>();
    touch.Size = kSize;
    touch.Offset = {0, kSize.y / 2};
    touch.IsTrigger = true;
    touch.SetEnabled(false);
    host::AnimatorPlan plan("Electric net");
    plan.Trigger("Trigger");
    plan.State("Waits").Go("Shocks", {{"Trigger"}});
    plan.State("Shocks", KeepClip(Clip("Net shocks")
                                      .Switch("Glow", 0, kGlowTime)
                                      .Switch("Current", kGlowTime, kGlowTime + kHurtTime)
                                      .Enable<host::Collider>("", kGlowTime, kGlowTime + kHurtTime)
                                      .Lasts(kGlowTime + kHurtTime + 0.1f)))
        .GoAtEnd("Waits");
    net.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

struct Rig {
    std::string_view Name;
    void (*Build)(Object& rig);
};
constexpr Rig kRigs[] = {
    {"NodeBullet", BuildNodeBullet},
    {"SilverWave", BuildSilverWave},
    {"RigidSaw", BuildSaw},
    {"SpellCard_ElectricNet", BuildElectricNet},
    {"GroundFireSpawner", elders::AddGroundFires},
    {"PlatformAnimator", BuildPoison},
};

}  // namespace

void BuildRig(Object& prefab, std::string_view name) {
    const auto* rig = std::ranges::find(kRigs, name, &Rig::Name);
    if (rig == std::end(kRigs)) {
        host::LogError("nobody builds this for a spell card", name);
        return;
    }
    Object& made = host::CreateObject(name, &prefab);
    made.SetActive(false);
    rig->Build(made);
}

}  // namespace content
