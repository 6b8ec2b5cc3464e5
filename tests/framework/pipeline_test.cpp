/*
 * Runs numbers through chains of modules and checks the result, the recorded steps and what
 * happens when modules are disabled, destroyed, moved or copied. Two kinds are covered: Pipeline2,
 * a field holding a list of belts, and Pipeline, a component that gathers the modules on its own
 * object. Spice, Doubler and Adder do simple sums whose result shows the order they ran in.
 */
#include "framework/pipeline.h"

#include <gtest/gtest.h>

#include "host/scene/world.h"

namespace redev {
namespace {

struct Spice : Pipeline2BeltFloat {
    float Factor = 1, Extra = 0;
    void Fields(FieldList& fields) override { fields.Add("Factor", Factor).Add("Extra", Extra); }
    float Calculate(float input) override { return input * Factor + Extra; }
};

struct Pot : Component {
    Pipeline2<float> Taste;
    // Listing Taste here is what lets Copy carry the chain over to the new Pot.
    void Fields(FieldList& fields) override { fields.Add("Taste", Taste); }
};

struct Doubler : PipelineModule<int> {
    void Calculate() override { Ouput = Input * 2; }
};
struct Adder : PipelineModule<int> {
    void Calculate() override { Ouput = Input + 1; }
};
struct Chain : Pipeline<int> {};

struct Pipelines : testing::Test {
    void TearDown() override { EndWorld(); }
};

TEST_F(Pipelines, ValuesPassThroughWhatIsEnabled) {
    Object& object = CreateObject("Pot");
    Pot& pot = object.Add<Pot>();
    Spice& add = object.Add<Spice>();
    Spice& twice = object.Add<Spice>();
    add.Extra = 2;
    twice.Factor = 2;
    pot.Taste.Modules.Add(add);
    pot.Taste.Modules.Add(twice);
    // (3 + 2) * 2 = 10; the other order would give 8. Processing holds the input and then the
    // value after each module.
    EXPECT_EQ(pot.Taste.Calculate(3), 10);
    EXPECT_EQ(pot.Taste.Processing(), (std::vector<float>{3, 5, 10}));

    // A copy has a chain of its own.
    Pot& copy = *Copy(object).Get<Pot>();
    add.SetEnabled(false);
    EXPECT_EQ(pot.Taste.Calculate(3), 6);
    EXPECT_EQ(copy.Taste.Calculate(3), 10);
    DestroyNow(&twice);
    // Destroyed and disabled modules are both stepped over, which leaves the input as the result
    // and as the sole recorded step.
    EXPECT_EQ(pot.Taste.Calculate(3), 3);
    EXPECT_EQ(pot.Taste.Processing(), (std::vector<float>{3}));
}

TEST_F(Pipelines, AChainTakesTheModulesBesideItAndPutsNewOnesLast) {
    Object& object = CreateObject("Chain");
    Chain& chain = object.Add<Chain>();
    Adder& adder = object.Add<Adder>();
    object.Add<Doubler>();
    chain.Input = 3;
    // The chain picks up the modules beside it during this frame: (3 + 1) * 2 = 8.
    StepFrame();
    chain.Calculate();
    EXPECT_EQ(chain.Result, 8);
    // The adder is already in the chain, so adding it moves it to the end and doesn't run it
    // twice: 3 * 2 + 1 = 7.
    chain.Add(adder);
    chain.Calculate();
    EXPECT_EQ(chain.Result, 7);
    EXPECT_EQ(chain.Datas(), (std::vector<int>{6, 7}));
    chain.Remove(adder);
    EXPECT_FALSE(chain.Contains(adder));
}

TEST_F(Pipelines, ACurveIsReadStepByStepUntilItIsReset) {
    Object& object = CreateObject("Emitter");
    auto& scaler = object.Add<Pipeline2BeltFloatByIndexScaler>();
    auto& reset = object.Add<Pipeline2BeltFloatToResetPipeline2BeltFloatByIndexScaler>();
    // Step 0 reads a factor of 1 and step 1 a factor of 0.5, so 10 gives 10 and then 5.
    scaler.AnimationCurvePack.Output = Curve::Linear(0, 1, 1, 0.5f);
    reset.Pipeline2BeltFloatByIndexScaler = scaler;
    EXPECT_EQ(scaler.Calculate(10), 10);
    EXPECT_EQ(scaler.Calculate(10), 5);
    // The value passes through unchanged; the effect is on the scaler, which starts again from
    // step 0.
    EXPECT_EQ(reset.Calculate(7), 7);
    EXPECT_EQ(scaler.Calculate(10), 10);
    object.SetAngles({0, 0, 90});
    EXPECT_NEAR(object.Add<Pipeline2BeltFloatAddEaulerAnglesZ>().Calculate(5), 95, 1e-3f);
}

}  // namespace
}  // namespace redev
