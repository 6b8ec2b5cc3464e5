#pragma once

#include "components/fx_manager.h"
#include "framework/state_machines.h"
#include "host/ui/pointer.h"

// Menus for the older pages. Each menu is a component that reads the player's inputs and moves the highlight
// through a grid of cells. The page enables the menu that should get the input.
namespace redev::quastel {

class IUINavigation {
public:
    virtual ~IUINavigation() = default;
    virtual int Index() const = 0;  // returns the index of the highlighted cell
    virtual void SetIndex(int index) = 0;
    virtual void Refresh() = 0;
    virtual void Close() = 0;
    virtual void Use() = 0;
    // Called when the cursor moves beyond the right or the left edge. In a row of the settings, this changes
    // the value instead.
    virtual void NextPage() = 0;
    virtual void PrePage() = 0;
    // Called when the cursor has moved beyond the lower edge and continues at the top, or the other way
    // round.
    virtual void ScrollDown() = 0;
    virtual void ScrollUp() = 0;
};

// Which inputs were pressed in this frame. `Skip` is true for as long as the input is held.
struct UIInput {
    bool Up = false, Down = false, Right = false, Left = false;
    bool Skip = false, Confirm = false, Cancel = false;
};

// Reads the inputs from the current key scheme. Ignores them during a pause, and for a moment after Start.
class UINavigationKeyboudMouse : public Component {
public:
    static inline Ref<UINavigationKeyboudMouse> Last;  // the instance that was last enabled

    UIInput InputData;

    void Clear() { InputData = {}; }
    void Start() override { _counter = kInputDelay; }
    void OnEnable() override { Last = *this; }
    void OnDisable() override { Clear(); }
    void Update(float dt) override;

private:
    static constexpr float kInputDelay = 0.1f;  // seconds after Start in which inputs are ignored

    float _counter = 0;
};

struct NavigationExtension {
    // Runs one frame of a menu. Each row has `width` cells, and the last cell has the index `max`.
    static void Update2D(IUINavigation& navigation, const UIInput& input, int width, int max);
    // Changes an index below 0 to `max`, and an index above `max` to 0.
    static void Clamp(IUINavigation& navigation, int max);
};

class UINavigationGrid : public Component, public IUINavigation {
public:
    Ref<redev::quastel::UINavigationKeyboudMouse> UINavigationKeyboudMouse;
    int OwnWidth = 1, OwnMax = 0;  // default values for Width and Max

    void Fields(FieldList& fields) override;
    void Start() override { Refresh(); }
    void Update(float dt) override;

    int Index() const override { return _index; }
    void SetIndex(int index) override { _index = index; }
    virtual int Width() const { return OwnWidth; }
    virtual int Max() const { return OwnMax; }  // returns the index of the last cell
    int Count() const { return Max() + 1; }
    // Called when the cursor comes from a grid beside this one. Moves the highlight to the first or the last
    // column, in the same row.
    void EnterFromLeft() { SetIndex(Index() / Width() * Width()); }
    void EnterFromRight() { SetIndex(Index() / Width() * Width() + Width() - 1); }

    void ScrollDown() override {}
    void ScrollUp() override {}
    virtual void Debug_Delete() {}  // called by a key for developers, in debug mode only

private:
    int _index = 0;
};

// --- Components beside a grid ---

// While this state is active, the grid gets the input.
class UINavigation2DState : public State {
public:
    Ref<UINavigationGrid> UINavigation2D;

    void Fields(FieldList& fields) override;
    bool Available() override { return true; }
    void OnEnable() override { UINavigation2D->SetEnabled(true); }
    void OnDisable() override;
};

// Buttons that turn a grid to its next and to its previous page. They also work while the game is paused.
class UINavigationGridPagerNextButton : public Component, public PointerPressListener {
public:
    Ref<redev::quastel::UINavigationGrid> UINavigationGrid;

    void Fields(FieldList& fields) override { fields.Add("UINavigationGrid", UINavigationGrid); }
    void OnPointerDown(const PointerEvent&) override;
};
class UINavigationGridPagerPreButton : public Component, public PointerPressListener {
public:
    Ref<redev::quastel::UINavigationGrid> UINavigationGrid;

    void Fields(FieldList& fields) override { fields.Add("UINavigationGrid", UINavigationGrid); }
    void OnPointerDown(const PointerEvent&) override;
};

// Plays an effect whenever another cell is highlighted.
class UINavigation2DChangedFx : public Component {
public:
    Ref<UINavigationGrid> UINavigation2D;
    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override { fields.Add("UINavigation2D", UINavigation2D).Add("Fx", Fx); }
    void Update(float dt) override;

private:
    int _lastIndex = 0;
};

}  // namespace redev::quastel
