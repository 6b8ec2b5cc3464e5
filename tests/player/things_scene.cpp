// "Things": a stage with everything that the hero can use.

#include "content/paper_ground.h"
#include "content/stage_base.h"
#include "content/stage_looks.h"
#include "content/stage_things.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "scene/exits.h"
#include "scene/tutorial.h"
#include "state.h"

namespace {

using host::Json;

constexpr std::string_view kMap = R"(
............................................
............................................
............................................
............................................
............................................
............................................
............................................
............................................
............................................
..x....@...s........S...a..b..c...d..e......
############################################
############################################
)";

pellorin::SceneDataTutorial description;

void Build(std::string_view) {
    static bool isNew = true;
    if (std::exchange(isNew, false)) {
        description.Triggers.emplace_back("Exit", std::make_shared<pellorin::ExitTo>("Room", "Exit"));
        const pellorin::SceneEvent::Named events[] = {{"Things", &description}};
        pellorin::SceneEvent::Initialize(events);
    }
    const content::StageMap map(kMap);
    const content::Region& region = content::FindRegion("forest");
    content::DressStage(region, map);
    content::BuildGround(map, region);
    content::BuildStageBase(map.Mark('@') + host::Vec2{0, 0.22f}, map.Bounds());
    content::PlaceExit("Exit", map.Mark('x'), region);
    content::PlaceSavePoint("Save Left", map.Mark('s'));
    content::PlaceSavePoint("Save Right", map.Mark('S'));
    content::PlaceTutorialSign("Jump", map.Mark('a'));
    content::PlaceTutorialSign("tutorialRoll", map.Mark('b'));
    content::PlaceTutorialSign("tutorialItemBag", map.Mark('c'));
    content::PlaceTutorialSign("Attack (1)", map.Mark('d'));
    content::PlaceTutorialSign("Attack", map.Mark('e'));
}

const player::BeforeGame kScene([] { host::RegisterScene("Things", Build); });

const player::StateSection kSave("save", [] {
    const redev::QSManager* game = redev::QSManager::Instance;
    if (!game) {
        return Json();
    }
    Json state;
    state.Add("scene", game->UserData.SceneName);
    state.Add("point", game->UserData.SavePointName);
    return state;
});

}  // namespace
