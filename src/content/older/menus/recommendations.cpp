#include "content/older/menus/dishes.h"
#include "host/ui/layout.h"
#include "ui/legacy/dish_lists.h"

// The page of recommended dishes. On the left are the dishes that the hero has eaten. On the right are those
// that he should eat next, with the details of the chosen one.
namespace content {

using host::Object;
using host::TextAlign;
using host::Vec2;

namespace {

constexpr Vec2 kRow{490, 72};

const PathPart kEaten[] = {
    {"Back", {}, kRow, "ui/slip", kSlipBorder},
    {"PathGroup/Icon", {10, 8}, {56, 56}, "ui/dish_unknown"},
    {"Description", {78, 6}, {400, 60}, "", 0, 18, kInk, TextAlign::Left},
};
const PathPart kDetail[] = {
    {"Padding/IconArea/Icon", {0, 0}, {120, 120}, "ui/dish_unknown"},
    {"Padding/Name", {134, 0}, {356, 120}, "", 0, 30, kInk, TextAlign::Left},
    {"Padding/Description", {0, 130}, {490, 150}, "", 0, 24, kInk, TextAlign::Left},
};

void AddList(Object& parent, std::string_view path, Vec2 place, Vec2 size, std::span<const PathPart> cell,
             int count, bool vertical) {
    Object& list = PartAt(parent, path);
    auto& line = list.Add<host::LineLayout>();
    line.Vertical = vertical;
    line.Spacing = 6;
    line.Margin = {.Left = place.x, .Top = place.y};
    for (int i = 0; i < count; ++i) {
        BuildParts(host::CreateRect("Cell", &list, size).Owner(), cell);
    }
}

}  // namespace

redev::quastel::FlowStep& BuildRecommendations(Object& canvas) {
    constexpr int kEatenSlots = 7, kOfferedSlots = 6;
    const Notebook book = AddNotebook(canvas, "RecommandsCuisine");
    auto& page =
        host::CreateObject("RecommendCuisineUI", &canvas).Add<redev::quastel::UI::RecommendCuisineUI>();
    page.Root = book.Root;
    // The lists are children of the root, not of the pages, because the page's code looks for them there.
    constexpr Vec2 kLeft{104, 62}, kRight{666, 62};
    AddList(Add(book.Root, "CurrentStomach", kLeft, kNotebookPage), "Padding/Stomach", {0, 22}, kRow, kEaten,
            kEatenSlots, true);
    Object& offered = Add(book.Root, "RecommandArea", kRight, kNotebookPage);
    AddList(offered, "Padding/RecoomandsList", {0, 90}, kNotebookCell, kIconCell, kOfferedSlots, false);
    AddList(offered, "Padding/DefensiveRecoomandsList", {0, 170}, kNotebookCell, kIconCell, kOfferedSlots,
            false);
    BuildParts(Add(book.Root, "Detail", kRight + Vec2{0, 280}, {490, 290}), kDetail);
    return page;
}

}  // namespace content
