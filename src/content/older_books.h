#pragma once

#include "engine/asset_manager.h"

namespace content {

// The templates of the older pages of dishes and weapons, which each battle copies.
void MakeOlderBooks(pellorin::AssetManager& assets);

}  // namespace content
