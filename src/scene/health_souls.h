#pragma once

#include <array>
#include <memory>

#include "components/game/fx_pool.h"

namespace pellorin {

// Small orbs that burst out of the hero, drift, then fly back to him and restore one health point each. They
// are reused in turn. An orb that is still flying when it is reused arrives at once. The battle's runtime
// updates them.
class HealthSoulManager {
public:
    static constexpr int Size = 10;

    void Initialize();  // called anew in each stage
    void Generate();
    void Update(float dt);
    void Destroy();

private:
    struct HealInstance {
        Ref<Object> Root, Target;
        bool Active = false;
        float DelayCounter = 0;  // seconds of drifting that are left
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
