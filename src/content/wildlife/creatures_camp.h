#pragma once

#include "host/scene/object.h"

// Templates of the creatures that live around the camp and in its ponds.
namespace content::wild {

host::Object& BuildSnail();
constexpr float kSnailMiddle = 0.2f;  // height above the ground of the point about which it turns
host::Object& BuildSimpleFish();
host::Object& BuildRedFish();
host::Object& BuildTadpole();
host::Object& BuildTreePerson();

}  // namespace content::wild
