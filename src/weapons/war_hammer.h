#pragma once

#include "weapons/charge_light.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

// A hammer that is too heavy for quick attacks. While the player holds the key, the hero raises the hammer.
// When the key is released, he hits: with full force if the hammer was all the way up, otherwise only
// lightly.
class WeaponDataWarHammer : public WeaponData2Base {
public:
    std::string AnimationHold[2];  // the clip that raises the hammer, and the clip that keeps it up
    std::string AnimationRlease;   // clip of the full attack; that of the light attack is "HammerLite"

    void UpdateWith(float dt, MainEngine& engine) override;
    void Reset();         // lowers the hammer; the hero can't raise it again for half a second
    static void Clear();  // ends the clips that hold the hammer up

protected:
    void Initialize() override;
    void Attached(quastel::HeroManager& /*hero*/) override { _light.Equipped(*this); }
    void Hide() override;

private:
    void Raise();
    void Swing();
    bool IsUp() const { return _isRaised && _raising.HasEnded(); }

    const host::Clip *_holdings[2] = {}, *_release = nullptr, *_liteHit = nullptr;
    ClipPlayer _raising;
    bool _isRaised = false;
    float _cooldownCounter = 0;  // seconds until the hero can raise the hammer again
    ChargeLight _light;
};

}  // namespace pellorin
