#pragma once

#include <string_view>

#include "host/base/math.h"

namespace content {

// How a monster fights. Its outline shows this to players before the first attack.
enum class Style {
    Bites,    // runs up
    Stabs,    // has a point in front
    Strikes,  // holds up a tool
    Leaps,    // has big hind legs
    Clings,   // has a mouth like a ring
    Shoots,   // has a barrel
    Throws,   // carries its load on top
    Flies,    // flies at the hero
    Casts,    // hovers upright
    Climbs,   // climbs along walls on its hands
    Digs,     // is half in the ground
    Lies,     // lies in the way

    // --- Only some attacks ---
    Lifts,   // the tool comes up from below
    Whirls,  // turns round and round
    Rolls,
    Rams,  // leans into its run
};

struct MonsterLook {
    std::string_view Key;     // of its data in the tables
    std::string_view Figure;  // the figure that it wears, see `MonsterFigure`
    content::Style Style;
    std::string_view Tool;  // the figure's most striking part, which winds up before a blow
    float Size = 1;
    bool Ally = false;   // fights for the hero, and wears a red scarf
    float Neck = 0.45f;  // the scarf's height as a fraction of the figure's; 0: the image has a scarf
};

// Whether the monster holds that tool in its hand. Other tools grow on its body.
bool IsHeld(std::string_view tool);

// Returns the image that stands for this kind of monster at a stage's markers.
std::string_view MarkerPicture(const MonsterLook& look);

// The area that a monster's figure covers in its drawing, which looks left. In units from its feet, or from
// its middle.
host::Area AreaOf(const MonsterLook& look);

// How high a monster's position is, in units. A walker's position is above its feet, like the hero's, so that
// both are level when they meet. The position of a floating monster is its middle, that of a hanging one its
// lower end, and that of a climber is as far from the wall as it must be to hold on.
struct Stance {
    float AboveFigure;  // above the origin of the figure's drawing
    float AboveGround;
};
Stance StanceOf(const MonsterLook& look);

// Returns null for kinds that have no figure yet.
const MonsterLook* LookOf(std::string_view key);

}  // namespace content
