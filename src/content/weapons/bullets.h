#pragma once

#include "engine/asset_manager.h"

namespace content {

// The template of a bullet: a picture of `art/fx` or of another folder, scaled by `size`.
host::Object& AddBullet(host::Object& root, std::string_view name, std::string_view picture, float size = 1);

// Adds a second bar for the shots of a main hand's gun, beside the one for the other hand's gun.
void AddSecondClipBar(host::Object& weapon);

// Makes the usual looks of bullets, of their ends, of reloading a gun, and of the sign that magic or shots
// run short.
void MakeBullets(pellorin::AssetManager& assets);

}  // namespace content
