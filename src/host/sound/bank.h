#pragma once

#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <unordered_map>

#include "host/sound/recipe.h"

// The recordings that were made so far, by name. A missing one is made on a thread while the game goes on: an
// effect within milliseconds, a tune within a second. When the bank is full, the recordings that weren't
// heard for the longest time are deleted.
namespace host {

class SoundBank {
public:
    SoundBank();
    ~SoundBank();

    // Returns a recording, which may not be ready yet. The plan must outlive the bank.
    std::shared_ptr<const Recording> Take(const SoundPlan& plan);

private:
    // Makes one sound after the other. Tunes have a workshop of their own, so that no effect waits for them.
    class Workshop {
    public:
        Workshop();
        ~Workshop();
        void Order(const SoundPlan& plan, std::shared_ptr<Recording> recording);

    private:
        void Work();

        std::mutex _guard;
        std::condition_variable _ordered;
        std::deque<std::pair<const SoundPlan*, std::shared_ptr<Recording>>> _orders;
        bool _closing = false;
        std::thread _worker;  // the last member, because the thread uses the others
    };
    struct Entry {
        std::shared_ptr<Recording> Sound;
        size_t Bytes = 0;
        uint64_t LastTaken = 0;
    };
    void MakeRoom(size_t bytes);

    std::unordered_map<const SoundPlan*, Entry> _entries;
    size_t _bytes = 0;
    uint64_t _taken = 0;
    Workshop _effects, _tunes;
};

}  // namespace host
