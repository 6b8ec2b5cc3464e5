#pragma once

#include <memory>

#include "components/fx_manager.h"
#include "dialogue/dialogues.h"
#include "dialogue/talking_bubble.h"
#include "dialogue/talking_ui_manager.h"
#include "older_bosses/grill_king.h"
#include "older_bosses/spell_steps.h"
#include "world/interactable.h"

// The hall of the King of the Forest. A talk lets him appear. When he has fled, the way behind him opens.
namespace redev::quastel {

class GrillTrigger : public Component, public IInteract, public ITalkingCallback {
public:
    std::shared_ptr<Dialogues> _GrillInComing, _GrillBossSeen;  // for the first meeting, and for later ones
    Ref<redev::FxManager> FxManager;

    void Fields(FieldList& fields) override;
    void Start() override;

    bool Availible() const override { return true; }
    void SetAvailable(bool) override {}
    void Interact() override;
    std::string_view Verb() const override;
    void EndOfDialogue() override;  // calls the king, or sends him away if he is already there
};

class AreRiShanBossGrill : public Component, public ICreatureStatusEvent, public ITalkingQeueue {
public:
    std::shared_ptr<Dialogues> _GrillRetreated;
    Ref<Object> _GrillBlock;
    Ref<Object> Mask;      // the king's mask, which lies on the ground where he has left
    Ref<FxManager> Fight;  // switched on when the king is called

    void Fields(FieldList& fields) override;
    void Start() override;

    void Beaten() override;
    void Retreated() override;
    const Dialogues& Dialogue() const override { return *_GrillRetreated; }
    void EndOfDialogue() override {}
    // returns the mask, because the king's speech bubble appears above it
    const Object* Speaker() const override;
};

// A step of a longer fight. The step ends when the king leaves. Then the next spell card follows.
class BossGrillOldGrillStep : public SpellCardStep, public ICreatureStatusEvent {
public:
    Ref<quastel::BossGrill> BossGrill;
    Ref<Object> NexSpellCard;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    bool CanNext() override { return _isRetreated; }
    void Retreated() override { _isRetreated = true; }

private:
    bool _isRetreated = false;
};

}  // namespace redev::quastel
