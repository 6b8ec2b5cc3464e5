/*
 * Builds and runs the settings page with its row of tabs, the rows of the chosen tab, the labels
 * for going back and for resetting, and the panel that asks for a key. Update waits for the page's
 * scene, then copies the sheet from it, shows the first tab and gives the input to the row of
 * tabs. Refresh creates the rows anew when the tab changes, and the tab itself fills them through
 * CreateSlots and ShowValues. Close destroys the copied sheet, so the input states check IsClosed
 * before they use it in Update or Exit.
 */
#include "ui/remake/settings_page.h"

#include <algorithm>

#include "components/game/fx_pool.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/page_sounds.h"
#include "engine/settings.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/utility.h"
#include "host/input/input.h"
#include "host/ui/pointer.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/framework/grid_navigate.h"
#include "ui/remake/page_frame.h"
#include "ui/remake/pause_page.h"
#include "ui/remake/settings_keys.h"
#include "ui/remake/settings_tabs.h"

namespace pellorin {
namespace {

constexpr Color kGrey{0.9f, 0.88f, 0.82f}, kChosen{1, 0.84f, 0.42f};
constexpr std::string_view kLetters = "CanvasPrefab/TextSans_14";
// The order has to match the two arrays in ChooseTabs, which use one index for a tab's label, its
// object and whether it is offered.
constexpr std::string_view kTabLayers[] = {"65_Language", "64_Menu_KeyboardSetting", "63_Menu_JoyStick",
                                           "62_Menu_Video", "61_Menu_Audio"};

Object& Layer(const Ref<Object>& parent, std::string_view name) {
    return IgnoingNumberFind(parent.Get(), name);
}

}  // namespace

// --- SystemUiSlot ---

void SystemUiSlot::Highlight(bool on) {
    // This lights both arrows of a row with steps. ToggleRight and FollowPointer then leave only
    // one of them lit.
    Bg->Tint = on ? kChosen : kWhite;
    Frame->SetActive(on);
    Toggle(ArrowsHover, on && HasSteps());
}

void SystemUiSlot::ToggleRight(bool right) {
    Toggle(ArrowsHover[0].Get(), !right && HasSteps());
    Toggle(ArrowsHover[1].Get(), right && HasSteps());
}

// If the pointer is on neither arrow, the side that was lit last stays lit. The arrows are null in
// rows without steps.
void SystemUiSlot::FollowPointer() {
    for (size_t side = 0; side < ArrowsHover.size(); ++side) {
        if (ArrowsHover[side] && ArrowsHover[side]->Get<Rect>()->Contains(MousePlace())) {
            ToggleRight(side == 1);
        }
    }
}

// The lit arrows are the only record of the chosen side. After Highlight(true) both are lit, so
// this returns false until ToggleRight(false) has turned off the right one.
bool SystemUiSlot::StepsBack() const {
    return ArrowsHover[0] && ArrowsHover[0]->ActiveSelf() && !ArrowsHover[1]->ActiveSelf();
}

// --- The page ---

SystemUi::SystemUi(std::shared_ptr<PauseUi> back) : _back(std::move(back)), _stage(ActiveScene()) {}

// Saves the settings here, because the destructor also runs when the player quits the game on this page.
SystemUi::~SystemUi() {
    SaveUniversal::Current.Save();
}

void SystemUi::Update(pellorin::MainEngine& engine) {
    if (!_stage) {  // another stage was loaded, and its hero needs the input
        Close(engine);
        if (_back) {
            _back->Close(engine);
            // The engine only calls Exit for the page that has the input. The pause page doesn't have it now,
            // so this line calls its Exit, which ends the pause.
            _back->Exit();
        }
        return;
    }
    _scene.Update();
    // Initialize sets _sheet, so the page is built only once while it is open. The first tab is
    // filled before the row of tabs gets the input.
    if (!_sheet && _scene.IsLoaded()) {
        Initialize();
        Refresh(0);
        const UiRemakeNav navs[] = {{_navisRects, Entrance()}};
        RegisterNavs(navs);
        engine.SetNextInputState(Entrance());
    }
}

Text& SystemUi::Label(std::string_view layer) {
    Text& label = CreateTextLabel(_colors, *_sheet, layer, kLetters);
    label.Style.Align = TextAlign::Center;
    return label;
}

void SystemUi::Initialize() {
    Object& original = Layer(CanvasOf(_scene), "75_SystemMenuBG");
    // The page changes only this copy, and Close can destroy it without touching the original. The
    // colors have to be read before the first call of Label, which uses them.
    _sheet = Copy(original, original.Parent());
    _sheet->SetActive(true);
    _colors = GetColorMap(_scene);
    _scene.HidePrefabs();

    _head1 = TextLocalizer(Label("59_SettingMenuText"));
    _openTab = Layer(_sheet, "66_OpenTab").Get<Rect>();
    ChooseTabs();
    _naviHover = Layer(_sheet, "60_SettingMenuButtonSelect").Get<Rect>();
    _keyFrame = Layer(_sheet, "32_KeyboradSettingSlotSelect").Get<Rect>();
    // These frames are moved onto the thing that they mark. If they took the pointer, a box could
    // lose it to its own frame, and its Exit callback would hide the frame again.
    for (const Ref<Rect>& frame : {_naviHover, _keyFrame}) {
        FxExtenstion::IgnoreMouse(frame->Owner());
        frame->Owner().SetActive(false);
    }
    // This row is only the model for the others. CreateSlot copies it and activates the copy.
    Layer(_sheet, "05_LanguageSettingSlot").SetActive(false);

    Object& lit = Layer(_sheet, "71_MenuBackButtonSelect");
    FxExtenstion::IgnoreMouse(lit);
    lit.SetActive(false);
    Text& back = Label("72_MenuBackButton");
    _backLabel = TextLocalizer(back);
    back.Owner().SetActive(!Porting::IsConsole);
    // Since lit is a reference, the capture refers to the object in the sheet and stays valid
    // after Initialize has returned. IsLeaving reads whether this object is active.
    MakeButton(
        back,
        [this] {
            PageSounds::Refuse();
            Close(*MainEngine::Instance());
        },
        [&lit](bool on) { lit.SetActive(on); });

    Text& reset = Label("45_KeyboradSetting_BackDefault");
    _reset = TextLocalizer(reset);
    _resetFrame = Layer(_sheet, "47_BackDefaultSelect");
    FxExtenstion::IgnoreMouse(*_resetFrame);
    // The command is looked up at the time of the click, so this one button works for whatever the
    // current tab has set.
    MakeButton(
        reset,
        [this] {
            PageSounds::Click();
            _command();
        },
        [this](bool on) { HighlightReset(on); });
    _overlay = TextLocalizer(Label("27_KeyboradBindingText"));
    ClearKeyConfigOverlay();
}

// Chooses the tabs for this device: consoles have no keys and no window, and phones also have no controller.
void SystemUi::ChooseTabs() {
    std::unique_ptr<SettingsTab> all[] = {
        std::make_unique<SystemSetting::Language>(*this), std::make_unique<KeyTab>(*this),
        std::make_unique<JoystickConfig>(*this), std::make_unique<SystemSetting::Graphic>(*this),
        std::make_unique<SystemSetting::Audio>(*this)};
    const bool offered[] = {true, !Porting::IsConsole && !Porting::IsMobile, !Porting::IsMobile,
                            !Porting::IsConsole && !Porting::IsMobile, true};
    // The places include those of tabs that aren't offered, because the shift below needs the
    // width of the whole row. The other three lists contain only the offered tabs and share one
    // index.
    std::vector<Vec3> places;
    for (size_t i = 0; i < std::size(all); ++i) {
        Text& label = Label(kTabLayers[i]);
        places.push_back(label.Owner().Position());
        label.Owner().SetActive(offered[i]);
        if (offered[i]) {
            _tabs.push_back(std::move(all[i]));
            _navis.emplace_back(label);
            _tabColor = label.Tint;
            _navisRects.emplace_back(label.Owner().Get<Rect>());
        }
    }
    // If some tabs are missing, the others are moved to the middle.
    const Vec3 aside = (places.back() - places[_tabs.size() - 1]) / 2;
    // If the places are evenly spaced and numbered 0 to 4, three tabs move by (4 - 2) / 2 = 1 and
    // stand at 1, 2 and 3. Two tabs move by 1.5 and stand at 1.5 and 2.5. With five tabs the shift
    // is zero.
    for (size_t i = 0; i < _tabs.size(); ++i) {
        _navisRects[i]->Owner().SetPosition(places[i] + aside);
    }
}

// Makes a label react to the pointer. The callbacks belong to the label's object, so what they
// capture has to last as long as the sheet. Both pointer callbacks need the hover function, so
// each gets a copy.
void SystemUi::MakeButton(Text& label, std::function<void()> click, std::function<void(bool)> hover) {
    label.TakesPointer = true;
    auto& pointer = label.Owner().Add<PointerCallbacks>();
    pointer.Click = {[click = std::move(click)](const PointerEvent&) { click(); }};
    pointer.Enter = {[hover](const PointerEvent&) { hover(true); }};
    pointer.Exit = {[hover](const PointerEvent&) { hover(false); }};
}

void SystemUi::Refresh(int tab) {
    if (!_sheet) {
        return;  // the last tab may still call this after the page was closed
    }
    _head1.SetOriginText("系統設定");
    _backLabel.SetOriginText("返回");
    for (size_t i = 0; i < _tabs.size(); ++i) {
        _navis[i].SetOriginText(_tabs[i]->Name());
        _navis[i].SetAutoSize(true);
        _navis[i].SetColor(static_cast<int>(i) == tab ? _head1.GetColor() : _tabColor);
    }
    MoveOnto(*_openTab, *_navisRects[tab]);
    // While the tab stays the same, its rows are kept and only their values are written again. The
    // check for empty rows makes the first Refresh(0) create them even if _index is already 0.
    if (tab != _index || _slots.empty()) {
        _index = tab;
        InitSlots();
    }
    // This has to follow InitSlots, because the tab may set the words there through ShowCommand.
    _reset.SetOriginText(_commandWords);
    for (SystemUiSlot& slot : _slots) {
        slot.Highlight(false);
    }
    Tab().ShowValues();
    for (SystemUiSlot& slot : _slots) {
        slot.Key.SetAutoSize(true);
    }
}

// The tab has to be one of this page's tabs. For another one, the search would end at
// _tabs.size(), which is no valid index.
void SystemUi::Refresh(const SettingsTab& tab) {
    const auto found = std::ranges::find(_tabs, &tab, &std::unique_ptr<SettingsTab>::get);
    Refresh(static_cast<int>(found - _tabs.begin()));
}

void SystemUi::Close(pellorin::MainEngine& engine) {
    // Clearing engine.SystemSettingUi below may release the last other reference to this page.
    // This one keeps it alive, because _back and _scene are still needed after that.
    const std::shared_ptr<SystemUi> self = shared_from_this();
    engine.SetNextInputState(_back ? std::shared_ptr<UserInputState>(_back) : engine.HeroControlState);
    if (_sheet) {  // null until the page's scene is loaded
        ClearSlots();
        ForgetNavs(_navisRects);
        Destroy(_sheet.Get());
        _sheet = nullptr;
    }
    engine.SystemSettingUi = nullptr;
    engine.Ui->HideMessage();
    if (!_back) {
        _scene.Unload();
    }
}

// --- Its rows ---

void SystemUi::ClearSlots() {
    // The navigation has to forget the rows before they are destroyed, or it would keep areas that
    // no longer exist.
    ForgetNavs(_registered);
    for (const SystemUiSlot& slot : _slots) {
        DestroyNow(&slot.Bg->Owner());
    }
    _slots.clear();
}

void SystemUi::InitSlots() {
    ClearSlots();
    // These two calls come before CreateSlots, where the tab may set its own command and show the
    // hint. In the reverse order they would undo that.
    ShowCommand("", {});
    ShowStickHint(false);
    Tab().CreateSlots();
    SpreadRows();
    // The key tab takes no keys, so its rows aren't registered. Its boxes react to the pointer
    // through their own callbacks.
    if (Tab().TakesKeys()) {
        const UiRemakeNav navs[] = {{SlotRects(), Share(Tab())}};
        _registered = RegisterNavs(navs);
    }
}

// Distributes the rows over the whole panel. If there are few rows, each one is higher.
void SystemUi::SpreadRows() {
    // Up to 6 rows get the largest pitch of 72. With 10 rows the pitch is 450 / 10 = 45, and each
    // row is 45 - 4 = 41 high. The tab must have created at least one row, because the first one
    // sets the width and the start.
    constexpr float kTotalHeight = 450, kMaxPitch = 72, kRowGap = 4;
    const float pitch = std::min(kMaxPitch, kTotalHeight / static_cast<float>(_slots.size()));
    const Rect& first = *_slots.front().Area();
    const Vec2 size{first.Size().x, pitch - kRowGap};
    // The first row moves down by half of its growth, so that a row that is placed by its center
    // keeps its upper edge. If it grows from 40 to 68, it moves down by 14.
    Vec3 place = first.Owner().Position() - Vec3{0, (size.y - first.Size().y) / 2, 0};
    for (const SystemUiSlot& slot : _slots) {
        Object& row = slot.Bg->Owner();
        std::vector<Vec3> parts;
        std::ranges::transform(row.Children(), std::back_inserter(parts), &Object::LocalPosition);
        slot.Area()->SetSize(size);
        for (size_t i = 0; i < parts.size(); ++i) {
            // Changing the row's size has moved its children, so they are moved back.
            row.Child(i)->SetLocalPosition(parts[i]);
        }
        row.SetPosition(place);
        place.y -= pitch;
    }
}

SystemUiSlot& SystemUi::CreateSlot(SlotKind kind) {
    const Object& original = Layer(_sheet, "05_LanguageSettingSlot");
    const auto placeOf = [this](std::string_view marker) {
        return GetCenter(*Layer(_sheet, marker).Get<Rect>());
    };
    // The distance between two rows is measured between two marker layers. The new row isn't in
    // _slots yet, so the first row is moved by 0 and the third by twice the distance. SpreadRows
    // sets the final places later, starting from the first row.
    const Vec2 pitch = placeOf("55_SettingSlot_NonSelect") - placeOf("56_SettingSlot01");
    const Ref<Object> row = Copy(original, _sheet.Get());
    row->SetSiblingIndex(original.SiblingIndex() + 1);  // drawn behind the panel that asks for a key
    row->SetPosition(row->Position() + pitch * static_cast<float>(_slots.size()));
    row->SetActive(true);

    SystemUiSlot& slot = _slots.emplace_back();
    slot.Bg = row->Get<Image>();
    const auto label = [&](std::string_view layer) -> Text& {
        return CreateTextLabel(_colors, *row, layer, kLetters);
    };
    slot.Key = TextLocalizer(label("04_LanguageSettingText"));
    Text& value = label("03_LanguageSettingText2");
    slot.Values[0] = TextLocalizer(value);
    slot.Arrows = {Layer(row, "04_LanguageSettingArrowLeft"), Layer(row, "03_LanguageSettingArrowRight")};
    slot.ArrowsHover = {Layer(row, "02_LanguageSettingSelectLeft"),
                        Layer(row, "01_LanguageSettingSelectRight")};
    slot.Boxes = {Layer(row, "42_KeyboradSettingSlot_NonSelect"), Layer(row, "44_KeyboradSettingSlot")};
    slot.Frame = Layer(row, "06_LanguageSettingFrame");

    // The copied row contains the parts for every kind, so the parts that this kind doesn't use
    // are hidden.
    Toggle(slot.Arrows, kind == SlotKind::Steps);
    Toggle(slot.ArrowsHover, false);
    Toggle(slot.Boxes, kind == SlotKind::Keys);
    Text& second = label("43_KeyboradSettingSlotText");
    second.Owner().SetActive(kind == SlotKind::Keys);
    // Without these references, FollowPointer skips the row and StepsBack returns false for it.
    if (kind != SlotKind::Steps) {
        slot.ArrowsHover = {};
    }
    // The first text is made for a row with a single value. Here it moves onto the first box and
    // takes the tint and size of the second text, so that both columns look the same.
    if (kind == SlotKind::Keys) {
        slot.Bg->SetEnabled(false);  // no backgrounds, because there are too many rows of keys
        slot.Values[1] = TextLocalizer(second);
        value.Tint = second.Tint;
        Snap(*value.Owner().Get<Rect>(), *slot.Boxes[0]->Get<Rect>());
        value.Owner().Get<Rect>()->SetSize(second.Owner().Get<Rect>()->Size());
    }
    if (kind == SlotKind::Button) {
        // scale of the button's image, so that its letters are as large as those of the row's text
        constexpr float kButtonScale = 1.5f;
        // The button's image replaces the text of the value, so the words are removed. The image
        // doesn't take the pointer, which leaves it to the row.
        value.Words.clear();
        slot.Icon = ImageSnap(*row, "03_LanguageSettingText2");
        slot.Icon->KeepAspect = true;
        slot.Icon->TakesPointer = false;
        slot.Icon->Owner().SetLocalScale({kButtonScale, kButtonScale, 1});
    }
    return slot;
}

// The areas are in the order of _slots, so the index of an area is also the index of its row.
std::vector<Ref<Rect>> SystemUi::SlotRects() const {
    std::vector<Ref<Rect>> rects;
    for (const SystemUiSlot& slot : _slots) {
        rects.emplace_back(slot.Area());
    }
    return rects;
}

void SystemUi::ShowStickHint(bool on) {
    Layer(_sheet, "70_StickHint").SetActive(on);
}

void SystemUi::ShowResetButton(std::function<void()> reset) {
    ShowCommand("恢復預設值", std::move(reset));
}

// The words are only stored here, and Refresh writes them into the label. A call from anywhere but
// CreateSlots therefore needs a Refresh afterwards.
void SystemUi::ShowCommand(std::string_view words, std::function<void()> command) {
    _command = std::move(command);
    _commandWords = words;
    Layer(_sheet, "46_KeyboradSetting_BacktoDefaultButton").SetActive(!words.empty());
    _reset.Owner()->SetActive(!words.empty());
    HighlightReset(false);
}

void SystemUi::HighlightReset(bool on) {
    _reset.SetColor(on ? kWhite : kGrey);
    _resetFrame->SetActive(on);
}

// The panel stays until ClearKeyConfigOverlay is called. The waiting states do this in their Exit,
// so a caller also has to start such a state.
void SystemUi::PopConfigOverlay(std::string_view input, std::string_view request) {
    for (std::string_view layer : {"29_KeyboradBindingBG", "28_KeyboradBinding"}) {
        Layer(_sheet, layer).SetActive(true);
    }
    Rename(Layer(_sheet, "28_KeyboradBinding"), request);
    Toggle(_overlay.Owner(), true);
    _overlay.SetOriginText(input);
}

void SystemUi::ClearKeyConfigOverlay() {
    // A waiting state may call this from its Exit after Close has already destroyed the sheet.
    if (_sheet) {
        Hide(*_sheet, std::array<std::string_view, 2>{"29_KeyboradBindingBG", "28_KeyboradBinding"});
        Toggle(_overlay.Owner(), false);
    }
}

// The highlight is switched on and off as the pointer enters and leaves the back label, so it also
// tells whether a click would leave the page. This needs the sheet, so check IsClosed first.
bool SystemUi::IsLeaving() const {
    return Layer(_sheet, "71_MenuBackButtonSelect").ActiveSelf();
}

// --- The row of tabs ---

void SystemSettingTopNavi::Show() {
    // The row of tabs has its own index. Refresh passes it on to the page, so both agree again
    // after this call.
    _ui.Refresh(_index);
    MoveOnto(_ui.TabFrame(), *_ui.TabRects()[_index]);
}

// Shows another tab. The message about the last tab is removed, because it would cover the heading.
void SystemSettingTopNavi::ShowOtherTab(pellorin::MainEngine& engine) {
    engine.Ui->HideMessage();
    Show();
}

void SystemSettingTopNavi::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    Show();
    _ui.TabFrame().Owner().SetActive(true);
}

void SystemSettingTopNavi::Exit() {
    // After Close, the frame no longer exists.
    if (!_ui.IsClosed()) {
        _ui.TabFrame().Owner().SetActive(false);
    }
}

void SystemSettingTopNavi::Hover(Rect& rect, pellorin::MainEngine& engine) {
    // An area that isn't one of the tabs gives a negative index and is ignored.
    const int index = IndexOf(_ui.TabRects(), rect);
    if (!engine.IsOtherState(rect, *this) && index >= 0) {
        _index = index;
        ShowOtherTab(engine);
    }
}

void SystemSettingTopNavi::Update(float, pellorin::MainEngine& engine) {
    if (_ui.IsClosed()) {
        return;
    }
    const UserInput& input = *engine.Input;
    if (input.Deny.IsDown()) {
        _ui.Close(engine);
    } else if (input.Down.IsDown() || input.Confirm.IsDown()) {
        // Begin prepares the tab before it gets the input. The key tab can't be entered this way,
        // so the input stays with the row of tabs and a message says that only the mouse works
        // there.
        if (_ui.Tab().TakesKeys()) {
            _ui.Tab().Begin();
            engine.SetNextInputState(_ui.Share(_ui.Tab()));
        } else {
            BattleManager2Ui::ShowDenyMsg("僅供滑鼠操作");
        }
    } else if (GridNavigateWithOutHover(CountOf(_ui.TabRects()), _ui.TabRects(), _index, engine)) {
        // The navigation has already changed _index, so only the page still has to follow.
        ShowOtherTab(engine);
    }
}

}  // namespace pellorin
