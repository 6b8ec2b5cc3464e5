#pragma once

#include "content/monsters/looks.h"
#include "host/base/math.h"

namespace content {

// The pose of a figure at one moment. Figures face left, so forwards is to the left.
struct Pose {
    host::Vec2 Place;  // offset from the figure's usual position, in points
    float Turn = 0;    // turn of the whole figure in degrees, counter-clockwise
    host::Vec2 Size{1, 1};
    float Tool = 0;  // turn in degrees of the monster's tool, the part with which it strikes
    float Lift = 0;  // how far the tool is raised, in points
};

// An attack in three poses: the warning, the blow, and the rest, in which players can strike back.
struct Gesture {
    Pose Sign, Blow, Rest;
};
// Returns the gesture for an attack of this style. If a monster has several attacks of one style, `variant`
// is the number of the attack: the higher it is, the farther the tool turns. A tool in the monster's hand is
// raised farther instead, because it would cover the face if it turned.
Gesture GestureOf(Style style, int variant, bool inHand);

// Returns whether an attack of this style also hits behind the monster.
constexpr bool StrikesAround(Style style) {
    return style == Style::Whirls || style == Style::Rolls;
}
constexpr bool Hovers(Style style) {
    return style == Style::Flies || style == Style::Casts || style == Style::Rolls;
}

// Returns the style of an attack. Usually this is the monster's own style. But if the monster's tool can't do
// this attack, the monster shoots or stabs.
Style StyleOfAttack(Style own, bool strikes, bool shoots);

}  // namespace content
