#pragma once

#include <memory>

#include "engine/dialogue_boxes.h"
#include "engine/input_state.h"
#include "localization/text_localizer.h"
#include "progress/title/slot_page.h"

// A player who has finished the game can start it again. The monsters are stronger, and the player keeps
// almost everything.
namespace pellorin {

// The page on which the player chooses a slot for the new game. If the slot contains another game, the player
// has to confirm twice.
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

// Switches to the state `Target` one frame later. Otherwise the key that has answered a question would also
// count on the next page.
class WaitAFrame : public UserInputState {
public:
    std::shared_ptr<UserInputState> Target;

    explicit WaitAFrame(std::shared_ptr<UserInputState> target) : Target(std::move(target)) {}
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
};

// The callbacks for the player's answer when the result screen offers a new game.
struct ConfirmToNewGamePlus {
    static UiDialogueCallback Callback();
    // Starts the new game in the current slot. The file of the slot doesn't change until the game is saved
    // for the first time.
    static void StartNewGame(pellorin::MainEngine& engine);
};

}  // namespace pellorin
