#pragma once

namespace content {

// Each dish's own scene, "cuisineScene_" and its key: what the hero wears while it lies in his stomach, and
// the effects of its hits.
void RegisterDishScenes();

}  // namespace content
