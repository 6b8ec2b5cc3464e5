#pragma once

#include <memory>

#include "engine/dialogue_boxes.h"
#include "engine/input_state.h"
#include "localization/text_localizer.h"
#include "progress/title/slot_page.h"

// A player who has finished the game may begin it anew, against stronger monsters and with almost all that he
// owns.
namespace pellorin {

// The page on which the player chooses a slot for the new game. A slot with another game needs a second
// confirmation.
class SelectASlot : public UserInputState, public std::enable_shared_from_this<SelectASlot> {
public:
    UiSaveSlot Display;

    // `slots` is a copy of the page's template; `title` is the text above it.
    SelectASlot(Object& slots, const TextLocalizer& title);

    int Index() const { return _index; }

    void Initialize(pellorin::MainEngine& engine) override;
    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void Confirm(pellorin::MainEngine& engine);
    void Execute(pellorin::MainEngine& engine, int slot);
    void Leave(pellorin::MainEngine& engine);

    TextLocalizer _title;
    int _index = 0;
};

// Passes the input on one frame later, so that the key that confirmed a question doesn't answer the next page
// too.
class WaitAFrame : public UserInputState {
public:
    std::shared_ptr<UserInputState> Target;

    explicit WaitAFrame(std::shared_ptr<UserInputState> target) : Target(std::move(target)) {}
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
};

// The answers to the result screen's offer.
struct ConfirmToNewGamePlus {
    static UiDialogueCallback Callback();
    // Starts the new game in the current slot. Nothing is written before the first save.
    static void StartNewGame(pellorin::MainEngine& engine);
};

}  // namespace pellorin
