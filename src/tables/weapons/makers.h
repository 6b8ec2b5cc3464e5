#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "bullets/emit_patterns.h"
#include "weapons/weapon_data2.h"

// Functions and rows with which the tables make weapons.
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
    // These are kinds of attacks only.
    kHitStuck = 256,
    kCorpseHarvester = 512,
    kIgnites = 1024,        // sets gasoline on fire
    kSetsOffStaffs = 2048,  // sets off the oil of the dish StaffBurst
    kMagic = 4096,
    kOnPurpose = 8192,  // counts as the hero's own attack
    kShotgun = 16384,
};

// The usual attacks. Several numbers, or a clip of its own, make a chain of them.
struct Blows {
    std::vector<int> Damage;
    int Kinds = 0;
    const char* HitFx = "HitFx";  // below the weapon's template; null: no effect
    float Cooldown = 1;           // seconds
    const char* Sfx = "";
    std::vector<const char*> Clips = {};  // of the steps; empty: "Combo_0" and so on
};

struct ClipSound {
    const char* Clip;
    const char* Event = nullptr;  // below "event:/Weapon/"; null: the weapon's own, named by the clip
};

// A weapon of a chapter. Things that only single weapons have are filled in by kind.
struct WeaponRow {
    const char* Key;  // the record's name
    WeaponData2Base* Weapon;
    const char *Name, *Description;
    DescribingValueGiver Values = FirstCombo;  // for the description
    WeaponSlot Slot = WeaponSlot::Main;
    int Kinds = 0;
    quastel::AnimationLayer Layer = quastel::AnimationLayer::Undefined;
    int Exp = 100;
    ImportantItem2* Recipe = nullptr;
    std::vector<IngredientPair3> Ingredients = {};
    const char* Clip = "";  // of the usual attack; empty: the weapon's first
    pellorin::Blows Blows = {};
    std::vector<ClipSound> Sounds = {};
};

void Fill(const WeaponRow& row);

// --- Attacks ---

std::shared_ptr<AttackData2> Record(int damage, int kinds, const char* hitFx = "HitFx", float cooldown = 1);

// --- Weapons that shoot ---

std::shared_ptr<BulletEmitPattern_Aim> Aimed(float speed);

}  // namespace pellorin
