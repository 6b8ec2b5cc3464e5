#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "dialogue/dialogues.h"
#include "host/base/math.h"
#include "host/scene/object.h"

namespace content {

// For each conversation the scene with its portraits, one for each line.
void RegisterConversations();

// Whose portraits the speech bubble shows, with all faces that they have in the story.
std::shared_ptr<redev::CharacterList> PeopleOfBubbles();

// The pictures of everybody who can be seen in it, in the order in which they speak. What nobody says stands
// on a sign.
std::vector<std::string> FiguresOf(const pellorin::Dialogues2& dialogue);

// Somebody who stands in a stage and looks like who speaks in the conversation. Signs talk, too.
host::Object& PlaceTalker(std::string_view name, std::string_view conversation, host::Vec2 place);

}  // namespace content
