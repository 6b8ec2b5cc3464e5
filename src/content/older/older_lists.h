#pragma once

#include <memory>

namespace redev {
struct OlderLists;
}

namespace content {

// Makes the lists of the older content from the current tables: all ingredients and key items, the dishes and
// weapons of the first chapter, and all talks. The buffs also include those dishes that only the older
// cooking page offers. Call this once the tables have their keys.
std::shared_ptr<redev::OlderLists> MakeOlderLists();

}  // namespace content
