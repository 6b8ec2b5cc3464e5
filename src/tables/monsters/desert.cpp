/*
 * Fills the `List` entries of the desert monsters and of the cone boss. The animals and plants are
 * plain descriptions. For the boss, small factories make lists of callbacks for jumps, charges and
 * missiles, and both the normal attacks and the spell cards call them, so a change in a factory
 * reaches both. `FillConeBoss` must store the shared missile emitter before missiles are made.
 * `ConeCards` is handed over as a function, so the cards are made when it is called.
 */
#include "bullets/cone_cards.h"
#include "tables/monsters/monster_rows.h"

// The monsters of the desert, and the cone boss who rules there.
namespace pellorin {
namespace {

using enum FormationPositon;
using enum Rotating;

// The sand is drawn behind the characters, so that it doesn't hide anybody.
Callback SandBelow(const char* path, int damage) {
    Callback sand = FxBelow(path, "CastSandBulletFx", damage);
    // The cast isn't checked at run time. It relies on `FxBelow` returning a `MonsterSummonFxAt`
    // whose `Fx` is already set; if `FxBelow` ever returned another type, this line would have
    // undefined behaviour.
    static_cast<MonsterSummonFxAt&>(*sand).Fx->SortingLayerName = "Default";
    return sand;
}

void FillAnimals() {
    List::Desert_Scarab.Set({
        .HealthSection = {900},
        .FormationPositon = Zombie,
        .MovingSpeed = 1.8f,
        .ToDrops3 = {&Food::ScarabMeat},
        .Jump = {"Jump_callback", 4},
        .Actions = {ClipAction("Melee", "Melee_Range", {.Cooldown = 1, .IgnoreMaxActing = true},
                               {Melee("Melee_callback", 15)})},
    });
    auto venom =
        Shots(0, Aim({.VerticalsAngleMax = 60}), Bullets("Bullet", "EndFx", {.Damage = 23, .Take = 0}));
    // The name has to be added afterwards, as with the shots of `RedRibbon`, because `Shots` isn't
    // given one.
    venom->BulletName = "魔法彈";
    List::Desert_Snake.Set({
        .HealthSection = {1800},
        .FormationPositon = Backward,
        .MovingSpeed = 1.5f,
        .ToDrops3 = {&Food::SnakeMeat},
        .Actions = {ClipAction("Shoot", "Shoot_Range", {.Cooldown = 0.5f}, {Shoot("Shoot_callback", venom)}),
                    ClipAction("Melee", "Melee_Range", {.Weight = 2, .Cooldown = 1.7f},
                               {Melee("Melee_callback", 18)})},
    });
    // `Dig` and `Catch` both hit on `Catch_callback` with 20 damage, but they hold the hero for
    // different times, 1.5 and 2. The digging action also blinks, on a path of its own.
    List::Desert_Scorpion.Set({
        .HealthSection = {2950},
        .MovingSpeed = 1.3f,
        .ToDrops3 = {&Food::ScorpionTail},
        .Actions = {ClipAction("Dig", "Dig_Range", {.Cooldown = 3},
                               {Melee("Catch_callback", Attack(20, {.ControlDuration = 1.5f})),
                                Blink("Dig_callback", {-0.5f, 0})}),
                    ClipAction("Catch", "Catch_Range",
                               {.Weight = 4, .Cooldown = 2.5f, .IgnoreMaxActing = true},
                               {Melee("Catch_callback", Attack(20, {.ControlDuration = 2}))}),
                    ClipAction("Melee", "Melee_Range", {.Weight = 2, .Cooldown = 1.5f},
                               {Melee("Melee_callback", 26)})},
    });
    // The dash gets its damage from a separate `Melee`, because its movement is a blink. In the
    // spin, a single `Dash` does both.
    List::Desert_Shark.Set({
        .HealthSection = {4200},
        .FormationPositon = Zombie,
        .MovingSpeed = 2,
        .ToDrops3 = {&Food::SharkMeat},
        .Actions = {ClipAction("Dash", "Dash_Range", {.Cooldown = 2},
                               {Blink("Dig_callback", {-0.9f, -0.8f}), Melee("Dash_callback", 27)}),
                    ClipAction("Spin", "Spin_Range", {.Weight = 2, .Cooldown = 2},
                               {Dash("Spin_callback", 17, 3)})},
    });
}

void FillPlantsOfTheDesert() {
    std::vector<Callback> tentacles;
    for (const char* tip : {"MainSprite/tentacleShoot", "MainSprite/tentacleShoot2",
                            "MainSprite/tentacleShoot3", "MainSprite/tentacleShoot4"}) {
        // All four tentacles end up in one `Attack` action, each with its own path and 15 damage.
        // The first path has no number, and the others continue with 2, so a fifth would end in 5.
        tentacles.push_back(FxBelow(tip, "Bullet", 15));
    }
    List::Desert_SweetPotato.Set({
        .HealthSection = {1950},
        .MovingSpeed = 1.5f,
        .ToDrops3 = {&Food::SweetpotatoMeat},
        .Actions = {ClipAction("Melee", "Melee_Range", {.Cooldown = 1.3f, .IgnoreMaxActing = true},
                               {Melee("Melee_callback", 18)}),
                    ClipAction("Attack", "Attack_Range", {.Weight = 2, .Cooldown = 3}, tentacles)},
    });
    // The two attacks define their bullets separately although the names are the same. The rapid
    // one sets no `Damage`, so it keeps the default and not the 15 of the slow one.
    List::Desert_Kiwi.Set({
        .HealthSection = {5250},
        .FormationPositon = Mid,
        .MovingSpeed = 1.3f,
        .ToDrops3 = {&Food::KiwiMeat},
        .Actions =
            {ClipAction("Shoot", "Shoot_Range", {.Cooldown = 3},
                        {Shoot("Shoot_callback",
                               Shots(5, Aim({.NoiseDegree = 2, .VerticalsAngleMax = 45}),
                                     Bullets("Bullet", "BulletEnd", {.Damage = 15, .Rotating = Constant})))}),
             ClipAction(
                 "RapidShoot", "RapidShoot_Range", {.Weight = 2, .Cooldown = 3, .IgnoreMaxActing = true},
                 {Dash("Dash_callback", 0, 1),
                  Shoot("RapidShoot_callback",
                        Shots(0, Aim({.Count = 2, .Speed = 4, .NoiseDegree = 180, .VerticalsAngleMax = 360}),
                              Bullets("Bullet", "BulletEnd", {.Rotating = Constant})))})},
    });
    List::Desert_Pumpkin.Set({
        .HealthSection = {6000},
        .MovingSpeed = 1.4f,
        .ToDrops3 = {&Food::PumpkinMeat},
        .Actions = {ClipAction("BigSlash", "BigSlash_Range", {.Cooldown = 2, .IgnoreMaxActing = true},
                               {Melee("BigSlash_callback", 28)}),
                    ClipAction("DashAttack", "DashAttack_Range", {.Weight = 2, .Cooldown = 3},
                               {Dash("DashAttack_callback", 36, 3.3f)})},
    });
    // The three sand effects of the cast do 20, 11 and 11 damage, so a hero hit by all of them
    // takes 42 before any reduction.
    List::Desert_Cactus.Set({
        .HealthSection = {5500},
        .FormationPositon = Backward,
        .MovingSpeed = 1.1f,
        .MovingMethodData = Floats(0.7f, {.Offset = {0, 0.2f}, .AnimationClipLoop = "Move"}),
        .ToDrops3 = {&Food::CactusMeat},
        .WillUpdateEvenOutOfRange = true,
        .Actions = {ClipAction(
                        "Shoot", "Shoot_Range", {.Cooldown = 3},
                        {Shoot("Shoot_callback",
                               Shots(0, Aim({.Count = 5, .Speed = 3.5f, .VerticalsAngleMax = 45}),
                                     Bullets("Bullet", "EndFx", {.Damage = 20, .Rotating = Constant})))}),
                    ClipAction("Cast", "Cast_Range", {.Weight = 2, .Cooldown = 3, .IgnoreMaxActing = true},
                               {SandBelow("MainSprite/CastSandBullet03", 20),
                                SandBelow("MainSprite/CastSandBullet02", 11),
                                SandBelow("MainSprite/CastSandBullet01", 11)})},
    });
}

// --- The cone boss ---

std::vector<Callback> HiJumpCallbacks() {
    // The blink must stay first, because `FillConeBoss` inserts a hit right behind it. Each call
    // makes a new list, so that insertion doesn't change the jumps of the other users.
    return {Blink("TeleportingCallback", {-0.5f, 0}), Shake("JumpStartCallback", "Hit"),
            Shake("LandCallback", "CameraShakeExplode")};
}

// A dash that can hit the hero again every 0.2 seconds.
std::vector<Callback> ChargeCallback() {
    // The dash and the repeated hit share one path, so they belong to the same moment of the clip.
    // If the path changes, it must change in both.
    return {Dash("ChargeStartCallback", 10, 5),
            Melee("ChargeStartCallback",
                  Attack(7, {.HitCooldown = 0.2f, .PushingForce = 7, .PushingDuration = 0.2f}))};
}

// The missiles first fly straight up, and then towards the hero.
std::vector<Callback> TailMissiles() {
    std::vector<Callback> missiles;
    int gun = 0;
    // There is one missile for each speed, nine in all, and later ones are slower. The number of
    // speeds must not exceed the number of launch points, because each missile gets its own path.
    for (float speed : {4.4f, 4.1f, 3.9f, 3.6f, 3.3f, 3.f, 2.7f, 2.7f, 2.7f}) {
        std::string path = "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback";
        // The first path has no suffix, and the next ones end in " (1)" to " (8)". So `gun` is
        // compared before it is increased.
        if (gun > 0) {
            path += " (" + std::to_string(gun) + ")";
        }
        ++gun;
        // Needs `MissileEmitter` to be set already, because the pointer is followed here without a
        // check. The missiles share the emitter's pattern and differ in path and speed.
        missiles.push_back(Shoot(path, Shots(0, Towards({0, 1}, {.Speed = speed}),
                                             MonsterDataConeBoss::MissileEmitter->BulletHellManager)));
    }
    return missiles;
}

// Leaves the speed at its default, so that a caller can change it on the returned object, as
// `FillConeBoss` does for one of its two rockets.
std::shared_ptr<LaunchPullingChain> Rocket(const char* path) {
    auto rocket = New<LaunchPullingChain>(path);
    rocket->ChaineNode = "ChainNode";
    rocket->Chainhead = "RocketPunch";
    return rocket;
}

// The boss's three spell cards: jumps and dashes that become faster and faster, saws, and nine rings.
std::vector<std::shared_ptr<SpellCardData>> ConeCards() {
    // Makes a new delay for each card, in whole seconds: 2 for the first two cards and 6 for the
    // third.
    const auto toCenter = [](int seconds) { return New<ToCenterDelay>(seconds); };
    auto first = New<SpellCardData>(SpellCardKind{.ToCenterDelay = toCenter(2)});
    // Each speed adds a jump and a charge, so eight speeds give 16 animations, from 1.0 up to 3.1.
    // With the closing `RamboR` there are 17.
    for (float speed : {1.0f, 1.3f, 1.6f, 1.9f, 2.1f, 2.5f, 2.8f, 3.1f}) {
        first->animationsData.push_back({"HiJump", speed});
        first->animationsData.push_back({"ChargeSpellCard", speed});
    }
    first->animationsData.push_back({"RamboR"});
    // The card plays clips of three kinds, so it needs the callbacks of all of them: three for the
    // jump, two for the charge and one for `RamboR`.
    first->OnEnableToCallbacks = HiJumpCallbacks();
    for (const Callback& charge : ChargeCallback()) {
        first->OnEnableToCallbacks.push_back(charge);
    }
    first->OnEnableToCallbacks.push_back(New<RamboR>("[RamboR]"));

    auto saws = New<SawEmit>("[SawEmit]");
    // The pauses and the saws alternate, and both become faster; before the last saw, a jump takes
    // the place of the pause. The jump's callbacks are written out instead of taken from
    // `HiJumpCallbacks`, because the blink has the offset -2 here and not -0.5.
    auto second = New<SpellCardDataSaw>(
        SpellCardKind{.animationsData = {{"Idle"},
                                         {"SpellSaw"},
                                         {"Idle", 1.1f},
                                         {"SpellSaw", 1.3f},
                                         {"Idle", 1.2f},
                                         {"SpellSaw", 1.6f},
                                         {"Idle", 1.3f},
                                         {"SpellSaw", 1.9f},
                                         {"HiJump", 1.4f},
                                         {"SpellSaw", 2.1f}},
                      .OnEnableToCallbacks = {saws, Blink("TeleportingCallback", {-2, 0}),
                                              Shake("JumpStartCallback", "Hit"),
                                              Shake("LandCallback", "CameraShakeExplode")},
                      .ToCenterDelay = toCenter(2)});
    // The card must point to the same object that is in its callbacks. With a second `SawEmit`,
    // the card would hold an emitter that its callbacks don't use.
    second->Saw = saws;

    auto third = New<SpellCardData>(SpellCardKind{.animationsData = {{"TailMissleLaunchSpellCard"},
                                                                     {"TailMissleLaunchSpellCard", 1.6f},
                                                                     {"RamboR"},
                                                                     {"TailMissleLaunchSpellCard", 2.1f},
                                                                     {"RamboR", 0.5f}},
                                                  .ToCenterDelay = toCenter(6)});
    const auto small = Bullets("MissileSmall", "MissileBulletEnd", {.Damage = 6, .Rotating = Fletching});
    int count = 5;
    // `TailMissiles` is called only for the nine paths; its missiles aren't added to the card.
    // Each path fires a full ring of small missiles instead, and the rings grow by two: 5, 7, 9
    // and so on up to 21, which makes 117 if all nine are fired.
    for (const Callback& missile : TailMissiles()) {
        third->OnEnableToCallbacks.push_back(
            Shoot(missile->Path,
                  Shots(0, Aim({.Count = count, .Speed = 0.8f, .Angle = 360, .Acceleration = 1}), small)));
        count += 2;
    }
    for (const Callback& jump : HiJumpCallbacks()) {
        third->OnEnableToCallbacks.push_back(jump);
    }
    third->OnEnableToCallbacks.push_back(New<RamboR>("[RamboR]"));
    return {first, second, third};
}

void FillConeBoss() {
    // Must come first: `TailMissiles` follows this pointer, both for the normal attack below and
    // later when the cards are made.
    MonsterDataConeBoss::MissileEmitter = HomingMissiles();
    auto jump = HiJumpCallbacks();
    // Puts the hit between the blink and the two shakes. Only the jump with `DontJumpRange` gets
    // this list of four; the jump with `TurnBackRange` uses the plain three and does no damage
    // through a `Melee`.
    jump.insert(jump.begin() + 1, Melee("Grounded_callback", 10));
    auto fastRocket = Rocket("LaunchRocket");
    fastRocket->Speed = 8;
    // Two actions play the same `HiJump` clip with different ranges, cooldowns and callbacks, so
    // they must be changed separately. The rocket punch launches two rockets from different paths,
    // one at speed 8 and one at the default. `HealthSection` has three pairs of values, as many as
    // `ConeCards` has cards.
    List::Coneboss.Set({
        .Name = "甜筒",
        .HealthSection = {10000, 600, 7000, 700, 4000, 800},
        .MovingSpeed = 0.3f,
        .MovingMethodData = New<GroundMoverData>(),
        .WillUpdateEvenOutOfRange = true,
        .Actions = {ClipAction("RamboR", "", {.Cooldown = 22}, {New<RamboR>("[RamboR]")}),
                    ClipAction("HiJump", "TurnBackRange", {.Cooldown = 3}, HiJumpCallbacks()),
                    ClipAction("HiJump", "DontJumpRange", {.Cooldown = 5, .rangeReverse = true}, jump),
                    ClipAction("Charge", "RocketPunchRange", {.Weight = 3, .Cooldown = 11}, ChargeCallback()),
                    ClipAction("RocketPunch", "RocketPunchRange", {.Weight = 4, .Cooldown = 13},
                               {fastRocket, Rocket("LaunchRocket (1)")}),
                    ClipAction("TailMissileLaunch", "", {.Weight = 5, .Cooldown = 13}, TailMissiles())},
        .SpellCards = ConeCards,
        .SpellCardBackgroundFx = "ConeBoss",
        .SpellCardBgm = "event:/BGM/_Chpt03_06_Desert_BossRoom_ConeBossSpellcard",
    });
}

}  // namespace

// The three groups set different entries, and the missile emitter is used only within the boss's
// part, so their order is free.
void FillDesert() {
    FillAnimals();
    FillPlantsOfTheDesert();
    FillConeBoss();
}

}  // namespace pellorin
