#include "scene/exits.h"

#include "combat/battle_manager.h"
#include "components/music.h"
#include "engine/asset_manager.h"
#include "engine/dialogue_boxes.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/game_side.h"
#include "host/scene/scene.h"
#include "localization/localization_manager.h"
#include "progress/game_manager.h"
#include "scene/scene_event.h"
#include "ui/chapter/battle_ui_manager.h"

namespace pellorin {
namespace {

constexpr float kLeaving = 1;  // seconds in which the screen is covered and the music ends

constexpr std::string_view kVineRoom = "VineGolemBossRoom", kHardVineRoom = "VineGolemBossRoom_Hard";

void SetPause(bool pause) {
    if (QSManager::Instance) {
        QSManager::Instance->SetPause(pause);
    }
}

}  // namespace

ExitTo::~ExitTo() {
    if (Pending == this) {
        Pending = nullptr;
    }
}

void ExitTo::Execute() {
    if (quastel::BattleUiManager* display = quastel::BattleUiManager::Instance()) {
        display->BlackCover();
    }
    _counter = kLeaving;
    if (quastel::BGMManager* music = quastel::BGMManager::Instance()) {
        music->Fade(nullptr, Curve::EaseInOut(0, 0, kLeaving, 1));
    }
    Pending = this;
    if (SceneEvent::Current) {
        SceneEvent::Current->StopBgm();
    }
    if (MainEngine* engine = MainEngine::Instance()) {
        engine->Input->Destroy();
    }
}

void ExitTo::Update(float dt) {
    if (_counter <= 0) {
        return;
    }
    SetPause(true);
    _counter -= dt;
    if (_counter <= 0) {
        quastel::BattleManager::LoadScene(Target(), EntranceName);
        SetPause(false);
        Pending = nullptr;
    }
}

std::string ExitTo::Target() const {
    const ISavedGame* game = ISavedGame::Instance;
    const bool isHard = game && game->Difficulty() > 1 && !game->VineBossDefeated();
    return SceneName == kVineRoom && isHard ? std::string(kHardVineRoom) : SceneName;
}

void ExitTo::SetCollider(Collider& collider) {
    _collider = &collider;
    _hint.emplace(collider.Owner(), AssetManager::Instance ? AssetManager::Instance->ExitHint : nullptr);
}

void ExitTo::Enter(MainEngine& engine) {
    if (_hint) {
        _hint->Enter(engine);
    }
}

void ExitTo::Exit() {
    if (_hint) {
        _hint->Exit();
    }
}

void ReloadScene::Enter(const TimelinePlace&) {
    _exit = std::make_shared<ExitTo>(ActiveScene().Name(), "");
    _exit->Execute();
}

ShowConfirmingDialouge::ShowConfirmingDialouge() : Text(Terms::ConfirmToTowerDefenceStage) {}

void ShowConfirmingDialouge::Execute(IF&, MainEngine* engine) {
    if (engine) {
        Interact(*engine);
    }
}

void ShowConfirmingDialouge::Interact(MainEngine& engine) {
    const ITranslator* translator = ITranslator::Translator;
    auto giveBack = [&engine] { engine.SetNextInputState(engine.HeroControlState); };
    engine.Ui->Dialogue(translator ? translator->Translate(Text) : Text,
                        {.Confirm =
                             [this, &engine, giveBack](DiaBox&) {
                                 giveBack();
                                 Confirmed(engine);
                             },
                         .Deny = [giveBack](DiaBox&) { giveBack(); }});
}

void ShowConfirmingDialouge::Confirmed(MainEngine&) {
    TheExit->Execute();
}

}  // namespace pellorin
