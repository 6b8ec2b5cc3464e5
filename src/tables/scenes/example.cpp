#include "tables/scenes/example.h"

#include <memory>

#include "dialogue/dialogues2.h"
#include "scene/exits.h"
#include "scene/talk.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/scenes/scene_rows.h"
#include "tables/scenes/script.h"

namespace pellorin {
namespace {

struct SampleLine {
    const char* Text;
    Position Side = Position::Center;
    const char* Name = "";
};

// They have no keys: neither the talking window nor a saved game knows them.
Dialogues2 Sample(std::initializer_list<SampleLine> lines) {
    Dialogues2 dialogue;
    for (const SampleLine& line : lines) {
        Sentence& sentence = dialogue.Sentences.emplace_back();
        sentence.Text = line.Text;
        sentence.Name = line.Name;
        sentence.Position = line.Side;
    }
    return dialogue;
}

constexpr const char* kName = "名稱";
Dialogues2 Result = Sample({{"好了，對話變了"}});                         // untranslated
Dialogues2 ToLeft = Sample({{"先跟左邊的講話"}});                         // untranslated
Dialogues2 ToLeft2 = Sample({{"測試"}});                                  // untranslated
Dialogues2 ToRight = Sample({{"先跟右邊的那個傢伙講話"}});                // untranslated
Dialogues2 Example = Sample({{"對話範例", Position::Left, kName},         // untranslated
                             {"講完話才會繼續", Position::Right, kName},  // untranslated
                             {"對話3", Position::Left, kName},            // untranslated
                             {"對話4", Position::Left, kName},            // untranslated
                             {"對話4", Position::Left, kName},            // untranslated
                             {"對話5", Position::Left, kName}});          // untranslated

std::shared_ptr<Talk> Says(std::vector<const Dialogues2*> dialogues) {
    auto talk = std::make_shared<Talk>();
    talk->Dialogues = std::move(dialogues);
    return talk;
}

std::unique_ptr<SceneData> Describe() {
    auto made = std::make_unique<SceneData>();
    SceneData& stage = *made;
    stage.Name = "測試";
    stage.CameraTunnel = {{.Path = "CameraTunnelNode_0", .Left = {.IsOpen = true}},
                          {.Path = "CameraTunnelNode_0 (1)"},
                          {.Path = "CameraTunnelNode_0 (2)", .Right = {.IsOpen = true}}};
    Ingredient3& ingredient = IngredientDatasExample::Test;
    stage.Crop = {{"CropExample",
                   std::make_shared<Crop>(ingredient, std::make_shared<ObjectActivation>("Normal", "Dead"))},
                  {"CropAnimatorExample",
                   std::make_shared<Crop>(ingredient, std::make_shared<AnimatorStates>("Normal", "Dead"))}};
    stage.Triggers = {{"Exit", ExitThrough("_Example", "Exit (1)")},
                      {"Exit (1)", ExitThrough("_Example", "Exit")},
                      {"ExampleTalker", Says({&ToRight, &ToLeft2})},
                      {"Teleport2", std::make_shared<QuickTeleportTo>("Teleport1")},
                      {"Teleport1", std::make_shared<QuickTeleportTo>("Teleport2")}};
    AddStations(stage, Station::WeaponsOfChapter1, {"Weapon1"});
    AddStations(stage, Station::WeaponsOfChapter2, {"Weapon2"});
    AddStations(stage, Station::WeaponsOfChapter3, {"Weapon3"});
    AddStations(stage, Station::CookingOfChapter1, {"Cooker1"});
    AddStations(stage, Station::CookingOfChapter2, {"Cooker2"});
    AddStations(stage, Station::CookingOfChapter3, {"Cooker3"});

    auto talker = std::make_shared<IF>([](const IF&) { return ToRight.IsTalked(); });
    talker->DialoguesHint = true;
    talker->Then = Says({&Result});
    talker->Else = Says({&ToLeft, &ToLeft2});
    stage.Triggers.emplace_back("Hight_ExampleTalker", talker);

    Script fight;
    fight.Detain().Play("CloseTheDoorrAndUnleashTheDogs").SpawnRightAndLeft("Tomato").Clear();
    fight.SpawnRightAndLeft("SpearCorn").Clear();
    fight.Spawn("RedHotChiliPepper", "SpawningPoint_Right").Spawn("RedHotChiliPepper", "SpawningPoint_Right");
    fight.Clear().Do(Says({&Example})).Play("DoorOpen").FreeCamera();
    stage.Triggers.emplace_back("FightClub", fight.OnTouch());
    return made;
}

}  // namespace

SceneData& SceneData_Hide::Example() {
    static const std::unique_ptr<SceneData> stage = Describe();
    return *stage;
}

}  // namespace pellorin
