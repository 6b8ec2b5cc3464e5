#pragma once

#include <string>
#include <string_view>

namespace content {

// Returns the name of the weapon's image.
std::string WeaponPicture(std::string_view key);

// Registers a scene for each weapon. Its name is "weapon_" and the weapon's key. It contains what the hero
// gets into his hand, the effects of the weapon's hits, and the clips of its attacks.
void RegisterWeaponScenes();

}  // namespace content
