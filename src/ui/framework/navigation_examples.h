#pragma once

#include "ui/framework/dock.h"
#include "ui/framework/master_cells.h"

// Grids that only log which of their functions are called. They serve to try out a menu that has no page yet,
// and show what a page has to implement.
namespace redev::quastel {

class UINavigation2DExample : public UINavigationGrid {
public:
    Ref<redev::Pager> Pager;  // also turned when a page is turned; may be null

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

// One of several grids side by side: at its edges the cursor goes on to the next one.
class SuperDockUINavigation2DHorizontalQueueExample : public UINavigation2DNavigationHorizontal {
public:
    bool DebugLog = true;

    void Fields(FieldList& fields) override;
    void Debug_Delete() override { Tell("Debug_Delete"); }
    void Refresh() override { Tell("Refresh"); }
    void ScrollDown() override { Tell("ScrollDown"); }
    void ScrollUp() override { Tell("ScrollUp"); }
    void Use() override { Tell("Use"); }

private:
    void Tell(std::string_view what) const;
};

}  // namespace redev::quastel
