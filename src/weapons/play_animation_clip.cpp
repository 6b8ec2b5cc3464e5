#include "weapons/play_animation_clip.h"

#include "host/scene/world.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

void PlayAnimationClip::Equipped(WeaponData2Base& weapon) {
    _clip = weapon.Asset()->FindClip(AnimationClipName);
    _next = 0;
    AttackData_Any->Initialize(weapon);
}

// What cuts the clip short, such as a guard, doesn't bring the next blow nearer.
void PlayAnimationClip::KeyUp(float, WeaponData2Base& weapon) {
    const double now = host::Time().Now;
    if (!_clip || now < _next) {
        return;
    }
    weapon.ReplaceOffensiveSetting(*this);
    const ClipPlayer player = weapon.Play(weapon.AnimationLayer, _clip, weapon.OnEnableToCallbacks);
    if (player.IsPlaying()) {
        _next = now + _clip->Length() / player.Speed();
    }
}

}  // namespace pellorin
