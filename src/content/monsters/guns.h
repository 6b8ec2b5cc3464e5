#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// A part of the figure that points where the monster shoots. At other times clips move it.
struct HeldGun {
    std::string_view Part;
    void (*Does)(host::Object& gun, host::Object& followed);
    std::string_view Followed;  // below the animated object
};

// The functions for `HeldGun::Does`.
void PointAlong(host::Object& gun, host::Object& aim);      // turns like the aim, whose beam leaves the gun
void PointToShot(host::Object& gun, host::Object& muzzle);  // points to the muzzle while shots leave it
void HoldFlames(host::Object& gun, host::Object& hand);     // points the gun while flames burn in the hand

}  // namespace content
