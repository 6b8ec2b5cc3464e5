#pragma once

#include "engine/asset_manager.h"

namespace content {

// Adds the template of a bullet. `picture` is an image in `art/fx` or in another folder of `art`. `size` is
// its scale.
host::Object& AddBullet(host::Object& root, std::string_view name, std::string_view picture, float size = 1);

// Adds an ammunition bar for a gun in the main hand. It is next to the bar for the gun in the other hand.
void AddSecondClipBar(host::Object& weapon);

// Makes the default templates of bullets, of their effects when they hit, of reloading a gun, and of the icon
// for too little magic or ammunition.
void MakeBullets(pellorin::AssetManager& assets);

}  // namespace content
