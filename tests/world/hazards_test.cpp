/*
 * Takes a sandstorm through its strengths and checks which of its two winds blows right after each
 * change and again some frames later.
 */
#include "world/hazards.h"

#include <gtest/gtest.h>

#include "host/drawing/particles.h"
#include "host/scene/world.h"

namespace redev::quastel {
namespace {

// The old wind still blows for a moment beside the new one; a calm comes at once.
TEST(BossStorm, ChangesItsStrength) {
    Object& storm = CreateObject("Storm");
    Particles &weak = CreateObject("Weak wind", &storm).Add<Particles>(),
              &strong = CreateObject("Strong wind", &storm).Add<Particles>();
    // The storm isn't handed its winds, so both must already be its children, under these names.
    auto& wind = storm.Add<ConeBossUnstableSandstorm>();
    wind.particleOverlapTime = 0.05f;
    StepFrame();
    const auto blows = [&] { return std::pair(weak.IsPlaying(), strong.IsPlaying()); };
    EXPECT_EQ(blows(), std::pair(false, false));
    struct Change {
        int Magnitude;
        std::pair<bool, bool> AtFirst, Then;
    };
    // The order matters, as each change starts from the state before it: going from 1 to 2 lets
    // both winds blow until the overlap is over, and going from 2 to 0 stops them at once.
    for (auto [magnitude, atFirst, then] :
         {Change{1, {true, false}, {true, false}}, Change{2, {true, true}, {false, true}},
          Change{0, {false, false}, {false, false}}}) {
        wind.ChangeMagnitude(magnitude);
        EXPECT_EQ(blows(), atFirst) << magnitude;
        // These frames must last longer than the overlap of 0.05 seconds; at 60 frames a second
        // they take 0.1.
        for (int frame = 0; frame < 6; ++frame) {
            StepFrame();
        }
        EXPECT_EQ(blows(), then) << magnitude;
    }
    EndWorld();
}

}  // namespace
}  // namespace redev::quastel
