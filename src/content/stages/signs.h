#pragma once

#include <string_view>

#include "host/scene/object.h"

// Boards and paper labels with text. Players read them while the hero walks past. `place` is on the ground.
namespace content {

// Places a sign of the tutorial. It says what the hero can do, and shows the key for this. `name` is "Move",
// "Jump", "tutorialItemBag", "tutorialRoll", "Attack" or "Attack (1)". The parent of all these signs is the
// object "Tutorial". The first sign creates it.
host::Object& PlaceTutorialSign(std::string_view name, host::Vec2 place);

// Places a sign that explains how the hero can drop down through a plank, and shows the key.
host::Object& PlaceDropSign(host::Vec2 place);

// Places a sign that says where the door or hatch beside it leads. `where` is "camp" or "trail".
host::Object& PlaceWaySign(std::string_view where, host::Vec2 place);

// Adds a strip of paper with a line of text to the middle of its parent.
host::Object& AddNote(host::Object& parent, std::string_view text);

}  // namespace content
