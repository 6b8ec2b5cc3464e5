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

// Registers it as the scene `name`. `add` puts the component on an object of that name; `kinds` are the keys
// of the monsters that it needs.
void RegisterMonsterField(const std::string& name, std::function<void(host::Object&)> add,
                          std::function<std::vector<std::string>()> kinds, std::string_view map = kField);
std::vector<std::string> AllMonsters();  // their keys

}  // namespace player
