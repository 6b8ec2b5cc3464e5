/*
 * Measures a single hero on a small stage. The scene gets the ground, a camera and a driver that
 * updates the keys and then the hero in each frame; CountHero adds the hero afterwards, makes him
 * the instance and lets him settle. Then it counts allocations and times frames.
 */
#include "compare.h"
#include "content/game.h"
#include "content/hero/hero_template.h"
#include "content/paper/paper_ground.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/app.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace bench {
namespace {

constexpr std::string_view kMap = R"(
#......................#
#......................#
#......................#
#..@...............##..#
########################
)";
constexpr int kSettlingFrames = 300;
constexpr int kMeasuredFrames = 600;

class HeroDriver : public host::Component {
public:
    static constexpr int kOrder = 999'999;  // just before the engine

    void Update(float dt) override {
        // The keys come first, so that the hero acts on their state in this frame, not in the last
        // one.
        redev::quastel::UpdateKeySchemes();
        redev::quastel::HeroManager::Instance->UpdateWith(dt);
    }
};

void BuildStage(std::string_view) {
    content::StageMap map(kMap);
    content::BuildGround(map, content::FindRegion("forest"));
    host::CreateObject("Camera").Add<host::Camera>();
    host::CreateObject("Driver").Add<HeroDriver>();
}

}  // namespace

// The hero alone, standing: what he costs a battle in each frame.
void CountHero() {
    host::StartHost();
    content::BeginGame();
    host::RegisterScene("HeroBench", BuildStage);
    // Lets the game pass through its own first scenes, so that they don't interfere with the one
    // loaded next.
    for (int i = 0; i < 10; ++i) {
        host::StepFrame();
    }
    host::LoadScene("HeroBench");
    host::StepFrame();
    host::Object& object = host::CopyAt(content::HeroTemplate(), {2, 1.3f, 0});
    auto& hero = *object.Get<redev::quastel::HeroManager>();
    // The driver reaches the hero through Instance, so without this it wouldn't update him.
    hero.BecomeInstance();
    hero.Initialize();
    for (int i = 0; i < kSettlingFrames; ++i) {
        host::StepFrame();
    }
    long before = Allocations();
    for (int i = 0; i < kMeasuredFrames; ++i) {
        host::StepFrame();
    }
    Report("the hero: allocations in a frame", 0,
           static_cast<double>(Allocations() - before) / kMeasuredFrames, "");
    Report("the hero: a frame", 200, BestFrame(kMeasuredFrames) * 1e6, "µs");
    host::EndWorld();
}

}  // namespace bench
