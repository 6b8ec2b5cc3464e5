/*
 * Turns a Range into a number; a Reading takes precedence over interpolation.
 */
#include "combat/range.h"

#include "framework/text.h"
#include "host/base/math.h"

namespace pellorin {

float Range::GetValueBy(float time) const {
    if (Reading) {
        return Reading->GetValueBy(*this, time);
    }
    if (!By && To == 0) {
        return BaseValue;
    }
    // From 10 to 30, position 0.25 gives 15.
    return BaseValue + (To - BaseValue) * Clamp01(By ? By->GetLerping() : time);
}

int Range::AsInt() const {
    return TruncateToInt(*this);
}

}  // namespace pellorin
