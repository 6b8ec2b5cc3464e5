/*
 * Builds one canvas with two grids of item slots, the hero's dock at the lower edge and a chest
 * above it, and connects them with the components that run them. AddItemGrid makes the slots for
 * both, and each slot keeps a link to its grid. The hands show their texts in the same two lines
 * as the dock's grid. AddItemGrids makes both grids before it links them, because each one is the
 * other's target for quick transfers.
 */
#include "content/pages/item_grids_looks.h"

#include "content/pages/bound_page.h"
#include "content/paper/slips.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "ui/chapter/older/hero_dock.h"

namespace content {
namespace {

using host::Object;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;

constexpr int kOrder = 95;  // behind the menus
// A distance of 66 between the starts of neighbouring slots leaves 6 points between slots of 60.
constexpr float kSlot = 60, kDistance = 66, kMargin = 12;

// --- A grid ---

const PathPart kSlotParts[] = {
    {"Back", {}, {kSlot, kSlot}, "ui/item_cell"},
    {"Icon", {12, 9}, {40, 40}, "ui/item_cell"},
    {"Count", {8, 32}, {46, 24}, "", 0, 18, kPaper, TextAlign::Right},
};

// The slot's fields are filled by name from kSlotParts, so the names there and here must match.
DockSlot& AddSlot(Object& parent, Vec2 place) {
    Object& object = Add(parent, "Slot", place, {kSlot, kSlot});
    BuildParts(object, kSlotParts);
    auto& slot = object.Add<DockSlot>();
    slot.Icon = object.Find("Icon")->Get<host::Image>();
    slot.Icon->TakesPointer = false;
    slot.Count = object.Find("Count")->Get<host::Text>();
    slot.Count->Style.Outline = 4;
    return slot;
}

host::Text& WriteLine(Object& parent, std::string_view name, Vec2 place, Vec2 size, float letters,
                      host::Color tint) {
    host::Text& text = Write(Add(parent, name, place, size), "", letters, TextAlign::Left);
    text.Tint = tint;
    text.TakesPointer = false;
    return text;
}

// --- The dock ---

constexpr Vec2 kDockCard{10 * kDistance - 6 + 2 * kMargin, kSlot + 2 * kMargin};
// The last slot has no gap after it, hence the - 6 in the card's width: 660 - 6 + 24 = 678. The
// card is 60 + 24 = 84 high. It is therefore placed at x = (1280 - 678) / 2 = 301 and y = 720 - 84
// - 6 = 630.
constexpr Vec2 kDockPlace{(1280 - kDockCard.x) / 2, 720 - kDockCard.y - 6};

// The hand is 68 high and starts 74 above the dock, so 6 points stay free between them. The faint
// picture of the hand is a separate image behind Icon, so it remains when Icon changes.
HandCell& AddHand(Object& canvas, std::string_view name, float x, std::string_view picture) {
    Object& object = Add(canvas, name, {x, kDockPlace.y - 74}, {68, 68});
    Draw(object, "ui/slip", kSlipBorder);
    host::Image& hand = Draw(Add(object, "Hand", {12, 12}, {44, 44}), picture);
    hand.Tint = host::Color(1, 1, 1).WithAlpha(0.35f);
    hand.TakesPointer = false;
    auto& cell = object.Add<HandCell>();
    cell.Icon = Draw(Add(object, "Icon", {10, 10}, {48, 48}), picture);
    cell.Icon->TakesPointer = false;
    return cell;
}

// Only the slots of the dock get this label. In the slots of the chest, ShortCut is not set here.
void AddNumber(DockSlot& slot) {
    slot.ShortCut = Write(Add(slot.Owner(), "ShortCut", {7, 5}, {16, 18}), "", 14, TextAlign::Left);
    slot.ShortCut->Tint = kAccentShade;
    slot.ShortCut->TakesPointer = false;
}

InventoryUIController& AddDock(Object& canvas) {
    Object& card = Add(canvas, "Dock", kDockPlace, kDockCard);
    Draw(card, "ui/dark_slip", kSlipBorder);
    // The card's width is computed for ten slots in one row, so kDockCard must change together
    // with Dock::kSlots.
    auto& grid = AddItemGrid(card, {kMargin, kMargin}, Dock::kSlots, 1);
    for (const auto& slot : grid.Cells) {
        AddNumber(*slot);
    }

    Object& says = Add(canvas, "Says", kDockPlace - Vec2{0, 74}, {500, 68});
    grid.Title = WriteLine(says, "Name", {16, 6}, {468, 28}, 20, kPaper);
    grid.Description = WriteLine(says, "Description", {16, 34}, {468, 26}, 16, kPaper);

    Object& handsObject = host::CreateObject("Hands", &canvas);
    auto& hands = handsObject.Add<Hands>();
    // The text box ends 500 points from the dock's left edge. The hands start at 520 and 594, and
    // the second one ends at 662, still within the card's 678.
    hands.Left = AddHand(canvas, "Left hand", kDockPlace.x + 520, "ui/hand_main");
    hands.Right = AddHand(canvas, "Right hand", kDockPlace.x + 594, "ui/hand_sub");
    hands.Left->Container = hands.Right->Container = hands;
    // Title and Description must already be set here, because the hands take over the same text
    // objects.
    hands.NameText = grid.Title;
    hands.DescriptionText = grid.Description;

    // The frame is 4 points larger than a slot on each side and starts around the first slot. It
    // is added after the slots, so it is drawn over them.
    Object& indicator = Add(card, "Indicator", {kMargin - 4, kMargin - 4}, {kSlot + 8, kSlot + 8});
    Draw(indicator, "ui/current").TakesPointer = false;
    auto& dock = host::CreateObject("HeroDock", &canvas).Add<Dock>();
    dock.Indicator = indicator;
    dock.Inventory = grid;
    dock.Hands = hands;

    Object& ground =
        Add(canvas, "DropArea", {kDockPlace.x + kDockCard.x + 8, kDockPlace.y}, {60, kDockCard.y});
    Draw(ground, "ui/grey_slip", kSlipBorder);
    host::Image& arrow = Draw(host::CreateRect("Arrow", &ground, {36, 36}).Owner(), "ui/arrow_left");
    arrow.Owner().SetLocalAngles({0, 0, 90});
    arrow.TakesPointer = false;
    ground.Add<DropArea>();
    return grid;
}

// --- The page of chests ---

InventoryUIController& AddChest(Object& canvas) {
    constexpr float kHeadHeight = 84;
    // The chest uses the dock's left edge, width and margin, so the columns of both grids line up.
    // Its height is 84 + 198 + 24 = 306, so it ends at 496, above the hands, which start at 556.
    Object& card =
        Add(canvas, "Chest", {kDockPlace.x, 190}, {kDockCard.x, kHeadHeight + 3 * kDistance + 2 * kMargin});
    Draw(card, "ui/slip", kSlipBorder);
    auto& grid = AddItemGrid(card, {kMargin, kHeadHeight + kMargin}, 10, 3);
    grid.Title = WriteLine(card, "Name", {20, 12}, {640, 40}, 30, kInk);
    grid.Title->Style.Serif = true;
    grid.Description = WriteLine(card, "Description", {20, 52}, {640, 32}, 18, kInk);
    host::CreateObject("ChestPage", &canvas).Add<UI::Chest>().Inventory = grid;
    return grid;
}

}  // namespace

InventoryUIController& AddItemGrid(Object& card, Vec2 first, int columns, int rows) {
    auto& grid = card.Add<InventoryUIController>();
    for (int i = 0; i < columns * rows; ++i) {
        // The index runs along a row first. With 10 columns, i = 23 gives column 3 and row 2,
        // which is 198 points right of and 132 below `first`.
        const Vec2 cell{static_cast<float>(i % columns), static_cast<float>(i / columns)};
        DockSlot& slot = AddSlot(card, first + cell * kDistance);
        slot.Container = grid;
        grid.Cells.emplace_back(slot);
    }
    return grid;
}

void AddItemGrids() {
    Object& canvas = host::CreateCanvas("CanvasItems", kOrder).Owner();
    auto &dock = AddDock(canvas), &chest = AddChest(canvas);
    dock.RapidTransferPriority = {chest};
    chest.RapidTransferPriority = {dock};
    // The picture of the held item is created last, so it lies over both grids. It ignores the
    // pointer, so the slot below it still receives it.
    Object& held = host::CreateRect("Held", &canvas, {52, 52}).Owner();
    Draw(held, "ui/item_cell").TakesPointer = false;
    host::CreateObject("HoverIcon", &canvas).Add<HoverIconManager>().HoverIcon = held.Get<host::Image>();
}

}  // namespace content
