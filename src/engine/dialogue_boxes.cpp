#include "engine/dialogue_boxes.h"

#include <algorithm>
#include <utility>

#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "host/scene/world.h"
#include "localization/translated_words.h"
#include "ui/framework/grid_navigate.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/framework/small_widgets.h"

namespace pellorin {

// --- The question as an input state ---

DiaBox::DiaBox(Object& root)
    : _animator(root.Get<Animator>()),
      _mark(root.Find("Cursor")->Get<Rect>()),
      _title(root.Find("Center/Title")->Get<Text>()) {
    Object& cancel = *root.Find("Center/body/Cancel");
    Object& confirm = *root.Find("Center/body/Confirm");
    _rects = {cancel.Get<Rect>(), confirm.Get<Rect>()};
    for (Object* label : {&confirm, &cancel}) {
        _localizer.emplace_back(*label->Get<Text>()).SetOverflow(false);
    }
    _animator->Play("Hide", Animator::kAnyLayer, 1);
}

void DiaBox::SetText(std::string_view text) {
    ShowTranslated(*_title, text);
}

void DiaBox::Show() {
    _index = 0;  // starts at "no", because a player who confirms twice by mistake could lose a saved game
    _animator->Play("Show");
    redev::Refresh(_localizer);
}
void DiaBox::Hide() {
    _animator->Play("Hide");
}

void DiaBox::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _click.Spend();
    _about = engine.Ui->Hovered();
    Ui::PutFrame(*_mark, _about.Get());
    Show();
}

void DiaBox::Exit() {
    Engine->Ui->Hover(_about.Get());
    Hide();
}

void DiaBox::Update(float, pellorin::MainEngine& engine) {
    const pellorin::UserInput& input = *engine.Input;
    // Checked first, because the player may have set the same key for confirming and for the bag.
    if (input.Confirm.IsDown()) {
        Answer(_index != 0);
    } else if (input.OpenStatusUi.IsDown()) {
        Answer(false);  // the bag's key means "no": the player wants to leave the page
    } else if (input.Deny.IsDown()) {
        // If "yes" is chosen, the first press only moves to "no"; the next one answers.
        if (_index == 1) {
            _index = 0;
        } else {
            Answer(false);
        }
    }
    GridNavigate(static_cast<int>(_rects.size()), _rects, _index, engine);
    Refresh();
}

void DiaBox::Answer(bool confirmed) {
    // Copies the callback first, because it may ask the next question, which replaces `Callback`.
    UiDialogueCallback callback = Callback;
    (confirmed ? callback.Confirm : callback.Deny)(*this);
}

void DiaBox::Refresh() {
    Engine->Ui->Hover(_rects[static_cast<size_t>(_index)].Get());
}

bool DiaBox::Choose(const Rect& rect) {
    const int index = IndexOf(_rects, rect);
    _index = index >= 0 ? index : _index;
    return index >= 0;
}

// Sets `Engine`, because it is null if the player clicks before this state was entered for the first time.
void DiaBox::Click(Rect& rect, pellorin::MainEngine& engine) {
    Engine = &engine;
    _click.Begin();
    if (Choose(rect) && _click.Counts()) {
        Answer(_index != 0);
    }
}
void DiaBox::Hover(Rect& rect, pellorin::MainEngine& engine) {
    Engine = &engine;
    if (Choose(rect)) {
        Refresh();
    }
}

// --- The question as a grid ---

class ConfirmingDiaBox::Picture : public Component {
public:
    void OnDestroy() override {
        ConfirmingDiaBox& box = Instance();
        if (box._root == &Owner()) {
            box._last = nullptr;
            UINavigatorInput::DetachIfActive(&box);
        }
    }
};

ConfirmingDiaBox& ConfirmingDiaBox::Instance() {
    static ConfirmingDiaBox& instance = *new ConfirmingDiaBox;
    return instance;
}

ConfirmingDiaBox::ConfirmingDiaBox() {
    Width = 2;
    Height = 1;
}

void ConfirmingDiaBox::Init(Object& root) {
    const auto& look = AssetManager::Instance->ConfirmDiaBox;
    _root = root;
    root.GetOrAdd<Picture>();
    _canvasGrouper = std::make_unique<CanvasGrouper>(root);
    MouseToToCancel::Apply(root, *this);
    _msg = Localize(*root.Find("Center/Title")->Get<Text>());
    _options.clear();
    _optionsTexts.clear();
    for (Object* option : root.Find("Center/body")->Children()) {
        _options.emplace_back(option->Get<Rect>());
        _optionsTexts.emplace_back(*option->GetBelow<Text>(true)).SetOverflow(false);
    }
    MouseInputCallback::Apply(_options, *this);
    _animator = root.Get<Animator>();
    _animator->Plan = look.AnimatorController;
    _animator->Unscaled = true;
    _cursor = OwnCursor(*root.Find("Cursor")->Get<Rect>());
    _animator->Play(look.HideState, Animator::kAnyLayer, 1);
    root.SetActive(false);
}

void ConfirmingDiaBox::Show(std::string_view message, ConfirmingDiaBoxCallback callback) {
    ConfirmingDiaBox& box = Instance();
    box._msg.SetText(message);
    box._callback = std::move(callback);
    if (!Showing()) {
        box._last = UINavigatorInput::Instance().Current();
    }
    box.SetConfirmOnly(false);
    box.Show();
    box.X = 0;
    box.Clamp();
    UINavigatorInput::Isolate(&box);
}

void ConfirmingDiaBox::Show(std::string_view message, ConfirmingDiaBoxCallback callback,
                            std::string_view left, std::string_view right) {
    Show(message, std::move(callback));
    Instance()._optionsTexts.at(0).SetRawText(left);
    Instance()._optionsTexts.at(1).SetRawText(right);
}

void ConfirmingDiaBox::ShowConfirmOnly(std::string_view message, ConfirmingDiaBoxCallback callback) {
    Show(message, std::move(callback));
    Instance().SetConfirmOnly(true);
    Instance().Clamp();
    Instance().RefreshLite();
}

void ConfirmingDiaBox::SetConfirmOnly(bool on) {
    _confirmOnly = on;
    Width = on ? 1 : 2;
    _options.at(0)->Owner().SetActive(!on);
}

bool ConfirmingDiaBox::Showing() {
    return UINavigatorInput::Instance().Current() == &Instance();
}

void ConfirmingDiaBox::Show() {
    _root->SetActive(true);
    _animator->Play(AssetManager::Instance->ConfirmDiaBox.ShowState);
    _canvasGrouper->Show();
    _cursor.Take();
    Refresh(_optionsTexts);
    SetTimeScale(0, "a question");
}

void ConfirmingDiaBox::Hide() {
    constexpr float kFadeTime = 0.2f;  // seconds
    SetTimeScale(1, "a question");
    _canvasGrouper->Hide();
    _cursor.Return();
    _animator->CrossFade(AssetManager::Instance->ConfirmDiaBox.HideState, kFadeTime);
}

void ConfirmingDiaBox::Confirm() {
    // Resets the box before the callback runs, so that the callback can ask the next question.
    ConfirmingDiaBoxCallback callback = std::exchange(_callback, {});
    int index = Index();
    UINavigatorInput::Instance().SetCurrent(std::exchange(_last, nullptr));
    Hide();
    const std::function<void()>& answer = index == 1 || _confirmOnly ? callback.Confirm : callback.Cancel;
    if (answer) {
        answer();
    }
}

void ConfirmingDiaBox::Cancel() {
    // If the cursor is on "yes", the cancel key only moves it to "no". Pressing the key again answers "no".
    if (Index() != 0) {
        X = 0;
        Clamp();
        RefreshLite();
    } else {
        Confirm();
    }
}

void ConfirmingDiaBox::RefreshLite() {
    const auto option = static_cast<size_t>(_confirmOnly ? 1 : Index());
    if (option < _options.size()) {
        UINavigatorCursor::Instance().SizeSync(_options[option].Get());
    }
}

}  // namespace pellorin
