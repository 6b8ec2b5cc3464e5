#pragma once

#include <memory>

namespace pellorin {

class PlatformSpace;
class SilverFx;
class Teleport;
class TransformCondition;

// Data that the classes for the drone boss's fight share. A barrier protects the boss until the stage's
// script removes it.
struct Lab_DroneBossData {
    static constexpr int Width = 4, Height = 3;  // how many free cells the boss needs while it is big

    static inline bool Barrier = true;  // while this is true, the boss takes almost no damage
    static const std::shared_ptr<pellorin::PlatformSpace> PlatformSpace;
    static const std::shared_ptr<TransformCondition> SmallMode;
    static const std::shared_ptr<pellorin::Teleport> Teleport;
    static const std::shared_ptr<SilverFx> Phase3ThrowingSilverUpdater;
};

}  // namespace pellorin
