/*
 * Builds the scene of one weapon from its key: a template with the hero's figure, the weapon in
 * his hand, its bullets and flashes, and beside it an object with the clips of its attacks.
 * BuildWeapon takes the key out of the scene's name, and the tables and the weapon's record decide
 * on the picture, the parts and the blows. Clips reach their targets by path, so the names given
 * to objects here and the paths written in MakeAttack have to stay the same. Clips are kept in
 * static storage and used again when a scene is built anew.
 */
#include "content/weapon_scenes.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <map>

#include "content/bullets.h"
#include "content/fight_looks.h"
#include "content/figure.h"
#include "content/hero_clips.h"
#include "content/hero_template.h"
#include "content/weapons/shields.h"
#include "framework/game_side.h"
#include "hero/animation_graph.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/monster_asset.h"
#include "weapons/staffs.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

// --- How they look ---

struct Look {
    const char *Key, *Picture;
};
constexpr Look kLooks[] = {
    {"WoodRod", "club"},           {"Stick", "twig"},
    {"GrassSword", "grass_blade"}, {"SubGrassSword", "grass_blade"},
    {"PipiAxe", "snap_axe"},       {"CrabAxe", "snap_axe"},
    {"DurianAxe", "snap_axe"},     {"GorgonAxe", "cleaver"},
    {"PipiSword", "flame_sword"},  {"SamuriceSword", "grass_blade"},
    {"GorgonSword", "cleaver"},    {"ClamHatchet", "cleaver"},
    {"SwineHatchet", "cleaver"},
};

// For the others by what they are.
const char* PictureOf(const pellorin::WeaponData2Base* weapon, std::string_view key) {
    // Callers get a bare pointer to the letters, so the strings must outlive the call. Nodes of a
    // map don't move when it grows, which keeps earlier pointers valid.
    static std::map<std::string, std::string, std::less<>> own;  // pictures of single weapons
    // The order of the choices matters: a picture under the weapon's own key wins over the table,
    // and the table wins over the kind.
    if (host::HasPicture("weapon/" + std::string(key))) {
        return own.try_emplace(std::string(key), key).first->second.c_str();
    }
    for (const Look& look : kLooks) {
        if (look.Key == key) {
            return look.Picture;
        }
    }
    if (!weapon) {
        return nullptr;  // bare hands
    }
    // The first kind that is true wins, so a weapon marked both as a spear and as a sword is drawn
    // as a spear.
    const std::pair<bool, const char*> kinds[] = {
        {weapon->IsSpear, "spear"},    {weapon->IsDagger, "dagger"}, {weapon->IsAxe, "snap_axe"},
        {weapon->IsScythe, "cleaver"}, {weapon->IsStaff, "staff"},   {weapon->IsSword, "flame_sword"},
    };
    for (auto [isKind, picture] : kinds) {
        if (isKind) {
            return picture;
        }
    }
    // Shields and bows are told by the names of their sounds. What is left over after that gets a
    // bottle.
    const bool isShield = weapon->SFXs.contains("HeroHandDefense");
    const bool isBow = weapon->SFXs.contains("Relase");
    return isShield ? "shield" : isBow ? "bow" : "bottle";
}

// --- What they shoot ---

struct Shot {
    const char *Key, *Bullet, *Picture;
    float Size;
    const char* End;
    const char* Part = nullptr;  // of the hero: the attack's clip switches it on, and the bullet leaves it
    const char* Gun = nullptr;   // what the hero gets for it
    // Gives the bullet a small circle collider.
    bool IsBody = false;
};
constexpr Shot kShots[] = {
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

// Returns null for a weapon that has no row. BuildWeapon then treats it as one that strikes,
// unless it is a staff.
const Shot* ShotOf(std::string_view key) {
    const Shot* found = std::ranges::find(kShots, key, &Shot::Key);
    return found != std::end(kShots) ? found : nullptr;
}

// Degrees between blows. A bow stands upright.
float HoldingOf(std::string_view key) {
    const auto* weapon = pellorin::WeaponData2Base::FindByKey(key);
    if (weapon && weapon->IsShield()) {
        return 0;
    }
    const Shot* shot = ShotOf(key);
    // Only rows with a gun point count as bows here. PeaGun shoots as well, but it has none and is
    // held at 35 degrees.
    return shot && shot->Gun ? 0 : 35;
}

// The blasts that staffs call up, and what bursts where a bullet hits.
struct Spell {
    const char *Key, *Name;
    float Size, Reach;
    uint32_t Tint;
};
// A key may have several rows, as the two vials do, and each row becomes a flash of its own.
constexpr Spell kSpells[] = {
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

// --- How they strike. All weapons name their clips alike, so each scene keeps its own. ---

struct Attack {
    const char* Clip;
    // The type is written with its namespace because the field has the same name.
    content::Blow Blow;
};
// The numbers are the angles from and to, the time of the strike and the length in seconds. The
// names are also looked up among the weapon's sounds, so both must be spelled alike.
constexpr Attack kMain[] = {
    {"Combo_0", {110, -50, 0.07f, 0.3f}},       {"Combo_1", {-70, 80, 0.07f, 0.3f}},
    {"Combo_2", {150, -80, 0.12f, 0.42f}},      {"HeroChopAxe", {150, -70, 0.16f, 0.46f}},
    {"HeroChopDagger", {25, -15, 0.04f, 0.2f}}, {"OneHandSpear", {-8, 8, 0.09f, 0.34f}},
};
constexpr Attack kFists[] = {
    {"Combo_0", {-35, 5, 0.05f, 0.24f}},
    {"Hack", {-35, 5, 0.05f, 0.24f, 1}},
};
constexpr Attack kStaff[] = {{"MainHack", {30, 90, 0.08f, 0.4f}}, {"Chanting", {70, 85, 0.3f, 0.7f}}};
constexpr Attack kBow[] = {{"Relase", {12, 0, 0.02f, 0.25f}}};
constexpr Attack kSub[] = {
    {"Hack", {100, -60, 0.08f, 0.32f, 1}},
    {"HeroThrow", {130, -40, 0.12f, 0.35f, 1}},
    {"HeroMachineGun", {8, 0, 0.03f, 0.16f, 1}},
};

constexpr Vec2 kThrust{0.25f, 0};                   // units that a spear or a dagger goes ahead
constexpr Vec2 kPunch = Vec2{16, 2} / kHeroPoints;  // and a fist
constexpr float kBareReach = 0.3f;

// What the hero gets of it hangs below his hand, under the weapon's own name.
std::string InHand(std::string_view key) {
    // The path starts at the figure that carries the animator. It must match the chain of children
    // that BuildWeapon makes.
    return "Hand/Weapon/" + std::string(key);
}

const Clip* MakeAttack(const Attack& attack, std::string_view key, bool isBare) {
    // A deque doesn't move its elements when it grows at the end, so the pointers handed out
    // earlier stay valid. A vector would break them.
    static std::deque<Clip> kept;  // for the whole run: a weapon that is taken up again has the same
    const Blow& blow = attack.Blow;
    const std::string weapon = InHand(key);
    const float hit = blow.Strike + kBlowSwing;
    // A small turn counts as a thrust, whatever the weapon is. The spear turns by 16 degrees and
    // the dagger by 40, while a sword's first blow turns by 160. The staff's MainHack turns by
    // exactly 60 and is still a swing.
    const bool thrusts = std::abs(blow.From - blow.To) < 60;
    const float holding = HoldingOf(key);
    const Shot* shot = ShotOf(key);
    const bool throws = shot && shot->Part;
    const BlowTimes at(blow, throws);
    Clip clip = MakeBlow(attack.Clip, blow, throws);
    // The turn begins and ends at the angle at which the weapon is held between blows, so it
    // doesn't jump when the clip starts or ends. The hit box stays on for 0.06 seconds after the
    // swing. For a thrust, the start of the arc is put at the end of the clip, so no arc is shown
    // while the weapon goes ahead.
    clip.Turn(weapon, {{0, holding},
                       {at.WoundUp, blow.From},
                       {at.Contact, std::lerp(blow.From, blow.To, kContact)},
                       {at.Through, blow.To},
                       {blow.Length, holding}})
        .Switch(weapon + "/HitBox", blow.Strike, hit + 0.06f)
        .Switch(weapon + "/Swing", thrusts ? blow.Length : blow.Strike, hit + 0.03f);
    if (throws) {
        // The bullet's part comes on when the swing is over. Bows have no such part, so their clip
        // switches nothing on for the arrow.
        clip.Switch(shot->Part, hit, blow.Length);
    }
    // Bare hands have to be asked for first: their blow turns by only 40 degrees and would
    // otherwise count as a thrust of the weapon. Here the hand itself moves, half a punch back and
    // then a whole one ahead.
    if (isBare) {
        const Vec2 hand = kHeroHand / kHeroPoints;
        clip.Move("Hand", {{0, hand},
                           {at.WoundUp, hand - kPunch * 0.5f},
                           {at.Contact, hand + kPunch},
                           {at.Through, hand + kPunch},
                           {blow.Length, hand}});
    } else if (thrusts) {
        // The weapon is drawn back by 0.4 * 0.25 = 0.1 units, then goes 0.25 ahead and returns to
        // its place in the hand.
        clip.Move(weapon, {{0, {}},
                           {at.WoundUp, kThrust * -0.4f},
                           {at.Contact, kThrust},
                           {at.Through, kThrust},
                           {blow.Length, {}}});
    }
    return &kept.emplace_back(std::move(clip));
}

// --- A weapon's scene ---

Object& Child(Object& parent, std::string_view name) {
    Object& child = host::CreateObject(name, &parent);
    child.SetLocalPosition({});
    return child;
}

void AddHitBox(Object& held, float reach) {
    Object& hitBox = Child(held, "HitBox");
    // Hit box and arc are off until an attack's clip switches them on by their names.
    hitBox.SetActive(false);
    auto& shape = hitBox.Add<host::BoxCollider>();
    shape.IsTrigger = true;
    // With the offset of half the reach, the box goes from 0.1 behind the hand to 0.1 beyond the
    // weapon's end. For bare hands, with a reach of 0.3, it is 0.5 long.
    shape.Size = {reach + 0.2f, 0.45f};
    shape.Offset = {reach * 0.5f, 0};
    Object& swing = PlaceProp("fx/swing", {}, 0, 0, &held);
    swing.SetName("Swing");
    swing.SetLocalPosition({});
    swing.SetLocalAngles({0, 0, 20});
    swing.SetLocalScale({reach * 0.8f, reach * 0.8f, 1});
    // One below the order of most weapon pictures, so the arc lies behind the weapon.
    swing.Get<host::Sprite>()->Order = 5;
    swing.SetActive(false);
}

// The string goes back with the arrow on it, as far as the bow is drawn; a full one glints.
class BowString : public host::Component {
public:
    static void AddTo(Object& bow) {
        for (const char* half : {"Upper", "Lower"}) {
            Add(bow, "weapon/string", half, 5);
        }
        Add(bow, "fx/arrow", "Arrow", 6);
        Add(bow, "fx/hit", "Glint", 8);
        // The component comes last, after its four parts, because LateUpdate finds them by name
        // and uses them unchecked.
        bow.Add<BowString>();
    }

    void LateUpdate(float dt) override {
        constexpr Vec2 kTip{-0.037f, 0.289f};  // from the grip, in units
        constexpr float kDraw = 0.16f, kArrow = 0.2f, kGlint = 0.25f;
        const auto* hero = redev::IHero::Instance.Get();
        const auto* graph = hero ? hero->AnimationGraph() : nullptr;
        // Without a hero or his graph the bow counts as not drawn, so the string is straight and
        // the arrow hidden.
        const float drawn = graph ? graph->BowForceRate : 0;
        // The middle of the string goes back from -0.037 to -0.197 when the bow is fully drawn.
        const Vec2 nock{kTip.x - kDraw * drawn, 0};
        Stretch("Upper", kTip, nock);
        Stretch("Lower", {kTip.x, -kTip.y}, nock);
        Object& arrow = *Owner().Find("Arrow");
        arrow.SetActive(drawn > 0);
        arrow.SetLocalPosition(nock + Vec2{kArrow, 0});
        // Counts the time since the bow was fully drawn, and starts again as soon as it is let go
        // a little.
        _full = drawn >= 1 ? _full + dt : 0;
        // Half a sine wave: the star grows to 0.6 at 0.125 seconds and is gone at 0.25. At 0 the
        // sine is 0 too, so a bow that isn't full shows no star.
        const float glint = _full < kGlint ? 0.6f * std::sin(_full / kGlint * host::kPi) : 0;
        Object& star = *Owner().Find("Glint");
        star.SetLocalPosition(nock + Vec2{kArrow * 2, 0});
        star.SetLocalScale({glint, glint, 1});
    }

private:
    static void Add(Object& bow, const char* picture, const char* name, int order) {
        Object& part = PlaceProp(picture, {}, 0, 0, &bow);
        part.SetName(name);
        part.SetLocalPosition({});
        part.SetLocalAngles({});
        part.Get<host::Sprite>()->Order = order;
    }
    void Stretch(const char* half, Vec2 from, Vec2 to) {
        Object& string = *Owner().Find(half);
        const Vec2 way = to - from;
        string.SetLocalPosition(from);
        string.SetLocalAngles({0, 0, std::atan2(way.y, way.x) * host::kRadToDeg});
        // The scale is the distance itself, which fits a picture one unit long that begins at its
        // own origin. The extra 0.01 closes the gap where the halves meet. At rest each half is
        // 0.289 long and gets 0.299.
        string.SetLocalScale({way.Length() + 0.01f, 1, 1});
    }

    float _full = 0;  // seconds
};

// What the hero has already is left to him.
void AddPart(Object& figure, std::string_view path) {
    Object* part = &figure;
    while (!path.empty()) {
        const std::string_view name = path.substr(0, path.find('/'));
        // After the last name there is no slash left to remove, so the count is limited to what
        // remains.
        path.remove_prefix(std::min(path.size(), name.size() + 1));
        Object* child = part->Find(name);
        if (!child) {
            child = &Child(*part, name);
            // Of the parts made here, only the last of the path starts switched off, as the
            // attack's clip switches that one on. Those above it must be on, or it would never
            // show.
            child->SetActive(!path.empty());
        }
        part = child;
    }
    // The last part is moved also when the hero had it already.
    part->SetLocalPosition({0.2f, 0});
}

void AddShot(const Shot& shot, Object& root, Object& hand) {
    Object& bullet = AddBullet(root, shot.Bullet, shot.Picture, shot.Size);
    if (shot.IsBody) {
        bullet.Add<host::CircleCollider>().Size = 0.05f;
    }
    if (shot.End) {
        AddFlash(root, shot.End, 0.6f);
    }
    if (shot.Gun) {
        Child(hand, shot.Gun).SetLocalPosition({0.25f, 0});
    }
}

std::span<const Attack> AttacksOf(const pellorin::WeaponData2Base* weapon) {
    if (!weapon) {
        return kFists;
    }
    // A null weapon has left the method before this point, so the record may be used from here on.
    if (dynamic_cast<const pellorin::WeaponData2Staff*>(weapon)) {
        return kStaff;
    }
    if (weapon->SFXs.contains("Relase")) {
        return kBow;
    }
    // The two arrays differ in length and have no common type, so one is made a span for the
    // choice to compile.
    return weapon->MainHand() ? std::span<const Attack>(kMain) : kSub;
}

void BuildWeapon(std::string_view scene) {
    // Only the first underscore ends the prefix: "weapon_CrabBow_Recipe" gives "CrabBow_Recipe".
    const std::string key(scene.substr(scene.find('_') + 1));
    // Null means that the key has no record. Such a weapon is handled as bare hands all the way
    // down.
    const auto* weapon = pellorin::WeaponData2Base::FindByKey(key);
    const char* picture = PictureOf(weapon, key);

    Object& root = host::CreateObject(key);
    root.SetActive(false);  // a template; it is copied from
    Object& figure = Child(root, "HeroModel");
    figure.Add<host::Animator>();
    Object& held = Child(Child(Child(figure, "Hand"), "Weapon"), key);
    held.SetLocalAngles({0, 0, HoldingOf(key)});
    float reach = kBareReach;
    if (picture) {
        std::string path = std::string("weapon/") + picture;
        // A bow with such a picture gets a string that moves, in place of one painted on it.
        if (host::HasPicture(path + "_unstrung")) {
            path += "_unstrung";
            BowString::AddTo(held);
        }
        Object& sprite = PlaceProp(path, {}, 0, 0, &held);
        sprite.SetName("WeaponSprite");
        sprite.SetLocalPosition({});
        sprite.SetLocalAngles({});
        auto& look = *sprite.Get<host::Sprite>();
        look.Order = weapon && weapon->IsShield() ? 8 : 6;  // before the fist, or behind it
        // The width of the picture becomes the reach, so a new picture also changes how far the
        // weapon hits.
        reach = look.Bounds().Size().x;
    }
    const Shot* shot = ShotOf(key);
    if (shot) {
        AddShot(*shot, root, *figure.Find("Hand"));
        if (shot->Part) {
            AddPart(figure, shot->Part);
        }
    } else if (!dynamic_cast<const pellorin::WeaponData2Staff*>(weapon)) {
        // A cast of null gives null, so bare hands get a hit box too. Staffs and weapons that
        // shoot get none.
        AddHitBox(held, reach);
    }
    if (weapon && weapon->IsShield()) {
        AddShieldLooks(root, figure, held, key);
    }
    for (const Spell& spell : kSpells) {
        if (spell.Key == key) {
            AddFlash(root, spell.Name, spell.Size, host::Color::Hex(spell.Tint), spell.Reach);
        }
    }
    AddFlash(root, "HitFx", 1);
    AddFlash(root, "FxHitMass", 0.8f);

    auto& clips = host::CreateObject("Clips").Add<pellorin::Clips>();
    // Keyed by weapon, so building the same scene again takes the clips made before and
    // MakeAttack's store doesn't grow.
    static std::map<std::string, std::vector<const Clip*>> made;
    std::vector<const Clip*>& own = made[key];
    if (own.empty() && weapon && weapon->IsShield()) {
        own = MakeShieldClips(key);
    }
    // Also reached by a shield for which no clips were made.
    if (own.empty()) {
        const std::span<const Attack> attacks = AttacksOf(weapon);
        auto sounds = [weapon](const Attack& attack) { return weapon && weapon->SFXs.contains(attack.Clip); };
        // A weapon gets only the blows it has sounds for. With sounds for Combo_0 and Combo_1 it
        // gets those two out of six; with none that match, or without a record, it gets the whole
        // table.
        const bool knowsOwn = std::ranges::any_of(attacks, sounds);
        for (const Attack& attack : attacks) {
            if (!knowsOwn || sounds(attack)) {
                own.push_back(MakeAttack(attack, key, !weapon));
            }
        }
    }
    clips.Array = own;
}

}  // namespace

// Makes the same choice as the scene does, but without changing to the picture of a bow that has
// no string.
std::string WeaponPicture(std::string_view key) {
    return std::string("weapon/") + PictureOf(pellorin::WeaponData2Base::FindByKey(key), key);
}

void RegisterWeaponScenes() {
    // The star stands for the key. BuildWeapon is given the scene's name and reads the key from
    // it.
    host::RegisterScene("weapon_*", BuildWeapon);
}

}  // namespace content
