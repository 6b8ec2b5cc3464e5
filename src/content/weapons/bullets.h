#pragma once

#include "engine/asset_manager.h"

namespace content {

// The template of a bullet: a picture of `art/fx` or of another folder, so many times its size.
host::Object& AddBullet(host::Object& root, std::string_view name, std::string_view picture, float size = 1);

// The second bar is for the main hand's guns: it stands beside that of the other hand's gun.
void AddSecondClipBar(host::Object& weapon);

// Makes the usual looks of bullets, of their ends, of reloading a gun, and of the sign that magic or shots
// run short.
void MakeBullets(pellorin::AssetManager& assets);

}  // namespace content
