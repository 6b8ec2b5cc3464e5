#pragma once

#include <functional>
#include <future>

namespace host {

// Calls `work` with each number below `count`, on several processors at once, and returns when all is done.
// For the thread of the frame alone, and for what takes longer than a tenth of a millisecond.
void ShareWork(int count, const std::function<void(int)>& work);

// Does what a later frame needs on another thread, after all that was asked for before.
std::future<void> DoAside(std::function<void()> work);

}  // namespace host
