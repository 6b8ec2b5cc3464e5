#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace pellorin::final_boss {

// Something to eat that a friend leaves when his turret is down: the first touch heals the hero.
class HealPack : public Component {
public:
    static constexpr float kReach = 0.45f;  // units

    void Update(float dt) override;
};

}  // namespace pellorin::final_boss
