#pragma once

#include <string_view>

#include "host/base/math.h"

namespace content {

// How a monster fights. Its outline shows this to players before the first attack.
enum class Style {
    Bites,    // runs up
    Stabs,    // a point in front
    Strikes,  // a tool held up
    Leaps,    // big hind legs
    Clings,   // a ring mouth
    Shoots,   // a barrel
    Throws,   // loaded on top
    Flies,    // at you
    Casts,    // hovers upright
    Climbs,   // hands down, along walls
    Digs,     // half in the ground
    Lies,     // in the way

    // --- Only some attacks ---
    Lifts,   // the tool comes up from below
    Whirls,  // turns round and round
    Rolls,
    Rams,  // leans into its run
};

struct MonsterLook {
    std::string_view Key;     // of its record
    std::string_view Figure;  // the figure that it wears, see `MonsterFigure`
    content::Style Style;
    std::string_view Tool;  // the figure's most striking part, which winds up before a blow
    float Size = 1;
    bool Ally = false;   // wears the hero's red
    float Neck = 0.45f;  // the scarf's place, as a share of the height; 0: a scarf is in the picture
};

// Whether a hand swings that tool; others grow on the body.
bool IsHeld(std::string_view tool);

// The picture that stands for the kind at a stage's markers.
std::string_view MarkerPicture(const MonsterLook& look);

// The area that its figure covers as it is drawn, looking left: in units from its feet, or from its middle.
host::Area AreaOf(const MonsterLook& look);

// Where a monster's position lies, in units: in walkers above their feet, as in the hero, so that both are
// level when they meet; in floating monsters in the middle; in climbers at the distance at which they hold on
// to a wall; in hanging ones at the lower end.
struct Stance {
    float AboveFigure;  // above the point on which its figure was drawn
    float AboveGround;
};
Stance StanceOf(const MonsterLook& look);

// Returns null for kinds that have no body yet.
const MonsterLook* LookOf(std::string_view key);

}  // namespace content
