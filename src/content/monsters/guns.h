#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// A part of the figure that points where the monster shoots. At other times clips move it.
struct HeldGun {
    std::string_view Part;
    void (*Does)(host::Object& gun, host::Object& followed);
    std::string_view Followed;  // path below the animated object
};

// The functions for `HeldGun::Does`.
// Turns the gun like the aim, so that the beam leaves the gun.
void PointAlong(host::Object& gun, host::Object& aim);
// Points the gun to the muzzle while shots leave it.
void PointToShot(host::Object& gun, host::Object& muzzle);
void HoldFlames(host::Object& gun, host::Object& hand);  // points the gun while flames burn in the hand

}  // namespace content
