#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "progress/ingredients.h"
#include "progress/weapon_id.h"
#include "weapons/combos.h"
#include "weapons/energy.h"

namespace pellorin {

class ImportantItem2;
class MonsterData2;
class WeaponAnimationCallback;

enum class WeaponSlot { Main, Sub };
std::string_view GetSlotName(WeaponSlot slot);  // returns an untranslated text

// Returns the numbers in a weapon's description, in the order of its placeholders.
using DescribingValueGiver = std::function<std::vector<DescribedValue>(const WeaponData2Base&)>;

// The data of a weapon in the tables. A copy shares the objects to which the pointers lead. So to change such
// an object for one weapon only, replace it.
struct WeaponRecord {
    // the recipe with which the player gets to know the weapon; null: known from the start
    ImportantItem2* RequirdRecipe = nullptr;
    std::string Name = "未命名";
    std::string DescriptionTemplate = "未描述";
    DescribingValueGiver DescribingValues;  // empty: the description has no numbers
    int ExpRequired = 100;
    WeaponID ID = WeaponID::None;
    IngredientPairs3 Ingredients3;
    std::vector<redev::IngredientPair2> IngredientPais;  // the same ingredients, for older pages
    pellorin::WeaponSlot WeaponSlot = pellorin::WeaponSlot::Main;
    quastel::AnimationLayer AnimationLayer = quastel::AnimationLayer::Undefined;
    bool IsSword = false, IsAxe = false, IsDagger = false, IsSpear = false, IsStaff = false, IsScythe = false,
         IsChain = false;
    bool CorpseHarvest = false;      // true: the weapon also hits corpses
    MonsterData2* Summon = nullptr;  // the minion that the weapon summons; its body is in the weapon's scene
    std::string AnimationClipName;   // clip of the usual attack
    std::string AnimationReload;
    bool CanBeAbort = true;  // true: no attack can begin during the clip of a roll, dash or jump
    std::vector<WeaponCombo> Combos;
    std::vector<WeaponCharge> Charges;
    std::shared_ptr<WeaponEnergy> Energy;
    std::shared_ptr<AttackData2> AttackData_Any;
    // Data for single colliders of the weapon. The `ColliderName` of each element is the name of its
    // collider.
    std::vector<std::shared_ptr<AttackData2>> AttackDatas;
    std::map<std::string, std::shared_ptr<AttackData2>>
        FixedAttackData;  // attacks with colliders of the hero, by the collider's path
    // Callbacks for the clips of the usual attacks.
    std::vector<std::shared_ptr<WeaponAnimationCallback>> OnEnableToCallbacks;
    std::vector<std::shared_ptr<WeaponOnKeyDown>> OnKeyDowns;
    std::vector<std::shared_ptr<IWeaponKeyPress>> OnKeyPress;
    std::vector<std::shared_ptr<IWeaponKeyUpBase>> OnKeyUp;
    std::vector<std::shared_ptr<IWeaponUpdater>> Updaters;
    std::vector<std::shared_ptr<IWeaponEquipping>> Equippings;
    std::vector<std::shared_ptr<WeaponHitCallback>> HitCallbacks;
    std::vector<std::shared_ptr<WeaponUnequipped>> Unequippings;
    std::map<std::string, std::string> SFXs;           // sounds by the name of the clip
    std::string SFX = "event:/Weapon/Barehand/Swing";  // the sound for all other clips
    std::string SfxHitForSwordArt = "event:/Hit/SwordHitDefault";
    float MaxDuration = 1;  // seconds until a bow is fully drawn
    bool DontSplitBullets = false;
    bool Log = false;
};

// --- Numbers for descriptions, read from the weapon's parts. Numbers of missing parts are left out. ---

DescribingValueGiver ValueGiver(std::vector<DescribedValue> values);
// returns the seconds and the damage of the minion's poison
DescribingValueGiver MinionDot(const MonsterData2& minion);
// returns the damage of the first attack
std::vector<DescribedValue> FirstCombo(const WeaponData2Base& weapon);
std::vector<DescribedValue> ClipAndDamge(const WeaponData2Base& weapon);
// Returns the seconds and the damage of the poison from the weapon's bullets, or from its blows if it doesn't
// shoot.
std::vector<DescribedValue> DurationAndDamage(const WeaponData2Base& weapon);
// Returns the seconds and the damage of the poison from a blow, then from the second stage of a charged
// attack.
std::vector<DescribedValue> BloodLetterDurationDamageChargedDurationDamage(const WeaponData2Base& weapon);
// returns the greatest number of living minions
std::vector<DescribedValue> ScytheMinionCount(const WeaponData2Base& weapon);
// Both functions return by how many percent a hit raises the damage of the next hits on the same target. The
// second one also returns for how many seconds.
std::vector<DescribedValue> FireAxe(const WeaponData2Base& weapon);
std::vector<DescribedValue> IncreaseHurtingPercentDuration(const WeaponData2Base& weapon);
std::vector<DescribedValue> BowDurationAndMaxDamage(const WeaponData2Base& weapon);
// Returns the damage and the mana cost of the spell, and the mana that the hero gets back in each second of
// chanting.
std::vector<DescribedValue> StaffDamageManaRecover(const WeaponData2Base& weapon);

}  // namespace pellorin
