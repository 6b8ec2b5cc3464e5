#include <gtest/gtest.h>

#include "combat/attack_data.h"
#include "combat/faction.h"
#include "cuisine/debuff.h"
#include "engine/settings.h"
#include "localization/localization_manager.h"
#include "weapons/attack_data2.h"

namespace redev::quastel {
namespace {

class RecordTexts : public testing::Test {
protected:
    void SetUp() override {
        localization.Init();
        LocalizationManager::Instance = &localization;
        SaveUniversal::Current.Language_String = LocalizationManager::LanguageTraditionalChinese;
    }
    void TearDown() override { SaveUniversal::Current = {}; }

    LocalizationManager localization;
};

TEST_F(RecordTexts, DamageInItsColours) {
    DamageTypesColor colors;
    DamageTypesColor::Instance = &colors;
    colors.ColorPairs[0] = ColorPair("blows", {0.5f, 0.5f, 0.5f, 1});
    colors.ColorPairs[3] = ColorPair("fire", {1, 0.5f, 0, 1});
    DamageTypes scaler;
    scaler.Mass = 0.125f;
    scaler.Fire = 1.2f;
    scaler.Bug = 3;
    std::string text = scaler.ScalerDescribe(0);
    EXPECT_NE(text.find("<color=#808080> 12％ "), std::string::npos) << text;
    EXPECT_NE(text.find("\b/<color=#FF8000> 120％ "), std::string::npos) << text;
    EXPECT_EQ(DamageTypes::One.ScalerDescribe(1), "");
    EXPECT_NE((DamageTypes::OfMass(10) + DamageTypes(0.5f)).Describe().find("> 14.5"), std::string::npos);

    EXPECT_EQ(DamageTypes(-2).Highest(), 0);
    EXPECT_EQ(DamageTypes(-2).GetHighest().Name, DamageTypesNames::Mass);
    EXPECT_EQ(DamageTypes(2).GetHighest().Name, DamageTypesNames::Mass);
}

TEST(Range, IsReadBetweenItsEnds) {
    struct Beyond : pellorin::By {
        float GetLerping() const override { return 1.5f; }
    };
    pellorin::Range span(10, 20), led = span;
    led.By = std::make_shared<Beyond>();
    const struct {
        pellorin::Range Read;
        float At, Expected;
    } cases[] = {
        {10, 1, 10},    {span, 0.5f, 15}, {span, 2, 20}, {span, -1, 10},
        {{5, 0}, 1, 5}, {led, 0, 20},     {{}, 1, 0},
    };
    for (const auto& [range, at, expected] : cases) {
        EXPECT_EQ(range.GetValueBy(at), expected);
    }
    EXPECT_EQ(float{span}, 10);
    EXPECT_EQ(pellorin::Range(-7.9f).AsInt(), -7);
}

TEST_F(RecordTexts, AttacksTellTheirKindsAndPassIntoEachOther) {
    pellorin::AttackData2 record(12);
    EXPECT_EQ(record.DescriptionTemplate(), "造成{0}點傷害");
    record.IsSword = record.IsMelee = true;
    record.DeBuff = std::make_shared<pellorin::DeBuff>();
    record.DeBuff->Name = "出血";
    record.DeBuff->Description = "痛";
    EXPECT_EQ(record.DescriptionTemplate(), "造成{0}點刀劍近戰傷害，附加〈出血〉：痛");
    record.DeBuff = nullptr;
    SaveUniversal::Current.Language_String = LocalizationManager::LanguageEnglish;
    EXPECT_EQ(record.DescriptionTemplate(), "Deals {0} Sword Melee damage");

    AttackData old;
    old.Damage.Fire = 3;
    old.Apply(record);
    EXPECT_EQ(old.Damage, DamageTypes::OfMass(12));
    EXPECT_TRUE(old.IsSword && old.IsMeleeAttack() && !old.HitStuck);
    old.Damage.Fire = 2.5f;
    old.Filter |= Ally;
    EXPECT_EQ(AttackDescription(old), "[Allies] Physical 12/Fire 2.5");
    EXPECT_EQ(float{pellorin::AttackData2(old).Damage}, 14.5f);
}

TEST(Faction, FoesCountBeforeFriends) {
    struct Receiver : Entity, IDefensive {
        const quastel::Faction* Side = nullptr;
        DamageTypes Scaler() const override { return DamageTypes::One; }
        void Hurt(const AttackResult&) override {}
        host::Collider* Collider() const override { return nullptr; }
        const quastel::Faction* Faction() const override { return Side; }
        Vec3 Velocity() const override { return {}; }
        void SetVelocity(Vec3) override {}
    } self, other;
    Faction hero("Hero"), monsters("Monsters"), crowd("Crowd"), both("Both");
    hero._Enemies = {&monsters, &both};
    hero._Ally = {&hero, &both};
    self.Side = &hero;
    const struct {
        const Faction* Side;
        int Passes;  // the only relation that holds
    } cases[] = {{&monsters, Enemy}, {&both, Enemy}, {&crowd, Neutral}, {&hero, Ally}};
    for (const auto& [side, passes] : cases) {
        other.Side = side;
        for (int filter : {Ally, Neutral, Enemy, Self}) {
            EXPECT_EQ(hero.FilterCheck(&self, filter, other), filter == passes) << side->Name << filter;
        }
    }
    EXPECT_TRUE(hero.FilterCheck(&self, Ally | Self, self));
    EXPECT_FALSE(hero.FilterCheck(&self, Ally, self));
}

}  // namespace
}  // namespace redev::quastel
