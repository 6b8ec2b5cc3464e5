/*
 * Turns key presses into moves of a highlight through a grid of cells.
 * UINavigationKeyboudMouse::Update stores the inputs in InputData, and UINavigationGrid::Update
 * passes them to NavigationExtension::Update2D with the grid's width and last index. Update2D
 * works only through IUINavigation: it sets the index, calls Refresh, and calls the hooks for
 * pages, scrolling, use and closing. The pager buttons call the page hooks from the pointer, and
 * UINavigation2DChangedFx just polls the index.
 */
#include "ui/framework/older_grid.h"

#include "engine/input_manager.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

constexpr int kNextPageButton = 5, kPrePageButton = 4;  // numbers of the buttons on a controller

}  // namespace

void UINavigationKeyboudMouse::Update(float) {
    _counter -= Time().UnscaledDelta;
    if (_counter >= 0 || QSManager::Instance->Pause()) {
        Clear();
        return;
    }
    InputManager* keys = QSManager::Instance->InputScenarioDecider->Current.Get();
    if (!keys) {
        return;
    }
    auto isDown = [keys](InputName name) {
        const InputKey* key = keys->GetKey(name);
        return key && key->Down();
    };
    InputData.Up = isDown(InputName::Up);
    InputData.Down = isDown(InputName::Down);
    InputData.Right = isDown(InputName::Right);
    InputData.Left = isDown(InputName::Left);
    InputData.Skip = keys->Press(InputName::Skip);
    InputData.Confirm = isDown(InputName::Confirm);
    InputData.Cancel = isDown(InputName::Deny);
}

// Wraps around instead of stopping at the limit: with `max` 7, index 8 becomes 0 and -1 becomes 7.
void NavigationExtension::Clamp(IUINavigation& navigation, int max) {
    if (navigation.Index() < 0) {
        navigation.SetIndex(max);
    }
    if (navigation.Index() > max) {
        navigation.SetIndex(0);
    }
}

void NavigationExtension::Update2D(IUINavigation& navigation, const UIInput& input, int width, int max) {
    if (width < 1) {
        return;
    }
    // `count` is at least 1, so that the modulo below also works for an empty menu, whose `max` is
    // -1.
    const int count = std::max(max + 1, 1), row = navigation.Index() / width;
    int column = navigation.Index() % width;
    auto show = [&] {
        Clamp(navigation, max);
        navigation.Refresh();
    };
    if (input.Up) {
        bool toTop = input.Skip && navigation.Index() > column;
        navigation.SetIndex(toTop ? column : navigation.Index() - width);
        if (navigation.Index() < 0) {
            // With 3 columns and `max` 8, Up from index 1 gives -2, then (-2 + 9) % 9 = 7, the
            // same column in the last row.
            navigation.SetIndex((navigation.Index() + count) % count);
            navigation.ScrollUp();
        }
        show();
    }
    if (input.Down) {
        // Skip jumps to the last row: with 3 columns and `max` 8, index 1 becomes 1 + 8 / 3 * 3 =
        // 7. If the cursor is already in that row, Down wraps as usual.
        bool toBottom = input.Skip && row < max / width;
        navigation.SetIndex(toBottom ? column + max / width * width : navigation.Index() + width);
        if (navigation.Index() > max) {
            navigation.SetIndex((navigation.Index() - count) % count);
            navigation.ScrollDown();
        }
        show();
    }
    // Read directly from the controller and not from `input`, so the delay after Start doesn't
    // hold these buttons back.
    if (KeyDown(ButtonCode(kNextPageButton))) {
        navigation.NextPage();
        navigation.Refresh();
    }
    if (KeyDown(ButtonCode(kPrePageButton))) {
        navigation.PrePage();
        navigation.Refresh();
    }
    if (input.Right) {
        // With a width of 1, every Right is at the edge: the index keeps its value here and only
        // NextPage acts.
        if (column == width - 1) {
            navigation.NextPage();
            column = 0;
        } else {
            column = input.Skip ? width - 1 : column + 1;
        }
        navigation.SetIndex(row * width + column);
        show();
    }
    if (input.Left) {
        if (column == 0) {
            navigation.PrePage();
            column = width - 1;
        } else {
            column = input.Skip ? 0 : column - 1;
        }
        navigation.SetIndex(row * width + column);
        show();
    }
    if (input.Confirm) {
        Clamp(navigation, max);
        navigation.Use();
        navigation.Refresh();
    }
    if (input.Cancel || KeyDown(KeyCode::E)) {
        navigation.Close();
    }
}

void UINavigationGrid::Fields(FieldList& fields) {
    fields.Add("UINavigationKeyboudMouse", UINavigationKeyboudMouse);
    fields.Add("Width", OwnWidth).Add("Max", OwnMax);
}

void UINavigationGrid::Update(float) {
    const QSManager* game = QSManager::Instance;
    if (!game || game->Pause() || game->Talking()) {
        return;
    }
    NavigationExtension::Update2D(*this, UINavigationKeyboudMouse->InputData, Width(), Max());
    if (game->DebugMode && (KeyDown(KeyCode::Delete) || KeyDown(KeyCode::Backspace))) {
        Debug_Delete();
    }
}

void UINavigation2DState::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("UINavigation2D", UINavigation2D);
}
void UINavigation2DState::OnDisable() {
    if (UINavigation2D) {
        UINavigation2D->SetEnabled(false);
    }
}

void UINavigationGridPagerNextButton::OnPointerDown(const PointerEvent&) {
    UINavigationGrid->NextPage();
    UINavigationGrid->Refresh();
}
void UINavigationGridPagerPreButton::OnPointerDown(const PointerEvent&) {
    UINavigationGrid->PrePage();
    UINavigationGrid->Refresh();
}

void UINavigation2DChangedFx::Update(float) {
    // _lastIndex starts at 0, so a grid that opens at another index plays the effect in the first
    // Update.
    if (UINavigation2D->Index() != _lastIndex) {
        _lastIndex = UINavigation2D->Index();
        Fx->Toggle(true);
    }
}

}  // namespace redev::quastel
