#pragma once

#include <optional>
#include <string>
#include <vector>

#include "dialogue/sure_talk.h"
#include "host/drawing/sprite.h"
#include "scene/scene_triggers.h"

namespace pellorin {

// A person with several conversations. Each talk is the next conversation; after the last one, and in a new
// playthrough, they start again with the first. The hero starts a talk with the interact key. A script can
// also start a talk, and then waits until it ends. An `IF` can start a talk, too.
class Talk : public ITrigger,
             public IStatement,
             public ITriggerTimelineNode,
             public quastel::ITalkingCallback {
public:
    static constexpr std::string_view CanTalkSfx = "event:/Utilities/BuffHint";

    std::vector<const Dialogues2*> Dialogues;
    std::string CustomHintPath;  // path of a sprite that replaces the usual hint, relative to the person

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

    quastel::RetryingTalk _talk;  // the present conversation
    size_t _index = 0;            // index of the next conversation
    Ref<Sprite> _customeHint;
    // The usual hint that the hero can talk here. Created when he touches the person for the first time.
    std::optional<HoverHintInteractable> _uiOpener;
};

}  // namespace pellorin
