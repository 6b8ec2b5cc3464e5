#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

// Mixes the voices that are heard. The game calls Show after each frame with the voices that should sound,
// and the sound device calls Mix on a thread of its own. A voice that is missing from Show fades within
// milliseconds.
//
// SDL_mixer can't be used: it can't change the pitch, muffle, limit the volume or write into memory, and it
// plays files, but the game has no sound files.
namespace host {

inline constexpr int kSampleRate = 44'100;

// Samples from -1 to 1. Another thread makes them, and voices may already wait for them.
struct Recording {
    int Channels = 1;  // 1: mono; 2: stereo, with left and right samples in turn
    std::vector<float> Samples;
    std::atomic<bool> Ready = false;

    size_t Length() const { return Samples.size() / Channels; }
};

struct Voice {
    uint64_t Serial = 0;  // stays the same while a sound continues; changes when it starts again or jumps
    std::shared_ptr<const Recording> Sound;
    float From = 0;  // position in the recording at which the voice starts, in seconds
    float Left = 1, Right = 1;
    float Pitch = 1;
    bool Loop = false;
    bool Clear = false;  // true: the sound is never muffled
};

class VoiceMixer {
public:
    // Replaces the voices that should sound. `muffled` is 0 for clear sound and 1 for sound under water.
    void Show(std::span<const Voice> voices, float muffled);
    // Writes stereo samples, always from -1 to 1.
    void Mix(std::span<float> stereo);

private:
    struct Sounding {
        Voice Now;
        double Position = 0;        // in samples
        float Left = 0, Right = 0;  // present volumes, which change gradually to those in Now
        bool Leaving = false;
        bool Ended = false;
    };
    void UpdateVoices();
    void AddAll(bool clear, std::span<float> stereo);
    void Add(Sounding& voice, std::span<float> stereo);
    void Muffle(std::span<float> stereo);
    void Limit(std::span<float> stereo);

    std::mutex _guard;  // protects the next two members
    std::vector<Voice> _shown;
    float _shownMuffled = 0;

    std::vector<Voice> _wanted;
    std::vector<Sounding> _sounding;
    float _muffled = 0, _muffledNow = 0;
    float _low[4] = {};  // state of two filters, each for left and right
    float _peak = 0;
};

}  // namespace host
