#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "host/scene/object.h"

// An empty field with a wall at each end, for a component that lets monsters out there and judges them.
namespace player {

constexpr std::string_view kField = R"(
#..............................#
#..............................#
#..............................#
#..............................#
#..............................#
#..............................#
#..............@...............#
################################
################################
)";

// Registers the field as the scene `name`. `add` adds the component to an object of that name; `kinds`
// returns the keys of the monsters that the component needs.
void RegisterMonsterField(const std::string& name, std::function<void(host::Object&)> add,
                          std::function<std::vector<std::string>()> kinds, std::string_view map = kField);
std::vector<std::string> AllMonsters();  // their keys

}  // namespace player
