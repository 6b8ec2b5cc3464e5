/*
 * Describes the first stages of chapter 2, from the mountain through the grill house and the town
 * of the plant rebels to the sunken city. StagesFromMountainToLake passes kRows to MakeStages, and
 * the function named in a row fills in the stage with stations, talkers, scripts and start
 * actions. The boss fights are single scripts that spawn monsters, wait for the arena to be
 * cleared and open the door. Conversations already heard decide what is switched off or shown in
 * its final state when the hero returns, so their names must agree between a script and the
 * conditions beside it.
 */
#include "dialogue/dialogues2.h"
#include "scene/play_animator_state.h"
#include "scene/script_nodes.h"
#include "scene/start_actions.h"
#include "stages/escort.h"
#include "tables/scenes/chapter2.h"
#include "tables/scenes/scene_rows.h"
#include "tables/scenes/script.h"

namespace pellorin {
namespace {

void AddEscort(SceneData& stage) {
    AddStations(stage, Station::WeaponsOfChapter1, {"Weapon1", "Weapon1_2"});
    AddStations(stage, Station::WeaponsOfChapter2, {"Weapon2", "Weapon2_2"});
    AddStations(stage, Station::BuffShop, {"BuffShop"});
    AddTalker(stage, "CancerCollector", {"CancerCollector"});
    auto grill = std::make_shared<SetActive>();
    grill->Path = "GrillChat/GrillChatTalker";
    // Assigns the whole list of start actions, so it has to stand before the loop that appends the
    // shops; the other way round, the three shops would be lost. The action on Grill's talker runs
    // when the end of the escort has been heard.
    stage.Starts = {IfHeard("EscortingGrillEnd", grill)};
    for (const char* shop : {"ArecaShop", "ArecaShop (3)", "ArecaShop (4)"}) {
        stage.Starts.push_back(
            std::make_shared<AttatchSfx>(shop, "event:/Utilities/檳榔攤"));  // untranslated
    }
}

void AddMeatTurret(SceneData& stage) {
    // Switches off the whole arena on later visits, together with the trigger that starts the
    // script below.
    stage.DisableAfter = {{&Dialogues2::Named("CancerBossDefeated"), {"FightClub"}}};
    Script fight;
    fight.HoldCamera().Pause().Wait(1).Talk("CancerBossStart").Wait(1);
    fight.Music("event:/BGM/_Chpt_02_CancerBossRoom_MeatTurret");
    // The film goes on while the conversation runs and the boss appears, until `StopFilm` ends it
    // by the same name. The boss is spawned after `Unpause`.
    fight.Film("CancerBossStart").Talk("CancerBossStart2").Unpause();
    fight.Spawn("MeatTurret").Play("CancerBossIdle").StopFilm("CancerBossStart").Clear();
    // "CancerBossDefeated" has several uses here: it names the victory, an animation and a
    // conversation, and DisableAfter above asks for it as well. The game is paused again so that
    // the animation and the conversation run undisturbed.
    fight.Won("CancerBossDefeated")
        .Pause()
        .Wait(2)
        .Play("CancerBossDefeated")
        .Wait(8)
        .Talk("CancerBossDefeated")
        .Unpause();
    fight.Wait(1).Play("DoorOpen").FreeCamera().Mark().Gain(Achievement::ACHIEVEMENT_MeatTurret);
    stage.Triggers.emplace_back("FightClub", fight.OnTouch());
}

void AddGrillHouse(SceneData& stage) {
    Script revival;
    revival.Pause().Wait(1).Music("event:/EnvironmentAmbiences/Grill'sHouse").Talk("GrillRevive01");
    revival.Play("GrillRevive").Wait(2).Play("GrillRevive02").Wait(2).Talk("GrillRevive02");
    // The music changes three times in this script: quiet surroundings at first, the theme for the
    // last conversation, and at the end the music that kRows gives for this stage.
    revival.Play("GrillRevive03").Wait(4).Music("event:/BGM/_Chpt02_03_GrillTheme").Talk("GrillRevive03");
    revival.Unpause().Gain(Achievement::ACHIEVEMENT_SaveGrill).Mark();
    revival.Music("event:/BGM/_Chpt02_03_GrillHouse");
    stage.Triggers.emplace_back("Chpt2_TalkingTrigger", revival.OnTouch());
    AddStations(stage, Station::WeaponsOfChapter2, {"Weapon2"});
    AddStations(stage, Station::StoveOfChapter1, {"Cooker1"});
    AddStations(stage, Station::CookingOfChapter2, {"Cooker2"});
    AddTalker(stage, "Grill'sGrill", {"GrillHouseChat01", "GrillHouseChat02"}, "GameObject");
    AddTalker(stage, "MushroomChat", {"MushroomChat"});
    AddTalker(stage, "RobReport", {"RobReport"}, "GameObject");
    AddTalker(stage, "StarGateReport", {"StarGateReport_GrillHouse"}, "GameObject");
    // After the last conversation of the revival, a returning hero finds Grill already in his
    // final state. The path names the trigger's object first, because it is read from the stage
    // and not from the script.
    stage.Starts = {
        IfHeard("GrillRevive03", PlayState("GrillReviveed", "Chpt2_TalkingTrigger/StartingPerformance"))};
}

void AddMaze(SceneData& stage) {
    // Feeds the parameter "MazeTime" of the music with the time spent in this scene, so the music
    // can follow how long the hero has been here.
    stage.BgmParameter = {{"MazeTime", std::make_shared<EnterThisSceneTimeInSeconds>()}};
    AddStateOnceHeard(stage, "PlantRebel_TalkingTrigger/StartingPerformance", "ConeRebelTalked",
                      "PlantRebel");
    AddStationPairs(stage, {"Weapon2", "Cooker2"});
    Script rebels;
    rebels.Pause().Wait(1).Play("ConeRebelCutscene").Wait(3).Talk("PlantRebel");
    rebels.Play("ConeRebelCutsceneEnd").Wait(1).Unpause().Mark();
    stage.Triggers.emplace_back("PlantRebel_TalkingTrigger", rebels.OnTouch());
    AddTalker(stage, "TripleJumpChat", {"TripleJumpChat"});
    AddTalker(stage, "PlantRebelGrillChat", {"PlantRebelGrillChat", "PlantRebelGrillChat02"});
    AddTalker(stage, "LootBoxGrillChat", {"PlantRebelGrillBoxChat01"});
    Script simmer;
    simmer.Pause().Silence().Play("PlantRebelSimmerShowUP").Wait(2).Talk("PlantRebelSimmerShowedUP");
    simmer.Play("PlantRebelGrillShowUp").Wait(2).Talk("PlantRebelSimmerShowedUP02");
    simmer.Play("PlantRebelSimmerLeave").Wait(1).Unpause().Mark();
    stage.Triggers.emplace_back("PlantRebel_SimmerShowUP", simmer.OnTouch());
    // Repeats the script's last animation on a return, so the figures who left don't stand there
    // again. The condition is the last conversation of the script, which is heard just before that
    // animation.
    stage.Starts = {
        IfHeard("PlantRebelSimmerShowedUP02",
                PlayState("PlantRebelSimmerLeave", "PlantRebel_SimmerShowUP/StartingPerformance"))};
}

void AddSlum(SceneData& stage) {
    // The plates are listed by hand because their names follow no unbroken range: the first has no
    // number, and after 5 comes 14. The moving block has the same path below each of the seven.
    for (const char* plate : {"MovingPlate", "MovingPlate (1)", "MovingPlate (2)", "MovingPlate (3)",
                              "MovingPlate (4)", "MovingPlate (5)", "MovingPlate (14)"}) {
        stage.Starts.push_back(
            std::make_shared<MovingPlate>(std::string(plate) + "/Animator/Plate/SlumBlock (26)"));
    }
    AddStationPairs(stage, {"Weapon2", "Cooker2", "Weapon2_2", "Cooker2_2", "Weapon2_3", "Cooker2_3"});
    AddStations(stage, Station::BuffShop, {"BuffShop"});
    Script fight;
    fight.HoldCameraAndShake().Play("CloseTheDoorrAndUnleashTheDogs").Wait(1).Talk("PlantFightClub").Wait(2);
    // Four waves in two groups. `ClearOrAfter(6)` lets the second wave of a group come after that
    // time even if the first still lives, so both may have to be fought at once. The plain `Clear`
    // after it waits until the arena is empty before the next group.
    fight.SpawnRightAndLeft("SpearCorn").ClearOrAfter(6);
    fight.SpawnRightAndLeft("Rambroccoli").Clear().Wait(2);
    fight.SpawnRightAndLeft("Tomato").ClearOrAfter(6);
    fight.SpawnRightAndLeft("RedHotChiliPepper").Clear().Wait(2);
    fight.Talk("PlantFightClubEnd").Play("DoorOpen").FreeCamera().Mark();
    stage.Triggers.emplace_back("FightClub", fight.OnTouch());
}

// The plant boss changes its body three times during the fight.
void AddPlantBoss(SceneData& stage) {
    constexpr std::string_view kMusic = "event:/BGM/_Chpt02_06_PlantRebel_BossRoom";
    // "PlantRebel_End" starts the scene in which the train comes. If the hero leaves before this scene, he
    // can still see it when he returns, but no longer after he has crossed the lake.
    stage.DisableAfter = {
        {&Dialogues2::Named("PlantBossDefeated"),
         {"FightClub", "FightClub/StartingPerformance/PlantBossSprite"}},
        {&Dialogues2::Named("PlantRebelEnd02"), {"PlantRebel_End"}},
        {&Dialogues2::Named("Lake02End"), {"PlantRebel_End"}},
    };
    Script fight;
    fight.HoldCameraAndShake().Pause().Wait(1).Play("PlantBossStart").Wait(1).Talk("PlantBossStart");
    fight.Play("PlantBossSpawn").Wait(4).Talk("PlantBossSpawn").Unpause();

    // A round has a fixed order: spawn, hide the actor of the introduction, wait for the victory,
    // remove the body, talk, show the next change. The old body has to be gone before the next one
    // is shown. The music is started again at each change.
    fight.Spawn("PlantBoss").Play("PlantBossIdle").Clear().Wait(4).RemoveCorpses();
    fight.Talk("ChangeGetter2").PlayAndShake("ChangeGetter2", "Getter2").Music(kMusic).Wait(7);

    // This body was introduced by the animator "Getter2", so that one has to be sent to "Dead"
    // here. In the other rounds "PlantBossIdle" does this job.
    fight.Spawn("PlantBoss_2").Play("Dead", "Getter2").Clear().Wait(4).RemoveCorpses();
    fight.Talk("ChangeGetter3").Play("PlantBossSpawn").Music(kMusic).Wait(4);

    fight.Spawn("PlantBoss_3").Play("PlantBossIdle").Clear().Wait(4).RemoveCorpses();
    fight.Talk("ChangeGetter1").Play("PlantBossSpawn").Music(kMusic).Wait(4);

    // `Won` comes in this last round alone. A hero who loses against the second or third body
    // therefore begins again with the first.
    fight.Spawn("PlantBoss_1").Play("PlantBossIdle").Clear().Won("PlantBossDefeated").Wait(3);
    fight.Talk("PlantBossDefeated")
        .Wait(1)
        .Play("DoorOpen")
        .FreeCamera()
        .Mark()
        .Gain(Achievement::ACHIEVEMENT_PlantBoss);
    stage.Triggers.emplace_back("FightClub", fight.OnTouch());

    Script train;
    train.Pause().Wait(2).Talk("PlantRebelEnd01");
    train.PlayAndShake("PlantRebelTrainIn", "StartingPerformance_PlantREbelEnd").Wait(3);
    train.Talk("PlantRebelEnd02").Unpause().Mark();
    stage.Triggers.emplace_back("PlantRebel_End", train.OnTouch());
}

void AddTrain(SceneData& stage) {
    stage.Starts = {std::make_shared<OnEnableToStopBgm>("Train_Inside/StopBgm")};
    AddTalker(stage, "LakeTrainGrillChat", {"LakeStartGrillChat"});
    AddTalker(stage, "SimmerChat", {"LakeStartSimmerChat01", "LakeStartSimmerChat02"});
    // The train and the lake use the same four station names, each for the objects of its own
    // stage.
    AddStationPairs(stage, {"_Chpt02_Weapon", "_Chpt02_Cooker", "_Chpt02_Weapon2", "_Chpt02_Cooker2"});
}

void AddLake(SceneData& stage) {
    AddStationPairs(stage, {"_Chpt02_Weapon", "_Chpt02_Cooker", "_Chpt02_Weapon2", "_Chpt02_Cooker2"});
    AddTalker(stage, "DiscipleOfPutrid", {"DiscipleOfPutrid"});
    AddTalker(stage, "LakeGrillChat", {"LakeStartGrillChat03", "LakeStartGrillChat04"});
    AddTalker(stage, "LakeSign01", {"LakeSign01"}, "GameObject");
    AddTalker(stage, "LakeSign02", {"LakeSign02"}, "GameObject");
    AddTalker(stage, "LakeWaterDash", {"LakeWaterDash"});
}

void AddSunkenCity(SceneData& stage) {
    // The weapon station and the cooking station that have no partner are added on their own; the
    // call between them takes the two pairs.
    AddStations(stage, Station::WeaponsOfChapter2, {"_Chpt02_Weapon2"});
    AddStationPairs(stage, {"_Chpt02_Weapon3", "_Chpt02_Cooker2", "_Chpt02_Weapon2_2", "_Chpt02_Cooker2_2"});
    AddStations(stage, Station::CookingOfChapter2, {"_Chpt02_Cooker2_3"});
    AddTalker(stage, "Lake02Ruin02", {"Lake02Ruin"}, "GameObject");
    AddTalker(stage, "LakeWaterFall", {"LakeWaterFall"});
    AddTalker(stage, "Lake02emmaChat01", {"Lake02emmaChat01", "Lake02emmaChat02"});
    Script end;
    // Hearing "Lake02End" also has an effect on an earlier stage: AddPlantBoss switches off the
    // scene with the train after it.
    end.Pause().Wait(2).Talk("Lake02End").Wait(1).Unpause().Mark();
    stage.Triggers.emplace_back("Lake_End", end.OnTouch());
}

// The exits form a chain in both directions, except around the train, as described below. The last
// field, which the first row alone uses here, makes the stage object when a plain SceneData isn't
// enough.
const StageRow kRows[] = {
    {"_Chpt02_mountain_C04",
     "阿後山植被培育區",
     "event:/BGM/_Chpt02_mountain_C04",
     {{"ExitHead", "_21_AreRiShan_BurningCorpse", "ExitTail"},
      {"ExitTail", "_Chpt02_02_mountain_CancerBossRoom", "ExitHead"}},
     AddEscort,
     []() -> std::unique_ptr<SceneData> {
         // The lambda states its return type so that the pointer to the derived stage is turned
         // into one to SceneData. AddEscort then fills in this object like any other stage.
         return std::make_unique<Stage_Chpt02_mountain_C04::_Chpt02_mountain_C04>();
     }},
    {"_Chpt02_02_mountain_CancerBossRoom",
     "集合體內部",
     "event:/BGM/_Chpt_02_CancerBossRoom",
     {{"ExitHead", "_Chpt02_mountain_C04", "ExitTail"}, {"ExitTail", "_Chpt02_03_GrillHouse", "ExitHead"}},
     AddMeatTurret},
    {"_Chpt02_03_GrillHouse",
     "阿後山生物培育所",
     "event:/BGM/_Chpt02_03_GrillHouse",
     {{"ExitHead", "_Chpt02_02_mountain_CancerBossRoom", "ExitTail"},
      {"ExitTail", "_Chpt02_04_PlantRebel", "ExitHead"}},
     AddGrillHouse},
    {"_Chpt02_04_PlantRebel",
     "忠孝新市鎮",
     "event:/BGM/_Chpt02_04_PlantRebel",
     {{"ExitHead", "_Chpt02_03_GrillHouse", "ExitTail"}, {"ExitTail", "_Chpt02_05_PlantRebel_2", "ExitHead"}},
     AddMaze},
    {"_Chpt02_05_PlantRebel_2",
     "忠孝新市鎮",
     "event:/BGM/_Chpt02_05_PlantRebel_2",
     {{"ExitHead", "_Chpt02_04_PlantRebel", "ExitTail"},
      {"ExitTail", "_Chpt02_06_PlantRebel_BossRoom", "ExitHead"}},
     AddSlum},
    {"_Chpt02_06_PlantRebel_BossRoom",
     "忠二新市鎮火車站",
     "event:/BGM/_Chpt02_06_PlantRebel_BossRoom",
     {{"ExitHead", "_Chpt02_05_PlantRebel_2", "ExitTail"},
      {"ExitTail", "_Chpt02_07_0_LakeTrain", "ExitHead"}},
     AddPlantBoss},
    {"_Chpt02_07_0_LakeTrain",
     "沉水濕地公園",
     "event:/EnvironmentAmbiences/LakeTrain",
     {{"Train_Inside/ExitTail", "_Chpt02_07_Lake", "ExitHead"}},
     AddTrain},
    // The train only goes to the lake. So the way back leads directly to the plant boss's room, and not to
    // the stage in the train.
    {"_Chpt02_07_Lake",
     "沉水濕地公園",
     "event:/BGM/_Chpt02_07_Lake",
     {{"ExitHead", "_Chpt02_06_PlantRebel_BossRoom", "ExitTail"},
      {"ExitTail", "_Chpt02_08_Lake_2", "ExitHead"}},
     AddLake},
    {"_Chpt02_08_Lake_2",
     "沉水市政府站",
     "event:/BGM/_Chpt02_07_Lake_2",
     {{"ExitHead", "_Chpt02_07_Lake", "ExitTail"}, {"ExitTail", "_Chpt02_09_DroneLab", "ExitHead"}},
     AddSunkenCity},
};

}  // namespace

// The chapter continues in the table of chapter2_lab.cpp: "ExitTail" of the last row leads to
// "_Chpt02_09_DroneLab", and "ExitHead" there leads back. If either scene is renamed, both tables
// have to change.
std::vector<Pair<SceneData*>> StagesFromMountainToLake() {
    return MakeStages(kRows);
}

}  // namespace pellorin
