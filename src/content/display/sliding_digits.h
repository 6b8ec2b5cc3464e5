#pragma once

#include "components/sliding_number.h"
#include "host/scene/object.h"

namespace content {

// A number whose digits roll like a meter's.
redev::RedevFxSlidingNumber& AddSlidingDigits(host::Object& parent, host::Vec2 place, host::Vec2 digit,
                                              int digits, float letters);

}  // namespace content
