#pragma once

#include <cstddef>
#include <string>
#include <vector>

namespace host {

struct Recorded {
    std::vector<std::byte> Wave;  // a WAV file of what was heard
    std::string Begun;  // a line for each sound that began: when, how loud, from where in it, its name
};

// Listens in place of a device, however fast the game goes.
void BeginRecording();
Recorded EndRecording();

}  // namespace host
