#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev::quastel {

// Turns a dropped item into a stack, which gives the hero `Count` items at once. When the object is reused,
// `DropItem::Refresh` sets the count to one again.
class Heap : public Component {
public:
    int Count = 1;
};

}  // namespace redev::quastel
