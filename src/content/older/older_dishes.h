#pragma once

#include "cuisine/older/hero_modules.h"

namespace content {

// Adds the effects that dishes of the first generation have on the hero. Each dish gets an inactive object as
// a child of the root. The object's name is the dish's key. The returned component activates the objects of
// the dishes that the hero has eaten.
redev::quastel::dishes::BuffRefresher& AddOlderDishes(host::Object& root);

}  // namespace content
