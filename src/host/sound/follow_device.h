#pragma once

namespace host {

// Once a frame: when the loudspeakers are gone, or the first ones come, the game goes on with what there is.
void FollowSoundDevice();

}  // namespace host
