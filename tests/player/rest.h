#pragma once

namespace player {

// If no foe is near, the hero waits until he has recovered, as long as something heals him: a dish that he
// has eaten, or the orb in his hand. After more than one death in this stage he waits longer.
void Rest();

}  // namespace player
