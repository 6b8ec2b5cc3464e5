#pragma once

#include "host/drawing/renderer.h"

namespace pellorin {

// Draws a friend of the hero behind the hero, behind the things that he uses, and behind the ground. Near the
// hero or the enemy, the friend is also darker, so that the player can find those two in a crowd. Each
// monster's figure has this component. It is enabled while the monster fights for the hero, or waits for the
// end of a dialogue.
class BehindHero : public host::SortingGroup {
public:
    void LateUpdate(float dt) override;
};

}  // namespace pellorin
