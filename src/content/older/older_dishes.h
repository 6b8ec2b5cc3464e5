#pragma once

#include "cuisine/older/hero_modules.h"

namespace content {

// Adds what the dishes of the first generation do to the hero: below the root a switched-off object for each,
// named by its key, and the one that shows those which he has eaten.
redev::quastel::dishes::BuffRefresher& AddOlderDishes(host::Object& root);

}  // namespace content
