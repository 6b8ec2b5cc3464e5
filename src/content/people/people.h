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

// Registers a scene for each conversation, with a portrait for each line.
void RegisterConversations();

// Returns the people whose portraits the speech bubble can show, with all their expressions in the story.
std::shared_ptr<redev::CharacterList> PeopleOfBubbles();

// Returns the conversations at a mark of a stage's map, by their keys, which commas separate. Leaves out keys
// for which there is no conversation. If none is left, throws std::out_of_range, and the stage goes without
// this mark.
std::vector<const pellorin::Dialogues2*> SaidAtMark(std::string_view conversations);

// Returns the names of the sprites of everybody who is seen in the conversations, in the order in which they
// speak. Commas separate the conversations' keys. If no speaker is seen, the text is on a sign.
inline constexpr const char* kSign = "prop/notice";
std::vector<std::string> FiguresOf(std::string_view conversations);

// Returns the names of the sprites of all people whom the conversation mentions by name.
std::vector<std::string> FiguresNamedIn(const pellorin::Dialogues2& talk);

inline constexpr float kTalkerDistance = 0.62f;  // units from one person of a group to the next
// Returns this distance for a group of `count` people. A crowd stands closer together, so that the large
// portraits hide nobody.
float BetweenTalkers(size_t count);
// Places all speakers of the conversations. A sign on a board counts as a speaker, too.
host::Object& PlaceTalker(std::string_view name, std::string_view conversations, host::Vec2 place);
// Places the people who are at the mark now, with their conversations, if they have any.
host::Object& PlaceTalker(std::string_view name, const Gathering& people, host::Vec2 place);

}  // namespace content
