#pragma once

#include "host/sound/sound.h"

namespace host {

// Creates an event that counts as music even if its name doesn't say so. An ambience stays an ambience. If
// the event doesn't exist, that is logged, and the returned instance is invalid.
SoundInstance CreateTune(std::string_view path);

// Starts a piece of music at the position where it was heard last, for example before a door, a talk or a
// death. After some minutes it starts from the beginning. Another arrangement of the same piece continues in
// the same bar: the music of a spell card follows that of the fight.
void GoOn(SoundInstance sound);
// Returns the position in seconds at which this music was heard last, for a SoundSource that plays it.
float WhereLeft(std::string_view clip);

// Sets a volume factor for all music that events play, for use while a SoundSource plays the music. Music
// that is fading out ignores the factor. LoadScene resets it to 1.
void SetTuneVolume(float volume);
float TuneVolume();

// Returns the seconds since the sound, or its present loop, began.
float TimeOf(const SoundInstance& sound);

}  // namespace host
