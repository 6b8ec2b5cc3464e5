#pragma once

#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"
#include "ui/framework/grid_navigation.h"

namespace pellorin {

class MainEngine;

// A menu page in the battle's scene. The page still exists when the scene has ended, and finds its new
// objects at the start of each stage.
class IPage {
public:
    virtual ~IPage() = default;
    virtual bool Inited() const = 0;
    virtual std::string_view RootPath() const = 0;  // path of its object, relative to the pages' canvas
    virtual void Initialize(Object& uiRoot, MainEngine& engine) = 0;
    virtual void SetShowing(bool showing) = 0;
};

// A page in the battle's scene. Keys and controllers move the cursor through its cells, which form one grid.
// At the edge of the grid, the cursor may enter another page.
class IPage2 : public IPage {
public:
    virtual bool Showing() const = 0;

    virtual int Index() const = 0;  // returns the index of the cell under the cursor
    virtual void SetIndex(int index) = 0;
    virtual int GridWidth() const = 0;
    virtual int GridHeight() const = 0;
    virtual Rect* CurrentHover() const = 0;  // returns the rectangle of the cell under the cursor, or null
    virtual bool Transited() const = 0;      // whether the cursor's last move led to another page or tab

    virtual void OnDown() = 0;
    virtual void OnLeft() = 0;
    virtual void OnRight() = 0;
    virtual void OnUp() = 0;
    virtual bool Cancel() = 0;  // goes one step back; returns true if the page should close instead
    virtual void Confirm() = 0;
    virtual void Exit() = 0;
    virtual void Refresh() = 0;
    virtual void Hover(Rect& rect) = 0;
    virtual void Click(Rect& rect) = 0;
    virtual void DoubleClick(Rect& rect) = 0;
    virtual void LateUpdate(UINavigatorInput& input) = 0;
};

// All pages of the current battle.
class UIPagesBase {
public:
    static constexpr std::string_view DefaultString = "--";  // shown if a value is missing

    static void Initialize(Object& uiRoot, MainEngine& engine, std::vector<IPage*> pages);
    static void HideAll();

private:
    static inline std::vector<IPage*> _pages;
};

}  // namespace pellorin
