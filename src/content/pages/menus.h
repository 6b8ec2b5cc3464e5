#pragma once

#include "engine/asset_manager.h"

namespace content {

// The templates of the menus on the lasting canvas.
void MakeMenus(pellorin::AssetManager& assets);
// "DiaBox", the question that each battle scene has on its own canvas.
host::Object& AddQuestion(host::Object& canvas);

}  // namespace content
