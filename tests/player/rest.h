#pragma once

namespace player {

// Where nobody is near he waits until he is well, as long as something heals him: his meal, or what he holds
// and drinks. Whoever has died here more than once is patient.
void Rest();

}  // namespace player
