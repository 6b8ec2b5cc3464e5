/*
 * Hands out a shared recording at once and has it filled in later by one of two worker threads.
 * RecordingFor looks the plan up by its address, makes room if it is new, notes an empty recording
 * and orders the samples. The map and the counters have no lock, so one thread at a time may call
 * RecordingFor; the lock of a workshop only guards its queue and its closing flag.
 */
#include "host/sound/bank.h"

#include <utility>

namespace host {
namespace {

constexpr size_t kCapacity = 96u << 20;  // bytes; a piece of music takes up to 30 MB, a short sound 50 KB

size_t BytesOf(const SoundPlan& plan) {
    return static_cast<size_t>(plan.Seconds * kSampleRate) * plan.Channels() * sizeof(float);
}

}  // namespace

SoundBank::SoundBank() = default;
SoundBank::~SoundBank() = default;

std::shared_ptr<const Recording> SoundBank::RecordingFor(const SoundPlan& plan) {
    if (auto known = _entries.find(&plan); known != _entries.end()) {
        known->second.LastTaken = ++_taken;
        return known->second.Sound;
    }
    const size_t bytes = BytesOf(plan);
    MakeRoom(bytes);
    auto recording = std::make_shared<Recording>();
    recording->Channels = plan.Channels();
    _entries[&plan] = {recording, bytes, ++_taken};
    _bytes += bytes;
    (plan.IsMusic() ? _tunes : _effects).Order(plan, recording);
    return recording;
}

void SoundBank::MakeRoom(size_t bytes) {
    while (_bytes + bytes > kCapacity) {
        auto oldest = _entries.end();
        for (auto entry = _entries.begin(); entry != _entries.end(); ++entry) {
            // A count of 1 means that only the bank holds the recording. A listener or a waiting
            // order holds another share, so a recording that is still to be made is never removed.
            const bool idle = entry->second.Sound.use_count() == 1;
            if (idle && (oldest == _entries.end() || entry->second.LastTaken < oldest->second.LastTaken)) {
                oldest = entry;
            }
        }
        if (oldest == _entries.end()) {
            return;  // all recordings are in use, so none can be removed
        }
        _bytes -= oldest->second.Bytes;
        _entries.erase(oldest);
    }
}

SoundBank::Workshop::Workshop() : _worker([this] { Work(); }) {}

SoundBank::Workshop::~Workshop() {
    {
        std::lock_guard lock(_guard);
        _closing = true;
    }
    _ordered.notify_one();
    _worker.join();
}

void SoundBank::Workshop::Order(const SoundPlan& plan, std::shared_ptr<Recording> recording) {
    {
        std::lock_guard lock(_guard);
        _orders.emplace_back(&plan, std::move(recording));
    }
    _ordered.notify_one();
}

void SoundBank::Workshop::Work() {
    std::unique_lock lock(_guard);
    while (true) {
        _ordered.wait(lock, [this] { return _closing || !_orders.empty(); });
        // Closing goes before waiting orders: these are dropped, and only the one in work is
        // finished.
        if (_closing) {
            return;
        }
        auto [plan, recording] = std::move(_orders.front());
        _orders.pop_front();
        // Making a sound takes long, so the lock is released to let Order return quickly.
        lock.unlock();
        recording->Samples = MakeSound(*plan);
        // Must follow the samples, or an empty recording would count as ready.
        recording->Ready = true;
        recording.reset();
        lock.lock();
    }
}

}  // namespace host
