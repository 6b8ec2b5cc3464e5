#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev::quastel {

// On a dropped item that stands for several of its kind: whoever picks it up has them all. The next thing
// that the same drop is used for lies there alone.
class Heap : public Component {
public:
    int Count = 1;
};

}  // namespace redev::quastel
