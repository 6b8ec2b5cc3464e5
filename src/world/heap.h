#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev::quastel {

// On a dropped item that stands for several of its kind, which the hero picks up all at once. When the object
// is used for another drop, `DropItem::Refresh` sets the count back to one.
class Heap : public Component {
public:
    int Count = 1;
};

}  // namespace redev::quastel
