#pragma once

#include "host/sound/sound.h"

namespace host {

// Music, even if the name of the event doesn't say so; or an ambience that stands in for it. Without such an
// event, which is logged, there is none.
SoundInstance CreateTune(std::string_view path);

// Starts a tune where it was heard last, before a door, a talk or a death; after some minutes it begins anew.
// Another setting of the same piece goes on in the same bar, as a spell card's does after its fight's.
void GoOn(SoundInstance sound);
// Where the tune was heard last, in seconds, for a source that plays it.
float WhereLeft(std::string_view clip);

// Scales all tunes of events while a plain source is the music. Tunes that fade out don't follow it any more,
// and a scene that comes alone begins with 1.
void SetTuneVolume(float volume);
float TuneVolume();

// Seconds into the present round.
float TimeOf(const SoundInstance& sound);

}  // namespace host
