// What guns, bows, staffs and bottles look like at work.

#include <cmath>

#include "content/weapons/weapon_kinds.h"
#include "framework/game_side.h"
#include "hero/animation_graph.h"
#include "host/drawing/sprite.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;

constexpr WeaponHold kHolds[] = {{"CrabBow_Recipe"}, {"MantisBow_Recipe"}, {"GoatLightlingBow_Recipe"}};

constexpr WeaponShot kShots[] = {
    {"MorningTestical", "NutBullet", "weapon/MorningTestical", 0.7f, "EndFx", "Hand/Shoot"},
    {"MushRoomPoisonVial", "Bullet_MushroomVial (4)", "weapon/MushRoomPoisonVial", 0.8f, nullptr,
     "Hand/HitFxLeft/NearHit", nullptr, true},
    {"ToadPoisonVial", "Bottle", "weapon/ToadPoisonVial", 0.8f, nullptr, "Hand/HitFxLeft/Throw"},
    {"SlimeShooter", "BulletSlimeSpit (1)", "fx/bullet_hero", 0.9f, nullptr, "Hand/HitFxLeft/GunPoint",
     nullptr, true},
    {"PeaGun", "Bullet", "ingredient/SinglePea", 0.5f, "EndFx", "Hand/GunPoint"},
    {"CrabBow_Recipe", "Arrow", "fx/arrow", 1, "ArrowEndFx", nullptr, "Gunpoint", true},
    {"MantisBow_Recipe", "Arrow", "fx/arrow", 1, "ArrowEndFx", nullptr, "Gunpoint", true},
    {"GoatLightlingBow_Recipe", "Arrow", "fx/arrow", 1, "ArrowEndFx", nullptr, "Gunpoint", true},
};

constexpr WeaponFlash kFlashes[] = {
    {"FireStaff", "Explode", 3, 0.6f, 0xFF9A3C},
    {"RibbonStaff", "BulletCenter (1)", 3, 0.6f, 0xB8F5F0},
    {"GoatLightlingStaff", "BulletCenter", 2.4f, 0.5f, 0xFFE34D},
    {"MushRoomPoisonVial", "EndFx", 2.4f, 0.5f, 0xC9A0DC},
    {"MushRoomPoisonVial", "MushroomVial_DotFx", 0.7f, 0, 0xC9A0DC},
    {"ToadPoisonVial", "EndFx", 2.4f, 0.5f, 0xA8DB4C},
    {"ToadPoisonVial", "FxHitPoison (4)(Clone)", 0.7f, 0, 0xA8DB4C},
    {"SlimeShooter", "EndFx", 2, 0.4f, 0xA8DB4C},
    {"PeaGun", "BulletLanchFx", 0.5f, 0, 0xFFF3D6},
};

constexpr WeaponSwing kSwings[] = {
    {"HeroThrow", {130, -40, 0.12f, 0.35f}}, {"HeroMachineGun", {8, 0, 0.03f, 0.16f}},
    {"MainHack", {30, 90, 0.08f, 0.4f}},     {"Chanting", {70, 85, 0.3f, 0.7f}},
    {"Relase", {12, 0, 0.02f, 0.25f}},       {"Chanting", {70, 85, 0.3f, 0.7f}, nullptr, "LaserEyeStaff"},
};

// The string goes back with the arrow on it, as far as the bow is drawn; a full one glints.
class BowString : public host::Component {
public:
    static void AddTo(Object& bow) {
        for (const char* half : {"Upper", "Lower"}) {
            AddPicture(bow, half, "weapon/string", 5);
        }
        AddPicture(bow, "Arrow", "fx/arrow", 6);
        AddPicture(bow, "Glint", "fx/hit", 8);
        bow.Add<BowString>();
    }

    void LateUpdate(float dt) override {
        constexpr Vec2 kTip{-0.037f, 0.289f};  // from the grip, in units
        constexpr float kDraw = 0.16f, kArrow = 0.2f, kGlint = 0.25f;
        const auto* hero = redev::IHero::Instance.Get();
        const auto* graph = hero ? hero->AnimationGraph() : nullptr;
        const float drawn = graph ? graph->BowForceRate : 0;
        const Vec2 nock{kTip.x - kDraw * drawn, 0};
        Stretch("Upper", kTip, nock);
        Stretch("Lower", {kTip.x, -kTip.y}, nock);
        Object& arrow = *Owner().Find("Arrow");
        arrow.SetActive(drawn > 0);
        arrow.SetLocalPosition(nock + Vec2{kArrow, 0});
        _full = drawn >= 1 ? _full + dt : 0;
        const float glint = _full < kGlint ? 0.6f * std::sin(_full / kGlint * host::kPi) : 0;
        Object& star = *Owner().Find("Glint");
        star.SetLocalPosition(nock + Vec2{kArrow * 2, 0});
        star.SetLocalScale({glint, glint, 1});
    }

private:
    void Stretch(const char* half, Vec2 from, Vec2 to) {
        Object& string = *Owner().Find(half);
        const Vec2 way = to - from;
        string.SetLocalPosition(from);
        string.SetLocalAngles({0, 0, std::atan2(way.y, way.x) * host::kRadToDeg});
        string.SetLocalScale({way.Length() + 0.01f, 1, 1});
    }

    float _full = 0;  // seconds
};

void AddParts(WeaponScene& scene) {
    if (host::HasPicture("weapon/" + scene.Key + "_unstrung")) {
        BowString::AddTo(scene.Held);
    }
}

}  // namespace

const WeaponKind& Shots() {
    static constexpr WeaponKind kind{kHolds, kShots, kFlashes, kSwings, AddParts};
    return kind;
}

}  // namespace content
