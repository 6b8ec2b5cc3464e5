/*
 * Fills every group of monster rows once and builds the table that pairs each row's name with its
 * address. The work happens inside the first call of Table, and later calls return the same
 * vector. RegisterMonsters passes that table on to MonsterData2::AllPairs, so calling it is enough
 * to have the rows filled.
 */
#include "tables/monsters/monster_list.h"

#include "tables/monsters/monster_rows.h"

namespace pellorin {

// Returns a reference to a local static, so it stays valid until the program ends its statics. A
// new monster needs both a fill function that sets its row and an entry in the list below, because
// neither step leads to the other.
const std::vector<Pair<MonsterData2*>>& MonsterDataList::Table() {
    // The lambda is called at once and its result initializes the static, which C++ does a single
    // time even if several threads arrive together. A fill function must not call Table, since
    // entering this initialization again from inside is undefined behaviour. If one of them
    // throws, the table stays uninitialized and the next call runs all the fills again.
    static const auto table = [] {
        FillAllies();
        FillCancer();
        FillLake();
        FillSnow();
        FillLab();
        FillPlants();
        FillSimmerArmy();
        FillRuin();
        FillDesert();
        FillOlderBosses();
        // The entries hold addresses of static rows, not copies, so a later change to a row shows
        // through the table. Each key repeats the spelling of its member exactly, odd spellings
        // included, and a renamed member leaves its string as it was. The vector does not notice a
        // duplicate or a forgotten entry. The order here is not that of the fill functions:
        // Lab_DroneBoss and Lab_DroneBossPhase3 are far apart, for example.
        return std::vector<Pair<MonsterData2*>>{
            {"SimmerArmy_SwatMelee", &SimmerArmy_SwatMelee},
            {"LittleRedMan", &LittleRedMan},
            {"Hero_Swat", &Hero_Swat},
            {"Hero_Swat_CutScene", &Hero_Swat_CutScene},
            {"Hero_Scorpion", &Hero_Scorpion},
            {"Lake_SnailKing", &Lake_SnailKing},
            {"Lake_lamprey", &Lake_lamprey},
            {"ChainFish", &ChainFish},
            {"C04_Centipede", &C04_Centipede},
            {"Piranha", &Piranha},
            {"NewTypePolyp", &NewTypePolyp},
            {"Mozzy_Hero", &Mozzy_Hero},
            {"NewTypeCrawler", &NewTypeCrawler},
            {"PlantBoss", &PlantBoss},
            {"PlantBoss_1", &PlantBoss_1},
            {"PlantBoss_2", &PlantBoss_2},
            {"PlantBoss_3", &PlantBoss_3},
            {"PlantBoss_Hero", &PlantBoss_Hero},
            {"Pineapple", &Pineapple},
            {"Lake_SmallOoze", &Lake_SmallOoze},
            {"Lake_Ooze", &Lake_Ooze},
            {"Lab_DeadlyBall", &Lab_DeadlyBall},
            {"Lab_SmallVirusDrone", &Lab_SmallVirusDrone},
            {"SimmerArmy_WarlockGhost", &SimmerArmy_WarlockGhost},
            {"Snow_IceGolem", &Snow_IceGolem},
            {"SnowFlake", &SnowFlake},
            {"Lake_Crawfish", &Lake_Crawfish},
            {"Lab_PulseDrone", &Lab_PulseDrone},
            {"Lab_VirusDrone", &Lab_VirusDrone},
            {"Lab_FlyingDrone", &Lab_FlyingDrone},
            {"Lab_DroneBoss", &Lab_DroneBoss},
            {"WaterMelon", &WaterMelon},
            {"Catapult", &Catapult},
            {"MeatTurret", &MeatTurret},
            {"Leech", &Leech},
            {"SmallLeech", &SmallLeech},
            {"Bat", &Bat},
            {"FlyingDrone_Hero", &FlyingDrone_Hero},
            {"TurretDrone_Hero", &TurretDrone_Hero},
            {"Lab_LaserDrone", &Lab_LaserDrone},
            {"Lab_SniperDrone", &Lab_SniperDrone},
            {"Lab_MissileDrone", &Lab_MissileDrone},
            {"Lab_ShieldDrone", &Lab_ShieldDrone},
            {"Hero_IceBird", &Hero_IceBird},
            {"Snow_IceBird", &Snow_IceBird},
            {"Snow_Wendigo", &Snow_Wendigo},
            {"SimmerArmy_General", &SimmerArmy_General},
            {"Hero_General", &Hero_General},
            {"SimmerArmy_Swat", &SimmerArmy_Swat},
            {"Example", &Example},
            {"RedHotChiliPepper", &RedHotChiliPepper},
            {"Richter", &Richter},
            {"SimmerSkeleton", &SimmerSkeleton},
            {"SimmerBoss", &SimmerBoss},
            {"Rambroccoli", &Rambroccoli},
            {"SnowPerson", &SnowPerson},
            {"SimmerArmy_Pyro", &SimmerArmy_Pyro},
            {"SpearCorn", &SpearCorn},
            {"VineGolemEx", &VineGolemEx},
            {"SimmerArmy_Warlock", &SimmerArmy_Warlock},
            {"Tomato", &Tomato},
            {"Snow_Rabbit", &Snow_Rabbit},
            {"Default", &Default},
            {"ExampleMonster_DropExampleIngredient", &ExampleMonster_DropExampleIngredient},
            {"CameraFollwerShooter", &CameraFollwerShooter},
            {"CancerSythe", &CancerSythe},
            {"Ruin_WallClimber", &Ruin_WallClimber},
            {"Ruin_Child", &Ruin_Child},
            {"Ruin_Cleric", &Ruin_Cleric},
            {"Ruin_Grabber", &Ruin_Grabber},
            {"Ruin_Runner", &Ruin_Runner},
            {"Ruin_PillarOfPeace", &Ruin_PillarOfPeace},
            {"Ruin_Angel", &Ruin_Angel},
            {"Ruin_Snacher", &Ruin_Snacher},
            {"Ruin_MatterReshaper", &Ruin_MatterReshaper},
            {"Desert_Scarab", &Desert_Scarab},
            {"Desert_Snake", &Desert_Snake},
            {"Desert_Scorpion", &Desert_Scorpion},
            {"Desert_Shark", &Desert_Shark},
            {"Desert_SweetPotato", &Desert_SweetPotato},
            {"Desert_Kiwi", &Desert_Kiwi},
            {"Desert_Pumpkin", &Desert_Pumpkin},
            {"Desert_Cactus", &Desert_Cactus},
            {"Coneboss", &Coneboss},
            {"WangCaiEx", &WangCaiEx},
            {"RedRibbon", &RedRibbon},
            {"Wasp", &Wasp},
            {"MantisZombie", &MantisZombie},
            {"StrawMan", &StrawMan},
            {"TheDeath", &TheDeath},
            {"Skeleton", &Skeleton},
            {"Lab_DroneBossPhase3", &Lab_DroneBossPhase3},
            {"BossGrillEx", &BossGrillEx},
            {"Shawama", &Shawama},
            {"SimpleRibbon", &SimpleRibbon},
        };
    }();
    return table;
}

// Must run before anything reads AllPairs in the hope of finding these monsters. A second call
// does not fill the rows again; it only assigns the same table once more.
void RegisterMonsters() {
    MonsterData2::AllPairs = MonsterDataList::Table();
}

}  // namespace pellorin
