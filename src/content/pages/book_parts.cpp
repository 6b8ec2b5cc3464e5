/*
 * Lays out the parts that the older books share, mostly from tables of paths, places, sizes and
 * pictures that BuildParts turns into objects. Lists and the stomach build a single cell from such
 * a table, then have MakeCells lay out the grid. Later steps find the built objects by their path,
 * so a renamed row must be renamed in those lookups too. Two animators finish the work: one for
 * the hero's head, one that shows or hides a whole page.
 */
#include "content/pages/book_parts.h"

#include <string>
#include <vector>

#include "content/pages/page_templates.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/ui/canvas.h"
#include "host/ui/layout.h"

namespace content {
namespace {

using host::Clip;
using host::Image;
using host::Object;
using host::TextAlign;
using host::Vec2;

const PathPart kSpread[] = {
    {"Paper", {60, 14}, {1160, 566}, "ui/old_book"},
    {"Exp", {400, 40}, {174, 44}, "ui/dark_slip", kSlipBorder},
    {"Exp/Icon", {12, 6}, {32, 32}, "fx/exp"},
    {"Close", {1160, 536}, {46, 46}, "ui/close"},
};

// The frame has the size of kBookCell. The chosen mark is larger on purpose of its place: it
// starts 6 to the left and ends 6 to the right of the frame, and reaches 9 above and 7 below it.
const PathPart kDishCellParts[] = {
    {"Frame", {}, {72, 68}, "ui/dish_cell"},
    {"Icon", {8, 5}, {56, 56}, "ui/dish_unknown"},
    {"Equpted", {}, {72, 68}, "ui/dish_eaten"},
    {"New", {48, -6}, {28, 28}, "ui/new"},
    {"Recoomended", {-6, -9}, {84, 84}, "ui/dish_chosen"},
};

const PathPart kWeaponCellParts[] = {
    {"Frame", {}, {72, 68}, "ui/dish_cell"},
    {"Icon", {6, 6}, {60, 54}, "ui/dish_unknown"},
    {"Equped", {}, {72, 68}, "ui/dish_eaten"},
    {"New", {48, -6}, {28, 28}, "ui/new"},
    {"Selected", {-6, -9}, {84, 84}, "ui/dish_chosen"},
};

// The two cells mirror each other around the middle of a screen 1280 wide: the left one ends at
// 630 and the right one starts at 650. The labels are aligned towards them from both sides.
const PathPart kHandParts[] = {
    {"Main", {160, 620}, {300, 60}, "", 0, 28, kSun, TextAlign::Right, "主手"},
    {"Sub", {822, 620}, {300, 60}, "", 0, 28, kSun, TextAlign::Left, "副手"},
    {"Cells/Main", {470, 592}, {160, 114}, "ui/slip", kSlipBorder},
    {"Cells/Main/EquipCell/Icon", {25, 10}, {110, 88}, "ui/dish_unknown"},
    {"Cells/Sub", {650, 592}, {160, 114}, "ui/slip", kSlipBorder},
    {"Cells/Sub/EquipCell (6)/Icon", {25, 10}, {110, 88}, "ui/dish_unknown"},
};

const PathPart kStomach[] = {
    {"Gullet", {176, 629}, {60, 44}, "ui/gullet"},
    {"Cells", {214, 597}, {1002, 110}},
    {"Cells/Cell", {}, {160, 110}, "ui/link"},
    {"Cells/Cell/Cover", {46, 20}, {68, 68}, "ui/dish_unknown"},
    {"Cells/Cell/DeletingHint", {104, 0}, {40, 40}, "ui/close"},
    {"Head", {62, 596}, {138, 115}, "hero/head"},
};

// Adds the clips of the hero's head: he eats a dish, or spits it out.
void AnimateHead(Object& head) {
    host::AnimatorPlan plan("Older stomach");
    plan.State("Rests", FaceClip("He waits for food", {"hero/head"}));
    // No transitions are declared between these states. Both longer clips end on the picture of
    // the resting head, so the face looks normal again when they finish.
    plan.State("Stomach_Eat", FaceClip("He eats", {"ui/face_open", "ui/face_wide", "ui/face_bite",
                                                   "ui/face_bite", "ui/face_chew_1", "ui/face_chew_2",
                                                   "ui/face_chew_1", "ui/face_chew_2", "hero/head"}));
    plan.State(
        "Stomach_Vomit",
        FaceClip("He brings it up", {"ui/face_sick", "ui/face_sick", "ui/face_vomit_1", "ui/face_vomit_2",
                                     "ui/face_vomit_1", "ui/face_vomit_2", "ui/face_sick", "hero/head"}));
    AnimatePage(head, plan);
}

}  // namespace

const std::span<const PathPart> kDishCell = kDishCellParts, kWeaponCell = kWeaponCellParts;
const std::span<const PathPart> kTwoHands = kHandParts;

void AddSpread(Object& parent, std::string_view exp) {
    BuildParts(parent, kSpread);
    const PathPart number[] = {{exp, {48, 4}, {110, 36}, "", 0, 26, kPaper, TextAlign::Right}};
    // The number goes inside the slip that the table above has just made, so its place counts from
    // the slip's corner: it covers 48 to 158 of the 174 points, to the right of the icon.
    BuildParts(*parent.Find("Exp"), number);
}

// Adds the bookmarks for the chapters. They stick out on the left side.
void AddLabels(Object& parent, int chapters) {
    Object& labels = Add(parent, "Labels", {4, 96}, {74, 208});
    auto& column = labels.Add<host::LineLayout>();
    column.Vertical = true;
    column.Spacing = 10;
    // Chapters count from 1, and the number also picks the picture, so each chapter needs its own
    // bookmark picture. The column sets the places; three labels of 62 with two gaps of 10 take
    // 206 of the 208 points.
    for (int chapter = 1; chapter <= chapters; ++chapter) {
        const std::string number = std::to_string(chapter);
        Object& label = Add(labels, "Label " + number, {}, {74, 62});
        Draw(label, "ui/bookmark_" + number);
        Write(Add(label, "Number", {6, 8}, {50, 44}), number, 32).TakesPointer = false;
    }
}

void AddTitle(Object& parent, std::string_view words) {
    const PathPart title[] = {{"Title", {104, 36}, {286, 52}, "", 0, 32, kInk, TextAlign::Left, words}};
    BuildParts(parent, title);
    parent.Find("Title")->Get<host::Text>()->Style.Serif = true;
}

void AddWholeList(Object& parent, std::string_view name, std::span<const PathPart> cell, int rows) {
    constexpr int kColumns = 7;
    constexpr float kListScale = 0.86f;
    // A copy is scaled, because the table itself is shared with lists that use the full size.
    // Places and sizes shrink, but letter sizes and borders do not.
    std::vector<PathPart> small(cell.begin(), cell.end());
    for (PathPart& part : small) {
        part.Place = part.Place * kListScale;
        part.Size = part.Size * kListScale;
    }
    Object& list = Add(parent, name, kListPlace, {470, 446});
    BuildParts(Add(list, "Cell", {}, kBookCell * kListScale), small);
    // A cell is now 61.92 by 58.48, so seven columns with six gaps of 5 take about 463 of the 470
    // points. In height, seven rows with gaps of 4 take about 433 of 446, and an eighth would not
    // fit.
    MakeCells(list, kColumns, rows, {5, 4});
}

void AddStomach(Object& page) {
    Object& stomach = PartAt(page, "Buffbook/Buffes/BuffUIRoot/BuffUI");
    BuildParts(stomach, kStomach);
    // The negative gap makes neighbours overlap by 20, so the links join up: seven cells of 160
    // less six overlaps take 1000 of the 1002 points.
    MakeCells(*stomach.Find("Cells"), 7, 1, {-20, 0});
    AnimateHead(*stomach.Find("Head"));
}

void AnimateOnOff(Object& page) {
    using Group = host::CanvasGroup;
    // Starts invisible, which matches the "Off" state.
    page.Add<Group>().Alpha = 0;
    host::AnimatorPlan shows("Older book");
    shows.Bool("On/Off");
    shows.State("Off", KeepClip(Clip("Older book away")
                                    .Drive("", &Group::Alpha, {{0, 0}})
                                    .Drive("", &Group::BlocksPointer, {{0, false}})));
    // The page blocks the pointer from the first moment, while it is still fading in for 0.12
    // seconds. Hiding has no fade: "Off" sets both values at once.
    shows.State("On", KeepClip(Clip("Older book there")
                                   .Drive("", &Group::Alpha, {{0, 0}, {0.12f, 1}})
                                   .Drive("", &Group::BlocksPointer, {{0, true}})));
    shows.FromAny("On", {host::When::Is("On/Off")});
    shows.FromAny("Off", {host::When::IsNot("On/Off")});
    AnimatePage(page, shows);
}

}  // namespace content
