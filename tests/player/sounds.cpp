/*
 * Records a subject while it is played and works out which sounds belong to each moment and how
 * loud they are. HearSubject starts the clock and the recording, Moment notes events while the
 * subject runs, and RowOf then matches them with the sounds that began nearby. Moments before the
 * clock starts are ignored. The clock and the list are never reset, so one run of the program
 * suits one subject.
 */
#include "sounds.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <filesystem>
#include <map>
#include <optional>
#include <sstream>
#include <vector>

#include "components/game/music.h"
#include "host/scene/world.h"
#include "host/sound/handover.h"
#include "host/sound/recorder.h"
#include "host/sound/voices.h"
#include "host/storage/files.h"
#include "script.h"
#include "sheets.h"

namespace player {
namespace {

namespace fs = std::filesystem;

struct Event {
    std::string Name;
    double At, From;  // seconds of the recording
};
std::optional<double> begun;  // when the recording began, in the game's time
std::vector<Event> moments;

// The mean square of the sound in that time.
double Power(const host::Recorded& heard, double from, double seconds) {
    // Skips the WAV header, then counts in frames of two 16-bit samples. A span that reaches past
    // the end of the recording counts as silence.
    constexpr size_t kHeaderBytes = 44, kFrameBytes = 2 * sizeof(int16_t);
    const size_t begin =
        kHeaderBytes + static_cast<size_t>(std::max(from, 0.0) * host::kSampleRate) * kFrameBytes;
    std::vector<int16_t> wave(static_cast<size_t>(seconds * host::kSampleRate) * 2);
    if (begin + wave.size() * sizeof(int16_t) > heard.Wave.size()) {
        return 0;
    }
    std::memcpy(wave.data(), heard.Wave.data() + begin, wave.size() * sizeof(int16_t));
    double sum = 0;
    for (const int16_t sample : wave) {
        sum += std::pow(sample / static_cast<double>(INT16_MAX), 2);
    }
    return sum / static_cast<double>(wave.size());
}

// How much a sound adds to those before it, where it is loudest.
double Added(const host::Recorded& heard, double from) {
    // Slides a 0.05 s window over the first 0.4 s and subtracts the 0.05 s before the sound. A
    // peak of 0.01 over 0.002 adds 0.008, about -21 dB.
    constexpr double kMeasuredTime = 0.05, kMaxDelay = 0.4, kStep = 0.01;
    double most = 0;
    for (double after = 0; after < kMaxDelay; after += kStep) {
        most = std::max(most, Power(heard, from + after, kMeasuredTime));
    }
    return most - Power(heard, from - kMeasuredTime, kMeasuredTime);
}

double Decibels(double power) {
    // The floor keeps zero and negative powers out of the logarithm; they come out as -100 dB.
    return 10 * std::log10(std::max(power, 1e-10));
}

struct Row {
    std::string Sounds;  // empty if there is no sound
    double Power = 0, Late = 0;
};

Row RowOf(const Event& moment, const host::Recorded& heard) {
    constexpr double kMaxSoundDelay = 0.35;  // seconds after the moment
    Row row;
    std::istringstream begun(heard.StartedSounds);
    double at = 0, volume = 0, from = 0;
    for (std::string name; begun >> at >> volume >> from >> std::ws && std::getline(begun, name);) {
        if (at >= moment.From && at <= moment.At + kMaxSoundDelay && !name.starts_with("event:/Ambience/") &&
            !name.starts_with("Exp ")) {
            // The first match sets the delay, which is negative if the sound came early: 1.95 for
            // a moment at 2 gives -0.05. The power is that of the loudest match, perhaps another
            // one.
            row.Late = row.Sounds.empty() ? at - moment.At : row.Late;
            row.Sounds += (row.Sounds.empty() ? "" : ", ") + name;
            row.Power = std::max(row.Power, Added(heard, at));
        }
    }
    return row;
}

}  // namespace

void Moment(std::string_view name, float before) {
    if (begun) {
        const double at = host::Time().UnscaledNow - *begun - host::kFrameSeconds;
        moments.push_back({std::string(name), at, at - before});
    }
}

int HearSubject(const std::string& subject, const std::string& to) {
    Do("until 5 scene == _title");  // by then there are settings
    redev::quastel::BGMManager::SetBGMUserVolume(0);
    // Taken right before the recording starts, so that moments and recorded sounds count from the
    // same zero.
    begun = host::Time().UnscaledNow;
    host::BeginRecording();
    const int code = ShowSubject(subject, "");
    Do("wait 0.5");  // otherwise the last blow would be cut off
    const host::Recorded heard = host::EndRecording();
    std::map<std::string, Row> rows;  // of several moments of one name, the one with the closest sound
    for (const Event& moment : moments) {
        const Row row = RowOf(moment, heard);
        Row& closest = rows[moment.Name];
        // Any sound beats none, then the smaller distance wins: -0.03 replaces 0.12.
        if (closest.Sounds.empty() || (!row.Sounds.empty() && std::abs(row.Late) < std::abs(closest.Late))) {
            closest = row;
        }
    }
    std::string lines;
    for (const auto& [name, row] : rows) {
        lines += fmt::format("{}\t{}\t{:.1f}\t{:.2f}\t{}\n", subject, name, Decibels(row.Power), row.Late,
                             row.Sounds);
    }
    return host::WriteFile((fs::absolute(to) / (subject + ".txt")).string(), lines) ? code : 1;
}

int TellMusic() {
    constexpr double kMeasuredTime = 20;
    DoAll({"until 5 scene == _title", "load Range"});
    host::BeginRecording();
    host::SoundInstance tune = host::CreateTune("event:/BGM/ConeBoss");
    tune.Start();
    Do(fmt::format("wait {}", kMeasuredTime));
    // The wait and the measured span share one constant, because a recording shorter than the span
    // would be printed as -100.0.
    fmt::print("{:.1f}\n", Decibels(Power(host::EndRecording(), 0, kMeasuredTime)));
    return 0;
}

}  // namespace player
