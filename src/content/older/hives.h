#pragma once

#include <string_view>

#include "host/scene/object.h"

// Small animals that fight for the hero while he has eaten certain older dishes.
namespace content {

// Returns the template of an ally. The name is "Wasp_Hero_pelko", "RedRibbon_Hero" or "MozzieHero".
host::Object& AllyTemplate(std::string_view name);
// Adds hives to an older dish. While `place` is active, allies of this kind come out of them.
void AddHives(host::Object& dish, host::Object& place, std::string_view ally, int count);

}  // namespace content
