/*
 * Carries out the attacks of the small monsters in two stages. `Act` starts a clip and stores what
 * the attack needs later, such as a position to aim at; the methods registered by name in `Fields`
 * then send the hit, spawn smoke or a spike, or move the body. The overrides of `Fields` and
 * `Start` call their base class first, so the shared fields and the attack data are set up before
 * a class adds its own.
 */
#include "monsters/older_monsters.h"

#include "monsters/creature_marks.h"

namespace redev::quastel::newtype {
namespace {

constexpr float kDashSpeed = 3, kSpikeSpeed = 5;  // units per second
constexpr float kVapourerSpeed = 0.8f;
constexpr float kSmokeCooldown = 6;  // seconds

}  // namespace

void OlderMonster::Jump() {
    if (!GroundMover->Dead()) {
        GroundMover->Jump();
    }
}

bool OlderMonster::TryPlay(std::string_view attack) {
    // The test for death comes first, so a dead monster's animator is never asked to play an
    // attack.
    return !GroundMover->Dead() && GroundMover->Animator->Play(attack);
}

// --- MeleeMonster ---

void MeleeMonster::Fields(FieldList& fields) {
    OlderMonster::Fields(fields);
    fields.Add("AttackRange", AttackRange).Add("Damage", Damage);
}

void MeleeMonster::Start() {
    OlderMonster::Start();
    _attack.Range = AttackRange;
    _attack.Own = *GroundMover;
    _attack.Side = GroundMover->Side;
    _attack.Data = std::make_shared<AttackData>();
    _attack.Data->Damage = Damage;
}

void MeleeMonster::SendAttack() {
    // The other members of the attack are set once in `Start`, but the monster moves, so its
    // position is taken anew for each hit.
    _attack.From = Position();
    _observer.SendAttack(_attack, GroundMover->Side, _attack);
}

// --- Crawler ---

void Crawler::Fields(FieldList& fields) {
    MeleeMonster::Fields(fields);
    fields.Method("Melee", &Crawler::SendAttack);
}

void Crawler::Start() {
    MeleeMonster::Start();
    DisableRigidbodyOutOfSight::Add(*GroundMover->Rigidbody);
}

void Crawler::Act(const redev::ActionArgs&) {
    TryPlay(kAttack);
}

// --- Puncturer ---

void Puncturer::Fields(FieldList& fields) {
    MeleeMonster::Fields(fields);
    fields.Method("PrepareDash", &Puncturer::PrepareDash).Method("Dash", &Puncturer::Dash);
}

void Puncturer::Act(const redev::ActionArgs&) {
    TryPlay(kAttack);
}

void Puncturer::Dash() {
    SendAttack();
    Body& body = *GroundMover->Rigidbody;
    // Only the horizontal speed is replaced. The vertical speed is kept, so a falling monster goes
    // on falling during the dash.
    body.SetVelocity({GroundMover->FaceRotator.FaceRight() ? kDashSpeed : -kDashSpeed, body.Velocity().y});
}

// --- Vapourer ---

void Vapourer::Fields(FieldList& fields) {
    MeleeMonster::Fields(fields);
    fields.Add("SmokePool", SmokePool).Method("Melee", &Vapourer::SendAttack);
}

void Vapourer::Start() {
    MeleeMonster::Start();
    GroundMover->Speed = kVapourerSpeed;
    SmokePool.UnparentAll();
}

void Vapourer::UpdateWith(float dt) {
    MeleeMonster::UpdateWith(dt);
    _smokeCooldownCounter -= dt;
}

void Vapourer::Act(const redev::ActionArgs&) {
    // The cooldown is tested first, so no clip starts before it has run out. It restarts only if
    // the clip really plays; a refused attack costs nothing.
    if (_smokeCooldownCounter <= 0 && TryPlay(kAttack)) {
        GroundMover->isStuck = true;
        _smokeCooldownCounter = kSmokeCooldown;
    }
}

void Vapourer::SendAttack() {
    MeleeMonster::SendAttack();
    if (Object* smoke = SmokePool.Spawn()) {
        // The smoke is switched off while it is moved, so whatever starts when it is switched on
        // starts at the monster's position. If the pool returns nothing, the hit has still been
        // sent.
        smoke->SetActive(false);
        smoke->SetPosition(Position());
        smoke->SetActive(true);
    }
    // Ends the standstill that `Act` began.
    GroundMover->isStuck = false;
    GroundMover->Rigidbody->SetVelocity({});
}

// --- Splinter ---

void Splinter::Fields(FieldList& fields) {
    OlderMonster::Fields(fields);
    fields.Add("SpikePool", SpikePool).Add("BodySpike", BodySpike).Method("Shoot", &Splinter::Shoot);
}

void Splinter::Start() {
    OlderMonster::Start();
    SpikePool.UnparentAll();
}

void Splinter::UpdateWith(float dt) {
    if (BodySpike) {
        BodySpike->SetEnabled(!GroundMover->Dead());
    }
    OlderMonster::UpdateWith(dt);
}

void Splinter::Act(const redev::ActionArgs& action) {
    if (TryPlay(kAttack)) {
        GroundMover->FaceRotator.SetFaceRight(Position().x < action.Positon.x);
        GroundMover->isStuck = true;
        // The aim is fixed when the clip starts, and `Shoot` uses it later. An enemy that moves in
        // between isn't followed.
        _lookAt = action.Positon.XY();
    }
}

void Splinter::Shoot() {
    if (Bullet* spike = SpikePool.Spawn()) {
        spike->Launch(_lookAt, kSpikeSpeed, true, Position(), *GroundMover->Side,
                      GroundMover->DamageReciever.Get(), nullptr);
    }
}

// --- CrawlerSpecies ---

void CrawlerSpecies::Fields(FieldList& fields) {
    SpecisManager::Fields(fields);
    fields.Add("Point", Point).Method("Spawn", &CrawlerSpecies::Spawn);
}

}  // namespace redev::quastel::newtype
