#include "content/stages/stage_extras.h"

#include <algorithm>
#include <map>
#include <string>
#include <vector>

#include "content/paper/figure.h"
#include "content/people/runs_off.h"
#include "content/people/whereabouts.h"
#include "content/stages/stage_parts.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/base/log.h"
#include "host/drawing/sprite.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

// What a person or a thing does in one state of a scene (see `Cue`). In a state without a row of its own in
// `kCues`, the person or thing stays as the previous row has left it.
enum class Act {
    Is,     // is there from the beginning
    Pops,   // pops up from the ground
    Drops,  // drops from above
    Looms,  // slowly rises out of the ground
    Comes,  // comes from the right
    Joins,  // comes from the left
    Trembles,
    Stamps,  // stamps on the ground again and again, until the figure with `Grows` has its full size
    Grows,   // comes out of the ground, and gets larger at each stamp
    Feeds,   // comes out of the ground, and hops into the figure with `Grows`; then the next one comes
    Dims,    // makes the scene darker at each stamp, as a sign of danger
    TriesLegs,
    Lies,
    Stands,
    Topples,  // falls over when a wave passes

    // After each of the following actions the person or thing is no longer there:
    Goes,     // walks away to the right, a moment after the last words
    Runs,     // runs away to the right, while the others still speak
    IsTaken,  // the person to the right of the thing takes it away
    Rises,    // rises out of view
    Sinks,    // sinks into the ground
    // a wave that comes from the right and hits everybody, again and again, until the friends have driven it
    // away
    Rushes,
    // a spark that shows each blow of the friends against this wave, because the fight is in the dark
    Strikes,
    Flashes,  // the darkness in that fight; it gets weaker at each blow, and is gone after the last one
    GivesUp,  // the same as Sinks, but not before that fight is won
    Bursts,   // bursts into smoke; the script spawns a monster at the same time
    IsGone,
};
bool IsThereAfter(Act act) {
    return act < Act::Goes;
}

// One row of a scene in the story. When the actor at `Path` plays `State`, the figure with this image does
// the given action. If `State` is empty, the row is for the time before the scene begins. `Place` is on the
// ground, relative to the actor.
struct Cue {
    std::string_view Stage, Path, State;
    const char* Picture;
    Vec2 Place;
    Act Does;
};

constexpr std::string_view kHouse = "_Chpt02_03_GrillHouse", kTown = "_Chpt02_04_PlantRebel",
                           kLab = "_Chpt02_09_DroneLab", kLab2 = "_Chpt02_10_DroneLab_2",
                           kOffice = "_Chpt02_12_DroneLab_NickleRoom", kVillage = "_Chpt02_13_SnowLand",
                           kReserve = "_Chpt02_14_SnowLand_2", kBase = "_Chpt02_15_SnowLand_Base",
                           kRuin = "_Chpt03_00_DeepRuin_1", kSands = "_Chpt03_05_Desert_2",
                           kZhang = "_Chpt03_07_UncleZsOffice", kWarp = "_Chpt03_08_TheWarp",
                           kSiege = "_Chpt03_towerDefence", kCapital = "_Chpt03_09_BeforeFinalBoss";
constexpr std::string_view kBed = "Chpt2_TalkingTrigger/StartingPerformance",
                           kRebels = "PlantRebel_TalkingTrigger/StartingPerformance",
                           kShowUp = "PlantRebel_SimmerShowUP/StartingPerformance",
                           kScreen = "DroneLab_TalkingTrigger/StartingPerformance_Lab",
                           kLabGrill = "DroneLab_TalkingTrigger/LabStartGrillIdle",
                           kLabSimmer = "DroneLab_TalkingTrigger/LabStartSimmerIdle",
                           kWallSimmer = "DroneNickelCutScene/LabStartSimmerIdle",
                           kHand = "RedHand/RedHandFx", kPutrid = "PutridCasting/PutridShowsUp",
                           kPeeled = "_Chpt03_Desert02Putrid/Tin", kTin = "_Chpt03_Desert02Putrid02/Cook",
                           kDoom = "_Chpt03_OfficeCutScene/DoomDebut", kHelp = "ReenForcePerformance";
constexpr std::string_view kBurntShard = "SnowLandSimmerSoulFragment04/StartingPerformance_Snow",
                           kRainShard = "SnowLandSimmerSoulFragment05/StartingPerformance_Snow",
                           kBookShard = "SnowLandSimmerSoulFragment06/StartingPerformance_Snow";
constexpr std::string_view kTaken = "Snow_SoulShardCollected", kGone = "Snow_SoulShardGone",
                           kOver = "SnowStartCutSceneEnd";

// The position of the guest who comes at the end of the siege, relative to the actor. The guest is in
// the air, because on the ground the hero would cover the guest during their talk.
constexpr Vec2 kOverHead{0, 1.7f};  // so high above the ground that the guest doesn't cover the prompt

constexpr const char* kOutside = "prop/capital_dunes";

// The place of the figure with `Act::Grows`, relative to the actor, and how far from it those with
// `Act::Feeds` come out of the ground. In units.
constexpr float kGrowingX = 2.3f, kFeedingDistance = 2.1f;

const Cue kCues[] = {
    // Half of Grill is in bed, in ice that has to thaw. The other half comes when the others speak about it.
    {kHouse, kBed, "", "npc/grill_revived/half", {1.6f, 0}, Act::Lies},
    {kHouse, kBed, "", "stage/thawing_ice", {1.6f, 0}, Act::Is},
    {kHouse, kBed, "Thaws", "npc/grill_revived/half", {1.6f, 0}, Act::Lies},
    {kHouse, kBed, "Thaws", "stage/thawing_ice", {1.6f, 0}, Act::Sinks},
    {kHouse, kBed, "GrillRevive", "npc/grill_revived/half", {1.6f, 0}, Act::Trembles},
    {kHouse, kBed, "GrillRevive02", "npc/grill_revived/half", {1.6f, 0}, Act::Stands},
    {kHouse, kBed, "Legs come", "prop/thawed_legs", {1.08f, 0}, Act::Drops},
    {kHouse, kBed, "Legs fit", "prop/thawed_legs", {1.6f, 0}, Act::Is},
    {kHouse, kBed, "Legs fit", "npc/grill_revived/half", {1.6f, 0.2f}, Act::Is},
    {kHouse, kBed, "GrillRevive03", "prop/thawed_legs", {}, Act::IsGone},
    {kHouse, kBed, "GrillRevive03", "npc/grill_revived/half", {}, Act::IsGone},
    {kHouse, kBed, "GrillRevive03", "npc/grill_revived", {1.6f, 0}, Act::TriesLegs},
    {kHouse, kBed, "GrillReviveed", "npc/grill_revived", {}, Act::IsGone},
    {kHouse, kBed, "GrillReviveed", "npc/grill_revived/half", {}, Act::IsGone},

    {kTown, kRebels, "ConeRebelCutscene", "npc/cone", {2, 0}, Act::Comes},
    {kTown, kRebels, "ConeRebelCutscene", "npc/carrot", {2.8f, 0}, Act::Comes},
    {kTown, kRebels, "ConeRebelCutsceneEnd", "npc/cone", {2, 0}, Act::Goes},
    {kTown, kRebels, "ConeRebelCutsceneEnd", "npc/carrot", {2.8f, 0}, Act::Goes},
    {kTown, kRebels, "ConeRebelTalked", "npc/cone", {}, Act::IsGone},
    {kTown, kRebels, "ConeRebelTalked", "npc/carrot", {}, Act::IsGone},
    // Simmer and Grill come from the left, because there is a wall on the right.
    {kTown, kShowUp, "PlantRebelSimmerShowUP", "npc/simmer", {1.6f, 0}, Act::Joins},
    {kTown, kShowUp, "PlantRebelGrillShowUp", "npc/grill", {2.5f, 0}, Act::Joins},
    {kTown, kShowUp, "PlantRebelSimmerLeave", "npc/simmer", {1.6f, 0}, Act::Goes},
    {kTown, kShowUp, "PlantRebelSimmerLeave", "npc/grill", {2.5f, 0}, Act::Goes},

    // Nickle speaks on a screen. Two friends leave as soon as there is work to do.
    {kLab, kScreen, "", "prop/laboratory_screen", {0.9f, 1.8f}, Act::Is},
    {kLab, kScreen, "DroneLabNickleIdle", "npc/screen/nickle", {0.9f, 1.8f}, Act::Is},
    {kLab, kScreen, "DroneLabNickleStart", "npc/screen/nickle", {0.9f, 1.8f}, Act::Trembles},
    {kLab, kScreen, "DroneLabNickleStart", "prop/laboratory_screen", {0.9f, 1.8f}, Act::Trembles},
    {kLab, kScreen, "DroneLabNickleFade", "npc/screen/nickle", {0.9f, 1.8f}, Act::IsGone},
    {kLab, kLabGrill, "", "npc/grill", {1.7f, 0}, Act::Is},
    {kLab, kLabGrill, "GrillNPC_fade", "npc/grill", {1.7f, 0}, Act::Goes},
    {kLab, kLabSimmer, "", "npc/simmer_work", {1.1f, 0}, Act::Is},
    {kLab, kLabSimmer, "SimmerWorkingFade", "npc/simmer_work", {1.1f, 0}, Act::Goes},
    // The computer that guards the doors stays beside them. Each door opens when the computer has finished
    // speaking.
    {kLab2, "LabDoorBarrier01/StartingPerformance", "", "npc/computer", {0.7f, 0}, Act::Is},
    {kLab2, "LabDoorBarrier02/StartingPerformance", "", "npc/computer", {0.25f, 0}, Act::Is},
    {kLab2, "LabDoorBarrier01/StartingPerformance", "", "stage/lab_door", {2.5f, 0}, Act::Is},
    {kLab2,
     "LabDoorBarrier01/StartingPerformance",
     "LabDoorBarrierOpen",
     "stage/lab_door",
     {2.5f, 0},
     Act::Trembles},
    {kLab2, "LabDoorBarrier01/StartingPerformance", "Lets pass", "stage/lab_door", {2.5f, 0}, Act::Rises},
    {kLab2,
     "LabDoorBarrier01/StartingPerformance",
     "LabDoorBarrierOpened",
     "stage/lab_door",
     {},
     Act::IsGone},
    {kLab2, "LabDoorBarrier02/StartingPerformance", "", "stage/lab_door", {0.8f, 0}, Act::Is},
    {kLab2,
     "LabDoorBarrier02/StartingPerformance",
     "LabDoorBarrierOpen",
     "stage/lab_door",
     {0.8f, 0},
     Act::Trembles},
    {kLab2, "LabDoorBarrier02/StartingPerformance", "Lets pass", "stage/lab_door", {0.8f, 0}, Act::Rises},
    {kLab2,
     "LabDoorBarrier02/StartingPerformance",
     "LabDoorBarrierOpened",
     "stage/lab_door",
     {},
     Act::IsGone},
    // Simmer comes when the others ask where she is, and leaves before the talk has ended.
    {kOffice, kWallSimmer, "Comes", "npc/simmer_work", {1.1f, 0}, Act::Joins},
    {kOffice, kWallSimmer, "Leaves", "npc/simmer_work", {1.1f, 0}, Act::Runs},
    {kOffice, kWallSimmer, "SimmerWorkingFade", "npc/simmer_work", {}, Act::IsGone},

    // The hero collects the splinters of Simmer's soul.
    {kVillage, "SnowlandSkeleton/StartingPerformance_Snow", "", "npc/grill", {0.75f, 0}, Act::Is},
    {kVillage, "SnowlandSkeleton/StartingPerformance_Snow", "", "npc/yating", {1.4f, 0}, Act::Is},
    {kVillage, "SnowlandSkeleton/StartingPerformance_Snow", kOver, "npc/grill", {0.75f, 0}, Act::Goes},
    {kVillage, "SnowlandSkeleton/StartingPerformance_Snow", kOver, "npc/yating", {1.4f, 0}, Act::Goes},
    {kVillage, "SnowlandSoulShard_1/StartingPerformance_Snow", "", "prop/soul_shard", {}, Act::Is},
    {kVillage, "SnowlandSoulShard_1/StartingPerformance_Snow", kTaken, "prop/soul_shard", {}, Act::Rises},
    {kVillage, "SnowlandSoulShard_1/StartingPerformance_Snow", kGone, "prop/soul_shard", {}, Act::IsGone},
    {kVillage, "SnowlandSoulShard_2/StartingPerformance_Snow", "", "prop/soul_shard", {}, Act::Is},
    {kVillage, "SnowlandSoulShard_2/StartingPerformance_Snow", kTaken, "prop/soul_shard", {}, Act::Rises},
    {kVillage, "SnowlandSoulShard_2/StartingPerformance_Snow", kGone, "prop/soul_shard", {}, Act::IsGone},
    {kReserve, kBurntShard, "", "prop/soul_shard", {}, Act::Is},
    {kReserve, kBurntShard, kTaken, "prop/soul_shard", {}, Act::IsTaken},
    {kReserve, kBurntShard, kGone, "prop/soul_shard", {}, Act::IsGone},
    {kReserve, kRainShard, "", "prop/soul_shard", {}, Act::Is},
    {kReserve, kRainShard, kTaken, "prop/soul_shard", {}, Act::IsTaken},
    {kReserve, kRainShard, kGone, "prop/soul_shard", {}, Act::IsGone},
    {kReserve, kBookShard, "", "prop/soul_shard", {}, Act::Is},
    {kReserve, kBookShard, kTaken, "prop/soul_shard", {}, Act::Rises},
    {kReserve, kBookShard, kOver, "prop/soul_shard", {}, Act::IsGone},
    {kReserve, "SnowLandSimmerSoulFragment07/StartingPerformance_Snow", "", "prop/soul_shard", {}, Act::Is},
    {kReserve,
     "SnowLandSimmerSoulFragment07/StartingPerformance_Snow",
     kTaken,
     "prop/soul_shard",
     {},
     Act::Rises},
    {kReserve,
     "SnowLandSimmerSoulFragment07/StartingPerformance_Snow",
     kOver,
     "prop/soul_shard",
     {},
     Act::IsGone},
    // Grill is with the hero when he finds these splinters of Simmer's soul.
    {kReserve, kBurntShard, "", "npc/grill", {0.75f, 0}, Act::Is},
    {kReserve, kBurntShard, kTaken, "npc/grill", {0.75f, 0}, Act::Goes},
    {kReserve, kBurntShard, kGone, "npc/grill", {}, Act::IsGone},
    {kReserve, kRainShard, "", "npc/grill", {0.75f, 0}, Act::Is},
    {kReserve, kRainShard, kTaken, "npc/grill", {0.75f, 0}, Act::Goes},
    {kReserve, kRainShard, kGone, "npc/grill", {}, Act::IsGone},
    {kReserve, kBookShard, "", "npc/grill", {0.5f, 0}, Act::Is},
    {kReserve, kBookShard, kTaken, "npc/grill", {0.5f, 0}, Act::Goes},
    {kReserve, kBookShard, kOver, "npc/grill", {}, Act::IsGone},
    // The recorder trembles as if it were answering, but it only plays a recording.
    {kBase, "SnowLandBase/StartingPerformance_SnowBase", "", "prop/laboratory_recorder", {1.3f, 0}, Act::Is},
    {kBase,
     "SnowLandBase/StartingPerformance_SnowBase",
     "SnowBaseEnd",
     "prop/laboratory_recorder",
     {1.3f, 0},
     Act::Trembles},

    // Putrid appears at the edge of the world.
    {kRuin, kHand, "RedHandAppear", "fx/rise_hand", {1.2f, 0}, Act::Pops},
    {kRuin, kPutrid, "PutridShowsUp-Test", "boss/putrid", {2.3f, 0}, Act::Looms},
    {kRuin, kPutrid, "PutridShowsUp-Test_2", "boss/putrid", {2.3f, 0}, Act::Stamps},
    {kRuin, kPutrid, "PutridShowsUp-Test_2", "npc/soul_loose", {kGrowingX, 0}, Act::Grows},
    {kRuin, kPutrid, "PutridShowsUp-Test_2", "npc/soul_man", {kGrowingX - kFeedingDistance, 0}, Act::Feeds},
    {kRuin, kPutrid, "PutridShowsUp-Test_2", "npc/soul_woman", {kGrowingX + kFeedingDistance, 0}, Act::Feeds},
    {kRuin, kPutrid, "PutridShowsUp-Test_2", "fx/dusk", {2.3f, 0}, Act::Dims},
    {kRuin, kPutrid, "PutridShowsUp_End", "boss/putrid", {2.3f, 0}, Act::Sinks},
    {kRuin, kPutrid, "PutridShowsUp_End", "fx/dusk", {}, Act::IsGone},
    {kRuin, kPutrid, "PutridShowsUp_End", "npc/soul_loose", {2.3f, 0}, Act::Bursts},
    {kRuin, kPutrid, "PutridShowsUp_End", "npc/soul_man", {}, Act::IsGone},
    {kRuin, kPutrid, "PutridShowsUp_End", "npc/soul_woman", {}, Act::IsGone},
    // A pineapple is in two parts. Simmer puts him together again.
    {kSands, kPeeled, "Parted", "prop/pineapple_tin", {1.05f, 0}, Act::Pops},
    {kSands, kPeeled, "Parted", "prop/pineapple_peel", {1.6f, 0}, Act::Pops},
    {kSands, kTin, "Found", "prop/pineapple_tin", {1.25f, 0}, Act::Pops},
    {kSands, kTin, "Found", "prop/pineapple_peel", {2.4f, 0}, Act::Pops},
    {kSands, kTin, "Comes", "prop/pineapple_tin", {1.25f, 0}, Act::Is},
    {kSands, kTin, "Comes", "prop/pineapple_peel", {2.4f, 0}, Act::Is},
    {kSands, kTin, "Comes", "npc/crying/simmer", {1.9f, 0}, Act::Comes},
    {kSands, kTin, "Opens", "prop/pineapple_tin", {}, Act::IsGone},
    {kSands, kTin, "Opens", "prop/pineapple_open", {1.25f, 0}, Act::Pops},
    {kSands, kTin, "Hugs", "prop/pineapple_open", {}, Act::IsGone},
    {kSands, kTin, "Hugs", "prop/pineapple_peel", {}, Act::IsGone},
    {kSands, kTin, "Hugs", "prop/pineapple_hug", {1.25f, 0}, Act::Pops},
    {kSands, kTin, "Leaves", "npc/crying/simmer", {1.9f, 0}, Act::Runs},
    // Putrid stamps outside while the friends prepare for the fight. Then, in the dark, a wave of sand
    // squares breaks the window, and knocks over a stool and a chair.
    {kZhang, kDoom, "", kOutside, {0.5f, 0}, Act::Is},
    {kZhang, kDoom, "", "prop/capital_stool", {-6.1f, 0}, Act::Is},
    {kZhang, kDoom, "", "prop/capital_chair", {-5.5f, 0}, Act::Is},
    // These rows come before the row for the darkness ("fx/dusk"), because the darkness must be drawn in
    // front of these things.
    {kZhang, kDoom, "", "prop/capital_broken_panes", {0.5f, 0}, Act::IsGone},
    {kZhang, kDoom, "Gifts", "prop/capital_gifts", {-2.4f, 0.4f}, Act::Drops},
    {kZhang, kDoom, "DoomStart", "boss/putrid", {0.5f, 1.4f}, Act::Stamps},
    {kZhang, kDoom, "DoomStart", "fx/dusk", {1.5f, 0}, Act::Dims},
    {kZhang, kDoom, "DoomEnd", "prop/capital_broken_panes", {0.5f, 0}, Act::Is},
    {kZhang, kDoom, "DoomEnd", "fx/sand_squares", {0, 0.9f}, Act::Rushes},
    {kZhang, kDoom, "DoomEnd", "prop/capital_stool", {-6.1f, 0}, Act::Topples},
    {kZhang, kDoom, "DoomEnd", "prop/capital_chair", {-5.5f, 0}, Act::Topples},
    {kZhang, kDoom, "DoomEnd", "fx/hit", {0, 0.4f}, Act::Strikes},
    {kZhang, kDoom, "DoomEnd", "boss/putrid", {0.5f, 1.4f}, Act::GivesUp},
    {kZhang, kDoom, "DoomEnd", "fx/dusk", {1.5f, 0}, Act::Flashes},
    {kZhang, kDoom, "DoomStart", "npc/nickle", {1.2f, 0}, Act::Joins},
    {kZhang, kDoom, "DoomStart", "npc/khamur", {0.6f, 0}, Act::Joins},
    {kSiege, kHelp, "Reenforce", "boss/plant_boss_blade", {}, Act::Drops},
    {kSiege, kHelp, "Reenforce", "npc/tomato", {1.2f, 0}, Act::Comes},
    {kSiege, kHelp, "Clear", "boss/plant_boss_blade", {}, Act::IsGone},
    {kSiege, kHelp, "Clear", "npc/tomato", {}, Act::IsGone},
    {kSiege, "TalkToExit/EndingDebut", "", "boss/plant_boss_blade", {3.25f, 0}, Act::Is},
    {kSiege, "TalkToExit/EndingDebut", "", "npc/simmer", {-1.6f, 0}, Act::Is},
    {kSiege, "TalkToExit/EndingDebut", "", "npc/grill", {-1.05f, 0}, Act::Is},
    {kSiege, "TalkToExit/EndingDebut", "", "npc/nickle", {0.6f, 0}, Act::Is},
    {kSiege, "TalkToExit/EndingDebut", "", "npc/khamur", {1.15f, 0}, Act::Is},
    {kSiege, "TalkToExit/EndingDebut", "", "npc/wei", {1.7f, 0}, Act::Is},
    {kSiege, "TalkToExit/EndingDebut", "", "npc/yating", {2.25f, 0}, Act::Is},
    {kSiege, "TalkToExit/EndingDebut", "", "npc/tomato", {2.75f, 0}, Act::Is},
    {kSiege, "TalkToExit/EndingDebut", "Is cooked", "npc/milk_tea", kOverHead, Act::Pops},
    {kSiege, "TalkToExit/EndingDebut", "TowerDefencePutridAppear", "prop/void_gate", {1.3f, 0}, Act::Pops},
    {kSiege, "TalkToExit/EndingDebut", "TowerDefenceEnd", "npc/milk_tea", kOverHead, Act::Rises},
    {kWarp, "OthrtowrldMessage/TheWarpExit", "TheWarpExit", "prop/void_door", {1.8f, 0}, Act::Pops},
    {kCapital, "ExitTail", "YieldToPutrid", "boss/putrid", {1.45f, 0}, Act::Pops},
};

constexpr float kMoveTime = 0.7f;                        // seconds in which a person comes or goes
constexpr float kTravelDistance = 6, kTravelHeight = 4;  // units
constexpr float kPauseAfterWords = 0.8f;                 // seconds between the last words and the walk
constexpr float kWalkSpeed = 2;  // in units per second; the hero is only a little faster
// seconds until the person is out of view
constexpr float kWalkEnd = kPauseAfterWords + kTravelDistance / kWalkSpeed;
// kTakerOffset: from a thing to the feet of the person who takes it. kHandsOffset: from these feet to the
// person's hands.
constexpr Vec2 kTakerOffset{0.75f, 0}, kHandsOffset{0.2f, 0.3f};

// Names of two sounds that each actor has: for things that land, and for doors that slide up. `kLabDoor` is
// the name of such a door's figure.
constexpr const char *kThud = "Thud", *kDoor = "Door", *kLabDoor = "lab_door";
// Names of three more sounds that each actor has: a soul calls, a shield breaks, and a blow hits.
constexpr const char *kCall = "Call", *kBreaks = "Breaks", *kBlow = "Blow";
constexpr float kSoundDuration = 0.3f;  // seconds

std::string NameOf(const Cue& cue) {
    return std::string(cue.Picture).substr(std::string(cue.Picture).rfind('/') + 1);
}

// Returns the drawing order. Putrid is behind the ground, or behind the wall when he looks in at a window.
// Doors slide up into the ceiling, so they are behind it. People are in front of things. Helpers who come in
// the middle of a fight are in front of everything.
int OrderOf(const Cue& cue) {
    constexpr int kBeforeFoes = 19, kBehindWalls = kRoomWallOrder - 1;
    const std::string_view picture = cue.Picture;
    if (cue.Path == kHelp) {
        return kBeforeFoes;
    }
    if (picture == kOutside) {
        return kBehindWalls - 1;
    }
    if (cue.Does == Act::Dims || picture.starts_with("prop/")) {
        return kPersonOrder - 1;
    }
    if (picture == "boss/putrid") {
        return cue.Stage == kZhang ? kBehindWalls : kBehindGround - 1;
    }
    return picture == "stage/lab_door" ? kBehindGround - 1 : kPersonOrder;
}

constexpr int kStampCount = 12;
// In seconds. If the interval were longer, players would think that nothing happens any more.
constexpr float kLandingTime = 0.57f, kStampInterval = 0.8f;

void Stamp(Clip& clip, const std::string& who, Vec2 place) {
    std::vector<host::Key<Vec2>> ways{{0, place}}, sizes{{0, {1, 1}}};
    std::vector<host::Key<bool>> thuds{{0, false}};
    for (int i = 0; i < kStampCount; ++i) {
        const float ducks = kStampInterval * static_cast<float>(i) + kLandingTime - 0.32f,
                    leans = i % 2 == 0 ? 0.15f : -0.15f;
        ways.insert(ways.end(),
                    {{ducks, place}, {ducks + 0.2f, place + Vec2{leans, 0.4f}}, {ducks + 0.32f, place}});
        sizes.insert(sizes.end(), {{ducks - 0.2f, {1, 1}},
                                   {ducks, {1.05f, 0.92f}},
                                   {ducks + 0.2f, {0.97f, 1.04f}},
                                   {ducks + 0.32f, {1.08f, 0.9f}},
                                   {ducks + 0.5f, {1, 1}}});
        thuds.insert(thuds.end(), {{ducks + 0.32f, true}, {ducks + 0.32f + kSoundDuration, false}});
    }
    clip.Switch(who, 0).Move(who, ways).Scale(who, sizes).Switch(kThud, thuds);
}

// Animates the soul that comes out of the ground when Putrid stamps. With each stamp the soul gets larger. It
// also calls more and more often.
void Grow(Clip& clip, const std::string& who, Vec2 place) {
    constexpr float kFirstSize = 0.6f, kLastSize = 2.4f;
    constexpr int kFirstCall = 3;
    std::vector<host::Key<Vec2>> ways{{0, place}}, sizes{{kLandingTime, {0.01f, 0.01f}}};
    std::vector<host::Key<bool>> calls{{0, false}};
    for (int i = 0; i < kStampCount; ++i) {
        const float jumps = kStampInterval * static_cast<float>(i) + kLandingTime;
        const float size = host::Lerp(kFirstSize, kLastSize, static_cast<float>(i) / (kStampCount - 1));
        ways.insert(ways.end(),
                    {{jumps, place}, {jumps + 0.15f, place + Vec2{0, 0.35f}}, {jumps + 0.3f, place}});
        sizes.insert(sizes.end(), {{jumps + 0.15f, {size * 0.8f, size * 1.2f}},
                                   {jumps + 0.33f, {size * 1.2f, size * 0.8f}},
                                   {jumps + 0.45f, {size, size}}});
        if (i >= kFirstCall && (i % 2 == 1 || i > 2 * kFirstCall)) {
            calls.insert(calls.end(), {{jumps + kSoundDuration, true}, {jumps + kSoundDuration * 2, false}});
        }
    }
    clip.Switch(who, kLandingTime).Move(who, ways).Scale(who, sizes).Switch(kCall, calls);
}

// Lets a soul come out of the ground at `place`. With each stamp it hops towards the growing soul, until that
// one swallows it. Then the next soul comes out of the ground.
void Feed(Clip& clip, const std::string& who, Vec2 place) {
    constexpr int kHopCount = 2, kSoulCount = 3;  // the third soul arrives just before the growing one bursts
    constexpr float kHopTime = 0.3f, kHopHeight = 0.4f;
    const Vec2 hop{(kGrowingX - place.x) / kHopCount, 0};
    std::vector<host::Key<Vec2>> ways, sizes;
    std::vector<host::Key<bool>> seen{{0, false}};
    for (int i = 0; i < kSoulCount * (kHopCount + 1); ++i) {
        const int hops = i % (kHopCount + 1);
        const float stamp = kStampInterval * static_cast<float>(i) + kLandingTime, lands = stamp + kHopTime;
        if (hops == 0) {
            ways.push_back({stamp, place});
            sizes.insert(sizes.end(),
                         {{stamp, {0.3f, 0.05f}}, {stamp + 0.15f, {0.85f, 1.2f}}, {lands, {1, 1}}});
            seen.push_back({stamp, true});
            continue;
        }
        const Vec2 from = ways.back().Value, to = from + hop;
        ways.insert(
            ways.end(),
            {{stamp, from}, {stamp + kHopTime / 2, (from + to) / 2 + Vec2{0, kHopHeight}}, {lands, to}});
        if (hops == kHopCount) {
            sizes.insert(sizes.end(), {{stamp, {1, 1}}, {lands, {0.2f, 0.2f}}});
            seen.push_back({lands, false});
        }
    }
    clip.Move(who, ways).Scale(who, sizes).Switch(who, seen);
}

// `Dim` makes everything behind the people darker, each time that Putrid lands. kWholePicture is the scale at
// which the dark image covers the whole view.
constexpr Vec2 kWholePicture{20, 8};
void Dim(Clip& clip, const std::string& who, Vec2 place) {
    constexpr float kMaxDarkness = 0.55f, kStampsUntilDarkest = 9, kFlickerTime = 0.12f;
    std::vector<host::Key<host::Color>> lights{{0, {1, 1, 1, 0}}};
    for (int i = 0; i < kStampCount; ++i) {
        const float lands = kStampInterval * static_cast<float>(i) + kLandingTime;
        const float before = lights.back().Value.a,
                    after = kMaxDarkness * std::min(static_cast<float>(i + 1) / kStampsUntilDarkest, 1.0f);
        lights.insert(lights.end(), {{lands, {1, 1, 1, before}},
                                     {lands + kFlickerTime, {1, 1, 1, std::min(after + 0.15f, 1.0f)}},
                                     {lands + kFlickerTime * 2, {1, 1, 1, after}}});
    }
    clip.Switch(who, 0).Move(who, {{0, place}}).Scale(who, {{0, kWholePicture}});
    clip.Drive(who, &host::Sprite::Tint, lights);
}

// A blow in a fight in the dark, in which players see nothing but the blows. `Time` is in seconds. `X` is the
// distance from the middle of the fight, in units.
struct Blow {
    float Time, X;
};
constexpr Blow kBlows[] = {{0.35f, 1.6f}, {0.6f, -0.5f},  {0.8f, -2.2f},  {1.05f, -1.2f}, {1.3f, 0.9f},
                           {1.5f, 1.6f},  {1.75f, -0.4f}, {1.95f, -2.1f}, {2.15f, 0.5f}};
constexpr float kFlashTime = 0.12f, kToppleTime = 0.85f, kVictoryTime = 2.3f;  // all in seconds

void Strike(Clip& clip, const std::string& who, Vec2 place) {
    std::vector<host::Key<Vec2>> ways{{0, place}}, sizes{{0, {1, 1}}};
    std::vector<host::Key<bool>> blows{{0, false}};
    for (const auto& [time, x] : kBlows) {
        ways.push_back({time, place + Vec2{x, 0}});
        sizes.insert(sizes.end(), {{time, {0.8f, 0.8f}}, {time + kFlashTime, {2, 2}}});
        blows.insert(blows.end(), {{time, true}, {time + kFlashTime, false}});
    }
    clip.Move(who, ways, host::Between::Steps).Scale(who, sizes).Switch(who, blows).Switch(kBlow, blows);
    clip.Switch(kBreaks, 0, kSoundDuration);
}

void Flash(Clip& clip, const std::string& who, Vec2 place) {
    constexpr host::Color kDark{1, 1, 1, 0.8f}, kLit{1, 1, 1, 0.45f}, kDay{1, 1, 1, 0};
    std::vector<host::Key<host::Color>> lights{{0, kDark}};
    for (const Blow& blow : kBlows) {
        lights.insert(lights.end(),
                      {{blow.Time - 0.02f, kDark}, {blow.Time, kLit}, {blow.Time + kFlashTime, kDark}});
    }
    lights.insert(lights.end(), {{kVictoryTime, kDark}, {kVictoryTime + kFlashTime, kDay}});
    clip.Switch(who, 0).Move(who, {{0, place}}).Scale(who, {{0, kWholePicture}});
    clip.Drive(who, &host::Sprite::Tint, lights);
}

void Loom(Clip& clip, const std::string& who, Vec2 place) {
    constexpr float kStartDepth = 3.4f, kPushTime = 0.3f, kInterval = 0.85f;  // units, seconds, seconds
    constexpr int kPushCount = 4;
    std::vector<host::Key<Vec2>> ways{{0, place - Vec2{0, kStartDepth}}};
    std::vector<host::Key<bool>> thuds{{0, false}};
    for (int i = 0; i < kPushCount; ++i) {
        const float from = kInterval * static_cast<float>(i) + 0.2f;
        const Vec2 risen = place - Vec2{0, kStartDepth * static_cast<float>(kPushCount - 1 - i) / kPushCount};
        ways.insert(ways.end(), {{from, ways.back().Value}, {from + kPushTime, risen}});
        thuds.insert(thuds.end(), {{from, true}, {from + kSoundDuration, false}});
    }
    clip.Switch(who, 0).Move(who, ways).Switch(kThud, thuds);
}

// Makes Grill try his new legs.
void TryLegs(Clip& clip, const std::string& who, Vec2 place) {
    constexpr float kInterval = 0.5f, kHopTime = 0.3f;  // seconds
    constexpr int kHopCount = 7;
    std::vector<host::Key<Vec2>> ways{{0, place}};
    std::vector<host::Key<float>> turns{{0, 0}};
    for (int i = 0; i < kHopCount; ++i) {
        const float from = kInterval * static_cast<float>(i) + 0.1f, side = i % 2 == 0 ? 1.0f : -1.0f;
        ways.insert(ways.end(),
                    {{from, place},
                     {from + kHopTime / 2, place + Vec2{0.08f * side, 0.05f + 0.03f * static_cast<float>(i)}},
                     {from + kHopTime, place}});
        turns.insert(turns.end(), {{from, 0}, {from + kHopTime / 2, -8 * side}, {from + kHopTime, 0}});
    }
    clip.Switch(who, 0).Move(who, ways).Turn(who, turns);
}

// Makes a person walk or run away when the clip enables the component RunsOff.
void MakeLeave(Object& who, Act act) {
    auto& leaves = who.GetOrAdd<RunsOff>();
    leaves.Speed = act == Act::Runs ? leaves.Speed : kWalkSpeed;
    leaves.Above = act == Act::IsTaken ? kHandsOffset.y : 0;
    leaves.SetEnabled(false);
}

// Folds a person like a sheet of paper until `end`. The hero may have followed him, so that he is still in
// view then.
void FoldAway(Clip& clip, const std::string& who, float end) {
    constexpr float kFoldTime = 0.2f, kReset = 0.01f;  // seconds
    clip.Scale(who, {{0, {1, 1}}, {end - kFoldTime, {1, 1}}, {end, {0, 1}}, {end + kReset, {1, 1}}});
}

void Perform(Clip& clip, const std::string& who, Vec2 place, Act act) {
    const Vec2 right = place + Vec2{kTravelDistance, 0}, up = place + Vec2{0, kTravelHeight};
    switch (act) {
        case Act::Is:
            clip.Switch(who, 0).Move(who, {{0, place}});
            break;
        case Act::IsGone:
            clip.Switch(who, 0, 0);
            break;
        case Act::Bursts:
            clip.Switch(who, 0, 0);
            BurstIntoSmoke(clip, place, 0);
            break;
        case Act::Pops:
            clip.Switch(who, 0).Move(who, {{0, place}}).Switch(kThud, 0, kSoundDuration);
            clip.Scale(who,
                       {{0, {0.3f, 0.05f}}, {0.15f, {0.85f, 1.2f}}, {0.3f, {1.06f, 0.95f}}, {0.4f, {1, 1}}});
            break;
        case Act::Drops:
            clip.Switch(who, 0)
                .Move(who, {{0, up}, {kMoveTime, place}})
                .Switch(kThud, kMoveTime, kMoveTime + kSoundDuration);
            clip.Scale(
                who, {{kMoveTime, {1, 1}}, {kMoveTime + 0.08f, {1.25f, 0.75f}}, {kMoveTime + 0.25f, {1, 1}}});
            break;
        case Act::Looms:
            Loom(clip, who, place);
            break;
        case Act::Dims:
            Dim(clip, who, place);
            break;
        case Act::TriesLegs:
            TryLegs(clip, who, place);
            break;
        case Act::Comes:
            clip.Switch(who, 0).Move(who, {{0, right}, {kMoveTime * 2, place}});
            break;
        case Act::Joins:
            clip.Switch(who, 0).Move(who, {{0, place - Vec2{kTravelDistance, 0}}, {kMoveTime * 2, place}});
            break;
        case Act::Goes:
            clip.Switch(who, 0, kWalkEnd).Move(who, {{0, place}}).Enable<RunsOff>(who, kPauseAfterWords);
            FoldAway(clip, who, kWalkEnd);
            break;
        case Act::Runs:
            clip.Switch(who, 0, kMoveTime * 2).Move(who, {{0, place}}).Enable<RunsOff>(who, 0);
            FoldAway(clip, who, kMoveTime * 2);
            break;
        case Act::IsTaken:
            clip.Switch(who, 0, kWalkEnd)
                .Move(who, {{0, place},
                            {kPauseAfterWords / 2, place},
                            {kPauseAfterWords, place + kTakerOffset + kHandsOffset}})
                .Enable<RunsOff>(who, kPauseAfterWords);
            FoldAway(clip, who, kWalkEnd);
            break;
        case Act::Rises:
            clip.Switch(who, 0, kMoveTime)
                .Move(who, {{0, place}, {0.15f, place - Vec2{0, 0.1f}}, {kMoveTime, up}});
            if (who == kLabDoor) {
                clip.Switch(kDoor, 0, kMoveTime);
            }
            break;
        case Act::Sinks:
        case Act::GivesUp: {
            const float from = act == Act::GivesUp ? kVictoryTime : 0;
            clip.Switch(who, 0, from + kMoveTime).Move(who, {{0, place}});
            clip.Scale(who, {{from, {1, 1}}, {from + kMoveTime, {0.3f, 0.02f}}});
            break;
        }
        case Act::Trembles:
            clip.Switch(who, 0);
            clip.Move(who, {{0, place},
                            {0.05f, place + Vec2{0.05f, 0}},
                            {0.15f, place - Vec2{0.05f, 0}},
                            {0.25f, place + Vec2{0.04f, 0}},
                            {0.35f, place}});
            break;
        case Act::Stamps:
            Stamp(clip, who, place);
            break;
        case Act::Grows:
            Grow(clip, who, place);
            break;
        case Act::Feeds:
            Feed(clip, who, place);
            break;
        case Act::Rushes:
            clip.Switch(who, 0, kVictoryTime + kMoveTime);
            clip.Move(who, {{0, right},
                            {kToppleTime, place - Vec2{kTravelDistance / 2, 0}},
                            {1.4f, place + Vec2{kTravelDistance / 4, 0}},
                            {1.9f, place - Vec2{kTravelDistance / 2, 0}},
                            {kVictoryTime + kMoveTime / 2, right}});
            break;
        case Act::Topples:
            clip.Switch(who, 0).Move(
                who, {{0, place}, {kToppleTime, place}, {kToppleTime + 0.3f, place + Vec2{0.35f, 0.2f}}});
            clip.Turn(who, {{kToppleTime, 0},
                            {kToppleTime + 0.3f, 100},
                            {kToppleTime + 0.45f, 84},
                            {kToppleTime + 0.6f, 90}});
            break;
        case Act::Strikes:
            Strike(clip, who, place);
            break;
        case Act::Flashes:
            Flash(clip, who, place);
            break;
        case Act::Lies:
            clip.Switch(who, 0).Move(who, {{0, place + Vec2{0, 0.25f}}}).Turn(who, {{0, 90}});
            break;
        case Act::Stands:
            clip.Switch(who, 0).Move(
                who, {{0, place + Vec2{0, 0.25f}}, {0.3f, place + Vec2{0, 0.5f}}, {0.5f, place}});
            clip.Turn(who, {{0, 90}, {0.4f, 0}});
            break;
    }
}

// If a friend already waits for the hero in a later stage, only the friend's telephone is here, and speaks. A
// telephone can't walk away or take things, so `WithoutFriend` replaces these two actions.
const char* TelephoneOf(std::string_view figure) {
    return figure.starts_with("npc/simmer") ? "prop/can_telephone" : "prop/soup_telephone";
}
Act WithoutFriend(Act act) {
    return act == Act::Goes ? Act::Sinks : act == Act::IsTaken ? Act::Rises : act;
}

void Dress(Object& actor, const std::vector<const Cue*>& cues) {
    // If an actor has no parent, it is placed at the height of the hero's middle, like doors. So its sprites
    // are moved down to the ground.
    const Vec2 ground = actor.Parent() ? Vec2{} : kHeroCenter * -1;
    struct Extra {
        Vec2 Place;
        bool IsThere = false;
    };
    std::map<std::string, Extra> extras;
    std::vector<std::string_view> states{""};
    bool isFriendAway = false;
    for (const Cue* cue : cues) {
        const std::string who = NameOf(*cue);
        if (extras.try_emplace(who, Extra{cue->Place + ground}).second) {
            const bool waits = cue->State.empty() && cue->Does == Act::Is;
            const bool isAway = waits && HasTravelledOn(cue->Picture, cue->Stage);
            PlaceProp(isAway ? TelephoneOf(cue->Picture) : cue->Picture, {}, OrderOf(*cue), 0, &actor)
                .SetName(who);
            isFriendAway |= isAway;
        }
        if (std::ranges::find(states, cue->State) == states.end()) {
            states.push_back(cue->State);
        }
    }
    constexpr int kBeforeMonsters = 3;
    AddSmoke(actor, kBeforeMonsters);
    AddSwitchedSound(actor, kThud, "event:/Extras/Lands");
    AddSwitchedSound(actor, kDoor, "event:/_Chpt02_09_DroneLab/Devices/LabDoorOpen");
    AddSwitchedSound(actor, kCall, "event:/Ruin_Runner/Warn_Dash");
    AddSwitchedSound(actor, kBreaks, "event:/FoodEffects/Shield/Break");
    AddSwitchedSound(actor, kBlow, "event:/Hit/Physical");
    host::AnimatorPlan plan(actor.InScene().Name() + " " + actor.Path() +
                            (isFriendAway ? " by telephone" : ""));
    for (std::string_view state : states) {
        Clip clip(plan.Name + " " + std::string(state));
        for (auto& [who, extra] : extras) {
            const auto cue = std::ranges::find_if(
                cues, [&](const Cue* each) { return each->State == state && NameOf(*each) == who; });
            const Act does = cue != cues.end() ? (*cue)->Does : extra.IsThere ? Act::Is : Act::IsGone;
            const Act act = isFriendAway ? WithoutFriend(does) : does;
            if (act != Act::IsGone && cue != cues.end()) {
                extra.Place = (*cue)->Place + ground;
            }
            if (act == Act::Goes || act == Act::Runs || act == Act::IsTaken) {
                MakeLeave(*actor.Find(who), act);
            }
            Perform(clip, who, extra.Place, act);
            extra.IsThere = IsThereAfter(act);
        }
        plan.State(state.empty() ? "Waits" : state, host::KeepClip(std::move(clip)));
    }
    actor.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

}  // namespace

void DressExtras(host::Scene& stage) {
    std::map<std::string_view, std::vector<const Cue*>> byActor;
    for (const Cue& cue : kCues) {
        if (cue.Stage == stage.Name()) {
            byActor[cue.Path].push_back(&cue);
        }
    }
    for (const auto& [path, cues] : byActor) {
        if (Object* actor = FindOrMakePart(stage, path)) {
            StandOnFloor(*actor);
            Dress(*actor, cues);
        } else {
            host::LogError("the stage lacks those who act there", stage.Name() + ": " + std::string(path));
        }
    }
}

}  // namespace content
