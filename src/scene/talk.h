#pragma once

#include <optional>
#include <string>
#include <vector>

#include "dialogue/sure_talk.h"
#include "host/drawing/sprite.h"
#include "scene/scene_triggers.h"

namespace pellorin {

// Somebody who talks: each time he says the next of his conversations. After the last one he begins again
// with the first, and so he does on a new journey. The hero starts a talk with the key; a script that gets to
// it waits until it is over; an IF may choose it.
class Talk : public ITrigger,
             public IStatement,
             public ITriggerTimelineNode,
             public quastel::ITalkingCallback {
public:
    static constexpr std::string_view CanTalkSfx = "event:/Utilities/BuffHint";

    std::vector<const Dialogues2*> Dialogues;
    std::string CustomHintPath;  // of a picture below the speaker that shows in place of the usual hint

    Talk() = default;
    explicit Talk(const Dialogues2& dialogue) : Dialogues{&dialogue} {}

    void Enter(MainEngine& engine) override;
    void Exit() override;
    void Interact(MainEngine&) override { DoTalk(); }
    std::string_view Verb() const override { return "交談"; }
    void Execute(IF&, MainEngine*) override { DoTalk(); }
    void Enter(const TimelinePlace&) override { DoTalk(); }
    bool CanNext(float) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

    void SetCollider(Collider& collider) override;

    void EndOfDialogue() override { _talk.End(); }

    const Dialogues2* Next() const { return _index < Dialogues.size() ? Dialogues[_index] : nullptr; }

private:
    void DoTalk();

    quastel::SureTalk _talk;  // until the speaker has finished
    size_t _index = 0;        // of the next conversation
    Ref<Sprite> _customeHint;
    std::optional<HoverHintInteractable> _uiOpener;  // from the first touch of a visit on
};

}  // namespace pellorin
