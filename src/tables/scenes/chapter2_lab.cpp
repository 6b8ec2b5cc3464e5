/*
 * Describes the stages of the later half of chapter 2, from the drone lab through the snow land
 * and the highway to the ending elevator. A row of kRows joins a scene to its name, its sound
 * event, its fixed exits and, in all rows but the last, a function that fills in the SceneData;
 * StagesFromLabToHighway passes the rows to MakeStages. The functions mostly build a Script step
 * by step and hang it on the path of a trigger. The conversations the hero has heard are the state
 * that stages share: their names choose between exits, between a full and a short boss
 * introduction, and between the states shown on a return.
 */
#include "dialogue/dialogues2.h"
#include "scene/exits.h"
#include "scene/script_nodes.h"
#include "scene/special_scenes.h"
#include "scene/start_actions.h"
#include "tables/scenes/chapter2.h"
#include "tables/scenes/scene_rows.h"
#include "tables/scenes/script.h"

namespace pellorin {
namespace {

using Sounds = AnimatorSfxBinder::Mapper;

// The left string is the name used in the animator, the right one the sound event that belongs to
// it. Which objects get the sound is decided later, where a list of paths is put next to the
// mapper.
const Sounds kLabDoor = {{"LabDoorOpen", "event:/_Chpt02_09_DroneLab/Devices/LabDoorOpen"}};
// Has the same key as kLabDoor but another sound, so the two mappers can't be merged into one. The
// list of buttons they are paired with tells the two kinds of door apart.
const Sounds kLaserGate = {{"LabDoorOpen", "event:/_Chpt02_09_DroneLab/Devices/LaserGateOpen"}};
const Sounds kLaser = {{"LaserTrap", "event:/_Chpt02_09_DroneLab/Devices/LaserGateOpen"}};
// "Break" is also the name that AddStones passes on to be played when the hero steps on a stone.
// If one of them is renamed, the other has to follow, or the stone breaks without this sound.
const Sounds kStone = {{"Break", "event:/_Chpt02_13_SnowLand/StoneBreak"}};

// Returns the paths of the buttons for these doors. A door's sound plays at the position of its button.
std::vector<std::string> Buttons(std::string_view door, int first, int last) {
    // Both ends of the range count: 15 to 15 gives the one path of door 15, and 0 to 7 gives
    // eight.
    std::vector<std::string> paths = NumberedNames(door, first, last);
    // The loop takes a reference, so the suffix is added to the strings in the vector itself and
    // not to copies.
    for (std::string& path : paths) {
        path += "/Button";
    }
    return paths;
}

// Adds stones that break as soon as the hero stands on them.
void AddStones(SceneData& stage, int first, int last) {
    // One list serves for the sound and for the breaking, so a stone can't get one without the
    // other.
    const std::vector<std::string> stones = NumberedNames("[StepToAnimator]", first, last);
    // Appends to the binders, while the lab functions assign the whole list. An assignment placed
    // after this call would drop the stones again.
    stage.AnimatorSfxBinders.push_back({stones, kStone});
    for (const std::string& stone : stones) {
        stage.StepToPlayAnimator.emplace_back(stone, StepToPlayAnimaotr("Break"));
    }
}

// Covers one unbroken run of numbers, both ends included, so a caller needs one call for each run.
// In AddSnowVillage the runs 6 to 17, 19 to 44, 46 to 55 and 57 to 91 give 12 + 26 + 10 + 35 = 83
// spikes and leave out 18, 45 and 56.
void AddIceSpikes(SceneData& stage, int first, int last) {
    for (const std::string& spike : NumberedNames("IceSpike", first, last)) {
        stage.Spikes.emplace_back(spike, SceneDataAsset::IceSpike());
    }
}

// Adds a fragment of Simmer's soul, which speaks to the hero once.
void AddSoulShard(SceneData& stage, std::string_view path, std::string_view dialogue, std::string_view gone) {
    // The name of the object below the trigger that carries the animator. The path at the end of
    // this function spells it out again, so both have to be changed together.
    constexpr std::string_view kSnow = "StartingPerformance_Snow";
    Script shard;
    // `Mark` comes last, so the shard is saved as done after the conversation and the animation,
    // not before them.
    shard.Pause().Wait(1).Talk(dialogue).Play("Snow_SoulShardCollected", kSnow).Wait(1).Unpause().Mark();
    stage.Triggers.emplace_back(path, shard.OnTouch());
    // Sets what a returning hero sees: once the conversation is heard, the animator goes to the
    // state `gone`. The path starts at the stage and so needs the shard's own path in front,
    // whereas the script above names the same object from its trigger.
    AddStateOnceHeard(stage, std::string(path) + "/StartingPerformance_Snow", gone, dialogue);
}

// --- The drone lab ---

void AddLabStations(SceneData& stage) {
    // Both lab stages call this function, so these six names are used in each of them. A list for
    // AddStationPairs alternates between a weapon station and a cooking station; an odd number of
    // names would break the pairs.
    AddStations(stage, Station::WeaponsOfChapter2, {"Weapon1", "Weapon2"});
    AddStationPairs(stage, {"Weapon3", "Cooker"});
    AddStations(stage, Station::CookingOfChapter2, {"Cooker2", "Cooker3"});
}

void AddLab(SceneData& stage) {
    // These are the two states that the script below plays near its end. They depend on
    // "DroneLabStart", the second of its three conversations, and not on the last one.
    AddStateOnceHeard(stage, "DroneLab_TalkingTrigger/LabStartGrillIdle", "GrillNPC_fade", "DroneLabStart");
    AddStateOnceHeard(stage, "DroneLab_TalkingTrigger/LabStartSimmerIdle", "SimmerWorkingFade",
                      "DroneLabStart");
    // The numbers of the free lasers have gaps at 12 and 22: 12 + 9 + 1 = 22 paths come from the
    // three ranges. The loop then adds three more lasers, one under each moving block and all
    // called "LaserTrap (12)", which makes 25.
    std::vector<std::string> lasers = NumberedNames("LaserTrap", 0, 11);
    AddAll(lasers, NumberedNames("LaserTrap", 13, 21));
    AddAll(lasers, NumberedNames("LaserTrap", 23, 23));
    for (const std::string& block : NumberedNames("AllBlock/MovingBlock", 1, 3)) {
        lasers.push_back(block + "/Root/LaserTrap (12)");
    }
    // Assigns the whole list, so it has to stand before any call that appends to it. The numbers
    // of the lab doors run on from stage to stage: 0 to 7 here, 8 to 14 in AddLab2 and 15 in the
    // boss room.
    stage.AnimatorSfxBinders = {
        {Buttons("LabDoor", 0, 7), kLabDoor}, {Buttons("LaserDoor", 0, 21), kLabDoor}, {lasers, kLaser}};
    AddTalker(stage, "LabStartChat01", {"LabStartChat01"});
    AddTalker(stage, "DroneLabRestaurant", {"DroneLabRestaurant"});
    AddTalker(stage, "DroneLabRestaurant02", {"DroneLabRestaurant02"});
    AddTalker(stage, "DroneLab02", {"DroneLab02"});

    constexpr std::string_view kScreen = "StartingPerformance_Lab", kStatic = "event:/Utilities/Static";
    Script nickle;
    nickle.Pause().Wait(1).Play("DroneLabNickleIdle", kScreen).Talk("DroneLabStart0");
    nickle.Music("event:/BGM/_Chpt02_09_DroneLab_NickleTheme");
    // The third argument adds a sound to the animation. The first `Play` on this screen does
    // without it, so the static is heard when the picture changes and not while it idles.
    nickle.Play("DroneLabNickleStart", kScreen, kStatic).Wait(2).Talk("DroneLabStart");
    nickle.Play("DroneLabNickleFade", kScreen, kStatic).Wait(1).Talk("DroneLabStart2");
    nickle.Play("GrillNPC_fade", "LabStartGrillIdle").Play("SimmerWorkingFade", "LabStartSimmerIdle");
    // The last step brings back the music that kRows gives for this stage, because the theme was
    // started in the middle of the script. If the row gets other music, this step needs it too.
    nickle.Wait(1).Unpause().Mark().Music("event:/BGM/_Chpt02_09_DroneLab");
    stage.Triggers.emplace_back("DroneLab_TalkingTrigger", nickle.OnTouch());
    AddLabStations(stage);
    AddStations(stage, Station::BuffShop, {"BuffShop"});
}

void AddLab2(SceneData& stage) {
    // Here too the numbers have gaps, so the list is put together from four ranges: 1 + 3 + 2 + 6
    // = 12 lasers.
    std::vector<std::string> lasers = NumberedNames("LaserTrap", 15, 15);
    AddAll(lasers, NumberedNames("LaserTrap", 17, 19));
    AddAll(lasers, NumberedNames("LaserTrap", 31, 32));
    AddAll(lasers, NumberedNames("LaserTrap", 34, 39));
    stage.AnimatorSfxBinders = {
        {Buttons("LabDoor", 8, 14), kLabDoor}, {Buttons("LaserDoor", 22, 24), kLaserGate}, {lasers, kLaser}};
    // The first pair spells out its type because the compiler deduces the element type of the list
    // from it. The second one can then be written with bare braces.
    for (const auto& [path, dialogue] :
         {std::pair("LabDoorBarrier01", "DroneBarrier01"), {"LabDoorBarrier02", "DroneBarrier02"}}) {
        // The state for a return is "LabDoorBarrierOpened", the finished position, while the
        // script below plays "LabDoorBarrierOpen", the movement. The names differ by two letters
        // and must not be swapped, or the barrier would open anew on a return.
        AddStateOnceHeard(stage, std::string(path) + "/StartingPerformance", "LabDoorBarrierOpened",
                          dialogue);
        Script barrier;
        barrier.Pause().Wait(1).Play("LabDoorBarrierOpen").Talk(dialogue).Wait(1).Unpause().Mark();
        stage.Triggers.emplace_back(path, barrier.OnTouch());
    }
    // Where this exit leads depends on the boss fight, so it is a trigger here and is absent from
    // the exits in kRows. Before "DefeatDroneBoss" is heard it leads to the boss room, afterwards
    // straight to Nickle's room.
    auto exit = std::make_shared<IF>(HasHeard("DefeatDroneBoss"));
    exit->DialoguesHint = true;
    exit->Then = ExitToNickleRoom();
    exit->Else = std::make_shared<ExitTo>("_Chpt02_11_DroneLab_BossRoom_pelko", "ExitHead");
    stage.Triggers.emplace_back("ExitTail", exit);
    AddTalker(stage, "DroneLab02", {"DroneLab02"});
    AddTalker(stage, "FirstSoulShard", {"DroneLabSoulShard"});
    AddTalker(stage, "LabNote", {"DroneLab2Note"});
    AddTalker(stage, "DroneLabGrillChat", {"DroneLab02GrillChat"});
    AddTalker(stage, "DroneLab_2_SimmerBarrier", {"DroneLab02SimmerChat"});
    AddTalker(stage, "DroneLabRob", {"DroneLabRob"});
    AddTalker(stage, "DroneLabComputer01", {"DroneLabComputer01"});
    AddLabStations(stage);
}

void AddDroneBoss(SceneData& stage) {
    // Has to stay a reference. The stage keeps the address of this object in its tunnels and
    // conditions after the function has returned, and the address of a local copy would then point
    // to nothing.
    const Dialogues2& defeated = Dialogues2::Named("DefeatDroneBoss");
    stage.Starts = {std::make_shared<VictoryWall>("VictoryWall")};
    // Thirteen lasers: the twelve from 34 to 45, and number 52.
    std::vector<std::string> lasers = NumberedNames("LaserTrap", 34, 45);
    AddAll(lasers, NumberedNames("LaserTrap", 52, 52));
    stage.AnimatorSfxBinders = {{Buttons("LabDoor", 15, 15), kLabDoor}, {lasers, kLaser}};

    constexpr Side kOpen{.IsOpen = true}, kClamp{.IsClamp = true};
    // The victory swaps part of the camera's path: the first three tunnels are switched off after
    // it and the last one is switched on, while the five in between carry no condition. Sides that
    // a row doesn't name keep their defaults. The named fields must stay in the order in which the
    // struct declares them, as C++ demands.
    stage.CameraTunnel = {
        {.Path = "BossRoomStartPointTunnel", .Down = kOpen, .NoReturn = true, .DisableAfter = &defeated},
        {.Path = "CameraTunnelNode_2 (2)", .Down = kOpen, .NoReturn = true, .DisableAfter = &defeated},
        {.Path = "CameraTunnelNode_2", .NoReturn = true, .DisableAfter = &defeated},
        {.Path = "CameraTunnelNode_2 (1)", .Left = kClamp, .NoReturn = true},
        {.Path = "CameraTunnelNode_2 (3)", .NoReturn = true},
        {.Path = "CameraTunnelNode_2 (7)", .Up = kClamp, .NoReturn = true},
        {.Path = "CameraTunnelNode_2 (8)", .Right = kClamp, .NoReturn = true},
        {.Path = "CameraTunnelNode_2 (9)", .NoReturn = true},
        {.Path = "BossDefeatedTunnel1", .Up = kOpen, .Right = kOpen, .EnableAfter = &defeated},
    };
    // The second path is the ground that StepToBreak lists below. After the victory it is switched
    // off together with the boss's spawner.
    stage.DisableAfter = {{&defeated, {"[Spawner]Lab_DroneBoss_0", "AllBlock/[HitToBreak]"}}};
    AddStateOnceHeard(stage, "Lamps", "GoOut", defeated.Key);
    // This object lies under the animator on which the script of phase 3 plays "FillingUp", so its
    // path has to follow any change to "[DisableBossBarrier] (2)".
    stage.Spikes = {{"[DisableBossBarrier] (2)/Animator/PoisonSilver", std::make_shared<AttackData2>(5)}};
    stage.StepToBreak = {
        {"AllBlock/[HitToBreak]",
         {.ParticlePath = "BreakEffect", .Sfx = "event:/_Chpt02_11_DroneLab_BossRoom/GroundBreaks"}}};
    // Does the same as AddStones for two stones, but without binding the sound of breaking stone,
    // which belongs to the snow stages.
    for (const std::string& step : NumberedNames("AllBlock/[StepToAnimator]", 0, 1)) {
        stage.StepToPlayAnimator.emplace_back(step, StepToPlayAnimaotr("Break"));
    }
    // These two areas take down the barrier that the last step of `debut` puts up. The third
    // object of that name, number 2, isn't in the list because it starts phase 3 instead.
    for (const char* area : {"[DisableBossBarrier] (1)", "[DisableBossBarrier]"}) {
        stage.TriggerEnter.emplace_back(area, std::make_shared<DisableBossBarrier>());
    }

    constexpr std::string_view kMusic = "event:/BGM/_Chpt02_11_DroneLab_BossRoom";
    Script phase3;
    // `Unpause` stands before `Spawn`, so the game is already running when the monster of phase 3
    // appears. There is no `Mark` here either; `OnTouch` is given the victory conversation
    // instead.
    phase3.Pause().Music(kMusic).Play("Phase3Start", "Animator").Wait(4).Unpause();
    phase3.Spawn("Lab_DroneBossPhase3", "Animator/Root").Play("FillingUp", "Animator");
    stage.Triggers.emplace_back("[DisableBossBarrier] (2)", phase3.OnTouch(&defeated));

    // The script has no `Mark`, which would save that it is done. So it runs each time the hero enters, until
    // the boss is beaten.
    constexpr std::string_view kDebut = "AnimatorDebut";
    Script debut;
    debut.Pause().Music("event:/BGM/_Chpt02_09_DroneLab_NickleTheme").Wait(1);
    debut.Play("DebutNickle", kDebut).Wait(1.8f).Talk("DroneBossStart");
    debut.Play("Debut", kDebut).Wait(2.2f).Talk("DroneBossStart02").Unpause();
    // The boss and his music come after both conversations and after `Unpause`, and the barrier
    // goes up last, when the boss has been spawned.
    debut.Music(kMusic).Play("DebutNickleEnd", kDebut).Spawn("Lab_DroneBoss");
    debut.Do(std::make_shared<ActivateBossBarrier>());
    // One object serves as the start of the fight and as the exit: until the boss is beaten,
    // touching it runs `debut`, and afterwards it leads to Nickle's room. That is why the row of
    // this stage in kRows lists "ExitHead" alone.
    auto tail = std::make_shared<ConditionTrigger>();
    tail->Condition = &defeated;
    tail->ConditionTrue = ExitToNickleRoom();
    tail->CondtionFalse = debut.OnTouch();
    stage.Triggers.emplace_back("ExitTail", tail);
}

void AddNickleRoom(SceneData& stage) {
    AddStateOnceHeard(stage, "DroneNickelCutScene/LabStartGrillIdle", "GrillNPC_fade", "DroneNickelCutScene");
    AddStateOnceHeard(stage, "DroneNickelCutScene/LabStartSimmerIdle", "SimmerWorkingFade",
                      "DroneNickelCutScene");
    stage.AnimatorSfxBinders = {{Buttons("LabDoor", 15, 15), kLabDoor}};
    AddTalker(stage, "DroneNickelChat01", {"DroneNickelChat01", "DroneNickelChat02", "DroneNickelChat03"});
    AddTalker(stage, "DroneNickelChat04", {"DroneNickelChat04", "DroneNickelChat05"});
    AddTalker(stage, "DroneNickelEndChat", {"DroneNickelChat06"});
    Script nickle;
    nickle.Pause().Play("DroneLabNickleStart", "StartingPerformance_Lab",
                        "event:/_Chpt02_11_DroneLab_BossRoom/StaticGlitch");
    // Unlike in AddLab, `Unpause` comes before the two figures fade, so the hero can already walk
    // while they disappear. `Mark` waits until both fades have been started.
    nickle.Wait(2).Talk("DroneNickelCutScene").Wait(1).Unpause();
    nickle.Play("SimmerWorkingFade", "LabStartSimmerIdle").Wait(1);
    nickle.Play("GrillNPC_fade", "LabStartGrillIdle").Mark();
    stage.Triggers.emplace_back("DroneNickelCutScene", nickle.OnTouch());
    AddStationPairs(stage, {"Weapon2", "Cooker2"});
}

// --- Snow ---

constexpr const char *kShardGone = "Snow_SoulShardGone", *kSceneOver = "SnowStartCutSceneEnd";

void AddSnowVillage(SceneData& stage) {
    constexpr std::string_view kSnow = "StartingPerformance_Snow";
    AddSoulShard(stage, "SnowlandSoulShard_1", "SnowLandSimmerSoulFragment01", kShardGone);
    AddSoulShard(stage, "SnowlandSoulShard_2", "SnowLandSimmerSoulFragment01_2", kShardGone);
    // kSceneOver is the animation that the script below ends with and also the state for a return,
    // so a hero who comes back after the conversation finds the scene as he left it.
    AddStateOnceHeard(stage, "SnowlandSkeleton/StartingPerformance_Snow", kSceneOver, "SnowLandStart");
    Script skeleton;
    skeleton.Pause().Wait(1).Talk("SnowLandStart").Play(kSceneOver, kSnow).Wait(2).Unpause().Mark();
    stage.Triggers.emplace_back("SnowlandSkeleton", skeleton.OnTouch());
    AddStones(stage, 0, 12);
    AddStationPairs(stage, {"Weapon2", "Cooker2", "Weapon1", "Cooker", "Weapon2_2", "Cooker2_2"});
    AddIceSpikes(stage, 6, 17);
    AddIceSpikes(stage, 19, 44);
    AddIceSpikes(stage, 46, 55);
    AddIceSpikes(stage, 57, 91);
}

void AddSnowReserve(SceneData& stage) {
    AddStones(stage, 10, 15);
    // From here on, the numbers in the objects' names are one higher than those in the names of the
    // conversations.
    AddSoulShard(stage, "SnowLandSimmerSoulFragment04", "SnowLandSimmerSoulFragment04", kShardGone);
    AddSoulShard(stage, "SnowLandSimmerSoulFragment05", "SnowLandSimmerSoulFragment04_2", kShardGone);
    // The last two shards end in the state kSceneOver instead of kShardGone. The animation for
    // collecting them is the same, so the difference shows when the hero returns.
    AddSoulShard(stage, "SnowLandSimmerSoulFragment06", "SnowLandSimmerSoulFragment05", kSceneOver);
    AddSoulShard(stage, "SnowLandSimmerSoulFragment07", "SnowLandSimmerSoulFragment06", kSceneOver);
    AddStationPairs(stage, {"Weapon2", "Cooker2", "Weapon3", "Cooker3", "Weapon2_2", "Cooker2_2"});
    // Five runs with gaps between them give 5 + 4 + 22 + 2 + 2 = 35 spikes.
    AddIceSpikes(stage, 13, 17);
    AddIceSpikes(stage, 21, 24);
    AddIceSpikes(stage, 26, 47);
    AddIceSpikes(stage, 55, 56);
    AddIceSpikes(stage, 64, 65);
}

void AddSnowBase(SceneData& stage) {
    Script base;
    base.Pause().Music("event:/BGM/_Chpt02_15_SnowLand_Base").Wait(1).Talk("SnowLandBase");
    base.Play("SnowBaseEnd", "StartingPerformance_SnowBase").Wait(1).Unpause();
    // The music played for the conversation gives way to the sound that kRows names for this
    // stage. `Mark` keeps the script from running again, and with it the step that gives the
    // achievement.
    base.Music("event:/EnvironmentAmbiences/SnowLandBase").Mark();
    base.Gain(Achievement::ACHIEVEMENT_Putrid_Is_Watching);
    stage.Triggers.emplace_back("SnowLandBase", base.OnTouch());
    AddTalker(stage, "SnowBaseNickleNpc", {"SnowBaseNickleNpc"});
    AddStationPairs(stage, {"Weapon2", "Cooker2"});
}

// --- The highway ---

void AddHighway(SceneData& stage) {
    // After the boss is beaten, this exit doesn't lead to his room any more, but to the stage behind it.
    AddFork(stage, "ExitTail", "SimmerBossEnd",
            std::make_shared<ExitTo>("_Chpt02_18_GovermentBase", "ExitHead"),
            std::make_shared<ExitTo>("_Chpt02_17_HighWay_SimmerBossRoom", "ExitHead"));
    // The three arenas differ in their path, their monster and the pause before the door opens.
    // LastWaits counts the `Wait(1)` steps after `Clear`: one for the first two arenas, two for
    // the third.
    const struct {
        const char *Path, *Monster;
        int LastWaits;
    } arenas[] = {{"FightClub01", "SimmerArmy_Pyro", 1},
                  {"FightClub02", "SimmerArmy_Warlock", 1},
                  {"FightClub03", "SimmerArmy_General", 2}};
    // A new Script is made in each round. With one shared object, the second arena would also
    // contain the steps of the first.
    for (const auto& arena : arenas) {
        Script fight;
        fight.HoldCameraAndShake()
            .Play("HighWayFightClubCloseDoor")
            .Wait(1)
            .Play("SkeletonSpawn")
            .Wait(1)
            .Unpause();
        fight.Spawn(arena.Monster).Play("CloseDoorIdle").Clear();
        for (int i = 0; i < arena.LastWaits; ++i) {
            fight.Wait(1);
        }
        // The door opens and the camera is freed before `Mark`, so the arena counts as done when
        // the way is open again.
        fight.Play("OpenDoor").FreeCamera().Mark();
        stage.Triggers.emplace_back(arena.Path, fight.OnTouch());
    }
    AddStationPairs(stage, {"Weapon1", "Cooker", "Weapon2", "Cooker2", "Weapon2_2", "Cooker2_2", "Weapon2_3",
                            "Cooker2_3", "Weapon3", "Cooker3"});
}

void AddSimmer(SceneData& stage) {
    // The part of the fight that `first` and `again` have in common. It is finished before either
    // of them takes it with `Do`, so later additions belong here and not below.
    Script fight;
    fight.Music("event:/BGM/_Chpt02_17_HighWay_SimmerBossRoom").Spawn("SimmerBoss").Play("CloseDoorIdle");
    // "SimmerBossEnd" is the name that the fork in AddHighway asks for. From then on the highway's
    // exit skips this room, so the name has to be the same in both functions.
    fight.Clear().Won("SimmerBossEnd").Silence().Wait(4).Talk("SimmerBossEnd").Wait(1);
    fight.Play("OpenDoor").FreeCamera().Mark();

    Script first;
    first.HoldCameraAndShake().Pause().Wait(1).Wait(1).Talk("SimmerBossStart").Wait(1);
    first.Play("SimmerBossStart").Wait(3).Talk("SimmerBossStart02").Wait(1);
    first.Play("SimmerBossStart2").Wait(2).Talk("SimmerBossStart03");
    first.Play("SimmerBossStart3").Wait(3).Talk("SimmerBossStart04").Wait(1).Unpause().Do(fight);
    // The short introduction for a new attempt: it repeats the last of the four conversations and
    // goes straight to the fight.
    Script again;
    again.HoldCameraAndShake().Pause().Talk("SimmerBossStart04").Wait(1).Unpause().Do(fight);

    // The first statement is for a hero who has heard the conversation, the second for one who
    // hasn't. "SimmerBossStart04" is the last one of the introduction, so a hero who got no
    // further than "SimmerBossStart03" sees all of it again.
    AddFork(stage, "FightClub01", "SimmerBossStart04", std::make_shared<TriggerStatement>(again.OnTouch()),
            std::make_shared<TriggerStatement>(first.OnTouch()));

    Script end;
    end.Pause().Gain(Achievement::ACHIEVEMENT_Simmer).Wait(1);
    end.Music("event:/BGM/_Chpt02_17_HighWay_SimmerBossRoomPostFight").Talk("SimmerBossEndcutscene").Wait(1);
    end.Play("EndingPart2").Wait(3).Talk("SimmerBossEndcutscene2").Wait(1);
    end.Play("EndingPart3").Wait(1).Unpause().Mark();
    stage.Triggers.emplace_back("SimmerBossEndcutscene", end.OnTouch());
}

void AddRestStop(SceneData& stage) {
    AddTalker(stage, "GameSimmer", {"Chpt02EndChat00", "Chpt02EndChat01", "Chpt02EndChat01_2"});
    AddTalker(stage, "GameEndGrill", {"Chpt02EndChat03", "Chpt02EndChat02"});
    AddTalker(stage, "SkeletonChat", {"Chpt02EndChat04", "Chpt02EndChat05"});
    Script end;
    end.Pause().Wait(1).Talk("Chpt02EndCutScene").Wait(1).Unpause().Mark();
    stage.Triggers.emplace_back("Chpt2BaseEndcutscene", end.OnTouch());
    AddStationPairs(stage, {"Weapon", "Cooker"});
    AddStations(stage, Station::BossRefight, {"ResetBoss"});
}

// This script has no `Unpause`, because it ends in another stage.
void AddCrack(SceneData& stage) {
    Script crack;
    crack.Pause().Wait(1).Talk("Chpt02EndCrack").Wait(1);
    // The row of this stage has no exits, so this step is the way on to the elevator. The steps
    // before it need no `Mark`, since they end in leaving.
    crack.Leave("_Chpt02_EndingElevator", "[StartPoint]");
    stage.Triggers.emplace_back("Chpt2EndCrackcutscene", crack.OnTouch());
}

void AddEnding(SceneData& stage) {
    stage.Starts = {std::make_shared<GainAchiement>(Achievement::ACHIEVEMENT_Chapter_2)};
}

// An exit consists of its path, the scene it leads to and the entrance there. Neighbours usually
// mirror each other: "ExitTail" of the lab leads to "ExitHead" of the second lab stage, and that
// one leads back. Exits that depend on the story aren't listed; for stages 10, 11 and 16,
// "ExitTail" is set in AddLab2, AddDroneBoss and AddHighway.
const StageRow kRows[] = {
    {"_Chpt02_09_DroneLab",
     "至高聯合沉水指揮部",
     "event:/BGM/_Chpt02_09_DroneLab",
     {{"ExitHead", "_Chpt02_08_Lake_2", "ExitTail"}, {"ExitTail", "_Chpt02_10_DroneLab_2", "ExitHead"}},
     AddLab},
    {"_Chpt02_10_DroneLab_2",
     "至高聯合沉水指揮部",
     "event:/BGM/_Chpt02_09_DroneLab",
     {{"ExitHead", "_Chpt02_09_DroneLab", "ExitTail"}},
     AddLab2},
    {"_Chpt02_11_DroneLab_BossRoom_pelko",
     "至高聯合沉水市市政府",
     "event:/EnvironmentAmbiences/DroneLab",
     {{"ExitHead", "_Chpt02_10_DroneLab_2", "ExitTail"}},
     AddDroneBoss},
    {"_Chpt02_12_DroneLab_NickleRoom",
     "至高聯合執政官辦公室",
     "event:/EnvironmentAmbiences/DroneLab",
     {{"ExitHead", "_Chpt02_10_DroneLab_2", "ExitTail"}, {"ExitTail", "_Chpt02_13_SnowLand", "ExitHead"}},
     AddNickleRoom},
    {"_Chpt02_13_SnowLand",
     "雪峰眷村",
     "event:/BGM/_Chpt02_13_SnowLand",
     {{"ExitHead", "_Chpt02_12_DroneLab_NickleRoom", "ExitTail"},
      {"ExitTail", "_Chpt02_14_SnowLand_2", "ExitHead"}},
     AddSnowVillage},
    {"_Chpt02_14_SnowLand_2",
     "雪峰生物保護區",
     "event:/BGM/_Chpt02_14_SnowLand_2",
     {{"ExitHead", "_Chpt02_13_SnowLand", "ExitTail"}, {"ExitTail", "_Chpt02_15_SnowLand_Base", "ExitHead"}},
     AddSnowReserve},
    {"_Chpt02_15_SnowLand_Base",
     "至高聯合雪峰指揮部",
     "event:/EnvironmentAmbiences/SnowLandBase",
     {{"ExitHead", "_Chpt02_14_SnowLand_2", "ExitTail"}, {"ExitTail", "_Chpt02_16_HighWay", "ExitHead"}},
     AddSnowBase},
    {"_Chpt02_16_HighWay",
     "首都直達國道",
     "event:/BGM/_Chpt02_16_HighWay",
     {{"ExitHead", "_Chpt02_15_SnowLand_Base", "ExitTail"}},
     AddHighway},
    {"_Chpt02_17_HighWay_SimmerBossRoom",
     "首都直達國道電梯裂口",
     "event:/EnvironmentAmbiences/SimmerRoomVoid",
     {{"ExitHead", "_Chpt02_16_HighWay", "ExitTail"}, {"ExitTail", "_Chpt02_18_GovermentBase", "ExitHead"}},
     AddSimmer},
    {"_Chpt02_18_GovermentBase",
     "首都直達國道休息站",
     "event:/BGM/_Chpt02_18_GovernmentBase",
     {{"ExitHead", "_Chpt02_16_HighWay", "ExitTail"},
      {"ExitTail", "_Chpt02_19_HighWay_SoulWallCrack", "ExitHead"}},
     AddRestStop},
    {"_Chpt02_19_HighWay_SoulWallCrack", "首都直達國道電梯裂口", "", {}, AddCrack},
    {"_Chpt02_EndingElevator",
     "",
     "event:/EnvironmentAmbiences/SimmerRoomVoid",
     {{"Exit ToAreShan", "_Chpt02_20_Chpt2End", "ExitHead"}},
     AddEnding},
    {"_Chpt02_20_Chpt2End",
     "深層廢墟",
     "event:/EnvironmentAmbiences/DeepRuins",
     {{"ExitTail", "_Chpt03_00_DeepRuin_1", "ExitHead"}}},
};

}  // namespace

// The other tables of scenes are called kRows too. The unnamed namespace keeps them apart, so this
// function is the way to reach this one from outside.
std::vector<Pair<SceneData*>> StagesFromLabToHighway() {
    return MakeStages(kRows);
}

}  // namespace pellorin
