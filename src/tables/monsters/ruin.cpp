/*
 * Fills the table rows of the ruin monsters: FillRuin runs three helpers, and each helper passes
 * finished data to Set on its rows in List. A row joins health and movement with actions, and an
 * action ties an animation clip and a range to callbacks that hit, dash, blink or shoot. A shot is
 * built from the inside out: a bullet pool goes with an aiming pattern into Shots, and the
 * resulting emitter goes into Shoot under a path. The cleric's row takes the function ClericCards
 * instead of finished cards, so those are built by a later call.
 */
#include "bullets/cleric_cards.h"
#include "tables/monsters/monster_rows.h"

// The monsters of the deep ruins, and the cleric who rules there.
namespace pellorin {
namespace {

using enum FormationPositon;
using enum Rotating;

// Designated initializers must keep the order in which the row type declares its fields, so a new
// field goes in its declared place and not simply at the end. A field that is left out keeps its
// default: the climber sets no Jump, while the other three rows here do.
void FillRunners() {
    List::Ruin_WallClimber.Set({
        .HealthSection = {700},
        .MovingSpeed = 2.3f,
        .MovingMethodData = Climbs(1.2f, 0.25f),
        .ToDrops3 = {&Food::ScreamingShard},
        .CanDownThrough = true,
        .Actions = {ClipAction("Melee", "Melee_Range", {.IgnoreMaxActing = true},
                               {Melee("Melee_callback", 15)})},
    });
    // The Melee carries the 15 of this attack, while the Dash passes 0 in that place and adds
    // movement at speed 2. They sit on different paths, so the lunge and the hit can come at
    // different moments of one clip.
    List::Ruin_Runner.Set({
        .HealthSection = {3500},
        .MovingSpeed = 1.1f,
        .ToDrops3 = {&Food::ScreamingShard},
        .Jump = {"Jump_callback", 5},
        .CanDownThrough = true,
        .Actions = {ClipAction("Melee", "Melee_Range", {.Cooldown = 2, .IgnoreMaxActing = true},
                               {Melee("Melee_callback", 15), Dash("Dash_callback", 0, 2)})},
    });
    // Backward belongs to FormationPositon and Fletching to Rotating; the two using enum lines at
    // the top are what lets the rows write them without a prefix.
    List::Ruin_Snacher.Set({
        .HealthSection = {1500},
        .FormationPositon = Backward,
        .MovingSpeed = 0.7f,
        .ToDrops3 = {&Food::ScreamingShard},
        .Jump = {"Jump_callback", 5},
        .CanDownThrough = true,
        .Actions = {ClipAction(
            "Shoot", "Shoot_Range", {.Cooldown = 2, .IgnoreMaxActing = true},
            {Shoot("Shoot_callback",
                   Shots(0, Lob({.UpForce = 3, .Speed = 1.5f, .IsAwlaysAimingHero = false}),
                         Falling(1, "Arrow", "Explode", {.MaxCount = 10, .Rotating = Fletching})))})},
    });

    // Built ahead of the row because its names are set after construction, which can't be done
    // inside the braces of Set. The Hook action below receives this pointer.
    auto hook = New<LaunchPullingChain>("Hook_callback");
    hook->ChainBreakFx = "ChainNodeBreakFx";
    hook->ChaineNode = "BoneChain";
    // The melee hit passes a full Attack instead of a plain number, since it needs ControlDuration
    // besides its 20.
    List::Ruin_Grabber.Set({
        .HealthSection = {4000},
        .FormationPositon = Zombie,
        .MovingSpeed = 1.3f,
        .ToDrops3 = {&Food::ScreamingShard},
        .Jump = {"Jump_callback", 5},
        .CanDownThrough = true,
        .Actions = {ClipAction("Melee", "Melee_Range", {.Cooldown = 1, .IgnoreMaxActing = true},
                               {Melee("Melee_callback", Attack(20, {.ControlDuration = 1}))}),
                    ClipAction("Hook", "Hook_Range", {.Cooldown = 2, .IgnoreMaxActing = true}, {hook})},
    });
}

// These four rows move through Floats and set neither MovingSpeed nor Jump nor CanDownThrough,
// unlike the three rows above that walk and jump.
void FillFlyers() {
    // One shot spreads 15 bullets over the full 360 degrees, and NoiseDegree 2 keeps the ring from
    // being perfectly even.
    List::Ruin_Child.Set({
        .HealthSection = {600},
        .FormationPositon = Zombie,
        .MovingMethodData = Always(Floats(1.8f)),
        .SkippingNodes = 3,
        .ToDrops3 = {&Food::ScreamingShard},
        .IsMeat = false,
        .Actions = {ClipAction(
            "Shoot", "Shoot_Range", {.IgnoreMaxActing = true},
            {Shoot("Shoot_callback",
                   Shots(0, Aim({.Count = 15, .Speed = 0.6f, .Angle = 360, .NoiseDegree = 2}),
                         Bullets("Bullet", "BulletEnd",
                                 {.Damage = 12, .Rotating = Constant, .WillCollide = false})))})},
    });
    // Damage is given in two places: 12 on the Spike entry, which belongs to no action, and 15 on
    // the bullets of Cast. MaxCount 100 covers three full rings of 30, which makes 90, but not a
    // fourth.
    List::Ruin_PillarOfPeace.Set({
        .HealthSection = {5200},
        .MovingMethodData = Floats(3.1f),
        .ToDrops3 = {&Food::VileBloodCore},
        .IsMeat = false,
        .Spikes = {{"Spike", Attack(12)}},
        .Actions = {ClipAction(
            "Cast", "Cast_Range", {.Cooldown = 5},
            {Shoot(
                "Cast_callback",
                Shots(
                    0, Aim({.Count = 30, .Speed = 2, .Angle = 360}),
                    Bullets("Bullet", "BulletEnd",
                            {.Damage = 15, .MaxCount = 100, .Rotating = Constant, .WillCollide = false})))})},
    });
    // Melee and ResumeMoving share the path OpenWingAttack, so the monster gets its movement back
    // at the moment of the hit. The Blink has a path of its own; renaming one of the shared paths
    // alone would pull the hit and the movement apart.
    List::Ruin_Angel.Set({
        .HealthSection = {2500},
        .FormationPositon = Backward,
        .MovingMethodData = Floats(1.5f),
        .ToDrops3 = {&Food::ScreamingShard},
        .Actions = {ClipAction("OpenWing", "OpenWing_Range", {.Cooldown = 3},
                               {Blink("OpenWing_callback", {-0.1f, 0.5f}), Melee("OpenWingAttack", 12),
                                New<ResumeMoving>("OpenWingAttack")})},
    });
    // The bullets leave almost at rest, at speed 0.1, and get their real speed from Acceleration
    // 3.
    List::Ruin_MatterReshaper.Set({
        .HealthSection = {3500},
        .FormationPositon = Backward,
        .MovingMethodData = Floats(1.5f),
        .ToDrops3 = {&Food::VileBlood},
        .Actions = {ClipAction(
            "Shoot", "Shoot_Range", {.Cooldown = 3, .IgnoreMaxActing = true},
            {Shoot(
                "Shoot_callback",
                Shots(
                    6, Aim({.Speed = 0.1f, .NoiseDegree = 1, .VerticalsAngleMax = 180, .Acceleration = 3}),
                    Bullets("Bullet", "BulletEnd",
                            {.Damage = 16, .MaxCount = 30, .Rotating = Constant, .WillCollide = false})))})},
    });
}

// --- The cleric ---

std::shared_ptr<BulletHellManager> Drips(int take) {
    // Take is the one setting that differs between users: the first spell card passes 1, and the
    // cleric's two throws pass 0.
    auto drips = Bullets("BulletDrip", "BulletEnd", {.Take = take, .Rotating = Fletching});
    // This offset sits on the pool, apart from the angles in Aim, so it holds for whatever pattern
    // the pool is combined with.
    drips->AngleOffset = 90;
    return drips;
}

std::shared_ptr<BulletHellManager> Skulls() {
    auto skulls = Bullets("FloatingSkull", "BulletEnd", {.Damage = 16, .Rotating = Fletching});
    skulls->AngleOffset = 90;
    // Goes through the AttackData that Bullets has made for the row's damage of 16, so it has to
    // come after that call.
    skulls->AttackData->ControlDuration = 1.5f;
    return skulls;
}

// Changes the emitter that it is given and returns the same pointer, so that it can wrap a Shots
// call in place. Pass it a fresh emitter, as the callers here do; a shared one would be renamed
// for its other users too.
std::shared_ptr<BulletEmitter2> Named(const char* name, std::shared_ptr<BulletEmitter2> shots) {
    shots->BulletName = name;
    return shots;
}

// Used by the skulls of the spell cards and by those of the ordinary actions, so both carry an
// identical BulletName.
constexpr const char* kSkull = "骷髏";

// The boss's three spell cards: drops and spikes, rays and skulls, and bites on every second cell of a grid.
std::vector<std::shared_ptr<SpellCardData>> ClericCards() {
    // The arguments are what varies between the three volleys of the first card. The cast is there
    // because C++ counts an int variable put into a braced float as narrowing, while a literal
    // such as the 4 in the skulls below converts without one. These drops get no BulletName,
    // unlike those in FillCleric.
    const auto drops = [](int count, int angle, int acceleration) {
        return Shots(0,
                     Aim({.Count = count,
                          .Speed = 0.5f,
                          .Angle = angle,
                          .VerticalsAngleMax = 360,
                          .Acceleration = static_cast<float>(acceleration)}),
                     Drips(1));
    };
    // A lambda and not a single object, so the second and the third card get separate callbacks,
    // emitters and pools.
    const auto skulls = [] {
        return Shoot(
            "CircularSkull_callback",
            Named(
                kSkull,
                Shots(
                    0,
                    Aim({.Count = 7, .Speed = 1, .Angle = 360, .VerticalsAngleMax = 360, .Acceleration = 4}),
                    Skulls())));
    };
    // One object shared by the three cards: a change to it reaches them all.
    const auto toCenter = New<ToCenterDelay>(2, "BackToCenter");
    // The volleys grow with the callback number: 3 drops over 45 degrees, then 6 and 9 over a full
    // circle with a higher acceleration. This card sets no MinDurationInSeconds, while the other
    // two set 25 and 30.
    auto first = New<SpellCardData>(
        SpellCardKind{.animationsData = {{"SpellCard1_1"}, {"SpellCard1_2"}, {"SpellCard1_3"}},
                      .OnEnableToCallbacks = {Shoot("SpellCard_1_callback", drops(3, 45, 4)),
                                              Shoot("SpellCard_1_callback2", drops(6, 360, 7)),
                                              Shoot("SpellCard_1_callback3", drops(9, 360, 7))},
                      .Updators = {New<RuinClericSpellCard_EmergingSpike>()},
                      .ToCenterDelay = toCenter});
    // The first two laser paths are also used by the Laser actions in FillCleric, with the same
    // damage of 20; keep the numbers in step if a laser should hurt equally in and out of a card.
    auto second = New<SpellCardData>(SpellCardKind{
        .animationsData = {{"SpellCard2_1"}},
        .OnEnableToCallbacks = {Melee("Laser_callback", 20), Melee("Laser_callback_2", 20),
                                Melee("Laser_callback_3", 20), Melee("Laser_callback_4", 20), skulls()},
        .MinDurationInSeconds = 25,
        .ToCenterDelay = toCenter});
    // The bites come from the updator and not from a callback; the callback list holds just the
    // ring of skulls.
    auto third = New<SpellCardData>(SpellCardKind{.animationsData = {{"SpellCard3_1"}},
                                                  .OnEnableToCallbacks = {skulls()},
                                                  .Updators = {New<RuinClericSpellCard_FullScreenBite>()},
                                                  .MinDurationInSeconds = 30,
                                                  .ToCenterDelay = toCenter});
    return {first, second, third};
}

// The ordinary actions share Global_Range, so cooldown, weight and condition tell them apart. Both
// numbers climb together, from weight 2 with cooldown 11 for SkullGun to weight 5 with cooldown 17
// for Bite.
void FillCleric() {
    const char* const skull = kSkull;
    const char* const drop = "血滴";
    // Called twice below, for the left and the right gun, so each side has its own emitter and
    // pool. Capturing by reference is fine because the lambda doesn't outlive this function.
    const auto skullGun = [&] {
        return Named(skull, Shots(0, Aim({.Speed = 2, .Acceleration = 5}), Skulls()));
    };
    const auto beam = [](const char* path) { return Melee(path, 20); };
    // Makes a new condition per action. Both lasers pass 1 and the bite passes 2, which orders
    // them by the progress of the spell cards.
    const auto fromCard = [](int card) { return New<SpellStepIsAbove>(card); };
    // HealthSection holds six values, a large one and a small one in turn, which gives one pair
    // for each of the three cards from ClericCards. Change the two together.
    List::Ruin_Cleric.Set({
        .Name = "天啟寶寶",
        .HealthSection = {15000, 800, 10500, 900, 7500, 1000},
        .MovingMethodData = Floats(1.6f, {.Offset = {0, 0.03f}}),
        .IsMeat = false,
        .WillUpdateEvenOutOfRange = true,
        .Actions = {ClipAction(
                        "Throw_L", "Global_Range", {.Cooldown = 6, .IgnoreMaxActing = true},
                        {Shoot(
                            "Throw_L_callback",
                            Named(drop,
                                  Shots(0, Aim({.Speed = 0.7f, .VerticalsAngleMax = 360, .Acceleration = 6}),
                                        Drips(0))))}),
                    ClipAction("Throw_R", "Global_Range", {.Cooldown = 6, .IgnoreMaxActing = true},
                               {Shoot("Throw_R_callback", Named(drop, Shots(0,
                                                                            Aim({.Count = 5,
                                                                                 .Speed = 0.1f,
                                                                                 .Angle = 360,
                                                                                 .NoiseDegree = 3,
                                                                                 .VerticalsAngleMax = 360,
                                                                                 .Acceleration = 8}),
                                                                            Drips(0))))}),
                    ClipAction("CircularSkull", "Global_Range", {.Cooldown = 6, .IgnoreMaxActing = true},
                               {Shoot("CircularSkull_callback",
                                      Named(skull, Shots(0,
                                                         Aim({.Count = 7,
                                                              .Speed = 2,
                                                              .Angle = 360,
                                                              .VerticalsAngleMax = 360,
                                                              .Acceleration = 5}),
                                                         Skulls())))}),
                    ClipAction(
                        "SkullGun", "Global_Range", {.Weight = 2, .Cooldown = 11, .IgnoreMaxActing = true},
                        {Shoot("SkullGun_L_callback", skullGun()), Shoot("SkullGun_R_callback", skullGun())}),
                    ClipAction(
                        "Laser_Single", "Global_Range",
                        {.Weight = 3, .Cooldown = 13, .IgnoreMaxActing = true, .Condition = fromCard(1)},
                        {beam("Laser_callback")}),
                    ClipAction(
                        "Laser", "Global_Range",
                        {.Weight = 4, .Cooldown = 15, .IgnoreMaxActing = true, .Condition = fromCard(1)},
                        {beam("Laser_callback"), beam("Laser_callback_2")}),
                    ClipAction(
                        "Bite", "Global_Range",
                        {.Weight = 5, .Cooldown = 17, .IgnoreMaxActing = true, .Condition = fromCard(2)},
                        {FxAtHero("Bite_callback", "BulletBite", Attack(23))})},
        .SpellCards = ClericCards,
        .SpellCardBackgroundFx = "CancerMonsters_2",
        .SpellCardBgm = "event:/BGM/_Chpt03_2_BossRoom_SoulWallCrack_RuinClericSpellCard",
    });
}

}  // namespace

// The helpers fill separate rows and don't read each other's, so their order is free.
void FillRuin() {
    FillRunners();
    FillFlyers();
    FillCleric();
}

}  // namespace pellorin
