#pragma once

#include "engine/asset_manager.h"

namespace content {

// Makes the templates of the older pages for dishes and weapons. Each battle makes copies of them.
void MakeOlderBooks(pellorin::AssetManager& assets);
// Registers the scene "uiScene" with the templates of the pages that show all dishes or weapons of a chapter.
// It is only loaded while a stage starts, or while a page copies its template.
void RegisterChapterBooks();

}  // namespace content
