#pragma once

#include <memory>
#include <vector>

#include "components/fx_manager.h"
#include "dialogue/dialogues.h"
#include "dialogue/sure_talk.h"
#include "older_bosses/wancai.h"

// The beginning and the end of the fight against WanCai.
namespace redev::quastel {

// WanCai appears, and the camera turns to him. Then he fights. This begins as soon as its object is on.
class WanCaiDebut : public Component {
public:
    Ref<Object> ToLook;  // where WanCai shows himself
    Ref<BossWanCai> WanCai;
    float DelayToFightDuration = 4;  // seconds from WanCai's appearance to the fight

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnDisable() override;

private:
    Routine Debut();
    void Hold(bool holds);

    bool _holds = false;  // true while the hero can't move
};

// Fades the music out and begins a conversation. After it, switches on the effects in `EndOfDialogues`. If
// these were WanCai's last words, the camera's limits end, too.
class OnEnableToTalk : public Component, public ITalkingCallback {
public:
    std::shared_ptr<redev::Dialogues> Dialogues;
    std::vector<Ref<FxManager>> EndOfDialogues;
    Curve cureve = Curve::EaseInOut(0, 0, 1, 1);

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float) override { _talk.Update(); }
    void EndOfDialogue() override;

private:
    bool IsWancaisEnd() const;

    SureTalk _talk;
};

}  // namespace redev::quastel
