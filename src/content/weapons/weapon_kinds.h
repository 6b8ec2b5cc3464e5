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

// The tables from which `weapon_scenes.cpp` builds a scene for each weapon. There is a file for each kind of
// weapon in this folder. It contains the rows for all chapters, and code for everything that rows can't
// describe.
namespace content {

// the hero holds a weapon without a `WeaponHold` at this angle, in degrees
inline constexpr float kWeaponAngle = 35;
inline constexpr float kTrailTurn = 20;  // angle between the blade and the trail of its cut, in degrees

// How the hero holds a weapon that doesn't lean against his shoulder.
struct WeaponHold {
    const char* Key;
    float Degrees = 0;
    // True: the weapon is always upright, in whatever direction the hero aims, because it has a face or
    // contains a liquid.
    bool Upright = false;
};

// Something that a weapon shoots or throws.
struct WeaponShot {
    const char *Key, *Bullet, *Picture;
    float Size;
    const char* End;
    // the clip of the attack switches on this part of the hero, and bullets start there
    const char* Part = nullptr;
    const char* Gun = nullptr;  // name of the muzzle that is added to the hero's hand; null: none
    bool IsBody = false;
    const char* Clip = nullptr;  // the only clip that shoots; null: all clips of attacks shoot
    // True: the thing stays on the ground where it falls. So its collider is as wide as its image. The
    // colliders of all other bullets are points.
    bool Lies = false;
};

// A flash in a weapon's template: either the effect of a hit, or a thing that the weapon creates by magic. If
// `Reach` isn't 0, the flash can hurt everything within this distance. The tint of "HitFx" is also the colour
// of the weapon's cut.
struct WeaponFlash {
    const char *Key, *Name;
    float Size, Reach;
    uint32_t Tint;
    FlashLook Look = {};
};

// Path of the hand that holds the main weapon, relative to the hero's figure.
inline constexpr std::string_view kFist = "Hand/HandSprite (1)";

// The name of a child of the weapon. While a clip has switched this child on, the weapon ignores the
// direction in which the hero aims.
inline constexpr const char* kIgnoresAim = "Level";
// The name of another child of the weapon. Usually the weapon's sprite is lifted out of the ground. While
// this child is on, the sprite isn't lifted, for example when the hero turns around with the weapon.
inline constexpr const char* kFree = "Effect";

// The child of a weapon that shows how far a thrust hits.
inline constexpr const char* kThrust = "Thrust";

// Some cuts send a wave ahead of the hero. This is the part of the hero that carries the wave's hit box.
inline constexpr const char* kWave = "Hand/Wave";

// How the hero moves the weapon in one clip of an attack. If several rows have this clip, the row with the
// weapon's `Key` is used, otherwise the row for its `Kind`, otherwise the row without both.
struct WeaponSwing {
    const char* Clip;
    content::Blow Blow;
    bool pellorin::WeaponRecord::* Kind = nullptr;
    const char* Key = "";  // key of the only weapon that has this clip; its table row needn't name the clip
    float TravelDistance = 0;  // how far a thrust, or the wave of a cut, goes ahead of the hero, in units
    const char* HitBox = "HitBox";  // name of the hit box, which is a child of the weapon
};

// How the hero holds a blade while it charges. When the player releases the key, the blow starts from this
// pose.
struct ChargePose {
    bool pellorin::WeaponRecord::* Kind;  // kind of weapons that have this pose; null: all other weapons
    float Degrees;
    host::Vec2 Place;  // in units, relative to the usual place in the hero's hand
};
const ChargePose& ChargePoseOf(const pellorin::WeaponData2Base& weapon);

// The scene of a weapon while it is being built.
struct WeaponScene {
    std::string Key;
    const pellorin::WeaponData2Base& Weapon;
    host::Object& Root;  // the template; bullets and effects are children of it
    // Contains the parts that the weapon adds to the hero, at the paths that they will have in his figure.
    host::Object& Figure;
    host::Object& Held;            // the weapon itself
    float Degrees = kWeaponAngle;  // angle at which the hero holds the weapon, in degrees
    float Reach = 0.3f;            // length of the weapon in units

    // Returns the path of the weapon in the hero's clips.
    std::string PathInHand() const { return "Hand/Weapon/" + Key; }
    bool IsBare() const { return Key.starts_with("BareHand"); }
};

struct WeaponKind {
    std::span<const WeaponHold> Holds;
    std::span<const WeaponShot> Shots;
    std::span<const WeaponFlash> Flashes;
    std::span<const WeaponSwing> Swings;
    void (*AddParts)(WeaponScene& scene) = nullptr;
    // Adds clips that aren't swings. Called once for each weapon, before its swings are made.
    void (*AddClips)(const WeaponScene& scene, std::vector<host::Clip>& clips) = nullptr;
};

const WeaponKind &Blades(), &Shots(), &Shields(), &Hooks(), &Summons();

// --- For the parts of weapons ---

// Adds the sprite of the weapon to the hand, at the angle at which the hero holds it.
void AddWeaponItself(WeaponScene& scene);
// Adds the hit box of the weapon, and the trails of its cuts and thrusts. All are off at first.
void AddHitBox(host::Object& held, float reach);
host::Object& AddTrail(host::Object& held, float reach);
const WeaponShot* ShotOf(std::string_view key);  // returns null if the weapon doesn't shoot

host::Object& AddChild(host::Object& parent, std::string_view name);
// Returns the part at this path, relative to the hero's figure. Adds it if there is none.
host::Object& AddPart(host::Object& figure, std::string_view path);
// Adds a sprite at the origin of its parent. `order` is the drawing order among the parts of the hero's
// figure.
host::Object& AddPicture(host::Object& parent, std::string_view name, std::string_view picture, int order);
// Adds a fire that burns for `seconds` at the place where it is launched. In the first `hurts` seconds it
// hurts everybody who is in it. With the size 1 it is taller than the hero.
host::Object& AddFire(host::Object& root, std::string_view name, float size, float seconds, float hurts);
// Makes a clip in which the hand strikes with the weapon. `thrownFrom` is the part from which a thrown thing
// starts; the clip switches it on.
host::Clip MakeSwing(const WeaponScene& scene, std::string_view name, const WeaponSwing& swing,
                     const char* thrownFrom = nullptr);

}  // namespace content
