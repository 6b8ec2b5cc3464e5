#pragma once

#include <memory>
#include <vector>

#include "engine/input_state.h"

namespace pellorin {

class UserInput;

// Returns true if the player presses Deny or a direction. If a button is the only one on its page, each of
// these keys leads back.
bool IsLeavingKeyDown(const UserInput& input);

// Lets keys and the pointer move a frame over several rectangles of a page. When the player comes back to
// these rectangles, the frame is where it was before.
class UiNavigator : public UserInputState {
public:
    std::vector<Ref<Rect>> Rects;

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

protected:
    virtual Ref<Rect> HoverFrame() const = 0;  // null after the page was unloaded
    // Returns the state that receives the input when the player leaves this one. Null: the player controls
    // the hero again.
    virtual std::shared_ptr<UserInputState> Back() const = 0;
    virtual int Width() const { return 1; }
    virtual void Confirm(pellorin::MainEngine& engine, int index) = 0;
    // Returns true if a key leads to another part of the page. The function also sets the next input state.
    virtual bool IsExitingUpdate(pellorin::MainEngine& engine) = 0;

    int _index = 0;
};

// The input state while the cursor is on the tabs of chapters, on the left of a page. After the player has
// chosen a tab, the cursor goes back to the page.
class LabelStateBase : public UiNavigator {
protected:
    void Confirm(pellorin::MainEngine& engine, int index) override;
    virtual void Confirm(int index) = 0;
    bool IsExitingUpdate(pellorin::MainEngine& engine) override;
};

}  // namespace pellorin
