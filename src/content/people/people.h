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

// Returns the people whose portraits can appear in the speech bubble, with all expressions that they have in
// the story.
std::shared_ptr<redev::CharacterList> PeopleOfBubbles();

// Returns the conversations at a mark in a stage's map. `conversations` contains their keys, separated by
// commas. Keys without a conversation are left out. If no conversation is left, throws std::out_of_range. The
// code that builds the stage catches and logs this, and leaves out the mark.
std::vector<const pellorin::Dialogues2*> FindConversations(std::string_view conversations);

// Returns the names of the sprites of all visible speakers in the conversations, in the order in which they
// speak. `conversations` contains keys, separated by commas. If no speaker is visible, the text is on a sign,
// and only `kSign` is returned.
inline constexpr const char* kSign = "prop/notice";
std::vector<std::string> FiguresOf(std::string_view conversations);

// Returns the names of the sprites of all people whom the conversation mentions by name.
std::vector<std::string> FiguresNamedIn(const pellorin::Dialogues2& talk);

inline constexpr float kTalkerDistance = 0.62f;  // distance between two people in a group, in units
// Returns the distance for a group of `count` people. In a large group they stand closer together, so that
// the large portraits cover nobody.
float DistanceBetweenTalkers(size_t count);
// Places all speakers of the conversations. If a conversation is about a thing, such as a notice or a photo,
// places this thing instead.
host::Object& PlaceTalker(std::string_view name, std::string_view conversations, host::Vec2 place);
// Places the people who are at the mark at present. If they have conversations, the hero can talk to them.
host::Object& PlaceTalker(std::string_view name, const Gathering& people, host::Vec2 place);

}  // namespace content
