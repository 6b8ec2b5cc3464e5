#pragma once

#include <memory>

namespace redev {
struct OlderLists;
}

namespace content {

// The lists of the older content, made from the present tables: all ingredients and key items, the dishes and
// weapons of the first chapter, and all talks. The older cooking page offers more dishes, which have buffs as
// well. Call this once the tables have their keys.
std::shared_ptr<redev::OlderLists> MakeOlderLists();

}  // namespace content
