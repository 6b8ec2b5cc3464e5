/*
 * Connects a ShieldGuard to the hero. The constructor and Initialize set its times and clips,
 * Attached builds the shield object and the bar, UpdateWith passes the key on, and Hide takes
 * everything down again. The guard just refers to the shield and the bar, while this class creates
 * and destroys them.
 */
#include "weapons/shield_weapon.h"

#include "hero/hero_manager.h"
#include "monsters/monster_asset.h"
#include "ui/chapter/status_bars.h"

namespace pellorin {

WeaponData2Shield::WeaponData2Shield() {
    WeaponSlot = pellorin::WeaponSlot::Sub;
    AnimationLayer = quastel::AnimationLayer::SubMelee;
    AnimationClipName = "Shield";
    Guard.FallingTime = 10;
    Guard.RegenrateDuration = 2;
}

void WeaponData2Shield::Initialize() {
    WeaponData2::Initialize();
    Guard.Punch = Asset()->FindClip(ShieldHitAnimationName);
    Guard.Holding = Asset()->FindClip(AnimationClipName);
}

void WeaponData2Shield::Attached(quastel::HeroManager& hero) {
    Object& module = host::CreateObject("Shield", &hero.Owner());
    auto& shield = module.Add<quastel::Shield3>();
    shield.AbsorbDamageMax = static_cast<float>(AbsorbDamageMax);
    shield.DefensiveFx = module.Add<quastel::DefensiveFx>();
    Guard.Shield = shield;
    Object* figure = hero.Figure()->Find(ShieldSpritePath);
    // Without this sprite the shield still gets its strength, but its effect has no figure or
    // shaker.
    if (auto* sprite = figure ? figure->Get<Sprite>() : nullptr) {
        shield.DefensiveFx->Figure = *sprite;
        auto& shaker = figure->Add<redev::RedevFxShake>();
        shaker.target = *figure;
        shaker.time = shaker.value = 0.1f;
        shaker.hasOrinPos = false;
        shaker.curve = Curve::EaseInOut(0, 0, 1, 1);
        shield.DefensiveFx->Shaker = shaker;
    }
    AddBar(hero);
}

void WeaponData2Shield::AddBar(quastel::HeroManager& hero) {
    const Object* look = Asset()->Prefab->Find("Bar");
    if (!look) {
        return;
    }
    _bar = Copy(*look, hero.Root.Get());
    auto& bar = _bar->Add<quastel::HealthBar>();
    bar.HealthBarGroup = _bar;
    bar.HealthBarValue = _bar->Find("BG/Value");
    Guard.Bar = bar;
}

void WeaponData2Shield::UpdateWith(float dt, MainEngine&) {
    _keys = GetInput();
    // While the hero can't be controlled, the shield neither drains nor recovers, because both
    // happen in Guard.Update.
    if (quastel::HeroManager::CanControlled() && Guard.Shield) {
        Guard.Update(dt, _keys.Pressing, _keys.Up);
    }
}

void WeaponData2Shield::Hide() {
    // The guard must be lowered first, since Lower still uses the shield and the bar that are
    // destroyed next.
    Guard.Lower();
    host::Destroy(Guard.Shield ? &Guard.Shield->Owner() : nullptr);
    host::Destroy(_bar.Get());
    WeaponData2::Hide();
}

}  // namespace pellorin
