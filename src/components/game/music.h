#pragma once

#include <unordered_map>
#include <vector>

#include "combat/damage_modules.h"
#include "components/fx_manager.h"
#include "framework/behaviour.h"
#include "host/sound/source.h"
#include "host/ui/graphics.h"

// One piece is heard at a time: the one that began last. Code that starts a piece needn't know what plays.
// Triggers, fights and pages pass a SoundSource to the BGMManager, which fades to it; talks and scripts ask
// the stage for a piece (see SceneEvent). The music that they replace continues silently, and comes back.
namespace redev::quastel {

// Remembers the volume that a source should have, because fades change its actual volume.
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

// Finds the recorder of each source. There is one dictionary per scene.
class VolumeRecorderDic : public Component {
public:
    std::unordered_map<Ref<SoundSource>, Ref<AudioOriginalVolumeRecorder>> Dictionary;

    static VolumeRecorderDic* Instance();
    static VolumeRecorderDic& GetOrCreate();
    // Returns the source's recorder. If it has none, adds one that remembers the current volume. Returns null
    // without a source or a dictionary.
    static AudioOriginalVolumeRecorder* GetOrAdd(SoundSource* source);
};

// Fades from one source to another, in pauses too. The old one continues silently, so that it can come back
// in the right place.
class AudioCrossFading : public Component {
public:
    Ref<AudioOriginalVolumeRecorder> From, To;
    host::Curve Curve;  // the new source's fraction of the volume, over seconds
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

    // Returns null if the scenes have none.
    static BGMManager* Instance();

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    // Makes `source` the current music. If it is null, the stage's own music is heard, if there is one. The
    // curve goes from 0 to 1 over the seconds of the fade.
    void Fade(SoundSource* source, const Curve& curve);
    // Call it with true when a piece of the stage replaces the current source for a while, and with false
    // when the source comes back.
    void Rest(bool rests, float seconds);
    void Setup(SoundSource* source);

    // The player's volumes, from 0 to 100. They are stored in the settings; setting one applies it, but the
    // caller has to save it.
    static int BGMUserVolume();
    static int SFXUserVolume();
    static void SetBGMUserVolume(int value);
    static void SetSFXUserVolume(int value);

private:
    SoundSource* Heard(SoundSource* source) const { return source == _resting ? nullptr : source; }
    void Glide(SoundSource* from, SoundSource* to, const Curve& curve);

    Ref<SoundSource> _resting;  // not heard at the moment, because a piece of the stage plays instead
};

// Starts its music as soon as there is a manager.
class BGM : public Component {
public:
    Ref<SoundSource> AudioSource;
    void Fields(FieldList& fields) override { fields.Add("AudioSource", AudioSource); }
    void Update(float dt) override;
};

// State that the triggers of one area share, so that the music doesn't change with each step back and forth.
struct BGMGroup {
    Ref<SoundSource> Current;
    bool TriggerToOverrideImmediately = true;  // false: the triggers of this group have no effect
    float TriggerCooldown = 0;                 // seconds after a change in which the triggers have no effect
    float TriggerCooldownCounter = 0;
};

// Updates the groups of its scene; there is only one.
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

// Starts the battle's music once the hits add up to 15 points of damage. The sum falls by one point each
// second.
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

// Raises a source's volume along a curve.
class AudioVolumeCurveUpdater : public Component {
public:
    Ref<redev::quastel::AudioOriginalVolumeRecorder> AudioOriginalVolumeRecorder;
    host::Curve Curve = host::Curve::EaseInOut(0, 0, 1, 1);
    float TimeCounter = 0, Duration = 1;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
};

// A tune for fights, with its intended volume.
class BattleBGM : public Component {
public:
    Ref<SoundSource> AudioSource;
    Ref<redev::quastel::AudioOriginalVolumeRecorder> AudioOriginalVolumeRecorder;

    void Fields(FieldList& fields) override;
};

// The battle's tune for the place where the hero is.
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

// Shows the name of each tune once in a run, for developers in debug mode.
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
