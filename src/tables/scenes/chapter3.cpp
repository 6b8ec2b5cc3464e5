/*
 * Describes the stages of chapter 3, from the deep ruins through the ruined base, the desert and
 * the capital to the ending on the ark. ScenesOfChapter3 passes kRows to MakeStages; a row holds
 * the fixed exits, a function that fills in the stage and, for stages with a class of their own, a
 * lambda that makes the object. Exits that depend on the story are built with AddFork, and several
 * stages are left by a step in a script. Boss fights with a long introduction are split into a
 * first version, a short version for later attempts and a common part, and the last conversation
 * of the introduction decides between them.
 */
#include "tables/scenes/chapter3.h"

#include "dialogue/dialogues2.h"
#include "localization/localization_manager.h"
#include "monsters/monster_list.h"
#include "scene/camera_tunnels.h"
#include "scene/exits.h"
#include "scene/script_nodes.h"
#include "scene/script_starts.h"
#include "scene/special_scenes.h"
#include "scene/start_actions.h"
#include "stages/final_boss/final_stage.h"
#include "stages/putrid_chase.h"
#include "stages/tower_defence.h"
#include "tables/scenes/scene_rows.h"
#include "tables/scenes/script.h"

namespace pellorin {
namespace {

// Names the strong shake for `Shake`. Without an argument, `Shake` uses its own default, as one
// step of the script for the red hand does.
constexpr const char* kLoudShake = "CameraShakeSpellBreak";

// Makes a new exit on each call, so two forks never share one object. The forks below become short
// enough to read as a choice between two scenes.
std::shared_ptr<ExitTo> To(const char* scene, const char* entrance = "") {
    return std::make_shared<ExitTo>(scene, entrance);
}

// Turns a script into a statement, which is what AddFork takes for its two branches. That way a
// fork can start a script just as it can lead through an exit. It has nothing to do with the
// stage's list called Starts.
std::shared_ptr<IStatement> Starts(const Script& script) {
    return std::make_shared<TriggerStatement>(script.OnTouch());
}

// Adds a conversation that the hero hears only once in a game.
void AddOneTalk(SceneData& stage, std::string_view path, std::string_view dialogue) {
    Script talk;
    // `Mark` at the end makes the difference between once in a game and once in a visit;
    // AddNickleShip builds the same script without it.
    talk.Pause().Wait(1).Talk(dialogue).Unpause().Mark();
    stage.Triggers.emplace_back(path, talk.OnTouch());
}

// For talkers with a single conversation whose name is also the path of their object. A talker
// with several conversations, or with another path, needs AddTalker itself.
void AddTalkersOfTheirOwnName(SceneData& stage, std::initializer_list<std::string_view> names) {
    for (std::string_view name : names) {
        AddTalker(stage, name, {name});
    }
}

void AddPortals(SceneData& stage, std::initializer_list<std::pair<const char*, const char*>> pairs) {
    // Each pair gives two triggers, so the way works in both directions: touching "Portal05" in
    // the first ruin leads to "Portal08", and the other way round. A portal must not stand in two
    // pairs, or it would have two targets.
    for (const auto& [a, b] : pairs) {
        stage.Triggers.emplace_back(a, std::make_shared<QuickTeleportTo>(b));
        stage.Triggers.emplace_back(b, std::make_shared<QuickTeleportTo>(a));
    }
}

// --- The deep ruins ---

void AddRuinStations(SceneData& stage) {
    AddStations(stage, Station::CookingOfChapter1, {"Cook01", "Cook02"});
    AddStations(stage, Station::WeaponsOfChapter3, {"WeaponCrafter_Chpt_2", "WeaponCrafter_Chpt_2_2"});
}

void AddDeepRuin(SceneData& stage) {
    stage.RequiredScenes = {"_Chpt03_00_DeepRuin_1_pelko"};
    // Number 3 is missing in this stage, so two ranges give 3 + 5 = 8 paths.
    stage.SpeedUps.Paths = NumberedNames("SpeedUp", 0, 2);
    AddAll(stage.SpeedUps.Paths, NumberedNames("SpeedUp", 4, 8));
    // The partners aren't always neighbours in number: 05 goes with 08, and 06 and 07 aren't used
    // here. The list in AddDeepRuin2 has no such gap.
    AddPortals(stage, {{"Portal01", "Portal02"},
                       {"Portal03", "Portal04"},
                       {"Portal05", "Portal08"},
                       {"Portal09", "Portal10"},
                       {"Portal11", "Portal12"},
                       {"Portal13", "Portal14"},
                       {"Portal15", "Portal16"}});
    AddOneTalk(stage, "DeepRuinStart", "DeepRuinStart");

    Script hand;
    // The script has no `Pause`, so the hero can keep moving while the hand appears. `Mark` makes
    // it happen once in a game.
    hand.Shake(kLoudShake)
        .Wait(1)
        .Play("RedHandAppear", "RedHandFx")
        .Wait(1)
        .Shake()
        .Shake(kLoudShake)
        .Mark();
    stage.Triggers.emplace_back("RedHand", hand.OnTouch());
    AddOneTalk(stage, "DeepRuinComputer01", "DeepRuinComputer01");

    constexpr std::string_view kPutrid = "PutridShowsUp";
    Script putrid;
    putrid.Pause().HoldCameraAndShake("CameraPrisoner").Play("PutridShowsUp-Test", kPutrid).Wait(4);
    putrid.Talk("DeepRuinPutridCast").Play("PutridShowsUp-Test_2", kPutrid).Wait(8);
    // The runner is spawned before `Unpause`, so it is already there when the hero can move again.
    putrid.Spawn("Ruin_Runner", "SpawningPoint_Left").Play("PutridShowsUp_End", kPutrid);
    putrid.Unpause().FreeCamera().Mark();
    stage.Triggers.emplace_back("PutridCasting", putrid.OnTouch());

    constexpr std::string_view kLeft = "SpawningPoint_Left", kRight = "SpawningPoint_Right";
    Script fight;
    // Four waves with a `Clear` after each, so the next one starts when the arena is empty: wall
    // climbers three times on both sides, then four runners, two centipedes and two reshapers. The
    // script has no `Mark`, so the fight comes again on a later visit.
    fight.HoldCameraAndShake().Play("CloseDoor").Wait(1);
    fight.SpawnRightAndLeft("Ruin_WallClimber").SpawnRightAndLeft("Ruin_WallClimber");
    fight.SpawnRightAndLeft("Ruin_WallClimber").Clear().Wait(1);
    fight.Spawn("Ruin_Runner", kRight).Spawn("Ruin_Runner", kRight);
    fight.Spawn("Ruin_Runner", kLeft).Spawn("Ruin_Runner", kLeft).Clear().Wait(1);
    fight.Spawn("C04_Centipede", kLeft).Spawn("C04_Centipede", kRight).Clear().Wait(1);
    fight.Spawn("Ruin_MatterReshaper", kLeft).Spawn("Ruin_MatterReshaper", kRight).Clear().Wait(1);
    fight.Play("DoorOpen").FreeCamera();
    stage.Triggers.emplace_back("FightClub", fight.OnTouch());
    AddRuinStations(stage);
}

void AddDeepRuin2(SceneData& stage) {
    // This time number 5 is missing: 5 + 5 = 10 paths.
    stage.SpeedUps.Paths = NumberedNames("SpeedUp", 0, 4);
    AddAll(stage.SpeedUps.Paths, NumberedNames("SpeedUp", 6, 10));
    AddPortals(stage, {{"Portal01", "Portal02"},
                       {"Portal03", "Portal04"},
                       {"Portal05", "Portal06"},
                       {"Portal07", "Portal08"},
                       {"Portal09", "Portal10"}});
    AddOneTalk(stage, "DeepRuinComputer02", "DeepRuinComputer02");
    AddOneTalk(stage, "DeepRuinComputer03", "DeepRuinComputer03");
    // Once the conversation at the end of the boss fight has been heard, this exit goes straight
    // to Nickle's ship and skips Putrid's room. The row in kRows leaves the exit out because of
    // this fork.
    AddFork(stage, "ExitTail", "DeepRuinBossFightEnd", To("_Chpt03_01_NickleShip", "ExitHead"),
            To("_Chpt03_00_DeepRuin_PutridBoss", "ExitHead"));
    AddRuinStations(stage);
}

void AddPutrid(SceneData& stage) {
    // The music's parameter follows the distance between two objects of the stage. Their names
    // speak of save points, so take care when renaming or moving those.
    stage.BgmParameter = {{"DistanceToPutrid", std::make_shared<DistanceBetween>(
                                                   "Savepoint_RecycleBin (1)", "Savepoint_RecycleBin (4)")}};
    // The state depends on "DeepRuinBossFightStart05", the same conversation that makes the fork
    // below choose the short introduction. So the revived Putrid and the short version go
    // together.
    AddStateOnceHeard(stage, "Putrid_Revive/Putrid_Revive", "Putrid_Revived_Idle",
                      "DeepRuinBossFightStart05");
    std::vector<std::string> points;
    // The points are kept in exactly this order, with 7 first and 3 last, and are handed to the
    // ally that way. Sorting them would change what the ally gets. A range from a number to itself
    // yields one name.
    for (int number : {7, 6, 2, 4, 5, 1, 8, 9, 3}) {
        AddAll(points, NumberedNames("AllyPoint", number, number));
    }
    // "NicleTrigger" is also the path of the escape script further down, so both places have to
    // use the same name.
    stage.Starts = {std::make_shared<DisableButTriggerAfterActivatingPutrid>("NicleTrigger"),
                    std::make_shared<DisableButTriggerAfterActivatingPutrid>("PutridHands"),
                    std::make_shared<ReviveToCropCameraPrisonerLeft>(),
                    std::make_shared<Ally>("TurretDrone_Hero", points),
                    std::make_shared<Ally>("Lab_FlyingDrone", std::vector<std::string>{"AllyPoint"})};
    stage.Spikes = {{"Spike", std::make_shared<AttackData2>(3)}};

    constexpr std::string_view kPutrid = "Putrid_Revive";
    Script chase;
    // The common end of both introductions. Each of them pauses the game and holds the camera, and
    // this part undoes both, so neither has an `Unpause` or a last `FreeCamera` of its own.
    chase.Play("PutridDebut", kPutrid).Wait(3).PutridComes().Unpause().FreeCamera();
    chase.Music("event:/BGM/_Chpt03_00_DeepRuin_PutridBoss");
    Script first;
    first.Pause().HoldCameraAndShake("CameraPrisoner").Wait(2).Talk("DeepRuinBossFightStart");
    first.Play("PutridRevive", kPutrid).Wait(15).Talk("DeepRuinBossFightStart03").Wait(2);
    first.Play("NickleSupport", kPutrid).Wait(3).Talk("DeepRuinBossFightStart04").Wait(1);
    first.Play("NickleSupportEnd", kPutrid).Wait(6).Talk("DeepRuinBossFightStart05").Do(chase);
    Script again;
    // A later attempt leaves out the four conversations and goes to the chase at once.
    again.FreeCamera().Pause().HoldCameraAndShake("CameraPrisoner").Do(chase);
    AddFork(stage, "Putrid_Revive", "DeepRuinBossFightStart05", Starts(again), Starts(first));

    Script escape;
    // "DeepRuinBossFightEnd" is the conversation that the fork in AddDeepRuin2 asks for. The
    // target and the entrance are the same as those of "ExitTail" in this stage's row.
    escape.Pause().Play("PutridBossEscape", "NicleTrigger").Wait(3).Talk("DeepRuinBossFightEnd").Wait(1);
    escape.Leave("_Chpt03_01_NickleShip", "[StartPoint]").Unpause();
    stage.Triggers.emplace_back("NicleTrigger", escape.OnTouch());
    for (const char* past : {"DeepRuinPast01", "DeepRuinPast02", "DeepRuinPast03"}) {
        AddOneTalk(stage, past, past);
    }
    AddStations(stage, Station::CookingOfChapter1, {"Cook01"});
    AddStations(stage, Station::WeaponsOfChapter3, {"WeaponCrafter"});
}

void AddNickleShip(SceneData& stage) {
    // runs once in each visit, because the script has no `Mark`, which would save that it is done
    Script talk;
    talk.Pause().Wait(1).Talk("DeepRuinNickleShip").Unpause();
    // AddDeepRuin2 uses this path too, with another conversation. The two don't clash, because a
    // path belongs to the stage to which the trigger is added.
    stage.Triggers.emplace_back("DeepRuinComputer03", talk.OnTouch());
}

// --- The ruined base ---

void AddRuinedBase(SceneData& stage) {
    Script landing;
    // The hero is hidden while the ship lands and is shown again in the last step. A step added
    // after `ShowHero` would run with the hero in sight and the game no longer paused.
    landing.Do(std::make_shared<HideHero>()).Pause().Wait(2);
    landing.Play("RuinBaseStart_ArkShip", "RuinBaseStart").Wait(4).Talk("_Chpt03_2_GovermentBase_RuinChat");
    landing.Unpause().Do(std::make_shared<ShowHero>());
    // The landing begins by itself and not at a touch. That is why the bare steps go into a
    // Scenario among the start actions, while the other scripts of this stage type become
    // triggers.
    auto begin = std::make_shared<Scenario>();
    begin->Timeline = landing.Steps();
    stage.Starts = {begin,
                    std::make_shared<Ally>("Hero_Swat_CutScene", NumberedNames("AllyPointSwat", 0, 6))};
    AddTalker(stage, "Chpt3BaseRuinStart", {"_Chpt03_2_GovermentBase_Ruin"});
    AddTalker(stage, "Chpt3BaseRuinStart2", {"_Chpt03_2_GovermentBase_Ruin2"});
    AddTalker(stage, "Chpt3BaseRuinEnd", {"_Chpt03_2_GovermentBase_Ruin3"});
    // After the fight in the crack, the exit leads to the train and no longer to the boss's room.
    // The row of this stage lists no exits at all, so the way on depends on this fork.
    AddFork(stage, "ExitTail", "_Chpt03_2_GovermentBase_RuinBossEnd",
            To("_Chpt03_04_1_Train_TO_Desert", "ExitHead"),
            To("_Chpt03_2_BossRoom_SoulWallCrack", "ExitHead"));
    AddStations(stage, Station::CookingOfChapter1, {"Cooker"});
    AddStations(stage, Station::WeaponsOfChapter3, {"Weapon"});
}

void AddCleric(SceneData& stage) {
    stage.Starts = {std::make_shared<SoulWallCrackMechanicGenerator>("---MidAirPlatform---")};
    Script fight;
    // Common to both versions, which come here with the game paused. The boss is spawned before
    // `Unpause`, so he is there when the hero can act.
    fight.Play("RuinBoss_6").Wait(2).Spawn("Ruin_Cleric").Unpause();
    fight.Music("event:/BGM/_Chpt03_2_BossRoom_SoulWallCrack_RuinCleric");
    fight.Clear(Achievement::NEW_ACHIEVEMENT_Angel).Won("_Chpt03_2_GovermentBase_RuinBossEnd");
    fight.Pause().Wait(4);
    // This conversation has the name given to `Won` and asked for by the fork in AddRuinedBase.
    // All three have to agree, or the ruined base would keep leading to this room.
    fight.Talk("_Chpt03_2_GovermentBase_RuinBossEnd").Wait(1).Unpause().Play("OpenDoor").FreeCamera().Mark();
    Script first;
    first.HoldCameraAndShake().Pause().Wait(2).Talk("_Chpt03_2_GovermentBase_RuinBossStart01");
    first.Play("RuinBoss_2").Wait(3).Talk("_Chpt03_2_GovermentBase_RuinBossStart02");
    first.Play("RuinBoss_4").Wait(3).Talk("_Chpt03_2_GovermentBase_RuinBossStart03").Do(fight);
    Script again;
    again.HoldCameraAndShake().Pause().Do(fight);
    // The condition is the third and last conversation of the introduction. A hero who has heard
    // just the second one sees everything again; one who has heard the third goes to the fight
    // after `Pause`.
    AddFork(stage, "FightClub01", "_Chpt03_2_GovermentBase_RuinBossStart03", Starts(again), Starts(first));

    constexpr std::string_view kEnd = "RuinBossEnd";
    Script end;
    end.Pause().Wait(1).Talk("_Chpt03_2_GovermentBase_RuinBossEnd02").Wait(1);
    end.Play("RuinBoss_Revive", kEnd).Wait(2).Talk("_Chpt03_2_GovermentBase_RuinBossEnd02_2").Wait(1);
    end.Play("RuinBossEnd", kEnd).Wait(3).Talk("_Chpt03_2_GovermentBase_RuinBossEnd03").Unpause();
    stage.Triggers.emplace_back("_Chpt03_2_GovermentBase_RuinBossEnd02", end.OnTouch());
    AddTalkersOfTheirOwnName(stage, {"_Chpt03_2_GovermentBase_RuinBossEndChat"});
}

// --- The desert ---

void AddTrainToDesert(SceneData& stage) {
    AddTalker(stage, "_Chpt03_DesertTrainChat01",
              {"_Chpt03_DesertTrainChat01", "_Chpt03_DesertTrainChat01_2_2"});
    AddTalker(stage, "_Chpt03_DesertTrainChat01_2", {"_Chpt03_DesertTrainChat01_2"});
    AddTalker(stage, "_Chpt03_DesertTrainChat01_3",
              {"_Chpt03_DesertTrainChat01_3", "_Chpt03_DesertTrainChat01_3_2", "_Chpt03_2_train_chat02"});
    AddTalker(stage, "_Chpt03_DesertTrainChat01_4", {"_Chpt03_DesertTrainChat01_4"});
}

// Adds sandstorms and hot sand.
void AddDesertMechanic(SceneData& stage) {
    // Assigns the whole list of start actions, so it has to be called before anything is added to
    // that list.
    stage.Starts = {std::make_shared<DesertMechanicGenerator>("---Mechanic---")};
}

void AddDesertStations(SceneData& stage) {
    // The stations bring the desert's dangers with them, so AddDesert and AddDesertCity need one
    // call for both. AddConeBoss has no stations and calls AddDesertMechanic directly; calling
    // both functions would do the work twice.
    AddDesertMechanic(stage);
    AddStations(stage, Station::CookingOfChapter3, {"Cook01", "Cook01_2"});
    AddStations(stage, Station::WeaponsOfChapter3, {"WeaponCrafter01", "WeaponCrafter01_2"});
}

void AddDesert(SceneData& stage) {
    AddTalkersOfTheirOwnName(stage, {"_Chpt03_DesertStart", "_Chpt03_DesertChat01", "_Chpt03_DesertChat02"});
    AddDesertStations(stage);
}

void AddDesertCity(SceneData& stage) {
    AddOneTalk(stage, "_Chpt03_Desert02Start", "_Chpt03_Desert02Start");
    AddTalker(stage, "_Chpt03_Desert02Putrid", {"_Chpt03_Desert02Putrid", "_Chpt03_Desert02Putrid_2"});
    AddTalker(stage, "_Chpt03_DesertChat03",
              {"_Chpt03_DesertChat03", "_Chpt03_DesertChat03_2", "_Chpt03_DesertChat04"});
    AddTalker(stage, "_Chpt03_Desert02Putrid02", {"_Chpt03_Desert02Putrid02", "_Chpt03_Desert02Putrid02_2"});
    AddDesertStations(stage);
}

void AddConeBoss(SceneData& stage) {
    AddDesertMechanic(stage);
    // After the victory conversation, the arena's animator shows "ConeBossDefeated" on a return,
    // so the boss isn't shown as if he still stood there.
    AddStateOnceHeard(stage, "FightClub01/StartingPerformance", "ConeBossDefeated", "_Chpt03_2_ConeBossEnd");
    Script fight;
    // There is no short version here: until the victory, a new attempt begins with the
    // conversation and the whole introduction. The boss and his two helpers are spawned before
    // `Unpause`, and `Clear` covers all three.
    fight.Pause().HoldCameraAndShake().Wait(1).Talk("_Chpt03_2_ConeBossStart").Wait(1).Play("ConeBossIntro");
    fight.Music("event:/BGM/_Chpt03_06_Desert_BossRoom_ConeBoss").Wait(2).Spawn("Coneboss");
    fight.Spawn("Desert_Cactus", "SpawningPoint2").Spawn("Desert_Pumpkin", "SpawningPoint3");
    fight.Play("ConeBossAbsent").Unpause().Clear(Achievement::NEW_ACHIEVEMENT_ConeBoss);
    fight.Won("_Chpt03_2_ConeBossEnd").Pause().Wait(5).Talk("_Chpt03_2_ConeBossEnd").Unpause().FreeCamera();
    // The boss's music is replaced by the sound that kRows gives for this stage. `Mark` follows
    // last, after the victory conversation.
    fight.Music("event:/EnvironmentAmbiences/ConeLegionBase").Mark();
    stage.Triggers.emplace_back("FightClub01", fight.OnTouch());
}

void AddOffice(SceneData& stage) {
    AddTalkersOfTheirOwnName(stage, {"_Chpt03_OfficeChatNickle", "_Chpt03_OfficeChat02"});
    AddTalker(stage, "Chpt3BaseRuinStart", {"_Chpt03_2_GovermentBase_Ruin"});
    Script doom;
    // The game is paused and never resumed in this script, because it ends in another stage. The
    // row of the office has no exits, so this is the way out.
    doom.Pause().Wait(1).Talk("_Chpt03_OfficeCutScene").Shake(kLoudShake).Play("DoomStart", "DoomDebut");
    doom.Music("event:/BGM/_Chpt03_07_UncleZsOfficeUnderAttack").Wait(5).Shake(kLoudShake).Wait(5);
    doom.Talk("_Chpt03_OfficeDoomStart").Play("DoomEnd", "DoomDebut").Wait(3);
    doom.Talk("_Chpt03_OfficeDoomEnd").Wait(1).Leave("_Chpt03_04_1_Train_TO_TowerDefence", "ExitHead");
    stage.Triggers.emplace_back("_Chpt03_OfficeCutScene", doom.OnTouch());
}

// --- The capital ---

void AddTrainToCapital(SceneData& stage) {
    AddTalkersOfTheirOwnName(stage, {"TrainChat01", "TrainChat02", "TrainChat03"});
}

void AddCapitalGate(SceneData& stage) {
    stage.BgmParameter = {{"DefendTime", std::make_shared<EnterThisSceneTimeInSeconds>()}};
    AddTalkersOfTheirOwnName(stage, {"_Chpt03_TowerDefenceChat", "PotSimmer", "PotGrill", "PotNickle"});
    Script plan;
    plan.Pause().Wait(1).Talk("_Chpt03_TowerDefenceCutScene").Wait(1).Unpause().Mark();
    stage.Triggers.emplace_back("_Chpt03_TowerDefenceCutScene", plan.OnTouch());
    AddStations(stage, Station::CookingOfChapter3, {"Cooker"});
    AddStations(stage, Station::WeaponsOfChapter3, {"Weapon1"});
    // The way into the defence asks the hero for confirmation first; the exit inside the dialogue
    // is taken if he agrees. After "TowerDefenceEnd" has been heard, the fork skips both the
    // question and the fight and leads to the warp.
    auto ready = std::make_shared<ShowConfirmingDialouge>();
    ready->TheExit = To("_Chpt03_towerDefence", "_MyPot");
    AddFork(stage, "TalkToStart", "TowerDefenceEnd", To("_Chpt03_08_TheWarp"), ready);
}

void AddTowerDefence(SceneData& stage) {
    stage.BgmParameter = {{"DefendTime", std::make_shared<EnterThisSceneTimeInSeconds>()}};
    stage.Triggers.emplace_back("TalkToStart", SceneDataTowerDefence::TalkToStart());
    Script leave;
    leave.Pause().Wait(1).Talk("TowerDefenceExitTalk");
    // The function runs when the script reaches this step, not while the table is being built, so
    // it sees the monsters that are in the list at that moment. They are killed after the first
    // conversation and before the final scene is played.
    leave.Call([] {
        for (const host::Ref<Monster>& monster : MonsterList::Instance()) {
            // An entry may hold no monster, and `Kill` must not be called on such a one.
            if (monster) {
                monster->Kill();
            }
        }
    });
    leave.Music("event:/BGM/_Chpt03_08_TowerDefenceExitTalk2");
    leave.Do(std::make_shared<PlayAnimatorState2>("EndingDebut", "TowerDefencePutridAppear")).Wait(4);
    leave.Talk("TowerDefenceExitTalk2");
    leave.Do(std::make_shared<PlayAnimatorState2>("EndingDebut", "TowerDefenceEnd")).Wait(2);
    leave.Leave("_Chpt03_08_TheWarp");
    auto exit = std::make_shared<TalkToStartTimeline>();
    // This timeline takes the bare contents, while `Steps` returns nodes that wrap them. Whatever
    // else a node holds isn't carried over, so steps that rely on more than their content can't be
    // used here.
    for (const TimelineNode2& step : leave.Steps()) {
        exit->Timeline.push_back(step.Content);
    }
    stage.Triggers.emplace_back("TalkToExit", exit);
}

void AddWarp(SceneData& stage) {
    AddStations(stage, Station::CookingOfChapter3, {"Cook01"});
    AddStations(stage, Station::WeaponsOfChapter3, {"WeaponCrafter01"});
    AddTalkersOfTheirOwnName(
        stage, {"OthrtowrldComputer", "OthrtowrldComputer01", "OthrtowrldComputer02", "OthrtowrldPaper",
                "OthrtowrldMessage_weapon", "OthrtowrldMessage_DiaryBook"});
    Script message;
    message.Pause().Wait(1).Talk("OthrtowrldMessage").Wait(1);
    message.Do(std::make_shared<PlayAnimatorState2>("TheWarpExit", "TheWarpExit")).Wait(2);
    // The row of the warp has no exits, so reading this message to its end is what brings the hero
    // to the next stage.
    message.Leave("_Chpt03_09_BeforeFinalBoss");
    stage.Triggers.emplace_back("OthrtowrldMessage", message.OnTouch());
}

void AddCapital(SceneData& stage) {
    AddTalker(stage, "SoulTalk01", {"SoulTalk03", "SoulTalk01", "SoulTalk02"});
    Script soul;
    soul.Pause().Wait(1).Talk("SoulTalk04").Wait(1).Unpause().Mark();
    stage.Triggers.emplace_back("SoulTalk04", soul.OnTouch());
    Script yield;
    yield.Pause().Wait(1).PlayOn("ExitTail", "YieldToPutrid");
    yield.Do(std::make_shared<HideHero>()).Wait(1).Leave("_Chpt03_FinalBoss", "[StartPoint]");
    // The hero has to confirm before he yields. The dialogue then runs the steps itself, so it
    // gets `Steps` and not a trigger that waits for a touch.
    auto surrender = std::make_shared<ShowConfirmingDialougeThenTimeline>();
    surrender->Text = Terms::Surrender;
    surrender->Timeline = yield.Steps();
    // Once "DefeatPutrid" has been heard, the same exit leads to the memory and the question isn't
    // asked any more. Until then, the exit can end in "_Chpt03_FinalBoss", by way of the script
    // above.
    AddFork(stage, "ExitTail", "DefeatPutrid", To("_Chpt03_10_TheMemory"), surrender);
}

// --- The end ---

void AddMemory(SceneData& stage) {
    stage.Starts = {std::make_shared<AddCanvasGroup>()};
    AddTalker(stage, "HumanHero_WithFather", {"_theMemory01"});
    AddTalkersOfTheirOwnName(
        stage, {"_theMemory02", "_theMemory03", "_theMemory04", "_theMemory05", "_theMemory06"});
    Script end;
    end.Pause().Wait(1).Talk("_Chpt03_EndGame").Wait(1);
    // The exit is handed to the step that fades to white, so that this step changes the scene. It
    // has the same target and entrance as "ExitTail" in the row of this stage.
    end.Do(std::make_shared<PlayWhiteOut>(To("_Chpt03_11_EndingArkShip", "[StartPoint]")));
    stage.Triggers.emplace_back("_Chpt03_10_TheMemoryEnd", end.OnTouch());
}

void AddArkShip(SceneData& stage) {
    constexpr std::string_view kPhoto = "CanvasWhiteOverlay";
    Script end;
    // The ending shows the photo, waits and lets a key press take it away. The hero stays out of
    // sight until the last conversation is over; then he is shown and the figure lying there is
    // hidden in the next step, so the two change places.
    end.Pause().Wait(2).Talk("_Chpt03_EndGameStartChat").Wait(1).PlayOn(kPhoto, "FamilityPhotoIn").Wait(10);
    end.Do(std::make_shared<AnyKeyDown>(Achievement::NEW_ACHIEVEMENT_GoodEnd))
        .PlayOn(kPhoto, "FamilityPhotoOut");
    end.Wait(1).Talk("_Chpt03_GameEnd").Do(std::make_shared<ShowHero>());
    end.Do(std::make_shared<HideTheObject>("LyingHero")).Wait(1).Unpause().PlayOn(kPhoto, "StaffListRoll");
    // The cast is to a reference, so it throws std::bad_cast if the stage is of another class. The
    // row for the ark therefore needs its lambda that makes a SceneDataEndingArk.
    dynamic_cast<SceneDataEndingArk&>(stage).Timeline = end.Steps();

    AddTalker(stage, "_Chpt03_Chat_ArkStartZoneChat",
              {"_Chpt03_Chat_ArkStartZone01", "_Chpt03_Chat_ArtStartZone01_2", "_Chpt03_Chat_ArtStartZone02",
               "_Chpt03_Chat_ArtStartZone03"});
    AddTalker(stage, "_Chpt03_Chat_PlantCity", {"_Chpt03_Chat_PlantCity", "_Chpt03_Chat_PlantCity_2"});
    Script look;
    look.Pause().PlayOn(kPhoto, "FamilityPhotoIn");
    // In the ending the photo stays for a fixed time, but here a key can cut the ten seconds
    // short. The vector's type has to be written out because `make_shared` can't deduce it from
    // the braces.
    look.Do(std::make_shared<WaitForOr>(std::vector<std::shared_ptr<ITriggerTimelineNode>>{
        std::make_shared<WaitForSeconds2>(10.0f), std::make_shared<WaitForAnyKey>()}));
    look.Do(std::make_shared<AnyKeyDown>()).PlayOn(kPhoto, "FamilityPhotoOut").Unpause();
    // The photo can be looked at again and again: its script has no `Mark`, and it is added as a
    // timeline of its own kind instead of through `OnTouch`.
    auto picture = std::make_shared<PlayTimeline>();
    picture->Timeline = look.Steps();
    stage.Triggers.emplace_back("GoodEndPhoto", picture);
    AddTalker(stage, "_Chpt03_Chat_WatchTVStart",
              {"_Chpt03_Chat_WatchTVStart", "_Chpt03_Chat_WatchTV02", "_Chpt03_Chat_WatchTVDUI"});
    auto result = std::make_shared<TalkResult>();
    // Keeps a pointer to the conversation and not a copy, so it has to be the address of the
    // object that `Named` returns.
    result->Dialogues = {&Dialogues2::Named("EndofTheGame")};
    stage.Triggers.emplace_back("EndofTheGame", result);
    AddStationPairs(stage, {"Weapon", "Cooker"});
    AddStations(stage, Station::BossRefight, {"ResetBoss"});
}

// Rows with empty exits are mostly left through a fork or a step in a script: the office by
// `Leave`, the gate of the capital by the fork on "TalkToStart". The row of the final boss passes
// nullptr in place of a function, because the lambda is the field after it and the position has to
// be filled.
const StageRow kRows[] = {
    {"_Chpt03_00_DeepRuin_1",
     "深層廢墟",
     "event:/BGM/_Chpt03_00_DeepRuin_1",
     {{"ExitHead", "_Chpt02_20_Chpt2End", "ExitTail"}, {"ExitTail", "_Chpt03_00_DeepRuin_2", "ExitHead"}},
     AddDeepRuin},
    {"_Chpt03_00_DeepRuin_2",
     "深層廢墟二層",
     "event:/BGM/_Chpt03_00_DeepRuin_2",
     {{"ExitHead", "_Chpt03_00_DeepRuin_1", "ExitTail"}},
     AddDeepRuin2},
    {"_Chpt03_00_DeepRuin_PutridBoss",
     "深層廢墟",
     "event:/BGM/_Chpt03_00_DeepRuin_PutridBossRoom",
     {{"ExitTail", "_Chpt03_01_NickleShip", "[StartPoint]"}},
     AddPutrid,
     []() -> std::unique_ptr<SceneData> { return std::make_unique<PutridsRoom>(); }},
    {"_Chpt03_01_NickleShip",
     "至高聯合高品質人類專用方舟",
     "event:/EnvironmentAmbiences/NickleSpaceShip",
     {{"ExitTail", "_Chpt03_2_GovermentBase_Ruin", "ExitHead"}},
     AddNickleShip},
    {"_Chpt03_2_GovermentBase_Ruin",
     "首都直達國道休息站",
     "event:/BGM/_Chpt03_2_GovermentBase_Ruin",
     {},
     AddRuinedBase},
    {"_Chpt03_2_BossRoom_SoulWallCrack",
     "無人生還！為祂的再臨歡欣鼓舞！為我們的終末大聲歌唱！",
     "event:/BGM/_Chpt03_2_BossRoom_SoulWallCrack",
     {{"ExitHead", "_Chpt03_2_GovermentBase_Ruin", "ExitTail"},
      {"ExitTail", "_Chpt03_04_1_Train_TO_Desert", "ExitHead"}},
     AddCleric},
    {"_Chpt03_04_1_Train_TO_Desert",
     "至高聯合高品質人類專用方舟",
     "event:/BGM/_Chpt03_04_1_Train_TO_Desert",
     {{"ExitTail", "_Chpt03_04_Desert", "ExitHead"}},
     AddTrainToDesert},
    {"_Chpt03_04_Desert",
     "嘉言沙市郊區",
     "event:/BGM/_Chpt03_04_Desert",
     {{"ExitHead", "_Chpt03_04_1_Train_TO_Desert", "ExitTail"},
      {"ExitTail", "_Chpt03_05_Desert_2", "ExitHead"}},
     AddDesert},
    {"_Chpt03_05_Desert_2",
     "嘉言沙市",
     "event:/BGM/_Chpt03_05_Desert_2",
     {{"ExitHead", "_Chpt03_04_Desert", "ExitTail"},
      {"ExitTail", "_Chpt03_06_Desert_BossRoom_ConeBoss", "ExitHead"}},
     AddDesertCity},
    {"_Chpt03_06_Desert_BossRoom_ConeBoss",
     "嘉言沙市 市政府廳",
     "event:/EnvironmentAmbiences/ConeLegionBase",
     {{"ExitHead", "_Chpt03_05_Desert_2", "ExitTail"}, {"ExitTail", "_Chpt03_07_UncleZsOffice", "ExitHead"}},
     AddConeBoss},
    {"_Chpt03_07_UncleZsOffice", "張伯的辦公室", "event:/BGM/_Chpt03_07_UncleZsOffice", {}, AddOffice},
    {"_Chpt03_04_1_Train_TO_TowerDefence",
     "雲橋食窟號",
     "event:/BGM/_Chpt03_04_1_Train_TO_TowerDefence",
     {{"ExitTail", "_Chpt03_towerDefence_Start", "[StartPoint]"}},
     AddTrainToCapital},
    {"_Chpt03_towerDefence_Start", "首都入口", "event:/BGM/_Chpt03_towerDefence", {}, AddCapitalGate},
    {"_Chpt03_towerDefence",
     "",
     "event:/BGM/_Chpt03_towerDefence_new",
     {},
     AddTowerDefence,
     []() -> std::unique_ptr<SceneData> { return std::make_unique<SceneDataTowerDefence>(); }},
    {"_Chpt03_08_TheWarp", "夾縫空間", "event:/BGM/_Chpt03_08_TheWarp", {}, AddWarp},
    {"_Chpt03_09_BeforeFinalBoss", "首都", "event:/BGM/_Chpt03_09_BeforeFinalBoss", {}, AddCapital},
    {"_Chpt03_10_TheMemory",
     "？",
     "event:/BGM/_Chpt03_10_TheMemory",
     {{"ExitTail", "_Chpt03_11_EndingArkShip", "[StartPoint]"}},
     AddMemory},
    {"_Chpt03_FinalBoss",
     "星門",
     "event:/EnvironmentAmbiences/DeepRuins",
     {},
     nullptr,
     []() -> std::unique_ptr<SceneData> { return std::make_unique<SceneDataFinalStage>(); }},
    {"_Chpt03_11_EndingArkShip",
     "？？？",
     "event:/BGM/_Chpt03_11_EndingArkShip",
     {},
     AddArkShip,
     []() -> std::unique_ptr<SceneData> { return std::make_unique<SceneDataEndingArk>(); }},
};

}  // namespace

// The chapter is tied to the one before: "ExitHead" of the first row leads back to
// "_Chpt02_20_Chpt2End", the last row in chapter2_lab.cpp, whose "ExitTail" leads here. A new name
// for either scene has to be entered in both tables.
std::vector<Pair<SceneData*>> ScenesOfChapter3() {
    return MakeStages(kRows);
}

}  // namespace pellorin
