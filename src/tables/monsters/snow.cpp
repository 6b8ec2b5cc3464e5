/*
 * Fills the list rows of six monsters with their health, movement, drops and attacks. FillSnow is
 * the way in and calls three local helpers, each of which sets its own rows. An attack is a
 * ClipAction: a clip name, a range name, options and the effects that belong to the clip, many of
 * them tied to a callback name. Simple bullets are described inline with Shots and Bullets, while
 * one monster's throw uses an emitter built field by field. Clip, range and prefab names are plain
 * strings, so a misspelt one still compiles.
 */
#include "bullets/rigid_bullets.h"
#include "tables/monsters/monster_rows.h"

// The monsters of the snowy mountain.
namespace pellorin {
namespace {

using enum FormationPositon;
using enum Rotating;

// Designated initializers have to follow the order in which the row type declares its fields, so a
// new field goes in at its declared place, not at the end. A field left out keeps the row type's
// default: the first row here sets MovingSpeed, the second doesn't.
void FillElementals() {
    // The two casts trade damage for control: Attack(1) comes with a ControlDuration of 3,
    // Attack(18) with one of 2.5.
    List::Snow_IceGolem.Set({
        .HealthSection = {2500},
        .MovingSpeed = 1.2f,
        .MovingMethodData = Floats(1.1f, {.DieToFall = true}),
        .ToDrops3 = {&Food::IceElemental},
        .IsMeat = false,
        .Actions = {ClipAction("Cast", "Cast_Range", {.IgnoreMaxActing = true},
                               {FxAtHero("Cast_callback", "ControlFx",
                                         Attack(1, {.ControlDuration = 3, .ControlFx = true}))}),
                    ClipAction("Cast02", "Cast02_Range", {.Weight = 2},
                               {FxOnGround("Cast02_callback", "BulletIcePillar",
                                           Attack(18, {.ControlDuration = 2.5f, .ControlFx = true}))})},
    });
    List::SnowFlake.Set({
        .HealthSection = {700},
        .FormationPositon = Zombie,
        .MovingMethodData = Floats(0.55f),
        .ToDrops3 = {&Food::SnowFlake},
        .IsMeat = false,
        .Actions = {ClipAction("Melee", "Melee_Range", {.Cooldown = 1, .IgnoreMaxActing = true},
                               {Melee("Ice", 12)})},
    });
}

void FillBeasts() {
    // Bare names such as Backward and Constant come from the two using enum lines above.
    List::Snow_IceBird.Set({
        .HealthSection = {2200},
        .FormationPositon = Backward,
        .MovingMethodData = Walks(1),
        .ToDrops3 = {&Food::IceBirdMeat},
        .Jump = {"Jump_callback", 6},
        .Actions = {ClipAction("Shoot", "Shoot_Range", {.Cooldown = 3, .IgnoreMaxActing = true},
                               {Shoot("Shoot_callback",
                                      Shots(0, Aim({.Count = 3, .Speed = 3.2f, .VerticalsAngleMax = 60}),
                                            Bullets("Bullet", "BulletEnd",
                                                    {.Damage = 12,
                                                     .MaxCount = 20,
                                                     .Rotating = Constant,
                                                     .WillCollide = false})))}),
                    ClipAction("Cast", "Cast_Range", {.Cooldown = 3},
                               {FxAtHero("Cast_callback", "BulletIceRain", Attack(15))})},
    });
    // One clip can carry several effects, each with its own callback name: Melee holds a dash, a
    // blink and a volley of 7. Both actions use Teleport_callback but with different offsets, so a
    // change to one blink leaves the other as it is. The second action pairs the clip FullTeleport
    // with Teleport_Range, so a range name can't be derived from its clip name.
    List::Snow_Wendigo.Set({
        .HealthSection = {2300},
        .FormationPositon = Backward,
        .MovingSpeed = 0.5f,
        .SkippingNodes = 3,
        .ToDrops3 = {&Food::WendigoMeat},
        .Actions =
            {ClipAction(
                 "Melee", "Melee_Range", {.Cooldown = 2, .IgnoreMaxActing = true},
                 {Dash("Melee_callback", 20, 2), Blink("Teleport_callback", {-0.1f, 0}),
                  Shoot("Shoot_callback",
                        Shots(0, Aim({.Count = 7, .Speed = 3.3f, .NoiseDegree = 1, .VerticalsAngleMax = 80}),
                              Bullets("Bullet", "BulletEnd",
                                      {.Damage = 15, .MaxCount = 30, .Rotating = Constant})))}),
             ClipAction("FullTeleport", "Teleport_Range", {.Cooldown = 4},
                        {Blink("Teleport_callback", {-0.1f, 0.5f}), Melee("TelportingAttack", 20)})},
    });
    // The Rotating in the dash options is a bool, unlike the bullets' field of the same name,
    // which takes an enumerator.
    List::Snow_Rabbit.Set({
        .HealthSection = {1000},
        .MovingSpeed = 1.6f,
        .MovingMethodData = Walks(1, 1),
        .ToDrops3 = {&Food::RabbitMeat},
        .Jump = {"Jump_callback", 6},
        .CanDownThrough = true,
        .Actions = {ClipAction("LeapAttack", "LeapAttack_Range", {.Cooldown = 2, .IgnoreMaxActing = true},
                               {Leap("LongLeap", 5), Melee("LeapAttack", 10)}),
                    ClipAction("DashAttack02", "DashAttack02_Range", {.Cooldown = 1},
                               {Dash("DashAttack02_callback", 10, 3.8f,
                                     {.Rotating = true, .TurnedPart = "MainSprite"})})},
    });
}

void FillSnowPerson() {
    // Built by hand rather than with Bullets, and fully set up before the row below receives it.
    auto balls = New<BulletEmitter2RigidBody>();
    balls->EmitPattern = Aim({.VerticalsAngleMax = 80, .IsAwlaysAimingHero = false});
    balls->PrefabPath_relateToRoot = "Bullet";
    balls->AttackData()->Damage = 25;
    balls->MaxCount = 3;
    balls->Distance = 3;
    balls->DistanceEnableCollision = 0.1f;
    balls->Take = 2;
    balls->Seconds = 2;  // seconds after the throw until a ball bursts, even if it lies still
    balls->Rotating = Fletching;
    // CollidingFx already exists once the emitter is made; only its Path is replaced here.
    balls->CollidingFx->Path = New<RelativeToPrefab>("Explode2");
    List::SnowPerson.Set({
        .HealthSection = {3000},
        .FormationPositon = Backward,
        .MovingMethodData = Floats(0.9f, {.DieToFall = true}),
        .ToDrops3 = {&Food::Apple},
        .Actions = {ClipAction("Throw", "Throw_Range", {.Cooldown = 2, .IgnoreMaxActing = true},
                               {Shoot("Throw_callback", balls)})},
    });
}

}  // namespace

// The helpers touch different rows, so their order doesn't matter. A new helper has to be called
// here, or its rows stay unfilled.
void FillSnow() {
    FillElementals();
    FillBeasts();
    FillSnowPerson();
}

}  // namespace pellorin
