/*
 * Checks that pointer and keys share one index on a row of cells, and that a panel's CanvasGroup
 * decides whether it takes the pointer. The pointer is moved through the host's devices and takes
 * effect when a frame is stepped, while key moves are direct calls on the grid.
 */
#include "ui/framework/mouse_navigator.h"

#include <gtest/gtest.h>

#include "engine/input_name.h"
#include "host/app.h"
#include "host/drawing/screen.h"
#include "host/input/devices.h"
#include "host/scene/world.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "ui/framework/page_parts.h"

namespace redev::quastel {
namespace {

struct Cells : UINavigationGridIndexer {
    int Confirmed = -1;
    void Confirm() override { Confirmed = Index(); }
    void Cancel() override {}
    void RefreshLite() override {}
};

TEST(MouseNavigator, ThePointerMovesTheSameHighlightAsTheKeys) {
    StartHost();
    Object& canvas = CreateObject("Canvas");
    canvas.Add<Canvas>();
    std::vector<Ref<Rect>> rects;
    for (int i = 0; i < 3; ++i) {
        // The cells are centred at -200, 0 and 200. Pointer x 640 meets the middle one, so 840
        // lies over the third.
        Rect& rect = CreateRect("Cell", &canvas, {100, 100}, {200.0f * static_cast<float>(i - 1), 0});
        rect.Owner().Add<Image>();
        rects.emplace_back(rect);
    }
    Cells cells;
    cells.Height = 1;
    MouseInputCallback::Apply(rects, cells);
    ShowPointer(false);
    Devices().MoveMouse({840, 360});
    StepFrame();
    EXPECT_EQ(cells.Index(), 0);  // a hidden pointer selects nothing
    ShowPointer(true);
    Devices().MoveMouse({640, 360});
    StepFrame();
    EXPECT_EQ(cells.Index(), 1);
    EXPECT_EQ(UINavigatorInput::Instance().Current(), &cells);
    cells.GoRight();
    EXPECT_EQ(cells.Index(), 2);
    Devices().Key(KeyCode::Mouse0, true);
    StepFrame();
    // The keys had moved the index to 2, but the pointer still rests on the middle cell, so the
    // press selects cell 1 before confirming it.
    EXPECT_EQ(cells.Confirmed, 1);
    Devices().ReleaseAll();
    EndWorld();
}

TEST(MouseNavigator, APanelOffersItsCellsOnlyWhileItIsShown) {
    Object& panel = CreateObject("Panel");
    panel.SetActive(false);
    CanvasGrouper grouper(panel);
    // The grouper wakes the object but leaves its group closed to input until Show.
    EXPECT_TRUE(panel.ActiveSelf());
    EXPECT_FALSE(panel.Get<CanvasGroup>()->Interactable);
    grouper.Show();
    EXPECT_TRUE(panel.Get<CanvasGroup>()->BlocksPointer);
    EXPECT_EQ(ParseInputName("Roll"), InputName::Dodge);
    EXPECT_THROW(ParseInputName("Fly"), std::invalid_argument);
    EndWorld();
}

}  // namespace
}  // namespace redev::quastel
