#pragma once

#include "older_bosses/wancai.h"

namespace content::elders {

// The older WanCai with his three phases. His child "End" is toggled on when he is beaten.
redev::quastel::BossWanCai& BuildWanCai(host::Vec2 place);

}  // namespace content::elders
