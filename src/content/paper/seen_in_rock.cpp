/*
 * Moves the opacity towards 0.45 inside the ground and towards 1 outside; a full change takes
 * about 0.14 seconds.
 */
#include "content/paper/seen_in_rock.h"

#include "host/base/smooth.h"
#include "host/scene/object.h"
#include "monsters/targets.h"

namespace content {

void SeenInRock::LateUpdate(float dt) {
    constexpr float kPale = 0.45f, kSpeed = 4;  // a second
    const bool isInRock = pellorin::IsInGround(Owner().Position().XY());
    Opacity = host::MoveTowards(Opacity, isInRock ? kPale : 1, kSpeed * dt);
}

}  // namespace content
