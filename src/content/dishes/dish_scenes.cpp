#include "content/dishes/dish_scenes.h"

#include <string>

#include "combat/fight_rests.h"
#include "content/dishes/dish_signs.h"
#include "content/hero/fight_looks.h"
#include "content/hero/hero_clips.h"
#include "content/monsters/bodies.h"
#include "content/paper/figure.h"
#include "content/paper/slips.h"
#include "content/weapons/bullets.h"
#include "content/weapons/weapon_kinds.h"
#include "cuisine/guavas.h"
#include "cuisine/own_attacks.h"
#include "cuisine/sword_arts.h"
#include "host/animation/animator.h"
#include "host/base/colors.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"
#include "monsters/monster_asset.h"
#include "monsters/monster_data2.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/weapon_data2.h"
#include "wildlife/dragging_trail.h"

namespace content {
namespace {

using host::Color;
using host::kWhite;
using host::Object;
using host::Vec2;
using namespace dish_looks;

// --- Flashes where a hit lands ---

struct Flash {
    std::string_view Dish, Name;
    Color Tint;
    float Size = 1;
    float Reach = 0;  // the flash hurts everything within this radius, in units; 0: it hurts nothing
    const char* Picture = nullptr;  // the image that replaces the usual star; null: the star
    float Height = 0;               // how far above the place of the launch the flash appears, in units
};
// In units. A flash with a larger reach always makes a sound, even if it hits nothing.
constexpr float kMinBlastReach = 0.5f;
constexpr float kHeroFeet = -0.24f;  // height of the hero's feet relative to his position, in units
const Color kSpores = Color::Hex(0xc9a0e0);
const Flash kFlashes[] = {
    {"BananaMakesYouStrongRecipe", "BananaHit (1)", Color::Hex(0xffd84a), 1.5f},
    {"SharpnessBlade", "HitFx", Color::Hex(0xff8a5c), 1.4f},
    {"PoisonHitRecipe", "PoisonHit_PoisonGas02Fx", kPoison},
    {"PoisonArrowRecipe", "PoisonHit_PoisonGas02Fx", kPoison},
    {"PoisonMasterRecipe", "BananaHit", kPoison, 1.3f},
    {"DaggerBleedBuffRecipe", "FxSharpnessBlade", kBlood},
    {"CrabWaterArrowBuffRecipe", "EndFx", kWater, 0.7f},
    {"MushroomHeadRecipe", "EndFx", kSpores, 0.7f},
    {"MushroomHeadRecipe", "FxHitPoison", kSpores},
    {"SwordJumperSlashRecipe", "FxHitFire", kFire},
    {"ThunderArrowRecipe", "Thunder", kWhite, 1, 0.3f, "worn/ThunderArrowRecipe_Thunder"},
    {"ShieldEmp", "AttackFx", kWhite, 1, 0.6f, "worn/ShieldEmp_AttackFx"},
    {"ShieldBuff", "Work", kWhite, 0.8f, 0, "worn/ShieldBuff_Work"},
    {"ExplodeHandRecipe", "Explode", kFire, 1.6f, 0.5f},
    {"DoubleHitRecipe", "FxHit", Color::Hex(0xffb46a), 1.5f},
    {"DoubleHitImprovedRecipe", "DoubleHitImproved", Color::Hex(0xf0512f), 2},
    {"DaggerMasterRecipe", "HitFx", Color::Hex(0xc9d6ff), 1.5f},
    {"AxeMasterRecipe", "HitFx", kFire, 1.5f},
    {"AxeAngryRecipe", "HitFx", Color::Hex(0xf0512f), 1.3f},
    {"BerserkerRecipe", "HitFx", kBlood, 1.5f},
    {"WeightAttackRecipe", "fxManager", Color::Hex(0xc9d64a), 1.6f},
    {"ExplodeMagicRecipe", "Explode", kMagic, 2.1f, 0.6f},
    {"LastLifeRecipe", "Explode", kWhite, 1.6f, 1.2f, "fx/blast"},
    {"Capitalist", "Fx", kMagic, 2},
    {"ManaSacrifice", "Fx", kMagic, 1.4f},
    {"Whirlwind", "HitFx_Slash", Color::Hex(0xffb08a)},
    {"DotStack", "HitFx", kPoison},
    {"DotStack", "DotHitFx", kPoison, 0.7f},
    {"StunHit", "HitFx", Color::Hex(0xffd84a), 1.8f},
    {"HokutoShinken", "Explode (1)", kWhite, 1.05f, 0.8f, "fx/blast"},
    {"CorpseExplode", "Explode", kWhite, 2.2f, 0.95f, "worn/CorpseExplode_Explode"},
    {"StaffBurst", "BulletFirePillar", kWhite, 1.4f, 0.5f, "worn/StaffBurst_Fire"},
    {"FallingHammer", "ShockWave", kWhite, 1.2f, 0.9f, "worn/FallingHammer_ShockWave", kHeroFeet},
    {"FiolaR", "SlashFx", kWhite, 1, 0, "worn/FiolaR_SlashFx"},
    {"SwordGod", "Active", kSpark, 2},
};

// --- What the hero wears. Paths begin at his figure. ---

enum class Shows {
    WhileItWorks,
    WhenCalled,  // the code of the dish switches the part on
    Striking,
    Bashing,  // visible while the hero strikes with a shield
    Dashing,
    Much,    // the higher the dish's `Rate`, the larger the part
    Little,  // the lower the dish's `Rate`, the larger the part
};
struct Worn {
    std::string_view Dish, Path, Picture;
    Vec2 Place;  // units from the hero's feet; if the path begins with his hand, units from that hand
    float Size = 1;
    Color Tint = {1, 1, 1, 1};
    float Reach = 0;  // the part hurts everything within this radius, in units; 0: it hurts nothing
    Shows When = Shows::WhileItWorks;
    const char* Rate = "";
    float Round = 0;         // seconds in which the part circles once around the hero; 0: it doesn't circle
    const char* Sound = "";  // sound event that plays when the part appears
};
constexpr Vec2 kAboveHead{0, 0.62f};  // place of the dish's icon
constexpr Color kStink{0.6f, 0.76f, 0.29f, 0.3f};
const Worn kWorn[] = {
    {"ElectricCounterRecipe", "Mask/ElectricCounterAttack", "fx/glow_pale", kMiddle, 0.9f, kSpark, 0.55f},
    {"SharpnessBlade", "Hand/ShrimpClaw", "ingredient/ShrimpSickle", {0.12f, 0.06f}, 0.5f},
    {"HitHealthRegenerationRecipe", "Mask/HitHealthRegenerationFx/HealthRegeneration", "fx/bubble",
     kAboveHead, 1, Color::Hex(0xa5c45a)},
    {"CrabWaterShieldRecipe", "Mask/CrabWaterShield", "worn/CrabWaterShieldRecipe_Ring", kMiddle, 0.92f,
     kWhite, 0.5f, Shows::WhileItWorks, "", 4},
    {"CrabWaterArrowBuffRecipe", "Mask/CrabWaterArrowBuffSprite/CrabWaterArrowBuffSpriteFx",
     "ingredient/CrabClaw", kAboveHead, 0.5f},
    {"SnailShellRecipe", "Mask/SnailShell", "ingredient/SnailShell", {-0.16f, 0.24f}, 0.75f},
    {"WaveAxeBuffRecipe",
     "Hand/Weapon/WaveAxeBuff",
     "fx/swing",
     {0.5f, 0},
     0.9f,
     kWater,
     0.35f,
     Shows::Striking},
    {"WaterSpearBuffRecipe",
     "Hand/Weapon/WaterSpearBuff",
     "worn/WaterSpearBuffRecipe_Jet",
     {0.9f, 0},
     1,
     kWhite,
     0.3f,
     Shows::Striking},
    {"BowChargeBuffRecipe",
     "Hand/BowChargeFx/FxCharged",
     "worn/BowChargeBuffRecipe_FxCharged",
     {0.1f, 0},
     1,
     kWhite,
     0,
     Shows::WhileItWorks,
     "",
     0,
     "event:/Weapon/ChargeReady"},
    {"ThunderArrowRecipe", "Mask/ThunderArrowFx", "fx/charge_1", {0.2f, 0.1f}, 0.4f},
    {"Frenzy", "Mask/Fx", "fx/ember", {0.24f, 0.16f}, 1.5f, {1, 1, 1, 1}, 0, Shows::Much, "Lerp"},
    {"ShieldSmashRecipe",
     "HitFx_DontMoveWithHand/ShieldSmash",
     "worn/ShieldSmashRecipe_Wave",
     {0.45f, 0.2f},
     1,
     {1, 1, 1, 1},
     0.4f,
     Shows::Bashing},
    {"ShieldEmp", "Mask/Active", "fx/charge_ring", kMiddle, 0.6f, kMagic, 0, Shows::WhenCalled},
    {"ShieldEmp",
     "Mask/KouChoku",
     "fx/charge_ring",
     kMiddle,
     0.3f,
     {0.6f, 0.6f, 0.6f, 0.5f},
     0,
     Shows::WhenCalled},
    {"ShieldBuff",
     "Hand/Active",
     "worn/ShieldBuff_Active",
     {0.12f, 0},
     0.8f,
     {1, 1, 1, 1},
     0,
     Shows::WhenCalled},
    {"DashingAttackRecipe", "DashingAttackFx", "fx/swing", {0.2f, 0.2f}, 0.7f, kFire, 0.35f, Shows::Dashing},
    {"StarBustStreamRecipe", "Mask/Fx", "worn/StarBustStreamRecipe_Embers", kAboveHead, 1, kWhite, 0,
     Shows::Much, "Rate"},
    {"Whirlwind", "Mask/Fx", "worn/Whirlwind_Whirl", {0, 0.12f}, 0.55f, kWhite, 0, Shows::Much, "Rate"},
    {"GlassCannon", "Mask/Glass", "worn/GlassCannon_Glass", kMiddle},
    {"PoppyPoisonRecipe", "Mask/PoppyPoisonFx", "fx/blast_smoke", kMiddle, 1.55f, kStink, 0.6f},
    {"AnalgesicsRecipe",
     "Mask/ParentToMask",
     "ingredient/PoppyFlower",
     kAboveHead,
     0.5f,
     {1, 1, 1, 1},
     0,
     Shows::Little,
     "HealthRate"},
    {"BerserkerRecipe",
     "Mask/BerskerMaskFx",
     "ingredient/BloodLotus",
     kAboveHead,
     0.5f,
     {1, 1, 1, 1},
     0,
     Shows::Little,
     "Rate"},
    {"ChainShield",
     "Mask/Shield",
     "worn/ChainShield_Shield",
     kMiddle,
     1,
     {1, 1, 1, 1},
     0.42f,
     Shows::WhenCalled},
    {"LastLifeRecipe", "Mask/AttachToHeroMask", "fx/glow_pale", kMiddle, 1.1f, Color::Hex(0xff6a4a)},
    {"ChainMelee", "Mask/Bib", "worn/ChainMelee_Bib", {0.03f, 0.2f}},
    {"DoubleHitImprovedRecipe", "Mask/Charged", "fx/ember", kAboveHead},
    {"GuavaTreeHeadRecipe", "Mask/GuavaTreeHead/Sprite/Guava", "ingredient/Guava_Icon", kAboveHead, 0.5f},
    {"AxeAngryRecipe", "Mask/AxeAngryFx/AxeAngry", "fx/steam", kAboveHead, 1, Color::Hex(0xf0512f)},
};

// Returns the object at that path. Creates the objects of the path that don't exist yet.
Object& MakePath(Object& root, std::string_view path) {
    Object* place = &root;
    while (!path.empty()) {
        const size_t end = std::min(path.find('/'), path.size());
        const std::string_view name = path.substr(0, end);
        Object* child = place->Find(name);
        if (!child) {
            child = &host::CreateObject(name, place);
            child->SetLocalPosition({});
        }
        place = child;
        path.remove_prefix(std::min(end + 1, path.size()));
    }
    return *place;
}

// Hides an effect that strikes around the hero while the fight is paused. Dishes are frozen during cut-scenes
// and talks, so even a cloud that lasts half a second would stay until the end.
class HiddenWhileFightPauses : public host::Component {
public:
    void LateUpdate(float) override {
        Owner().Get<host::Sprite>()->SetEnabled(!redev::quastel::IsFightPaused());
    }
};

void AddWornPart(Object& figure, const Worn& worn) {
    Object& part = MakePath(figure, worn.Path);
    part.SetLocalPosition(worn.Place);
    if (worn.Place == kAboveHead) {
        KeepAtSign(part, worn.Dish);
    }
    // Drawing orders. Things at the hero's middle are drawn behind him: otherwise they would cover his face.
    constexpr int kOrderBehind = -4, kOrderBefore = 8;
    Object& picture = PlaceProp(ToTint(worn.Picture, worn.Tint), {},
                                worn.Place == kMiddle ? kOrderBehind : kOrderBefore, 0, &part);
    picture.SetName("Picture");
    picture.SetLocalPosition({});
    picture.SetLocalScale({worn.Size, worn.Size, 1});
    picture.Get<host::Sprite>()->Tint = worn.Tint;
    if (*worn.Sound) {
        picture.Add<host::SoundEmitter>().Event = worn.Sound;
    }
    if (worn.Reach > 0) {
        auto& shape = picture.Add<host::CircleCollider>();
        shape.Size = worn.Reach / worn.Size;
        shape.IsTrigger = true;
        picture.Add<HiddenWhileFightPauses>();
    }
    if (worn.Round > 0) {
        part.Add<host::Animator>().Plan = host::PlanOf(
            *host::KeepClip(host::Clip(std::string(worn.Dish) + " turns")
                                .Lasts(worn.Round)
                                .Loops()
                                .Turn("Picture", {{0, 0}, {worn.Round, 360}}, host::Between::Straight)));
    }
    if (worn.When == Shows::WhenCalled) {
        part.SetActive(false);
    } else if (worn.When == Shows::Striking || worn.When == Shows::Bashing || worn.When == Shows::Dashing) {
        using pellorin::ShownWhile;
        auto& shown = part.Add<ShownWhile>();
        shown.When = worn.When == Shows::Striking  ? ShownWhile::Moment::Striking
                     : worn.When == Shows::Bashing ? ShownWhile::Moment::Bashing
                                                   : ShownWhile::Moment::Dashing;
        shown.Part = picture;
        picture.SetActive(false);
    } else if (worn.When != Shows::WhileItWorks) {
        part.Add<host::Animator>().Plan =
            SizeByRate(worn.Dish, worn.Rate, worn.Size, worn.When == Shows::Much);
    }
}

void AddHeroClip(host::Clip clip) {
    host::CreateObject("Clips").Add<pellorin::Clips>().Array = {host::KeepClip(std::move(clip))};
}

// Some dishes have attacks with sprites of their own. During such an attack, this component moves the main
// weapon together with one of the sprites. The weapon in the other hand doesn't move.
class MovesWeaponWithCut : public host::Component {
public:
    std::string Cut;   // path of the sprite that the weapon follows, relative to this object
    float Before = 0;  // by how many degrees the sprite is turned ahead of the blade
    float Ahead = 0;   // how far the blade is thrust out, in units

    void Fields(host::FieldList& fields) override {
        fields.Add("Cut", Cut).Add("Before", Before).Add("Ahead", Ahead);
    }
    void OnEnable() override {
        const auto* weapon = pellorin::UserStatus::Current().MainWeapon();
        Object& figure = Owner().GetAbove<host::Animator>()->Owner();
        _hand = *figure.Find("Hand");
        _fist = *figure.Find("Hand/HandSprite (1)");
        _held = weapon ? figure.Find("Hand/Weapon/" + weapon->Key()) : nullptr;
        if (_held) {
            _rest = _held->LocalAngles();
            _place = _held->LocalPosition();
            _from = Owner().Find(Cut)->LocalPosition().x;
        }
    }
    void LateUpdate(float) override {
        if (_held) {
            const Object& cut = *Owner().Find(Cut);
            // the sprite at `Cut` doesn't turn when the hero aims, so his hand mustn't turn either
            _hand->SetLocalAngles({});
            const host::Vec3 turn{0, 0, cut.LocalAngles().z - Before};
            _held->SetLocalAngles(turn);
            _fist->SetLocalAngles(turn);
            _held->SetLocalPosition(_place + host::Vec3{Ahead + cut.LocalPosition().x - _from, 0, 0});
        }
    }
    void OnDisable() override {
        if (_held) {
            _held->SetLocalAngles(_rest);
            _held->SetLocalPosition(_place);
        }
    }

private:
    host::Ref<Object> _held, _hand, _fist;
    host::Vec3 _rest, _place;
    float _from = 0;
};

// Gives the dish's spears the look of the weapon in the hero's main hand.
class ShowsHeldSpear : public host::Component {
public:
    void OnEnable() override {
        const auto* held = pellorin::UserStatus::Current().MainWeapon();
        const std::string picture = held ? "weapon/" + std::string(held->Key()) : "";
        if (!host::HasPicture(picture)) {
            return;
        }
        for (Object* spear : Owner().Children()) {
            if (auto* sprite = spear->Get<host::Sprite>()) {
                sprite->Show(picture);
            }
        }
    }
};

// Three fists or spears that strike in turn, again and again, and the clip that moves them.
struct Flurry {
    std::string_view Dish, Path, Picture;
    Vec2 Place;
    float Reach, Seconds;
    // speed at which the hero moves meanwhile, in units per second; a tiny value keeps him where he is, even
    // in mid-air
    float Dash = 0;
};
const Flurry kFlurries[] = {
    {"OraOraPunchMain", "Hand/OraHitFx/orapunchfx", "hero/hand", {0.1f, 0}, 0.5f, 0.72f},
    {"SpearRain", "HitFx_DontMoveWithHand/SpearRain", "weapon/PipiSpear", kMiddle, 0.7f, 0.9f, 0.05f},
};

void AddFlurry(Object& figure, const Flurry& flurry) {
    constexpr float kThrustTime = 0.12f;  // seconds until the same image thrusts again
    const std::string path(flurry.Path);
    Object& all = MakePath(figure, path);
    all.SetLocalPosition(flurry.Place);
    all.SetActive(false);
    auto& shape = all.Add<host::BoxCollider>();
    shape.Size = {flurry.Reach + 0.2f, 0.6f};
    shape.Offset = {shape.Size.x * 0.5f, 0};
    shape.IsTrigger = true;
    if (flurry.Dash > 0) {
        all.Add<pellorin::DashDuringEnabled>().Speed = flurry.Dash;
        all.Add<MovesWeaponWithCut>().Cut = "Thrust 1";
        all.Add<ShowsHeldSpear>();
    }
    host::Clip clip = MakeBlow(flurry.Dish, {20, -20, 0.03f, flurry.Seconds});
    clip.Switch(path, 0.03f, flurry.Seconds - 0.05f);
    for (int i = 0; i < 3; ++i) {
        const std::string name = "Thrust " + std::to_string(i);
        PlaceProp(flurry.Picture, {}, 9 + i, 0, &all).SetName(name);
        const float height = 0.16f * static_cast<float>(i - 1);
        std::vector<host::Key<Vec2>> thrusts;
        for (float time = kThrustTime / 3 * static_cast<float>(i); time < flurry.Seconds;
             time += kThrustTime) {
            thrusts.push_back({time, {0, height}});
            thrusts.push_back({time + kThrustTime / 2, {flurry.Reach, height * 1.4f}});
        }
        clip.Move(path + "/" + name, thrusts, host::Between::Straight);
    }
    AddHeroClip(std::move(clip));
}

// A sword art of a dish: the clip that plays, and the wide cut that hits during the clip.
struct Art {
    std::string_view Dish;
    content::Blow Blow;
    float From, To;  // angles at which the cut begins and ends, in degrees
    float Size;
    Color Tint;
    float Dash = 0;                    // speed at which the hero moves during the cut, in units per second
    const char* Picture = "fx/swing";  // image of the cut
    float Ahead = 0;                   // distance between the hero's middle and that image, in units
    const char* Element = nullptr;     // the part of the dish SwordGod that cuts at the same time; null: none
};
const Art kArts[] = {
    {"SwordJumperSlashRecipe",
     {-60, 120, 0.04f, 0.5f, 0, "RealJump"},
     -20,
     60,
     1,
     kFire,
     0,
     "fx/swing",
     0,
     "JumperSlashBig"},
    {"EnSuiZanRecipe", {170, -170, 0.03f, 0.42f}, 60, -600, 0.95f, kWater, 0, "fx/swing", 0, "Ensuizan"},
    {"KatanaDashSlashRecipe", {-20, 20, 0.03f, 0.4f, 0, "Dash"}, -40, -10, 0.9f, Color::Hex(0xfff3d6)},
    {"SwordDashSlashRecipe",
     {20, -20, 0.03f, 0.4f, 0, "Dash"},
     30,
     -20,
     0.9f,
     kSpark,
     0,
     "fx/swing",
     0,
     "DashSlashBig/LightlingDashSlash"},
    {"SwordFallingSlashRecipe",
     {120, -80, 0.06f, 0.45f, 0, "FallingSlash"},
     20,
     -60,
     1,
     Color::Hex(0xcfe0f0),
     0,
     "fx/swing",
     0,
     "FallingIceSlash"},
    {"DaggerDash", {25, -15, 0.03f, 0.35f}, 30, -30, 0.7f, kPoison, 3.5f},
    {"SpearThrust", {-8, 8, 0.03f, 0.4f}, 0, 0, 1, kWhite, 4, "worn/SpearThrust_Thrust", 0.1f},
    {"ShieldDash", {40, 60, 0.03f, 0.4f, 1}, 0, 0, 1, kWhite, 2.5f, "worn/ShieldDash_Dash", 0.25f},
    {"AxeThrow", {150, -150, 0.03f, 0.6f}, 60, -900, 0.9f, Color::Hex(0xcfe0f0)},
    {"Supervise", {100, -40, 0.05f, 0.45f}, 60, -20, 1, kWhite, 0.5f, "worn/Supervise_Whip"},
};

void AddArt(Object& figure, const Art& art) {
    const std::string place = "HitFx_DontMoveWithHand/", path = place + std::string(art.Dish);
    Object& cut = MakePath(figure, path);
    cut.SetLocalPosition(kMiddle);
    cut.SetActive(false);
    // The air in front of a thrust is drawn behind the weapon, but the trail of a swing in front of it.
    const bool thrusts = art.From == art.To;
    Object& swing = PlaceProp(ToTint(art.Picture, art.Tint), {}, thrusts ? 5 : 9, 0, &cut);
    swing.SetName("Swing");
    swing.SetLocalPosition({art.Ahead, 0});
    swing.SetLocalScale({art.Size, art.Size, 1});
    swing.Get<host::Sprite>()->Tint = art.Tint;
    auto& shape = cut.Add<host::CircleCollider>();
    shape.Size = 0.6f * art.Size;
    shape.Offset = {0.35f, 0};
    shape.IsTrigger = true;
    if (art.Blow.Hand == 0) {
        // how far the weapon is thrust out, in units; the same as in weapon_scenes.cpp
        constexpr float kThrustDistance = 0.25f;
        auto& blade = cut.Add<MovesWeaponWithCut>();
        blade.Cut = "Swing";
        blade.Before = std::string_view(art.Picture) == "fx/swing" ? kTrailTurn : 0;
        blade.Ahead = thrusts ? kThrustDistance : 0;
    }
    if (art.Dash > 0) {
        cut.Add<pellorin::DashDuringEnabled>().Speed = art.Dash;
    }
    host::Clip clip = MakeBlow(art.Dish, art.Blow);
    const float end = art.Blow.Length - 0.1f;
    clip.Switch(path, art.Blow.Strike, end)
        .Turn(path + "/Swing", {{art.Blow.Strike, art.From}, {end, art.To}}, host::Between::Straight);
    if (std::string_view(art.Blow.Event) == "Dash") {
        clip.Call("Stop", art.Blow.Length - 0.05f);
    }
    if (art.Element) {
        clip.Switch(place + art.Element, art.Blow.Strike, end)
            .Turn(place + art.Element + "/Swing", {{art.Blow.Strike, art.From + 40}, {end, art.To}},
                  host::Between::Straight);
    }
    AddHeroClip(std::move(clip));
}

// Adds two axes that circle around the hero. Players see the circle from the side.
void AddWhirlwind(Object& figure) {
    constexpr float kTurnTime = 0.2f;  // seconds
    const std::string path = "HitFx_DontMoveWithHand/WhirlwindCollider";
    Object& whirl = MakePath(figure, path);
    whirl.SetLocalPosition({0, 0.12f});
    whirl.SetActive(false);
    Object& picture = PlaceProp("worn/Whirlwind_Whirl", {}, 9, 0, &whirl);
    picture.SetName("Picture");
    picture.SetLocalPosition({});
    auto& shape = whirl.Add<host::BoxCollider>();
    shape.Size = {1.48f, 0.4f};
    shape.IsTrigger = true;
    AddHeroClip(MakeBlow("Whirlwind", {150, -210, 0.02f, kTurnTime})
                    .Switch(path, {{0, true}})
                    .Scale(path + "/Picture", {{0, {1, 1}}, {kTurnTime / 2, {-1, 1}}, {kTurnTime, {1, 1}}})
                    .Scale("Hand", {{0, {0, 0}}})
                    .Loops());
}

// The kick of the dish `PunchKick`: the hero flies forwards, feet first. `DashDuringEnabled` moves him.
void AddKick(Object& figure) {
    constexpr float kHitStart = 0.04f, kHitEnd = 0.36f, kDuration = 0.45f;  // seconds
    const std::string path = "Mask/Spear";
    Object& kick = MakePath(figure, path);
    kick.SetLocalPosition(kMiddle);
    kick.SetActive(false);
    kick.Add<pellorin::DashDuringEnabled>().Speed = 6.5f;
    PlaceProp("worn/PunchKick_Kick", {}, -4, 0, &kick).SetLocalPosition({-0.2f, 0});
    auto& shape = kick.Add<host::BoxCollider>();
    shape.Size = {0.6f, 0.4f};
    shape.Offset = {0.3f, 0};
    shape.IsTrigger = true;
    AddHeroClip(MakeBlow("Kick", {-100, -120, kHitStart, kDuration})
                    .Switch(path, kHitStart, kHitEnd)
                    .Turn("Figure", {{0, 0}, {kHitStart, 65}, {kHitEnd, 60}, {kDuration, 0}}));
}

// Adds a clip in which the hero is invisible while several cuts strike.
void AddPhantom() {
    constexpr int kCutCount = 6;
    // All values are in seconds.
    constexpr float kFirstCut = 0.1f, kInterval = 0.09f, kDuration = kFirstCut + kCutCount * kInterval + 0.1f;
    std::vector<host::Key<bool>> cuts = {{0, false}};
    for (int i = 0; i < kCutCount; ++i) {
        const float time = kFirstCut + kInterval * static_cast<float>(i);
        cuts.push_back({time, true});
        cuts.push_back({time + kInterval / 2, false});
    }
    host::Clip clip("FiolaSlash");
    clip.Lasts(kDuration).Switch("[FiolaSlash]", cuts);
    for (const char* part : {"Figure", "Hand"}) {
        clip.Scale(part,
                   {{0, {1, 1}}, {0.06f, {0, 1.6f}}, {kDuration - 0.06f, {0, 1.6f}}, {kDuration, {1, 1}}});
    }
    AddHeroClip(std::move(clip));
}

// Adds the large slash effects with their hit boxes. The clips of the sword arts (`kArts`) move them.
void AddElements(Object& figure) {
    constexpr std::pair<const char*, uint32_t> kElements[] = {
        {"FallingIceSlash", 0xcfe0f0},
        {"JumperSlashBig", 0xff9a3c},
        {"DashSlashBig/LightlingDashSlash", 0xfff07a},
        {"Ensuizan", 0x8fe3ff},
    };
    constexpr float kSize = 1.5f;
    for (const auto& [path, tint] : kElements) {
        Object& cut = MakePath(figure, std::string("HitFx_DontMoveWithHand/") + path);
        cut.SetLocalPosition(kMiddle);
        cut.SetActive(false);
        Object& swing = PlaceProp(ToTint("fx/swing", Color::Hex(tint)), {}, 8, 0, &cut);
        swing.SetName("Swing");
        swing.SetLocalPosition({});
        swing.SetLocalScale({kSize, kSize, 1});
        swing.Get<host::Sprite>()->Tint = Color::Hex(tint);
        auto& shape = cut.Add<host::CircleCollider>();
        shape.Size = 0.6f * kSize;
        shape.Offset = {0.35f, 0};
        shape.IsTrigger = true;
    }
}

// Adds three cuts by a blade that flies without a hand.
void AddExtraSlash(Object& figure) {
    constexpr float kSeconds = 0.25f;
    constexpr float kCuts[][2] = {{80, -40}, {-60, 50}, {30, -330}};
    Object& slash = MakePath(figure, "FxSlash");
    slash.SetLocalPosition(kMiddle);
    Object& cut = PlaceProp(ToTint("fx/swing", kMagic), {}, 9, 0, &slash);
    cut.SetName("Cut");
    cut.SetLocalPosition({});
    cut.SetActive(false);
    cut.Get<host::Sprite>()->Tint = kMagic;
    auto& shape = cut.Add<host::CircleCollider>();
    shape.Size = 0.7f;
    shape.IsTrigger = true;
    auto& clips = host::CreateObject("Clips").Add<pellorin::Clips>();
    for (const auto& [from, to] : kCuts) {
        const std::string name = "ExtraSlash" + std::to_string(clips.Array.size());
        clips.Array.push_back(
            host::KeepClip(host::Clip(name)
                               .Lasts(kSeconds)
                               .Switch("FxSlash/Cut", 0, kSeconds - 0.02f)
                               .Turn("FxSlash/Cut", {{0, from}, {kSeconds, to}}, host::Between::Straight)));
    }
}

// Dust behind the hero. With the dish Hecarim his blows are stronger the faster he moves. The stronger they
// are, the more dust there is.
class Wake : public host::Component {
public:
    void LateUpdate(float) override {
        constexpr float kMaxFactor = 1.5f;  // damage factor at which there is the most dust
        const float scale = pellorin::CuisineData2List_c3::Hecarim.DamageScale();
        const float part = std::min((scale - 1) / (kMaxFactor - 1), 1.0f);
        auto& dust = *Owner().Get<host::Particles>();
        dust.Rate = part > 0 ? 12 + 50 * part : 0;
        dust.Size = {0.2f + 0.3f * part, 0.35f + 0.5f * part};
    }
};

void AddWake(Object& figure) {
    auto& dust = MakePath(figure, "Mask/Wake").Add<host::Particles>();
    dust.Owner().SetLocalPosition({-0.1f, 0.06f});
    dust.Image = host::FindPicture("fx/puff");
    dust.Loop = true;
    dust.Rate = 0;
    dust.Life = {0.3f, 0.5f};
    dust.Speed = {0.1f, 0.4f};
    dust.Direction = {70, 160};
    dust.EndSize = 0.3f;
    dust.Order = -5;
    dust.Owner().Add<Wake>();
}

void AddTrail(Object& figure) {
    constexpr int kStrips = 6;
    Object& trail = MakePath(figure, "LighteningTrail");
    auto& strips = trail.Add<redev::quastel::DraggingTrail>();
    for (int i = 0; i < kStrips; ++i) {
        Object& strip = PlaceProp("fx/spark_strip", {}, 4, 0, &trail);
        auto& shape = strip.Add<host::BoxCollider>();
        shape.Size = {1, 0.3f};
        shape.Offset = {0, 0.1f};
        shape.IsTrigger = true;
        strips.Segments.emplace_back(strip);
    }
    trail.Add<redev::quastel::DraggingTrailHero>().DraggingTrail = strips;
}

void AddGuava(Object& root) {
    Object& guava = PlaceProp("ingredient/Guava_Icon", {}, 3, 0, &root);
    guava.SetName("Guava");
    guava.SetLocalScale({0.5f, 0.5f, 1});
    guava.Add<host::Body>().SpinDrag = 12;  // so the fruit soon stops rolling, and stays near the hero
    guava.Add<host::CircleCollider>().Size = 0.25f;
    guava.Add<pellorin::GuavaTreeHeadGuava>().FxPick = AddSound(root, "Eaten", "event:/Guava/Heal");
}

// Adds three effects of electric hooks: the spark that runs along the rope, the flash in which it ends, and
// the blast at the place to which the hook pulls the hero. With some hooks the blast begins as soon as the
// hook has caught something. Then it stays around the hero, and strikes until he has arrived.
void AddCurrent(Object& root, Object& figure) {
    constexpr const char* kBurst = "worn/ElectricChainVruna_ElectrcticBurst";
    Object& spark = PlaceProp("worn/ElectricChainVruna_ElectrcticNode", {}, 9, 0, &root);
    spark.SetName("ElectrcticNode");
    spark.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    auto& shape = spark.Add<host::CircleCollider>();
    shape.Size = 0.15f;
    shape.IsTrigger = true;
    Object& burst = AddFlash(MakePath(figure, "Mask"), "ElectrcticBurst", 1.6f, {1, 1, 1, 1}, 0.8f,
                             {.Picture = kBurst, .HurtingTime = 0.25f});
    burst.SetLocalPosition(kMiddle);
    burst.SetActive(false);
    AddFlash(root, "ElectrcticEnd", 0.5f, {1, 1, 1, 1}, 0.3f, {.Picture = kBurst});
}

// Adds a drop of oil that stays in the air. Attacks can hit it.
void AddOil(Object& root) {
    Object& oil = PlaceProp("worn/StaffBurst_Oil", {}, 9, 0, &root);
    oil.SetName("GasolineRemaining");
    auto& shape = oil.Add<host::BoxCollider>();
    shape.Size = {0.5f, 0.3f};
    shape.IsTrigger = true;
}

// Adds some water in front of the hero's hand. It stops bullets until it is used up.
void AddWaterShield(Object& figure) {
    static const host::AnimatorPlan* plan = [] {
        host::AnimatorPlan water("Water shield");
        water.Bool("On/Off", true);
        water
            .State("Whole", host::KeepClip(host::Clip("Water shield, whole")
                                               .Switch("Picture", {{0, true}})
                                               .Switch("Breaks", {{0, false}})))
            .Go("Broken", {host::When::IsNot("On/Off")});
        water
            .State("Broken", host::KeepClip(host::Clip("Water shield, broken")
                                                .Switch("Picture", {{0, false}})
                                                .Switch("Breaks", {{0, true}})))
            .Go("Whole", {host::When::Is("On/Off")});
        return host::KeepPlan(water);
    }();
    Object& water = MakePath(figure, "Hand/WaterShield (1)/Sprite");
    water.SetLocalPosition({0.22f, 0});
    Object& picture = PlaceProp("worn/WaterShieldRecipe_Shield", {}, 9, 0, &water);
    picture.SetName("Picture");
    picture.SetLocalPosition({});
    auto& shape = MakePath(water, "DamagerReciever").Add<host::CircleCollider>();
    shape.Size = 0.25f;
    shape.IsTrigger = true;
    Object& breaks = MakePath(water, "Breaks");
    breaks.SetActive(false);
    breaks.Add<host::SoundEmitter>().Event = "event:/FoodEffects/Shield/Break";
    water.Add<host::Animator>().Plan = plan;
}

// Adds the clouds that the mushroom on the hero's head blows out behind him.
void AddMushroom(Object& root, Object& figure) {
    AddBullet(root, "Bullet_MushroomCloud", "worn/MushroomHeadRecipe_Cloud").Get<host::Sprite>()->Order =
        kPersonOrder - 1;  // behind people, so that the clouds don't cover somebody to whom the hero talks
    MakePath(figure, "Mask/ProjectileShooter").SetLocalPosition({-0.4f, 0.2f});
}

// Adds the ripples around an arrow.
void AddRipples(Object& root) {
    Object& ripples = PlaceProp("worn/SunlightYellowOverdraw_Decoration", {}, 9, 0,
                                &MakePath(root, "MantisBow_ArrowPowerUp"));
    ripples.SetName("Decoration");
    ripples.SetLocalPosition({});
}

// Adds a bolt of lightning that is one unit long. Later it is stretched from one target to the next.
void AddLightning(Object& root) {
    Object& bolt = PlaceProp("worn/ChainLightening_ThunderLaser", {}, 9, 0, &root);
    bolt.SetName("ThunderLaser");
    bolt.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    host::CreateObject("Head", &bolt).SetLocalPosition({});
    host::CreateObject("End", &bolt).SetLocalPosition({1, 0});
    auto& shape = bolt.Add<host::BoxCollider>();
    shape.Size = {1, 0.2f};
    shape.Offset = {0.5f, 0};
    shape.IsTrigger = true;
}

// An image that a dish shows in the stage and not on the hero, for example an icon over a monster.
struct Sign {
    std::string_view Dish, Name;
    const char* Picture;
    int Order;         // 12: in front of the monster below it; -4: behind everything
    float Height = 0;  // height above the target in units
    float Reach = 0;   // the image hurts everything within this radius, in units; 0: it hurts nothing
};
constexpr Sign kSigns[] = {
    {"CoronaVirus", "Mark", "worn/CoronaVirus_Mark", 12},
    {"WeaknessSpot", "Mark", "worn/WeaknessSpot_Mark", 12, 0, 0.15f},
    {"MagicField", "Field", "worn/MagicField_Field", -4, kHeroFeet},
    {"MagicField", "FieldStatic", "worn/MagicField_FieldStatic", -4, kHeroFeet},
    {"SpearRain", "IncreasingHurting", "worn/SpearRain_IncreasingHurting", 12, 0.4f},
    {"DaggerDash", "Bleed", "worn/DaggerDash_Bleed", 12, 0.3f},
    {"SkeletonSpike", "Spike", "worn/SkeletonSpike_Spike", -1, 0.2f, 0.3f},
    {"Supervise", "SupervisingFx", "worn/Supervise_SupervisingFx", 12, 0.5f},
};

// Dishes that summon allies, and the kind of each ally. The dish's scene contains the template of the ally.
constexpr std::pair<std::string_view, std::string_view> kAllies[] = {
    {"RibbonSummonRecipe", "RedRibbon"},
    {"WaspHiveBuffRecipe", "Wasp"},
    {"SummonGeneral", "Hero_Scorpion"},
};

// Parts that only one dish has. They become children of the scene's root or of the hero's figure.
constexpr std::pair<std::string_view, void (*)(Object& root, Object& figure)> kOwnParts[] = {
    {"SwordMasterRecipe", [](Object&, Object& figure) { AddExtraSlash(figure); }},
    {"SwordGod", [](Object&, Object& figure) { AddElements(figure); }},
    {"Whirlwind", [](Object&, Object& figure) { AddWhirlwind(figure); }},
    {"PunchKick", [](Object&, Object& figure) { AddKick(figure); }},
    {"FiolaR", [](Object&, Object&) { AddPhantom(); }},
    {"Hecarim", [](Object&, Object& figure) { AddWake(figure); }},
    {"StaffBurst", [](Object& root, Object&) { AddOil(root); }},
    {"LighteningTrailRecipe", [](Object&, Object& figure) { AddTrail(figure); }},
    {"ElectricChainVruna", [](Object& root, Object& figure) { AddCurrent(root, figure); }},
    {"ChainLightening", [](Object& root, Object&) { AddLightning(root); }},
    {"WaterShieldRecipe", [](Object&, Object& figure) { AddWaterShield(figure); }},
    {"MushroomHeadRecipe", [](Object& root, Object& figure) { AddMushroom(root, figure); }},
    {"SunlightYellowOverdraw", [](Object& root, Object&) { AddRipples(root); }},
    {"GuavaTreeHeadRecipe", [](Object& root, Object&) { AddGuava(root); }},
    {"CrabWaterArrowBuffRecipe",
     [](Object& root, Object&) {
         AddBullet(root, "BulletCrab", "fx/bullet_hero", 0.8f).Add<host::CircleCollider>().Size = 0.06f;
     }},
};

void BuildDish(std::string_view scene) {
    const std::string_view key = scene.substr(scene.find('_') + 1);
    Object& root = host::CreateObject(key);
    root.SetActive(false);  // the root is a template, which is copied
    Object& figure = MakePath(root, "HeroModel");
    figure.Add<host::Animator>();
    for (const Flurry& flurry : kFlurries) {
        if (flurry.Dish == key) {
            AddFlurry(figure, flurry);
        }
    }
    for (const auto& [dish, add] : kOwnParts) {
        if (dish == key) {
            add(root, figure);
        }
    }
    for (const Art& art : kArts) {
        if (art.Dish == key) {
            AddArt(figure, art);
        }
    }
    for (const Worn& worn : kWorn) {
        if (worn.Dish == key) {
            AddWornPart(figure, worn);
        }
    }
    for (const Sign& sign : kSigns) {
        if (sign.Dish == key) {
            Object& place = host::CreateObject(sign.Name, &root);
            place.SetLocalPosition({});
            Object& shown = PlaceProp(sign.Picture, {}, sign.Order, 0, &place);
            shown.SetLocalPosition({0, sign.Height});
            if (sign.Reach > 0) {
                auto& shape = shown.Add<host::CircleCollider>();
                shape.Size = sign.Reach;
                shape.IsTrigger = true;
            }
        }
    }
    for (const auto& [dish, ally] : kAllies) {
        if (dish == key) {
            Object& body = *BuildMonsterAsset(pellorin::MonsterData2::FindByString(ally));
            body.SetParent(&MakePath(root, "MonsterAsset"), false);
        }
    }
    for (const Flash& flash : kFlashes) {
        if (flash.Dish == key) {
            Object& shown = AddFlash(root, flash.Name, flash.Size, flash.Tint, flash.Reach,
                                     {.Picture = flash.Picture, .Between = true});
            shown.Find("Star")->SetLocalPosition({0, flash.Height / flash.Size});
            if (flash.Reach > kMinBlastReach) {
                shown.Add<host::SoundEmitter>().Event = "event:/FoodEffects/" + std::string(key) + "/Blast";
            }
        }
    }
}

}  // namespace

const host::AnimatorPlan* SizeByRate(std::string_view name, const std::string& rate, float size, bool grows) {
    constexpr float kSizes[] = {0, 0.5f, 0.75f, 1};
    host::AnimatorPlan plan("Dish " + std::string(name));
    plan.Float(rate, grows ? 0.0f : 1.0f);
    for (int i = 0; i < 4; ++i) {
        const float shown = size * kSizes[grows ? i : 3 - i];
        const std::string state = std::to_string(i);
        auto& step = plan.State(
            state, host::KeepClip(host::Clip(plan.Name + state).Scale("Picture", {{0, {shown, shown}}})));
        const float from = 0.01f + 0.33f * static_cast<float>(i);
        if (i < 3) {
            step.Go(std::to_string(i + 1), {host::When::Above(rate, from)});
        }
        if (i > 0) {
            step.Go(std::to_string(i - 1), {host::When::Below(rate, from - 0.33f)});
        }
    }
    return host::KeepPlan(plan);
}

void RegisterDishScenes() {
    host::RegisterScene("cuisineScene_*", BuildDish);
}

}  // namespace content
