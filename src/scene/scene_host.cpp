/*
 * Brings the hero into a stage, drives the battle while it runs, and carries his health and will
 * from the saved game into the stage and back. The routine `Begin` prepares the hero, his saved
 * values and both parts of the battle before it sets `_begun`. Until then `Update` and
 * `LateUpdate` do nothing, and `OnDestroy` doesn't save. `LateUpdate` copies the hero's values in
 * each frame, and `Save` writes these copies.
 */
#include "scene/scene_host.h"

#include "components/camera_prisoner.h"
#include "debug/debug_manager.h"
#include "dialogue/last_words.h"
#include "framework/hierarchy.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/sound/sound.h"
#include "monsters/creature_marks.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "scene/battle_contents.h"

namespace redev::quastel {
namespace {

constexpr float kDebugToolsDelay = 0.4f;  // seconds until missing debug tools are created

// If the hero arrives at an exit, turns him to the middle of the stage. Otherwise he might face the wall
// beside the exit.
void LookIntoStage() {
    const HeroManager* hero = HeroManager::Instance.Get();
    const CameraPrisoner* room = CameraPrisoner::TheActive.Get();
    if (hero && room && BattleManager::TranportPositionAnchor.starts_with("Exit")) {
        // With corners at x = -10 and x = 30 the middle is 10, so a hero at -8 turns right and one
        // at 28 turns left.
        const float middle = (room->BottomLeft.x + room->TopRight.x) / 2;
        hero->FaceManager->SetFaceRight(hero->WorldPosition().x < middle);
    }
}

}  // namespace

ComponentBattleManager* ComponentBattleManager::Instance() {
    return FindOnce<ComponentBattleManager>().Get();
}

void ComponentBattleManager::Fields(FieldList& fields) {
    fields.Add("MainHeroPrefab", MainHeroPrefab);
}

void ComponentBattleManager::Start() {
    StartRoutine([this] { return Begin(); });
}

Routine ComponentBattleManager::Begin() {
    SetListenerVolume(0);
    BringHero();
    Load();
    _battleManager.MainThreadStart();
    pellorin::BattleManager2::Awake();
    _begun = true;
    // The hero gets his position one frame later. `LookIntoStage` has to follow `StartPosition`,
    // because it compares that position with the middle of the room.
    co_await NextFrame();
    _battleManager.StartPosition();
    LookIntoStage();
    co_await Seconds(kDebugToolsDelay);
    if (!DebugManager::Instance()) {
        DebugManager::Init();
    }
}

void ComponentBattleManager::BringHero() {
    // A hero who already exists is kept, so the prefab is copied only if there is none. `SetHero`
    // is needed in both cases, because `_battleManager` belongs to this component.
    if (!IHero::Instance) {
        Object& hero = Copy(*MainHeroPrefab);
        hero.SetActive(true);
        hero.GetBelow<HeroManager>(true)->BecomeInstance();
    }
    _battleManager.SetHero(IHero::Instance.Get());
}

// Restores the hero from the saved game. If he was dead, he gets his full health.
void ComponentBattleManager::Load() {
    UserData& record = QSManager::Instance->UserData;
    record.Cache();
    // A stored rate of 0 becomes 1, while 0.35 stays 0.35.
    _healthRate = record.HealthRate > 0 ? record.HealthRate : 1;
    _will = record.Will;
    if (HeroManager* hero = HeroManager::Instance.Get()) {
        hero->Health().SetRate(_healthRate);
        hero->Will.value = static_cast<float>(_will);
    }
}

void ComponentBattleManager::Update(float dt) {
    if (!_begun) {
        return;
    }
    _battleManager.Update(dt);
    quastel::DisableRigidbodyOutOfSight::Update();
}

void ComponentBattleManager::LateUpdate(float) {
    HeroManager* hero = HeroManager::Instance.Get();
    if (_begun && hero) {
        _healthRate = hero->Health().rate();
        // The cast drops the fraction, so a will of 57.9 is kept and saved as 57.
        _will = static_cast<int>(hero->Will.value);
    }
}

void ComponentBattleManager::Teleported() {
    // Clears the flag while reading it, so a second call doesn't move the hero again.
    if (std::exchange(quastel::BattleManager::Telporting, false)) {
        PlayTeleported();
    }
}

void ComponentBattleManager::PlayTeleported() {
    IHero& hero = *IHero::Instance;
    const std::string& anchor = quastel::BattleManager::TranportPositionAnchor;
    if (!anchor.empty()) {
        // A missing anchor is only logged, and the hero is moved nevertheless.
        if (!Find(anchor)) {
            LogError("tranportPositionAnchor:" + anchor, ActiveScene().Name());
        }
        hero.SetWorldPosition(quastel::BattleManager::TranportPosition());
    }
    // The camera follows after the hero has been moved, because it takes its place from his new
    // position.
    if (_battleManager.CameraController) {
        const Vec2 place = hero.WorldPosition();
        _battleManager.CameraController->Teleport(place.x, place.y, 0);
    }
    hero.Telported();
}

void ComponentBattleManager::Save() {
    pellorin::LastWords::EndEarly();
    UserData& record = QSManager::Instance->UserData;
    record.HealthRate = _healthRate;
    record.Will = _will;
    pellorin::UserStatus::Current().SaveToFile();
}

void ComponentBattleManager::OnDestroy() {
    // If the stage ends before `Begin` has loaded the record, the initial values 1 and 0 must not
    // replace the saved ones.
    if (_begun && QSManager::Instance) {
        Save();
    }
    SetListenerVolume(0);
}

void ComponentPoolFx::Fields(FieldList& fields) {
    fields.Add("Fxs", _fxs);
}

void ComponentPoolFx::Start() {
    for (const Ref<Fx>& fx : _fxs) {
        fx->End();
    }
}

void ComponentPoolFx::SpawnAndPlay(float x, float y) {
    if (!_fxs.empty()) {
        // With three effects, successive calls launch 0, 1, 2, 0 and so on.
        _fxs[_index++ % _fxs.size()]->Launch({x, y, 0});
    }
}

}  // namespace redev::quastel
