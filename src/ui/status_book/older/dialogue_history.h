#pragma once

#include <vector>

#include "dialogue/talking_ui_manager.h"
#include "engine/input_state.h"
#include "host/ui/graphics.h"

namespace pellorin {

class Dialogues2;
class UIStatus;

// All conversations in the order of the story, with several on each page. A conversation that the hero has
// heard is shown with its first line, the others are shown as locked.
class DialogueHistoryDisplay {
public:
    std::vector<Ref<Rect>> Rects;

    explicit DialogueHistoryDisplay(const Object& page);
    void Refresh();
    int Page() const { return _page; }
    void SetPage(int page);
    int CountPerPage() const;
    Dialogues2* At(int cell) const;  // returns null after the last conversation

private:
    struct DiaCell {
        Ref<Text> Text, Name;
        Ref<Image> Porrait;
        void Refresh(const Dialogues2* dialogue) const;
    };

    int GetMax() const;  // returns the number of pages; the last one has the last conversation that was heard

    std::vector<DiaCell> _cells;
    int _page = 0;
    Ref<host::Text> _current, _next, _max, _prev;
};

// The input state for the list. The player can repeat a conversation that the hero has heard. A window of
// this page then shows the conversation.
class DialogueHistoryNavigator : public UserInputState,
                                 public redev::quastel::ITalkingCallback,
                                 public std::enable_shared_from_this<DialogueHistoryNavigator> {
public:
    DialogueHistoryNavigator(UIStatus& ui, const Object& page);

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void EndOfDialogue() override;

private:
    class WaitForEnd;

    void Confirm(pellorin::MainEngine& engine);
    void Debug();
    void Stop();

    UIStatus& _ui;
    DialogueHistoryDisplay _display;
    const Ref<redev::quastel::TalkingUIManager> _talkingUiManager;
    const Ref<Object> _bgCover;  // makes the list darker during a conversation
    int _index = 0;
};

}  // namespace pellorin
