#include "bullets/rigid_bullets.h"

#include "combat/defensive.h"
#include "framework/geometry.h"
#include "host/drawing/sprite.h"
#include "host_fixture.h"

namespace pellorin {

using RigidBullets = host::HostTest;

// Arrows that the hero shot at his own feet used to go into the earth as a whole.
TEST_F(RigidBullets, ThatAreArrowsStickWithTheirHeadsAlone) {
    constexpr float kFloorHeight = 0, kShaftFraction = 0.4f;  // of the way from its middle to its tip
    auto& floor = CreateObject("Floor").Add<host::BoxCollider>();
    floor.Size = {40, 2};
    floor.Offset = {0, kFloorHeight - 1};
    Object& bow = CreateObject("Bow");
    bow.SetActive(false);
    Object& arrow = CreateObject("Arrow", &bow);
    arrow.Add<host::Sprite>().Show("fx/arrow");
    arrow.Add<host::CircleCollider>().Size = 0.05f;
    const float half = arrow.Get<host::Sprite>()->Image->WorldArea().Size().x / 2;

    BulletEmitter2RigidBody shots;
    const auto aim = std::make_shared<BulletEmitPattern_Constant>();
    shots.EmitPattern = aim;
    shots.PrefabPath_relateToRoot = "Arrow";
    shots.CollidingFx = nullptr;
    shots.AttackData()->IsArrow = true;
    shots.Rotating = Rotating::Fletching;
    shots.Distance = 10;
    shots.Take = 2;
    shots.MaxCount = 1;
    shots.Install(bow, false);
    const auto shoot = [&](Vec2 direction) {
        aim->Direction = direction;
        aim->Speed = direction.Length();
        shots.Launch(BulletHellFaction::Monster, {0, kFloorHeight + 0.5f});
        Run(60);
    };
    for (const float down : {1.0f, 4.0f, 12.0f}) {
        for (const float ahead : {0.0f, 1.0f, -8.0f}) {
            shoot({ahead, -down});
            const Object& shot = shots.Bullets.front()->Owner();
            const Vec2 tip = redev::Rotate({half, 0}, shot.LocalAngles().z);
            EXPECT_GT(shot.Position().y + tip.y * kShaftFraction, kFloorHeight) << ahead << ", " << -down;
            EXPECT_LT(shot.Position().y + tip.y, kFloorHeight) << ahead << ", " << -down;

            // Somebody who walks into the arrow is struck.
            Object& walker = CreateObject("Walker");
            walker.SetPosition(shot.Position());
            walker.Add<host::BoxCollider>().Size = {0.2f, 0.2f};
            auto& body = walker.Add<quastel::Defensive>();
            body.CurrentHealth = {100, 0, 100};
            body.Setup();
            body.Initialize();
            body.SetFaction(true);
            Run(20);
            EXPECT_LT(body.CurrentHealth.value, 100) << ahead << ", " << -down;
            DestroyNow(&walker);
        }
    }

    // A shutter that opens takes the arrow's ground away: the arrow used to hang in the air then.
    const BulletRigidBody& last = *shots.Bullets.front();
    shoot({0, -4});
    EXPECT_TRUE(last.Alive && last.Sticks());
    floor.Owner().SetPosition({0, 9, 0});
    Run(1);
    EXPECT_FALSE(last.Alive);
}

}  // namespace pellorin
