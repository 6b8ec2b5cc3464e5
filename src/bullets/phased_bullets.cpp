/*
 * Computes each bullet's place from its age and its start, so the velocity is a result and doesn't
 * drive the movement.
 */
#include "bullets/phased_bullets.h"

#include "framework/utility.h"

namespace pellorin {

Vec2 GetterRobo3Arm::GetPosition(int index, float) {
    constexpr float kRiseHeight = 5, kRiseTime = 2;  // units; seconds
    constexpr float kMinSwingWidth = 0.2f, kMaxSwingWidth = 2, kSwingSpeed = 7.5f;
    // After one second the bullet is 2.5 units up and swings 1.1 units to each side. After two it
    // stops rising but swings on.
    const float time = BulletData[index].Time, part = Clamp01(time / kRiseTime);
    const float swing =
        std::sin(kSwingSpeed * time + TimeStartOffset) * Lerp(kMinSwingWidth, kMaxSwingWidth, part);
    const Vec2 place = StartPosition[index] + Vec2{swing, kRiseHeight * part};
    // Needs the old Position, so it comes before the assignment below.
    Velocity[index] = place - Position[index];
    return Position[index] = place;
}

}  // namespace pellorin
