#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "scene/scene_triggers.h"

// Ways out of a stage, and jumps within one.
namespace pellorin {

// Leads to an entrance of another stage, or of the same. Using it covers the screen and ends the music; a
// second later the target is loaded. As long as an arena is held, only scripts leave through it.
class ExitTo : public ITrigger, public IStatement {
public:
    static inline ExitTo* Pending = nullptr;  // the exit that was used last; the battle's runtime updates it

    std::string SceneName;
    std::string EntranceName;  // of an object there; empty when a stage starts again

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
    float _counter = 0;  // seconds until the target is loaded
};

// The way on from the drone boss's room, which several stages share.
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

// The screen turns white, and stays so for a while before the hero leaves.
class PlayWhiteOut : public ITriggerTimelineNode {
public:
    explicit PlayWhiteOut(std::shared_ptr<ExitTo> exit) : _exit(std::move(exit)) {}
    void Enter(const TimelinePlace& place) override;
    bool CanNext(float dt) override;
    void AddNeeds(StageNeeds& needs, std::string_view) const override { _exit->AddNeeds(needs, {}); }

private:
    std::shared_ptr<ExitTo> _exit;
    float _counter = 0;  // seconds
};

// The script never goes on: the stage that it belongs to is about to end.
class ReloadScene : public ITriggerTimelineNode {
public:
    void Enter(const TimelinePlace& place) override;
    bool CanNext(float) override { return false; }

private:
    std::shared_ptr<ExitTo> _exit;
};

// Asks the player before the hero leaves.
class ShowConfirmingDialouge : public ITrigger, public IStatement {
public:
    std::string Text;  // the question, as source text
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

// Starts a script instead of an exit. A player who agrees has given up.
class ShowConfirmingDialougeThenTimeline : public ShowConfirmingDialouge {
public:
    std::vector<TimelineNode2> Timeline;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

protected:
    void Confirmed(MainEngine& engine) override;
};

// The end, for now: a closing screen stays for a while before the hero leaves. The stage's first start action
// has hidden that screen. No stage uses it.
class ShowToBeContinued : public ITrigger {
public:
    std::shared_ptr<pellorin::ExitTo> ExitTo;

    void Enter(MainEngine&) override {}
    void Exit() override {}
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "前往"; }
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;
};

// Moves the hero who touches it elsewhere in the same stage. He stands still until the camera has followed;
// only one such jump runs at a time. He comes out in another portal, which takes him back once he touches it
// anew, or by the key.
class QuickTeleportTo : public ITrigger {
public:
    static constexpr std::string_view TeleportSfx = "event:/_Chpt03_00_DeepRuin_1/PortalTransport";

    explicit QuickTeleportTo(std::string destination) : _telport(std::move(destination)) {}
    QuickTeleportTo(const QuickTeleportTo&) = delete;
    ~QuickTeleportTo() override;

    // Ends the jump: the camera has the hero in view again, or the stage ends.
    static void ExitTeleportingMode();

    void Enter(MainEngine& engine) override;
    void Exit() override {}
    void Interact(MainEngine&) override {}  // after the key, `Enter` follows anyway
    std::string_view Verb() const override { return _instance ? "" : "前往"; }
    void SetCollider(Collider& collider) override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    static inline QuickTeleportTo* _instance = nullptr;  // the one that is under way

    std::string _telport;  // an object's name
    Ref<Object> _target, _fx;
    MainEngine* _engine = nullptr;
};

}  // namespace pellorin
