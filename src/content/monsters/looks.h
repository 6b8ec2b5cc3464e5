#pragma once

#include <string_view>

#include "host/base/math.h"

namespace content {

// How a monster fights. Players can see this in its outline before the first attack.
enum class Style {
    Bites,    // runs to the hero and bites
    Stabs,    // has a point in front
    Strikes,  // holds up a tool
    Leaps,    // has big hind legs
    Clings,   // has a mouth like a ring
    Shoots,   // has a barrel
    Throws,   // carries on its top the things that it throws
    Flies,    // flies at the hero
    Casts,    // hovers upright
    Climbs,   // climbs along walls on its hands
    Digs,     // half of it is in the ground
    Lies,     // lies on the ground and blocks the way

    // --- Only some attacks ---
    SwingsUp,  // the tool comes up from below
    Whirls,    // turns round and round
    Rolls,
    Rams,  // leans forwards and runs into the hero
};

struct MonsterLook {
    std::string_view Key;     // the monster's key in the tables
    std::string_view Figure;  // key of the figure; the function `MonsterFigure` returns its parts
    content::Style Style;
    std::string_view Tool;  // the part that players notice most; it is drawn back before a blow
    float Size = 1;
    bool Ally = false;  // fights for the hero, and wears a red scarf
    // height of the scarf as a fraction of the figure's height; 0: the figure's image already has a scarf
    float Neck = 0.45f;
};

// Returns whether the monster holds this tool in its hand, or raises it like one that it holds. Other tools
// grow on its body.
bool IsHeld(std::string_view tool);

// Returns the image that stands for this kind of monster. If a marker in a stage has this image, such a
// monster appears there.
std::string_view MarkerPicture(const MonsterLook& look);

// Returns the area that a monster's figure covers in its drawing, in which it faces left. In units, relative
// to the origin of the drawing. If the figure stands on the ground, this is the point between its feet.
host::Area AreaOf(const MonsterLook& look);

// How high a monster's position is above the ground, in units:
// - If the monster walks, its position is as high as the hero's, so that both are at the same height when
//   they meet.
// - If it floats, its position is its middle.
// - If it hangs, its position is its lower end.
// - If it climbs, its position is as far from the wall as it must be to hold on.
struct Stance {
    float AboveFigure;  // how far the position is above the origin of the figure's drawing
    float AboveGround;
};
Stance StanceOf(const MonsterLook& look);

// Returns null if this kind of monster has no figure yet.
const MonsterLook* LookOf(std::string_view key);

}  // namespace content
