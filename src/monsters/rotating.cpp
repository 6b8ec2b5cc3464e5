/*
 * Keeps the turned direction in the monster, so that each call continues the turn towards its
 * velocity from the last result.
 */
#include "monsters/rotating.h"

#include "framework/geometry.h"
#include "host/base/smooth.h"
#include "monsters/monster.h"

namespace pellorin {

Vec3 RotateByVelocity::Calculate(Monster& monster) {
    const Vec2 flight = SlerpDirection(monster.VeloRotating, monster.Velocity(), Lerping);
    monster.VeloRotating = flight;
    return MirrorEulerAngles(flight, monster.FaceToRight());
}

}  // namespace pellorin
