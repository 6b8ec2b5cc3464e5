/*
 * Tries the older hand weapons on a hero built from scene objects: blades, a spell book, a bow and
 * a shield. The fixture puts Elder and his Skin on one object, and Give hangs a weapon below him
 * with its Hero already set. The tests fill in the weapon's other references, run a frame, and
 * then call its press, update and attack entry points themselves. Results are read from the hero's
 * will, hands and counters or from the bullets of a pool. The last test takes the whole rack from
 * AddOlderHands through one cycle of show, press, release and hide.
 */
#include "content/older/older_hands.h"

#include <gtest/gtest.h>

#include "combat/faction.h"
#include "content/older/older_lists.h"
#include "framework/game_side.h"
#include "host/animation/animator.h"
#include "host/physics/body.h"
#include "host_fixture.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "stand_ins.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/older/hand_bow.h"
#include "weapons/older/hand_shield.h"
#include "weapons/older/hand_weapons.h"
#include "wildlife/creature_utility.h"

namespace redev::quastel::arms {
namespace {

// Skin hands out the address of this object, so it has to outlive all the scene objects of the
// tests.
Faction heroSide("Hero");

// The hero's own receiver: it scales damage by one, has no collider and ignores blows, so a test
// sees just what the weapon did.
class Skin : public Component, public IDefensive {
public:
    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult&) override {}
    host::Collider* Collider() const override { return nullptr; }
    const quastel::Faction* Faction() const override { return &heroSide; }
    Vec3 Velocity() const override { return {}; }
    void SetVelocity(Vec3) override {}
};

// A stand-in for the older hero, with two hands.
class Elder : public StandInHero, public IWielder {
public:
    Ref<CreatureUtility> Utility;
    redev::MovingAbility Abilities;
    Item Hands[2];
    // Adds up the lifeLose of each WeaponBreak call; the items in Hands stay untouched by it.
    float Wear = 0;
    int Used = 0;

    IHero& Hero() override { return *this; }
    CreatureUtility& Body() const override { return *Utility; }
    // Looked up anew on each call, so the Skin must sit on the same object as the Elder, as SetUp
    // arranges.
    IDefensive* Receiver() const override { return Owner().Get<Skin>(); }
    redev::MovingAbility& MovingAbility() override { return Abilities; }
    Item* HandItem(int hand) override { return &Hands[hand]; }
    IOffensive* Melee() const override { return nullptr; }
    // Only counts the calls. A change to an item's Life must therefore come from somewhere else
    // than this method.
    void ConsumeWeapon(const IOffensive&) override { ++Used; }
    void WeaponBreak(int, float lifeLose) override { Wear += lifeLose; }
    void RrefreshHandheld() override {}
    void HitCallback(const AttackResult&) override {}
};

class OlderHandsTest : public host::HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        Object& body = CreateObject("Elder");
        Hero = body.Add<Elder>();
        body.Add<Skin>();
        Hero->Utility = CreateTemplate("Body").Add<CreatureUtility>();  // templates aren't updated
        Hero->Utility->Animator = body.Add<Animator>();
    }

    // Makes the thing a child of the hero and sets its Hero before any frame runs. The other
    // references are left to the test, which has to set them before its first Run.
    template <class Thing>
    Thing& Give(std::string_view name = "Thing") {
        auto& thing = CreateObject(name, &Hero->Owner()).template Add<Thing>();
        thing.Hero = *Hero;
        return thing;
    }
    template <class Thing>
    Thing& GiveBlade() {
        Thing& thing = Give<Thing>();
        // The hit box is a child of the weapon, so it moves along with it.
        thing.SwingCollider = CreateObject("HitBox", &thing.Owner()).template Add<BoxCollider>();
        return thing;
    }
    // Builds the bullets as children of the shelf before the pool component is added to it. The
    // tests below rely on the order in which a pool gives them out: from two bullets, the first
    // shot takes Instances[1] and the second takes Instances[0].
    static BulletPool& Pool(int count) {
        Object& shelf = CreateObject("Pool");
        for (int i = 0; i < count; ++i) {
            Object& object = CreateObject("Bullet", &shelf);
            auto& bullet = object.Add<Bullet>();
            bullet.Rigidbody2D = object.Add<host::Body>();
            // Without gravity a bullet keeps its launch direction, and its speed can be compared
            // after frames have run.
            bullet.Rigidbody2D->GravityScale = 0;
            bullet.Distance = 100;
        }
        return shelf.Add<BulletPool>();
    }
    // Returns the very object that went into the stomach, so that a test can also store it in the
    // weapon's field for that dish.
    static std::shared_ptr<FoodData> Eat(Elder& hero, std::string_view name) {
        auto food = std::make_shared<FoodData>();
        food->SetKey(name);
        hero.Utility->Stomach.Add(food);
        return food;
    }

    Ref<Elder> Hero;
};

TEST_F(OlderHandsTest, ASwingOpensTheHitBoxForAMoment) {
    auto& sword = GiveBlade<Weapon>();
    Run(1);
    sword.OnAnimationSendAttackFrame();
    // The two steps bracket the moment: the box is still open after 0.19 and shut after 0.19 +
    // 0.02 = 0.21.
    sword.UpdateWith(0.19f);
    EXPECT_TRUE(sword.SwingCollider->Enabled());
    sword.UpdateWith(0.02f);
    EXPECT_FALSE(sword.SwingCollider->Enabled());
}

TEST_F(OlderHandsTest, SpellsCostWillAndFoodChangesThem) {
    auto& book = GiveBlade<SpellBook>();
    book.Gunpoint = CreateObject("Gun", &Hero->Owner());
    book.Gunpoint->SetLocalPosition({1, 0, 0});
    // Two bullets for two shots, so each shot can be checked on a bullet of its own.
    book.PoolBullet = Pool(2);
    book.ChargeWillConsume = 4;
    Hero->Utility->Will.value = 1;
    Run(1);
    book.OnAnimationSendAttackFrame();
    const Bullet& slow = *book.PoolBullet->Instances.Instances[1];
    EXPECT_EQ(Hero->Utility->Will.value, -3);  // the spell works without enough will, too
    EXPECT_NEAR(slow.Velocity().x, 3.7f, 0.01f);

    book.WillTea = Eat(*Hero, "Tea");
    book.RoastRibbon = Eat(*Hero, "Ribbon");
    book.OnAnimationSendAttackFrame();
    const Bullet& fast = *book.PoolBullet->Instances.Instances[0];
    // With both dishes eaten the same shot costs 2 instead of 4, from -3 to -5, and the bullet
    // flies about twice as fast.
    EXPECT_EQ(Hero->Utility->Will.value, -5);
    EXPECT_NEAR(fast.Velocity().x, 7.5f, 0.01f);

    auto& summoner = GiveBlade<SummonSpellBase_Vruna>();
    summoner.ChargeWillConsume = 1;
    // The will stays at -5 although ChargeWillConsume is 1: this spell's attack frame takes
    // nothing from it.
    summoner.OnAnimationSendAttackFrame();
    EXPECT_EQ(Hero->Utility->Will.value, -5);
}

TEST_F(OlderHandsTest, ABowShootsWhatTheOtherHandHolds) {
    auto& bow = Give<Bow>();
    bow.Gunpoint = CreateObject("Gun", &Hero->Owner());
    bow.Gunpoint->SetLocalPosition({1, 0, 0});
    bow.AnotherHand = Hero->Owner();
    bow.Animator = bow.Owner().Add<Animator>();
    bow.Arrows = Pool(2);
    bow.MarkArrows = Pool(1);
    bow.HeldItem = bow.Owner().Add<Sprite>();
    // Goes over pointers to the bow's own fields, so that each of the four gets an effect object
    // of its own.
    for (Ref<Fx>* effect : {&bow.HoldNormalArrow, &bow.HoldMarkArrow, &bow.Pulling, &bow.ReleaseFx}) {
        *effect = CreateObject("Fx").Add<Fx>();
    }
    auto arrow = std::make_shared<redev::ItemData>(), stone = std::make_shared<redev::ItemData>();
    bow.ConsiderAsArrow = {arrow};
    // The bow is disabled before its first frame, yet the presses below must still work.
    bow.SetEnabled(false);
    Run(1);
    // Holds the string for the given frames, lets go, and returns the arrows used. The exchange
    // sets the counter back to 0, so each expectation counts its own draw alone.
    const auto draw = [&](int frames) {
        bow.PressDown(nullptr);
        Run(frames);
        bow.PressUp();
        return std::exchange(Hero->Used, 0);
    };
    // The stone isn't in ConsiderAsArrow and the other hand is still empty, so even a long draw
    // shoots nothing.
    Hero->Hands[0] = Item(stone);
    EXPECT_EQ(draw(30), 0);
    Hero->Hands[1] = Item(arrow);
    // The result must be the hand's own slot, not merely an equal item.
    EXPECT_EQ(bow.FindArrow(), &Hero->Hands[1]);
    // Letting go after 8 frames is too early for a shot; 90 frames are enough for one.
    EXPECT_EQ(draw(8), 0);
    EXPECT_EQ(draw(90), 1);
    EXPECT_NEAR(bow.Arrows->Instances.Instances[1]->Velocity().x, 10, 0.01f);
    EXPECT_EQ(Hero->Hands[1].Life, 299);
}

TEST_F(OlderHandsTest, AShieldKeepsOffAllButWhatComesFromExactlyBehind) {
    auto& shield = Give<Shield>();
    shield.DefensiveFx = shield.Owner().Add<quastel::DefensiveFx>();
    shield.BlockEffect = CreateObject("Fx").Add<Fx>();
    shield.BlockAni = shield.Owner().Add<Animator>();
    Run(1);
    const Item held(std::make_shared<redev::ItemData>());
    PlainOffensive attacker;
    // Sends a fresh blow of 7 from the given place and returns what the shield lets through: 7 is
    // all of it, 0 is a full block.
    const auto suffers = [&](Vec2 from) {
        attacker.From = from;
        AttackResult hit{.Offensive = attacker, .Damage = DamageTypes::OfMass(7)};
        return shield.AbsorbDamage(&held, hit).Damage.Sum();
    };
    shield.TargetPoint = {2, 0};
    EXPECT_EQ(suffers({3, 0}), 7);  // the shield is lowered
    shield.PressDown(&held);
    EXPECT_EQ(suffers({3, 0}), 0);
    // The shield points right, towards {2, 0}. A blow from the left is still stopped if it is only
    // 0.1 off the axis; just the exact opposite direction gets through.
    EXPECT_EQ(suffers({-3, 0.1f}), 0);
    EXPECT_EQ(suffers({-3, 0}), 7);
    // Two of the four blows were blocked, and together they wore the shield by 10.
    EXPECT_EQ(Hero->Wear, 10);
}

TEST_F(OlderHandsTest, EverythingOnTheRackCanBeUsed) {
    // Registration comes first, and MakeOlderLists is set before Initalize, because the Stick is
    // looked up in OlderLists below.
    pellorin::RegisterWeapons();
    pellorin::RegisterCuisines();
    QSManager game;
    game.MakeOlderLists = content::MakeOlderLists;
    game.Initalize();
    Object& hand = CreateObject("Hand", &Hero->Owner());
    hand.SetLocalPosition({0.2f, 0, 0});
    const content::OlderHands rack =
        content::AddOlderHands(hand, *Hero, {.ShrimpSickle = Eat(*Hero, "Sickle")});
    Hero->Hands[0] = Item(game.OlderLists->Weapons.Find("Stick")->ItemData);
    Hero->Abilities.EnSuiZan = true;
    for (const Ref<Component>& component : rack.Things) {
        SCOPED_TRACE(component->Owner().Name());
        // The cast to a reference throws if something on the rack is no IHandheld, which fails the
        // test instead of skipping the thing.
        auto& thing = dynamic_cast<IHandheld&>(*component);
        thing.TargetPoint = {2, 0};
        thing.Show();
        Run(1);
        thing.PressDown(&Hero->Hands[0]);
        Run(20);
        thing.UpdateWith(0.02f);
        thing.PressUp();
        // Called directly, so that each thing attacks at least once whatever its animation does.
        thing.OnAnimationSendAttackFrame();
        EXPECT_NE(thing.Offensive()->AttackData(), nullptr);
        Run(2);
        thing.Hide();
        EXPECT_FALSE(component->Owner().IsActive());
    }
    // Used is never reset here: it sums up the whole rack, and at least two uses must have come
    // together.
    EXPECT_GT(Hero->Used, 1);
}

}  // namespace
}  // namespace redev::quastel::arms
