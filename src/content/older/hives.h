#pragma once

#include <string_view>

#include "host/scene/object.h"

// Small creatures of the wild that older dishes put on the hero's side.
namespace content {

// Returns an ally's template, by its name: "Wasp_Hero_pelko", "RedRibbon_Hero" or "MozzieHero".
host::Object& AllyTemplate(std::string_view name);
// Adds hives to an older dish. While `place` is active, they spawn allies of that kind there.
void AddHives(host::Object& dish, host::Object& place, std::string_view ally, int count);

}  // namespace content
