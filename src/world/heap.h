#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev::quastel {

// Makes a dropped item a stack, from which the hero gets `Count` items at once. When the pool reuses the
// object, `DropItem::Refresh` sets the count back to one.
class Heap : public Component {
public:
    int Count = 1;
};

}  // namespace redev::quastel
