// "Yard": ground, planks and a wall for the hero alone. F1 gives him all abilities, F2 makes the sand hot, F3
// brings a storm, F4 stuns him, F5 kills him, F6 revives him, F7 begins another stage with him, F8 floods the
// yard, F9 makes the game hard, and a second journey, F10 strikes him from the right.

#include <algorithm>

#include "../stand_ins.h"
#include "combat/attack_formula.h"
#include "content/hero/hero_template.h"
#include "content/paper/paper_ground.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/drawing/camera.h"
#include "host/drawing/drawn_aside.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "state.h"
#include "weapons/attack_data2.h"
#include "world/water.h"

namespace {

using host::Json;
using host::Object;
using host::Ref;
using redev::quastel::AttackFormulaManager;
using redev::quastel::HeroManager;

constexpr std::string_view kMap = R"(
#......................#
#......................#
#......................#
#......................#
#......................#
#......................#
#......................#
#.........===..........#
#......................#
#......===.............#
#..@...............##..#
########################
########################
)";

// Updates the hero as a battle does.
class Yard : public host::Component, public redev::StandInGame {
public:
    static constexpr int kOrder = 999'999;  // just before the engine

    host::Vec2 Entrance;
    // F1 and F9 set these for good; no key clears them. Hard answers for both the difficulty and
    // the second journey.
    bool KnowsAll = false, Hard = false;

    void Start() override {
        // The yard answers the game's questions about the saved game while it exists. It takes
        // over before the hero is made, so that his set-up is answered from here too, and
        // OnDestroy puts the former one back.
        _before = std::exchange(redev::ISavedGame::Instance, this);
        Object& object = host::CopyAt(content::HeroTemplate(), Entrance + host::Vec2{0, 0.2f});
        auto& hero = *object.Get<HeroManager>();
        // Update uses HeroManager::Instance without a check, so the hero must be registered here,
        // before the first update.
        hero.BecomeInstance();
        hero.Initialize();
    }
    // Handles the test keys first and updates the hero last, so that a change made by a key is
    // already in force when he is updated in the same frame.
    void Update(float dt) override {
        KnowsAll = KnowsAll || host::KeyDown(host::KeyCode::F1);
        redev::quastel::UpdateKeySchemes();
        HeroManager& hero = *HeroManager::Instance;
        if (host::KeyDown(host::KeyCode::F2)) {
            // The hero's own state picks the branch, so the key stays a true switch even if
            // something else has changed the sand meanwhile.
            hero.Surroundings.InHotSand() ? hero.Surroundings.LeaveHotSand()
                                          : hero.Surroundings.EnterHotSand();
        }
        if (host::KeyDown(host::KeyCode::F3)) {
            hero.Surroundings.InSandstorm() ? hero.Surroundings.LeaveSandstorm()
                                            : hero.Surroundings.EnterSandstorm({1, 0}, true);
        }
        if (host::KeyDown(host::KeyCode::F4)) {
            // Sets the time instead of adding to it: another press starts again at 2.
            hero.Defensive->StunDuration = 2;
        }
        if (host::KeyDown(host::KeyCode::F5)) {
            // Changes the health directly, without a hit in the formula manager such as F10 makes.
            hero.Health().value = 0;
        }
        if (host::KeyDown(host::KeyCode::F6)) {
            hero.Revive(20);
        }
        Hard = Hard || host::KeyDown(host::KeyCode::F9);
        if (host::KeyDown(host::KeyCode::F7)) {
            // Sets up the same hero object a second time instead of copying the template again, so
            // what he keeps between stages can be seen.
            hero.Initialize();
        }
        if (host::KeyDown(host::KeyCode::F8)) {
            // Each press adds another body of water, and no key takes one away.
            auto& water = host::CreateObject("Water").Add<host::BoxCollider>();
            water.Owner().Layer = 4;
            water.IsTrigger = true;
            water.Size = {30, 6};
        }
        if (host::KeyDown(host::KeyCode::F10)) {
            // A hit needs an attacker with a place. This one stands 0.3 units to the hero's right,
            // which makes the blow come from there. Push hands it to the formula manager, where
            // the "struck" entry of the state looks for it.
            auto& fist = host::CreateObject("Fist").Add<redev::quastel::Offensive>();
            fist.AttackData2 = std::make_shared<pellorin::AttackData2>(5);
            fist.SetPositionFrom({hero.WorldPosition() + host::Vec2{0.3f, 0}, 0});
            redev::quastel::AttackFormulaManager::Instance().Push(fist, *hero.Defensive);
        }
        hero.UpdateWith(dt);
    }
    void OnDestroy() override { redev::ISavedGame::Instance = _before; }

    bool HardMode() const override { return Hard; }
    bool NewGamePlus() const override { return Hard; }
    bool HasKeyItem(std::string_view) const override { return KnowsAll; }

private:
    redev::ISavedGame* _before = nullptr;
};

// Builds what surrounds the hero; he himself is made later, in Yard::Start. The entrance is
// assigned after Add has returned, so Start must not run inside Add.
void BuildYard() {
    content::StageMap map(kMap);
    content::BuildGround(map, content::FindRegion("forest"));
    host::CreateObject("Platforms").Add<redev::quastel::OneWayColliders>();
    auto& water = host::CreateObject("WaterManager").Add<redev::quastel::WaterCheckerManager>();
    water.FxWaterSplash.Instances.emplace_back(host::CreateObject("Splash").Add<redev::Fx>());
    water.BubbleUnderWaterDash = host::CreateObject("Bubbles").Add<host::Particles>();
    // Otherwise the bubbles would play as soon as they are enabled, without a dash.
    water.BubbleUnderWaterDash->PlayOnEnable = false;
    auto& camera = host::CreateObject("Main Camera").Add<host::Camera>();
    camera.Background = host::Color::Hex(0xcfe0b4);
    camera.OrthographicSize = 1.9f;
    camera.Owner().SetPosition({3.4f, 2.7f, -10});
    host::CreateObject("Yard").Add<Yard>().Entrance = map.Mark('@');
}

// The constructor of this object does the registering, so no other code has to mention the yard;
// linking this file is enough.
const player::BeforeGame kScene([] { host::RegisterScene("Yard", [](std::string_view) { BuildYard(); }); });

// The edge of the hero's head on the side to which he looks, as it is drawn.
float FrontOfHead(const HeroManager& hero) {
    const Object& head = *hero.Figure()->Find("Figure/Body/Head");
    const host::Area drawn = head.Get<host::Sprite>()->Bounds();
    // The head can be drawn away from where its object is, while the bounds follow the object. If
    // the object is at 3.0 but drawn at 3.1, and the bounds end at 3.2 on the right, the edge seen
    // is at 3.3.
    const float aside = host::DrawnPlace(head).x - head.Position().x;
    return aside + (hero.FacesRight() ? drawn.max.x : drawn.min.x);
}

const player::StateSection kHero("hero", [] {
    HeroManager* hero = HeroManager::Instance.Get();
    // Without a hero, or before he has his animations, the section is empty, so the state can be
    // asked for at any time.
    if (!hero || !hero->HeroAnimationGraph) {
        return Json();
    }
    Json state;
    // May be null when nothing plays; "clip" is then an empty text rather than missing.
    const host::Clip* clip = hero->HeroAnimationGraph->Current[0].Played();
    state.Add("x", hero->WorldPosition().x);
    state.Add("y", hero->WorldPosition().y);
    state.Add("face_x", FrontOfHead(*hero));
    state.Add("speed", hero->Velocity().x);
    state.Add("rise", hero->Velocity().y);
    state.Add("health", hero->Health().value);
    state.Add("grounded", HeroManager::IsGrounded());
    state.Add("facing", hero->FacesRight() ? "right" : "left");
    state.Add("clip", clip ? clip->Name() : "");
    state.Add("in_water", hero->InWater());
    state.Add("ear_in_water", hero->EarInWater());
    // Compares by identity, so hits on others that wait in the same list don't count.
    state.Add("struck", std::ranges::any_of(AttackFormulaManager::Instance().Belts, [&](const auto& hit) {
                  return hit.defensive == hero->Defensive;  // the hit has no effect yet
              }));
    state.Add("chained", hero->Defensive->Cage != nullptr);
    state.Add("can_move", HeroManager::CanControlled());
    return state;
});

// The camera's place, relative to the hero's.
const player::StateSection kCamera("camera", [] {
    const host::Camera* camera = host::Camera::Main();
    if (!camera || !HeroManager::Instance) {
        return Json();
    }
    // Positive x means that the camera is to the right of the hero: with the camera at 3.4 and him
    // at 3.0, x is 0.4.
    const host::Vec2 from = camera->Owner().Position().XY() - HeroManager::Instance->WorldPosition();
    Json state;
    state.Add("x", from.x);
    state.Add("y", from.y);
    return state;
});

}  // namespace
