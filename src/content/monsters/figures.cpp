#include "content/monsters/figures.h"

#include <algorithm>

namespace content {
namespace {

struct Figure {
    std::string_view Key;
    std::vector<FigurePart> Parts;
};

// All look to the left, as they are drawn. Walkers stand on their feet, the others hang by their middle.
const std::vector<Figure>& Figures() {
    static const std::vector<Figure> figures = {
        // bat that keeps its mask on: flutters, then dives at your throat
        {"Bat",
         {{"Wing", "monster/Bat_wing", {-11, 3}, 0, 0},
          {"Wing2", "monster/Bat_wing2", {12, 3}, 0, 1},
          {"Body", "monster/Bat_body", {0, 0}, 0, 2}}},
        // a row of bottled screams, each stuck in the next: winds through the air, each shoots. Its links
        // trail
        // behind it by themselves
        {"C04_Centipede", {{"Body", "monster/C04_Centipede_body"}}},
        // camera that follows you and shoots, with flash: drifts along, never lets go
        {"CameraFollwerShooter",
         {{"Flash", "monster/CameraFollwerShooter_flash", {-22, 23}, 0, 0},
          {"Body", "monster/CameraFollwerShooter_body", {0, 0}, 0, 1},
          {"Strap", "monster/CameraFollwerShooter_strap", {0, -20}, 0, 2}}},
        // shard with an eye, its tail is a scythe: circles you in the air, then cuts
        {"CancerSythe",
         {{"Scythe", "monster/CancerSythe_scythe", {11, 21}, 0, 0},
          {"Body", "monster/CancerSythe_body", {0, 0}, 0, 1}}},
        // crate with a ladle for an arm: stays where it stands, throws far
        {"Catapult",
         {{"Ladle", "monster/Catapult_ladle", {3, 39}, 0, 0},
          {"Post", "monster/Catapult_post", {3, 24}, 0, 1},
          {"Body", "monster/Catapult_body", {0, 0}, 0, 2}}},
        // fish that became an anchor chain, likewise: pulls itself straight, then darts
        {"ChainFish", {{"Body", "monster/ChainFish_body"}}},
        // cactus that wants a hug, hanging on a balloon: drifts, shoots its spines, brings up sand
        {"Desert_Cactus",
         {{"Balloon", "monster/Desert_Cactus_balloon", {29, 59}, 0, 0},
          {"Arm2", "monster/Desert_Cactus_arm2", {17, 8}, 0, 1},
          {"Arm", "monster/Desert_Cactus_arm", {-19, 8}, 0, 2},
          {"Body", "monster/Desert_Cactus_body", {0, 0}, 0, 3}}},
        // kiwi that took the name seriously, long beak: strides, shoots its seeds in bursts
        {"Desert_Kiwi",
         {{"Leg", "monster/Desert_Kiwi_leg", {-12, 27}, 0, 0},
          {"Leg2", "monster/Desert_Kiwi_leg2", {12, 27}, 0, 1},
          {"Body", "monster/Desert_Kiwi_body", {0, 0}, 0, 2},
          {"Beak", "monster/Desert_Kiwi_beak", {-36, 59}, 0, 3}}},
        // pumpkin that carved its own face and kept the knife: swings wide, charges
        {"Desert_Pumpkin",
         {{"Leg", "monster/Desert_Pumpkin_leg", {-12, 18}, 0, 0},
          {"Leg2", "monster/Desert_Pumpkin_leg2", {14, 18}, 0, 1},
          {"Body", "monster/Desert_Pumpkin_body", {0, 0}, 0, 2},
          {"Knife", "monster/Desert_Pumpkin_knife", {-53, 34}, 0, 3}}},
        // beetle that lifts weights: trots up, drops them on you
        {"Desert_Scarab",
         {{"Leg", "monster/Desert_Scarab_leg", {-20, 21}, 0, 0},
          {"Leg2", "monster/Desert_Scarab_leg2", {-1, 17}, 0, 1},
          {"Leg3", "monster/Desert_Scarab_leg3", {18, 21}, 0, 2},
          {"Body", "monster/Desert_Scarab_body", {0, 0}, 0, 3},
          {"Head", "monster/Desert_Scarab_head", {-11, 32}, 0, 4},
          {"Barbell", "monster/Desert_Scarab_barbell", {-1, 49}, 0, 5}}},
        // scorpion on holiday, bucket on and spade out: digs in, comes up behind you, stings
        {"Desert_Scorpion",
         {{"Tail", "monster/Desert_Scorpion_tail", {25, 33}, 0, 0},
          {"Leg", "monster/Desert_Scorpion_leg", {-17, 19}, 0, 1},
          {"Leg2", "monster/Desert_Scorpion_leg2", {0, 17}, 0, 2},
          {"Leg3", "monster/Desert_Scorpion_leg3", {16, 19}, 0, 3},
          {"Body", "monster/Desert_Scorpion_body", {0, 0}, 0, 4},
          {"Bucket", "monster/Desert_Scorpion_bucket", {-5, 48}, 0, 5},
          {"Claw", "monster/Desert_Scorpion_claw", {-30, 29}, 0, 6}}},
        // sand shark with a snorkel, half of it below ground: circles, dives, jumps out at you
        {"Desert_Shark",
         {{"Head", "monster/Desert_Shark_head", {0, 3}, 0, 0},
          {"Sand", "monster/Desert_Shark_sand", {0, 0}, 0, 1}}},
        // king snake in a tie, coiled: keeps its seat, spits magic, snaps when you come close
        {"Desert_Snake",
         {{"Tail", "monster/Desert_Snake_tail", {38, 25}, 0, 0},
          {"Neck", "monster/Desert_Snake_neck", {-4, 38}, 0, 1},
          {"Head", "monster/Desert_Snake_head", {-11, 83}, 0, 2},
          {"Body", "monster/Desert_Snake_body", {0, 0}, 0, 3}}},
        // sweet potato fresh from the coals, in foil: sinks its roots, they come up under you
        {"Desert_SweetPotato",
         {{"Root", "monster/Desert_SweetPotato_root", {-25, 30}, 0, 0},
          {"Root2", "monster/Desert_SweetPotato_root2", {26, 30}, 0, 1},
          {"Body", "monster/Desert_SweetPotato_body", {0, 0}, 0, 2}}},
        // tea egg of steel, the wrapping still on: flies at you, points first
        {"Lab_DeadlyBall", {{"Body", "monster/Lab_DeadlyBall_body", {0, 0}, 0, 0}}},
        // serving dome on chicken wings: hovers, aims, shoots
        {"Lab_FlyingDrone",
         {{"Wing", "monster/Lab_FlyingDrone_wing", {-17, 11}, 0, 0},
          {"Wing2", "monster/Lab_FlyingDrone_wing2", {18, 11}, 0, 1},
          {"Barrel", "monster/Lab_FlyingDrone_barrel", {-26, -13}, 0, 2},
          {"Body", "monster/Lab_FlyingDrone_body", {0, 0}, 0, 3}}},
        // iron egg in its cup, lid off: hovers, draws a red line, burns along it
        {"Lab_LaserDrone",
         {{"Body", "monster/Lab_LaserDrone_body", {0, 0}, 0, 0},
          {"Lid", "monster/Lab_LaserDrone_lid", {0, 23}, 0, 1}}},
        // iron heart with a box of rockets, still under guarantee: hovers, sends six at once
        {"Lab_MissileDrone",
         {{"Rocket", "monster/Lab_MissileDrone_rocket", {-23, 30}, 0, 0},
          {"Rocket2", "monster/Lab_MissileDrone_rocket2", {0, 28}, 0, 1},
          {"Rocket3", "monster/Lab_MissileDrone_rocket3", {23, 30}, 0, 2},
          {"Body", "monster/Lab_MissileDrone_body", {0, 0}, 0, 3}}},
        // battery with both paddles out: hovers up, claps them, and your heart stops a moment
        {"Lab_PulseDrone",
         {{"Paddle2", "monster/Lab_PulseDrone_paddle2", {22, -8}, 0, 0},
          {"Body", "monster/Lab_PulseDrone_body", {0, 0}, 0, 1},
          {"Paddle", "monster/Lab_PulseDrone_paddle", {-22, -8}, 0, 2}}},
        // drone with a cocktail umbrella: covers the others
        {"Lab_ShieldDrone",
         {{"Umbrella", "monster/Lab_ShieldDrone_umbrella", {0, 12}, 0, 0},
          {"Body", "monster/Lab_ShieldDrone_body", {0, 0}, 0, 1}}},
        // kitchen timer on rubber cups: jumps at you, sticks, ticks
        {"Lab_SmallVirusDrone",
         {{"Cup", "monster/Lab_SmallVirusDrone_cup", {0, 0}, 0, 0},
          {"Body", "monster/Lab_SmallVirusDrone_body", {0, 0}, 0, 1}}},
        // drone that dreams of sheep, with a long telescope: hovers far away, aims long, hits once
        {"Lab_SniperDrone",
         {{"Barrel", "monster/Lab_SniperDrone_barrel", {-25, -3}, 0, 0},
          {"Body", "monster/Lab_SniperDrone_body", {0, 0}, 0, 1}}},
        // pressure cooker on drumsticks: stamps up, sprays, lets small ones out of its lid
        {"Lab_VirusDrone",
         {{"Leg", "monster/Lab_VirusDrone_leg", {-16, 36}, 0, 0},
          {"Leg2", "monster/Lab_VirusDrone_leg2", {15, 36}, 0, 1},
          {"Body", "monster/Lab_VirusDrone_body", {0, 0}, 0, 2},
          {"Lid", "monster/Lab_VirusDrone_lid", {35, 72}, 0, 3}}},
        // crawfish with one claw still in its rubber band: shoots, and pinches with the free one
        {"Lake_Crawfish",
         {{"Tail", "monster/Lake_Crawfish_tail", {25, 40}, 0, 0},
          {"Leg", "monster/Lake_Crawfish_leg", {-12, 22}, 0, 1},
          {"Leg2", "monster/Lake_Crawfish_leg2", {4, 21}, 0, 2},
          {"Leg3", "monster/Lake_Crawfish_leg3", {20, 24}, 0, 3},
          {"Claw", "monster/Lake_Crawfish_claw", {-29, 48}, 0, 4},
          {"Body", "monster/Lake_Crawfish_body", {0, 0}, 0, 5},
          {"Fist", "monster/Lake_Crawfish_fist", {-25, 27}, 0, 6}}},
        // ooze that thinks, brain outside: flows over walls and ceilings, splits when it dies
        {"Lake_Ooze",
         {{"Brain", "monster/Lake_Ooze_brain", {5, 35}, 0, 0},
          {"Body", "monster/Lake_Ooze_body", {0, 0}, 0, 1}}},
        // snail king with four eyes and one monocle: keeps off and shoots through water
        {"Lake_SnailKing",
         {{"Stalk", "monster/Lake_SnailKing_stalk", {-20, 13}, 0, 0},
          {"Stalk2", "monster/Lake_SnailKing_stalk2", {-9, 23}, 0, 1},
          {"Stalk3", "monster/Lake_SnailKing_stalk3", {7, 24}, 0, 2},
          {"Stalk4", "monster/Lake_SnailKing_stalk4", {21, 17}, 0, 3},
          {"Body", "monster/Lake_SnailKing_body", {0, 0}, 0, 4}}},
        // lamprey in a swimming ring, it can't swim: curls up to you and holds on
        {"Lake_lamprey",
         {{"Tail", "monster/Lake_lamprey_tail", {22, -8}, 0, 0},
          {"Body", "monster/Lake_lamprey_body", {0, 0}, 0, 1},
          {"Mouth", "monster/Lake_lamprey_mouth", {-21, 1}, 0, 2},
          {"Ring", "monster/Lake_lamprey_ring", {13, 1}, 0, 3}}},
        // leech that brought its own straw: loops along walls, spits, then sticks and drinks
        {"Leech",
         {{"Straw", "monster/Leech_straw", {-35, 19}, 0, 0}, {"Body", "monster/Leech_body", {0, 0}, 0, 1}}},
        // little red man, frozen, in a bobble hat, with a spoon: opens wide and eats, or rolls at you
        {"LittleRedMan",
         {{"Leg", "monster/LittleRedMan_leg", {-8, 10}, 0, 0},
          {"Leg2", "monster/LittleRedMan_leg2", {8, 10}, 0, 1},
          {"Jaw", "monster/LittleRedMan_jaw", {0, 17}, 0, 2},
          {"Head", "monster/LittleRedMan_head", {18, 28}, 0, 3},
          {"Spoon", "monster/LittleRedMan_spoon", {-26, 16}, 0, 4}}},
        // lump of meat on four fingers, nails done: runs up and bites
        {"NewTypeCrawler",
         {{"Leg2", "monster/NewTypeCrawler_leg2", {-12, 36}, 0, 0},
          {"Leg3", "monster/NewTypeCrawler_leg3", {11, 36}, 0, 1},
          {"Leg", "monster/NewTypeCrawler_leg", {-28, 43}, 0, 2},
          {"Leg4", "monster/NewTypeCrawler_leg4", {28, 45}, 0, 3},
          {"Body", "monster/NewTypeCrawler_body", {0, 0}, 0, 4},
          {"Jaw", "monster/NewTypeCrawler_jaw", {-2, 37}, 0, 5}}},
        // balloon of meat with one ear, on a hospital band: floats up and bumps
        {"NewTypePolyp",
         {{"String", "monster/NewTypePolyp_string", {0, -28}, 0, 0},
          {"Body", "monster/NewTypePolyp_body", {0, 0}, 0, 1}}},
        // pineapple with a hammer, upright: marches up and hits
        {"Pineapple",
         {{"Leg", "monster/Pineapple_leg", {-9, 15}, 0, 0},
          {"Leg2", "monster/Pineapple_leg2", {11, 15}, 0, 1},
          {"Body", "monster/Pineapple_body", {0, 0}, 0, 2},
          {"Hammer", "monster/Pineapple_hammer", {-33, 29}, 0, 3}}},
        // piranha with the hook still in its lip: swims, bites, darts
        {"Piranha",
         {{"Tail", "monster/Piranha_tail", {28, 2}, 0, 0},
          {"Body", "monster/Piranha_body", {0, 0}, 0, 1},
          {"Jaw", "monster/Piranha_jaw", {-9, -5}, 0, 2},
          {"Fin", "monster/Piranha_fin", {7, -11}, 0, 3}}},
        // broccoli that cries, with a bow: keeps away and shoots high
        {"Rambroccoli",
         {{"Leg", "monster/Rambroccoli_leg", {-9, 15}, 0, 0},
          {"Leg2", "monster/Rambroccoli_leg2", {11, 15}, 0, 1},
          {"Body", "monster/Rambroccoli_body", {0, 0}, 0, 2},
          {"Bow", "monster/Rambroccoli_bow", {-33, 28}, 0, 3}}},
        // chili that burns at the tip: hovers and sends fire out of the ground
        {"RedHotChiliPepper",
         {{"Flame", "monster/RedHotChiliPepper_flame", {27, -34}, 0, 0},
          {"Body", "monster/RedHotChiliPepper_body", {0, 0}, 0, 1}}},
        // lieutenant who cooks in the middle of a fight: rolls away, hacks, eats what lies on his tray and
        // gets stronger
        {"Richter",
         {{"Tray", "monster/Richter_tray", {36, 49}, 0, 0},
          {"Leg", "monster/Richter_leg", {-10, 20}, 0, 1},
          {"Leg2", "monster/Richter_leg2", {12, 20}, 0, 2},
          {"Body", "monster/Richter_body", {0, 0}, 0, 3},
          {"Head", "monster/Richter_head", {0, 56}, 0, 4},
          {"Cleaver", "monster/Richter_cleaver", {-41, 40}, 0, 5}}},
        // bottled scream with paper wings: hangs there, is suddenly behind you, and opens them
        {"Ruin_Angel",
         {{"Wing", "monster/Ruin_Angel_wing", {-13, 8}, 0, 0},
          {"Wing2", "monster/Ruin_Angel_wing2", {13, 8}, 0, 1},
          {"Body", "monster/Ruin_Angel_body", {0, 0}, 0, 2}}},
        // bottled scream with a teat, still small: floats near and cries in all directions
        {"Ruin_Child",
         {{"Teat", "monster/Ruin_Child_teat", {0, 34}, 0, 0},
          {"Body", "monster/Ruin_Child_body", {0, 0}, 0, 1}}},
        // bottled scream with one arm too long: comes down hard, or throws its hook and pulls you in
        {"Ruin_Grabber",
         {{"Leg", "monster/Ruin_Grabber_leg", {-9, 23}, 0, 0},
          {"Leg2", "monster/Ruin_Grabber_leg2", {11, 23}, 0, 1},
          {"Body", "monster/Ruin_Grabber_body", {0, 0}, 0, 2},
          {"Arm", "monster/Ruin_Grabber_arm", {-23, 60}, 0, 3}}},
        // piping bag full of something that looks back: floats behind the others, squeezes, a long burst
        {"Ruin_MatterReshaper",
         {{"Nozzle", "monster/Ruin_MatterReshaper_nozzle", {-35, -6}, 0, 0},
          {"Body", "monster/Ruin_MatterReshaper_body", {0, 0}, 0, 1}}},
        // pillar of peace, with a dove that isn't so sure: floats, then sends shots all round
        {"Ruin_PillarOfPeace",
         {{"Dove", "monster/Ruin_PillarOfPeace_dove", {2, 58}, 0, 0},
          {"Body", "monster/Ruin_PillarOfPeace_body", {0, 0}, 0, 1}}},
        // bottled scream on somebody's legs: jogs up, kicks
        {"Ruin_Runner",
         {{"Leg2", "monster/Ruin_Runner_leg2", {10, 39}, 0, 0},
          {"Leg", "monster/Ruin_Runner_leg", {-4, 39}, 0, 1},
          {"Body", "monster/Ruin_Runner_body", {0, 0}, 0, 2}}},
        // bottled scream with a slingshot: keeps behind, shoots high, it bursts
        {"Ruin_Snacher",
         {{"Leg", "monster/Ruin_Snacher_leg", {-9, 21}, 0, 0},
          {"Leg2", "monster/Ruin_Snacher_leg2", {9, 21}, 0, 1},
          {"Body", "monster/Ruin_Snacher_body", {0, 0}, 0, 2},
          {"Sling", "monster/Ruin_Snacher_sling", {-40, 37}, 0, 3}}},
        // bottled scream on four hands: creeps over walls and ceilings, slaps
        {"Ruin_WallClimber",
         {{"Leg2", "monster/Ruin_WallClimber_leg2", {-8, 23}, 0, 0},
          {"Leg3", "monster/Ruin_WallClimber_leg3", {12, 23}, 0, 1},
          {"Leg", "monster/Ruin_WallClimber_leg", {-25, 28}, 0, 2},
          {"Leg4", "monster/Ruin_WallClimber_leg4", {27, 28}, 0, 3},
          {"Body", "monster/Ruin_WallClimber_body", {0, 0}, 0, 4}}},
        // general with a cake knife and bottle tops for medals: darts in and cuts, or is suddenly beside you
        {"SimmerArmy_General",
         {{"Leg", "monster/SimmerArmy_General_leg", {-10, 20}, 0, 0},
          {"Leg2", "monster/SimmerArmy_General_leg2", {13, 20}, 0, 1},
          {"Body", "monster/SimmerArmy_General_body", {0, 0}, 0, 2},
          {"Head", "monster/SimmerArmy_General_head", {0, 57}, 0, 3},
          {"Knife", "monster/SimmerArmy_General_knife", {-45, 46}, 0, 4}}},
        // fire cook with the torch for the sugar crust, gas on his back: walks backwards and burns
        {"SimmerArmy_Pyro",
         {{"Gas", "monster/SimmerArmy_Pyro_gas", {19, 43}, 0, 0},
          {"Leg", "monster/SimmerArmy_Pyro_leg", {-10, 19}, 0, 1},
          {"Leg2", "monster/SimmerArmy_Pyro_leg2", {12, 19}, 0, 2},
          {"Body", "monster/SimmerArmy_Pyro_body", {0, 0}, 0, 3},
          {"Head", "monster/SimmerArmy_Pyro_head", {-2, 51}, 0, 4},
          {"Torch", "monster/SimmerArmy_Pyro_torch", {-35, 36}, 0, 5}}},
        // soldier in a helmet with two knobs, pepper mill for a gun: stands in line, shoots
        {"SimmerArmy_Swat",
         {{"Leg", "monster/SimmerArmy_Swat_leg", {-8, 15}, 0, 0},
          {"Leg2", "monster/SimmerArmy_Swat_leg2", {10, 15}, 0, 1},
          {"Body", "monster/SimmerArmy_Swat_body", {0, 0}, 0, 2},
          {"Head", "monster/SimmerArmy_Swat_head", {0, 37}, 0, 3},
          {"Gun", "monster/SimmerArmy_Swat_gun", {-17, 26}, 0, 4}}},
        // soldier with a pot lid and a rolling pin: runs up behind the lid and hits
        {"SimmerArmy_SwatMelee",
         {{"Pin", "monster/SimmerArmy_SwatMelee_pin", {20, 31}, 0, 0},
          {"Leg", "monster/SimmerArmy_SwatMelee_leg", {-9, 15}, 0, 1},
          {"Leg2", "monster/SimmerArmy_SwatMelee_leg2", {10, 15}, 0, 2},
          {"Body", "monster/SimmerArmy_SwatMelee_body", {0, 0}, 0, 3},
          {"Head", "monster/SimmerArmy_SwatMelee_head", {-1, 37}, 0, 4},
          {"Lid", "monster/SimmerArmy_SwatMelee_lid", {-29, 25}, 0, 5}}},
        // army cook who reads the stars in his soup: hovers, calls soldiers and ghosts, cages you
        {"SimmerArmy_Warlock",
         {{"Body", "monster/SimmerArmy_Warlock_body", {0, 0}, 0, 0},
          {"Head", "monster/SimmerArmy_Warlock_head", {0, 17}, 0, 1},
          {"Ladle", "monster/SimmerArmy_Warlock_ladle", {-46, 2}, 0, 2}}},
        // ghost out of a tea cup, not finished yet: drifts up and rushes through you
        {"SimmerArmy_WarlockGhost",
         {{"Body", "monster/SimmerArmy_WarlockGhost_body", {0, 0}, 0, 0},
          {"Cup", "monster/SimmerArmy_WarlockGhost_cup", {0, -23}, 0, 1}}},
        // skeleton of somebody's dinner, chicken leg in hand: runs in a crowd and hits
        {"SimmerSkeleton",
         {{"Leg", "monster/SimmerSkeleton_leg", {-7, 19}, 0, 0},
          {"Leg2", "monster/SimmerSkeleton_leg2", {7, 19}, 0, 1},
          {"Body", "monster/SimmerSkeleton_body", {0, 0}, 0, 2},
          {"Head", "monster/SimmerSkeleton_head", {0, 43}, 0, 3},
          {"Bone", "monster/SimmerSkeleton_bone", {-27, 33}, 0, 4}}},
        // petal flake with a cold face, no two alike, all the same: whirls at you
        {"SnowFlake",
         {{"Petal", "monster/SnowFlake_petal", {0, 0}, 0, 0},
          {"Body", "monster/SnowFlake_body", {0, 0}, 0, 1}}},
        // snowman with an apple for a head, a doctor's bill for the rest: hovers and throws
        {"SnowPerson",
         {{"Arm2", "monster/SnowPerson_arm2", {21, -2}, 0, 0},
          {"Body", "monster/SnowPerson_body", {0, 0}, 0, 1},
          {"Head", "monster/SnowPerson_head", {0, 19}, 0, 2},
          {"Arm", "monster/SnowPerson_arm", {-21, -2}, 0, 3}}},
        // bird still in its ice cube: hops, spits icicles
        {"Snow_IceBird",
         {{"Tail", "monster/Snow_IceBird_tail", {27, 49}, 0, 0},
          {"Leg", "monster/Snow_IceBird_leg", {-9, 24}, 0, 1},
          {"Leg2", "monster/Snow_IceBird_leg2", {9, 24}, 0, 2},
          {"Body", "monster/Snow_IceBird_body", {0, 0}, 0, 3},
          {"Beak", "monster/Snow_IceBird_beak", {-28, 62}, 0, 4}}},
        // carton of old man's juice, frozen solid: hovers slowly, raises ice under you
        {"Snow_IceGolem",
         {{"Fist2", "monster/Snow_IceGolem_fist2", {42, -6}, 0, 0},
          {"Body", "monster/Snow_IceGolem_body", {0, 0}, 0, 1},
          {"Fist", "monster/Snow_IceGolem_fist", {-42, -6}, 0, 2}}},
        // rabbit with a bib, hind legs like springs: hops close, leaps high, comes down teeth first
        {"Snow_Rabbit",
         {{"Ear", "monster/Snow_Rabbit_ear", {-8, 72}, 0, 0},
          {"Ear2", "monster/Snow_Rabbit_ear2", {7, 73}, 0, 1},
          {"Body", "monster/Snow_Rabbit_body", {0, 0}, 0, 2},
          {"Leg", "monster/Snow_Rabbit_leg", {18, 24}, 0, 3},
          {"Hand", "monster/Snow_Rabbit_hand", {-20, 35}, 0, 4}}},
        // hungry one with washing on its antlers: stands, is gone, stands behind you
        {"Snow_Wendigo",
         {{"Body", "monster/Snow_Wendigo_body", {0, 0}, 0, 0},
          {"Head", "monster/Snow_Wendigo_head", {-2, 60}, 0, 1},
          {"Hand", "monster/Snow_Wendigo_hand", {-27, 39}, 0, 2}}},
        // corn cob with the fork that was meant for it, long point: runs, thrusts
        {"SpearCorn",
         {{"Leg", "monster/SpearCorn_leg", {-9, 15}, 0, 0},
          {"Leg2", "monster/SpearCorn_leg2", {10, 15}, 0, 1},
          {"Body", "monster/SpearCorn_body", {0, 0}, 0, 2},
          {"Spear", "monster/SpearCorn_spear", {-18, 34}, 0, 3}}},
        // death's trainee, badge still on: glides along and mows
        {"TheDeath",
         {{"Body", "monster/TheDeath_body", {0, 0}, 0, 0},
          {"Scythe", "monster/TheDeath_scythe", {-38, 38}, 0, 1}}},
        // tomato from parliament, with an axe: walks up and chops, spins, then is dizzy
        {"Tomato",
         {{"Leg", "monster/Tomato_leg", {-9, 15}, 0, 0},
          {"Leg2", "monster/Tomato_leg2", {11, 15}, 0, 1},
          {"Body", "monster/Tomato_body", {0, 0}, 0, 2},
          {"Axe", "monster/Tomato_axe", {-35, 24}, 0, 3}}},
        // sick lump in bed with itself, ice bag on top: sits there and blocks the way
        {"Turmor",
         {{"Body", "monster/Turmor_body", {0, 0}, 0, 0},
          {"Thermometer", "monster/Turmor_thermometer", {-15, 14.5}, 0, 1},
          {"Bag", "monster/Turmor_bag", {5, 53}, 0, 2}}},
        // salt cellar on three legs, on your side: stands and shoots
        {"TurretDrone_Hero",
         {{"Leg", "monster/TurretDrone_Hero_leg", {0, 28}, 0, 0},
          {"Barrel", "monster/TurretDrone_Hero_barrel", {-15, 46}, 0, 1},
          {"Body", "monster/TurretDrone_Hero_body", {0, 0}, 0, 2}}},
        // melon with a bandit's mask, opens its lid: trots along and lobs its seeds up; without legs it grows
        // on its vine
        {"WaterMelon",
         {{"Vine", "monster/WaterMelon_vine", {23, 4}, 0, 0},
          {"Leg", "monster/WaterMelon_leg", {-10, 15}, 0, 1},
          {"Leg2", "monster/WaterMelon_leg2", {10, 15}, 0, 2},
          {"Body", "monster/WaterMelon_body", {0, 0}, 0, 3},
          {"Lid", "monster/WaterMelon_lid", {31, 63}, 0, 4}}},
        // mantis with a wristwatch, narrow: waits, darts, cuts
        {"Mantis",
         {{"Leg", "monster/Mantis_leg", {1, 24}, 0, 0},
          {"Leg2", "monster/Mantis_leg2", {14, 19}, 0, 1},
          {"Body", "monster/Mantis_body", {0, 0}, 0, 2},
          {"Head", "monster/Mantis_head", {-10, 59}, 0, 3},
          {"Claw", "monster/Mantis_claw", {-8, 43}, 0, 4}}},
        // straw man made of drinking straws: stands stiff, flies when it is far
        {"StrawMan",
         {{"Leg", "monster/StrawMan_leg", {0, 27}, 0, 0},
          {"Arm", "monster/StrawMan_arm", {-14, 46}, 0, 1},
          {"Arm2", "monster/StrawMan_arm2", {14, 46}, 0, 2},
          {"Body", "monster/StrawMan_body", {0, 0}, 0, 3},
          {"Head", "monster/StrawMan_head", {0, 55}, 0, 4}}},
        // the wild ones that fight beside others
        {"wasp",
         {{"Wing", "monster/wasp_wing", {8, 36}, -14, 0}, {"Body", "monster/wasp_body", {0, 0}, 0, 1}}},
        {"mosquito",
         {{"Wing", "monster/mosquito_wing", {8, 14}, -10, 0},
          {"Body", "monster/mosquito_body", {0, 0}, 0, 1}}},
        {"mosquito_hero",
         {{"Wing", "monster/mosquito_wing", {8, 14}, -10, 0},
          {"Body", "monster/mosquito_hero_body", {0, 0}, 0, 1}}},
        {"wasp_hero",
         {{"Wing", "monster/wasp_wing", {8, 36}, -14, 0}, {"Body", "monster/wasp_hero_body", {0, 0}, 0, 1}}},
        {"fairy_hero",
         {{"Wing", "monster/fairy_wing", {4, 6}, 0, 0},
          {"Wing2", "monster/fairy_wing", {-4, 6}, 0, 0, true},
          {"Body", "monster/fairy_hero_body", {0, 0}, 0, 1}}},
        {"plant_boss_blade",
         {{"BladeBody", "boss/plant_boss/blade_body", {0, 15}, 0, 3},
          {"BladeBody/BackFoot", "boss/plant_boss/foot", {-22.5f, 8}, 0, 0},
          {"BladeBody/Foot", "boss/plant_boss/foot", {24.5f, 8}, 0, 1},
          {"BladeBody/Head", "boss/plant_boss/head", {0, 80}, 0, 2},
          {"BladeBody/Blade", "boss/plant_boss/blade", {-39.5f, 51}, 22, 4}}},
        {"plant_boss_drill",
         {{"DrillBody", "boss/plant_boss/drill_body", {0, 17}, 0, 3},
          {"DrillBody/BackFoot", "boss/plant_boss/foot", {-23, 6}, 0, 0},
          {"DrillBody/Foot", "boss/plant_boss/foot", {26, 6}, 0, 1},
          {"DrillBody/Head", "boss/plant_boss/head", {3, 71}, 0, 2},
          {"DrillBody/Drill", "boss/plant_boss/drill", {-39, 37}, 4, 4}}},
        {"plant_boss_arms",
         {{"ArmsBody", "boss/plant_boss/arms_body", {0, 17}, 0, 7},
          {"ArmsBody/Arm1", "boss/plant_boss/arm", {43, 61}, -146, 0},
          {"ArmsBody/Arm2", "boss/plant_boss/arm", {45, 29}, -196, 1},
          {"ArmsBody/Arm3", "boss/plant_boss/arm", {-43, 61}, -36, 2},
          {"ArmsBody/Arm4", "boss/plant_boss/arm", {-45, 30}, 14, 3},
          {"ArmsBody/BackFoot", "boss/plant_boss/foot", {-22, 7}, 0, 4},
          {"ArmsBody/Foot", "boss/plant_boss/foot", {24, 7}, 0, 5},
          {"ArmsBody/Head", "boss/plant_boss/head", {0, 73}, 0, 6}}},
        {"plant_boss_beam",
         {{"BeamBody", "boss/plant_boss/beam_body", {0, 16}, 0, 4},
          {"BeamBody/BackFoot", "boss/plant_boss/foot", {-19.5f, 5}, 0, 0},
          {"BeamBody/Foot", "boss/plant_boss/foot", {23.5f, 5}, 0, 1},
          {"BeamBody/Head", "boss/plant_boss/head", {18.5f, 64}, 0, 2},
          {"BeamBody/Stalk", "boss/plant_boss/stalk", {-20.5f, 64}, 0, 3},
          {"BeamBody/Stalk/Beam", "boss/plant_boss/beam", {-48, 60}, 0, 5}}},
        {"meat_turret",
         {{"BackTin", "boss/meat_turret/tin", {0, 0}, 0, 0},
          {"Tin", "boss/meat_turret/tin", {0, 0}, 0, 5},
          {"BackTin/Body", "boss/meat_turret/body", {0, 31}, 0, 2},
          {"BackTin/Body/Parsley", "boss/meat_turret/parsley", {9, 116}, 0, 1},
          {"BackTin/Body/Tag", "boss/meat_turret/tag", {67, 66}, -30, 3},
          {"BackTin/Body/Barrel", "boss/meat_turret/barrel", {-40, 33}, -3, 4}}},
        {"drone_boss", {{"Body", "boss/drone_boss", {}, 0, 0}}},
        {"simmer", {{"Body", "boss/simmer", {}, 0, 0}}},
        {"ruin_cleric", {{"Body", "boss/ruin_cleric", {}, 0, 0}}},
        {"cone", {{"Body", "boss/cone", {}, 0, 0}}},
        {"vine_golem",
         {{"Body", "boss/vine_golem/body", {0, 37}, 0, 5},
          {"Body/BackFoot", "boss/vine_golem/foot", {-28, -4}, 0, 0},
          {"Body/Foot", "boss/vine_golem/foot", {28, -4}, 0, 1},
          {"Body/BackArm", "boss/vine_golem/arm", {52, 43}, 18, 2},
          {"Body/BackArm/BackFist", "boss/vine_golem/fist", {0, -20}, -18, 3},
          {"Body/BackArm/BackFist/Embers", "boss/vine_golem/fist_embers", {0, 0}, 0, 4},
          {"Body/Pillow", "boss/vine_golem/pillow", {56, 53}, 14, 6},
          {"Body/Head", "boss/vine_golem/head_awake", {-3, 47}, 0, 7},
          {"Body/Head/Embers", "boss/vine_golem/head_embers", {0, 0}, 0, 8},
          {"Body/Arm", "boss/vine_golem/arm", {-54, 43}, -18, 9},
          {"Body/Arm/Fist", "boss/vine_golem/fist", {0, -20}, 18, 10},
          {"Body/Arm/Fist/Embers", "boss/vine_golem/fist_embers", {0, 0}, 0, 11}}},
        {"wancai",
         {{"Body", "boss/wancai/body", {-35, 81}, 0, 3},
          {"Body/Embers", "boss/wancai/body_embers", {0, 0}, 0, 4},
          {"Body/Tail", "boss/wancai/tail", {103, 9}, 0, 0},
          {"Body/BackLeg", "boss/wancai/leg", {33, -15}, 6, 1},
          {"Body/BackHind", "boss/wancai/hind", {96, -8}, 8, 2},
          {"Body/Hind", "boss/wancai/hind", {78, -6}, 0, 5},
          {"Body/Leg", "boss/wancai/leg", {3, -16}, -6, 6},
          {"Body/Neck", "boss/wancai/neck", {-7, 17}, 0, 7},
          {"Body/Neck/Tag1", "boss/wancai/tag", {-29, 0}, -4, 8},
          {"Body/Neck/Tag2", "boss/wancai/tag", {-15, 0}, 0, 9},
          {"Body/Neck/Tag3", "boss/wancai/tag", {0, 2}, 5, 10},
          {"Body/Neck/Head", "boss/wancai/head", {-25, 25}, 0, 14},
          {"Body/Neck/Head/Embers", "boss/wancai/head_embers", {0, 0}, 0, 15},
          {"Body/Neck/Head/BackEar", "boss/wancai/ear", {-35, 64}, 18, 11},
          {"Body/Neck/Head/Ear", "boss/wancai/ear", {29, 65}, -22, 12},
          {"Body/Neck/Head/Jaw", "boss/wancai/jaw", {-8, 15}, 0, 13},
          {"Body/Neck/Head/Bowl", "boss/wancai/bowl", {-3, 68}, 5, 16}}},
        {"grill_king", {{"Body", "boss/grill_king", {}, 0, 0}}},
        {"shawama",
         {{"Drive", "boss/shawama/drive", {0, 0}, 0, 9},
          {"Rod", "boss/shawama/spit", {0, -38}, 0, 0},  // he slides down on it
          {"Spit", "boss/shawama/spit", {0, -38}, 0, 2},
          {"Spit/Tray", "boss/shawama/tray", {0, -202}, 0, 3},
          {"Spit/Meat", "boss/shawama/meat", {0, -45}, 0, 6},
          {"Spit/Meat/BackKnife", "boss/shawama/knife", {68, -36}, -150, 1},
          {"Spit/Meat/Throat", "boss/shawama/throat", {0, -97}, 0, 4},
          {"Spit/Meat/Jaw", "boss/shawama/jaw", {-1, -103}, 0, 5},
          {"Spit/Meat/Onion", "boss/shawama/onion", {0, 0}, 3, 7},
          {"Spit/Meat/Knife", "boss/shawama/knife", {-67, -36}, 36, 8}}},
    };
    return figures;
}

}  // namespace

std::span<const FigurePart> MonsterFigure(std::string_view key) {
    auto found = std::ranges::find(Figures(), key, &Figure::Key);
    return found == Figures().end() ? std::span<const FigurePart>() : found->Parts;
}

}  // namespace content
