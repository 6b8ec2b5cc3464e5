#pragma once

#include <memory>
#include <string>

#include "host/scene/component.h"
#include "host/sound/mixer.h"
#include "host/sound/sound.h"

// Components that play sounds: SoundSource plays a clip, and SoundEmitter plays an event while its object is
// active.
namespace host {

// Returns the length of a clip in seconds.
float ClipLength(std::string_view clip);

// The voice of a sound in the mixer.
struct Hearing {
    uint64_t Voice = 0;  // 0: the sound is too soft to be heard, but its position still advances
    float From = 0;
};

// Plays a clip. Code may change the fields while the clip plays; changes are heard from the next frame on.
class SoundSource : public Component {
public:
    std::string Clip;  // music if the name has a word such as "BGM", otherwise a short sound; empty: no clip
    float Volume = 1;
    float Pitch = 1;  // factor for pitch and speed; 0: the clip is paused
    bool Loop = false;
    bool Mute = false;
    bool PlayOnAwake = true;  // true: the clip starts each time that the component is enabled
    // true: the sound comes from the object's position; false: it is heard equally everywhere
    bool FromPlace = false;
    std::shared_ptr<MixerGroup> Output;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    // Plays the clip from the beginning. Does nothing while the component is disabled.
    void Play();
    void Stop();
    bool IsPlaying() const { return _playing; }
    // Returns the position in the clip in seconds.
    float Time() const { return _time; }
    void SetTime(float seconds);
    // Plays another clip at the same time. That clip can't be stopped.
    void PlayOnce(std::string_view clip, float volume = 1);

private:
    friend struct SoundState;

    bool _playing = false;
    float _time = 0;
    Hearing _heard;
};

// Plays an event when its object is switched on, and fades it out when the object is switched off.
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
