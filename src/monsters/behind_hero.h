#pragma once

#include "host/drawing/renderer.h"

namespace pellorin {

// The row in which the hero's friends stand: behind him, all that he uses and the ground, and in the shade
// where they are close to him or to whom they fight, so that one finds both in a crowd of them. It lies on
// each monster's figure, and the monster switches it on while it fights for him, or waits for the end of a
// talk.
class BehindHero : public host::SortingGroup {
public:
    void LateUpdate(float dt) override;
};

}  // namespace pellorin
