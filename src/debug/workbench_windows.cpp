/*
 * Draws two debug windows anew in each update, and only while their `Shown` flag and the debug
 * mode are both on. The command window searches the loaded components for methods with known
 * names, splits the result into pages and runs the method whose button was pressed. The sheet
 * window passes its buttons on to its `Manager`, which holds the tables. The addresses of the
 * sheets take a detour through a text editor: one button opens them there, and another takes the
 * edited text back.
 */
#include "debug/workbench_windows.h"

#include <fmt/format.h>

#include "debug/debug_manager.h"
#include "debug/scratch_text.h"
#include "framework/collections.h"
#include "host/debug/debug_window.h"
#include "host/scene/scene.h"
#include "host/storage/files.h"

namespace redev::quastel {
namespace {

// Names of methods. If a component declares such a method, developers can run it as a command.
constexpr std::string_view kCommands[] = {
    "execute", "refresh",        "clear", "plant", "Generate",     "EditorSetup", "Build",
    "Copy",    "ToAssetManager", "Throw", "Check", "GetAllLabels", "GetAllCells"};

struct Offer {
    Ref<Component> Whose;
    const host::Method* Command;
};

// Makes one offer for each pair of component and command name that match, so a component with both
// "Throw" and "Check" appears twice. The offers hold pointers to methods and are collected again
// in each update instead of being kept.
std::vector<Offer> Offers() {
    std::vector<Component*> components;
    CollectAll(components);
    std::vector<Offer> offers;
    for (Component* component : components) {
        for (std::string_view name : kCommands) {
            if (const host::Method* command = component->Class().Fields.FindMethod(name)) {
                offers.push_back({*component, command});
            }
        }
    }
    return offers;
}

// Cuts off the namespaces: "redev::Tester" becomes "Tester". Without a colon, `rfind` returns
// `npos`, and adding 1 gives 0, so the whole name remains.
std::string_view ShortName(std::string_view className) {
    return className.substr(className.rfind(':') + 1);
}

}  // namespace

void EditorCommands::Update(float) {
    constexpr int kRows = 20;
    if (!Shown || !DebugManager::DebugMode()) {
        return;
    }
    const std::vector<Offer> offers = Offers();
    // Rounds up: 41 offers give (41 + 19) / 20 = 3 pages. Without offers the result would be 0,
    // and the modulo below would divide by zero, so there is at least one page.
    const int pages = std::max(1, (CountOf(offers) + kRows - 1) / kRows);
    // Leads from the last page back to the first, and also brings `_page` back into range when
    // there are fewer offers than before.
    _page %= pages;
    DebugWindow window("指令", {900, 650}, 360);  // untranslated
    if (pages > 1 && window.Button(fmt::format("{} / {}", _page + 1, pages))) {
        ++_page;
    }
    const Offer* pressed = nullptr;
    for (int i = _page * kRows; i < std::min(CountOf(offers), (_page + 1) * kRows); ++i) {
        const Component& component = *offers[i].Whose;
        if (window.Button(fmt::format("{}: {}.{}", component.Owner().Name(),
                                      ShortName(component.Class().Name), offers[i].Command->Name))) {
            pressed = &offers[i];
        }
    }
    // The command runs after the loop, so whatever it does to the components can't disturb the
    // rows that are still being drawn.
    if (pressed) {
        pressed->Command->Call(*pressed->Whose, {});
    }
}

void SheetWindow::Update(float) {
    if (!Shown || !DebugManager::DebugMode()) {
        return;
    }
    DebugWindow window("試算表", {480, 650}, 380);              // untranslated
    window.Label(fmt::format("食材 {}  料理 {} ({})  怪物 {}",  // untranslated
                             Manager.Ingredients().size(), Manager.Cusines().size(),
                             Manager.CusineReadies.size(), Manager.MonsterDatas.size()));
    window.Row(2);
    if (window.Button("讀取副本")) {  // untranslated
        Manager.Init();
    }
    if (window.Button(Manager.IsDownloading() ? "下載中……" : "下載")) {  // untranslated
        Manager.Donwload();
    }
    if (window.Button("編輯網址")) {  // untranslated
        EditAddresses();
    }
    if (window.Button("採用網址")) {  // untranslated
        TakeAddresses();
    }
    window.Row(1);
    if (window.Button("取代舊的道具與食譜")) {  // untranslated
        Manager.BackCapacity();
    }
}

// Opens the addresses of the sheets in a text editor.
void SheetWindow::EditAddresses() {
    // If the file can't be read, the editor starts with a template that shows the expected form: a
    // table name and an address on each line.
    ui::TmpFileEditor::WriteAndOpen(
        ReadFile(pellorin::sheets::HtmlTableDatabaseManager::AddressFile)
            .value_or("Cusine https://\nIngredient https://\nMonsterData https://\n"));
}

void SheetWindow::TakeAddresses() {
    // The file is written before `ReadAddresses` is called, so that the edited text is already in
    // place by then.
    WriteFile(pellorin::sheets::HtmlTableDatabaseManager::AddressFile, ui::TmpFileEditor::Read());
    Manager.HtmlTableDatabaseManager.ReadAddresses();
}

}  // namespace redev::quastel
