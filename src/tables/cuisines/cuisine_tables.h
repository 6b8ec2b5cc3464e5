#pragma once

#include <array>
#include <span>

#include "cuisine/ability_dishes.h"

namespace pellorin {

struct DishRow;

// The dishes of the chapters. The names of these variables are used as keys in saved games, and in the names
// of scenes and icons, so names with spelling mistakes must stay as they are. The rows are in the order of
// the cookbook.

struct CuisineData2List_c1 {
    static inline CuisineDataDoubleJump DoubleJump;
    static inline CuisineData SwimFastRecipe, IncreaseHealthMaxRecipe, HappyWeedRecipe, ElectricCounterRecipe,
        BananaMakesYouStrongRecipe, SharpnessBlade, PoisonHitRecipe, HealthRegenerationGuavaJuiceRecipe,
        LighteningTrailRecipe, DoubleHitRecipe, HitHealthRegenerationRecipe, CrabWaterShieldRecipe,
        ExplodeHandRecipe, CrabWaterArrowBuffRecipe, MushroomHeadRecipe, BiggerHackBuffRecipe,
        SwordJumperSlashRecipe, WaterShieldRecipe, EnSuiZanRecipe, WaveAxeBuffRecipe, HitToGenerateExpRecipe,
        BowChargeBuffRecipe, WaterSpearBuffRecipe, PoisonArrowRecipe, DaggerBleedBuffRecipe, SnailShellRecipe,
        MagicMasterRecipe, DaggerMasterRecipe, SniperModeRecipe, AxeMasterRecipe, StarBustStreamRecipe,
        KatanaDashSlashRecipe, AnalgesicsRecipe, SpearMasterRecipe, WeightAttackRecipe, RibbonSummonRecipe,
        WaspHiveBuffRecipe, GuavaTreeHeadRecipe, SwordDashSlashRecipe, SwordFallingSlashRecipe,
        BerserkerRecipe, DoubleHitImprovedRecipe, MeleeAttackSpeedScalerRecipe, DashingAttackRecipe,
        AxeAngryRecipe, PoisonMasterRecipe, StaffCastSpeedBuffRecipe, ThunderArrowRecipe;

    static std::span<const DishRow> Rows();
};

struct CuisineData2List_c2 {
    static inline CuisineData ExplodeMagicRecipe, CorpseExplode, PoppyPoisonRecipe, SwordMasterRecipe,
        Whiplash, LastLifeRecipe, StunHit, QuickDraw, Sacrifice, SpearRain, SunlightYellowOverdraw,
        DaggerDash, Whirlwind, StaffBurst, ChainShield, ManaSacrifice, SplitBullet, CoronaVirus, AutoCharge,
        DoubleWeapon, ShieldSmashRecipe, Supervise, Impaler, FiolaR, Capitalist, ElectricChainVruna, AxeThrow,
        SkeletonSpike, WeaknessSpot, ShieldEmp, SpearThrust, ChainLightening, DotStack, ChainMelee,
        GlassCannon, Frenzy, ShieldDash, SkeletonMastery, DoubleBarrel, SwordGod, MagicField,
        SerialCorpseExplode;

    static std::span<const DishRow> Rows();
};

struct CuisineData2List_c3 {
    static inline pellorin::Hecarim Hecarim;
    static inline CuisineOraOraPunchMain OraOraPunchMain;
    static inline CuisineData SummonGeneral;
    static inline pellorin::FallingHammer FallingHammer;
    static inline pellorin::OnlyShield OnlyShield;
    static inline CuisineData DotShield;
    static inline CuisineData PunchKick;
    static inline CuisineHokutoShinken HokutoShinken;
    static inline pellorin::ShotgunBuff ShotgunBuff;
    static inline pellorin::ShieldBuff ShieldBuff;
    static inline MagicianRed MagiciansRed;

    static std::span<const DishRow> Rows();
};

// Dishes that aren't finished. The hero can't get them, because they appear on no page and in no saved game.
// Some of their effects already exist in other code.
struct CuisineData2List_WorkingInProgress {
    static inline CuisineData ShockWave, StickyChain, LikeAMonkey, Shotgun, DevilMayCry, ElectricChain,
        ExtraChain, ExampleCuisineInChapter3_0, AddChainLength;
    static inline std::array<CuisineData, 10> datas;  // dishes of the older half of the game

    static std::span<const DishRow> Rows();
};

// Registers the dishes of all chapters, so that other code can find them by key. May be called several times.
void RegisterCuisines();

}  // namespace pellorin
