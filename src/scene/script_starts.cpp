/*
 * Hands lists of script steps to `BattleManager2Component::StartTimeline` when the hero talks to
 * somebody, looks at a photograph or enters a stage, and opens the result screen after a talk.
 * `TalkToStartTimeline` needs `SetCollider` before its other calls, as that creates the hint which
 * `Enter` and `Exit` use, and allows one start.
 */
#include "scene/script_starts.h"

#include "dialogue/dialogues2.h"
#include "engine/asset_manager.h"
#include "engine/main_engine.h"
#include "framework/game_side.h"
#include "scene/battle_runtime.h"
#include "ui/chapter/result_screen.h"

namespace pellorin {

void TalkToStartTimeline::SetCollider(pellorin::Collider& collider) {
    _collider = &collider;
    _uiOener.emplace(collider.Owner(),
                     AssetManager::Instance ? AssetManager::Instance->DialoguesHint : nullptr);
    _disable = false;
}

void TalkToStartTimeline::Enter(MainEngine& engine) {
    if (!_disable) {
        _uiOener->Enter(engine);
    }
}

void TalkToStartTimeline::Exit() {
    _uiOener->Exit();
}

void TalkToStartTimeline::Interact(MainEngine& engine) {
    if (_disable) {
        return;
    }
    std::vector<TimelineNode2> script;
    for (const auto& node : Timeline) {
        // These steps need no object, so each one gets an empty path.
        script.push_back({"", node});
    }
    BattleManager2Component::StartTimeline(std::move(script), &_collider->Owner(), &engine);
    // From here on `Enter` shows no hint and `Verb` is empty.
    _disable = true;
    Exit();
}

void PlayTimeline::Interact(MainEngine&) {
    BattleManager2Component::StartTimeline(Timeline, nullptr, MainEngine::Instance());
}

void PlayTimeline::AddNeeds(StageNeeds& needs, std::string_view path) const {
    needs.Add(Use::Photograph, path);
    needs.AddScript(Timeline, {});
}

void TalkResult::EndOfDialogue() {
    Talk::EndOfDialogue();
    redev::quastel::ResultUIOpener::Instance()->Open();
}

void Scenario::Start(SceneData&) {
    // If there is no saved game or no such conversation, the script starts at each entry.
    const Dialogues2* heard =
        DiaToSkip ? DiaToSkip : Dialogues2::FindByKey("_Chpt03_2_GovermentBase_RuinChat");
    if (heard && ISavedGame::Instance && ISavedGame::Instance->IsTalked(*heard)) {
        return;
    }
    BattleManager2Component::StartTimeline(Timeline, nullptr, MainEngine::Instance());
}

}  // namespace pellorin
