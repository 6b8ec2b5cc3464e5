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

// Plays short sounds by the path of their sound event. Each path is looked up only once while the program
// runs.
class Sfx {
public:
    // Throws host::UnknownSound if there is no such event.
    static SoundId CacheGuid(std::string_view path);
    // Most calls pass (0, 0) as the position. Such a sound is equally loud everywhere. The returned object
    // can stop the sound while it plays.
    static SoundInstance PlayOneShot(std::string_view path, Vec2 worldPosition);
    // Plays a sound that is heard everywhere. It fades out when the main layer of the graph no longer plays
    // the clip.
    static void PlayOnceAndBind(std::string_view path, AnimationGraphBase& graph, const Clip* clip);
    // Returns the mixer group for sources whose volume follows the player's setting. Returns null before the
    // game has begun, for example in tests.
    static std::shared_ptr<MixerGroup> Output();
};

}  // namespace pellorin

namespace redev {

// Each time that this item is toggled, on or off, it stops the music of the current stage.
class FxStopBgm : public FxItem {
public:
    void Toggle(bool onOff) override;
};

// A state of the game that changes how everything sounds. When it begins, the mixer fades to its `Snapshots`,
// and its sound event AudioSnapshot() replaces that of the previous state.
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

// Fades the volume of a sound source from `from` to `to`, and then keeps it there.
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
