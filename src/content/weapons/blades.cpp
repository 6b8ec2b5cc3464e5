// How blades and fists strike. Each kind has its own rhythm, by which players recognise it. Daggers strike
// fast and evenly, axes hit late, and scythes are slow.

#include <algorithm>
#include <cmath>

#include "content/weapons/in_hand.h"
#include "content/weapons/weapon_kinds.h"
#include "content/weapons/weapon_scenes.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "tables/weapons/tuning.h"
#include "weapons/animation_callbacks.h"
#include "weapons/charge_light.h"
#include "weapons/staffs.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;
using Record = pellorin::WeaponRecord;

constexpr Blow kHeavyBlow{140, -60, 0.1f, 0.8f};  // of the war hammer; also used at the end of a dive
constexpr WeaponSwing kSwings[] = {
    // For swords, and for all weapons that have no rows of their own.
    {"Combo_0", {110, -50, 0.07f, 0.36f}},
    {"Combo_1", {-110, 47, 0.07f, 0.52f}},
    {"Combo_2", {150, -80, 0.16f, 0.44f}},
    {"Hack", {100, -60, 0.08f, 0.44f}},
    {"Combo_0", {110, -50, 0.04f, 0.28f}, nullptr, "TrueLightSaber"},
    {"Combo_1", {-110, 47, 0.04f, 0.28f}, nullptr, "TrueLightSaber"},
    {"Hack", {110, -60, 0.04f, 0.28f}, nullptr, "TrueLightSaber"},

    {"HeroChopDagger", {25, -15, 0.04f, 0.2f}},
    {"Hack", {25, -15, 0.04f, 0.2f}, &Record::IsDagger},
    {"Combo_0", {25, -15, 0.04f, 0.2f}, &Record::IsDagger},

    {"OneHandSpear", {-8, 8, 0.12f, 0.44f}},
    {"Combo_0", {-8, 8, 0.12f, 0.44f}, &Record::IsSpear},
    {"Combo_1", {16, -2, 0.12f, 0.44f}, &Record::IsSpear},
    {"Combo_2", {-8, 8, 0.12f, 0.44f}, &Record::IsSpear},

    {"HeroChopAxe", {150, -70, 0.24f, 0.56f}},
    {"Combo_0", {150, -70, 0.24f, 0.56f}, &Record::IsAxe},
    {"Combo_1", {-120, 50, 0.24f, 0.56f}, &Record::IsAxe},
    {"Combo_2", {170, -80, 0.24f, 0.56f}, &Record::IsAxe},
    {"Hack", {170, -80, 0.24f, 0.56f}, nullptr, "ShotGunAxe"},
    {"Hack", {150, -80, 0.24f, 0.56f}, nullptr, "SharkPickaxe"},
    {"Hack", {150, -80, 0.24f, 0.56f}, nullptr, "StunMace"},
    {"Hack", {140, -70, 0.16f, 0.44f}, &Record::IsAxe},  // small axes (not for the main hand) are quicker
    {"HeroAxeChopLeft", {140, -70, 0.16f, 0.44f}},
    {"HeroAxeChopLeft_1", {-120, 50, 0.16f, 0.44f}},
    // A halberd first strikes like an axe, then it thrusts, and then it strikes like an axe again.
    {"Combo_0", {150, -70, 0.24f, 0.56f}, nullptr, "AxeSpear"},
    {"Combo_1", {-8, 8, 0.12f, 0.56f}, nullptr, "AxeSpear"},
    {"Combo_2", {170, -80, 0.24f, 0.56f}, nullptr, "AxeSpear"},

    // The light blow of the hammer hits at once. Its heavy blow takes longer.
    {"HammerLite", {100, -40, 0.08f, 0.4f}, nullptr, "WarHammer", 0, "HammerHit"},
    {"HeroChopAxe", kHeavyBlow, nullptr, "WarHammer"},

    {"Hack", {170, -60, 0.26f, 0.66f}, &Record::IsScythe},
    {"Hack", {170, -60, 0.26f, 0.66f}, nullptr, "MantisScythe"},

    {"Combo_0", {-35, 5, 0.05f, 0.22f}, nullptr, "BareHand_main"},
    {"Hack", {-35, 5, 0.05f, 0.22f}, nullptr, "BareHandSub"},

    // Charged blows have a wider swing than usual ones.
    {"ChargedReleasing_1", {172, -60, 0.05f, 0.45f}, nullptr, "SamuriceSword", 1},
    {"ChargeAttack", {165, -60, 0.05f, 0.4f}, nullptr, "BloodLetter", 0.5f},
    {"Hack", {172, -80, 0.06f, 0.55f}, nullptr, "WaterSword", 1.4f},
    {"Hack", {172, -80, 0.06f, 0.5f}, nullptr, "NightsEdge", 1.4f},
    {"Hack", {172, -80, 0.08f, 0.55f}, nullptr, "BlackFireSword"},
    {"Hack", {172, -80, 0.08f, 0.55f}, nullptr, "GalacticEdge"},
    {"Combo_2", {130, -100, 0.1f, 0.7f}, nullptr, "CrawfishAxe", 0.6f},
    {"Combo_2", {-4, 4, 0.06f, 0.5f}, nullptr, "FishboneSpear", 0.7f},
    {"Combo_2", {-4, 4, 0.06f, 0.5f}, nullptr, "IceSpear", 0.5f},
    {"Combo_2", {-4, 4, 0.06f, 0.5f}, nullptr, "StarPiercer", 0.5f},
};

constexpr WeaponFlash kFlashes[] = {
    {"BloodLetter", "HitFx_Slash", 1, 0, 0xFFB3A8},
    // Splinters fly up where the weapon hits. They have the colour of the weapon's material.
    {"IceAxe", "HitFx", 1, 0, 0xB8E8FF},
    {"IceSpear", "HitFx", 1, 0, 0xB8E8FF},
    {"IceScythe", "HitFx", 1, 0, 0xB8E8FF},
    {"WaterSword", "HitFx", 1, 0, 0x7FCBEA},
    {"WaterElementalSpear", "HitFx", 1, 0, 0x7FCBEA},
    {"GoatLightlingSpear", "HitFx", 1, 0, 0xFFFFFF, {"fx/bolt_hit"}},
    {"LightAxe", "HitFx", 1, 0, 0xB8F5F0},
    {"FireAxe", "HitFx", 1, 0, 0xFF9A3C},
    {"DragonFireSword", "HitFx", 1, 0, 0xFF9A3C},
    {"SolarFlare", "HitFx", 1, 0, 0xFF9A3C},
    {"BlackFireSword", "HitFx", 1, 0, 0x9A6CF0},
    {"NightsEdge", "HitFx", 1, 0, 0x8F9CFF},
    {"GalacticEdge", "HitFx", 1, 0, 0xB08CFF},
    {"StarPiercer", "HitFx", 1, 0, 0xB08CFF},
};

// --- Poses while a blade charges ---

constexpr ChargePose kPoses[] = {
    {&Record::IsSpear, 4, {-0.24f, 0.04f}},   {&Record::IsAxe, 125, {-0.06f, 0.14f}},
    {&Record::IsSword, 172, {-0.16f, 0.06f}}, {&Record::IsDagger, 165, {-0.14f, 0.06f}},
    {nullptr, 120, {-0.1f, 0.14f}},
};

// Returns the clip in which the hero holds the blade at this stage of the charge. At each stage the blade
// trembles more.
Clip ChargingPose(const WeaponScene& scene, std::string_view name, int stage) {
    constexpr float kTrembleTime = 0.05f;
    const ChargePose* pose = &ChargePoseOf(scene.Weapon);
    const float shake = 1.5f * static_cast<float>(stage + 1);
    const Vec2 jolt{0.004f * static_cast<float>(stage + 1), 0};
    const std::vector<host::Key<Vec2>> places = {
        {0, pose->Place - jolt}, {kTrembleTime, pose->Place + jolt}, {2 * kTrembleTime, pose->Place - jolt}};
    Clip clip(name);
    clip.Lasts(2 * kTrembleTime)
        .Loops()
        .Turn(scene.PathInHand(), {{0, pose->Degrees - shake},
                                   {kTrembleTime, pose->Degrees + shake},
                                   {2 * kTrembleTime, pose->Degrees - shake}})
        .Move(scene.PathInHand(), places);
    // The hand with the main weapon moves, too. The other hand is hidden behind the hero.
    if (scene.Weapon.MainHand()) {
        clip.Move(kFist, places);
    }
    if (pose->Degrees > 90) {  // true for all weapons except spears; a spear still follows the hero's aim
        clip.Switch(scene.PathInHand() + "/" + kIgnoresAim, 0);
    }
    return clip;
}

// Adds the clips in which the hero raises the hammer. It goes up in two steps, and stays there.
void AddHeaves(const WeaponScene& scene, std::vector<Clip>& clips) {
    constexpr float kRaisedAngle = 140;
    constexpr Vec2 kOverhead{-0.1f, 0.22f};
    const std::vector<host::Key<Vec2>> places = {
        {0, {}}, {0.1f, {0.05f, -0.05f}}, {0.35f, {0, 0.08f}}, {0.6f, {0, 0.05f}}, {0.95f, kOverhead}};
    clips.push_back(
        Clip("Charging_0")
            .Lasts(1)
            .Turn(scene.PathInHand(),
                  {{0, scene.Degrees}, {0.1f, -20}, {0.35f, 70}, {0.6f, 60}, {0.95f, kRaisedAngle}})
            .Move(scene.PathInHand(), places)
            .Move(kFist, places)
            .Switch(scene.PathInHand() + "/" + kIgnoresAim, 0));
    clips.push_back(
        Clip("Charging_1")
            .Lasts(0.5f)
            .Loops()
            .Turn(scene.PathInHand(), {{0, kRaisedAngle}, {0.25f, kRaisedAngle + 5}, {0.5f, kRaisedAngle}})
            .Move(scene.PathInHand(), {{0, kOverhead}})
            .Move(kFist, {{0, kOverhead}})
            .Switch(scene.PathInHand() + "/" + kIgnoresAim, 0));
}

// --- Blows that are more than a swing ---

// Returns the clip of the hammer's blow at the end of a dive. With the key for the dive, the hero also aims
// at the ground. So the hammer must ignore his aim: otherwise it would go through the ground.
Clip BlowAfterDive(const WeaponScene& scene) {
    Blow blow = kHeavyBlow;
    blow.To = -15;
    return MakeSwing(scene, "HeroLandsHammer", {"", blow}).Switch(scene.PathInHand() + "/" + kIgnoresAim, 0);
}

// Returns the clip in which the hero turns the blade fast in front of himself. It repeats while the player
// holds the key. Each turn begins where the last one has ended.
Clip Spin(const WeaponScene& scene) {
    constexpr float kSeconds = 0.5f;
    return Clip("Spin")
        .Lasts(kSeconds)
        .Turn(scene.PathInHand(), {{0, 35}, {kSeconds, 35 - 720}}, host::Between::Straight)
        .Switch(scene.PathInHand() + "/" + kFree, 0, kSeconds);
}

// Returns the clip of fourteen cuts without a pause. This is the reward for players who hold the key long
// enough.
Clip Flurry(const WeaponScene& scene, std::string_view name) {
    constexpr float kCutTime = 0.1f, kSeconds = 14 * kCutTime;
    const std::string weapon = scene.PathInHand();
    Clip clip(name);
    std::vector<host::Key<float>> turns = {{0, 205}};
    std::vector<host::Key<bool>> strikes = {{0, false}};
    for (float at = 0; at < kSeconds - 0.01f; at += kCutTime) {
        turns.push_back({at + kCutTime * 0.8f, turns.back().Value > 0 ? -70.0f : 130.0f});
        strikes.push_back({at, true});
        strikes.push_back({at + kCutTime * 0.8f, false});
    }
    turns.push_back({kSeconds + 0.25f, scene.Degrees});
    clip.Lasts(kSeconds + 0.25f)
        .Turn(weapon, turns)
        .Switch(weapon + "/HitBox", strikes)
        .Switch(weapon + "/Swing", strikes);
    return clip;
}

void AddClips(const WeaponScene& scene, std::vector<Clip>& clips) {
    for (int i = 0; i < static_cast<int>(scene.Weapon.Charges.size()); ++i) {
        clips.push_back(ChargingPose(scene, "Charging_" + std::to_string(i), i));
    }
    if (scene.Key == "SubLightSaber") {
        clips.push_back(Spin(scene));
    } else if (scene.Key == "DragonFireSword") {
        clips.push_back(Flurry(scene, "Combo_2"));
    } else if (scene.Key == "WarHammer") {
        AddHeaves(scene, clips);
        clips.push_back(BlowAfterDive(scene));
    }
}

// --- Parts ---

constexpr int kOrderBehindBody = 1;

// Adds the effect for a new stage of the charge: a ring, and as many sparks as the number of the stage.
void AddStage(WeaponScene& scene, int stage) {
    constexpr float kSeconds = 0.3f;
    static const host::AnimatorPlan* plan = host::PlanOf(*host::KeepClip(
        Clip("Charge's stage")
            .Switch("Ring", 0, kSeconds)
            .Switch("Sparks", 0, kSeconds)
            .Scale("Ring", {{0, {0.15f, 0.15f}}, {0.2f, {0.5f, 0.5f}}, {kSeconds, {0.55f, 0.55f}}})
            .Drive("Ring", &host::Sprite::Tint,
                   {{0, {1, 1, 1, 1}}, {0.15f, {1, 1, 1, 0.8f}}, {kSeconds, {1, 1, 1, 0}}})
            .Scale("Sparks",
                   {{0, {0.3f, 0.3f}}, {0.06f, {1.2f, 1.2f}}, {0.2f, {1, 1}}, {kSeconds, {0, 0}}})));
    const std::string number = std::to_string(stage);
    Object& flash = AddChild(scene.Held, "Stage " + number);
    const auto* sprite = scene.Held.Find("WeaponSprite")->Get<host::Sprite>();
    const host::Area drawn = sprite->Image->WorldArea();
    flash.SetLocalPosition({std::lerp(drawn.min.x, drawn.max.x, 0.75f), drawn.Center().y});
    AddPicture(flash, "Ring", "fx/charge_ring", 8);
    AddPicture(flash, "Sparks", "fx/charge_" + number, 9);
    flash.Add<host::Animator>().Plan = plan;
    flash.SetActive(false);
}

int StagesOf(const WeaponScene& scene) {
    return scene.Key == "WarHammer" ? 1 : static_cast<int>(scene.Weapon.Charges.size());
}

// Adds the light on a blade. There are three kinds: the light of its charge, the light of a sabre that always
// shines, and fire that flares up with each blow.
void AddGlow(WeaponScene& scene) {
    std::string picture = WeaponPicture(scene.Key) + "_glow";
    const bool charges = StagesOf(scene) > 0;
    if (!host::HasPicture(picture)) {
        if (!charges) {
            return;
        }
        picture = WeaponPicture(scene.Key);
    }
    Object& glow = AddPicture(scene.Held, pellorin::ChargeLight::kGlow, picture,
                              scene.Weapon.MainHand() ? 6 : kOrderBehindBody);
    if (charges) {
        glow.Get<host::Sprite>()->Tint.a = 0;
    } else {
        glow.SetActive(scene.Key.ends_with("Saber"));
    }
}

// Adds the ice around a monster that the axe has frozen. In the end the ice breaks.
void AddIce(Object& root) {
    constexpr float kFrozenTime = pellorin::WeaponIceAxe::FreezeDuration, kSeconds = kFrozenTime + 0.25f;
    static const host::AnimatorPlan* plan = host::PlanOf(*host::KeepClip(
        Clip("Freezing")
            .Switch("Block", 0, kFrozenTime)
            .Scale("Block", {{0, {0.3f, 0.2f}}, {0.06f, {0.55f, 0.6f}}, {0.12f, {0.5f, 0.5f}}})
            .Switch("Left", kFrozenTime, kSeconds)
            .Switch("Right", kFrozenTime, kSeconds)
            .Move("Left", {{kFrozenTime, {-0.1f, 0}}, {kSeconds, {-0.5f, 0.2f}}})
            .Move("Right", {{kFrozenTime, {0.1f, 0.1f}}, {kSeconds, {0.5f, 0.3f}}})
            .Turn("Left", {{kFrozenTime, 0}, {kSeconds, 200}})
            .Turn("Right", {{kFrozenTime, 0}, {kSeconds, -200}})));
    Object& ice = AddChild(root, "FreezingFx");
    AddPicture(ice, "Block", "fx/ice_block", 0).SetLocalPosition({0, -0.3f});
    AddPicture(ice, "Left", "fx/ice_shard", 0);
    AddPicture(ice, "Right", "fx/ice_shard", 0);
    for (Object* part : ice.Children()) {
        part->Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    }
    ice.Add<host::Animator>().Plan = plan;
}

// Adds the fire of a blade to the hero's figure. `WorldSpaceEffect` shows copies of it, which burn out where
// the blade has passed, also when the hero moves on.
void AddFire(WeaponScene& scene, std::string_view path) {
    constexpr float kSeconds = 0.45f;
    struct Fire {
        std::string_view Key;
        const char* Picture;
    };
    constexpr Fire kFires[] = {{"BlackFireSword", "fx/dark_flame"},
                               {"GalacticEdge", "fx/charge_2"},
                               {"SolarFlare", "fx/flame_glob"}};
    static const host::AnimatorPlan* plan = host::PlanOf(*host::KeepClip(
        Clip("Blade's fire")
            .Scale("", {{0, {0.3f, 0.3f}}, {0.1f, {0.8f, 0.8f}}, {0.25f, {0.7f, 0.7f}}, {kSeconds, {0, 0}}})
            .Turn("", {{0, 0}, {kSeconds, 90}})));
    Object& fire = AddPart(scene.Figure, path);
    fire.SetLocalPosition(Vec2{0.7f, 0.6f} * scene.Reach);
    fire.Add<host::Animator>().Plan = plan;
    auto& picture = fire.Add<host::Sprite>();
    picture.Order = kOrderBehindBody;
    picture.Show(std::ranges::find(kFires, scene.Key, &Fire::Key)->Picture);
}

void AddWave(WeaponScene& scene) {
    Object& wave = AddPart(scene.Figure, kWave);
    wave.SetActive(false);
    auto& shape = wave.Add<host::BoxCollider>();
    shape.IsTrigger = true;
    shape.Size = {0.5f, 0.7f};
    AddPicture(wave, "Light", "bullet/yours_wave", 8);
}

void AddParts(WeaponScene& scene) {
    if (!scene.Held.Find("HitBox") || scene.Weapon.IsShield() || scene.IsBare()) {
        return;
    }
    if (!scene.Weapon.MainHand()) {  // the weapon in the other hand is behind the hero until it strikes
        scene.Degrees = 150;
        scene.Held.SetLocalAngles({0, 0, scene.Degrees});
        if (Object* sprite = scene.Held.Find("WeaponSprite")) {
            sprite->Get<host::Sprite>()->Order = kOrderBehindBody;
        }
        scene.Held.Get<InHand>()->Behind = scene.Degrees;
    }
    AddGlow(scene);
    for (int stage = 1; stage <= StagesOf(scene); ++stage) {
        AddStage(scene, stage);
    }
    if (scene.Key == "IceAxe") {
        AddIce(scene.Root);
    }
    if (scene.Key == "WarHammer") {
        // The light blow of the hammer has its own hit box.
        Object& light = host::Copy(*scene.Held.Find("HitBox"), &scene.Held);
        light.SetName("HammerHit");
    }
    if (std::ranges::any_of(
            kSwings, [&](const auto& row) { return row.TravelDistance > 0 && row.Key == scene.Key; })) {
        AddWave(scene);
    }
    for (const auto& callback : scene.Weapon.OnEnableToCallbacks) {
        if (dynamic_cast<const pellorin::WorldSpaceEffect*>(callback.get())) {
            AddFire(scene, callback->PathRelativeToAnimator);
        }
    }
    if (scene.Key == "SubLightSaber") {
        Object& whirl = AddChild(scene.Held, kFree);
        auto& reach = whirl.Add<host::CircleCollider>();
        reach.IsTrigger = true;
        reach.Size = scene.Reach + 0.15f;
        AddTrail(whirl, scene.Reach);
        whirl.SetActive(false);
    }
}

}  // namespace

const ChargePose& ChargePoseOf(const pellorin::WeaponData2Base& weapon) {
    static constexpr ChargePose chanting{nullptr, 80, {0, 0.1f}};
    // The laser staff always points in the direction of the hero's aim, because its eye looks there.
    static constexpr ChargePose looking{nullptr, kWeaponAngle, {0.03f, 0.05f}};
    if (dynamic_cast<const pellorin::WeaponData2Staff*>(&weapon)) {
        return weapon.Key() == "LaserEyeStaff" ? looking : chanting;
    }
    const ChargePose* pose = kPoses;
    while (pose->Kind && !(weapon.*pose->Kind)) {
        ++pose;
    }
    return *pose;
}

const WeaponKind& Blades() {
    static constexpr WeaponKind kind{
        .Flashes = kFlashes, .Swings = kSwings, .AddParts = AddParts, .AddClips = AddClips};
    return kind;
}

}  // namespace content
