#include "content/monsters/poison.h"

#include <cmath>
#include <string>
#include <utility>

#include "content/paper/figure.h"
#include "framework/layers.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;

constexpr float kGroundHeight = -0.17f;  // height of the ground, relative to the turret's position
// In units. kWidthBehind is how much of the room is behind the turret.
constexpr float kRoomWidth = 7.44f, kWidthBehind = 0.85f;
constexpr float kRiseTime = 2.5f;       // seconds until the poison has risen
constexpr float kPoisonHeight = 0.62f;  // units above the ground
// In units. kFirstDistance: from the turret to the first platform, which reaches below the tin can in which
// the turret sits. kDistance: from one platform to the next.
constexpr float kFirstDistance = 1, kDistance = 1.3f;
// Heights of the platforms in units. From the ground, the hero can only jump onto the low platforms.
constexpr float kLowHeight = 0.8f, kHighHeight = 1.2f;
// Index of the high platform. It isn't the last one, because a hero on the ground behind the last platform
// must be able to jump onto it. Otherwise he couldn't get out of the poison.
constexpr int kHighIndex = 1;
constexpr float kTinRiseHeight = 0.45f;  // how far the poison lifts the turret in its tin, in units
constexpr Vec2 kBoardSize{1.24f, 0.1f};
constexpr float kWalkingLine = 0.09f;  // how high above the middle of a platform the hero walks, in units
constexpr int kPlatformCount = 4, kPoisonOrder = 14;
constexpr int kBehindFight = -6;  // behind the fighters, but in front of the background of the spell card

// Moves the poison so that it begins at the wall. This is needed because the poison's place is relative to
// the turret, and blows may have pushed the turret.
class BeginsAtWall : public host::Component {
public:
    void Start() override {
        constexpr Vec2 kOverGround{0, 1.5f};
        // in units; if the wall is farther away than this, it belongs to another room
        constexpr float kMaxPush = 0.6f;
        const Vec2 place = Owner().Position().XY();
        const host::RayHit wall =
            host::CastRay(place + kOverGround, {-1, 0}, kRoomWidth, redev::GroundFilter);
        const float x = wall.Point.x + kRoomWidth - kWidthBehind;
        if (wall && std::abs(x - place.x) < kMaxPush) {
            Owner().SetPosition(Vec2{x, place.y});
        }
    }
};

Object& Part(Object& parent, std::string_view name, Vec2 place) {
    Object& part = host::CreateObject(name, &parent);
    part.SetLocalPosition(place);
    return part;
}

void BuildPlatform(Object& prefab, int number) {
    Object& platform = Part(prefab, "Platform" + std::to_string(number), {});
    auto& look = platform.Add<host::Sprite>();
    look.Show("boss/meat_turret/platform_" + std::to_string(number));
    look.Order = kPoisonOrder - 1;
    platform.Add<host::Body>().Kind = host::BodyKind::Kinematic;
    auto& board = platform.Add<host::BoxCollider>();
    board.Size = kBoardSize;
    board.Offset = {0, kWalkingLine - kBoardSize.y / 2};
    platform.Add<host::OneWayPlatform>();
    platform.SetActive(false);
}

// Most of the poison is drawn behind the hero, and an almost transparent layer in front of him, as in a pond.
// So players can see him well.
void BuildWater(Object& rig) {
    constexpr int kSheets = 4;
    // How far the poison continues behind the turret, in units. A gate like a throat stands there and hides
    // the poison's end.
    constexpr float kUnderLips = 0.35f;
    constexpr float kSheetWidth = (kRoomWidth + kUnderLips) / kSheets;
    // Neighbouring images of the poison overlap by this, in units. Otherwise players would see gaps between
    // them.
    constexpr float kOverlap = 0.02f;
    constexpr float kFloorThickness = 0.08f;  // in units; the poison begins on top of the floor
    // Drawing order and opacity of each layer.
    constexpr std::pair<int, float> kLayers[] = {{kBehindFight, 1}, {kPoisonOrder, 0.18f}};
    Object& water = Part(rig, "PoisonWater", {0, kGroundHeight + kFloorThickness});
    for (int i = 0; i < kSheets; ++i) {
        const float x = (static_cast<float>(i) + 0.5f) * kSheetWidth - kWidthBehind - kUnderLips;
        for (const auto& [order, alpha] : kLayers) {
            Object& sheet = AddSheet(water, "Sheet", "boss/meat_turret/poison", {}, order);
            auto& look = *sheet.Get<host::Sprite>();
            look.Tint.a = alpha;
            const Vec2 drawn = look.Image->WorldArea().Size();
            const float height = drawn.y - kFloorThickness;
            sheet.SetLocalPosition({x, height / 2});
            sheet.SetLocalScale({(kSheetWidth + kOverlap) / drawn.x, height / drawn.y, 1});
        }
    }
    Object& trigger =
        Part(water, "TriggerAttack", {kRoomWidth / 2 - kWidthBehind, kPoisonHeight / 2 - kFloorThickness});
    auto& box = trigger.Add<host::BoxCollider>();
    box.IsTrigger = true;
    box.Size = {kRoomWidth, kPoisonHeight - 0.04f};
    trigger.SetActive(false);
}

}  // namespace

void BuildPoison(Object& rig) {
    rig.Add<BeginsAtWall>();
    BuildWater(rig);
    Object& platforms = Part(rig, "Platforms", {0, kGroundHeight});
    host::Clip rises("Poison rises"), floats("Poison stands");
    rises.Scale("PoisonWater", {{0, {1, 0}}, {kRiseTime, {1, 1}}}, host::Between::Straight);
    rises.Switch("PoisonWater/TriggerAttack", kRiseTime);
    floats.Loops().Scale("PoisonWater", {{0, {1, 1}}, {1.5f, {1, 0.93f}}, {3, {1, 1}}});
    floats.Switch("PoisonWater/TriggerAttack", 0);
    Part(platforms, "Tin", {});
    rises.Move("Platforms/Tin", {{0, {}}, {kRiseTime, {0, kTinRiseHeight}}}, host::Between::Straight);
    floats.Move("Platforms/Tin",
                {{0, {0, kTinRiseHeight}}, {1.5f, {0, kTinRiseHeight - 0.05f}}, {3, {0, kTinRiseHeight}}});
    for (int i = 0; i < kPlatformCount; ++i) {
        const std::string name = "Platform" + std::to_string(i + 1);
        const float x = kFirstDistance + kDistance * static_cast<float>(i);
        const float y = (i == kHighIndex ? kHighHeight : kLowHeight) - kWalkingLine;
        Part(platforms, name, {x, 0});
        rises.Move("Platforms/" + name, {{0, {x, -kWalkingLine - 0.02f}}, {kRiseTime, {x, y}}},
                   host::Between::Straight);
        floats.Move("Platforms/" + name, {{0, {x, y}}, {1.5f, {x, y - 0.05f}}, {3, {x, y}}});
        BuildPlatform(*rig.Parent(), i + 1);
    }
    // The name "Poison" is already used by the animator plan for the drops over poisoned fighters.
    host::AnimatorPlan plan("Poison of the turret");
    plan.State("Rises", host::KeepClip(rises)).GoAtEnd("Stands");
    plan.State("Stands", host::KeepClip(floats));
    rig.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

}  // namespace content
