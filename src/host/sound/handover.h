#pragma once

#include "host/sound/sound.h"

namespace host {

// Of two settings of one piece the new one goes on in the bar that the old one has reached, as a spell card's
// does after its fight's. Anything else starts from the beginning. The old one is left as it is.
void StartInPlaceOf(SoundInstance sound, const SoundInstance& old);

// Seconds into the present round.
float TimeOf(const SoundInstance& sound);

}  // namespace host
