/*
 * Connects the things that deal hits with the things that take them. Receivers sign up with the
 * `BattleManager`, and `TriggerAttack` asks the same manager which receiver belongs to the
 * collider that it met, then hands both sides to the formula bridge. `Hurt` decides what a hit
 * does: a sandbag stores the result, a person also answers and shows a number, and a fragile
 * object swaps its two models. A `TriggerTrap` deals no hit here and just starts an animation.
 */
#include "world/traps.h"

#include "combat/damage_numbers.h"
#include "combat/defensive_fx.h"
#include "host/base/log.h"
#include "host/scene/world.h"
#include "scene/scene_utilities.h"

namespace redev::quastel {

// --- Sandbag ---

void Sandbag::Fields(FieldList& fields) {
    fields.Add("DamageReciver", DamageReciver).Add("Faction", Side).Add("DefensiveFx", DefensiveFx);
}

void Sandbag::Start() {
    BattleManager::Instance().AddDefensive(*this);
    FactionManager::Instance().Hero.Join(*this);
    FactionManager::Instance().Monsters.Join(*this);
}

void Sandbag::Hurt(const AttackResult& hit) {
    result = hit;
    if (DefensiveFx) {
        DefensiveFx->Hurt(hit);
    }
    LogMessage("Sandbag Hit", Owner().Path());
}

void PersonTarget::Fields(FieldList& fields) {
    Sandbag::Fields(fields);
    fields.Add("Answer", Answer);
}

float PersonTarget::SecondsSinceHit() {
    // Uses `abs`, because the time starts at 0 again after host::EndWorld.
    return static_cast<float>(std::abs(Time().Now - _lastBlow));
}

void PersonTarget::Hurt(const AttackResult& hit) {
    Sandbag::Hurt(hit);
    _lastBlow = Time().Now;
    if (Answer) {
        // Switched off first, so that a hit during the previous answer turns it on anew.
        Answer->Toggle(false);
        Answer->Toggle(true);
    }
    if (DamageNumberManager* numbers = DamageNumberManagers::OfMonsters(true)) {
        numbers->Summon(0, DamageReciver->Bounds(), Sequence());
    }
}

// --- Fragile ---

void Fragile::Fields(FieldList& fields) {
    fields.Add("DamageReciever", DamageReciever).Add("Whole", Whole).Add("Broken", Broken);
}

void Fragile::Hurt(const AttackResult&) {
    DamageReciever->SetEnabled(false);
    Whole->SetActive(false);
    Broken->SetActive(true);
}

// --- RepeatShooter ---

void RepeatShooter::Fields(FieldList& fields) {
    fields.Add("IntervalSeconds", IntervalSeconds)
        .Add("Speed", Speed)
        .Add("Bullets", Bullets)
        .Add("Faction", Side);
}

void RepeatShooter::Update(float dt) {
    counter -= dt;
    if (counter > 0) {
        return;
    }
    // Starts at the full interval, whatever the counter was: with 1 second and a `dt` of 0.3,
    // shots are 4 updates or 1.2 seconds apart. It is set before the spawn, so if the pool gives
    // no bullet, the next try also waits a full interval.
    counter = IntervalSeconds;
    if (Bullet* bullet = Bullets->Spawn()) {
        const Vec3 place = Owner().Position();
        bullet->Launch(place + Owner().Right(), Speed, true, place, *Side, nullptr, nullptr);
    }
}

// --- Traps ---

void TriggerTrap::OnTriggerEnter(Collider& other) {
    if (pellorin::IsHero(other)) {
        animator->Play(Active);
    }
}

namespace traps {

void TriggerAttack::Fields(FieldList& fields) {
    fields.Add("AttackData", Data).Add("Velocity", Speed).Add("Excluding", Excluding);
}

void TriggerAttack::Start() {
    Owner().Layer = BattleManager::AttackerLayer;
    if (auto* own = Owner().Get<Collider>()) {
        own->IsTrigger = true;
    }
}

void TriggerAttack::OnTriggerEnter(Collider& other) {
    IDefensive* receiver = BattleManager::Instance().GetReciever(other);
    AttackFormulaOldToNewBridge* bridge = AttackFormulaOldToNewBridge::Instance.Get();
    // A receiver without a faction, such as `Fragile`, is hit unless the list contains null.
    if (IsActive() && receiver && bridge && !Contains(Excluding, receiver->Faction())) {
        bridge->AttackFormula(*this, *receiver);
    }
}

}  // namespace traps

}  // namespace redev::quastel
