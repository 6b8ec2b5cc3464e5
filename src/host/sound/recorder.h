#pragma once

#include <cstddef>
#include <vector>

namespace host {

// Listens in place of a device, however fast the game goes, and gives a WAV file of what was heard.
void BeginRecording();
std::vector<std::byte> EndRecording();

}  // namespace host
