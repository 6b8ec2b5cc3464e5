#pragma once

#include <memory>
#include <vector>

#include "components/fx_manager.h"
#include "dialogue/dialogues.h"
#include "dialogue/sure_talk.h"
#include "older_bosses/wancai.h"

// The beginning and the end of the fight against WanCai.
namespace redev::quastel {

// Begins as soon as its object is activated: WanCai appears, the camera shows him, and then he fights.
class WanCaiDebut : public Component {
public:
    Ref<Object> ToLook;  // where WanCai appears
    Ref<BossWanCai> WanCai;
    float DelayToFightDuration = 4;  // seconds between WanCai's appearance and the fight

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnDisable() override;

private:
    Routine Debut();
    void HoldHero(bool holds);

    bool _isHeroHeld = false;  // true while the hero can't move
};

// Fades the music out and starts a dialogue. After the dialogue, starts the effects in `EndOfDialogues`. If
// this was WanCai's last dialogue, also removes the limits of the camera.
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

    RetryingTalk _talk;
};

}  // namespace redev::quastel
