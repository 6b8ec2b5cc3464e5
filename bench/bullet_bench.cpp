#include "bullets/bullet_motion.h"
#include "compare.h"
#include "host/app.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "scene/battle_area.h"

namespace bench {
namespace {

using pellorin::BattleArea;

constexpr int kPools = 5, kBullets = 1000;

struct Stage : host::Component {
    void FixedUpdate(float) override { pellorin::BulletHellFaction::FixedUpdateAll(); }
};

}  // namespace

// Everything that bullets cost in a frame: their way, the ground, and the hand-over to the painter.
void CountBullets() {
    host::StartHost();
    host::CreateObject("Main Camera").Add<host::Camera>();
    host::CreateObject("Stage").Add<Stage>();
    host::Object& prefab = host::CreateTemplate("Bullet");
    prefab.Add<host::Sprite>().Show("fx/bullet_monster");
    const double still = BestFrame(300);
    for (int pool = 0; pool < kPools; ++pool) {
        auto bullets = std::make_shared<pellorin::BulletHellManagerLinner>();
        bullets->Init(kBullets, prefab);
        for (int i = 0; i < kBullets; ++i) {
            const float turn = static_cast<float>(i) * 0.1f;
            bullets->Emit((BattleArea::DownLeft + BattleArea::UpRight) * 0.5f,
                          host::Vec2{std::cos(turn), std::sin(turn)} * 0.1f);
        }
    }
    Report("5,000 bullets: what they add to a frame", 500, (BestFrame(600) - still) * 1e6, "µs");
    pellorin::BulletHellFaction::ClearAll();
    host::EndWorld();
}

}  // namespace bench
