/*
 * Starts conversations in older stages and changes the stage after them. A trigger hands itself to
 * the talking window as the callback, and its `EndOfDialogue` then breaks the trunk, swaps objects
 * or switches effects. Other components don't talk at all: they ask `IsTalked` whether the player
 * has seen a conversation, and show or hide objects accordingly.
 */
#include "dialogue/talk_triggers.h"

#include <stdexcept>

#include "combat/battle_manager.h"
#include "framework/hierarchy.h"
#include "progress/game_manager.h"
#include "scene/talk.h"
#include "ui/chapter/battle_ui_manager.h"

namespace redev::quastel {

bool IsTalked(const Dialogues& dialogues) {
    const pellorin::Dialogues2* record = pellorin::Dialogues2::FindByKey(dialogues.Key);
    // A key without a record counts as not seen.
    return record && record->IsTalked();
}

void TalkingTrigger::Fields(FieldList& fields) {
    fields.Add("_outline", _outline).Add("_ToTalks", _ToTalks);
}

void TalkingTrigger::Start() {
    ShowOutline(false);
    Interactable::Register(*this);
}

void TalkingTrigger::ShowOutline(bool on) {
    if (_outline) {
        _outline->SetActive(on);
    }
}

void TalkingTrigger::SetAvailable(bool available) {
    ShowOutline(available);
    // The sound only plays when the hero arrives. `_value` still holds the previous state here, so
    // repeated calls with true stay silent.
    if (available && !_value) {
        PlayOnce(pellorin::Talk::CanTalkSfx, Owner().Position().XY());
    }
    _value = available;
}

void TalkingTrigger::Interact() {
    if (_ToTalks.empty()) {
        return;
    }
    // The index rises with each press and wraps around: three talks give 0, 1, 2, 0. An empty
    // entry starts nothing but is still counted, so the next press goes on to the entry after it.
    if (const DialoguesAsset& next = _ToTalks[_toTalkIndex++ % _ToTalks.size()]) {
        TalkingUIManager::Instance->Talk(*next, this);
    }
}

void TalkingTrigger_MorningWood::Fields(FieldList& fields) {
    TalkingTrigger::Fields(fields);
    fields.Add("WoodBreak", WoodBreak).Add("_animator", _animator).Add("_toDrop", _toDrop);
}

void TalkingTrigger_MorningWood::SetAvailable(bool available) {
    ShowOutline(available);
    if (!available && TalkingUIManager::Instance) {
        TalkingUIManager::Instance->Owner().SetActive(false);
    }
}

// The tree trunk always repeats its last talk. `TalkingTrigger` would start again with the first talk, in
// which the trunk blocks the way.
void TalkingTrigger_MorningWood::Interact() {
    TalkingTrigger::Interact();
    // With two talks, the first press plays talk 0 and leaves 1. The second plays talk 1, and the
    // index 2 is cut back to 1, so talk 1 repeats. If the list is empty, `size() - 1` wraps to the
    // largest `size_t`, and the index stays 0.
    _toTalkIndex = std::min(_toTalkIndex, _ToTalks.size() - 1);
}

void TalkingTrigger_MorningWood::EndOfDialogue() {
    for (const auto& item : _toDrop) {
        BattleManager::Instance().Drop(item, Owner().Position().XY());
    }
    WoodBreak->Play();
    _animator->SetBool("Dead", true);
}

void TalkingTrigger_SavingGrillStart::Fields(FieldList& fields) {
    TalkingTrigger::Fields(fields);
    fields.Add("_Self", _Self).Add("_GrillMission", _GrillMission);
}

void TalkingTrigger_SavingGrillStart::Start() {
    TalkingTrigger::Start();
    // The mission stays off until `EndOfDialogue` switches it on.
    _GrillMission->SetActive(false);
}

void TalkingTrigger_SavingGrillStart::EndOfDialogue() {
    _GrillMission->SetActive(true);
    _Self->SetActive(false);
}

void TalkingTriggerFxHook::Fields(FieldList& fields) {
    fields.Add("HoverHint", HoverHint).Add("Dialogueses", Dialogueses).Add("EndOfDialogues", EndOfDialogues);
}

void TalkingTriggerFxHook::Interact() {
    if (Dialogueses.empty()) {
        throw std::logic_error("Dialogues.Length==0");
    }
    TalkingUIManager::Instance->Talk(*Dialogueses[Index++ % Dialogueses.size()], this);
}

void TalkingTriggerFxHook::EndOfDialogue() {
    for (const Ref<FxManager>& effect : EndOfDialogues) {
        effect->Toggle(false);
    }
    // `Interact` has already raised `Index`. With two effects, the first talk ends at 1 and
    // switches on effect 1; the second ends at 2, which is past the end. `Index` itself never
    // wraps, so later rounds switch on nothing either.
    if (Index < EndOfDialogues.size()) {
        EndOfDialogues[Index]->Toggle(true);
    }
}

void TriggerToTalkWithoutInteract::Fields(FieldList& fields) {
    fields.Add("WillPause", WillPause).Add("PauseFx", PauseFx).Add("TriggerFx", TriggerFx);
}

void TriggerToTalkWithoutInteract::OnTriggerEnter(Collider& other) {
    // Other colliders touch this one too; only the hero's own trigger counts.
    if (!IHero::Instance || IHero::Instance->Trigger() != &other) {
        return;
    }
    if (WillPause) {
        QSManager::Instance->SetPause(true);
        if (PauseFx) {
            PauseFx->Toggle(true);
        }
    }
    TriggerFx->Toggle(true);
}

void AnimationEventTalk::Fields(FieldList& fields) {
    fields.Add("Dialogues", Dialogues).Add("FxEnd", FxEnd);
    fields.Method("Talk", &AnimationEventTalk::Talk);
}

void AnimationEventTalk::EndOfDialogue() {
    // Without this, `Update` would start the same conversation again as soon as the window is
    // free.
    _talk.End();
    if (FxEnd) {
        FxEnd->Toggle(true);
    }
    QSManager::Instance->SetPause(false);
}

void PlayableAssetTalk::EndOfDialogue() {
    if (PlayableDirectorEnd) {
        PlayableDirectorEnd->Play();
    }
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->UnPause();
    }
}

void TalkedActivatorWhenStart::Fields(FieldList& fields) {
    fields.Add("Dialogues", Dialogues).Add("Target", Target);
}

void TalkedActivatorWhenStart::OnEnable() {
    if (Dialogues) {
        // If `OnOff()` is false, an unseen conversation gives false == false, so the target is on.
        // A seen one gives true == false and switches it off.
        Target->SetActive(IsTalked(*Dialogues) == OnOff());
    }
}

void DialoguesStates::Update(float) {
    // This is checked in each frame, so the change shows as soon as the conversation counts as
    // seen. If there is no such child, nothing changes.
    if (Object* state = Owner().Child(IsTalked(*Dialogues) ? 1 : 0)) {
        IsolateInSiblings(*state);
    }
}

}  // namespace redev::quastel
