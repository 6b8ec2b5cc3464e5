#include "combat/hero_shields.h"

#include <gtest/gtest.h>

#include "host_fixture.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

class HeroShieldsTest : public host::HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        Game.Initalize();
        Shield = CreateObject("Shield").Add<Shield3>();
    }
    static DamageTypes Hit(float mass, float fire) {
        DamageTypes damage = DamageTypes::OfMass(mass);
        damage.Fire = fire;
        return damage;
    }

    QSManager Game;
    Ref<Shield3> Shield;
};

TEST_F(HeroShieldsTest, TakeFromEachKindAndLoseTheWholeHit) {
    struct Case {
        float Points;
        DamageTypes Hit, Passes;
        float Left;
    };
    const Case cases[] = {
        {10, Hit(15, 5), Hit(5, 0), -10},
        {10, Hit(8, 0), {}, 2},
        {3, Hit(8, 0), Hit(5, 0), -5},
        {0, Hit(8, 0), Hit(8, 0), 0},
    };
    for (const Case& each : cases) {
        Shield->AbsorbDamageCurrent = each.Points;
        EXPECT_EQ(Shield->CalculateForUI(each.Hit), each.Passes);
        EXPECT_EQ(Shield->AbsorbDamageCurrent, each.Points) << "a look wears nothing down";
        EXPECT_EQ(Shield->Calculate(each.Hit), each.Passes);
        EXPECT_EQ(Shield->AbsorbDamageCurrent, each.Left);
    }
}

TEST_F(HeroShieldsTest, HoldMoreWithTheDifficulty) {
    Game.UserData.Difficulty = 2;
    EXPECT_EQ(Shield->GetAbsorbDamageMax(), 63);
    Shield->AbsorbDamageCurrent = 100;
    Shield->Clamp();
    EXPECT_EQ(Shield->AbsorbDamageCurrent, 63);
}

}  // namespace
}  // namespace redev::quastel
