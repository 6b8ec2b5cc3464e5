#pragma once

#include <array>

#include "components/gestures.h"
#include "host/drawing/particles.h"
#include "wildlife/brain.h"

namespace redev::quastel {

class CreatureUtility;

// Shows the feeling of an animal with clips on top of its other animation. So the player can see from a
// distance whether it is afraid, hungry or angry. An animal without such a feeling twitches from time to
// time.
class Moods : public Component {
public:
    Ref<redev::Gestures> Gestures;
    std::array<const host::Clip*, 6> Looks{};    // one clip for each feeling, or null
    std::vector<Ref<host::Particles>> Signs{6};  // particles for each feeling
    const host::Clip* Twitch = nullptr;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void Show(redev::Feeling feeling);

private:
    Ref<ISensor> _sensor;
    Ref<CreatureUtility> _motor;  // null for animals without this component
    redev::Feeling _shown = redev::Feeling::None;
    float _twitchCounter = 0;  // seconds until the next twitch
};

}  // namespace redev::quastel
