/*
 * Builds things that react to blows or deal damage, out of sprites, sensors and the game's own
 * battle components. The sandbag and the people who ignore blows share ShakeAtBlows, which
 * connects the sensor for blows with the effect that shakes the sprite. The mouse trap is driven
 * by its animator, whose clips move the bow and switch the damage on and off by the names of child
 * objects. The shooter gets its bullets in advance.
 */
#include "content/stages/traps.h"

#include "combat/defensive_fx.h"
#include "components/redev_fx.h"
#include "content/paper/figure.h"
#include "content/wildlife/creature_parts.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "world/traps.h"

namespace content {
namespace {

using host::Clip;
using host::CreateObject;
using host::Object;
using host::Vec2;
using redev::quastel::BattleManager;
using redev::quastel::DamageTypes;

constexpr int kBeforeHero = 6;
constexpr int kTrapDamage = 8, kShotDamage = 6;

// Lets blows hit a sprite. It shakes at each blow, by at most `shakes` units.
void ShakeAtBlows(Object& look, redev::quastel::Sandbag& sandbag, float shakes) {
    auto& shaker = look.Add<redev::RedevFxShake>();
    shaker.curve = host::Curve::EaseInOut(0, 0, 1, 1);
    shaker.value = shakes;
    // `look` must already have a sprite with an image, because the sensor takes its size and
    // centre from that image.
    auto& figure = *look.Get<host::Sprite>();
    auto& effects = look.Add<redev::quastel::DefensiveFx>();
    effects.Shaker = shaker;
    effects.Figure = figure;
    const host::Area area = figure.Image->WorldArea();
    sandbag.DefensiveFx = effects;
    sandbag.DamageReciver =
        wild::Sensor(look, "DamageReciever", BattleManager::RecieverLayer, area.Size(), area.Center());
}

}  // namespace

void IgnoreBlows(Object& look) {
    // PersonTarget is passed on as a Sandbag, so a person gets the same sensor and effect as a
    // sandbag, but shakes only a sixth as much.
    ShakeAtBlows(look, look.Add<redev::quastel::PersonTarget>(), 0.05f);
}

Object& PlaceSandbag(std::string_view name, Vec2 place) {
    Object& bag = CreateObject(name);
    bag.SetPosition(place);
    Object& look = PlaceProp("stage/sandbag", {}, kDeviceOrder, 0, &bag);
    // Lifts the picture until its lower edge is at `place`: if the image reaches from -0.5
    // upwards, it moves up by 0.5.
    look.SetLocalPosition(Vec2{0, -look.Get<host::Sprite>()->Image->WorldArea().min.y});
    ShakeAtBlows(look, look.Add<redev::quastel::Sandbag>(), 0.3f);
    return bag;
}

Object& PlaceMouseTrap(std::string_view name, Vec2 place) {
    // Seconds from the start of the clip until the trap is shut, until it begins to open, and until it is
    // open.
    constexpr float kSnapTime = 0.12f, kHoldEnd = 1.2f, kRiseEnd = 1.8f;
    // Made at the first call and then shared by all mouse traps, so it must not contain anything
    // that belongs to a single trap.
    static const host::AnimatorPlan* const plan = [] {
        host::AnimatorPlan made("MouseTrap");
        made.State("Waits", host::KeepClip(Clip("A trap waits").Scale("Bow", {{0, {1, 1}}})));
        // The bow gets narrow and tall until 0.06 seconds, and at 0.12 its width is -1, which
        // mirrors it onto the other side. It stays there until 1.2 and is back at 1.8. The teeth
        // are switched on only from 0.06 to 0.24 seconds, so a shut trap does no more harm. "Bow"
        // and "Teeth" must match the names of the children below.
        made.State("Active", host::KeepClip(Clip("A trap snaps")
                                                .Scale("Bow", {{0, {1, 1}},
                                                               {kSnapTime / 2, {0.1f, 1.6f}},
                                                               {kSnapTime, {-1, 1}},
                                                               {kHoldEnd, {-1, 1}},
                                                               {kRiseEnd, {1, 1}}})
                                                .Switch("Teeth", kSnapTime / 2, kSnapTime * 2)))
            .GoAtEnd("Waits");
        return host::KeepPlan(std::move(made));
    }();

    Object& trap = CreateObject(name);
    trap.SetPosition(place);
    Object& board = PlaceProp("stage/trap_board", {}, kDeviceOrder, 0, &trap);
    board.SetLocalPosition({});
    // An empty object at the board's joint carries the picture of the bow. The clip scales this
    // object, so the bow turns over around the joint.
    Object& bow = Child(trap, "Bow", board.Get<host::Sprite>()->Image->Joint("bow"));
    PlaceProp("stage/trap_bow", {}, kBeforeHero, 0, &bow).SetLocalPosition({});

    auto& teeth = wild::Sensor(trap, "Teeth", BattleManager::AttackerLayer, {0.8f, 0.3f}, {0, 0.15f});
    auto& attack = teeth.Owner().Add<redev::quastel::traps::TriggerAttack>();
    // Every trap has attack data of its own, so a change to one doesn't reach the others.
    attack.Data = std::make_shared<redev::quastel::AttackData>();
    attack.Data->SetDamage2(kTrapDamage);
    // The teeth wait switched off until the clip turns them on. Otherwise the trap would hurt
    // without snapping.
    teeth.Owner().SetActive(false);

    // The step reaches 0.25 units to both sides and from the ground up to 0.2. The teeth reach 0.4
    // to both sides and up to 0.3, so they cover whoever has just touched the step, with some room
    // to spare.
    auto& step = trap.Add<host::BoxCollider>();
    step.IsTrigger = true;
    step.Size = {0.5f, 0.2f};
    step.Offset = {0, 0.1f};
    auto& animator = trap.Add<host::Animator>();
    animator.Plan = plan;
    trap.Add<redev::quastel::TriggerTrap>().animator = animator;
    return trap;
}

Object& PlaceShooter(std::string_view name, Vec2 place, bool right) {
    constexpr int kBulletCount = 6;
    constexpr Vec2 kMuzzle{0, 0.4f};
    Object& shooter = CreateObject(name);
    shooter.SetPosition(place + kMuzzle);
    // Without a turn the shooter points to the right. The half turn for the left also turns its
    // children, such as the picture of the head.
    shooter.SetAngles({0, 0, right ? 0.0f : 180.0f});
    PlaceProp("stage/laser_head", {}, kDeviceOrder, 0, &shooter).SetLocalPosition({});
    auto& bullets = shooter.Add<redev::quastel::PoolBullets>();
    // The bullets are created here, once, as parts of this shooter, and each carries the damage of
    // a shot.
    for (int i = 0; i < kBulletCount; ++i) {
        wild::AddBullet(shooter, DamageTypes::OfMass(kShotDamage));
    }
    auto& repeats = shooter.Add<redev::quastel::RepeatShooter>();
    repeats.Bullets = bullets;
    repeats.Side = &WildSide();
    return shooter;
}

}  // namespace content
