#pragma once

#include "engine/asset_manager.h"

namespace content {

// The templates of the older pages of dishes and weapons, which each battle copies.
void MakeOlderBooks(pellorin::AssetManager& assets);
// And those of whole chapters, in a scene that lies beside a stage for a moment.
void RegisterChapterBooks();

}  // namespace content
