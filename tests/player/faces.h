#pragma once

#include "host/base/math.h"

namespace player {

// The share of that part of the stage, from 0 to 1, that one doesn't see behind the talking window: behind
// the large faces of who speaks and who listens, or behind the paper with the words.
float BehindFaces(const host::Area& part);

// One of the large faces has moved since the last frame that asked.
bool DoFacesMove();

// Two of them lie on each other, though there is room for one of that width, in points, where nobody stands.
bool DoFacesCrowd(float width);

}  // namespace player
