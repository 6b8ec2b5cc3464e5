#pragma once

#include <memory>
#include <string>
#include <vector>

#include "components/fx.h"
#include "dialogue/talking_ui_manager.h"
#include "engine/asset_lists.h"
#include "host/base/curve.h"
#include "world/interactable.h"

// Doors of the older stages. No stage uses them. The doors in use are in `scene/exits.h`.
namespace redev::quastel {

// The base class of these doors. When the hero uses a door, the screen goes dark, and a second later he is in
// another stage.
class OlderExit : public Component, public IInteract {
public:
    Ref<Fx> _hover;  // plays while the hero can use the door
    Curve _curve = Curve::EaseInOut(0, 0, 1, 1);
    std::string TargetSceneName;

    void Fields(FieldList& fields) override;
    void Start() override { Interactable::Register(*this); }
    void Update(float dt) override;

    bool Availible() const override { return _Activated; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "前往"; }

protected:
    virtual void Load() = 0;

private:
    bool _Activated = false;
    float _counter = 0;  // seconds until the hero leaves the stage
};

// Leads to a position in a stage. The state of the stage that the hero leaves is saved.
class Exit : public OlderExit {
public:
    Vec2 _targetPosition;

    void Fields(FieldList& fields) override;
    void Interact() override;

protected:
    void Load() override;
};

// Leads to an object in another stage.
class AnchorExit : public OlderExit {
public:
    std::string AnchorName;

    void Fields(FieldList& fields) override;
    void Interact() override;

protected:
    void Load() override;
};

// A door that the hero can only use after somebody has told him about it.
class ExitToHome : public AnchorExit, public ITalkingCallback {
public:
    void Interact() override;
    void EndOfDialogue() override;
};

// --- Two exits that lead to each other ---

struct Anchor {
    std::string SceneName, AnchorName;
};

// Connects two exits. Each of the two exits refers to this asset.
struct ExitLinker : DataAsset {
    Anchor Head, Tail;
};

// All connections between exits, and the stages in the order in which the hero reaches them.
class ExitLinkers : public AllDataList<ExitLinker> {
public:
    std::vector<std::string> ScenesNames;
};

// Marks a stage whose exits are connected by an ExitLinker.
class ExitManagerInScene : public Component {};

class AnchorHead : public Component {
public:
    Ref<quastel::AnchorExit> AnchorExit;
    std::shared_ptr<quastel::ExitLinker> ExitLinker;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
};

class AnchorTail : public Component {
public:
    Ref<quastel::AnchorExit> AnchorExit;
    std::shared_ptr<quastel::ExitLinker> ExitLinker;

    void Fields(FieldList& fields) override;
    void Start() override;
};

}  // namespace redev::quastel
