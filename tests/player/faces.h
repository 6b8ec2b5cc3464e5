#pragma once

#include "host/base/math.h"

namespace player {

// The fraction of an area of the stage, from 0 to 1, that the dialogue window hides: by the large faces of
// the speaker and the listeners, or by the panel with the words.
float BehindFaces(const host::Area& part);

// Whether one of the large faces has moved since the last call.
bool DoFacesMove();

// Whether two large faces overlap although one of them would have space where nobody stands. `width` is a
// face's, in points.
bool DoFacesCrowd(float width);

}  // namespace player
