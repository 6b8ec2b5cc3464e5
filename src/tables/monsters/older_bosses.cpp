/*
 * Fills the table entries of four bosses and a few small test monsters. Each function passes one
 * row to `Set`; fields that a row leaves out keep their defaults. Spell cards are given as
 * functions and not as finished lists, because `CardsOf` reads the boss's own `Sections`, and
 * those are not stored yet while the argument of `Set` is being evaluated. Three of the bosses use
 * `CardsOf`, and the fourth builds its single card by hand.
 */
#include "bullets/floor_laser.h"
#include "bullets/grill_bullets.h"
#include "bullets/grill_guns.h"
#include "bullets/shawama_spells.h"
#include "bullets/straight_shot.h"
#include "bullets/vine_golem_spells.h"
#include "bullets/wancai_spells.h"
#include "tables/monsters/monster_rows.h"

// Bosses in the older format, whose attack clips are numbered ("Melee_0"), and monsters for experiments.
namespace pellorin {
namespace {

using enum FormationPositon;

// Creates the spell cards of a boss. Each element of `clips` has the clips of one spell card, which repeat.
// `boss.Sections` contains how long each spell card lasts at least. It begins with the last section of the
// fight, and every second section is a spell card.
using Clips = std::vector<SpellCardAnimationData>;
// The first element of `clips` is the first card of the fight, while `Sections` runs backwards, so
// the lookup counts from the end. With six sections, card 1 reads index 6 - 2 = 4, card 2 index 2
// and card 3 index 0. A new card is therefore added at the end of `clips`, but its two sections at
// the front of `Sections`.
std::vector<std::shared_ptr<SpellCardData>> CardsOf(const MonsterData2& boss,
                                                    const std::vector<Clips>& clips) {
    std::vector<std::shared_ptr<SpellCardData>> cards;
    for (const Clips& loop : clips) {
        cards.push_back(New<SpellCardData>(SpellCardKind{.animationsData = loop}));
        // Counted after `push_back`, so the card just added is included and the first one gives 2.
        const size_t fought = 2 * cards.size();
        // The comparison must come before the subtraction: both numbers are unsigned, and a boss
        // with fewer sections than the cards need would otherwise wrap to a huge index. Such a
        // card gets 0 here.
        const int seconds =
            fought <= boss.Sections.size() ? boss.Sections[boss.Sections.size() - fought].MinDuration : 0;
        // 0 means that no duration is given, and the card keeps the default of `SpellCardData`.
        if (seconds > 0) {
            cards.back()->MinDurationInSeconds = seconds;
        }
    }
    return cards;
}

void FillVineGolem() {
    // The fight starts at {1000} and ends at {100, 20}. The three sections with two numbers belong
    // to the three spell cards, so `SpellCard_0` takes its duration from {130, 20}.
    List::VineGolemEx.Set({
        .Name = "大藤蔓",
        .WillUpdateEvenOutOfRange = true,
        .Delegates = {New<VineGolemParts>()},
        .Sections = {{100, 20}, {500}, {160, 20}, {800}, {130, 20}, {1000}},
        .MeleeDamages = {20, 30, 40},
        .Dashes = {{.Damage = 20, .SpeedForward = 5}, {.Damage = 30, .SpeedForward = 5}},
        .ShootOneceDatas = {New<VineGolemShoot0>(), New<VineGolemShoot1>()},
        .SpellCards =
            [] {
                // The braces are nested by card, then by clip: here each card has a single clip.
                return CardsOf(List::VineGolemEx, {{{"SpellCard_0"}}, {{"SpellCard_1"}}, {{"SpellCard_2"}}});
            },
    });
}

void FillWangCai() {
    List::WangCaiEx.Set({
        .Name = "旺財",
        .HealthSection = {1000, 100, 900, 50, 800, 100},
        .WillUpdateEvenOutOfRange = true,
        .Delegates = {New<WanCaiParts>()},
        .MoviingMethodDep = MovingMethod_Dep::Static,
        .Dashes = {{.Damage = 30, .SpeedForward = 7},
                   {.Damage = 30, .SpeedForward = 7, .SpeedUpward = 3, .StopX = true}},
        .CustomActions = {New<TelportToHeroFront>(), New<WanCaiMove>(), New<WanCaiMove>()},
        .TachieIndex = TachieIndex::WanCai,
        .SpellCards =
            [] {
                // The number after a clip's name is its speed. The loop plays three times, each
                // time a little faster, between one start and one end clip. The second and third
                // cards both use this list, and each gets its own copy.
                const Clips slash{{"SpellCard_Slash_Start"},      {"SpellCard_Slash_Loop"},
                                  {"SpellCard_Slash_Loop", 1.1f}, {"SpellCard_Slash_Loop", 1.2f},
                                  {"SpellCard_Slash_End"},        {"Idle"}};
                return CardsOf(List::WangCaiEx,
                               {{{"SpellCard_0"}, {"SpellCard_0", 1.1f}, {"SpellCard_0", 1.2f}, {"Idle"}},
                                slash,
                                slash});
            },
    });
}

void FillShawama() {
    // The clip names skip a number, but `CardsOf` goes by position: `SpellCard_3` is the third
    // card and reads index 0, {500, 20}. `Spawns` holds addresses of static variables, which are
    // valid whether or not those monsters have been set already.
    List::Shawama.Set({
        .Name = "沙威瑪",
        .FormationPositon = Backward,
        .MovingMethodData = New<DontMove>(),
        .Delegates = {New<ShawamaParts>()},
        .Sections = {{500, 20}, {3000}, {400, 20}, {3500}, {300, 10}, {4000}},
        .MeleeDamages = {30, 40},
        .ShootOneceDatas = {New<ShawamaShootDataCast>(300), New<ShawamaSpittDataCast>(30)},
        .Spawns = {{10, &List::NewTypeCrawler}, {7, &List::NewTypePolyp}},
        .IsBoss = true,
        .SpellCards =
            [] { return CardsOf(List::Shawama, {{{"SpellCard_0"}}, {{"SpellCard_1"}}, {{"SpellCard_3"}}}); },
        .SpellCardBackgroundFx = "SpellCardShawama",
    });
}

void FillGrill() {
    auto catcher = Effect("FlyCatcher");
    // Without this line the effect would keep the zero damage that `Effect` gives it.
    catcher->AttackData = Attack(10);
    // The vector holds pointers to the base type, so that steps of different types can follow each
    // other in one timeline. Their order here is their order in the attack.
    const std::vector<std::shared_ptr<TimelineNode>> flight{
        New<StartToLeft>(4), New<ToRight>(3), New<ToLeft>(3), New<ToCenter>(2), New<EmitOdds>(2)};
    const std::vector<std::shared_ptr<TimelineNode>> charge{New<BossGrillCharging>(7),
                                                            New<BossGrillChargedShot>(3)};
    // Among the clip actions, `Melee_Slash` and `MachineGun` name a range; the others pass an
    // empty one and can begin anywhere.
    List::BossGrillEx.Set({
        .Name = "森林之王",
        .HealthSection = {3000, 300},
        .MovingMethodData = New<Floating>(),
        .WillUpdateEvenOutOfRange = true,
        .Actions = {ClipAction(
                        "Melee_Slash", "Melee_0_Range", {},
                        {Melee("[Keyed]Melee1TriggerAttack", 10), Melee("[Keyed]Melee2TriggerAttack", 20)}),
                    ClipAction("FireOrb", "", {}, {New<BossGrillFireOrb>("[FireOrbKeyed]")}),
                    ClipAction("MachineGun", "MachineGunRange", {},
                               {New<BossGrillMachineGun>("HandRotationRoot/Gunpoint/[Keyd]Shoot (1)")}),
                    ClipAction(
                        "SummonCatcher", "", {},
                        {New<SummonFxAtGround_AlignToHeroX>("[Keyed]OnEnablToSummonFlyCatcher", catcher)}),
                    ClipAction("HellBurst", "", {}, {New<HellBurst>("[Keyed]HellBurst")}),
                    New<TimelineAction>(std::vector<std::string>{"ChargeGunStart", "ChargeGunLoop"}, charge),
                    ClipAction("LaserGroundFire", "", {}, {New<LaserLeftToRight>("[LaserFirer]LaserGroup")}),
                    ClipAction("TelportAttack", "", {},
                               {Blink("[Keyed]OnEnableToTelport"), New<ResumeMoving>("[Keyed]FollowToHero")}),
                    New<TimelineAction>(std::vector<std::string>{"Utsuho"}, flight)},
        .TachieIndex = TachieIndex::Grill,
        .SpellCards =
            [] {
                // Built without `CardsOf`, which fills in clips but no callbacks. This card needs
                // a `HellBurst` of its own, at the same path as the one in the action, and it
                // keeps the default minimum duration.
                return std::vector{New<SpellCardData>(
                    SpellCardKind{.animationsData = {{"SpellCard_HellBurst"}},
                                  .OnEnableToCallbacks = {New<HellBurst>("[Keyed]HellBurst")}})};
            },
    });
}

void FillExamples() {
    List::Example.Set({.HealthSection = {100}});
    List::Default.Set({.HealthSection = {100}});
    List::ExampleMonster_DropExampleIngredient.Set({
        .HealthSection = {100},
        .ToDrops3 = {{&IngredientDatasExample::Test, 3}, &IngredientDatasExample::Test2},
    });
    List::CameraFollwerShooter.Set({
        .HealthSection = {120},
        .MovingMethodData = New<CameraFollower>(),
        .Actions = {ClipAction("Shoot", "", {}, {New<LinnerShoot2>("Shoot_callback", 2)})},
    });
    List::SimpleRibbon.Set({
        .Sections = {{1}},
        .MeleeDamages = {5},
    });
}

}  // namespace

void FillOlderBosses() {
    // The order of these calls is free: none of the functions reads data that another one sets.
    FillVineGolem();
    FillWangCai();
    FillShawama();
    FillGrill();
    FillExamples();
}

}  // namespace pellorin
