#pragma once

#include <vector>

#include "engine/user_input.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "ui/framework/confirming_stack.h"
#include "ui/framework/grid_navigation.h"

// Small parts that several menu pages use.
namespace redev::quastel {

// Switches the input of a panel on or off. The panel itself stays visible.
class CanvasGrouper {
public:
    explicit CanvasGrouper(Object& panel);
    void Show() { Switch(true); }
    void Hide() { Switch(false); }

private:
    void Switch(bool on);
    Ref<CanvasGroup> _canvasGroup;
};

// A grid whose panel can be shown and hidden.
class UINavigationGridIndexerCanvasgroup : public UINavigationGridIndexer {
public:
    explicit UINavigationGridIndexerCanvasgroup(Object* root);
    virtual void Show();
    virtual void Hide();

private:
    std::unique_ptr<CanvasGrouper> _canvasGrouper;
};

// Shows a controller on the page, and lights up each button while the player holds it. The buttons are
// children of "StickImage", and have the names of their inputs.
class JoystickDisplayer {
public:
    explicit JoystickDisplayer(Object& root);
    void Update();

private:
    struct KnobPair {
        pellorin::UserInputKey* Input;
        Ref<Image> Knob;
    };
    std::vector<KnobPair> _knobPairs;
};

class UIMouseEventDown;

class IUIMouseEventDown {
public:
    virtual ~IUIMouseEventDown() = default;
    virtual void MouseDown(UIMouseEventDown& cell) = 0;
};

// Tells a page which of its cells was pressed.
class UIMouseEventDown : public Component, public PointerPressListener {
public:
    IUIMouseEventDown* uiMouseEventDown = nullptr;

    void OnPointerDown(const PointerEvent&) override {
        if (uiMouseEventDown) {
            uiMouseEventDown->MouseDown(*this);
        }
    }
};

}  // namespace redev::quastel

namespace pellorin {

// Handles the labels of a book's chapters. When the player confirms a label, the book of that chapter opens
// in the next frame.
class UISwitcherBase : public INaviEndConfirm {
public:
    void Execute(const PageItem& data, MainEngine& engine) override;
    void Execute(int index);

protected:
    int BlackList = 0;  // index of the present chapter's label; nothing happens when the player confirms it
    MainEngine* Engine = nullptr;

    virtual void Label0() = 0;
    virtual void Label1() = 0;
    virtual void Label2() = 0;
};

// One star in the row that shows the level of a dish.
struct LevelStart {
    Ref<Object> Root, OnGameObject;  // `OnGameObject` is visible while the star is lit

    explicit LevelStart(Object& star) : Root(star), OnGameObject(star.Find("On")) {}
};

// A cell in the grid of key items.
struct ImpGridCell {
    Ref<Image> Icon;
    Ref<Object> New;

    explicit ImpGridCell(const Object& cell) : Icon(cell.Find("Icon")->Get<Image>()), New(cell.Find("New")) {}
};

}  // namespace pellorin
