#pragma once

#include <string_view>

#include "host/scene/object.h"

namespace content {

// A part of the figure that looks where it shoots. At other times clips hold it.
struct HeldGun {
    std::string_view Part;
    void (*Does)(host::Object& gun, host::Object& followed);
    std::string_view Followed;  // below the animated object
};

// The ways in which such a part looks.
void PointAlong(host::Object& gun, host::Object& aim);      // turns as that does, whose beam leaves the gun
void PointToShot(host::Object& gun, host::Object& muzzle);  // while shots leave that
void HoldFlames(host::Object& gun, host::Object& hand);     // while flames burn in that: they leave the gun

}  // namespace content
