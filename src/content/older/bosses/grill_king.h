#pragma once

#include "older_bosses/grill_king.h"

namespace content::elders {

// The older King of the Forest, who is off until he is called. His mind stands beside him: the code that
// builds him adds it, and a council for it.
redev::quastel::BossGrill& BuildGrillKing(host::Vec2 place);

}  // namespace content::elders
