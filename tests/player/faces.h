#pragma once

#include "host/base/math.h"

namespace player {

// The share of that part of the stage, from 0 to 1, that is hidden by the talking window: by the large faces
// of the speaker and the listeners, or by the paper with the words.
float BehindFaces(const host::Area& part);

// Whether one of the large faces has moved since the last call.
bool DoFacesMove();

// Whether two large faces overlap although one of them would have room where nobody stands. `width` is a
// face's, in points.
bool DoFacesCrowd(float width);

}  // namespace player
