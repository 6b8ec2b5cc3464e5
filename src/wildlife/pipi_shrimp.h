#pragma once

#include "wildlife/hero_base.h"

namespace redev::quastel {

// Swims and hops, and strikes back with its claw as long as it lives. It leaves a shell, a claw or its meat.
class PipiShrimp : public HeroBase {
public:
    Ref<host::Collider> ClawRange;
    Ref<redev::Fx> HitSlashFx;
    int ClawDamage = 10;

    void Fields(FieldList& fields) override;
    void Start() override;
    void UpdateWith(float dt) override;
    void Revive() override;

    DamageTypes Scaler() const override;
    redev::Feeling Feeling() const override;
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    void SetStick(Vec2 direction) override;
    void Act(const redev::ActionArgs& action) override;
    void SendAttack(int) override { Strike(_claw); }
    void RealJump() override;

private:
    void LeaveRemains();

    Meal _claw{*this};
    std::array<IBehaviour*, 1> _behaviours{&_claw};
    bool _hasRemains = true;
};

}  // namespace redev::quastel
