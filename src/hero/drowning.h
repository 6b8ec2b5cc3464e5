#pragma once

#include "combat/dot_runners.h"
#include "framework/locomotion.h"

namespace redev::quastel {

// Counts how long a creature can hold its breath, and hurts it after that. Older templates have this
// component, but nothing drowns.
class Drowning : public Component {
public:
    Ref<IWaterChecker> WaterChekerComponent;
    float AirTime = 0, Counter = 0;  // seconds
    Ref<Object> Mouth;
    Ref<quastel::DotUpdater> DotUpdater;
    std::shared_ptr<quastel::DotData> DotData;

    void Fields(FieldList& fields) override {
        fields.Add("WaterChekerComponent", WaterChekerComponent).Add("AirTime", AirTime).Add("Mouth", Mouth);
        fields.Add("DotUpdater", DotUpdater).Add("DotData", DotData);
    }
};

}  // namespace redev::quastel
