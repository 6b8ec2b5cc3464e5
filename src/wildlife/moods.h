#pragma once

#include <array>

#include "components/gestures.h"
#include "wildlife/brain.h"

namespace redev::quastel {

class CreatureUtility;

// Lets an animal show what it feels, over whatever else it does: one sees from afar whether it is afraid,
// hungry or angry. At ease it shakes off a fly now and then.
class Moods : public Component {
public:
    Ref<redev::Gestures> Gestures;
    std::array<const host::Clip*, 6> Looks{};  // by feelings; those at ease may have none
    const host::Clip* Twitch = nullptr;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    Ref<ISensor> _sensor;
    Ref<CreatureUtility> _motor;  // some have none
    float _twitchCounter = 0;     // seconds
};

}  // namespace redev::quastel
