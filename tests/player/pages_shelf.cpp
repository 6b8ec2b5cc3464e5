// "Shelf_Pages": the components of the oldest menus. Escape is pressed once. "Shelf_Devices": components that
// depend on the device in use, or wait for a controller's button.

#include "components/fx_items.h"
#include "debug/support_components.h"
#include "engine/input_viewer.h"
#include "engine/navigation_states.h"
#include "hero/animation_delegate.h"
#include "hero/key_clips.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "localization/text_localizer.h"
#include "progress/game_manager.h"
#include "shelf.h"
#include "state.h"
#include "ui/chapter/flow_steps.h"
#include "ui/chapter/new_hints.h"
#include "ui/chapter/older/arcade.h"
#include "ui/chapter/older/button_menus.h"
#include "ui/framework/cells.h"
#include "ui/framework/dock.h"
#include "ui/framework/layout_widgets.h"
#include "ui/framework/older_grid_pointer.h"
#include "ui/framework/page_parts.h"
#include "ui/framework/small_widgets.h"
#include "ui/framework/strips.h"

namespace {

using namespace redev;
using namespace redev::quastel;
using player::AddAnimator, player::AddHidingGroup, player::Halve, player::Row;

using Dish = const Ref<Object>&;

// --- Grids and tabs ---

class Grid : public UINavigation2DNavigationHorizontal {
public:
    // The page has no bounds, so one step back from 0 gives -1, which is what the row for the
    // previous button looks for.
    int Page = 0;
    void Awake() override { UINavigationKeyboudMouse = Owner().Add<quastel::UINavigationKeyboudMouse>(); }
    void NextPage() override { ++Page; }
    void PrePage() override { --Page; }
    // These do nothing, because the rows look only at the grid's index, its page and whether it is
    // enabled.
    void Close() override {}
    void Use() override {}
    void Refresh() override {}
};

// Gives the dish a dock with three tabs and a state machine that points at it. Callers take the
// machine from the dish afterwards, so they must call this first.
SuperDockManager& AddDock(Object& dish) {
    auto& dock = dish.Add<SuperDockManager>();
    for (int i = 0; i < 3; ++i) {
        auto& tab = host::CreateObject("Tab", &dish);
        tab.Add<Rect>();
        auto& cell = tab.Add<SuperDockCell>();
        // The two effects sit on children of their own, so each can be switched apart from the
        // other. The checks read OnOff of the active one to see which tab is chosen.
        cell.FxActivate = host::CreateObject("Active", &tab).Add<FxManager>();
        cell.FxHidden = host::CreateObject("Hidden", &tab).Add<FxManager>();
        // The order of creation is the order of the indices: Cells[1] is the second tab and index
        // 2 the last.
        dock.Cells.emplace_back(cell);
    }
    dish.Add<SuperDockNavigationStateMachine>().SuperDockManager = dock;
    return dock;
}

// A page whose cells notify it.
struct Listener : host::Component, IUIMouseEventHover, IUIMouseEventDown {
    // The flags are set and never cleared, so a check made long after the event still sees it.
    bool IsHovered = false, IsPressed = false;
    void Hover(UIMouseEventHover&) override { IsHovered = true; }
    void MouseDown(UIMouseEventDown&) override { IsPressed = true; }
};

// Stands in for the pointer by calling the listener with an empty event. The place must already
// have such a listener, since the pointer to it is used unchecked.
void Press(Object& place) {
    place.Get<PointerPressListener>()->OnPointerDown({});
}
void Hover(Object& place) {
    place.Get<PointerHoverListener>()->OnPointerEnter({});
}
// A drag without any movement: exactly one begin and one end, which the rows with a bell count on.
void Drag(Object& place) {
    auto& strip = *place.Get<PointerDragListener>();
    strip.OnBeginDrag({});
    strip.OnEndDrag({});
}

// --- Pages of which one is open ---

AnimatorStep& AddPage(Object& dish) {
    // The first call creates the manager and later calls find it, so the pages of several rows
    // hang under one FlowManager. That is what lets a page of one row affect a page of another.
    auto* pages = host::FindFirst<FlowManager>(true);
    if (!pages) {
        pages = &host::CreateObject("Pages").Add<FlowManager>();
        // The pages are added below the first step. The second stays without pages here.
        pages->Steps = {host::CreateObject("Menus").Add<Step>(), host::CreateObject("Play").Add<Step>()};
    }
    auto& page = dish.Add<AnimatorStep>();
    page.Animator = AddAnimator(dish);
    // The step drives the animator through the parameter of this name, on the animator added to
    // the same dish.
    page.AnimatorParameterName = "ready";
    pages->Steps[0]->TryAdd(page);
    return page;
}

// The page added by AddPage is found through its base type, FlowStep, so this works for every row
// that put its page on the dish itself.
void OpenPage(Object& place) {
    place.Find("Dish")->Get<FlowStep>()->SetShowing(true);
}

void BuildPages() {
    // A row takes up to three functions. The first sets up the component and its dish, the second
    // tells whether the component has done its work, and the optional third operates it from the
    // place that holds both. A row without the third expects the component to act by itself or on
    // outside input.
    std::vector<player::Exhibit> rows{
        Row<UINavigation2DState>(
            [](auto& state, Object& dish) {
                state.UINavigation2D = dish.Add<Grid>();
                // Both the state and the grid start disabled, so an enabled grid at the check can
                // only come from enabling the state.
                state.SetEnabled(false);
                state.UINavigation2D->SetEnabled(false);
            },
            [](auto& state, Dish) { return state.UINavigation2D->Enabled(); },
            [](Object& place) { place.Get<State>()->SetEnabled(true); }),
        Row<UINavigationGridPagerNextButton>(
            [](auto& button, Object& dish) { button.UINavigationGrid = dish.Add<Grid>(); },
            [](auto&, Dish dish) { return dish->Get<Grid>()->Page == 1; }, Press),
        Row<UINavigationGridPagerPreButton>(
            [](auto& button, Object& dish) { button.UINavigationGrid = dish.Add<Grid>(); },
            [](auto&, Dish dish) { return dish->Get<Grid>()->Page == -1; }, Press),
        Row<UINavigationMouseHover>(
            [](auto& cell, Object& dish) {
                cell.UINavigation2D = dish.Add<Grid>();
                // The index differs from the 0 a fresh grid would be expected to have, so the
                // check shows that the hover carried the cell's own number over.
                cell.Index = 3;
            },
            [](auto&, Dish dish) { return dish->Get<Grid>()->Index() == 3; }, Hover),
        Row<UINavigation2DMouseCell>(
            [](auto& cell, Object& dish) {
                cell.UINavigation2D = dish.Add<Grid>();
                cell.GameObjectChildrenStateMachine = dish.Add<GameObjectChildrenStateMachine>();
                cell.Index = 2;
            },
            [](auto&, Dish dish) { return dish->Get<Grid>()->Index() == 2; }, Hover),
        Row<UINavigationCellForMouseFxManager>(
            [](auto& effects, Object& dish) {
                // The effects need the mouse cell on their own object. The word template is
                // required because the component's type depends on the lambda's parameter.
                effects.Owner().template Add<UINavigationCellForMouse>();
                // The click effect is a group that hides the dish, so an inactive dish is the sign
                // that the click arrived.
                effects.Clicks = {AddHidingGroup(dish)};
            },
            [](auto&, Dish dish) { return !dish->ActiveSelf(); },
            [](Object& place) { place.Get<PointerClickListener>()->OnPointerClick({}); }),
        Row<UIMouseEventHover>(
            [](auto& cell, Object& dish) { cell.IUIMouseEventDown = &dish.Add<Listener>(); },
            [](auto&, Dish dish) { return dish->Get<Listener>()->IsHovered; }, Hover),
        Row<UIMouseEventDown>([](auto& cell, Object& dish) { cell.uiMouseEventDown = &dish.Add<Listener>(); },
                              [](auto&, Dish dish) { return dish->Get<Listener>()->IsPressed; }, Press),
        Row<FxHoverForUIButton>(
            [](auto& button, Object& dish) {
                // The button's effects are on its own object, while the one that switches off is
                // aimed at the dish. Hovering the button must therefore hide the dish and not the
                // button.
                button.Owner().template Add<FxManager>();
                button.Owner().template Add<FxGameObjectOff>().MyGameObject = dish;
            },
            [](auto&, Dish dish) { return !dish->ActiveSelf(); }, Hover),
        Row<SuperDockBodyMover>(
            [](auto& mover, Object& dish) {
                mover.SuperDockManager = AddDock(dish);
                auto& page = host::CreateObject("Page", &mover.Owner()).template Add<Rect>();
                // The page's width sets the distance: the third page is two widths from the first,
                // 2 * 0.5 = 1, so the check expects the dish at x = -1, give or take 0.01.
                page.SetSize({0.5f, 0.5f});
                mover.Pages = {page};
                mover.ToMove = dish;
            },
            [](auto&, Dish dish) { return std::abs(dish->LocalPosition().x + 1) < 0.01f; }),  // page three
        Row<SuperDockCellClick>(
            [](auto& cell, Object& dish) {
                cell.SuperDockManager = AddDock(dish);
                // The machine exists only after AddDock on the line before.
                cell.SuperDockNavigationStateMachine = dish.Get<SuperDockNavigationStateMachine>();
                cell.Index = 1;
            },
            [](auto& cell, Dish) { return cell.SuperDockManager->Cells[1]->FxActivate->OnOff; }, Press),
        Row<SuperDockPager>(
            [](auto& pager, Object& dish) {
                pager.UINavigationKeyboudMouse = dish.Add<UINavigationKeyboudMouse>();
                pager.SuperDockManager = AddDock(dish);
                pager.SuperDockNavigationStateMachine = dish.Get<SuperDockNavigationStateMachine>();
            },
            [](auto& pager, Dish) {
                // Both are compared, the number and the tab's effect, so a pager that changes its
                // index without lighting the tab doesn't pass.
                return pager.SuperDockManager->Index == 0 &&
                       pager.SuperDockManager->Cells[0]->FxActivate->OnOff;
            },
            [](Object& place) {
                auto* pager = place.Get<SuperDockPager>();
                pager->SetIndex(2);  // the third tab is the last, so the next one is the first
                pager->Use();
            }),
        Row<SuperDockPagerOrBodyManager>(
            [](auto& thing, Object& dish) {
                auto& machine = dish.Add<BehaviourStateMachine>();
                for (int i = 0; i < 2; ++i) {
                    auto& state = host::CreateObject("State", &dish).Add<UINavigation2DState>();
                    state.UINavigation2D = state.Owner().template Add<Grid>();
                    // Each state and its grid share an object. The states start off, so the check
                    // sees only what choosing a part switched on.
                    state.SetEnabled(false);
                    machine.States.emplace_back(state);
                }
                thing.StateMachine = machine;
            },
            [](auto& thing, Dish) {
                // The body is the second state. The first must be off as well, so exactly one of
                // the two may be on.
                return thing.StateMachine->States[1]->Enabled() && !thing.StateMachine->States[0]->Enabled();
            },
            [](Object& place) {
                // The part is chosen by its name; the check expects it to match position 1 in the
                // list of states, so the order of the two matters.
                place.Get<SuperDockPagerOrBodyManager>()->SetIndex(SuperDockPagerOrBodyManager::Part::Body);
            }),
        Row<NavMapper>(
            [](auto& mapper, Object& dish) {
                mapper.GameObjectChildrenStateMachine = dish.Add<GameObjectChildrenStateMachine>();
                mapper.NavigationHorizontals = {dish.Add<NavigationHorizontal>()};
                // The grid is a child of the mapper's object and is not handed over. The check
                // passes only if the mapper found it, linked it to the horizontal navigation and
                // counted it as the single child.
                host::CreateObject("Grid", &mapper.Owner()).template Add<Grid>();
            },
            [](auto& mapper, Dish dish) {
                return dish->Get<NavigationHorizontal>()->UINavigation2D &&
                       mapper.GameObjectChildrenStateMachine->Children.size() == 1;
            }),
        // Strips and sizes
        Row<RedevScrollRect>(
            [](auto& strip, Object& dish) {
                strip.Owner().template Add<Rect>();
                strip.Content = dish.Add<Rect>();
                // The lambda holds a reference to the bell on the dish, and every copy of it in
                // the three lists rings that same bell. The bell must live as long as the strip
                // can send events.
                const auto ring = [&bell = dish.Add<player::Bell>()](auto&, auto&) { bell.send(); };
                strip.onBeginDrag = strip.onEndDrag = strip.onScroll = {ring};
            },
            [](auto&, Dish dish) { return dish->Get<player::Bell>()->Rung == 3; },
            [](Object& place) {
                // The drag gives two rings, begin and end, and the wheel gives the third, which
                // makes the 3 in the check.
                Drag(place);
                place.Get<PointerWheelListener>()->OnPointerWheel({});
            }),
        Row<RedevScrollRectEvent>(
            [](auto& strip, Object& dish) {
                const auto ring = [&bell = dish.Add<player::Bell>()](auto&, auto&) { bell.send(); };
                // Only begin and end are connected here, so a drag must ring exactly twice.
                strip.onBeginDrag = strip.onEndDrag = {ring};
            },
            [](auto&, Dish dish) { return dish->Get<player::Bell>()->Rung == 2; }, Drag),
        Row<RedevGridIndexerButton>(
            [](auto& button, Object& dish) {
                auto& strip = dish.Add<RedevGridIndexer>();
                // With a margin of 1 the cell at index 1 lies one unit along, 1 * 1 = 1. The check
                // accepts anything above 0.95, so the strip needn't have come fully to rest.
                strip.margin = 1;
                strip.directioin = RedevGridIndexer::Directioin::left;
                button.indexer = strip;
                button.index = 1;
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x > 0.95f; },
            [](Object& place) { place.Send("OnClick"); }),
        Row<RedevScrollPager>(
            [](auto& pager, Object& dish) {
                auto& strip = dish.Add<RedevGridIndexer>();
                strip.margin = 1;
                strip.directioin = RedevGridIndexer::Directioin::left;
                pager.indexer = strip;
            },
            [](auto& pager, Dish dish) {
                // The indexer must be enabled again after the release, and the strip must have
                // settled within 0.05 of a whole cell.
                return pager.indexer->Enabled() && std::abs(dish->LocalPosition().x - 1) < 0.05f;
            },
            [](Object& place) {
                auto* pager = place.Get<RedevScrollPager>();
                // The dish is moved between press and release, as a finger would move it. It is
                // let go at 0.7, and with cells 1 apart the nearest one is at 1, not at 0, so the
                // pager has to pull it forward.
                pager->OnPress(true);
                place.Find("Dish")->SetLocalPosition({0.7f, 0, 0});
                pager->OnPress(false);
            }),
        Row<RectSyncer>(
            [](auto& thing, Object& dish) {
                // The two sizes differ in both directions, so they can agree only if the target's
                // size was copied to this rectangle.
                thing.Owner().template Add<Rect>().SetSize({1, 1});
                thing.Target = dish.Add<Rect>();
                thing.Target->SetSize({3, 2});
            },
            [](auto& thing, Dish) { return thing.Owner().template Get<Rect>()->Size() == Vec2{3, 2}; }),
        Row<HorizontalContentSizeLayout>(
            [](auto& thing, Object& dish) {
                Halve(dish);
                thing.Parent = dish.Add<Rect>();
                for (Object* half : dish.Children()) {
                    // Each of the two halves is 2 wide, so the parent must end up 2 + 2 = 4 wide.
                    thing.Children.emplace_back(half->Add<Rect>().SetSize({2, 1}));
                }
            },
            [](auto& thing, Dish) { return thing.Parent->Size().x == 4; }),
        // Pages: the first of these closes what the next ones open
        Row<FlowHideOtherOnEnable>(
            [](auto& thing, Object& dish) {
                Halve(dish);
                // The left half is the page that belongs to the component; the right half is the
                // other page, which should be closed.
                thing.Page = AddPage(*dish.Child(0));
                AddPage(*dish.Child(1));
                // The component works when it is enabled, so it is kept off until the other page
                // has been opened.
                thing.SetEnabled(false);
            },
            [](auto& thing, Dish dish) {
                // Enabled is part of the condition because a page that was never opened isn't
                // showing either, and the check would then hold too early.
                return thing.Enabled() && !dish->Child(1)->template Get<FlowStep>()->Showing();
            },
            [](Object& place) {
                // The order matters: first the other page opens, then the component is enabled and
                // has something to close.
                place.Find("Dish/Right")->Get<FlowStep>()->SetShowing(true);
                place.Get<FlowHideOtherOnEnable>()->SetEnabled(true);
            }),
        Row<FlowStepFx>(
            [](auto& thing, Object& dish) {
                thing.FlowStep = AddPage(dish);
                // The effect for showing hides the dish, so an inactive dish means that the page's
                // opening reached the effect.
                thing.FxShow = AddHidingGroup(dish);
            },
            [](auto&, Dish dish) { return !dish->ActiveSelf(); }, OpenPage),
        Row<FlowManagerShow>(
            [](auto& thing, Object& dish) {
                // The page is not given to the component. It reaches it only through the shared
                // manager.
                AddPage(dish);
                thing.ShowHint = host::CreateObject("Hint", &dish).Add<FxManager>();
            },
            [](auto& thing, Dish) { return thing.ShowHint->OnOff; }, OpenPage),
        // Labels and hints
        Row<DifficultyDisplayer>(
            [](auto& thing, Object& dish) { thing.Label = dish.Add<Text>(); },
            [](auto& thing, Dish) { return !thing.Label->Words.empty() && !thing.Label->Enabled(); }),
        Row<AnyItemNew>(
            [](auto& hint, Object& dish) {
                // The list belongs to the game's own data, so entries left from earlier would
                // light the hint before the item is added. Emptying it makes the added item the
                // only cause.
                QSManager::Instance->UserData.NewItems.clear();
                hint.Fx = AddHidingGroup(dish);
            },
            [](auto& hint, Dish) { return hint.Fx->OnOff; },
            [](Object&) { QSManager::Instance->UserData.NewItems.emplace_back("Wood"); }),
        Row<LocalizeOnStartTMP>(
            [](auto& thing, Object& dish) {
                thing.Label = dish.Add<Text>();
                // The label starts with the source text, and the check wants the English one, so
                // this row needs English as the game's language.
                thing.Label->Words = "遊戲暫停";
            },
            [](auto& thing, Dish) { return thing.Label->Words == "Paused"; }),
        // Keys and clips
        Row<pellorin::EscToDeactive>(
            [](auto& thing, Object& dish) {
                // There are two such components, one on the dish and the exhibited one on the
                // place. The latter is switched off, so Escape hides the dish but leaves the place
                // active.
                dish.Add<pellorin::EscToDeactive>();
                thing.SetEnabled(false);
            },
            [](auto&, Dish dish) { return !dish->ActiveSelf(); }),
        Row<AnimatorStopper>(
            [](auto& thing, Object& dish) {
                thing.Animator = AddAnimator(dish);
                // The animator is expected to be in the state named here without anything
                // operating the row.
                thing.Empty = "Other";
            },
            [](auto& thing, Dish) { return thing.Animator->IsIn("Other"); }),
        Row<InputToAnimatorTriggerJump>(
            [](auto& thing, Object& dish) {
                // The trigger is enabled when added, and the check waits until the exhibited
                // component has switched it off.
                thing.InputToAnimatorTrigger = dish.Add<InputToAnimatorTrigger>();
            },
            [](auto& thing, Dish) { return !thing.InputToAnimatorTrigger->Enabled(); }),
        // The game as a whole
        Row<RedevQuality>([](auto&, Object&) {}, [](auto&, Dish) { return host::Quality() == 0; },
                          [](Object& place) { place.Get<RedevQuality>()->setQuality(0); }),
        Row<RedevTargetFps>([](auto& thing, Object&) { thing.value = 30; },
                            [](auto&, Dish) { return RedevTargetFps::Current == 30; }),
        // When a program plays, the scheme stays as it is
        Row<ItemPopOpener>(
            [](auto& opener, Object& dish) {
                opener.Root = dish;
                opener.ItemPop = dish.Add<ItemPop>();
                // The labels and the icon must be set before Pop is called, since it fills them
                // in. Pop is a static function, so it is given no opener and has to reach this one
                // by itself.
                opener.ItemPop->Name = host::CreateRect("Name", &dish).Owner().template Add<Text>();
                opener.ItemPop->Description = host::CreateRect("Words", &dish).Owner().template Add<Text>();
                opener.ItemPop->Icon = host::CreateRect("Icon", &dish).Owner().template Add<Image>();
            },
            [](auto& opener, Dish) { return opener.ItemPop->Name->Words == "Pudding"; },
            [](Object&) { ItemPopOpener::Pop("Pudding", "Wobbles", host::FindPicture("dish/pudding")); }),
        Row<QABot>([](auto&, Object&) {},
                   [](auto&, Dish) { return QSManager::Instance->InputScenarioDecider->Resting; }),
    };
    player::RegisterShelf("Shelf_Pages", std::move(rows));
}

void BuildDevices() {
    // Shared by the rows whose component shows a target. The dish starts inactive, so finding it
    // active proves that the component did it.
    const auto hide = [](auto& thing, Object& dish) {
        thing.Target = dish;
        dish.SetActive(false);
    };
    const auto shows = [](auto&, Dish dish) { return dish->ActiveSelf(); };
    std::vector<player::Exhibit> rows{
        Row<JoystickInputViewer>(
            [](auto& viewer, Object& dish) { viewer.Label = dish.Add<Text>(); },
            [](auto& viewer, Dish) { return viewer.Label->Words == "joystick 1 button 0"; }),
        Row<OnlyAvailbleWhenJoystick>(hide, shows),
        Row<InputScenarioToggle>(
            [hide](auto& toggle, Object& dish) {
                // The common preparation comes first, then the scenario to react to. The game's
                // instance is read inside the lambda, so it needn't exist while the rows are being
                // listed.
                hide(toggle, dish);
                toggle.Scenario = QSManager::Instance->InputScenarioDecider->JoystickInput.XBox;
            },
            shows),
    };
    player::RegisterShelf("Shelf_Devices", std::move(rows));
    // Its component loads another scene as soon as the shelf is there.
    player::RegisterShelf("Shelf_Exit",
                          {Row<RedevLevelLoad>([](auto& exit, Object&) { exit.levelName = "Yard"; },
                                               [](auto&, Dish) { return true; })});
}

// Only the registration happens here. The functions in the rows use the game's instance, so they
// have to run later, once there is a game.
const player::BeforeGame kShelves([] {
    BuildPages();
    BuildDevices();
});

}  // namespace
