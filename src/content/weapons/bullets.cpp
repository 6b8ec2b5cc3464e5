#include "content/weapons/bullets.h"

#include "content/hero/fight_looks.h"
#include "content/paper/figure.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"

namespace content {
namespace {

constexpr float kEndSeconds = 0.2f;

// Makes the small effect at the end of a bullet. It has the colour of the bullet: otherwise players would
// think that the bullet has hit something.
host::Object& MakeEnd() {
    host::Object& end = host::CreateTemplate("BulletEndFx");
    host::Object& burst = PlaceProp("fx/hit", {}, 0, 0, &end);
    burst.SetName("Burst");
    burst.SetLocalPosition({});
    auto& look = *burst.Get<host::Sprite>();
    look.Sorting = host::SortingLayer::Fx;
    look.Tint = host::Color::Hex(0xFF8FB4);
    KeepBehindHero(burst);
    end.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(
        host::Clip("[FxStart]")
            .Switch("Burst", 0, kEndSeconds)
            .Scale("Burst", {{0, {0.25f, 0.25f}}, {0.06f, {0.6f, 0.6f}}, {kEndSeconds, {0, 0}}})
            .Turn("Burst", {{0, 0}, {kEndSeconds, 60}})));
    return end;
}

// Makes the icon that shows that the weapon doesn't have enough magic or ammunition. It appears over the
// hero, shakes like a head that says no, and disappears.
host::Object& MakeShortSign(std::string_view name, std::string_view picture, std::string_view sound) {
    constexpr float kStartTime = 0.02f, kRisenTime = 0.12f, kSinkTime = 0.6f, kSeconds = 0.75f;
    host::Object& sign = host::CreateTemplate(name);
    AddSheet(sign, "Sign", picture).Add<host::SoundEmitter>().Event = sound;
    sign.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(
        host::Clip(name)
            .Switch("Sign", kStartTime, kSeconds)
            .Move("Sign", {{0, {0, -0.1f}}, {kRisenTime, {0, 0.08f}}, {kSeconds, {0, 0.12f}}})
            .Scale("Sign", {{0, {0.4f, 0.4f}},
                            {kRisenTime, {1.2f, 1.2f}},
                            {0.2f, {1, 1}},
                            {kSinkTime, {1, 1}},
                            {kSeconds, {0, 0}}})
            .Turn("Sign", {{kRisenTime, 0}, {0.2f, 18}, {0.3f, -16}, {0.4f, 12}, {0.5f, 0}})));
    return sign;
}

// Places of the bars behind the hero's back: for magic, for the ammunition of a gun, and for the ammunition
// of a second gun.
constexpr host::Vec2 kManaBar{-0.34f, -0.2f}, kClipBar{-0.42f, -0.2f}, kSecondClipBar{-0.5f, -0.2f};

// Makes a bar. The length of its child "Value" shows how much is left.
host::Object& MakeEnergyBar(host::Object& bar, std::string_view fill, host::Vec2 place) {
    bar.SetLocalPosition(place);
    bar.SetLocalAngles({0, 0, 90});
    AddSheet(bar, "Back", "fx/energy_back");
    AddSheet(bar, "Value", fill, {}, 1);
    bar.Add<host::SortingGroup>().Sorting = host::SortingLayer::Fx;
    return bar;
}

}  // namespace

host::Object& AddBullet(host::Object& root, std::string_view name, std::string_view picture, float size) {
    host::Object& bullet = host::CreateObject(name, &root);
    bullet.SetLocalPosition({});
    bullet.SetLocalScale({size, size, 1});
    bullet.Add<host::Sprite>().Show(picture);
    return bullet;
}

void AddSecondClipBar(host::Object& weapon) {
    MakeEnergyBar(host::CreateObject("ClipBar", &weapon), "fx/energy_shots", kSecondClipBar);
}

void MakeBullets(pellorin::AssetManager& assets) {
    host::Object& bullet = host::CreateTemplate("Bullet");
    bullet.Add<host::Sprite>().Show("fx/bullet_monster");
    assets.DefaultBullet = bullet;
    assets.DefaultBulletEndFx = MakeEnd();
    host::Object& fire = host::CreateTemplate("BurFx");
    AddFlash(fire, "Flame", 0.9f, host::Color::Hex(0xFF8A3C));
    assets.BurFx = fire;
    assets.NotEnoughMana = MakeShortSign("NotEnoughMana", "fx/empty_drop", "event:/Weapon/Mana/Short");
    assets.NotEnoughClip = MakeShortSign("NotEnoughClip", "fx/empty_shell", "event:/Weapon/Shots/Short");
    assets.ManaClipBar = MakeEnergyBar(host::CreateTemplate("ManaClipBar"), "fx/energy_mana", kManaBar);
    assets.DefaultClipBar =
        MakeEnergyBar(host::CreateTemplate("DefaultClipBar"), "fx/energy_shots", kClipBar);
    assets.DefaultReloadClip = host::KeepClip(
        host::Clip("Reload").Turn("Hand/HandSprite (1)", {{0, 0}, {0.2f, -70}, {0.7f, -60}, {0.9f, 0}}));
}

}  // namespace content
