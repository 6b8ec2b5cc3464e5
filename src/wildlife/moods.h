#pragma once

#include <array>

#include "components/gestures.h"
#include "host/drawing/particles.h"
#include "wildlife/brain.h"

namespace redev::quastel {

class CreatureUtility;

// Shows an animal's feeling by clips on top of its other animation, so that the player sees from afar whether
// it is afraid, hungry or angry. An animal without such a feeling twitches now and then.
class Moods : public Component {
public:
    Ref<redev::Gestures> Gestures;
    std::array<const host::Clip*, 6> Looks{};    // by feeling; null for feelings without a clip
    std::vector<Ref<host::Particles>> Signs{6};  // particles, by feeling
    const host::Clip* Twitch = nullptr;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void Show(redev::Feeling feeling);

private:
    Ref<ISensor> _sensor;
    Ref<CreatureUtility> _motor;  // null for a creature without one
    redev::Feeling _shown = redev::Feeling::None;
    float _twitchCounter = 0;  // seconds
};

}  // namespace redev::quastel
