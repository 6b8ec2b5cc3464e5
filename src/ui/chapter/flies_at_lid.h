#pragma once

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace pellorin {

// While a glass lid protects a boss, his own shots and helpers crack it: a shot that the hero strikes and a
// helper that the hero beats fly back at the lid. Some attacks also hit the boss's own lid if the hero lures
// them there. This component moves such an object, and removes itself when the object hits the glass.
class FliesAtLid : public Component {
public:
    // These do nothing if there is no lid, or if only time wears it down. A shot that is struck inside of the
    // lid doesn't fly back: then ThrowShot returns false. `look` may be null.
    static bool ThrowShot(Vec2 from, const Picture* look);
    static void ThrowHelper(Object& body);
    // For an attack that the boss has aimed at a place. If that is below his own lid, a piece of the attack
    // flies up and comes down on the lid.
    static void Backfire(Vec2 aim, Vec2 from, const Picture* look);

    void LateUpdate(float dt) override;

private:
    static FliesAtLid& Make(Vec2 from, const Picture* look);
    void Throw(float crack, float height);
    void End();

    float _crack = 0;   // fraction of the lid's health that the hit costs
    float _height = 0;  // units by which the flight rises above a straight line
    float _passed = 0;  // seconds
    Vec2 _from;
};

}  // namespace pellorin
