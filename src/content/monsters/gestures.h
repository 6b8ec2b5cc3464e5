#pragma once

#include "content/monsters/looks.h"
#include "host/base/math.h"

namespace content {

// How a figure stands at a moment. Figures are drawn looking left, so forward is to the left.
struct Pose {
    host::Vec2 Place;  // screen points
    float Turn = 0;    // degrees, as always counter-clockwise
    host::Vec2 Size{1, 1};
    float Tool = 0;  // degrees by which the monster's tool turns
    float Lift = 0;  // points by which the tool is raised
};

// An attack in three poses: the warning that tells players what comes, the blow, and the rest, during which
// players can strike back.
struct Gesture {
    Pose Sign, Blow, Rest;
};
// If a monster has several attacks of one style, `variant` counts them, and each turns the tool further. A
// tool in the monster's hand is raised instead, because it would hide the face if it turned.
Gesture GestureOf(Style style, int variant, bool inHand);

// Whether an attack of this style also hits behind the monster.
constexpr bool StrikesAround(Style style) {
    return style == Style::Whirls || style == Style::Rolls;
}
constexpr bool Hovers(Style style) {
    return style == Style::Flies || style == Style::Casts || style == Style::Rolls;
}

// Returns the monster's own style, unless its tool can't do this attack: then it shoots or stabs.
Style StyleOfAttack(Style own, bool strikes, bool shoots);

}  // namespace content
