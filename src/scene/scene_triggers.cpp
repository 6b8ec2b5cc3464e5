/*
 * Turns the hero's touch or his interact key into scripts and other actions. A `Trigger` hands its
 * timelines to `BattleManager2Component`, `ConditionTrigger` forwards to one of two triggers,
 * `Interaction` starts its inner trigger by key, and `IF` runs the statement that its predicate
 * selects. Collider and key have to be set before a trigger is entered, because scripts start at
 * the collider's owner and saved games are searched by the key.
 */
#include "scene/scene_triggers.h"

#include <stdexcept>

#include "engine/asset_manager.h"
#include "framework/game_side.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "monsters/drone_boss.h"
#include "scene/battle_runtime.h"

namespace pellorin {
namespace {

// Without a conversation or a saved game the answer is false. So a null `DisableAfter` doesn't
// disable a trigger, and a null `Condition` selects `CondtionFalse`.
bool IsTalked(const Dialogues2* dialogue) {
    return dialogue && ISavedGame::Instance && ISavedGame::Instance->IsTalked(*dialogue);
}

}  // namespace

void Trigger::Add(std::string_view path, std::shared_ptr<ITriggerTimelineNode> node) {
    timelines.push_back({std::string(path), std::move(node)});
}

void Trigger::Enter(MainEngine& engine) {
    // Set before the script starts, so that its steps can find their trigger here.
    Current = this;
    BattleManager2Component::StartTimeline(timelines, &_collider->Owner(), &engine);
    if (Interactables::Current) {
        Interactables::Current->Remove(*_collider);
    }
}

bool Trigger::IsDisabled() {
    return IsTalked(DisableAfter) || (ISavedGame::Instance && ISavedGame::Instance->HasTriggered(Key()));
}

void Trigger::AddNeeds(StageNeeds& needs, std::string_view path) const {
    ITrigger::AddNeeds(needs, path);
    needs.AddScript(timelines, path);
}

// Stores the key of the trigger that was entered last. `Trigger::IsDisabled` looks up the same key
// later.
void MarkThisTriggerHasBeenTriggered::Enter(const TimelinePlace&) {
    if (Trigger::Current && ISavedGame::Instance) {
        ISavedGame::Instance->SaveTriggered(Trigger::Current->Key());
    }
}

ITrigger& ConditionTrigger::Chosen() const {
    return IsTalked(Condition) ? *ConditionTrue : *CondtionFalse;
}

// Both triggers get the collider, and likewise the key, because the choice is made anew at each
// call and can change during the stage.
void ConditionTrigger::SetCollider(Collider& collider) {
    ConditionTrue->SetCollider(collider);
    CondtionFalse->SetCollider(collider);
}

void ConditionTrigger::SetKey(std::string_view key) {
    ConditionTrue->SetKey(key);
    CondtionFalse->SetKey(key);
}

void ConditionTrigger::AddNeeds(StageNeeds& needs, std::string_view path) const {
    ConditionTrue->AddNeeds(needs, path);
    CondtionFalse->AddNeeds(needs, path);
}

void Interaction::SetCollider(Collider& collider) {
    Script.SetCollider(collider);
    // The hint is bound to the owner of the previous collider, so the next `Enter` has to create a
    // new one.
    _hoverHint.reset();
}

void Interaction::Enter(MainEngine& engine) {
    if (!_hoverHint) {
        const AssetManager* assets = AssetManager::Instance;
        _hoverHint.emplace(GetCollider()->Owner(), assets ? assets->autoAsset.BossHint : nullptr);
    }
    _hoverHint->Enter(engine);
}

void Interaction::Exit() {
    if (_hoverHint) {
        _hoverHint->Exit();
    }
}

void IF::SetCollider(Collider& collider) {
    _collider = &collider;
    const Picture* picture = nullptr;
    if (const AssetManager* assets = AssetManager::Instance) {
        // The exit icon is used only if `DialoguesHint` is false and that icon exists. Otherwise
        // the talk icon is shown.
        picture = DialoguesHint || !assets->ExitHint ? assets->DialoguesHint : assets->ExitHint;
    }
    _hint.emplace(collider.Owner(), picture);
}

void IF::AddNeeds(StageNeeds& needs, std::string_view path) const {
    ITrigger::AddNeeds(needs, path);
    // Reports both branches, because the predicate may select either of them later.
    for (const IStatement* statement : {Then.get(), Else.get()}) {
        if (statement) {
            statement->AddNeeds(needs, path);
        }
    }
}

void IF::Enter(MainEngine& engine) {
    if (_hint && !Verb().empty()) {
        _hint->Enter(engine);
    }
    if (IStatement* chosen = Chosen(); chosen && chosen->StartsByTouch()) {
        chosen->Execute(*this, &engine);
    }
}

void IF::Exit() {
    // Doesn't ask the predicate again: its result may have changed since `Enter`, and the hint
    // must disappear anyway.
    if (_hint) {
        _hint->Exit();
    }
}

// Returns the word beside the interact key, for example "talk". It is empty if the chosen statement starts
// when the hero touches the collider, because then no key is needed.
std::string_view IF::Verb() const {
    const IStatement* chosen = Chosen();
    if (!chosen || chosen->StartsByTouch()) {
        return {};
    }
    const auto* thing = dynamic_cast<const IInteractable*>(chosen);
    return thing ? thing->Verb() : DialoguesHint ? "交談" : "前往";
}

void IF::Execute(MainEngine* engine) {
    if (IStatement* chosen = Chosen()) {
        chosen->Execute(*this, engine);
    }
}

void TriggerStatement::Execute(IF& from, MainEngine* engine) {
    if (!engine || !from.GetCollider()) {
        LogError("a script can't start before its stage has", from.Key());
        return;
    }
    // The inner trigger borrows collider and key from the `IF`. This has to happen before
    // `IsDisabled`, which searches the saved game for the key.
    _trigger->SetCollider(*from.GetCollider());
    _trigger->SetKey(from.Key());
    if (!_trigger->IsDisabled()) {
        _trigger->Enter(*engine);
    }
}

void SetActive::Execute(IF& from, MainEngine*) {
    Object* target = nullptr;
    if (!Path.empty()) {
        target = FindBelowActive(Path);
    } else if (from.GetCollider()) {
        target = &from.GetCollider()->Owner();
    }
    // Reached if the path isn't found, or if it is empty and the `IF` has no collider yet. Unlike
    // a missing collider in `SceneTrigger`, this throws.
    if (!target) {
        throw std::runtime_error("找不到:" + Path);  // untranslated
    }
    target->SetActive(OnOff);
    LogMessage(OnOff ? "OnOff:True" : "OnOff:False", target->Path());
}

void SceneTrigger::Initialize(SceneData&, std::string_view path) {
    Object* object = FindBelowActive(path);
    Collider = object ? object->Get<host::Collider>() : nullptr;
    if (!Collider) {
        LogError("an area of the stage has no collider", path);
        return;
    }
    Collider->IsTrigger = true;
}

void DisableBossBarrier::Initialize(SceneData& scene, std::string_view path) {
    SceneTrigger::Initialize(scene, path);
    // Arms the area again at each initialization. `Enter` disarms it, so the barrier is lowered
    // only once until then, however many frames the hero stays inside.
    _active = true;
}

void DisableBossBarrier::Enter() {
    if (std::exchange(_active, false)) {
        Lab_DroneBossData::Barrier = false;
    }
}

}  // namespace pellorin
