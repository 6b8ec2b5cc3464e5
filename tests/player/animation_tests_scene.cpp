// "AnimationTests": a cook for each way in which a developer can exchange clips. J begins the body's clip
// anew, K bends the head back and forth.

#include "content/paper/figure.h"
#include "debug/animation_tests.h"
#include "host/animation/animator_plan.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "state.h"

namespace {

using host::Clip;
using host::CreateObject;
using host::Object;

const std::vector<const Clip*>& Clips() {
    static const std::vector<const Clip*> clips = {
        KeepClip(Clip("Sways").Turn("Body", {{0, -6}, {1, 6}, {2, -6}}).Loops()),
        KeepClip(Clip("Looks up").Turn("Head", {{0, 0}, {0.2f, 25}})),
        KeepClip(Clip("Looks down").Turn("Head", {{0, 0}, {0.2f, -25}})),
    };
    return clips;
}

// The body's clip on one layer, the head's on another.
const host::AnimatorPlan* Plan() {
    host::AnimatorPlan plan("Cook");
    plan.State("Sways", Clips()[0]);
    plan.Layer("Head");
    plan.State("Looks up", Clips()[1]);
    return KeepPlan(std::move(plan));
}

template <class Controller>
void AddCook(float x) {
    Object& cook = CreateObject("Cook");
    cook.SetPosition({x, -0.8f});
    content::AddSheet(cook, "Body", "monster/cooker_body");
    content::AddSheet(cook, "Head", "dish/pudding", {0, 0.9f}, 1).SetLocalScale({0.6f, 0.6f, 1});
    CreateObject("Shoot", &cook);
    cook.Add<host::Animator>().Plan = Plan();
    cook.Add<Controller>().clips = Clips();
    cook.Add<redev::AnimationFreeToMove>();
}

void BuildScene(std::string_view) {
    CreateObject("Main Camera").Add<host::Camera>().Background = host::Color::Hex(0xf3e0a8);
    AddCook<redev::AnimationTestConroller>(-2.1f);
    AddCook<redev::AnimationTestConroller2>(-0.7f);
    AddCook<redev::AnimationTestConroller3>(0.7f);
    AddCook<redev::AnimationTestConrollerAnimator>(2.1f);
}

const player::BeforeGame kScene([] { host::RegisterScene("AnimationTests", BuildScene); });

// How far each cook bends the head, and how far the last cook's plan is in the body's clip.
const player::StateSection kCooks("cooks", [] {
    std::vector<redev::AnimationTestConroller*> cooks;
    host::CollectAll(cooks);
    host::Json state;
    if (cooks.size() == 4) {
        host::Json heads = host::Json::List();
        for (const auto* cook : cooks) {
            const float angle = cook->Owner().Find("Head")->LocalAngles().z;
            heads.Append(std::round(angle > 180 ? angle - 360 : angle));
        }
        state.Add("heads", std::move(heads));
        state.Add("progress", cooks.back()->Owner().Get<host::Animator>()->Progress());
    }
    return state;
});

}  // namespace
