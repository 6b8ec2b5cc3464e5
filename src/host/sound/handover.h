#pragma once

#include "host/sound/sound.h"

namespace host {

// Creates an event that counts as music even if its name doesn't say so; an ambience stays one. Returns an
// invalid instance, and logs it, if there is no such event.
SoundInstance CreateTune(std::string_view path);

// Starts a tune where it was heard last, before a door, a talk or a death; after some minutes it starts from
// the beginning. Another arrangement of the same piece continues in the same bar, as when a spell card's
// music follows that of the fight.
void GoOn(SoundInstance sound);
// Returns where the tune was heard last, in seconds, for a source that plays it.
float WhereLeft(std::string_view clip);

// Scales the volume of all tunes that events play, while a SoundSource plays the music. Tunes that fade out
// ignore it, and LoadScene resets it to 1.
void SetTuneVolume(float volume);
float TuneVolume();

// Seconds since the sound, or its present loop, began.
float TimeOf(const SoundInstance& sound);

}  // namespace host
