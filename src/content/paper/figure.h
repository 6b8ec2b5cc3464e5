#pragma once

#include <span>
#include <string_view>

#include "host/scene/object.h"

namespace content {

// Orders of drawing: of the ground, and of what the ground covers.
inline constexpr int kGroundOrder = -10, kBehindGround = kGroundOrder - 1;
// The order of a wall as high as its room: behind everything in the room, and before people who look in
// through its window.
inline constexpr int kRoomWallOrder = kBehindGround - 3;

// One sheet of a paper figure. Places are screen points from its parent part (or the figure's feet), x to the
// right and y up; turns are counter-clockwise degrees.
struct FigurePart {
    std::string_view Path;  // "Body/Head": the parts above it come first in the list
    std::string_view Picture;
    host::Vec2 Place;
    float Turn = 0;
    int Order = 0;  // of drawing, within the figure
    bool Flip = false;
};

// Puts a figure together below an object: a sprite for each part, drawn and shadowed as one. Its clips move
// the parts by their paths.
void BuildFigure(host::Object& root, std::span<const FigurePart> parts, int order = 0);

// An empty part, at its place from the parent.
host::Object& Child(host::Object& parent, std::string_view name, host::Vec2 place = {});

// Orders of drawing behind the hero, whose figure has 5.
inline constexpr int kDeviceOrder = -4, kPersonOrder = -3;
inline constexpr int kBeamOrder = kPersonOrder + 1;  // before all scenery: a beam behind it would hit unseen

// A picture that stands in the world with its pivot at the place.
host::Object& PlaceProp(std::string_view picture, host::Vec2 place, int order = 0, float turn = 0,
                        host::Object* parent = nullptr);

// The same for a child of an object; its place is counted from its parent.
host::Object& AddSheet(host::Object& parent, std::string_view name, std::string_view picture,
                       host::Vec2 place = {}, int order = 0);

// Pieces that fly up with a sound, each time that it is switched on. It is off at first.
host::Object& AddShards(host::Object& parent, std::string_view name, std::string_view picture,
                        host::Vec2 place, std::string_view sound);

}  // namespace content
