#include "ui/framework/mouse_navigator.h"

#include "engine/main_engine.h"
#include "engine/ui.h"
#include "host/drawing/screen.h"
#include "host/input/input.h"
#include "host/ui/graphics.h"

namespace redev::quastel {

void MouseNavigator::Initialize(pellorin::MainEngine& engine) {
    std::erase_if(Dictionary, [](const auto& entry) { return !entry.first; });
    std::erase_if(DontShowBorder, [](const Ref<Rect>& rect) { return !rect; });
    for (const auto& [rect, state] : Dictionary) {
        Object& object = rect->Owner();
        auto& hover = object.GetOrAdd<MouseHoverToNavigator>();
        hover.Engine = &engine;
        hover.RectTransform = rect;
        // Only what is drawn can be pointed at.
        if (!object.Get<Graphic>() && !object.Get<CanvasGroup>()) {
            object.Add<Image>().Tint = {0, 0, 0, 0};
        }
    }
}

std::shared_ptr<pellorin::UserInputState> MouseHoverToNavigator::State() const {
    auto found = MouseNavigator::Dictionary.find(RectTransform);
    bool allowed = pellorin::MainEngine::AllowMouseInput && found != MouseNavigator::Dictionary.end();
    return allowed ? found->second : nullptr;
}

void MouseHoverToNavigator::OnPointerEnter(const PointerEvent&) {
    std::shared_ptr<pellorin::UserInputState> state = State();
    if (!state) {
        return;
    }
    if (Engine->CurrentState() != state) {
        Engine->SetNextInputState(state);
    }
    if (!MouseNavigator::DontShowBorder.contains(RectTransform)) {
        Engine->Ui->Hover(RectTransform.Get());
    }
    state->Hover(*RectTransform, *Engine);
}

void MouseHoverToNavigator::OnPointerClick(const PointerEvent&) {
    if (std::shared_ptr<pellorin::UserInputState> state = State()) {
        state->Click(*RectTransform, *Engine);
    }
}

void MouseInputCallback::Apply(std::span<const Ref<Rect>> rects, UINavigationGridIndexer& indexer) {
    for (size_t i = 0; i < rects.size(); ++i) {
        Apply(rects[i]->Owner(), indexer, static_cast<int>(i));
    }
}

void MouseInputCallback::Apply(Object& object, UINavigationGridIndexer& indexer, int i) {
    object.Add<MouseInputCallback>().Init(indexer, i);
}

void MouseInputCallback::Init(UINavigationGridIndexer& indexer, int i) {
    _mainUINavigation = &indexer;
    _i = i;
}

void MouseInputCallback::OnPointerDown(const PointerEvent&) {
    _mainUINavigation->SetIndex(_i);
    _mainUINavigation->Confirm();
    ShowPointer(true);
}

void MouseInputCallback::OnPointerEnter(const PointerEvent&) {
    if (IsPointerShown()) {
        UINavigatorInput::Instance().SetCurrent(_mainUINavigation);
        _mainUINavigation->SetIndex(_i);
        _mainUINavigation->Hover();
    }
}

}  // namespace redev::quastel
