#include "sounds.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <filesystem>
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
std::optional<double> begun;  // when the recording was, in the game's time
std::vector<Event> moments;

// What was heard, by seconds.
class Hearing {
public:
    explicit Hearing(const host::Recorded& recorded) {
        constexpr size_t kHeader = 44;  // bytes
        _wave.resize((recorded.Wave.size() - kHeader) / sizeof(int16_t));
        std::memcpy(_wave.data(), recorded.Wave.data() + kHeader, _wave.size() * sizeof(int16_t));
        std::istringstream lines(recorded.Begun);
        for (std::string line; std::getline(lines, line);) {
            std::istringstream words(line);
            double at = 0, volume = 0, from = 0;
            std::string name;
            words >> at >> volume >> from >> std::ws;
            std::getline(words, name);
            Begun.push_back({name, at, at});
        }
    }

    std::vector<Event> Begun;

    // The mean square of a while.
    double Power(double from, double seconds) const {
        const auto at = [this](double second) {
            return std::min(static_cast<size_t>(std::max(second, 0.0) * host::kSampleRate) * 2, _wave.size());
        };
        double sum = 0;
        for (size_t i = at(from); i < at(from + seconds); ++i) {
            const double sample = _wave[i] / static_cast<double>(INT16_MAX);
            sum += sample * sample;
        }
        return sum / (seconds * host::kSampleRate * 2);
    }
    // What a sound adds to those before it, at its loudest.
    double Added(double from) const {
        constexpr double kWhile = 0.05, kLongest = 0.4, kStep = 0.01;
        double most = 0;
        for (double after = 0; after < kLongest; after += kStep) {
            most = std::max(most, Power(from + after, kWhile));
        }
        return std::max(most - Power(from - kWhile, kWhile), 0.0);
    }

private:
    std::vector<int16_t> _wave;
};

double Decibels(double power) {
    return 10 * std::log10(std::max(power, 1e-10));
}

// A line of the table; of several moments of one name that with the closest sound.
struct Row {
    std::string Thing, What, Sounds;
    double Loudness = Decibels(0), Late = 0;

    bool IsSilent() const { return Sounds.empty(); }
};

Row RowOf(const Event& moment, const Hearing& heard) {
    constexpr double kLatest = 0.35;  // seconds after the moment
    constexpr std::string_view kAir = "event:/Ambience/", kEvent = "event:/";
    Row row{.What = moment.Name};
    for (const Event& sound : heard.Begun) {
        if (sound.At < moment.From || sound.At > moment.At + kLatest || sound.Name.starts_with(kAir)) {
            continue;
        }
        if (row.IsSilent()) {
            row.Late = sound.At - moment.At;
        }
        row.Sounds += (row.IsSilent() ? "" : ", ") +
                      sound.Name.substr(sound.Name.starts_with(kEvent) ? kEvent.size() : 0);
        row.Loudness = std::max(row.Loudness, Decibels(heard.Added(sound.At)));
    }
    return row;
}

// A fight's tune as it is heard in the game.
double MusicLoudness() {
    constexpr double kWhile = 20;
    Do("until 5 scene == _title");
    Do("load Range");
    host::BeginRecording();
    host::SoundInstance tune = host::CreateTune("event:/BGM/ConeBoss");
    tune.Start();
    Do(fmt::format("wait {}", kWhile));
    return Decibels(Hearing(host::EndRecording()).Power(0, kWhile));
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
    begun = host::Time().UnscaledNow;
    host::BeginRecording();
    const int code = ShowSubject(subject, "");
    const Hearing heard(host::EndRecording());
    std::vector<Row> rows;
    for (const Event& moment : moments) {
        const Row row = RowOf(moment, heard);
        const auto same = std::ranges::find(rows, row.What, &Row::What);
        if (same == rows.end()) {
            rows.push_back(row);
        } else if (same->IsSilent() || (!row.IsSilent() && std::abs(row.Late) < std::abs(same->Late))) {
            *same = row;
        }
    }
    std::string lines;
    for (const Row& row : rows) {
        lines += fmt::format("{}\t{}\t{:.1f}\t{:.2f}\t{}\n", subject, row.What, row.Loudness, row.Late,
                             row.Sounds);
    }
    return host::WriteFile((fs::absolute(to) / (subject + ".txt")).string(), lines) ? code : 1;
}

int TellSounds(const std::string& folder) {
    constexpr double kFaint = -6, kCovered = -20, kLate = 0.1;  // beside the music, and seconds
    std::vector<Row> rows;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        std::istringstream lines(
            entry.is_regular_file() ? host::ReadFile(fs::absolute(entry).string()).value_or("") : "");
        for (Row row; std::getline(lines, row.Thing, '\t') && std::getline(lines, row.What, '\t');) {
            lines >> row.Loudness >> row.Late;
            lines.ignore();
            std::getline(lines, row.Sounds);
            rows.push_back(row);
        }
    }
    const double music = MusicLoudness();
    std::ranges::sort(rows, {},
                      [](const Row& row) { return std::tuple(!row.IsSilent(), row.Thing, row.What); });
    std::string table = fmt::format("{:<40}{:<34}{:>8}{:>8}  {}\n", "", "", "dB", "late", "sounds");
    std::string noted = table;
    for (const Row& row : rows) {
        const double loudness = std::max(row.Loudness - music, kCovered);  // then another one is louder
        const std::string line = row.IsSilent()
                                     ? fmt::format("{:<40}{:<34}{:>8}\n", row.Thing, row.What, "silent")
                                     : fmt::format("{:<40}{:<34}{:>+8.0f}{:>8.2f}  {}\n", row.Thing, row.What,
                                                   loudness, row.Late, row.Sounds);
        table += line;
        if (row.IsSilent() || (loudness < kFaint && loudness > kCovered) || row.Late > kLate) {
            noted += line;
        }
    }
    const std::string file = fs::absolute(folder).string() + ".txt";
    fmt::print("{}{} of {} moments in {}\n", noted, std::ranges::count(noted, '\n') - 1, rows.size(), file);
    return host::WriteFile(file, table) ? 0 : 1;
}

}  // namespace player
