#pragma once

#include <memory>
#include <unordered_map>
#include <unordered_set>

#include "engine/input_state.h"
#include "ui/framework/grid_navigation.h"

namespace pellorin {

class SubNavigator;

// A page with several lists implements this, so that `NavigatorForMouse` can select the cell under the
// pointer.
class IPageForMouse {
public:
    virtual ~IPageForMouse() = default;
    virtual void SetActiveNav(SubNavigator& list) = 0;
    virtual void SetIndex(int index) = 0;  // `index`: index of a cell in the active list
};

}  // namespace pellorin

// Allows the player to use the pointer in menus that were made for keys. The pointer moves the same highlight
// as the keys do, and the page under the pointer gets the input.
namespace redev::quastel {

// Knows to which input state a rectangle belongs. When the pointer enters the rectangle, the engine switches
// to this state. Pages fill the two containers and then call Initialize, which also removes destroyed
// rectangles.
class MouseNavigator {
public:
    static inline std::unordered_map<Ref<Rect>, std::shared_ptr<pellorin::UserInputState>> Dictionary;
    static inline std::unordered_set<Ref<Rect>> DontShowBorder;  // these rectangles get no hover frame

    static void Initialize(pellorin::MainEngine& engine);
};

class MouseHoverToNavigator : public Component, public PointerHoverListener, public PointerClickListener {
public:
    pellorin::MainEngine* Engine = nullptr;
    Ref<Rect> RectTransform;

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override;

private:
    std::shared_ptr<pellorin::UserInputState> State() const;
};

// Lets the pointer choose a cell of a grid. When the pointer enters the cell, the grid's cursor moves there.
// A press also confirms.
class MouseInputCallback : public Component, public PointerHoverListener, public PointerPressListener {
public:
    // Gives each rectangle its index in the grid.
    static void Apply(std::span<const Ref<Rect>> rects, UINavigationGridIndexer& indexer);
    static void Apply(Object& object, UINavigationGridIndexer& indexer, int i);

    void Init(UINavigationGridIndexer& indexer, int i);
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override;

private:
    UINavigationGridIndexer* _mainUINavigation = nullptr;
    int _i = 0;
};

// A cell in a list on a status page. When the pointer is over the cell, only the frame moves there. A press
// also moves the page's cursor.
class NavigatorForMouse : public Component,
                          public PointerHoverListener,
                          public PointerPressListener,
                          public PointerClickListener {
public:
    pellorin::SubNavigator* SubNav = nullptr;  // the list to which the cell belongs
    pellorin::IPageForMouse* Page = nullptr;
    int Index = 0;  // index of the cell in the list

    void Enter();
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override;
    void Update(float dt) override;

private:
    float _doubleClickCounter = 0;  // seconds in which another click would make a double click
};

}  // namespace redev::quastel
