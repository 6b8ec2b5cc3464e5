#pragma once

#include "bullets/rigid_bullets.h"
#include "weapons/weapon_parts.h"
#include "weapons/weapon_record.h"

// A bow. While the player holds the key, the hero draws the bow. When the key is released, the bow shoots.
// The farther the bow is drawn, the faster and stronger the arrow is.
namespace pellorin {

bool IsBow(const WeaponRecord& weapon);

class BowDrawing : public IWeaponKeyPress, public IWeaponUpdater {
public:
    static constexpr const char* drawing = "Drawing_0";  // key of the sound for drawing the bow

    std::string FxPullingPath;  // path of the effect for drawing the bow, relative to the weapon's template

    void Pressing(WeaponData2Base& weapon, float dt) override;
    void KeyUp(WeaponData2Base& weapon) override;
    void Hide(WeaponData2Base& weapon) override;  // also releases the string without shooting
    void Update(float dt, WeaponData2Base& weapon) override;

private:
    bool _pressing = false, _lastPressing = false;
    SoundInstance _drawingInstance;
};

class BowReleasing : public IWeaponKeyUpBase, public IWeaponEquipping, public IWeaponUpdater {
public:
    std::shared_ptr<BulletEmitter2RigidBody> bulletEmitter;
    std::string AnimationClipName;  // clip that plays when the bow shoots; also the key of the sound
    // Speed of the arrow in units per second: after the shortest draw, and after a full draw.
    float MinSpeed = 1.5f, MaxSpeed = 8.5f;
    Range Damage;              // from the damage after the shortest draw to the damage after a full draw
    std::string GunpointPath;  // path of the object where arrows start, relative to the hero's animator
    float Gravity = 1;         // gravity scale of the arrows

    void Equipped(WeaponData2Base& weapon) override;
    void Update(float dt, WeaponData2Base& weapon) override;
    void KeyUp(float dt, WeaponData2Base& weapon) override;

private:
    void ApplyDamage(float rate, float speed);

    const host::Clip* _releaseTheBow = nullptr;
    Ref<Object> _gunPoint;
};

}  // namespace pellorin
