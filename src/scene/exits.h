#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "scene/scene_triggers.h"

// Exits of a stage, and teleports within a stage.
namespace pellorin {

// An exit to an entrance of another stage or the same one. When it is used, the screen turns black and the
// music ends. One second later the new stage is loaded. While the hero is locked in an arena, only scripts
// can use exits.
class ExitTo : public ITrigger, public IStatement {
public:
    static inline ExitTo* Pending = nullptr;  // the exit that was used last; the battle updates it

    std::string SceneName;
    std::string EntranceName;  // name of an object in the new stage; empty if the same stage starts again

    ExitTo(std::string sceneName, std::string entranceName)
        : SceneName(std::move(sceneName)), EntranceName(std::move(entranceName)) {}
    ExitTo(const ExitTo&) = delete;
    ~ExitTo() override;

    void Execute();
    void Execute(IF&, MainEngine* engine) override;
    void Update(float dt);

    void Enter(MainEngine& engine) override;
    void Exit() override;
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override;
    void SetCollider(Collider& collider) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    std::string Target() const;

    std::optional<HoverHintInteractable> _hint;
    float _counter = 0;  // seconds until the new stage is loaded
};

// The exit to the stage after the drone boss. Several stages have it.
const std::shared_ptr<ExitTo>& ExitToNickleRoom();

// --- In scripts ---

class NodeExit : public ITriggerTimelineNode {
public:
    explicit NodeExit(std::shared_ptr<ExitTo> exit) : _exit(std::move(exit)) {}
    void Enter(const TimelinePlace&) override { _exit->Execute(); }
    bool CanNext(float) override { return true; }
    void AddNeeds(StageNeeds& needs, std::string_view) const override { _exit->AddNeeds(needs, {}); }

private:
    std::shared_ptr<ExitTo> _exit;
};

class Exit : public NodeExit {
public:
    Exit(std::string sceneName, std::string objectName)
        : NodeExit(std::make_shared<ExitTo>(std::move(sceneName), std::move(objectName))) {}
};

// Turns the screen white for some time, then uses the exit.
class PlayWhiteOut : public ITriggerTimelineNode {
public:
    explicit PlayWhiteOut(std::shared_ptr<ExitTo> exit) : _exit(std::move(exit)) {}
    void Enter(const TimelinePlace& place) override;
    bool CanNext(float dt) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override { _exit->AddNeeds(needs, {}); }

private:
    std::shared_ptr<ExitTo> _exit;
    float _counter = 0;  // seconds until the exit is used
};

// Loads the stage again. The script doesn't continue.
class ReloadScene : public ITriggerTimelineNode {
public:
    void Enter(const TimelinePlace& place) override;
    bool CanNext(float) override { return false; }

private:
    std::shared_ptr<ExitTo> _exit;
};

// Asks the player to confirm, then uses the exit.
class ShowConfirmingDialouge : public ITrigger, public IStatement {
public:
    std::string Text;  // the question, as untranslated text
    std::shared_ptr<ExitTo> TheExit;

    ShowConfirmingDialouge();

    void Execute(IF&, MainEngine* engine) override;
    void Enter(MainEngine&) override {}
    void Exit() override {}
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "前往"; }
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

protected:
    virtual void Confirmed(MainEngine& engine);
};

// Asks the player to confirm, then starts a script. Used at the exit where the hero can surrender to the last
// boss.
class ShowConfirmingDialougeThenTimeline : public ShowConfirmingDialouge {
public:
    std::vector<TimelineNode2> Timeline;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

protected:
    void Confirmed(MainEngine& engine) override;
};

// Shows a "to be continued" screen for some time, then uses the exit. The stage's first start action must
// have hidden that screen. Not used by any stage.
class ShowToBeContinued : public ITrigger {
public:
    std::shared_ptr<pellorin::ExitTo> ExitTo;

    void Enter(MainEngine&) override {}
    void Exit() override {}
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "前往"; }
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;
};

// Teleports the hero within the stage when he touches this object. He can't move until the camera has
// followed. Only one quick teleport runs at a time. The hero arrives in another portal, which takes him back
// if he leaves and touches it again, or if he presses the interact key.
class QuickTeleportTo : public ITrigger {
public:
    static constexpr std::string_view TeleportSfx = "event:/_Chpt03_00_DeepRuin_1/PortalTransport";

    explicit QuickTeleportTo(std::string destination) : _telport(std::move(destination)) {}
    QuickTeleportTo(const QuickTeleportTo&) = delete;
    ~QuickTeleportTo() override;

    // Ends the quick teleport. Called when the hero is in view again, or when the stage ends.
    static void ExitTeleportingMode();

    void Enter(MainEngine& engine) override;
    void Exit() override {}
    // does nothing, because after each press of the interact key `Interactables` calls `Enter`, which
    // teleports the hero
    void Interact(MainEngine&) override {}
    std::string_view Verb() const override { return _instance ? "" : "前往"; }
    void SetCollider(Collider& collider) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    static inline QuickTeleportTo* _instance = nullptr;  // the present quick teleport, or null

    std::string _telport;  // name of the object at which the hero arrives
    Ref<Object> _target, _fx;
    MainEngine* _engine = nullptr;
};

}  // namespace pellorin
