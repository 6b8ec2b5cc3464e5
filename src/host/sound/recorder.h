#pragma once

#include <cstddef>
#include <string>
#include <vector>

namespace host {

struct Recorded {
    std::vector<std::byte> Wave;  // a WAV file with everything that was heard
    std::string StartedSounds;  // a line for each sound that began: time, volume, position in the sound, name
};

// Starts to record all sounds instead of playing them. The game may run at any speed meanwhile.
void BeginRecording();
Recorded EndRecording();

}  // namespace host
