#pragma once

#include <span>

#include "weapons/guns.h"
#include "weapons/hooks.h"
#include "weapons/staffs.h"
#include "weapons/throwers.h"
#include "weapons/war_hammer.h"

// The weapons of the three chapters, in the order of the menus. The names of these variables are also keys in
// saved games, and names of scenes and icons, so misspelt names can't be corrected.
namespace pellorin {

struct WeaponRow;

struct WeaponDataChapter1 {
    static inline WeaponData2 WoodRod, Stick, GrassSword, MorningTestical, SubGrassSword, ToadPoisonVial,
        WoodShield, SnailDagger, SnailShield, PipiAxe, PipiSpear, PipiSword;
    static inline WeaponData2Staff FireStaff;
    static inline WeaponData2 MushRoomPoisonVial, CrabAxe, CrabBow_Recipe, CrabShield, CrabSpear,
        FireFlyLantern, SlimeShooter, MantisSword, MantisBow_Recipe, MantisScythe;
    static inline WeaponData2Staff LaserEyeStaff;
    static inline WeaponData2 ClamHatchet, WaterElementalSpear, WaterElementalShield, SpiderDagger,
        SamuriceSword;
    static inline WeaponData2Staff RibbonStaff;
    static inline WeaponData2 RibbonOrb, PeaGun, DurianShield, DurianAxe, MozzyJar, SwineDagger, SwineHatchet;
    static inline WeaponData2Staff GoatLightlingStaff;
    static inline WeaponData2 GoatLightlingSpear, GoatLightlingBow_Recipe, FireFlyLanternTrinity,
        GorgonShield, GorgonSword, GorgonAxe, Scythe;

    static std::span<const WeaponRow> Rows();
};

struct WeaponDataChapter2 {
    static inline WeaponData2 DragonFireSword, ShotGunAxe, Smg_example_bullets, BugKiller, RifleSpear,
        WindChaser;
    static inline WeaponData2Staff ExplodeStaff;
    static inline WeaponData2 BloodLetter, StrawManScythe, TargetDart, FireAxe, PepperShield, RockBuster;
    static inline WeaponData2Gun ShotGun;
    static inline WeaponData2 StunMace;
    static inline WeaponChainHookVruna ChainHook;
    static inline WeaponData2 WaterSword, CrawfishAxe, FishboneSpear, WaterBow;
    static inline WeaponData2Staff WaterStaff;
    static inline WeaponData2 LeechJar, SpiralShield, GasolineBottle, VirusSyringe, SubLightSaber, LightAxe,
        PowerBank, TurretDrone, DroneScythe;
    static inline WeaponData2Gun Smg_example;
    static inline WeaponData2 BouncingGun;
    static inline WeaponData2Staff IceStaff;
    static inline WeaponData2 IceBow, IceScythe, IceAxe, IceShield, IceSpear, BlackFireSword;
    static inline WeaponData2Gun DarkFlameShotGun;
    static inline WeaponData2 NightsEdge, HealingOrb;

    static std::span<const WeaponRow> Rows();
};

struct WeaponDataChapter3 {
    static inline WeaponData2 LaserRifle, TrueLightSaber;
    static inline WeaponData2Staff ToxicStaff;
    static inline WeaponData2 AxeSpear, ChargeBow, BoneShield;
    static inline pellorin::Weapon_C4 Weapon_C4;
    static inline WeaponData2Gun MainHandShotgun;
    static inline pellorin::ScorpionHook ScorpionHook;
    static inline WeaponData2 SharkPickaxe;
    static inline WeaponDataWarHammer WarHammer;
    static inline WeaponData2 MainHandShield;
    static inline pellorin::FlameThrower FlameThrower;
    static inline WeaponData2 GalacticEdge, StarPiercer, SolarFlare, TheOblivion;
    static inline WeaponData2Staff EventHorizon_Staff;
    static inline WeaponData2 TheDeath, StarKiller, StarScream;

    static std::span<const WeaponRow> Rows();
};

// These functions set the data that the rows don't contain, for each kind of weapon in all chapters.
void FillBlades();
void FillShots();
void FillShields();
void FillHooks();
void FillSummons();

// Makes the weapons of all chapters available to searches. May be called several times.
void RegisterWeapons();

}  // namespace pellorin
