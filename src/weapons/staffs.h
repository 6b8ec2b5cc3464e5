#pragma once

#include "weapons/weapon_data2.h"

namespace pellorin {

// A staff. While the player holds the key, the hero chants to restore mana. If the player presses the key
// only for a short time, the hero casts the spell.
class WeaponData2Staff : public WeaponData2 {
public:
    using WeaponData2::WeaponData2;
    void UpdateWith(float dt, MainEngine& engine) override;

protected:
    void RunKeyUps(float) override {}

private:
    // In seconds; if the player holds the key longer than this, the hero doesn't cast the spell.
    static constexpr float kTapTime = 0.6f;

    float _counter = 0;
};

}  // namespace pellorin
