#pragma once

namespace player {

// If nobody is near, the hero waits until he is well, as long as something heals him: his meal, or the drink
// in his hand. After more than one death in this stage he is more patient.
void Rest();

}  // namespace player
