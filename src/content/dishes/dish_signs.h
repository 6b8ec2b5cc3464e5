#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// Signs of what the hero has eaten stick in his hair on picks, in an arc over his head. A star turns behind
// the sign of a dish that is just at work.
void AddDishSigns(host::Object& head);

// The part stays where the sign of its dish is.
void KeepAtSign(host::Object& part, std::string_view dish);

}  // namespace content
