#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

#include "host/base/math.h"

// Sounds of the game by the path of their event, such as "event:/UISfx/Eat". There are no sound files: the
// bank makes a fitting sound from each path. Whether one still plays follows the game's clock, so scripts see
// the same with or without a device, at any speed.
namespace host {

class Object;

// Joins the sound to the frame of a new world and forgets what played in the last one.
void StartSound();

// Opens the loudspeakers. Without any the game plays on in silence, which is told once.
bool OpenSoundDevice();
void CloseSoundDevice();
// Everything falls silent, and goes on from there.
void HoldSound(bool hold);

class UnknownSound : public std::runtime_error {
public:
    explicit UnknownSound(std::string_view path)
        : std::runtime_error("there is no sound event \"" + std::string(path) + "\"") {}
};

// A path in short form, resolved once; the same in every run.
struct SoundId {
    uint64_t High = 0, Low = 0;
    bool operator==(const SoundId&) const = default;
};

enum class Playback { Stopped, Playing, FadingOut };

// One playing of an event: a handle that may be copied and kept for as long as one likes. It reads as invalid
// once the sound was released and has ended; whatever is asked of an invalid one does nothing.
//
// A snapshot ("snapshot:/UnderWater") is played the same way and changes how all else sounds until it stops.
class SoundInstance {
public:
    SoundInstance() = default;

    bool IsValid() const;
    Playback State() const;
    bool IsPlaying() const { return State() == Playback::Playing; }

    void Start();  // again from the beginning if it plays
    void Stop();
    void FadeOut();
    // Gives it up: it is freed when it ends. It can still be stopped until then.
    void Release();

    float Volume() const;
    void SetVolume(float volume);
    // Kept for the event by name; 0 until set.
    void SetParameter(std::string_view name, float value);

    // Where it is heard from. The origin means everywhere, as does an instance that was never placed.
    void SetPlace(Vec2 place);
    // Follows the object, and stays where that ends.
    void Attach(Object& object);

private:
    friend struct SoundState;
    explicit SoundInstance(uint64_t serial) : _serial(serial) {}

    uint64_t _serial = 0;
};

// True for every path below "event:/" and "snapshot:/".
bool SoundExists(std::string_view path);
// These throw UnknownSound where the path doesn't exist.
SoundId FindSound(std::string_view path);
SoundInstance CreateSound(std::string_view path);
SoundInstance CreateSound(SoundId id);  // one that FindSound has answered
// Started and released. Plays a single round even of a sound that would loop.
SoundInstance PlayOnce(std::string_view path, Vec2 place = {});
SoundInstance PlayOnce(std::string_view path, Object& at);

// --- Buses ---
// A linear share for all events below a bus: "bus:/Master/Music", "bus:/Master/SoundFx" or "bus:/Master".
void SetBusVolume(std::string_view bus, float volume);
float BusVolume(std::string_view bus);

// --- The listener ---
// Scales all plain sources (see source.h); events don't follow it. A scene that comes alone begins with 1.
void SetListenerVolume(float volume);
float ListenerVolume();
// Where sounds with a place are heard from; the host keeps it at the main camera.
void SetListenerPlace(Vec2 place);

}  // namespace host
