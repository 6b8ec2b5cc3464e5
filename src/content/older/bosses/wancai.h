#pragma once

#include "older_bosses/wancai.h"

namespace content::elders {

// Builds the older WanCai with his three phases. When he is defeated, his child "End" is toggled on.
redev::quastel::BossWanCai& BuildWanCai(host::Vec2 place);

}  // namespace content::elders
