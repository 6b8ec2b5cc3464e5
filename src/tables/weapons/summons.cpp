// Who fights beside the hero, what burns on the ground, and what his blades leave in a wound.

#include "tables/monsters/monster_list.h"
#include "tables/weapons/makers.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/launching.h"
#include "weapons/minions.h"

namespace pellorin {
namespace {

using First = WeaponDataChapter1;
using Second = WeaponDataChapter2;
using Third = WeaponDataChapter3;

// --- Scythes: a blow at a corpse raises somebody ---

struct Reaper {
    WeaponData2Base* Weapon;
    MonsterData2* Minion;
    float Most;  // at a time
    int MaxHealth;
    float MinScale, MaxScale;
    const char* Growth = nullptr;
};
const Reaper kReapers[] = {
    {&First::MantisScythe, &MonsterDataList::MantisZombie, 2, 200, 0.7f, 1, "HealingFx"},
    {&First::Scythe, &MonsterDataList::Skeleton, 4, 800, 0.85f, 1.1f},
    {&Second::StrawManScythe, &MonsterDataList::StrawMan, 2, 1000, 0.7f, 1},
    {&Second::DroneScythe, &MonsterDataList::FlyingDrone_Hero, 6, 500, 0.3f, 0.6f},
    {&Second::IceScythe, &MonsterDataList::Hero_IceBird, 1, 500, 0.5f, 0.9f},
    {&Third::BoneShield, &MonsterDataList::Hero_Swat, 4, 1000, 0.7f, 1},
    {&Third::TheDeath, &MonsterDataList::TheDeath, 1, 1000, 0.5f, 1},
};

void FillReaper(const Reaper& row) {
    auto group = std::make_shared<KillToSummon2>(*row.Minion);
    group->Max = row.Most;
    group->MaxHealth = row.MaxHealth;
    group->MinScale = row.MinScale;
    group->MaxScale = row.MaxScale;
    if (row.Growth) {
        group->GrowthFx = std::make_shared<RelativeToPrefab>(row.Growth);
    }
    row.Weapon->Summon = row.Minion;
    row.Weapon->HitCallbacks.push_back(group);
    row.Weapon->Updaters.push_back(group);
    row.Weapon->Equippings.push_back(std::make_shared<ReInstantiatedMinions>());
    row.Weapon->Unequippings.push_back(std::make_shared<KillAllMinions>());
}

// --- Thrown things out of which monsters come ---

struct Brood {
    WeaponData2Base* Weapon;
    MonsterData2* Monster;
    int Count, Most, Health;
};
const Brood kBroods[] = {
    {&First::MozzyJar, &MonsterDataList::Mozzy_Hero, 1, 3, 0},
    {&Second::LeechJar, &MonsterDataList::SmallLeech, 3, 10, 0},
    {&Second::TurretDrone, &MonsterDataList::TurretDrone_Hero, 1, 1, 200},
};

// They come out where the thrown thing bursts.
void FillBrood(const Brood& row) {
    auto brood = std::make_shared<ReleasingMonsters>();
    brood->MonsterData = row.Monster;
    brood->Count = row.Count;
    brood->MaxCount = row.Most;
    brood->Fifo = true;
    brood->PositionNoise = 0.3f;
    brood->Health = row.Health;
    row.Weapon->Summon = row.Monster;
    for (const auto& callback : row.Weapon->OnEnableToCallbacks) {
        auto* launch = dynamic_cast<WeaponBulletLaunch*>(callback.get());
        auto* thrown = launch ? dynamic_cast<BulletEmitter2RigidBody*>(launch->BulletEmitter.get()) : nullptr;
        if (thrown) {
            thrown->CollidingFx->SetOnEnable({{"Spawn", brood}});
        }
    }
}

}  // namespace

void FillSummons() {
    for (const Reaper& reaper : kReapers) {
        FillReaper(reaper);
    }
    for (const Brood& brood : kBroods) {
        FillBrood(brood);
    }
}

}  // namespace pellorin
