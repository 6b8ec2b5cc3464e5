#pragma once

#include <string_view>

namespace player {

// A stage with three onions in a row. The state's `row` holds the health of each.
void BuildRow(std::string_view scene);

}  // namespace player
