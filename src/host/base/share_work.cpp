#include "host/base/share_work.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace host {
namespace {

constexpr int kMaxHelpers = 3;  // more threads would only wait for each other

// The threads that help. They are kept between two calls, because starting them again each time would take
// too long. `Share` also does parts of the work itself. So if a thread wakes up too late, nothing is left for
// it to do, and nobody waits for it.
class Crew {
public:
    Crew() {
        const int processors = static_cast<int>(std::thread::hardware_concurrency());
        for (int i = 0; i < std::min(processors - 1, kMaxHelpers); ++i) {
            _helpers.emplace_back([this](std::stop_token end) {
                std::unique_lock lock(_mutex);
                while (_called.wait(lock, end, [this] { return _next < _count; })) {
                    TakeParts(lock);
                }
            });
        }
    }

    void Share(int count, const std::function<void(int)>& work) {
        std::unique_lock lock(_mutex);
        _work = &work;
        _count = count;
        _next = _done = 0;
        _called.notify_all();
        TakeParts(lock);
        _finished.wait(lock, [this] { return _done == _count; });
    }

private:
    void TakeParts(std::unique_lock<std::mutex>& lock) {
        while (_next < _count) {
            const int part = _next++;
            lock.unlock();
            (*_work)(part);
            lock.lock();
            if (++_done == _count) {
                _finished.notify_one();
            }
        }
    }

    std::mutex _mutex;  // protects all members below
    std::condition_variable_any _called;
    std::condition_variable _finished;
    const std::function<void(int)>* _work = nullptr;
    int _count = 0, _next = 0, _done = 0;
    // this is the last member, so the threads end before the other members are destroyed
    std::vector<std::jthread> _helpers;
};

class Aside {
public:
    std::future<void> Do(std::function<void()> work) {
        const std::lock_guard lock(_mutex);
        _called.notify_one();
        return _waiting.emplace_back(std::move(work)).get_future();
    }

private:
    void Work(std::stop_token end) {
        std::unique_lock lock(_mutex);
        while (_called.wait(lock, end, [this] { return !_waiting.empty(); }) && !end.stop_requested()) {
            std::packaged_task<void()> next = std::move(_waiting.front());
            _waiting.pop_front();
            lock.unlock();
            next();
            lock.lock();
        }
    }

    std::mutex _mutex;
    std::condition_variable_any _called;
    std::deque<std::packaged_task<void()>> _waiting;
    // This is the last member, so the thread ends before the other members are destroyed.
    std::jthread _thread{[this](std::stop_token end) { Work(std::move(end)); }};
};

}  // namespace

void RunInParallel(int count, const std::function<void(int)>& work) {
    static Crew crew;
    crew.Share(count, work);
}

std::future<void> RunOnThread(std::function<void()> work) {
    static Aside aside;
    return aside.Do(std::move(work));
}

}  // namespace host
