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
std::string_view GetSlotName(WeaponSlot slot);  // untranslated text

// The numbers of a weapon's description, in the order of its placeholders.
using DescribingValueGiver = std::function<std::vector<DescribedValue>(const WeaponData2Base&)>;

// A weapon as the tables describe it. For a variant of a weapon, a table copies its WeaponRecord and changes
// the copy. Both then share the objects to which the record points.
struct WeaponRecord {
    ImportantItem2* RequirdRecipe = nullptr;  // recipe that reveals the weapon; null: known from the start
    std::string Name = "未命名";
    std::string DescriptionTemplate = "未描述";
    DescribingValueGiver DescribingValues;  // empty if the description has no numbers
    int ExpRequired = 100;
    WeaponID ID = WeaponID::None;
    IngredientPairs3 Ingredients3;
    std::vector<redev::IngredientPair2> IngredientPais;  // the same ingredients for older pages
    pellorin::WeaponSlot WeaponSlot = pellorin::WeaponSlot::Main;
    quastel::AnimationLayer AnimationLayer = quastel::AnimationLayer::Undefined;
    bool IsSword = false, IsAxe = false, IsDagger = false, IsSpear = false, IsStaff = false, IsScythe = false,
         IsChain = false;
    bool CorpseHarvest = false;      // the weapon's blows hit corpses, too
    MonsterData2* Summon = nullptr;  // the minion that the weapon summons; its body is in the weapon's scene
    std::string AnimationClipName;   // clip of the usual attack
    std::string AnimationReload;
    bool CanBeAbort = true;  // no new attack begins while the clip that aborts an attack plays
    std::vector<WeaponCombo> Combos;
    std::vector<WeaponCharge> Charges;
    std::shared_ptr<WeaponEnergy> Energy;
    std::shared_ptr<AttackData2> AttackData_Any;
    std::vector<std::shared_ptr<AttackData2>> AttackDatas;  // the data of single colliders, by ColliderName
    std::map<std::string, std::shared_ptr<AttackData2>>
        FixedAttackData;  // attacks by colliders on the hero; the key is the collider's path
    // Callbacks of the usual attacks' clips.
    std::vector<std::shared_ptr<WeaponAnimationCallback>> OnEnableToCallbacks;
    std::vector<std::shared_ptr<WeaponOnKeyDown>> OnKeyDowns;
    std::vector<std::shared_ptr<IWeaponKeyPress>> OnKeyPress;
    std::vector<std::shared_ptr<IWeaponKeyUpBase>> OnKeyUp;
    std::vector<std::shared_ptr<IWeaponUpdater>> Updaters;
    std::vector<std::shared_ptr<IWeaponEquipping>> Equippings;
    std::vector<std::shared_ptr<WeaponHitCallback>> HitCallbacks;
    std::vector<std::shared_ptr<WeaponUnequipped>> Unequippings;
    std::map<std::string, std::string> SFXs;           // sound events by the clip's name
    std::string SFX = "event:/Weapon/Barehand/Swing";  // sound event of the clips that aren't in SFXs
    std::string SfxHitForSwordArt = "event:/Hit/SwordHitDefault";
    float MaxDuration = 1;  // seconds until a bow is drawn to the full
    bool DontSplitBullets = false;
    bool Log = false;
};

// --- Numbers for descriptions, read from the weapon's parts. Numbers of missing parts are left out. ---

DescribingValueGiver ValueGiver(std::vector<DescribedValue> values);
DescribingValueGiver MinionDot(const MonsterData2& minion);  // seconds and damage of the minion's poison
std::vector<DescribedValue> FirstCombo(const WeaponData2Base& weapon);  // damage of the first attack
std::vector<DescribedValue> ClipAndDamge(const WeaponData2Base& weapon);
// Seconds and damage of the poison that the weapon's bullets leave, or its blows if it doesn't shoot.
std::vector<DescribedValue> DurationAndDamage(const WeaponData2Base& weapon);
// Seconds and damage of the poison by a blow, and then by the second stage of a charged attack.
std::vector<DescribedValue> BloodLetterDurationDamageChargedDurationDamage(const WeaponData2Base& weapon);
std::vector<DescribedValue> ScytheMinionCount(const WeaponData2Base& weapon);  // the most minions at a time
// The percentage by which the target takes more damage; the second function adds the effect's seconds.
std::vector<DescribedValue> FireAxe(const WeaponData2Base& weapon);
std::vector<DescribedValue> IncreaseHurtingPercentDuration(const WeaponData2Base& weapon);
std::vector<DescribedValue> BowDurationAndMaxDamage(const WeaponData2Base& weapon);
// Damage and mana cost of the spell, and the mana that a second of chanting restores.
std::vector<DescribedValue> StaffDamageManaRecover(const WeaponData2Base& weapon);

}  // namespace pellorin
