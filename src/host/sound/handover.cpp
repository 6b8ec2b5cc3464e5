#include "host/sound/handover.h"

#include "host/sound/score.h"
#include "host/sound/sound_state.h"

namespace host {

void StartInPlaceOf(SoundInstance sound, const SoundInstance& old) {
    sound.Start();
    auto *now = Sounds().Find(sound), *before = Sounds().Find(old);
    if (!now || !before || before->State == Playback::Stopped) {
        return;
    }
    const SoundPlan &plan = *now->Plan, &last = *before->Plan;
    // A slower setting has other bars.
    if (plan.Piece && last.Piece && plan.Piece->Family == last.Piece->Family &&
        plan.Seconds == last.Seconds) {
        now->Elapsed = before->Elapsed;
    }
}

float TimeOf(const SoundInstance& sound) {
    const auto* playing = Sounds().Find(sound);
    return playing ? playing->Elapsed : 0;
}

}  // namespace host
