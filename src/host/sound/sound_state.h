#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "host/scene/object.h"
#include "host/sound/bank.h"
#include "host/sound/recipe.h"
#include "host/sound/score.h"
#include "host/sound/sound.h"
#include "host/sound/source.h"
#include "host/sound/voices.h"

// The sounds that play in the present world. Only the sources of this folder include this file.
namespace host {

// Exists only while there is a sound device or a recording. Otherwise no sound is calculated or mixed.
struct SoundOutput {
    SoundBank Bank;
    VoiceMixer Mixer;
};

inline constexpr float kTuneFade = 1.5f;  // seconds in which music fades
// The value of `Hearing::Voice` for a SoundSource that is silent, because it started too soon after an equal
// sound.
inline constexpr uint64_t kUnheard = ~uint64_t{0};

struct SoundState {
    // An event that plays, or an additional clip of a SoundSource.
    struct Playing {
        uint64_t Serial = 0;  // the SoundInstance of this sound has the same number; 0: this entry is free
        const SoundPlan* Plan = nullptr;
        Playback State = Playback::Stopped;
        bool Released = false;
        bool Once = false;       // true: the sound doesn't loop
        bool HasPlayed = false;  // true: the sound has played for at least one frame
        // True: the sound is silent, because the same sound has just started, or already plays several times.
        bool Unheard = false;
        Hearing Heard;
        float Elapsed = 0;  // seconds since the sound, or its present loop, began
        float FadeLeft = 0;
        float SwellLeft = 0;  // seconds until music that was resumed has its full volume
        float Volume = 1;
        float HeardVolume = 0;       // the volume that is heard; music reaches a lower `Volume` only slowly
        float TuneVolumeFactor = 1;  // the factor from SetTuneVolume that applies to this sound
        float Pitch = 1;
        Vec2 Place;
        Ref<Object> At;
        // True: the sound is a clip of a SoundSource, which follows ListenerVolume instead of the buses.
        bool OnSource = false;
        std::shared_ptr<MixerGroup> Output;  // the mixer group of that SoundSource
        std::vector<std::pair<std::string, float>> Parameters;
        // A recording of the same music with additional musicians. When they join, this recording fades in
        // while the previous one fades out.
        struct Fuller {
            Hearing Heard;
            float Share = 0;  // fraction of the music's volume
        };
        std::array<Fuller, kMaxJoining> Joining;
    };
    // The position at which a piece of music was heard last, so that it can continue there. All arrangements
    // of the piece share this position.
    struct LeftTune {
        float Length = 0, At = 0;  // length of the music and position in it, in seconds
        double When = 0;
    };
    struct Rested {
        double When = 0;
        float Share = 0;  // volume of the sound for the listener, from 0 to 1
    };
    // A sound that has ended by the game's clock, but is still heard, because the sound device is a little
    // late.
    struct Tail {
        Voice Heard;
        float Left;  // seconds for which the sound is still heard
    };

    std::vector<Playing> All;
    std::vector<Tail> Tails;
    std::vector<Voice> Voices;  // kept between frames, to reuse its memory
    float ListenerVolume = 1, TuneVolume = 1;
    std::optional<Vec2> ListenerPlace;
    // last start of each sound with SoundPlan::MinInterval
    std::unordered_map<const SoundPlan*, Rested> LastHeard;
    std::unordered_map<std::string_view, LeftTune> LeftTunes;
    Hearing StillAir;
    float SecondsWithoutTune = 0;  // seconds without music; stops growing when the wind has its full volume

    Playing* Find(const SoundInstance& instance);
    SoundInstance Create(const SoundPlan& plan);
    void Start(Playing& playing);
    // Returns true if an equal sound started so recently that this one would only be noise. A distant sound
    // doesn't silence a near one.
    bool ComesTooSoon(const SoundPlan& plan, Vec2 place);
    void Step(float seconds);
    // Returns the position in seconds at which the music continues; 0: at the beginning.
    float ResumePosition(const SoundPlan& plan) const;

private:
    void Advance(Playing& playing, float seconds);
    void Advance(SoundSource& source, float seconds);
    void StorePosition(const SoundPlan& plan, float at);
    void Grow(Playing& playing, float seconds);
    void FadeTurnedDownTune(Playing& playing, float seconds);
    bool PlaysTune() const;
    void Show();
    void Show(Playing& playing);
    void Show(SoundSource& source);
    // Adds a voice to the mix, unless its volume is 0.
    void AddVoice(Hearing& heard, const SoundPlan& plan, float time, float volume, Vec2 place, float pitch,
                  bool loop);
    void FadeOutVoice(const Hearing& heard);
    bool ShouldStaySilent(const Playing& playing);
    void ContinueFadingSound(Playing& playing);
    // Returns the volume factor for a sound at this position in the world.
    float VolumeFactorAt(Vec2 place) const;
    float Muffled() const;
};

// Records the sounds of this frame if a recording is running.
void RecordFrame(float seconds);
void RecordBegin(std::string_view name, float volume, float from);

SoundState& Sounds();
std::unique_ptr<SoundOutput>& Output();
uint64_t NewSoundSerial();

// Returns the data from which the sound or music with this name is made. The data is cached.
const SoundPlan& PlanOf(std::string_view name);

}  // namespace host
