#pragma once

#include "engine/asset_manager.h"

namespace content {

// Make the templates of the title screen's pages, and register the scene "_title".
void MakeTitlePages(pellorin::AssetManager& assets);
void RegisterTitle();

}  // namespace content
