#pragma once

#include "cuisine/cuisine_data.h"
#include "framework/utility.h"

namespace pellorin {

// The dishes of the first chapter. A record's name is its key in saved games, and names its scene and its
// icon, so it is never corrected.
struct CuisineData2List_c1 {
    static inline CuisineData DoubleJump, SwimFastRecipe, IncreaseHealthMaxRecipe, HappyWeedRecipe,
        ElectricCounterRecipe, BananaMakesYouStrongRecipe, SharpnessBlade, PoisonHitRecipe,
        HealthRegenerationGuavaJuiceRecipe, LighteningTrailRecipe, DoubleHitRecipe,
        HitHealthRegenerationRecipe, CrabWaterShieldRecipe, ExplodeHandRecipe, CrabWaterArrowBuffRecipe,
        MushroomHeadRecipe, BiggerHackBuffRecipe, SwordJumperSlashRecipe, WaterShieldRecipe, EnSuiZanRecipe,
        WaveAxeBuffRecipe, HitToGenerateExpRecipe, BowChargeBuffRecipe, WaterSpearBuffRecipe,
        PoisonArrowRecipe, DaggerBleedBuffRecipe, SnailShellRecipe, MagicMasterRecipe, DaggerMasterRecipe,
        SniperModeRecipe, AxeMasterRecipe, StarBustStreamRecipe, KatanaDashSlashRecipe, AnalgesicsRecipe,
        SpearMasterRecipe, WeightAttackRecipe, RibbonSummonRecipe, WaspHiveBuffRecipe, GuavaTreeHeadRecipe,
        SwordDashSlashRecipe, SwordFallingSlashRecipe, BerserkerRecipe, DoubleHitImprovedRecipe,
        MeleeAttackSpeedScalerRecipe, DashingAttackRecipe, AxeAngryRecipe, PoisonMasterRecipe,
        StaffCastSpeedBuffRecipe, ThunderArrowRecipe;

    // In this order, with their names. The records are filled by the first call.
    static const std::vector<Pair<CuisineDataBase*>>& Table();
};

// Gives all chapters' dishes to the look-ups. It may run again.
void RegisterCuisines();

}  // namespace pellorin
