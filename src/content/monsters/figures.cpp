#include "content/monsters/figures.h"

#include <algorithm>

#include "monsters/boss_face.h"

namespace content {
namespace {

struct Figure {
    std::string_view Key;
    std::vector<FigurePart> Parts;
};

// The parts of all figures. All figures face left. If a figure walks, the origin is at its feet, otherwise at
// its middle. The comment above each figure says what it is and how the monster behaves.
const std::vector<Figure>& Figures() {
    static const std::vector<Figure> figures = {
        // A bat with a mask: flutters, then dives at the hero.
        {"Bat",
         {{"Wing", "monster/Bat_wing", {-11, 3}, 0, 0},
          {"Wing2", "monster/Bat_wing2", {12, 3}, 0, 1},
          {"Body", "monster/Bat_body", {0, 0}, 0, 2}}},
        // A chain of bottles that winds through the air. Each bottle shoots. Only the first bottle is listed
        // here. The others follow it automatically.
        {"C04_Centipede", {{"Body", "monster/C04_Centipede_body"}}},
        // A camera with a flash: follows the hero and shoots.
        {"CameraFollwerShooter",
         {{"Flash", "monster/CameraFollwerShooter_flash", {-22, 23}, 0, 0},
          {"Body", "monster/CameraFollwerShooter_body", {0, 0}, 0, 1},
          {"Strap", "monster/CameraFollwerShooter_strap", {0, -20}, 0, 2}}},
        // A shard with an eye and a scythe as its tail: circles around the hero in the air, then cuts.
        {"CancerSythe",
         {{"Blade", "monster/CancerSythe_scythe", {11, 21}, 0, 0},
          {"Body", "monster/CancerSythe_body", {0, 0}, 0, 1}}},
        // A crate with a ladle as its arm: stays in its place, and throws far.
        {"Catapult",
         {{"Lever", "monster/Catapult_ladle", {3, 39}, 0, 0},
          {"Post", "monster/Catapult_post", {3, 24}, 0, 1},
          {"Body", "monster/Catapult_body", {0, 0}, 0, 2}}},
        // A fish on an anchor chain. The links follow it automatically. First it stretches, then it darts at
        // the hero.
        {"ChainFish", {{"Body", "monster/ChainFish_body"}}},
        // A cactus on a balloon: drifts, shoots its spines, and raises sand.
        {"Desert_Cactus",
         {{"Balloon", "monster/Desert_Cactus_balloon", {29, 59}, 0, 0},
          {"Arm2", "monster/Desert_Cactus_arm2", {17, 8}, 0, 1},
          {"Arm", "monster/Desert_Cactus_arm", {-19, 8}, 0, 2},
          {"Body", "monster/Desert_Cactus_body", {0, 0}, 0, 3}}},
        // A kiwi with a long beak: strides, and shoots its seeds in bursts.
        {"Desert_Kiwi",
         {{"Leg", "monster/Desert_Kiwi_leg", {-12, 27}, 0, 0},
          {"Leg2", "monster/Desert_Kiwi_leg2", {12, 27}, 0, 1},
          {"Body", "monster/Desert_Kiwi_body", {0, 0}, 0, 2},
          {"Beak", "monster/Desert_Kiwi_beak", {-36, 59}, 0, 3}}},
        // A carved pumpkin with a knife: swings wide, and charges.
        {"Desert_Pumpkin",
         {{"Leg", "monster/Desert_Pumpkin_leg", {-12, 18}, 0, 0},
          {"Leg2", "monster/Desert_Pumpkin_leg2", {14, 18}, 0, 1},
          {"Body", "monster/Desert_Pumpkin_body", {0, 0}, 0, 2},
          {"Knife", "monster/Desert_Pumpkin_knife", {-53, 34}, 0, 3}}},
        // A beetle with a barbell: trots to the hero, and drops the barbell on him.
        {"Desert_Scarab",
         {{"Leg", "monster/Desert_Scarab_leg", {-20, 21}, 0, 0},
          {"Leg2", "monster/Desert_Scarab_leg2", {-1, 17}, 0, 1},
          {"Leg3", "monster/Desert_Scarab_leg3", {18, 21}, 0, 2},
          {"Body", "monster/Desert_Scarab_body", {0, 0}, 0, 3},
          {"Head", "monster/Desert_Scarab_head", {-11, 32}, 0, 4},
          {"Barbell", "monster/Desert_Scarab_barbell", {-1, 49}, 0, 5}}},
        // A scorpion with a bucket and a spade: digs itself in, comes up behind the hero, and stings.
        {"Desert_Scorpion",
         {{"Tail", "monster/Desert_Scorpion_tail", {25, 33}, 0, 0},
          {"Leg", "monster/Desert_Scorpion_leg", {-17, 19}, 0, 1},
          {"Leg2", "monster/Desert_Scorpion_leg2", {0, 17}, 0, 2},
          {"Leg3", "monster/Desert_Scorpion_leg3", {16, 19}, 0, 3},
          {"Body", "monster/Desert_Scorpion_body", {0, 0}, 0, 4},
          {"Bucket", "monster/Desert_Scorpion_bucket", {-5, 48}, 0, 5},
          {"Claw", "monster/Desert_Scorpion_claw", {-30, 29}, 0, 6}}},
        // A shark with a snorkel. Its lower half is under the sand. It circles, dives, and jumps out at the
        // hero.
        {"Desert_Shark",
         {{"Head", "monster/Desert_Shark_head", {0, 3}, 0, 0},
          {"Sand", "monster/Desert_Shark_sand", {0, 0}, 0, 1}}},
        // A coiled snake in a tie: stays in its place, spits magic, and bites a hero who comes close.
        {"Desert_Snake",
         {{"Tail", "monster/Desert_Snake_tail", {38, 25}, 0, 0},
          {"Neck", "monster/Desert_Snake_neck", {-4, 38}, 0, 1},
          {"Head", "monster/Desert_Snake_head", {-11, 83}, 0, 2},
          {"Body", "monster/Desert_Snake_body", {0, 0}, 0, 3}}},
        // A sweet potato in foil. It pushes its roots into the ground, and they come up below the hero.
        {"Desert_SweetPotato",
         {{"Root", "monster/Desert_SweetPotato_root", {-25, 30}, 0, 0},
          {"Root2", "monster/Desert_SweetPotato_root2", {26, 30}, 0, 1},
          {"Body", "monster/Desert_SweetPotato_body", {0, 0}, 0, 2}}},
        // A steel egg: rolls to the hero, and then its spikes come out.
        {"Lab_DeadlyBall",
         {{"Spikes", "monster/Lab_DeadlyBall_spikes", {0, 0}, 0, 0},
          {"Body", "monster/Lab_DeadlyBall_body", {0, 0}, 0, 1}}},
        // A serving dome on chicken wings: hovers, aims, and shoots.
        {"Lab_FlyingDrone",
         {{"Wing", "monster/Lab_FlyingDrone_wing", {-17, 11}, 0, 0},
          {"Wing2", "monster/Lab_FlyingDrone_wing2", {18, 11}, 0, 1},
          {"Barrel", "monster/Lab_FlyingDrone_barrel", {-26, -13}, 0, 2},
          {"Body", "monster/Lab_FlyingDrone_body", {0, 0}, 0, 3}}},
        // An iron egg in an egg cup: hovers, draws a red line, and burns along it.
        {"Lab_LaserDrone",
         {{"Body", "monster/Lab_LaserDrone_body", {0, 0}, 0, 0},
          {"Lid", "monster/Lab_LaserDrone_lid", {0, 23}, 0, 1}}},
        // An iron heart with a box of rockets: hovers, and sends six rockets at once.
        {"Lab_MissileDrone",
         {{"Rocket", "monster/Lab_MissileDrone_rocket", {-23, 30}, 0, 0},
          {"Rocket2", "monster/Lab_MissileDrone_rocket2", {0, 28}, 0, 1},
          {"Rocket3", "monster/Lab_MissileDrone_rocket3", {23, 30}, 0, 2},
          {"Body", "monster/Lab_MissileDrone_body", {0, 0}, 0, 3}}},
        // A battery with two paddles: hovers to the hero, and claps the paddles, which stuns him.
        {"Lab_PulseDrone",
         {{"Paddle2", "monster/Lab_PulseDrone_paddle2", {22, -8}, 0, 0},
          {"Body", "monster/Lab_PulseDrone_body", {0, 0}, 0, 1},
          {"Paddle", "monster/Lab_PulseDrone_paddle", {-22, -8}, 0, 2}}},
        // A drone with a cocktail umbrella: protects other monsters.
        {"Lab_ShieldDrone",
         {{"Umbrella", "monster/Lab_ShieldDrone_umbrella", {0, 12}, 0, 0},
          {"Body", "monster/Lab_ShieldDrone_body", {0, 0}, 0, 1}}},
        // A kitchen timer on rubber cups: jumps at the hero, sticks to him, and explodes.
        {"Lab_SmallVirusDrone",
         {{"Cup", "monster/Lab_SmallVirusDrone_cup", {0, 0}, 0, 0},
          {"Body", "monster/Lab_SmallVirusDrone_body", {0, 0}, 0, 1}}},
        // A drone with a telescope: hovers far away, aims for a long time, and hits once.
        {"Lab_SniperDrone",
         {{"Barrel", "monster/Lab_SniperDrone_barrel", {-25, -3}, 0, 0},
          {"Body", "monster/Lab_SniperDrone_body", {0, 0}, 0, 1}}},
        // A pressure cooker on drumsticks: walks to the hero, sprays, and lets small drones out of its lid.
        {"Lab_VirusDrone",
         {{"Leg", "monster/Lab_VirusDrone_leg", {-16, 36}, 0, 0},
          {"Leg2", "monster/Lab_VirusDrone_leg2", {15, 36}, 0, 1},
          {"Body", "monster/Lab_VirusDrone_body", {0, 0}, 0, 2},
          {"Lid", "monster/Lab_VirusDrone_lid", {35, 72}, 0, 3}}},
        // A crawfish with a rubber band around one claw: shoots, and pinches with the other claw.
        {"Lake_Crawfish",
         {{"Tail", "monster/Lake_Crawfish_tail", {25, 40}, 0, 0},
          {"Leg", "monster/Lake_Crawfish_leg", {-12, 22}, 0, 1},
          {"Leg2", "monster/Lake_Crawfish_leg2", {4, 21}, 0, 2},
          {"Leg3", "monster/Lake_Crawfish_leg3", {20, 24}, 0, 3},
          {"Claw", "monster/Lake_Crawfish_claw", {-29, 48}, 0, 4},
          {"Body", "monster/Lake_Crawfish_body", {0, 0}, 0, 5},
          {"Fist", "monster/Lake_Crawfish_fist", {-25, 27}, 0, 6}}},
        // A slime with its brain outside: flows over walls and ceilings, and splits when it dies.
        {"Lake_Ooze",
         {{"Brain", "monster/Lake_Ooze_brain", {5, 35}, 0, 0},
          {"Body", "monster/Lake_Ooze_body", {0, 0}, 0, 1}}},
        // A snail with four eyes and a monocle: keeps away from the hero, and shoots through water.
        {"Lake_SnailKing",
         {{"Stalk", "monster/Lake_SnailKing_stalk", {-20, 13}, 0, 0},
          {"Stalk2", "monster/Lake_SnailKing_stalk2", {-9, 23}, 0, 1},
          {"Stalk3", "monster/Lake_SnailKing_stalk3", {7, 24}, 0, 2},
          {"Stalk4", "monster/Lake_SnailKing_stalk4", {21, 17}, 0, 3},
          {"Body", "monster/Lake_SnailKing_body", {0, 0}, 0, 4}}},
        // A lamprey in a swimming ring: swims to the hero, and holds on to him.
        {"Lake_lamprey",
         {{"Tail", "monster/Lake_lamprey_tail", {22, -8}, 0, 0},
          {"Body", "monster/Lake_lamprey_body", {0, 0}, 0, 1},
          {"Mouth", "monster/Lake_lamprey_mouth", {-21, 1}, 0, 2},
          {"Ring", "monster/Lake_lamprey_ring", {13, 1}, 0, 3}}},
        // A leech with a straw: moves along walls, spits, then sticks to the hero and drinks.
        {"Leech",
         {{"Straw", "monster/Leech_straw", {-35, 19}, 0, 0}, {"Body", "monster/Leech_body", {0, 0}, 0, 1}}},
        // A little red man with a bobble hat and a spoon: bites, or rolls at the hero.
        {"LittleRedMan",
         {{"Leg", "monster/LittleRedMan_leg", {-8, 10}, 0, 0},
          {"Leg2", "monster/LittleRedMan_leg2", {8, 10}, 0, 1},
          {"Jaw", "monster/LittleRedMan_jaw", {0, 17}, 0, 2},
          {"Head", "monster/LittleRedMan_head", {18, 28}, 0, 3},
          {"Spoon", "monster/LittleRedMan_spoon", {-26, 16}, 0, 4}}},
        // A lump of meat on four fingers: runs to the hero, and bites.
        {"NewTypeCrawler",
         {{"Leg2", "monster/NewTypeCrawler_leg2", {-12, 36}, 0, 0},
          {"Leg3", "monster/NewTypeCrawler_leg3", {11, 36}, 0, 1},
          {"Leg", "monster/NewTypeCrawler_leg", {-28, 43}, 0, 2},
          {"Leg4", "monster/NewTypeCrawler_leg4", {28, 45}, 0, 3},
          {"Body", "monster/NewTypeCrawler_body", {0, 0}, 0, 4},
          {"Jaw", "monster/NewTypeCrawler_jaw", {-2, 37}, 0, 5}}},
        // A balloon of meat with one ear: floats to the hero, and bumps into him.
        {"NewTypePolyp",
         {{"String", "monster/NewTypePolyp_string", {0, -28}, 0, 0},
          {"Body", "monster/NewTypePolyp_body", {0, 0}, 0, 1}}},
        // A pineapple with a hammer: walks to the hero, and hits.
        {"Pineapple",
         {{"Leg", "monster/Pineapple_leg", {-9, 15}, 0, 0},
          {"Leg2", "monster/Pineapple_leg2", {11, 15}, 0, 1},
          {"Body", "monster/Pineapple_body", {0, 0}, 0, 2},
          {"Hammer", "monster/Pineapple_hammer", {-33, 29}, 0, 3}}},
        // A piranha with a fish hook in its lip: swims, bites, and darts.
        {"Piranha",
         {{"Tail", "monster/Piranha_tail", {28, 2}, 0, 0},
          {"Body", "monster/Piranha_body", {0, 0}, 0, 1},
          {"Jaw", "monster/Piranha_jaw", {-9, -5}, 0, 2},
          {"Fin", "monster/Piranha_fin", {7, -11}, 0, 3}}},
        // A broccoli with a bow: keeps away from the hero, and shoots in high arcs.
        {"Rambroccoli",
         {{"Leg", "monster/Rambroccoli_leg", {-9, 15}, 0, 0},
          {"Leg2", "monster/Rambroccoli_leg2", {11, 15}, 0, 1},
          {"Body", "monster/Rambroccoli_body", {0, 0}, 0, 2},
          {"Bow", "monster/Rambroccoli_bow", {-33, 28}, 0, 3}}},
        // A burning chili: hovers, and lets fire shoot out of the ground.
        {"RedHotChiliPepper",
         {{"Flame", "monster/RedHotChiliPepper_flame", {27, -34}, 0, 0},
          {"Body", "monster/RedHotChiliPepper_body", {0, 0}, 0, 1}}},
        // Richter, an officer who cooks during the fight. He rolls away, hacks with his cleaver, and eats the
        // dishes on his tray, which make him stronger.
        {"Richter",
         {{"Tray", "monster/Richter_tray", {36, 49}, 0, 0},
          {"Leg", "monster/Richter_leg", {-10, 20}, 0, 1},
          {"Leg2", "monster/Richter_leg2", {12, 20}, 0, 2},
          {"Body", "monster/Richter_body", {0, 0}, 0, 3},
          {"Head", "monster/Richter_head", {0, 56}, 0, 4},
          {"Cleaver", "monster/Richter_cleaver", {-41, 40}, 0, 5}}},
        // A bottle with paper wings: hovers, appears behind the hero, and opens its wings.
        {"Ruin_Angel",
         {{"Wing", "monster/Ruin_Angel_wing", {-13, 8}, 0, 0},
          {"Wing2", "monster/Ruin_Angel_wing2", {13, 8}, 0, 1},
          {"Body", "monster/Ruin_Angel_body", {0, 0}, 0, 2}}},
        // A small bottle with a teat: floats near the hero, and shoots in all directions.
        {"Ruin_Child",
         {{"Teat", "monster/Ruin_Child_teat", {0, 34}, 0, 0},
          {"Body", "monster/Ruin_Child_body", {0, 0}, 0, 1}}},
        // A bottle with one long arm: strikes hard from above, or throws its hook and pulls the hero to
        // itself.
        {"Ruin_Grabber",
         {{"Leg", "monster/Ruin_Grabber_leg", {-9, 23}, 0, 0},
          {"Leg2", "monster/Ruin_Grabber_leg2", {11, 23}, 0, 1},
          {"Body", "monster/Ruin_Grabber_body", {0, 0}, 0, 2},
          {"Arm", "monster/Ruin_Grabber_arm", {-23, 60}, 0, 3}}},
        // A piping bag with an eye: floats behind other monsters, and shoots for a long time without a pause.
        {"Ruin_MatterReshaper",
         {{"Nozzle", "monster/Ruin_MatterReshaper_nozzle", {-35, -6}, 0, 0},
          {"Body", "monster/Ruin_MatterReshaper_body", {0, 0}, 0, 1}}},
        // A pillar with a dove on top: floats, then shoots in all directions.
        {"Ruin_PillarOfPeace",
         {{"Dove", "monster/Ruin_PillarOfPeace_dove", {2, 58}, 0, 0},
          {"Body", "monster/Ruin_PillarOfPeace_body", {0, 0}, 0, 1}}},
        // A bottle on human legs: runs to the hero, and kicks.
        {"Ruin_Runner",
         {{"Leg2", "monster/Ruin_Runner_leg2", {10, 39}, 0, 0},
          {"Leg", "monster/Ruin_Runner_leg", {-4, 39}, 0, 1},
          {"Body", "monster/Ruin_Runner_body", {0, 0}, 0, 2}}},
        // A bottle with a slingshot: stays behind other monsters, and shoots balls in high arcs. The balls
        // explode.
        {"Ruin_Snacher",
         {{"Leg", "monster/Ruin_Snacher_leg", {-9, 21}, 0, 0},
          {"Leg2", "monster/Ruin_Snacher_leg2", {9, 21}, 0, 1},
          {"Body", "monster/Ruin_Snacher_body", {0, 0}, 0, 2},
          {"Sling", "monster/Ruin_Snacher_sling", {-40, 37}, 0, 3},
          {"Sling/Ball", "monster/Ruin_Snacher_ball", {19, 16}, 0, 4}}},
        // A bottle on four hands: climbs over walls and ceilings, and slaps.
        {"Ruin_WallClimber",
         {{"Leg2", "monster/Ruin_WallClimber_leg2", {-8, 23}, 0, 0},
          {"Leg3", "monster/Ruin_WallClimber_leg3", {12, 23}, 0, 1},
          {"Leg", "monster/Ruin_WallClimber_leg", {-25, 28}, 0, 2},
          {"Leg4", "monster/Ruin_WallClimber_leg4", {27, 28}, 0, 3},
          {"Body", "monster/Ruin_WallClimber_body", {0, 0}, 0, 4}}},
        // A general with a cake knife: darts to the hero and cuts, or appears beside him.
        {"SimmerArmy_General",
         {{"Leg", "monster/SimmerArmy_General_leg", {-10, 20}, 0, 0},
          {"Leg2", "monster/SimmerArmy_General_leg2", {13, 20}, 0, 1},
          {"Body", "monster/SimmerArmy_General_body", {0, 0}, 0, 2},
          {"Head", "monster/SimmerArmy_General_head", {0, 57}, 0, 3},
          {"Knife", "monster/SimmerArmy_General_knife", {-45, 46}, 0, 4}}},
        // A cook with a gas bottle on the back, who shoots flames with a torch.
        {"SimmerArmy_Pyro",
         {{"Gas", "monster/SimmerArmy_Pyro_gas", {19, 43}, 0, 0},
          {"Leg", "monster/SimmerArmy_Pyro_leg", {-10, 19}, 0, 1},
          {"Leg2", "monster/SimmerArmy_Pyro_leg2", {12, 19}, 0, 2},
          {"Body", "monster/SimmerArmy_Pyro_body", {0, 0}, 0, 3},
          {"Head", "monster/SimmerArmy_Pyro_head", {-2, 51}, 0, 4},
          {"Torch", "monster/SimmerArmy_Pyro_torch", {-35, 36}, 0, 5}}},
        // A soldier with a pepper mill as his gun: stands in line, and shoots.
        {"SimmerArmy_Swat",
         {{"Leg", "monster/SimmerArmy_Swat_leg", {-8, 15}, 0, 0},
          {"Leg2", "monster/SimmerArmy_Swat_leg2", {10, 15}, 0, 1},
          {"Body", "monster/SimmerArmy_Swat_body", {0, 0}, 0, 2},
          {"Head", "monster/SimmerArmy_Swat_head", {0, 37}, 0, 3},
          {"Gun", "monster/SimmerArmy_Swat_gun", {-17, 26}, 0, 4}}},
        // A soldier with a pot lid and a rolling pin: runs to the hero behind the lid, and hits.
        {"SimmerArmy_SwatMelee",
         {{"Pin", "monster/SimmerArmy_SwatMelee_pin", {20, 31}, 0, 0},
          {"Leg", "monster/SimmerArmy_SwatMelee_leg", {-9, 15}, 0, 1},
          {"Leg2", "monster/SimmerArmy_SwatMelee_leg2", {10, 15}, 0, 2},
          {"Body", "monster/SimmerArmy_SwatMelee_body", {0, 0}, 0, 3},
          {"Head", "monster/SimmerArmy_SwatMelee_head", {-1, 37}, 0, 4},
          {"Lid", "monster/SimmerArmy_SwatMelee_lid", {-29, 25}, 0, 5}}},
        // An army cook with a ladle: hovers, calls soldiers and ghosts, and cages the hero.
        {"SimmerArmy_Warlock",
         {{"Body", "monster/SimmerArmy_Warlock_body", {0, 0}, 0, 0},
          {"Head", "monster/SimmerArmy_Warlock_head", {0, 17}, 0, 1},
          {"Ladle", "monster/SimmerArmy_Warlock_ladle", {-46, 2}, 0, 2}}},
        // A ghost out of a tea cup: drifts to the hero, and rushes through him.
        {"SimmerArmy_WarlockGhost",
         {{"Body", "monster/SimmerArmy_WarlockGhost_body", {0, 0}, 0, 0},
          {"Cup", "monster/SimmerArmy_WarlockGhost_cup", {0, -23}, 0, 1}}},
        // A skeleton with a chicken leg: runs in a crowd, and hits.
        {"SimmerSkeleton",
         {{"Leg", "monster/SimmerSkeleton_leg", {-7, 19}, 0, 0},
          {"Leg2", "monster/SimmerSkeleton_leg2", {7, 19}, 0, 1},
          {"Body", "monster/SimmerSkeleton_body", {0, 0}, 0, 2},
          {"Head", "monster/SimmerSkeleton_head", {0, 43}, 0, 3},
          {"Bone", "monster/SimmerSkeleton_bone", {-27, 33}, 0, 4}}},
        // A snowflake with a face: whirls at the hero.
        {"SnowFlake",
         {{"Petal", "monster/SnowFlake_petal", {0, 0}, 0, 0},
          {"Body", "monster/SnowFlake_body", {0, 0}, 0, 1}}},
        // A snowman with an apple as its head: hovers, and throws snowballs.
        {"SnowPerson",
         {{"Arm2", "monster/SnowPerson_arm2", {21, -2}, 0, 0},
          {"Body", "monster/SnowPerson_body", {0, 0}, 0, 1},
          {"Head", "monster/SnowPerson_head", {0, 19}, 0, 2},
          {"Twig", "monster/SnowPerson_arm", {-21, -2}, 0, 3},
          {"Twig/Ball", "monster/SnowPerson_ball", {-31, 35}, 0, 4}}},
        // A bird in an ice cube: hops, and spits icicles.
        {"Snow_IceBird",
         {{"Tail", "monster/Snow_IceBird_tail", {27, 49}, 0, 0},
          {"Leg", "monster/Snow_IceBird_leg", {-9, 24}, 0, 1},
          {"Leg2", "monster/Snow_IceBird_leg2", {9, 24}, 0, 2},
          {"Body", "monster/Snow_IceBird_body", {0, 0}, 0, 3},
          {"Beak", "monster/Snow_IceBird_beak", {-28, 62}, 0, 4}}},
        // A frozen carton of juice: hovers slowly, and raises ice below the hero.
        {"Snow_IceGolem",
         {{"Fist2", "monster/Snow_IceGolem_fist2", {42, -6}, 0, 0},
          {"Body", "monster/Snow_IceGolem_body", {0, 0}, 0, 1},
          {"Fist", "monster/Snow_IceGolem_fist", {-42, -6}, 0, 2}}},
        // A rabbit with a bib: hops close, leaps high, and comes down on the hero with its teeth first.
        {"Snow_Rabbit",
         {{"Ear", "monster/Snow_Rabbit_ear", {-8, 72}, 0, 0},
          {"Ear2", "monster/Snow_Rabbit_ear2", {7, 73}, 0, 1},
          {"Body", "monster/Snow_Rabbit_body", {0, 0}, 0, 2},
          {"Leg", "monster/Snow_Rabbit_leg", {18, 24}, 0, 3},
          {"Hand", "monster/Snow_Rabbit_hand", {-20, 35}, 0, 4}}},
        // A monster with washing on its antlers: stands still, disappears, and appears behind the hero.
        {"Snow_Wendigo",
         {{"Body", "monster/Snow_Wendigo_body", {0, 0}, 0, 0},
          {"Head", "monster/Snow_Wendigo_head", {-2, 60}, 0, 1},
          {"Hand", "monster/Snow_Wendigo_hand", {-27, 39}, 0, 2}}},
        // A corn cob with a long fork: runs, and thrusts.
        {"SpearCorn",
         {{"Leg", "monster/SpearCorn_leg", {-9, 15}, 0, 0},
          {"Leg2", "monster/SpearCorn_leg2", {10, 15}, 0, 1},
          {"Body", "monster/SpearCorn_body", {0, 0}, 0, 2},
          {"Spear", "monster/SpearCorn_spear", {-18, 34}, 0, 3}}},
        // A trainee of Death: glides to the hero, and mows with its scythe.
        {"TheDeath",
         {{"Body", "monster/TheDeath_body", {0, 0}, 0, 0},
          {"Scythe", "monster/TheDeath_scythe", {-38, 38}, 0, 1}}},
        // A tomato with an axe: walks to the hero and chops. Or it spins, and then it is dizzy for a while.
        {"Tomato",
         {{"Leg", "monster/Tomato_leg", {-9, 15}, 0, 0},
          {"Leg2", "monster/Tomato_leg2", {11, 15}, 0, 1},
          {"Body", "monster/Tomato_body", {0, 0}, 0, 2},
          {"Axe", "monster/Tomato_axe", {-35, 24}, 0, 3}}},
        // A sick lump with an ice bag: stays in its place, and blocks the way.
        {"Turmor",
         {{"Body", "monster/Turmor_body", {0, 0}, 0, 0},
          {"Thermometer", "monster/Turmor_thermometer", {-15, 14.5}, 0, 1},
          {"Bag", "monster/Turmor_bag", {5, 53}, 0, 2}}},
        // A salt cellar on three legs, on the hero's side: stands, and shoots.
        {"TurretDrone_Hero",
         {{"Leg", "monster/TurretDrone_Hero_leg", {0, 28}, 0, 0},
          {"Barrel", "monster/TurretDrone_Hero_barrel", {-15, 46}, 0, 1},
          {"Body", "monster/TurretDrone_Hero_body", {0, 0}, 0, 2}}},
        // A melon with a mask, and a lid that opens: trots, and throws its seeds high.
        {"WaterMelon",
         {{"Vine", "monster/WaterMelon_vine", {23, 4}, 0, 0},
          {"Leg", "monster/WaterMelon_leg", {-10, 15}, 0, 1},
          {"Leg2", "monster/WaterMelon_leg2", {10, 15}, 0, 2},
          {"Body", "monster/WaterMelon_body", {0, 0}, 0, 3},
          {"Lid", "monster/WaterMelon_lid", {31, 63}, 0, 4}}},
        // A mantis with a wristwatch: waits, darts, and cuts.
        {"Mantis",
         {{"Leg", "monster/Mantis_leg", {1, 24}, 0, 0},
          {"Leg2", "monster/Mantis_leg2", {14, 19}, 0, 1},
          {"Body", "monster/Mantis_body", {0, 0}, 0, 2},
          {"Head", "monster/Mantis_head", {-10, 59}, 0, 3},
          {"Claw", "monster/Mantis_claw", {-8, 43}, 0, 4}}},
        // A man made of drinking straws: stands on the ground, or flies if its target is far away.
        {"StrawMan",
         {{"Leg", "monster/StrawMan_leg", {0, 27}, 0, 0},
          {"Arm", "monster/StrawMan_arm", {-14, 46}, 0, 1},
          {"Arm2", "monster/StrawMan_arm2", {14, 46}, 0, 2},
          {"Body", "monster/StrawMan_body", {0, 0}, 0, 3},
          {"Head", "monster/StrawMan_head", {0, 55}, 0, 4}}},
        // Wild animals that fight for the hero or for the monsters.
        {"wasp",
         {{"Wing", "monster/wasp_wing", {-6, 22}, -14, 0}, {"Body", "monster/wasp_body", {0, 0}, 0, 1}}},
        {"mosquito",
         {{"Wing", "monster/mosquito_wing", {8, 14}, -10, 0},
          {"Body", "monster/mosquito_body", {0, 0}, 0, 1}}},
        {"mosquito_hero",
         {{"Wing", "monster/mosquito_wing", {8, 14}, -10, 0},
          {"Body", "monster/mosquito_hero_body", {0, 0}, 0, 1}}},
        {"wasp_hero",
         {{"Wing", "monster/wasp_wing", {-6, 22}, -14, 0}, {"Body", "monster/wasp_hero_body", {0, 0}, 0, 1}}},
        // The skeleton of a soldier, with his pepper mill.
        {"skeleton_hero",
         {{"Leg", "monster/SimmerSkeleton_leg", {-7, 19}, 0, 0},
          {"Leg2", "monster/SimmerSkeleton_leg2", {7, 19}, 0, 1},
          {"Body", "monster/SimmerSkeleton_body", {0, 0}, 0, 2},
          {"Head", "monster/SimmerSkeleton_head", {0, 43}, 0, 3},
          {"Gun", "monster/SimmerArmy_Swat_gun", {-19, 30}, 0, 4}}},
        {"fairy_hero",
         {{"Wing", "monster/fairy_wing", {4, 6}, 0, 0},
          {"Wing2", "monster/fairy_wing", {-4, 6}, 0, 0, true},
          {"Body", "monster/fairy_hero_body", {0, 0}, 0, 1}}},
        {"plant_boss_blade",
         {{"BladeBody", "boss/plant_boss/blade_body", {0, 15}, 0, 3},
          {"BladeBody/BackFoot", "boss/plant_boss/foot", {-22.5f, 8}, 0, 0},
          {"BladeBody/Foot", "boss/plant_boss/foot", {24.5f, 8}, 0, 1},
          {"BladeBody/Friends", "boss/plant_boss/friends", {0, 80}, 0, 1},
          {"BladeBody/Head", "boss/plant_boss/head", {0, 80}, 0, 2},
          {"BladeBody/Blade", "boss/plant_boss/blade", {-39.5f, 51}, 22, 4}}},
        {"plant_boss_drill",
         {{"DrillBody", "boss/plant_boss/drill_body", {0, 17}, 0, 3},
          {"DrillBody/BackFoot", "boss/plant_boss/foot", {-23, 6}, 0, 0},
          {"DrillBody/Foot", "boss/plant_boss/foot", {26, 6}, 0, 1},
          {"DrillBody/Friends", "boss/plant_boss/friends_of_orange", {3, 71}, 0, 1},
          {"DrillBody/Head", "boss/plant_boss/orange", {3, 71}, 0, 2},
          {"DrillBody/Drill", "boss/plant_boss/drill", {-39, 37}, 4, 4}}},
        {"plant_boss_arms",
         {{"ArmsBody", "boss/plant_boss/arms_body", {0, 17}, 0, 11},
          {"ArmsBody/Arm1", "boss/plant_boss/arm", {43, 61}, -146, 0},
          {"ArmsBody/Arm1/Fist", "boss/plant_boss/fist", {-74, -1.5f}, 0, 1, true},
          {"ArmsBody/Arm2", "boss/plant_boss/arm", {45, 29}, -196, 2},
          {"ArmsBody/Arm2/Fist", "boss/plant_boss/fist", {-74, -1.5f}, 0, 3, true},
          {"ArmsBody/Arm3", "boss/plant_boss/arm", {-43, 61}, -36, 4},
          {"ArmsBody/Arm3/Fist", "boss/plant_boss/fist", {-74, -1.5f}, 0, 5, true},
          {"ArmsBody/Arm4", "boss/plant_boss/arm", {-45, 30}, 14, 6},
          {"ArmsBody/Arm4/Fist", "boss/plant_boss/fist", {-74, -1.5f}, 0, 7, true},
          {"ArmsBody/BackFoot", "boss/plant_boss/foot", {-22, 7}, 0, 8},
          {"ArmsBody/Foot", "boss/plant_boss/foot", {24, 7}, 0, 9},
          {"ArmsBody/Friends", "boss/plant_boss/friends_of_strawberry", {0, 73}, 0, 9},
          {"ArmsBody/Head", "boss/plant_boss/strawberry", {0, 73}, 0, 10}}},
        {"plant_boss_beam",
         {{"BeamBody", "boss/plant_boss/beam_body", {0, 16}, 0, 4},
          {"BeamBody/BackFoot", "boss/plant_boss/foot", {-19.5f, 5}, 0, 0},
          {"BeamBody/Foot", "boss/plant_boss/foot", {23.5f, 5}, 0, 1},
          {"BeamBody/Friends", "boss/plant_boss/friends", {18.5f, 64}, 0, 1},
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
        {"drone_boss",
         {{"Body", "boss/drone_boss/body", {0, 75}, 0, 3},
          {"Body/Skirt", "boss/drone_boss/skirt", {0, -34}, 0, 0},
          {"Body/Pencil", "boss/drone_boss/pencil", {43, -15}, -196, 1},
          {"Body/Baton", "boss/drone_boss/baton", {45, 12}, -128, 2},
          {"Body/Head", "boss/drone_boss/head", {0, 31}, 0, 4},
          {"Body/Syringe", "boss/drone_boss/syringe", {-47, 4}, 8, 5}}},
        {"simmer",
         {{"Body", "boss/simmer/body", {0, 22}, 0, 6},
          {"Body/Hand", "boss/simmer/hand", {31, 49}, 34, 0},
          {"Body/BackFoot", "boss/simmer/foot", {-11, 4}, 0, 4},
          {"Body/Foot", "boss/simmer/foot", {17, 4}, 0, 5},
          {"Body/Head", "boss/simmer/head", {0, 58}, 0, 7},
          {"Body/Sword", "boss/simmer/sword", {-31, 47}, -26, 8},
          {"Body/Hand/BackChain", "boss/simmer/chain", {33, -2}, -96, 1},
          {"Body/Hand/BackChain/Chain", "boss/simmer/chain", {22, 0}, -16, 2},
          {"Body/Hand/BackChain/Chain/Hook", "boss/simmer/hook", {22, 0}, 66, 3}}},
        {"ruin_cleric",
         {{"Robe", "boss/ruin_cleric/robe", {0, 88}, 0, 2},
          {"Robe/Tail", "boss/ruin_cleric/tail", {0, -40}, 0, 0},
          {"Robe/BackSleeve", "boss/ruin_cleric/sleeve", {41, 19}, -196, 1},
          {"Robe/Face", "boss/ruin_cleric/face", {0, 27}, 0, 3},
          {"Robe/Sleeve", "boss/ruin_cleric/sleeve", {-40, 20}, 30, 7},
          {"Robe/Face/Mitre", "boss/ruin_cleric/mitre", {0.5f, 33}, 0, 5},
          {"Robe/Sleeve/Crozier", "boss/ruin_cleric/crozier", {-54, -11}, -30, 6},
          {"Robe/Face/Mitre/MitreJaw", "boss/ruin_cleric/mitre_jaw", {16, 10}, -6, 4}}},
        {"cone",
         {{"Spring", "boss/cone/spring", {0, 0}, 0, 1},
          {"Spring/Cone", "boss/cone/cone", {0, 133}, 0, 3},
          {"Spring/Cone/Freezer", "boss/cone/freezer", {27, -20}, -5, 0},
          {"Spring/Cone/Mixer", "boss/cone/mixer", {-18, -16}, -20, 2},
          {"Spring/Cone/Head", "boss/cone/head", {-1, -5}, 0, 5},
          {"Spring/Cone/Torch", "boss/cone/torch", {-28, -30}, 14, 6},
          {"Spring/Cone/Head/Wafer", "boss/cone/wafer", {36, 65}, -8, 4}}},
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
        {"grill_king",
         {{"Kettle", "boss/grill_king/kettle", {0, 107}, 0, 4},
          {"Kettle/Fire", "boss/grill_king/fire", {0, -54}, 0, 1},
          {"Kettle/Body", "boss/grill_king/body", {0, 7}, 0, 3},
          {"Kettle/Body/Cape", "boss/grill_king/cape", {0, 39}, 0, 0},
          {"Kettle/Body/Hand", "boss/grill_king/hand", {47, 23}, 16, 2},
          {"Kettle/Body/Head", "boss/grill_king/head", {-1, 33}, 0, 5},
          {"Kettle/Body/Gun", "boss/grill_king/gun", {-47, 21}, 4, 8},
          {"Kettle/Body/Head/Mask", "boss/grill_king/mask", {-2, 42}, 0, 6},
          {"Kettle/Body/Head/Mask/Embers", "boss/grill_king/mask_embers", {0, 0}, 0, 7}}},
        {"shawama",
         {{"Drive", "boss/shawama/drive", {0, 0}, 0, 9},
          {"Rod", "boss/shawama/spit", {0, -38}, 0, 0},  // the spit on which the boss slides down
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

void MarkFace(host::Object& pose, std::string_view figure) {
    for (const FigurePart& part : MonsterFigure(figure)) {
        const std::string_view path = part.Path;
        const std::string_view name = path.substr(path.rfind('/') + 1);
        if (name == "Head" || name == "Face") {
            pose.Find(part.Path)->Add<pellorin::BossFace>();
        }
    }
}

}  // namespace content
