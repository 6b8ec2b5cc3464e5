#pragma once

namespace content {

// Registers the scene "OldForest", in which the older hero lives. It has a shelf with everything that he can
// eat, a rack with everything that he can hold, and places to try both.
void RegisterOldForest();

}  // namespace content
