#pragma once

#include "content/monsters/looks.h"
#include "host/base/math.h"

namespace content {

// How a figure stands at a moment. Figures are drawn looking left, so forward is to the left.
struct Pose {
    host::Vec2 Place;  // screen points
    float Turn = 0;    // degrees, as always counter-clockwise
    host::Vec2 Size{1, 1};
    float Tool = 0;  // degrees by which its tool turns
    float Lift = 0;  // points by which the tool is raised
};

// An attack in three pictures: the sign by which players know what comes, the blow, and the rest in which
// they strike back.
struct Gesture {
    Pose Sign, Blow, Rest;
};
// A monster that has several attacks of one style turns its tool further for each. A tool in its hand goes up
// instead: turned, it would hide the face.
Gesture GestureOf(Style style, int variant, bool inHand);

// Whether such an attack also hits behind the monster.
constexpr bool StrikesAround(Style style) {
    return style == Style::Whirls || style == Style::Rolls;
}
constexpr bool Hovers(Style style) {
    return style == Style::Flies || style == Style::Casts || style == Style::Rolls;
}

// Monsters attack in their own style, unless their tool can't do that.
Style StyleOfAttack(Style own, bool strikes, bool shoots);

}  // namespace content
