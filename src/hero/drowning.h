#pragma once

#include "combat/dot_runners.h"
#include "framework/locomotion.h"

namespace redev::quastel {

// Counts how long an animal can hold its breath. After that the animal loses health. Older templates have
// this component, but nothing ever drowns.
class Drowning : public Component {
public:
    Ref<IWaterChecker> WaterChekerComponent;
    float AirTime = 0, Counter = 0;  // seconds for which the animal can hold its breath; Counter is unused
    Ref<Object> Mouth;
    Ref<quastel::DotUpdater> DotUpdater;
    std::shared_ptr<quastel::DotData> DotData;

    void Fields(FieldList& fields) override {
        fields.Add("WaterChekerComponent", WaterChekerComponent).Add("AirTime", AirTime).Add("Mouth", Mouth);
        fields.Add("DotUpdater", DotUpdater).Add("DotData", DotData);
    }
};

}  // namespace redev::quastel
