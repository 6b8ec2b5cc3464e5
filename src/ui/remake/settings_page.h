#pragma once

#include <array>
#include <functional>
#include <memory>
#include <vector>

#include "engine/input_state.h"
#include "engine/main_engine.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "ui/framework/layer_labels.h"
#include "ui/framework/scene_loader.h"

namespace pellorin {

class PauseUi;
class SettingsTab;
class SystemUi;

// A row of the page, with the name and the value of a setting. Each row is a copy of the first one.
struct SystemUiSlot {
    Ref<Image> Bg;  // parent of all other objects in the row
    TextLocalizer Key;
    std::array<TextLocalizer, 2> Values;  // only rows for keys have a second value
    std::array<Ref<Object>, 2> Boxes;     // boxes around the values of keys
    // arrows on the left and right of values that can be changed step by step
    std::array<Ref<Object>, 2> Arrows, ArrowsHover;
    Ref<Object> Frame;  // visible while the row is chosen
    Ref<Image> Icon;    // icon of a controller's button

    Rect* Area() const { return Bg->Owner().Get<Rect>(); }
    bool HasSteps() const { return Arrows[0]->ActiveSelf(); }
    void Highlight(bool on);
    void ToggleRight(bool right);  // highlights the right or the left arrow
    // Highlights the arrow under the pointer.
    void FollowPointer();
    // returns true if a click on the row would choose the previous value, because the pointer is on the left
    // arrow
    bool StepsBack() const;
};

// The input state for the row of tabs. Keys move from tab to tab, and down to the rows of the open tab.
class SystemSettingTopNavi : public UserInputState {
public:
    explicit SystemSettingTopNavi(SystemUi& page) : _ui(page) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void Show();
    void ShowOtherTab(pellorin::MainEngine& engine);

    SystemUi& _ui;
    int _index = 0;  // index of the tab with the frame
};

// The settings page, in front of the title screen or the pause page: a row of tabs, and below it the rows of
// the open tab. Its root object is copied from the pause page's scene, and is destroyed with that scene.
// Changes take effect at once, and are saved when the page closes.
class SystemUi : public RemadePage, public std::enable_shared_from_this<SystemUi> {
public:
    enum class SlotKind { Steps, Keys, Button };

    // When the page closes, `back` receives the input. If `back` is null, the input goes to the hero or to
    // the title screen.
    explicit SystemUi(std::shared_ptr<PauseUi> back = {});
    ~SystemUi() override;

    void Update(pellorin::MainEngine& engine) override;
    void Close(pellorin::MainEngine& engine);
    // returns true if the page was closed; its input states do nothing then
    bool IsClosed() const { return !_sheet; }

    // --- The tabs ---
    const std::vector<std::unique_ptr<SettingsTab>>& Tabs() const { return _tabs; }
    SettingsTab& Tab() const { return *_tabs[_index]; }
    std::span<const Ref<Rect>> TabRects() const { return _navisRects; }
    Rect& TabFrame() const { return *_naviHover; }
    // Shows a tab with the current settings, in the current language.
    void Refresh(int tab);
    void Refresh(const SettingsTab& tab);
    void Refresh() { Refresh(_index); }

    // --- For a tab ---
    std::vector<SystemUiSlot>& Slots() { return _slots; }
    SystemUiSlot& CreateSlot(SlotKind kind);
    std::vector<Ref<Rect>> SlotRects() const;
    void ShowStickHint(bool on);  // shows or hides the text about the sticks, whose use can't be changed
    // Shows the label below the rows that restores the default settings.
    void ShowResetButton(std::function<void()> reset);
    void HighlightReset(bool on);
    // Shows another label instead of the label that restores the default settings. Only the pointer can press
    // this label.
    void ShowCommand(std::string_view words, std::function<void()> command);
    // Asks the player for the new key of `input`, on a panel in front of the page.
    void PopConfigOverlay(std::string_view input, std::string_view request);
    void ClearKeyConfigOverlay();
    // Returns true while the pointer is on the button "Back". A click then presses this button, and isn't
    // stored as a new key.
    bool IsLeaving() const;
    Rect& KeyFrame() const { return *_keyFrame; }  // the frame around a key under the pointer

    // Returns a pointer to an input state of the page. The page exists for at least as long as this pointer.
    std::shared_ptr<UserInputState> Share(UserInputState& part) { return {shared_from_this(), &part}; }
    std::shared_ptr<UserInputState> Entrance() { return Share(_entrance); }

private:
    void Initialize();
    void ChooseTabs();
    void InitSlots();
    void ClearSlots();
    void SpreadRows();
    Text& Label(std::string_view layer);
    void MakeButton(Text& label, std::function<void()> click, std::function<void(bool)> hover);

    SceneLoader _scene{"systemUiRemake"};
    const std::shared_ptr<PauseUi> _back;
    const Ref<Scene> _stage;  // the stage in which the page was opened
    SystemSettingTopNavi _entrance{*this};
    std::vector<std::unique_ptr<SettingsTab>> _tabs;
    int _index = 0;  // index of the open tab

    Ref<Object> _sheet;  // parent of everything on the page; null until the page's scene is loaded
    ColorMap _colors;
    TextLocalizer _head1, _backLabel, _reset, _overlay;
    std::vector<TextLocalizer> _navis;
    Color _tabColor;
    std::vector<Ref<Rect>> _navisRects;
    Ref<Rect> _openTab;  // the panel behind the name of the open tab
    Ref<Rect> _naviHover, _keyFrame;
    Ref<Object> _resetFrame;
    std::vector<SystemUiSlot> _slots;
    std::vector<Ref<Rect>> _registered;  // rectangles of the rows, which react to the pointer
    std::function<void()> _command;      // called when the label below the rows is pressed
    std::string _commandWords;           // untranslated
};

}  // namespace pellorin
