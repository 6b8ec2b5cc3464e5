/*
 * Keeps a list of running sounds, moves them through time each frame and turns them into voices
 * for the mixer. Callers hold SoundInstance handles, which are looked up in the list on each call,
 * so a handle whose sound is gone has no effect. In each frame, Step updates places and volumes,
 * Show builds the voices, and only then do the sounds advance, because a sound that ends copies
 * its voice from that list to fade it out. Sound sources in the scene keep their own clock but
 * share this path. Sounds created before StartSound are lost, because it clears the shared state.
 */
#include "host/sound/sound.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <functional>

#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/sound/bus_group.h"
#include "host/sound/instruments.h"
#include "host/sound/score.h"
#include "host/sound/sound_state.h"
#include "host/sound/source.h"

namespace host {
namespace {

constexpr std::string_view kEventPrefix = "event:/", kSnapshotPrefix = "snapshot:/";
constexpr std::string_view kUnderWater = "snapshot:/UnderWater";

constexpr float kEffectFade = 0.25f;  // seconds in which a short sound fades out
// Seconds for which the copied voice of a sound that reached its end stays in `Tails`.
constexpr float kTailTime = 0.3f;

// seconds for which the position of music that has stopped is remembered
constexpr double kTuneMemoryTime = 300;
constexpr float kMusicianFadeTime = 2;  // seconds in which musicians who join reach their full volume
constexpr float kEbbTime = 1;           // seconds in which music fades from full volume to silence

constexpr int kMaxSameSounds = 4;  // greatest number of equal sounds at a time; more would only be noise
// seconds; of two equal sounds that start closer together, only the first is heard
constexpr float kMinSameSoundInterval = 0.03f;
// An equal sound that began earlier only prevents the new sound if its volume is at least this fraction of
// the new one's.
constexpr float kReplaceThreshold = 0.5f;

// seconds without music until the wind begins, and until it has its full volume
constexpr float kStillAirDelay = 1.2f, kStillAirFadeTime = 1.5f;
// Music at or below this volume counts as silence when the wind is faded in.
constexpr float kMinTuneVolume = 0.05f;

// Distances from the listener in units. Up to kFullVolumeDistance a sound has its full volume. At
// kFullVolumeDistance + kHalfVolumeDistance it has half its volume. A sound that is kFullPanDistance to the
// side would only be heard on that side, if kMaxPan didn't prevent this.
constexpr float kFullVolumeDistance = 7, kHalfVolumeDistance = 9, kFullPanDistance = 14;
// The ear that is turned away still gets 0.4 of the volume.
constexpr float kMaxPan = 0.6f;
constexpr float kMinVolume = 0.001f;

struct Bus {
    std::string_view Path;
    float Volume = 1;
    std::shared_ptr<MixerGroup> Group = nullptr;  // the mixer group whose volume the bus follows

    // A joined group replaces the bus's own volume and isn't multiplied with it, so the gain then
    // no longer depends on SetBusVolume.
    float Gain() const { return Group ? Group->Gain() : Volume; }
};
Bus master{"bus:/Master"}, music{"bus:/Master/Music"}, effects{"bus:/Master/SoundFx"};

Bus* FindBus(std::string_view path) {
    for (Bus* bus : {&master, &music, &effects}) {
        if (bus->Path == path) {
            return bus;
        }
    }
    LogWarning(fmt::format("there is no sound bus \"{}\"", path));
    return nullptr;
}

// Together with std::equal_to<> this lets a map with std::string keys be searched by string_view,
// without building a string for each look-up.
struct TextHash : std::hash<std::string_view> {
    using is_transparent = void;
};

struct IdHash {
    size_t operator()(SoundId id) const { return id.High; }
};
// The pointers lead to the plans stored by PlanOf, which are never removed.
std::unordered_map<SoundId, const SoundPlan*, IdHash>& KnownIds() {
    static std::unordered_map<SoundId, const SoundPlan*, IdHash> ids;
    return ids;
}

// Each character is mixed into the result of those before it, so their order counts. FindSound
// calls this with two start values to get the two halves of an id. No other state goes in, so a
// path has the same id in each run.
uint64_t Mixed(std::string_view text, uint64_t state) {
    for (char c : text) {
        state = (state ^ static_cast<unsigned char>(c)) * 0x100000001b3ull;
        state ^= state >> 29;
    }
    return state;
}

void Check(std::string_view path) {
    if (!SoundExists(path)) {
        throw UnknownSound(path);
    }
}

// Returns true if the source repeats its clip. Some pieces of music are only played once, because their files
// say so. For these, `source.Loop` has no effect.
bool Loops(const SoundSource& source) {
    const SoundPlan& plan = PlanOf(source.Clip);
    return source.Loop && (plan.Loop || !plan.Piece);
}

bool IsSnapshot(const SoundPlan& plan) {
    return plan.Name.starts_with(kSnapshotPrefix);
}

// The key under which the position of music is remembered. Arrangements of one piece share a
// family, so one can go on where another left off.
std::string_view TuneOf(const SoundPlan& plan) {
    return plan.Piece ? plan.Piece->Family : plan.Name;
}

}  // namespace

SoundState& Sounds() {
    static SoundState state;
    return state;
}
std::unique_ptr<SoundOutput>& Output() {
    static std::unique_ptr<SoundOutput> output;
    return output;
}
// The first number is 1, because 0 marks a free entry or a missing voice. The counter is kept
// outside SoundState, so numbers don't repeat when StartSound clears the state, and an old handle
// can't match a new sound.
uint64_t NewSoundSerial() {
    static uint64_t last = 0;
    return ++last;
}

// A plan is made at the first request and then kept. References to elements of an unordered_map
// stay valid while it grows, so the plan's address can be stored, and comparing two addresses is
// enough to tell whether two sounds are equal.
const SoundPlan& PlanOf(std::string_view name) {
    static std::unordered_map<std::string, SoundPlan, TextHash, std::equal_to<>> plans;
    auto known = plans.find(name);
    return known != plans.end() ? known->second : plans.emplace(name, PlanSound(name)).first->second;
}

void StartSound() {
    Sounds() = {};
    // Resets both volumes in a new scene, because the code that had lowered them was unloaded with the last
    // scene.
    AddStep(Stage::Input, [present = Ref<Scene>()](float) mutable {
        // `present` is empty at first, so the first step resets the volumes too.
        if (!present) {
            present = ActiveScene();
            SetListenerVolume(1);
            Sounds().TuneVolume = 1;
        }
    });
    AddStep(Stage::After, [](float seconds) {
        Sounds().Step(seconds);
        RecordFrame(seconds);
    });
}

// --- Events by path ---

bool SoundExists(std::string_view path) {
    // Judges only the form of the path: one of the two prefixes with at least one character after
    // it.
    return (path.starts_with(kEventPrefix) && path.size() > kEventPrefix.size()) ||
           (path.starts_with(kSnapshotPrefix) && path.size() > kSnapshotPrefix.size());
}

SoundId FindSound(std::string_view path) {
    Check(path);
    SoundId id{Mixed(path, 0xcbf29ce484222325ull), Mixed(path, 0x9ae16a3b2f90404full)};
    KnownIds().emplace(id, &PlanOf(path));
    return id;
}

SoundInstance CreateSound(std::string_view path) {
    Check(path);
    return Sounds().Create(PlanOf(path));
}

// An id only works after FindSound has been called with its path, since a path can't be recovered
// from the hash.
SoundInstance CreateSound(SoundId id) {
    auto known = KnownIds().find(id);
    if (known == KnownIds().end()) {
        throw UnknownSound(fmt::format("{:016x}{:016x}", id.High, id.Low));
    }
    return Sounds().Create(*known->second);
}

// `Once` is set before Start, which reads it. Release comes after Start, because releasing a
// stopped sound frees its entry at once. The returned handle stays usable until the sound ends.
SoundInstance PlayOnce(std::string_view path, Vec2 place) {
    SoundInstance sound = CreateSound(path);
    sound.SetPlace(place);
    Sounds().Find(sound)->Once = true;
    sound.Start();
    sound.Release();
    return sound;
}

SoundInstance PlayOnce(std::string_view path, Object& at) {
    SoundInstance sound = PlayOnce(path);
    sound.Attach(at);
    return sound;
}

// --- One instance ---

bool SoundInstance::IsValid() const {
    return Sounds().Find(*this) != nullptr;
}

Playback SoundInstance::State() const {
    auto* playing = Sounds().Find(*this);
    return playing ? playing->State : Playback::Stopped;
}

void SoundInstance::Start() {
    if (auto* playing = Sounds().Find(*this)) {
        Sounds().Start(*playing);
    }
}

// Ends the sound without a fade: the next Show leaves it out. If it wasn't released, its entry is
// kept and it can be started again.
void SoundInstance::Stop() {
    if (auto* playing = Sounds().Find(*this)) {
        playing->State = Playback::Stopped;
        if (playing->Released) {
            playing->Serial = 0;
        }
    }
}

// Acts only on a playing sound, so a second call doesn't begin the fade anew. Advance stops the
// sound when `FadeLeft` has run out.
void SoundInstance::FadeOut() {
    auto* playing = Sounds().Find(*this);
    if (playing && playing->State == Playback::Playing) {
        playing->State = Playback::FadingOut;
        playing->FadeLeft = playing->Plan->IsMusic() ? kTuneFade : kEffectFade;
        // With `SwellLeft` at kTuneFade, Show multiplies the volume by 0. Advance only lowers it
        // while music is in the Playing state, so the sound stays silent for the whole fade.
        if (!playing->HasPlayed) {
            // The sound hasn't been heard yet. Without this it would begin at full volume, and only then fade
            // out.
            playing->SwellLeft = kTuneFade;
        }
    }
}

void SoundInstance::Release() {
    if (auto* playing = Sounds().Find(*this)) {
        playing->Released = true;
        if (playing->State == Playback::Stopped) {
            playing->Serial = 0;
        }
    }
}

float SoundInstance::Volume() const {
    auto* playing = Sounds().Find(*this);
    return playing ? playing->Volume : 0;
}

void SoundInstance::SetVolume(float volume) {
    if (auto* playing = Sounds().Find(*this)) {
        // Infinity and NaN become 0, as do negative values. There is no upper limit.
        playing->Volume = std::isfinite(volume) ? std::max(volume, 0.0f) : 0;
    }
}

void SoundInstance::SetParameter(std::string_view name, float value) {
    if (auto* playing = Sounds().Find(*this)) {
        for (auto& [known, old] : playing->Parameters) {
            if (known == name) {
                old = value;
                return;
            }
        }
        playing->Parameters.emplace_back(name, value);
    }
}

// Clearing `At` keeps Step from replacing the place with that of an object attached earlier.
void SoundInstance::SetPlace(Vec2 place) {
    if (auto* playing = Sounds().Find(*this)) {
        playing->Place = place;
        playing->At = nullptr;
    }
}

// The place is copied at once, because Start may measure the distance before the next Step. If the
// object disappears, the sound stays at its last place.
void SoundInstance::Attach(Object& object) {
    if (auto* playing = Sounds().Find(*this)) {
        playing->Place = object.Position().XY();
        playing->At = object;
    }
}

// --- Buses and the listener ---

void SetBusVolume(std::string_view path, float volume) {
    if (Bus* bus = FindBus(path)) {
        bus->Volume = volume;
    }
}

float BusVolume(std::string_view path) {
    Bus* bus = FindBus(path);
    return bus ? bus->Volume : 0;
}

void JoinBus(std::string_view path, std::shared_ptr<MixerGroup> group) {
    if (Bus* bus = FindBus(path)) {
        bus->Group = std::move(group);
    }
}

void SetListenerVolume(float volume) {
    Sounds().ListenerVolume = Clamp01(volume);
}
float ListenerVolume() {
    return Sounds().ListenerVolume;
}
void SetListenerPlace(Vec2 place) {
    Sounds().ListenerPlace = place;
}

// --- The frame ---

SoundState::Playing* SoundState::Find(const SoundInstance& instance) {
    // The low 16 bits of a serial number are the index in the list.
    const size_t index = instance._serial & 0xffff;
    // The whole serial number must match, so a handle to an earlier sound in the same entry finds
    // nothing. An empty handle needs its own test, because free entries also have the number 0.
    const bool there = instance._serial != 0 && index < All.size() && All[index].Serial == instance._serial;
    return there ? &All[index] : nullptr;
}

// Uses the first free entry, or adds one at the end. The new serial number joins a fresh number
// with the index: number 5 in entry 2 gives 5 * 65536 + 2 = 327682.
SoundInstance SoundState::Create(const SoundPlan& plan) {
    auto free =
        std::find_if(All.begin(), All.end(), [](const Playing& playing) { return playing.Serial == 0; });
    const auto index = static_cast<uint64_t>(free - All.begin());
    if (index > 0xffff) {
        throw std::runtime_error("65536 sounds were never released");
    }
    if (free == All.end()) {
        free = All.emplace(free);
    }
    // Gives all fields their defaults but keeps the memory of the parameter list for the next
    // sound.
    free->Parameters.clear();
    *free = Playing{.Parameters = std::move(free->Parameters)};
    free->Serial = NewSoundSerial() << 16 | index;
    free->Plan = &plan;
    return SoundInstance(free->Serial);
}

// Also restarts a sound that is already playing. With `Heard` empty, AddVoice gives it a new
// voice. Whether it stays silent is decided only here; a silent sound still advances and ends like
// the others.
void SoundState::Start(Playing& playing) {
    playing.State = Playback::Playing;
    playing.Elapsed = 0;
    playing.HasPlayed = false;
    playing.Heard = {};
    playing.Unheard = ShouldStaySilent(playing);
    if (playing.Plan->Loop && !playing.Plan->IsMusic() && !playing.Once) {
        ContinueFadingSound(playing);
    }
}

// Continues the same sound if it is still fading out. Otherwise the wind would start again each time that the
// hero walks in and out of a storm.
void SoundState::ContinueFadingSound(Playing& playing) {
    for (Playing& old : All) {
        if (old.Serial != 0 && old.Plan == playing.Plan && old.State == Playback::FadingOut) {
            playing.Elapsed = old.Elapsed;
            // The voice keeps its serial number, so to the mixer it is the same voice going on.
            // The old sound must give it up, or two sounds would claim one voice.
            playing.Heard = std::exchange(old.Heard, {});
            old.State = Playback::Stopped;
            old.Serial = old.Released ? 0 : old.Serial;
            return;
        }
    }
}

void SoundState::Step(float seconds) {
    for (Playing& playing : All) {
        if (Object* at = playing.At.Get()) {
            playing.Place = at->Position().XY();
        }
        FadeTurnedDownTune(playing, seconds);
    }
    // Without an output no voices are built, but the sounds still advance and end.
    if (Output()) {
        // Counts up without music and down with it. The limit of 2.7 seconds makes the wind start
        // to fade as soon as music returns, however long the silence was.
        SecondsWithoutTune = std::clamp(SecondsWithoutTune + (PlaysTune() ? -seconds : seconds), 0.0f,
                                        kStillAirDelay + kStillAirFadeTime);
        Show();
    }
    for (Playing& playing : All) {
        if (playing.Serial != 0 && playing.State != Playback::Stopped) {
            Advance(playing, seconds);
        }
    }
    for (Component* source : ClassOf<SoundSource>().Living) {
        Advance(static_cast<SoundSource&>(*source), seconds);
    }
    for (Tail& tail : Tails) {
        tail.Left -= seconds;
    }
    std::erase_if(Tails, [](const Tail& tail) { return tail.Left <= 0; });
}

void SoundState::Advance(Playing& playing, float seconds) {
    const SoundPlan& plan = *playing.Plan;
    bool ends = false;
    if (playing.State == Playback::FadingOut) {
        playing.FadeLeft -= seconds;
        ends = playing.FadeLeft <= 0;
    }
    playing.Elapsed += seconds * playing.Pitch;
    playing.HasPlayed = true;
    if (plan.IsMusic()) {
        if (playing.State == Playback::Playing) {
            playing.SwellLeft = std::max(playing.SwellLeft - seconds, 0.0f);
        }
        Grow(playing, seconds);
        // Silent music doesn't store its position, so it can't overwrite that of another
        // arrangement of the same piece which is heard.
        if (playing.Volume > 0) {
            StorePosition(plan, playing.Elapsed);
        }
    }
    // A snapshot has no end of its own and lasts until it is stopped or faded out. A sound whose
    // fade has just ended needs no tail.
    if (playing.Elapsed >= plan.Seconds && !ends && !IsSnapshot(plan)) {
        if (plan.Loop && !playing.Once) {
            // Keeps the part beyond the end, so the loop stays in time: 10.5 seconds into a clip
            // of 10 becomes 0.5.
            playing.Elapsed = std::fmod(playing.Elapsed, plan.Seconds);
        } else {
            ends = true;
            FadeOutVoice(playing.Heard);
        }
    }
    if (ends) {
        playing.State = Playback::Stopped;
        playing.Serial = playing.Released ? 0 : playing.Serial;
    }
}

void SoundState::Advance(SoundSource& source, float seconds) {
    if (!source._playing) {
        return;
    }
    const float length = ClipLength(source.Clip);
    // A negative pitch holds the clock still instead of running it backwards.
    source._time += seconds * std::max(source.Pitch, 0.0f);
    if (source.Volume > 0 && PlanOf(source.Clip).IsMusic()) {
        StorePosition(PlanOf(source.Clip), source._time);
    }
    if (source._time >= length) {
        // A length of 0 would make fmod return NaN, so such a clip ends instead of repeating.
        if (length > 0 && Loops(source)) {
            source._time = std::fmod(source._time, length);
            return;
        }
        FadeOutVoice(source._heard);
        source._playing = false;
        source._time = 0;
    }
}

// --- Tunes ---

void SoundState::StorePosition(const SoundPlan& plan, float at) {
    if (plan.Loop) {
        LeftTunes[TuneOf(plan)] = {plan.Seconds, at, Time().UnscaledNow};
    }
}

float SoundState::ResumePosition(const SoundPlan& plan) const {
    const auto left = LeftTunes.find(TuneOf(plan));
    // Music only continues at the remembered position if its length is the same. An arrangement with another
    // tempo has another length, and would continue in the wrong bar.
    const bool goesOn = left != LeftTunes.end() && plan.Loop && left->second.Length == plan.Seconds &&
                        Time().UnscaledNow - left->second.When < kTuneMemoryTime;
    // Advance stores the position before it wraps it, so it can lie just past the end and is
    // wrapped here.
    return goesOn ? std::fmod(left->second.At, plan.Seconds) : 0;
}

void SoundState::Grow(Playing& playing, float seconds) {
    const host::Piece* piece = playing.Plan->Piece;
    if (!piece || piece->GrowsBy.empty()) {
        return;
    }
    const auto value =
        std::ranges::find(playing.Parameters, piece->GrowsBy, &std::pair<std::string, float>::first);
    // Maps the parameter to 0 at `GrowsFrom` and 1 at `FullAt`. If it was never set, no musicians
    // join.
    const float grown = value != playing.Parameters.end()
                            ? (value->second - piece->GrowsFrom) / (piece->FullAt - piece->GrowsFrom)
                            : 0;
    // Recording i is chosen from (i + 1) / (kMaxJoining + 1) up to the next threshold, and the
    // last one has no upper limit. With three recordings the thresholds would be 0.25, 0.5 and
    // 0.75, so 0.6 picks the second. The others lose their share at the rate at which the chosen
    // one gains it, which cross-fades them.
    for (int i = 0; i < kMaxJoining; ++i) {
        // Only one recording is heard at a time, because each one also contains the musicians of the previous
        // one.
        const bool sounds = grown >= static_cast<float>(i + 1) / (kMaxJoining + 1) &&
                            (i + 1 == kMaxJoining || grown < static_cast<float>(i + 2) / (kMaxJoining + 1));
        float& share = playing.Joining[i].Share;
        share = std::clamp(share + (sounds ? seconds : -seconds) / kMusicianFadeTime, 0.0f, 1.0f);
    }
}

// Fades out music whose volume was lowered by code. During this time the next arrangement of the piece gets
// louder, for example for a spell card. Without the fade there would be a gap between the two.
void SoundState::FadeTurnedDownTune(Playing& playing, float seconds) {
    // A raised volume is heard at once, while a lowered one falls by 1 per second: a quarter of a
    // second after a change from 1 to 0, 0.75 is still heard. The serial number is tested first
    // because free entries come through here too.
    const bool ebbs = playing.Serial != 0 && playing.Plan->Piece && playing.HeardVolume > playing.Volume;
    playing.HeardVolume =
        ebbs ? std::max(playing.Volume, playing.HeardVolume - seconds / kEbbTime) : playing.Volume;
}

// --- What is heard ---

bool SoundState::PlaysTune() const {
    const auto isTune = [](const SoundPlan& plan, float volume) {
        return volume > kMinTuneVolume && plan.IsMusic();
    };
    return std::ranges::any_of(All,
                               [&](const Playing& playing) {
                                   // Music that is fading out no longer counts, so the wait for
                                   // the wind begins with the fade.
                                   return playing.Serial != 0 && playing.State == Playback::Playing &&
                                          isTune(*playing.Plan, playing.Volume);
                               }) ||
           std::ranges::any_of(ClassOf<SoundSource>().Living, [&](const Component* component) {
               const auto& source = static_cast<const SoundSource&>(*component);
               return source._playing && isTune(PlanOf(source.Clip), source.Volume);
           });
}

void SoundState::Show() {
    Voices.clear();
    // The wind has no place, so it is equally loud everywhere. After 1.95 seconds without music it
    // has (1.95 - 1.2) / 1.5 = half its volume.
    AddVoice(StillAir, PlanOf(kStillAir), 0,
             master.Volume * effects.Gain() * std::max(SecondsWithoutTune - kStillAirDelay, 0.0f) /
                 kStillAirFadeTime,
             {}, 1, true);
    for (Playing& playing : All) {
        if (playing.Serial != 0 && playing.State != Playback::Stopped && !playing.Unheard &&
            !IsSnapshot(*playing.Plan)) {
            Show(playing);
        }
    }
    for (Component* source : ClassOf<SoundSource>().Living) {
        Show(static_cast<SoundSource&>(*source));
    }
    // Tails come back as unchanged copies with their old serial numbers, because the sounds they
    // belonged to no longer add a voice.
    for (const Tail& tail : Tails) {
        Voices.push_back(tail.Heard);
    }
    Output()->Mixer.Show(Voices, Muffled());
}

void SoundState::Show(Playing& playing) {
    const SoundPlan& plan = *playing.Plan;
    float volume = playing.HeardVolume;
    if (playing.State == Playback::FadingOut) {
        volume *= playing.FadeLeft / (plan.IsMusic() ? kTuneFade : kEffectFade);
    }
    volume *= 1 - playing.SwellLeft / kTuneFade;
    if (playing.OnSource) {
        volume *= ListenerVolume * (playing.Output ? playing.Output->Gain() : 1);
    } else {
        // Music follows `TuneVolume` only while it plays. Once it fades out it keeps its last
        // factor, so a reset to 1 in a new scene doesn't make the old tune louder.
        const bool follows = plan.IsMusic() && playing.State == Playback::Playing;
        playing.TuneVolumeFactor = follows ? TuneVolume : playing.TuneVolumeFactor;
        volume *= playing.TuneVolumeFactor * master.Volume * (plan.IsMusic() ? music : effects).Gain();
    }
    float alone = 1;
    for (int i = 0; i < kMaxJoining; ++i) {
        auto& [heard, share] = playing.Joining[i];
        alone -= share;
        // A recording whose share has dropped to 0 is passed on once more while it has a voice, so
        // that AddVoice clears it. When it returns, it starts a new voice at the current position.
        if (share > 0 || heard.Voice != 0) {
            AddVoice(heard, PlanWithMoreMusicians(plan, i + 1), playing.Elapsed, volume * share,
                     playing.Place, playing.Pitch, plan.Loop);
        }
    }
    // The plan's own recording gets what the joined ones leave over. Their shares can add up to
    // slightly more than 1 during a change, hence the lower limit.
    volume *= std::max(alone, 0.0f);
    // Repeats under the same condition as in Advance, so the mixer doesn't loop a sound that is
    // about to end.
    AddVoice(playing.Heard, plan, playing.Elapsed, volume, playing.Place, playing.Pitch,
             plan.Loop && !playing.Once);
}

void SoundState::Show(SoundSource& source) {
    if (!source._playing || source._heard.Voice == kUnheard || source.Clip.empty()) {
        return;
    }
    // A muted source loses its voice but its clock runs on, so it is heard again from the position
    // it would have reached.
    const float volume =
        source.Mute ? 0 : source.Volume * ListenerVolume * (source.Output ? source.Output->Gain() : 1);
    const Vec2 place = source.FromPlace ? source.Owner().Position().XY() : Vec2{};
    AddVoice(source._heard, PlanOf(source.Clip), source._time, volume, place, source.Pitch, Loops(source));
}

void SoundState::AddVoice(Hearing& heard, const SoundPlan& plan, float time, float volume, Vec2 place,
                          float pitch, bool loop) {
    volume *= VolumeFactorAt(place);
    // A place of zero means that the sound has no place, so it is heard in the middle at full
    // volume.
    const bool isSomewhere = ListenerPlace && place != Vec2{} && IsFinite(place);
    const float pan =
        isSomewhere ? std::clamp((place.x - ListenerPlace->x) / kFullPanDistance, -kMaxPan, kMaxPan) : 0;
    // Written as a negation so that a NaN volume is dropped too. Clearing `heard` means that a
    // sound which becomes audible again gets a new voice, starting at its current time.
    if (!(volume > kMinVolume)) {
        heard = {};
        return;
    }
    std::shared_ptr<const Recording> recording = Output()->Bank.RecordingFor(plan);
    if (heard.Voice == 0) {
        // `From` stays at the time when the voice began. It isn't updated each frame, apart from
        // music that is still loading.
        heard = {NewSoundSerial(), time};
        RecordBegin(plan.Name, volume, time);
    } else if (plan.IsMusic() && !recording->Ready) {
        heard.From = time;  // music that is loaded late skips the part that the player has missed
    }
    // The pitch is random, but stays the same while the sound is heard.
    const float off = plan.Varies ? SoundChance(static_cast<uint32_t>(heard.Voice)).Between(0.96f, 1.04f) : 1;
    // Panning only makes the far side quieter and never raises the near one. A sound 7 units to
    // the right has a pan of 0.5, which gives half the volume on the left and the full volume on
    // the right.
    Voices.push_back({.Serial = heard.Voice,
                      .Sound = std::move(recording),
                      .From = heard.From,
                      .Left = volume * std::min(1.0f, 1 - pan),
                      .Right = volume * std::min(1.0f, 1 + pan),
                      .Pitch = pitch * off,
                      .Loop = loop,
                      .Clear = plan.Warns});
}

float SoundState::VolumeFactorAt(Vec2 place) const {
    if (!ListenerPlace || place == Vec2{} || !IsFinite(place)) {
        return 1;
    }
    const float beyond =
        std::max((place - *ListenerPlace).Length() - kFullVolumeDistance, 0.0f) / kHalfVolumeDistance;
    // At 16 units `beyond` is 1 and the factor 1/2; at 25 units it is 2 and the factor 1/5.
    return 1 / (1 + beyond * beyond);
}

// Copies the voice as Show last built it, with its volume and panning. A sound that had no voice
// in this frame leaves no tail.
void SoundState::FadeOutVoice(const Hearing& heard) {
    for (const Voice& voice : Voices) {
        if (heard.Voice != 0 && voice.Serial == heard.Voice) {
            Tails.push_back({voice, kTailTime});
            return;
        }
    }
}

// Besides answering, this records the new sound as the last one heard, so it should be called once
// for each start.
bool SoundState::ComesTooSoon(const SoundPlan& plan, Vec2 place) {
    if (plan.MinInterval <= 0) {
        return false;
    }
    const Rested begins{Time().UnscaledNow, VolumeFactorAt(place)};
    const auto [last, isFirst] = LastHeard.try_emplace(&plan, begins);
    // A far sound with a share of 0.2 doesn't block a near one with 1, because 0.2 is less than
    // half of 1. A blocked sound isn't recorded, so the interval still counts from the last one
    // that passed.
    if (!isFirst && begins.When - last->second.When < plan.MinInterval &&
        last->second.Share >= begins.Share * kReplaceThreshold) {
        return true;
    }
    last->second = begins;
    return false;
}

bool SoundState::ShouldStaySilent(const Playing& playing) {
    if (ComesTooSoon(*playing.Plan, playing.Place)) {
        return true;
    }
    const float share = VolumeFactorAt(playing.Place);
    int same = 0;
    for (const Playing& other : All) {
        // Equal sounds that are silent, fading out or much quieter at the listener don't count
        // against the new one.
        if (&other == &playing || other.Serial == 0 || other.Plan != playing.Plan ||
            other.State != Playback::Playing || other.Unheard ||
            VolumeFactorAt(other.Place) < share * kReplaceThreshold) {
            continue;
        }
        // With four equal sounds already playing, the fifth stays silent.
        if (other.Elapsed < kMinSameSoundInterval || ++same >= kMaxSameSounds) {
            // A loop is let through, because it would otherwise stay silent for as long as it
            // runs.
            return !playing.Plan->Loop;
        }
    }
    return false;
}

// The result is either 0 or 1. Fading out the snapshot ends the effect at once, since only the
// Playing state counts.
float SoundState::Muffled() const {
    return std::any_of(All.begin(), All.end(), [](const Playing& playing) {
        return playing.Serial != 0 && playing.State == Playback::Playing && playing.Plan->Name == kUnderWater;
    });
}

}  // namespace host
