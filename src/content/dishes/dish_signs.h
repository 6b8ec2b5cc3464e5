#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// The signs of the dishes in the hero's stomach stick in his hair on picks, in an arc over his head. A star
// turns behind the sign of a dish whose effect is ready.
void AddDishSigns(host::Object& head);

// Keeps the part at the place of that dish's sign.
void KeepAtSign(host::Object& part, std::string_view dish);

}  // namespace content
