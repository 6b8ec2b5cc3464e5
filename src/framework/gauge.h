#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/sendable.h"
#include "host/scene/object.h"

// Numbers between a minimum and a maximum that are also read as a part of that range, and the components that
// fill, drain and show them.
namespace redev {

// The gauge of the game: health, shields, energies and charges. Nothing keeps the value inside its range
// until clamp is called.
struct RedevRadioData {
    float value = 100;
    float min = 0;
    float max = 100;
    bool Log = false;  // tells of each maximum that is set

    void Fields(FieldList& fields) {
        fields.Add("value", value).Add("min", min).Add("max", max).Add("Log", Log);
    }

    float length() const { return max - min; }
    void SetMax(float value);
    void SetLength(float length) { SetMax(min + length); }
    // Below 0 or above 1 where the value is outside; 0 where the range is empty.
    float rate() const { return length() == 0 ? 0 : (value - min) / length(); }
    void SetRate(float rate) { value = min + Clamp01(rate) * length(); }
    void clamp() { value = std::max(min, std::min(max, value)); }
};
using IRedevRadio = RedevRadioData;
using IReadonlyRedevRadio = const RedevRadioData;

// A gauge of the scene that tells of each change.
class RedevRadio : public Component {
public:
    bool fullOnEnable = true;
    std::vector<std::function<void(RedevRadio&)>> onChange;

    void Fields(FieldList& fields) override;
    void OnEnable() override;

    const RedevRadioData& Data() const { return _data; }
    float value() const { return _data.value; }
    // Of an empty range it is infinite, or no number: a value beyond the end has reached it.
    float rate() const { return (_data.value - _data.min) / _data.length(); }
    // Change the gauge and tell of it.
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

// Stretches a bar to the gauge's rate.
class RedevRadioTransform : public RedevRadio {
public:
    Ref<Object> background;
    Ref<Object> foreground;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Fills or drains a gauge. Listeners for an end are called in each frame in which the gauge would go beyond
// it.
class RedevRadioUpdate : public Component {
public:
    Ref<RedevRadio> radio;
    float valuePerSecond = -10;
    Ref<Object> onEnd;
    Ref<ISendable> onEnd_;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Counts the objects that have spawned and still live, and tells when none is left.
class RedevPopulation : public Component {
public:
    int max = 0;          // the most there were at a time
    int sum = 0;          // all that ever spawned
    int countClear = 0;   // how often nothing was left
    Ref<Object> locator;  // the object that came or went last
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
    std::string nameInRuntime;  // of the object that counts, where the population isn't set

    void Fields(FieldList& fields) override;
    void Start() override;

    void find();
    void OnSpawned();
    void OnDespawned();
};

}  // namespace redev
