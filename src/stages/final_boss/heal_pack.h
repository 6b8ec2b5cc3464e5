#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace pellorin::final_boss {

// Food that a friend leaves when his turret is destroyed. It heals the hero when he touches it.
class HealPack : public Component {
public:
    static constexpr float kReach = 0.45f;  // units from the hero at which he gets the food

    void Update(float dt) override;
};

}  // namespace pellorin::final_boss
