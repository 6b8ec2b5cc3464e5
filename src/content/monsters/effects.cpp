#include "content/monsters/effects.h"

#include <fmt/format.h>

#include <algorithm>

#include "combat/defensive.h"
#include "content/older/bosses/fires.h"
#include "framework/game_side.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/sound/source.h"
#include "monsters/cage.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;
using pellorin::BodyUse;

constexpr float kSign = 0.6f;  // seconds for which an effect that hurts is announced

// What a word in an effect's or a bullet's name looks like. The first that fits counts.
struct Look {
    std::string_view Word, Picture;
    float Size = 0;                // units that an effect is high; 0: as it is drawn
    bool Grounded = false;         // stands on the ground, which is marked first
    std::string_view Figure = {};  // whose it is; none: anybody's
    float Sign = kSign;
    std::string_view Holds = {};  // a chain that leaves it
    bool InAir = false;           // bursts there, too, where a plate would float: a ring is its sign
};
constexpr Look kEffects[] = {
    {"Explode2", "fx/splat", 0.5f},  // a snowball
    {"SmallExplode", "fx/blast", 0.4f},
    {"EmergingSpike", "boss/ruin_cleric/spike", 0.45f, true},
    // Among so many he has to look for the gap first.
    {.Word = "FullScreenBite", .Picture = "fx/hook_bite", .Size = 0.6f, .Sign = 0.9f},
    {"CounterFx", "fx/shield_parry", 0.9f},
    {"Barrier", "fx/shield_block", 0.8f},
    {.Word = "BulletEndFx", .Picture = "fx/blast_smoke", .Size = 0.35f, .Figure = "vine_golem"},  // earth
    {.Word = "GroundSpikeEnd", .Picture = "fx/bolt_hit", .Size = 0.4f, .Figure = "drone_boss"},
    {"GroundSpike", "boss/drone_boss/silver_spout", 0.9f, true, "drone_boss"},
    {"BoneBulletEnd", "fx/bolt_hit", 0.26f},
    {.Word = "BulletEnd", .Picture = "fx/bolt_hit", .Figure = "meat_turret", .InAir = true},  // balloons
    {"FirePillar", "fx/fire_pillar_1", 1.4f, true},
    {"IcePillar", "fx/ice_pillar", 0.95f, true},
    {"IceRain", "fx/ice_shard", 0.5f},
    {"WaterBolt", "fx/water_pillar", 1, true},
    {"Pulse", "fx/bolt_hit", 0.8f},
    {"GroundSpike", "fx/rise_earth", 0.35f, true},
    {"Tetacle", "fx/root", 1, true},
    {"VineSpike", "fx/root", 0.5f, true},
    {"Toxin", "fx/puddle", 0.25f, true},
    {"Spawning", "fx/rise_earth", 0, true},
    {"Sand", "fx/sand_spout", 0.8f, true},
    {"Smoke", "fx/blast_smoke", 0.7f},
    {"ImmuneShield", "fx/shield_dome", 0.8f},
    {"Shield", "fx/shield_half", 0.8f},
    {"ControlingFx", "fx/ice_block", 0.7f, false, "Snow_IceGolem"},
    {"ControlFx", "fx/ice_block", 0.7f},
    {"Control", "fx/sign_stun"},
    {.Word = "Cage", .Picture = "fx/hook_bite", .Size = 0.5f, .Grounded = true, .Holds = "fx/chain_skull"},
    {"Bite", "fx/hook_bite", 0.7f},
    {"FlyCatcher", "fx/hook_bite", 0.7f, true},
    {"Poison", "fx/sign_poison"},
    {"Slash", "fx/swing", 0.9f},
    {"End", "fx/bolt_hit"},
    {"Hit", "fx/hit"},
    {"Miss", "fx/dust"},
    {"Bullet", "fx/root", 0.9f, true},
    {"", "fx/blast", 0.9f},
};
constexpr Look kBullets[] = {
    {.Word = "Bullet01", .Picture = "bullet/hard_big", .Figure = "simmer"},
    {.Word = "Bullet03_Small", .Picture = "bullet/hard_small", .Figure = "simmer"},
    {.Word = "Bullet03", .Picture = "bullet/hard_needle", .Figure = "simmer"},
    {.Word = "Bullet02", .Picture = "bullet/hard_small", .Figure = "simmer"},
    {.Word = "BulletBalloon", .Picture = "bullet/soft_big", .Figure = "meat_turret"},
    {.Word = "Bullet2", .Picture = "bullet/soft_small", .Figure = "meat_turret"},
    {.Word = "Bullet3", .Picture = "bullet/hard_small", .Figure = "meat_turret"},
    {.Word = "Shoot_", .Picture = "bullet/soft_small", .Figure = "shawama"},
    {.Word = "Shoot_", .Picture = "bullet/soft_big", .Figure = "vine_golem"},
    {.Word = "Ba", .Picture = "bullet/soft_small", .Figure = "vine_golem"},
    {.Word = "BulletBasic", .Picture = "bullet/soft_small", .Figure = "grill_king"},
    {.Word = "WanCaiBullet", .Picture = "boss/wancai", .Figure = "wancai"},
    {.Word = "Bullet", .Picture = "bullet/soft_small", .Figure = "wancai"},
    {.Word = "TinyRock", .Picture = "bullet/soft_small", .Figure = "vine_golem"},
    {"Ice", "bullet/hard_needle"},
    {"Arrow", "bullet/hard_needle"},
    {"Bone", "bullet/hard"},
    {"Missile", "bullet/homing"},
    {"Saw", "boss/cone/saw"},
    {"Small", "bullet/soft_small"},
    {"Big", "bullet/soft_big"},
    {"Slash", "bullet/wave"},
    {"Drip", "bullet/fall"},
    {"Bomb", "bullet/fall"},
    {"", "bullet/soft"},
};

constexpr float kBodyOfBullet = 0.09f;  // units

const Look& LookFor(std::span<const Look> looks, std::string_view name, std::string_view figure = {}) {
    return *std::ranges::find_if(looks, [=](const Look& look) {
        return name.find(look.Word) != name.npos && (look.Figure.empty() || look.Figure == figure);
    });
}

host::Sprite& Show(Object& object, std::string_view picture, int order) {
    auto& sprite = object.Add<host::Sprite>();
    sprite.Show(picture);
    sprite.Order = order;
    return sprite;
}

// --- Effects: a sign where they hurt, a moment in which they do, and nothing left ---

constexpr float kHurts = 0.2f, kFades = 0.15f;
// What is higher than the hero gives him longer, and if it shoots up from the ground, it shows its height and
// width before all figures.
constexpr float kHigh = 0.9f, kSignOfHigh = 0.85f;

const host::AnimatorPlan* Once(const std::string& name, float sign) {
    const bool strikes = sign > 0;
    const float from = sign, to = from + kHurts;
    const float spawns = from + 0.03f;  // what is on from the start isn't switched on
    host::Clip clip("Effect " + name);
    clip.Switch("Picture", from, to + kFades)
        .Scale(
            "Picture",
            {{from, {0.2f, 0.2f}}, {from + 0.06f, {1.1f, 1.1f}}, {to, {1, 1}}, {to + kFades, {0.1f, 0.1f}}})
        .Switch("Spawn", spawns, to)
        .Switch("Sprite/CastBullet_callback", spawns, to)
        .Lasts(to + kFades + 0.05f);
    if (strikes) {
        clip.Switch("Mark", 0, from).Enable<host::Collider>("", from, to);
        clip.Scale("Mark", {{0, {1, 0.1f}}, {0.12f, {1, 1.1f}}, {0.2f, {1, 1}}});
    }
    host::AnimatorPlan plan("Effect " + name);
    plan.State(name.starts_with("Shoot_") ? "[FxStart]" : "Shows", host::KeepClip(clip));  // the older kind
    return host::KeepPlan(plan);
}

// Shows while the chain that begins there holds the hero.
class EndOfChain : public host::Component {
public:
    void LateUpdate(float) override {
        const auto* hero = redev::IHero::Instance.Get();
        const auto* chained = hero ? hero->Defender() : nullptr;
        const auto* cage = chained ? chained->Cage.get() : nullptr;
        const bool holds = cage && cage->IsActive();  // not once its thrower is dead
        Owner().Get<host::Sprite>()->SetEnabled(holds && cage->HeadTransform.Get() == Owner().Parent());
    }
};

void MakeEffect(Object& object, const std::string& name, bool strikes, std::string_view figure) {
    constexpr float kHits = 0.8f;        // of what one sees
    constexpr float kAboveFeet = 0.17f;  // units: where the hero is struck, and not only the ground
    const Look& look = LookFor(kEffects, name, figure);
    Object& picture = host::CreateObject("Picture", &object);
    Object& sheet = host::CreateObject("Sheet", &picture);
    const host::Area drawn = Show(sheet, look.Picture, 8).Image->WorldArea();
    const float scale = look.Size > 0 ? look.Size / drawn.Size().y : 1;
    const bool high = look.Size >= kHigh;
    const Vec2 foot{drawn.Center().x, look.Grounded ? drawn.min.y : drawn.Center().y};
    sheet.SetLocalScale({scale, scale, 1});
    sheet.SetLocalPosition(foot * -scale);
    if (strikes) {
        if (name != "BulletEnd") {  // a shell that bursts has a sound of its own
            const bool bites = look.Picture.ends_with("bite");
            picture.Add<host::SoundEmitter>().Event = fmt::format("event:/{}/{}", name,
                                                                  bites           ? "Bite"
                                                                  : look.Grounded ? "Pillar"
                                                                                  : "Melee");
        }
        auto& box = object.Add<host::BoxCollider>();
        box.Size = drawn.Size() * scale * kHits;
        box.Offset = {0, look.Grounded ? box.Size.y / 2 : 0};
        box.IsTrigger = true;
        Object& mark = host::CreateObject("Mark", &object);
        mark.SetLocalPosition({0, look.Grounded || look.InAir ? 0 : -kAboveFeet});
        if (high && look.Grounded) {
            Object& flares = host::CreateObject("Flares", &mark);
            host::Sprite& shown = Show(flares, "boss/mark_pillar", 7);
            shown.Sorting = host::SortingLayer::Fx;
            const Vec2 size = shown.Image->WorldArea().Size();
            flares.SetLocalScale({drawn.Size().x * scale / size.x, look.Size / size.y, 1});
        } else {
            Show(mark, look.Grounded ? "boss/mark_up" : look.InAir ? "boss/aim" : "boss/mark", 7);
        }
    }
    if (name == "ControlingFx" || name == "ImmuneShield") {
        return;  // shows as long as it lasts
    }
    if (!look.Holds.empty()) {
        Object& end = host::CreateObject("End of chain", &object);
        Show(end, look.Holds, 7).SetEnabled(false);
        end.Add<EndOfChain>();
    }
    object.Add<host::Animator>().Plan = Once(name + (strikes ? " strikes" : ""), !strikes ? 0
                                                                                 : high   ? kSignOfHigh
                                                                                          : look.Sign);
}

void MakeParticles(Object& object) {
    auto& burst = object.Add<host::Particles>();
    burst.Image = host::FindPicture("fx/dust");
    burst.Rate = 0;
    burst.Burst = 8;
    burst.Duration = 0.1f;
    burst.Life = {0.2f, 0.5f};
    burst.Speed = {0.6f, 1.8f};
    burst.Direction = {0, 360};
    burst.Order = 9;
}

// The jet of a flame thrower, to its object's right, and the small flame that waits at the muzzle.
void MakeFlame(Object& object, bool isJet) {
    auto& fire = object.Add<host::Particles>();
    fire.Image = host::FindPicture("fx/flame_glob");
    fire.PlayOnEnable = false;
    fire.Loop = true;
    fire.Rate = isJet ? 45 : 14;
    fire.Life = isJet ? host::Spread{0.32f, 0.42f} : host::Spread{0.15f, 0.25f};
    fire.Speed = isJet ? host::Spread{3, 3.4f} : host::Spread{0.4f, 0.8f};
    fire.Direction = {-5, 5};
    fire.Size = isJet ? host::Spread{0.3f, 0.45f} : host::Spread{0.25f, 0.35f};
    fire.EndSize = isJet ? 2.4f : 0.4f;
    fire.EndTint = {1, 0.6f, 0.4f, 0.5f};
    fire.Order = 9;
}

// Whoever runs in from beyond the picture shows his way ahead. What he drops will lie on it.
void AddLane(Object& object) {
    constexpr float kLong = 8, kThick = 1.5f;  // units; times
    Object& lane = host::CreateObject("Lane", &object);
    Show(lane, "stage/laser_aim", 9);
    lane.SetLocalScale({-kLong, kThick, 1});  // he looks to the left
}

// The links of a body are sheets of its figure; the first one lies below its head.
constexpr std::pair<std::string_view, std::string_view> kBodyLinks[] = {
    {"Head", "_link"},  {"BodyBig", "_link"},    {"Body2", "_link"},
    {"Body", "_link2"}, {"BodySmall", "_link3"}, {"Tail", "_tail"},
};

void MakeLink(Object& object, bool strikes, std::string_view figure) {
    auto link = std::ranges::find(kBodyLinks, std::string_view(object.Name()),
                                  &std::pair<std::string_view, std::string_view>::first);
    if (link == std::end(kBodyLinks)) {
        // A rope turns its pieces so that they point upwards. Two links fill one.
        constexpr float kHalfLink = 22 / host::kFileUnitsPerUnit;
        for (float side : {-kHalfLink, kHalfLink}) {
            Object& piece = host::CreateObject("Link", &object);
            piece.SetLocalPosition({0, side});
            piece.SetLocalAngles({0, 0, 90});
            Show(piece, strikes ? "fx/chain_end" : "fx/chain_link", 6);
        }
    } else {
        Show(object, "monster/" + std::string(figure) + std::string(link->second), 0).FlipX = true;
    }
    if (strikes) {
        auto& end = object.Add<host::CircleCollider>();
        end.Size = 0.15f;
        end.IsTrigger = true;
    }
}

// "Head" and "End" are drawn apart by whoever aims it. One is a single picture, which is stretched.
void MakeBeam(Object& object) {
    if (object.Name() == "LaserSprite" || object.Name() == "ImmuneShieldLink") {
        const host::Area drawn = Show(object, "fx/beam", 9).Image->WorldArea();
        for (const auto& [name, x] : {std::pair{"Head", drawn.min.x}, {"End", drawn.max.x}}) {
            host::CreateObject(name, &object).SetLocalPosition({x, drawn.Center().y});
        }
        return;
    }
    Show(host::CreateObject("Head", &object), "bullet/hard_small", 9);
    Show(host::CreateObject("End", &object), "bullet/hard_small", 9);
}

// Falls where the blast shows its mark, and leaves a fire.
void MakeBomb(Object& object) {
    constexpr float kBurns = 1.8f;                 // seconds
    constexpr float kFrom = 2.4f, kFlame = 0.13f;  // units
    Show(host::CreateObject("Bomb", &object), "bullet/fall", 8);
    Object& fire = host::CreateObject("OnFireCollider", &object);
    fire.SetLocalPosition({0, kFlame});
    Show(fire, "fx/flame_glob", 8);
    auto& heat = fire.Add<host::CircleCollider>();
    heat.Size = kFlame;
    heat.IsTrigger = true;
    host::CreateObject("[Explode]", &object);
    for (const char* part : {"Bomb", "OnFireCollider", "[Explode]"}) {
        object.Find(part)->SetActive(false);
    }
    host::Clip falls("A bomb falls");
    falls.Switch("[Explode]", 0, kHurts)
        .Switch("Bomb", 0, kSign)
        .Move("Bomb", {{0, {0, kFrom}}, {kSign, {}}}, host::Between::Straight)
        .Switch("OnFireCollider", kSign + kHurts, kSign + kHurts + kBurns)
        .Scale("OnFireCollider", {{kSign + kHurts, {1.2f, 1.2f}}, {kSign + kHurts + kBurns, {0.6f, 0.6f}}})
        .Lasts(kSign + kHurts + kBurns + kFades);
    host::AnimatorPlan plan("A bomb");
    plan.State("Falls", host::KeepClip(falls));
    object.Add<host::Animator>().Plan = host::KeepPlan(plan);
}

}  // namespace

void BuildMonsterEffect(Object& object, const pellorin::MonsterNeeds::Part& part, std::string_view figure) {
    const std::string& name = object.Name();
    switch (part.Use) {
        case BodyUse::Bullet:
            Show(object, LookFor(kBullets, name, figure).Picture, 10);
            if (name == "WanCaiBullet") {
                AddLane(object);
            }
            if (part.Strikes) {  // a body that bounces
                object.Add<host::CircleCollider>().Size = kBodyOfBullet;
            }
            break;
        case BodyUse::Effect:
            MakeEffect(object, name, part.Strikes, figure);
            break;
        case BodyUse::Link:
            MakeLink(object, part.Strikes, figure);
            break;
        case BodyUse::Beam:
            MakeBeam(object);
            break;
        case BodyUse::Bomb:
            MakeBomb(object);
            break;
        case BodyUse::Particles:
        case BodyUse::Sparks:
            if (name.starts_with("Flame")) {
                MakeFlame(object, name == "FlameThrower");
            } else {
                MakeParticles(object);
            }
            break;
        case BodyUse::Limb:
            if (name == "[Keyed]GroundFire") {
                elders::AddGroundFires(object);
            }
            break;
        default:
            break;  // limbs and arms are turned, and the figure shows them
    }
}

}  // namespace content
