#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "content/people/whereabouts.h"
#include "dialogue/dialogues.h"
#include "host/base/math.h"
#include "host/scene/object.h"

namespace content {

// For each conversation the scene with its portraits, one for each line.
void RegisterConversations();

// Whose portraits the speech bubble shows, with all faces that they have in the story.
std::shared_ptr<redev::CharacterList> PeopleOfBubbles();

// What is said at a mark of a stage's map, by keys with commas between them. Those that nobody has written
// are left out; if it is all of them, so is the mark, and this throws std::out_of_range.
std::vector<const pellorin::Dialogues2*> SaidAtMark(std::string_view conversations);

// The pictures of everybody who can be seen in the conversations, in the order in which they speak. Commas
// stand between their keys. What nobody says stands on a sign.
inline constexpr const char* kSign = "prop/notice";
std::vector<std::string> FiguresOf(std::string_view conversations);

// The pictures of those who are spoken about in it by their names.
std::vector<std::string> FiguresNamedIn(const pellorin::Dialogues2& talk);

inline constexpr float kBetweenTalkers = 0.62f;  // units
// The same in a crowd of so many, who stand closer: one sees them all between the large faces.
float BetweenTalkers(size_t count);
// All who speak in the conversations, as they stand in a stage. Signs talk, too.
host::Object& PlaceTalker(std::string_view name, std::string_view conversations, host::Vec2 place);
// Those of them who are there, with what they have to say, which may be nothing.
host::Object& PlaceTalker(std::string_view name, const Gathering& people, host::Vec2 place);

}  // namespace content
