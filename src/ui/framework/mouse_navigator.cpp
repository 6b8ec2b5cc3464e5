/*
 * Translates pointer events into the actions of menus that are operated by keys. MouseNavigator
 * gives each registered rectangle a listener that switches the engine to the rectangle's input
 * state and forwards hovers and clicks to it. MouseInputCallback moves and confirms one fixed
 * grid. NavigatorForMouse selects its cell through the page, then passes the event to whichever
 * grid UINavigatorInput holds as the current one.
 */
#include "ui/framework/mouse_navigator.h"

#include "engine/asset_manager.h"
#include "engine/main_engine.h"
#include "engine/page_sounds.h"
#include "engine/ui.h"
#include "host/drawing/screen.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "host/sound/sound.h"
#include "host/ui/graphics.h"
#include "progress/game_manager.h"
#include "ui/framework/navigation_cursor.h"

namespace redev::quastel {
namespace {

constexpr float kDoubleClickSeconds = 0.2f;

bool IsMouseAllowed() {
    return pellorin::MainEngine::AllowMouseInput;
}

}  // namespace

void MouseNavigator::Initialize(pellorin::MainEngine& engine) {
    // Null rectangles must go first, because the loop below dereferences each key. A repeated call
    // reuses the listeners through GetOrAdd and sets their fields again.
    std::erase_if(Dictionary, [](const auto& entry) { return !entry.first; });
    std::erase_if(DontShowBorder, [](const Ref<Rect>& rect) { return !rect; });
    for (const auto& [rect, state] : Dictionary) {
        Object& object = rect->Owner();
        auto& hover = object.GetOrAdd<MouseHoverToNavigator>();
        hover.Engine = &engine;
        hover.RectTransform = rect;
        // The pointer can only find objects that draw something. So objects that draw nothing get an
        // invisible image.
        if (!object.Get<Graphic>() && !object.Get<CanvasGroup>()) {
            object.Add<Image>().Tint = {0, 0, 0, 0};
        }
    }
}

std::shared_ptr<pellorin::UserInputState> MouseHoverToNavigator::State() const {
    // Looks the state up at each event instead of storing it, so a rectangle that is taken out of
    // Dictionary stops reacting at once. The result is null then, and also while mouse input is
    // off.
    auto found = MouseNavigator::Dictionary.find(RectTransform);
    bool allowed = pellorin::MainEngine::AllowMouseInput && found != MouseNavigator::Dictionary.end();
    return allowed ? found->second : nullptr;
}

void MouseHoverToNavigator::OnPointerEnter(const PointerEvent&) {
    std::shared_ptr<pellorin::UserInputState> state = State();
    if (!state) {
        return;
    }
    // Moving between rectangles of the same state doesn't request that state again.
    if (Engine->CurrentState() != state) {
        Engine->SetNextInputState(state);
    }
    if (!MouseNavigator::DontShowBorder.contains(RectTransform)) {
        Engine->Ui->Hover(RectTransform.Get());
    }
    // Calls the state of this rectangle, not Engine->CurrentState(), so it doesn't matter whether
    // the requested switch has already happened.
    state->Hover(*RectTransform, *Engine);
}

void MouseHoverToNavigator::OnPointerClick(const PointerEvent&) {
    if (std::shared_ptr<pellorin::UserInputState> state = State()) {
        pellorin::PageSounds::Click();
        state->Click(*RectTransform, *Engine);
    }
}

void MouseInputCallback::Apply(std::span<const Ref<Rect>> rects, UINavigationGridIndexer& indexer) {
    // The position in `rects` becomes the index in the grid, so both must have the same order.
    for (size_t i = 0; i < rects.size(); ++i) {
        Apply(rects[i]->Owner(), indexer, static_cast<int>(i));
    }
}

void MouseInputCallback::Apply(Object& object, UINavigationGridIndexer& indexer, int i) {
    object.Add<MouseInputCallback>().Init(indexer, i);
}

void MouseInputCallback::Init(UINavigationGridIndexer& indexer, int i) {
    // This is a plain pointer without ownership, so the indexer must outlive the events of this
    // component. Init must run before the first event, because the handlers don't check for null.
    _mainUINavigation = &indexer;
    _i = i;
}

void MouseInputCallback::OnPointerDown(const PointerEvent&) {
    if (const pellorin::AssetManager* assets = pellorin::AssetManager::Instance) {
        host::PlayOnce(assets->UINavigatingConfirm);
    }
    // Confirm takes no index, so the pressed cell must be selected first.
    _mainUINavigation->SetIndex(_i);
    _mainUINavigation->Confirm();
    // OnPointerEnter reacts only while the pointer is shown, so hovering works again after a
    // press.
    ShowPointer(true);
}

void MouseInputCallback::OnPointerEnter(const PointerEvent&) {
    if (IsPointerShown()) {
        // The grid under the pointer becomes the current one before its cursor moves, so hovering
        // can also change from one grid to another.
        UINavigatorInput::Instance().SetCurrent(_mainUINavigation);
        _mainUINavigation->SetIndex(_i);
        _mainUINavigation->Hover();
    }
}

void NavigatorForMouse::Enter() {
    if (QSManager::Instance->Pause()) {
        return;
    }
    // The list must be active before the index is set, because the page applies the index to its
    // active list. The current grid is read only after that.
    Page->SetActiveNav(*SubNav);
    Page->SetIndex(Index);
    UINavigationGridIndexer* grid = UINavigatorInput::Instance().Current();
    // Does this twice: the first refresh copies the size of the list to the grid, and the second one needs
    // that size to find the row of the cell.
    for (int i = 0; grid && i < 2; ++i) {
        grid->SetIndex(Index);
        grid->RefreshLite();
    }
}

void NavigatorForMouse::OnPointerEnter(const PointerEvent&) {
    if (!IsMouseAllowed() || QSManager::Instance->Pause()) {
        return;
    }
    auto* rect = Owner().Get<Rect>();
    // Moves only the shared frame. The page's index stays until a press calls Enter.
    UINavigatorCursor::Instance().SizeSync(rect);
    if (UINavigationGridIndexer* grid = UINavigatorInput::Instance().Current()) {
        grid->Hover(*rect);
    }
}

void NavigatorForMouse::OnPointerDown(const PointerEvent&) {
    if (!IsMouseAllowed() || QSManager::Instance->Pause()) {
        return;
    }
    Enter();
    // Reads the current grid after Enter, which may have activated another list.
    if (UINavigationGridIndexer* grid = UINavigatorInput::Instance().Current()) {
        grid->Click(*Owner().Get<Rect>());
    }
}

void NavigatorForMouse::OnPointerClick(const PointerEvent&) {
    if (!IsMouseAllowed()) {
        return;
    }
    UINavigationGridIndexer* grid = UINavigatorInput::Instance().Current();
    // A click 0.15 seconds after the last one finds about 0.05 left and is a double click. After
    // 0.25 seconds the counter is below zero, and the click only starts it again. A third quick
    // click also counts as a double click, because each click restarts the counter.
    if (_doubleClickCounter > 0 && grid) {
        grid->DoubleClick(*Owner().Get<Rect>());
    }
    _doubleClickCounter = kDoubleClickSeconds;
}

void NavigatorForMouse::Update(float) {
    // Uses unscaled time, so the interval doesn't depend on the speed of the game's clock.
    _doubleClickCounter -= Time().UnscaledDelta;
}

}  // namespace redev::quastel
