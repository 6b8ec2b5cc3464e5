#pragma once

namespace host {

// Opens another sound device if the present one was unplugged, or if there was none and one was plugged in.
// Call this in each frame.
void FollowSoundDevice();

}  // namespace host
