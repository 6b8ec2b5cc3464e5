#pragma once

#include "engine/asset_manager.h"

namespace content {

// The templates of the menus on the lasting canvas.
void MakeMenus(pellorin::UiAsset& templates);

}  // namespace content
