/*
 * Fills the rows of the army's soldiers, its three officers, Richter and Simmer, with small
 * factories for the bullets, emitters and cards that several attacks need. Data flows inwards to
 * outwards: a pool and a pattern make an emitter, Shoot binds it to a path, and an action or a
 * spell card collects such callbacks. Spell cards are passed as functions or lambdas, so filling a
 * row doesn't build them. Simmer's guns are the shared state: Guns keeps one set, and an ordinary
 * attack and a spell card draw on the same pool from it. FillSimmerArmy fills minions before the
 * rows that name them.
 */
#include "bullets/braking_bullets.h"
#include "bullets/card_parts.h"
#include "bullets/simmer_cards.h"
#include "dialogue/dialogues2.h"
#include "monsters/launch_chain.h"
#include "tables/monsters/monster_rows.h"

// Simmer's army: soldiers, officers, and Simmer herself.
namespace pellorin {
namespace {

using enum FormationPositon;
using enum Rotating;

// --- Soldiers ---

void FillSoldiers() {
    // The short ControlDuration of 0.2 comes with the hit itself, which is why the damage is
    // wrapped in Attack here.
    List::SimmerArmy_SwatMelee.Set({
        .HealthSection = {800},
        .FormationPositon = Zombie,
        .MovingSpeed = 1.5f,
        .Actions = {ClipAction("Melee", "Melee_Range", {.IgnoreMaxActing = true},
                               {Melee("Melee_callback", Attack(10, {.ControlDuration = 0.2f}))})},
    });
    // The two actions differ in how the projectile travels: Shoot aims straight bullets with a
    // little noise, and Throw lobs a falling smoke bomb. They have the same cooldown, so Weight 3
    // is what sets Throw apart when both are ready.
    List::SimmerArmy_Swat.Set({
        .HealthSection = {600},
        .FormationPositon = Zombie,
        .MovingSpeed = 1.1f,
        .Actions = {ClipAction(
                        "Shoot", "Shoot_Range", {.Cooldown = 3, .IgnoreMaxActing = true},
                        {Shoot("Shoot_callback",
                               Shots(5, Aim({.Speed = 6, .NoiseDegree = 1, .VerticalsAngleMax = 80}),
                                     Bullets("Bullet", "BulletEnd", {.Damage = 12, .Rotating = Constant})))}),
                    ClipAction(
                        "Throw", "Throw_Range", {.Weight = 3, .Cooldown = 3, .IgnoreMaxActing = true},
                        {Shoot("Throw_callback", Shots(0, Lob({.Noise = 0.1f}),
                                                       Falling(1, "BulletSmokeBomb", "BulletSmokeBombEnd",
                                                               {.Rotating = Constant})))})},
    });
    // The empty braces leave the action's options at their defaults, so this melee, unlike those
    // of the other soldiers, has no IgnoreMaxActing.
    List::SimmerSkeleton.Set({
        .HealthSection = {2000},
        .FormationPositon = Zombie,
        .MovingMethodData = Walks(1.3f),
        .SkippingNodes = 3,
        .Actions = {ClipAction("Melee", "Melee_Range", {}, {Melee("Melee_callback", 13)})},
    });
    // The ghost hits with its dash: 12 stands where the dashes that accompany a Melee pass 0, so
    // no separate Melee is needed.
    List::SimmerArmy_WarlockGhost.Set({
        .HealthSection = {650},
        .FormationPositon = Zombie,
        .MovingMethodData = Floats(0.4f),
        .IsMeat = false,
        .Actions = {ClipAction("Melee", "Melee_Range", {.IgnoreMaxActing = true},
                               {Dash("Melee_callback", 12, 2.5f)})},
    });
}

// --- Officers ---

// Makes the spell card of an officer who shoots. The officer doesn't move during the card. Each officer has
// only one card.
std::shared_ptr<SpellCardData> ShootingCard(std::shared_ptr<BulletEmitter2> shots, int loops,
                                            std::shared_ptr<ToCenterDelay> toCenter) {
    // The shots and the change to DontMove hang on this one path, so the officer stops at the
    // moment the shooting starts. Keeping the name in a constant stops the two from drifting
    // apart.
    constexpr const char* kShoots = "SpellCardShoot";
    SpellCardKind card{.animationsData = {{"SpellCardStart"}},
                       .OnEnableToCallbacks = {Shoot(kShoots, std::move(shots)),
                                               New<ChangeMovingMethod>(kShoots, New<DontMove>())},
                       .ToCenterDelay = std::move(toCenter)};
    // Set before the list grows, and on the first entry alone: the officer turns to the target in
    // the start clip, and the loop entries keep the default.
    card.animationsData.front().TurnToTarget = true;
    // resize keeps the start clip and appends copies of the loop clip. With loops = 2 the size
    // becomes 3: SpellCardStart, SpellCardLoop, SpellCardLoop. loops must not be negative, since
    // -1 would give size 0 and remove the start clip as well.
    card.animationsData.resize(static_cast<size_t>(1 + loops), {"SpellCardLoop"});
    return New<SpellCardData>(std::move(card));
}

// Melee02 and FastSlash use the same range, Melee02_Range, so the general has two answers at that
// distance. A change to that range affects both.
void FillGeneral() {
    List::SimmerArmy_General.Set({
        .Name = "西米軍將領",
        .HealthSection = {22000, 300},
        .MovingSpeed = 1.1f,
        .SkippingNodes = 5,
        .WillUpdateEvenOutOfRange = true,
        .Actions = {ClipAction("Melee", "Melee_Range", {},
                               {Melee("Melee_callback", 15), Dash("Dash_callback", 0, 5)}),
                    ClipAction("Cast", "Cast_Range", {}, {Melee("Cast_callback", 35), Blink("TeleportCast")}),
                    ClipAction("Melee02", "Melee02_Range", {},
                               {FxAtHero("Melee02_callback", "BulletSlash", Attack(15))}),
                    ClipAction("FastSlash", "Melee02_Range", {},
                               {Melee("FastSlash_callback", 15), Dash("Dash02_callback", 0, 1.8f)})},
        .SpellCards =
            [] {
                // The general's card strikes instead of shooting, so it is written out and doesn't
                // go through ShootingCard. Its clips follow the same scheme, one start and three
                // loops. Cast_callback deals 30 here and 35 in the ordinary Cast action.
                return std::vector{New<SpellCardData>(SpellCardKind{
                    .animationsData =
                        {{"SpellCardStart"}, {"SpellCardLoop"}, {"SpellCardLoop"}, {"SpellCardLoop"}},
                    .OnEnableToCallbacks = {Blink("Teleport_callback", {0.1f, 0}),
                                            Melee("Cast_callback", 30)}})};
            },
        .SpellCardBackgroundFx = "BossSimmerPyro",
        .ContinueBGM = true,
    });
}

// The four attacks differ mostly in spread and movement. Shoot03 has Angle 0 and gets its shape
// from a sine in Acceleration2 instead; its TimeOffset is drawn from 0 to 2 pi, a whole period, so
// the wave can start at any phase.
void FillPyro() {
    // In the attacks "Shoot02" and "Shoot04" the soldier moves backwards, because their `Dash` has a negative
    // speed.
    List::SimmerArmy_Pyro.Set({
        .Name = "西米軍噴火兵",
        .HealthSection = {12000, 400},
        .MovingMethodData = Walks(1.2f),
        .Spikes = {{"MainSprite/Fire/FireFx", Attack(8)}},
        .Actions =
            {ClipAction(
                 "Shoot01", "Shoot01_Range", {.Cooldown = 3},
                 {Shoot("Shoot01_callback",
                        Shots(15,
                              Aim({.Count = 2,
                                   .Speed = 2,
                                   .Angle = 80,
                                   .NoiseDegree = 30,
                                   .VerticalsAngleMax = 30}),
                              Bullets("Bullet02", "BulletEnd", {.MaxCount = 40, .Rotating = Constant})))}),
             ClipAction(
                 "Shoot02", "Shoot02_Range", {.Cooldown = 3},
                 {Dash("Dash2_callback", 0, -1),
                  Shoot("Shoot02_callback",
                        Shots(10, Aim({.Count = 2, .Speed = 2, .NoiseDegree = 20, .VerticalsAngleMax = 30}),
                              Bullets("Bullet01", "BulletEnd", {.MaxCount = 40, .Rotating = Constant})))}),
             ClipAction(
                 "Shoot03", "Shoot03_Range", {.Cooldown = 3},
                 {Dash("Dash_callback", 0, 0.6f),
                  Shoot("Shoot03_callback",
                        Shots(20,
                              Aim({.Count = 2,
                                   .Speed = 3,
                                   .Angle = 0,
                                   .VerticalsAngleMax = 15,
                                   .Acceleration2 = SinOvertimeData{.X = 0, .Y = 3},
                                   .TimeOffset = RandomlyBetween(0, 2 * host::kPi)}),
                              Bullets("Bullet03", "BulletEnd", {.MaxCount = 60, .Rotating = Fletching})))}),
             ClipAction(
                 "Shoot04", "Shoot04_Range", {.Cooldown = 2},
                 {Dash("Dash2_callback", 0, -0.9f),
                  Shoot(
                      "Shoot04_callback",
                      Shots(
                          1,
                          Aim({.Count = 10,
                               .Speed = 1.8f,
                               .Angle = 40,
                               .NoiseDegree = 30,
                               .VerticalsAngleMax = 40}),
                          Bullets("Bullet04", "BulletEnd", {.MaxCount = 40, .Rotating = Constant})))})},
        .SpellCards =
            [] {
                // Uses the bullet of Shoot02, but with 4 per shot, random speeds from 2 to 4 and a
                // MaxCount of 300 instead of 40, to leave room for far denser fire.
                auto flames = Shots(20,
                                    Aim({.Count = 4,
                                         .Speed = RandomlyBetween(2, 4),
                                         .Angle = 45,
                                         .NoiseDegree = 2,
                                         .VerticalsAngleMax = 45}),
                                    Bullets("Bullet01", "BulletEnd",
                                            {.MaxCount = 300, .Rotating = Constant, .WillCollide = false}));
                // Two loops, so three clips with the start. The braces make a vector with one
                // card, which matches the single pair of values in HealthSection.
                return std::vector{ShootingCard(flames, 2, New<ToCenterDelay>(2, "Move"))};
            },
        .SpellCardBackgroundFx = "BossSimmerPyro",
        .ContinueBGM = true,
    });
}

// The objects are linked from the inside out: the chain cage is the custom hit of an attack, that
// attack belongs to the effect, and the Cast action summons the effect at the ground below the
// hero.
void FillWarlock() {
    auto chains = New<LaunchChainCage>();
    chains->Radius = 1.4f;
    chains->Prefab = "BoneChain";
    chains->ParticleNodeBreakFx = "ChainNodeBreakFx";
    auto cage = Effect("SkullChainCage");
    // Max = 1 allows a single cage at a time, so a second cast can't stack another one on the
    // hero.
    cage->Max = 1;
    // The damage of 1 is a token; what matters in this hit is the CustomHit, which hands it to the
    // chains set up above.
    cage->AttackData = Attack(1, {.CustomHit = chains});
    // Minions lists the two rows that Cast03 and Cast04 summon. Keep the list and the Summon calls
    // in step when a minion is added or replaced.
    List::SimmerArmy_Warlock.Set({
        .Name = "西米軍術士",
        .HealthSection = {18000, 300},
        .FormationPositon = Backward,
        .MovingMethodData = Floats(0.9f, {.OnlyMoveWhenCanAct = true}),
        .Minions = {&List::SimmerArmy_WarlockGhost, &List::SimmerArmy_Swat},
        .Actions = {ClipAction("Cast", "", {.Cooldown = 15},
                               {New<SummonFxAtGround_AlignToHeroX>("Cast_callback", cage)}),
                    ClipAction(
                        "Cast02", "Cast02_Range", {.Cooldown = 3},
                        {Shoot(
                            "Cast02_callback",
                            Shots(0, Aim({.Count = 10, .Speed = 0.5f, .Angle = 360}),
                                  Bullets("Bullet", "BulletEnd",
                                          {.MaxCount = 60, .Rotating = Constant, .CanBeAttack = false})))}),
                    ClipAction("Cast03", "Cast03_Range", {.Cooldown = 3},
                               {Summon("Cast03_callback", List::SimmerArmy_WarlockGhost, 3)}),
                    ClipAction("Cast04", "Cast04_Range", {.Cooldown = 3},
                               {Summon("Cast04_callback", List::SimmerArmy_Swat, 3)})},
        .SpellCards =
            [] {
                // Random speeds between 0.8 and 2.5 pull each ring of 6 apart as it travels, and
                // NoiseDegree 30 blurs the directions, so the skulls fill the area instead of
                // forming clear circles.
                auto skulls = Shots(
                    4,
                    Aim({.Count = 6, .Speed = RandomlyBetween(0.8f, 2.5f), .Angle = 360, .NoiseDegree = 30}),
                    Bullets("Bullet", "BulletEnd",
                            {.Damage = 15,
                             .MaxCount = 300,
                             .Rotating = Constant,
                             .CanBeAttack = false,
                             .WillCollide = false}));
                // Five loops after the start clip make six clips, twice as many as the pyro's card
                // has.
                return std::vector{ShootingCard(skulls, 5, New<ToCenterDelay>(1, "Idle"))};
            },
        .SpellCardBackgroundFx = "BossSimmerPyro",
        .ContinueBGM = true,
    });
}

// --- Richter, who rolls away, and gets new attacks from dishes that he eats ---

std::shared_ptr<BulletEmitter2> FireBalls(int count, float speed, int steepest) {
    // MaxCount 10 fits both users: two volleys of the 5 fire balls or one volley of the 10. A
    // larger count would need a larger MaxCount too.
    return Shots(0, Aim({.Count = count, .Speed = speed, .VerticalsAngleMax = steepest}),
                 Bullets("FireBall", "FireBall_Hit",
                         {.MaxCount = 10, .Rotating = Constant, .CanBeAttack = false, .WillCollide = false}));
}

void FillRichter() {
    // Called once for the dodge and once for the Roll action, so the two don't share a callback
    // object.
    const auto roll = [] { return Dash("Roll", 0, 3); };
    // The sensor makes Richter roll in reaction to something, next to the Roll action that he
    // picks himself. Both play the clip Roll and have a cooldown of 5, but these are separate
    // settings, so change both to retune the roll.
    auto dodge = New<DodgeSensor>();
    dodge->Path = "DodgeSensor";
    dodge->Cooldown = 5;
    dodge->FxOffset = {0, 0.402f};
    dodge->AnimationClipName = "Roll";
    dodge->Fx = Effect("MissFx");
    dodge->OnEnableToCallback = {roll()};

    // Built by hand instead of with Melee, because its OffensivePipeline has to be replaced. Just
    // the Hack without fire balls uses it; the two fire ball versions have a plain Melee with the
    // same damage of 10.
    auto blade = New<AnimationOnEnableCallbackMelee>("HackAttackTrigger", 10);
    blade->OffensivePipeline = New<RichterSharpnessBlade>();
    // The three Hack actions play the same clip, and their conditions choose what comes with it:
    // the blade alone, 5 fire balls at speed 3, or 10 at speed 5 with steeper aim. Melee and Shoot
    // share HackAttackTrigger, so the balls leave with the stroke. Eat is the action that changes
    // the dish through ChangeCusine.
    List::Richter.Set({
        .HealthSection = {12000},
        .MovingMethodData = Walks(1.3f),
        .DodgeSencor = dodge,
        .Actions = {ClipAction("Roll", "Roll_Range", {.Cooldown = 5, .FindOffensiveInRange = true}, {roll()}),
                    ClipAction("Eat", "EatRange", {.Weight = 3, .Cooldown = 7},
                               {New<ChangeCusine>("Cuisine"), New<Eat>("Eat")}),
                    ClipAction("Hack", "HackRange", {.Condition = New<NoFireBall>()}, {blade}),
                    ClipAction(
                        "Hack", "FireBallRange", {.Condition = New<FireBallAvailible>()},
                        {Melee("HackAttackTrigger", 10), Shoot("HackAttackTrigger", FireBalls(5, 3, 45))}),
                    ClipAction(
                        "Hack", "FireBallRange", {.Condition = New<SnipperModeAvailible>()},
                        {Melee("HackAttackTrigger", 10), Shoot("HackAttackTrigger", FireBalls(10, 5, 65))})},
    });
}

// --- Simmer ---

Callback FreeFromHook(const char* path) {
    // Returns the general Callback type, so it can stand in a braced list beside other callbacks.
    // Give it the path of the attack that it accompanies, as the callers below do; then the hook
    // breaks at the moment of the attack and not earlier in the clip.
    return New<BreakHook>(path);
}

// Makes a pool of bullets that are fast at first and then become slower.
std::shared_ptr<BulletHellmanagerVelocityLimitation> Braking(const char* bullet, float scalar,
                                                             const BulletsRow& row) {
    // Rotating, Scalar and CanBeAttack are written after the row has been applied, so a value for
    // them in row has no effect. Damage, MaxCount, Radius and WillCollide still come from the
    // caller.
    auto bullets = Bullets<BulletHellmanagerVelocityLimitation>(bullet, "BulletEnd", row);
    bullets->Rotating = Constant;
    bullets->Scalar = scalar;
    bullets->CanBeAttack = false;
    return bullets;
}

// count is the pool's limit, not the bullets per shot. Cast03 passes 63, which is three volleys of
// its 21, and the last spell card passes 1000.
std::shared_ptr<BulletHellmanagerTimeline> Spiralling(int count) {
    return Bullets<BulletHellmanagerTimeline>("Bullet03", "BulletEnd",
                                              {.MaxCount = count,
                                               .Radius = 0.15f,
                                               .Rotating = Fletching,
                                               .CanBeAttack = false,
                                               .WillCollide = false});
}

// The counterpart of Braking for bullets without a speed limit: damage stays at its default, and
// the caller chooses the sprite, the limit and the radius.
std::shared_ptr<BulletHellManagerLinner> Steady(const char* bullet, int count, float radius) {
    return Bullets(bullet, "BulletEnd",
                   {.MaxCount = count,
                    .Radius = radius,
                    .Rotating = Constant,
                    .CanBeAttack = false,
                    .WillCollide = false});
}

// TimeScalar isn't among the options of Aim, so it is set on the finished pattern. Each call makes
// a new pattern, which keeps the 2-armed one of Ensui apart from the 4-armed one of the second
// spell card.
std::shared_ptr<BulletEmitPatternConstantOverTime> Wheel(int count) {
    auto wheel = Aim<BulletEmitPatternConstantOverTime>({.Count = count, .Speed = 5, .Angle = 180});
    wheel->TimeScalar = 10;
    return wheel;
}

// Holds what Simmer's attacks share. The default initializers do the building, so creating one
// object creates both pools and the emitter.
struct SimmerGuns {
    // Used by Ensui and by the second spell card, so its 1000 bullets are a common limit for both.
    std::shared_ptr<BulletHellManager> BulletSamll =
        Braking("Bullet03_Small", 0.93f, {.MaxCount = 1000, .Radius = 0.07f, .WillCollide = false});
    // Count and Angle are ranges over time, not fixed numbers: the count goes from 10 to 20 and
    // the arc swings between 200 and 300 degrees. The arc never closes, as even at its widest 60
    // of the 360 degrees stay open.
    std::shared_ptr<BulletEmitter2> BulletHell =
        Shots(10,
              Aim({.Count = OverTime(10, 20, 5),
                   .Speed = 5,
                   .Angle = OverTimeLooply(200, 300, 2),
                   .AngleOffset = 180}),
              Braking("Bullet02", 0.9f, {.MaxCount = 1000, .Radius = 0.12f, .WillCollide = false}));

    // Makes a new emitter and a new Wheel per call, but around the shared pool. The divisors are
    // floats on purpose: 1 / 12 in integers would be 0, while 1 / 12.0f is about 0.083, and 13 /
    // 300.0f is about 0.043.
    std::shared_ptr<BulletEmitter2> Ensui() const {
        return Shots(InTurn({{1 / 12.0f, 60}, {13 / 300.0f, 0}}), Wheel(2), BulletSamll);
    }
};

// The set is built on the first call and lives until the program ends, so callers may keep the
// reference. Every later call returns the same pools, which is what makes the sharing work.
const SimmerGuns& Guns() {
    static const SimmerGuns guns;
    return guns;
}

std::shared_ptr<BulletEmitter2> BurstingShot() {
    // Leaves WillCollide and MaxCount at their defaults, unlike the fragments below.
    auto shot = Braking("Bullet01", 0.93f, {.Damage = 15, .Radius = 0.47f});
    // An emitter inside a pool: when the large bullet ends, this one fires 30 fragments over a
    // full circle. Their MaxCount is also 30, so it covers exactly one burst. Towards takes a
    // fixed direction, which is enough for a ring that goes all round.
    shot->BulletEnding =
        Shots(0, Towards({1, 0}, {.Count = 30, .Speed = 5, .Angle = 360}),
              Braking("Bullet02", 0.8f, {.MaxCount = 30, .Radius = 0.12f, .WillCollide = false}));
    return Shots(0, Aim({.Speed = 8, .NoiseDegree = 5, .VerticalsAngleMax = 70}), shot);
}

// While Simmer is in this stance, she strikes back at melee attacks and dodges shots.
Callback CounterStance() {
    // The path Counter is also the one that MovingForward uses in the CounterWaiting action, so
    // the step forward and the stance begin together.
    auto counter = New<Counter>("Counter");
    // The parts are the clip to play, its callbacks and an effect. The strike of 40 and the
    // breaking of the hook share one path.
    counter->WhenMelee = {"Ensuizan",
                          {Melee("EnsuizanAttackTrigger", 40), FreeFromHook("EnsuizanAttackTrigger")},
                          Effect("CounterFx")};
    // Clip, path and offset are those of the ordinary Teleport action, so a dodge looks the same;
    // change both together.
    counter->WhenRanged = {"Teleport", {Blink("Teleport_callback", {-2, 0})}};
    return counter;
}

// Simmer's four spell cards: Richter on her chain, a spinning sword, blades in a line and in a ring, and
// fifty seconds that the hero must survive.
std::vector<std::shared_ptr<SpellCardData>> SimmerCards() {
    // This object is handed to the card twice, to SummonRichter as a callback and to Updators. It
    // must stay one object, so that what the summoning sets up is there when the updator runs.
    auto richter = New<SimmerSpellCard01>(
        List::Richter,
        Shots(10, Aim({.Count = 10, .Speed = 5, .Angle = SineLooply(180, 200, 2), .AngleOffset = 180}),
              Braking("Bullet02", 0.93f, {.MaxCount = 1000, .Radius = 0.12f, .WillCollide = false})));
    auto first = New<SpellCardData>(
        SpellCardKind{.OnEnableToCallbacks = {New<SummonRichter>("SummonRichter", richter)},
                      .Updators = {richter},
                      .ToCenterDelay = New<ToCenterDelay>(3, "Idle")});

    // SpeedFrom is fixed at 0.5 while SpeedTo climbs from 2 to 10, so the 20 bullets of a slash
    // stretch further apart as the emission goes on.
    auto blade = New<SimmerSlash>();
    blade->Count = 20;
    blade->SpeedFrom = 0.5f;
    blade->SpeedTo = OverTime(2, 10, 0.5f);
    auto slash = Shots(60, blade, Steady("Bullet02", 1000, 0.07f));
    slash->PosiitonNoize = 0.1f;
    // SpellCard00 is listed three times, the first two with values of 0.8 and 0.9 and the third
    // with the default, and two Idle entries close the round. The wheel draws on the pool of
    // Ensui, so bullets left over from that attack count against the same 1000.
    auto second = New<SpellCardData>(SpellCardKind{
        .animationsData = {{"SpellCard00", 0.8f}, {"SpellCard00", 0.9f}, {"SpellCard00"}, {"Idle"}, {"Idle"}},
        .OnEnableToCallbacks = {Shoot("SpellCard00Emit", Shots(60, Wheel(4), Guns().BulletSamll)),
                                Shoot("MainSprite/SpellCard00Emit Slash", slash),
                                Blink("SpellCard00Telport", {-1, 0})}});

    // An Angle of 5 sends the ten bullets almost the same way, and random speeds from 1 to 10 then
    // string them out, which gives a line instead of a fan.
    auto line =
        Shots(30, Aim({.Count = 10, .Speed = RandomlyBetween(1, 10), .Angle = 5, .VerticalsAngleMax = 5}),
              Steady("Bullet02", 2000, 0.07f));
    line->PosiitonNoize = 0.1f;
    // The ring covers 330 of 360 degrees, so a gap of 30 stays open, and it starts at speed 0.1
    // before Acceleration 1 carries it outwards. The two Blinks take her 5 forwards for the dash
    // and then 1 back.
    auto third = New<SpellCardData>(SpellCardKind{
        .animationsData = {{"SpellCardDashslash"}},
        .OnEnableToCallbacks = {
            Shoot("SpellDash", line),
            Shoot(
                "SpellDashExplode",
                Shots(0,
                      Aim({.Count = 50, .Speed = 0.1f, .Angle = 330, .AngleOffset = 200, .Acceleration = 1}),
                      Steady("Bullet03", 1000, 0.07f))),
            Blink("SpellDashTelport", {5, 0}), Blink("SpellDashTelportBack", {-1, 0})}});

    // The same 50 is written as a literal in AnimationSpeed and AutoBreak below. Change the three
    // together, or the clip's slowdown and the automatic end won't fit the minimum duration.
    constexpr int kLastHamon = 50;  // seconds that the last spell card lasts
    // Shared by the updator and by both bullet counts. They have to hold this very object, since a
    // separate one wouldn't follow the card's time.
    auto time = New<SpellCardTime>();
    // Makes a count that runs from the given number down to 3 by the card's time instead of by the
    // emitter's own. The two shots start with 30 and 60 bullets and both end at 3.
    const auto fewer = [&](float from) {
        Range count(from, 3);
        count.By = time;
        return count;
    };
    // The burst spans 320 degrees, which leaves 40 open, and its offset is random within 30
    // degrees of 180, so the gap doesn't stay in one place. The dialogue is given by address, not
    // copied into the card.
    auto fourth = New<SpellCardData>(SpellCardKind{
        .animationsData = {{"SpellCard_ThisIsMyLastHamon"}},
        .OnEnableToCallbacks =
            {Shoot("SpellCardLastEmit",
                   Shots(0, Aim({.Count = fewer(30), .Speed = RandomlyBetween(5, 8), .Angle = 360}),
                         Spiralling(1000))),
             Shoot("SpellCardLastEmitBurst", Shots(0,
                                                   Aim({.Count = fewer(60),
                                                        .Speed = 0.01f,
                                                        .Angle = 320,
                                                        .AngleOffset = RandomlyBetween(150, 210),
                                                        .Acceleration = 0.2f}),
                                                   Steady("Bullet03_Small (1)", 1000, 0.075f)))},
        .Updators = {New<SpellCardTimeUpdator>(time), New<AnimationSpeed>(1.0f, 0.3f, 50.0f),
                     New<AutoBreak>(50.0f)},
        .MinDurationInSeconds = kLastHamon,
        .ToCenterDelay = New<ToCenterDelay>(3, "Idle"),
        .TalkSomethingFirst = &Dialogues2::Named("SimmerLastHamon")});
    return {first, second, third, fourth};
}

// Taking the reference here builds the guns, if nothing has done so before; the spell cards later
// get the same set through Guns.
void FillSimmer() {
    const SimmerGuns& guns = Guns();
    // Prepared before the row, because the names of its nodes and its effect are set on the
    // finished object.
    auto chain = New<LaunchChain>("LaunchChain");
    chain->ChaineNode = "BoneChain";
    chain->ChainCageNode = "BoneChain_Cage";
    chain->ChainBreakFx = "ChainNodeBreakFx";
    // Eight health values make four pairs for the four cards in SimmerCards, and the last pair is
    // 1 and 1, since the final card is about surviving and not about damage. The three
    // SummonSkeleton actions share a clip and a path and differ in the minion and its numbers.
    // Richter is in Minions although no action here summons him, because the first spell card
    // does.
    List::SimmerBoss.Set({
        .Name = "西米",
        .HealthSection = {18000, 500, 9000, 500, 4000, 500, 1, 1},
        .MovingMethodData = Floats(0.6f, {.OnlyMoveWhenCanAct = true}),
        .WillUpdateEvenOutOfRange = true,
        .StunImmunityDuration = 1,
        .Minions = {&List::SimmerArmy_Swat, &List::SimmerArmy_SwatMelee, &List::Richter,
                    &List::SimmerSkeleton},
        .Actions = {ClipAction("SummonSkeleton", "", {.Cooldown = 2},
                               {Summon("Summon", List::SimmerSkeleton, 1, 10)}),
                    ClipAction("SummonSkeleton", "", {.Cooldown = 5},
                               {Summon("Summon", List::SimmerArmy_Swat, 1, 3)}),
                    ClipAction("SummonSkeleton", "", {.Cooldown = 5},
                               {Summon("Summon", List::SimmerArmy_SwatMelee, 1, 3)}),
                    ClipAction("LaunchChain", "LaunchChain_Range", {.Cooldown = 20}, {chain}),
                    ClipAction(
                        "EnsuiBullets", "EnsuiBullets_Range", {.Cooldown = 5},
                        {FreeFromHook("EnsuieBulletEmiting"), Shoot("EnsuieBulletEmiting", guns.Ensui())}),
                    ClipAction("CounterWaiting", "CounterWaitingRange", {.Cooldown = 2},
                               {New<MovingForward>("Counter", 1.0f), CounterStance()}),
                    ClipAction("Teleport", "Teleport_Range", {.Weight = 5},
                               {Blink("Teleport_callback", {-2, 0})}),
                    ClipAction("DashSlash", "DashSlash_Range", {.Cooldown = 2},
                               {Dash("DashSlash_callback", 16, 7), Blink("Teleport_callback", {0, 1}),
                                FreeFromHook("DashSlash_callback")}),
                    ClipAction("UpperSlash", "UpperSlash_Range",
                               {.Weight = 10, .Cooldown = 2, .ForFormationOffset = false},
                               {Melee("UpperSlash_callback", 16), FreeFromHook("UpperSlash_callback"),
                                Shoot("UpperSlash_callback", BurstingShot())}),
                    ClipAction("FallingSlash", "", {.Cooldown = 3},
                               {Blink("FallingSlash_callback"), Melee("FallingSlashAttack", 20),
                                FreeFromHook("FallingSlashAttack")}),
                    ClipAction("FallingSlash_once", "FallingSlashRange", {.Cooldown = 2},
                               {Melee("FallingSlashAttack", 20), FreeFromHook("FallingSlashAttack")}),
                    ClipAction("Cast01", "Cast01_Range", {.Cooldown = 5},
                               {Shoot("Cast01_callback", Shots(8,
                                                               Aim({.Count = 11,
                                                                    .Speed = RandomlyBetween(0.5f, 5),
                                                                    .NoiseDegree = 30,
                                                                    .VerticalsAngleMax = 30}),
                                                               Bullets("Bullet02", "BulletEnd",
                                                                       {.Damage = 15,
                                                                        .MaxCount = 60,
                                                                        .Radius = 0.12f,
                                                                        .Rotating = Constant,
                                                                        .CanBeAttack = false,
                                                                        .WillCollide = false})))}),
                    ClipAction(
                        "Cast02", "", {.Cooldown = 20},
                        {New<MovingForward>("Cast02Emit", 0.5f), Shoot("Cast02Emit", guns.BulletHell)}),
                    ClipAction("Cast03", "", {.Cooldown = 20},
                               {Shoot(
                                   "Cast03_callback",
                                   Shots(0, Aim({.Count = 21, .Speed = RandomlyBetween(5, 8), .Angle = 360}),
                                         Spiralling(63)))})},
        .SpellCards = SimmerCards,
        .SpellCardBackgroundFx = "BossSimmer",
        .SpellCardBgm = "event:/BGM/_Chpt02_17_HighWay_SimmerBossRoomSpellCard",
    });
}

}  // namespace

// Soldiers come before the warlock and Simmer, and Richter before Simmer, so the rows that they
// name as minions are already filled. Keep a new minion's row ahead of its summoner.
void FillSimmerArmy() {
    FillSoldiers();
    FillGeneral();
    FillPyro();
    FillWarlock();
    FillRichter();
    FillSimmer();
}

}  // namespace pellorin
