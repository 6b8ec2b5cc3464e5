/*
 * Fills the data rows of the lake's monsters, from a snail king and fish to oozes, leeches and a
 * bat. FillLake calls one function for each group, and each hands complete rows to Set, where
 * fields that are not named keep their defaults. Parts that need more than one expression, such as
 * shells, the fish's chain and the poison, are built first and then placed in the row. Callbacks
 * in one action may share a path, so that a single event of the clip starts a movement or hit
 * together with its bubbles.
 */
#include "tables/monsters/monster_rows.h"

// Monsters that swim in the lake, crawl on its shores, or hang in its caves.
namespace pellorin {
namespace {

using enum FormationPositon;
using enum Rotating;

void FillSnailKing() {
    // Gives the three shots of the snail king the same two changes, so they cannot drift apart: 12
    // damage to shields and no collision. It writes through AttackData without a check, so Falling
    // must return bullets that already have one.
    const auto shell = [](float gravityScaler, const char* bullet, const BulletsRow& row) {
        auto bullets = Falling(gravityScaler, bullet, "BulletEnd", row);
        bullets->AttackData->DamageToShield = 12;
        bullets->WillCollide = false;
        return bullets;
    };
    // The shots differ mostly in the gravity they pass to shell: -0.01, 0 and -0.1. At 0 gravity
    // has no pull on the bullet, and a negative value turns the pull around, ten times as strongly
    // in the third shot as in the first.
    List::Lake_SnailKing.Set({
        .HealthSection = {1900},
        .FormationPositon = Backward,
        .MovingMethodData = Swims(1.7f),
        .SkippingNodes = 4,
        .ToDrops3 = {&Food::SnailKingMeat},
        .Actions = {ClipAction(
                        "Shoot01", "Shoot01_Range", {.Cooldown = 3},
                        {Shoot("Shoot01_callback",
                               Shots(0, Aim({.Count = 6, .Speed = 1, .Angle = 90}),
                                     shell(-0.01f, "Bullet01", {.MaxCount = 60, .Rotating = Constant}))),
                         Dash("Dash_callback", 0, 0.5f, {.Rotating = true}), Bubbles("Dash_callback")}),
                    ClipAction(
                        "Shoot02", "Shoot02_Range", {.Cooldown = 3},
                        {Shoot("Shoot02_callback",
                               Shots(3, Aim({.Count = 2, .Speed = 0.7f, .Angle = 40, .NoiseDegree = 10}),
                                     shell(0, "Bullet02",
                                           {.MaxCount = 40, .Rotating = Constant, .MaxDistance = 5})))}),
                    ClipAction("Shoot03", "Shoot03_Range", {.Cooldown = 2},
                               {Shoot("Shoot03_callback",
                                      Shots(5, Aim({.Speed = 1.8f, .Angle = 40, .NoiseDegree = 10}),
                                            shell(-0.1f, "Bullet03",
                                                  {.MaxCount = 40,
                                                   .Rotating = Constant,
                                                   .MaxDistance = 5})))})},
    });
}

void FillFish() {
    // Melee_callback is named twice, so the same event starts the bite and the bubbles. The bite
    // has an attack of only 1 and brings the clinging with it.
    List::Lake_lamprey.Set({
        .HealthSection = {450},
        .FormationPositon = Zombie,
        .MovingMethodData = Swims(0.6f),
        .SkippingNodes = 4,
        .ToDrops3 = {&Food::LampreyMeat},
        .Actions = {ClipAction(
            "Melee", "Melee_Range", {.Cooldown = 1},
            {Melee("Melee_callback", Attack(1), Clings(10, 4, "StickTo")), Bubbles("Melee_callback")})},
    });
    // The bite and the dash have ranges and cooldowns of their own, 3 and 1, so the dash is ready
    // again sooner. TurnedPart names the part that the dash turns.
    List::Piranha.Set({
        .HealthSection = {1000},
        .FormationPositon = Zombie,
        .MovingMethodData = Swims(0.5f, true),
        .SkippingNodes = 5,
        .ToDrops3 = {&Food::PiranhaMeat},
        .Actions = {ClipAction("Melee", "Melee_Range", {.Cooldown = 3}, {Melee("Melee_callback", 12)}),
                    ClipAction(
                        "Dash2", "Dash2_Range", {.Cooldown = 1},
                        {Dash("Dash2_callback", 10, 3.2f, {.Rotating = true, .TurnedPart = "MainSprite"}),
                         Bubbles("Dash2_callback")})},
    });

    // The updater that carries the fish's body. Its attack of 5 is separate from the attacks in
    // the actions below, and it reaches the monster through Delegates.
    auto body = New<OneWayChainUpdater>();
    body->AttackData = Attack(5);
    // One entry for each link, in order from head to tail: 1 Head, 3 BodyBig, 4 Body, 7 BodySmall
    // and 1 Tail, 16 in all. The last number never falls along the way, from 45 at the head to 75
    // at the tail. A link that is added or removed should keep this order.
    body->Structure = {
        {0.01f, "Head", 45},      {0.1f, "BodyBig", 45},    {0.15f, "BodyBig", 50},
        {0.15f, "BodyBig", 55},   {0.15f, "Body", 55},      {0.15f, "Body", 55},
        {0.15f, "Body", 55},      {0.15f, "Body", 55},      {0.21f, "BodySmall", 60},
        {0.13f, "BodySmall", 65}, {0.13f, "BodySmall", 70}, {0.13f, "BodySmall", 70},
        {0.13f, "BodySmall", 70}, {0.13f, "BodySmall", 70}, {0.13f, "BodySmall", 70},
        {0.086f, "Tail", 75},
    };
    // Both actions use DashRange, so the range does not decide between them, and only their
    // cooldowns of 1 and 2 differ. The bullets go through ShootFromChain instead of Shoot, which
    // ties this action to a monster that has a chain.
    List::ChainFish.Set({
        .HealthSection = {2400},
        .FormationPositon = Zombie,
        .MovingMethodData = Swims(0.8f),
        .SkippingNodes = 4,
        .ToDrops3 = {&Food::ChainFishMeat},
        .Delegates = {body},
        .Actions = {ClipAction("Dash", "DashRange", {.Cooldown = 1},
                               {Dash("Dash", 10, 3.1f, {.Rotating = true}), Bubbles("Dash")}),
                    ClipAction(
                        "BulletShoot", "DashRange", {.Cooldown = 2},
                        {ShootFromChain(
                            "Shoot",
                            Shots(10, Aim({.Count = 3, .Speed = 0.1f, .Angle = 360, .Acceleration = 1}),
                                  Bullets("Bullet", "BulletEnd", {.MaxCount = 80, .Rotating = Constant})))})},
    });
}

void FillOozes() {
    // Filled before Lake_Ooze, which names this row both in Minions and in its Summon callbacks.
    List::Lake_SmallOoze.Set({
        .HealthSection = {250},
        .MovingSpeed = 1.7f,
        .MovingMethodData = Climbs(1.7f, 0.08f),
        .Actions = {ClipAction("Melee", "Melee_Range", {}, {Melee("Melee_callback", 12)})},
    });
    // Two Summon callbacks with paths of their own stand beside the melee hit. Since neither uses
    // Melee_callback, the event of the hit does not summon anything by itself.
    List::Lake_Ooze.Set({
        .HealthSection = {750},
        .MovingSpeed = 1,
        .MovingMethodData = Climbs(1.55f, 0.05f),
        .ToDrops3 = {&Food::OozeMeat},
        .Minions = {&List::Lake_SmallOoze},
        .Actions = {ClipAction(
            "Melee", "Melee_Range", {},
            {Summon("Dead_callback", List::Lake_SmallOoze, 1),
             Summon("Dead_callback (1)", List::Lake_SmallOoze, 1), Melee("Melee_callback", 10)})},
    });
}

void FillCrawfish() {
    // No MovingMethodData is named, so the crawfish keeps the default way of moving and only its
    // speed is set. Shoot03 borrows the range of Shoot02 and makes the same water bolt, but with
    // 15 instead of 16 and a cooldown of 6 instead of 2. A change to Shoot02_Range therefore
    // affects both.
    List::Lake_Crawfish.Set({
        .HealthSection = {2300},
        .MovingSpeed = 1.3f,
        .ToDrops3 = {&Food::CrawFishMeat},
        .Actions = {ClipAction("Melee", "Melee_Range", {.Cooldown = 6}, {Melee("Melee_callback", 25)}),
                    ClipAction(
                        "Shoot", "Shoot_Range", {},
                        {Shoot("Shoot_callback",
                               Shots(2,
                                     Aim({.Count = 5, .Speed = 3, .NoiseDegree = 2, .VerticalsAngleMax = 60}),
                                     Bullets("Bullet", "BulletEnd",
                                             {.Damage = 12,
                                              .MaxCount = 30,
                                              .Rotating = Constant,
                                              .CanBeAttack = false,
                                              .WillCollide = false})))}),
                    ClipAction("Shoot02", "Shoot02_Range", {.Weight = 2, .Cooldown = 2},
                               {FxOnGround("Shoot02_callback", "BulletWaterBolt", Attack(16))}),
                    ClipAction("Shoot03", "Shoot02_Range", {.Weight = 2, .Cooldown = 6},
                               {FxOnGround("Shoot03_callback", "BulletWaterBolt", Attack(15))})},
    });
}

void FillLeeches() {
    // A ball of leeches. Where it lands, the leeches fly in all directions.
    auto scattered =
        Shots(0, Aim({.Speed = 0.01f, .Acceleration = 1}),
              Bullets("BulletSmall", "BulletEnd",
                      {.MaxCount = 30, .MaxDistance = 10, .CanBeAttack = false, .WillCollide = false}));
    // The big bullet carries the scattered shot as its BulletEnding, so one shot leads to a second
    // one where the first ends. The melee action pairs a dash with a weak hit of 1, which holds
    // the hero for 1.5 and brings the clinging.
    List::Leech.Set({
        .HealthSection = {1600},
        .FormationPositon = Zombie,
        .MovingMethodData = Climbs(1.65f),
        .SkippingNodes = 1,
        .ToDrops3 = {&Food::LeechMeat},
        .Actions = {ClipAction(
                        "Shoot", "Shoot_Range", {.Cooldown = 3, .ForFormationOffset = false},
                        {Shoot("Shoot_callback",
                               Shots(0, Aim<BulletEmitPattern_LinnerSelfPositionToGunpoint>({.Speed = 1.3f}),
                                     Bullets("BulletBig", "BulletEnd", {.BulletEnding = scattered})))}),
                    ClipAction("Melee", "Melee_Range", {},
                               {Dash("Dash_callback", 0, 0.9f),
                                Melee("Melee_callback", Attack(1, {.ControlDuration = 1.5f}),
                                      Clings(10, 7, "Sucking"))})},
    });

    // The poison reaches the hero in steps: the Poison spike of the small leech carries the touch
    // attack, and the touch carries this as its DeBuff. Without that last link the touch would
    // still deal its 8, but would not poison.
    auto poison = New<MozzyPoison>(70, 2);
    poison->FxActivePath = "HitFx";
    auto touch = Attack(8);
    touch->IsDagger = true;
    touch->DeBuff = poison;
    // The small leech hurts in two ways, by the poisonous spike and by a bite with an attack of 1
    // that clings. The clinging carries a KillSelf callback, which the big leech's does not, so
    // the small one is used up by it.
    List::SmallLeech.Set({
        .HealthSection = {100},
        .FormationPositon = Zombie,
        .MovingSpeed = 0.8f,
        .SkippingNodes = 1,
        .WillConsumeBullets = false,
        .CanBeStick = false,
        .Spikes = {{"Poison", touch}},
        .Actions = {ClipAction(
            "Melee", "Melee_Range", {},
            {Dash("Dash_callback", 0, 4, {.Rotating = true, .TurnedPart = "MainSprite"}),
             Melee("Melee_callback", Attack(1),
                   Clings(1, 6, "Sucking", {New<AnimationEventCallbackKillSelf>("KillSelf")}))})},
    });
}

void FillBat() {
    // The hit of 14 and the dash have different paths in one clip, so the clip can time them
    // apart.
    List::Bat.Set({
        .HealthSection = {950},
        .FormationPositon = Zombie,
        .MovingMethodData = Always(Floats(0.4f, {.AnimationClipLoop = "Move"})),
        .SkippingNodes = 3,
        .ToDrops3 = {&Food::BatMeat},
        .Actions = {ClipAction("Melee", "Melee_Range", {.IgnoreMaxActing = true},
                               {Melee("Melee_callback", 14), Dash("Dash_callback", 0, 4)})},
    });
}

}  // namespace

// The groups do not refer to each other's rows, so their order is free. Inside FillOozes the order
// of rows does count, as the small ooze comes first there.
void FillLake() {
    FillSnailKing();
    FillFish();
    FillOozes();
    FillCrawfish();
    FillLeeches();
    FillBat();
}

}  // namespace pellorin
