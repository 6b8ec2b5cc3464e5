/*
 * Mixes several sources by moving each volume towards the value at the same index in the current
 * setting. A trigger only hands over its setting and duration; the volumes change in Update.
 */
#include "components/game/scene_music.h"

#include <algorithm>

#include "host/physics/collider.h"

namespace redev::quastel::scenes {

void BGMManager::Fields(FieldList& fields) {
    fields.Add("AudioSources", AudioSources).Add("CurrentSetting", CurrentSetting);
}

void BGMManager::ApplySetting(std::shared_ptr<BGMSetting> setting, float crossFadeDuration) {
    CurrentSetting = std::move(setting);
    // A new setting during a fade continues from the volumes reached so far. With a duration of 0,
    // the next Update jumps to the new volumes.
    _left = crossFadeDuration;
}

void BGMManager::Update(float dt) {
    if (!CurrentSetting) {
        return;
    }
    // How much of the remaining change of volume happens in this frame, as a fraction.
    const float share = _left > dt ? dt / _left : 1;
    _left = std::max(0.0f, _left - dt);
    const std::vector<float>& volumes = CurrentSetting->Volmunes;
    for (size_t i = 0; i < AudioSources.size(); ++i) {
        float& volume = AudioSources[i]->Volume;
        // The growing share makes the fade linear: with 1 second left and frames of 0.25, the
        // shares 1/4, 1/3, 1/2 and 1 take a volume from 0 to 0.25, 0.5, 0.75 and 1.
        volume += ((i < volumes.size() ? volumes[i] : 0) - volume) * share;
    }
}

void BGMTrigger::Fields(FieldList& fields) {
    fields.Add("BGMManager", BGMManager).Add("TheHero", TheHero).Add("BGMSetting", BGMSetting);
    fields.Add("CrossFadeDuration", CrossFadeDuration);
}

void BGMTrigger::OnTriggerEnter(Collider& other) {
    if (TheHero == other) {
        BGMManager->ApplySetting(BGMSetting, CrossFadeDuration);
    }
}

}  // namespace redev::quastel::scenes
