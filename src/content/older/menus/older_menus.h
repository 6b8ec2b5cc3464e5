#pragma once

#include <span>
#include <string_view>

#include "host/scene/object.h"

namespace redev::quastel {
class FlowStep;
}

// The menus of the older generation, and the scene that contains them.
namespace content {

// The groups of pages in a battle. While a page of the group `Play` is open, the hero can still walk.
enum class PageGroup : int { Options = 0, Play = 1, Pages = 2 };

struct OlderMenu {
    std::string_view Name;  // developers and scripts open the menu with this name
    // builds the menu and returns its page, which is hidden at first
    redev::quastel::FlowStep& (*Build)(host::Object& canvas);
    PageGroup Group = PageGroup::Pages;
};

std::span<const OlderMenu> DishMenus();    // in dish_menus.cpp
std::span<const OlderMenu> WeaponMenus();  // in weapon_menus.cpp
std::span<const OlderMenu> OtherMenus();   // in other_menus.cpp

void RegisterOlderMenus();

}  // namespace content
