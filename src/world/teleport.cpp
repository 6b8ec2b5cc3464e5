/*
 * Carries out journeys between stages and lets the hero discover the places where they begin.
 * DelayToTelport keeps one destination and counts down, then passes it to SendHeroTo.
 * TelportingTemple unlocks its travel stop as soon as the hero is near, and opens the travel page
 * when he uses it.
 */
#include "world/teleport.h"

#include "combat/battle_manager.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "framework/timers.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/sound/sound.h"
#include "progress/experience.h"
#include "progress/user_status.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/teleport_list.h"
#include "ui/remake/teleport_page.h"

namespace redev::quastel {
namespace {

constexpr int kUnlockingExp = 35;

}  // namespace

void SendHeroTo(std::string_view sceneName, std::string_view anchorName, bool animated) {
    const pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
    if (engine && !engine->HeroControlState->IsAtTitle()) {
        BattleManager::Instance().Telport(sceneName, anchorName, animated);
    }
}

// --- DelayToTelport ---

DelayToTelport* DelayToTelport::Instance() {
    if (!_instance) {
        _instance = FindFirst<DelayToTelport>();
    }
    return _instance.Get();
}

void DelayToTelport::Fields(FieldList& fields) {
    fields.Add("_curveIn", _curveIn).Add("animated", animated);
}

// The delay must be greater than 0, because Update ignores a counter that isn't. `animated` keeps
// its last value here, unlike in the other overload. A second call during the delay replaces the
// destination and starts the time again.
void DelayToTelport::TelportTo(const TelportingTempleData& data, float delay) {
    _scene = data.Scene;
    _anchor = data.Key();
    _counter = delay;
}

void DelayToTelport::TelportTo(std::string_view sceneName, bool isAnimated, float delay) {
    animated = isAnimated;
    _scene = sceneName;
    _anchor.clear();
    _counter = delay;
}

void DelayToTelport::Update(float dt) {
    if (_counter > 0) {
        _counter -= dt;
        if (_counter <= 0) {
            Telport();
        }
    }
}

void DelayToTelport::OnDisable() {
    if (_counter <= 0) {
        return;
    }
    // Must come before Telport, which deactivates this object and can so lead back into OnDisable.
    // With the counter at 0, that second call returns at once and the hero travels only once.
    _counter = 0;
    Telport();
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->BlackCoverTransit(_curveIn);
    }
}

void DelayToTelport::Telport() {
    SendHeroTo(_scene, _anchor, animated);
    Owner().SetActive(false);
}

// --- TelportingTemple ---

void TelportingTemple::Fields(FieldList& fields) {
    fields.Add("Data", Data).Add("Outline", Outline).Add("FxActivated", FxActivated);
}

void TelportingTemple::Start() {
    _stop = pellorin::TelportingStopData::FindByKey(Data->Key());
    if (!_stop) {
        LogError("no teleport stop has the temple's key", Owner().Path());
    }
    if (Outline) {
        Outline->SetActive(false);
    }
    if (FxActivated) {
        FxActivated->Toggle(_stop && !_stop->IsLocked());
    }
    Interactable::Register(*this);
}

void TelportingTemple::SaveCheck() {
    if (_stop && _stop->IsLocked()) {
        if (ExpManager* orbs = ExpManager::Instance()) {
            orbs->Generate(kUnlockingExp, Owner().Position().XY());
        }
        pellorin::UserStatus::Current().TelportingStopUnlocked.Add(_stop);
    }
    // After the step above, a stop that exists is also known, so its existence decides whether the
    // effect plays. The comparison avoids switching an effect that is already in the right state.
    if (FxActivated && FxActivated->OnOff != static_cast<bool>(_stop)) {
        FxActivated->Toggle(_stop);
    }
}

void TelportingTemple::SetAvailable(bool available) {
    SaveCheck();
    if (Outline) {
        Outline->SetActive(available);
    }
    // The sound plays only when the hero arrives: two calls with true in a row give one sound.
    if (!std::exchange(_value, available) && available) {
        PlayOnce("event:/Utilities/Portals", Owner().Position().XY());
    }
}

void TelportingTemple::Interact() {
    SaveCheck();
    RedevCoroutine::Coroutine([]() -> Routine {
        // Waits a frame so that the list is refreshed after the page below has been opened. The
        // lambda captures nothing, so it doesn't depend on this temple still existing.
        co_await NextFrame();
        if (TelportingUIOPener* list = TelportingUIOPener::Instance.Get()) {
            list->TelportingUIListNavigator->Refresh();
        }
    });
    pellorin::TeleportingUiRemake::Open(*pellorin::MainEngine::Instance(), _stop);
}

}  // namespace redev::quastel
