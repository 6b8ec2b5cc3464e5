#pragma once

#include <memory>

namespace redev {
struct OlderLists;
}

namespace content {

// Makes the lists of the older content from today's tables: all ingredients and key items, the dishes and
// weapons of the first chapter, and all talks. The list of effects also contains dishes that only the older
// cooking page offers. Call this after the tables have got their keys.
std::shared_ptr<redev::OlderLists> MakeOlderLists();

}  // namespace content
