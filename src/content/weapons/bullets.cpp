#include "content/weapons/bullets.h"

#include "content/hero/fight_looks.h"
#include "content/paper/figure.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"

namespace content {
namespace {

constexpr float kEndSeconds = 0.2f;

// A small burst in the bullet's own colour, so that it isn't taken for a hit.
host::Object& MakeEnd() {
    host::Object& end = host::CreateTemplate("BulletEndFx");
    host::Object& burst = PlaceProp("fx/hit", {}, 0, 0, &end);
    burst.SetName("Burst");
    burst.SetLocalPosition({});
    auto& look = *burst.Get<host::Sprite>();
    look.Sorting = host::SortingLayer::Fx;
    look.Tint = host::Color::Hex(0xFF8FB4);
    end.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(
        host::Clip("[FxStart]")
            .Switch("Burst", 0, kEndSeconds)
            .Scale("Burst", {{0, {0.25f, 0.25f}}, {0.06f, {0.6f, 0.6f}}, {kEndSeconds, {0, 0}}})
            .Turn("Burst", {{0, 0}, {kEndSeconds, 60}})));
    return end;
}

}  // namespace

host::Object& AddBullet(host::Object& root, std::string_view name, std::string_view picture, float size) {
    host::Object& bullet = host::CreateObject(name, &root);
    bullet.SetLocalPosition({});
    bullet.SetLocalScale({size, size, 1});
    bullet.Add<host::Sprite>().Show(picture);
    return bullet;
}

void MakeBullets(pellorin::AssetManager& assets) {
    host::Object& bullet = host::CreateTemplate("Bullet");
    bullet.Add<host::Sprite>().Show("fx/bullet_monster");
    assets.DefaultBullet = bullet;
    assets.DefaultBulletEndFx = MakeEnd();
    host::Object& fire = host::CreateTemplate("BurFx");
    AddFlash(fire, "Flame", 0.9f, host::Color::Hex(0xFF8A3C));
    assets.BurFx = fire;
    assets.DefaultReloadClip = host::KeepClip(
        host::Clip("Reload").Turn("Hand/HandSprite (1)", {{0, 0}, {0.2f, -70}, {0.7f, -60}, {0.9f, 0}}));
}

}  // namespace content
