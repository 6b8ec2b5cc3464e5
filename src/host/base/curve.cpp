/*
 * Builds curves from keys and calculates their values. The constructor and the factory functions
 * insert each key through `Add`, which keeps the keys sorted by time, and `At` needs this order
 * for its binary search. `Straighten` and `Soften` calculate slopes from the neighbouring keys, so
 * after another `Add` they must be called again to take the new key into account.
 */
#include "host/base/curve.h"

#include <algorithm>
#include <cmath>

namespace host {

namespace {
bool Earlier(const CurveKey& a, const CurveKey& b) {
    return a.Time < b.Time;
}
}  // namespace

Curve::Curve(const std::vector<CurveKey>& keys) {
    _keys.reserve(keys.size());
    for (const CurveKey& key : keys) {
        Add(key);
    }
}

Curve Curve::Constant(float value) {
    return Curve({{0, value}});
}

Curve Curve::Linear(float fromTime, float fromValue, float toTime, float toValue) {
    Curve curve({{fromTime, fromValue}, {toTime, toValue}});
    curve.Straighten();
    return curve;
}

Curve Curve::EaseInOut(float fromTime, float fromValue, float toTime, float toValue) {
    // The keys keep their slopes of 0, so the value starts and ends slowly: after a quarter of the
    // time it has gone only about 16% of the way.
    return Curve({{fromTime, fromValue}, {toTime, toValue}});
}

void Curve::Add(CurveKey key) {
    _keys.insert(std::upper_bound(_keys.begin(), _keys.end(), key, Earlier), key);
}

void Curve::Straighten() {
    for (size_t i = 1; i < _keys.size(); ++i) {
        CurveKey &from = _keys[i - 1], &to = _keys[i];
        float length = to.Time - from.Time;
        // Between two keys at the same time the slope is 0, which avoids a division by zero.
        from.Out = to.In = length > 0 ? (to.Value - from.Value) / length : 0;
    }
}

void Curve::Soften() {
    for (size_t i = 0; i < _keys.size(); ++i) {
        _keys[i].In = _keys[i].Out = 0;
        if (i == 0 || i + 1 == _keys.size()) {
            continue;
        }
        const CurveKey &before = _keys[i - 1], &key = _keys[i], &after = _keys[i + 1];
        float rise = key.Value - before.Value, nextRise = after.Value - key.Value;
        float length = key.Time - before.Time, nextLength = after.Time - key.Time;
        if (rise * nextRise > 0 && length > 0 && nextLength > 0) {
            // If the slope were more than three times that of the straight line, the curve would go past the
            // next value and come back.
            float slope = (rise + nextRise) / (length + nextLength);
            // With the keys (0, 0), (1, 1) and (2, 10) the middle slope would be 5, but the limit
            // is 3 * min(1, 9) = 3.
            float steepest = 3 * std::min(std::abs(rise / length), std::abs(nextRise / nextLength));
            _keys[i].In = _keys[i].Out = std::clamp(slope, -steepest, steepest);
        }
    }
}

float Curve::At(float time) const {
    if (_keys.empty()) {
        return 0;
    }
    // Finds the first key after `time`. If two keys are exactly at `time`, the later one counts,
    // so the value jumps there.
    auto next = std::upper_bound(_keys.begin(), _keys.end(), CurveKey{time}, Earlier);
    if (next == _keys.begin()) {
        return next->Value;
    }
    const CurveKey& from = next[-1];
    if (next == _keys.end() || std::isinf(from.Out) || std::isinf(next->In)) {
        return from.Value;
    }
    // A cubic curve through both values. At each key it has the slope of this key.
    float length = next->Time - from.Time;
    // `length` is above 0, because from.Time <= time < next->Time.
    float t = (time - from.Time) / length;
    float t2 = t * t, t3 = t2 * t;
    float towards = 3 * t2 - 2 * t3;
    return from.Value * (1 - towards) + next->Value * towards +
           ((t3 - 2 * t2 + t) * from.Out + (t3 - t2) * next->In) * length;
}

}  // namespace host
