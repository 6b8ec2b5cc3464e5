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

// One row of the page: the name of a setting, and its value. It is a copy of the page's first row.
struct SystemUiSlot {
    Ref<Image> Bg;  // parent of all other objects of the row
    TextLocalizer Key;
    std::array<TextLocalizer, 2> Values;             // only keys have a second one
    std::array<Ref<Object>, 2> Boxes;                // around the values of keys
    std::array<Ref<Object>, 2> Arrows, ArrowsHover;  // left and right, for values that can be stepped through
    Ref<Object> Frame;                               // shown while the row is chosen
    Ref<Image> Icon;                                 // of a controller's button

    Rect* Area() const { return Bg->Owner().Get<Rect>(); }
    bool HasSteps() const { return Arrows[0]->ActiveSelf(); }
    void Highlight(bool on);
    void ToggleRight(bool right);  // lights the right arrow or the left one
    // The pointer lights the arrow that it passes over.
    void FollowPointer();
    bool StepsBack() const;  // a click on the row would step back
};

// The input state on the row of tabs: moves along them, and down into the rows of the open tab.
class SystemSettingTopNavi : public UserInputState {
public:
    explicit SystemSettingTopNavi(SystemUi& page) : _ui(page) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void Show();
    void ShowAnother(pellorin::MainEngine& engine);

    SystemUi& _ui;
    int _index = 0;  // of the tab under the frame
};

// The settings page, over the title or the pause page: a row of tabs, and below it the rows of the open tab.
// Its root object is a copy of one in the pause page's scene, and is destroyed with that scene. Changes apply
// at once; the page saves them when it closes.
class SystemUi : public RemadePage, public std::enable_shared_from_this<SystemUi> {
public:
    enum class SlotKind { Steps, Keys, Button };

    // `back` gets the input afterwards. If it is null, the hero or the title gets it.
    explicit SystemUi(std::shared_ptr<PauseUi> back = {});
    ~SystemUi() override;

    void Update(pellorin::MainEngine& engine) override;
    void Close(pellorin::MainEngine& engine);
    bool IsClosed() const { return !_sheet; }  // its states then do nothing for the rest of the frame

    // --- The tabs ---
    const std::vector<std::unique_ptr<SettingsTab>>& Tabs() const { return _tabs; }
    SettingsTab& Tab() const { return *_tabs[_index]; }
    std::span<const Ref<Rect>> TabRects() const { return _navisRects; }
    Rect& TabFrame() const { return *_naviHover; }
    // Shows a tab, in the present language and with the present values.
    void Refresh(int tab);
    void Refresh(const SettingsTab& tab);
    void Refresh() { Refresh(_index); }

    // --- For a tab ---
    std::vector<SystemUiSlot>& Slots() { return _slots; }
    SystemUiSlot& CreateSlot(SlotKind kind);
    std::vector<Ref<Rect>> SlotRects() const;
    void ShowStickHint(bool on);  // says what the sticks do, which can't be changed
    // The label below the rows, which brings the defaults back.
    void ShowResetButton(std::function<void()> reset);
    void LightReset(bool on);
    // Shows another label in place of the reset button, which only the pointer can press.
    void ShowCommand(std::string_view words, std::function<void()> command);
    // Shows a panel over the page that asks for the new key of `input`.
    void PopConfigOverlay(std::string_view input, std::string_view request);
    void ClearKeyConfigOverlay();
    // True while the pointer lies on "Back": a click is meant for that, and is no new key.
    bool IsLeaving() const;
    Rect& KeyFrame() const { return *_keyFrame; }  // around a key that the pointer is on

    // Returns a pointer to one of the page's states. The pointer keeps the whole page alive.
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
    int _index = 0;  // of the tab whose rows are shown

    Ref<Object> _sheet;  // null until the page's scene is loaded
    ColorMap _colors;
    TextLocalizer _head1, _backLabel, _reset, _overlay;
    std::vector<TextLocalizer> _navis;
    Color _tabColor;
    std::vector<Ref<Rect>> _navisRects;
    Ref<Rect> _openTab;  // the panel behind the name of the open tab
    Ref<Rect> _naviHover, _keyFrame;
    Ref<Object> _resetFrame;
    std::vector<SystemUiSlot> _slots;
    std::vector<Ref<Rect>> _registered;  // rectangles of the rows, registered for the pointer
    std::function<void()> _command;      // of the label below the rows
    std::string _commandWords;           // untranslated
};

}  // namespace pellorin
