#include "hero/use_key.h"

#include "hero/keys.h"
#include "host/scene/world.h"

namespace redev::quastel {
namespace {

constexpr double kRests = 0.3;  // seconds
double restsUntil = 0;          // in unscaled time

}  // namespace

void UseKey::Rest() {
    restsUntil = Time().UnscaledNow + kRests;
}

bool UseKey::IsDown() {
    const double left = restsUntil - Time().UnscaledNow;
    const bool rests = left > 0 && left <= kRests;  // the clock begins anew with each world
    const bool isDown = keys::Down(InputName::Interact);
    if (rests && isDown) {
        Rest();  // who hammers on it through a talk would begin it again
    }
    return isDown && !rests;
}

}  // namespace redev::quastel
