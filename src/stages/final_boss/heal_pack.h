#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace pellorin::final_boss {

// Food that a friend leaves for the hero when the friend's turret is destroyed. It heals the hero when he
// touches it.
class HealPack : public Component {
public:
    static constexpr float kReach = 0.45f;  // in units; the hero gets the food if he is at most this far away

    void Update(float dt) override;
};

}  // namespace pellorin::final_boss
