#pragma once

#include "host/scene/object.h"

// Templates of the animals that live near the camp and in its ponds.
namespace content::wild {

host::Object& BuildSnail();
constexpr float kSnailMiddle = 0.2f;  // in units above the ground; the snail turns around this point
host::Object& BuildSimpleFish();
host::Object& BuildRedFish();
host::Object& BuildTadpole();
host::Object& BuildTreePerson();

}  // namespace content::wild
