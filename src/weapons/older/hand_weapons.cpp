/*
 * Turns the hero's attack key into swings, shots and spells of the older weapons. PressDown sets
 * an animator trigger. When the clip reaches its attack frame, OnAnimationSendAttackFrame calls
 * the virtual Swing, where derived weapons add their own effects around the base swing. The base
 * swing opens a hit box for a moment, and UpdateWith closes it again. HeroMelee handles touches:
 * it sends an attack to what stays inside its trigger shapes. Spells also read and lower the
 * hero's Will, so the order of steps inside a swing decides what he can still pay for.
 */
#include "weapons/older/hand_weapons.h"

#include "combat/battle_manager.h"
#include "framework/game_side.h"
#include "wildlife/creature_utility.h"
#include "world/water.h"

namespace redev::quastel {

// --- HeroMelee ---

void HeroMelee::Start() {
    std::vector<Collider*> shapes;
    Owner().CollectBelow(shapes, true);
    for (Collider* shape : shapes) {
        shape->Owner().Layer = BattleManager::AttackerLayer;
        shape->IsTrigger = true;
    }
}

void HeroMelee::Update(float dt) {
    constexpr float kClearingInterval = 0.3f;  // seconds until the same target can be hit again
    // The interval runs on its own and doesn't start at a hit. A target that is hit 0.2 s after a
    // clearing can be hit again 0.1 s later, so 0.3 s is about the longest wait, not the shortest.
    _clearingCounter -= dt;
    if (_clearingCounter <= 0) {
        Clear();
        _clearingCounter = kClearingInterval;
    }
}

void HeroMelee::OnTriggerStay(Collider& other) {
    IOffensive* blow = Hero ? Hero->Melee() : nullptr;
    const IDefensive* self = Hero ? Hero->Receiver() : nullptr;
    // Skips the hero's own collider and those hit since the last clearing. Without the list, a
    // target that stays inside would be hit again at each call.
    if (!IsActive() || !blow || !self || &other == self->Collider() || Contains(_hit, other)) {
        return;
    }
    _hit.emplace_back(other);
    BattleManager::Instance().SendAttack(other, *blow, *self->Faction(), FactionFilter::Basic, self);
}

}  // namespace redev::quastel

namespace redev::quastel::arms {

// --- Barehand ---

void Barehand::Fields(FieldList& fields) {
    // Four keys differ from their members: AttackData stands for Data, PoseDown for Trigger, Pose
    // for HeldBy, and ItemData for Item.
    fields.Add("Hero", Hero)
        .Add("SwingEffect", SwingEffect)
        .Add("HitEffect", HitEffect)
        .Add("SwingCollider", SwingCollider)
        .Add("AttackData", Data)
        .Add("PoseDown", Trigger)
        .Add("Pose", HeldBy)
        .Add("ItemData", Item);
}

// Removes the effects from the fist, so that they stay in the place where they were started.
void Barehand::Start() {
    for (const Ref<Fx>& effect : {SwingEffect, HitEffect}) {
        if (effect) {
            effect->Owner().SetParent(nullptr);
        }
    }
}

void Barehand::PressDown(const redev::Item*) {
    Hero->Body().Animator->SetTrigger(Trigger);
    SwingCollider->Owner().Layer = BattleManager::AttackerLayer;
    SwingCollider->SetEnabled(true);
}

void Barehand::OnAnimationSendAttackFrame() {
    Swing();
    // Drops a key press that the animator hasn't used yet, so that it doesn't start another swing
    // after this one.
    Hero->Body().Animator->ResetTrigger(Trigger);
}

void Barehand::Swing() {
    constexpr float kSlashFxTime = 0.2f;  // seconds for which the fist can hit
    // Switching the object off and on restarts its components even if the last swing is still
    // running. If a HeroMelee sits on it, OnDisable clears its list, so the new swing can hit the
    // same targets at once.
    SetSwingFx(false);
    SetSwingFx(true);
    _slashFxCounter = kSlashFxTime;
    if (SwingEffect) {
        SwingEffect->Launch(Position());
    }
    ChargeGage = 0.1f;
    if (const Vec2 place = Position().XY(); WaterChecker::Check(place)) {
        WaterCheckerManager::BubbleDash(place, Owner().Right().XY());
    }
}

void Barehand::UpdateWith(float dt) {
    if (Enabled()) {
        _slashFxCounter -= dt;
        // With updates of 0.125 s, the counter goes from 0.2 to 0.075, and the collider stays on.
        // The next update makes it negative, and the collider goes off.
        SwingCollider->SetEnabled(_slashFxCounter > 0);
    }
}

void Barehand::HitCallback(const AttackResult& result) {
    if (HitEffect) {
        HitEffect->Launch(Position());
    }
    Hero->HitCallback(result);
}

void Barehand::Hide() {
    SetSwingFx(false);
    Owner().SetActive(false);
    SwingCollider->SetEnabled(false);
}

void Barehand::ResetTriggers() {
    Hero->Body().Animator->ResetTrigger(Trigger);
}

std::string Barehand::Description() {
    // The text is built at the first call and then kept, so later changes to Data don't appear in
    // it.
    if (_description.empty()) {
        _description = AttackDescription(*Data);
    }
    return _description;
}

const quastel::Faction* Barehand::Faction() const {
    return Hero->Receiver()->Faction();
}

Vec3 Barehand::PositionFrom() const {
    return Hero->Hero().WorldPosition();
}

Vec3 Barehand::Velocity() const {
    return Hero->Hero().Velocity();
}

bool Barehand::HasEaten(const std::shared_ptr<FoodData>& food) const {
    // A food that isn't set counts as not eaten, so a weapon without it just lacks that bonus.
    return food && Hero->Body().Stomach.Contains(*food);
}

void Barehand::Launch(BulletPool& pool, Vec3 target, float speed, bool turns, Vec3 from) {
    // If the pool has no bullet to give, nothing is shot, but will that SendBullet has already
    // taken stays spent.
    if (Bullet* bullet = pool.Spawn()) {
        bullet->Launch(target, speed, turns, from, *Faction(), Hero->Receiver()->Collider(), &*Hero);
    }
}

// --- Weapon ---

void Weapon::PressDown(const redev::Item* item) {
    Barehand::PressDown(item);
    // This trigger is set in addition to the normal one, so ResetTriggers has to clear both.
    if (Hero->MovingAbility().EnSuiZan && Data->IsSword) {
        Hero->Body().Animator->SetTrigger(EnSuiZan);
    }
}

void Weapon::ResetTriggers() {
    Barehand::ResetTriggers();
    Hero->Body().Animator->ResetTrigger(EnSuiZan);
}

void Pistol::Swing() {
    // The base swing comes first, so that the hit box object is active when the attack is sent.
    Barehand::Swing();
    BattleManager::Instance().SendAttack(*this, *this);
}

void WaterSword::Swing() {
    constexpr Vec2 kLiftVelocity{0, 3};  // units per second
    // The lift replaces the velocity and isn't added to it: a hero who falls with (4, -8)
    // continues with (0, 3).
    if (!Hero->Body().IsGrounded()) {
        Hero->Hero().SetVelocity(kLiftVelocity);
    }
    Barehand::Swing();
    BattleManager::Instance().SendAttack(*this, *this);
}

// --- Magic ---

void MagicSpellBase::Fields(FieldList& fields) {
    Weapon::Fields(fields);
    fields.Add("Gunpoint", Gunpoint)
        .Add("PoolBullet", PoolBullet)
        .Add("BigFlameBullet", BigFlameBullet)
        .Add("PoisonBoltBuff", PoisonBoltBuff)
        .Add("WillTea", WillTea)
        .Add("TeaFrogSoup", TeaFrogSoup)
        .Add("RoastRibbon", RoastRibbon)
        .Add("ChargeWillConsume", ChargeWillConsume);
}

void MagicSpellBase::Start() {
    Weapon::Start();
    for (const Ref<BulletPool>& pool : {PoolBullet, BigFlameBullet}) {
        // Detached from the weapon, the pools don't move with the hand and aren't switched off
        // when Hide deactivates the weapon.
        if (pool) {
            pool->Owner().SetParent(nullptr);
        }
    }
}

void MagicSpellBase::Swing() {
    SendBullet();
    Weapon::Swing();
}

// A shot costs will, which is the mana of the older weapons. The hero can shoot even if he has none left.
void MagicSpellBase::SendBullet() {
    constexpr float kSlowFlameSpeed = 3.7f, kFastFlameSpeed = 7.5f;  // units per second
    constexpr float kTargetDistance = 10;
    Hero->Body().Will.value -= HasEaten(WillTea) ? ChargeWillConsume / 2 : ChargeWillConsume;
    const bool isBig = HasEaten(TeaFrogSoup);
    if (PoisonBoltBuff) {
        PoisonBoltBuff->SetActive(isBig);
    }
    const Vec3 from = Gunpoint->Position();
    const Vec2 hero = Hero->Hero().WorldPosition();
    // The shot follows the line from the hero through the gun point, and its target is measured
    // from the hero. With the hero at (2, 1) and the gun point at (2.5, 1), the way is (1, 0) and
    // the target is (12, 1).
    const Vec2 way = (from.XY() - hero).Normalized();
    Launch(isBig ? *BigFlameBullet : *PoolBullet, hero + way * kTargetDistance,
           HasEaten(RoastRibbon) ? kFastFlameSpeed : kSlowFlameSpeed, true, from);
}

void FireStaff::Fields(FieldList& fields) {
    MagicSpellBase::Fields(fields);
    fields.Add("ShrimpSickle", ShrimpSickle).Add("SharpBuff", SharpBuff);
}

bool FireStaff::HasSickle() const {
    return HasEaten(ShrimpSickle) && Hero->Body().Will.value >= kSickleWillCost;
}

void FireStaff::PressDown(const redev::Item* item) {
    MagicSpellBase::PressDown(item);
    if (HasSickle()) {
        OffensiveSickle.Range->Owner().SetActive(true);
    }
}

void FireStaff::Swing() {
    // This has to come before the base swing, which takes the will for the bullet. With 5 will and
    // a bullet cost of 1, the sickle still attacks; after the shot, only 4 would be left, too
    // little for it.
    if (HasSickle()) {
        OffensiveSickle.Side = Faction();
        BattleManager::Instance().SendAttack(OffensiveSickle, OffensiveSickle);
    }
    if (SharpBuff) {
        SharpBuff->SetActive(HasSickle());
    }
    MagicSpellBase::Swing();
}

void FireStaff::HitCallback(const AttackResult& result) {
    MagicSpellBase::HitCallback(result);
    // The sickle is paid for by reported hits and not by swings: three hits cost 15 will, and a
    // swing that misses costs just the bullet.
    if (HasEaten(ShrimpSickle)) {
        Hero->Body().Will.value -= kSickleWillCost;
    }
}

void SummonSpellBase_Vruna::Fields(FieldList& fields) {
    MagicSpellBase::Fields(fields);
    fields.Add("MinionPool", MinionPool);
}

void SummonSpellBase_Vruna::Start() {
    MagicSpellBase::Start();
    MinionPool.UnparentAll();
}

void SummonSpellBase_Vruna::SendBullet() {
    RedevRadioData& will = Hero->Body().Will;
    // Unlike a bullet, a minion needs the full price. With 0.5 will and a cost of 1, nothing is
    // summoned or paid, but the swing itself still follows.
    if (will.value < ChargeWillConsume) {
        return;
    }
    will.value -= ChargeWillConsume;
    if (Object* minion = MinionPool.Spawn()) {
        // Switching the minion off and on restarts its components, even if the pool returns it
        // already active.
        minion->SetActive(false);
        minion->SetActive(true);
        minion->SetPosition(Gunpoint->Position());
    }
}

void ThrowingProjectile::Fields(FieldList& fields) {
    Weapon::Fields(fields);
    fields.Add("BulletPool", BulletPool)
        .Add("GunPoint", GunPoint)
        .Add("speed", speed)
        .Add("Fletching", Fletching);
}

void ThrowingProjectile::Swing() {
    Weapon::Swing();
    // The members are still read for the launch below, so ConsumeWeapon must not destroy this
    // weapon at once.
    Hero->ConsumeWeapon(*this);
    Launch(*BulletPool, TargetPoint, speed, Fletching, GunPoint->Position());
}

}  // namespace redev::quastel::arms
