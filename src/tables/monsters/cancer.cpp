/*
 * Fills the `List` entries of the flesh monsters, from small growths to the meat turret, a boss
 * with spell cards. The growths and the centipede are plain descriptions. The turret's part works
 * with shared state: `FillTurretBullets` stores bullet patterns in static members, and `HeavyGun`,
 * `MeatTurretCards` and `FillMeatTurret` read them, so the patterns must be stored first.
 * `MeatTurretCards` is handed to the boss as a function and isn't called here; the cards are made
 * when that function is called.
 */
#include "bullets/meat_turret.h"
#include "tables/monsters/monster_rows.h"

// Monsters that grow out of spoiled flesh.
namespace pellorin {
namespace {

using enum FormationPositon;
using enum Rotating;

// Two of these growths, `NewTypePolyp` and `NewTypeCrawler`, are also summoned by the meat turret.
// Changing their health or damage therefore changes the boss fight too.
void FillGrowths() {
    List::LittleRedMan.Set({
        .HealthSection = {100},
        .Actions = {ClipAction("Eat", "Eat_Range", {}, {Melee("Eat_callback", 10)}),
                    ClipAction("Roll", "Roll_Range", {}, {Melee("Roll_callback", 10)})},
    });
    List::CancerSythe.Set({
        .HealthSection = {100},
        .FormationPositon = Zombie,
        .MovingMethodData = Floats(0.5f),
        .SkippingNodes = 4,
        .ToDrops3 = {&Food::VileShard},
        .Actions = {ClipAction("Melee", "MeleeRange", {}, {Melee("MeleeAttack", 10)})},
    });
    // The polyp has no `Actions`; its damage of 20 is given by `MeleeDamages` instead.
    List::NewTypePolyp.Set({
        .HealthSection = {100},
        .FormationPositon = Zombie,
        .MovingMethodData = Floats(1.5f),
        .MeleeDamages = {20},
    });
    // The melee hit uses the path `SoundFx_Audio`. In spite of that name, it is what gives the
    // crawler its damage of 10, so it must not be taken for a mere sound.
    List::NewTypeCrawler.Set({
        .HealthSection = {300},
        .FormationPositon = Zombie,
        .MovingSpeed = 1.5f,
        .CanDownThrough = true,
        .Actions = {ClipAction("Melee", "Melee_Range", {}, {Melee("SoundFx_Audio", 10)})},
    });
}

void FillCentipede() {
    auto body = New<OneWayChainUpdater>();
    body->GravityScale = 0.1f;
    // The pieces are listed in order from head to tail. Between the two ends are eight pieces, in
    // which a `Body2` or `Body` is followed by a `BodySmall` each time. To make the centipede
    // longer, insert such pairs before the tail.
    body->Structure = {
        {0.1f, "Head", 45},      {0.2f, "Body2", 55},  {0.2f, "BodySmall", 55}, {0.2f, "Body", 55},
        {0.2f, "BodySmall", 55}, {0.2f, "Body2", 55},  {0.2f, "BodySmall", 55}, {0.2f, "Body", 55},
        {0.2f, "BodySmall", 55}, {0.086f, "Tail", 75},
    };
    // The chain is given to the monster as a delegate, separately from the attack:
    // `ShootFromChain` gets only a path and the shots, and no pointer to `body`.
    List::C04_Centipede.Set({
        .HealthSection = {1500},
        .FormationPositon = Zombie,
        .MovingMethodData = Floats(1.1f, {.DieToFall = true}),
        .SkippingNodes = 4,
        .ToDrops3 = {&Food::ScreamingShard},
        .Delegates = {body},
        .Actions = {ClipAction("BulletShoot", "DashRange", {.Cooldown = 2},
                               {ShootFromChain("Shoot", Shots(1, Aim({.Speed = 1.2f, .Angle = 360}),
                                                              Bullets("Bullet", "BulletEnd",
                                                                      {.MaxCount = 30,
                                                                       .Take = 5,
                                                                       .Rotating = Constant,
                                                                       .MaxDistance = 3,
                                                                       .WillCollide = false})))})},
    });
}

// --- The meat turret ---

constexpr const char* kHeavyGun = "event:/Monster/MeatTurret/HeavyGun";

// Stores the patterns that the turret's normal attacks and its spell cards have in common. The
// code that builds those attacks reads the static members at that moment, so this must run before
// it.
void FillTurretBullets() {
    using Turret = MonsterData2MeatTurret;
    Turret::BulletHellNeedle =
        Bullets("Bullet2", "BoneBulletEnd",
                {.Damage = 6, .DamageToShield = 5, .MaxCount = 500, .Take = 5, .Rotating = Constant});
    // The name refers to the smaller needle, not to a weaker one: it does 7 damage instead of 6
    // and 8 to shields instead of 5, and its `MaxCount` is 1000 instead of 500. The thorns of the
    // first spell card use it.
    Turret::BulletHellNeedleSmall =
        Bullets("Bullet3", "BoneBulletEnd",
                {.Damage = 7, .DamageToShield = 8, .MaxCount = 1000, .Take = 5, .Rotating = Constant});

    // One splash effect serves both the lumps and the balloons, so a change to it affects both. It
    // has an attack of its own, with 12 damage and 20 to shields, in addition to the damage of the
    // bullet itself.
    auto splash = Effect("BulletEnd");
    splash->AttackData = Attack(12, {.DamageToShield = 20});
    Turret::BulletHellParabola =
        Falling(1, "Bullet", "",
                {.Damage = 7, .DamageToShield = 7, .MaxCount = 50, .Take = 0, .Rotating = Fletching});
    Turret::BulletHellParabola->Radius = 0.04825134f;
    // The end effect is set on the finished pattern because it is an object with an attack, while
    // `Falling` is called with plain names.
    Turret::BulletHellParabola->FxBulletEnd = splash;
    Turret::BulletHellParabola->BulletEndSfx = "event:/Monster/MeatTurret/AmmoHitGround";
    Turret::BulletHellParabola->BulletHitMeatSfx = "event:/Monster/MeatTurret/AmmoHitPlayer";

    // No `Damage` is given, so the balloons keep the default for a direct hit; the splash at their
    // end brings its own 12.
    auto balloons = Falling(0.3f, "BulletBalloon", "", {.MaxCount = 50, .Rotating = Fletching});
    balloons->Damping = {0.97f, 0.9f};
    balloons->Sfx = "event:/Monster/MeatTurret/AmmoFlying";
    balloons->FxBulletEnd = splash;
    // The count starts at 0, so an emission may release no balloon at all. The time offset covers
    // one full period of the sine, 0 to 2 pi, so that the balloons don't all sway in step.
    MeatTurretBallon::Intance = Shots(0,
                                      Aim({.Count = RandomlyBetween(0, 2),
                                           .Speed = 3,
                                           .Angle = 90,
                                           .Acceleration2 = SinOvertimeData{.X = RandomlyBetween(3, 5)},
                                           .TimeOffset = RandomlyBetween(0, 2 * host::kPi)}),
                                      balloons);
}

// An attack in three parts: two jets of needles that close like scissors, a pause, and a burst.
std::shared_ptr<TimelineAction> HeavyGun(const char* jetSound, const char* burstSound) {
    // Reads the static needles, so `FillTurretBullets` must have run before `HeavyGun` is called.
    const auto& needles = MonsterData2MeatTurret::BulletHellNeedle;
    // The five steps last 0.5, 3, 0.5, 0.2 and 3 seconds, 7.2 in total. The last number of each
    // `OverTime` equals the length of its step, 3 or 0.2; if a step is made longer, its `OverTime`
    // must follow, or the change is finished before the step is. `jetSound` isn't for the long
    // jets, which use `kHeavyGun` in any case, but for the needles of the 0.2 second burst;
    // `burstSound` is for the lumps fired with them.
    auto gun = New<TimelineAction>(
        std::vector<std::string>{"HeavyGun"},
        std::vector<std::shared_ptr<TimelineNode>>{Fires(0.5f),  // a pause in which the barrel rises
                                                   Fires(3, "HeavyGunPoint",
                                                         {Shots(20,
                                                                Aim({.Count = 2,
                                                                     .Speed = OverTime(0.2f, 4, 3),
                                                                     .Angle = OverTime(320, 40, 3),
                                                                     .Sfx = kHeavyGun}),
                                                                needles)}),
                                                   Fires(0.5f),
                                                   Fires(0.2f, "HeavyGunPoint",
                                                         {Shots(160,
                                                                Aim({.Count = 2,
                                                                     .Speed = OverTime(6, 3, 0.2f),
                                                                     .Angle = OverTime(0, 10, 0.2f),
                                                                     .Sfx = jetSound}),
                                                                needles),
                                                          Shots(0,
                                                                Aim({.Count = 30,
                                                                     .Speed = RandomlyBetween(3, 5),
                                                                     .Angle = 120,
                                                                     .AngleOffset = 180,
                                                                     .Sfx = burstSound}),
                                                                MonsterData2MeatTurret::BulletHellParabola)}),
                                                   Fires(3)});  // a pause in which the barrel sinks
    // The cooldown is part of the timeline, so the copy that the third spell card wraps has it as
    // well.
    gun->Cooldown = 12;
    return gun;
}

// Makes a new sweep for each call, because the normal attack and the second spell card use
// different sounds. `IndexMax` is set while the object still has its concrete type; callers see
// only a `BulletEmitPattern`.
std::shared_ptr<BulletEmitPattern> SweepOfLumps(const char* sound) {
    auto sweep = Lob<BulletEmitPattern_Parabola_FromLeftToRight>({.Count = RandomlyBetween(1, 3),
                                                                  .UpForce = RandomlyBetween(3, 4),
                                                                  .Speed = 0.8f,
                                                                  .Noise = 0,
                                                                  .Sfx = sound});
    sweep->IndexMax = 60;
    return sweep;
}

// The boss's three spell cards: balloons that burst into slow thorns, rising poison, and a wheel of bones.
std::vector<std::shared_ptr<SpellCardData>> MeatTurretCards() {
    using Turret = MonsterData2MeatTurret;
    // Not to be confused with `kHeavyGun`: this is a different sound, used by the second card,
    // while the third card uses the constant.
    const char* const heavyGun = "event:/Monster/MeatTurret/Spellcard_HeavyGun";
    // The thorns must exist before the balloons, which take them as their `BulletEnding`. With 10
    // balloons in a volley and 5 thorns for each that bursts, one volley can leave up to 50
    // thorns.
    auto thorns = Shots(0,
                        Aim({.Count = 5,
                             .Speed = 0.08f,
                             .Angle = 200,
                             .Acceleration = 1,
                             .Sfx = "event:/Monster/MeatTurret/AmmoExplode"}),
                        Turret::BulletHellNeedleSmall);
    auto balloons = Shots(
        0, Towards({0, 1}, {.Count = 10, .Speed = RandomlyBetween(2, 3), .Angle = 150}),
        Bullets(
            "BulletBalloon", "BulletEnd",
            {.Damage = 6, .MaxCount = 200, .Rotating = Constant, .MaxDistance = 2, .BulletEnding = thorns}));
    auto first =
        New<SpellCardData>(SpellCardKind{.animationsData = {{"HeavyGun"}, {"HeavyGun"}, {"HeavyGun"}},
                                         .OnEnableToCallbacks = {Shoot("[spellCardEmit]", balloons)},
                                         .SfxEnter = "event:/Monster/MeatTurret/SpellCardGrowl"});
    // Keeps the three `HeavyGun` entries and adds eight copies of `HeavyGun_SpellCard`, which
    // makes 11. The number is the final length and not the number of additions, so with more
    // entries above, fewer copies are added.
    first->animationsData.resize(11, {"HeavyGun_SpellCard"});

    // This card needs its own subclass, but it is filled from the same `SpellCardKind` as the
    // others. Its two callbacks have the paths that the normal `MachineGun` and `Tantacle` attacks
    // use too.
    auto poison = New<SpellCardDataMeatTurret2>(SpellCardKind{
        .animationsData = {{"Tantacle", 0.8f}},
        .OnEnableToCallbacks = {
            Shoot("MachineGun_callback", Shots(20, SweepOfLumps(heavyGun), Turret::BulletHellParabola)),
            Shoot("TantacleWanring",
                  Shots(1, Aim({.Count = 11, .Speed = 1.5f, .Angle = 360, .Sfx = heavyGun}),
                        Turret::BulletHellNeedle))}});

    // The wheel starts from a fixed direction instead of aiming at the hero. Its offset runs from
    // 0 to 360 degrees in 10 seconds and starts again; as both ends are the same direction, the
    // turning shows no jump. The bullets match `BulletHellNeedleSmall` except that they do 10
    // damage to shields instead of 8 and have `CanBeAttack` switched off.
    auto wheel = Shots(
        InTurn({{0.5f, OverTime(5, 20, 30)}, {0.8f, 0}}),
        Towards(
            {1, 0},
            {.Count = Delay(5, 8), .Speed = 0.6f, .Angle = 360, .AngleOffset = OverTimeLooply(0, 360, 10)}),
        Bullets("Bullet3", "BoneBulletEnd",
                {.Damage = 7,
                 .DamageToShield = 10,
                 .MaxCount = 1000,
                 .Take = 5,
                 .Rotating = Constant,
                 .CanBeAttack = false}));
    // Calls `HeavyGun` again for a separate timeline, so changes to the boss's normal heavy gun,
    // such as its `EnterSfx`, don't reach this card.
    auto third =
        New<SpellCardData>(SpellCardKind{.animationsData = {{"Cast", 0.4f}},
                                         .contents = {New<MonsterBulletLaunch>("Cast_callback", wheel),
                                                      New<SpellTimeline>(HeavyGun("", kHeavyGun))}});
    // Adds six loops after the opening `Cast`, each 0.04 faster than the one before, so the card
    // has seven animations.
    for (float speed : {0.4f, 0.44f, 0.48f, 0.52f, 0.56f, 0.6f}) {
        third->animationsData.push_back({"Cast_loop_Spellcard", speed});
    }
    return {first, poison, third};
}

// Puts the boss together. The names below are references to the static patterns and not copies,
// and they are of use only because `FillTurretBullets` has just filled them.
void FillMeatTurret() {
    FillTurretBullets();
    const auto& needles = MonsterData2MeatTurret::BulletHellNeedle;
    const auto& lumps = MonsterData2MeatTurret::BulletHellParabola;
    const auto& balloons = MeatTurretBallon::Intance;
    const char* const machineGun = "event:/Monster/MeatTurret/MachineGun";
    // The tentacle does its damage through the effect: the attack of 10 is attached to `arm`, and
    // the summoning callback gets only the effect.
    auto arm = Effect("Tetacle");
    arm->AttackData = Attack(10);
    auto tentacle = New<SummonFxAtGround_AlignToHeroX>("TantacleWanring", arm);
    tentacle->EmistionRate_CounterPerSeconds = 1;
    tentacle->Sfx = "event:/Monster/MeatTurret/Hands";

    auto heavy = HeavyGun(kHeavyGun, "");
    heavy->EnterSfx = kHeavyGun;

    // The two types in `Minions` are the ones that the hand attacks summon. `HandRight` hits and
    // summons on one path, while `Hand` hits on `Hand_callback` and then uses `HandShoot` for both
    // the needles and the crawler. The four balloon guns share one pattern object. `HealthSection`
    // has three pairs of 3000 and 300, as many as there are spell cards.
    List::MeatTurret.Set({
        .Name = "集合體核心",
        .HealthSection = {3000, 300, 3000, 300, 3000, 300},
        .MovingMethodData = New<DontMove>(),
        .Minions = {&List::NewTypePolyp, &List::NewTypeCrawler},
        .Actions =
            {heavy,
             ClipAction(
                 "Shoot_balloon", "", {.Cooldown = 5},
                 {Shoot("BalloonGunpoint", balloons), Shoot("BalloonGunpoint (1)", balloons),
                  Shoot("BalloonGunpoint (2)", balloons), Shoot("BalloonGunpoint (3)", balloons),
                  Shoot("Shoot_callback",
                        Shots(0, Towards({0, 1}, {.Count = RandomlyBetween(3, 7), .Speed = 4, .Angle = 20}),
                              lumps))}),
             ClipAction("Tantacle", "", {.Cooldown = 10}, {tentacle}),
             ClipAction("MachineGun", "MachineGun_Range", {.Cooldown = 5},
                        {Shoot("MachineGun_callback", Shots(20, SweepOfLumps(machineGun), lumps))}),
             ClipAction(
                 "HandRight", "HandRight_Range", {.Weight = 3},
                 {Melee("HandRight_callback", 10), Summon("HandRight_callback", List::NewTypePolyp, 5)}),
             ClipAction(
                 "Hand", "Hand_Range", {},
                 {Melee("Hand_callback", 10),
                  Shoot(
                      "HandShoot",
                      Shots(0, Aim<BulletEmitPattern_LinnerSelfPositionToGunpoint>({.Count = 10, .Speed = 3}),
                            needles)),
                  Summon("HandShoot", List::NewTypeCrawler, 5)}),
             ClipAction(
                 "Shoot", "", {},
                 {Shoot(
                     "Shoot_callback", Shots(
                                           0,
                                           Lob({.Count = RandomlyBetween(3, 7),
                                                .UpForce = RandomlyBetween(3, 6),
                                                .Noise = 1,
                                                .Sfx = machineGun}),
                                           lumps))}),
             ClipAction("Cast", "", {.Cooldown = 10},
                        {Melee("Cast_callback", 15), Shoot(
                                                         "Cast_callback",
                                                         Shots(
                                                             0,
                                                             Aim({.Count = 50,
                                                                  .Speed = RandomlyBetween(1, 2),
                                                                  .Angle = 360,
                                                                  .Sfx =
                                                                      "event:/Monster/MeatTurret/Cast"}),
                                                             needles))})},
        .Sfxs = {{"Cast", "event:/Monster/MeatTurret/Cast"}},
        .SpellCards = MeatTurretCards,
        .SpellCardBackgroundFx = "CancerMonsters",
        .SpellCardBgm = "event:/BGM/_Chpt_02_CancerBossRoom_MeatTurretSpellCard",
        .DefeatSfx = "event:/Monster/MeatTurret/Growl",
    });
}

}  // namespace

void FillCancer() {
    FillGrowths();
    FillCentipede();
    FillMeatTurret();
}

}  // namespace pellorin
