/*
 * Builds one stage by hand that shows many kinds of trigger side by side: exits, teleports,
 * stations, crops, a talk that depends on what was heard, and a scripted fight. `Describe` assigns
 * the plain lists first, then appends further triggers through shared helpers and its own `Says`.
 * `Example` runs it on the first call and returns that same stage afterwards.
 */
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

// The talk stores addresses, not copies, so the dialogues must outlive it.
std::shared_ptr<Talk> Says(std::initializer_list<const char*> keys) {
    auto talk = std::make_shared<Talk>();
    for (const char* key : keys) {
        talk->Dialogues.push_back(&Dialogues2::Named(key));
    }
    return talk;
}

std::unique_ptr<SceneData> Describe() {
    auto made = std::make_unique<SceneData>();
    SceneData& stage = *made;
    stage.Name = "測試";
    stage.CameraTunnel = {{.Path = "CameraTunnelNode_0", .Left = {.IsOpen = true}},
                          {.Path = "CameraTunnelNode_0 (1)"},
                          {.Path = "CameraTunnelNode_0 (2)", .Right = {.IsOpen = true}}};
    // A reference to the shared table entry: the sprite name set below is changed for other users
    // of this ingredient too.
    Ingredient3& ingredient = IngredientDatasExample::Test;
    ingredient.OldSpriteName = "MushroomCap";  // this ingredient has no sprite of its own
    stage.Crop = {{"CropExample",
                   std::make_shared<Crop>(ingredient, std::make_shared<ObjectActivation>("Normal", "Dead"))},
                  {"CropAnimatorExample",
                   std::make_shared<Crop>(ingredient, std::make_shared<AnimatorStates>("Normal", "Dead"))}};
    // This assignment replaces the whole list, so it must come before the calls that append
    // triggers.
    stage.Triggers = {{"Exit", ExitThrough("_Example", "Exit (1)")},
                      {"Exit (1)", ExitThrough("_Example", "Exit")},
                      {"Teleport2", std::make_shared<QuickTeleportTo>("Teleport1")},
                      {"Teleport1", std::make_shared<QuickTeleportTo>("Teleport2")}};
    AddTalker(stage, "ExampleTalker", {"TalkeToRight", "TalkeToLeft2"});
    AddStations(stage, Station::WeaponsOfChapter1, {"Weapon1"});
    AddStations(stage, Station::WeaponsOfChapter2, {"Weapon2"});
    AddStations(stage, Station::WeaponsOfChapter3, {"Weapon3"});
    AddStations(stage, Station::CookingOfChapter1, {"Cooker1"});
    AddStations(stage, Station::CookingOfChapter2, {"Cooker2"});
    AddStations(stage, Station::CookingOfChapter3, {"Cooker3"});

    // The dialogue is looked up once, here, but `IsTalked` is asked whenever the condition runs,
    // so the chosen branch can change later.
    auto talker = std::make_shared<IF>(
        [&heard = Dialogues2::Named("TalkeToRight")](const IF&) { return heard.IsTalked(); });
    talker->DialoguesHint = true;
    talker->Then = Says({"Example_Result"});
    talker->Else = Says({"TalkeToLeft", "TalkeToLeft2"});
    stage.Triggers.emplace_back("Hight_ExampleTalker", talker);

    Script fight;
    fight.HoldCameraAndShake().Play("CloseTheDoorrAndUnleashTheDogs").SpawnRightAndLeft("Tomato").Clear();
    fight.SpawnRightAndLeft("SpearCorn").Clear();
    fight.Spawn("RedHotChiliPepper", "SpawningPoint_Right").Spawn("RedHotChiliPepper", "SpawningPoint_Right");
    fight.Clear().Talk("Example").Play("DoorOpen").FreeCamera();
    stage.Triggers.emplace_back("FightClub", fight.OnTouch());
    return made;
}

}  // namespace

SceneData& SceneData_Hide::Example() {
    // The `const` covers only the pointer. Callers can change the stage, and later callers see the
    // change.
    static const std::unique_ptr<SceneData> stage = Describe();
    return *stage;
}

}  // namespace pellorin
