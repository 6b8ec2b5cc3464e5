#pragma once

#include "framework/names.h"
#include "host/physics/body.h"

namespace pellorin {

// A lift that carries the hero up a shaft. It starts when he stands on it, waits at the top, and comes back
// after he has left. Monsters may get on during the ride. The items that they drop fly to the hero, so that
// he doesn't have to go back for them.
class Lift : public Component {
public:
    static constexpr float kSpeed = 0.8f, kReturnSpeed = 2.4f;  // units per second
    static constexpr float kWaitTime = 2.5f;  // seconds without the hero until the lift returns
    // name of a child that is switched on while the lift moves
    static constexpr const char* kMotor = "Motor";

    float Rise = 0;  // units from the lowest position of the lift to the highest
    Vec2 Floor;  // x: half of the floor's width; y: how far the hero's feet may be above or below the floor

    void Fields(FieldList& fields) override { fields.Add("Rise", Rise).Add("Floor", Floor); }
    void Start() override;
    void FixedUpdate(float dt) override;

private:
    // returns true if the hero is on the lift; `reach` is measured from its middle to each side
    bool HoldsHero(float reach) const;
    void TakeHeroIn(float step) const;
    static void GatherDrops();

    Ref<Body> _body;
    float _below = 0;  // the lowest height of the lift, where it starts
    float _alone = 0;  // seconds since the hero has left the lift
    bool _known = false;
};

}  // namespace pellorin
