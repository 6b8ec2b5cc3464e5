/*
 * Gives bullets a trigger-based attack and fires bullets from a gunpoint. AddTo links the bullet,
 * its collider and the attack once; after that, Update switches the attack on and off with the
 * collider and the rigidbody. ShootProjectile takes a bullet from its pool, places it and leaves
 * the launch to the derived class.
 */
#include "bullets/older/bullet_attacks.h"

#include "combat/built_in_modules.h"
#include "combat/offensive.h"
#include "combat/trigger_attack.h"
#include "framework/hierarchy.h"

namespace redev::quastel {

// --- BulletOffensive ---

BulletOffensive& BulletOffensive::AddTo(Bullet& bullet, const Faction& side) {
    auto& own = bullet.Owner().GetOrAdd<BulletOffensive>();
    // The attack goes on the collider's object, which may differ from the bullet's object that
    // holds this component.
    Object& hitting = bullet.AttackCaster->Owner();
    auto& attack = hitting.GetOrAdd<TriggerAttack_2>();
    attack.Collider = bullet.AttackCaster;
    attack.ToMonster = side.IsHeroFaction();
    attack.ToHero = !attack.ToMonster;
    auto& attacker = hitting.GetOrAdd<Offensive>();
    attacker.AttackData = bullet.Data;
    // Keeps the address of `side`, so the faction must outlive this attack.
    hitting.GetOrAdd<NewOffensiveToOldIDefensive>().OffensiveFaction = &side;
    attack.SetOffensive(attacker);
    own.AttackCaster = bullet.AttackCaster;
    own.TriggerAttack = attack;
    bullet.TriggerAttack_2 = attack;
    return own;
}

void BulletOffensive::Fields(FieldList& fields) {
    fields.Add("AttackCaster", AttackCaster).Add("TriggerAttack", TriggerAttack);
}

void BulletOffensive::Start() {
    _Bullet = Owner().Get<Bullet>();
    const Offensive* attacker = TriggerAttack->offensive();
    if (attacker && attacker->HitFx && attacker->HitFx->FxManager) {
        Object& effect = attacker->HitFx->FxManager->Owner();
        effect.SetParent(&TriggerAttack->Owner(), false);
        Freeze(effect);
    }
}

void BulletOffensive::Update(float) {
    TriggerAttack->SetEnabled(AttackCaster->Enabled() && _Bullet->Rigidbody2D->Simulated);
}

// --- ShootProjectile ---

void ShootProjectile::Fields(FieldList& fields) {
    fields.Add("Bullets", Bullets).Add("FxShoot", FxShoot).Add("Gunpoint", Gunpoint);
}

Bullet* ShootProjectile::Shoot() {
    Bullet* bullet = Bullets->Spawn();
    if (bullet) {
        // Placed first, so that the derived Shoot already finds the bullet at the gunpoint.
        bullet->SetPosition(Gunpoint->Position());
        Shoot(*bullet);
        if (FxShoot) {
            FxShoot->Toggle(true);
        }
    }
    return bullet;
}

}  // namespace redev::quastel
