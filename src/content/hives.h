#pragma once

#include <string_view>

#include "host/scene/object.h"

// Small creatures of the wild that older dishes put on the hero's side.
namespace content {

// The template "Wasp_Hero_pelko", "RedRibbon_Hero" or "MozzieHero".
host::Object& AllyTemplate(std::string_view name);
// For the effect object of an older dish: while it is on, so many hives over that place call such allies.
void AddHives(host::Object& effect, host::Object& place, std::string_view ally, int count);

}  // namespace content
