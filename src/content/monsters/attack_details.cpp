#include "content/monsters/attack_details.h"

#include <algorithm>
#include <iterator>
#include <map>
#include <ranges>

#include "content/monsters/moves.h"
#include "host/drawing/camera.h"
#include "host/drawing/picture.h"
#include "host/drawing/sprite.h"

namespace content {
namespace {

using host::Vec2;

constexpr PosedPart kPoses[] = {
    // barrel up; then it lies on the ground
    {"meat_turret", "BackTin/Body/Barrel", {{-40, 33}, -3}, {{-31, 35}, -42}, {{-40, 29}, 9}},
    {"meat_turret", "BackTin/Body/Parsley", {{9, 116}}, {{9, 120}, -14}, {{-1, 109}, 60}},
    {"meat_turret",
     "BackTin/Body",
     {{0, 31}},
     {{3, 31}, -5},
     {{0, 24}, 5},
     "boss/meat_turret/body",
     {},
     "boss/meat_turret/body_shut"},

    // leans and gapes towards where it will spit; the knives hang, and it slides down
    {"shawama", "Spit", {{0, -38}}, {{0, -38}, -24}, {{0, -84}, 3}},
    {"shawama", "Spit/Meat/Jaw", {{-1, -103}}, {{-1, -129}}, {{-1, -112}, -14}},
    {"shawama", "Spit/Meat/Knife", {{-67, -36}, 36}, {{-67, -36}, -20}, {{-67, -36}, 82}},
    {"shawama", "Spit/Meat/BackKnife", {{68, -36}, -150}, {{68, -36}, -110}, {{68, -36}, -262}},
    {"shawama", "Spit/Meat/Onion", {{0, 0}, 3}, {{0, 0}, 3}, {{-15, -3}, 24}},

    // the gun points and glows; then he sinks, and the mask slips
    {"grill_king", "Kettle", {{0, 107}}, {{0, 107}, -12}, {{0, 78}, 7}},
    {"grill_king", "Kettle/Body/Cape", {{0, 39}}, {{0, 39}, 8}, {{0, 27}, -8}},
    {"grill_king", "Kettle/Body/Hand", {{47, 23}, 16}, {{47, 23}, 60}, {{47, 23}, -58}},
    {"grill_king", "Kettle/Body/Head", {{-1, 33}}, {{-1, 33}, 6}, {{-1, 33}, -8}},
    {"grill_king", "Kettle/Body/Head/Mask", {{-2, 42}}, {{-2, 42}}, {{-44, 20}, 34}},
    {"grill_king",
     "Kettle/Body/Gun",
     {{-47, 21}, 4},
     {{-47, 21}, 58},
     {{-47, 21}, 30},
     "boss/grill_king/gun",
     "boss/grill_king/gun_hot"},

    // ears flat; then it pants
    {"wancai", "Body", {{-35, 81}}, {{-35, 60}, 8}, {{-35, 77}, 14}},
    {"wancai", "Body/Tail", {{103, 9}}, {{103, 9}, -34}, {{103, 9}, -70}},
    {"wancai", "Body/BackLeg", {{33, -15}, 6}, {{33, -8}, -54}, {{33, -15}, 6}},
    {"wancai", "Body/BackHind", {{96, -8}, 8}, {{96, -8}, -22}, {{96, -8}, -8}},
    {"wancai", "Body/Hind", {{78, -6}}, {{81, -4}, -28}, {{78, -6}, -16}},
    {"wancai", "Body/Leg", {{3, -16}, -6}, {{3, -9}, -62}, {{3, -16}, -28}},
    {"wancai", "Body/Neck", {{-7, 17}}, {{-7, 17}, 8}, {{-7, 17}}},
    {"wancai",
     "Body/Neck/Head",
     {{-25, 25}},
     {{-25, 17}, -14},
     {{-29, 10}, 2},
     "boss/wancai/head",
     {},
     "boss/wancai/head_pant"},
    {"wancai", "Body/Neck/Head/BackEar", {{-35, 64}, 18}, {{-35, 59}, 88}, {{-35, 64}, 50}},
    {"wancai", "Body/Neck/Head/Ear", {{29, 65}, -22}, {{29, 60}, -82}, {{29, 65}, -58}},
    {"wancai", "Body/Neck/Head/Jaw", {{-8, 15}}, {{-8, 15}}, {{-7, -12}}},
    {"wancai", "Body/Neck/Head/Bowl", {{-3, 68}, 5}, {{-3, 68}, 3}, {{-10, 57}, 16}},

    // the fist goes back; he falls asleep on it
    {"vine_golem", "Body", {{0, 37}}, {{0, 37}, -6}, {{0, 32}, 8}},
    {"vine_golem",
     "Body/Head",
     {{-3, 47}},
     {{-8, 47}, 3},
     {{-28, 32}, 24},
     "boss/vine_golem/head_awake",
     {},
     "boss/vine_golem/head"},
    {"vine_golem", "Body/Pillow", {{56, 53}, 14}, {{51, 23}, -80}, {{-102, 60}}},
    {"vine_golem", "Body/BackArm", {{52, 43}, 18}, {{59, 48}, 128}, {{52, 43}, 8}},
    {"vine_golem", "Body/BackArm/BackFist", {{0, -20}, -18}, {{0, -38}, 20}, {{0, -20}, -18}},
    {"vine_golem", "Body/Arm", {{-54, 43}, -18}, {{-54, 43}, -34}, {{-54, 33}, -84}},
    {"vine_golem", "Body/Arm/Fist", {{0, -20}, 18}, {{0, -20}, 40}, {{0, -40}, -4}},

    // knife up; it sticks
    {"plant_boss_blade", "BladeBody", {{0, 15}}, {{0, 15}, -8}, {{0, 15}, 6}},
    {"plant_boss_blade",
     "BladeBody/Head",
     {{0, 80}},
     {{0, 80}},
     {{0, 80}, 10},
     "boss/plant_boss/head",
     "",
     "boss/plant_boss/head_hurt"},
    {"plant_boss_blade", "BladeBody/Blade", {{-39.5f, 51}, 22}, {{-29.5f, 56}, -64}, {{-39.5f, 44}, 24}},
    // drill up; it sticks
    {"plant_boss_drill", "DrillBody", {{0, 17}}, {{0, 17}, -12}, {{0, 17}, 8}},
    {"plant_boss_drill",
     "DrillBody/Head",
     {{3, 71}},
     {{3, 71}},
     {{3, 71}, 8},
     "boss/plant_boss/head",
     "",
     "boss/plant_boss/head_hurt"},
    {"plant_boss_drill", "DrillBody/Drill", {{-39, 37}, 4}, {{-27, 37}, -24}, {{-39, 32}, 6}},
    // arms up; they hang
    {"plant_boss_arms", "ArmsBody", {{0, 17}}, {{0, 20}}, {{0, 17}}},
    {"plant_boss_arms", "ArmsBody/Arm1", {{43, 61}, -146}, {{43, 61}, -104}, {{43, 61}, -218}},
    {"plant_boss_arms", "ArmsBody/Arm2", {{45, 29}, -196}, {{45, 29}, -150}, {{45, 29}, -196}},
    {"plant_boss_arms", "ArmsBody/Arm3", {{-43, 61}, -36}, {{-43, 61}, -80}, {{-43, 61}, 38}},
    {"plant_boss_arms", "ArmsBody/Arm4", {{-45, 30}, 14}, {{-45, 30}, -40}, {{-45, 30}, 16}},
    {"plant_boss_arms",
     "ArmsBody/Head",
     {{0, 73}},
     {{0, 73}},
     {{0, 73}, -10},
     "boss/plant_boss/head",
     "",
     "boss/plant_boss/head_hurt"},
    // the eye wide; the flower droops
    {"plant_boss_beam", "BeamBody", {{0, 16}}, {{0, 16}, -6}, {{0, 16}}},
    {"plant_boss_beam",
     "BeamBody/Head",
     {{18.5f, 64}},
     {{18.5f, 64}},
     {{18.5f, 64}, -8},
     "boss/plant_boss/head",
     "",
     "boss/plant_boss/head_hurt"},
    {"plant_boss_beam", "BeamBody/Stalk", {{-20.5f, 64}}, {{-20.5f, 64}, -22}, {{-20.5f, 67}, 40}},
    {"plant_boss_beam",
     "BeamBody/Stalk/Beam",
     {{-48, 60}},
     {{-48, 60}, 10},
     {{-48, 60}, 14},
     "boss/plant_boss/beam",
     "boss/plant_boss/beam_hot",
     ""},

    // the visor orange; she restarts
    {"drone_boss", "Body", {{0, 75}}, {{0, 88}, -8}, {{0, 92}, 8}},
    {"drone_boss", "Body/Pencil", {{43, -15}, -196}, {{43, -15}, -170}, {{43, -15}, -216}},
    {"drone_boss", "Body/Baton", {{45, 12}, -128}, {{45, 12}, -96}, {{45, 12}, -236}},
    {"drone_boss",
     "Body/Head",
     {{0, 31}},
     {{0, 31}, 5},
     {{-8, 26}, 16},
     "boss/drone_boss/head",
     "boss/drone_boss/head_alarm",
     "boss/drone_boss/head_off"},
    {"drone_boss", "Body/Syringe", {{-47, 4}, 8}, {{-35, 1}, -38}, {{-47, 4}, 52}},

    // sword low, eyes shut; panic
    {"simmer", "Body", {{0, 22}}, {{0, 22}}, {{0, 22}, -9}},
    {"simmer", "Body/Hand", {{31, 49}, 34}, {{31, 49}, -30}, {{31, 49}, 40}},
    {"simmer",
     "Body/Head",
     {{0, 58}},
     {{0, 55}, -7},
     {{0, 58}, 4},
     "boss/simmer/head",
     "boss/simmer/head_shut",
     "boss/simmer/head_panic"},
    {"simmer", "Body/Sword", {{-31, 47}, -26}, {{-31, 42}, 24}, {{-33, 48}, -66}},
    {"simmer", "Body/Hand/BackChain", {{33, -2}, -96}, {{33, -2}, -56}, {{33, -2}, -10}},
    {"simmer", "Body/Hand/BackChain/Chain", {{22, 0}, -16}, {{22, 0}, 70}, {{22, 0}, -16}},
    {"simmer", "Body/Hand/BackChain/Chain/Hook", {{22, 0}, 66}, {{22, 0}, 96}, {{22, 0}, 66}},

    // the mitre gapes; the hook dropped
    {"ruin_cleric", "Robe", {{0, 88}}, {{0, 98}}, {{0, 81}, 6}},
    {"ruin_cleric", "Robe/Tail", {{0, -40}}, {{0, -40}, 10}, {{0, -40}, -34}},
    {"ruin_cleric", "Robe/BackSleeve", {{41, 19}, -196}, {{41, 19}, -150}, {{41, 19}, -236}},
    {"ruin_cleric",
     "Robe/Face",
     {{0, 27}},
     {{0, 27}},
     {{0, 27}, 4},
     "boss/ruin_cleric/face",
     "",
     "boss/ruin_cleric/face_hurt"},
    {"ruin_cleric", "Robe/Sleeve", {{-40, 20}, 30}, {{-40, 20}, -30}, {{-40, 20}, 64}},
    {"ruin_cleric", "Robe/Face/Mitre", {{0.5f, 33}}, {{0.5f, 33}, 14}, {{-5.5f, 27}, 22}},
    {"ruin_cleric", "Robe/Sleeve/Crozier", {{-54, -11}, -30}, {{-54, -11}, 12}, {{-54, -11}, -10}},
    {"ruin_cleric", "Robe/Face/Mitre/MitreJaw", {{16, 10}, -6}, {{19, 10}, -36}, {{16, 10}, -6}},

    // the spring short; it melts
    {"cone", "Spring/Cone", {{0, 133}}, {{0, 111}, 6}, {{-15, 123}, 20}},
    {"cone", "Spring/Cone/Mixer", {{-18, -16}, -20}, {{-18, -16}, -58}, {{-18, -16}, 12}},
    {"cone",
     "Spring/Cone/Head",
     {{-1, -5}},
     {{-1, -5}, -9},
     {{-1, -5}, 8},
     "boss/cone/head",
     "",
     "boss/cone/head_melt"},
    {"cone", "Spring/Cone/Torch", {{-28, -30}, 14}, {{-28, -27}, 36}, {{-28, -30}, 40}},
    {"cone", "Spring/Cone/Head/Wafer", {{36, 65}, -8}, {{36, 65}, -8}, {{36, 65}, -40}},
};

// How a monster poses before one of its clips, in place of the usual sign of its figure.
struct AttackSign {
    std::string_view Monster, Clip, Part;
    PosedPart::At Sign;
};
constexpr AttackSign kSigns[] = {
    {"Ruin_Cleric", "Throw_L", "Robe/Sleeve", {{-40, 20}, -50}},  // a hand goes up
    {"Ruin_Cleric", "Throw_R", "Robe/BackSleeve", {{41, 19}, -110}},
    {"Ruin_Cleric", "Laser", "Robe/Sleeve", {{-40, 20}, 0}},  // the crook points
    {"Ruin_Cleric", "Laser_Single", "Robe/Sleeve", {{-40, 20}, 0}},
    {"Coneboss", "Charge", "Spring/Cone", {{14, 126}, -18}},  // leans back
    {"Coneboss", "ChargeSpellCard", "Spring/Cone", {{14, 126}, -18}},
    {"Coneboss", "RocketPunch", "Spring/Cone", {{0, 133}, -8}},
    {"Coneboss", "TailMissileLaunch", "Spring/Cone", {{-6, 128}, 14}},
    {"SimmerBoss", "UpperSlash", "Body/Sword", {{-28, 40}, 70}},  // it comes up
    {"SimmerBoss", "FallingSlash", "Body/Sword", {{-20, 60}, -100}},
    {"SimmerBoss", "FallingSlash_once", "Body/Sword", {{-20, 60}, -100}},
    {"SimmerBoss", "DashSlash", "Body/Sword", {{10, 40}, -10}},  // level, drawn back
    {"SimmerBoss", "LaunchChain", "Body/Sword", {{-31, 47}, -26}},
    {"SimmerBoss", "LaunchChain", "Body/Hand", {{31, 60}, 110}},  // turns it
    {"SimmerBoss", "Cast01", "Body/Sword", {{-34, 52}, -50}},
    {"SimmerBoss", "Cast02", "Body/Hand", {{31, 56}, 80}},
    {"SimmerBoss", "Cast03", "Body/Sword", {{-12, 70}, -84}},  // straight up
    {"SimmerBoss", "EnsuiBullets", "Body/Sword", {{-36, 46}, 0}},
    {"Lab_DroneBoss", "Melee2", "Body/Syringe", {{-47, 4}, 8}},  // the baton goes up
    {"Lab_DroneBoss", "Melee2", "Body/Baton", {{30, 24}, -60}},
    {"Lab_DroneBoss", "Shoot", "Body/Syringe", {{-47, 4}, 30}},
    {"Lab_DroneBoss", "Shoot", "Body/Pencil", {{43, -15}, -150}},
    {"Lab_DroneBoss", "Cast01", "Body/Syringe", {{-40, -6}, 70}},     // into the floor
    {"PlantBoss", "Melee2", "BladeBody/Blade", {{-30, 40}, 78}},      // low, it comes up
    {"PlantBoss", "Melee3", "BladeBody/Blade", {{-14, 60}, -128}},    // far behind the head
    {"PlantBoss", "DashAttack", "BladeBody/Blade", {{-20, 34}, -4}},  // level
    {"PlantBoss", "Shoot1", "BladeBody/Blade", {{-39.5f, 51}, 40}},   // the head comes up
    {"PlantBoss", "Shoot1", "BladeBody/Head", {{-8, 94}}},
    {"PlantBoss", "Shoot2", "BladeBody/Blade", {{-39.5f, 51}, 60}},
    {"PlantBoss", "Shoot2", "BladeBody/Head", {{-8, 88}, 22}},
    {"PlantBoss", "Shoot3", "BladeBody/Blade", {{-36, 54}, -30}},
    {"PlantBoss", "Shoot3", "BladeBody/Head", {{6, 96}, -26}},
    {"PlantBoss_2", "Shoot", "DrillBody/Drill", {{-30, 44}, -8}},
    {"PlantBoss_2", "Shoot", "DrillBody/Head", {{-4, 84}}},
    {"PlantBoss_2", "Trample", "DrillBody/Drill", {{-34, 40}, 34}},  // into the floor
    {"PlantBoss_2", "Slash", "DrillBody/Drill", {{-24, 48}, -66}},
    {"PlantBoss_2", "DrillShoot", "DrillBody/Drill", {{-20, 34}, 0}},  // level, drawn back
    {"PlantBoss_3", "Shoot", "ArmsBody/Arm1", {{43, 61}, -146}},
    {"PlantBoss_3", "Shoot", "ArmsBody/Arm3", {{-43, 61}, 4}},  // one points
    {"PlantBoss_3", "Ram", "ArmsBody/Arm3", {{-43, 61}, 30}},
    {"PlantBoss_3", "Ram", "ArmsBody/Arm4", {{-45, 30}, 30}},
    {"Shawama", "Melee_0", "Spit/Meat/Jaw", {{-1, -103}}},  // one knife goes up, the mouth stays shut
    {"Shawama", "Melee_0", "Spit/Meat/Knife", {{-67, -36}, -80}},
    {"Shawama", "Melee_1", "Spit", {{0, -20}, 16}},  // drawn up, both knives spread
    {"Shawama", "Melee_1", "Spit/Meat/Jaw", {{-1, -103}}},
    {"Shawama", "Melee_1", "Spit/Meat/Knife", {{-67, -36}, -60}},
    {"Shawama", "Melee_1", "Spit/Meat/BackKnife", {{68, -36}, -70}},
    {"Shawama", "Shoot_0", "Spit", {{0, -38}, 0}},
    {"Shawama", "Shoot_1", "Spit", {{0, -38}, 14}},
    {"Shawama", "SpellCard_0", "Spit", {{0, -30}, 0}},
    {"Shawama", "SpellCard_3", "Spit", {{0, -24}, 20}},
    {"BossGrillEx", "Melee_Slash", "Kettle/Body/Gun", {{-47, 21}, -60}},  // held up
    {"BossGrillEx", "FireOrb", "Kettle", {{0, 120}}},
    {"BossGrillEx", "HellBurst", "Kettle", {{0, 96}, 14}},
    {"BossGrillEx", "HellBurst", "Kettle/Body/Gun", {{-47, 21}, 100}},
    {"BossGrillEx", "ChargeGunStart", "Kettle/Body/Gun", {{-47, 21}, 80}},
    {"WangCaiEx", "SpellCard_0", "Body", {{-35, 97}, -20}},  // howls
    {"WangCaiEx", "SpellCard_0", "Body/Neck/Head", {{-25, 25}, -40}},
    {"WangCaiEx", "SpellCard_Slash_Loop", "Body", {{-35, 70}, 0}},
    {"WangCaiEx", "SpellCard_Slash_Loop", "Body/Neck/Head/Jaw", {{-8, -10}}},
    {"WangCaiEx", "SpellCard_Slash_End", "Body", {{-35, 107}, -34}},  // on its hind legs
    {"WangCaiEx", "Dash_1", "Body", {{-25, 93}, -16}},
    {"WangCaiEx", "CustomActions_2", "Body", {{-35, 73}, 0}},
    {"VineGolemEx", "Melee_1", "Body/Arm", {{-54, 43}, -160}},  // both arms up
    {"VineGolemEx", "Melee_1", "Body/BackArm", {{52, 43}, 160}},
    {"VineGolemEx", "Melee_2", "Body", {{0, 52}, 0}},  // on tiptoe, arms wide
    {"VineGolemEx", "Melee_2", "Body/Arm", {{-54, 43}, -100}},
    {"VineGolemEx", "Melee_2", "Body/BackArm", {{52, 43}, 100}},
    {"VineGolemEx", "Dash_0", "Body", {{0, 24}, -14}},  // crouches
    {"VineGolemEx", "Dash_0", "Body/BackArm", {{52, 43}, 85}},
    {"VineGolemEx", "Dash_0", "Body/Pillow", {{51, 34}, -80}},
    {"VineGolemEx", "Dash_1", "Body", {{0, 20}, 16}},  // head first
    {"VineGolemEx", "Dash_1", "Body/Arm", {{-54, 43}, -120}},
    {"VineGolemEx", "Dash_1", "Body/BackArm", {{52, 43}, 60}},
    {"VineGolemEx", "Shoot_0", "Body/Arm", {{-54, 43}, -170}},  // a clod overhead
    {"VineGolemEx", "Shoot_0", "Body/BackArm", {{52, 43}, 58}},
    {"VineGolemEx", "Shoot_1", "Body", {{0, 48}, 10}},  // a fist on the ground
    {"VineGolemEx", "Shoot_1", "Body/Arm", {{-54, 43}, -10}},
    {"VineGolemEx", "Shoot_1", "Body/BackArm", {{52, 43}, 6}},
    {"VineGolemEx", "SpellCard_0", "Body", {{0, 46}, -4}},
    {"VineGolemEx", "SpellCard_0", "Body/Arm", {{-54, 43}, -150}},
    {"VineGolemEx", "SpellCard_0", "Body/BackArm", {{52, 43}, 150}},
    {"VineGolemEx", "SpellCard_1", "Body", {{0, 48}, 0}},
    {"VineGolemEx", "SpellCard_1", "Body/Arm", {{-54, 33}, -6}},
    {"VineGolemEx", "SpellCard_1", "Body/BackArm", {{52, 43}, 30}},
    {"VineGolemEx", "SpellCard_2", "Body", {{0, 40}, 0}},
    {"VineGolemEx", "SpellCard_2", "Body/Arm", {{-54, 43}, -90}},
    {"VineGolemEx", "SpellCard_2", "Body/BackArm", {{52, 43}, 90}},
};

using enum AttackTiming::Manner;
constexpr AttackTiming kTimings[] = {
    // They come in pairs, and bear many blows: each leaves him time for some.
    {"SpearCorn", "Melee", 0.8f, 0.15f, 3.5f},
    {"SpearCorn", "Melee2", 0.8f, 0.15f, 3.5f},
    {"Rambroccoli", "ShootArrow", 0.9f, 0.5f, 4.5f},
    {"Rambroccoli", "ShootExpldingArrow", 1, 0.5f, 4.5f},
    {"Rambroccoli", "ShootArrow02", 0.9f, 0.5f, 4},
    {"Tomato", "Melee", 0.8f, 0.2f, 4},
    {"Tomato", "Spin", 0.9f, 0.25f, 4},
    {"Tomato", "Throw", 0.8f, 0.2f, 4},
    {"RedHotChiliPepper", "Cast", 1.1f, 0.5f, 5},
    {"RedHotChiliPepper", "Throw", 0.9f, 0.5f, 4.5f},
    {"Ruin_Cleric", "Throw_L", 0.5f, 0.2f, 0.6f},
    {"Ruin_Cleric", "Throw_R", 0.5f, 0.2f, 0.6f},
    {"SimmerArmy_Swat", "Shoot", 0.5f, 0.5f, 0.1f},
    {"SimmerArmy_Swat", "Throw", 0.5f, 0.5f, 0.1f},
    {"SimmerArmy_SwatMelee", "Melee", 0.5f, 0.15f, 0.4f},
    {"Ruin_Cleric", "CircularSkull", 0.5f, 0.2f, 2.4f, Pants},
    {"Ruin_Cleric", "SkullGun", 0.5f, 0.3f, 2.4f, Pants},
    {"Ruin_Cleric", "Laser_Single", 0.8f, 0.3f, 2.4f, Pants},
    {"Ruin_Cleric", "Laser", 0.8f, 0.3f, 2.4f, Pants},
    {"Ruin_Cleric", "Bite", 0.9f, 0.2f, 2, Pants},
    {"Ruin_Cleric", "SpellCard1_1", 0.6f, 0.2f, 0.8f},
    {"Ruin_Cleric", "SpellCard1_2", 0.6f, 0.2f, 0.8f},
    {"Ruin_Cleric", "SpellCard1_3", 0.6f, 0.2f, 3, Pants},
    {"Ruin_Cleric", "SpellCard2_1", 0.8f, 0.3f, 3, Pants},
    {"Ruin_Cleric", "SpellCard3_1", 0.6f, 0.2f, 3, Pants},
    {"Coneboss", "HiJump", 1.3f, 0.9f, 3.2f, Pants},
    {"Coneboss", "Charge", 0.6f, 0.8f, 3.2f, Pants},
    {"Coneboss", "ChargeSpellCard", 1.3f, 0.8f, 3.4f, Pants},
    {"Coneboss", "RocketPunch", 0.6f, 0.9f, 3.4f, Pants},
    {"Coneboss", "TailMissileLaunch", 0.6f, 1.4f, 3.6f, Pants},
    {"Coneboss", "TailMissleLaunchSpellCard", 0.8f, 4.5f, 7, Pants},
    {"Coneboss", "SpellSaw", 0.8f, 0.2f, 3, Pants},
    {"Coneboss", "RamboR", 0.6f, 0.8f, 3, Pants},
    // Who has thawed can strike back before he is frozen again.
    {"Snow_IceGolem", "Cast", 0.9f, 0.3f, 4},
    {"Snow_IceGolem", "Cast02", 0.9f, 0.3f, 4},
    // Its body alone hurts whoever comes near: it rests long enough for that to be worth it.
    {"ChainFish", "Dash", 0.6f, 0.5f, 1.4f},
    {"ChainFish", "BulletShoot", 0.6f, 0.5f, 1.4f},

    // They help it, and hit harder than it does: between their blows there is time to look at it.
    {"Desert_Pumpkin", "BigSlash", 0.8f, 0.15f, 4},
    {"Desert_Pumpkin", "DashAttack", 1, MonsterMoves::kRun, 4},
    {"Desert_Cactus", "Shoot", 0.8f, 0.5f, 4.5f},
    {"Desert_Cactus", "Cast", 0.8f, 0.5f, 4.5f},

    // Whom she calls has to be met before she goes on.
    {"SimmerBoss", "SummonSkeleton", 0.8f, 0.2f, 3.6f, Pants},
    {"SimmerBoss", "Cast01", 0.6f, 0.2f, 3.4f, Pants},
    {"SimmerBoss", "Teleport", 0.5f, 0.15f, 1},
    {"SimmerBoss", "CounterWaiting", 0.5f, 1.5f, 0.8f},
    {"SimmerBoss", "Ensuizan", 0.5f, 0.15f, 2.6f, Pants},
    {"SimmerBoss", "UpperSlash", 0.5f, 0.1f, 2.6f, Pants},
    {"SimmerBoss", "FallingSlash", 0.5f, 0.1f, 2.6f, Pants},
    {"SimmerBoss", "FallingSlash_once", 0.5f, 0.1f, 2.6f, Pants},
    {"SimmerBoss", "DashSlash", 0.5f, 0.4f, 2.6f, Pants},
    {"SimmerBoss", "LaunchChain", 0.6f, 1, 3.4f, Pants},
    {"SimmerBoss", "EnsuiBullets", 0.5f, 0.5f, 3.4f, Pants},
    {"SimmerBoss", "Cast02", 0.5f, 2, 3.6f, Pants},
    {"SimmerBoss", "Cast03", 0.5f, 0.2f, 3.6f, Pants},
    {"SimmerBoss", "SpellCard01", 0.8f, 0.4f, 0.3f},
    // On her chain he is the one to beat: whatever he does leaves time for it.
    {"Richter", "Hack", 0.5f, 0.1f, 3},
    {"Richter", "Roll", 0.2f, 0.6f, 2.6f},
    {"Richter", "Eat", 0.5f, 0.5f, 2.6f},
    {"SimmerBoss", "SpellCard00", 0.55f, 0.6f, 3, Pants},
    {"SimmerBoss", "SpellCardDashslash", 0.8f, 2.15f, 4, Pants},
    {"SimmerBoss", "SpellCard_ThisIsMyLastHamon", 0.8f, 0.6f, 4.6f},

    {"Lab_ShieldDrone", "Shield", 0.5f, 2.5f, 0.6f},
    {"Lab_DroneBoss", "Melee", 0.6f, 0.1f, 2},
    {"Lab_DroneBoss", "Melee2", 0.6f, 0.15f, 2},
    {"Lab_DroneBoss", "Shoot", 0.6f, 0.2f, 2},
    {"Lab_DroneBoss", "Cast01", 0.6f, 0.3f, 2},
    {"Lab_DroneBoss", "SpellCard1", 0.8f, 15.5f, 1.5f},
    {"Lab_DroneBoss", "SpellCard2", 0.6f, 19, 1.5f},
    {"Lab_DroneBossPhase3", "SpellCard", 0.8f, 2, 1.5f},
    {"Lab_DroneBossPhase3", "QuickSilverThrow", 0.5f, 0.1f, 0.8f},

    // He gives all he has, and then lies open: that is when one strikes.
    {"MeatTurret", "HeavyGun", 0.5f, 3.7f, 5},
    {"MeatTurret", "MachineGun", 0.5f, 1, 3.5f},
    {"MeatTurret", "Tantacle", 0.5f, 1.6f, 3},
    {"MeatTurret", "Shoot", 0.5f, 0.2f, 3},
    {"MeatTurret", "Shoot_balloon", 0.5f, 0.2f, 3.5f},
    {"MeatTurret", "HandRight", 0.5f, 0.1f, 2.5f},
    {"MeatTurret", "Hand", 0.5f, 0.1f, 2.5f},
    {"MeatTurret", "Cast", 0.6f, 0.2f, 3.2f},
    {"MeatTurret", "HeavyGun_SpellCard", 0.8f, 0.4f, 1.2f},
    {"MeatTurret", "Cast_loop_Spellcard", 0.5f, 0.52f, 0.54f},

    {"PlantBoss", "Melee", 0.5f, 0.1f, 0.7f},
    {"PlantBoss", "Melee2", 0.5f, 0.1f, 0.7f},
    {"PlantBoss", "Melee3", 0.5f, 0.1f, 0.7f},
    {"PlantBoss", "DashAttack", 0.5f, 1, 0.7f},
    {"PlantBoss", "Shoot1", 0.5f, 0.5f, 0.6f},
    {"PlantBoss", "Shoot2", 0.5f, 1.1f, 0.6f},
    {"PlantBoss", "Shoot3", 0.5f, 0.2f, 0.6f},
    {"PlantBoss_2", "Shoot", 0.5f, 1.6f, 0.6f},
    {"PlantBoss_2", "Trample", 0.6f, 0.15f, 0.8f},
    {"PlantBoss_2", "Slash", 0.6f, 0.15f, 0.8f},
    {"PlantBoss_2", "JampDrill", 0.6f, 0.3f, 1.2f},
    {"PlantBoss_2", "DrillShoot", 0.6f, 0.9f, 1.2f},
    {"PlantBoss_2", "SpellCard", 0.6f, 2.35f, 2.6f},
    {"PlantBoss_3", "Shoot", 0.5f, 1.4f, 0.6f},
    {"PlantBoss_3", "Ram", 0.6f, 0.6f, 0.8f},
    {"PlantBoss_3", "MissielLaunch", 0.5f, 0.9f, 0.8f},
    {"PlantBoss_3", "GetterArm", 0.5f, 0.5f, 0.8f},
    {"PlantBoss_3", "DaiSeitsuSamOroshi", 0.8f, 2, 0.8f},
    {"PlantBoss_3", "SpellCardLoop", 0.5f, 2.4f, 0.4f},
    {"PlantBoss_3", "SpellCardLoopFall", 0.6f, 4.1f, 2.4f},
    {"PlantBoss_1", "GetterBeammmmmmMu", 1.2f, 0, 0},
    {"PlantBoss_1", "BeammmmMuuuuuLoop", 0.8f, 0.8f, 3},
    {"PlantBoss_1", "Recover", 0, 0, 2},

    {"BossGrillEx", "Melee_Slash", 0.5f, 0.15f, 0.8f},
    {"BossGrillEx", "FireOrb", 0.6f, 0.3f, 1.2f},
    {"BossGrillEx", "MachineGun", 0.5f, 0.2f, 0.8f},
    {"BossGrillEx", "SummonCatcher", 0.5f, 0.1f, 0.8f},
    {"BossGrillEx", "LaserGroundFire", 0.8f, 3.2f, 1, Holds},
    {"BossGrillEx", "HellBurst", 0.6f, 1.5f, 2, Holds},
    {"BossGrillEx", "SpellCard_HellBurst", 0.6f, 1.5f, 1.9f, Holds},
    {"BossGrillEx", "ChargeGunStart", 0.6f, 6.4f, 0, Holds},
    {"BossGrillEx", "ChargeGunLoop", 0.1f, 2.9f, 0, Holds},

    {"WangCaiEx", "Dash_0", 0.6f, 0.6f, 1},
    {"WangCaiEx", "Dash_1", 0.6f, 0.5f, 1.5f},
    {"WangCaiEx", "Telport", 0.6f, 0.1f, 0.8f},
    {"WangCaiEx", "CustomActions_1", 0.6f, 1.8f, 3},
    {"WangCaiEx", "CustomActions_2", 0.6f, 0.2f, 9.6f},  // the ghost comes alone
    {"WangCaiEx", "SpellCard_0", 0.6f, 0.8f, 2, Holds},
    {"WangCaiEx", "SpellCard_Slash_Start", 0.9f, 0.3f, 0.8f},
    {"WangCaiEx", "SpellCard_Slash_Loop", 0.6f, 0.8f, 1.9f, Holds},
    {"WangCaiEx", "SpellCard_Slash_End", 0.6f, 1.3f, 1.2f, Holds},

    {"SimmerArmy_General", "SpellCardStart", 0.8f, 0.1f, 0.2f},
    {"SimmerArmy_General", "SpellCardLoop", 0.8f, 0.15f, 1},
    {"SimmerArmy_Pyro", "Shoot01", 0.5f, 0.5f, 2.4f},
    {"SimmerArmy_Pyro", "Shoot02", 0.5f, 0.5f, 2.4f},
    {"SimmerArmy_Pyro", "Shoot03", 0.5f, 0.5f, 2.4f},
    {"SimmerArmy_Pyro", "Shoot04", 0.5f, 0.5f, 2.4f},
    {"SimmerArmy_Pyro", "SpellCardStart", 0.8f, 0.1f, 0.2f},
    {"SimmerArmy_Pyro", "SpellCardLoop", 0.5f, 1, 2.4f},
    {"SimmerArmy_Warlock", "Cast02", 0.5f, 0.5f, 2.4f, Pants},
    {"SimmerArmy_Warlock", "Cast03", 0.5f, 0.5f, 2.4f, Pants},
    {"SimmerArmy_Warlock", "Cast04", 0.5f, 0.5f, 2.4f, Pants},
    {"SimmerArmy_Warlock", "SpellCardStart", 0.8f, 0.1f, 0.2f},
    {"SimmerArmy_Warlock", "SpellCardLoop", 0.5f, 2, 3, Pants},

    {"VineGolemEx", "Melee_0", 0.5f, 0.1f, 1.2f},
    {"VineGolemEx", "Melee_1", 0.7f, 0.15f, 1.2f},
    {"VineGolemEx", "Melee_2", 0.8f, 0.15f, 1.4f},
    {"VineGolemEx", "Dash_0", 0.6f, 0.8f, 1.4f},
    {"VineGolemEx", "Dash_1", 0.7f, 0.8f, 1.4f},
    {"VineGolemEx", "Shoot_0", 0.5f, 0.2f, 1.2f},
    {"VineGolemEx", "Shoot_1", 0.6f, 0.3f, 1.2f, Holds},
    {"VineGolemEx", "SpellCard_0", 0.8f, 0.2f, 2.5f},
    {"VineGolemEx", "SpellCard_1", 0.6f, 6, 1.4f, Holds},
    {"VineGolemEx", "SpellCard_2", 0.8f, 4.5f, 2.2f, Holds},

    {"Shawama", "Melee_0", 1.1f, 0.15f, 1.8f},
    {"Shawama", "Melee_1", 1.1f, 0.15f, 1.8f},
    {"Shawama", "Shoot_0", 0.6f, 1.3f, 1.6f, Holds},
    {"Shawama", "Shoot_1", 0.7f, 0.2f, 1.6f, Holds},
    {"Shawama", "Shoot_2", 0.7f, 0.8f, 1.6f, Holds},
    {"Shawama", "SpellCard_0", 0.8f, 3, 4, Holds},
    {"Shawama", "SpellCard_1", 0.8f, 1.6f, 4, Holds},
    {"Shawama", "SpellCard_3", 1, 0.2f, 3, Holds},
};

constexpr AttackMoment kMoments[] = {
    {"Ruin_Cleric", "SpellCard1_1", "SpellCard_1_callback", 0.6, 0.8},
    {"Ruin_Cleric", "SpellCard1_2", "SpellCard_1_callback2", 0.6, 0.8},
    {"Ruin_Cleric", "SpellCard1_3", "SpellCard_1_callback3", 0.6, 0.8},
    {"Coneboss", "TailMissleLaunchSpellCard", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback", 0.8, 0.9},
    {"Coneboss", "TailMissileLaunch", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback", 0.6, 0.7},
    {"Coneboss", "TailMissleLaunchSpellCard", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (1)", 1.3, 1.4},
    {"Coneboss", "TailMissileLaunch", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (1)", 0.75, 0.85},
    {"Coneboss", "TailMissleLaunchSpellCard", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (2)", 1.8, 1.9},
    {"Coneboss", "TailMissileLaunch", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (2)", 0.9, 1.0},
    {"Coneboss", "TailMissleLaunchSpellCard", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (3)", 2.3, 2.4},
    {"Coneboss", "TailMissileLaunch", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (3)", 1.05, 1.15},
    {"Coneboss", "TailMissleLaunchSpellCard", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (4)", 2.8, 2.9},
    {"Coneboss", "TailMissileLaunch", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (4)", 1.2, 1.3},
    {"Coneboss", "TailMissleLaunchSpellCard", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (5)", 3.3, 3.4},
    {"Coneboss", "TailMissileLaunch", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (5)", 1.35, 1.45},
    {"Coneboss", "TailMissleLaunchSpellCard", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (6)", 3.8, 3.9},
    {"Coneboss", "TailMissileLaunch", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (6)", 1.5, 1.6},
    {"Coneboss", "TailMissleLaunchSpellCard", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (7)", 4.3, 4.4},
    {"Coneboss", "TailMissileLaunch", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (7)", 1.65, 1.75},
    {"Coneboss", "TailMissleLaunchSpellCard", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (8)", 4.8, 4.9},
    {"Coneboss", "TailMissileLaunch", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (8)", 1.8, 1.9},
    {"SimmerBoss", "SpellCard01", "SummonRichter", 0.8f, 1},
    {"Richter", "Eat", "Cuisine", 0.05f, 0.9f},  // what he chose, until he has eaten it
    {"SimmerBoss", "SpellCard00", "SpellCard00Telport", 0.15f, 0.2f},
    {"SimmerBoss", "SpellCard00", "SpellCard00Emit", 1, 1.15f},
    {"SimmerBoss", "SpellCard00", "MainSprite/SpellCard00Emit Slash", 1, 1.15f},
    {"SimmerBoss", "SpellCardDashslash", "SpellDashTelport", 0.15f, 0.2f},
    {"SimmerBoss", "SpellCardDashslash", "SpellDash", 1.25f, 1.5f},
    {"SimmerBoss", "SpellCardDashslash", "SpellDashTelportBack", 1.85f, 1.9f},
    {"SimmerBoss", "SpellCardDashslash", "SpellDashExplode", 2.75f, 2.9f},
    {"SimmerBoss", "SpellCard_ThisIsMyLastHamon", "SpellCardLastEmit", 0.8f, 1},
    {"SimmerBoss", "SpellCard_ThisIsMyLastHamon", "SpellCardLastEmitBurst", 1.2f, 1.4f},
    {"Lab_DroneBoss", "SpellCard1", "[SpellStart]", 1.25f, 1.45f},
    {"Lab_DroneBoss", "SpellCard1", "[SpellCardEnd]", 14.2f, 14.4f},
    {"BossGrillEx", "HellBurst", "[Keyed]HellBurst", 0.6f, 2.1f},
    {"BossGrillEx", "SpellCard_HellBurst", "[Keyed]HellBurst", 0.6f, 2.1f},
    {"MeatTurret", "HeavyGun_SpellCard", "[spellCardEmit]", 0.8f, 1.2f},
    {"MeatTurret", "HeavyGun", "[spellCardEmit]", 0.8f, 1.2f},
    {"MeatTurret", "HeavyGun", "[spellCardEmit]", 3.2f, 3.6f},
    {"MeatTurret", "Tantacle", "TantacleWanring", 0.5f, 1.8f},

    {"SimmerArmy_General", "Cast", "Cast_callback", 1.45f, 1.6f},
    {"SimmerArmy_General", "SpellCardLoop", "Teleport_callback", 0.1f, 0.2f},
    {"SimmerArmy_General", "SpellCardLoop", "Cast_callback", 0.8f, 0.95f},
    {"SimmerArmy_Pyro", "SpellCardLoop", "SpellCardShoot", 0.5f, 1.5f},
    {"SimmerArmy_Warlock", "SpellCardLoop", "SpellCardShoot", 0.5f, 2.5f},

    {"PlantBoss_2", "Shoot", "Shoot", 0.5f, 0.6f},
    {"PlantBoss_2", "Shoot", "Shoot", 1, 1.1f},
    {"PlantBoss_2", "Shoot", "FinalShoot", 1.9f, 2},
    {"PlantBoss_2", "SpellCard", "Root/SpellCardBulletEmitter", 1.4f, 3.4f},
    {"PlantBoss_2", "SpellCard", "Root/SpellCardFinalBullet", 5, 5.2f},
    {"PlantBoss_3", "Shoot", "CannonShoot", 0.5f, 0.6f},
    {"PlantBoss_3", "Shoot", "CannonShoot", 0.9f, 1},
    {"PlantBoss_3", "Shoot", "CannonShoot_Final", 1.7f, 1.8f},
    {"PlantBoss_3", "MissielLaunch", "Missiles/Gunpoint", 0.5f, 0.6f},
    {"PlantBoss_3", "MissielLaunch", "Missiles/Gunpoint (1)", 0.65f, 0.75f},
    {"PlantBoss_3", "MissielLaunch", "Missiles/Gunpoint (2)", 0.8f, 0.9f},
    {"PlantBoss_3", "MissielLaunch", "Missiles/Gunpoint (3)", 0.95f, 1.05f},
    {"PlantBoss_3", "MissielLaunch", "Missiles/Gunpoint (4)", 1.1f, 1.2f},
    {"PlantBoss_3", "MissielLaunch", "Missiles/Gunpoint (5)", 1.25f, 1.35f},
    {"PlantBoss_3", "DaiSeitsuSamOroshi", "Root/HandFront/SpellCardShoot", 0.8f, 1.2f},
    {"PlantBoss_3", "DaiSeitsuSamOroshi", "Hurrican/Rotator/Shooter", 0.8f, 2.8f},
    {"PlantBoss_3", "DaiSeitsuSamOroshi", "Hurrican/Rotator/ShooterBack", 0.8f, 2.8f},
    {"PlantBoss_3", "SpellCardLoop", "SpellArmNodeShooter", 0.5f, 2.9f},
    {"PlantBoss_3", "SpellCardLoop", "SpellArmNodeShooter2", 0.5f, 2.9f},
    {"PlantBoss_3", "SpellCardLoop", "Hurrican/Rotator/Shooter", 0.5f, 1.7f},
    {"PlantBoss_3", "SpellCardLoop", "Hurrican/Rotator/ShooterBack", 1.7f, 2.9f},
    {"PlantBoss_3", "SpellCardLoopFall", "SpellArmNodeShooter", 0.6f, 4.7f},
    {"PlantBoss_3", "SpellCardLoopFall", "SpellArmNodeShooter2", 0.6f, 4.7f},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandFront/Fist", 0.6f, 2.4f},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandFront/SpellCardShoot", 1.1f, 1.7f},
    {"PlantBoss_3", "SpellCardLoopFall", "MarkFront", 1, 1.6f},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandFront/SpellCardFall", 1.6f, 2},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandBack/Fist", 2.2f, 4},
    {"PlantBoss_3", "SpellCardLoopFall", "MarkBack", 2.6f, 3.2f},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandBack/SpellCardFall (1)", 3.2f, 3.6f},
    {"PlantBoss_1", "BeammmmMuuuuuLoop", "Root/[RotatingRoot]", 0, 1.6f},
    {"PlantBoss_1", "BeammmmMuuuuuLoop", "Root/[RotatingRoot]/Beam", 0.8f, 1.6f},
    {"PlantBoss_1", "BeammmmMuuuuuLoop", "Root/Shoot", 0.8f, 1.6f},

    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 0.5f, 0.55f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 0.6f, 0.65f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 0.7f, 0.75f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 0.8f, 0.85f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 0.9f, 0.95f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 1.0f, 1.05f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 1.1f, 1.15f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 1.2f, 1.25f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 1.3f, 1.35f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 1.4f, 1.45f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 1.5f, 1.55f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 1.6f, 1.65f},
    {"Shawama", "Shoot_0", "Shoot_0_Gunpoint", 1.7f, 1.75f},
    {"Shawama", "SpellCard_3", "VolleyMark", 0.4f, 2},
};

constexpr AttackCall kCalls[] = {
    {"WangCaiEx", "Telport", "Telport", 0.1f},  // he gives his sign there
    {"WangCaiEx", "CustomActions_1", "TelportToHeroTop", 0.1f},
    {"WangCaiEx", "CustomActions_1", "BulletCircleBlade", 0.9f},
    {"WangCaiEx", "CustomActions_1", "BulletCircleBlade_Stop", 1.4f},
    {"WangCaiEx", "CustomActions_1", "TelportAway", 2.3f},
    {"WangCaiEx", "CustomActions_2", "CustomAction2_DashStart", 0.6f},
    {"WangCaiEx", "SpellCard_Slash_Start", "SpellCard_1_Telport", 0.1f},
};

constexpr float kFloor = -0.17f;  // below whoever stands on it
constexpr Vec2 kRoom{8.6f, 5};
constexpr Vec2 kMouth{0, 0.5f};  // of Shawama
constexpr AttackPart kParts[] = {
    // A sword reaches farther than they do.
    {"SpearCorn", "Melee_callback", {0.35f, 0}, {}, {0.5f, 0.3f}},
    {"SpearCorn", "MeleeSpearStorm_callback", {0.35f, 0}, {}, {0.5f, 0.3f}},
    {"SpearCorn", "Melee_Range", {0.35f, 0}, {}, {0.3f, 0.5f}},
    {"SpearCorn", "Melee_RangeBig", {0.35f, 0}, {}, {0.3f, 0.5f}},
    {"Tomato", "Melee_callback", {0.35f, 0}, {}, {0.5f, 0.35f}},
    {"Tomato", "Melee_Range", {0.4f, 0}, {}, {0.4f, 0.5f}},
    {"Tomato", "Throw_Range", {0.4f, 0}, {}, {0.4f, 0.5f}},
    {"Tomato", "Spine_Range", {0.4f, 0}, {}, {0.3f, 0.5f}},
    {"Tomato", "SpinginAxe", {0.4f, 0}, {}, {0.5f, 0.35f}},
    {"Tomato", "Spine_callback", {0.1f, 0}, {}, {0.5f, 0.35f}},
    {"Ruin_Angel", "OpenWingAttack", {0, -0.2f}, {}, {1.1f, 1.1f}},  // she appears a little above him
    {"Desert_SweetPotato", "MainSprite/tentacleShoot", {0.7f, 0}},
    {"Desert_SweetPotato", "MainSprite/tentacleShoot2", {1.3f, 0}},
    {"Desert_SweetPotato", "MainSprite/tentacleShoot3", {1.9f, 0}},
    {"Desert_SweetPotato", "MainSprite/tentacleShoot4", {2.5f, 0}},
    {"Desert_Cactus", "MainSprite/CastSandBullet01", {0.7f, 0}},
    {"Desert_Cactus", "MainSprite/CastSandBullet02", {1.4f, 0}},
    {"Desert_Cactus", "MainSprite/CastSandBullet03", {2.1f, 0}},
    {"Leech", "StickTo", {0.15f, 0}},
    // Its shots push him away: near enough, it pinches.
    {"Lake_Crawfish", "Shoot_Range", {2.05f, 0}, {}, {2.3f, 2.4f}},
    {"Lake_Crawfish", "Shoot02_Range", {2.05f, 0}, {}, {2.3f, 2.4f}},
    // Those behind leave him alone until he comes for them.
    {"Rambroccoli", "ShootArrow_Range", {0.7f, 0}, {}, {1, 1}},
    {"Rambroccoli", "ShootArrowEXP_Range", {0.7f, 0}, {}, {1, 1}},
    {"Rambroccoli", "ShootArrow02_Range", {0.7f, 0}, {}, {1, 1}},
    {"RedHotChiliPepper", "Cast_Range", {0.5f, 0}, {}, {0.6f, 0.8f}},
    {"RedHotChiliPepper", "Throw_Range", {0.5f, 0}, {}, {0.6f, 0.8f}},
    {"Ruin_Cleric", "Global_Range", {0, 0.8f}, {}, kRoom},  // he hovers with his chest before the hero
    {"Ruin_Cleric", "Throw_L_callback", {0.5f, 0.6f}},
    {"Ruin_Cleric", "Throw_R_callback", {-0.5f, 0.6f}},
    {"Coneboss", "[SawEmit]", {0.5f, 0.6f}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneHandLeft", {0.4f, 0.7f}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneGunTarget", {}, "boss/aim"},  // who keeps moving is ahead of it
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneGunRight/GunPoint", {0.5f, 0.9f}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneGunLeft/GunPoint (1)", {0.4f, 1}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback", {-0.4f, 1}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (1)", {-0.4f, 1}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (2)", {-0.4f, 1}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (3)", {-0.4f, 1}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (4)", {-0.4f, 1}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (5)", {-0.4f, 1}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (6)", {-0.4f, 1}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (7)", {-0.4f, 1}},
    {"Coneboss", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback (8)", {-0.4f, 1}},
    {"Coneboss", "TurnBackRange", {-2.3f, 0}, {}, {4, 3}},
    {"Coneboss", "DontJumpRange", {0, 0}, {}, {5, 4}},
    {"SimmerBoss", "SummonRichter", {1.2f, 0}},
    {"Richter", "Cuisine", {-0.45f, 0.32f}, "dish/AxeMasterRecipe"},  // he changes the picture
    // Above him stands what he has eaten.
    {"Richter", "Hand/Weapon/FireStaff/WeaponFX/SharpBuff", {-0.5f, 0.95f}, "worn/WeaknessSpot_Sign"},
    {"Richter", "Mask/HappyBuff", {-0.3f, 0.95f}, "worn/SwimFastRecipe_Sign"},
    {"Richter", "Mask/ToadBuff", {-0.1f, 0.95f}, "worn/PoisonMasterRecipe_Sign"},
    {"Richter", "Hand/Weapon/FireStaff/WeaponFX/FxCharge2", {0.1f, 0.95f}, "worn/ExplodeHandRecipe_Sign"},
    {"Richter", "Mask/OXBuff", {0.3f, 0.95f}, "worn/DashingAttackRecipe_Sign"},
    {"Richter", "Mask/SniperBuff", {0.5f, 0.95f}, "worn/QuickDraw_Sign"},
    {"Richter", "Shield/Sprite/DamagerReciever", {0.45f, 0.4f}, "worn/WaterShieldRecipe_Shield"},
    {"SimmerBoss", "SpellCard00Emit", {0.3f, 0.3f}},
    {"SimmerBoss", "MainSprite/SpellCard00Emit Slash", {0.6f, 0.3f}},
    {"SimmerBoss", "SpellDash", {0.5f, 0.2f}},
    {"SimmerBoss", "SpellDashExplode", {0, 0.3f}},
    {"SimmerBoss", "SpellCardLastEmit", {0, 0.3f}},
    {"SimmerBoss", "SpellCardLastEmitBurst", {0, 0.3f}},
    {"Lab_DroneBoss", "[SpellStart]", {-0.9f, kFloor + 0.2f}},
    {"MeatTurret", "[spellCardEmit]", {0, 1.1f}},  // balloons rise from his top, over who strikes him
    {"MeatTurret", "Cast_callback", {0, 1.2f}, {}, {0.7f, 0.7f}},  // and so does the wheel
    // from afar he shoots now and then, and comes closer in between
    {"PlantBoss", "Shoot3_Range", {3.8f, 0}, {}, {1.8f, 2.4f}},
    {"PlantBoss", "Shoot2_Range", {2.5f, 0}, {}, {0.8f, 2.4f}},
    {"PlantBoss", "Shoot1_Range", {1.8f, 0}, {}, {0.6f, 2.4f}},
    {"PlantBoss_1", "Root/Shoot", {0.5f, 0.87f}},
    {"PlantBoss_1", "Root/[RotatingRoot]", {0.5f, 0.87f}},
    {"PlantBoss_1", "Root/[RotatingRoot]/Beam", {}, {}, {8, 0.1f}},  // into each corner
    {"PlantBoss_2", "Root/SpellCardBulletEmitter", {0, 0.5f}},
    {"PlantBoss_2", "Root/SpellCardFinalBullet", {0, 0.5f}},
    {"PlantBoss_3", "Root/Body/ShoulderFront", {0.3f, 0.4f}},
    {"PlantBoss_3", "Root/Body/ShoulderBack", {-0.3f, 0.4f}},
    {"PlantBoss_3", "Root/HandFront", {0.3f, 0.4f}},
    {"PlantBoss_3", "Root/HandBack", {-0.3f, 0.4f}},
    {"PlantBoss_3", "Root/HandFront/AttackTrigger", {}, "boss/plant_boss/fist", {0.35f, 0.35f}},
    {"PlantBoss_3", "Root/HandBack/AttackTrigger", {}, "boss/plant_boss/fist", {0.35f, 0.35f}},
    {"PlantBoss_3", "Root/HandFront/SpellCardShoot", {}, "boss/plant_boss/fist", {0.35f, 0.35f}},
    {"PlantBoss_3", "Root/HandFront/Fist", {}, "boss/plant_boss/fist"},
    {"PlantBoss_3", "Root/HandBack/Fist", {}, "boss/plant_boss/fist"},
    {"PlantBoss_3", "MarkFront", {2.2f, kFloor}, "boss/mark_up"},
    {"PlantBoss_3", "MarkBack", {-2.2f, kFloor}, "boss/mark_up"},
    {"PlantBoss_3", "Hurrican/Rotator/Shooter", {1, 0}},
    {"PlantBoss_3", "Hurrican/Rotator/ShooterBack", {-1, 0}},
    {"PlantBoss_3", "SpellArmNodeShooter", {0.3f, 0.6f}},
    {"PlantBoss_3", "SpellArmNodeShooter2", {-0.3f, 0.6f}},
    {"PlantBoss_3", "Missiles/Gunpoint", {-0.3f, 0.7f}},
    {"PlantBoss_3", "Missiles/Gunpoint (1)", {-0.18f, 0.75f}},
    {"PlantBoss_3", "Missiles/Gunpoint (2)", {-0.06f, 0.8f}},
    {"PlantBoss_3", "Missiles/Gunpoint (3)", {0.06f, 0.8f}},
    {"PlantBoss_3", "Missiles/Gunpoint (4)", {0.18f, 0.75f}},
    {"PlantBoss_3", "Missiles/Gunpoint (5)", {0.3f, 0.7f}},

    {"BossGrillEx", "HandRotationRoot", {0.3f, 0.8f}},
    {"BossGrillEx", "HandRotationRoot/Gunpoint", {0.45f, 0}},
    {"BossGrillEx", "HandRotationRoot/Gunpoint/[Keyd]Shoot (1)", {0, 0}},
    {"BossGrillEx", "LasterStartPoint", {0.2f, 0.9f}},
    {"BossGrillEx", "[FireOrbKeyed]", {0, 0.8f}},
    {"BossGrillEx", "[Keyed]HellBurst", {0, 0.8f}},
    {"BossGrillEx", "MachineGunRange", {}, {}, kRoom},  // he floats above whom he shoots at

    {"WangCaiEx", "SpellCard_0", {0, 0.6f}},
    {"WangCaiEx", "SpellCard_0_Emit", {0, 0.6f}},
    {"WangCaiEx", "SpellCard_1", {0, 0.5f}},
    {"WangCaiEx", "SlopeSlashStart", {-1.6f, 1.9f}},
    {"WangCaiEx", "SlopeSlashEnd", {1.6f, 0.1f}},
    {"WangCaiEx", "Stand/BigBullet", {0, 1}},
    {"WangCaiEx", "Stand/BigBullet/Point0", {-1.8f, 0}},
    {"WangCaiEx", "Stand/BigBullet/Point1", {-1.2f, 0.4f}},
    {"WangCaiEx", "Stand/BigBullet/Point2", {-0.6f, 0.7f}},
    {"WangCaiEx", "Stand/BigBullet/Point3", {0, 0.8f}},
    {"WangCaiEx", "Stand/BigBullet/Point4", {0.6f, 0.7f}},
    {"WangCaiEx", "Stand/BigBullet/Point5", {1.2f, 0.4f}},
    {"WangCaiEx", "Stand/BigBullet/Point6", {1.8f, 0}},

    {"VineGolemEx", "Dash_0_Attack", {0, 0.2f}, {}, {1.3f, 0.74f}},  // a jump clears him
    {"VineGolemEx", "Dash_1_Attack", {0, 0.2f}, {}, {1.3f, 0.74f}},
    {"VineGolemEx", "Dash_0_AttackRange", {0, 0.4f}},
    {"VineGolemEx", "Shoot_0_Gunpoint", {0.2f, 1.4f}},
    {"VineGolemEx", "Shoot_1_Gunpoint", {0.5f, 0.1f}},
    {"VineGolemEx", "SpellCard_0_GunPoint", {0.6f, 0.1f}},  // the fist on the floor
    {"VineGolemEx", "[SpellCard_1]", {0, 0.1f}},
    {"VineGolemEx", "[SpellCard_2]", {0, 0.7f}},
    {"VineGolemEx", "[SpellCard_2]/Right", {0.3f, 0}},
    {"VineGolemEx", "[SpellCard_2]/Top", {0, 0.3f}},
    {"VineGolemEx", "[SpellCard_2]/Left", {-0.3f, 0}},
    {"VineGolemEx", "[SpellCard_2]/Bottom", {0, -0.3f}},

    {"Shawama", "Melee_0_Range", {1.1f, 0.7f}, {}, {2, 1.6f}},  // planks and jumps, not the floor
    {"Shawama", "Melee_1_Range", {0, 0.7f}, {}, {3.2f, 1.6f}},
    {"Shawama", "Melee_0_Attack", {1, 0.9f}, {}, {1.6f, 1.6f}},
    {"Shawama", "Melee_1_Attack", {0, 0.9f}, {}, {3, 1.6f}},
    {"Lab_DroneBoss", "Cast01_Range", {0, 1.5f}, {}, kRoom},  // her silver comes up through planks
    {"Shawama", "Shoot_0_Range", {}, {}, kRoom},
    {"Shawama", "Shoot_1_Range", {}, {}, kRoom},
    {"Shawama", "Shoot_2_Range", {}, {}, kRoom},
    {"Shawama", "Shoot_0_Gunpoint", kMouth},
    {"Shawama", "Shoot_1_Gunpoint", kMouth},
    {"Shawama", "[keyed]MassSpit", kMouth},
    {"Shawama", "[SpellCard0]", kMouth},
    {"Shawama", "[SpellCard1]", kMouth},
    {"Shawama", "[SpellCard3]", kMouth},
    {"Shawama", "VolleyMark", {}, "boss/mark"},
};

// How large the boss is, from a clip's beginning to its end.
struct AttackSize {
    std::string_view Monster, Clip;
    float From, To;
};
constexpr AttackSize kSizes[] = {
    {"Lab_DroneBoss", "TransformToFlyingMode", 1, 0.55f},
    {"Lab_DroneBoss", "FlyingMode", 0.55f, 0.55f},
    {"Lab_DroneBoss", "TransformToBigMode", 0.55f, 1},
    {"Lab_DroneBoss", "SpellCard1", 1, 1},
    {"Lab_DroneBoss", "SpellCard2", 1, 1},
};

constexpr Vec2 kRail{0, 3.5f};  // of Shawama, above the picture

// A place and a turn at a moment of a clip.
struct AttackKey {
    std::string_view Monster, Clip, Part;
    float At;
    Vec2 Place;
    float Turn = 0;
};
constexpr AttackKey kKeys[] = {
    // the hands fly out and come back
    {"PlantBoss_3", "GetterArm", "Root/HandFront", 0.5f, {0.3f, 0.4f}},
    {"PlantBoss_3", "GetterArm", "Root/HandFront", 0.7f, {2.2f, 0.1f}},
    {"PlantBoss_3", "GetterArm", "Root/HandFront", 1, {0.3f, 0.4f}},
    {"PlantBoss_3", "GetterArm", "Root/HandBack", 0.5f, {-0.3f, 0.4f}},
    {"PlantBoss_3", "GetterArm", "Root/HandBack", 0.75f, {1.8f, 0.5f}},
    {"PlantBoss_3", "GetterArm", "Root/HandBack", 1, {-0.3f, 0.4f}},
    // thrown high, they come down beside him, one after the other
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandFront", 0.6f, {0.3f, 0.4f}},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandFront", 1.1f, {1.4f, 2.4f}},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandFront", 1.6f, {2.2f, 0}, -90},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandFront", 2, {2.2f, 0}, -90},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandFront", 2.4f, {0.3f, 0.4f}},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandBack", 2.2f, {-0.3f, 0.4f}},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandBack", 2.7f, {-1.4f, 2.4f}},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandBack", 3.2f, {-2.2f, 0}, -90},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandBack", 3.6f, {-2.2f, 0}, -90},
    {"PlantBoss_3", "SpellCardLoopFall", "Root/HandBack", 4, {-0.3f, 0.4f}},
    // a dish on his tray, which he lifts to his mouth
    {"Richter", "Eat", "Cuisine", 0, {-0.45f, 0.32f}},
    {"Richter", "Eat", "Cuisine", 0.2f, {-0.6f, 0.3f}},
    {"Richter", "Eat", "Cuisine", 0.45f, {-0.6f, 0.3f}},
    {"Richter", "Eat", "Cuisine", 0.6f, {-0.32f, 0.38f}},
    // four jets, which turn
    {"VineGolemEx", "SpellCard_2", "[SpellCard_2]", 0.8f, {0, 0.7f}},
    {"VineGolemEx", "SpellCard_2", "[SpellCard_2]", 2.8f, {0, 0.7f}, 40},
    // its tail above the ground, while its mouth is on him
    {"Leech", "Sucking", kStage, 0, {0, 0.2f}},
    // up at his rail, he slides down, and swings a little
    {"Shawama", "WaitsAtRail", kStage, 0, kRail},
    {"Shawama", "DropsFromRail", kStage, 0, kRail},
    {"Shawama", "DropsFromRail", kStage, 0.35f, {0, -0.25f}},
    {"Shawama", "DropsFromRail", kStage, 0.5f, {0, 0.12f}, 4},
    {"Shawama", "DropsFromRail", kStage, 0.6f, {}, -2},
    {"Shawama", "DropsFromRail", kStage, 0.7f, {}},
    // pillars of leaves go out and come back
    {"PlantBoss_3", "SpellCardLoop", "Hurrican/Rotator/Shooter", 0.5f, {0.7f, 0}},
    {"PlantBoss_3", "SpellCardLoop", "Hurrican/Rotator/Shooter", 1.1f, {1.7f, 0}},
    {"PlantBoss_3", "SpellCardLoop", "Hurrican/Rotator/Shooter", 1.7f, {0.7f, 0}},
    {"PlantBoss_3", "SpellCardLoop", "Hurrican/Rotator/ShooterBack", 1.7f, {-0.7f, 0}},
    {"PlantBoss_3", "SpellCardLoop", "Hurrican/Rotator/ShooterBack", 2.3f, {-1.7f, 0}},
    {"PlantBoss_3", "SpellCardLoop", "Hurrican/Rotator/ShooterBack", 2.9f, {-0.7f, 0}},
};

// Finds the rows of one monster and clip.
constexpr auto Belongs(std::string_view monster, std::string_view clip) {
    return [=](const auto& row) { return row.Monster == monster && row.Clip == clip; };
}

}  // namespace

std::vector<PosedPart> PosesOf(std::string_view figure) {
    std::vector<PosedPart> parts;
    std::ranges::copy_if(kPoses, std::back_inserter(parts),
                         [=](const PosedPart& part) { return part.Figure == figure; });
    return parts;
}

std::vector<PosedPart> PosesOf(std::string_view figure, std::string_view monster, std::string_view clip) {
    std::vector<PosedPart> parts = PosesOf(figure);
    for (const AttackSign& own : kSigns | std::views::filter(Belongs(monster, clip))) {
        const auto part = std::ranges::find(parts, own.Part, &PosedPart::Part);
        if (part != parts.end()) {
            part->Sign = own.Sign;
        }
    }
    return parts;
}

const AttackTiming* AttackTimingOf(std::string_view monster, std::string_view clip) {
    const auto found = std::ranges::find_if(kTimings, Belongs(monster, clip));
    return found == std::end(kTimings) ? nullptr : found;
}

bool EverPants(std::string_view monster) {
    return std::ranges::any_of(kTimings, [=](const AttackTiming& timing) {
        return timing.Monster == monster && timing.Manner == Pants;
    });
}

std::vector<AttackMoment> MomentsOf(std::string_view monster, std::string_view clip) {
    std::vector<AttackMoment> found;
    std::ranges::copy_if(kMoments, std::back_inserter(found), Belongs(monster, clip));
    return found;
}

std::vector<AttackCall> CallsOf(std::string_view monster, std::string_view clip) {
    std::vector<AttackCall> found;
    std::ranges::copy_if(kCalls, std::back_inserter(found), Belongs(monster, clip));
    return found;
}

std::string_view ClipThatTimes(std::string_view monster, std::string_view part) {
    const auto found = std::ranges::find_if(kMoments, [=](const AttackMoment& moment) {
        return moment.Monster == monster && moment.Part == part;
    });
    return found == std::end(kMoments) ? std::string_view() : found->Clip;
}

const AttackPart* AttackPartOf(std::string_view monster, std::string_view part) {
    const auto found = std::ranges::find_if(
        kParts, [=](const AttackPart& row) { return row.Monster == monster && row.Part == part; });
    return found == std::end(kParts) ? nullptr : found;
}

std::vector<AttackPart> PartsOf(std::string_view monster) {
    std::vector<AttackPart> parts;
    std::ranges::copy_if(kParts, std::back_inserter(parts),
                         [=](const AttackPart& part) { return part.Monster == monster; });
    return parts;
}

void MoveParts(host::Clip& clip, std::string_view monster) {
    std::map<std::string_view, std::pair<std::vector<host::Key<Vec2>>, std::vector<host::Key<float>>>> ways;
    for (const AttackKey& key : kKeys | std::views::filter(Belongs(monster, clip.Name()))) {
        auto& [places, turns] = ways[key.Part];
        places.push_back({key.At, key.Place});
        turns.push_back({key.At, key.Turn});
    }
    for (const auto& [part, way] : ways) {
        clip.Move(part, way.first).Turn(part, way.second);
    }
    for (const AttackSize& size : kSizes | std::views::filter(Belongs(monster, clip.Name()))) {
        clip.Scale(kStage, {{0, {size.From, size.From}}, {0.4f, {size.To, size.To}}});
    }
}

void PoseParts(host::Clip& clip, std::span<const PosedPart> parts, float sign, float hit, float weak,
               float end) {
    constexpr float kDraws = 0.2f, kStrikes = 0.04f;  // seconds from pose to pose
    for (const PosedPart& part : parts) {
        const std::string path = std::string(kPose) + "/" + std::string(part.Part);
        std::vector<host::Key<Vec2>> places;
        std::vector<host::Key<float>> turns;
        const auto show = [&](float at, const PosedPart::At& pose) {
            places.push_back({at, pose.Place / host::kPointsPerUnit});
            turns.push_back({at, pose.Turn});
        };
        const host::Picture* usual = part.Picture.empty() ? nullptr : host::FindPicture(part.Picture);
        std::vector<host::Key<const host::Picture*>> faces{{0, usual}};
        const auto change = [&](float from, float to, std::string_view picture) {
            if (!picture.empty()) {
                faces.push_back({from, host::FindPicture(picture)});
                faces.push_back({to, usual});
            }
        };
        show(0, part.Rest);
        if (hit > sign) {
            show(sign, part.Rest);
            show(std::min(sign + kDraws, hit), part.Sign);
            show(hit, part.Sign);
            show(hit + kStrikes, part.Rest);
            change(sign, hit + kStrikes, part.SignPicture);
        }
        if (end > weak) {
            show(weak, part.Rest);
            show(weak + 0.1f, part.Weak);
            show(end - kDraws, part.Weak);
            change(weak, end - kDraws, part.WeakPicture);
        }
        show(end, part.Rest);
        clip.Move(path, places).Turn(path, turns);
        if (usual) {
            clip.Drive(path, &host::Sprite::Image, faces);
        }
    }
}

}  // namespace content
