#pragma once

#include "engine/asset_manager.h"

namespace content {

// The templates of the title's pages, and its scene "_title".
void MakeTitlePages(pellorin::AssetManager& assets);
void RegisterTitle();

}  // namespace content
