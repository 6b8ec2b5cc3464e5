#include <algorithm>
#include <cmath>
#include <iterator>
#include <span>

#include "host/base/log.h"
#include "host/sound/instruments.h"
#include "host/sound/recipe.h"
#include "host/sound/score.h"

// The music, played by a small band of a paper theatre. If the folder `music` has no piece for a name, the
// game generates one: the words of the name choose the mood, and the whole name the melody, so that each
// place has its own.
//
// Generated music has 16 bars in the form A A' B A'. Each section repeats one idea of two bars over changing
// chords, so that it sounds like a melody and not like random notes.
namespace host {

enum Scale { Major, Minor, Dark, Dorian, Lydian, Desert };

struct TuneRecipe {
    std::string_view Words;  // the recipe is for music whose name contains one of these words
    float Beats;             // beats per minute
    int Root;                // half tones above 110 Hz (A)
    Scale In;
    int Chords[8];  // steps of the scale, one for each bar
    Instrument Lead;
    Instrument Chord;
    // The strokes on each sixteenth of a bar: 'x' loud, 'o' soft, '.' none.
    const char* Bass;
    const char* Strum;
    const char* Drum;
    const char* Block;
    const char* Brush;
    float Swing = 0;  // fraction of an eighth note by which notes between the beats are late
    int Busy = 5;     // notes of the melody in one bar
    float Pad = 0;    // volume of the chords that a reed plays in the background
    float Room = 0.1f;
    float Loudness = 0.05f;
};

namespace {

constexpr int kBars = 16;
constexpr int kStepsPerBar = 16;
constexpr float kPeak = 0.6f;
constexpr float kLowA = 110;
// The fraction by which the music gets louder with each group of musicians that joins.
constexpr float kLoudnessPerGroup = 0.08f;
constexpr float kReverbTime = 0.3f;  // seconds of echo after the last note

constexpr float kMinRestTime = 1.2f;         // seconds; in a longer rest of the music the wind is heard
constexpr float kSilenceThreshold = 0.006f;  // a root mean square below this counts as silence
constexpr float kStillAirFadeTime = 0.7f;    // seconds in which the wind fades in and out

// Half tones above the first note, for each Scale.
constexpr int kScales[][7] = {
    {0, 2, 4, 5, 7, 9, 11}, {0, 2, 3, 5, 7, 8, 10}, {0, 2, 3, 5, 7, 8, 11},
    {0, 2, 3, 5, 7, 9, 10}, {0, 2, 4, 6, 7, 9, 11}, {0, 1, 4, 5, 7, 8, 10},
};

using enum Instrument;

// A tune uses the first recipe that contains a word of the tune's name. The five patterns are bass, strum,
// drum, block and brush.
// clang-format off
constexpr TuneRecipe kTunes[] = {
    {"boss spellcard phase final burning putrid golem lickspittle death",
     152, -2, Dark, {0, 0, 5, 4, 0, 3, 5, 4}, Reed, Pluck,
     "x.xxx.xxx.xxx.xx", "....x.......x..o", "x..x..x.x..x..x.", "..o...o...o.o.o.", "....x.......x...",
     0, 7, 0.10f, 0.06f, 0.075f},
    {"tower defence escort rebel spikes truck",
     126, 0, Dorian, {0, 0, 6, 3, 0, 0, 5, 6}, Reed, Pluck,
     "x...x...x...x.x.", "..x...x...x...x.", "x.......x.......", "o.o.o.o.o.o.ooo.", "....x..o....x.oo",
     0, 6, 0.05f, 0.07f, 0.065f},
    {"tunnel deep ruin cave crack void elevator frozen soul",
     70, -3, Minor, {0, 0, 5, 5, 3, 3, 6, 4}, Bell, Kalimba,
     "x...............", "......o.......o.", "x.........o.....", "............o..o", "................",
     0, 3, 0.10f, 0.22f, 0.04f},
    {"rain city train high way highway past",
     82, 2, Minor, {0, 3, 6, 2, 5, 3, 4, 4}, Kalimba, Bell,
     "x.....x.x.......", "....o.....o...o.", "x.........x.....", "....o.......o...", "o.o.x.o.o.o.x.oo",
     0.3f, 4, 0.07f, 0.15f, 0.045f},
    {"snow ice lake surface star",
     76, 3, Major, {0, 4, 5, 2, 3, 0, 3, 4}, Bell, Kalimba,
     "x.......o.......", "..o...o...o...o.", "................", "................", "o.......o.......",
     0, 4, 0.09f, 0.22f, 0.04f},
    {"lab drone ship base government nickle computer",
     112, 1, Lydian, {0, 1, 0, 1, 5, 4, 1, 4}, Bell, Kalimba,
     "x.....x...x.....", "o.o.o.o.o.o.o.o.", "x.......x.......", "x..o..x..o..x.o.", "....o.......o...",
     0, 4, 0.05f, 0.12f, 0.045f},
    {"desert sand cone legion",
     100, -1, Desert, {0, 0, 1, 0, 3, 1, 6, 0}, Reed, Pluck,
     "x.....x.x.....o.", "....x.......x...", "x..x....x.x.....", "..o..oo...o..oo.", "o...o...o...o...",
     0, 6, 0, 0.09f, 0.055f},
    {"forest jungle tree plant mountain village shan yen puppet",
     104, -2, Dorian, {0, 3, 0, 6, 2, 3, 6, 0}, Kalimba, Pluck,
     "x.....x...x.....", "....x..o....x...", "x.......x.......", "..o.o...o.o...o.", "o...x...o...x...",
     0.12f, 5, 0, 0.12f, 0.05f},
    // For all names that contain none of the words above, for example those of homes and the camp.
    {"",
     88, -2, Major, {0, 3, 0, 4, 5, 3, 1, 4}, Kalimba, Pluck,
     "x.......x...o...", "....o.o.....o...", "x.........o.....", "........o.....o.", "....x.......x..o",
     0.28f, 5, 0.03f, 0.13f, 0.045f},
};
// clang-format on

// Two bars of a melody: when each tone begins, how many steps of the scale it is above the bar's chord, and
// how long it is.
struct Idea {
    struct Tone {
        int At, Steps, Length;
    };
    std::vector<Tone> Tones;
};

Idea Invent(SoundChance& chance, int busy, int centre) {
    // Tones on strong beats belong to the chord. The other tones lead from one of them to the next.
    constexpr int kChordSteps[] = {0, 2, 4, 7};
    constexpr int kEighths = 16;
    bool sounds[kEighths] = {true};
    for (int count = 1; count < 2 * busy - 1;) {
        // Most tones begin on a beat.
        const int eighth = chance.Below(2) ? 2 * chance.Below(8) : chance.Below(kEighths);
        count += sounds[eighth] ? 0 : 1;
        sounds[eighth] = true;
    }
    Idea idea;
    int steps = centre;
    for (int eighth = 0; eighth < kEighths; ++eighth) {
        if (!sounds[eighth]) {
            continue;
        }
        if (eighth % 4 == 0) {
            int aim = steps + chance.Below(5) - 2;
            steps = *std::min_element(std::begin(kChordSteps), std::end(kChordSteps),
                                      [&](int a, int b) { return std::abs(a - aim) < std::abs(b - aim); });
        } else {
            steps += chance.Below(2) ? 1 : -1;
        }
        int length = 1;
        while (eighth + length < kEighths && !sounds[eighth + length]) {
            ++length;
        }
        idea.Tones.push_back({2 * eighth, steps, 2 * length});
    }
    return idea;
}

class Ensemble {
public:
    explicit Ensemble(const SoundPlan& plan)
        : _tune(*plan.Tune),
          _chance(plan.Seed),
          _step(plan.Seconds / (kBars * kStepsPerBar)),
          _key(_chance.Below(5) - 2),
          _tape(plan.Seconds, plan.Channels(), true, plan.Seed) {}

    std::vector<float> Play() {
        const Idea first = Invent(_chance, _tune.Busy, 4);
        const Idea second = Invent(_chance, std::max(_tune.Busy - 1, 2), 7);
        for (int bar = 0; bar < kBars; ++bar) {
            const int section = bar / 4;
            PlayMelody(section == 2 ? second : first, bar);
            PlayChords(bar);
            PlayDrums(bar, section == 0 ? 0.6f : 1);
        }
        _tape.AddRoom(_tune.Room);
        _tape.ScaleToLoudness(_tune.Loudness, kPeak);
        return _tape.Take();
    }

private:
    float At(int bar, int step) const {
        float late = step % 4 == 2 ? 2 * _tune.Swing : 0;
        return (static_cast<float>(bar * kStepsPerBar + step) + late) * _step;
    }
    float Pitch(int scaleStep, int octave) const {
        int up = scaleStep >= 0 ? scaleStep / 7 : (scaleStep - 6) / 7;
        int halfTones = _tune.Root + _key + kScales[_tune.In][scaleStep - 7 * up] + 12 * (up + octave);
        return kLowA * std::exp2(static_cast<float>(halfTones) / 12);
    }
    int ChordOf(int bar) const { return _tune.Chords[bar % std::size(_tune.Chords)]; }

    void PlayMelody(const Idea& idea, int bar) {
        const bool ends = bar % 8 == 7;
        for (const Idea::Tone& tone : idea.Tones) {
            if (tone.At / kStepsPerBar != bar % 2) {
                continue;
            }
            const int step = tone.At % kStepsPerBar;
            if (ends && step >= kStepsPerBar / 2) {
                continue;  // leaves a pause at the end of a phrase
            }
            // Over high chords the melody is an octave lower, so that it doesn't get too high.
            const int chord = ChordOf(bar) > 3 ? ChordOf(bar) - 7 : ChordOf(bar);
            const float held = static_cast<float>(std::min(tone.Length, 8)) * _step;
            const bool blown = _tune.Lead == Reed;
            _tape.Play({.On = _tune.Lead,
                        .At = At(bar, step) + _chance.Between(0, 0.008f),
                        .Seconds = blown ? held * 0.95f : std::max(held * 1.3f, 0.7f),
                        .Hz = Pitch(chord + tone.Steps, 2),
                        .Volume = (blown ? 0.2f : 0.42f) * _chance.Between(0.8f, 1.05f),
                        .Pan = 0.15f});
        }
    }

    void PlayChords(int bar) {
        const int chord = ChordOf(bar);
        for (int step = 0; step < kStepsPerBar; ++step) {
            if (float loud = Loudness(_tune.Bass, step); loud > 0) {
                const int fifth = step >= 8 && loud < 1 ? 4 : 0;
                const int low = chord > 4 ? chord - 7 : chord;
                _tape.Play({.On = Pluck,
                            .At = At(bar, step),
                            .Seconds = 0.9f,
                            .Hz = Pitch(low + fifth, 0),
                            .Volume = 0.6f * loud});
            }
            if (float loud = Loudness(_tune.Strum, step); loud > 0) {
                for (int i = 0; i < 3; ++i) {
                    _tape.Play({.On = _tune.Chord,
                                .At = At(bar, step) + 0.012f * static_cast<float>(i),
                                .Seconds = 0.6f,
                                .Hz = Pitch((chord + 2 * i) % 7, 1),
                                .Volume = 0.13f * loud,
                                .Pan = -0.35f + 0.1f * static_cast<float>(i)});
                }
            }
        }
        for (int i = 0; i < 3 && _tune.Pad > 0; ++i) {
            _tape.Play({.On = Reed,
                        .At = At(bar, 0),
                        .Seconds = 1.25f * kStepsPerBar * _step,
                        .Hz = Pitch((chord + 2 * i) % 7, 1),
                        .Volume = 0.6f * _tune.Pad,
                        .Pan = 0.3f * static_cast<float>(i - 1)});
        }
    }

    void PlayDrums(int bar, float volume) {
        const Note drum{.On = Drum, .Seconds = 0.28f, .Hz = 62, .Volume = 0.42f};
        const Note block{
            .On = Block, .Seconds = 0.06f, .Hz = 720, .Volume = 0.13f, .Stray = 0.4f, .Pan = -0.4f};
        const Note brush{
            .On = Brush, .Seconds = 0.11f, .Hz = 3300, .ToHz = 2400, .Volume = 0.28f, .Pan = 0.3f};
        const std::pair<Note, const char*> players[] = {
            {drum, _tune.Drum}, {block, _tune.Block}, {brush, _tune.Brush}};
        for (const auto& [sound, pattern] : players) {
            for (int step = 0; step < kStepsPerBar; ++step) {
                if (float loud = Loudness(pattern, step); loud > 0) {
                    Note note = sound;
                    note.At = At(bar, step);
                    note.Volume *= loud * volume * _chance.Between(0.85f, 1.1f);
                    _tape.Play(note);
                }
            }
        }
    }

    static float Loudness(const char* pattern, int step) {
        return pattern[step] == 'x' ? 1 : pattern[step] == 'o' ? 0.5f : 0;
    }

    const TuneRecipe& _tune;
    SoundChance _chance;
    float _step;  // duration of a sixteenth note in seconds
    int _key;     // half tones by which this music is higher than its recipe
    Tape _tape;
};

// Returns for each tenth of a second of the music whether it is part of a long silence.
std::vector<bool> RestsOf(std::span<const float> stereo, size_t step) {
    const size_t count = stereo.size() / step;
    std::vector<bool> rests(count);
    const auto needed = static_cast<size_t>(kMinRestTime * 10);
    size_t still = 0;
    // Checks the music twice from its beginning to its end. This is needed because the music repeats, and a
    // rest may continue from its end to its beginning.
    for (size_t i = 0; i < 2 * count; ++i) {
        float sum = 0;
        for (float sample : stereo.subspan(i % count * step, step)) {
            sum += sample * sample;
        }
        still = std::sqrt(sum / static_cast<float>(step)) < kSilenceThreshold ? still + 1 : 0;
        for (size_t back = 0; still >= needed && back < std::min(still, count); ++back) {
            if (rests[(i - back) % count]) {
                break;
            }
            rests[(i - back) % count] = true;
        }
    }
    return rests;
}

void FillRests(std::vector<float>& stereo) {
    constexpr size_t kSliceLength = kSampleRate / 10 * 2;
    const std::vector<bool> rests = RestsOf(stereo, kSliceLength);
    if (std::ranges::find(rests, true) == rests.end()) {
        return;
    }
    const std::vector<float> wind = MakeSound(PlanSound(kStillAir));
    constexpr float kFadePerSample = 1 / (kStillAirFadeTime * kSampleRate);
    float share = 0;
    const auto UpdateWind = [&](size_t i) {
        const bool blows = rests[std::min(i / kSliceLength, rests.size() - 1)];
        share = std::clamp(share + (blows ? kFadePerSample : -kFadePerSample), 0.0f, 1.0f);
    };
    for (size_t i = 0; i + 1 < stereo.size(); i += 2) {
        // The result of this first pass isn't used. It only lets the wind continue smoothly from the loop's
        // end to its beginning.
        UpdateWind(i);
    }
    size_t from = stereo.size() / 2;
    for (size_t i = 0; i + 1 < stereo.size(); i += 2) {
        UpdateWind(i);
        from = share > 0 ? from : 0;
        const size_t at = (from + i / 2) % wind.size();
        stereo[i] += share * wind[at];
        stereo[i + 1] += share * wind[(at + wind.size() / 2) % wind.size()];
    }
}

// Returns the seconds until the last note has faded.
float LastSound(const Piece& piece) {
    SoundChance chance(1);
    float last = 0;
    for (const Note& note : piece.Notes(chance)) {
        last = std::max(last, note.At + note.Seconds);
    }
    return last + kReverbTime;
}

}  // namespace

void PlanTune(SoundPlan& plan, const NameParts& parts) {
    plan.Loop = true;
    if (const Piece* piece = FindPiece(plan.Name)) {
        plan.Piece = piece;
        plan.Loop = !piece->Once;
        plan.Seconds = piece->Once ? LastSound(*piece) : piece->Seconds();
        return;
    }
    LogWarning("music/names.txt has no piece for this, so a tune is invented", plan.Name);
    const TuneRecipe* tune = std::end(kTunes) - 1;
    for (auto words = parts.rbegin(); words != parts.rend(); ++words) {
        for (const TuneRecipe& recipe : kTunes) {
            if (Calls(*words, recipe.Words)) {
                tune = &recipe;  // the last part of the name that matches a recipe decides
                break;
            }
        }
    }
    plan.Tune = tune;
    plan.Seconds = kBars * 4 * 60 / tune->Beats;
}

std::vector<float> MakeTune(const SoundPlan& plan) {
    if (!plan.Piece) {
        return Ensemble(plan).Play();
    }
    Tape tape(plan.Seconds, plan.Channels(), plan.Loop, plan.Seed);
    SoundChance chance(plan.Seed + 1);
    for (const Note& note : plan.Piece->Notes(chance, plan.ExtraGroups)) {
        tape.Play(note);
    }
    tape.AddRoom(plan.Piece->Room);
    const float closer = 1 + kLoudnessPerGroup * static_cast<float>(plan.ExtraGroups);
    tape.ScaleToLoudness(plan.Piece->Loudness * closer, kPeak * closer);
    std::vector<float> samples = tape.Take();
    if (plan.Loop) {
        FillRests(samples);
    }
    return samples;
}

}  // namespace host
