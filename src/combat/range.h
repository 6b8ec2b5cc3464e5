#pragma once

#include <memory>
#include <string>

#include "framework/names.h"

namespace pellorin {

struct Range;

// The present position in a range, from 0 to 1, as the game sets it: the hero's health, a dish's progress and
// the like.
class By {
public:
    virtual ~By() = default;
    virtual std::string Describe() const { return {}; }  // describes what it depends on
    virtual float GetLerping() const = 0;
};

// Another way of reading a range than from its base to its end: by time, by chance, by index.
class RangeReading {
public:
    virtual ~RangeReading() = default;
    virtual float GetValueBy(const Range& range, float time) = 0;
};

// A number in the records of weapons, dishes, monsters and bullets. It is either a plain number, or between a
// base and an end when it is read. A plain number converts to a Range.
struct Range {
    float BaseValue = 0;
    float To = 0;                            // 0: a plain number
    std::shared_ptr<const pellorin::By> By;  // if set, it gives the position in the range
    float DefaultLerping = 0;                // the position by default
    std::shared_ptr<RangeReading> Reading;

    Range() = default;
    Range(float value) : BaseValue(value) {}
    Range(float from, float to) : BaseValue(from), To(to) {}

    float GetValueBy(float time) const;
    operator float() const { return GetValueBy(DefaultLerping); }
    int Whole() const;  // rounded towards zero
};

}  // namespace pellorin
