#pragma once

#include "host/drawing/renderer.h"

namespace pellorin {

// The row in which the hero's friends stand: behind him, the things that he uses and the ground. Friends who
// are close to him or to their enemy stand in the shade, so that the player finds both in a crowd. Each
// monster's figure has this component, which is enabled while the monster fights for the hero, or waits for
// the end of a talk.
class BehindHero : public host::SortingGroup {
public:
    void LateUpdate(float dt) override;
};

}  // namespace pellorin
