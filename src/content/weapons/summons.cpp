// Fire and puddles of oil on the ground, and flashes on monsters that a blade has cut.

#include <cmath>

#include "content/hero/fight_looks.h"
#include "content/weapons/weapon_kinds.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/physics/physics.h"
#include "monsters/targets.h"

namespace content {

host::Object& AddFire(host::Object& root, std::string_view name, float size, float seconds, float hurts) {
    constexpr host::Vec2 kReach{0.7f, 1.5f};
    constexpr float kFlickerTime = 0.1f;  // seconds between two flickers
    host::Object& fire = AddChild(root, name);
    auto& heat = AddChild(fire, "Blast").Add<host::BoxCollider>();
    heat.IsTrigger = true;
    heat.Size = kReach * size;
    heat.Offset = {0, heat.Size.y / 2};
    host::Clip burns(root.Name() + " " + std::string(name));
    burns.Lasts(seconds).Switch("Blast", 0, hurts);
    for (const int phase : {0, 1}) {
        const std::string flame = "Flame_" + std::to_string(phase);
        AddPicture(fire, flame, phase == 0 ? "fx/fire_pillar_1" : "fx/fire_pillar_2", 8 + phase);
        std::vector<host::Key<bool>> shows = {{0, phase == 0}};
        for (int i = 1; static_cast<float>(i) * kFlickerTime < seconds; ++i) {
            shows.push_back({static_cast<float>(i) * kFlickerTime, i % 2 == phase});
        }
        shows.push_back({seconds, false});
        burns.Switch(flame, shows)
            .Scale(flame, {{0, host::Vec2{0.7f, 0.2f} * size},
                           {0.08f, host::Vec2{1.1f, 1.1f} * size},
                           {seconds * 0.6f, host::Vec2{1, 1} * size},
                           {seconds, host::Vec2{0.3f, 0} * size}});
    }
    fire.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(burns));
    return fire;
}

namespace {

// Moves oil from the place where the bottle has broken down to the ground. If there is a wall or a slope,
// moves the puddle beside the wall or turns it to match the slope.
class FlowsToGround : public host::Component {
public:
    void LateUpdate(float) override {
        constexpr float kHalfWidth = 0.55f, kMaxBump = 0.05f;                               // in units
        constexpr host::Vec2 kInSlope{0, 0.15f}, kRayHeight{0, 0.5f}, kSideStep{0.25f, 0};  // in units
        const host::Vec2 spilt = Owner().Position().XY();
        if (spilt == _lies) {
            return;
        }
        _lies = pellorin::GroundBelow(spilt + kInSlope).value_or(spilt);
        for (const float side : {-1.0f, 1.0f}) {
            if (const auto wall =
                    host::CastRay(_lies + kRayHeight, {side, 0}, kHalfWidth, redev::GroundFilter)) {
                _lies.x -= side * (kHalfWidth - wall.Distance);
            }
        }
        const auto left = pellorin::GroundBelow(_lies + kRayHeight - kSideStep),
                   right = pellorin::GroundBelow(_lies + kRayHeight + kSideStep);
        const bool isEven = left && right && std::abs(left->y + right->y - 2 * _lies.y) < kMaxBump;
        Owner().SetPosition(_lies);
        Owner().SetLocalAngles({0, 0, isEven ? redev::Degree(*right - *left) : 0});
    }

private:
    host::Vec2 _lies;
};

// Adds a flat, dark puddle of oil. When it burns, the fire is taller than the hero.
void AddGasoline(WeaponScene& scene) {
    constexpr host::Vec2 kPuddleSize{1.1f, 0.2f};
    host::Object& puddle = AddChild(scene.Root, "GasolineRemaining");
    puddle.SetActive(false);
    AddPicture(puddle, "Puddle", "fx/puddle", -4);
    puddle.Add<FlowsToGround>();
    auto& wet = puddle.Add<host::BoxCollider>();
    wet.IsTrigger = true;
    wet.Size = kPuddleSize;
    wet.Offset = {0, kPuddleSize.y / 2};
    AddFire(scene.Root, "BulletFirePillar", 1, 0.5f, 0.2f);
}

// Flashes on a monster after a blade has cut it.
constexpr WeaponFlash kFlashes[] = {
    {"SnailDagger", "FxHit", 0.7f, 0, 0xF0512F},
    {"SpiderDagger", "Bleeding", 0.7f, 0, 0xA8DB4C},
    {"SwineDagger", "Bleeding", 0.7f, 0, 0xF0512F},
    {"VirusSyringe", "FxHitPoison", 0.7f, 0, 0xA8DB4C},
    {"TheOblivion", "FxHitPoison", 0.7f, 0, 0x9A6CF0},
    {"BloodLetter", "FxHitPoison", 0.7f, 0, 0xF0512F},
    {"BloodLetter", "Bleed", 0.7f, 0, 0xF0512F},
    {"FireAxe", "IncreasingHurting", 0.7f, 0, 0xF0512F},
    {"FireAxe", "IncreasingHurtingActive", 0.5f, 0, 0xFF9A3C},
    {"TargetDart", "IncreasingHurtingActive", 0.5f, 0, 0xFF9A3C},
};

void AddParts(WeaponScene& scene) {
    if (scene.Key == "GasolineBottle") {
        AddGasoline(scene);
    }
    // this flash appears on a minion when the weapon heals the minion
    if (scene.Weapon.IsCorpseHarvester()) {
        AddFlash(scene.Root, "HealingFx", 0.9f, host::Color::Hex(0xb8f5f0));
    }
}

}  // namespace

const WeaponKind& Summons() {
    static constexpr WeaponKind kind{.Flashes = kFlashes, .AddParts = AddParts};
    return kind;
}

}  // namespace content
