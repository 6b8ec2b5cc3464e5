/*
 * Holds the table of the first chapter's stages and the extra behaviour that a few of them need.
 * Each row gives a stage's key, shown name, sound event and exits, then optionally a function that
 * adjusts the finished SceneData and one that creates a special kind of it. ScenesOfChapter1 hands
 * the table to MakeStages, which turns the rows into stages. The adjusting functions either set a
 * flag or append a start action to Starts. HardWanCai is such an action: it keeps its state
 * between updates to swap one boss for another and to follow the new one until it dies.
 */
#include "tables/scenes/chapter1.h"

#include "dialogue/dialogues2.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/stage_monsters.h"
#include "older_bosses/wancai.h"
#include "scene/fight_difficulty.h"
#include "scene/start_actions.h"
#include "scene/tutorial.h"
#include "tables/scenes/scene_rows.h"

namespace pellorin {
namespace {

// Doesn't show the name of the stage when the hero enters, because he wakes up there and doesn't know where
// he is. In lists the name is "？？？".
void HideName(SceneData& stage) {
    stage.ShowsName = false;
}

// Removes the camera's limits around the grill boss's room after the boss has fled.
void FreeAfterGrillBoss(SceneData& stage) {
    // The first string is the name of an object in the scene and has to match it exactly,
    // including the number in brackets.
    stage.Starts.push_back(
        std::make_shared<DisableIf>("CameraPrisoner (1)", Dialogues2::Named("GrillBossRetreated")));
}

// From difficulty 2 on, a newer monster takes the place of `BossWanCai` when the fight begins.
class HardWanCai : public SceneStart {
public:
    // The difficulty is read here once, so a later change doesn't affect a swap that is already
    // decided. Difficulty 1 gives false and the older boss stays; 2 gives true.
    void Start(SceneData&) override { _waits = FightDifficulty() > 1; }
    // Goes through two phases: while _waits is set it looks for the older boss, and after the swap
    // it watches _wancai. With both unset it does nothing.
    void Update(SceneData&, Vec2) override {
        // In units, from the feet of the older boss to the middle of the newer one.
        constexpr float kBodyHeight = 0.5f;
        // The search runs only while a swap is pending, which spares the later updates a scene
        // lookup. If no older boss is found, the next update tries again.
        auto* older = _waits ? host::FindFirst<quastel::BossWanCai>() : nullptr;
        // Until the older boss reaches Battle it is left alone, so whatever comes before the fight
        // still plays with it.
        if (older && older->WanCaiState == quastel::WanCaiState::Battle) {
            // Cleared before the swap so that it happens once per Start.
            _waits = false;
            // Raises the spot from the feet to the middle of the body: feet at (10, 2) put the
            // newer boss at (10, 2.5).
            const Vec2 place = older->Owner().Position().XY() + Vec2{0, kBodyHeight};
            // The older boss is switched off, not destroyed.
            older->Owner().SetActive(false);
            _wancai =
                StageMonsters::Instance().Create(MonsterData2::FindByString(kBoss), place, "BossWanCaiEx");
        }
        // The null check covers the time before the swap and after the death has been handled.
        if (_wancai && _wancai->IsDead()) {
            // Dropping the reference first makes this block run once per boss; otherwise each
            // later update would switch the timeline on again.
            _wancai = nullptr;
            // The defeat timeline is started from here by activating its object. If the path finds
            // nothing, the step is skipped.
            if (Object* defeat = host::FindBelowActive("States/Default/BossWanCai/DeafeatTimeline")) {
                defeat->SetActive(true);
            }
        }
    }
    // Announces the newer boss as something the stage needs, whatever the difficulty, since the
    // swap is decided only in Start.
    void AddNeeds(StageNeeds& needs, std::string_view) const override { needs.AddMonster(kBoss); }

private:
    // Shared by AddNeeds and Update so that the monster announced is the one created. It is the
    // key for the data lookup and differs from the name "BossWanCaiEx" passed to Create.
    static constexpr const char* kBoss = "WangCaiEx";
    bool _waits = false;
    // Empty except between the swap and the death of the newer boss.
    Ref<Monster> _wancai;
};

void AddHardWanCai(SceneData& stage) {
    // Each stage gets its own HardWanCai, because the object holds the state of one fight.
    stage.Starts.push_back(std::make_shared<HardWanCai>());
}

// An exit reads: exit in this stage, target stage, exit in the target where the hero arrives. A
// two-way passage needs a row entry on both sides with the exit names swapped: "Exit Tutorial" in
// _5_Home2 and "Exit Head to _5_Home2" in _4_Tutorial name each other. Some passages are listed on
// one side only, such as the one from _5_Home2 to VineGolemBossRoom. When a stage or exit is
// renamed, change the rows that point to it too. The last row leads to a stage outside this table.
const StageRow kRows[] = {
    {"_4_Tutorial",
     "",
     "",
     {{"Exit Head to _5_Home2", "_5_Home2", "Exit Tutorial"},
      {"Exit Head to _NangRenMt_groundDashThing", "_NangRenMt_groundDashThing", "Exit L"}},
     HideName,
     []() -> std::unique_ptr<SceneData> { return std::make_unique<SceneDataTutorial>(); }},
    {"_5_Home2",
     "起始營地",
     "event:/BGM/_Chpt_01_5_Home2",
     {{"Exit Tutorial", "_4_Tutorial", "Exit Head to _5_Home2"},
      {"Exit Head to VineGolemBossRoom", "VineGolemBossRoom", "FakeExit"}}},
    {"_NangRenMt_groundDashThing",
     "",
     "",
     {{"Exit L", "_4_Tutorial", "Exit Head to _NangRenMt_groundDashThing"}}},
    {"VineGolemBossRoom", "", "", {{"Exit Head to _6_BauZhanYen", "_6_BauZhanYen", "Exit ToHome"}}},
    {"_6_BauZhanYen",
     "",
     "event:/BGM/_Chpt_01_6_BauZhanYen",
     {{"Exit ToHome", "VineGolemBossRoom", "Exit Head to _6_BauZhanYen"},
      {"Exit Head to _6_1BauZhanYen", "_6_1BauZhanYen", "Exit ToBauZan"}}},
    {"_6_1BauZhanYen",
     "",
     "event:/BGM/_Chpt_01_6_1BauZhanYen",
     {{"Exit ToBauZan", "_6_BauZhanYen", "Exit Head to _6_1BauZhanYen"},
      {"Exit Head to WangCaiBossRoom", "WangCaiBossRoom", "Exit Head to _6_1BauZhanYen"}}},
    {"WangCaiBossRoom",
     "",
     "event:/EnvironmentAmbiences/ForestSounds",
     {{"ExitTail", "_7_BauZhanYenTunnel", "ExitHead"}},
     AddHardWanCai},
    {"_7_BauZhanYenTunnel",
     "",
     "event:/BGM/_Chpt_01_7_BauZhanYenTunnel",
     {{"ExitHead", "WangCaiBossRoom", "ExitTail"},
      {"Exit Head to _8_BauZhanYenTunnel_2", "_8_BauZhanYenTunnel_2", "ExitTo_7_BauZhanYenTunnel"}}},
    {"_8_BauZhanYenTunnel_2",
     "",
     "event:/BGM/_Chpt_01_7_BauZhanYenTunnel",
     {{"ExitTo_7_BauZhanYenTunnel", "_7_BauZhanYenTunnel", "Exit Head to _8_BauZhanYenTunnel_2"},
      {"Exit ToRainCity", "_9_RainCity", "Exit ToTunnel2"}}},
    {"_9_RainCity",
     "",
     "event:/BGM/_Chpt_01_9_RainCity",
     {{"Exit_RainCity2", "_10_RainCity_2", "Exit ToRainCity1"},
      {"Exit ToTunnel2", "_8_BauZhanYenTunnel_2", "Exit ToRainCity"}}},
    {"_10_RainCity_2",
     "",
     "event:/BGM/_Chpt_01_9_RainCity",
     {{"Exit ToRainCity1", "_9_RainCity", "Exit_RainCity2"},
      {"Exit ToAreShan", "_11_AreRiShan", "Exit_RainCity2"}}},
    {"_11_AreRiShan",
     "",
     "event:/BGM/_Chpt_01_11_AreRiShan",
     {{"Exit_RainCity2", "_10_RainCity_2", "Exit ToAreShan"}, {"ExitTail", "_12_AreRiShan02", "ExitHead"}}},
    {"_12_AreRiShan02",
     "",
     "event:/BGM/_Chpt_01_11_AreRiShan",
     {{"ExitHead", "_11_AreRiShan", "ExitTail"},
      {"Exit Head to _13_AreRiShan_Village", "_13_AreRiShan_Village", "ExitHead"}}},
    {"_13_AreRiShan_Village",
     "",
     "event:/BGM/_Chpt_01_13_AreRiShan_Village",
     {{"ExitHead", "_12_AreRiShan02", "Exit Head to _13_AreRiShan_Village"},
      {"ExitTail", "_14_AreRiShan_GrillBossRoom_pelkoRemaster", "ExitHead"}}},
    {"_14_AreRiShan_GrillBossRoom_pelkoRemaster",
     "林王殿",
     "",
     {{"Exit ToFrozenSoil", "_15_FrozenSoil", "Exit ToAreShan"},
      {"ExitHead", "_13_AreRiShan_Village", "ExitTail"}},
     FreeAfterGrillBoss},
    {"_15_FrozenSoil", "", "", {{"Exit ToCancer", "_16_FrozenSoilCancerZone", "Exit ToLab"}}},
    {"_16_FrozenSoilCancerZone",
     "",
     "",
     {{"Exit ToLab", "_15_FrozenSoil", "Exit ToCancer"},
      {"Exit ToShawamaBossRoom", "_17_FrozenSoilShawamaBossRoom", "Exit ToCancerLab"}}},
    {"_17_FrozenSoilShawamaBossRoom",
     "",
     "event:/BGM/_Chpt_01_17_FrozenSoilShawamaBossRoom",
     {{"Exit ToCancerLab", "_16_FrozenSoilCancerZone", "Exit ToShawamaBossRoom"},
      {"Exit ToLabEnd", "_17_2_FrozenSoilLabEnd", "Exit ToBossRoom"}}},
    {"_17_2_FrozenSoilLabEnd", "", "", {{"Exit ToElevator", "_18_FrozenSoilElevator", "Exit ToFrozenSoil"}}},
    {"_18_FrozenSoilElevator", "", "", {{"Exit ToSurface", "_19_Surface", "ExitToFrozenSoil"}}},
    {"_19_Surface",
     "",
     "event:/BGM/_Chpt_01_19_Surface",
     {{"Exit ToAreShanElevator", "_20_AreShanElevator", "[StartPoint]"}}},
    {"_20_AreShanElevator",
     "",
     "event:/BGM/_Chpt_01_20_AreShanElevator",
     {{"Exit ToAreShan", "_21_AreRiShan_BurningCorpse", "[StartPoint]"}}},
    {"_21_AreRiShan_BurningCorpse",
     "",
     "event:/BGM/_Chpt_01_21_AreRiShan_BurningCorpse",
     {{"ExitTail", "_Chpt02_mountain_C04", "ExitHead"}}},
};

}  // namespace

std::vector<Pair<SceneData*>> ScenesOfChapter1() {
    return MakeStages(kRows);
}

}  // namespace pellorin
