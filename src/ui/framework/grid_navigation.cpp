/*
 * Moves a highlighted cell through linked grids and passes the player's input to the current grid.
 * A step beyond an edge first calls the hook for that edge, then tries the neighbour through Go,
 * and wraps around only if there is no neighbour. One shared driver holds a plain pointer to the
 * current grid, which the grid's destructor clears. Init needs an existing AssetManager; without
 * it the sounds stay empty and the steps are silent.
 */
#include "ui/framework/grid_navigation.h"

#include "components/game/sfx.h"
#include "engine/asset_manager.h"
#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "host/base/log.h"
#include "host/input/input.h"
#include "progress/game_manager.h"
#include "ui/framework/navigation_cursor.h"

namespace redev::quastel {

// --- The grid ---

UINavigationGridIndexer::~UINavigationGridIndexer() {
    // Clears the pointer directly instead of calling SetCurrent, because the derived part is
    // already destroyed and Exit would only reach the empty base version.
    UINavigatorInput& input = UINavigatorInput::Instance();
    if (input._current == this) {
        input._current = nullptr;
        UINavigatorCursor::Hide();
    }
}

void UINavigationGridIndexer::Clamp() {
    auto limit = [](int& value, int size) {
        value = value < 0 ? 0 : value;
        // The upper limit is applied last, so a size of 0 gives -1. A grid with Width 1 and Height
        // 0 therefore has the index -1, which stands for no cell.
        value = value >= size ? size - 1 : value;
    };
    limit(X, Width);
    limit(y, Height);
    _index = X + Width * y;
}

void UINavigationGridIndexer::SetIndex(int index) {
    // In a 3 by 3 grid, index 7 gives X = 1 and y = 2. Index 11 gives y = 3, which Clamp reduces
    // to 2, so the result is 8. The test of Width prevents a division by zero.
    X = Width != 0 ? index % Width : index;
    y = Width != 0 ? index / Width : 0;
    Clamp();
}

void UINavigationGridIndexer::GoUp() {
    if (--y < 0) {
        OnUp();
        if (Go(NavUp)) {
            LogMessage("GoUP");
            return;
        }
        y = Height - 1;
    }
    Clamp();
    RefreshLite();
}

void UINavigationGridIndexer::GoDown() {
    if (++y >= Height) {
        OnDown();
        if (Go(NavDown)) {
            return;
        }
        y = 0;
    }
    Clamp();
    RefreshLite();
}

void UINavigationGridIndexer::GoLeft() {
    // X is already -1 when OnLeft runs, but `_index` still has the old cell until Clamp. Without a
    // neighbour, the cursor stays in its row: with Width 3, it moves from index 3 to 5.
    if (--X < 0) {
        OnLeft();
        if (Go(NavLeft)) {
            return;
        }
        X = Width - 1;
    }
    Clamp();
    RefreshLite();
}

void UINavigationGridIndexer::GoRight() {
    if (++X >= Width) {
        OnRight();
        if (Go(NavRight)) {
            return;
        }
        X = 0;
    }
    Clamp();
    RefreshLite();
}

void UINavigationGridIndexer::GoTop() {
    y = 0;
    Clamp();
    RefreshLite();
}

void UINavigationGridIndexer::GoBot() {
    y = Height - 1;
    Clamp();
    RefreshLite();
}

void UINavigationGridIndexer::GoLeftEnd() {
    X = 0;
    Clamp();
    RefreshLite();
}

void UINavigationGridIndexer::GoRightEnd() {
    X = Width - 1;
    Clamp();
    RefreshLite();
}

bool UINavigationGridIndexer::Go(UINavigationGridIndexer* target) {
    if (!target) {
        return false;
    }
    UINavigatorInput& input = UINavigatorInput::Instance();
    // Must be read before SetCurrent replaces it, because the row in the new grid depends on the
    // old one.
    UINavigationGridIndexer* before = input.Current();
    input.SetCurrent(target);
    target->RefreshLite();
    if (target == NavRight && before) {
        // Chooses the row at the same relative height. For example, from the middle of the old grid the
        // cursor moves to the middle of the new one.
        target->X = 0;
        // Uses `_index`, because X is already beyond the edge. From index 7 of a 4 by 4 grid, the
        // share is 7 / 4 / 4 = 0.4375, which gives row 3 in a grid of height 8.
        float share = static_cast<float>(before->_index) / static_cast<float>(before->Width) /
                      static_cast<float>(before->Height);
        target->y = static_cast<int>(share * static_cast<float>(target->Height));
        target->Clamp();
    }
    target->RefreshLite();
    return true;
}

void UINavigationGridIndexerPublic::Confirm() {
    if (NavInput) {
        NavInput->Confirm();
    }
}

void UINavigationGridIndexerPublic::Cancel() {
    if (NavInput) {
        NavInput->Cancel();
    }
}

void UINavigationGridIndexerPublic::RefreshLite() {
    if (NavInput) {
        NavInput->RefreshLite();
    }
}

// --- The driver ---

UINavigatorInput& UINavigatorInput::Instance() {
    // Never destroyed, because pages still use it while the program ends.
    static UINavigatorInput& instance = *new UINavigatorInput;
    return instance;
}

void UINavigatorInput::SetCurrent(UINavigationGridIndexer* current) {
    // Exit may call SetCurrent itself. While `_exitingGrid` is set, such an inner call doesn't
    // call Exit again, and the outer call still assigns its own grid last.
    if (_current && current != _current && !_exitingGrid) {
        _exitingGrid = _current;
        _exitingGrid->Exit();
        _exitingGrid = nullptr;
    }
    _current = current;
    if (!current) {
        UINavigatorCursor::Hide();
    }
}

Ref<SoundSource> UINavigatorInput::SetAudioSource(const std::string& clip) {
    if (clip.empty()) {
        return {};
    }
    auto& source = CreateObject(clip).Add<SoundSource>();
    source.PlayOnAwake = false;
    source.Stop();
    source.Clip = clip;
    source.Output = pellorin::Sfx::Output();
    return source;
}

void UINavigatorInput::Init() {
    if (const pellorin::AssetManager* assets = pellorin::AssetManager::Instance) {
        _move = SetAudioSource(assets->UINavigating);
        _confirm = SetAudioSource(assets->UINavigatingConfirm);
        _cancel = SetAudioSource(assets->UINavigatingCancel);
    }
}

void UINavigatorInput::Update() {
    QSManager* game = QSManager::Instance;
    if (!game || game->Pause()) {
        return;
    }
    if (OlderOptions) {
        // Runs before the steps below, so if Cancel leaves no current grid, the older options are
        // enabled in the next Update at the earliest.
        OlderOptions->SetEnabled(!_current);
    }
    if (!_current) {
        return;
    }
    pellorin::UserInput& input = *game->MainEngine->Input;
    float wheel = MouseWheel().y;
    struct Step {
        bool Asked;
        void (UINavigation::*Act)();
        Ref<SoundSource> UINavigatorInput::* Sound;
    };
    // Checks the current grid again for each step, because the previous action may have changed it or set it
    // to null.
    for (const Step& step : {
             // The whole list is built before the first action, so each input is read once, and
             // keys pressed in the same frame act in this order.
             Step{input.Up.IsDown() || wheel > 0, &UINavigation::GoUp, &UINavigatorInput::_move},
             Step{input.Down.IsDown() || wheel < 0, &UINavigation::GoDown, &UINavigatorInput::_move},
             Step{input.Left.IsDown(), &UINavigation::GoLeft, &UINavigatorInput::_move},
             Step{input.Right.IsDown(), &UINavigation::GoRight, &UINavigatorInput::_move},
             Step{input.Confirm.IsDown(), &UINavigation::Confirm, &UINavigatorInput::_confirm},
             Step{input.Deny.IsDown(), &UINavigation::Cancel, &UINavigatorInput::_cancel},
         }) {
        if (step.Asked && _current) {
            (_current->*step.Act)();
            if (SoundSource* sound = (this->*step.Sound).Get()) {
                sound->Play();
            }
        }
    }
    if (_current) {
        _current->LateUpdate(*this);
    }
}

void UINavigatorInput::DetachIfActive(const UINavigationGridIndexer* navigation) {
    // Goes through SetCurrent, so the grid's Exit is called and the cursor is hidden. If another
    // grid is current, nothing changes.
    if (Instance()._current == navigation) {
        Instance().SetCurrent(nullptr);
    }
}

void UINavigatorInput::Isolate(UINavigationGridIndexer* navigation) {
    Instance().SetCurrent(navigation);
    if (UINavigationGridIndexer* current = Instance()._current) {
        current->RefreshLite();
    }
}

bool UINavigatorInput::InputCancel() {
    return KeyDown(KeyCode::Escape) || KeyDown(KeyCode::K) || KeyHeld(KeyCode::Mouse1);
}

}  // namespace redev::quastel
