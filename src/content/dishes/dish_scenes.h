#pragma once

#include <string>
#include <string_view>

#include "host/base/math.h"

namespace host {
class AnimatorPlan;
}

namespace content {

// Where the sprites of dishes are attached to the hero, in units from his feet; and the colours of their
// effects.
namespace dish_looks {
inline constexpr host::Vec2 kMiddle{0, 0.22f};
inline constexpr host::Color kPoison = host::Color::Hex(0x9ac14a), kBlood = host::Color::Hex(0xb5302a),
                             kWater = host::Color::Hex(0xb8f5f0), kSpark = host::Color::Hex(0xfff07a),
                             kFire = host::Color::Hex(0xff9a3c), kMagic = host::Color::Hex(0x2fc4d4);
}  // namespace dish_looks

// Registers a scene for each dish. Its name is "cuisineScene_" and the dish's key. It contains what the hero
// wears while the dish is in his stomach, and the effects of its hits.
void RegisterDishScenes();

// Returns an animator plan that changes the size of the child "Picture" in four steps. The size depends on
// the animator's parameter `rate`, from 0 to 1. The child grows with this value, or shrinks if `grows` is
// false.
const host::AnimatorPlan* SizeByRate(std::string_view name, const std::string& rate, float size, bool grows);

}  // namespace content
