/*
 * Runs the doors of the older stages, from the key press to the loading of the next stage.
 * Interact darkens the screen and starts a countdown. Update pauses the game meanwhile, and at the
 * end calls Load of the derived class, which knows the kind of target. The two components for the
 * ends of a link copy the target of their door from a shared ExitLinker, so they have to run
 * before the hero uses the door.
 */
#include "world/older_exits.h"

#include "combat/battle_manager.h"
#include "components/game/music.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"
#include "world/older_scenes.h"

namespace redev::quastel {
namespace {

constexpr float kExitDelay = 1;  // seconds until the other stage is loaded

void LeadTo(AnchorExit& exit, const Anchor& anchor) {
    exit.TargetSceneName = anchor.SceneName;
    exit.AnchorName = anchor.AnchorName;
}

}  // namespace

void OlderExit::Fields(FieldList& fields) {
    fields.Add("_hover", _hover).Add("_curve", _curve).Add("TargetSceneName", TargetSceneName);
}

void OlderExit::SetAvailable(bool available) {
    _Activated = available;
    if (_hover) {
        available ? _hover->Play() : _hover->End();
    }
}

void OlderExit::Interact() {
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->BlackCoverTransit(_curve);
    }
    _counter = kExitDelay;
}

void OlderExit::Update(float dt) {
    if (_counter > 0) {
        _counter -= dt;
        // The game is paused, so that the hero stands still in the door.
        QSManager::Instance->SetPause(_counter > 0);
        // With steps of 0.4 seconds the counter goes from 1 to 0.6, 0.2 and -0.2, so the third
        // step ends the pause and loads. After that the outer condition fails, so Load runs once
        // for each countdown.
        if (_counter <= 0) {
            Load();
        }
    }
}

// --- Exit ---

void Exit::Fields(FieldList& fields) {
    OlderExit::Fields(fields);
    fields.Add("_targetPosition", _targetPosition);
}

void Exit::Interact() {
    // Checked before anything else, so that a refused door neither darkens the screen nor saves.
    if (!BattleManager::CanLoadScene) {
        LogError("!BattleManager.CanLoadScene");
        return;
    }
    OlderExit::Interact();
    if (ISceneDataManager* stage = ScenesUtility::SceneDataManager()) {
        stage->Save();
    } else {
        LogWarning("此場景沒有 SceneManger ，無法存檔");  // untranslated
    }
}

void Exit::Load() {
    BattleManager::LoadScene(TargetSceneName, _targetPosition);
}

// --- To an anchor ---

void AnchorExit::Fields(FieldList& fields) {
    OlderExit::Fields(fields);
    fields.Add("AnchorName", AnchorName);
}

void AnchorExit::Interact() {
    OlderExit::Interact();
    if (BGMManager* music = BGMManager::Instance()) {
        music->Fade(nullptr, Curve::EaseInOut(0, 0, 1, 1));
    }
}

void AnchorExit::Load() {
    BattleManager::LoadScene(TargetSceneName, AnchorName);
}

void ExitToHome::Interact() {
    if (!QSManager::Instance->UserData.TutorialExitToHome) {
        return;
    }
    if (!BattleManager::CanLoadScene) {
        LogError("!BattleManager.CanLoadScene");
        return;
    }
    // Skips AnchorExit::Interact, so this door doesn't fade the music. Load still comes from
    // AnchorExit.
    OlderExit::Interact();
}

void ExitToHome::EndOfDialogue() {
    QSManager::Instance->UserData.TutorialExitToHome = true;
}

// --- The ends of a link ---

void AnchorHead::Fields(FieldList& fields) {
    fields.Add("AnchorExit", AnchorExit).Add("ExitLinker", ExitLinker);
}

void AnchorHead::OnEnable() {
    // Takes the name that the object has at this moment. Start gives it another one.
    ExitLinker->Head.AnchorName = AnchorExit->Owner().Name();
    LeadTo(*AnchorExit, ExitLinker->Tail);
    Destroy(Owner().Get<ExitToHome>());
}

void AnchorHead::Start() {
    LeadTo(*AnchorExit, ExitLinker->Tail);
    AnchorExit->Owner().SetName("Exit Head to " + ExitLinker->Tail.SceneName);
}

void AnchorTail::Fields(FieldList& fields) {
    fields.Add("AnchorExit", AnchorExit).Add("ExitLinker", ExitLinker);
}

void AnchorTail::Start() {
    LeadTo(*AnchorExit, ExitLinker->Head);
    // The door at the head passes this name to LoadScene as its anchor, so the object here has to
    // bear it.
    AnchorExit->Owner().SetName(ExitLinker->Tail.AnchorName);
}

}  // namespace redev::quastel
