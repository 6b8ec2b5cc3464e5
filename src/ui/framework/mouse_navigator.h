#pragma once

#include <memory>
#include <unordered_map>
#include <unordered_set>

#include "engine/input_state.h"
#include "ui/framework/grid_navigation.h"

namespace pellorin {

class SubNavigator;

// The functions that the pointer needs of a page with several lists.
class IPageForMouse {
public:
    virtual ~IPageForMouse() = default;
    virtual void SetActiveNav(SubNavigator& list) = 0;
    virtual void SetIndex(int index) = 0;  // `index`: of a cell in the active list
};

}  // namespace pellorin

// Lets the pointer work in menus that are made for keys: it moves the same highlight, and the page under it
// gets the input.
namespace redev::quastel {

// Maps rectangles to input states: when the pointer enters a rectangle, its state becomes the engine's next
// one. Pages fill the two containers and call Initialize, which also removes the rectangles that were
// destroyed.
class MouseNavigator {
public:
    static inline std::unordered_map<Ref<Rect>, std::shared_ptr<pellorin::UserInputState>> Dictionary;
    static inline std::unordered_set<Ref<Rect>> DontShowBorder;  // rectangles without a hover frame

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

// One cell of an older grid page.
class MouseInputCallback : public Component, public PointerHoverListener, public PointerPressListener {
public:
    // Gives each of the rectangles its index in the grid.
    static void Apply(std::span<const Ref<Rect>> rects, UINavigationGridIndexer& indexer);
    static void Apply(Object& object, UINavigationGridIndexer& indexer, int i);

    void Init(UINavigationGridIndexer& indexer, int i);
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override;

private:
    UINavigationGridIndexer* _mainUINavigation = nullptr;
    int _i = 0;
};

// One cell of a status page's list. The pointer only moves the frame onto it; a press also moves the page's
// cursor there.
class NavigatorForMouse : public Component,
                          public PointerHoverListener,
                          public PointerPressListener,
                          public PointerClickListener {
public:
    pellorin::SubNavigator* SubNav = nullptr;  // the list
    pellorin::IPageForMouse* Page = nullptr;
    int Index = 0;  // in the list

    void Enter();
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override;
    void Update(float dt) override;

private:
    float _doubleClickCounter = 0;  // seconds left in which another click makes a double click
};

}  // namespace redev::quastel
