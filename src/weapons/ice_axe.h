#pragma once

#include "weapons/attack_data2.h"

namespace pellorin {

// Freezes the target after a number of hits. Hits by all attacks that share this callback are added up.
class IceAxeHitCallback : public AttackDataHitCallback {
public:
    void Initialize(Object& prefab, bool isHero) override;
    void Hit(AttackData2& data, const quastel::AttackFormulaBelt& belt) override;

private:
    std::shared_ptr<Fx> _freezingFx;
    int _counter = 0;
};

}  // namespace pellorin
