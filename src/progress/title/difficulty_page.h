#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/input_state.h"
#include "host/animation/animator.h"
#include "localization/text_localizer.h"

namespace redev {
class MainTitleManager;
}

namespace pellorin {

class UiSlotNavigator;

// The page of the title screen on which the player chooses the difficulty of a new game. The player has
// already chosen a slot on the page before. The title screen connects the two pages.
class DifficultyNavigator : public UserInputState {
public:
    static constexpr int kChoices = 3;
    static inline std::array<Color, kChoices> Colors{};  // colours of the difficulties' names, from the page

    std::weak_ptr<pellorin::UiSlotNavigator> UiSlotNavigator;
    Ref<redev::MainTitleManager> MainTitleManager;

    // `root` is a copy of the page's template.
    DifficultyNavigator(Object& root, redev::MainTitleManager& title);

    Object* Root() const { return _animator ? &_animator->Owner() : nullptr; }
    std::span<const Ref<Rect>> Rects() const { return _rects; }
    Rect& CancelClicker() const { return *_cancelClicker; }
    int Index() const { return _index; }

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;

private:
    // One difficulty on the page. In Chinese it shows the image `Original`, in other languages a text.
    struct Cell {
        explicit Cell(Object& root, const AnimatorPlan* plan);

        Ref<host::Animator> Animator;
        Ref<Object> Original, English;
        TextLocalizer EnglishTitle, EnglishCaption;
    };

    void Refresh(pellorin::MainEngine& engine);
    void Confirm();
    void Deny();
    void Hide() { _animator->Play("Hide"); }

    Ref<Animator> _animator;
    Ref<Rect> _cancelClicker;
    std::vector<Ref<Rect>> _rects;
    std::vector<Cell> _cells;
    int _index = 0;
};

}  // namespace pellorin
