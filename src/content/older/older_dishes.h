#pragma once

#include "cuisine/older/hero_modules.h"

namespace content {

// Adds the effects of the first generation's dishes on the hero: below the root an object for each dish,
// named by its key and switched off. The returned component shows those that the hero has eaten.
redev::quastel::dishes::BuffRefresher& AddOlderDishes(host::Object& root);

}  // namespace content
