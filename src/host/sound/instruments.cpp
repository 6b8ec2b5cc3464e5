#include "host/sound/instruments.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <utility>

namespace host {
namespace {

constexpr float kSecondsPerSample = 1.0f / kSampleRate;
// seconds in which a note gets loud: short enough for a knock, long enough to avoid a click
constexpr float kAttack = 0.0015f;
constexpr float kRelease = 0.012f;  // seconds in which each note fades at its end
constexpr float kMaxHz = 12'000;

constexpr float kStringHighsDecayTime = 0.05f;  // seconds in which a string loses its tones near 2000 Hz
constexpr float kLossOfHighs = 0.0403f;         // 1 - cos(2 * pi * 2000 Hz / kSampleRate)

// One partial of a tone. It uses a corrected parabola instead of a sine, which sounds the same and takes a
// tenth of the time.
class Tone {
public:
    float Next(float hz) {
        _turn += hz * kSecondsPerSample;
        _turn -= static_cast<float>(static_cast<int>(_turn));
        float x = _turn - 0.5f;
        float y = 8 * x - 16 * x * std::abs(x);
        return -(0.225f * (y * std::abs(y) - y) + y);
    }

private:
    float _turn = 0;
};

// A volume that falls to a thousandth within `seconds`.
class Decay {
public:
    explicit Decay(float seconds)
        : _factor(std::exp(-6.9f * kSecondsPerSample / std::max(seconds, 0.001f))) {}
    float Next() { return _value *= _factor; }

private:
    float _factor;
    float _value = 1;
};

// A filter that only lets tones near one pitch pass.
class Band {
public:
    float Next(float in, float hz, float width) {
        float f = 2 * std::min(hz * kSecondsPerSample * 3.1416f, 0.7f);
        _low += f * _band;
        float high = in - _low - width * _band;
        _band += f * high;
        return _band;
    }

private:
    float _low = 0, _band = 0;
};

float HalfTones(float count) {
    return std::exp2(count / 12);
}

// --- The instruments ---

// One note, whose samples an instrument has to calculate.
struct Stroke {
    std::vector<float>& Samples;
    float Seconds;
    float Hz, Glide;  // the first pitch in Hz, and the factor by which the pitch changes with each sample
    SoundChance& Chance;

    float NextHz() { return Hz *= Glide; }
    float Noise() { return Chance.Between(-1, 1); }
};

void Kalimba(Stroke stroke) {
    Tone body, octave, tongue;
    Decay slow(stroke.Seconds), middle(stroke.Seconds * 0.4f), fast(0.09f), knock(0.012f);
    for (float& sample : stroke.Samples) {
        const float hz = stroke.NextHz();
        sample = body.Next(hz) * slow.Next() + 0.18f * octave.Next(hz * 2.01f) * middle.Next() +
                 0.22f * tongue.Next(hz * 5.43f) * fast.Next() + 0.12f * stroke.Noise() * knock.Next();
    }
}

// Plays a plucked string: its wave goes round in a delay line, and a filter removes some high tones in each
// round. A low note has fewer rounds per second, so the filter removes more in each of them. The filter also
// delays the wave. So the line is shorter by this delay; otherwise low notes would sound too low.
void Pluck(Stroke stroke) {
    const float hz = std::max(stroke.Hz, 30.0f);
    const float rounds = kSampleRate / hz;
    const float loss = (1 - std::exp(-rounds * kSecondsPerSample / kStringHighsDecayTime)) / kLossOfHighs;
    const float dull = (2 * loss + 1 - std::sqrt(4 * loss + 1)) / (2 * loss);
    const float line = std::max(rounds - dull / (1 - dull), 2.0f);
    const auto cells = static_cast<size_t>(std::ceil(line));
    const float between = static_cast<float>(cells) - line;
    const float keep = std::pow(0.001f, 1 / (std::max(stroke.Seconds, 0.05f) * hz));
    std::vector<float> string(cells);
    float soft = 0;
    for (float& cell : string) {
        soft += 0.35f * (stroke.Noise() - soft);
        cell = soft * 2.5f;
    }
    const float mean = std::accumulate(string.begin(), string.end(), 0.0f) / static_cast<float>(cells);
    for (float& cell : string) {
        cell -= mean;  // without this, the string would begin with a slow thump
    }
    Tone body;
    Decay slow(stroke.Seconds);
    size_t at = 0;
    for (float& sample : stroke.Samples) {
        const size_t next = at + 1 == cells ? 0 : at + 1;
        const float here = string[at] + between * (string[next] - string[at]);
        soft += (1 - dull) * (here - soft);
        sample = soft + 0.35f * body.Next(hz) * slow.Next();
        string[at] = keep * soft;
        at = next;
    }
}

void Block(Stroke stroke) {
    Tone body, side;
    Decay slow(stroke.Seconds), fast(stroke.Seconds * 0.6f), knock(0.008f);
    Band wood;
    for (float& sample : stroke.Samples) {
        const float hz = stroke.NextHz();
        sample = body.Next(hz) * slow.Next() + 0.5f * side.Next(hz * 1.53f) * fast.Next() +
                 0.8f * wood.Next(stroke.Noise(), hz * 3, 0.8f) * knock.Next();
    }
}

void Drum(Stroke stroke) {
    Tone body;
    Decay slow(stroke.Seconds), bend(0.12f), skin(0.05f);
    Band low;
    for (float& sample : stroke.Samples) {
        const float hz = stroke.NextHz();
        sample = body.Next(hz * (1 + 1.3f * bend.Next())) * slow.Next() +
                 0.5f * low.Next(stroke.Noise(), 400, 1) * skin.Next();
    }
}

void Bell(Stroke stroke) {
    Tone body, rod, high;
    Decay slow(stroke.Seconds), middle(stroke.Seconds * 0.5f), fast(0.12f);
    for (float& sample : stroke.Samples) {
        const float hz = stroke.NextHz();
        sample = 0.8f * body.Next(hz) * slow.Next() + 0.35f * rod.Next(hz * 2.76f) * middle.Next() +
                 0.15f * high.Next(hz * 5.4f) * fast.Next();
    }
}

// Plays a reed. The odd partials are stronger, as in a closed pipe, and a slow tremble makes the tone
// livelier.
void Reed(Stroke stroke) {
    constexpr float kPartials[] = {1, 0.32f, 0.45f, 0.14f, 0.2f, 0.06f, 0.08f};
    Tone partials[std::size(kPartials)], tremble;
    for (float& sample : stroke.Samples) {
        const float hz = stroke.NextHz();
        float bent = hz * (1 + 0.006f * tremble.Next(5.2f));
        for (size_t i = 0; i < std::size(kPartials); ++i) {
            sample += 0.5f * kPartials[i] * partials[i].Next(bent * static_cast<float>(i + 1));
        }
    }
}

void Brush(Stroke stroke) {
    Band first, second;
    for (float& sample : stroke.Samples) {
        const float hz = stroke.NextHz();
        sample = 1.6f * second.Next(first.Next(stroke.Noise(), hz, 0.9f), hz, 1.1f);
    }
}

void Hum(Stroke stroke) {
    Tone body, beat, octave;
    for (float& sample : stroke.Samples) {
        const float hz = stroke.NextHz();
        sample = 0.5f * body.Next(hz) + 0.4f * beat.Next(hz * 1.007f) + 0.12f * octave.Next(hz * 2.003f);
    }
}

constexpr void (*kInstruments[])(Stroke) = {Kalimba, Pluck, Block, Drum, Bell, Reed, Brush, Hum};

}  // namespace

Tape::Tape(float seconds, int channels, bool loop, uint32_t seed)
    : _samples(static_cast<size_t>(seconds * kSampleRate) * channels),
      _channels(channels),
      _loop(loop),
      _chance(seed) {}

void Tape::Play(const Note& note) {
    Note one = note;
    for (int i = 0; i < note.Times; ++i) {
        float bend = HalfTones(note.Rise * static_cast<float>(i) + _chance.Between(-note.Stray, note.Stray));
        one.Hz = note.Hz * bend;
        one.ToHz = note.ToHz * bend;
        one.At =
            note.At + note.Every * (static_cast<float>(i) + (note.Stray > 0 ? _chance.Between(0, 0.4f) : 0));
        PlayOne(one);
    }
}

void Tape::PlayOne(const Note& note) {
    const auto count = static_cast<size_t>(note.Seconds * kSampleRate);
    _note.assign(count, 0);
    const float hz = std::min(note.Hz, kMaxHz);
    const float glide =
        note.ToHz > 0 ? std::pow(std::min(note.ToHz, kMaxHz) / hz, 1.0f / static_cast<float>(count + 1)) : 1;
    kInstruments[static_cast<size_t>(note.On)]({_note, note.Seconds, hz, glide, _chance});

    // Blown and brushed notes get louder and softer slowly. Struck notes only fade very briefly, to avoid
    // clicks.
    const bool struck = note.On <= Instrument::Bell;
    const float rise = struck ? kAttack : std::min(0.3f * note.Seconds, 0.4f);
    const float fall = struck ? kRelease : std::min(0.5f * note.Seconds, 0.6f);
    for (size_t i = 0; i < count; ++i) {
        float begun = static_cast<float>(i) * kSecondsPerSample / rise;
        float left = static_cast<float>(count - i - 1) * kSecondsPerSample / fall;
        float edge = std::min({begun, left, 1.0f});
        _note[i] *= edge * edge * (3 - 2 * edge);
    }
    MixIn(note.At, note.Volume, note.Pan);
}

void Tape::MixIn(float at, float volume, float pan) {
    const size_t frames = _samples.size() / _channels;
    if (frames == 0) {
        return;
    }
    const float left = volume * std::min(1.0f, 1 - pan), right = volume * std::min(1.0f, 1 + pan);
    auto place = static_cast<size_t>(std::max(at, 0.0f) * kSampleRate);
    for (float sample : _note) {
        if (place >= frames) {
            if (!_loop) {
                return;
            }
            place %= frames;
        }
        if (_channels == 1) {
            _samples[place] += sample * volume;
        } else {
            _samples[2 * place] += sample * left;
            _samples[2 * place + 1] += sample * right;
        }
        ++place;
    }
}

void Tape::AddRoom(float amount) {
    // Each of the two channels has four echoes. They repeat, and lose high tones each time. Two short delays
    // blur the echoes, because clear ones would flutter. The bass has no echo. If the sound loops, its end is
    // processed first, so that the echoes of the end are heard at the beginning.
    constexpr size_t kEchoes[2][4] = {{1117, 1361, 1627, 1933}, {1187, 1423, 1693, 2011}};
    constexpr size_t kScattered[2][2] = {{557, 223}, {579, 241}};
    constexpr float kFeedback = 0.72f, kDamping = 0.45f, kScatter = 0.5f, kBassHz = 160;
    constexpr size_t kRunIn = kSampleRate;
    const size_t frames = _samples.size() / 2;
    const size_t runIn = _loop ? std::min(frames, kRunIn) : 0;
    const float kBass = 1 - std::exp(-2 * 3.1416f * kBassHz * kSecondsPerSample);
    for (size_t side = 0; side < 2; ++side) {
        std::vector<float> lines[4], scattering[2];
        size_t at[4] = {}, scatteredAt[2] = {};
        float dark[4] = {}, bass = 0;
        for (size_t i = 0; i < 4; ++i) {
            lines[i].resize(kEchoes[side][i]);
        }
        for (size_t i = 0; i < 2; ++i) {
            scattering[i].resize(kScattered[side][i]);
        }
        for (size_t step = 0; step < frames + runIn; ++step) {
            const size_t frame = step < runIn ? frames - runIn + step : step - runIn;
            float& sample = _samples[2 * frame + side];
            bass += kBass * (sample - bass);
            float echo = 0;
            for (size_t i = 0; i < 4; ++i) {
                float& cell = lines[i][at[i]];
                echo += cell;
                dark[i] += (1 - kDamping) * (cell - dark[i]);
                cell = sample - bass + kFeedback * dark[i];
                at[i] = at[i] + 1 == lines[i].size() ? 0 : at[i] + 1;
            }
            for (size_t i = 0; i < 2; ++i) {
                float& cell = scattering[i][scatteredAt[i]];
                const float late = cell - kScatter * echo;
                cell = echo + kScatter * late;
                echo = late;
                scatteredAt[i] = scatteredAt[i] + 1 == scattering[i].size() ? 0 : scatteredAt[i] + 1;
            }
            if (step >= runIn) {
                sample += amount * echo;
            }
        }
    }
}

void Tape::ScaleToLoudness(float loudness, float peak) {
    // For a sound that doesn't loop, only the loudest moment is measured, so that a short knock doesn't
    // become too loud. `moment` is its length in seconds, which is longer for music (two channels).
    const float moment = _channels == 1 ? 0.1f : 3;
    const size_t window =
        _loop ? _samples.size() : static_cast<size_t>(kSampleRate * moment) * static_cast<size_t>(_channels);
    float highest = 1e-6f;
    double loudest = 1e-9;
    for (size_t begin = 0; begin < _samples.size(); begin += window) {
        double sum = 0;
        for (size_t i = begin; i < std::min(begin + window, _samples.size()); ++i) {
            sum += _samples[i] * _samples[i];
            highest = std::max(highest, std::abs(_samples[i]));
        }
        loudest = std::max(loudest, sum / static_cast<double>(window));
    }
    const float gain = std::min(loudness / static_cast<float>(std::sqrt(loudest)), peak / highest);
    for (float& sample : _samples) {
        sample *= gain;
    }
}

}  // namespace host
