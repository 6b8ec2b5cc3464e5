#pragma once

#include <string>
#include <string_view>

// The contact sheets for the ear: the same shows are heard in place of seen, and a table tells of each blow,
// shot and sign how loud it is beside the music and how late it comes.
namespace player {

// Call it when something has just been shown that should be heard. Sounds that began up to `before` seconds
// earlier count for it.
void Moment(std::string_view name, float before = 0.1f);

// --- What ./test --sounds asks for; each answers the program's exit code ---

// Writes a subject's lines to a file in that folder: subject, moment, decibels, seconds too late, sounds.
int HearSubject(const std::string& subject, const std::string& to);
int TellMusic();  // how loud a fight's music is, in decibels

}  // namespace player
