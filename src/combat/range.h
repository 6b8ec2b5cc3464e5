#pragma once

#include <memory>
#include <string>

#include "framework/names.h"

namespace pellorin {

struct Range;

// Where in a range the game stands just now: the hero's health, a dish's progress and the like.
class By {
public:
    virtual ~By() = default;
    virtual std::string Describe() const { return {}; }  // what it follows, for descriptions
    virtual float GetLerping() const = 0;
};

// Another way of reading a range than from its base to its end: by time, by chance, by index.
class RangeReading {
public:
    virtual ~RangeReading() = default;
    virtual float GetValueBy(const Range& range, float time) = 0;
};

// A number of the records of weapons, dishes, monsters and bullets: a plain one, or one that lies somewhere
// between a base and an end when it is read. Write a number where a plain one is meant.
struct Range {
    float BaseValue = 0;
    float To = 0;                            // 0: there is no span
    std::shared_ptr<const pellorin::By> By;  // if set, it says where in the span
    float DefaultLerping = 0;                // where, if nobody says
    std::shared_ptr<RangeReading> Reading;

    Range() = default;
    Range(float value) : BaseValue(value) {}
    Range(float from, float to) : BaseValue(from), To(to) {}

    float GetValueBy(float time) const;
    operator float() const { return GetValueBy(DefaultLerping); }
    int Whole() const;  // towards zero
};

}  // namespace pellorin
