#pragma once

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace pellorin {

// Lets objects fly at the glass lid of a boss, and damage it: bullets that the hero strikes back, and the
// boss's helpers that the hero beats. Some attacks also hit the boss's own lid if the hero lures them there.
// This component moves one such object, and removes itself at the hit. Bullets get the colour of the hero's
// shots, and everything leaves a trail of this colour, so that the player sees that it helps him now.
class FliesAtLid : public Component {
public:
    // These functions do nothing if there is no lid, or if the lid can't be damaged now. ThrowShot also does
    // nothing if the bullet is already inside the lid. It returns whether it has thrown a bullet.
    static bool ThrowShot(Vec2 from);
    static void ThrowHelper(Object& body);
    // Call this for an attack that the boss aims at a position. If his own glass lid is above or beside this
    // position, a piece of the attack flies from `from` to the lid and damages it. `look` is the image of
    // this piece, or null for a bullet, and `crack` the fraction of its health that the lid loses.
    static void Backfire(Vec2 aim, Vec2 from, const Picture* look, float crack = kBackfireCrack);

    void LateUpdate(float dt) override;

private:
    static constexpr float kBackfireCrack = 0.07f;

    static FliesAtLid& Make(Vec2 from, const Picture* look);
    void Throw(float crack, float height);
    void End();

    float _crack = 0;   // fraction of the lid's health that is lost by the hit
    float _height = 0;  // units by which the path is higher than a straight line
    float _passed = 0;  // seconds since the start of the flight
    Vec2 _from;
};

}  // namespace pellorin
