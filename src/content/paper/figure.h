#pragma once

#include <span>
#include <string_view>

#include "host/scene/object.h"

namespace content {

// Drawing orders: of the ground, and of things behind the ground.
inline constexpr int kGroundOrder = -10, kBehindGround = kGroundOrder - 1;
// Drawing order of a wall that is as high as its room. It is behind everything in the room, but in front of
// people who look in through the window.
inline constexpr int kRoomWallOrder = kBehindGround - 3;

// One part of a paper figure, with its own sprite. Its place is in screen points, relative to the parent part
// or to the figure's feet: x to the right, y upwards. Turns are in degrees, counter-clockwise.
struct FigurePart {
    std::string_view Path;  // "Body/Head" is a child of "Body", which must come first in the list
    std::string_view Picture;
    host::Vec2 Place;
    float Turn = 0;
    int Order = 0;  // drawing order within the figure
    bool Flip = false;
};

// Builds a figure as children of an object. Each part has a sprite. All parts together are drawn as one image
// with one shadow. Clips find the parts by their paths.
void BuildFigure(host::Object& root, std::span<const FigurePart> parts, int order = 0);

// Adds an empty child. `place` is relative to the parent.
host::Object& Child(host::Object& parent, std::string_view name, host::Vec2 place = {});

// Drawing orders behind the hero. His own order is 5.
inline constexpr int kDeviceOrder = -4, kPersonOrder = -3;
// in front of all scenery, so that players can see every beam
inline constexpr int kBeamOrder = kPersonOrder + 1;

// Adds a sprite to the stage. Its pivot is at `place`.
host::Object& PlaceProp(std::string_view picture, host::Vec2 place, int order = 0, float turn = 0,
                        host::Object* parent = nullptr);

// Adds a sprite as a child of an object. `place` is relative to the parent.
host::Object& AddSheet(host::Object& parent, std::string_view name, std::string_view picture,
                       host::Vec2 place = {}, int order = 0);

// Draws the sign of an enemy's next attack in front of the hero and everything that he uses.
void DrawAsSign(host::Object& sign);

// Adds the mark of a place where an attack will hurt. The mark is as wide as that area, `width` in units. If
// `height` is 0, the mark is as high as its image.
host::Object& AddAttackMark(host::Object& parent, std::string_view picture, float width, float height = 0);

// Adds pieces that fly up with a sound each time that the returned object is switched on. At first it is off.
host::Object& AddShards(host::Object& parent, std::string_view name, std::string_view picture,
                        host::Vec2 place, std::string_view sound);

}  // namespace content
