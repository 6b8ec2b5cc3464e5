#pragma once

#include "components/sliding_number.h"
#include "host/scene/object.h"

namespace content {

// Adds a number whose digits roll like those of an electricity meter.
redev::RedevFxSlidingNumber& AddSlidingDigits(host::Object& parent, host::Vec2 place, host::Vec2 digit,
                                              int digits, float letters);

}  // namespace content
