#pragma once

#include <memory>
#include <string>

#include "host/scene/component.h"
#include "host/sound/mixer.h"
#include "host/sound/sound.h"

// Components that play sounds: a plain source with a clip, and an event that sounds while its object is
// active.
namespace host {

// The length in seconds of a clip by name.
float ClipLength(std::string_view clip);

// A sound's voice in the mixer.
struct Hearing {
    uint64_t Voice = 0;  // 0: the sound is too far away to be heard, but its time continues
    float From = 0;
};

// Plays a clip by name. The fields may change while it plays and are heard from the next frame on.
class SoundSource : public Component {
public:
    std::string Clip;  // a tune if it is named like one ("BGM ..."), else a short sound; empty: none
    float Volume = 1;
    float Pitch = 1;  // also the speed at which it plays; 0 holds it
    bool Loop = false;
    bool Mute = false;
    bool PlayOnAwake = true;  // true: plays each time that the component is enabled
    bool FromPlace = false;   // heard from the object's place instead of everywhere
    std::shared_ptr<MixerGroup> Output;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    // Plays from the beginning. Does nothing while disabled.
    void Play();
    void Stop();
    bool IsPlaying() const { return _playing; }
    // Seconds into the clip.
    float Time() const { return _time; }
    void SetTime(float seconds);
    // Plays another clip in addition; it can't be stopped.
    void PlayOnce(std::string_view clip, float volume = 1);

private:
    friend struct SoundState;

    bool _playing = false;
    float _time = 0;
    Hearing _heard;
};

// Plays an event whenever its object is switched on, and fades it out when that is switched off.
class SoundEmitter : public Component {
public:
    std::string Event;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    void Play();
    void Stop();

private:
    SoundInstance _sound;
};

}  // namespace host
