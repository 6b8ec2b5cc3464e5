/*
 * Switches a weapon on and off with a key, and while it is on, draws a beam from the gun point to
 * a spot that circles around the hero's target.
 */
#include "weapons/lanterns.h"

#include <cmath>

#include "components/laser.h"
#include "framework/game_side.h"
#include "host/scene/world.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

void ToggleWeaponActive::OnKeyDown(float, WeaponData2Base& weapon) {
    weapon.Active = !weapon.Active;
}

void WeaponLaser::Update(float, WeaponData2Base& weapon) {
    if (!weapon.Active || !weapon.Asset() || !weapon.Asset()->Prefab) {
        return;
    }
    Object& prefab = *weapon.Asset()->Prefab;
    if (!_body) {
        // Until the body can be found, each update tries again. Afterwards the parts are kept.
        if (!BodyPath.CanGetChild(prefab)) {
            return;
        }
        _body = BodyPath.GetChild(prefab);
        _head = HeadPath.GetChild(prefab);
        _end = EndPath.GetChild(prefab);
        _gunPoint = GunPointPath.GetChild(prefab);
        // Measured before the ends are first moved below, because Stretch() needs the beam's
        // original length.
        _length = host::Distance(_head->Position().XY(), _end->Position().XY());
    }
    const Vec2 from = _gunPoint->Position().XY();
    const Vec2 to = IHero::Instance->LookingTarget()->Position().XY() +
                    Offset(Index, static_cast<float>(Radius), static_cast<float>(Time().Now));
    _head->SetPosition(from);
    _end->SetPosition(to);
    Stretch(*_body, _length, from, to);
}

// Beams with consecutive indices are 120 degrees apart. The circle itself grows and shrinks
// between 0.2 and 0.6 of the radius: a radius of 2 gives 0.4 to 1.2 units.
Vec2 WeaponLaser::Offset(int index, float radius, float seconds) {
    constexpr float kBeamAngle = 120 * host::kDegToRad, kTurnSpeed = 5;  // radians, radians per second
    constexpr float kMinRadiusFactor = 0.2f, kRadiusFactorRange = 0.4f;
    const float arc = static_cast<float>(index) * kBeamAngle + kTurnSpeed * seconds;
    return Vec2{std::cos(arc), std::sin(arc)} *
           (radius * (kMinRadiusFactor + kRadiusFactorRange * (std::sin(seconds) + 1) / 2));
}

}  // namespace pellorin
