#pragma once

#include "ui/framework/dock.h"
#include "ui/framework/master_cells.h"

// Grids that only log which of their functions are called. With them a menu can be tested before it has a
// page. They also show which functions a page has to implement.
namespace redev::quastel {

class UINavigation2DExample : public UINavigationGrid {
public:
    Ref<redev::Pager> Pager;  // turns its page together with the grid; may be null

    void Fields(FieldList& fields) override;
    void Close() override;
    void Debug_Delete() override;
    void Refresh() override;
    void ScrollDown() override;
    void ScrollUp() override;
    void Use() override;
    void NextPage() override;
    void PrePage() override;
};

// A row that does nothing.
class UINavigationHorizontalExample : public UINavigationHorizontal {
public:
    void Close() override {}
    void NextPage() override {}
    void PrePage() override {}
    void Refresh() override {}
    void Use() override {}
};

// One of several grids that are side by side. If the cursor moves beyond the edge, it enters the next grid.
class SuperDockUINavigation2DHorizontalQueueExample : public UINavigation2DNavigationHorizontal {
public:
    bool DebugLog = true;

    void Fields(FieldList& fields) override;
    void Debug_Delete() override { LogIfDebugging("Debug_Delete"); }
    void Refresh() override { LogIfDebugging("Refresh"); }
    void ScrollDown() override { LogIfDebugging("ScrollDown"); }
    void ScrollUp() override { LogIfDebugging("ScrollUp"); }
    void Use() override { LogIfDebugging("Use"); }

private:
    void LogIfDebugging(std::string_view what) const;
};

}  // namespace redev::quastel
