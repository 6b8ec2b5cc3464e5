#pragma once

#include <utility>
#include <vector>

namespace redev::quastel {

// Calls `call` for each element that the list has now. Walks a copy, so that the calls may change the list or
// walk it again. `room` is a buffer that keeps the copy's memory for the next call.
template <class T, class Call>
void WalkCopy(const std::vector<T>& list, std::vector<T>& room, const Call& call) {
    std::vector<T> walked = std::move(room);
    walked.assign(list.begin(), list.end());
    for (const T& element : walked) {
        if (element) {
            call(*element);
        }
    }
    walked.clear();
    room = std::move(walked);
}

}  // namespace redev::quastel
