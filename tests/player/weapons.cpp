/*
 * Puts a weapon into the hero's hand for a script, and reports the held weapons and the hits on
 * monsters as the state sections "weapons" and "target". Both Take and the "target" section rely
 * on one shared Witness, which Take creates and which is attached to the monsters as a module.
 * Each hit calls it back and adds to its list, and the section reads that list. Monsters that
 * appear later are hooked up when the section is next read or Take is next called, so hits before
 * that aren't noted.
 */
#include "weapons.h"

#include <algorithm>
#include <vector>

#include "combat/attack_formula.h"
#include "combat/faction.h"
#include "monsters/monster.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/user_status.h"
#include "state.h"
#include "weapons/energy.h"
#include "weapons/older/handheld.h"
#include "weapons/raising_shield.h"
#include "weapons/weapon_data2.h"

namespace player {
namespace {

using host::Json;
using pellorin::UserStatus;
using pellorin::WeaponData2Base;
using redev::quastel::AttackFormulaBelt;
using redev::quastel::DefensiveModule;

// Notes every hit on the monsters' side, once a script has given the hero a weapon.
class Witness : public DefensiveModule {
public:
    // Whole numbers, cut off rather than rounded: a hit of 7.9 is kept as 7. Hits that do no
    // damage are listed as 0.
    std::vector<int> Damages;
    // Take doesn't reset this, so until the new weapon hits, it may still be the foe struck with
    // the previous one.
    host::Ref<redev::quastel::Defensive> Target;

    void HitCallback(const AttackFormulaBelt& belt) override {
        Damages.push_back(static_cast<int>(belt.Result.Sum()));
        Target = belt.defensive;
    }
    // Can be called again and again, since monsters that already have a Witness are skipped.
    // Instance() must be set before.
    static void Watch() {
        for (const auto& monster : redev::quastel::Defensive::GetFaction(false)) {
            if (monster && !monster->FindModule<Witness>()) {
                monster->AddModuleDistinctly(Instance());
            }
        }
    }
    // Returns the pointer by reference so that Take can fill it. It is null until then, which is
    // how the "target" section knows that no weapon was taken.
    static std::shared_ptr<Witness>& Instance() {
        static std::shared_ptr<Witness> instance;
        return instance;
    }
};

Json Tell(const WeaponData2Base* weapon) {
    if (!weapon) {
        return {};
    }
    Json state;
    state.Add("key", weapon->Key());
    state.Add("ready", weapon->IsInited());
    state.Add("charge", weapon->charge);
    state.Add("out", weapon->IsLanched);  // a part of it is thrown
    // A weapon without energy also reports 0, just like an empty one.
    state.Add("energy", weapon->Energy ? weapon->Energy->Value() : 0);
    const pellorin::RaisingShield* shield = weapon->RaisingShield();
    // While the shield is raised, this is what the raised shield has left in its own value;
    // otherwise it is the weapon's stored value, and 0 if it has no shield.
    state.Add("shield", !shield ? 0 : shield->IsRaised() ? shield->Shield->Value : shield->ShieldValue);
    state.Add("raised", shield && shield->IsRaised());
    state.Add("minions", std::ranges::count_if(weapon->Monsters, [](const auto& monster) {
                  return monster && !monster->IsDead();
              }));
    return state;
}

// The weapons that the hero holds, and whether an icon over him says that they lack magic or ammunition.
const StateSection kWeapons("weapons", [] {
    Json state;
    state.Add("short", host::Find("NotEnoughMana(Clone)/Sign") || host::Find("NotEnoughClip(Clone)/Sign"));
    state.Add("main", Tell(UserStatus::Current().MainWeapon()));
    state.Add("sub", Tell(UserStatus::Current().SubWeapon()));
    return state;
});

// The foe that the hero has struck last, and the damage of all hits.
const StateSection kTarget("target", [] {
    const auto& witness = Witness::Instance();
    if (!witness) {
        return Json();
    }
    Witness::Watch();
    Json state;
    Json damages = Json::List();
    for (int damage : witness->Damages) {
        damages.Append(damage);
    }
    state.Add("damages", damages);
    state.Add("damage", witness->Damages.empty() ? 0 : witness->Damages.back());
    // Without a target, health and stun are missing from the state instead of being 0.
    if (witness->Target) {
        state.Add("health", witness->Target->CurrentHealth.value);
        state.Add("stun", witness->Target->StunDuration);
    }
    return state;
});

// Takes an older weapon. The other hand is empty then.
std::string TakeOlder(std::string_view key) {
    const auto weapon = redev::WeaponDataList::Instance()->Find(key);
    if (!weapon) {
        return "there is no such older weapon";
    }
    // Reached only for a known weapon, so a wrong key leaves both hands as they were.
    redev::UserData& record = redev::QSManager::Instance->UserData;
    record.MainWeapons() = {};
    record.SubWeapons() = {};
    record.GetWeaponList(weapon->MainHand).Put(redev::RuntimeWeapon(*weapon));
    return "";
}

}  // namespace

std::string Take(std::string_view key) {
    // Comes first for older weapons too, so a key has to be in this table even where TakeOlder
    // then looks it up in the other list.
    WeaponData2Base* weapon = WeaponData2Base::FindByKey(key);
    if (!weapon) {
        return "there is no such weapon";
    }
    // Made only once: monsters keep the module they were given, and a new one would not get their
    // hits.
    if (!Witness::Instance()) {
        Witness::Instance() = std::make_shared<Witness>();
    }
    Witness::Instance()->Damages.clear();
    Witness::Watch();
    if (redev::quastel::arms::HandheldComponentManager::Instance()) {
        return TakeOlder(key);
    }
    UserStatus& status = UserStatus::Current();
    // Changes only the hand that the weapon belongs to; the other keeps what it holds, unlike in
    // TakeOlder.
    weapon->MainHand() ? status.SetMainWeapon(weapon) : status.SetSubWeapon(weapon);
    status.Refresh();
    return "";
}

// The key must belong to an existing weapon, because the result of the search is used unchecked.
bool IsForMainHand(std::string_view key) {
    return WeaponData2Base::FindByKey(key)->MainHand();
}

void HealMonsters() {
    for (const auto& monster : redev::quastel::Defensive::GetFaction(false)) {
        if (monster) {
            monster->Heal();
        }
    }
}

}  // namespace player
