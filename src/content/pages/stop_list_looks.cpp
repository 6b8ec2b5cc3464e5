/*
 * Builds the template of a list with eight rows, a pager and a picture of the chosen stop.
 * MakeStopList builds the parts from kPage, writes the signs of the pager, fills the list with
 * empty rows and adds the frame last. The names of stops, the page numbers and the place of the
 * cursor are left for the page's code to set.
 */
#include "content/pages/stop_list_looks.h"

#include <utility>

#include "content/pages/bound_page.h"
#include "content/paper/slips.h"
#include "host/ui/layout.h"

namespace content {
namespace {

using host::Object;
using host::TextAlign;
using host::Vec2;

constexpr int kRows = 8;
constexpr Vec2 kStopRow{452, 47}, kArrow{54, 44};

// The pager is centred on 226, half of the row's width. The arrows reach from 112 to 340, and the
// numbers with their slash from 170 to 282.
const PathPart kPage[] = {
    {"Center", {60, 76}, {1160, 566}, "ui/old_book"},
    {"Center/Padding", {}, {1160, 566}},
    {"Center/Padding/Left", {60, 34}, {452, 500}},
    {"Center/Padding/Left/NameList", {0, 4}, {kStopRow.x + 1, 412}},
    {"Center/Padding/Left/Pager", {0, 436}, {452, 48}},
    {"Center/Padding/Left/Pager/Buttons", {0, 0}, {452, 48}},
    {"Center/Padding/Left/Pager/Buttons/LeftArrow", {112, 2}, kArrow, "", 0, 32, kInk},
    {"Center/Padding/Left/Pager/Buttons/RightArrow", {286, 2}, kArrow, "", 0, 32, kInk},
    {"Center/Padding/Left/Pager/CurrentPage", {170, 2}, {44, 44}, "", 0, 26, kInk, TextAlign::Right},
    {"Center/Padding/Left/Pager/Of", {214, 2}, {24, 44}, "", 0, 26},
    {"Center/Padding/Left/Pager/MaxPage", {238, 2}, {44, 44}, "", 0, 26, kInk, TextAlign::Left},
    {"Center/Padding/Detail", {600, 60}, {500, 440}},
    {"Center/Padding/Detail/Back", {0, 0}, {500, 300}, "ui/slip", kSlipBorder},
    {"Center/Padding/Detail/Screenshot", {14, 12}, {472, 268}, "ui/no_picture"},
    {"Center/Padding/Detail/Name", {10, 320}, {480, 96}, "", 0, 30, kInk},
};

const PathPart kStop[] = {
    {"Back", {}, kStopRow, "ui/slip", kSlipBorder},
    {"Name", {16, 4}, {kStopRow.x - 32, 36}, "", 0, 21, kInk, TextAlign::Left},
};

// Adds the frame around the chosen row. The page's code sets the size of the cursor, which is smaller than a
// row here. So the frame is larger than the cursor.
void AddFrame(Object& left) {
    constexpr Vec2 kExtraSize{282, 8};
    Object& cursor = host::CreateRect("Cursor", &left, {0, kStopRow.y}).Owner();
    Object& frame = host::CreateRect("Frame", &cursor, kStopRow + Vec2{12, 12}).Owner();
    // With anchors in opposite corners, the frame's size is the cursor's size plus this
    // difference, and the size from CreateRect no longer counts. At the cursor's height of 47 the
    // frame is 55 high.
    frame.Get<host::Rect>()->SetAnchors({0, 0}, {1, 1}).SetSizeDelta(kExtraSize);
    Draw(frame, "ui/cursor", kCursorBorder).TakesPointer = false;
    cursor.SetActive(false);
}

}  // namespace

Object& MakeStopList() {
    Object& page = host::CreateTemplate("TelportingUI");
    page.Add<host::Rect>().Stretch();
    AddMenuPanel(page, "Center");
    BuildParts(page, kPage);
    Object& left = *page.Find("Center/Padding/Left");
    left.Find("Pager/Of")->Get<host::Text>()->Words = "/";
    for (const auto& [name, sign] : {std::pair{"LeftArrow", "<"}, {"RightArrow", ">"}}) {
        host::Text& arrow = *left.Find("Pager/Buttons")->Find(name)->Get<host::Text>();
        arrow.Words = sign;
        // The arrows have no picture, so the sign itself has to take the pointer.
        arrow.TakesPointer = true;
    }
    Object& names = *left.Find("NameList");
    auto& column = names.Add<host::LineLayout>();
    column.Vertical = true;
    column.Spacing = 4;
    // Eight rows of 47 and seven gaps of 4 take 404 of the list's 412 units. The layout places the
    // rows, so they need no position.
    for (int i = 0; i < kRows; ++i) {
        BuildParts(Add(names, "li", {}, kStopRow), kStop);
    }
    // The cursor is next to the list and not in it, because the layout would otherwise place it
    // like another row.
    AddFrame(left);
    return page;
}

}  // namespace content
