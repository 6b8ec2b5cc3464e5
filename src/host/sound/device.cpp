#include <SDL.h>
#include <fmt/format.h>

#include "host/base/log.h"
#include "host/sound/sound_state.h"

// The loudspeakers. SDL asks for samples on a thread of its own.
namespace host {
namespace {

constexpr int kFrames = 1024;  // asked for at a time: 23 ms
constexpr int kFadeTime = 60;  // ms: all sounds fade before the device closes, or it would click

SDL_AudioDeviceID device = 0;

void Fill(void* output, Uint8* stream, int bytes) {
    static_cast<SoundOutput*>(output)->Mixer.Mix(
        {reinterpret_cast<float*>(stream), static_cast<size_t>(bytes) / sizeof(float)});
}

}  // namespace

bool OpenSoundDevice() {
    if (device != 0) {
        return true;
    }
    auto output = std::make_unique<SoundOutput>();
    SDL_AudioSpec wanted{};
    wanted.freq = kSampleRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = kFrames;
    wanted.callback = Fill;
    wanted.userdata = output.get();
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) {
        device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
        if (device == 0) {
            SDL_QuitSubSystem(SDL_INIT_AUDIO);
        }
    }
    if (device == 0) {
        LogWarning(fmt::format("no sound device, the game plays on in silence: {}", SDL_GetError()));
        return false;
    }
    Output() = std::move(output);
    SDL_PauseAudioDevice(device, 0);
    return true;
}

void CloseSoundDevice() {
    if (device != 0) {
        Output()->Mixer.Show({}, 0);
        SDL_Delay(kFadeTime);
        SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        device = 0;
        Output() = nullptr;
    }
}

}  // namespace host
