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
std::string_view GetSlotName(WeaponSlot slot);  // source text

// The numbers of a weapon's description, in the order of its placeholders.
using DescribingValueGiver = std::function<std::vector<DescribedValue>(const WeaponData2Base&)>;

// A weapon as the tables describe it. A copy of a record is the beginning of a variant; the two then share
// their blocks.
struct WeaponRecord {
    ImportantItem2* RequirdRecipe = nullptr;  // reveals it; none: it is known from the start
    std::string Name = "未命名";
    std::string DescriptionTemplate = "未描述";
    DescribingValueGiver DescribingValues;  // none: there are no numbers
    int ExpRequired = 100;
    WeaponID ID = WeaponID::None;
    IngredientPairs3 Ingredients3;
    std::vector<redev::IngredientPair2> IngredientPais;  // the same for older pages
    pellorin::WeaponSlot WeaponSlot = pellorin::WeaponSlot::Main;
    quastel::AnimationLayer AnimationLayer = quastel::AnimationLayer::Undefined;
    bool IsSword = false, IsAxe = false, IsDagger = false, IsSpear = false, IsStaff = false, IsScythe = false,
         IsChain = false;
    bool CorpseHarvest = false;      // its blows hit the dead, too
    MonsterData2* Summon = nullptr;  // whose body its scene brings along
    std::string AnimationClipName;   // of the usual attack
    std::string AnimationReload;
    bool CanBeAbort = true;  // no new attack begins while the hero breaks one off
    std::vector<WeaponCombo> Combos;
    std::vector<WeaponCharge> Charges;
    std::shared_ptr<WeaponEnergy> Energy;
    std::shared_ptr<AttackData2> AttackData_Any;
    std::vector<std::shared_ptr<AttackData2>> AttackDatas;  // of single colliders, by their names
    std::map<std::string, std::shared_ptr<AttackData2>>
        FixedAttackData;  // of parts of the hero, by their paths
    std::vector<std::shared_ptr<WeaponAnimationCallback>> OnEnableToCallbacks;  // of the usual attacks' clips
    std::vector<std::shared_ptr<WeaponOnKeyDown>> OnKeyDowns;
    std::vector<std::shared_ptr<IWeaponKeyPress>> OnKeyPress;
    std::vector<std::shared_ptr<IWeaponKeyUpBase>> OnKeyUp;
    std::vector<std::shared_ptr<IWeaponUpdater>> Updaters;
    std::vector<std::shared_ptr<IWeaponEquipping>> Equippings;
    std::vector<std::shared_ptr<WeaponHitCallback>> HitCallbacks;
    std::vector<std::shared_ptr<WeaponUnequipped>> Unequippings;
    std::map<std::string, std::string> SFXs;           // sound events by the clip's name
    std::string SFX = "event:/Weapon/Barehand/Swing";  // of the other clips
    std::string SfxHitForSwordArt = "event:/Hit/SwordHitDefault";
    float MaxDuration = 1;  // seconds until a bow is drawn to the full
    bool DontSplitBullets = false;
    bool Log = false;
};

// --- Numbers for descriptions. They are read from the weapon's parts, and end where a part is missing. ---

DescribingValueGiver ValueGiver(std::vector<DescribedValue> values);
DescribingValueGiver MinionDot(
    const MonsterData2& minion);  // seconds and damage of the poison that it leaves
std::vector<DescribedValue> FirstCombo(const WeaponData2Base& weapon);  // its damage
std::vector<DescribedValue> ClipAndDamge(const WeaponData2Base& weapon);
// Seconds and damage of the poison that its bullets leave, or its blows if it doesn't shoot.
std::vector<DescribedValue> DurationAndDamage(const WeaponData2Base& weapon);
// The same of a blow, and of the second charge.
std::vector<DescribedValue> BloodLetterDurationDamageChargedDurationDamage(const WeaponData2Base& weapon);
std::vector<DescribedValue> ScytheMinionCount(const WeaponData2Base& weapon);  // at most
// By how many percent its target is hurt more; the second one also tells for how long.
std::vector<DescribedValue> FireAxe(const WeaponData2Base& weapon);
std::vector<DescribedValue> IncreaseHurtingPercentDuration(const WeaponData2Base& weapon);
std::vector<DescribedValue> BowDurationAndMaxDamage(const WeaponData2Base& weapon);
// Damage and cost of its spell, and the magic that a second of chanting brings.
std::vector<DescribedValue> StaffDamageManaRecover(const WeaponData2Base& weapon);

}  // namespace pellorin
