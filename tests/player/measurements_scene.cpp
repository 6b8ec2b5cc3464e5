// "Measurements": the developers' tools for measuring, and for logging an object's life. F1 searches a place
// for objects in both ways, F2 makes many copies, F3 throws the ball, F4 switches the object off that logs
// its life, F5 asks what the hero has eaten. The arrows steer a boat.

#include "content/paper/figure.h"
#include "debug/editor_presets.h"
#include "debug/measurements.h"
#include "debug/test_scripts.h"
#include "dummy_scene.h"
#include "host/drawing/camera.h"
#include "host/input/input.h"
#include "host/physics/body.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "state.h"

namespace {

using host::CreateObject;
using host::KeyCode;
using host::Object;
using host::Ref;
using namespace redev;

// Puts several measuring tools into one scene, lets keys set them off and reports their results to
// the state. BuildScene creates the tools and their objects and stores references to them in the
// measurer, whose update calls them when a key goes down. The state section finds the measurer and
// reads the results through the same references, so a new tool has to be linked there before
// either can use it. A second scene adds the developers' tools for the hero's revival to an
// ordinary row.
class Measurer : public host::Component {
public:
    Ref<performance_test::Manager> Places;
    Ref<performance_test::TestMnager> Copies;
    Ref<Tester> Thrower;
    Ref<Object> Talkative;
    int Iterated = 0, Overlapped = 0;

    void Update(float) override {
        if (host::KeyDown(KeyCode::F1)) {
            // Both searches run on the same press, so their counts describe the same moment. Until
            // the first press both are 0.
            Iterated = Places->Iterator();
            Overlapped = Places->PhysicsOverLap();
        }
        if (host::KeyDown(KeyCode::F2)) {
            Copies->Copy();
        }
        if (host::KeyDown(KeyCode::F3)) {
            Thrower->Throw();
        }
        if (host::KeyDown(KeyCode::F4)) {
            Talkative->SetActive(false);
        }
        if (host::KeyDown(KeyCode::F5)) {
            // Looked up on the measurer's own object, so BuildScene has to add the
            // BuffCheckExample to the same object as the Measurer.
            Owner().Get<BuffCheckExample>()->Check();
        }
    }
};

// Adds seven objects in a row, of which three are at the place that is searched.
Object& AddTargets() {
    Object& root = CreateObject("Targets");
    for (int i = 0; i < 7; ++i) {
        // The row goes in steps of 0.4: x is -0.8 for the first object, 0 for the third and 1.6
        // for the seventh.
        Object& object =
            content::PlaceProp("dish/pudding", {0.4f * static_cast<float>(i - 2), 0.5f}, 0, 0, &root);
        object.SetLocalScale({0.3f, 0.3f, 1});
        auto& shape = object.Add<host::CircleCollider>();
        shape.Size = 1.8f;
        object.Add<TheTarget>().Collider = shape;
    }
    return root;
}

void AddThrower(Measurer& measurer) {
    Object& ball = content::PlaceProp("ingredient/Tomato", {-2.5f, -1.4f});
    measurer.Thrower = ball.Add<Tester>();
    measurer.Thrower->_rigidbody = ball.Add<host::Body>();
    ball.Add<host::CircleCollider>().Size = 0.2f;
    Object &from = CreateObject("From"), &to = CreateObject("To"), &ground = CreateObject("Ground");
    from.SetPosition({-2.5f, -1.2f});
    to.SetPosition({1.5f, -1.2f});
    measurer.Thrower->StartPoint = from;
    measurer.Thrower->EndPoint = to;
    // The ground's upper edge lies at -1.9 + 0.6 / 2 = -1.6. That is 0.2 below the ball's centre
    // at -1.4, just the size of its collider, so the ball starts on the ground and not in it.
    ground.SetPosition({0, -1.9f});
    ground.Add<host::BoxCollider>().Size = {12, 0.6f};
    ground.Add<TestPhysics>().Log = true;
}

void AddBoat() {
    Object& boat = content::PlaceProp("dish/claw_rice", {420, 229});
    // The state section searches for the boat by this name.
    boat.SetName("Boat");
    auto& mover = boat.Add<practiceMover>();
    // Both references lead to the same object, so what the mover does to either of them happens to
    // the boat itself.
    mover._transform = mover._rotation = boat;
    mover.Speed = 0.02f;
}

void BuildScene(std::string_view) {
    CreateObject("Main Camera").Add<host::Camera>().Background = host::Color::Hex(0xf3e0a8);
    Object& tools = CreateObject("Tools");
    auto& measurer = tools.Add<Measurer>();
    measurer.Places = tools.Add<performance_test::Manager>();
    measurer.Places->Root = AddTargets();
    measurer.Copies = tools.Add<performance_test::TestMnager>();
    // Static, so that building the scene again uses the first template instead of creating
    // another.
    static const Ref<Object> copied = host::CreateTemplate("Copied");
    measurer.Copies->ToCopy = copied;
    // The copies get a parent of their own, because the state counts them as its children;
    // anything else put under it would be counted too.
    measurer.Copies->Parent = CreateObject("Copies");
    tools.Add<performance_test::DictionaryTest>();
    tools.Add<BuffCheckExample>();
    AddThrower(measurer);
    AddBoat();

    Object& talkative = CreateObject("Talkative");
    talkative.Add<OnEnableToTest>();
    talkative.Add<ComponentTest>();
    // The plan is made once, on the first build, and the animators of later builds share it. It
    // has two states: Waits, which carries the behaviour under test, passes to Goes when the bool
    // "next" is true.
    static const auto* plan = [] {
        host::AnimatorPlan steps("Goes on");
        steps.Bool("next");
        steps.State("Waits")
            .Go("Goes", {host::When::Is("next")})
            .AddBehaviour(std::make_shared<TestBehaviour>());
        steps.State("Goes");
        return KeepPlan(std::move(steps));
    }();
    talkative.Add<host::Animator>().Plan = plan;
    talkative.Add<ExampleCustomeScript>();
    talkative.Add<SightModifier>();
    talkative.Add<BuffChecker>();
    talkative.Add<SampleEditor>();
    measurer.Talkative = talkative;
}

// Waits for the battle's display, which is loaded after the stage.
class RevivalWatch : public host::Component {
public:
    void Update(float) override {
        if (quastel::BattleUiManager::Instance()) {
            // This runs in each frame once the display exists; GetOrAdd keeps it at a single
            // tester.
            Owner().GetOrAdd<HeroReviveEventTester>();
        }
    }
};

const player::BeforeGame kScene([] {
    host::RegisterScene("Measurements", BuildScene);
    host::RegisterScene("Revival", [](std::string_view name) {
        player::BuildRow(name);
        Object& developer = CreateObject("Developer");
        developer.Add<RevivalWatch>();
        developer.Add<quastel::editor::EditorUtility>();
    });
});

const player::StateSection kMeasured("measured", [] {
    const auto* measurer = host::FindFirst<Measurer>();
    // In scenes without a measurer the section stays an empty value, and none of the references
    // below are touched.
    if (!measurer) {
        return host::Json();
    }
    host::Json state;
    state.Add("iterated", measurer->Iterated);
    state.Add("overlapped", measurer->Overlapped);
    state.Add("copies", static_cast<int>(measurer->Copies->Parent->Children().size()));
    state.Add("matches", measurer->Copies->Matches > 0);
    state.Add("ball", measurer->Thrower->Owner().Position().x);
    // F4 only switches this object off and doesn't destroy it, so its animator can still be asked
    // afterwards.
    state.Add("goes", measurer->Talkative->Get<host::Animator>()->IsIn("Goes"));
    state.Add("boat", host::Find("Boat")->Position().y);
    state.Add("battle", QSManager::EnableLoadingBattleManager);
    return state;
});

}  // namespace
