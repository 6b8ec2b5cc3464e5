#pragma once

#include <string_view>

#include "host/scene/object.h"

// Boards and slips with words, for the hero to read as he passes. Places are on the ground.
namespace content {

// A sign of the tutorial, for one of "Move", "Jump", "tutorialItemBag", "tutorialRoll", "Attack" and "Attack
// (1)": it says what one can do, and shows the key. Its object lies below "Tutorial", which the first one
// makes.
host::Object& PlaceTutorialSign(std::string_view name, host::Vec2 place);

// Says that one can drop through a plank, and with which key.
host::Object& PlaceDropSign(host::Vec2 place);

// Says where the door or the hatch beside it leads: to the "camp" or the "trail".
host::Object& PlaceWaySign(std::string_view where, host::Vec2 place);

// A slip of paper with a line on it, in the middle of its parent until it is moved.
host::Object& AddNote(host::Object& parent, std::string_view text);

}  // namespace content
