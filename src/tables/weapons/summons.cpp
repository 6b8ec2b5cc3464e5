// Weapons that summon allies for the hero or leave fire on the ground, and the debuffs of his blades.

#include "cuisine/poisons.h"
#include "host/base/log.h"
#include "monsters/stage_monsters.h"
#include "tables/monsters/monster_list.h"
#include "tables/weapons/makers.h"
#include "tables/weapons/tuning.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/launching.h"
#include "weapons/minions.h"
#include "weapons/puddles.h"

namespace pellorin {
namespace {

using First = WeaponDataChapter1;
using Second = WeaponDataChapter2;
using Third = WeaponDataChapter3;

// --- Scythes: a hit on a corpse summons a monster ---

struct Reaper {
    WeaponData2Base* Weapon;
    MonsterData2* Minion;
    float Most;  // greatest number of living monsters
    int MaxHealth;
    float MinScale, MaxScale;
};
// Rows are applied once each in FillReaper, which appends to the weapon's lists. A weapon listed
// twice would get two groups, each with its own limit, while its Summon would name only the later
// monster. The row of Scythe, for example, allows four living skeletons with 800 health and a
// scale from 0.85 to 1.1.
const Reaper kReapers[] = {
    {&First::MantisScythe, &MonsterDataList::MantisZombie, 2, 200, 0.7f, 1},
    {&First::Scythe, &MonsterDataList::Skeleton, 4, 800, 0.85f, 1.1f},
    {&Second::StrawManScythe, &MonsterDataList::StrawMan, 2, 1000, 0.7f, 1},
    {&Second::DroneScythe, &MonsterDataList::FlyingDrone_Hero, 6, 500, 0.3f, 0.6f},
    {&Second::IceScythe, &MonsterDataList::Hero_IceBird, 1, 500, 0.5f, 0.9f},
    {&Third::BoneShield, &MonsterDataList::Hero_Swat, 4, 1000, 0.7f, 1},
    {&Third::TheDeath, &MonsterDataList::TheDeath, 1, 1000, 0.5f, 1},
};

void FillReaper(const Reaper& row) {
    // The same object goes into HitCallbacks and Updaters below, so that hits and updates work on
    // one group with one limit. Two objects would not share what they hold.
    auto group = std::make_shared<KillToSummon2>(*row.Minion);
    group->Max = row.Most;
    group->MaxHealth = row.MaxHealth;
    group->MinScale = row.MinScale;
    group->MaxScale = row.MaxScale;
    row.Weapon->Summon = row.Minion;
    row.Weapon->HitCallbacks.push_back(group);
    row.Weapon->Updaters.push_back(group);
    // These two get neither the group nor the row. They are appended like the group, so callbacks
    // that the weapon already has are kept.
    row.Weapon->Equippings.push_back(std::make_shared<ReInstantiatedMinions>());
    row.Weapon->Unequippings.push_back(std::make_shared<KillAllMinions>());
}

// --- Thrown things that contain monsters; their flight is in shots.cpp ---

struct Brood {
    WeaponData2Base* Weapon;
    MonsterData2* Monster;
    int Count, Most, Health;
};
// Count is for one release and Most is the limit. With the row of LeechJar, three jars bring 9
// leeches, so a fourth would pass the limit of 10 if all of them still lived.
const Brood kBroods[] = {
    {&Second::LeechJar, &MonsterDataList::SmallLeech, 3, 10, 0},
    {&Second::TurretDrone, &MonsterDataList::TurretDrone_Hero, 1, 1, 200},
};

// Returns the data of the jar or bottle that the weapon throws. If there is none, that is logged, and null is
// returned.
BulletEmitter2RigidBody* ThrownBy(const WeaponData2Base& weapon) {
    const auto& parts = weapon.OnEnableToCallbacks;
    // Only the first part is examined, so the launch must stay at the front of the list. The test
    // for an empty list comes first because front() is undefined there.
    auto* launch = parts.empty() ? nullptr : dynamic_cast<WeaponBulletLaunch*>(parts.front().get());
    if (!launch) {
        host::LogError("it throws nothing yet: that takes a row in shots.cpp", weapon.Key());
        return nullptr;
    }
    // The cast yields null for another kind of emitter, so callers must test the result. The
    // launch keeps ownership of the emitter.
    return dynamic_cast<BulletEmitter2RigidBody*>(launch->BulletEmitter.get());
}

// Lets the monsters appear where the thrown jar breaks.
void Release(WeaponData2Base& weapon, MonsterData2& monster, std::shared_ptr<IFxOnEnable> brood) {
    // This is set even if ThrownBy finds nothing; only the release at the point of impact depends
    // on the thrown object.
    weapon.Summon = &monster;
    if (BulletEmitter2RigidBody* thrown = ThrownBy(weapon)) {
        thrown->CollidingFx->SetOnEnable({{"Spawn", std::move(brood)}});
    }
}

void FillBrood(const Brood& row) {
    auto brood = std::make_shared<ReleasingMonsters>();
    brood->MonsterData = row.Monster;
    brood->Count = row.Count;
    brood->MaxCount = row.Most;
    brood->Fifo = true;
    brood->PositionNoise = 0.3f;
    brood->Health = row.Health;
    Release(*row.Weapon, *row.Monster, brood);
}

// --- A bottle that leaves burning puddles ---

void FillGasoline() {
    // The chain is built from its end: the pillar goes into the igniting module, that into the
    // puddle, and the puddle into the bottle's collision.
    auto pillar = std::make_shared<Fx>();
    pillar->Path = std::make_shared<RelativeToPrefab>("BulletFirePillar");
    pillar->AttackData = std::make_shared<AttackData2>(60);
    pillar->AttackData->CanIgniteGasoline = pillar->AttackData->CanIngiteStaffBurst = true;
    auto burns = std::make_shared<IgniteToSummon>();
    burns->Fx = pillar;
    auto puddles = std::make_shared<SummonDefensive>();
    puddles->Path = std::make_shared<RelativeToPrefab>("GasolineRemaining");
    puddles->CanHitByHero = true;
    puddles->DefensiveModule = burns;
    if (BulletEmitter2RigidBody* thrown = ThrownBy(Second::GasolineBottle)) {
        // This replaces the whole list of callbacks, unlike the scythes, which append to theirs.
        thrown->CollidingCallbacks = {puddles};
    }
}

// --- Debuffs of blades ---

void Leave(AttackData2& attack, std::shared_ptr<DeBuff> wound, const char* shown) {
    // The path must be set before the move, which leaves the pointer empty. An attack holds one
    // debuff, so a second call for the same attack would replace the first.
    wound->FxActivePath = shown;
    attack.DeBuff = std::move(wound);
}

void FillWounds() {
    constexpr const char *kBleeds = "Bleeding", *kPoisoned = "FxHitPoison";
    // All three daggers take their duration of 10 from SnailDagger, so a change of that constant
    // also affects the spider and swine daggers. Only the damage differs.
    const auto bleeds = [](int damage) { return std::make_shared<DaggerDot>(SnailDagger::Duration, damage); };
    // First::SnailDagger is the weapon, while SnailDagger alone is the struct of numbers in
    // tuning.h.
    Leave(*First::SnailDagger.AttackData_Any, bleeds(SnailDagger::TotalDamage), "FxHit");
    Leave(*First::SpiderDagger.AttackData_Any, bleeds(200), kBleeds);
    Leave(*First::SwineDagger.AttackData_Any, bleeds(300), kBleeds);
    Leave(*Second::VirusSyringe.AttackData_Any, std::make_shared<PoisonMainWeapon1>(700, 10.0f), kPoisoned);
    Leave(*Third::TheOblivion.AttackData_Any, std::make_shared<PoisonMainWeapon1>(500, 4.0f), kPoisoned);
    Leave(*Second::BloodLetter.AttackData_Any, std::make_shared<PoisonMainWeapon1>(300, 10.0f), kPoisoned);
    // The charge at index 1 gets its own debuff of another type, so the weapon needs at least two
    // charges by now.
    Leave(*Second::BloodLetter.Charges[1].AttackData_Any, std::make_shared<PoisonMainWeapon2>(400, 10.0f),
          "Bleed");

    auto open = std::make_shared<IncreasingHurting>(20, 3.0f);
    // Leave only sets FxActivePath, so this second path has to be set while the pointer still has
    // its concrete type.
    open->FxDuringPrefabsPath = "IncreasingHurtingActive";
    Leave(*Second::FireAxe.AttackData_Any, open, "IncreasingHurting");

    First::PipiSpear.AttackData_Any->DeBuff = std::make_shared<Burn>();
    // Indices start at 0, so the first attack of the combo doesn't burn. Each of the other two
    // gets its own Burn.
    for (size_t combo : {1, 2}) {
        First::PipiSword.Combos[combo].AttackData_Any->DeBuff = std::make_shared<Burn>();
    }
}

}  // namespace

// Must run only once, because FillReaper appends to lists and a second run would add every group
// again.
void FillSummons() {
    for (const Reaper& reaper : kReapers) {
        FillReaper(reaper);
    }
    for (const Brood& brood : kBroods) {
        FillBrood(brood);
    }
    MonsterData2& mosquito = MonsterDataList::Mozzy_Hero;
    // This jar isn't in kBroods because it releases a MonsterPool instead of the ReleasingMonsters
    // that FillBrood makes.
    Release(First::MozzyJar, mosquito, std::make_shared<MonsterPool>(mosquito));
    FillGasoline();
    FillWounds();
}

}  // namespace pellorin
