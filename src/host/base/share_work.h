#pragma once

#include <functional>
#include <future>

namespace host {

// Calls `work` with each number below `count`, on several processors at once, and returns when all calls have
// returned. Only for the frame's thread, and for work that takes longer than a tenth of a millisecond.
void ShareWork(int count, const std::function<void(int)>& work);

// Runs `work` on another thread, after all earlier calls, for a result that a later frame needs.
std::future<void> DoAside(std::function<void()> work);

}  // namespace host
