/*
 * Checks how the older bosses pass from one step of their fight to the next, and what their health
 * does meanwhile. The general step and section runners are tried on objects built here, the bosses
 * themselves as the content code builds them. The tests set health or step numbers directly and
 * then run frames, because the fights react to such changes only when they are updated.
 */
#include <gtest/gtest.h>

#include "content/older/bosses/grill_king.h"
#include "content/older/bosses/vine_golem.h"
#include "content/older/bosses/wancai.h"
#include "host_fixture.h"
#include "older_bosses/boss_bars.h"
#include "older_bosses/health_sections.h"
#include "older_bosses/spell_steps.h"

namespace redev::quastel {
namespace {

class OlderBosses : public host::HostTest {
protected:
    static AttackResult Hit(float damage) { return {.Damage = DamageTypes::OfMass(damage)}; }
};

// A step that ends when the test says so.
class Done : public SpellCardStep {
public:
    bool Is = false;
    bool CanNext() override { return Is; }
};

TEST_F(OlderBosses, GoOnStepByStepAndTellTheirEnd) {
    Object& boss = CreateObject("Boss");
    std::vector<Done*> steps;
    for (int i = 0; i < 3; ++i) {
        steps.push_back(&CreateObject("Step", &boss).Add<Done>());
        // The steps start switched off, so one found active later was switched on by the fight.
        steps.back()->Owner().SetActive(false);
    }
    auto& fight = boss.Add<SpellSteps>();
    fight.End = CreateObject("End").Add<FxManager>();
    Run(2);
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(fight.Index(), i);
        EXPECT_TRUE(steps[static_cast<size_t>(i)]->IsActive());
        EXPECT_FALSE(fight.End->OnOff);
        steps[static_cast<size_t>(i)]->Is = true;
        Run(1);
    }
    EXPECT_TRUE(fight.End->OnOff);
    EXPECT_FALSE(fight.Enabled());
}

TEST_F(OlderBosses, LoseTheirHealthSectionBySection) {
    Object& boss = CreateObject("Boss");
    auto& defender = boss.Add<Defensive>();
    defender.Setup();
    Object& sections = CreateObject("Sections", &boss);
    // Takes child 0, so the sections are children 1 to 3 and a step's index is also its child's
    // index.
    CreateObject("Dead", &sections);
    for (float health : {100.0f, 500.0f, 160.0f}) {
        CreateObject("Section", &sections).Add<SpellSection>().HealthOriginal = health;
    }
    auto& fight = sections.Add<SpellSteps2>();
    fight.defensive = defender;
    Run(1);
    // The sections' own healths add up to the boss's: 100 + 500 + 160.
    EXPECT_EQ(defender.CurrentHealth.max, 760);
    // Sections are lost from the last to the first. The last spans 760 down to 600, so at 600 the
    // middle one begins, and it ends at 100, the health of the section still below it.
    defender.CurrentHealth.value = 600;
    Run(1);
    EXPECT_EQ(fight.Index(), 2);
    EXPECT_EQ(fight.Threshold(), 100);
    EXPECT_TRUE(sections.Child(2)->IsActive());

    SpellCardThresholdHealth& stops = *sections.GetBelow<SpellCardThresholdHealth>();
    stops.TranportingBelt.Defensive = defender;
    defender.CurrentHealth.value = 120;
    EXPECT_EQ(stops.Calculate(DamageTypes::OfMass(50)).Sum(), 20);  // no further than the section's end
    EXPECT_EQ(stops.Calculate(DamageTypes::OfMass(10)).Sum(), 10);

    auto& clamp = *sections.GetBelow<DamageModuleSpellCardClamp>();
    clamp.TranportingBelt.Defensive = defender;
    clamp.Counter = 5;
    clamp.Threshold = 101;
    defender.CurrentHealth.value = 110;
    // 10 would leave 100, below the threshold of 101, and is refused whole rather than cut down; 9
    // leaves exactly 101 and passes.
    EXPECT_EQ(clamp.Calculate(DamageTypes::OfMass(10)).Sum(), 0);
    EXPECT_EQ(clamp.Calculate(DamageTypes::OfMass(9)).Sum(), 9);
}

TEST_F(OlderBosses, GolemCastsAtItsMarkAndLosesOneStepAtATime) {
    vinegolem::BossVineGolem& golem = content::elders::BuildVineGolem({});
    golem.SetEnabled(true);
    vinegolem::Spells& spells = golem.Spells();
    spells.Break();  // has no effect before a spell card's health is full
    Run(3);
    EXPECT_EQ(golem.Health(), 100);
    // Below the mark at which the golem casts. Its health comes back to about 30 as the spell card
    // begins, so a heavy blow can't shorten the card.
    golem.SetHealth(20);
    Run(1);
    EXPECT_TRUE(golem.InSpellCard);
    EXPECT_NEAR(golem.Health(), 30, 0.1f);  // the blow takes nothing off the spell card's health
    EXPECT_FLOAT_EQ(golem.Scaler().Fire, 0.2f);
    golem.SetHealth(0);
    // The health stays at 0 through these frames, yet the step changes only after a pause, and
    // then by one.
    Run(30);
    EXPECT_EQ(spells.Index, 0);
    Run(40);
    EXPECT_EQ(spells.Index, 1);
    EXPECT_EQ(golem.Health(), 100);
    EXPECT_FALSE(golem.InSpellCard);

    // After the last blow neither the boss nor the hero is hurt any more.
    spells.Index = 2;
    // A vine in flight, to show that defeat switches off what could still hurt the hero.
    vinegolem::Vine& vine = *spells._vinePool->Spawn();
    vine.Launch({});
    golem.SetHealth(0);
    Run(2);
    EXPECT_TRUE(golem.Defeated);
    EXPECT_TRUE(spells.FxBreak->OnOff);
    EXPECT_FALSE(vine._fxLanch->OnOff);
    EXPECT_FALSE(golem.Collider()->Enabled());
}

TEST_F(OlderBosses, KingBearsMoreInACardAndIsWholeWhenHeIsCalledAgain) {
    BossGrill& king = content::elders::BuildGrillKing({});
    Run(1);
    BossGrill::SetShowing(true);
    king.Hurt(Hit(50));
    EXPECT_EQ(king.Health, 450);
    king.Health = 90;
    king.CastSpellCard();
    king.Hurt(Hit(50));
    // During a spell card only a tenth of the damage counts: 5 of 50.
    EXPECT_EQ(king.Health, 85);
    king.Health = 0.01f;
    Run(5);
    EXPECT_GT(king.Health, 0);  // it wears the king down, but doesn't end him
    // Hiding the king restores his health and ends the card, so the next call finds him fresh.
    BossGrill::SetShowing(false);
    EXPECT_EQ(king.Health, BossGrill::HealthMax);
    EXPECT_FALSE(king.InSpellCard);
}

TEST_F(OlderBosses, WanCaisBarShowsWhatIsStillToBeLost) {
    BossWanCai& hound = content::elders::BuildWanCai({});
    Run(3);
    auto& bar = *hound.Owner().GetBelow<HealthBarControllerWangCai>();
    auto& steps = *hound.Owner().GetBelow<SpellSteps>();
    // The bar counts the current step as still to be lost, and shows 300 less at each of these
    // marks, five steps apart.
    for (auto [step, left] : {std::pair{1, 900.0f}, {6, 600.0f}, {11, 300.0f}}) {
        steps.SetIndex(step);
        EXPECT_EQ(bar.Left(), left) << step;
    }
}

}  // namespace
}  // namespace redev::quastel
