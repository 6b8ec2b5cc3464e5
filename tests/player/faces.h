#pragma once

#include "host/base/math.h"

namespace player {

// How much of that part of the stage the talking window hides, from 0 to 1: the large faces of the speaker
// and the listeners, or the paper with the words.
float BehindFaces(const host::Area& part);

// Whether one of the large faces has moved since the last call.
bool DoFacesMove();

// Whether two large faces cover each other, though there is room for one where nobody stands. `width` is that
// of a face, in points.
bool DoFacesCrowd(float width);

}  // namespace player
