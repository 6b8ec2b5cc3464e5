#include "components/game/sound_mix.h"

#include "dialogue/talking_ui_manager.h"
#include "framework/game_side.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"

namespace redev::quastel {

bool UIOpened::Available() {
    return (IFlowManager::Instance && IFlowManager::Instance->Current() != 1) ||
           (QSManager::Instance && QSManager::Instance->AnyUIOpened());
}

bool TalkingUIOpened::Available() {
    return TalkingUIManager::Showing();
}

bool Paused::Available() {
    return IGameManager::Instance && IGameManager::Instance->Pause();
}

bool InWater::Available() {
    const IHero* hero = IHero::Instance.Get();
    // In slow motion everything sounds as under water. An open page stops the time (scale 0), but isn't slow
    // motion. Stopped time only counts while the player can't control the hero, for example after his death.
    const auto isSlow = [hero] {
        return TimeScale() < 1 && (TimeScale() > 0 || !hero->CanControlledByPlayer());
    };
    return _counter > 0 || (hero && (hero->EarInWater() || isSlow()));
}

void InWater::Execute() {
    AudioMixerSnapshotsSnapshos::Execute();
    _counter = 1;
}

}  // namespace redev::quastel

namespace redev {

float RedevDialogueModel::duration() const {
    constexpr float kPause = 2;
    return kPause + (voice && !voice->Clip.empty() ? ClipLength(voice->Clip) : 0);
}

void RedevDialogueManager::Fields(FieldList& fields) {
    fields.Add("dialogues", dialogues).Add("onStart", onStart).Add("onNext", onNext).Add("onEnd", onEnd);
    fields.Method("next", &RedevDialogueManager::next);
}

void RedevDialogueManager::start() {
    send(onStart);
    index = 0;
    next();
}

void RedevDialogueManager::next() {
    if (index >= static_cast<int>(dialogues.size())) {
        send(onEnd);
        return;
    }
    dialogue = dialogues[static_cast<size_t>(index)];
    CancelCalls();
    CallLater("next", dialogue.duration());
    ++index;
    send(onNext);
}

}  // namespace redev
