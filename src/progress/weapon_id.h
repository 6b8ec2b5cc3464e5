/*
 * Declares the older weapon identifiers and the function that gives their names, through which
 * code can convert between text and value.
 */
#pragma once

#include <span>

#include "framework/text.h"

namespace pellorin {

// The weapons of the first generation. Old saved games use these names in their records of crafted weapons.
enum class WeaponID : int {
    // The values count up from 0, so a zero-initialized `WeaponID` is `None`. Inserting an entry
    // shifts the numbers after it, but not the names.
    None,
    DesertEagle,
    WoodRod,
    Stick,
    GrassSword,
    MorningTestical,
    SubGrassSword,
    ToadPoisonVial,
    WoodShield,
    SnailDagger,
    SnailShield,
    PipiAxe,
    PipiSpear,
    PipiSword,
    Bow,
    FireStaff,
    MushRoomPoisonVial,
    CrabAxe,
    CrabBow_Recipe,
    CrabShield,
    CrabSpear,
    FireFlyLantern,
    SlimeShooter,
    MantisSword,
    MantisBow_Recipe,
    MantisScythe,
    LaserEyeStaff,
    WebGun,
    ClamHatchet,
    WaterElementalSpear,
    WaterElementalShield,
    SpiderDagger,
    SamuriceSword,
    RibbonStaff,
    RibbonOrb,
    PeaGun,
    DurianShield,
    DurianAxe,
    MozzyJar,
    SwineDagger,
    SwineHatchet,
    GoatLightlingStaff,
    GoatLightlingSpear,
    GoatLightlingBow_Recipe,
    FireFlyLanternTrinity,
    GorgonShield,
    GorgonSword,
    GorgonAxe,
    ScytheToHit,
    SpellBook,
    Scythe,
    BattleHook,
};

// Found by the type of its argument; pass any `WeaponID`.
std::span<const redev::NameOf<WeaponID>> NamesOf(WeaponID);

}  // namespace pellorin
