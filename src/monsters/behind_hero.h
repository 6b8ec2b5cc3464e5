#pragma once

#include "host/drawing/renderer.h"

namespace pellorin {

// Draws the hero's friends behind him, the things that he uses and the ground. Friends who are close to him
// or to their enemy are drawn darker, so that the player finds both in a crowd. Each monster's figure has
// this component, which is enabled while the monster fights for the hero, or waits for the end of a talk.
class BehindHero : public host::SortingGroup {
public:
    void LateUpdate(float dt) override;
};

}  // namespace pellorin
