#pragma once

#include <string>
#include <string_view>

// The contact sheets for the ear: the same shows are heard in place of seen, and a table tells of each blow,
// shot and sign how loud it is beside the music and how late it comes.
namespace player {

// What the last frame has shown should be heard. A show calls it as it happens; sounds count for it that
// began up to `before` seconds earlier.
void Moment(std::string_view name, float before = 0.1f);

// --- What ./test --sounds asks for; each answers the program's exit code ---

// Its lines become a file in that folder: subject, moment, decibels, seconds too late, and what sounds.
int HearSubject(const std::string& subject, const std::string& to);
int TellMusic();  // a fight's, in decibels

}  // namespace player
