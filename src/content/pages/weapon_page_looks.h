#pragma once

namespace content {

// The scene of the weapon page.
void RegisterWeaponPage();

}  // namespace content
