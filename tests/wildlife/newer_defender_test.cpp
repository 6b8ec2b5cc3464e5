/*
 * Checks that a newer Defensive can lead the health of an older animal through a bridge. Damage
 * calculated by the Defensive's modules reaches the cow, and its current health is copied to her
 * motor.
 */
#include "wildlife/newer_defender.h"

#include "wild_fixture.h"
#include "wildlife/cattle.h"

namespace redev::quastel {
namespace {

using NewerDefender = WildTest;

TEST_F(NewerDefender, LeadsAnAnimalsHealthAndIsFullAgainWhenItComesBack) {
    auto& cow = Place<Cow>("Cow");
    auto& defensive = cow.Owner().Add<Defensive>();
    defensive.PostModules = CreateObject("Modules").Add<DamageModules>();
    defensive.CurrentHealth.SetMax(70);
    // Healing comes after the new maximum, so that the health starts at 70.
    defensive.Heal();
    auto& bridge = CreateObject("Bridge", &cow.Owner()).Add<DefensiveToCreatureUtilityHealth>();
    bridge.CreatureUtility = cow.Motor();
    bridge.Defensive = defensive;
    bridge.Start();
    // Start has added the bridge's own module at the end of the list, and that module passes the
    // damage on.
    defensive.PostModules->Modules.back()->Calculate(DamageTypes::OfMass(4));
    EXPECT_EQ(cow.Result().Damage.Sum(), 4);

    defensive.CurrentHealth.value = 0;
    // The bridge has to be updated before the motor, which then finds the new health and decides
    // about death.
    bridge.Update(0);
    cow.Motor().UpdateWith(0);
    EXPECT_TRUE(cow.Motor().Dead);
    cow.Owner().SetActive(false);
    cow.Owner().SetActive(true);
    bridge.Update(0);
    cow.Motor().UpdateWith(0);
    EXPECT_FALSE(cow.Motor().Dead);
    EXPECT_FLOAT_EQ(cow.Motor().Health.value, 70);
}

}  // namespace
}  // namespace redev::quastel
