/*
 * Fills the data rows of the laboratory's monsters: small drones, walkers, gun drones and a boss
 * that has two rows. FillLab runs four fill functions, and each calls Set on its rows with
 * designated initializers, so a field that is not named keeps the default of its type. An action
 * ties an animation clip and a range to callbacks, which find their part of the monster by a path
 * string. The boss adds transform states and spell cards, and these share the objects in
 * Lab_DroneBossData, above all PlatformSpace.
 */
#include "bullets/drone_boss_cards.h"
#include "bullets/shot_effects.h"
#include "monsters/drone_boss.h"
#include "monsters/drone_boss_states.h"
#include "tables/monsters/monster_rows.h"

// The laboratory's drones, and their boss.
namespace pellorin {
namespace {

using enum FormationPositon;
using enum Rotating;

// FillLab runs this first, so Lab_SmallVirusDrone and Lab_FlyingDrone are already filled when
// Lab_VirusDrone and the last phase of the boss name them in their Summon callbacks.
void FillSmallDrones() {
    // This row has no Actions. What hurts the hero is the spike alone, with an attack of 12.
    List::Lab_DeadlyBall.Set({
        .HealthSection = {550},
        .FormationPositon = Zombie,
        .MovingMethodData = Floats(0.63f),
        .ToDrops3 = {&Food::DroneSkin},
        .IsMeat = false,
        .Spikes = {{"Spike", Attack(12)}},
    });
    // The landing hit carries an attack of 0 and matters only for the clinging that comes with it.
    // The 15 belongs to a separate trigger on Die_callback, and a third callback on the KillSelf
    // path ends the drone.
    List::Lab_SmallVirusDrone.Set({
        .HealthSection = {400},
        .FormationPositon = Zombie,
        .MovingMethodData = Floats(0.35f),
        .IsMeat = false,
        .Actions = {ClipAction("Land", "Land_Range", {.Weight = 3, .IgnoreMaxActing = true},
                               {Melee("Land_callback", Attack(0),
                                      Clings(0, 4, "Stick",
                                             {New<AnimationEventCallbackAttackTrigger>("Die_callback", 15),
                                              New<AnimationEventCallbackKillSelf>("KillSelf")}))})},
    });
    List::Lab_FlyingDrone.Set({
        .HealthSection = {800},
        .FormationPositon = Backward,
        .MovingMethodData = Always(Floats(0.8f, {.AnimationClipLoop = "Move"})),
        .SkippingNodes = 3,
        .ToDrops3 = {&Food::DroneWing},
        .IsMeat = false,
        .Actions = {ClipAction(
            "Attack", "Attack_Range", {.IgnoreMaxActing = true},
            {Shoot("Attack_callback", Shots(4, Aim({.Speed = 3, .NoiseDegree = 2, .VerticalsAngleMax = 40}),
                                            Bullets("Bullet", "BulletEnd", {.Rotating = Constant})))})},
    });
}

void FillWalkersAndPulses() {
    // Both attacks carry 15 with a ControlDuration of 1. They differ in range and pace: the melee
    // has a cooldown of 2, the cast a weight of 2 and a cooldown of 6.
    List::Lab_PulseDrone.Set({
        .HealthSection = {2100},
        .MovingMethodData = Floats(0.6f),
        .ToDrops3 = {&Food::PaulseDroneBattery},
        .IsMeat = false,
        .Actions = {ClipAction("Melee", "Melee_Range", {.Cooldown = 2, .IgnoreMaxActing = true},
                               {Melee("Melee_callback", Attack(15, {.ControlDuration = 1}))}),
                    ClipAction("Cast01", "Cast01_Range",
                               {.Weight = 2, .Cooldown = 6, .IgnoreMaxActing = true},
                               {FxAtHero("Cast01_callback", "BulletPulseSmall",
                                         Attack(15, {.ControlDuration = 1}))})},
    });
    // The Cast clip drives two callbacks, a hit of 25 and toxin on the ground with 15. The Shoot
    // clip fires no bullet here: its one callback summons small virus drones.
    List::Lab_VirusDrone.Set({
        .HealthSection = {2400},
        .FormationPositon = Zombie,
        .MovingSpeed = 2,
        .ToDrops3 = {&Food::DroneLeg},
        .IsMeat = false,
        .Actions = {ClipAction("Cast", "Cast_Range", {.Cooldown = 2, .IgnoreMaxActing = true},
                               {Melee("Melee_callback", 25),
                                FxOnGround("Cast_callback", "GroundToxin", Attack(15))}),
                    ClipAction("Shoot", "Shoot_Range", {.Cooldown = 6, .IgnoreMaxActing = true},
                               {Summon("SummonMinion", List::Lab_SmallVirusDrone, 3)})},
    });
}

// A drone that uses this path needs it twice, as the key in Spikes and as the argument of
// ShowsSpike. Both must name the same part, or the clip would activate something other than the
// spike that carries the attack.
constexpr const char* kLaser = "MainSprite/Laser/Laser01_callback";  // a part of the body that clips activate

// A red line follows the hero for a while. Then the shot is fired along this line.
std::shared_ptr<ActionData2> AimsThenShoots(const char* range, int damage, const ActionRow& when) {
    // Both callbacks depend on the same rotating part: Aiming is given the part itself, and the
    // attack trigger is its child. That is how the hit comes to lie along the aimed line, so a
    // change to one path must be made in the other too. The damage goes through Melee, so no
    // bullet is made.
    return ClipAction("RedlineAimingThenShootLaser", range, when,
                      {New<Aiming>("RedLineOn", "[DontKey]HeavyShootRotation"),
                       Melee("[DontKey]HeavyShootRotation/TriggerAttack", damage)});
}

void FillGunDrones() {
    const FloatRow hovering{.AnimationClipLoop = "Move"};
    // Two different clips share one range and activate the same laser, so both hurt through the
    // single Spikes entry of 12. The aimed shot is separate and brings its own damage of 50.
    List::Lab_LaserDrone.Set({
        .HealthSection = {2100},
        .FormationPositon = Backward,
        .MovingSpeed = 1.2f,
        .MovingMethodData = Floats(0.8f, hovering),
        .ToDrops3 = {&Food::DroneEye},
        .Spikes = {{kLaser, Attack(12)}},
        .Actions = {ClipAction("Laser01", "Laser01_Range", {}, {New<ShowsSpike>(kLaser)}),
                    ClipAction("Laser01_2", "Laser01_Range", {}, {New<ShowsSpike>(kLaser)}),
                    AimsThenShoots("", 50, {})},
    });
    List::Lab_SniperDrone.Set({
        .HealthSection = {750},
        .FormationPositon = Backward,
        .MovingMethodData = Floats(0.8f, hovering),
        .ToDrops3 = {&Food::DroneCore},
        .Actions = {AimsThenShoots("Laser01_Range", 20, {.IgnoreMaxActing = true})},
    });

    const auto missiles = HomingMissiles(0.1f);  // they hit a hero who stands still, but miss a hero who runs
    // A callback is bound to one path, so each of the six launchers needs its own. All of them are
    // given the same missiles value and end up in the one Missile action, so a change to the
    // missiles reaches all six.
    std::vector<Callback> launches;
    for (const char* path : {"MissileLanch", "MissileLanch (1)", "MissileLanch (2)", "MissileLanch (3)",
                             "MissileLanch (4)", "MissileLanch (5)"}) {
        launches.push_back(Shoot(path, missiles));
    }
    List::Lab_MissileDrone.Set({
        .HealthSection = {2000},
        .FormationPositon = Backward,
        .MovingSpeed = 1,
        .MovingMethodData = Always(Floats(0.8f, hovering)),
        .ToDrops3 = {&Food::Droneheart},
        .Spikes = {{kLaser, Attack(12)}},
        .Actions = {ClipAction("Laser01", "Laser01_Range", {}, {New<ShowsSpike>(kLaser)}),
                    ClipAction("Missile", "Missile_Range", {.IgnoreMaxActing = true}, launches)},
    });

    // The aura is the only callback of the drone's only action, so this row has no attack of its
    // own. What it hands to others is the Immunity module, with 4 as its distance.
    auto aura = New<MonsterAura>("ShieldOnOff");
    aura->Distance = 4;
    aura->LinkFx = "ImmuneShieldLink";
    aura->BeneficiaryFx = Effect("ImmuneShield");
    aura->DefensiveModule = {New<Immunity>()};
    List::Lab_ShieldDrone.Set({
        .HealthSection = {1500},
        .FormationPositon = Mid,
        .MovingMethodData = Floats(2.8f, hovering),
        .ToDrops3 = {&Food::DroneBattery},
        .Actions = {ClipAction("Shield", "Shield_Range", {.Cooldown = 3, .IgnoreMaxActing = true}, {aura})},
    });
}

// --- The boss: it flies where there is little space, and grows where there is enough ---

std::shared_ptr<TransformState> SmallAndFlying() {
    // Each call of the lambda makes a new effect. The two updators therefore hold separate
    // objects, and a change to the attack of one leaves the other as it was.
    const auto spike = [] {
        auto effect = Effect("BulletGroundSpike");
        effect->AttackData = Attack(10);
        return effect;
    };
    // No Actions are set for this state. The spikes come from its two Updators instead, each with
    // an attack of 10.
    auto state = New<TransformState>();
    state->Condition = Lab_DroneBossData::SmallMode;
    state->AnimationEnter = "TransformToFlyingMode";
    state->AnimationIdle = "FlyingMode";
    state->MovingMethed = Floats(0.5f, {.AnimationClipLoop = "FlyingMode", .OnlyMoveWhenCanAct = true});
    state->Cooldown = 4;
    state->Updators = {New<SpawnOnGround>(spike(), 5, 0.5f),
                       New<SummonEffectAndRotateToHero>(spike(), -90, 1, 5)};
    return state;
}

std::shared_ptr<TransformState> BigAndWalking() {
    // The landing goes into OnEnables, so it belongs to entering the state. It holds the same
    // PlatformSpace that the Telport action below has as its condition and that the spell cards
    // update, so all of them judge the room by one object.
    auto landing = New<Teleport>("[Teleport]");
    landing->OnTheGround = true;
    landing->PlatformSpace = Lab_DroneBossData::PlatformSpace;

    // The effect at the end of a bullet is built separately, because it needs an attack of 10 and
    // its own Max of 20.
    auto silver = Bullets("SliverBullet", "", {.MaxCount = 100, .Rotating = Constant});
    auto spike = Effect("BulletGroundSpikeEnd");
    spike->Max = 20;
    spike->AttackData = Attack(10);
    silver->FxBulletEnd = spike;

    auto state = New<TransformState>();
    // The counterpart of SmallMode above. It is given the width and height of the boss, so
    // changing either size also changes how much space the boss needs to grow.
    state->Condition = New<ToBigMode>(Lab_DroneBossData::Width, Lab_DroneBossData::Height);
    state->AnimationEnter = "TransformToBigMode";
    state->AnimationIdle = "Idle";
    state->MovingMethed = Walks(0.4f);
    state->Cooldown = 0.5f;
    state->OnEnables = {landing};
    state->Updators = {New<Barrier>()};
    // The four attacks share a weight of 3 and differ in cooldown: 5, 5, 6 and 8. The teleport
    // names no weight, and besides its cooldown of 10 it has a condition.
    state->Actions = {
        ClipAction("Telport", "", {.Cooldown = 10, .Condition = Lab_DroneBossData::PlatformSpace},
                   {Lab_DroneBossData::Teleport}),
        ClipAction("Shoot", "Shoot_Range", {.Weight = 3, .Cooldown = 5},
                   {Shoot("[Shoot]", Shots(20, Aim({.Count = 5, .Speed = 2, .Angle = 360}), silver))}),
        ClipAction("Melee2", "Melee2_Range", {.Weight = 3, .Cooldown = 5},
                   {Melee("Melee2AttackTrigger", Attack(10, {.ControlDuration = 3, .ControlFx = true}))}),
        ClipAction("Melee", "Melee_Range", {.Weight = 3, .Cooldown = 6}, {Melee("Melee_callback", 12)}),
        ClipAction("Cast01", "Cast01_Range", {.Weight = 3, .Cooldown = 8},
                   {FxOnGround("Cast01_callback", "BulletGroundSpike", Attack(15))}),
    };
    return state;
}

constexpr const char* kBossName = "奈珂";
constexpr const char* kBossMusic = "event:/BGM/_Chpt02_11_DroneLab_BossRoomSpellCard";

// The boss's spell cards. In the first one, balls glide across the room. When it ends, the floor breaks. In
// the second one, quicksilver shoots up below the hero. The third one is never cast, because the boss's
// health only has sections for two.
std::vector<std::shared_ptr<SpellCardData>> DroneBossCards() {
    // This is the same object that the walking state uses. The first card updates it at its end,
    // when the floor has changed. The second lists its update before the copied teleport.
    const auto& room = Lab_DroneBossData::PlatformSpace;
    // One manager is shared by the floor updator and by the start and end callbacks. It must stay
    // one object: with a second one, the end callback would deal with other balls than those the
    // start set going.
    auto balls = New<YellowAkumaBulletManager>();
    auto floor = New<YellowAkumaStartUpdator>();
    floor->BulletManager = balls;
    floor->PathToDeActivate = "AllBlock/[HitToBreak2]";
    floor->PathToPlayParticle = "BreakEffect (1)";
    floor->BreakSFx = "event:/_Chpt02_02_mountain_CancerBossRoom/WallHitGround";
    // Both cards take a copy of the teleport, while the walking state's action uses the original,
    // so a card never holds the same instance as that action.
    auto first = New<SpellCardData>(
        SpellCardKind{.animationsData = {{"SpellCard1"}},
                      .OnEnableToCallbacks = {New<YellowAkumaStart>("[SpellStart]", balls),
                                              New<YellowAkumaEnd>("[SpellCardEnd]", balls),
                                              New<UpdatePlatformSpace>("[SpellCardEnd]", room),
                                              Lab_DroneBossData::Teleport->Copy()},
                      .Updators = {floor}});

    // This card is built from the inside out. The spike is the end of a drop, the drops are fired
    // by the eruption, and the eruption is the StartingFx of the fountain. The direction {0, 1}
    // points straight up, and each speed is picked between 5 and 8, so the drops do not rise in
    // step.
    auto spike = Effect("BulletGroundSpikeEnd");
    spike->AttackData = Attack(10);
    auto drops = Falling(1, "Bullet03WithAnimation", "", {.MaxCount = 33});
    drops->FxBulletEnd = spike;
    auto eruption = Effect("BulletGroundSpike");
    eruption->AttackData = Attack(10);
    eruption->SetOnEnable(
        {{"Sprite/CastBullet_callback",
          New<FxBulletEmitter>(
              Shots(0, Towards({0, 1}, {.Speed = RandomlyBetween(5, 8), .Angle = 30, .NoiseDegree = 20}),
                    drops))}});
    auto fountain = New<QuickSilverFountain>("[SpellCard2]");
    fountain->EmissionRateCountPerSeconds = OverTime(1, 20, 20);
    fountain->StartingFx = eruption;
    auto second = New<SpellCardData>(
        SpellCardKind{.animationsData = {{"SpellCard2"}},
                      .OnEnableToCallbacks = {New<UpdatePlatformSpace>("[Teleport]", room),
                                              Lab_DroneBossData::Teleport->Copy(), fountain},
                      .Updators = {New<ReleaseCameraAfterCard>()}});
    return {first, second, New<SpellCardData>(SpellCardKind{.animationsData = {{"SpellCard1"}}})};
}

// The single card of the last phase. It sets no OnEnableToCallbacks, so its work is left to the
// updator.
std::vector<std::shared_ptr<SpellCardData>> SilverCard() {
    return {New<SpellCardData>(SpellCardKind{.animationsData = {{"SpellCard"}},
                                             .Updators = {New<DroneBossSpellCard3>()},
                                             .ToCenterDelay = New<ToCenterDelay>(4)})};
}

void FillBoss() {
    // The four health sections make room for two cards, which is two entries a card: 6000 and 350,
    // then 6500 and 400. SpellCards receives the function, not its result, so every call builds
    // new cards with a new ball manager. The two transform states, in contrast, are built right
    // here, once.
    List::Lab_DroneBoss.Set({
        .Name = kBossName,
        .HealthSection = {6000, 350, 6500, 400},
        .IsMeat = false,
        .WillUpdateEvenOutOfRange = true,
        .DefensiveModules = {New<BarrierFx>(Effect("BarrierFx"))},
        .Transformer = {SmallAndFlying(), BigAndWalking()},
        .SpellCards = DroneBossCards,
        .SpellCardBackgroundFx = "NickleBoss",
        .SpellCardBgm = kBossMusic,
    });
    // The pattern of two entries a card holds here too: 7000 and 500 go with the one card of
    // SilverCard. This row has no Transformer, so its movement and actions are set directly.
    List::Lab_DroneBossPhase3.Set({
        .Name = kBossName,
        .HealthSection = {7000, 500},
        .FormationPositon = Backward,
        .MovingMethodData = Floats(4, {.OnlyMoveWhenCanAct = true}),
        .WillUpdateEvenOutOfRange = true,
        .Delegates = {Lab_DroneBossData::Phase3ThrowingSilverUpdater, New<Phase3CameraClampper>()},
        .Minions = {&List::Lab_FlyingDrone},
        .Actions = {ClipAction("Summon", "", {.Cooldown = 10},
                               {Summon("[Summon]", List::Lab_FlyingDrone, 1, 2)}),
                    ClipAction("QuickSilverThrow", "", {.Cooldown = 5}, {New<SummonFx>("[Throw]")})},
        .SpellCards = SilverCard,
        .SpellCardBackgroundFx = "NickleBoss",
        .SpellCardBgm = kBossMusic,
    });
}

}  // namespace

void FillLab() {
    FillSmallDrones();
    FillWalkersAndPulses();
    FillGunDrones();
    FillBoss();
}

}  // namespace pellorin
