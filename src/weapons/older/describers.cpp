/*
 * Each describer looks up an attack when its text is first needed, keeps the pointer and appends
 * the attack's own description to the caller's string. The classes derived from `AttackDescriber`
 * choose the search function, the cooldown flag and the prefix in their constructors. If the
 * attack isn't found, nothing is appended, not even the prefix.
 */
#include "weapons/older/describers.h"

#include "combat/older_bullets.h"
#include "combat/trigger_attack.h"
#include "cuisine/older/hit_modules.h"
#include "framework/hierarchy.h"
#include "hero/melee.h"
#include "weapons/older/held_keys.h"

namespace redev::quastel::arms {
namespace {

using dishes::TranslateWith;

TriggerAttack_2* OnPiece(Object& weapon) {
    return GetChildWithParentPair<TriggerAttack_2>(weapon);
}

// Returns the attack of the bullets that this weapon shoots.
TriggerAttack_2* OfBullets(Object& weapon) {
    auto* pool = GetComponentInRoots<PoolBullets>(weapon);
    const auto* bullets = pool ? &pool->Instances.Instances : nullptr;
    // The first bullet in the pool stands for all the others.
    return !bullets || bullets->empty() ? nullptr
                                        : GetComponentInRoots<TriggerAttack_2>(bullets->front()->Owner());
}

}  // namespace

TriggerAttack_2* AttackDescriber::Attack() const {
    // A failed search isn't remembered, so the next call tries again, for example after the pool
    // has got its first bullet.
    if (!_TriggerAttack_2) {
        _TriggerAttack_2 = _finds(Owner());
    }
    return _TriggerAttack_2.Get();
}

void AttackDescriber::Describe(std::string& text) const {
    if (TriggerAttack_2* attack = Attack()) {
        text += _before.empty() ? "" : TranslateWith(_before);
        text += _describesCooldown ? attack->DescribeWithCooldown() : attack->Describe();
    }
}

SimpleWeaponDescriber::SimpleWeaponDescriber() : AttackDescriber(OnPiece, false) {}
WeaponDescriberWithCooldown::WeaponDescriberWithCooldown() : AttackDescriber(OnPiece, true) {}
// `_before` only views its text, so a prefix must live longer than the describer, as these
// literals do.
ExplodeHandDescriber::ExplodeHandDescriber() : AttackDescriber(OnPiece, false, "擊中產生爆炸，") {}
AxeWaveDescriber::AxeWaveDescriber()
    : AttackDescriber(GetComponentInRoots<TriggerAttack_2>, true, "使用斧頭與副手短斧攻擊時產生衝擊波，") {}
DashingAttackDescriber::DashingAttackDescriber()
    : AttackDescriber(GetComponentInRoots<TriggerAttack_2>, true, "衝刺時，") {}
BulletWeaponDescriber::BulletWeaponDescriber() : AttackDescriber(OfBullets, false) {}

void BulletWeaponDescriber::Describe(std::string& text) const {
    if (TriggerAttack_2* attack = Attack()) {
        // The attack's text goes inside the sentence, which a prefix can't express.
        text += TranslateWith("擊中{0}。", {attack->Describe()});
    }
}

void ChargeToBulletDescriber::Describe(std::string& text) const {
    // This pointer is set last and decides alone whether all three are looked up again.
    if (!_BulletTriggerAttack) {
        _ChargeToTrigger = Owner().Get<ChargeToTrigger>();
        const auto* blade = GetComponentInRoots<HeroMelee2>(Owner());
        _TriggerAttack_2 = blade ? blade->Owner().Get<TriggerAttack_2>() : nullptr;
        const auto* bullet = GetComponentInRoots<Bullet>(Owner());
        _BulletTriggerAttack = bullet ? GetComponentInRoots<TriggerAttack_2>(bullet->Owner()) : nullptr;
    }
    if (!_ChargeToTrigger || !_BulletTriggerAttack) {
        return;
    }
    // One divided by the speed, rounded to hundredths: a speed of 3 gives 33.3, then 33, then 0.33
    // seconds.
    const float seconds = std::nearbyint(100 / _ChargeToTrigger->ChargingSpeed) * 0.01f;
    text +=
        TranslateWith("{3}", {_TriggerAttack_2 ? _TriggerAttack_2->Describe() : "", dishes::Plain(seconds),
                              TranslateWith(BulletName), _BulletTriggerAttack->Describe()});
}

}  // namespace redev::quastel::arms
