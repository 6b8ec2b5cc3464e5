#pragma once

#include "host/scene/object.h"

// Templates of those that live around the camp and in its ponds.
namespace content::wild {

host::Object& BuildSnail();
constexpr float kSnailMiddle = 0.2f;  // about which it turns, above the ground
host::Object& BuildSimpleFish();
host::Object& BuildRedFish();
host::Object& BuildTadpole();
host::Object& BuildTreePerson();

}  // namespace content::wild
