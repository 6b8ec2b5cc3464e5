#pragma once

#include <vector>

#include "weapons/staffs.h"

namespace pellorin {

// The weapons of the first chapter. A record's name is its key in saved games, and names its scene and its
// icon.
struct WeaponDataChapter1 {
    static inline WeaponData2 WoodRod, Stick, GrassSword, MorningTestical, SubGrassSword, ToadPoisonVial,
        WoodShield, SnailDagger, SnailShield, PipiAxe, PipiSpear, PipiSword, MushRoomPoisonVial,
        CrabAxe, CrabBow_Recipe, CrabShield, CrabSpear, FireFlyLantern, SlimeShooter, MantisSword,
        MantisBow_Recipe, MantisScythe, ClamHatchet, WaterElementalSpear, WaterElementalShield,
        SpiderDagger, SamuriceSword, RibbonOrb, PeaGun, DurianShield, DurianAxe, MozzyJar,
        SwineDagger, SwineHatchet, GoatLightlingSpear, GoatLightlingBow_Recipe,
        FireFlyLanternTrinity, GorgonShield, GorgonSword, GorgonAxe, Scythe;
    static inline WeaponData2Staff FireStaff, LaserEyeStaff, RibbonStaff, GoatLightlingStaff;

    // In this order, with their names. The records are filled by the first call.
    static const std::vector<Pair<WeaponData2Base*>>& Table();
};

void FillShots();  // of the first chapter; its table calls it
void FillShields();

// Gives all chapters' weapons to the look-ups. It may run again.
void RegisterWeapons();

}  // namespace pellorin
