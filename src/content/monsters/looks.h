#pragma once

#include <string_view>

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
};

struct MonsterLook {
    std::string_view Key;     // of its record
    std::string_view Figure;  // whose paper parts it wears
    content::Style Style;
    std::string_view Tool;  // the odd thing, which winds up first
    float Size = 1;
    bool Ally = false;  // wears the hero's red
};

// The picture by which a marker of a stage tells the kind.
std::string_view MarkerPicture(const MonsterLook& look);

// None for kinds that have no body yet.
const MonsterLook* LookOf(std::string_view key);

}  // namespace content
