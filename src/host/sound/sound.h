#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

#include "host/base/math.h"

// Sounds of the game by the path of their event, such as "event:/UISfx/Eat". There are no sound files: the
// bank makes a fitting sound from each path. How long a sound plays depends only on the game's clock, so
// scripts see the same with or without a device, at any speed.
namespace host {

class Object;

// Adds the sound to the frame of a new world and forgets what played in the last one.
void StartSound();

// Opens the sound device. Returns false, and logs it, if there is none; the game is then silent.
bool OpenSoundDevice();
void CloseSoundDevice();
// Pauses all sounds, or lets them continue.
void HoldSound(bool hold);

class UnknownSound : public std::runtime_error {
public:
    explicit UnknownSound(std::string_view path)
        : std::runtime_error("there is no sound event \"" + std::string(path) + "\"") {}
};

// A path as a number, so that it is looked up only once; the same in every run.
struct SoundId {
    uint64_t High = 0, Low = 0;
    bool operator==(const SoundId&) const = default;
};

enum class Playback { Stopped, Playing, FadingOut };

// A handle to an event that plays. It may be copied and kept for any time. It becomes invalid once the sound
// was released and has ended; calls on an invalid handle do nothing.
//
// A snapshot ("snapshot:/UnderWater") is played the same way and changes how all else sounds until it stops.
class SoundInstance {
public:
    SoundInstance() = default;

    bool IsValid() const;
    Playback State() const;
    bool IsPlaying() const { return State() == Playback::Playing; }

    void Start();  // restarts a sound that plays
    void Stop();
    void FadeOut();
    // Lets the sound be freed when it ends. Until then it can still be stopped.
    void Release();

    float Volume() const;
    void SetVolume(float volume);
    // Sets a parameter of the event by its name; 0 until it is set.
    void SetParameter(std::string_view name, float value);

    // Sets the position from which the sound is heard. The origin, which is also the default, means
    // everywhere.
    void SetPlace(Vec2 place);
    // Makes the sound follow an object. If that is destroyed, the sound stays there.
    void Attach(Object& object);

private:
    friend struct SoundState;
    explicit SoundInstance(uint64_t serial) : _serial(serial) {}

    uint64_t _serial = 0;
};

// True for every path below "event:/" and "snapshot:/".
bool SoundExists(std::string_view path);
// These throw UnknownSound if the path doesn't exist.
SoundId FindSound(std::string_view path);
SoundInstance CreateSound(std::string_view path);
SoundInstance CreateSound(SoundId id);  // an id that FindSound has returned
// Creates, starts and releases a sound. A sound that would loop is played only once.
SoundInstance PlayOnce(std::string_view path, Vec2 place = {});
SoundInstance PlayOnce(std::string_view path, Object& at);

// --- Buses ---
// A linear volume factor for all events below a bus: "bus:/Master/Music", "bus:/Master/SoundFx" or
// "bus:/Master".
void SetBusVolume(std::string_view bus, float volume);
float BusVolume(std::string_view bus);

// --- The listener ---
// Scales the volume of all SoundSources, not of events. LoadScene resets it to 1.
void SetListenerVolume(float volume);
float ListenerVolume();
// The listener's position, for sounds that have one; the host keeps it at the main camera.
void SetListenerPlace(Vec2 place);

}  // namespace host
