#pragma once

#include <string_view>

#include "host/scene/object.h"

// Those of the first chapter who have something to say, mostly by the keys of their conversations. Places are
// on the ground.
namespace content {

// Reads itself out in the speech bubble, once in a visit.
host::Object& PlaceSpeakingSign(std::string_view conversation, host::Vec2 place);

// Is read in the speech bubble when the hero wants to.
host::Object& PlacePage(std::string_view conversation, host::Vec2 place);

// The same, and it tells what to cook.
host::Object& PlaceMission(std::string_view conversation, host::Vec2 place);

// Speaks in the bubble whenever he is near.
host::Object& PlaceMutterer(std::string_view conversation, host::Vec2 place);

// Says several things in the talking window, in turn; their keys stand between commas.
host::Object& PlaceChatterer(std::string_view conversations, host::Vec2 place);

// A place for Simmer, with what she says there.
host::Object& PlaceSimmer(std::string_view conversations, host::Vec2 place);

// Simmer, with one of her first six talks: from 0.
host::Object& PlaceFirstTalk(int index, host::Vec2 place);

// A step of Simmer's story on the mountain, by the name of its class.
host::Object& PlaceStoryStep(std::string_view name, host::Vec2 place);

// A moment of the story, by its name: who walks in there is held, and people come up on the right,
// or on the left if "<" follows the name.
host::Object& PlaceMoment(std::string_view name, host::Vec2 place);

// Simmer meets him in the laboratory.
host::Object& PlaceLabScene(std::string_view conversation, host::Vec2 place);

}  // namespace content
