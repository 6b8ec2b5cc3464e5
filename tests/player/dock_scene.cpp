// The older menu with tabs, which no page has any more. The pointer on the sign opens it at its second tab.

#include "components/fx_items.h"
#include "content/paper/slips.h"
#include "hero/keys.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "state.h"
#include "ui/chapter/flow_steps.h"
#include "ui/chapter/flying_items.h"
#include "ui/chapter/older/button_menus.h"
#include "ui/framework/dock.h"
#include "ui/framework/older_grid_cursor.h"

namespace {

using host::Object;
using namespace redev::quastel;

// Counts, not last indexes: three tabs, and three dishes in a row. Where a last index is needed,
// as for the row's OwnMax, one is taken off.
constexpr int kTabs = 3, kCells = 3;
constexpr host::Vec2 kCell{120, 120};
// From one cell's left edge to the next. With cells 120 wide this leaves a gap of 20: they lie at
// 0, 140 and 280. The frame moves by the same step, so both have to change together.
constexpr float kStep = 140;

class Keys : public host::Component {
public:
    void Update(float) override { UpdateKeySchemes(); }
};

// Receives the end of both kinds of flight. It sits on the canvas rather than on a flyer, because
// the flyers are inactive while they wait, and the count has to go on through all flights.
class Landings : public host::Component, public IFlyingEventListener {
public:
    int Count = 0;
    void End() override { ++Count; }
};

// Three dishes in a row, and the frame over them that is there while the keys move through them.
class DishRow : public UINavigation2DNavigationHorizontal {
public:
    // The cells are drawn once by AddRow and show the same picture at all times, so there is
    // nothing to draw again here.
    void Refresh() override {}
    // The dish flies to the sign: within the page, or from a place in the stage.
    void Use() override {
        const host::Picture* dish = host::FindPicture("dish/pudding");
        auto& landings = *host::FindFirst<Landings>();
        // The first dish tries the flight within the page, the second and third the one from the
        // stage, so one row covers both flyers.
        if (Index() == 0) {
            auto& panel = *host::Find("OlderDock/Menu")->Get<host::Rect>();
            // The flyer has been inactive since AddFlyers, hence the argument `true`, which the
            // search for the active Landings does without. It is switched on before Fly is called.
            auto& flyer = *host::FindFirst<CookBookFlyingItem>(true);
            flyer.Owner().SetActive(true);
            flyer.Fly(dish, {0.2f, 0.6f}, {0.02f, 0.85f}, panel, landings);
        } else {
            host::FindFirst<FlyingItem>(true)->Fly(
                dish, {0, 0, 0}, *host::Find("OlderDock/Sign")->Get<host::Rect>(), landings);
        }
    }
};

// Builds a row and returns its navigation half finished: the caller still has to set the dock, the
// state machines and the neighbour to the left or right.
NavigationHorizontal& AddRow(Object& page, float left, UINavigationKeyboudMouse& keys) {
    Object& row = content::Add(page, "Row", {left, 200}, {kCells * kStep, kCell.y});
    for (int i = 0; i < kCells; ++i) {
        content::Draw(content::Add(row, "Cell", {static_cast<float>(i) * kStep, 0}, kCell), "ui/slip",
                      content::kSlipBorder);
    }
    // The grid and the frame live on an object of their own beside the cells. Build hands this
    // object to the page's state machine, so switching it off takes the frame away while the
    // dishes stay visible.
    Object& places = content::Add(row, "Places", {0, 0}, kCell);
    auto& grid = places.Add<DishRow>();
    grid.UINavigationKeyboudMouse = keys;
    grid.OwnWidth = kCells;
    grid.OwnMax = kCells - 1;
    auto& frame = places.Add<CursorIndexer>();
    frame.UINavigation2D = grid;
    // The frame's place is the index times this: index 2 puts it at 280, over the third cell.
    frame.Space = {kStep, 0};
    Object& cursor = host::CreateRect("Cursor", &places, kCell).Owner();
    // The frame lies over a cell and would otherwise catch the pointer in its stead.
    content::Draw(cursor, "ui/cursor", content::kCursorBorder).TakesPointer = false;
    frame.Cursor = cursor;
    auto& side = row.Add<NavigationHorizontal>();
    side.UINavigation2D = grid;
    // The grid and the row's navigation refer to each other, so this link can be set only now that
    // both exist.
    grid.NavigationHorizontal = side;
    return side;
}

Object& AddFlyer(Object& canvas, std::string_view name) {
    // Static, so both flyers share one clip. Its call of "End" comes at 0.5 s, the clip's full
    // length, so a dish counts as landed when the flight is over.
    static const host::Clip* const flight = KeepClip(host::Clip("Dish flies").Lasts(0.5f).Call("End", 0.5f));
    // Waits far to the left of the canvas, out of sight, until a flight gives it a place.
    Object& flyer = host::CreateRect(name, &canvas, {80, 80}, {-5000, 0}).Owner();
    flyer.Add<host::Image>().TakesPointer = false;
    flyer.Add<host::Animator>().Plan = host::PlanOf(*flight);
    return flyer;
}

void AddFlyers(Object& canvas) {
    canvas.Add<Landings>();
    Object& inPage = AddFlyer(canvas, "FromPage");
    auto& flight = inPage.Add<FlyUIItem>();
    flight.Receiver = inPage.Add<FlyUIItemAnimationEventReciever>();
    auto& dish = inPage.Add<CookBookFlyingItem>();
    dish.FlyUIItem = flight;
    dish.Icon = inPage.Get<host::Image>();
    inPage.SetActive(false);
    Object& fromStage = AddFlyer(canvas, "FromStage");
    fromStage.Add<FlyingItem>().Icon = fromStage.Get<host::Image>();
    fromStage.SetActive(false);
}

void Build(std::string_view) {
    host::CreateObject("Camera").Add<host::Camera>();
    Object& canvas = host::CreateCanvas("OlderDock").Owner();
    canvas.Add<Keys>();
    auto& keys = canvas.Add<UINavigationKeyboudMouse>();
    Object& menu = content::AddStretched(canvas, "Menu");
    auto& dock = canvas.Add<SuperDockManager>();
    auto& pages = canvas.Add<SuperDockNavigationStateMachine>();
    pages.SuperDockManager = dock;
    for (int i = 0; i < kTabs; ++i) {
        // The tabs start at 200, 440 and 680; at a width of 220 there are 20 between them.
        Object& tab = content::Add(menu, "Tab", {200 + 240 * static_cast<float>(i), 60}, {220, 60});
        content::Draw(tab, "ui/slip", content::kSlipBorder);
        auto& cell = tab.Add<SuperDockCell>();
        cell.Width = 220;
        Object& light = content::AddStretched(tab, "Light");
        light.Add<host::Image>().TakesPointer = false;
        light.Add<FxHover>().On = content::kAccent.WithAlpha(0.4f);
        Object& body = content::AddStretched(menu, "Page");
        // The page is an item of the same group that lights the tab, so the two are switched
        // together.
        light.Add<redev::FxGameObject>().TheGameObject = body;
        cell.FxActivate = light.Add<redev::FxManager>();
        cell.FxHidden = tab.Add<redev::FxManager>();
        dock.Cells.emplace_back(cell);

        auto& page = body.Add<BodyPage>();
        page.GameObjectChildrenStateMachine = body.Add<redev::GameObjectChildrenStateMachine>();
        // A row is 3 * 140 = 420 wide, so the left one ends at 620 and 60 remain before the right
        // one.
        for (float left : {200.0f, 680.0f}) {
            NavigationHorizontal& side = AddRow(body, left, keys);
            side.SuperDockManager = dock;
            side.SuperDockNavigationStateMachine = pages;
            side.GameObjectChildrenStateMachine = page.GameObjectChildrenStateMachine;
            // Both lists are filled in the same order, so an index means the same row in each: 0
            // is the left one, 1 the right one.
            page.GameObjectChildrenStateMachine->Children.emplace_back(side.UINavigation2D->Owner());
            page.NavigationHorizontals.emplace_back(side);
        }
        // Only the inner sides are joined. The outer ones stay unset, as the page has no further
        // row there.
        page.NavigationHorizontals[0]->Right = page.NavigationHorizontals[1];
        page.NavigationHorizontals[1]->Left = page.NavigationHorizontals[0];
        pages.BodyPages.emplace_back(page);
    }

    auto& step = canvas.Add<FlowStepSuperPage>();
    step.TargetIndex = 1;
    step.SuperDockManager = dock;
    step.SuperDockNavigationStateMachine = pages;
    // The group that shows and hides the menu is no child of the menu, so it stays active while
    // the menu is off.
    Object& root = host::CreateObject("Root", &canvas);
    root.Add<redev::FxGameObject>().TheGameObject = menu;
    step.Root = root.Add<redev::FxManager>();
    auto& flow = canvas.Add<FlowManager>();
    for (const char* name : {"Menus", "Play"}) {
        flow.Steps.emplace_back(host::CreateObject(name, &canvas).Add<Step>());
    }
    flow.Steps[0]->TryAdd(step);
    // A child of the canvas and not of the menu, so that the pointer can reach it while the menu
    // is hidden.
    Object& sign = content::Add(canvas, "Sign", {20, 20}, {100, 100});
    content::Draw(sign, "ui/star_on");
    AddFlyers(canvas);
    sign.Add<UIFlowActivatorWhenPointerEnter>().Page = step;
}

const player::BeforeGame kScene([] { host::RegisterScene("OlderDock", Build); });

const player::StateSection kDock("dock", [] {
    host::Json state;
    // Without this scene the section stays empty. Build creates the step and the Landings
    // together, so finding the step is enough to use both.
    if (const auto* step = host::FindFirst<FlowStepSuperPage>()) {
        state.Add("open", step->Showing());
        state.Add("landed", host::FindFirst<Landings>()->Count);
        state.Add("tab", step->SuperDockManager->Index);
    }
    return state;
});

}  // namespace
