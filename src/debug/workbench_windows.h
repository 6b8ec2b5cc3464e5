#pragma once

#include "debug/sheet_import.h"

// Windows of the debug mode, for people who build levels and tables.
namespace redev::quastel {

// Lists the commands of all loaded components, each with a button that runs it.
class EditorCommands : public Component {
public:
    bool Shown = false;

    void Update(float dt) override;

private:
    int _page = 0;
};

// The window for the developers' spreadsheet of dishes, ingredients and monsters. It downloads the sheets,
// and can replace the older items and recipes with them.
class SheetWindow : public Component {
public:
    pellorin::sheets::JsonDatabaseManager Manager;
    bool Shown = false;

    void Update(float dt) override;

private:
    void EditAddresses();
    void TakeAddresses();
};

}  // namespace redev::quastel
