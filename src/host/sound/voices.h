#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

// Mixes the voices that are heard. After each frame the game calls Show with the voices that should sound;
// the device calls Mix on a thread of its own. A voice that is no longer shown fades within milliseconds.
//
// Our own mixer, since SDL_mixer has no pitch, no muffling, no limiter and no way to render into memory, and
// plays files, of which we have none.
namespace host {

inline constexpr int kSampleRate = 44'100;

// Samples between -1 and 1, made by a workshop thread while the first voices may already wait for them.
struct Recording {
    int Channels = 1;  // 2: left and right alternate
    std::vector<float> Samples;
    std::atomic<bool> Ready = false;

    size_t Length() const { return Samples.size() / Channels; }
};

struct Voice {
    uint64_t Serial = 0;  // stays the same while a sound continues; a start or a jump has a new one
    std::shared_ptr<const Recording> Sound;
    float From = 0;  // seconds into the recording at its start
    float Left = 1, Right = 1;
    float Pitch = 1;
    bool Loop = false;
    bool Clear = false;  // never muffled
};

class VoiceMixer {
public:
    // Replaces the voices that should sound. `muffled` goes from 0 for clear to 1 for under water.
    void Show(std::span<const Voice> voices, float muffled);
    // Writes frames of left and right, never beyond -1 and 1.
    void Mix(std::span<float> stereo);

private:
    struct Sounding {
        Voice Now;
        double Position = 0;        // in samples
        float Left = 0, Right = 0;  // glide to the values in Now
        bool Leaving = false;
        bool Ended = false;
    };
    void TakeShown();
    void AddAll(bool clear, std::span<float> stereo);
    void Add(Sounding& voice, std::span<float> stereo);
    void Muffle(std::span<float> stereo);
    void Limit(std::span<float> stereo);

    std::mutex _guard;  // guards the next two members
    std::vector<Voice> _shown;
    float _shownMuffled = 0;

    std::vector<Voice> _wanted;
    std::vector<Sounding> _sounding;
    float _muffled = 0, _muffledNow = 0;
    float _low[4] = {};  // two filters in a row, left and right
    float _peak = 0;
};

}  // namespace host
