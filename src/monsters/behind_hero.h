#pragma once

#include "host/drawing/renderer.h"

namespace pellorin {

// Draws the hero's friends behind the hero, behind the things that he uses, and behind the ground. Friends
// who are near the hero or near their enemy are drawn darker, so that the player can find the hero and the
// enemy in a crowd. Each monster's figure has this component. It is enabled while the monster fights for the
// hero, or waits for the end of a dialogue.
class BehindHero : public host::SortingGroup {
public:
    void LateUpdate(float dt) override;
};

}  // namespace pellorin
