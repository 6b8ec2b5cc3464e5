/*
 * Builds two hidden pages that share one layout, a card with ten rows and a detail panel, and
 * connects the components that run them. `BuildTravel` makes two sounds, which both pages share,
 * and hands them down to the builders. `BuildCells` has to come first, because it returns the
 * controller that the navigator of the list page refers to. Each builder lays out the objects with
 * `AddPage`, adds components to them, and then fills in the references between those components.
 * `AddStep` puts both pages into the same group.
 */
#include "content/pages/temple_pages.h"

#include "components/fx_manager.h"
#include "content/paper/slips.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/scene/scene.h"
#include "ui/chapter/older/temple_cells.h"
#include "ui/chapter/teleport_list.h"
#include "ui/framework/older_grid_cursor.h"
#include "world/teleport.h"

namespace content {
namespace {

using host::Clip;
using host::Image;
using host::Object;
using host::Text;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;

constexpr int kRows = 10;
constexpr Vec2 kCard{860, 560}, kRow{330, 44}, kPhoto{360, 270};
// The rows must fit into the card: the last one starts at 46 + 9 * 47 = 469 and ends at 513,
// within the card's height of 560. The distance leaves a gap of 3 between rows that are 44 high.
constexpr float kFirstRow = 46, kRowDistance = 47;

// A panel with rows on the left and the chosen place on the right.
struct Page {
    // The members are references, so the builders can still add components through a `const Page`.
    Object& Root;
    // From top to bottom. The builders rely on this order for indexes, and `AddRowCursor` needs at
    // least one row.
    std::vector<Object*> Rows;
    Object& Detail;
    Image& Photo;
    Text& Name;
};

Text& WriteWhite(Object& object, float size, TextAlign align) {
    Text& text = Write(object, "", size, align);
    text.Tint = kPaper;
    text.TakesPointer = false;
    return text;
}

Page AddPage(Object& canvas, std::string_view name) {
    Object& root = AddStretched(canvas, name);
    // Switched off before anything is added, so the builders can fill in the fields of the
    // components while the page is inactive.
    root.SetActive(false);
    root.Add<Image>().Tint = kDim;
    Object& card = host::CreateRect("Card", &root, kCard).Owner();
    Draw(card, "ui/card", kSlipBorder);
    std::vector<Object*> rows;
    for (int i = 0; i < kRows; ++i) {
        Object& row = Add(card, "Row", {40, kFirstRow + kRowDistance * static_cast<float>(i)}, kRow);
        Draw(row, "ui/dark_slip", kSlipBorder);
        // The name gets 298 by 36, which leaves a margin of 16 at the sides and 4 above and below.
        WriteWhite(Add(row, "Name", {16, 4}, kRow - Vec2{32, 8}), 20, TextAlign::Left);
        rows.push_back(&row);
    }
    Object& detail = Add(card, "Detail", {430, 46}, {390, 400});
    // The placeholder stays until a component shows the picture of a place.
    Image& photo = Draw(Add(detail, "Snapshot", {15, 10}, kPhoto), "ui/no_picture");
    photo.KeepAspect = true;
    Text& place = Write(Add(detail, "Name", {15, 300}, {360, 50}), "", 28);
    return {root, std::move(rows), detail, photo, place};
}

// --- The list of all stops ---

host::Button& AddTurn(Object& pager, std::string_view name, float x, std::string_view arrow) {
    Object& object = Add(pager, name, {x, 0}, {50, 44});
    Draw(object, "ui/slip", kSlipBorder);
    // The arrow covers the whole button, so it must let the pointer through to it.
    Write(AddStretched(object, "Arrow"), arrow, 22).TakesPointer = false;
    return object.Add<host::Button>();
}

redev::Pager& AddPager(Object& detail) {
    // The pager is a child of the detail panel but lies below its height of 400. In the card it
    // reaches from 46 + 440 = 486 to 530, so it's still inside.
    Object& object = Add(detail, "Pager", {75, 440}, {240, 44});
    auto& pager = object.Add<redev::Pager>();
    pager.PreButton = AddTurn(object, "Pre", 0, "<");
    pager.NextButton = AddTurn(object, "Next", 190, ">");
    // Aligned right, while the total is aligned left, so that both numbers stay close to the slash
    // however many digits they have.
    pager.CurrentPageText = Write(Add(object, "Page", {60, 0}, {50, 44}), "", 22, TextAlign::Right);
    Write(Add(object, "Of", {110, 0}, {20, 44}), "/", 22);
    pager.TotalPageText = Write(Add(object, "Pages", {130, 0}, {50, 44}), "", 22, TextAlign::Left);
    return pager;
}

void AddRowCursor(const Page& page, TelportingUIListNavigator& navigator) {
    // A sibling of the rows, so that it shares their coordinates. It's 12 larger than a row in
    // both directions, so its frame stands out by 6 on each side.
    Object& cursor = host::CreateRect("Cursor", page.Rows[0]->Parent(), kRow + Vec2{12, 12}).Owner();
    Draw(cursor, "ui/cursor", kCursorBorder).TakesPointer = false;
    auto& indexer = page.Root.Add<CursorIndexerTransforms>();
    indexer.UINavigation2D = navigator;
    indexer.Cursor = cursor;
    indexer.Locaotrs.assign(page.Rows.begin(), page.Rows.end());
}

// Adds the `FlowStep` of the page. The step switches the page on and off. So its object is a sibling of the
// page, not a child.
FlowStep& AddStep(const Page& page, Step& pages) {
    Object& object = host::CreateObject(page.Root.Name() + "Step", page.Root.Parent());
    auto& step = object.Add<StepGameObjectActive>();
    step.Root = page.Root;
    pages.TryAdd(step);
    return step;
}

void BuildList(Object& canvas, Step& pages, TelportingUIController& cells, redev::FxManager& leaves,
               redev::FxManager& refuses) {
    const Page page = AddPage(canvas, "TelportingUIList");
    auto& list = page.Root.Add<redev::MasterCellsDisplayer>();
    for (Object* row : page.Rows) {
        auto& cell = row->Add<redev::MasterCell>();
        cell.Texts = {row->Find("Name")->Get<Text>()};
        // The same text object serves for both the words and the colour of a row.
        cell.TextColors = cell.Texts;
        list.Cells.emplace_back(cell);
    }
    list.Pager = AddPager(page.Detail);

    auto& controller = page.Root.Add<TelportingUIListController>();
    controller.MasterCellsDisplayer = list;
    auto& navigator = page.Root.Add<TelportingUIListNavigator>();
    // The detail panel is a cell too, with one text and one image. It isn't in `list.Cells`,
    // because those are the rows.
    auto& shown = page.Detail.Add<redev::MasterCell>();
    shown.Texts = {page.Name};
    shown.Images = {page.Photo};
    auto& detail = page.Root.Add<DetailRefresh>();
    detail.DefaultIcon = host::FindPicture("ui/no_picture");
    detail.TelportingTempleDataDetailRefresher.MasterCellsDisplayer = list;
    detail.TelportingTempleDataDetailRefresher.NavigationGrid = navigator;
    detail.TelportingTempleDataDetailRefresher.DetailCell = shown;

    navigator.UINavigationKeyboudMouse = page.Root.Add<UINavigationKeyboudMouse>();
    // The index of the last row, not the number of rows: 9 for ten rows.
    navigator.OwnMax = kRows - 1;
    navigator.Root = AddStep(page, pages);
    navigator.TelportingUIListController = controller;
    navigator.DetailRefresher = detail;
    navigator.TelportingUIController = cells;
    navigator._invalidOperation = refuses;
    navigator._readyToTelport = leaves;
    navigator.UITimeSlow = page.Root.Add<UITimeSlow>();
    AddRowCursor(page, navigator);

    // Has its own object under the canvas, because the page is switched off at first and couldn't
    // open itself.
    auto& opener = host::CreateObject("TelportingUIOPener", &canvas).Add<TelportingUIOPener>();
    opener.TelportingUIListController = controller;
    opener.TelportingUIListNavigator = navigator;
}

// --- The column of temples ---

// Returns the plan for the animator's second layer, which gives a row the colour of its state.
const host::AnimatorPlan* RowPlan() {
    // A clip with a single key at 0 holds its colour for as long as the state lasts.
    const auto tint = [](std::string_view name, host::Color color) {
        return KeepClip(Clip(name).Drive("", &Image::Tint, {{0, color}}));
    };
    constexpr host::Color kPlain{1, 1, 1}, kChosen{1, 0.62f, 0.5f}, kEmpty{0.75f, 0.75f, 0.75f};
    host::AnimatorPlan plan("Row of temples");
    plan.Bool("Highlighted");
    plan.Bool("Disabled");
    plan.Trigger("Pressed");
    plan.State("Row");
    plan.Layer("Look", 0);
    plan.State("Plain", tint("Row plain", kPlain));
    plan.State("Empty", tint("Row empty", kEmpty));
    plan.State("Chosen", tint("Row chosen", kChosen));
    // The row shrinks to 95% and is back at full size after 0.12 seconds. This clip doesn't drive
    // the tint. It ends in "Plain", from where the rules below lead on to the look that fits the
    // flags.
    plan.State("Pressed", KeepClip(Clip("Row pressed").Scale("", {{0, {0.95f, 0.95f}}, {0.12f, {1, 1}}})))
        .GoAtEnd("Plain");
    plan.FromAny("Pressed", {host::When::Is("Pressed")});
    plan.FromAny("Chosen", {host::When::Is("Highlighted")});
    // "Highlighted" wins over "Disabled": a row with both flags is "Chosen", and "Empty" needs
    // "Disabled" alone. Together with the next rule, each combination of the two flags fits
    // exactly one look.
    plan.FromAny("Empty", {host::When::IsNot("Highlighted"), host::When::Is("Disabled")});
    plan.FromAny("Plain", {host::When::IsNot("Highlighted"), host::When::IsNot("Disabled")});
    return KeepPlan(std::move(plan));
}

TelportingUIController& BuildCells(Object& canvas, Step& pages, redev::FxManager& leaves,
                                   redev::FxManager& refuses) {
    const Page page = AddPage(canvas, "TelportingUI");
    auto& controller = page.Root.Add<TelportingUIController>();
    auto& column = page.Root.Add<TelportingUICellsController>();
    auto& cells = page.Root.Add<redev::Cells>();
    for (Object* row : page.Rows) {
        auto& animator = row->Add<host::Animator>();
        animator.Plan = RowPlan();
        // Runs on real time, so the rows still react at normal speed while game time is slowed.
        animator.Unscaled = true;
        auto& look = row->Add<redev::CellAnimator>();
        look.Animator = animator;
        auto& cell = row->Add<TelportingUICell>();
        cell._name = row->Find("Name")->Get<Text>();
        cell._animator = look;
        // `_cells` and `cells.All` are filled in the same loop, so an index means the same row in
        // both. Keep them in step.
        column._cells.emplace_back(cell);
        cells.All.emplace_back(row->Add<redev::Cell>());
    }
    column._cellsManager = cells;
    column._TelportingUIController = controller;

    controller._step = AddStep(page, pages);
    controller._snap = page.Photo;
    controller._name = page.Name;
    controller._navigation = page.Root.Add<UINavigationKeyboudMouse>();
    controller._TelportingUICellsController = column;
    controller._readyToTelport = leaves;
    controller._invalidOperation = refuses;
    controller.UITimeSlow = page.Root.Add<UITimeSlow>();
    controller._defaultSnap = host::FindPicture("ui/no_picture");
    // The screen gets dark late, so that players see how the hero leaves.
    controller._curveIn = host::Curve::EaseInOut(0.4f, 0, 0.95f, 1);
    return controller;
}

}  // namespace

void BuildTravel(Object& canvas, Step& pages) {
    redev::FxManager& leaves = AddSound(canvas, "ReadyToTelport", "event:/UISfx/Teleport");
    redev::FxManager& refuses = AddSound(canvas, "InvalidOperation", "event:/UISfx/InvalidOperation");
    BuildList(canvas, pages, BuildCells(canvas, pages, leaves, refuses), leaves, refuses);
    // Created without a parent, so switching off a page or the canvas doesn't switch it off.
    host::CreateObject("DelayToTelport").Add<DelayToTelport>();
}

}  // namespace content
