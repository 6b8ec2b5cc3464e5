#pragma once

#include <unordered_map>
#include <vector>

#include "combat/damage_modules.h"
#include "components/fx_manager.h"
#include "framework/behaviour.h"
#include "host/sound/source.h"
#include "host/ui/graphics.h"

// Players hear one piece of music at a time: the one that started last. Code that starts music needn't know
// what plays already. Triggers, fights and pages pass a SoundSource to the BGMManager, which fades to it.
// Talks and scripts ask the stage for music (see SceneEvent). The old music continues silently, and is heard
// again when the new one ends.
namespace redev::quastel {

// Stores the volume that a source should have, because fades change its actual volume.
class AudioOriginalVolumeRecorder : public Component {
public:
    Ref<SoundSource> Source;
    float OriginalVolume = 1;

    void Fields(FieldList& fields) override;
    void Start() override;
    float Volume(float scale) const { return OriginalVolume * scale; }
    void UpdateVolume(float scale) { Source->Volume = Volume(scale); }
    void PlayIfNotPlaying();
};

// Finds the AudioOriginalVolumeRecorder of a source. Only one such dictionary exists at a time.
class VolumeRecorderDic : public Component {
public:
    std::unordered_map<Ref<SoundSource>, Ref<AudioOriginalVolumeRecorder>> Dictionary;

    static VolumeRecorderDic* Instance();
    static VolumeRecorderDic& GetOrCreate();
    // Returns the source's recorder. If there is none, adds one that stores the current volume. Returns null
    // if there is no source or no dictionary.
    static AudioOriginalVolumeRecorder* GetOrAdd(SoundSource* source);
};

// Fades from one source to another, even while the game is paused. The old source continues silently, so that
// it is at the right place in the music when it is heard again.
class AudioCrossFading : public Component {
public:
    Ref<AudioOriginalVolumeRecorder> From, To;
    host::Curve Curve;  // x: seconds; y: the new source's volume, from 0 to 1
    float TimeCounter = 0, Duration = 1;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Begin(); }
    void Update(float dt) override;
    void Execute();
    void End();  // finishes the fade at once

private:
    void Begin();
};

class BGMManager : public Component {
public:
    static constexpr const char* PlayerMusicVolumeControl = "PlayerMusicVolumeControl";
    static constexpr const char* PlayerSoundVolumeControl = "PlayerSoundVolumeControl";
    static constexpr const char* MasterBus = "bus:/Master/SoundFx";
    static constexpr const char* MasterBusMusic = "bus:/Master/Music";

    std::shared_ptr<MixerGroup> AudioMixerGroup;
    bool DebugLog = false;
    Ref<SoundSource> Current;
    Ref<redev::quastel::AudioCrossFading> AudioCrossFading;

    // Returns null if no scene has a BGMManager.
    static BGMManager* Instance();

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    // Fades to `source`. If `source` is null, fades to the stage's own music, if there is any. The curve
    // rises from 0 to 1, and its length is the duration of the fade in seconds.
    void Fade(SoundSource* source, const Curve& curve);
    // Pauses or continues the current source. Call it with true when the stage's music replaces the source
    // for a while, and with false when that music ends.
    void Rest(bool rests, float seconds);
    void Setup(SoundSource* source);

    // The volumes that the player has chosen in the settings, from 0 to 100. The setters change the volume at
    // once, but don't save it.
    static int BGMUserVolume();
    static int SFXUserVolume();
    static void SetBGMUserVolume(int value);
    static void SetSFXUserVolume(int value);

private:
    SoundSource* Heard(SoundSource* source) const { return source == _resting ? nullptr : source; }
    void CrossFade(SoundSource* from, SoundSource* to, const Curve& curve);

    // the source that is silent at the moment, because music of the stage replaces it
    Ref<SoundSource> _resting;
};

// Starts its music as soon as a BGMManager exists.
class BGM : public Component {
public:
    Ref<SoundSource> AudioSource;
    void Fields(FieldList& fields) override { fields.Add("AudioSource", AudioSource); }
    void Update(float dt) override;
};

// Data that several triggers of one area share, so that the music doesn't change each time that the hero
// walks back and forth.
struct BGMGroup {
    Ref<SoundSource> Current;
    bool TriggerToOverrideImmediately = true;  // false: the triggers of this group have no effect
    float TriggerCooldown = 0;  // seconds after a change of music in which the triggers have no effect
    float TriggerCooldownCounter = 0;
};

// Updates all groups (BGMGroup) of its scene. There is only one such component.
class GroupCounterUpdater : public Component {
public:
    std::vector<std::shared_ptr<BGMGroup>> BGMGroups;

    static GroupCounterUpdater* Instance();
    // Resets all cooldowns, so that a new area's triggers can change the music at once.
    static void Clear();
    void Fields(FieldList& fields) override { fields.Add("BGMGroups", BGMGroups); }
    void Start() override;
    void Update(float dt) override;
};

// Changes the music when the hero enters its trigger.
class HeroTriggerToChangeBGM : public Component {
public:
    Ref<SoundSource> BGM;
    std::shared_ptr<BGMGroup> Group;
    Curve CrossfadeDuration = Curve::EaseInOut(0, 0, 3, 1);
    bool DebugLog = false;

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override;
};

class OnEnableToChangeBGM : public Component {
public:
    Ref<SoundSource> BGM;
    std::shared_ptr<BGMGroup> Group;
    AnimationCurvePack CurvePack;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
};

// Starts the battle's music when the sum of the damage by hits reaches 15. The sum falls by one each second.
class DamageModuleBGMChanger : public WatchingDamageModule {
public:
    std::shared_ptr<BGMGroup> BattleBGM;
    AnimationCurvePack Curve;

    void Fields(FieldList& fields) override;
    DamageTypes Calculate(DamageTypes input) override;
    void Update(float dt) override;

private:
    float _damageSum = 0;
};

// Raises the volume of a source gradually, along a curve.
class AudioVolumeCurveUpdater : public Component {
public:
    Ref<redev::quastel::AudioOriginalVolumeRecorder> AudioOriginalVolumeRecorder;
    host::Curve Curve = host::Curve::EaseInOut(0, 0, 1, 1);
    float TimeCounter = 0, Duration = 1;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
};

// A source of battle music, and the component that stores the source's usual volume.
class BattleBGM : public Component {
public:
    Ref<SoundSource> AudioSource;
    Ref<redev::quastel::AudioOriginalVolumeRecorder> AudioOriginalVolumeRecorder;

    void Fields(FieldList& fields) override;
};

// Which battle music plays: it depends on whether the hero is in a cave.
enum class BattleBGMManagerIndex { Normal, InCave };

class BattleBGMManager : public Component {
public:
    std::vector<Ref<SoundSource>> Audios;
    BattleBGMManagerIndex Index = BattleBGMManagerIndex::Normal;

    static BattleBGMManager* Instance();
    void Fields(FieldList& fields) override;
    SoundSource* Current() const;
};

class BattleBGMManagerTrigger : public Component {
public:
    BattleBGMManagerIndex Index = BattleBGMManagerIndex::Normal;
    void Fields(FieldList& fields) override { fields.Add("Index", Index); }
    void OnTriggerEnter(Collider& other) override;
};

// Shows the name of each piece of music when it plays for the first time. Only for developers in debug mode.
class BGMDisplayer : public Component {
public:
    Ref<host::Text> Text;
    Ref<FxManager> FxChange;

    void Fields(FieldList& fields) override { fields.Add("Text", Text).Add("FxChange", FxChange); }
    void Update(float dt) override;

private:
    std::string _lastClip;
};

}  // namespace redev::quastel
