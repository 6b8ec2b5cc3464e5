#pragma once

#include <string>
#include <string_view>

namespace host {
class AnimatorPlan;
}

namespace content {

// Each dish's own scene, "cuisineScene_" and its key: what the hero wears while it lies in his stomach, and
// the effects of its hits.
void RegisterDishScenes();

// Shows the child "Picture" in four sizes, by a number of the animator from 0 to 1.
const host::AnimatorPlan* SizeByRate(std::string_view name, const std::string& rate, float size, bool grows);

}  // namespace content
