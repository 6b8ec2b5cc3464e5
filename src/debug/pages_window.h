#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev::quastel {

// A window of the debug mode with a button for each menu of the older generation, for its forest, its
// options, and its book of all that the player has.
class PagesWindow : public Component {
public:
    void Update(float dt) override;
};

}  // namespace redev::quastel
