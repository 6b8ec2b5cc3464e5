#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "content/hero/fight_looks.h"
#include "content/hero/hero_clips.h"
#include "host/drawing/picture.h"
#include "host/scene/object.h"
#include "weapons/weapon_data2.h"

// What the generator of weapons' scenes works from. Each kind of weapons has a file beside this one, with its
// rows for all chapters and whatever its rows can't say.
namespace content {

inline constexpr float kWeaponLeans = 35;  // degrees, of what has a point
inline constexpr float kTrailTurn = 20;    // degrees from the blade to its trail

// How it is held, if it doesn't lean over the shoulder.
struct WeaponHold {
    const char* Key;
    float Degrees = 0;
    bool Upright = false;  // wherever he aims, as shields are: it has a face, or would spill
};

// What it shoots or throws.
struct WeaponShot {
    const char *Key, *Bullet, *Picture;
    float Size;
    const char* End;
    const char* Part = nullptr;  // of the hero: the attack's clip switches it on, and the bullet leaves it
    const char* Gun = nullptr;   // what the hero gets for it
    bool IsBody = false;
    const char* Clip = nullptr;  // the only attack that shoots; none: all do
    bool Lies = false;           // where it has fallen: as wide as its picture, while others are a point
};

// A flash below its template: where it has hit, or what it calls up. It may hurt whoever is within its reach.
struct WeaponFlash {
    const char *Key, *Name;
    float Size, Reach;
    uint32_t Tint;
    FlashLook Look = {};
};

// What holds the main hand's weapon, below the hero's figure.
inline constexpr std::string_view kFist = "Hand/HandSprite (1)";

// Below a weapon: a clip that switches it on holds the weapon the same wherever he aims.
inline constexpr const char* kLevel = "Level";
// And while this is on it goes through the ground: a whirl about him, or an eye that looks there.
inline constexpr const char* kFree = "Effect";

// Strikes ahead of the hero, where a cut travels.
inline constexpr const char* kWave = "Hand/Wave";

// A clip of its attacks. A weapon has those that its record names; where several rows fit, the row with its
// key goes first, then one of its kind.
struct WeaponSwing {
    const char* Clip;
    content::Blow Blow;
    bool pellorin::WeaponRecord::* Kind = nullptr;
    const char* Key = "";           // that weapon has it, named or not
    float Travels = 0;              // units that it goes ahead of him: a thrust itself, a cut as a wave
    const char* HitBox = "HitBox";  // below the weapon
};

// How a blade is held while it charges. Letting it go begins there.
struct ChargePose {
    bool pellorin::WeaponRecord::* Kind;  // none: all others
    float Degrees;
    host::Vec2 Place;  // units from where he holds it otherwise
};
const ChargePose& ChargePoseOf(const pellorin::WeaponData2Base& weapon);

// A weapon's scene while it is made.
struct WeaponScene {
    std::string Key;
    const pellorin::WeaponData2Base& Weapon;
    host::Object& Root;            // the template: bullets and effects hang below it
    host::Object& Figure;          // what the hero gets of it, by the names of his own parts
    host::Object& Held;            // the weapon itself
    float Degrees = kWeaponLeans;  // as it is held
    float Reach = 0.3f;            // units

    // How the hero's clips call the weapon.
    std::string InHand() const { return "Hand/Weapon/" + Key; }
    bool IsBare() const { return Key.starts_with("BareHand"); }
};

struct WeaponKind {
    std::span<const WeaponHold> Holds;
    std::span<const WeaponShot> Shots;
    std::span<const WeaponFlash> Flashes;
    std::span<const WeaponSwing> Swings;
    void (*AddParts)(WeaponScene& scene) = nullptr;
    // Clips other than swings, before these, and once for the whole run.
    void (*AddClips)(const WeaponScene& scene, std::vector<host::Clip>& clips) = nullptr;
};

const WeaponKind &Blades(), &Shots(), &Shields(), &Hooks(), &Summons();

// --- For their parts ---

// Its picture in the place of what is held, at the angle at which that is.
void AddWeaponItself(WeaponScene& scene);
// Where it strikes, and the trail of a cut. Both are off.
void AddHitBox(host::Object& held, float reach);
host::Object& AddTrail(host::Object& held, float reach);
const WeaponShot* ShotOf(std::string_view key);  // none: it shoots nothing

host::Object& AddChild(host::Object& parent, std::string_view name);
// By its path below the figure, as a place on the hero; what he has already is left to him.
host::Object& AddPart(host::Object& figure, std::string_view path);
// A picture in its place below another, drawn in an order among the hero's.
host::Object& AddPicture(host::Object& parent, std::string_view name, std::string_view picture, int order);
// A fire that burns for some seconds where it is launched, and at first hurts whoever stands in it. In size 1
// it is taller than the hero.
host::Object& AddFire(host::Object& root, std::string_view name, float size, float seconds, float hurts);
// The hand that holds it strikes. What is thrown leaves the part that the clip then switches on.
host::Clip MakeSwing(const WeaponScene& scene, std::string_view name, const WeaponSwing& swing,
                     const char* thrownFrom = nullptr);

}  // namespace content
