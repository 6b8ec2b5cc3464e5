#pragma once

#include "weapons/weapon_data2.h"

namespace pellorin {

// A staff: while its key is held, the hero chants to restore mana. Only a short tap casts the spell.
class WeaponData2Staff : public WeaponData2 {
public:
    using WeaponData2::WeaponData2;
    void UpdateWith(float dt, MainEngine& engine) override;

protected:
    void RunKeyUps(float) override {}

private:
    static constexpr float kTapTime = 0.6f;  // seconds; a key that is held longer isn't a tap

    float _counter = 0;
};

}  // namespace pellorin
