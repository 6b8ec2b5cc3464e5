/*
 * Checks timed effects by letting frames pass and reading back positions, counts and active
 * states. The curve and the shake switch themselves off when they are done, which the tests take
 * as the sign of the end. The number and the strip are made of several components on one object,
 * so the order in which these are added and filled in matters. Bell and Cell are small receivers
 * that record what an effect tells them.
 */
#include "components/redev_fx.h"

#include <gtest/gtest.h>

#include "components/sliding_number.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host_fixture.h"

namespace redev {
namespace {

class TimedFx : public HostTest {};

struct Bell : Component, ISendable {
    int Rung = 0;
    void send() override { ++Rung; }
};

TEST_F(TimedFx, ACurveLeadsToTheTargetAndFiresItsEndUnlessItIsSwitchedOff) {
    Object& target = CreateObject("Target");
    target.SetPosition({10, 0, 0});
    auto& bell = target.Add<Bell>();
    Object& object = CreateObject("Mover");
    // The object stays off until target, end and curve are set, so the effect starts with them.
    object.SetActive(false);
    auto& fx = object.Add<RedevFxCurvePosition>();
    fx.target = target;
    fx.onEnd = bell;
    fx.curve = Curve::Linear(0, 0, 0.2f, 2);  // beyond the target, which stops it
    object.SetActive(true);
    Run(6);
    EXPECT_NEAR(object.Position().x, 10, 0.01f);
    Run(10);
    EXPECT_EQ(bell.Rung, 1);
    EXPECT_FALSE(fx.Enabled());
    // Started once more but switched off before its end, so the count must stay at 1.
    fx.SetEnabled(true);
    fx.SetEnabled(false);
    Run(20);
    EXPECT_EQ(bell.Rung, 1);
}

TEST_F(TimedFx, AShakeReturnsToItsPlaceAndRestsInAPause) {
    Object& object = CreateObject("Camera");
    object.SetPosition({1, 2, 0});
    auto& shake = object.Add<RedevFxShake>();
    Run(2);
    EXPECT_NE(object.Position(), (Vec3{1, 2, 0}));
    // While time stands still the offset must be gone, not frozen at its last value.
    SetTimeScale(0, "test");
    Run(2);
    EXPECT_EQ(object.Position(), (Vec3{1, 2, 0}));
    SetTimeScale(1, "test");
    Run(12);
    EXPECT_FALSE(shake.Enabled());
    EXPECT_EQ(object.Position(), (Vec3{1, 2, 0}));
}

TEST_F(TimedFx, ASlidingNumberShowsItsDigitsAndHidesLeadingZeros) {
    Object& templates = CreateTemplate("Digit");
    Object& object = CreateObject("Number");
    auto& number = object.Add<RedevFxSlidingNumber>();
    object.Add<RedevFxSlidingNumberHideEmptyDigits>();
    auto& generator = object.Add<RedevFxSlidingNumberGenerator>();
    generator.prefab = templates.Add<Label>();
    generator.generate();
    // The second call must replace the seven digits of the first; adding to them would give 14.
    generator.generate();
    ASSERT_EQ(object.Children().size(), 7u);
    generator.color = {1, 0, 0, 1};
    generator.applyColor();
    EXPECT_EQ(object.GetBelow<Label>(true)->Tint, generator.color);
    number.number = 1203;
    Run(40);
    // Digits count from the ones upward: 1203 gives 3, 0, 2, 1. The 0 at place 1 stays visible, as
    // a higher digit follows it, while places 4 to 6 are hidden.
    int expected[] = {3, 0, 2, 1, 0, 0, 0};
    for (size_t i = 0; i < 7; ++i) {
        EXPECT_EQ(number.digits[i]->index, expected[i]);
        EXPECT_EQ(number.digits[i]->Owner().ActiveSelf(), i < 4);
    }
    // The wanted label has slid into the window.
    EXPECT_NEAR(number.digits[0]->Owner().Child(3)->Position().y, 0, 0.05f);
}

struct Cell : Component, IRedevFxIndexerCell {
    int Index = -1;
    bool In = false;
    int index() const override { return Index; }
    void SetIndex(int index) override { Index = index; }
    void onIndexIn(RedevFxIndexer&) override { In = true; }
    void onIndexOut(RedevFxIndexer&) override { In = false; }
};
struct Other : Component {};

TEST_F(TimedFx, AStripTellsItsCellsWhichIsChosen) {
    Object& strip = CreateObject("Strip");
    // The choice is set before the layout is added, because the layout gathers the cells and tells
    // them at once, without a frame in between.
    strip.Add<RedevFxIndexer>().index = 2;
    Object* children[] = {&CreateObject("A", &strip), &CreateObject("B", &strip), &CreateObject("C", &strip)};
    children[0]->Add<Cell>();
    children[1]->Add<Other>();
    children[1]->Add<Cell>();  // belongs to something else
    children[2]->Add<Sprite>();
    children[2]->Add<Cell>();
    EXPECT_EQ(strip.Add<RedevFxIndexerLayout>().cells.size(), 2u);
    EXPECT_FALSE(children[0]->Get<Cell>()->In);
    EXPECT_TRUE(children[2]->Get<Cell>()->In);
}

TEST_F(TimedFx, AChainsNodesStayWithinReach) {
    Object& object = CreateObject("Root");
    auto& chain = object.Add<ChainFx>();
    chain.sprites.resize(3);
    Run(2);
    object.SetPosition({5, 0, 0});
    Run(1);
    Object* last = host::Find("chainNode2");
    ASSERT_NE(last, nullptr);
    // Three nodes, each within a radius of the one before, can trail the root by 3 radii at most,
    // even right after its jump of 5 units.
    EXPECT_LT(Distance(last->Position(), object.Position()), 3 * chain.radius + 0.01f);
    DestroyNow(&object);
    EXPECT_EQ(host::Find("chainNode2"), nullptr);
}

}  // namespace
}  // namespace redev
