#include "weapons/play_animation_clip.h"

#include "host/scene/world.h"
#include "weapons/raising_shield.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

void PlayAnimationClip::Equipped(WeaponData2Base& weapon) {
    _clip = weapon.Asset()->FindClip(AnimationClipName);
    _next = 0;
    _wanted = false;
    AttackData_Any->Initialize(weapon);
}

void PlayAnimationClip::KeyUp(float, WeaponData2Base& weapon) {
    // In seconds. If the player releases the key at most this long before the next attack is possible, the
    // attack starts as soon as it is possible.
    constexpr float kInputBufferTime = 0.3f;
    const double now = host::Time().Now;
    _wanted = _clip && now >= _next - kInputBufferTime;
    if (_wanted && now >= _next) {
        Play(weapon);
    }
}

void PlayAnimationClip::Update(float, WeaponData2Base& weapon) {
    if (_wanted && host::Time().Now >= _next) {
        Play(weapon);
    }
}

// Starts the clip. The next attack must wait for the clip's full length, even if something interrupts it, for
// example if the hero raises his shield.
void PlayAnimationClip::Play(WeaponData2Base& weapon) {
    _wanted = false;
    weapon.ReplaceOffensiveSetting(*this);
    const ClipPlayer player = weapon.Play(weapon.AnimationLayer, _clip, weapon.OnEnableToCallbacks);
    if (player.IsPlaying()) {
        _next = host::Time().Now + _clip->Length() / player.Speed();
        if (RaisingShield* shield = weapon.RaisingShield()) {
            shield->LetBlowBegin();
        }
    }
}

}  // namespace pellorin
