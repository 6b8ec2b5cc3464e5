#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/sendable.h"
#include "host/scene/object.h"

// Gauges: numbers between a minimum and a maximum, which can also be read as a fraction of this range. Also
// the components that fill, empty and show gauges.
namespace redev {

// The usual gauge, for example for health, shields or energy. The value can be out of range until clamp is
// called.
struct RedevRadioData {
    float value = 100;
    float min = 0;
    float max = 100;
    bool Log = false;  // true: writes each change of the maximum to the log

    void Fields(FieldList& fields) {
        fields.Add("value", value).Add("min", min).Add("max", max).Add("Log", Log);
    }

    float length() const { return max - min; }
    void SetMax(float value);
    void SetLength(float length) { SetMax(min + length); }
    // Returns the value as a fraction of the range. This is below 0 or above 1 if the value is out of range,
    // and 0 if the range is empty.
    float rate() const { return length() == 0 ? 0 : (value - min) / length(); }
    void SetRate(float rate) { value = min + Clamp01(rate) * length(); }
    void clamp() { value = std::max(min, std::min(max, value)); }
};
using IRedevRadio = RedevRadioData;
using IReadonlyRedevRadio = const RedevRadioData;

// A gauge as a component. It calls its listeners at each change.
class RedevRadio : public Component {
public:
    bool fullOnEnable = true;
    std::vector<std::function<void(RedevRadio&)>> onChange;

    void Fields(FieldList& fields) override;
    void OnEnable() override;

    const RedevRadioData& Data() const { return _data; }
    float value() const { return _data.value; }
    // Returns the value as a fraction of the range. If the range is empty, a value above it returns infinity,
    // which counts as full, and a value equal to the minimum returns NaN.
    float rate() const { return (_data.value - _data.min) / _data.length(); }
    // These functions change the gauge and call the listeners.
    void SetValue(float value);
    void SetMin(float min);
    void SetMax(float max);
    void SetLength(float length);
    void SetRate(float rate);
    void toggle(bool full);
    void clamp();

    std::string stringPercent() const;  // returns a text such as "33%"

private:
    void CallListeners();

    RedevRadioData _data;
};

// Adds a number to a gauge each time that this component is enabled.
class RedevRadioAdd : public Component {
public:
    Ref<RedevRadio> radio;
    float value = 0;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
};

// Shows a gauge as a bar, by changing the length of `foreground`.
class RedevRadioTransform : public RedevRadio {
public:
    Ref<Object> background;
    Ref<Object> foreground;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Fills or empties a gauge slowly. In each frame in which the gauge would leave its range, switches `onEnd`
// on and triggers `onEnd_`.
class RedevRadioUpdate : public Component {
public:
    Ref<RedevRadio> radio;
    float valuePerSecond = -10;
    Ref<Object> onEnd;
    Ref<ISendable> onEnd_;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Counts the living objects of a kind. Calls a listener when there is none left.
class RedevPopulation : public Component {
public:
    int max = 0;          // greatest number that has lived at the same time
    int sum = 0;          // number of all objects that have ever appeared
    int countClear = 0;   // how many times the number of living objects has fallen to 0
    Ref<Object> locator;  // the object that was the last to appear or disappear
    std::function<void()> onChange;
    Ref<ISendable> onClear;

    void Fields(FieldList& fields) override;

    int now() const { return _now; }
    void SetNow(int now);
    void _onChange();

private:
    int _now = 0;
};

// A component on each object that a RedevPopulation counts.
class RedevPopulationCounter : public Component {
public:
    Ref<RedevPopulation> population;
    Ref<Object> locator;
    // name of the object with the RedevPopulation, which is used if `population` isn't set
    std::string nameInRuntime;

    void Fields(FieldList& fields) override;
    void Start() override;

    void find();
    void OnSpawned();
    void OnDespawned();
};

}  // namespace redev
