#pragma once

#include "engine/asset_manager.h"

namespace content {

// Makes the templates of the menus on the canvas that exists as long as the program runs.
void MakeMenus(pellorin::AssetManager& assets);
// Adds "DiaBox", the box in which the game asks the player a question. Each battle scene has one on its own
// canvas.
host::Object& AddQuestion(host::Object& canvas);

}  // namespace content
