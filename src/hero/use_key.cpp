#include "hero/use_key.h"

#include "hero/keys.h"
#include "host/scene/world.h"

namespace redev::quastel {
namespace {

constexpr double kRests = 0.3;  // seconds
double restsSince = -kRests;    // in unscaled time

}  // namespace

void UseKey::Rest() {
    restsSince = Time().UnscaledNow;
}

bool UseKey::IsDown() {
    const double rested = Time().UnscaledNow - restsSince;
    const bool rests = rested >= 0 && rested < kRests;  // the clock begins anew with each world
    const bool isDown = keys::Down(InputName::Interact);
    if (rests && isDown) {
        Rest();  // who hammers on it through a talk would begin it again
    }
    return isDown && !rests;
}

}  // namespace redev::quastel
