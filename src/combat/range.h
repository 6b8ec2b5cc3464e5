#pragma once

#include <memory>
#include <string>

#include "framework/names.h"

namespace pellorin {

struct Range;

// Calculates a position in a Range, from 0 to 1. It depends on a value of the game, such as the hero's health
// or a dish's progress.
class By {
public:
    virtual ~By() = default;
    // describes the game's value for menus, for example "main weapon"
    virtual std::string Describe() const { return {}; }
    virtual float GetLerping() const = 0;
};

// How a Range calculates its value, if not by linear interpolation: for example by a random number or a wave.
class RangeReading {
public:
    virtual ~RangeReading() = default;
    virtual float GetValueBy(const Range& range, float time) = 0;
};

// A number in the tables of weapons, dishes, monsters and bullets. It is either fixed, or lies between
// BaseValue and To and is calculated each time that it is read. A float converts to a Range.
struct Range {
    float BaseValue = 0;
    float To = 0;                            // 0: the number is fixed
    std::shared_ptr<const pellorin::By> By;  // returns the position: 0 is BaseValue, 1 is To; may be null
    float DefaultLerping = 0;                // the position if `By` is null: 0 is BaseValue, 1 is To
    std::shared_ptr<RangeReading> Reading;

    Range() = default;
    Range(float value) : BaseValue(value) {}
    Range(float from, float to) : BaseValue(from), To(to) {}

    float GetValueBy(float time) const;
    operator float() const { return GetValueBy(DefaultLerping); }
    int AsInt() const;  // returns the value, rounded towards zero
};

}  // namespace pellorin
