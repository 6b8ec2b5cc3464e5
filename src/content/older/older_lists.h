#pragma once

#include <memory>

namespace redev {
struct OlderLists;
}

namespace content {

// The lists of the older content, made from the tables of the present one: all ingredients and key items, the
// dishes and weapons of the first chapter, all talks. The older cooking page offers more dishes, which have
// buffs as well. The tables have their keys by then.
std::shared_ptr<redev::OlderLists> MakeOlderLists();

}  // namespace content
