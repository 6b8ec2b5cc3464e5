// "LevelTools": what developers build levels with, in a garden of two steps. The debug mode is on, its
// markers are shown, and its window of commands carries them out; 1 to 4 do the same: link, plant, drop,
// number.

#include "content/paper/figure.h"
#include "debug/debug_manager.h"
#include "debug/editor_presets.h"
#include "debug/planting.h"
#include "debug/workbench_windows.h"
#include "host/drawing/camera.h"
#include "host/input/input.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "state.h"

namespace {

using host::CreateObject;
using host::KeyCode;
using host::Object;
using host::Vec2;
using namespace redev;

// The collider and the drawn mark share one size, so a step looks as large as it is solid. `place`
// is its centre.
Object& AddStep(std::string_view name, Vec2 place, Vec2 size) {
    Object& step = CreateObject(name);
    step.SetPosition(place);
    step.Add<host::BoxCollider>().Size = size;
    auto& mark = step.Add<pellorin::GizmosMark>();
    mark.Size = size;
    mark.Tint = host::Color::Hex(0x2b4f55);
    return step;
}

// Holds the tools that BuildTools sets up, so that the keys can start them and the "garden" state
// can find their results. BuildTools has to set all five refs, because neither reader checks them.
class Garden : public host::Component {
public:
    host::Ref<RedevEditorNetCollider> Bars;
    host::Ref<RedevEditorPlanter> Planter;
    host::Ref<Gardener> Row;
    host::Ref<RedevGardenerHeightSnaper> Snapper;
    host::Ref<RedevRenameOrder> Order;

    void Update(float) override {
        // Set anew in each frame, so that the markers come back even if something else switches
        // them off.
        quastel::DebugManager::SetDebugMode(true);
        quastel::DebugManager::showActionCouncielStatus = true;
        if (host::KeyDown(KeyCode::Alpha1)) {
            Bars->refresh();
        }
        // `Planter` is called directly, but `Row` merely gets a flag, so its plants needn't exist
        // yet when this method returns.
        if (host::KeyDown(KeyCode::Alpha2)) {
            Planter->execute();
            Row->plantNow = true;
        }
        if (host::KeyDown(KeyCode::Alpha3)) {
            Snapper->execute();
        }
        if (host::KeyDown(KeyCode::Alpha4)) {
            Order->execute();
        }
    }
    // Both switches are static and would outlast the scene, so without this the next scene would
    // begin in debug mode.
    void OnDestroy() override {
        quastel::DebugManager::SetDebugMode(false);
        quastel::DebugManager::showActionCouncielStatus = false;
    }
};

void AddNet(Garden& garden) {
    Object& net = CreateObject("Net");
    net.Add<RedevEditorNetGroup>();
    // Neighbours are 1.24 to 1.3 units apart, and nodes with another between them at least 2.26.
    // The radius of 1.6 lies between these, so it reaches from a node to its neighbours and no
    // farther. Keep this when moving a node.
    for (Vec2 place : {Vec2{-3, 1.2f}, Vec2{-2, 2}, Vec2{-0.8f, 1.7f}, Vec2{0.4f, 2.2f}}) {
        Object& node = CreateObject("Node", &net);
        node.SetPosition(place);
        auto& link = node.Add<RedevEditorNetNode>();
        link.radius = 1.6f;
        link.color = host::Color::Hex(0xf0512f);
    }
    Object& bars = CreateObject("Bars");
    garden.Bars = bars.Add<RedevEditorNetCollider>();
    garden.Bars->radius = 0.1f;
    Object& bounds = CreateObject("Bounds");
    bounds.Add<RedevEditorBounds>().parent = net;
    bounds.Add<RedevEditorDestroyRuntime>();
}

Object& Seed() {
    static host::Ref<Object> seed;
    // Tested on each call, so a new seed is made if the ref no longer holds one. Otherwise the
    // planters and the presets share a single template.
    if (!seed) {
        seed = host::CreateTemplate("Seed");
        content::PlaceProp("ingredient/MushroomCap", {}, 1, 0, seed.Get()).SetLocalScale({0.5f, 0.5f, 1});
    }
    return *seed;
}

// Presets as developers put them together, here of a single seed.
void AddPresets() {
    using namespace quastel::editor;
    Object& presets = CreateObject("Presets");
    presets.Add<HeroBuilder>();
    presets.Add<MonsterRoomEditor>().MonsterPrefabs = {Seed()};
    // The list has to exist from the start, because the "garden" state reads its size without a
    // check.
    presets.Add<MonsterDataGenerator>().monsterbasicDatas = std::make_shared<MonsterBasicDatas>();
}

void BuildTools(std::string_view) {
    auto& camera = CreateObject("Main Camera").Add<host::Camera>();
    camera.Background = host::Color::Hex(0xf3e0a8);
    camera.OrthographicSize = 3;
    // The top of this step is at -1.8 + 0.6 = -1.2, and that of the higher one at -1.4 + 1 = -0.4.
    // They meet at x = 0.
    Object& low = AddStep("Low", {-2.5f, -1.8f}, {5, 1.2f});
    AddStep("High", {2.5f, -1.4f}, {5, 2});
    auto& garden = CreateObject("Garden").Add<Garden>();
    garden.Owner().Add<quastel::EditorCommands>().Shown = true;
    AddNet(garden);
    Object& seed = Seed();

    Object& planter = CreateObject("Planter");
    planter.SetPosition({0, -1.6f});
    garden.Planter = planter.Add<RedevEditorPlanter>();
    garden.Planter->Template = seed;
    garden.Planter->layerMask = host::kAllLayers;
    garden.Planter->size = {9, 1.4f};
    garden.Planter->space = 0.7f;

    garden.Row = low.Add<Gardener>();
    garden.Row->seed = seed;
    garden.Row->space = 1;
    // Starts without children, which is how the state can tell that no row has been planted yet.
    garden.Row->parent = CreateObject("Rows");

    Object& things = CreateObject("Things");
    // All four hang over the higher step, at y = 1 and thus 1.4 above its top, so that a change of
    // height shows in the state.
    for (float x : {0.7f, 1.7f, 2.7f, 3.7f}) {
        content::PlaceProp("dish/pudding", {x, 1}, 1, 0, &things).SetLocalScale({0.4f, 0.4f, 1});
    }
    garden.Snapper = things.Add<RedevGardenerHeightSnaper>();
    garden.Snapper->group = things;
    garden.Order = things.Add<RedevRenameOrder>();
    garden.Order->prefix = "Pudding ";
    AddPresets();
}

const player::BeforeGame kScene([] { host::RegisterScene("LevelTools", BuildTools); });

// Gives an empty value in scenes without a garden. The counts are taken from the children of each
// tool's object, so nothing else may be put below these.
const player::StateSection kTools("garden", [] {
    const auto* garden = host::FindFirst<Garden>();
    if (!garden) {
        return host::Json();
    }
    const Object& things = garden->Snapper->Owner();
    host::Json state;
    state.Add("bars", static_cast<int>(garden->Bars->Owner().Children().size()));
    state.Add("planted", static_cast<int>(garden->Planter->Owner().Children().size()));
    // Null until a first row is planted, which then counts as 0. Later rows aren't counted.
    const Object* row = garden->Row->parent->Child(0);
    state.Add("row", row ? static_cast<int>(row->Children().size()) : 0);
    // The first and the last pudding stand for all of them; `things` must never be empty here.
    state.Add("height", things.Child(0)->Position().y);
    state.Add("last", things.Children().back()->Name());
    const auto& listed = host::FindFirst<quastel::editor::MonsterDataGenerator>()->monsterbasicDatas;
    state.Add("listed", static_cast<int>(listed->PrefabsToGenerate.size()));
    return state;
});

}  // namespace
