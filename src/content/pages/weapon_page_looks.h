#pragma once

namespace content {

// Registers the scene of the weapon page.
void RegisterWeaponPage();

}  // namespace content
