#include "weapons/animation_callbacks.h"

#include "combat/attack_data.h"
#include "hero/hero_manager.h"
#include "hero/melee.h"
#include "host/animation/animator.h"
#include "host/base/log.h"
#include "host/drawing/sprite.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

constexpr int kMaxEffects = 5;

}  // namespace

// A component on one of the hero's child objects. Runs the callback when a clip activates this object.
class WeaponAnimationCallback::Relay : public Component {
public:
    WeaponAnimationCallback* Data = nullptr;

    void OnEnable() override {
        if (Data && Data->WeaponData->IsActive(*Data)) {
            Data->Transform = Owner();
            Data->OnEnable();
        }
    }
};

void WeaponAnimationCallback::Install() {
    Transform = IHero::Instance->Figure()->Find(PathRelativeToAnimator);
    if (!Transform) {
        LogWarning("this.Key:" + WeaponData->Key() +
                   " this.path_relativeToAnimator:" + PathRelativeToAnimator);
        return;
    }
    _relay = Transform->Add<Relay>();
    _relay->Data = this;
}

void WeaponAnimationCallback::Play() {
    if (const Object* aim = IHero::Instance->LookingTarget()) {
        LookingTarget = aim->Position().XY();
    }
}

void WeaponWeaponAnimationOnEnableCallbackMelee::Install() {
    WeaponAnimationCallback::Install();
    _collider = Transform ? Transform->Get<Collider>() : nullptr;
    if (!_collider) {
        return;
    }
    quastel::Offensive& offensive = quastel::Offensive::Create(*_collider, true, _damage);
    Transform->GetOrAdd<quastel::HeroMelee2>().Setup();
    offensive.AttackData->SetDamage2(_damage);
    offensive.AttackData->HitStuck = true;
}

void WeaponWeaponAnimationOnEnableCallbackMelee::OnEnable() {
    if (_collider) {
        _collider->SetEnabled(true);
    }
}

void WeaponWeaponAnimationOnEnableCallbackMelee::Stop() {
    if (_collider) {
        _collider->SetEnabled(false);
    }
}

void WorldSpaceEffect::OnEnable() {
    if (!_fx || !_fx->IsValid()) {
        const Animator* figure = WeaponData->Asset()->Prefab->GetBelow<Animator>(true);
        // From now on this child object of the hero only marks the position. Copies of the effect appear
        // there, and stay in their place when the hero moves on.
        Destroy(Transform->Get<Animator>());
        Destroy(Transform->Get<Sprite>());
        _fx = std::make_unique<Fx>(*figure->Owner().Find(PathRelativeToAnimator), kMaxEffects, false, false,
                                   true);
    }
    if (auto item = _fx->Launch(Transform->Position().XY())) {
        item->Transform->SetRotation(Transform->Rotation());
    }
}

}  // namespace pellorin
