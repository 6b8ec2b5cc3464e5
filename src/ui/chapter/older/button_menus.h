#pragma once

#include <vector>

#include "components/fx_manager.h"
#include "host/ui/controls.h"
#include "host/ui/graphics.h"
#include "ui/framework/master_cells.h"
#include "ui/framework/older_grid.h"

namespace redev {
class MainTitleManager;
}

// Older menus with ordinary buttons, and the way in which these light up.
namespace redev::quastel {

// Lets keys choose and press the buttons among its object's children.
class ButtonsNavigation : public UINavigationGrid {
public:
    std::vector<Ref<Button>> Buttons;
    Ref<redev::Pager> Pager;

    void Fields(FieldList& fields) override;
    void CollectButtons();
    int Max() const override { return static_cast<int>(_activeButtons.size()) - 1; }
    void Refresh() override;
    void Use() override;
    void Close() override;  // the cancel key only moves the cursor to the last button
    void NextPage() override;
    void PrePage() override;

private:
    std::vector<Ref<Button>> _activeButtons;  // null: there is no button at this position
};

// The first menu of the title: continue, new game, quit.
class MaintitleNav : public UINavigationGrid {
public:
    Ref<redev::MainTitleManager> MainTitleManager;

    void Fields(FieldList& fields) override;
    void Use() override;
    void Refresh() override {}
    void Close() override {}
    void NextPage() override {}
    void PrePage() override {}
};

// Lets the player choose a language with the keys. All buttons are in one row, and only the cursor marks the
// chosen one. No menu uses it.
class ButtonsNavigationLanguageSelection : public Component {
public:
    void Start() override;
};

// A cell of a grid. The pointer chooses the cell by moving onto it, in the same way as keys do.
class UINavigationMouseHover : public Component, public PointerHoverListener {
public:
    Ref<UINavigationGrid> UINavigation2D;
    int Index = 0;

    void Fields(FieldList& fields) override;
    void OnPointerEnter(const PointerEvent&) override { UINavigation2D->SetIndex(Index); }
};

// Stores which cell is under the pointer and which one is chosen. Index returns the one under the pointer if
// there is any.
class HoverIndexer : public Component {
public:
    int SelectionIndex = 0, HoverIndex = 0;
    bool Hovring = false;

    int Index() const { return Hovring ? HoverIndex : SelectionIndex; }
    void SetIndex(int index) { (Hovring ? HoverIndex : SelectionIndex) = index; }
    void Hover(int index);
    void Exit() { Hovring = false; }
};

// --- Light ---

// An image that glows while it is switched on.
class FxHover : public FxItem {
public:
    Ref<Image> Shown;  // the image that glows; null: the one on this object
    Color On{1, 1, 1, 0.2f};
    bool OnOff = false;

    void Fields(FieldList& fields) override;
    void Toggle(bool onOff) override { OnOff = onOff; }
    void Update(float dt) override;
};

class FxHoverForUIButton : public Component, public PointerHoverListener {
public:
    void OnPointerEnter(const PointerEvent&) override { Owner().Get<FxManager>()->Play(); }
    void OnPointerExit(const PointerEvent&) override { Owner().Get<FxManager>()->Stop(); }
};

// Lights up all images below this object when the menu opens, then switches them off one after the other.
class FxHoversOnEanbleFx : public Component {
public:
    std::vector<Ref<FxHover>> Others;  // images that light up, too, but aren't children of this object
    float FrameSeconds = 1.0f / 60;    // each frame counts as this long, so one image goes out per frame

    void Fields(FieldList& fields) override { fields.Add("_FxHovers", Others).Add("dt", FrameSeconds); }
    void OnEnable() override;
    void Update(float dt) override;

private:
    std::vector<FxHover*> _hovers;
    std::vector<float> _counters;
};

class OnlyAvailbleWhenJoystick : public Component {
public:
    Ref<Object> Target;

    void Fields(FieldList& fields) override { fields.Add("Target", Target); }
    void Update(float dt) override;
};

}  // namespace redev::quastel
