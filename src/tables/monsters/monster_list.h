#pragma once

#include "monsters/boss_kinds.h"

namespace pellorin {

// The monsters in Simmer's fight: Simmer herself, and those that she summons. They are also in
// `MonsterDataList`, from which they get their keys.
struct BossSimmerData {
    static inline MonsterData2 SimmerArmySwatMelee, SimmerArmySwat, Richter, Skeleton, MonsterDataContent;
};

// All kinds of monsters. The names of these variables are their keys. Stages, weapons, dishes and the
// templates of the monsters' bodies use these keys.
struct MonsterDataList {
    static inline MonsterData2 &SimmerArmy_SwatMelee = BossSimmerData::SimmerArmySwatMelee,
                               &SimmerArmy_Swat = BossSimmerData::SimmerArmySwat,
                               &Richter = BossSimmerData::Richter, &SimmerSkeleton = BossSimmerData::Skeleton,
                               &SimmerBoss = BossSimmerData::MonsterDataContent;
    static inline MonsterData2 LittleRedMan, Hero_Swat, Hero_Swat_CutScene, Hero_Scorpion, Lake_SnailKing,
        Lake_lamprey, ChainFish, C04_Centipede, Piranha, NewTypePolyp, Mozzy_Hero, NewTypeCrawler,
        PlantBoss_1, PlantBoss_2, PlantBoss_3, PlantBoss_Hero, Pineapple, Lake_SmallOoze, Lake_Ooze,
        Lab_DeadlyBall, Lab_SmallVirusDrone, SimmerArmy_WarlockGhost, Snow_IceGolem, SnowFlake, Lake_Crawfish,
        Lab_PulseDrone, Lab_VirusDrone, Lab_FlyingDrone, Lab_DroneBoss, WaterMelon, Catapult, Leech,
        SmallLeech, Bat, FlyingDrone_Hero, TurretDrone_Hero, Lab_LaserDrone, Lab_SniperDrone,
        Lab_MissileDrone, Lab_ShieldDrone, Hero_IceBird, Snow_IceBird, Snow_Wendigo, SimmerArmy_General,
        Hero_General, Example, RedHotChiliPepper, Rambroccoli, SnowPerson, SimmerArmy_Pyro, SpearCorn,
        VineGolemEx, SimmerArmy_Warlock, Tomato, Snow_Rabbit, Default, ExampleMonster_DropExampleIngredient,
        CancerSythe, Ruin_WallClimber, Ruin_Child, Ruin_Grabber, Ruin_Runner, Ruin_PillarOfPeace, Ruin_Angel,
        Ruin_Snacher, Ruin_MatterReshaper, Desert_Scarab, Desert_Snake, Desert_Scorpion, Desert_Shark,
        Desert_SweetPotato, Desert_Kiwi, Desert_Pumpkin, Desert_Cactus, RedRibbon, Wasp, MantisZombie,
        StrawMan, TheDeath, Skeleton, Lab_DroneBossPhase3, WangCaiEx, Shawama, SimpleRibbon;
    static inline MonsterData2PlantBoss PlantBoss;
    static inline MonsterData2MeatTurret MeatTurret;
    static inline MonsterData2_CameraFollower CameraFollwerShooter;
    static inline MonsterData2RuinCleric Ruin_Cleric;
    static inline MonsterDataConeBoss Coneboss;
    static inline MonsterData2_BossGrillEx BossGrillEx;

    // Returns all monsters with their keys. The first call also sets their data.
    static const std::vector<Pair<MonsterData2*>>& Table();
};

// Registers all monsters, so that other code can find them by key. May be called several times.
void RegisterMonsters();

}  // namespace pellorin
