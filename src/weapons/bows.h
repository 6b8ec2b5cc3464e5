#pragma once

#include "bullets/rigid_bullets.h"
#include "weapons/weapon_parts.h"
#include "weapons/weapon_record.h"

// A bow: its key is held to draw it, and let go to shoot. The longer the draw, the faster and harder the
// arrow.
namespace pellorin {

bool IsBow(const WeaponRecord& weapon);

class BowDrawing : public IWeaponKeyPress, public IWeaponUpdater {
public:
    static constexpr const char* drawing = "Drawing_0";  // the clip whose sound it makes

    std::string FxPullingPath;  // below the weapon's template

    void Pressing(WeaponData2Base& weapon, float dt) override;
    void KeyUp(WeaponData2Base& weapon) override;
    void Hide(WeaponData2Base& weapon) override;  // lets the string go without a shot
    void Update(float dt, WeaponData2Base& weapon) override;

private:
    bool _pressing = false, _lastPressing = false;
    SoundInstance _drawingInstance;
};

class BowReleasing : public IWeaponKeyUpBase, public IWeaponEquipping, public IWeaponUpdater {
public:
    std::shared_ptr<BulletEmitter2RigidBody> bulletEmitter;
    std::string AnimationClipName;           // in the weapon's scene, and among its sounds
    float MinSpeed = 1.5f, MaxSpeed = 8.5f;  // units a second, hardly and fully drawn
    Range Damage;                            // likewise
    std::string GunpointPath;                // below the hero's animator
    float Gravity = 1;                       // by which the arrows fall

    void Equipped(WeaponData2Base& weapon) override;
    void Update(float dt, WeaponData2Base& weapon) override;
    void KeyUp(float dt, WeaponData2Base& weapon) override;

private:
    void ApplyDamage(float rate, float speed);

    const host::Clip* _releaseTheBow = nullptr;
    Ref<Object> _gunPoint;
};

}  // namespace pellorin
