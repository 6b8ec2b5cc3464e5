#pragma once

#include <span>
#include <string_view>

#include "host/scene/object.h"

namespace content {

// Drawing orders: of the ground, and of things that the ground covers.
inline constexpr int kGroundOrder = -10, kBehindGround = kGroundOrder - 1;
// The order of a wall as high as its room: behind everything in the room, and in front of people who look in
// through its window.
inline constexpr int kRoomWallOrder = kBehindGround - 3;

// One part of a paper figure, with its own sprite. Places are in screen points from the parent part (or the
// figure's feet), x to the right and y up; turns are counter-clockwise degrees.
struct FigurePart {
    std::string_view Path;  // "Body/Head" is a child of "Body", which must come first in the list
    std::string_view Picture;
    host::Vec2 Place;
    float Turn = 0;
    int Order = 0;  // drawing order within the figure
    bool Flip = false;
};

// Puts a figure together below an object: a sprite for each part, drawn as one and with one shadow. Its clips
// move the parts by their paths.
void BuildFigure(host::Object& root, std::span<const FigurePart> parts, int order = 0);

// Adds an empty child at `place`, relative to its parent.
host::Object& Child(host::Object& parent, std::string_view name, host::Vec2 place = {});

// Drawing orders behind the hero, whose figure has the order 5.
inline constexpr int kDeviceOrder = -4, kPersonOrder = -3;
inline constexpr int kBeamOrder = kPersonOrder + 1;  // in front of all scenery, so that every beam is seen

// Adds a sprite to the stage, with its pivot at `place`.
host::Object& PlaceProp(std::string_view picture, host::Vec2 place, int order = 0, float turn = 0,
                        host::Object* parent = nullptr);

// Adds a sprite as a child of an object; `place` is relative to the parent.
host::Object& AddSheet(host::Object& parent, std::string_view name, std::string_view picture,
                       host::Vec2 place = {}, int order = 0);

// Adds pieces that fly up with a sound each time the returned object is switched on. It is off at first.
host::Object& AddShards(host::Object& parent, std::string_view name, std::string_view picture,
                        host::Vec2 place, std::string_view sound);

}  // namespace content
