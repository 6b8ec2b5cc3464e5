#pragma once

#include <functional>
#include <future>

namespace host {

// Calls `work` with each number from 0 to below `count`, on several processor cores at once. Returns when all
// calls have returned. Only the thread that runs the frames may call this. It is only worth it for work that
// takes longer than a tenth of a millisecond.
void RunInParallel(int count, const std::function<void(int)>& work);

// Runs `work` on another thread, after the work of all earlier calls. For results that are needed in a later
// frame.
std::future<void> RunOnThread(std::function<void()> work);

}  // namespace host
