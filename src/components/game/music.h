#pragma once

#include <unordered_map>
#include <vector>

#include "combat/damage_modules.h"
#include "components/fx_manager.h"
#include "framework/behaviour.h"
#include "host/sound/source.h"
#include "host/ui/graphics.h"

// One piece is heard at a time: the one that began last. Code that begins one needn't know what plays.
// Triggers, fights and pages ask the manager for a plain source, and it glides there; talks and scripts ask
// the stage for a piece (see SceneEvent). The music that they cover goes on unheard, and comes back.
namespace redev::quastel {

// Knows how loud a source is meant to be, whatever fades do to it.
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

// One a scene: the recorder of each source.
class VolumeRecorderDic : public Component {
public:
    std::unordered_map<Ref<SoundSource>, Ref<AudioOriginalVolumeRecorder>> Dictionary;

    static VolumeRecorderDic* Instance();
    static VolumeRecorderDic& GetOrCreate();
    // Records the source's present volume if it is new. None without a source or a dictionary.
    static AudioOriginalVolumeRecorder* GetOrAdd(SoundSource* source);
};

// Glides from one music to the other, in pauses too. The one that has gone plays on unheard, so that it can
// come back to where it is.
class AudioCrossFading : public Component {
public:
    Ref<AudioOriginalVolumeRecorder> From, To;
    host::Curve Curve;  // the share of the new one, over seconds
    float TimeCounter = 0, Duration = 1;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Begin(); }
    void Update(float dt) override;
    void Execute();
    void End();  // at once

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

    // None where the scenes have none.
    static BGMManager* Instance();

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    // The source becomes the music; with none the stage's own is heard, if it has one. The curve leads from 0
    // to 1 over its seconds.
    void Fade(SoundSource* source, const Curve& curve);
    // The stage has begun a piece that lies over the present source, or is back at its own.
    void Rest(bool rests, float seconds);
    void Setup(SoundSource* source);

    // The player's volumes, 0 to 100. They live in the settings; writing one applies it, saving is the
    // caller's part.
    static int BGMUserVolume();
    static int SFXUserVolume();
    static void SetBGMUserVolume(int value);
    static void SetSFXUserVolume(int value);

private:
    SoundSource* Heard(SoundSource* source) const { return source == _resting ? nullptr : source; }
    void Glide(SoundSource* from, SoundSource* to, const Curve& curve);

    Ref<SoundSource> _resting;  // below a piece of the stage
};

// Starts its music as soon as there is a manager.
class BGM : public Component {
public:
    Ref<SoundSource> AudioSource;
    void Fields(FieldList& fields) override { fields.Add("AudioSource", AudioSource); }
    void Update(float dt) override;
};

// State that the triggers of one area share, so that the music doesn't change at each step to and fro.
struct BGMGroup {
    Ref<SoundSource> Current;
    bool TriggerToOverrideImmediately = true;  // else its triggers change nothing
    float TriggerCooldown = 0;                 // seconds after a change
    float TriggerCooldownCounter = 0;
};

// Steps the groups of its scene; only one does.
class GroupCounterUpdater : public Component {
public:
    std::vector<std::shared_ptr<BGMGroup>> BGMGroups;

    static GroupCounterUpdater* Instance();
    // A new area's triggers may change the music at once.
    static void Clear();
    void Fields(FieldList& fields) override { fields.Add("BGMGroups", BGMGroups); }
    void Start() override;
    void Update(float dt) override;
};

// Changes the music when the hero comes in.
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

// Asks for the battle's music when 15 points of damage come together; a point is forgotten each second.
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

// A tune for fights, and how loud it is meant to be.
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

// Announces each tune once a run, for developers in debug mode.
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
