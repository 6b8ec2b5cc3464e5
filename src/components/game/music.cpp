/*
 * Decides which music is heard and fades between sources. Requests from triggers, enabled objects,
 * damage and BGM components end in BGMManager::Fade, which remembers the source in Current and
 * lets CrossFade restart the one AudioCrossFading component. That component then changes the
 * volumes in its own Update, through one AudioOriginalVolumeRecorder per source. BGMManager::Start
 * creates the VolumeRecorderDic; while there is none, GetOrAdd returns null and a fade has no
 * source to work on. In parallel, BGMManager::Update turns the separate tune volume down and up.
 */
#include "components/game/music.h"

#include <set>

#include "dialogue/talking_ui_manager.h"
#include "engine/asset_manager.h"
#include "engine/settings.h"
#include "framework/game_side.h"
#include "framework/hierarchy.h"
#include "host/base/log.h"
#include "host/base/smooth.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/sound/handover.h"
#include "progress/game_manager.h"
#include "scene/scene_event.h"

namespace redev::quastel {
namespace {

constexpr float kLowestVolume = -80;  // decibels

// Maps a user volume linearly to decibels for the mixer: 100 gives 0, 50 gives -40 and 0 gives
// -80. Larger values stay at 0 and negative ones at -80. The bus gets the plain share, for example
// 0.5 for 50, even if there is no mixer yet.
void Apply(int volume, const char* parameter, const char* bus) {
    float share = static_cast<float>(volume) / 100;
    pellorin::AssetManager* assets = pellorin::AssetManager::Instance;
    if (assets && assets->AudioMixer) {
        assets->AudioMixer->SetVolume(
            parameter, share < 0 ? kLowestVolume : kLowestVolume * (1 - std::min(share, 1.0f)));
    }
    SetBusVolume(bus, share);
}

}  // namespace

// --- Intended volumes ---

void AudioOriginalVolumeRecorder::Fields(FieldList& fields) {
    fields.Add("Source", Source).Add("OriginalVolume", OriginalVolume);
}

void AudioOriginalVolumeRecorder::Start() {
    // Once registered, this recorder is the one that GetOrAdd returns, so its own OriginalVolume
    // counts and not the volume that the source happens to have at the first fade.
    VolumeRecorderDic::GetOrCreate().Dictionary[Source] = *this;
}

void AudioOriginalVolumeRecorder::PlayIfNotPlaying() {
    if (!Source->IsPlaying()) {
        Source->Play();
        // The music continues where it last stopped, for example before the hero went through a door or died.
        Source->SetTime(ResumePosition(Source->Clip));
    }
}

VolumeRecorderDic* VolumeRecorderDic::Instance() {
    return FindOnce<VolumeRecorderDic>().Get();
}

VolumeRecorderDic& VolumeRecorderDic::GetOrCreate() {
    VolumeRecorderDic* found = Instance();
    return found ? *found : CreateObject("VolumeRecorderDic").Add<VolumeRecorderDic>();
}

AudioOriginalVolumeRecorder* VolumeRecorderDic::GetOrAdd(SoundSource* source) {
    VolumeRecorderDic* known = Instance();
    if (!source || !known) {
        return nullptr;
    }
    // The lookup adds an empty entry for an unknown source, which is filled below. An entry whose
    // recorder has become null is filled again in the same way.
    Ref<AudioOriginalVolumeRecorder>& recorder = known->Dictionary[*source];
    if (!recorder) {
        auto& added = source->Owner().Add<AudioOriginalVolumeRecorder>();
        added.Source = source;
        // The volume at this first request becomes the reference for later fades, so the source
        // must not be turned down already.
        added.OriginalVolume = source->Volume;
        recorder = added;
    }
    return recorder.Get();
}

// --- Cross-fading ---

void AudioCrossFading::Fields(FieldList& fields) {
    fields.Add("From", From).Add("To", To).Add("Curve", Curve).Add("Duration", Duration);
}

void AudioCrossFading::Execute() {
    SetEnabled(true);
    Begin();
}

void AudioCrossFading::Begin() {
    // CrossFade takes a counter of 0 in an enabled component as the sign that the fade started in
    // this frame.
    TimeCounter = 0;
    if (To) {
        To->UpdateVolume(Curve.At(0));  // otherwise a new source would play at full volume for one frame
        To->PlayIfNotPlaying();
    }
}

void AudioCrossFading::Update(float) {
    TimeCounter += Time().UnscaledDelta;
    // One curve value drives both sources: at 0.25, To gets the share 0.25 and From at most 0.75.
    float share = Curve.At(TimeCounter);
    // The source that fades out may have been quieter than its normal volume when the fade started. Without
    // this check it would get louder first.
    if (From && From->Source && From->Source->Volume > From->Volume(1 - share)) {
        From->UpdateVolume(1 - share);
    }
    if (To && To->Source) {
        To->UpdateVolume(share);
    }
    if (TimeCounter > Duration) {
        End();
    }
}

// Sets the exact final volumes, because the last Update may have gone past the end of the curve.
// CrossFade also calls this to cut a running fade short.
void AudioCrossFading::End() {
    if (From && From->Source) {
        From->Source->Volume = 0;
    }
    if (To && To->Source) {
        To->UpdateVolume(1);
    }
    SetEnabled(false);
}

// --- The manager ---

BGMManager* BGMManager::Instance() {
    return FindOnce<BGMManager>().Get();
}

void BGMManager::Fields(FieldList& fields) {
    fields.Add("AudioMixerGroup", AudioMixerGroup).Add("DebugLog", DebugLog);
    fields.Add("AudioCrossFading", AudioCrossFading);
}

void BGMManager::Start() {
    pellorin::AssetManager* assets = pellorin::AssetManager::Instance;
    if (!assets || !assets->AudioMixer) {
        // Without a mixer this manager leaves before it registers itself, so Instance() doesn't
        // change to it.
        Destroy(this);
        return;
    }
    // this manager, which belongs to the new scene, replaces the old scene's manager
    FindOnce<BGMManager>() = *this;
    // Passing the saved values through the setters brings them to the mixer and the buses of the
    // new scene.
    SetBGMUserVolume(BGMUserVolume());
    SetSFXUserVolume(SFXUserVolume());
    VolumeRecorderDic::GetOrCreate();
}

void BGMManager::Setup(SoundSource* source) {
    if (source) {
        source->Loop = true;
        source->Output = AudioMixerGroup;
        source->FromPlace = false;
    }
}

void BGMManager::Fade(SoundSource* source, const Curve& curve) {
    if (DebugLog) {
        LogMessage("Call Fade", source ? source->Owner().Path() : "");
    }
    // Compares clips, not sources: another object with the same clip doesn't restart the music,
    // and Current keeps the old source.
    if (Current && source && Current->Clip == source->Clip) {
        LogWarning("Current.clip==source.clip, returned.", source->Owner().Path());
        return;
    }
    Setup(Current.Get());
    Setup(source);
    CrossFade(Heard(Current.Get()), Heard(source), curve);
    Current = source;
    if (!source) {
        _resting = nullptr;  // otherwise the paused source would stay silent when it is played again later
    }
}

void BGMManager::Rest(bool rests, float seconds) {
    // The same source is asked about before and after _resting changes. The two answers are what
    // was heard until now and what is to be heard next; if they are equal, CrossFade does nothing.
    SoundSource* before = Heard(Current.Get());
    _resting = rests ? Current : nullptr;
    CrossFade(before, Heard(Current.Get()), Curve::EaseInOut(0, 0, seconds, 1));
    if (rests) {
        SetTuneVolume(1);  // the stage's music, which `Current` has silenced, starts at full volume
    }
}

// Either side may be null, which means silence on that side. There is only one fading component,
// so a fade that still runs is ended before the new pair is set.
void BGMManager::CrossFade(SoundSource* from, SoundSource* to, const Curve& curve) {
    if (from == to) {
        return;
    }
    redev::quastel::AudioCrossFading& fading = *AudioCrossFading;
    // For example, Fade(nullptr) while A plays, followed by Fade(B) in the same frame, becomes one
    // fade from A to B.
    if (!from && fading.Enabled() && fading.TimeCounter == 0 && fading.From) {
        // Another call in this frame has just started to fade out a source. Players still hear that source,
        // so the new fade starts from it.
        from = fading.From->Source.Get();
    }
    // Must be read before End, which changes both sources of the running fade. If a fade from A to
    // B is cut short when B has reached 0.3, End would raise B to its full volume; with the stored
    // value, B leaves from 0.3.
    const float heard = from ? from->Volume : 0;
    fading.End();
    if (from) {
        // End has set this volume to 0, but the new fade must start at the volume that players heard
        from->Volume = heard;
    }
    fading.From = VolumeRecorderDic::GetOrAdd(from);
    fading.To = VolumeRecorderDic::GetOrAdd(to);
    fading.Curve = curve;
    // A curve brings its own length. With an empty curve, the duration of the previous fade stays
    // in force.
    fading.Duration = curve.Empty() ? fading.Duration : curve.End();
    fading.Execute();
}

// While a source of this manager plays, fades out the music of the stage or of a spell card. Afterwards fades
// that music in again. Both fades continue while the game is paused.
void BGMManager::Update(float) {
    constexpr float kFadeInTime = 1;  // seconds
    const bool covers = Heard(Current.Get());
    const float seconds = covers ? AudioCrossFading->Duration : kFadeInTime;
    // The step is a share of the whole range, so the tune needs the full duration from 1 to 0.
    // With a duration of 2 seconds, a frame of 0.02 seconds lowers it by 0.01.
    SetTuneVolume(MoveTowards(TuneVolume(), covers ? 0 : 1, Time().UnscaledDelta / seconds));
}

int BGMManager::BGMUserVolume() {
    return SaveUniversal::Current.BGMVolume;
}
int BGMManager::SFXUserVolume() {
    return SaveUniversal::Current.SFXVolume;
}

void BGMManager::SetBGMUserVolume(int value) {
    Apply(value, PlayerMusicVolumeControl, MasterBusMusic);
    SaveUniversal::Current.BGMVolume = value;
}

void BGMManager::SetSFXUserVolume(int value) {
    Apply(value, PlayerSoundVolumeControl, MasterBus);
    SaveUniversal::Current.SFXVolume = value;
}

// --- Components that ask for music ---

void BGM::Update(float) {
    // Tries again in each frame until a manager exists, then switches itself off, so that it asks
    // only once.
    if (BGMManager* manager = BGMManager::Instance()) {
        // As the source already plays when the fade begins, PlayIfNotPlaying won't set its
        // position a second time.
        AudioSource->Play();
        // The music continues where it last stopped, for example before the hero went through a door.
        AudioSource->SetTime(ResumePosition(AudioSource->Clip));
        manager->Fade(AudioSource.Get(), Curve::EaseInOut(0, 0, 1, 1));
        SetEnabled(false);
    }
}

GroupCounterUpdater* GroupCounterUpdater::Instance() {
    return FindOnce<GroupCounterUpdater>().Get();
}

void GroupCounterUpdater::Clear() {
    if (GroupCounterUpdater* updater = Instance()) {
        for (auto& group : updater->BGMGroups) {
            group->TriggerCooldownCounter = 0;
        }
    }
}

void GroupCounterUpdater::Start() {
    // A second updater would lower the counters twice per frame and so halve the cooldowns.
    if (Instance() != this) {
        Destroy(this);
    }
}

void GroupCounterUpdater::Update(float dt) {
    for (auto& group : BGMGroups) {
        // The counter may run far below 0; the triggers only ask whether it is at most 0.
        group->TriggerCooldownCounter -= dt;
    }
}

void HeroTriggerToChangeBGM::Fields(FieldList& fields) {
    fields.Add("BGM", BGM).Add("Group", Group).Add("CrossfadeDuration", CrossfadeDuration);
    fields.Add("DebugLog", DebugLog);
}

void HeroTriggerToChangeBGM::OnTriggerEnter(Collider& other) {
    if (DebugLog) {
        LogMessage("entered by " + other.Owner().Name(), Owner().Path());
    }
    BGMManager* manager = BGMManager::Instance();
    IHero* hero = IHero::Instance.Get();
    if (!hero || hero->Trigger() != &other || (manager && manager->Current == BGM)) {
        return;
    }
    if (DebugLog && Group && Group->TriggerCooldownCounter > 0) {
        LogWarning("counter>0, this BGM group is in coolown.", Owner().Path());
    }
    // Without a group, the change is always allowed. The cooldown belongs to the group, not to the
    // trigger: with a TriggerCooldown of 5, a change by one trigger blocks the group's other
    // triggers too, until the updater has counted the 5 seconds down.
    bool allowed = !Group || (Group->TriggerToOverrideImmediately && Group->Current != BGM &&
                              Group->TriggerCooldownCounter <= 0);
    if (!allowed || !manager) {
        return;
    }
    manager->Fade(BGM.Get(), CrossfadeDuration);
    if (Group) {
        Group->TriggerCooldownCounter = Group->TriggerCooldown;
        Group->Current = BGM;
    }
    if (TalkingUIManager* talk = TalkingUIManager::Instance.Get()) {
        talk->StopSfx();
    }
}

void OnEnableToChangeBGM::Fields(FieldList& fields) {
    fields.Add("BGM", BGM).Add("Group", Group).Add("CurvePack", CurvePack);
}

void OnEnableToChangeBGM::OnEnable() {
    if (BGMManager* manager = BGMManager::Instance()) {
        manager->Fade(BGM.Get(), CurvePack.Output);
    }
    if (Group) {
        // This component ignores the group's cooldown, but records its music, so that a trigger of
        // the group with the same BGM doesn't ask for it again.
        Group->Current = BGM;
    }
    if (pellorin::SceneEvent* stage = pellorin::SceneEvent::Current) {
        stage->StopBgm();
    }
}

void DamageModuleBGMChanger::Fields(FieldList& fields) {
    fields.Add("BattleBGM", BattleBGM).Add("Curve", Curve);
}

// Only listens to the damage and returns it unchanged. The sum of recent damage decides, so
// several small hits can start the battle music as well as one large hit.
DamageTypes DamageModuleBGMChanger::Calculate(DamageTypes input) {
    constexpr float kDamageThreshold = 15;
    float damage = input.Sum();
    _damageSum += damage;
    BGMManager* manager = BGMManager::Instance();
    SoundSource* music = BattleBGM ? BattleBGM->Current.Get() : nullptr;
    // The check for damage above 0 matters while the sum is still high: a hit without damage must
    // not bring the battle music back.
    if (damage > 0 && _damageSum >= kDamageThreshold && manager && music && manager->Current.Get() != music) {
        manager->Fade(music, Curve.Output);
        SetEnabled(true);
    }
    return input;
}

void DamageModuleBGMChanger::Update(float dt) {
    // While enabled, the sum loses one point per second. Hits of 10 and 8 that are two seconds
    // apart reach 10 - 2 + 8 = 16, which passes the threshold of 15; six seconds apart they only
    // reach 12.
    if (_damageSum > 0) {
        _damageSum -= dt;
    }
}

void AudioVolumeCurveUpdater::Fields(FieldList& fields) {
    fields.Add("AudioOriginalVolumeRecorder", AudioOriginalVolumeRecorder);
    fields.Add("Curve", Curve).Add("Duration", Duration);
}

void AudioVolumeCurveUpdater::OnEnable() {
    TimeCounter = 0;
    // The curve's length replaces the Duration field, which only counts if the curve is empty.
    Duration = Curve.Empty() ? Duration : Curve.End();
}

void AudioVolumeCurveUpdater::Update(float dt) {
    TimeCounter += dt;
    AudioOriginalVolumeRecorder->UpdateVolume(Curve.At(TimeCounter));
    // The volume is set before this check, so the step that reaches the end still applies the
    // curve. Enabling the component again starts it from 0.
    SetEnabled(TimeCounter < Duration);
}

// --- Music of battles ---

void BattleBGM::Fields(FieldList& fields) {
    fields.Add("AudioSource", AudioSource).Add("AudioOriginalVolumeRecorder", AudioOriginalVolumeRecorder);
}

BattleBGMManager* BattleBGMManager::Instance() {
    return FindOnce<BattleBGMManager>().Get();
}

void BattleBGMManager::Fields(FieldList& fields) {
    fields.Add("Audios", Audios).Add("Index", Index);
}

SoundSource* BattleBGMManager::Current() const {
    // A negative Index turns into a huge number here, so the single comparison below rejects it
    // too.
    auto index = static_cast<size_t>(Index);
    return index < Audios.size() ? Audios[index].Get() : nullptr;
}

void BattleBGMManagerTrigger::OnTriggerEnter(Collider&) {
    if (BattleBGMManager* manager = BattleBGMManager::Instance()) {
        // Only selects the entry that Current() returns from now on; no fade starts here.
        manager->Index = Index;
    }
}

void BGMDisplayer::Update(float) {
    // Shared by all displayers and kept across scenes, so each clip is announced once per run of
    // the program.
    static std::set<std::string> announced;
    BGMManager* manager = BGMManager::Instance();
    if (!QSManager::Instance || !QSManager::Instance->DebugMode || !manager) {
        return;
    }
    std::string clip = manager->Current ? manager->Current->Clip : "";
    // The comparison comes first, so an unchanged clip never reaches the set. Silence counts as a
    // clip with an empty name, for which nothing is shown.
    if (clip == _lastClip || !announced.insert(clip).second) {
        return;
    }
    if (!clip.empty()) {
        Text->Words = clip;
        FxChange->Toggle(true);
    }
    _lastClip = clip;
}

}  // namespace redev::quastel
