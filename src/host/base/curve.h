#pragma once

#include <vector>

// A value that changes over time or along a range: keys with tangents, held at both ends. Plain data, cheap
// to evaluate; clips, effects and movement rules keep them as fields.
namespace host {

struct CurveKey {
    float Time = 0;
    float Value = 0;
    // Slopes before and after the key, in value per unit of time. An infinite slope holds the value up to the
    // next key.
    float In = 0;
    float Out = 0;
};

class Curve {
public:
    Curve() = default;                                  // 0 everywhere
    explicit Curve(const std::vector<CurveKey>& keys);  // in any order

    static Curve Constant(float value);
    static Curve Linear(float fromTime, float fromValue, float toTime, float toValue);
    static Curve EaseInOut(float fromTime, float fromValue, float toTime, float toValue);

    // Keeps the keys in order; the new key comes after others of the same time.
    void Add(CurveKey key);
    // Makes straight lines between all keys.
    void Straighten();
    // Makes a smooth curve through all keys, flat at turning points and ends, never beyond the keys' values.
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
