#pragma once

#include <cstdint>

#include "host/sound/voices.h"

// The orchestra that makes every sound of the game: small instruments of wood, string, reed and paper, played
// onto a tape. Made from numbers alone, so the same notes always give the same samples.
namespace host {

enum class Instrument {
    Kalimba,  // a plucked tongue of metal on wood
    Pluck,    // a string, also the bass
    Block,    // a struck piece of wood
    Drum,     // a soft low drum; its pitch falls by itself
    Bell,     // a toy piano's rod
    Reed,     // a small accordion, or a muted voice
    Brush,    // noise around a pitch: paper, brooms, breath
    Hum,      // a low, beating tone
};

struct Note {
    Instrument On = Instrument::Kalimba;
    float At = 0, Seconds = 0.1f;
    float Hz = 440;
    float ToHz = 0;  // pitch at the end of the note; 0: the same
    float Volume = 0.5f;
    // Repeats: number of notes, seconds from one to the next, half tones by which each is higher than the
    // last, and half tones by which it varies at random.
    int Times = 1;
    float Every = 0;
    float Rise = 0;
    float Stray = 0;
    float Pan = 0;  // -1 left to 1 right
};

// Random numbers of its own, so that making a sound never changes the game's.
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
    // Notes that ring beyond the end of a loop are heard at its beginning.
    Tape(float seconds, int channels, bool loop, uint32_t seed);

    void Play(const Note& note);
    // The sound of a small wooden room; stereo only.
    void AddRoom(float amount);
    // Scales the sound to a root mean square of `loudness`, or less if a sample would exceed `peak`. For a
    // loop all of it is measured, otherwise the loudest moment.
    void Level(float loudness, float peak);
    std::vector<float> Take() { return std::move(_samples); }

private:
    void PlayOne(const Note& note);
    void Lay(float at, float volume, float pan);

    std::vector<float> _samples;
    std::vector<float> _note;  // the one being played
    int _channels;
    bool _loop;
    SoundChance _chance;
};

}  // namespace host
