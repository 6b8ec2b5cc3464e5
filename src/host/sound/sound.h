#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

#include "host/base/math.h"

// The sounds of the game, by the path of their event, such as "event:/UISfx/Eat". There are no sound files:
// each sound is calculated from its path. A sound ends by the game's clock. So code that waits for its end
// works in the same way without a sound device, and at any speed of the game.
namespace host {

class Object;

// Call this when a new world is created. Removes the sounds of the last world, and makes each frame of the
// new world update its sounds.
void StartSound();

// Opens the sound device. If there is none, that is logged, false is returned, and the game is silent.
bool OpenSoundDevice();
void CloseSoundDevice();
// Pauses all sounds, or lets them continue.
void PauseSounds(bool hold);

class UnknownSound : public std::runtime_error {
public:
    explicit UnknownSound(std::string_view path)
        : std::runtime_error("there is no sound event \"" + std::string(path) + "\"") {}
};

// The path of an event as a number, so that the path is looked up only once. The number is the same each time
// that the game runs.
struct SoundId {
    uint64_t High = 0, Low = 0;
    bool operator==(const SoundId&) const = default;
};

enum class Playback { Stopped, Playing, FadingOut };

// A handle to an event that plays. Code may copy it and keep it for any time. It becomes invalid when the
// sound was released and has ended; then its functions do nothing.
//
// A snapshot ("snapshot:/UnderWater") is played in the same way, and changes all other sounds until it stops.
class SoundInstance {
public:
    SoundInstance() = default;

    bool IsValid() const;
    Playback State() const;
    bool IsPlaying() const { return State() == Playback::Playing; }

    void Start();  // also restarts a sound that is already playing
    void Stop();
    void FadeOut();
    // Lets the sound be freed when it ends. Until then, code can still stop it.
    void Release();

    float Volume() const;
    void SetVolume(float volume);
    // Sets a parameter of the event. Each parameter is 0 until it is set.
    void SetParameter(std::string_view name, float value);

    // Sets the position of the sound in the world. At (0, 0), the default, it is heard equally everywhere.
    void SetPlace(Vec2 place);
    // Makes the sound follow an object. If the object is destroyed, the sound stays where it is.
    void Attach(Object& object);

private:
    friend struct SoundState;
    explicit SoundInstance(uint64_t serial) : _serial(serial) {}

    uint64_t _serial = 0;
};

// Returns true for every path that begins with "event:/" or "snapshot:/".
bool SoundExists(std::string_view path);
// These functions throw UnknownSound if the path doesn't exist.
SoundId FindSound(std::string_view path);
SoundInstance CreateSound(std::string_view path);
SoundInstance CreateSound(SoundId id);  // `id` comes from FindSound
// Creates, starts and releases a sound. A sound that loops is played only once.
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
// Sets the position from which sounds in the world are heard. The host keeps it at the main camera.
void SetListenerPlace(Vec2 place);

}  // namespace host
