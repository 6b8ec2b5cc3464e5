#include "ui/remake/settings_tabs.h"

#include "components/game/music.h"
#include "dialogue/talking_ui_manager.h"
#include "engine/extension.h"
#include "engine/language_pages.h"
#include "engine/option_pages.h"
#include "engine/settings.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "framework/utility.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"
#include "localization/localization_manager.h"
#include "ui/framework/grid_navigate.h"

namespace pellorin {

// --- What all tabs do ---

void SettingsTab::Show() {
    Ui.Refresh(*this);  // the pointer may have opened another tab while this one waited for a key
    Slot().Highlight(true);
}

void SettingsTab::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    Show();
}

bool SettingsTab::WantsToLeave(pellorin::MainEngine& engine) {
    return engine.Input->Deny.IsDown() || (_index < 1 && engine.Input->Up.IsDown());
}

void SettingsTab::Update(float, pellorin::MainEngine& engine) {
    if (Ui.IsClosed() || &Ui.Tab() != this) {
        return;  // the pointer has opened another tab, which receives the input
    }
    if (WantsToLeave(engine)) {
        engine.SetNextInputState(Ui.Entrance());
        return;
    }
    UpdateRow(engine);
    if (engine.CurrentState().get() == this && GridNavigateWithOutHover(1, Ui.SlotRects(), _index, engine)) {
        Show();
    }
}

void SettingsTab::Hover(Rect& rect, pellorin::MainEngine& engine) {
    const int index = IndexOf(Ui.SlotRects(), rect);
    if (!engine.IsOtherState(rect, *this) && index >= 0) {
        _index = index;
        Show();
    }
}

void SteppedSettings::StepAndShow(int by) {
    Step(by);
    Show();
    Slot().ToggleRight(by > 0);
}

void SteppedSettings::UpdateRow(pellorin::MainEngine& engine) {
    Slot().FollowPointer();
    if (engine.Input->Left.IsDown()) {
        StepAndShow(-1);
    }
    if (engine.Input->Right.IsDown() || engine.Input->Confirm.IsDown()) {
        StepAndShow(1);
    }
}

void SteppedSettings::Click(Rect&, pellorin::MainEngine&) {
    StepAndShow(Slot().StepsBack() ? -1 : 1);
}

namespace SystemSetting {
namespace {

SaveUniversal& Settings() {
    return SaveUniversal::Current;
}

int Round(int value, int count) {
    return (value % count + count) % count;
}

// Updates all labels of the game. This includes hidden labels, because no other code updates them before they
// are visible again.
void ShowNewLanguage() {
    std::vector<LocalizeOnStart*> labels;
    CollectAll(labels, true);
    for (LocalizeOnStart* label : labels) {
        label->ChangeLanguage();
    }
    if (UINavigationGridIndexer* menu = UINavigatorInput::Instance().Current()) {
        menu->RefreshLite();
    }
    if (TalkingUIManager::Showing()) {
        TalkingUIManager::Instance->FollowLanguage();
    }
}

}  // namespace

// --- Language ---

void Language::CreateSlots() {
    Ui.CreateSlot(SystemUi::SlotKind::Steps);
    if (!Porting::IsMobile) {  // on a phone, players can't open folders
        Ui.ShowCommand("開啟翻譯資料夾", LanguageCommands::OpenFolder);
    }
}

// Shows the present language. For a language that the player has added, this is the name of its file.
void Language::ShowValues() {
    const std::string& language = Settings().Language_String;
    SystemUiSlot& row = Ui.Slots()[0];
    row.Key.SetOriginText("語言");
    row.Values[0].SetText(Contains(LocalizationManager::Instance->Languages(), language)
                              ? Languages::NameOf(language)
                              : language);
}

void Language::Step(int by) {
    const std::vector<std::string>& all = LocalizationManager::Instance->Languages();
    const int index = redev::IndexOf(all, Settings().Language_String);
    Settings().Language_String = all[index < 0 ? 0 : Round(index + by, CountOf(all))];
    ShowNewLanguage();
}

// --- Graphics ---

void Graphic::CreateSlots() {
    Ui.CreateSlot(SystemUi::SlotKind::Steps);
    Ui.CreateSlot(SystemUi::SlotKind::Steps);
}

// Shows the present values. In full-screen mode the resolution is that of the display, and the player can't
// choose another one.
void Graphic::ShowValues() {
    const int index = OptionSubPageGraphicResolutions::GetIndex();
    const Resolution window =
        index < 0 ? Resolution{Settings().ScreenWidth, Settings().ScreenHeight} : kResolutions[index];
    const Resolution size = Settings().FullScreen ? DisplaySize() : window;
    Toggle(Ui.Slots()[0].Arrows, !Settings().FullScreen);
    Ui.Slots()[0].Key.SetOriginText("解析度");
    Ui.Slots()[0].Values[0].SetText(std::to_string(size.Width) + " x " + std::to_string(size.Height));
    Ui.Slots()[1].Key.SetOriginText("全螢幕");
    Ui.Slots()[1].Values[0].SetOriginText(Settings().FullScreen ? "開" : "關");
}

void Graphic::Step(int by) {
    if (!Slot().HasSteps()) {
        return;
    }
    Resolution size = WindowSize();
    if (_index == 0) {
        const int index = OptionSubPageGraphicResolutions::GetIndex();
        size = kResolutions[index < 0 ? 0 : Round(index + by, static_cast<int>(std::size(kResolutions)))];
        Settings().ScreenWidth = size.Width;
        Settings().ScreenHeight = size.Height;
        Settings().Save();
    } else {
        Settings().FullScreen = !Settings().FullScreen;
    }
    SetWindow(size, Settings().FullScreen ? WindowMode::Borderless : WindowMode::Window);
}

// --- Sound ---

namespace {

struct Volume {
    std::string_view Name;
    int (*Get)();
    void (*Set)(int);
};
constexpr Volume kVolumes[] = {
    {"音樂", BGMManager::BGMUserVolume, BGMManager::SetBGMUserVolume},
    {"音效", BGMManager::SFXUserVolume, BGMManager::SetSFXUserVolume},
};
constexpr int kVolumeStep = 10, kFullVolume = 100;

}  // namespace

void Audio::CreateSlots() {
    for (size_t i = 0; i < std::size(kVolumes); ++i) {
        Ui.CreateSlot(SystemUi::SlotKind::Steps);
    }
}

void Audio::ShowValues() {
    for (size_t i = 0; i < std::size(kVolumes); ++i) {
        Ui.Slots()[i].Key.SetOriginText(kVolumes[i].Name);
        Ui.Slots()[i].Values[0].SetText(std::to_string(kVolumes[i].Get()));
    }
}

// Changes the volume by one step. After the highest volume follows silence, and the other way round.
void Audio::Step(int by) {
    const int volume = kVolumes[_index].Get() + by * kVolumeStep;
    kVolumes[_index].Set(volume < 0 ? kFullVolume : volume > kFullVolume ? 0 : volume);
}

}  // namespace SystemSetting
}  // namespace pellorin
