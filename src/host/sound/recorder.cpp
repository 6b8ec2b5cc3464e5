/*
 * Mixes the game's sound into memory and returns it as a WAV file with a list of the sounds that
 * began. BeginRecording sets up a fresh output and empties the buffers. RecordFrame then appends
 * the samples of each frame, and RecordBegin notes a sound at the time reached so far. Both do
 * nothing unless a recording runs. EndRecording removes the output and builds the file.
 */
#include "host/sound/recorder.h"

#include <fmt/format.h>

#include <chrono>
#include <cmath>
#include <cstring>
#include <iterator>
#include <thread>

#include "host/sound/sound_state.h"

// Records in each frame what a player would hear, instead of playing it.
namespace host {
namespace {

constexpr uint16_t kChannels = 2, kBytesPerSample = sizeof(int16_t);

bool recording = false;
std::vector<int16_t> recorded;
std::string begun;

// Copies the value as it lies in memory, so its type decides how many bytes the file gets.
template <class T>
void Append(std::vector<std::byte>& file, const T& value) {
    const auto* bytes = reinterpret_cast<const std::byte*>(&value);
    file.insert(file.end(), bytes, bytes + sizeof value);
}
// String literals choose this overload, which leaves out the terminating zero that the template
// would write.
void Append(std::vector<std::byte>& file, const char* text) {
    const auto* bytes = reinterpret_cast<const std::byte*>(text);
    file.insert(file.end(), bytes, bytes + std::strlen(text));
}

}  // namespace

void RecordFrame(float seconds) {
    if (!recording) {
        return;
    }
    // Waits until the sounds are made, because the game may run faster than the threads that make them.
    for (const Voice& voice : Sounds().Voices) {
        while (!voice.Sound->Ready) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    // Rounds before multiplying by the channels, so that left and right samples stay in pairs.
    std::vector<float> frame(static_cast<size_t>(std::lround(seconds * kSampleRate)) * kChannels);
    Output()->Mixer.Mix(frame);
    for (float sample : frame) {
        recorded.push_back(static_cast<int16_t>(std::lround(sample * INT16_MAX)));
    }
}

void RecordBegin(std::string_view name, float volume, float from) {
    if (recording) {
        // Counts recorded samples instead of reading a clock, so the time matches the position in
        // the WAV file.
        const double second = static_cast<double>(recorded.size()) / kChannels / kSampleRate;
        fmt::format_to(std::back_inserter(begun), "{:.2f} {:.3f} {:.1f} {}\n", second, volume, from, name);
    }
}

void BeginRecording() {
    Output() = std::make_unique<SoundOutput>();
    recorded.clear();
    begun.clear();
    recording = true;
}

Recorded EndRecording() {
    recording = false;
    Output() = nullptr;
    const auto size = static_cast<uint32_t>(recorded.size() * kBytesPerSample);
    std::vector<std::byte> file;
    Append(file, "RIFF");
    // The bytes that follow this field: 4 for "WAVE", 8 + 16 for the format, 8 for the head of the
    // data, then the samples.
    Append(file, 36 + size);
    Append(file, "WAVEfmt ");
    Append(file, uint32_t{16});  // size of the format description that follows, in bytes
    Append(file, uint16_t{1});   // format 1: uncompressed samples
    Append(file, kChannels);
    Append(file, uint32_t{kSampleRate});
    Append(file, uint32_t{kSampleRate * kChannels * kBytesPerSample});
    // Bytes for one moment in both channels: 2 * 2 = 4.
    Append(file, uint16_t{kChannels * kBytesPerSample});
    Append(file, uint16_t{8 * kBytesPerSample});
    Append(file, "data");
    Append(file, size);
    for (int16_t sample : recorded) {
        Append(file, sample);
    }
    return {std::move(file), std::move(begun)};
}

}  // namespace host
