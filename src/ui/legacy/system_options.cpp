/*
 * Runs the older options page: its opening by key, its rows and the actions for languages.
 * SystemOptionUIOpener registers itself at the start, and TryOpen shows the page if CanOpen
 * agrees. Showing it brings each row up to date and, once Init has added the page to the
 * FlowManager, hides the other steps. Init and a click outside both set the FlowManager to 1, the
 * value that CanOpen requires.
 */
#include "ui/legacy/system_options.h"

#include "engine/input_manager.h"
#include "framework/storage.h"
#include "localization/localization_manager.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/framework/grid_navigation.h"
#include "ui/framework/older_grid_pointer.h"

namespace redev::quastel::UI {

void SystemOptions::Start() {
    std::vector<UINavigationCellForMouse*> cells;
    Owner().CollectBelow(cells, true);
    for (UINavigationCellForMouse* cell : cells) {
        cell->OneClick = true;
    }
}

void SystemOptions::OnEnable() {
    if (_systemOptionIndices.empty()) {
        Owner().CollectBelow(_systemOptionIndices, true);
    }
    // The settings may have changed while the page was hidden, so each row reads its current state
    // again.
    for (ISystemOptionIndex* row : _systemOptionIndices) {
        row->IndexToCurrentState();
    }
    if (_inited) {
        FlowManager::Get()->HideOther(*FlowStep);
    }
}

// Needs an existing FlowManager with a step at index 0, which becomes the parent of this page.
// `_inited` is set last, so if the page is enabled while Init runs, OnEnable doesn't call
// HideOther yet.
void SystemOptions::Init() {
    FlowManager& pages = *FlowManager::Get();
    Step& own = *pages.Steps.at(0);
    own.TryAdd(*FlowStep);
    own.Default = FlowStep;
    pages.SetCurrent(1);
    _inited = true;
}

void SystemOptions::OnPointerDown(const PointerEvent&) {
    FlowManager::Get()->SetCurrent(1);
}

void SystemOptionUIOpener::Start() {
    Instance = *this;
    UINavigatorInput::Instance().OlderOptions = *this;
}

// `Current` may hold no input manager, and then there is no key and the answer is false. The null
// checks come before Down() and Current() because && stops at the first false operand.
bool SystemOptionUIOpener::CanOpen() const {
    const FlowManager* pages = FlowManager::Get();
    const QSManager& game = *QSManager::Instance;
    InputManager* keys = game.InputScenarioDecider->Current.Get();
    const InputKey* key = keys ? keys->GetKey(InputName::UISystem) : nullptr;
    return pages && key && !game.Pause() && key->Down() && pages->Current() == 1;
}

// Can be called before an opener has started: a null Instance gives false. The caller needs the
// result to know whether the key press has been used up.
bool SystemOptionUIOpener::TryOpen() {
    const bool opens = Instance && Instance->IsActive() && Instance->CanOpen();
    if (opens) {
        Instance->Options->SetShowing(true);
    }
    return opens;
}

void SystemOptionNavigator::Fields(FieldList& fields) {
    UINavigation2DNavigationHorizontal::Fields(fields);
    fields.Add("Buttons", Buttons);
}

// This grid owns the index, and `Buttons` receives a copy of it. `Buttons` is disabled as a
// component, but it still draws and acts, because Refresh, Use and the scroll methods are called
// on it directly.
void SystemOptionNavigator::Refresh() {
    Buttons->SetIndex(Index());
    Buttons->SetEnabled(false);
    Buttons->Refresh();
}

// --- Languages ---

void LanguageOptions::Fields(FieldList& fields) {
    // Each string is the name under which a method is registered. It has the same spelling as the
    // method, and a lookup by name depends on that spelling.
    fields.Method("English", &LanguageOptions::English);
    fields.Method("TraidtionalChinese", &LanguageOptions::TraidtionalChinese);
    fields.Method("SimChinsese", &LanguageOptions::SimChinsese);
    fields.Method("OpenFolder", &LanguageOptions::OpenFolder);
    fields.Method("ResetToDefault", &LanguageOptions::ResetToDefault);
    fields.Method("LoadFromFile", &LanguageOptions::LoadFromFile);
}

void LanguageOptions::English() {
    BattleUiManager::SwitchEnglish();
}
void LanguageOptions::TraidtionalChinese() {
    BattleUiManager::SwitchTraditionalChinese();
}
void LanguageOptions::SimChinsese() {
    BattleUiManager::SwitchSimpifedChinese();
}

void LanguageOptions::OpenFolder() {
    LocalizationManager::Instance->ExportMissing();
    OpenInFileBrowser::Open(LocalizationManager::FolderPath());
}
void LanguageOptions::ResetToDefault() {
    LocalizationManager::Instance->Export();
    OpenInFileBrowser::Open(LocalizationManager::FolderPath());
}
void LanguageOptions::LoadFromFile() {
    LocalizationManager::Instance->ImportAll();
}

// The prefix turns the folder into a URL for display. OpenFolder and ResetToDefault pass the plain
// path instead.
std::string LanguageOptions::Path() {
    return LocalizationManager::Instance ? "file://" + LocalizationManager::FolderPath() : "";
}

// --- Single rows ---

void UINavigationHorizontalFolderPath::Fields(FieldList& fields) {
    UINavigationHorizontal::Fields(fields);
    fields.Add("Field", Field);
}
// The path is read each time the row is enabled. If the translations weren't loaded the first
// time, the field is filled when the row is next enabled.
void UINavigationHorizontalFolderPath::OnEnable() {
    if (Field) {
        Field->SetTyped(LanguageOptions::Path());
    }
}

void UINavigationHorizontalSytemOptionResume::Fields(FieldList& fields) {
    UINavigationHorizontal::Fields(fields);
    fields.Add("Root", Root);
}

void UINavigationHorizontalUIButtonQuit::Use() {
    BattleUiManager::Instance()->GotoMainTitle();
}

}  // namespace redev::quastel::UI
