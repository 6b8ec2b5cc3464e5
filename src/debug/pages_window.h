#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev::quastel {

// A window of the debug mode. It has a button for each menu of the older generation, for the older forest,
// for the older options, and for the book of everything that the player has.
class PagesWindow : public Component {
public:
    void Update(float dt) override;
};

}  // namespace redev::quastel
