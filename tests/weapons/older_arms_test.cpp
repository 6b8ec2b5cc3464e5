/*
 * Tests the older weapons: how the player's record puts a weapon and its hit boxes into the hero's
 * hand, which effect a hit shows, and how places on a body are kept. The fixture registers the
 * weapon tables, sets up a game of its own and starts the player anew; its helpers build small
 * weapons from nothing but numbers of attacks and hit boxes. The managers follow the record while
 * frames run, so the first test runs a few after each change.
 */
#include <gtest/gtest.h>

#include "combat/built_in_modules.h"
#include "hero/melee.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/user_status.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::arms {
namespace {

class OlderArmsTest : public host::HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        pellorin::RegisterWeapons();
        Game.Initalize();
        pellorin::UserStatus::Current().StartAnew();
    }

    // A weapon whose hit boxes lie on the targets of its pairs.
    static Ref<HandheldComponent> Template(std::string_view name, int hitBoxes) {
        Object& weapon = host::CreateTemplate(name);
        for (int i = 0; i < hitBoxes; ++i) {
            Object& pair = CreateObject("Pair " + std::to_string(i), &weapon);
            Object& blade = CreateObject("Blade", &pair);
            blade.Add<BoxCollider>();
            blade.Add<HeroMelee2>();
            auto& place = pair.Add<ParentPair>();
            place.Target = blade;
            // The blade is to hang below the object called "Hand", one unit to the side, and the
            // first test looks for it there.
            place.RecordData.path = "Hand";
            place.RecordData.LocalOffset = {1, 0, 0};
        }
        return weapon.Add<HandheldComponent>();
    }
    static std::shared_ptr<redev::WeaponData> Weapon(std::string_view name, int attacks, int hitBoxes) {
        auto weapon = std::make_shared<redev::WeaponData>();
        weapon->AssetName = name;
        weapon->ItemData = std::make_shared<redev::ItemData>();
        for (int i = 0; i < attacks; ++i) {
            weapon->AttackDatas.push_back(std::make_shared<AttackData>());
        }
        weapon->HandheldComponent = Template(name, hitBoxes);
        // Weapon and template know each other, so that a copy of the template can find its
        // attacks.
        weapon->HandheldComponent->WeaponData = weapon;
        return weapon;
    }

    QSManager Game;
};

TEST_F(OlderArmsTest, TheRecordSaysWhichWeaponHangsInTheHand) {
    WeaponDataList list;
    list.Datas = {Weapon("GrassSword", 2, 3), Weapon("PipiAxe", 1, 1)};
    list.BareHandMainPrefab = Template("Fist", 0);
    list.Init();
    Object& hand = CreateObject("Hand");
    auto& manager = CreateObject("Weapons").Add<HandheldComponentManager>();
    CreateObject("Maker").Add<HandheldAutoCreate>();
    Run(4);
    EXPECT_EQ(manager.Currents[0]->Owner().Name(), "Fist");
    // The bare fist was built without hit boxes, so nothing hangs in the hand.
    EXPECT_TRUE(hand.Children().empty());

    Game.UserData.MainWeapons().Put(RuntimeWeapon(*list[0]));
    Run(2);
    const HandheldComponent& sword = *manager.Currents[0];
    EXPECT_EQ(sword.Owner().Name(), "GrassSword");
    // The three blades have left their pairs and hang in the hand, at the offset from their
    // record.
    ASSERT_EQ(hand.Children().size(), 3);
    EXPECT_EQ(hand.Child(0)->LocalPosition(), (Vec3{1, 0, 0}));
    EXPECT_EQ(sword.Melees[1]->Offensive->AttackData, list[0]->AttackDatas[1]);
    // Hit boxes take the attacks in order. With two attacks the third box has none of its own, and
    // it doesn't share the second.
    EXPECT_NE(sword.Melees[2]->Offensive->AttackData, list[0]->AttackDatas[1]);

    Game.UserData.MainWeapons() = {};
    Run(2);
    EXPECT_TRUE(hand.Children().empty());
    // The sword was put away and not destroyed, which is why the reference to it can still be read
    // here.
    EXPECT_FALSE(sword.Owner().IsActive());
}

TEST_F(OlderArmsTest, AHitLooksLikeItsStrongestKindOfDamage) {
    auto& usual = CreateObject("Usual").Add<DefaultFxManager>();
    // Each slot gets a template named after its kind, so the name of the effect shown tells which
    // slot was chosen.
    for (auto [effect, name] : {std::pair(&usual.MassHit, "Mass"), std::pair(&usual.Sharpness, "Sharpness"),
                                std::pair(&usual.Spike, "Spike"), std::pair(&usual.Eletric, "Electricity"),
                                std::pair(&usual.PoisonHit, "Poison")}) {
        *effect = host::CreateTemplate(name).Add<FxManager>();
    }
    auto& shows = CreateObject("Blade").Add<HitStuckFx>();
    const auto look = [&shows](float mass, float sharpness, float electricity, float poison) {
        DamageTypes damage = DamageTypes::OfMass(mass);
        damage.Sharpness = sharpness;
        damage.Electricity = electricity;
        damage.Poison = poison;
        shows.ReplaceBy(damage);
        // The callers compare just the beginning of this name, which leaves room for what a copy
        // adds to it.
        return shows.FxManager->Owner().Name();
    };
    EXPECT_TRUE(look(5, 1, 0, 0).starts_with("Mass"));
    EXPECT_TRUE(look(0, 0, 3, 0).starts_with("Electricity"));
    // At equal strength sharpness goes before mass and electricity, and the next line puts poison
    // before sharpness.
    EXPECT_TRUE(look(3, 3, 3, 0).starts_with("Sharpness"));
    EXPECT_TRUE(look(0, 3, 3, 3).starts_with("Poison")) << "of equal kinds";
}

TEST_F(OlderArmsTest, APieceOnANewHeroGetsAPair) {
    // The blade's parent has the same name as the piece in the new hand, and by that name the two
    // belong together.
    Object& blade = CreateObject("Blade", &CreateObject("Weapon"));
    Object& hand = CreateObject("New hand");
    Object& weapon = CreateObject("Weapon", &hand);
    auto& tool = CreateObject("Tool").Add<HeroHandheldTransporter>();
    tool.Old = blade;
    tool.NewHeroHand = hand;
    tool.Execute();
    const auto* pair = host::FindFirst<ParentPair>();
    ASSERT_NE(pair, nullptr);
    // The pair is called after the old piece, but its target is the weapon in the new hand.
    EXPECT_EQ(pair->Key(), "Blade");
    EXPECT_EQ(pair->Target.Get(), &weapon);
}

TEST_F(OlderArmsTest, APlaceThatIsGoneIsFoundAnew) {
    Object& body = CreateObject("Body");
    RecordData record;
    record.SetParent(&CreateObject("Hand", &body));
    // The record outlives its object: it gives null while no hand is there, and finds the next one
    // by its name below the same body.
    DestroyNow(body.Find("Hand"));
    EXPECT_EQ(record.Parent(), nullptr);
    Object& hand = CreateObject("Hand", &body);
    EXPECT_EQ(record.Parent(), &hand);
}

}  // namespace
}  // namespace redev::quastel::arms
