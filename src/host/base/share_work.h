#pragma once

#include <functional>

namespace host {

// Calls `work` with each number below `count`, on several processors at once, and returns when all is done.
// For the thread of the frame alone, and for what takes longer than a tenth of a millisecond.
void ShareWork(int count, const std::function<void(int)>& work);

}  // namespace host
