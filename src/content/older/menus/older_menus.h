#pragma once

#include <span>
#include <string_view>

#include "host/scene/object.h"

namespace redev::quastel {
class FlowStep;
}

// The menus of the older generation, and the scene in which they lie.
namespace content {

// The battle's groups of pages. While a page of `Play` is open, the hero can still walk.
enum class PageGroup : int { Options = 0, Play = 1, Pages = 2 };

struct OlderMenu {
    std::string_view Name;  // developers and scripts open the menu by this name
    redev::quastel::FlowStep& (*Build)(host::Object& canvas);  // returns the menu, inactive
    PageGroup Group = PageGroup::Pages;
};

std::span<const OlderMenu> DishMenus();    // dish_menus.cpp
std::span<const OlderMenu> WeaponMenus();  // weapon_menus.cpp
std::span<const OlderMenu> OtherMenus();   // other_menus.cpp

void RegisterOlderMenus();

}  // namespace content
