/*
 * Supplies the table that connects each `WeaponID` with its text, so that names in old saved games
 * can be turned into values. The table is private to this file and is reached through `NamesOf`.
 */
#include "progress/weapon_id.h"

namespace pellorin {
namespace {

// The texts are part of the format of old saved games, so they must keep their exact spelling,
// even where it looks odd. An enumerator can be renamed if only the right column follows. Each
// enumerator has one entry here, in the order of the enum; nothing checks this at compile time, so
// a new weapon has to be added in both places.
constexpr NameOf<WeaponID> kNames[] = {
    {"None", WeaponID::None},
    {"DesertEagle", WeaponID::DesertEagle},
    {"WoodRod", WeaponID::WoodRod},
    {"Stick", WeaponID::Stick},
    {"GrassSword", WeaponID::GrassSword},
    {"MorningTestical", WeaponID::MorningTestical},
    {"SubGrassSword", WeaponID::SubGrassSword},
    {"ToadPoisonVial", WeaponID::ToadPoisonVial},
    {"WoodShield", WeaponID::WoodShield},
    {"SnailDagger", WeaponID::SnailDagger},
    {"SnailShield", WeaponID::SnailShield},
    {"PipiAxe", WeaponID::PipiAxe},
    {"PipiSpear", WeaponID::PipiSpear},
    {"PipiSword", WeaponID::PipiSword},
    {"Bow", WeaponID::Bow},
    {"FireStaff", WeaponID::FireStaff},
    {"MushRoomPoisonVial", WeaponID::MushRoomPoisonVial},
    {"CrabAxe", WeaponID::CrabAxe},
    {"CrabBow_Recipe", WeaponID::CrabBow_Recipe},
    {"CrabShield", WeaponID::CrabShield},
    {"CrabSpear", WeaponID::CrabSpear},
    {"FireFlyLantern", WeaponID::FireFlyLantern},
    {"SlimeShooter", WeaponID::SlimeShooter},
    {"MantisSword", WeaponID::MantisSword},
    {"MantisBow_Recipe", WeaponID::MantisBow_Recipe},
    {"MantisScythe", WeaponID::MantisScythe},
    {"LaserEyeStaff", WeaponID::LaserEyeStaff},
    {"WebGun", WeaponID::WebGun},
    {"ClamHatchet", WeaponID::ClamHatchet},
    {"WaterElementalSpear", WeaponID::WaterElementalSpear},
    {"WaterElementalShield", WeaponID::WaterElementalShield},
    {"SpiderDagger", WeaponID::SpiderDagger},
    {"SamuriceSword", WeaponID::SamuriceSword},
    {"RibbonStaff", WeaponID::RibbonStaff},
    {"RibbonOrb", WeaponID::RibbonOrb},
    {"PeaGun", WeaponID::PeaGun},
    {"DurianShield", WeaponID::DurianShield},
    {"DurianAxe", WeaponID::DurianAxe},
    {"MozzyJar", WeaponID::MozzyJar},
    {"SwineDagger", WeaponID::SwineDagger},
    {"SwineHatchet", WeaponID::SwineHatchet},
    {"GoatLightlingStaff", WeaponID::GoatLightlingStaff},
    {"GoatLightlingSpear", WeaponID::GoatLightlingSpear},
    {"GoatLightlingBow_Recipe", WeaponID::GoatLightlingBow_Recipe},
    {"FireFlyLanternTrinity", WeaponID::FireFlyLanternTrinity},
    {"GorgonShield", WeaponID::GorgonShield},
    {"GorgonSword", WeaponID::GorgonSword},
    {"GorgonAxe", WeaponID::GorgonAxe},
    {"ScytheToHit", WeaponID::ScytheToHit},
    {"SpellBook", WeaponID::SpellBook},
    {"Scythe", WeaponID::Scythe},
    {"BattleHook", WeaponID::BattleHook},
};

}  // namespace

// The argument's value is ignored: its type alone selects this overload among the `NamesOf`
// functions, so any `WeaponID` gives the whole table. The span refers to a constant array and
// stays valid as long as the program runs.
std::span<const NameOf<WeaponID>> NamesOf(WeaponID) {
    return kNames;
}

}  // namespace pellorin
