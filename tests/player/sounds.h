#pragma once

#include <string>
#include <string_view>

// Contact sheets for the ear: the subjects of sheets.h are recorded as sound, and a table lists for each
// blow, shot and warning how loud it is compared to the music, and how late its sound begins.
namespace player {

// Call it when something has just been shown that should be heard. Sounds that began up to `before` seconds
// earlier count, too.
void Moment(std::string_view name, float before = 0.1f);

// --- Called by ./test --sounds; each returns the program's exit code ---

// Writes a subject's lines to a file in that folder: subject, moment, decibels, seconds too late, sounds.
int HearSubject(const std::string& subject, const std::string& to);
int TellMusic();  // prints how loud a fight's music is, in decibels

}  // namespace player
