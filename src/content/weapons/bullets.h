#pragma once

#include "engine/asset_manager.h"

namespace content {

// Adds the template of a bullet. `picture` is an image in `art/fx` or another folder below `art`, scaled by
// `size`.
host::Object& AddBullet(host::Object& root, std::string_view name, std::string_view picture, float size = 1);

// Adds an ammunition bar for a gun in the main hand, beside the bar of the other hand's gun.
void AddSecondClipBar(host::Object& weapon);

// Makes the default templates of bullets, of their impacts, of reloading a gun, and of the icon that says
// that magic or ammunition has run short.
void MakeBullets(pellorin::AssetManager& assets);

}  // namespace content
