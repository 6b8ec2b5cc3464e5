#pragma once

#include <string_view>

#include "components/fx_manager.h"
#include "framework/state_machines.h"
#include "host/animation/clip.h"
#include "host/sound/mixer.h"
#include "host/sound/sound.h"
#include "host/sound/source.h"

namespace pellorin {

class AnimationGraphBase;
class SceneData;

// Plays short sounds by the path of their event. A path is resolved once for the whole run.
class Sfx {
public:
    // Throws host::UnknownSound where there is no such event.
    static SoundId CacheGuid(std::string_view path);
    // Most sounds are played at the origin, which means everywhere. The answer may be stopped while it plays.
    static SoundInstance PlayOneShot(std::string_view path, Vec2 worldPosition);
    // Everywhere; it fades out when the clip leaves the graph's main layer.
    static void PlayOnceAndBind(std::string_view path, AnimationGraphBase& graph, const Clip* clip);
    // The output for sources, whose volume the player's setting then turns. None before the game has begun,
    // as in tests.
    static std::shared_ptr<MixerGroup> Output();
};

}  // namespace pellorin

namespace redev {

// Stops the music of the current stage whenever its group toggles.
class FxStopBgm : public FxItem {
public:
    void Toggle(bool onOff) override;
};

// A state that gives the whole game another sound: as it begins, the mixer glides to its snapshots, and the
// one running snapshot of events is replaced by its own.
class AudioMixerSnapshotsSnapshos : public State {
public:
    static constexpr const char* SnapshotNormal = "snapshot:/Normal";

    std::shared_ptr<Mixer> audioMixer;
    std::vector<std::string> Snapshots;
    std::vector<float> weights{1};
    float CroassFadeDuration = 0;  // seconds

    void Fields(FieldList& fields) override;
    void OnEnable() override { Execute(); }
    virtual void Execute();
    virtual std::string_view AudioSnapshot() const { return SnapshotNormal; }

private:
    static SoundInstance snapshot;
};

// Eases a source's volume to its target and holds it there.
class RedevAudioVolumeFade : public Component {
public:
    Ref<SoundSource> audioSource;
    float duration = 1, from = 0, to = 1;

    void Fields(FieldList& fields) override;
    void OnEnable() override { _value = from; }
    void Update(float dt) override;
    void play();

private:
    float _value = 0, _velocity = 0;
};

}  // namespace redev
