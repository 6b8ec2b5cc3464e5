/*
 * Compares a host component that moves 10,000 bullets and gives them to a swarm with the same
 * movement on bare arrays. Both sides run Bullets::Move, so the ratio shows what the engine's
 * frame and the handover add.
 */
#include <vector>

#include "compare.h"
#include "host/app.h"
#include "host/drawing/camera.h"
#include "host/drawing/swarm.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace bench {
namespace {

using host::Vec2;

constexpr size_t kBullets = 10000;
constexpr const char* kPicture = "fx/bullet_monster";

struct Bullets {
    std::vector<Vec2> Places{kBullets}, Speeds{kBullets, Vec2{1, 2}};
    std::vector<float> Turns = std::vector<float>(kBullets);

    void Move(float dt) {
        for (size_t i = 0; i < kBullets; ++i) {
            Places[i] += Speeds[i] * dt;
            Turns[i] += 90 * dt;
        }
    }
};

struct BulletPool : host::Component {
    Bullets All;
    host::Ref<host::Swarm> Shown;

    void Update(float dt) override {
        All.Move(dt);
        Shown->Copies = {.Places = All.Places, .Turns = All.Turns};
    }
};

}  // namespace

void CompareDrawing() {
    host::StartHost();
    host::CreateObject("Camera").Add<host::Camera>();
    host::Object& object = host::CreateObject("Bullets");
    auto& swarm = object.Add<host::Swarm>();
    swarm.Image = host::FindPicture(kPicture);
    // Update uses Shown without a check, so it must be set before the first frame.
    object.Add<BulletPool>().Shown = swarm;
    // Keeps the work of the first frame out of the comparison.
    host::StepFrame();
    Bullets bare;
    Compare(
        "10,000 bullets moved and handed to the renderer", 1.5, [] { host::StepFrame(); },
        [&] {
            bare.Move(host::kFrameSeconds);
            Use(bare.Places[0].x);
        });
    host::EndWorld();
}

}  // namespace bench
