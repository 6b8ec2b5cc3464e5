#pragma once

#include <memory>
#include <string_view>

#include "ui/status_book/older/book_chapter.h"

// The chapters of dishes and weapons in the status book. `root` is the page of the chapter in the book's
// template.
namespace pellorin {

std::unique_ptr<ChapterDisplay> MakeDishChapter(Object& root, int chapter);
// `labels` is the path of the chapters' tabs, which differs from page to page.
std::unique_ptr<ChapterDisplay> MakeWeaponChapter(Object& root, int chapter, std::string_view labels);

}  // namespace pellorin
