#pragma once

#include "engine/asset_manager.h"

namespace content {

// The templates of the older pages of dishes and weapons, which each battle copies.
void MakeOlderBooks(pellorin::AssetManager& assets);
// Registers a scene with the books of whole chapters, which is loaded for a moment in addition to a stage.
void RegisterChapterBooks();

}  // namespace content
