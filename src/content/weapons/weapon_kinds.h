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

// The table rows from which `weapon_scenes.cpp` builds a scene for each weapon. Each kind of weapon has a
// file beside this one, with its rows for all chapters, and code for everything that rows can't describe.
namespace content {

inline constexpr float kWeaponAngle = 35;  // degrees at which the hero holds a weapon without a `WeaponHold`
inline constexpr float kTrailTurn = 20;    // degrees between the blade and the trail of its cut

// How the hero holds a weapon that doesn't lean over his shoulder.
struct WeaponHold {
    const char* Key;
    float Degrees = 0;
    // True: the weapon stays upright wherever the hero aims, because it has a face or would spill.
    bool Upright = false;
};

// Something that a weapon shoots or throws.
struct WeaponShot {
    const char *Key, *Bullet, *Picture;
    float Size;
    const char* End;
    const char* Part = nullptr;  // the hero's part that the attack's clip switches on; bullets start there
    const char* Gun = nullptr;   // the name of a muzzle that is added to the hero's hand
    bool IsBody = false;
    const char* Clip = nullptr;  // the only clip that shoots; null: all attacks shoot
    // True: the shot stays on the ground where it falls, so its collider is as wide as its image; other
    // colliders are points.
    bool Lies = false;
};

// A flash below a weapon's template. It shows where the weapon has hit, or is something that the weapon
// creates by magic. It may hurt everything within its reach.
struct WeaponFlash {
    const char *Key, *Name;
    float Size, Reach;
    uint32_t Tint;
    FlashLook Look = {};
};

// The hand that holds the main weapon, below the hero's figure.
inline constexpr std::string_view kFist = "Hand/HandSprite (1)";

// The name of a weapon's child object. While a clip has this child switched on, the weapon ignores the
// direction in which the hero aims.
inline constexpr const char* kLevel = "Level";
// The name of another child. While it is on, the weapon's sprite may reach into the ground, for example when
// the hero whirls the weapon around himself.
inline constexpr const char* kFree = "Effect";

// The part of the hero that carries the hit box of a cut which travels ahead of him.
inline constexpr const char* kWave = "Hand/Wave";

// A clip of a weapon's attacks. A weapon has the clips that its table row names. If several rows fit, a row
// with the weapon's key wins over a row for its kind.
struct WeaponSwing {
    const char* Clip;
    content::Blow Blow;
    bool pellorin::WeaponRecord::* Kind = nullptr;
    const char* Key = "";           // only for this weapon, even if its table row doesn't name the clip
    float Travels = 0;              // units that a thrust, or the wave of a cut, travels ahead of the hero
    const char* HitBox = "HitBox";  // name of the hit box below the weapon
};

// How a blade is held while it charges. The blow starts from this pose when the player releases the key.
struct ChargePose {
    bool pellorin::WeaponRecord::* Kind;  // the kind of weapons with this pose; null: all others
    float Degrees;
    host::Vec2 Place;  // units, relative to where the hero usually holds it
};
const ChargePose& ChargePoseOf(const pellorin::WeaponData2Base& weapon);

// A weapon's scene while it is made.
struct WeaponScene {
    std::string Key;
    const pellorin::WeaponData2Base& Weapon;
    host::Object& Root;    // the template: bullets and effects hang below it
    host::Object& Figure;  // the parts that the weapon adds to the hero, under the names of his own parts
    host::Object& Held;    // the weapon itself
    float Degrees = kWeaponAngle;  // degrees at which the hero holds the weapon
    float Reach = 0.3f;            // length of the weapon in units

    // The weapon's path in the hero's clips.
    std::string InHand() const { return "Hand/Weapon/" + Key; }
    bool IsBare() const { return Key.starts_with("BareHand"); }
};

struct WeaponKind {
    std::span<const WeaponHold> Holds;
    std::span<const WeaponShot> Shots;
    std::span<const WeaponFlash> Flashes;
    std::span<const WeaponSwing> Swings;
    void (*AddParts)(WeaponScene& scene) = nullptr;
    // Adds clips other than swings. Called once for each weapon, before its swings are made.
    void (*AddClips)(const WeaponScene& scene, std::vector<host::Clip>& clips) = nullptr;
};

const WeaponKind &Blades(), &Shots(), &Shields(), &Hooks(), &Summons();

// --- For the parts of weapons ---

// Adds the weapon's sprite to the hand, at the angle at which the weapon is held.
void AddWeaponItself(WeaponScene& scene);
// Adds the weapon's hit box with the trail of its cut, both switched off at first.
void AddHitBox(host::Object& held, float reach);
host::Object& AddTrail(host::Object& held, float reach);
const WeaponShot* ShotOf(std::string_view key);  // null if the weapon shoots nothing

host::Object& AddChild(host::Object& parent, std::string_view name);
// Returns the part at that path below the hero's figure, and adds it if the figure has none.
host::Object& AddPart(host::Object& figure, std::string_view path);
// Adds a sprite at its parent's origin. `order` is its order of drawing among the parts of the hero's figure.
host::Object& AddPicture(host::Object& parent, std::string_view name, std::string_view picture, int order);
// Adds a fire that burns for `seconds` where it is launched, and hurts everybody in it for the first `hurts`
// seconds. At size 1 it is taller than the hero.
host::Object& AddFire(host::Object& root, std::string_view name, float size, float seconds, float hurts);
// Makes a clip in which the hand with the weapon strikes. A thrown thing starts at `thrownFrom`, a part that
// the clip then switches on.
host::Clip MakeSwing(const WeaponScene& scene, std::string_view name, const WeaponSwing& swing,
                     const char* thrownFrom = nullptr);

}  // namespace content
