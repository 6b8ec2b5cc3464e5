// Monsters that fight on the hero's side.

#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> Allies() {
    // Monsters of a swarm are small. The hit box of their sting is as long as their dash.
    constexpr float kHelperScale = 0.6f;
    constexpr host::Vec2 kDartSize{0.53f, 0.6f}, kDartPlace{kDartSize.x / -2, 0.1f};
    return {
        {.Look = {"Hero_Swat", "skeleton_hero", Shoots, "Gun", 1, true}},
        {.Look = {"Hero_Swat_CutScene", "SimmerArmy_Swat", Shoots, "Gun", 1, true}},
        {.Look = {"Hero_Scorpion", "Desert_Scorpion", Stabs, "Tail", 1, true, 0.2f},
         .FallenPose = {{26, 90}, kBellyUp}},
        {
            .Look = {"Hero_General", "SimmerArmy_General", Strikes, "Knife", 1, true},
            .Styles = {{"Cast", Casts}, {"FastSlash", SwingsUp}},
        },
        {.Look = {"Hero_IceBird", "Snow_IceBird", Shoots, "Beak", 1, true}},
        {.Look = {"FlyingDrone_Hero", "Lab_FlyingDrone", Shoots, "Barrel", 1, true, 0.2f}},
        {.Look = {"TurretDrone_Hero", "TurretDrone_Hero", Shoots, "Barrel", 1, true, 0}, .StandsStill = true},
        {
            .Look = {"Mozzy_Hero", "mosquito_hero", Flies, "Wing", kHelperScale, true, 0},
            .Parts = {{"Poison (1)", kDartPlace, {}, kDartSize}},
            .Effects = {{"HitFx", "fx/hit"}, {"HitFx2", "fx/hit"}},
        },
        {
            .Look = {"Wasp", "wasp_hero", Flies, "Wing", kHelperScale, true, 0},
            .Parts = {{"Sting", kDartPlace, {}, kDartSize}},
        },
        {
            .Look = {"RedRibbon", "fairy_hero", Casts, "Wing", kHelperScale, true, 0},
            // Each time that the clip switches this part on, the wings beat and lift the fairy. Otherwise it
            // would sink while it shoots.
            .Moments = {{"Shoot", "Jump_callback", 0.05f, 0.08f, 0.1f, 16}},
            .Parts = {{"Shoot_callback", {0.2f, 0}}},  // bullets start beside the fairy
        },
        {.Look = {"PlantBoss_Hero", "plant_boss_blade", Strikes, "BladeBody/Blade", 1, true}},
        {.Look = {"TheDeath", "TheDeath", Strikes, "Scythe", 1, true, 0}},
        {.Look = {"Skeleton", "SimmerSkeleton", Strikes, "Bone", 1, true}},
        {.Look = {"MantisZombie", "Mantis", Stabs, "Claw", 1, true}},
        {.Look = {"StrawMan", "StrawMan", Strikes, "Arm", 1, true, 0}},
    };
}

}  // namespace content::kinds
