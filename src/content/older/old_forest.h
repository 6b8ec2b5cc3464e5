#pragma once

namespace content {

// "OldForest", where the older hero lives: a shelf with all that he can eat, a rack with all that he can
// hold, and places to try both.
void RegisterOldForest();

}  // namespace content
