#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// Adds the icons of the dishes in the hero's stomach. They stick in his hair on picks, in an arc over his
// head. A star turns behind the icon of a dish whose effect is ready.
void AddDishSigns(host::Object& head);

// Keeps `part` at the place of that dish's icon.
void KeepAtSign(host::Object& part, std::string_view dish);

}  // namespace content
