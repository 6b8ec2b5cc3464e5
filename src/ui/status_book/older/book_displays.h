#pragma once

#include <memory>
#include <string_view>

#include "ui/status_book/older/book_chapter.h"

// The status book's chapters of dishes and of weapons. `root` is a chapter's page in the book's template.
namespace pellorin {

std::unique_ptr<ChapterDisplay> MakeDishChapter(Object& root, int chapter);
// `labels` is the path of the chapters' labels, which each page has in another place.
std::unique_ptr<ChapterDisplay> MakeWeaponChapter(Object& root, int chapter, std::string_view labels);

}  // namespace pellorin
