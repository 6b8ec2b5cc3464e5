#pragma once

#include <memory>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "host/scene/object.h"
#include "host/sound/bank.h"
#include "host/sound/recipe.h"
#include "host/sound/sound.h"
#include "host/sound/source.h"
#include "host/sound/voices.h"

// What the sources of this folder share: what plays in the present world, and where it is heard. Nobody else
// includes this.
namespace host {

// Exists while somebody listens; without it nothing is made or mixed.
struct SoundOutput {
    SoundBank Bank;
    VoiceMixer Mixer;
};

struct SoundState {
    // One instance of an event, or a clip that a source has played on top of its own.
    struct Playing {
        uint64_t Serial = 0;  // of the handles to it; 0: the place is free
        const SoundPlan* Plan = nullptr;
        Playback State = Playback::Stopped;
        bool Released = false;
        bool Once = false;     // one round only
        bool Unheard = false;  // it came when enough of its kind were heard
        Hearing Heard;
        float Elapsed = 0;  // seconds into the present round
        float FadeLeft = 0;
        float Volume = 1;
        float Pitch = 1;
        Vec2 Place;
        Ref<Object> At;
        bool OnSource = false;               // a clip: follows the listener's volume instead of the buses
        std::shared_ptr<MixerGroup> Output;  // and the source's group
        std::vector<std::pair<std::string, float>> Parameters;
    };
    // What has ended by the game's clock but may still ring in the loudspeakers, which are a little late.
    struct Tail {
        Voice Heard;
        float Left;  // seconds
    };

    std::vector<Playing> All;
    std::vector<Tail> Tails;
    std::vector<Voice> Voices;  // kept for its room
    float ListenerVolume = 1;
    std::optional<Vec2> ListenerPlace;
    std::unordered_map<const SoundPlan*, double> LastHeard;  // of those that rest in between

    Playing* Find(const SoundInstance& instance);
    SoundInstance Create(const SoundPlan& plan);
    void Start(Playing& playing);
    void Step(float seconds);

private:
    void Advance(Playing& playing, float seconds);
    void Advance(SoundSource& source, float seconds);
    void Show();
    void Show(Playing& playing);
    void Show(SoundSource& source);
    // Adds a voice unless its volume is 0.
    void AddVoice(Hearing& heard, const SoundPlan& plan, float time, float volume, Vec2 place, float pitch,
                  bool loop);
    void KeepRinging(const Hearing& heard);
    bool IsHeardEnough(const Playing& playing);
    float Muffled() const;
};

// What sounded in this frame, if somebody records.
void RecordFrame(float seconds);

SoundState& Sounds();
std::unique_ptr<SoundOutput>& Output();
uint64_t NewSoundSerial();

// Plans are made once a name and kept.
const SoundPlan& PlanOf(std::string_view name);

}  // namespace host
