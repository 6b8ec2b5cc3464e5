/*
 * Starts sounds by path and changes the overall mix or a single volume over time. One-shot sounds
 * go through CacheGuid to PlayOneShot, and PlayOnceAndBind then ties the result to a clip. The
 * mixer states share one static sound, so whichever state begins replaces the sound of the state
 * before it.
 */
#include "components/game/sfx.h"

#include <map>

#include "engine/asset_manager.h"
#include "hero/animation_graph.h"
#include "host/base/smooth.h"
#include "scene/scene_event.h"

namespace pellorin {

SoundId Sfx::CacheGuid(std::string_view path) {
    static std::map<std::string, SoundId, std::less<>> known;
    auto found = known.find(path);
    if (found == known.end()) {
        // FindSound runs before anything is stored, so a path for which it throws is not
        // remembered and is looked up again next time.
        found = known.emplace(path, FindSound(path)).first;
    }
    return found->second;
}

SoundInstance Sfx::PlayOneShot(std::string_view path, Vec2 worldPosition) {
    SoundInstance sound = CreateSound(CacheGuid(path));
    sound.SetPlace(worldPosition);
    sound.Start();
    sound.Release();
    return sound;
}

void Sfx::PlayOnceAndBind(std::string_view path, AnimationGraphBase& graph, const Clip* clip) {
    graph.BindSfx(PlayOneShot(path, {}), clip, static_cast<int>(quastel::AnimationLayer::Main));
}

std::shared_ptr<MixerGroup> Sfx::Output() {
    const AssetManager* assets = AssetManager::Instance;
    return assets ? assets->soundFxOutput : nullptr;
}

}  // namespace pellorin

namespace redev {

SoundInstance AudioMixerSnapshotsSnapshos::snapshot;

void AudioMixerSnapshotsSnapshos::Fields(FieldList& fields) {
    State::Fields(fields);
    fields.Add("audioMixer", audioMixer).Add("Snapshots", Snapshots).Add("weights", weights);
    fields.Add("CroassFadeDuration", CroassFadeDuration);
}

void AudioMixerSnapshotsSnapshos::Execute() {
    if (audioMixer) {
        audioMixer->BlendTo(Snapshots, weights, CroassFadeDuration);
    }
    // Before the first state has begun there is nothing to stop. Later, the old sound must be
    // stopped and released here, because the assignment below overwrites the only handle to it.
    if (snapshot.IsValid()) {
        snapshot.Stop();
        snapshot.Release();
    }
    snapshot = CreateSound(AudioSnapshot());
    snapshot.Start();
}

void FxStopBgm::Toggle(bool) {
    if (pellorin::SceneEvent* stage = pellorin::SceneEvent::Current) {
        stage->StopBgm();
    }
}

void RedevAudioVolumeFade::Fields(FieldList& fields) {
    fields.Add("audioSource", audioSource).Add("duration", duration).Add("from", from).Add("to", to);
}

void RedevAudioVolumeFade::play() {
    SetEnabled(true);
    // Set here as well as in OnEnable, so that the fade also starts again when the component is
    // enabled already.
    _value = from;
}

void RedevAudioVolumeFade::Update(float dt) {
    _value = Smooth(_value, to, _velocity, duration, dt);
    audioSource->Volume = _value;
}

}  // namespace redev
