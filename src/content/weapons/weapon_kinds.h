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

// The rows from which the generator makes weapons' scenes. Each kind of weapons has a file beside this one,
// with its rows for all chapters and code for whatever rows can't say.
namespace content {

inline constexpr float kWeaponLeans = 35;  // degrees, of what has a point
inline constexpr float kTrailTurn = 20;    // degrees from the blade to its trail

// How a weapon is held, if it doesn't lean over the shoulder.
struct WeaponHold {
    const char* Key;
    float Degrees = 0;
    bool Upright = false;  // wherever the hero aims, as shields are: it has a face, or would spill
};

// A thing that a weapon shoots or throws.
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

// A flash below a weapon's template: where the weapon has hit, or what it calls up. It may hurt all within
// its reach.
struct WeaponFlash {
    const char *Key, *Name;
    float Size, Reach;
    uint32_t Tint;
    FlashLook Look = {};
};

// The hand that holds the main weapon, below the hero's figure.
inline constexpr std::string_view kFist = "Hand/HandSprite (1)";

// Below a weapon: a clip that switches this on holds the weapon the same wherever the hero aims.
inline constexpr const char* kLevel = "Level";
// While this is on, the weapon may go through the ground: in a whirl about the hero, or as an eye that looks
// there.
inline constexpr const char* kFree = "Effect";

// Strikes ahead of the hero, where a cut travels.
inline constexpr const char* kWave = "Hand/Wave";

// A clip of a weapon's attacks. A weapon has those that its record names; where several rows fit, the row
// with its key goes first, then one of its kind.
struct WeaponSwing {
    const char* Clip;
    content::Blow Blow;
    bool pellorin::WeaponRecord::* Kind = nullptr;
    const char* Key = "";           // that weapon has it, named or not
    float Travels = 0;              // units that it goes ahead of the hero: a thrust itself, a cut as a wave
    const char* HitBox = "HitBox";  // below the weapon
};

// How a blade is held while it charges. The blow begins from there when the key is let go.
struct ChargePose {
    bool pellorin::WeaponRecord::* Kind;  // none: all others
    float Degrees;
    host::Vec2 Place;  // units from where the hero holds it otherwise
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
    // Adds clips other than swings, before the swings, and once for the whole run.
    void (*AddClips)(const WeaponScene& scene, std::vector<host::Clip>& clips) = nullptr;
};

const WeaponKind &Blades(), &Shots(), &Shields(), &Hooks(), &Summons();

// --- For the parts of weapons ---

// The weapon's picture in the hand, at the angle at which the weapon is held.
void AddWeaponItself(WeaponScene& scene);
// Where the weapon strikes, with the trail of a cut; both are switched off at first.
void AddHitBox(host::Object& held, float reach);
host::Object& AddTrail(host::Object& held, float reach);
const WeaponShot* ShotOf(std::string_view key);  // none: it shoots nothing

host::Object& AddChild(host::Object& parent, std::string_view name);
// A place on the hero, by its path below his figure; what he has already is left to him.
host::Object& AddPart(host::Object& figure, std::string_view path);
// A picture in its place below another, drawn in an order among the hero's.
host::Object& AddPicture(host::Object& parent, std::string_view name, std::string_view picture, int order);
// A fire that burns for some seconds where it is launched, and at first hurts all who stand in it. In size 1
// it is taller than the hero.
host::Object& AddFire(host::Object& root, std::string_view name, float size, float seconds, float hurts);
// A clip in which the hand that holds the weapon strikes. A thrown thing leaves the part that the clip then
// switches on.
host::Clip MakeSwing(const WeaponScene& scene, std::string_view name, const WeaponSwing& swing,
                     const char* thrownFrom = nullptr);

}  // namespace content
