#include "bullets/bullet_attacker.h"

#include "bullets/bullet_pool.h"
#include "stages/final_boss/final_stage.h"
#include "ui/chapter/flies_at_lid.h"

namespace pellorin {
namespace {

constexpr float kHealth = 100;  // full health of the defender that `ProxyOf` returns
// radius of the last stage's bullets in units, because these bullets store no size
constexpr float kLastStageRadius = 0.4f;

}  // namespace

void BulletAttacker::Fields(FieldList& fields) {
    fields.Add("Radius", Radius).Add("Damage", Damage).Add("TransformFrom", TransformFrom);
}

void BulletAttacker::Awake() {
    _collider = Owner().Get<host::Collider>();
    _offensive = Owner().Get<quastel::Offensive>();
}

void BulletAttacker::OnEnable() {
    if (Radius == 0 && _collider) {
        Radius = _collider->Bounds().Size().x * 0.5f;
    }
}

// Returns an invisible defender with this place and health. It represents a bullet, because the attack
// formula can only hit defenders.
quastel::Defensive& BulletAttacker::ProxyOf(Vec2 place, float health) {
    // One proxy serves all attackers, so its place and health hold only until the next call.
    static Ref<quastel::Defensive> proxy;
    if (!proxy) {
        Object& object = CreateObject("BulletAttacker_Defensive");
        object.SetActive(false);  // inactive, because the proxy needs no updates
        proxy = object.Add<quastel::Defensive>();
        proxy->Position = object;
    }
    proxy->Owner().SetPosition(place);
    proxy->CurrentHealth = {kHealth, 0, health};
    return *proxy;
}

void BulletAttacker::FixedUpdate(float) {
    // The copied pointer keeps the record alive during this step, even if a hit replaces the
    // attacker's data.
    const std::shared_ptr<AttackData2> record = _offensive ? _offensive->AttackData2 : nullptr;
    if (!_collider || !_collider->Enabled() || !record ||
        !(record->CanAttackBullet || record->RemoveBullets)) {
        return;
    }
    const Vec2 place = Owner().Position().XY();
    StrikeFirst(*record, place);
    if (const auto* lastStage = final_boss::BulletsToHero::OfHero(); lastStage && record->RemoveBullets) {
        SceneDataFinalStage::TriggerBullets(place, lastStage->Bullets, nullptr, kLastStageRadius);
    }
}

void BulletAttacker::StrikeFirst(const AttackData2& record, Vec2 place) {
    const BulletHellFaction& monsters = BulletHellFaction::Monster;
    // A box is tested with its bounds; other shapes count as a circle of Radius.
    const BulletHellResult hit = dynamic_cast<const host::BoxCollider*>(_collider.Get())
                                     ? monsters.CollideFirstWith(_collider->Bounds())
                                     : monsters.CollideFirstWith(Radius, place);
    if (!hit.IsValid()) {
        return;
    }
    // Copied before the attack, because the bullet may end there and its place is still needed
    // below.
    const Vec2 bullet = hit.Manager->Position[hit.Index];
    if (hit.Manager->CanBeAttack || record.RemoveBullets) {
        const Vec2 from = TransformFrom ? TransformFrom->Position().XY() : place;
        hit.Manager->Attack(hit, static_cast<float>(Damage), from);
        // Attack may already have ended the bullet, so it is disabled only if it is still active.
        if (FliesAtLid::ThrowShot(bullet) && hit.Manager->IsActive(hit.Index)) {
            hit.Manager->Disable(hit);
        }
    }
    quastel::DamageModules& modules = _offensive->DamageModules();
    modules.Input = quastel::DamageTypes::OfMass(record.Damage);
    // Runs even if the bullet itself can't be attacked. The result isn't used; the call is made
    // for the modules' effects.
    modules.Calculate(_offensive.Get(), &ProxyOf(bullet, hit.Manager->Health[hit.Index]));
}

}  // namespace pellorin
