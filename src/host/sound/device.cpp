#include <SDL.h>
#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <span>

#include "host/base/log.h"
#include "host/sound/follow_device.h"
#include "host/sound/sound_state.h"

// Plays the mixed sound on the sound device. SDL asks for samples on a thread of its own.
namespace host {
namespace {

constexpr int kSamplesPerCallback = 1024;  // 23 ms of sound
// ms in which all sounds fade out before the device closes, so that there is no click
constexpr int kFadeTime = 60;

SDL_AudioDeviceID device = 0;
std::atomic<bool> held = false;
std::atomic<bool> changed = false;

// Fills SDL's buffer with sound. In a pause all voices keep their position. The sound fades out and in within
// one call, so that there is no click.
void Fill(void* output, Uint8* stream, int bytes) {
    static float loudness = 1;
    const std::span<float> samples(reinterpret_cast<float*>(stream),
                                   static_cast<size_t>(bytes) / sizeof(float));
    const float wanted = held ? 0.0f : 1.0f, change = wanted - loudness;
    if (wanted == 0 && change == 0) {
        std::ranges::fill(samples, 0.0f);
        return;
    }
    static_cast<SoundOutput*>(output)->Mixer.Mix(samples);
    for (size_t i = 0; change != 0 && i < samples.size(); ++i) {
        samples[i] *= loudness + change * static_cast<float>(i) / static_cast<float>(samples.size());
    }
    loudness = wanted;
}

// Notes that a sound device was plugged in or unplugged. SDL calls this on any thread.
int Notice(void*, SDL_Event* event) {
    if (event->type == SDL_AUDIODEVICEADDED || event->type == SDL_AUDIODEVICEREMOVED) {
        changed = true;
    }
    return 0;
}

// Opens the sound device that the system chooses. If another device was open before, its sounds continue on
// the new one.
bool Open() {
    if (!SDL_WasInit(SDL_INIT_AUDIO) && SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
        return false;
    }
    auto output = Output() ? nullptr : std::make_unique<SoundOutput>();
    SDL_AudioSpec wanted{};
    wanted.freq = kSampleRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = kSamplesPerCallback;
    wanted.callback = Fill;
    wanted.userdata = output ? output.get() : Output().get();
    device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device == 0) {
        return false;  // SDL's sound system stays open, so that it notices a new device
    }
    if (output) {
        Output() = std::move(output);
    }
    SDL_PauseAudioDevice(device, 0);
    return true;
}

void Close() {
    if (device != 0) {
        SDL_CloseAudioDevice(device);
        device = 0;
    }
    if (SDL_WasInit(SDL_INIT_AUDIO)) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
}

}  // namespace

bool OpenSoundDevice() {
    if (device != 0) {
        return true;
    }
    SDL_DelEventWatch(Notice, nullptr);  // removes the callback that an earlier try has added
    SDL_AddEventWatch(Notice, nullptr);
    if (!Open()) {
        LogWarning(fmt::format("no sound device, the game plays on in silence: {}", SDL_GetError()));
        return false;
    }
    return true;
}

void FollowSoundDevice() {
    if (!changed.exchange(false) || SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED) {
        return;
    }
    if (device != 0) {
        Close();  // also closes SDL's sound system, because the sound server may have stopped, too
    }
    Open();
}

void PauseSounds(bool hold) {
    held = hold;
}

void CloseSoundDevice() {
    SDL_DelEventWatch(Notice, nullptr);
    if (device != 0) {
        Output()->Mixer.Show({}, 0);
        SDL_Delay(kFadeTime);
    }
    Close();
    Output() = nullptr;
}

}  // namespace host
