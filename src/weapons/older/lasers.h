#pragma once

#include "combat/attack_data.h"
#include "components/fx_items.h"
#include "weapons/older/wear.h"
#include "world/hazards.h"

// The laboratory's lasers are made in content/stages/lab_devices.cpp.

// Lanterns of the older generation: their beams reach to where the hero aims, and hurt all that they touch.
namespace redev::quastel::arms {

// One beam, towards where the hero aims.
class HeroLaser : public Component {
public:
    Ref<quastel::LaserController> LaserController;

    void Fields(FieldList& fields) override { fields.Add("LaserController", LaserController); }
    void Update(float dt) override;
};

// Several beams that circle the point at which the hero aims. The other hand's key switches them on and off.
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

    std::vector<Ref<redev::Animator>> _Animators;  // a beam shows while its animator's "Active" is set
    float _Time = 0;                               // seconds since the beams were created
};

}  // namespace redev::quastel::arms
