#pragma once

#include "bullets/rigid_bullets.h"
#include "weapons/weapon_parts.h"
#include "weapons/weapon_record.h"

// A bow: holding its key draws it, and releasing the key shoots. The longer the draw, the faster and harder
// the arrow.
namespace pellorin {

bool IsBow(const WeaponRecord& weapon);

class BowDrawing : public IWeaponKeyPress, public IWeaponUpdater {
public:
    static constexpr const char* drawing = "Drawing_0";  // key of the drawing sound in the weapon's SFXs

    std::string FxPullingPath;  // path of the drawing effect below the weapon's template

    void Pressing(WeaponData2Base& weapon, float dt) override;
    void KeyUp(WeaponData2Base& weapon) override;
    void Hide(WeaponData2Base& weapon) override;  // releases the string without a shot
    void Update(float dt, WeaponData2Base& weapon) override;

private:
    bool _pressing = false, _lastPressing = false;
    SoundInstance _drawingInstance;
};

class BowReleasing : public IWeaponKeyUpBase, public IWeaponEquipping, public IWeaponUpdater {
public:
    std::shared_ptr<BulletEmitter2RigidBody> bulletEmitter;
    std::string AnimationClipName;  // clip that plays when the arrow flies off; also the key of its sound
    float MinSpeed = 1.5f, MaxSpeed = 8.5f;  // units per second, after a short and after a full draw
    Range Damage;                            // damage after a short and after a full draw
    std::string GunpointPath;                // path of the arrow's start, relative to the hero's animator
    float Gravity = 1;                       // gravity scale of the arrows

    void Equipped(WeaponData2Base& weapon) override;
    void Update(float dt, WeaponData2Base& weapon) override;
    void KeyUp(float dt, WeaponData2Base& weapon) override;

private:
    void ApplyDamage(float rate, float speed);

    const host::Clip* _releaseTheBow = nullptr;
    Ref<Object> _gunPoint;
};

}  // namespace pellorin
