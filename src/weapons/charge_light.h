#pragma once

#include <array>

#include "host/drawing/sprite.h"
#include "weapons/weapon_parts.h"

namespace pellorin {

// Makes the weapon glow, to show how far an attack is charged. After each charging step the weapon flashes
// with a sound, and then glows brighter. Steps that are no stronger than a quick attack don't count. The glow
// and the flashes are child objects of the weapon in the hero's hand.
class ChargeLight : public IWeaponUpdater, public IWeaponEquipping {
public:
    static constexpr int kMaxStages = 3;
    static constexpr const char* kGlow = "Glow";  // the glow's object; the flashes are "Stage 1" and so on

    void Equipped(WeaponData2Base& weapon) override;
    void Update(float dt, WeaponData2Base& weapon) override;
    void Show(float dt, int ready, int stages, bool begun);

private:
    Ref<Sprite> _glow;
    std::array<Ref<Object>, kMaxStages> _flashes;
    int _ready = 0;
    float _flash = 0;  // how many more seconds the white flash is visible
};

}  // namespace pellorin
