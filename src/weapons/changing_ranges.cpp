/*
 * Turns a range's two limits and the current time into one number whenever the range is read. The
 * functions at the end build their ranges with ReadBy, which stores the limits and attaches a
 * reading object; its GetValueBy does the calculation later. The ramp, saw-tooth and sine readings
 * first reduce the time to a part of the way and leave the interpolation to Between. Reading never
 * changes these objects, so users with different clocks can read the same range.
 */
#include "weapons/changing_ranges.h"

#include <cmath>

#include "host/base/math.h"
#include "host/base/random.h"

namespace pellorin {
namespace {

struct RandomReading : RangeReading {
    float GetValueBy(const Range& range, float) override {
        return host::RandomRange(range.BaseValue, range.To);
    }
};

float Between(const Range& range, float part) {
    return host::Lerp(range.BaseValue, range.To, host::Clamp01(part));
}

struct RampReading : RangeReading {
    float Seconds;
    bool OnlyOdd;

    RampReading(float seconds, bool onlyOdd) : Seconds(seconds), OnlyOdd(onlyOdd) {}
    float GetValueBy(const Range& range, float time) override {
        const float value = Between(range, time / Seconds);
        // Odd numbers come from rounding down to an even number and adding 1: 3.5 gives 3, but 4
        // gives 5.
        return OnlyOdd ? 2 * std::floor(value / 2) + 1 : value;
    }
};

struct SawToothReading : RangeReading {
    float Seconds;

    explicit SawToothReading(int seconds) : Seconds(static_cast<float>(seconds)) {}
    float GetValueBy(const Range& range, float time) override {
        return Between(range, std::fmod(time, Seconds) / Seconds);
    }
};

struct SineReading : RangeReading {
    float Seconds;

    explicit SineReading(int seconds) : Seconds(static_cast<float>(seconds)) {}
    float GetValueBy(const Range& range, float time) override {
        // The sine from -1 to 1 is shifted to 0 to 1, so time 0 gives 0.5, the middle.
        return Between(range, (std::sin(time / Seconds * 2 * host::kPi) + 1) / 2);
    }
};

struct DelayReading : RangeReading {
    float Seconds;

    explicit DelayReading(int seconds) : Seconds(static_cast<float>(seconds)) {}
    float GetValueBy(const Range& range, float time) override { return time > Seconds ? range.BaseValue : 0; }
};

struct TurnsReading : RangeReading {
    std::vector<std::pair<float, Range>> Pieces;
    float Seconds = 0;

    explicit TurnsReading(std::vector<std::pair<float, Range>> pieces) : Pieces(std::move(pieces)) {
        for (const auto& [seconds, value] : Pieces) {
            Seconds += seconds;
        }
    }
    float GetValueBy(const Range&, float time) override {
        float left = std::fmod(time, Seconds);
        for (const auto& [seconds, value] : Pieces) {
            // With pieces of 2 and 3 seconds, time 9 leaves 4; that is past the first piece, so 2
            // remains and the second one is read.
            if (left <= seconds) {
                return value.GetValueBy(time);
            }
            left -= seconds;
        }
        return 0;
    }
};

template <class Reading, class... Arguments>
Range ReadBy(float from, float to, Arguments&&... arguments) {
    Range range(from, to);
    range.Reading = std::make_shared<Reading>(std::forward<Arguments>(arguments)...);
    return range;
}

}  // namespace

Range RandomlyBetween(float from, float to) {
    return ReadBy<RandomReading>(from, to);
}
Range OverTime(float from, float to, float seconds, bool onlyOdd) {
    return ReadBy<RampReading>(from, to, seconds, onlyOdd);
}
Range OverTimeLooply(int from, int to, int seconds) {
    return ReadBy<SawToothReading>(static_cast<float>(from), static_cast<float>(to), seconds);
}
Range SineLooply(float from, float to, int seconds) {
    return ReadBy<SineReading>(from, to, seconds);
}
Range Delay(int seconds, int count) {
    // The count is stored as the lower limit, which DelayReading returns; the upper limit is
    // unused.
    return ReadBy<DelayReading>(static_cast<float>(count), 0, seconds);
}
Range InTurn(std::vector<std::pair<float, Range>> pieces) {
    return ReadBy<TurnsReading>(0, 0, std::move(pieces));
}

}  // namespace pellorin
