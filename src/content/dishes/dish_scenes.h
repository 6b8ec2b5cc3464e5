#pragma once

#include <string>
#include <string_view>

#include "host/base/math.h"

namespace host {
class AnimatorPlan;
}

namespace content {

// Where things hang about the hero, from his feet, and the colours of what dishes do.
namespace dish_looks {
inline constexpr host::Vec2 kMiddle{0, 0.22f};
inline constexpr host::Color kPoison = host::Color::Hex(0x9ac14a), kBlood = host::Color::Hex(0xb5302a),
                             kWater = host::Color::Hex(0xb8f5f0), kSpark = host::Color::Hex(0xfff07a),
                             kFire = host::Color::Hex(0xff9a3c), kMagic = host::Color::Hex(0x2fc4d4);
}  // namespace dish_looks

// Each dish's own scene, "cuisineScene_" and its key: what the hero wears while it lies in his stomach, and
// the effects of its hits.
void RegisterDishScenes();

// Shows the child "Picture" in four sizes, by a number of the animator from 0 to 1.
const host::AnimatorPlan* SizeByRate(std::string_view name, const std::string& rate, float size, bool grows);

}  // namespace content
