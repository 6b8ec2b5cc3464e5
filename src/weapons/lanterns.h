#pragma once

#include "components/game/path.h"
#include "host/scene/object.h"
#include "weapons/weapon_parts.h"

// Weapons that stay on until they are switched off: lanterns with their beams, sabres.
namespace pellorin {

class ToggleWeaponActive : public WeaponOnKeyDown {
public:
    void OnKeyDown(float dt, WeaponData2Base& weapon) override;
};

// A beam from the weapon to where the hero aims. Several beams of one weapon circle around that point.
class WeaponLaser : public IWeaponUpdater {
public:
    RelativeToHeroAnimator HeadPath, EndPath, BodyPath, GunPointPath;
    int Index = 0;   // index of this beam among the weapon's beams
    int Radius = 0;  // size of the beam's circle around the hero's aim; 0: no circle

    void Update(float dt, WeaponData2Base& weapon) override;

    static Vec2 Offset(int index, float radius, float seconds);  // offset from the hero's aim

private:
    Ref<Object> _body, _head, _end, _gunPoint;
    float _length = 1;
};

}  // namespace pellorin
