#pragma once

#include <utility>
#include <vector>

namespace redev::quastel {

// Runs `call` for each element that the list has now. It loops over a copy, so `call` may change the list or
// loop over it again. `room` is a buffer, so that the copy needs no new memory each time.
template <class T, class Call>
void ForEachInCopy(const std::vector<T>& list, std::vector<T>& room, const Call& call) {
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
