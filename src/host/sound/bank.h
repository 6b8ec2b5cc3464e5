#pragma once

#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <unordered_map>

#include "host/sound/recipe.h"

// Keeps the recordings that were made so far, by name. A missing recording is made on another thread while
// the game continues: a short sound takes milliseconds, a piece of music up to a second. When the memory is
// full, the recordings that weren't heard for the longest time are deleted.
namespace host {

class SoundBank {
public:
    SoundBank();
    ~SoundBank();

    // Returns the recording for a plan. It may not be ready yet. The plan must exist for as long as the bank.
    std::shared_ptr<const Recording> RecordingFor(const SoundPlan& plan);

private:
    // A thread that makes one recording after the other. Music has a thread of its own, so that short sounds
    // never wait for it.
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
        std::thread _worker;  // must be the last member, because the thread uses the others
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
