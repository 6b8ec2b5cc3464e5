#pragma once

#include <cstddef>
#include <string>
#include <vector>

namespace host {

struct Recorded {
    std::vector<std::byte> Wave;  // a WAV file of what was heard
    std::string Begun;  // a line for each sound that began: time, volume, position in the sound, name
};

// Records instead of playing on a device, at any speed of the game.
void BeginRecording();
Recorded EndRecording();

}  // namespace host
