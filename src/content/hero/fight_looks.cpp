/*
 * Makes the visible side of a fight: damage numbers, sparks, drops, flashes, health bars, signs
 * over the wounded and what a shield dish puts on. Most functions build a template whose children
 * are named, then an animator clip that addresses these children by the same names, so a name must
 * change in both places. Sparks, drops and the boss's bar are built once and then handed out again
 * from static references. Damage numbers instead fill a pool per manager in advance. The last
 * functions store their templates in the asset manager.
 */
#include "content/hero/fight_looks.h"

#include <unordered_map>

#include "components/camera_prisoner.h"
#include "components/fx_items.h"
#include "content/paper/figure.h"
#include "cuisine/cuisine_data.h"
#include "host/animation/animator.h"
#include "host/animation/animator_plan.h"
#include "host/animation/clip.h"
#include "host/drawing/camera.h"
#include "host/drawing/particles.h"
#include "host/physics/collider.h"
#include "ui/chapter/status_bars.h"

namespace content {
namespace {

using host::Clip;
using host::Color;
using host::CreateObject;
using host::Object;
using host::Vec2;
using redev::FxManager;
using redev::quastel::DamageNumber;
using redev::quastel::DamageNumberManager;
using redev::quastel::DamageNumberPool;

// Each pool alternates between the left and the right plan, so of these 20 numbers 10 belong to
// each side.
constexpr int kNumbers = 20;       // how many numbers each manager can show at the same time
constexpr float kNumberSize = 52;  // in points, before DamageNumberManager scales the number
constexpr float kDullSize = 32;    // in points; for hits that do almost no damage
constexpr float kNumberSeconds = 0.6f;
// height above the usual place, so that the number doesn't cover the hero's face
constexpr float kHeroNumberHeight = 0.5f;
constexpr float kSparkSeconds = 0.22f;
const Color kMonsterNumbers = Color::Hex(0xFFF3C4), kHeroNumbers = Color::Hex(0xFF7A5C),
            kNothing = Color::Hex(0xA3B1BA), kGlassNumbers = Color::Hex(0xD9FBF8);

// A number grows and rises to `rest`, stays there long enough to be read, and fades. It never leaves its own
// space, because two numbers that fly side by side would look like one.
const host::AnimatorPlan* NumberPlan(std::string_view name, Vec2 rest, bool hasHeart) {
    const std::vector<host::Key<Color>> fades = {
        {0, {1, 1, 1, 1}}, {0.4f, {1, 1, 1, 1}}, {kNumberSeconds, {1, 1, 1, 0}}};
    // The number comes up from 0.15 units below its place within 0.08 seconds, grows slightly too
    // large and settles at 0.1. It is opaque until 0.4 and gone at 0.6.
    Clip clip = Clip(name)
                    .Switch("Digits", 0, kNumberSeconds)
                    .Move("Digits", {{0, rest - Vec2{0, 0.15f}}, {0.08f, rest}})
                    .Scale("Digits", {{0, {0.6f, 0.6f}}, {0.06f, {1.08f, 1.08f}}, {0.1f, {1, 1}}})
                    .Drive("Digits", &host::Label::Tint, fades);
    if (hasHeart) {
        // The heart moves and grows with the digits as their child, but a tint isn't inherited, so
        // it needs the same fade on its own track.
        clip.Drive("Digits/Heart", &host::Sprite::Tint, fades);
    }
    return host::PlanOf(*host::KeepClip(clip));
}

// Adds a heart behind the numbers for damage to the hero. These numbers are red, the others white, and some
// players can't see this difference. Returns the heart's size in points.
Vec2 AddHeart(Object& digits) {
    constexpr float kSize = 1.9f;  // scale of the heart, so that it is visible behind two digits
    auto& heart = CreateObject("Heart", &digits).Add<host::Sprite>();
    heart.Owner().SetLocalScale({kSize, kSize, 1});
    heart.Show("fx/lost_heart");
    heart.Sorting = host::SortingLayer::UI;
    // Converts units to points, the measure of the text. A picture 0.5 units wide counts as 0.5 *
    // 1.9 = 0.95 units, times the points per unit.
    return heart.Image->WorldArea().Size() * (kSize * host::kPointsPerUnit);
}

DamageNumberManager& BuildSpawner(Object& parent, std::string_view name, Color color, float lift = 0,
                                  float size = kNumberSize, bool hasHeart = false) {
    // The first two numbers appear to the left and right of the target. All others find a place of their own.
    constexpr float kSideDistance = 0.9f, kFirstHeight = 0.25f, kExtraHeight = 0.54f;  // units
    // Without lift the places are (-0.9, 0.25) and (0.9, 0.79). The different heights keep two
    // wide numbers apart; the hero's lift of 0.5 raises both.
    const Vec2 rests[] = {{-kSideDistance, lift + kFirstHeight},
                          {kSideDistance, lift + kFirstHeight + kExtraHeight}};
    const host::AnimatorPlan* plans[] = {NumberPlan(std::string(name) + " left", rests[0], hasHeart),
                                         NumberPlan(std::string(name) + " right", rests[1], hasHeart)};
    Object& object = CreateObject(name, &parent);
    auto& pool = object.Add<DamageNumberPool>();
    for (size_t i = 0; i < kNumbers; ++i) {
        Object& number = CreateObject("Number", &object);
        number.SetActive(false);
        number.Add<host::Animator>().Plan = plans[i % std::size(plans)];
        auto& digits = CreateObject("Digits", &number).Add<host::Label>();
        digits.Style.Size = size;
        // The outline grows with the text: about 4.3 points at size 52 and 2.7 at size 32.
        digits.Style.Outline = size / 12;
        digits.Style.Bold = true;
        auto& shown = number.Add<DamageNumber>();
        shown.Text = digits;
        shown.Tint = color;
        shown.Nothing = kNothing;
        // Must use the same index as the plan above, so that `Rest` names the place to which this
        // number's clip really moves it.
        shown.Rest = rests[i % std::size(rests)];
        if (hasHeart) {
            shown.Behind = AddHeart(digits.Owner());
        }
        pool.Instances.emplace_back(shown);
    }
    auto& spawner = object.Add<DamageNumberManager>();
    spawner.DamageNumberPool = pool;
    return spawner;
}

// Makes a spark that appears for a moment each time that the returned group is toggled on. All stages use the
// same template.
FxManager& MakeSpark(std::string_view name, Color tint, float size) {
    // The keys are views and don't own their text, so `name` has to outlive the map. String
    // literals do; a temporary string would not.
    static std::unordered_map<std::string_view, host::Ref<FxManager>> made;
    host::Ref<FxManager>& group = made[name];
    // A known name returns the spark made first, whatever tint and size are passed now. A
    // different look needs a different name.
    if (group) {
        return *group;
    }
    Object& spark = host::CreateTemplate(name);
    // The picture is chosen by the tint and then tinted as well, so both must get the same colour.
    Object& star = PlaceProp(ToTint("fx/hit", tint), {}, 0, 0, &spark);
    star.SetName("Star");
    auto& sprite = *star.Get<host::Sprite>();
    sprite.Sorting = host::SortingLayer::Fx;
    sprite.Tint = tint;
    KeepBehindHero(star);
    spark.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(
        Clip(name)
            .Switch("Star", 0, kSparkSeconds)
            .Scale("Star", {{0, {size * 0.3f, size * 0.3f}}, {0.07f, {size, size}}, {kSparkSeconds, {0, 0}}})
            .Turn("Star", {{0, -20}, {kSparkSeconds, 25}})));
    spark.Add<redev::FxAnimatorReset>();
    group = spark.Add<FxManager>();
    return *group;
}

// Makes the template of three drops. They rise when poison or bleeding hurts somebody.
FxManager& MakeDrops(std::string_view name, Color tint) {
    // A map apart from that of MakeSpark, so a spark and drops may share a name. The rule about
    // the lifetime of the keys holds here too.
    static std::unordered_map<std::string_view, host::Ref<FxManager>> made;
    host::Ref<FxManager>& group = made[name];
    if (group) {
        return *group;
    }
    constexpr float kSeconds = 1, kDropDistance = 0.12f, kRiseHeight = 0.45f, kSize = 0.35f;
    constexpr int kDrops = 3;
    Object& drops = host::CreateTemplate(name);
    Clip rise = Clip(name).Lasts(kSeconds);
    for (int i = 0; i < kDrops; ++i) {
        const std::string drop = "Drop" + std::to_string(i);
        // The drops start at 0, 0.2 and 0.4 seconds, at x = -0.12, 0 and 0.12. Each takes 0.6
        // seconds, so the last ends exactly with the clip at 1 second.
        const float begins = static_cast<float>(i) * 0.2f, side = static_cast<float>(i - 1) * kDropDistance;
        Object& look = PlaceProp("fx/bubble", {}, 0, 0, &drops);
        look.SetName(drop);
        look.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
        look.Get<host::Sprite>()->Tint = tint;
        rise.Move(drop, {{begins, {side, 0}}, {begins + 0.6f, {side, kRiseHeight}}})
            .Scale(drop, {{begins, {}}, {begins + 0.2f, {kSize, kSize}}, {begins + 0.6f, {}}});
    }
    drops.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(rise));
    drops.Add<redev::FxAnimatorReset>();
    group = drops.Add<FxManager>();
    return *group;
}

}  // namespace

// A boss's bar is wider and thicker than those of small monsters.
Object& BossBar() {
    constexpr float kWidthScale = 2.6f, kHeightScale = 2;
    static host::Ref<Object> made;
    if (!made) {
        Object& bar = host::CreateTemplate("HealthBar");
        Object& group = CreateObject("Group", &bar);
        // Only the group is stretched, so whoever places or scales the bar itself doesn't
        // overwrite the boss's proportions.
        group.SetLocalScale({kWidthScale, kHeightScale, 1});
        Object& back = PlaceProp("monster/health_back", {}, 20, 0, &group);
        back.SetLocalPosition({});
        Object& value = PlaceProp("monster/health_fill", {}, 21, 0, &group);
        value.SetLocalPosition({});
        // Centres the bar over its owner though the picture's middle may lie beside its origin.
        // With the middle at x = 0.5, stretching puts it at 1.3, so the group moves by -1.3.
        group.SetLocalPosition({-back.Get<host::Sprite>()->Image->WorldArea().Center().x * kWidthScale, 0});
        auto& health = bar.Add<redev::quastel::HealthBar>();
        health.HealthBarGroup = group;
        health.HealthBarValue = value;
        made = bar;
    }
    return *made;
}

void KeepBehindHero(Object& star) {
    constexpr float kBeforeAnimals = -0.01f;  // they have the same order
    // Replaces the whole local position, so a caller who wants the star elsewhere has to move it
    // after this call.
    star.SetLocalPosition({0, 0, kBeforeAnimals});
    auto& row = star.Add<host::SortingGroup>();
    row.Order = 4;
    row.Leaves = true;
}

std::string ToTint(std::string_view picture, Color tint) {
    const std::string pale = std::string(picture) + "_pale";
    // Tinting multiplies, so a warm picture would turn a green or blue tint muddy. 0xA8DB4C has
    // more green than red and takes the pale picture if there is one; 0xFF8A3C and pure white keep
    // the usual one.
    return std::max(tint.g, tint.b) > tint.r && host::HasPicture(pale) ? pale : std::string(picture);
}

// Returns the animation of a flash where something was hit. Usually this is a star that disappears at once.
// If `look` has an image instead of the star, the image stays longer, so that players can recognise it.
static const host::AnimatorPlan* FlashPlan(const FlashLook& look) {
    constexpr float kSeconds = 0.18f, kBlastTime = 0.1f, kHalfPointAngle = 22;
    // Seconds until the flash's child "Spawn" is switched on. This starts everything that the child contains.
    constexpr float kSpawnDelay = 0.03f;
    // The two plain plans are made once and shared by all flashes. The star turns by 40 degrees:
    // from -15 to 25 for the usual one, from 7 to 47 for the one between.
    static const auto star = [](std::string_view name, float turned) {
        return host::PlanOf(
            *host::KeepClip(Clip(name)
                                .Switch("Blast", 0, kBlastTime)
                                .Switch("Star", 0, kSeconds)
                                .Switch("Spawn", kSpawnDelay, kSeconds)
                                .Scale("Star", {{0, {0.4f, 0.4f}}, {0.06f, {1, 1}}, {kSeconds, {0, 0}}})
                                .Turn("Star", {{0, turned - 15}, {kSeconds, turned + 25}})));
    };
    static const host::AnimatorPlan *usual = star("Flash", 0),
                                    *between = star("Flash between", kHalfPointAngle);
    if (!look.Picture) {
        return look.Between ? between : usual;
    }
    // The picture grows, rests at full size and shrinks in its last 0.1 seconds. `Seconds` must be
    // more than 0.2, or the key at `Seconds` - 0.1 would no longer come after the one at 0.1.
    return host::PlanOf(*host::KeepClip(
        Clip(std::string("Flash of ") + look.Picture + std::to_string(look.Seconds))
            .Switch("Blast", 0, look.HurtingTime)
            .Switch("Star", 0, look.Seconds)
            .Switch("Spawn", kSpawnDelay, look.Seconds)
            .Scale("Star", {{0, {0.4f, 0.4f}},
                            {0.06f, {1.08f, 1.08f}},
                            {0.1f, {1, 1}},
                            {look.Seconds - 0.1f, {1, 1}},
                            {look.Seconds, {0, 0}}})
            .Turn("Star", {{0, -look.Turns}, {look.Seconds, look.Turns}}, host::Between::Straight)));
}

Object& AddFlash(Object& root, std::string_view name, float size, Color tint, float reach,
                 const FlashLook& picture) {
    Object& flash = CreateObject(name, &root);
    flash.SetLocalPosition({});
    flash.SetLocalScale({size, size, 1});
    // A picture of the caller's own is used as it is, without a search for a pale version, but it
    // is still tinted below.
    Object& star = PlaceProp(picture.Picture ? picture.Picture : ToTint("fx/hit", tint), {}, 0, 0, &flash);
    star.SetName("Star");
    auto& look = *star.Get<host::Sprite>();
    look.Sorting = host::SortingLayer::Fx;
    look.Tint = tint;
    KeepBehindHero(star);
    if (reach > 0) {
        auto& shape = CreateObject("Blast", &flash).Add<host::CircleCollider>();
        shape.Owner().SetLocalPosition({});
        // The collider is scaled along with the flash, so the division cancels that: reach 1.4 at
        // size 0.7 gives 2, and 2 * 0.7 is 1.4 again. `size` must not be 0.
        shape.Size = reach / size;
        shape.IsTrigger = true;
    }
    // The plan also switches a child "Spawn", which isn't made here. A caller who wants something
    // to start with the flash adds it to the returned object under that name.
    flash.Add<host::Animator>().Plan = FlashPlan(picture);
    return flash;
}

redev::quastel::DamageNumberManagers& BuildDamageNumbers() {
    // Scale of the damage numbers over the hero, until he loses health for the first time. From then on,
    // DamageNumberManager sets their scale.
    constexpr float kFirstScale = 0.6f;
    Object& object = CreateObject("DamageNumberManagers");
    auto& managers = object.Add<redev::quastel::DamageNumberManagers>();
    managers.MonsterNormal = BuildSpawner(object, "MonsterNormal", kMonsterNumbers);
    // This spawner and the one for glass are stored in no field; they exist as named children of
    // the managers' object.
    BuildSpawner(object, "MonsterDull", kNothing, 0, kDullSize);
    BuildSpawner(object, "Glass", kGlassNumbers);
    managers.Hero = BuildSpawner(object, "Hero", kHeroNumbers, kHeroNumberHeight, kNumberSize, true);
    // Runs after BuildSpawner has filled the pool, since it marks the numbers that are already
    // there.
    for (const auto& number : managers.Hero->DamageNumberPool->Instances) {
        number->IsHeros = true;
        number->Owner().SetLocalScale({kFirstScale, kFirstScale, 1});
    }
    return managers;
}

redev::quastel::DefaultFxManager& BuildHitSparks() {
    auto& sparks = CreateObject("DefaultFxManager").Add<redev::quastel::DefaultFxManager>();
    sparks.MassHit = MakeSpark("MassHit", Color::Hex(0xFFE9A8), 1);
    sparks.Sharpness = MakeSpark("Sharpness", Color::Hex(0xF4F8FF), 1.1f);
    sparks.Spike = MakeSpark("Spike", Color::Hex(0xF7C6E2), 0.9f);
    sparks.Eletric = MakeSpark("Eletric", Color::Hex(0xFFE34D), 1.2f);
    sparks.PoisonHit = MakeSpark("PoisonHit", Color::Hex(0xA8DB4C), 1);
    sparks.Fire = MakeSpark("Fire", Color::Hex(0xFF8A3C), 1.2f);
    sparks.SuperEffective = MakeSpark("SuperEffective", Color::Hex(0xFFFFFF), 1.6f);
    sparks.Poison = MakeDrops("Poison", Color::Hex(0xA8DB4C));
    sparks.Bleed = MakeDrops("Bleed", Color::Hex(0xB5302A));
    // A copy, because renaming, moving or switching off the template itself would change what
    // MakeSpark hands out to everybody else.
    Object& dull = redev::Instantiate(MakeSpark("Dull", Color::Hex(0x8FA3AD), 0.6f)).Owner();
    dull.SetName("Dull");
    dull.SetParent(&sparks.Owner());
    dull.SetActive(false);
    sparks.HealthBar = BossBar();
    return sparks;
}

host::Object& MakeStunStars() {
    constexpr Vec2 kCircleSize{0.3f, 0.08f};  // radii of the ellipse on which the icons circle, in units
    constexpr float kRoundTime = 0.8f;        // seconds for one circle
    Object& effect = host::CreateTemplate("StunFx");
    Object& stars = CreateObject("Stars", &effect);
    Clip turning = Clip("Stunned").Lasts(kRoundTime).Loops();
    for (int star = 0; star < 3; ++star) {
        std::string name = "Star" + std::to_string(star);
        Object& shape = PlaceProp("fx/sign_stun", {}, 0, 0, &stars);
        shape.SetName(name);
        shape.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
        shape.SetLocalScale({0.7f, 0.7f, 1});
        std::vector<host::Key<Vec2>> places;
        // Thirteen keys, 30 degrees apart, where the last repeats the first place, so the loop
        // closes without a jump. The stars are a third of a circle apart: star 1 at step 3 stands
        // at 210 degrees, at 0.2 seconds.
        for (int step = 0; step <= 12; ++step) {
            float part = static_cast<float>(step) / 12;
            float angle = (part + static_cast<float>(star) / 3) * 2 * host::kPi;
            places.push_back(
                {part * kRoundTime, {std::cos(angle) * kCircleSize.x, std::sin(angle) * kCircleSize.y}});
        }
        // Straight steps keep the speed even; easing at each key would make the stars halt twelve
        // times a round.
        turning.Move(name, places, host::Between::Straight);
    }
    stars.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(turning));
    return effect;
}

host::Object& MakeWoundSigns() {
    constexpr float kSize = 1.1f;
    constexpr std::pair<const char*, const char*> kSigns[] = {
        {"Burning", "fx/sign_burning"}, {"Poisoned", "fx/sign_poison"}, {"Bleeding", "fx/sign_bleeding"},
        {"Infected", "fx/sign_virus"},  {"Weak", "fx/sign_weak"},
    };
    Object& signs = host::CreateTemplate("WoundSigns");
    // The signs become children of one template, each under its own name, so that a single copy
    // carries them all.
    for (const auto& [name, picture] : kSigns) {
        Object& sign = AddSheet(signs, name, picture);
        sign.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
        sign.SetLocalScale({kSize, kSize, 1});
    }
    return signs;
}

void AddDizziness(host::Object& camera) {
    auto& dizziness = camera.Add<redev::CameraPostEffect>();
    // The values below are set while the effect is off, so that enabling it later is all that is
    // needed.
    dizziness.SetEnabled(false);
    dizziness.mat.Sway = 18;
    dizziness.mat.Split = 0.06f;
    dizziness.mat.Tint = host::Color::Hex(0xfff0ff);
}

void MakeHealthSouls(pellorin::AssetManager& assets) {
    const Color heart = Color::Hex(0xf0512f);
    Object& soul = host::CreateTemplate("HealthPoint");
    auto& orb = *PlaceProp("fx/exp_big", {}, 0, 0, &soul).Get<host::Sprite>();
    orb.Sorting = host::SortingLayer::Fx;
    orb.Order = 40;  // in front of the hero, because the orb floats around him before it heals him
    orb.Tint = heart;
    // The soul's orb carries no script here; the template holds just the tinted picture.
    assets.autoAsset.healthPoint = soul;
    // AddFlash returns the child "Flash", so the field refers to that and not to the object around
    // it.
    assets.autoAsset.healthPointEndFx =
        AddFlash(host::CreateTemplate("HealthPointEnd"), "Flash", 0.7f, heart);
}

void MakeCorpse(pellorin::AssetManager& assets) {
    Object& corpse = host::CreateTemplate("FreshCorpse");
    corpse.Add<host::CircleCollider>().Size = 0.25f;
    auto& wisps = host::CreateObject("Wisps", &corpse).Add<host::Particles>();
    wisps.Image = host::FindPicture("fx/glow_pale");
    wisps.Sorting = host::SortingLayer::Fx;
    wisps.Tint = Color::Hex(0x9fe8d8);
    wisps.Loop = true;
    // With lives of 0.5 to 0.9 seconds, 22 a second keep about 11 to 20 wisps in the air.
    wisps.Rate = 22;
    wisps.Life = {0.5f, 0.9f};
    wisps.Speed = {0.2f, 0.5f};
    wisps.Direction = {70, 110};
    wisps.Radius = 0.12f;
    wisps.EndSize = 0.2f;
    assets.FreshCorpse = corpse;
}

void MakeShieldMasks(pellorin::AssetManager& assets) {
    using pellorin::CuisineID;
    constexpr int kBeforeFace = 8;
    constexpr Vec2 kEyes{0.15f, 0.31f}, kAhead{0.12f, 0};
    constexpr std::tuple<CuisineID, const char*, Color> kDishes[] = {
        {CuisineID::ShieldRevenge, "ShieldRevenge", Color::Hex(0xf0512f)},
        {CuisineID::ShieldMaster, "ShieldMaster", Color::Hex(0xffc94f)},
        {CuisineID::ShieldBurst, "ShieldBurst", Color::Hex(0xfff07a)},
        {CuisineID::ShieldPower, "ShieldPower", Color::Hex(0x2fc4d4)},
        {CuisineID::ShieldBerserker, "ShieldBerserker", Color::Hex(0xb5302a)},
    };
    // The position set here is local, so it becomes the offset from the wearer once a copy hangs
    // on him: the mask at his eyes, the shield a little ahead.
    const auto worn = [](const char* name, const char* picture, Vec2 place, Color colour) -> Object& {
        Object& object = host::CreateTemplate(name);
        auto& sprite = object.Add<host::Sprite>();
        sprite.Show(picture);
        sprite.Tint = colour;
        sprite.Order = kBeforeFace;
        object.SetLocalPosition(place);
        return object;
    };
    // The dishes share two pictures and differ by their tint. Entries are appended, so a second
    // call would list each dish twice.
    for (const auto& [dish, name, colour] : kDishes) {
        assets.CuisineAssets.push_back(
            {.ID = dish,
             .Mask = worn("ShieldMask", "worn/Shield_Mask", kEyes, colour),
             .ShieldFx = worn("ShieldFx", "worn/WaterShieldRecipe_Shield", kAhead, colour),
             .HitFx = MakeSpark(name, colour, 1.5f).Owner()});
    }
}

}  // namespace content
