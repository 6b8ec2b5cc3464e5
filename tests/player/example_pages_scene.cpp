// "LabExample": two small pages that are described by paths; the arrows move through the first page's list, T
// shows the other page, whose list has pages. "GridExamples": grids that log the calls that they get; the
// arrows move the cursor from one grid to the next.

#include "content/pages/bound_page.h"
#include "content/paper/slips.h"
#include "debug/lab_example.h"
#include "hero/keys.h"
#include "host/drawing/camera.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/ui/layout.h"
#include "state.h"
#include "ui/framework/navigation_examples.h"
#include "ui/framework/small_widgets.h"

namespace {

using content::BuildParts;
using content::PathPart;
using host::Object;
using host::TextAlign;
using namespace redev::quastel;
namespace lab = pellorin::lab_example;

// Gives each scene of this file its own camera and a canvas with a dim tint, to which the callers
// add everything else.
Object& Canvas(std::string_view name) {
    host::CreateObject("Camera").Add<host::Camera>();
    Object& canvas = host::CreateCanvas(name).Owner();
    canvas.Add<host::Image>().Tint = content::kDim;
    return canvas;
}

// Adds a list of equal cells in a line.
Object& AddList(Object& root, const PathPart& place, int cells, host::Vec2 cell,
                std::span<const PathPart> parts, bool vertical) {
    // Builds the list as a single part and finds it again by the same path, so `place.Path` has to
    // be relative to `root`. The caller must leave room for the gaps: six cells 50 high take 6 *
    // 50 + 5 * 6 = 330 of the 380 that the list of stops has.
    BuildParts(root, {&place, 1});
    Object& list = *root.Find(place.Path);
    auto& line = list.Add<host::LineLayout>();
    line.Vertical = vertical;
    line.Spacing = 6;
    for (int i = 0; i < cells; ++i) {
        // The paths in `parts` begin at the cell, so all cells can share one table.
        BuildParts(content::Add(list, "Cell", {}, cell), parts);
    }
    return list;
}

// --- "LabExample" ---

constexpr PathPart kStopParts[] = {
    {"TelportingUI/Center", {190, 90}, {900, 540}, "ui/card", content::kSlipBorder},
    {"TelportingUI/Center/Padding/Left", {30, 30}, {380, 480}},
    {"TelportingUI/Center/Padding/Left/Pager/LeftArrow", {60, 420}, {40, 40}, "ui/star_on"},
    {"TelportingUI/Center/Padding/Left/Pager/CurrentPage", {120, 420}, {50, 40}, "", 0, 26},
    {"TelportingUI/Center/Padding/Left/Pager/MaxPage", {190, 420}, {50, 40}, "", 0, 26},
    {"TelportingUI/Center/Padding/Left/Pager/RightArrow", {260, 420}, {40, 40}, "ui/star_on"},
    {"TelportingUI/Center/Padding/Detail/Screenshot", {470, 60}, {360, 220}, "bg/camp_2_mid"},
    {"TelportingUI/Center/Padding/Detail/Name", {470, 300}, {360, 40}, "", 0, 24},
};
constexpr PathPart kStopCell[] = {{"Name", {}, {}, "", 0, 22, content::kInk, TextAlign::Left}};

// The card reaches from 90 to 1190 across; the three columns on it reach from 120 to 540, from 570
// to 690 and from 730 to 1150. Whoever moves or widens one has to keep it between its neighbours.
constexpr PathPart kDishParts[] = {
    {"RecommandsCuisine/Card", {90, 70}, {1100, 580}, "ui/card", content::kSlipBorder},
    {"RecommandsCuisine/CurrentStomach/Padding", {120, 110}, {420, 500}},
    {"RecommandsCuisine/RecommandArea/Padding", {570, 110}, {120, 500}},
    {"RecommandsCuisine/Detail/Padding", {730, 110}, {420, 500}},
    {"RecommandsCuisine/Detail/Padding/Name", {0, 0}, {420, 40}, "", 0, 30},
    {"RecommandsCuisine/Detail/Padding/IconArea/Icon", {130, 60}, {160, 160}, "dish/pudding"},
    {"RecommandsCuisine/Detail/Padding/Description", {0, 360}, {420, 120}, "", 0, 22},
};
constexpr PathPart kStomachCell[] = {
    {"PathGroup/Icon", {0, 0}, {110, 110}, "dish/pudding"},
    {"Description", {120, 0}, {200, 40}, "", 0, 24, content::kInk, TextAlign::Left},
};
constexpr PathPart kIconCell[] = {{"Icon", {}, {}, "dish/pudding"}};
constexpr PathPart kTagCell[] = {{"Icon", {}, {}, "", 0, 20}};

// Needs a `lab::Main` on the same object, whose first two pages it switches between. The way is
// one-way: no key here brings the first page back.
class OtherPage : public host::Component {
public:
    void Update(float) override {
        if (host::KeyDown(host::KeyCode::T)) {
            const auto& pages = Owner().Get<lab::Main>()->Pages;
            pages[0]->SetShowing(false);
            pages[1]->SetShowing(true);
            // The navigator gets a bare pointer, so this component owns the wrapper for as long as
            // the page is driven. Another press of T replaces the wrapper and hands over the new
            // one.
            _driver = std::make_unique<pellorin::lab::NaviWrapper>(*pages[1]);
            UINavigatorInput::Isolate(_driver.get());
        }
    }

private:
    std::unique_ptr<pellorin::lab::NaviWrapper> _driver;
};

// Builds both pages into one canvas. The parts, the lists, the cursor and the pictures in the data
// all come before `lab::Main`, so that whatever it looks up by path is there already.
void BuildLab(std::string_view) {
    Object& canvas = Canvas("Canvas");
    BuildParts(canvas, kStopParts);
    AddList(canvas, {"TelportingUI/Center/Padding/Left/NameList", {20, 20}, {340, 380}}, 6, {340, 50},
            kStopCell, true);
    BuildParts(canvas, kDishParts);
    // The list is kept because its first cell gets a list of its own: two icons of 56 with a gap
    // of 6 take 118 of the 120 points, below the description, which ends at 40.
    Object& stomach = AddList(canvas, {"RecommandsCuisine/CurrentStomach/Padding/Stomach", {}, {420, 400}}, 3,
                              {420, 120}, kStomachCell, true);
    AddList(*stomach.Child(0), {"Icons", {120, 50}, {120, 56}}, 2, {56, 56}, kIconCell, false);
    AddList(canvas, {"RecommandsCuisine/RecommandArea/Padding/RecoomandsList", {}, {110, 110}}, 1, {110, 110},
            kIconCell, false);
    AddList(canvas, {"RecommandsCuisine/RecommandArea/Padding/DefensiveRecoomandsList", {0, 150}, {110, 110}},
            1, {110, 110}, kIconCell, false);
    // Three tags of 134 and two gaps of 6 take 414 of the 420 points across.
    AddList(canvas, {"RecommandsCuisine/Detail/Padding/Requiement", {0, 260}, {420, 60}}, 3, {134, 50},
            kTagCell, false);
    host::Rect& cursor = host::CreateRect("CursorDefault", &canvas);
    content::Draw(cursor.Owner(), "ui/cursor", content::kCursorBorder).TakesPointer = false;

    using Data = lab::ExampleData;
    const host::Picture *rice = host::FindPicture("ingredient/Rice"),
                        *dish = host::FindPicture("dish/pudding");
    // These lists are static, so the pictures stay in them after the scene is gone, and building
    // again just sets them once more. Each entry must have at least two ingredients, as both are
    // written without a check.
    for (auto* list : {&Data::Stomach, &Data::DatasRecommands, &Data::DatasDefensive3}) {
        for (Data& data : *list) {
            data.Icon = dish;
            data.Ingredients[0].Icon = data.Ingredients[1].Icon = rice;
        }
    }
    // Has to follow the loop, which would overwrite it with the common picture. The differing
    // picture tells this entry from the others.
    Data::Stomach[1].Icon = host::FindPicture("dish/claw_rice");
    for (lab::ExampleTelportingData& stop : lab::ExampleTelportingData::Datas) {
        stop.ScreenShot = host::FindPicture("dish/claw_rice");
    }
    canvas.Add<lab::Main>();
    canvas.Add<OtherPage>();
}

// The selections are static and could outlast the scene, so they are reported only while a
// `lab::Main` exists. Otherwise the section is empty. Within the scene, an empty name means that
// nothing is selected.
const player::StateSection kLab("lab", [] {
    host::Json state;
    if (host::FindFirst<lab::Main>()) {
        const auto* dish = lab::ExampleData::Selected;
        const auto* stop = lab::ExampleTelportingData::Selected;
        state.Add("dish", dish ? dish->Name : "");
        state.Add("stop", stop ? stop->Name : "");
    }
    return state;
});

// --- "GridExamples" ---

class Keys : public host::Component {
public:
    // Nothing else in this scene's builder sees to the key schemes, so the canvas carries a
    // component that updates them once a frame.
    void Update(float) override { UpdateKeySchemes(); }
};

// A page with a single grid, so that the cursor comes in again from the other side.
void AddQueue(Object& canvas, UINavigationKeyboudMouse& keys) {
    // The page is the parent and the queue its only child, as the state machine for children sits
    // on the page.
    Object& page = content::Add(canvas, "Queues", {}, {});
    Object& queue = content::Add(page, "Queue", {}, {});
    auto& grid = queue.Add<SuperDockUINavigation2DHorizontalQueueExample>();
    auto& place = queue.Add<NavigationHorizontal>();
    grid.UINavigationKeyboudMouse = keys;
    grid.NavigationHorizontal = place;
    // Grid and entry refer to each other, so both have to be added before they can be joined.
    place.UINavigation2D = grid;
    // Both neighbours are the entry itself: whoever leaves on the right enters the same grid on
    // the left, and the other way round.
    place.Left = place.Right = place;
    place.GameObjectChildrenStateMachine = page.Add<redev::GameObjectChildrenStateMachine>();
}

// All the grids take their keys from the one `keys` component, so it is added before them and
// passed on to each.
void BuildGrids(std::string_view) {
    Object& canvas = Canvas("GridExamples");
    canvas.Add<Keys>();
    auto& keys = canvas.Add<UINavigationKeyboudMouse>();
    auto& grid = canvas.Add<UINavigation2DExample>();
    grid.UINavigationKeyboudMouse = keys;
    grid.OwnWidth = 2;
    grid.OwnMax = 3;
    auto& cursor = canvas.Add<CursorIndexerTransforms>();
    cursor.UINavigation2D = grid;
    // Lays the cells out row by row, two in each, to match `OwnWidth`. Cell 3 gets column 1 and
    // row 1 and thus the place 650, 350. The cells are 20 smaller than the steps of 250 and 150,
    // which leaves a gap of 20 both ways.
    for (int i = 0; i < 4; ++i) {
        const host::Vec2 place{400.0f + 250 * static_cast<float>(i % 2),
                               200.0f + 150 * static_cast<float>(i / 2)};
        Object& cell = content::Add(canvas, "Cell", place, {230, 130});
        content::Draw(cell, "ui/slip", content::kSlipBorder);
        // The cursor finds its place by index, so the cells must be added in the order in which
        // the grid counts them.
        cursor.Locaotrs.emplace_back(cell);
    }
    // The cursor is 16 points larger than a cell each way, which lets its border show 8 points on
    // every side if it is centered on the cell. It takes no pointer, so it doesn't keep the mouse
    // from the cell beneath.
    cursor.Cursor = host::CreateRect("Cursor", &canvas, {246, 146}).Owner();
    content::Draw(*cursor.Cursor, "ui/cursor", content::kCursorBorder).TakesPointer = false;

    canvas.Add<UINavigationHorizontalExample>().UINavigationKeyboudMouse = keys;
    AddQueue(canvas, keys);
    // The receiver moves a separate object, which is found again by its name to get its picture.
    canvas.Add<RunTimeEventReciever>()._target = content::Add(canvas, "Dragged", {60, 60}, {120, 120});
    content::Draw(*canvas.Find("Dragged"), "dish/pudding");
}

// Only registers the builders by name; nothing is built until one of the scenes is loaded.
const player::BeforeGame kScenes([] {
    host::RegisterScene("LabExample", BuildLab);
    host::RegisterScene("GridExamples", BuildGrids);
});

}  // namespace
