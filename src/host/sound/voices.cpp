#include "host/sound/voices.h"

#include <algorithm>
#include <cmath>

namespace host {
namespace {

constexpr float kSecondsPerSample = 1.0f / kSampleRate;
constexpr float kVolumeGlideTime = 0.006f;  // seconds in which a voice reaches a new volume
constexpr float kMuffleGlide = 0.25f;       // seconds in which the sound becomes muffled or clear
constexpr float kMuffledHz = 520;           // muffled sound only contains tones below this pitch
// seconds in which the volume returns to normal after a loud moment
constexpr float kLimiterReleaseTime = 0.25f;
constexpr float kCeiling = 0.89f;  // highest sample that is played; -1 decibel
constexpr float kSilenceThreshold = 1e-4f;

// For a value that moves smoothly to its goal: returns which fraction of the remaining difference to add in
// each sample. After `seconds`, about two thirds of the whole difference are covered.
float Approach(float seconds) {
    return 1 - std::exp(-kSecondsPerSample / seconds);
}

}  // namespace

void VoiceMixer::Show(std::span<const Voice> voices, float muffled) {
    std::lock_guard lock(_guard);
    _shown.assign(voices.begin(), voices.end());
    _shownMuffled = muffled;
}

void VoiceMixer::Mix(std::span<float> stereo) {
    std::fill(stereo.begin(), stereo.end(), 0.0f);
    UpdateVoices();
    AddAll(false, stereo);
    Muffle(stereo);
    AddAll(true, stereo);
    // Keeps a voice that has ended until the game no longer asks for it. Otherwise UpdateVoices would start
    // it again.
    std::erase_if(_sounding, [](const Sounding& voice) { return voice.Ended && voice.Leaving; });
    Limit(stereo);
}

void VoiceMixer::AddAll(bool clear, std::span<float> stereo) {
    for (Sounding& voice : _sounding) {
        if (!voice.Ended && voice.Now.Clear == clear) {
            Add(voice, stereo);
        }
    }
}

void VoiceMixer::UpdateVoices() {
    {
        std::lock_guard lock(_guard);
        _wanted.assign(_shown.begin(), _shown.end());
        _muffled = _shownMuffled;
    }
    for (Sounding& voice : _sounding) {
        voice.Leaving = true;
    }
    for (Voice& wanted : _wanted) {
        auto known = std::find_if(_sounding.begin(), _sounding.end(),
                                  [&](const Sounding& voice) { return voice.Now.Serial == wanted.Serial; });
        if (known != _sounding.end()) {
            known->Now = std::move(wanted);
            known->Leaving = false;
        } else if (wanted.Sound && wanted.Sound->Ready) {
            // A new voice has its full volume at once, so that the knock at its start is heard. But a voice
            // that starts in the middle fades in, and so does a short sound that loops, such as wind: both
            // would click.
            Sounding begun{.Position = static_cast<double>(wanted.From) * kSampleRate};
            const bool isWind = wanted.Loop && wanted.Sound->Channels == 1;
            if (wanted.From == 0 && !isWind) {
                begun.Left = wanted.Left;
                begun.Right = wanted.Right;
            }
            begun.Now = std::move(wanted);
            _sounding.push_back(std::move(begun));
        }
    }
}

void VoiceMixer::Add(Sounding& voice, std::span<float> stereo) {
    static const float kApproach = Approach(kVolumeGlideTime);
    const Recording& sound = *voice.Now.Sound;
    const size_t length = sound.Length();
    const auto channels = static_cast<size_t>(sound.Channels);
    const float left = voice.Leaving ? 0 : voice.Now.Left, right = voice.Leaving ? 0 : voice.Now.Right;
    const double pitch = std::max(voice.Now.Pitch, 0.0f);
    for (size_t i = 0; i + 1 < stereo.size(); i += 2) {
        auto at = static_cast<size_t>(voice.Position);
        if (at >= length) {
            if (!voice.Now.Loop || length == 0) {
                voice.Ended = true;
                return;
            }
            voice.Position = std::fmod(voice.Position, static_cast<double>(length));
            at = static_cast<size_t>(voice.Position);
        }
        const size_t next = at + 1 < length ? at + 1 : voice.Now.Loop ? 0 : at;
        const auto between = static_cast<float>(voice.Position - static_cast<double>(at));
        const float* here = &sound.Samples[at * channels];
        const float* there = &sound.Samples[next * channels];
        voice.Left += kApproach * (left - voice.Left);
        voice.Right += kApproach * (right - voice.Right);
        stereo[i] += voice.Left * (here[0] + between * (there[0] - here[0]));
        stereo[i + 1] +=
            voice.Right * (here[channels - 1] + between * (there[channels - 1] - here[channels - 1]));
        voice.Position += pitch;
    }
    voice.Ended = voice.Leaving && voice.Left + voice.Right < kSilenceThreshold;
}

void VoiceMixer::Muffle(std::span<float> stereo) {
    static const float kApproach = Approach(kMuffleGlide);
    static const float kLow = Approach(1 / (2 * 3.1416f * kMuffledHz));
    if (_muffled == 0 && _muffledNow < kSilenceThreshold) {
        _muffledNow = 0;
        std::fill(std::begin(_low), std::end(_low), 0.0f);
        return;
    }
    for (size_t i = 0; i < stereo.size(); ++i) {
        _muffledNow += kApproach * 0.5f * (_muffled - _muffledNow);
        float& first = _low[i % 2];
        float& second = _low[2 + i % 2];
        first += kLow * (stereo[i] - first);
        second += kLow * (first - second);
        stereo[i] += _muffledNow * (1.4f * second - stereo[i]);
    }
}

void VoiceMixer::Limit(std::span<float> stereo) {
    static const float kFall = 1 - Approach(kLimiterReleaseTime);
    for (size_t i = 0; i + 1 < stereo.size(); i += 2) {
        _peak = std::max({_peak * kFall, std::abs(stereo[i]), std::abs(stereo[i + 1])});
        if (_peak > kCeiling) {
            stereo[i] *= kCeiling / _peak;
            stereo[i + 1] *= kCeiling / _peak;
        }
    }
}

}  // namespace host
