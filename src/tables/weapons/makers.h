#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "bullets/emit_patterns.h"
#include "weapons/weapon_data2.h"

// Functions and structs with which the tables define weapons.
namespace pellorin {

// The kinds of weapons and of their attacks. Flags.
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
    kIgnites = 1024,        // sets gasoline on fire
    kSetsOffStaffs = 2048,  // sets off the oil of the dish StaffBurst
    kMagic = 4096,
    kOnPurpose = 8192,  // counts as the hero's own attack
    kShotgun = 16384,
};

// The usual attacks. Several damages, or a clip in `Clips`, make a combo.
struct Blows {
    std::vector<int> Damage;
    int Kinds = 0;
    // Name of an effect among the children of the weapon's template; null: no effect.
    const char* HitFx = "HitFx";
    float Cooldown = 1;  // seconds
    const char* Sfx = "";
    std::vector<const char*> Clips = {};  // clips of the combo's steps; empty: "Combo_0" and so on
};

struct ClipSound {
    const char* Clip;
    const char* Event = nullptr;  // path below "event:/Weapon/"; null: the weapon's sound for this clip
};

// A weapon of a chapter. Data that only a few weapons need is set by the functions `Fill...` in
// weapon_tables.h.
struct WeaponRow {
    const char* Key;  // the name of the weapon's variable
    WeaponData2Base* Weapon;
    const char *Name, *Description;
    DescribingValueGiver Values = FirstCombo;  // returns the numbers for the description
    WeaponSlot Slot = WeaponSlot::Main;
    int Kinds = 0;
    quastel::AnimationLayer Layer = quastel::AnimationLayer::Undefined;
    int Exp = 100;
    ImportantItem2* Recipe = nullptr;
    std::vector<IngredientPair3> Ingredients = {};
    const char* Clip = "";  // clip of the usual attack; empty: the weapon's first clip
    pellorin::Blows Blows = {};
    std::vector<ClipSound> Sounds = {};
};

void Fill(const WeaponRow& row);

// --- Attacks ---

std::shared_ptr<AttackData2> Record(int damage, int kinds, const char* hitFx = "HitFx", float cooldown = 1);

// --- Weapons that shoot ---

std::shared_ptr<BulletEmitPattern_Aim> Aimed(float speed);

}  // namespace pellorin
