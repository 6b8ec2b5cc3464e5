#pragma once

#include <vector>

#include "host/animation/constraints.h"
#include "host/drawing/sprite.h"
#include "monsters/on_enable_callback.h"

namespace pellorin {

// The lasers here belong to monsters. Those of the laboratory are in content/stages/lab_devices.cpp.

// A beam from the boss sweeps over the floor, from one side of the screen to the other, and lights fires on
// its way. Each time that a clip switches the part on, a new beam starts, from a random side.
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

// Beams that grow. When a beam has its full length, a fire follows the beam's end. No stage uses it.
class LaserGroupManager : public Component {
public:
    std::vector<Ref<host::Sprite>> BodySprites;
    std::vector<Ref<host::PositionConstraint>> GroundFires;  // in the order of BodySprites

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

}  // namespace pellorin
