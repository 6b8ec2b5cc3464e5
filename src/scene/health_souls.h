#pragma once

#include <array>
#include <memory>

#include "components/game/fx_pool.h"

namespace pellorin {

// Small orbs that burst out of the hero, drift, and fly back to him. Each orb restores one health point. The
// orbs are reused in turn: an orb that is still flying when it is needed again reaches the hero at once. The
// battle updates them.
class HealthSoulManager {
public:
    static constexpr int Size = 10;

    void Initialize();  // called again in each stage
    void Generate();
    void Update(float dt);
    void Destroy();

private:
    struct HealInstance {
        Ref<Object> Root, Target;
        bool Active = false;
        float DelayCounter = 0;  // seconds until the orb stops drifting
        Vec2 Position, Velocity;
    };
    void Update(HealInstance& soul, float dt);
    bool TryEnd(HealInstance& soul);
    void Gain(HealInstance& soul, Vec2 place);

    std::array<HealInstance, Size> _instances;
    int _index = 0;
    std::shared_ptr<Fx> _endFx;
};

}  // namespace pellorin
