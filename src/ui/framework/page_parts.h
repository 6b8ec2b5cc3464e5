#pragma once

#include <vector>

#include "engine/user_input.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "ui/framework/confirming_stack.h"
#include "ui/framework/grid_navigation.h"

// Small things that menu pages share.
namespace redev::quastel {

// Switches a panel's input on or off. The panel itself stays active.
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

// Shows a controller on the page and lights up each button while its input is held. The buttons are the
// children of "StickImage", named like their inputs.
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

// Reports to a page which of its cells was pressed.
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

// Turns a status page to another chapter, in the frame after its label was confirmed.
class UISwitcherBase : public INaviEndConfirm {
public:
    void Execute(const PageItem& data, MainEngine& engine) override;
    void Execute(int index);

protected:
    int BlackList = 0;  // index of the label whose chapter is shown; it can't be confirmed
    MainEngine* Engine = nullptr;

    virtual void Label0() = 0;
    virtual void Label1() = 0;
    virtual void Label2() = 0;
};

// A star in the row that shows a dish's level.
struct LevelStart {
    Ref<Object> Root, OnGameObject;  // the second is shown while the star is lit

    explicit LevelStart(Object& star) : Root(star), OnGameObject(star.Find("On")) {}
};

// A cell of the key items' grid.
struct ImpGridCell {
    Ref<Image> Icon;
    Ref<Object> New;

    explicit ImpGridCell(const Object& cell) : Icon(cell.Find("Icon")->Get<Image>()), New(cell.Find("New")) {}
};

}  // namespace pellorin
