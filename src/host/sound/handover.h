#pragma once

#include "host/sound/sound.h"

namespace host {

// Creates an event that counts as music, even if its path has no word such as "BGM". Only events with
// "Ambience" in their path don't become music. If the event doesn't exist, that is logged, and the returned
// instance is invalid.
SoundInstance CreateTune(std::string_view path);

// Starts a piece of music at the position where it was heard last, for example before the hero went through a
// door, talked or died. If that was more than five minutes ago, the piece starts from the beginning. Another
// arrangement of the same piece continues in the same bar: the music of a spell card follows that of the
// fight.
void ResumeMusic(SoundInstance sound);
// Returns the position in seconds at which this music was heard last, so that a SoundSource can continue it
// there.
float ResumePosition(std::string_view clip);

// Sets a volume factor for all music that plays as a SoundInstance, to silence it while a SoundSource plays
// other music. Music that is fading out ignores the factor. LoadScene resets it to 1.
void SetTuneVolume(float volume);
float TuneVolume();

// Returns the seconds since the sound, or its present loop, began.
float TimeOf(const SoundInstance& sound);

}  // namespace host
