// "Field": a stage that reacts to the hero's feet and weapon: a radish to harvest, a candy, a lamp that goes
// on, a spike, and a lid over a pit. The camera's tunnel begins in the middle of the stage. At the left end,
// the game ends with "To be continued".

#include "content/paper/figure.h"
#include "forest_ground.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "scene/exits.h"
#include "scene/scene_data.h"
#include "scene/special_scenes.h"
#include "scene/start_actions.h"
#include "state.h"
#include "tables/cuisine_items/ingredient_datas.h"

namespace {

using host::Object;
using host::Vec2;

// The letters are the marks at which `Build` puts things. The f stands over the gap in the ground,
// which is two rows deep and closed by the third.
constexpr std::string_view kMap = R"(
........................................
........................................
........................................
........................................
........................................
........................................
........................................
........................................
........................................
z.@...r....c....l...s......f............
###########################.############
###########################.############
########################################
)";

constexpr const char* kClosing = "Closing screen";

// The scene's event gets a pointer to this, and the state section reads it, so it must outlive
// `Build`.
pellorin::SceneData description;

// The paths here are the names that `Build` gives to its objects, and "On" is a state in
// `LampPlan`. Rename them in both places, or the description refers to nothing.
void Describe() {
    auto spike = std::make_shared<pellorin::AttackData2>(5);
    spike->HitCooldown = 0.5f;
    // The harvest switches between two children, so the radish object has one picture for each
    // under these names.
    description.Crop = {{"Radish", std::make_shared<pellorin::Crop>(
                                       pellorin::IngredientDatas::Corn,
                                       std::make_shared<pellorin::ObjectActivation>("Normal", "Dead"))}};
    description.CameraTunnel = {{.Path = "Tunnel", .Left = {.IsOpen = true}}};
    description.StepToBreak = {{"Lid", {.Sfx = "event:/_Chpt02_13_SnowLand/StoneBreak"}}};
    description.StepToPlayAnimator.emplace_back("Lamp", pellorin::StepToPlayAnimaotr("On"));
    description.Spikes = {{"Spike", spike}};
    description.AnimatorSfxBinders = {{{"Lamp"}, {{"On", "event:/UISfx/Eat"}}}};
    description.SpeedUps.Paths = {"Candy"};
    auto end = std::make_shared<pellorin::ShowToBeContinued>();
    end->ExitTo = std::make_shared<pellorin::ExitTo>("Row", "");
    description.Triggers.emplace_back("Sequel", end);
    description.Starts = {std::make_shared<pellorin::DeactiveAndKeep>(kClosing)};
}

// A span from 0 to 0 never lights the lamp, while one that has a start but no end leaves it on.
// "Light" is looked up below the animated object, so it has to be a child of the lamp.
const host::AnimatorPlan* LampPlan() {
    host::AnimatorPlan plan("Lamp of a field");
    plan.State("Off", KeepClip(host::Clip("Lamp off").Switch("Light", 0, 0)));
    plan.State("On", KeepClip(host::Clip("Lamp on").Switch("Light", 0)));
    return host::KeepPlan(std::move(plan));
}

Object& Place(std::string_view name, std::string_view picture, Vec2 place, Object* parent = nullptr) {
    Object& thing = content::PlaceProp(picture, place, 0, 0, parent);
    thing.SetName(name);
    return thing;
}

void Build(std::string_view) {
    // The description outlasts the scene, and filling it again would append the lamp and the
    // sequel a second time. A reload therefore uses what the first build left.
    static bool isNew = true;
    if (std::exchange(isNew, false)) {
        Describe();
    }
    const pellorin::SceneEvent::Named events[] = {{"Field", &description}};
    pellorin::SceneEvent::Initialize(events);
    const content::StageMap map = player::BuildForest(kMap);

    Object& radish = host::CreateObject("Radish");
    radish.SetPosition(map.Mark('r') + Vec2{0, 0.3f});
    radish.Add<host::BoxCollider>().Size = {0.5f, 0.6f};
    Place("Normal", "prop/mountain_radishes", map.Mark('r'), &radish);
    Place("Dead", "prop/mountain_hay", map.Mark('r'), &radish);
    Place("Sequel", "prop/sign_post", map.Mark('z')).Add<host::BoxCollider>().Size = {1.6f, 1};
    Place(kClosing, "prop/memory_table_1", map.Mark('r'));
    Place("Candy", "prop/mushrooms", map.Mark('c'));
    Place("SeeedUpFx", "fx/hit", {0, -5});
    Object& lamp = Place("Lamp", "prop/sign_post", map.Mark('l'));
    Place("Light", "prop/lantern", map.Mark('l') + Vec2{0, 0.8f}, &lamp);
    lamp.Add<host::Animator>().Plan = LampPlan();
    Place("Spike", "prop/surface_fork", map.Mark('s'));
    Object& lid = host::CreateObject("Lid");
    // The lid is 0.1 high and lies 0.05 below the mark, so its upper side is just at the mark's
    // height.
    lid.SetPosition(map.Mark('f') + Vec2{0, -0.05f});
    lid.Add<host::BoxCollider>().Size = {0.5f, 0.1f};
    Object& tunnel = Place("Tunnel", "prop/key_cap", {15, 3});
    auto& area = *tunnel.Get<host::Sprite>();
    // Scales the picture to 10 by 6 units whatever its own size: one of 2 by 1.5 gets the factors
    // 5 and 4. The bounds are read while the scale is still untouched.
    tunnel.SetLocalScale({10 / area.Bounds().Size().x, 6 / area.Bounds().Size().y, 1});
    // The sprite only lends its area to the tunnel and isn't meant to be seen.
    area.SetEnabled(false);
}

const player::BeforeGame kScene([] { host::RegisterScene("Field", Build); });

// Checks the scene first, because the description keeps its values after the scene is left. An
// object that can't be found counts as off, just like an inactive one. The radish is true until
// its normal picture is switched off by the harvest.
const player::StateSection kField("field", [] {
    if (host::ActiveScene().Name() != "Field") {
        return host::Json();
    }
    const auto isOn = [](std::string_view path) {
        const Object* object = host::FindBelowActive(path);
        return object && object->IsActive();
    };
    host::Json state;
    state.Add("radish", isOn("Radish/Normal"));
    state.Add("closing", isOn(kClosing));
    state.Add("candy", isOn("Candy"));
    state.Add("light", isOn("Lamp/Light"));
    state.Add("lid", isOn("Lid"));
    state.Add("tunnel", description.CurrentCameraTunnel != nullptr);
    return state;
});

}  // namespace
