/*
 * Fills the table entries of the plant monsters and of the four forms of their boss. The ordinary
 * plants stand alone, apart from the catapult, which brings other fruit into the fight. The boss's
 * forms share bullet pools and an attack, kept in static members of `PlantBoss2` and
 * `PlantBossData_3`. `FillBossBullets` creates these, and the later forms copy the pointers into
 * their emitters, so it has to run first. The three forms with a spell card pass a function that
 * builds a new card on each call.
 */
#include "tables/monsters/monster_rows.h"

// The rebellious plants and their leader.
namespace pellorin {
namespace {

using enum FormationPositon;
using enum Rotating;

void FillFruit() {
    List::Pineapple.Set({
        .HealthSection = {350},
        .FormationPositon = Zombie,
        .MovingSpeed = 1.85f,
        .ToDrops3 = {&Food::Pineapple, &Food::BrokenHammer},
        .Actions = {ClipAction("Melee", "Melee_Range", {.IgnoreMaxActing = true},
                               {Melee("Melee_callback", 12)})},
    });
    // One melon per start of the clip's part. `Noise` is 0, so the throw does not scatter; the
    // force, speed and damage are the defaults of the rows, 4, 1 and 10.
    List::WaterMelon.Set({
        .HealthSection = {550},
        .FormationPositon = Backward,
        .MovingSpeed = 0.9f,
        .ToDrops3 = {&Food::WaterMelonMeat},
        .Actions = {ClipAction(
            "Shoot", "Shoot_Range", {.IgnoreMaxActing = true},
            {Shoot("Shoot_callback", Shots(0, Lob({.Noise = 0}),
                                           Falling(1, "Bullet", "BulletEnd", {.Rotating = Fletching})))})},
    });

    // Where the fruit lands, it becomes a pineapple monster.
    auto landing = Effect("SpawningPineapple");
    // The effect does three things at the landing point: it is drawn in this sorting layer, it
    // hits, and its part `Spawn` brings out a pineapple from the pool.
    landing->SortingLayerName = "Default";
    // Separate from the 20 damage of the flying fruit, which is set on `stones`.
    landing->AttackData = Attack(10);
    landing->SetOnEnable({{"Spawn", New<MonsterPool>(List::Pineapple)}});
    auto stones = Falling(1, "Bullet", "BulletEnd", {.Damage = 20, .Take = 10, .Rotating = Fletching});
    // Links flight and landing: the pool runs this effect where a bullet ends, and without it the
    // fruit would vanish without leaving a monster.
    stones->BulletEnding = New<FxWhereItEnds>(landing);
    // One clip does both jobs, each through its own part of the body: it summons a watermelon and
    // it shoots. The short form of `Summon` uses the count as the limit too, so the limit is 1.
    // The shot is flatter than the watermelon's own, with an upward force of 1 against 4.
    List::Catapult.Set({
        .HealthSection = {1000},
        .FormationPositon = Backward,
        .MovingSpeed = 0,
        .MovingMethodData = New<DontMove>(),
        .ToDrops3 = {&Food::BrokenHammer},
        .Actions = {ClipAction(
            "Shoot", "Shoot_Range", {.IgnoreMaxActing = true},
            {Summon("Summon_callback", List::WaterMelon, 1),
             Shoot("Shoot_callback", Shots(0, Lob({.UpForce = 1, .Speed = 1.5f, .Noise = 0.1f}), stones))})},
    });
}

void FillVegetables() {
    // A prefix and not a complete path. The names are appended without a separator, so `FireHit`
    // gives an event that ends in `RedHotChiliPepperFireHit`.
    const std::string chili = "event:/Monster/_Chpt02_04_PlantRebel/Moving/RedHotChiliPepper";
    auto fireBalls =
        Bullets("BulletFireBall", "BulletFireBallEnd", {.Rotating = Constant, .CanBeAttack = false});
    // `BulletsRow` has no fields for sounds, so the pool is made first and gets them here, before
    // the row below takes it.
    fireBalls->Sfx = chili + "FireTravel";
    fireBalls->BulletEndSfx = chili + "FireHit";
    // `Cast` lets one pillar rise from the ground under the hero and does more damage to shields
    // (25) than its normal damage (20). `Throw` is a stream: 6 fireballs per second while its part
    // is on, slow and with 30 degrees of noise.
    List::RedHotChiliPepper.Set({
        .HealthSection = {1000},
        .FormationPositon = Backward,
        .MovingMethodData = Floats(1),
        .ToDrops3 = {&Food::ChiliPepper},
        .Actions = {ClipAction("Cast", "Cast_Range", {.IgnoreMaxActing = true},
                               {FxOnGround("Cast_callback", "BulletFirePillar",
                                           Attack(20, {.DamageToShield = 25}), chili + "FirePillar")}),
                    ClipAction("Throw", "Throw_Range", {},
                               {Shoot("Throw_callback",
                                      Shots(6, Aim({.Speed = 1.6f, .NoiseDegree = 30}), fireBalls))})},
    });

    // All three shots fire once per start and do not keep aiming at the hero. The first is a high
    // volley of four arrows, with the default upward force of 4 and `WillCollide` off. The other
    // two send a single arrow on a much flatter path, with forces of 0.7 and 0.5.
    List::Rambroccoli.Set({
        .HealthSection = {1000},
        .FormationPositon = Backward,
        .MovingSpeed = 1.2f,
        .ToDrops3 = {&Food::Broccoli},
        .Jump = {"Jump_callback", 4},
        .CanDownThrough = true,
        .Actions =
            {ClipAction(
                 "ShootArrow", "ShootArrow_Range", {.IgnoreMaxActing = true},
                 {Shoot(
                     "ShootArrow_callback",
                     Shots(
                         0, Lob({.Count = 4, .Speed = 1.5f, .Noise = 0.7f, .IsAwlaysAimingHero = false}),
                         Falling(1, "Arrow", "BulletEnd",
                                 {.Damage = 15, .Take = 10, .Rotating = Fletching, .WillCollide = false})))}),
             ClipAction("ShootExpldingArrow", "ShootArrowEXP_Range", {.IgnoreMaxActing = true},
                        {Shoot("ShootArrowExplode_callback",
                               Shots(0, Lob({.UpForce = 0.7f, .IsAwlaysAimingHero = false}),
                                     Falling(1, "ArrowExplding",
                                             "Explode", {.Damage = 16, .Rotating = Fletching})))}),
             ClipAction(
                 "ShootArrow02", "ShootArrow02_Range", {.IgnoreMaxActing = true},
                 {Shoot("ShootArrow02_callback",
                        Shots(0, Lob({.UpForce = 0.5f, .IsAwlaysAimingHero = false}),
                              Falling(1, "Arrow", "BulletEnd", {.Damage = 15, .Rotating = Fletching})))})},
    });

    // The names of the clips do not follow their reach: `Melee2` is the attack with the normal
    // range and `Melee` the one with the big range. The second is written with `Attack`, because
    // the form of `Melee` that takes a number has no place for shield damage. `Spikes` adds a
    // weaker hit of 8 on another part.
    List::SpearCorn.Set({
        .HealthSection = {1600},
        .FormationPositon = Mid,
        .MovingSpeed = 1.9f,
        .ToDrops3 = {&Food::Corn},
        .Jump = {"Jump_callback", 4},
        .Spikes = {{"MovingAttack", Attack(8)}},
        .Actions = {ClipAction("Melee2", "Melee_Range", {.IgnoreMaxActing = true},
                               {Melee("Melee_callback", 15)}),
                    ClipAction("Melee", "Melee_RangeBig", {.IgnoreMaxActing = true},
                               {Melee("MeleeSpearStorm_callback", Attack(15, {.DamageToShield = 20}))})},
    });
    // The dash in `Melee` has damage 0: it just carries the tomato forwards, and the hit of 15
    // comes from the other callback. All three actions have weight 3, so none is preferred by
    // weight. `Melee` has no cooldown and stays available while the other two wait. After a spin,
    // the tomato itself is stunned for 2 seconds.
    List::Tomato.Set({
        .HealthSection = {2100},
        .MovingSpeed = 1.5f,
        .ToDrops3 = {&Food::Tomato},
        .Actions = {ClipAction("Melee", "Melee_Range", {.Weight = 3, .IgnoreMaxActing = true},
                               {Melee("Melee_callback", 15), Dash("MeleeMoving_callback", 0, 2)}),
                    ClipAction("Spin", "Spine_Range", {.Weight = 3, .Cooldown = 6, .IgnoreMaxActing = true},
                               {Dash("Spine_callback", 13, 2.2f, {.StunWhenEnd = 2, .DamageToShield = 15}),
                                New<ReverseDirection>("Spin_TurnAround")}),
                    ClipAction("Throw", "Throw_Range", {.Weight = 3, .Cooldown = 4, .IgnoreMaxActing = true},
                               {Melee("SpinginAxe", 13)})},
    });
}

// --- The boss, who comes back in another form each time ---

constexpr const char* kBossName = "綜合霸王鮮果";
// Used by the three forms that have a spell card; the first form has none.
constexpr const char* kBossMusic = "event:/BGM/_Chpt02_06_PlantRebel_BossRoomSpellCard";

// Each call replaces the pools with new ones. Emitters that were built earlier keep the pools they
// already hold, so the forms have to be filled after this and not before.
void FillBossBullets() {
    // One pool for nearly all shots of the drill form, in its actions as well as in its spell
    // card. That is why `MaxCount` is far above the default of 300.
    PlantBoss2::PlantBossBulletLinner = Bullets(
        "Bullet", "BulletEnd2", {.Damage = 5, .DamageToShield = 8, .MaxCount = 1000, .Rotating = Constant});
    // Makes bullets that turn towards the hero by 6% of the remaining angle per step, the same
    // fraction as the default of `HomingMissiles`. The caller's row decides the rest.
    const auto seeking = [](const char* bullet, const BulletsRow& row) {
        auto bullets = Bullets<BulletHellManagerSlerper>(bullet, "BulletEnd2", row);
        bullets->Lerping = 0.06f;
        bullets->BulletEndSfx = "event:/Monster/PlantBoss/PhaseIII/CannonMissileHit";
        return bullets;
    };
    PlantBossData_3::CaneMissile =
        seeking("CaneMissile", {.Damage = 5, .DamageToShield = 10, .Rotating = Fletching});
    PlantBossData_3::RadishBullets =
        seeking("RadishBullet", {.DamageToShield = 10, .MaxCount = 20, .Take = 4, .Rotating = Fletching});
    // The two kinds of debris move differently. These pieces fall under a tenth of the usual
    // gravity scale, while `StormDebrisBack` uses the default pool of `Bullets`, without gravity,
    // and has a slightly smaller radius.
    PlantBossData_3::StormDebris =
        Falling(0.1f, "SnowDebris", "BulletEnd3", {.DamageToShield = 20, .MaxCount = 1000, .Radius = 0.04f});
    PlantBossData_3::StormDebrisBack =
        Bullets("SnowDebrisBack", "BulletEnd3", {.DamageToShield = 20, .MaxCount = 1000, .Radius = 0.03f});
    // The pools for the two arms differ in nothing but the start offset. 0 and pi are half of a
    // full 2 pi apart, so the arms do not move in step.
    const auto arms = [](const char* bullet, float swingBegins) {
        auto bullets =
            Bullets<GetterRobo3Arm>(bullet, "BulletEnd2", {.DamageToShield = 30, .Rotating = Fletching});
        bullets->TimeStartOffset = swingBegins;
        return bullets;
    };
    PlantBossData_3::ArmBullet = arms("ArmBullet", 0);
    PlantBossData_3::ArmBulletBack = arms("ArmBullet", host::kPi);
    // Stuns for 2 seconds. Both hands of the arms form use this one object, so a change to it
    // affects both.
    PlantBossData_3::GetterArmAttackData = Attack(5, {.ControlDuration = 2});
}

// This form has no second health section and no spell card, and it uses none of the shared pools,
// so it does not depend on `FillBossBullets`.
void FillFirstForm() {
    // Seven thorns per start, thrown with strong noise. The pool stands outside the row because
    // its end sound can't be given in `BulletsRow`.
    auto thorns = Falling(1, "Bullet3", "BulletEnd3", {.MaxCount = 20, .Take = 3, .Rotating = Fletching});
    thorns->BulletEndSfx = "event:/Monster/PlantBoss/PhaseI/Shoot3BulletEnd";
    // `Shoot2` has its rate written as 1 / 0.35, which means a pair of bullets every 0.35 seconds,
    // about 2.9 pairs per second. At speed 2.5 a bullet covers its `MaxDistance` of 5 in two
    // seconds. `Melee` and `Melee3` have no cooldown, so they remain when all the others are
    // waiting.
    List::PlantBoss.Set({
        .Name = kBossName,
        .HealthSection = {3000},
        .FormationPositon = Zombie,
        .MovingSpeed = 1.6f,
        .Actions = {ClipAction("Melee", "Melee_Range", {}, {Melee("Melee_callback", 12)}),
                    ClipAction("Melee2", "Melee2_Range", {.Cooldown = 5}, {Melee("Melee2_callback", 12)}),
                    ClipAction("Melee3", "Melee3_Range", {}, {Melee("Melee3_callback", 12)}),
                    ClipAction("DashAttack", "DashAttack_Range", {.Cooldown = 5},
                               {Dash("DashAttack_callback", 15, 1.5f)}),
                    ClipAction("Shoot3", "Shoot3_Range", {.Cooldown = 3},
                               {Shoot("Shoot3_callback",
                                      Shots(0, Lob({.Count = 7, .UpForce = 2, .Noise = 1.5f}), thorns))}),
                    ClipAction("Shoot2", "Shoot2_Range", {.Cooldown = 4},
                               {Shoot("Shoot2_callback",
                                      Shots(1 / 0.35f, Aim({.Count = 2, .Speed = 2.5f, .NoiseDegree = 30}),
                                            Bullets("Bullet2", "BulletEnd2",
                                                    {.DamageToShield = 10,
                                                     .MaxCount = 40,
                                                     .Rotating = Constant,
                                                     .MaxDistance = 5})))}),
                    ClipAction("Shoot1", "Shoot1_Range", {.Cooldown = 4},
                               {Shoot("Shoot1_callback", Shots(10, Aim({.Speed = 6}),
                                                               Bullets("Bullet1", "BulletEnd1",
                                                                       {.DamageToShield = 10,
                                                                        .MaxCount = 20,
                                                                        .Rotating = Constant})))})},
    });
}

// --- The second form ---

std::vector<std::shared_ptr<SpellCardData>> DrillCard() {
    // Read when the card is built, so the pool must exist by then.
    const auto& bullets = PlantBoss2::PlantBossBulletLinner;
    // Five bullets per volley and ten volleys per second make 50 bullets per second. The pattern
    // changes over time through `TimeScalar`; the drill form's `spiral` differs in its last
    // argument, 2 instead of 10.
    auto wheel = Aim<BulletEmitPatternConstantOverTime>({.Count = 5, .Speed = 0.6f, .Angle = 360});
    wheel->TimeScalar = OverTime(0, 10, 10);
    // Three callbacks share the part `Root/SpellCardFinalBullet`, so the finale starts as a whole:
    // two rings and the shaking camera. The ring of 20 starts slower, at 0.3, but accelerates and
    // so passes the ring of 10, which stays at 0.7. The faster growing ring has a pool of its own
    // with another bullet.
    return {New<SpellCardData>(SpellCardKind{
        .animationsData = {{"SpellCard"}},
        .OnEnableToCallbacks =
            {Melee("Root/Drill", 10), Shoot("Root/SpellCardBulletEmitter", Shots(10, wheel, bullets)),
             Shoot("Root/SpellCardFinalBullet",
                   Shots(0, Towards({1, 0}, {.Count = 20, .Speed = 0.3f, .Angle = 360, .Acceleration = 1}),
                         Bullets("Bullet2", "BulletEnd2",
                                 {.Damage = 5, .DamageToShield = 8, .MaxCount = 30, .Rotating = Constant}))),
             Shoot("Root/SpellCardFinalBullet",
                   Shots(0, Towards({1, 0}, {.Count = 10, .Speed = 0.7f, .Angle = 360}), bullets)),
             Blink("SepllCardTeleport"), Shake("Root/SpellCardFinalBullet", "CameraShakeExplode")},
        .ToCenterDelay = New<ToCenterDelay>(1, "Idle")})};
}

void FillDrillForm() {
    const auto& bullets = PlantBoss2::PlantBossBulletLinner;
    // Fired 60 times per second with five bullets each, this gives 300 bullets per second, by far
    // the densest use of the shared pool.
    auto spiral = Aim<BulletEmitPatternConstantOverTime>({.Count = 5, .Speed = 0.7f, .Angle = 360});
    spiral->TimeScalar = OverTime(0, 10, 2);
    // `DrillShoot` is one part with two callbacks: the boss dashes, slowly at first and then
    // faster through `LocalAcceleration`, and fires the spiral on the way. `JampDrill` has no
    // range and can begin anywhere, as it teleports; its cooldown of 10 keeps it from filling the
    // fight. `DrillCard` is passed without being called.
    List::PlantBoss_2.Set({
        .Name = kBossName,
        .HealthSection = {3000, 100},
        .MovingMethodData = Walks(3),
        .WillUpdateEvenOutOfRange = true,
        .Actions =
            {ClipAction(
                 "Shoot", "Shoot_Range", {},
                 {Shoot("Shoot", Shots(0, Aim({.Count = 4, .Speed = 2, .Angle = 40, .VerticalsAngleMax = 45}),
                                       bullets)),
                  Shoot("FinalShoot", Shots(0, Aim({.Count = 30, .Speed = 1, .Angle = 360}), bullets))}),
             ClipAction(
                 "Trample", "Trample_Range", {.Cooldown = 3},
                 {Melee("TrumpleAttackTrigger", 15), Shake("TrumpleAttackTrigger", "CameraShakeExplode")}),
             ClipAction("Slash", "Slash_Range", {.Cooldown = 3}, {Melee("SlashAttackTrigger", 15)}),
             ClipAction("JampDrill", "", {.Cooldown = 10},
                        {Melee("Drill", 15), Blink("Teleport"), Shake("Debris", "CameraShakeExplode")}),
             ClipAction("DrillShoot", "DrillShoot_Range", {.Cooldown = 10},
                        {Dash("DrillShoot", 10, 1, {.LocalAcceleration = {5, 0}}),
                         Shoot("DrillShoot", Shots(60, spiral, bullets))})},
        .SpellCards = DrillCard,
        .SpellCardBackgroundFx = "PlantBoss 2",
        .SpellCardBgm = kBossMusic,
    });
}

// --- The third form ---

std::vector<std::shared_ptr<SpellCardData>> ArmsCard() {
    using Arms = PlantBossData_3;
    const auto upwards = Aim({.Speed = 5, .VerticalsAngleMax = 10});
    // The angle separates the two layers of the storm: 360 for the debris at the back, 0 for the
    // debris at the front. Both start upwards with 10 degrees of noise.
    const auto storm = [](int angle) {
        return Towards({0, 1}, {.Speed = 1.5f, .Angle = angle, .NoiseDegree = 10});
    };
    // The direction hardly matters here, since 360 degrees of noise scatter the pieces all around.
    const auto burst = Towards({1, 0}, {.Speed = 1, .NoiseDegree = 360});
    // Begins with the opening clip alone; the loops are appended below, so that they follow it.
    // The callbacks are tied to parts of the body, and the clips decide which of them are on at a
    // given moment.
    auto card = New<SpellCardData>(SpellCardKind{
        .animationsData = {{"DaiSeitsuSamOroshi"}},
        .OnEnableToCallbacks = {Melee("Root/HandFront/SpellCardShoot", 5),
                                Shoot("Hurrican/Rotator/ShooterBack",
                                      Shots(30, storm(360), Arms::StormDebrisBack)),
                                Shoot("Hurrican/Rotator/Shooter", Shots(30, storm(0), Arms::StormDebris)),
                                Shoot("SpellArmNodeShooter", Shots(20, upwards, Arms::ArmBullet)),
                                Shoot("SpellArmNodeShooter2", Shots(20, upwards, Arms::ArmBulletBack)),
                                Shoot("Root/HandFront/SpellCardFall", Shots(30, burst, Arms::StormDebris)),
                                Shoot("Root/HandBack/SpellCardFall (1)",
                                      Shots(30, burst, Arms::StormDebrisBack))},
        .ToCenterDelay = New<ToCenterDelay>(2)});
    // The second value is the speed of the clip, so at 0.5 it takes twice its normal time. The
    // storm thus starts slowly and gains speed with each pass.
    for (float speed : {0.5f, 0.6f, 0.7f}) {
        card->animationsData.push_back({"SpellCardLoop", speed});
    }
    // Continues the same rise from 0.8 to 1.3 with the other clip. Together with the opening clip
    // the card has 1 + 3 + 6 = 10 clips.
    for (float speed : {0.8f, 0.9f, 1.0f, 1.1f, 1.2f, 1.3f}) {
        card->animationsData.push_back({"SpellCardLoopFall", speed});
    }
    return {card};
}

void FillArmsForm() {
    std::vector<Callback> missiles;
    float speed = 5;
    // Each gun fires one missile upwards, all from the same pool. The speeds fall from 5 to 2.5 in
    // steps of 0.5, so the missiles spread out in height before they turn towards the hero.
    for (const char* gun : {"Missiles/Gunpoint", "Missiles/Gunpoint (1)", "Missiles/Gunpoint (2)",
                            "Missiles/Gunpoint (3)", "Missiles/Gunpoint (4)", "Missiles/Gunpoint (5)"}) {
        missiles.push_back(
            Shoot(gun, Shots(0, Towards({0, 1}, {.Speed = speed}), PlantBossData_3::CaneMissile)));
        // Lowered after use, so that the first gun gets the full 5.
        speed -= 0.5f;
    }
    auto arms = New<Getter3Arms>();
    // Each pair connects a shoulder with its hand. The hand paths are also the start of the paths
    // in `GetterArm` and in the spell card, so a renamed hand in the template has to be changed in
    // all these places.
    arms->Hands = {{"Root/Body/ShoulderFront", "Root/HandFront"},
                   {"Root/Body/ShoulderBack", "Root/HandBack"}};
    arms->PrefabNode = "ArmNode";
    // These two refer to the static members, which must be filled by now: the callbacks below copy
    // the pointers as they are at this moment, and a null would stay in them.
    const auto& grip = PlantBossData_3::GetterArmAttackData;
    const auto& radishes = PlantBossData_3::RadishBullets;
    // `Shoot` fires one radish and ends with a fan of three from the same pool. `MissielLaunch`
    // has no range, so it can begin at any distance, held back by its cooldown of 10.
    List::PlantBoss_3.Set({
        .Name = kBossName,
        .HealthSection = {3000, 300},
        .MovingSpeed = 1,
        .Delegates = {arms},
        .Actions = {ClipAction(
                        "Shoot", "Shoot_Range", {.Cooldown = 10},
                        {Shoot("CannonShoot", Shots(0, Aim({.Speed = 3, .VerticalsAngleMax = 30}), radishes)),
                         Shoot("CannonShoot_Final",
                               Shots(0, Aim({.Count = 3, .Angle = 90, .VerticalsAngleMax = 30}), radishes))}),
                    ClipAction("Ram", "Ram_Range", {.Cooldown = 5}, {Dash("RamAttack", 10, 3)}),
                    ClipAction("MissielLaunch", "", {.Cooldown = 10}, missiles),
                    ClipAction("GetterArm", "GetterArm_Range", {.Cooldown = 5},
                               {Melee("Root/HandFront/AttackTrigger", grip),
                                Melee("Root/HandBack/AttackTrigger", grip)})},
        .SpellCards = ArmsCard,
        .SpellCardBackgroundFx = "PlantBoss 3",
        .SpellCardBgm = kBossMusic,
    });
}

// --- The last form: it does nothing but its spell card ---

std::shared_ptr<BulletEmitter2> Spirals(int turn, int damage, int damageToShield, const char* sound) {
    // A positive `turn` and a negative one make the rays rotate in opposite directions. The damage
    // is a parameter because the two spirals of the card differ in it.
    auto bullets = Bullets<BulletHellManagerRotatingRay>(
        "BulletOrange", "BulletEnd2",
        {.Damage = damage, .DamageToShield = damageToShield, .Rotating = Fletching});
    bullets->Acceleration = 0.2f;
    bullets->RotatingDegree = static_cast<float>(turn);
    // Twice per second, 8 slow bullets all around: 16 per second for each spiral.
    return Shots(2, Aim({.Count = 8, .Speed = 0.1f, .Angle = 360, .Sfx = sound}), bullets);
}

std::vector<std::shared_ptr<SpellCardData>> BeamCard() {
    // Turns the part that carries the beam. The rate is low on purpose of play: a hero who keeps
    // moving can stay ahead of it.
    auto eye = New<RotateTowardHero>("Root/[RotatingRoot]");
    eye->AnglePerSeconds = 2;
    // The two spirals turn by 20 and -20, so their bullets cross. Only the second has a sound, and
    // both start on the same part, so it is heard once per volley and not twice.
    auto card = New<SpellCardData>(SpellCardKind{
        .animationsData = {{"GetterBeammmmmmMu"}},
        .OnEnableToCallbacks =
            {Shoot("Root/Shoot", Spirals(20, 10, 10, "")),
             Shoot("Root/Shoot", Spirals(-20, 5, 7, "event:/Monster/PlantBoss/PhaseFinal/SpellcardBarrage")),
             Melee("Root/[RotatingRoot]/Beam", Attack(20, {.DamageToShield = 20})), eye},
        .ToCenterDelay = New<ToCenterDelay>(2),
        .DontMove = true});
    // `resize` counts the clip that is already there: the opening clip stays first and 11 loops
    // are added, which makes 12.
    card->animationsData.resize(12, {"BeammmmMuuuuuLoop"});
    // The closing clips have to come after the loops, and bring the total to 14.
    card->animationsData.insert(card->animationsData.end(), {{"Recover"}, {"Idle"}});
    return {card};
}

void FillLastForm() {
    // The first health number is 1 where the other forms have 3000, so nearly all of this form's
    // health is in the 200 beside it. No actions are given, and it moves only when it can act.
    List::PlantBoss_1.Set({
        .Name = kBossName,
        .HealthSection = {1, 200},
        .MovingMethodData = Floats(2, {.OnlyMoveWhenCanAct = true, .DieToFall = true}),
        .SpellCards = BeamCard,
        .SpellCardBackgroundFx = "PlantBoss 2",
        .SpellCardBgm = kBossMusic,
    });
}

}  // namespace

void FillPlants() {
    FillFruit();
    FillVegetables();
    // Has to stay before `FillDrillForm` and `FillArmsForm`, which copy the pointers to the pools.
    // The ordinary plants and the first form don't use them.
    FillBossBullets();
    FillFirstForm();
    FillDrillForm();
    FillArmsForm();
    FillLastForm();
}

}  // namespace pellorin
