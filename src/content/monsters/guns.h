#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// A part of the figure that points to where the monster shoots. While the monster doesn't shoot, clips move
// this part.
struct HeldGun {
    std::string_view Part;
    void (*Does)(host::Object& gun, host::Object& followed);
    std::string_view Followed;  // path of the object at which it points, relative to the animated object
};

// The functions for `HeldGun::Does`.
//
// PointAlong turns the gun to the same angle as the aim, so that the beam comes out of the gun.
void PointAlong(host::Object& gun, host::Object& aim);
// `muzzle` is the object at which the bullets appear. While it is active, the drawn gun points to it.
void PointToShot(host::Object& gun, host::Object& muzzle);
// HoldGlow keeps the glow of a muzzle at the point "muzzle" of the drawn part, which may also be a mouth.
// Otherwise the glow would float in the air when the monster leans to the side. The muzzle itself doesn't
// move. So its place in `MonsterDetails::Parts` must be where the gun or mouth is during the blow.
void HoldGlow(host::Object& gun, host::Object& glow);
void AimFlameThrower(host::Object& gun,
                     host::Object& hand);  // points the gun in the direction of the flames from the hand

}  // namespace content
