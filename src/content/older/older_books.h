#pragma once

#include "engine/asset_manager.h"

namespace content {

// Makes the templates of the older pages for dishes and weapons. Each battle copies them.
void MakeOlderBooks(pellorin::AssetManager& assets);
// Registers a scene with the books of whole chapters. It is loaded in addition to a stage, and only for a
// moment.
void RegisterChapterBooks();

}  // namespace content
