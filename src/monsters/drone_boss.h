#pragma once

#include <memory>

namespace pellorin {

class PlatformSpace;
class SilverFx;
class Teleport;
class TransformCondition;

// Data shared by the classes of the drone boss's fight. A barrier guards the boss until the stage's script
// takes it away.
struct Lab_DroneBossData {
    static constexpr int Width = 4, Height = 3;  // cells that the boss needs when it is big

    static inline bool Barrier = true;  // while it is up, next to nothing hurts the boss
    static const std::shared_ptr<pellorin::PlatformSpace> PlatformSpace;
    static const std::shared_ptr<TransformCondition> SmallMode;
    static const std::shared_ptr<pellorin::Teleport> Teleport;
    static const std::shared_ptr<SilverFx> Phase3ThrowingSilverUpdater;
};

}  // namespace pellorin
