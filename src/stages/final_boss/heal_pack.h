#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace pellorin::final_boss {

// What a friend leaves for the hero when his turret is down: the first touch heals him.
class HealPack : public Component {
public:
    static constexpr float kReach = 0.45f;  // units

    void Update(float dt) override;
};

}  // namespace pellorin::final_boss
