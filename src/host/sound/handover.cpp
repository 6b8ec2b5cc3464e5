/*
 * Starts music, lets it continue where its plan was left, and gives access to the volume of tunes.
 * All functions work on the one state behind Sounds(), where a playing sound is found by its
 * instance.
 */
#include "host/sound/handover.h"

#include <algorithm>

#include "host/base/log.h"
#include "host/sound/sound_state.h"

namespace host {

SoundInstance CreateTune(std::string_view path) {
    if (!SoundExists(path)) {
        LogError("there is no such music", path);
        return {};
    }
    const SoundInstance sound = CreateSound(path);
    SoundState::Playing& playing = *Sounds().Find(sound);
    if (!playing.Plan->IsMusic() && path.find("Ambience") == path.npos) {
        // The name with the prefix leads to another plan, while the instance stays the same. The
        // test for `Ambience` depends on capital letters.
        playing.Plan = &PlanOf("BGM " + std::string(path));
    }
    return sound;
}

void ResumeMusic(SoundInstance sound) {
    sound.Start();
    // Find can return null, and then there is no position to set.
    if (auto* playing = Sounds().Find(sound)) {
        playing->Elapsed = Sounds().ResumePosition(*playing->Plan);
        // Music that continues gets loud slowly. But if its volume is 0, the code that starts it raises the
        // volume itself.
        playing->SwellLeft = playing->Elapsed > 0 && playing->Volume > 0 ? kTuneFade : 0;
    }
}

float ResumePosition(std::string_view clip) {
    return clip.empty() ? 0 : Sounds().ResumePosition(PlanOf(clip));
}

void SetTuneVolume(float volume) {
    Sounds().TuneVolume = std::clamp(volume, 0.0f, 1.0f);
}
float TuneVolume() {
    return Sounds().TuneVolume;
}

float TimeOf(const SoundInstance& sound) {
    const auto* playing = Sounds().Find(sound);
    return playing ? playing->Elapsed : 0;
}

}  // namespace host
