#pragma once

namespace player {

// Where nobody is near he waits until he is well, if anything heals him: he drinks from what he holds, or lets
// his meal work. Whoever has died here more than once is patient.
void Rest();

}  // namespace player
