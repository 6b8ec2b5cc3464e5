#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// Adds the icons of the dishes in the hero's stomach. They are on toothpicks in his hair, in an arc over his
// head. If the effect of a dish is ready, a star turns behind its icon.
void AddDishSigns(host::Object& head);

// Keeps `part` at the place of this dish's icon.
void KeepAtSign(host::Object& part, std::string_view dish);

}  // namespace content
