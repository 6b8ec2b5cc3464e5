// "Line": a stage that code lays out, node by node. F2 in "Things" leads there.

#include "content/figure.h"
#include "content/stage_base.h"
#include "content/stage_things.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "stages/linear_stage.h"
#include "state.h"

namespace {

using pellorin::linear::LinnerNode;
using pellorin::linear::LinnerStage;

constexpr host::Vec2 kBegins{0.5f, 0.3f};

void Build(std::string_view) {
    static LinnerStage stage;
    static const pellorin::SceneEvent::Named events[] = {{"Line", &stage}};
    pellorin::SceneEvent::Initialize(events);
    host::Object& ground = content::PlaceProp("tile/forest_ground", {});
    ground.SetName("Ground");
    const host::Area drawn = ground.Get<host::Sprite>()->Image->WorldArea();
    auto& floor = ground.Add<host::BoxCollider>();
    floor.Size = drawn.Size();
    floor.Offset = drawn.Center();
    host::Object& save = content::PlaceSavePoint("Save Line", {});
    save.SetActive(false);
    LinnerNode::Assets = {.SavePoint = save,
                          .OneWay = host::FindPicture("tile/plank"),
                          .WeaponStation = host::FindPicture("prop/forge"),
                          .CookingStation = host::FindPicture("prop/stove"),
                          .TeleportTemple = host::FindPicture("prop/dog_shrine"),
                          .Crop = host::FindPicture("prop/mushrooms"),
                          .DeadCrop = host::FindPicture("stage/spikes")};
    content::BuildStageBase(kBegins, {{0, -1}, {30, 8}});
}

const player::BeforeGame kScene([] { host::RegisterScene("Line", Build); });

}  // namespace
