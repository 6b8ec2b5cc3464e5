#pragma once

#include <array>
#include <functional>
#include <string_view>
#include <vector>

#include "engine/input_state.h"
#include "engine/nav_queue.h"
#include "engine/presses.h"
#include "host/animation/animator.h"
#include "localization/text_localizer.h"
#include "ui/framework/navigation_cursor.h"
#include "ui/framework/page_parts.h"

// Two classes that ask a question with two answers: DiaBox for pages that are input states, and
// ConfirmingDiaBox for menus that are grids.
namespace pellorin {

class DiaBox;

// Called with the player's answer. Each function has to request the next input state, usually through the
// box's `Engine`, because the box doesn't close by itself.
struct UiDialogueCallback {
    std::function<void(DiaBox&)> Confirm, Deny;
};

// An input state that asks a question with two answers. `Ui` makes the only instance, and `Ui::Dialogue`
// opens it. While the question is open, the hover frame is on the answers, and a second frame marks the
// rectangle where the hover frame was before. Afterwards the hover frame returns to that rectangle.
class DiaBox : public UserInputState {
public:
    UiDialogueCallback Callback;

    // `root` is a copy of the box's template.
    explicit DiaBox(Object& root);
    // `text` must already be translated.
    void SetText(std::string_view text);
    std::span<const Ref<Rect>> Rects() const { return _rects; }  // first "cancel", then "confirm"

    void Show();
    void Hide();
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void Answer(bool confirmed);
    void Refresh();
    bool Choose(const Rect& rect);

    Ref<Animator> _animator;
    Ref<Rect> _mark, _about;
    Ref<Text> _title;
    std::array<Ref<Rect>, 2> _rects;
    std::vector<TextLocalizer> _localizer;
    int _index = 0;  // index of the answer under the cursor
    Press _click;    // the pointer's click; a quick click just after the question has appeared doesn't count
};

// Called with the player's answer to a ConfirmingDiaBox. An empty function does nothing.
struct ConfirmingDiaBoxCallback {
    std::function<void()> Confirm, Cancel;
};

// A question over the menus and the battle, which pause while it is open. Its objects are in the battle's
// scene. The answer on the left cancels, the answer on the right confirms. Afterwards the menu that had the
// input gets it back.
class ConfirmingDiaBox : public UINavigationGridIndexer, public INavQueueItem {
public:
    static ConfirmingDiaBox& Instance();

    // Uses `root`, an object in a scene, as the box until that scene ends.
    void Init(Object& root);

    // All texts must already be translated. Without `left` and `right` the answers are "yes" and "no".
    static void Show(std::string_view message, ConfirmingDiaBoxCallback callback);
    static void Show(std::string_view message, ConfirmingDiaBoxCallback callback, std::string_view left,
                     std::string_view right);
    static void ShowConfirmOnly(std::string_view message, ConfirmingDiaBoxCallback callback);
    static bool Showing();

    UINavigationGridIndexer& Navigation() override { return *this; }
    void Show() override;
    void Hide() override;
    void Confirm() override;
    void Cancel() override;
    void RefreshLite() override;

private:
    // A component of the box's root object. It closes the box when the scene of this object ends.
    class Picture;

    ConfirmingDiaBox();
    void SetConfirmOnly(bool on);

    Ref<Object> _root;
    Ref<Animator> _animator;
    TextLocalizer _msg;
    std::vector<Ref<Rect>> _options;
    std::vector<TextLocalizer> _optionsTexts;
    std::unique_ptr<CanvasGrouper> _canvasGrouper;
    OwnCursor _cursor;
    UINavigationGridIndexer* _last = nullptr;  // the grid that had the input before the question
    ConfirmingDiaBoxCallback _callback;
    bool _confirmOnly = false;  // whether only the answer on the right is shown
};

}  // namespace pellorin
