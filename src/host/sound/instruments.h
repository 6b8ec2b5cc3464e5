#pragma once

#include <cstdint>

#include "host/sound/voices.h"

// The instruments that make every sound of the game. They sound like small ones of wood, string, reed and
// paper that were recorded on a tape. But all sounds are calculated, so the same notes always give the same
// samples.
namespace host {

enum class Instrument {
    Kalimba,  // a metal tongue on wood that is plucked
    Pluck,    // a plucked string, also used for the bass
    Block,    // a piece of wood that is struck
    Drum,     // a soft, low drum; its pitch falls by itself
    Bell,     // a rod of a toy piano
    Reed,     // a small accordion, or a muffled voice
    Brush,    // noise near one pitch, for paper, brooms and breath
    Hum,      // a low, throbbing tone
};

struct Note {
    Instrument On = Instrument::Kalimba;
    float At = 0, Seconds = 0.1f;
    float Hz = 440;
    float ToHz = 0;  // pitch at the end of the note in Hz; 0: the pitch stays the same
    float Volume = 0.5f;
    // For repeated notes: their number, the seconds from one to the next, the half tones by which each is
    // higher than the last, and the half tones by which each differs at random.
    int Times = 1;
    float Every = 0;
    float Rise = 0;
    float Stray = 0;
    float Pan = 0;  // from -1 (left) to 1 (right)
};

// Random numbers for sounds only, so that making a sound never changes the random numbers of the game.
class SoundChance {
public:
    explicit SoundChance(uint32_t seed) : _state(seed * 2654435761u | 1u) {}
    uint32_t Next() {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        return _state ^= _state << 5;
    }
    float Between(float from, float to) {
        return from + (to - from) * static_cast<float>(Next() >> 8) * 0x1p-24f;
    }
    int Below(int count) { return static_cast<int>((Next() >> 8) % static_cast<uint32_t>(count)); }

private:
    uint32_t _state;
};

class Tape {
public:
    // Creates an empty tape. On a loop, notes that ring beyond the end are heard at the beginning.
    Tape(float seconds, int channels, bool loop, uint32_t seed);

    void Play(const Note& note);
    // Adds the echoes of a small wooden room. Only for stereo.
    void AddRoom(float amount);
    // Scales the sound to the loudness `loudness` (a root mean square), or to less if a sample would exceed
    // `peak`. A loop is measured as a whole, any other sound at its loudest moment.
    void ScaleToLoudness(float loudness, float peak);
    std::vector<float> Take() { return std::move(_samples); }

private:
    void PlayOne(const Note& note);
    void MixIn(float at, float volume, float pan);

    std::vector<float> _samples;
    std::vector<float> _note;  // the samples of the note that is being played
    int _channels;
    bool _loop;
    SoundChance _chance;
};

}  // namespace host
