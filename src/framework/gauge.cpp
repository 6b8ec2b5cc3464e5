/*
 * Passes changes of a gauge to its listeners, and turns the appearance and disappearance of
 * objects into a count. The setters of a RedevRadio write its data first and then call the
 * listeners, so a listener reads the new state. The components that fill or empty a gauge go
 * through these setters. A counter on each object raises or lowers the number in a shared
 * RedevPopulation, which reports when none is left.
 */
#include "framework/gauge.h"

#include <fmt/format.h>

#include "framework/text.h"
#include "host/base/log.h"
#include "host/scene/scene.h"

namespace redev {

void RedevRadioData::SetMax(float value) {
    max = value;
    if (Log) {
        LogMessage(fmt::format("{}", max));
    }
}

void RedevRadio::Fields(FieldList& fields) {
    fields.Add("data", _data).Add("fullOnEnable", fullOnEnable);
}

void RedevRadio::OnEnable() {
    if (fullOnEnable) {
        toggle(true);
    }
}

void RedevRadio::CallListeners() {
    // A listener may add another listener. The new one isn't called in this loop, but at the next change.
    for (size_t i = 0, count = onChange.size(); i < count && i < onChange.size(); ++i) {
        // The call uses a copy, because a listener that adds to `onChange` can make the vector
        // move its elements, which would destroy the function while it runs.
        std::function<void(RedevRadio&)> listener = onChange[i];
        listener(*this);
    }
}

void RedevRadio::SetValue(float value) {
    _data.value = value;
    CallListeners();
}

void RedevRadio::SetMin(float min) {
    _data.min = min;
    CallListeners();
}

void RedevRadio::SetMax(float max) {
    _data.SetMax(max);
    CallListeners();
}

void RedevRadio::SetLength(float length) {
    _data.SetLength(length);
    CallListeners();
}

void RedevRadio::SetRate(float rate) {
    _data.SetRate(rate);
    CallListeners();
}

void RedevRadio::toggle(bool full) {
    SetRate(full ? 1 : 0);
    CallListeners();
}

void RedevRadio::clamp() {
    // This also works for an empty range: a value above it has the rate infinity, and SetRate(1)
    // then puts it at the minimum.
    if (rate() < 0) {
        SetRate(0);
    }
    if (rate() > 1) {
        SetRate(1);
    }
    CallListeners();
}

std::string RedevRadio::stringPercent() const {
    return std::to_string(TruncateToInt(rate() * 100)) + "%";
}

void RedevRadioAdd::Fields(FieldList& fields) {
    fields.Add("radio", radio).Add("value", value);
}

void RedevRadioAdd::OnEnable() {
    radio->SetValue(radio->value() + value);
}

void RedevRadioTransform::Fields(FieldList& fields) {
    RedevRadio::Fields(fields);
    fields.Add("background", background).Add("foreground", foreground);
}

void RedevRadioTransform::Update(float) {
    foreground->SetLocalScale({rate(), 1, 1});
}

void RedevRadioUpdate::Fields(FieldList& fields) {
    fields.Add("radio", radio)
        .Add("valuePerSecond", valuePerSecond)
        .Add("onEnd", onEnd)
        .Add("onEnd_", onEnd_);
}

void RedevRadioUpdate::Update(float dt) {
    radio->SetValue(radio->value() + valuePerSecond * dt);
    // The test must come before the clamp, which would hide that the gauge has left its range.
    // With the value 1, the minimum 0, -10 per second and a frame of 0.2 s, the value becomes -1,
    // the end is reported, and the clamp restores 0. Reaching 0 exactly reports nothing.
    if (float rate = radio->rate(); rate > 1 || rate < 0) {
        if (onEnd) {
            onEnd->SetActive(true);
        }
        send(onEnd_);
    }
    radio->clamp();
}

void RedevPopulation::Fields(FieldList& fields) {
    fields.Add("onClear", onClear).Method("_onChange", &RedevPopulation::_onChange);
}

void RedevPopulation::SetNow(int now) {
    bool changed = now != _now;
    // Stored before the callbacks, so that they read the new number.
    _now = now;
    max = std::max(max, now);
    if (changed && onChange) {
        onChange();
    }
    if (_now <= 0) {
        send(onClear);
        ++countClear;
    }
}

void RedevPopulation::_onChange() {
    if (_now <= 0) {
        send(onClear);
    }
}

void RedevPopulationCounter::Fields(FieldList& fields) {
    fields.Add("population", population).Add("locator", locator).Add("nameInRuntime", nameInRuntime);
    fields.Method("OnSpawned", &RedevPopulationCounter::OnSpawned);
    fields.Method("OnDespawned", &RedevPopulationCounter::OnDespawned);
}

void RedevPopulationCounter::Start() {
    if (!population) {
        find();
    }
}

void RedevPopulationCounter::find() {
    if (const Object* object = host::Find(nameInRuntime)) {
        population = object->Get<RedevPopulation>();
    }
}

void RedevPopulationCounter::OnSpawned() {
    if (!population) {
        find();
    }
    // Listeners run inside SetNow, while `sum` and `locator` still have their former values.
    population->SetNow(population->now() + 1);
    ++population->sum;
    population->locator = locator;
}

void RedevPopulationCounter::OnDespawned() {
    // Set before the count changes, so that a listener can see which object has disappeared.
    population->locator = locator;
    population->SetNow(population->now() - 1);
}

}  // namespace redev
