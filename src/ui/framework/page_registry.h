#pragma once

#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"
#include "ui/framework/grid_navigation.h"

namespace pellorin {

class MainEngine;

// A menu page of the battle's scene. It outlives scenes, and finds its objects anew at each stage's start.
class IPage {
public:
    virtual ~IPage() = default;
    virtual bool Inited() const = 0;
    virtual std::string_view RootPath() const = 0;  // below the pages' canvas
    virtual void Initialize(Object& uiRoot, MainEngine& engine) = 0;
    virtual void SetShowing(bool showing) = 0;
};

// A page of the battle's scene that keys and controllers move through as one grid. It may lead on to another
// page at an edge.
class IPage2 : public IPage {
public:
    virtual bool Showing() const = 0;

    virtual int Index() const = 0;  // of the cell under the cursor
    virtual void SetIndex(int index) = 0;
    virtual int GridWidth() const = 0;
    virtual int GridHeight() const = 0;
    virtual Rect* CurrentHover() const = 0;  // rectangle of that cell, or null
    virtual bool Transited() const = 0;      // the last move over an edge led to another page or tab

    virtual void OnDown() = 0;
    virtual void OnLeft() = 0;
    virtual void OnRight() = 0;
    virtual void OnUp() = 0;
    virtual bool Cancel() = 0;  // returns true if the page wants to close
    virtual void Confirm() = 0;
    virtual void Exit() = 0;
    virtual void Refresh() = 0;
    virtual void Hover(Rect& rect) = 0;
    virtual void Click(Rect& rect) = 0;
    virtual void DoubleClick(Rect& rect) = 0;
    virtual void LateUpdate(UINavigatorInput& input) = 0;
};

// The pages of the running battle.
class UIPagesBase {
public:
    static constexpr std::string_view DefaultString = "--";  // shown in place of a missing value

    static void Initialize(Object& uiRoot, MainEngine& engine, std::vector<IPage*> pages);
    static void HideAll();

private:
    static inline std::vector<IPage*> _pages;
};

}  // namespace pellorin
