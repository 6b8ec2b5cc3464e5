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

// Imports the spreadsheet of the developers.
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
