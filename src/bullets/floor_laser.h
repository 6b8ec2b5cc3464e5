#pragma once

#include "monsters/on_enable_callback.h"

namespace pellorin {

// A beam from the boss sweeps over the floor, from one side of the picture to the other, and lights fires as
// it goes. It begins anew, on either side, each time that a clip switches the part on.
class LaserLeftToRight : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sign() const override { return "Warn_Shoot"; }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    class LaserUpdater;
};

}  // namespace pellorin
