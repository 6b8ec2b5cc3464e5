#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/sendable.h"
#include "host/scene/object.h"

// Numbers between a minimum and a maximum, which can also be read as a fraction of that range, and the
// components that fill, drain and show them.
namespace redev {

// The gauge of the game: health, shields, energies and charges. Nothing keeps the value inside its range
// until clamp is called.
struct RedevRadioData {
    float value = 100;
    float min = 0;
    float max = 100;
    bool Log = false;  // logs each change of the maximum

    void Fields(FieldList& fields) {
        fields.Add("value", value).Add("min", min).Add("max", max).Add("Log", Log);
    }

    float length() const { return max - min; }
    void SetMax(float value);
    void SetLength(float length) { SetMax(min + length); }
    // Below 0 or above 1 if the value is out of range; 0 if the range is empty.
    float rate() const { return length() == 0 ? 0 : (value - min) / length(); }
    void SetRate(float rate) { value = min + Clamp01(rate) * length(); }
    void clamp() { value = std::max(min, std::min(max, value)); }
};
using IRedevRadio = RedevRadioData;
using IReadonlyRedevRadio = const RedevRadioData;

// A gauge as a component, which calls its listeners at each change.
class RedevRadio : public Component {
public:
    bool fullOnEnable = true;
    std::vector<std::function<void(RedevRadio&)>> onChange;

    void Fields(FieldList& fields) override;
    void OnEnable() override;

    const RedevRadioData& Data() const { return _data; }
    float value() const { return _data.value; }
    // If the range is empty, returns infinity for a value above it, so that this counts as full; returns NaN
    // for a value of exactly the minimum.
    float rate() const { return (_data.value - _data.min) / _data.length(); }
    // These functions change the gauge and call the listeners.
    void SetValue(float value);
    void SetMin(float min);
    void SetMax(float max);
    void SetLength(float length);
    void SetRate(float rate);
    void toggle(bool full);
    void clamp();

    std::string stringPercent() const;  // "33%"

private:
    void Tell();

    RedevRadioData _data;
};

// Adds to a gauge each time it is enabled.
class RedevRadioAdd : public Component {
public:
    Ref<RedevRadio> radio;
    float value = 0;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
};

// Scales a bar to the gauge's rate.
class RedevRadioTransform : public RedevRadio {
public:
    Ref<Object> background;
    Ref<Object> foreground;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Fills or drains a gauge. The listeners for its end are called in each frame in which the gauge would exceed
// its range.
class RedevRadioUpdate : public Component {
public:
    Ref<RedevRadio> radio;
    float valuePerSecond = -10;
    Ref<Object> onEnd;
    Ref<ISendable> onEnd_;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Counts the living objects of a kind, and calls a listener when none is left.
class RedevPopulation : public Component {
public:
    int max = 0;          // the highest number at the same time
    int sum = 0;          // number of all that ever spawned
    int countClear = 0;   // number of times that the last object has disappeared
    Ref<Object> locator;  // the object that spawned or despawned last
    std::function<void()> onChange;
    Ref<ISendable> onClear;

    void Fields(FieldList& fields) override;

    int now() const { return _now; }
    void SetNow(int now);
    void _onChange();

private:
    int _now = 0;
};

// One of the objects that are counted.
class RedevPopulationCounter : public Component {
public:
    Ref<RedevPopulation> population;
    Ref<Object> locator;
    std::string nameInRuntime;  // name of the object with the population, if that isn't set

    void Fields(FieldList& fields) override;
    void Start() override;

    void find();
    void OnSpawned();
    void OnDespawned();
};

}  // namespace redev
