#include "tables/monsters/monster_rows.h"

// Simmer's army: soldiers, officers, and himself.
namespace pellorin {
namespace {

using enum FormationPositon;
using enum Rotating;

// --- Soldiers ---

void FillSoldiers() {
    List::SimmerArmy_SwatMelee.Set({
        .HealthSection = {800},
        .FormationPositon = Zombie,
        .MovingSpeed = 1.5f,
        .Actions = {Does("Melee", "Melee_Range", {.IgnoreMaxActing = true},
                         {Melee("Melee_callback", Attack(10, {.ControlDuration = 0.2f}))})},
    });
    List::SimmerArmy_Swat.Set({
        .HealthSection = {600},
        .FormationPositon = Zombie,
        .MovingSpeed = 1.1f,
        .Actions = {Does(
                        "Shoot", "Shoot_Range", {.Cooldown = 3, .IgnoreMaxActing = true},
                        {Shoot("Shoot_callback",
                               Shots(5, Aim({.Speed = 6, .NoiseDegree = 1, .VerticalsAngleMax = 80}),
                                     Bullets("Bullet", "BulletEnd", {.Damage = 12, .Rotating = Constant})))}),
                    Does("Throw", "Throw_Range", {.Weight = 3, .Cooldown = 3, .IgnoreMaxActing = true},
                         {Shoot("Throw_callback", Shots(0, Lob({.Noise = 0.1f}),
                                                        Falling(1, "BulletSmokeBomb", "BulletSmokeBombEnd",
                                                                {.Rotating = Constant})))})},
    });
    List::SimmerSkeleton.Set({
        .HealthSection = {2000},
        .FormationPositon = Zombie,
        .MovingMethodData = Walks(1.3f),
        .SkippingNodes = 3,
        .Actions = {Does("Melee", "Melee_Range", {}, {Melee("Melee_callback", 13)})},
    });
    List::SimmerArmy_WarlockGhost.Set({
        .HealthSection = {650},
        .FormationPositon = Zombie,
        .MovingMethodData = Floats(0.4f),
        .IsMeat = false,
        .Actions = {Does("Melee", "Melee_Range", {.IgnoreMaxActing = true},
                         {Dash("Melee_callback", 12, 2.5f)})},
    });
}

// --- Officers ---

void FillGeneral() {
    // PENDING: its spell card
    List::SimmerArmy_General.Set({
        .HealthSection = {22000, 300},
        .MovingSpeed = 1.1f,
        .SkippingNodes = 5,
        .WillUpdateEvenOutOfRange = true,
        .Actions = {Does("Melee", "Melee_Range", {},
                         {Melee("Melee_callback", 15), Dash("Dash_callback", 0, 5)}),
                    Does("Cast", "Cast_Range", {}, {Melee("Cast_callback", 35), Blink("TeleportCast")}),
                    Does("Melee02", "Melee02_Range", {},
                         {FxAtHero("Melee02_callback", "BulletSlash", Attack(15))}),
                    Does("FastSlash", "Melee02_Range", {},
                         {Melee("FastSlash_callback", 15), Dash("Dash02_callback", 0, 1.8f)})},
        .SpellCardBackgroundFx = "BossSimmerPyro",
        .ContinueBGM = true,
    });
}

void FillPyro() {
    // He steps back from two of his own flames.
    // PENDING: his spell card
    List::SimmerArmy_Pyro.Set({
        .HealthSection = {12000, 400},
        .MovingMethodData = Walks(1.2f),
        .Spikes = {{"MainSprite/Fire/FireFx", Attack(8)}},
        .Actions = {Does("Shoot01", "Shoot01_Range", {.Cooldown = 3},
                         {Shoot("Shoot01_callback", Shots(15,
                                                          Aim({.Count = 2,
                                                               .Speed = 2,
                                                               .Angle = 80,
                                                               .NoiseDegree = 30,
                                                               .VerticalsAngleMax = 30}),
                                                          Bullets("Bullet02", "BulletEnd",
                                                                  {.MaxCount = 40, .Rotating = Constant})))}),
                    Does("Shoot02", "Shoot02_Range", {.Cooldown = 3},
                         {Dash("Dash2_callback", 0, -1),
                          Shoot(
                              "Shoot02_callback",
                              Shots(10,
                                    Aim({.Count = 2, .Speed = 2, .NoiseDegree = 20, .VerticalsAngleMax = 30}),
                                    Bullets("Bullet01", "BulletEnd",
                                            {.MaxCount = 40, .Rotating = Constant})))}),
                    Does(
                        "Shoot03", "Shoot03_Range", {.Cooldown = 3},
                        {Dash("Dash_callback", 0, 0.6f), Shoot("Shoot03_callback",
                                                               Shots(20,
                                                                     Aim({.Count = 2,
                                                                          .Speed = 3,
                                                                          .Angle = 0,
                                                                          .VerticalsAngleMax = 15,
                                                                          .Acceleration2 =
                                                                              SinOvertimeData{.X = 0, .Y = 3},
                                                                          .TimeOffset = RandomlyBetween(0, 2 * host::kPi)}),
                                                                     Bullets("Bullet03", "BulletEnd", {.MaxCount = 60, .Rotating = Fletching})))}),
                    Does("Shoot04", "Shoot04_Range", {.Cooldown = 2},
                         {Dash("Dash2_callback", 0, -0.9f),
                          Shoot(
                              "Shoot04_callback",
                              Shots(1,
                                    Aim({.Count = 10, .Speed = 1.8f, .Angle = 40, .NoiseDegree = 30, .VerticalsAngleMax = 40}),
                                    Bullets("Bullet04", "BulletEnd", {.MaxCount = 40, .Rotating = Constant})))})},
        .SpellCardBackgroundFx = "BossSimmerPyro",
        .ContinueBGM = true,
    });
}

void FillWarlock() {
    auto chains = New<LaunchChainCage>();
    chains->Radius = 1.4f;
    chains->Prefab = "BoneChain";
    chains->ParticleNodeBreakFx = "ChainNodeBreakFx";
    auto cage = Effect("SkullChainCage");
    cage->Max = 1;
    cage->AttackData = Attack(1, {.CustomHit = chains});
    // PENDING: his spell card
    List::SimmerArmy_Warlock.Set({
        .HealthSection = {18000, 300},
        .FormationPositon = Backward,
        .MovingMethodData = Floats(0.9f, {.OnlyMoveWhenCanAct = true}),
        .Minions = {&List::SimmerArmy_WarlockGhost, &List::SimmerArmy_Swat},
        .Actions =
            {Does("Cast", "", {.Cooldown = 15}, {New<SummonFxAtGround_AlignToHeroX>("Cast_callback", cage)}),
             Does("Cast02", "Cast02_Range", {.Cooldown = 3},
                  {Shoot("Cast02_callback",
                         Shots(0, Aim({.Count = 10, .Speed = 0.5f, .Angle = 360}),
                               Bullets("Bullet", "BulletEnd",
                                       {.MaxCount = 60, .Rotating = Constant, .CanBeAttack = false})))}),
             Does("Cast03", "Cast03_Range", {.Cooldown = 3},
                  {Summon("Cast03_callback", List::SimmerArmy_WarlockGhost, 3)}),
             Does("Cast04", "Cast04_Range", {.Cooldown = 3},
                  {Summon("Cast04_callback", List::SimmerArmy_Swat, 3)})},
        .SpellCardBackgroundFx = "BossSimmerPyro",
        .ContinueBGM = true,
    });
}

// --- Richter, who rolls away, and fights by what he has eaten ---

std::shared_ptr<BulletEmitter2> FireBalls(int count, float speed, int steepest) {
    return Shots(0, Aim({.Count = count, .Speed = speed, .VerticalsAngleMax = steepest}),
                 Bullets("FireBall", "FireBall_Hit",
                         {.MaxCount = 10, .Rotating = Constant, .CanBeAttack = false, .WillCollide = false}));
}

void FillRichter() {
    const auto roll = [] { return Dash("Roll", 0, 3); };
    auto dodge = New<DodgeSensor>();
    dodge->Path = "DodgeSensor";
    dodge->Cooldown = 5;
    dodge->FxOffset = {0, 0.402f};
    dodge->AnimationClipName = "Roll";
    dodge->Fx = Effect("MissFx");
    dodge->OnEnableToCallback = {roll()};

    auto blade = New<AnimationOnEnableCallbackMelee>("HackAttackTrigger", 10);
    blade->OffensivePipeline = New<RichterSharpnessBlade>();
    List::Richter.Set({
        .HealthSection = {12000},
        .MovingMethodData = Walks(1.3f),
        .DodgeSencor = dodge,
        .Actions = {Does("Roll", "Roll_Range", {.Cooldown = 5, .FindOffensiveInRange = true}, {roll()}),
                    Does("Eat", "EatRange", {.Weight = 3, .Cooldown = 7},
                         {New<ChangeCusine>("Cuisine"), New<Eat>("Eat")}),
                    Does("Hack", "HackRange", {.Condition = New<NoFireBall>()}, {blade}),
                    Does("Hack", "FireBallRange", {.Condition = New<FireBallAvailible>()},
                         {Melee("HackAttackTrigger", 10), Shoot("HackAttackTrigger", FireBalls(5, 3, 45))}),
                    Does("Hack", "FireBallRange", {.Condition = New<SnipperModeAvailible>()},
                         {Melee("HackAttackTrigger", 10), Shoot("HackAttackTrigger", FireBalls(10, 5, 65))})},
    });
}

// --- Simmer ---

Callback LetGo(const char* path) {
    return New<BreakHook>(path);
}

// Who strikes him is struck back, who shoots has him in his back.
std::shared_ptr<Counter> StandsGuard() {
    auto guard = New<Counter>("Counter");
    guard->WhenMelee = {"Ensuizan",
                        {Melee("EnsuizanAttackTrigger", 40), LetGo("EnsuizanAttackTrigger")},
                        Effect("CounterFx")};
    guard->WhenRanged = {"Teleport", {Blink("Teleport_callback", {-2, 0})}, nullptr};
    return guard;
}

void FillSimmer() {
    // PENDING: his four spell cards and his chain, and the shots whose bullets slow down:
    // "EnsuiBullets", "Cast02", "Cast03" and the one of "UpperSlash"
    List::SimmerBoss.Set({
        .HealthSection = {18000, 500, 9000, 500, 4000, 500, 1, 1},
        .MovingMethodData = Floats(0.6f, {.OnlyMoveWhenCanAct = true}),
        .WillUpdateEvenOutOfRange = true,
        .StunImmunityDuration = 1,
        .Minions = {&List::SimmerArmy_Swat, &List::SimmerArmy_SwatMelee, &List::Richter,
                    &List::SimmerSkeleton},
        .Actions = {Does("SummonSkeleton", "", {.Cooldown = 2},
                         {Summon("Summon", List::SimmerSkeleton, 1, 10)}),
                    Does("SummonSkeleton", "", {.Cooldown = 5},
                         {Summon("Summon", List::SimmerArmy_Swat, 1, 3)}),
                    Does("SummonSkeleton", "", {.Cooldown = 5},
                         {Summon("Summon", List::SimmerArmy_SwatMelee, 1, 3)}),
                    Does("CounterWaiting", "CounterWaitingRange", {.Cooldown = 2},
                         {New<MovingForward>("Counter", 1), StandsGuard()}),
                    Does("Teleport", "Teleport_Range", {.Weight = 5}, {Blink("Teleport_callback", {-2, 0})}),
                    Does("DashSlash", "DashSlash_Range", {.Cooldown = 2},
                         {Dash("DashSlash_callback", 16, 7), Blink("Teleport_callback", {0, 1}),
                          LetGo("DashSlash_callback")}),
                    Does("UpperSlash", "UpperSlash_Range",
                         {.Weight = 10, .Cooldown = 2, .ForFormationOffset = false},
                         {Melee("UpperSlash_callback", 16), LetGo("UpperSlash_callback")}),
                    Does("FallingSlash", "", {.Cooldown = 3},
                         {Blink("FallingSlash_callback"), Melee("FallingSlashAttack", 20),
                          LetGo("FallingSlashAttack")}),
                    Does("FallingSlash_once", "FallingSlashRange", {.Cooldown = 2},
                         {Melee("FallingSlashAttack", 20), LetGo("FallingSlashAttack")}),
                    Does(
                        "Cast01", "Cast01_Range", {.Cooldown = 5},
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
                                                                 .WillCollide = false})))})},
        .SpellCardBackgroundFx = "BossSimmer",
        .SpellCardBgm = "event:/BGM/_Chpt02_17_HighWay_SimmerBossRoomSpellCard",
    });
}

}  // namespace

void FillSimmerArmy() {
    FillSoldiers();
    FillGeneral();
    FillPyro();
    FillWarlock();
    FillRichter();
    FillSimmer();
}

}  // namespace pellorin
