// "Line": a stage that code lays out, node by node. F2 in "Things" leads there; F3 makes the hero immortal.

#include "content/monsters/asset_scenes.h"
#include "content/paper/figure.h"
#include "content/stages/stage_base.h"
#include "content/stages/stage_things.h"
#include "dialogue/dialogues.h"
#include "hero/hero_manager.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "progress/teleport_stops.h"
#include "stages/linear_stage.h"
#include "state.h"
#include "tables/cuisine_items/ingredient_datas.h"

namespace {

using pellorin::linear::LinnerNode;
using pellorin::linear::LinnerStage;

// Registers two scenes by name: a stage made of a list of nodes, and a view of one monster's
// assets. The stage's builder enters the node list in the table of scene events under the scene's
// name, lays the ground and fills the assets that all nodes share, and only then builds the common
// base of a stage. A small component in the same scene watches a key and keeps the hero's health
// up.
constexpr host::Vec2 kStart{0.5f, 0.3f};

// All kinds of nodes that the row of this stage doesn't have.
std::unique_ptr<LinnerStage> MakeStage() {
    using namespace pellorin::linear;
    using Item = pellorin::IngredientDatas;
    auto stage = std::make_unique<LinnerStage>();
    // Node is deduced as the concrete type, so each node goes on the heap whole instead of being
    // cut down to a base class. The order of the calls below is the order in MainStory.
    const auto add = [&]<class Node>(Node node) {
        stage->MainStory.push_back(std::make_unique<Node>(std::move(node)));
    };
    const pellorin::Dialogues2& talk = pellorin::Dialogues2::Named("PotGrill");
    add(NodeDoubleJump());
    add(NodeUpThrough());
    add(NodeDownThrough());
    add(ChangeWalkable(LinnerNode::Kind::Air));
    add(NodeCuisineUIOperner());
    // The result of the search is dereferenced at once, so a stop with this key has to exist.
    add(NodeTelportingTemple(*pellorin::TelportingStopData::FindByKey("Home")));
    add(TalkingCrop(Item::Wood, talk));
    add(TriggerEvent({std::make_shared<redev::Dialogues>(talk), talk.Key, {}}));
    add(NodeSpace());
    add(MonsterTroop({"Tomato"}));
    add(NodeSpace());
    add(BossFight("Tomato", {&talk}));
    return stage;
}

class Spared : public host::Component {
public:
    void Update(float) override {
        _isSpared = _isSpared || host::KeyDown(host::KeyCode::F3);
        // The flag never goes back to false: one press is enough, and from that frame on the rate
        // is set to 1 in every update.
        if (_isSpared) {
            redev::quastel::HeroManager::Instance->Health().SetRate(1);
        }
    }

private:
    bool _isSpared = false;
};

void Build(std::string_view) {
    static const std::unique_ptr<LinnerStage> stage = MakeStage();
    // The table holds a bare pointer to the stage. Both are static, so the pointer stays valid
    // when the scene is built again, and later builds use the same nodes.
    static const pellorin::SceneEvent::Named events[] = {{"Line", stage.get()}};
    pellorin::SceneEvent::Initialize(events);
    host::Object& ground = content::PlaceProp("tile/forest_ground", {});
    ground.SetName("Ground");
    const host::Area drawn = ground.Get<host::Sprite>()->Image->WorldArea();
    // Size and offset come from the picture's area, so the collider still covers the drawn ground
    // if another picture has a different size or centre.
    auto& floor = ground.Add<host::BoxCollider>();
    floor.Size = drawn.Size();
    floor.Offset = drawn.Center();
    host::Object& save = content::PlaceSavePoint("Save Line", {});
    save.SetActive(false);
    // Assigned anew in each build, because SavePoint refers to the object that this build has just
    // made.
    LinnerNode::Assets = {.SavePoint = save,
                          .OneWay = host::FindPicture("tile/plank"),
                          .WeaponStation = host::FindPicture("prop/forge"),
                          .CookingStation = host::FindPicture("prop/stove"),
                          .TeleportTemple = host::FindPicture("prop/dog_shrine"),
                          .TempleFx = host::FindPicture("fx/steam"),
                          .Crop = host::FindPicture("prop/mushrooms"),
                          .DeadCrop = host::FindPicture("stage/spikes")};
    content::BuildStageBase(kStart, {{0, -1}, {60, 8}});
    host::CreateObject("Spared").Add<Spared>();
}

const player::BeforeGame kScene([] {
    host::RegisterScene("Line", Build);
    host::RegisterScene("Line_MonsterAsset", [](std::string_view) { content::BuildMonsterAssets("Tomato"); });
});

}  // namespace
