#pragma once

#include <string_view>

#include "host/base/math.h"

namespace content {

// How a monster fights, which its outline tells before it does.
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
    std::string_view Figure;  // whose paper parts it wears
    content::Style Style;
    std::string_view Tool;  // the odd thing, which winds up first
    float Size = 1;
    bool Ally = false;   // wears the hero's red
    float Neck = 0.45f;  // of its height, where its scarf sits; 0: it is drawn with one
};

// Whether a hand swings that tool; others grow on the body.
bool IsHeld(std::string_view tool);

// The picture by which a marker of a stage tells the kind.
std::string_view MarkerPicture(const MonsterLook& look);

// The area that its figure covers as it is drawn, looking left: in units from its feet, or from its middle.
host::Area AreaOf(const MonsterLook& look);

// Where a monster's place lies, in units: walkers have it above their feet, as the hero does, so that both
// are level when they meet; floating ones in their middle, climbers as close to a wall as they hold on to it,
// and what hangs from above at its lower end.
struct Stance {
    float AboveFigure;  // above where its figure was drawn to stand
    float AboveGround;
};
Stance StanceOf(const MonsterLook& look);

// None for kinds that have no body yet.
const MonsterLook* LookOf(std::string_view key);

}  // namespace content
