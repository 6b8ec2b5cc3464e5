#pragma once

#include <vector>

// A curve: a value that depends on the time, or on another value. Each key fixes the value and the slope at
// one time. Before the first key and after the last one the value doesn't change. A curve is plain data, and
// fast to calculate. Clips, effects and the rules for movement have curves as members.
namespace host {

struct CurveKey {
    float Time = 0;
    float Value = 0;
    // Slopes before and after the key. If a slope is infinite, the value doesn't change until the next key.
    float In = 0;
    float Out = 0;
};

class Curve {
public:
    Curve() = default;                                  // a curve that is 0 everywhere
    explicit Curve(const std::vector<CurveKey>& keys);  // the keys may be in any order

    static Curve Constant(float value);
    static Curve Linear(float fromTime, float fromValue, float toTime, float toValue);
    static Curve EaseInOut(float fromTime, float fromValue, float toTime, float toValue);

    // Inserts the key in the order of the times. If there are other keys with the same time, it comes after
    // them.
    void Add(CurveKey key);
    // Connects the keys with straight lines.
    void Straighten();
    // Makes a smooth curve through all keys. It is horizontal at its highest and lowest points and at its
    // ends, and never goes beyond the values of the keys.
    void Soften();

    float At(float time) const;

    const std::vector<CurveKey>& Keys() const { return _keys; }
    bool Empty() const { return _keys.empty(); }
    float Start() const { return _keys.empty() ? 0 : _keys.front().Time; }
    float End() const { return _keys.empty() ? 0 : _keys.back().Time; }

private:
    std::vector<CurveKey> _keys;
};

}  // namespace host
