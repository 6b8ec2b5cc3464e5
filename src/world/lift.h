#pragma once

#include "framework/names.h"
#include "host/physics/body.h"

namespace pellorin {

// Carries the hero up a shaft: it starts as soon as he stands on it, waits at the top, and comes back once he
// has left it. Monsters may get in on the way. The items that they drop fly to the hero, so that he needn't
// ride back for them.
class Lift : public Component {
public:
    static constexpr float kSpeed = 0.8f, kReturnSpeed = 2.4f;  // units per second
    static constexpr float kWaitTime = 2.5f;                    // seconds without the hero
    static constexpr const char* kMotor = "Motor";  // name of a child that is on while the lift moves

    float Rise = 0;  // units from the lowest place of the lift to the highest
    Vec2 Floor;      // x: half the floor's width; y: how far above or below it the hero's feet may be

    void Fields(FieldList& fields) override { fields.Add("Rise", Rise).Add("Floor", Floor); }
    void Start() override;
    void FixedUpdate(float dt) override;

private:
    bool HoldsHero(float reach) const;  // the reach extends to each side of the lift's middle
    void TakeHeroIn(float step) const;
    static void GatherDrops();

    Ref<Body> _body;
    float _below = 0;  // the height of its lowest place, where it starts
    float _alone = 0;  // seconds without the hero
    bool _known = false;
};

}  // namespace pellorin
