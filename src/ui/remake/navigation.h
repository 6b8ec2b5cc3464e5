#pragma once

#include <memory>
#include <vector>

#include "engine/input_state.h"

namespace pellorin {

class UserInput;

// True if the player presses deny or a direction, which lead back from a page's single button.
bool LeavesButton(const UserInput& input);

// Moves a frame over a few rectangles of a remade page, by keys and by the pointer. The page binds it once
// and enters it often; the frame returns to where it was last.
class UiNavigator : public UserInputState {
public:
    std::vector<Ref<Rect>> Rects;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

protected:
    virtual Ref<Rect> HoverFrame() const = 0;                  // null once its page is gone
    virtual std::shared_ptr<UserInputState> Back() const = 0;  // null: the hero gets the input
    virtual int Width() const { return 1; }
    virtual void Confirm(pellorin::MainEngine& engine, int index) = 0;
    // True if a key leads out of the rectangles; it also requests the state that the input goes to.
    virtual bool IsExitingUpdate(pellorin::MainEngine& engine) = 0;

    int _index = 0;
};

// The labels of a page's chapters, which stand to its left. Choosing a label leads back to the page.
class LabelStateBase : public UiNavigator {
protected:
    void Confirm(pellorin::MainEngine& engine, int index) override;
    virtual void Confirm(int index) = 0;
    bool IsExitingUpdate(pellorin::MainEngine& engine) override;
};

}  // namespace pellorin
