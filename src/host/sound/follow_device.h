#pragma once

namespace host {

// Call it in each frame: opens another sound device when the present one was unplugged, or the first one was
// plugged in.
void FollowSoundDevice();

}  // namespace host
