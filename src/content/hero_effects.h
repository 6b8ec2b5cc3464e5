#pragma once

namespace content {

// The scene "Fx", whose roots are templates of effects that the hero and stages copy.
void RegisterEffects();

}  // namespace content
