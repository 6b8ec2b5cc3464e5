#pragma once

#include "host/scene/object.h"

// Templates of the creatures that live around the camp and in its ponds.
namespace content::wild {

host::Object& BuildSnail();
constexpr float kSnailMiddle = 0.2f;  // units above the ground; the snail turns about this point
host::Object& BuildSimpleFish();
host::Object& BuildRedFish();
host::Object& BuildTadpole();
host::Object& BuildTreePerson();

}  // namespace content::wild
