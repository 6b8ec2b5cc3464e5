#pragma once

namespace content {

// Each weapon's own scene, "weapon_" and its key: what the hero gets into his hand, the effects of its hits,
// and the clips of its attacks.
void RegisterWeaponScenes();

}  // namespace content
