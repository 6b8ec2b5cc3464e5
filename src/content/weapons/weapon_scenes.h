#pragma once

#include <string>
#include <string_view>

namespace content {

// The picture of a weapon of the tables.
std::string WeaponPicture(std::string_view key);

// Each weapon's own scene, "weapon_" and its key: what the hero gets into his hand, the effects of its hits,
// and the clips of its attacks.
void RegisterWeaponScenes();

}  // namespace content
