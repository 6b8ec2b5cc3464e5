#pragma once

#include "components/fx_manager.h"
#include "framework/state_machines.h"
#include "host/ui/pointer.h"

// Menus of the older pages. Each is a component that reads the player's inputs and moves the highlight
// through its grid of cells; a page enables the one that gets the input.
namespace redev::quastel {

class IUINavigation {
public:
    virtual ~IUINavigation() = default;
    virtual int Index() const = 0;  // of the highlighted cell
    virtual void SetIndex(int index) = 0;
    virtual void Refresh() = 0;
    virtual void Close() = 0;
    virtual void Use() = 0;
    // Called when the cursor leaves on the right or the left; a row of settings changes its value instead.
    virtual void NextPage() = 0;
    virtual void PrePage() = 0;
    // Called when the cursor has left at the lower end and come in at the upper one, or the other way round.
    virtual void ScrollDown() = 0;
    virtual void ScrollUp() = 0;
};

// The inputs that were pressed in a frame; Skip is true while it is held.
struct UIInput {
    bool Up = false, Down = false, Right = false, Left = false;
    bool Skip = false, Confirm = false, Cancel = false;
};

// Reads the inputs from the key scheme in use. Ignores them just after its start, and in a pause.
class UINavigationKeyboudMouse : public Component {
public:
    static inline Ref<UINavigationKeyboudMouse> Last;  // the one enabled last

    UIInput InputData;

    void Clear() { InputData = {}; }
    void Start() override { _counter = kInputDelay; }
    void OnEnable() override { Last = *this; }
    void OnDisable() override { Clear(); }
    void Update(float dt) override;

private:
    static constexpr float kInputDelay = 0.1f;  // seconds after the start

    float _counter = 0;
};

struct NavigationExtension {
    // Runs one frame in a menu with `width` cells in a row, of which the last has the index `max`.
    static void Update2D(IUINavigation& navigation, const UIInput& input, int width, int max);
    // Wraps the index around at both ends.
    static void Clamp(IUINavigation& navigation, int max);
};

class UINavigationGrid : public Component, public IUINavigation {
public:
    Ref<redev::quastel::UINavigationKeyboudMouse> UINavigationKeyboudMouse;
    int OwnWidth = 1, OwnMax = 0;  // see Width and Max

    void Fields(FieldList& fields) override;
    void Start() override { Refresh(); }
    void Update(float dt) override;

    int Index() const override { return _index; }
    void SetIndex(int index) override { _index = index; }
    virtual int Width() const { return OwnWidth; }
    virtual int Max() const { return OwnMax; }  // index of the last cell
    int Count() const { return Max() + 1; }
    // Moves the highlight to the first or last column of its row, when the cursor comes from a grid beside
    // this one.
    void EnterFromLeft() { SetIndex(Index() / Width() * Width()); }
    void EnterFromRight() { SetIndex(Index() / Width() * Width() + Width() - 1); }

    void ScrollDown() override {}
    void ScrollUp() override {}
    virtual void Debug_Delete() {}  // a developers' key calls it, only in debug mode

private:
    int _index = 0;
};

// --- Components beside a grid ---

// A state in which the grid gets the input.
class UINavigation2DState : public State {
public:
    Ref<UINavigationGrid> UINavigation2D;

    void Fields(FieldList& fields) override;
    bool Available() override { return true; }
    void OnEnable() override { UINavigation2D->SetEnabled(true); }
    void OnDisable() override;
};

// Turns the grid's pages when it is pressed, even while the game is paused.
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
