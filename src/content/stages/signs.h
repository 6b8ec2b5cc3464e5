#pragma once

#include <string_view>

#include "host/scene/object.h"

// Boards and paper labels with text, which the player reads as the hero passes. Places are on the ground.
namespace content {

// A sign of the tutorial. It says what the hero can do, and shows the key. `name` is "Move", "Jump",
// "tutorialItemBag", "tutorialRoll", "Attack" or "Attack (1)". The sign's parent is the object "Tutorial",
// which the first sign creates.
host::Object& PlaceTutorialSign(std::string_view name, host::Vec2 place);

// A sign that tells the player that the hero can drop through a plank, and shows the key for it.
host::Object& PlaceDropSign(host::Vec2 place);

// A sign that says where the door or the hatch beside it leads: to the "camp" or the "trail".
host::Object& PlaceWaySign(std::string_view where, host::Vec2 place);

// Adds a slip of paper with a line of text, in the middle of its parent.
host::Object& AddNote(host::Object& parent, std::string_view text);

}  // namespace content
