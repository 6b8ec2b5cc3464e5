#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "bullets/emit_patterns.h"
#include "weapons/weapon_data2.h"

// Functions and structs with which the tables define weapons.
namespace pellorin {

// The kinds of weapons and attacks, as flags.
enum WeaponKind {
    kMelee = 1,
    kSword = 2,
    kAxe = 4,
    kDagger = 8,
    kSpear = 16,
    kStaff = 32,
    kScythe = 64,
    kChain = 128,
    // The following flags are only for attacks.
    kHitStuck = 256,
    kCorpseHarvester = 512,
    kIgnites = 1024,        // sets petrol on fire
    kSetsOffStaffs = 2048,  // ignites the oil from the dish StaffBurst
    kMagic = 4096,
    kOnPurpose = 8192,  // hits count as the hero's own, unlike those of dishes; see IsOwnAttack
    kShotgun = 16384,
};

// The usual attacks of a weapon. If there are several values in `Damage`, or if `Clips` isn't empty, the
// attacks are a combo.
struct Blows {
    std::vector<int> Damage;
    int Kinds = 0;
    // Name of an effect in the weapon's template. If null, there is no effect.
    const char* HitFx = "HitFx";
    float Cooldown = 1;  // in seconds
    const char* Sfx = "";
    // A clip for each step of the combo; if empty, the clips are "Combo_0", "Combo_1" and so on.
    std::vector<const char*> Clips = {};
};

struct ClipSound {
    const char* Clip;
    // Path of the sound, after "event:/Weapon/"; if null, the weapon's sound for this clip is used.
    const char* Event = nullptr;
};

// A weapon in the table of a chapter. Data that only a few weapons need is set by the functions `Fill...` in
// weapon_tables.h.
struct WeaponRow {
    const char* Key;  // name of the weapon's variable
    WeaponData2Base* Weapon;
    const char *Name, *Description;
    DescribingValueGiver Values = FirstCombo;  // returns the values for the description
    WeaponSlot Slot = WeaponSlot::Main;
    int Kinds = 0;
    quastel::AnimationLayer Layer = quastel::AnimationLayer::Undefined;
    int Exp = 100;
    ImportantItem2* Recipe = nullptr;
    std::vector<IngredientPair3> Ingredients = {};
    const char* Clip = "";  // clip of the usual attack; if empty, the weapon's first clip is used
    pellorin::Blows Blows = {};
    std::vector<ClipSound> Sounds = {};
};

void Fill(const WeaponRow& row);

// --- Attacks ---

std::shared_ptr<AttackData2> Record(int damage, int kinds, const char* hitFx = "HitFx", float cooldown = 1);

// --- Weapons that shoot ---

std::shared_ptr<BulletEmitPattern_Aim> Aimed(float speed);

}  // namespace pellorin
