#pragma once

#include "older_bosses/grill_king.h"

namespace content::elders {

// The older King of the Forest, switched off until he is called. The caller has to add his mind and its
// council to his object.
redev::quastel::BossGrill& BuildGrillKing(host::Vec2 place);

}  // namespace content::elders
