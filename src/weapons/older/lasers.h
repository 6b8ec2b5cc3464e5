#pragma once

#include "combat/attack_data.h"
#include "components/fx_items.h"
#include "weapons/older/wear.h"
#include "world/hazards.h"

// These lasers are weapons of the hero. Those in the laboratory are in content/stages/lab_devices.cpp.

// Lanterns of the older generation. Their beams reach to the point at which the hero aims, and hurt
// everything that they touch.
namespace redev::quastel::arms {

// A single beam from the hero to the point at which he aims.
class HeroLaser : public Component {
public:
    Ref<quastel::LaserController> LaserController;

    void Fields(FieldList& fields) override { fields.Add("LaserController", LaserController); }
    void Update(float dt) override;
};

// Several beams that circle around the point at which the hero aims. The key for the sub weapon switches them
// on and off.
class HeroLaserTrinity : public Component, public IHitCallback {
public:
    std::vector<Ref<quastel::LaserController>> LaserController;
    bool Active = false;

    void Fields(FieldList& fields) override;
    void Start() override { ArraySetup(); }
    void Update(float dt) override;
    void HitCallback(const AttackResult& result) override;

    void ArraySetup();
    const std::vector<Ref<redev::Animator>>& Animators() const { return _Animators; }

private:
    static constexpr std::string_view Parameter_Active = "Active";

    std::vector<Ref<redev::Animator>> _Animators;  // a beam is visible while its animator's "Active" is set
    float _Time = 0;                               // seconds since the beams were created
};

}  // namespace redev::quastel::arms
