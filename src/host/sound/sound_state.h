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

// Shared by the sources of this folder: what plays in the present world, and where it is heard. Nothing else
// includes this.
namespace host {

// Exists while there is a sound device or a recording; without it no sound is made or mixed.
struct SoundOutput {
    SoundBank Bank;
    VoiceMixer Mixer;
};

inline constexpr float kTuneFade = 1.5f;  // seconds
// The voice of a source that plays silently, because it started too soon after another one.
inline constexpr uint64_t kUnheard = ~uint64_t{0};

struct SoundState {
    // One instance of an event, or a clip that a source has played on top of its own.
    struct Playing {
        uint64_t Serial = 0;  // serial number of its handles; 0: this entry is free
        const SoundPlan* Plan = nullptr;
        Playback State = Playback::Stopped;
        bool Released = false;
        bool Once = false;   // true: the sound doesn't loop
        bool Begun = false;  // true: the sound has played for at least a frame
        // True: the sound is silent, because it started too soon after others of its kind.
        bool Unheard = false;
        Hearing Heard;
        float Elapsed = 0;  // seconds since it, or its present loop, began
        float FadeLeft = 0;
        float SwellLeft = 0;  // seconds until a tune that continues has its full volume
        float Volume = 1;
        float Ebbing = 0;     // present volume of a tune that was turned down
        float Uncovered = 1;  // the value of TuneVolume that applies to this tune
        float Pitch = 1;
        Vec2 Place;
        Ref<Object> At;
        // True: the sound is a clip of a source, which follows the listener's volume instead of the buses.
        bool OnSource = false;
        std::shared_ptr<MixerGroup> Output;  // the mixer group of that source
        std::vector<std::pair<std::string, float>> Parameters;
        // The recordings of a tune that grows. With more musicians the tune is another recording, which takes
        // over in the same bar.
        struct Fuller {
            Hearing Heard;
            float Share = 0;  // fraction of the tune's volume
        };
        std::array<Fuller, kMaxJoining> Joining;
    };
    // The position of a tune when it was heard last. All arrangements of a piece that have the same bars
    // share it.
    struct LeftTune {
        float Length = 0, At = 0;  // seconds
        double When = 0;
    };
    struct Rested {
        double When = 0;
        float Share = 0;  // its volume at the listener, from 0 to 1
    };
    // A sound that has ended by the game's clock, but may still ring in the loudspeakers, which are a little
    // late.
    struct Tail {
        Voice Heard;
        float Left;  // seconds
    };

    std::vector<Playing> All;
    std::vector<Tail> Tails;
    std::vector<Voice> Voices;  // kept to save allocations
    float ListenerVolume = 1, TuneVolume = 1;
    std::optional<Vec2> ListenerPlace;
    std::unordered_map<const SoundPlan*, Rested> LastHeard;  // only of sounds with SoundPlan::Rests
    std::unordered_map<std::string_view, LeftTune> LeftTunes;
    Hearing StillAir;
    float Stillness = 0;  // seconds without a tune; doesn't grow further once StillAir has its full volume

    Playing* Find(const SoundInstance& instance);
    SoundInstance Create(const SoundPlan& plan);
    void Start(Playing& playing);
    // True if the sound starts so soon after another one of its kind that it would only add noise. A distant
    // sound doesn't silence a near one.
    bool ComesTooSoon(const SoundPlan& plan, Vec2 place);
    void Step(float seconds);
    // Returns the second at which a tune continues; 0 if it starts from the beginning.
    float WhereLeft(const SoundPlan& plan) const;

private:
    void Advance(Playing& playing, float seconds);
    void Advance(SoundSource& source, float seconds);
    void Remember(const SoundPlan& plan, float at);
    void Grow(Playing& playing, float seconds);
    void Ebb(Playing& playing, float seconds);
    bool PlaysTune() const;
    void Show();
    void Show(Playing& playing);
    void Show(SoundSource& source);
    // Adds a voice unless its volume is 0.
    void AddVoice(Hearing& heard, const SoundPlan& plan, float time, float volume, Vec2 place, float pitch,
                  bool loop);
    void KeepRinging(const Hearing& heard);
    bool IsHeardEnough(const Playing& playing);
    void GoOnFrom(Playing& playing);
    // The volume factor for a sound at this distance from the listener.
    float ShareAt(Vec2 place) const;
    float Muffled() const;
};

// Records the sounds of this frame, if a recording runs.
void RecordFrame(float seconds);
void RecordBegin(std::string_view name, float volume, float from);

SoundState& Sounds();
std::unique_ptr<SoundOutput>& Output();
uint64_t NewSoundSerial();

// Plans are made once for each name and kept.
const SoundPlan& PlanOf(std::string_view name);

}  // namespace host
