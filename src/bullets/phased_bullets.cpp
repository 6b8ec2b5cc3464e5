#include "bullets/phased_bullets.h"

#include "framework/utility.h"

namespace pellorin {

Vec2 GetterRobo3Arm::GetPosition(int index, float) {
    constexpr float kClimb = 5, kSeconds = 2;  // units and seconds of the rise; then it swings on the spot
    constexpr float kNarrow = 0.2f, kWide = 2, kSwings = 7.5f;
    const float time = BulletData[index].Time, part = Clamp01(time / kSeconds);
    const float swing = std::sin(kSwings * time + TimeStartOffset) * Lerp(kNarrow, kWide, part);
    const Vec2 place = StartPosition[index] + Vec2{swing, kClimb * part};
    Velocity[index] = place - Position[index];
    return Position[index] = place;
}

}  // namespace pellorin
