#pragma once

#include "scene/scene_data.h"
#include "scene/talk.h"

// Ways to start a script other than by touching an object.
namespace pellorin {

// A person who starts a script when the hero talks to them. The script starts only once, until the stage is
// loaded again.
class TalkToStartTimeline : public ITrigger {
public:
    std::vector<std::shared_ptr<ITriggerTimelineNode>> Timeline;  // only steps that need no object

    void Enter(MainEngine& engine) override;
    void Exit() override;
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return _disable ? "" : "交談"; }
    void SetCollider(Collider& collider) override;
    bool IsDisabled() override { return _disable; }

private:
    std::optional<HoverHintInteractable> _uiOener;
    bool _disable = false;  // true: the script has started
};

// A photograph that starts a script when the hero looks at it.
class PlayTimeline : public Talk {
public:
    std::vector<TimelineNode2> Timeline;

    std::string_view Verb() const override { return "調查"; }
    void Interact(MainEngine& engine) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;
};

// A talk that ends the game. The result screen follows.
class TalkResult : public Talk {
public:
    // This talk begins at a television, beside which everybody is asleep. So the prompt says "examine", not
    // "talk".
    std::string_view Verb() const override { return "調查"; }

protected:
    void EndOfDialogue() override;
};

// Starts a script each time that the hero enters a stage.
class Scenario : public SceneStart {
public:
    std::vector<TimelineNode2> Timeline;
    // When the player has seen this conversation, the script no longer starts. If null, the talk in the ruin
    // of the government's base is used instead.
    const Dialogues2* DiaToSkip = nullptr;

    void Start(SceneData& scene) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override { needs.AddScript(Timeline, {}); }
};

}  // namespace pellorin
