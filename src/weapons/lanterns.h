#pragma once

#include "components/game/path.h"
#include "host/scene/object.h"
#include "weapons/weapon_parts.h"

// Weapons that the player switches on and off, such as lanterns with beams, and sabres.
namespace pellorin {

class ToggleWeaponActive : public WeaponOnKeyDown {
public:
    void OnKeyDown(float dt, WeaponData2Base& weapon) override;
};

// A beam from the weapon to the point at which the hero aims. If a weapon has several beams, their ends
// circle around that point.
class WeaponLaser : public IWeaponUpdater {
public:
    RelativeToHeroAnimator HeadPath, EndPath, BodyPath, GunPointPath;
    int Index = 0;   // index of this beam among the weapon's beams
    int Radius = 0;  // radius in units, which shrinks and grows (see Offset); 0: the beam doesn't circle

    void Update(float dt, WeaponData2Base& weapon) override;

    static Vec2 Offset(int index, float radius, float seconds);  // from the point aimed at to the beam's end

private:
    Ref<Object> _body, _head, _end, _gunPoint;
    float _length = 1;
};

}  // namespace pellorin
