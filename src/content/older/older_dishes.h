#pragma once

#include "cuisine/older/hero_modules.h"

namespace content {

// Adds the effects that the dishes of the first generation have on the hero. Each dish gets an object below
// the root, which has the dish's key as its name, and is inactive. The returned component activates those
// that the hero has eaten.
redev::quastel::dishes::BuffRefresher& AddOlderDishes(host::Object& root);

}  // namespace content
