#pragma once

#include "weapons/charge_light.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

// A hammer too heavy for quick blows. Holding its key raises it. Releasing the key strikes: lightly, or with
// full force once the hammer is all the way up.
class WeaponDataWarHammer : public WeaponData2Base {
public:
    std::string AnimationHold[2];  // clips that raise the hammer, and keep it up
    std::string AnimationRlease;   // the full blow; the light one is "HammerLite"

    void UpdateWith(float dt, MainEngine& engine) override;
    void Reset();         // lowers the hammer, which stays down for half a second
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
    float _cooldownCounter = 0;  // seconds until the hammer can be raised
    ChargeLight _light;
};

}  // namespace pellorin
