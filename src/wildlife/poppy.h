#pragma once

#include "wildlife/light_creature.h"

namespace redev::quastel {

// A flower that walks: hits scare it, water makes it wither, and bone powder makes it grow. Who kills it gets
// its fruit at once, and with some luck its flower; the rest of it withers away.
class Poppy : public LightCreature, public IFixedUpdate {
public:
    static constexpr std::string_view BonePowder = "BonePowder";  // the item that it grows from

    void OnEnable() override;
    void Start() override;
    void OnTriggerEnter(host::Collider& other) override;
    void UpdateWith(float dt) override;
    void FixedUpdateWith(float dt) override;

    void Hurt(const AttackResult& result) override;
    redev::Feeling Feeling() const override;

private:
    void LeaveRemains();

    bool _stemDropped = false, _flowerDropped = false;
    float _battleCooldown = 0, _saintCooldown = 0;  // seconds
};

}  // namespace redev::quastel
