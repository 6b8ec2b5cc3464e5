/*
 * Fills the `List` entries of the hero's allies with their health, movement and attacks.
 * `FillAllies` runs three fillers, and each describes an ally with one call of `Set`. Fields that
 * a description leaves out keep the defaults of the data type. Where an attack or a mover needs
 * settings that its factory isn't given, it is built first as a local object, completed, and then
 * placed into the description.
 */
#include "tables/monsters/monster_rows.h"

// Allies of the hero that are summoned by weapons, dishes and stages.
namespace pellorin {
namespace {

using enum FormationPositon;
using enum Rotating;

// Describes two entries that differ in nothing but health and bullet damage: `Hero_Swat` gets 600
// and 20, `Hero_Swat_CutScene` gets 900 and 100. A change to the speed, the cooldown or the aim
// here therefore affects both.
void FillSwat(MonsterData2& swat, int health, int damage) {
    swat.Set({
        .HealthSection = {health},
        .FormationPositon = Zombie,
        .MovingSpeed = 1.1f,
        .CanDownThrough = true,
        .Actions = {ClipAction(
            "Shoot", "Shoot_Range", {.Cooldown = 3, .IgnoreMaxActing = true},
            {Shoot("Shoot_callback",
                   Shots(5, Aim({.Speed = 6, .NoiseDegree = 1, .VerticalsAngleMax = 80}),
                         Bullets("Bullet", "BulletEnd", {.Damage = damage, .Rotating = Constant})))})},
    });
}

void FillSoldiers() {
    FillSwat(List::Hero_Swat, 600, 20);
    FillSwat(List::Hero_Swat_CutScene, 900, 100);
    // `Melee` takes either a plain number or an `Attack`. The catch needs the second form, because
    // it adds a `ControlDuration` of 2 to the 80; the ordinary melee gets by with 150.
    List::Hero_Scorpion.Set({
        .HealthSection = {1000},
        .MovingSpeed = 1.8f,
        .Actions = {ClipAction("Catch", "Catch_Range", {.Weight = 10, .Cooldown = 3},
                               {Melee("Catch_callback", Attack(80, {.ControlDuration = 2}))}),
                    ClipAction("Melee", "Melee_Range", {}, {Melee("Melee_callback", 150)})},
    });
    // Each of the three actions pairs a melee hit with a movement, a dash or a blink, and the two
    // have different paths. So the hit and the movement can be changed independently of each
    // other.
    List::Hero_General.Set({
        .HealthSection = {200},
        .MovingSpeed = 0.75f,
        .SkippingNodes = 5,
        .CanDownThrough = true,
        .WillUpdateEvenOutOfRange = true,
        .Actions = {ClipAction("Melee", "Melee_Range", {},
                               {Melee("Melee_callback", 30), Dash("Dash_callback", 0, 5)}),
                    ClipAction("Cast", "Cast_Range", {.Cooldown = 4},
                               {Melee("Cast_callback", 50), Blink("TeleportCast")}),
                    ClipAction("FastSlash", "Melee02_Range", {},
                               {Melee("FastSlash_callback", 50), Dash("Dash02_callback", 0, 1.8f)})},
    });
    // In the trample, the hit and the camera shake use the same path, so the shake belongs to the
    // hit. If the path is renamed, both strings must change together, in exactly this spelling.
    List::PlantBoss_Hero.Set({
        .HealthSection = {3000, 100},
        .MovingMethodData = Walks(3),
        .Actions = {ClipAction("Trample", "Trample_Range", {.Cooldown = 3},
                               {Melee("TrumpleAttackTrigger", 200),
                                Shake("TrumpleAttackTrigger", "CameraShakeExplode")}),
                    ClipAction("Slash", "Slash_Range", {.Cooldown = 3}, {Melee("SlashAttackTrigger", 300)})},
    });
}

// The first part builds a chain of objects from the inside out: the poison is the `DeBuff` of the
// sting, and the sting is the attack of the spike. Each must be complete enough to be attached
// before the next one uses it.
void FillFlyers() {
    auto poison = New<MozzyPoison>(120, 4);
    poison->FxActivePath = "HitFx";
    auto sting = Attack(1, {.HitCooldown = 0.5f});
    sting->Sfx = "event:/Hit/MozzyDot";
    sting->Fx = Effect("HitFx2");
    sting->DeBuff = poison;
    // This ally has no `Actions`. The attack it gets here is the spike, which has a `HitCooldown`
    // of 0.5 and passes on the poison.
    List::Mozzy_Hero.Set({
        .HealthSection = {20},
        .FormationPositon = Zombie,
        .MovingMethodData = Floats(2),
        .WillConsumeBullets = false,
        .Spikes = {{"Poison (1)", sting}},
    });

    List::FlyingDrone_Hero.Set({
        .HealthSection = {1000},
        .FormationPositon = Zombie,
        .MovingMethodData = Always(Floats(0.8f, {.AnimationClipLoop = "Move"})),
        .SkippingNodes = 3,
        .Actions = {ClipAction(
            "Attack", "Attack_Range", {},
            {Shoot("Attack_callback", Shots(0, Aim({.Speed = 6, .NoiseDegree = 2, .VerticalsAngleMax = 120}),
                                            Bullets("Bullet", "BulletEnd",
                                                    {.Damage = 20,
                                                     .Rotating = Constant,
                                                     .CanBeAttack = false,
                                                     .WillCollide = false})))})},
    });
    // The turret uses a walking mover with speed 0, so it has a mover like the others but stays
    // where it is. The flying drone above has a floating mover in the same `Always` wrapper.
    List::TurretDrone_Hero.Set({
        .HealthSection = {200},
        .FormationPositon = Zombie,
        .MovingMethodData = Always(Walks(0)),
        .SkippingNodes = 3,
        .CanDownThrough = true,
        .Actions = {ClipAction("Attack", "Attack_Range", {},
                               {Shoot("Attack_callback", Shots(0, Aim({.Speed = 7, .NoiseDegree = 2}),
                                                               Bullets("Bullet", "BulletEnd",
                                                                       {.Damage = 60,
                                                                        .Take = 3,
                                                                        .Rotating = Constant,
                                                                        .CanBeAttack = false,
                                                                        .WillCollide = false})))})},
    });
    // The bird has two ways to move: the outer numbers belong to `WalksThenFloats`, and the nested
    // `Floats` describes the flight. `OnlyMoveWhenCanAct` is set on the nested part, so it is a
    // setting of the flight and not of the walk.
    List::Hero_IceBird.Set({
        .HealthSection = {5000},
        .FormationPositon = Backward,
        .MovingMethodData = WalksThenFloats(
            1.5f, 0.6f, Floats(0.3f, {.AnimationClipLoop = "Flying", .OnlyMoveWhenCanAct = true})),
        .SkippingNodes = 3,
        .TransformerAlignWith = &TransformerAlignWith::Ground,
        .Jump = {"Jump_callback", 6},
        .CanDownThrough = true,
        .Actions = {ClipAction("Shoot", "Shoot_Range", {.Cooldown = 3},
                               {Shoot("Shoot_callback",
                                      Shots(0, Aim({.Count = 5, .Speed = 6, .VerticalsAngleMax = 100}),
                                            Bullets("Bullet", "BulletEnd",
                                                    {.Damage = 30,
                                                     .MaxCount = 40,
                                                     .Take = 5,
                                                     .Rotating = Constant,
                                                     .CanBeAttack = false,
                                                     .WillCollide = false})))}),
                    ClipAction("Melee", "Melee_Range", {}, {Melee("Melee_callback", 85)})},
    });
}

// Allies that are summoned by a weapon. They walk, but fly if their target is far away.
void FillSummoned() {
    // `MantisZombie` and `StrawMan` set no `HealthSection` and keep the default, while `TheDeath`
    // and `Skeleton` set their own. The names of the flying clips also differ between these allies
    // (`Flying`, `Move`, `Fly`), so they can't be replaced by one common value.
    List::MantisZombie.Set({
        .FormationPositon = Zombie,
        .MovingMethodData = WalksThenFloats(1, 1, Floats(0.3f, {.AnimationClipLoop = "Flying"})),
        .SkippingNodes = 3,
        .Actions = {ClipAction("Melee", "Melee_Range", {}, {Melee("Melee_callback", 12)})},
    });
    List::StrawMan.Set({
        .FormationPositon = Zombie,
        .MovingMethodData = WalksThenFloats(1.5f, 1, Floats(0.3f, {.AnimationClipLoop = "Move"})),
        .SkippingNodes = 3,
        .Actions = {ClipAction("Melee", "Melee_Range", {}, {Melee("Melee_callback", 30)})},
    });
    // Apart from its health of 8000 and its damage of 850 instead of 30, this entry has the same
    // settings as `StrawMan`.
    List::TheDeath.Set({
        .HealthSection = {8000},
        .FormationPositon = Zombie,
        .MovingMethodData = WalksThenFloats(1.5f, 1, Floats(0.3f, {.AnimationClipLoop = "Move"})),
        .SkippingNodes = 3,
        .Actions = {ClipAction("Melee", "Melee_Range", {}, {Melee("Melee_callback", 850)})},
    });
    List::Skeleton.Set({
        .HealthSection = {800},
        .FormationPositon = Zombie,
        .MovingMethodData = WalksThenFloats(1.3f, 1, Floats(0.3f, {.AnimationClipLoop = "Fly"})),
        .SkippingNodes = 3,
        .CanDownThrough = true,
        .DefensiveModules = {New<DamageImmunityWhenGetHurt>(0.5f)},
        .Actions = {ClipAction("Melee", "Melee_Range", {}, {Melee("Melee_callback", 12)})},
    });

    auto flight = New<Fly>();
    // The speed is a random range from 1 to 3 instead of one number, which is why the mover is
    // built by hand here and not with `Floats`.
    flight->Speed = RandomlyBetween(1, 3);
    flight->Slerping = 0.1f;
    // Like `Mozzy_Hero`, the wasp has a spike in place of `Actions`, but with a plain attack of 10
    // and no debuff.
    List::Wasp.Set({
        .Name = "小黃蜂",
        .HealthSection = {40},
        .FormationPositon = Zombie,
        .MovingMethodData = flight,
        .GravityScaler = 0.5f,
        .WillConsumeBullets = false,
        .Spikes = {{"Sting", Attack(10)}},
    });
    auto magic = Shots(0, Aim({}), Bullets("Bullet", "EndFx", {.Damage = 14, .Take = 0}));
    // The name is set on the finished pattern, because the call of `Shots` isn't given one.
    magic->BulletName = "魔法彈";
    // No mover is set here, so the default applies. What sets its motion apart is a jump that is
    // also enabled in the air, half the gravity, and no collision with solid objects.
    List::RedRibbon.Set({
        .Name = "小蝶仙",
        .HealthSection = {60},
        .FormationPositon = Zombie,
        .Jump = {.path = "Jump_callback", .force = 1.3f, .EnableInAir = true, .Threshold = -0.1f},
        .GravityScaler = 0.5f,
        .ColliderWithSolid = false,
        .WillConsumeBullets = false,
        .Actions = {ClipAction("Shoot", "Shoot_Range", {.Layer = 1}, {Shoot("Shoot_callback", magic)})},
    });
}

}  // namespace

// The three fillers set different entries and share no local objects, so their order doesn't
// matter. A new ally can go into whichever group fits.
void FillAllies() {
    FillSoldiers();
    FillFlyers();
    FillSummoned();
}

}  // namespace pellorin
