#pragma once

#include "weapons/attack_data2.h"

namespace pellorin {

// Freezes the target after several hits. If several attacks share this callback, all their hits count.
class IceAxeHitCallback : public AttackDataHitCallback {
public:
    void Initialize(Object& prefab, bool isHero) override;
    void Hit(AttackData2& data, const quastel::AttackFormulaBelt& belt) override;

private:
    std::shared_ptr<Fx> _freezingFx;
    int _counter = 0;
};

}  // namespace pellorin
