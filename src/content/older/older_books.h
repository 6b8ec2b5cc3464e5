#pragma once

#include "engine/asset_manager.h"

namespace content {

// Makes the templates of the older pages for dishes and weapons. Each battle makes copies of them.
void MakeOlderBooks(pellorin::AssetManager& assets);
// Registers a scene with the books of whole chapters. It is loaded only for a moment, when a stage starts or
// when a page copies its book from it.
void RegisterChapterBooks();

}  // namespace content
