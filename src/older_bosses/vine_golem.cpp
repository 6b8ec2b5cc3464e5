/*
 * Drives the golem's fight through two components that both watch the health in _Defensive. Spells
 * keeps the present step: it fills the health, opens the spell card at the threshold and, one
 * second after a step was broken, goes on to the next. BossVineGolem notices when the health
 * reaches zero, then has Spells break the step or ends the fight; otherwise it lets the council
 * that Spells selects act. Both use InSpellCard, which decides the council and the damage scale.
 * Bullets and vines are pooled, and are parked far below when a step ends.
 */
#include "older_bosses/vine_golem.h"

#include "bullets/boss_effects.h"
#include "combat/nearest_monsters.h"
#include "framework/collections.h"
#include "framework/geometry.h"
#include "framework/hierarchy.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "host/scene/scene.h"
#include "older_bosses/spell_steps.h"
#include "older_bosses/vine_golem_moves.h"
#include "progress/achievements.h"

namespace redev::quastel::vinegolem {
namespace {

constexpr float kCardDamageScale = 0.1f;
constexpr float kCardDrainPerSecond = 0.3f;  // health points that the golem loses during his spell card
constexpr float kStepDelay = 1;              // seconds between two steps of the fight
constexpr int kBurstCount = 5;
constexpr float kBurstInterval = 0.2f, kDelayAfterBursts = 2;  // seconds
constexpr Vec3 kHidingPlace{0, -1000, 0}, kVineHidingPlace{0, -11111, 0};

}  // namespace

// --- The golem's bullets and vines ---

Bullet* BulletPool::FifoSpawn() {
    // Collects the bullets on first use, so that spawning does not depend on an earlier call to
    // Setup.
    if (!_poolManager) {
        Setup();
    }
    return _poolManager->FifoSpawn(_bulets);
}

void BulletPool::Setup() {
    _poolManager = Owner().Get<PoolMananger>();
    _poolManager->GetSpawnees(_bulets);
}

void Vine::Fields(FieldList& fields) {
    fields.Add("Root", Root).Add("BossVineGolem", BossVineGolem).Add("_bulletPool", _bulletPool);
    fields.Add("_fxLanch", _fxLanch).Add("_collider", _collider).Add("AttackData", Data);
}

// The vine answers for the golem: faction, attacker and velocity are his. BossVineGolem must be
// set before, which VinePool::Start does.
const quastel::Faction* Vine::Faction() const {
    return BossVineGolem->Faction();
}

IDefensive* Vine::Self() const {
    return BossVineGolem.Get();
}

Vec3 Vine::Velocity() const {
    return BossVineGolem->Velocity();
}

void Vine::Launch(Vec3 position) {
    Root->SetLocalPosition(position);
    _fxLanch->Toggle(true);
}

void Vine::SendAttack() {
    constexpr float kScatterRadius = 0.5f, kSpeed = 5;
    constexpr Vec3 kTargetOffset{0, 3, 0};
    _sender.SendAttack(*this, Faction(), *this);
    if (Bullet* seed = _bulletPool->FifoSpawn()) {
        const Vec3 from = PositionFrom();
        seed->Launch(from + RandomInBall() * kScatterRadius + kTargetOffset, kSpeed, false, from, *Faction(),
                     BossVineGolem->Collider(), nullptr);
    }
}

void Vine::End() {
    _fxLanch->Toggle(false);
}

void VinePool::Fields(FieldList& fields) {
    FifoPool::Fields(fields);
    fields.Add("BossVineGolem", BossVineGolem).Add("bulletpool", bulletpool).Add("Stronger", Stronger);
}

void VinePool::Start() {
    for (const Ref<Vine>& vine : Instances) {
        vine->BossVineGolem = BossVineGolem;
        vine->_bulletPool = bulletpool;
    }
}

void VinePool::DisableAll() {
    for (const Ref<Vine>& vine : Instances) {
        vine->End();
        // Launch sets the position again, so a parked vine returns at its next launch.
        vine->Root->SetPosition(kVineHidingPlace);
    }
}

// --- The golem's steps ---

void SpellStep::Fields(FieldList& fields) {
    fields.Add("NormalActionCouncil", NormalActionCouncil).Add("SpellCardCouncil", SpellCardCouncil);
    fields.Add("Health", Health).Add("SpellCardThreshold", SpellCardThreshold);
}

void Spells::Fields(FieldList& fields) {
    fields.Add("SpellSteps", SpellSteps).Add("_bulletsPool", _bulletsPool).Add("_vinePool", _vinePool);
    fields.Add("_RapidFire", _RapidFire).Add("HealthMaxPipeline", HealthMaxPipeline);
    fields.Add("BossVineGolem", BossVineGolem).Add("_fxSpecllCast", _fxSpecllCast).Add("FxBreak", FxBreak);
}

SpellStep& Spells::Current() {
    // Next can leave Index one past the end. Stepping it back keeps the last step current: with
    // three steps, 3 becomes 2. The list must not be empty, or at() throws.
    if (Index >= CountOf(SpellSteps)) {
        --Index;
    }
    return *SpellSteps.at(static_cast<size_t>(Index));
}

redev::ActionCouncil* Spells::ActionCouncil() {
    SpellStep& step = Current();
    return (BossVineGolem->InSpellCard ? step.SpellCardCouncil : step.NormalActionCouncil).Get();
}

float Spells::HealthOf(const SpellStep& step) const {
    return MonsterHealthCalculate(Calculate<float>(HealthMaxPipeline, step.Health));
}

float Spells::HealthFrom(int index) const {
    float all = 0;
    for (size_t i = static_cast<size_t>(index); i < SpellSteps.size(); ++i) {
        all += HealthOf(*SpellSteps[i]);
    }
    return all;
}

bool Spells::IsLasSpell() {
    return HealhFulled && &Current() == SpellSteps.back().Get();
}

void Spells::Start() {
    BossVineGolem->_Defensive->CurrentHealth.SetMax(MaxHealth());
    BossVineGolem->SetHealth(MaxHealth());
}

void Spells::Update(float dt) {
    quastel::vinegolem::BossVineGolem& golem = *BossVineGolem;
    golem._damgeCollider->SetEnabled(HealhFulled && golem.Health() > 0);
    const float max = MaxHealth();
    // The first frame of a step. _lastHealth begins at the new maximum, so the crossing test below
    // does not compare with the zero of the step before.
    if (!HealhFulled) {
        golem.SetHealth(max);
        HealhFulled = true;
        _lastHealth = max;
        return;
    }
    const float threshold = max * Current().SpellCardThreshold;
    // With a maximum of 100 and a threshold of 0.3, a drop from 40 to 10 crosses 30. Cast then
    // puts the health back to 30 and the drain crosses it again, which is why InSpellCard is
    // checked too.
    const bool crosses = golem.Health() < threshold && _lastHealth >= threshold;
    // If the hit has beaten the golem, no spell card begins.
    if (crosses && golem.Health() > 0 && !golem.InSpellCard) {
        Cast();
    }
    _lastHealth = golem.Health();
    // The drain stops at about 1 point, so it cannot beat the golem without a hit.
    if (golem.InSpellCard && golem.Health() > 1) {
        golem.SetHealth(golem.Health() - kCardDrainPerSecond * dt);
    }
    _RapidFire->SetActive(golem.InSpellCard);
    // Break starts this counter. Until it runs out, the health stays at zero and the broken step
    // remains the current one.
    if (IsTimesUp(_nextCounter, dt)) {
        Next();
    }
}

void Spells::Cast() {
    _fxSpecllCast->Toggle(true);
    ShowSpellCard(TachieIndex::Golem);
    BossVineGolem->InSpellCard = true;
    BossVineGolem->SetHealth(MaxHealth() * Current().SpellCardThreshold);
}

void Spells::Break() {
    // Ignores a call between Next and the refill, when the new step has not begun yet.
    if (HealhFulled) {
        EndCard();
        FxBreak->Toggle(true);
        _nextCounter = kStepDelay;
    }
}

// Also runs when a step ends before its card, so the action, bullets and vines of the normal fight
// are cleared as well.
void Spells::EndCard() {
    if (ActionBase* action = ActionCouncil()->Current()) {
        action->SetEnabled(false);  // ends the present action, because a dash would continue to hit
    }
    for (const Ref<Bullet>& bullet : _bulletsPool->_bulets) {
        bullet->End();
        bullet->SetPosition(kHidingPlace);
    }
    _vinePool->DisableAll();
    HideSpellCard();
}

void Spells::Next() {
    ++Index;
    if (Index >= CountOf(SpellSteps)) {
        BossVineGolem->Defeat();
    } else {
        HealhFulled = false;
        BossVineGolem->InSpellCard = false;
    }
}

// --- The golem himself ---

void BossVineGolem::Fields(FieldList& fields) {
    fields.Add("_animator", _animator).Add("_chase", _chase).Add("Locomotion", Locomotion);
    fields.Add("_spells", _spells).Add("Faction", Side).Add("_damgeCollider", _damgeCollider);
    fields.Add("_movingCollider", _movingCollider).Add("_Defensive", _Defensive);
    fields.Add("DeadLayer", DeadLayer).Add("LiveLayer", LiveLayer).Add("_defensiveFx", _defensiveFx);
    fields.Add("StatusEvent", StatusEvent).Add("_defeatFx", _defeatFx);
    fields.Method("ResetTriggers", &BossVineGolem::ResetTriggers);
}

void BossVineGolem::Start() {
    auto feels = std::make_shared<ToOldDefensive>();
    feels->OldDef = *this;
    _Defensive->AddModuleDistinctly(std::move(feels));
    Setup();
    GetAllAnimatorTriggers();
}

void BossVineGolem::Setup() {
    std::vector<ActionCouncil*> councils;
    GetInterfacesInChildren(Owner(), councils);
    for (ActionCouncil* council : councils) {
        council->SetEnabled(false);
    }
}

bool BossVineGolem::FaceRight() const {
    // Allows an error of 1 degree. Facing left fails the test whether the angle is read back as
    // -90 or as 270.
    return std::abs(_chase->_rotatingRoot->LocalAngles().y - 90) < 1;
}

void BossVineGolem::SetFaceRight(bool right) {
    _chase->_rotatingRoot->SetLocalAngles({0, right ? 90.0f : -90.0f, 0});
}

DamageTypes BossVineGolem::Scaler() const {
    // Without a card, fire counts double, and sharpness, spike and electricity count half. During
    // a card all of it is a tenth: 0.2 for fire, 0.05 for sharpness, and 0.1 for the types not
    // named here.
    DamageTypes scaler = DamageTypes::One;
    scaler.Sharpness = scaler.Spike = scaler.Electricity = 0.5f;
    scaler.Fire = 2;
    return InSpellCard ? scaler * kCardDamageScale : scaler;
}

void BossVineGolem::Hurt(const AttackResult& result) {
    _defensiveFx->Hurt(result);
}

void BossVineGolem::Update(float dt) {
    const bool lives = Health() > 0;
    _movingCollider->Owner().Layer = lives ? LiveLayer : DeadLayer;
    _damgeCollider->SetEnabled(lives);
    if (Defeated) {
        return;
    }
    CheckBreak();
    // CheckBreak may just have defeated him. Returning here keeps Act from starting another action
    // and leaves the Dead flag to Defeating.
    if (Defeated) {
        return;
    }
    Act(dt);
    _Defensive->CurrentHealth.SetMax(_spells->MaxHealth());
    _Defensive->BasicScaler = Scaler();
    _animator->SetBool("Dead", Health() <= 0);
}

void BossVineGolem::CheckBreak() {
    // True only in the frame in which the health reaches zero. It stays there until the next step,
    // and without _lastHealth each frame would call Break and restart its counter.
    if (Health() <= 0 && _lastHealth > 0) {
        if (_spells->IsLasSpell()) {
            Defeat();
        } else {
            _spells->Break();
        }
        // Must follow Break, because EndCard uses this flag to find the council whose action it
        // stops.
        InSpellCard = false;
    }
    _lastHealth = Health();
}

void BossVineGolem::Act(float dt) {
    ActionCouncil* council = _spells->ActionCouncil();
    _counter -= dt;
    council->RuntimeUpdate(dt);
    if (_counter < 0 && Health() > 0) {
        // The pause is drawn before the attempt, so he also waits when TryAct starts nothing.
        _counter = RandomValue();
        council->TryAct();
    }
}

void BossVineGolem::Defeat() {
    Defeated = true;
    pellorin::BossDefeatFx::PlayDefeatFreeze(Owner().Position().XY());
    if (StatusEvent) {
        StatusEvent->Beaten();
    }
    _animator->Speed = 1;
    StartRoutine([this] { return Defeating(); });
    pellorin::AchievementManager::GainAchievement(pellorin::Achievement::ACHIEVEMENT_VineGolum);
}

// The five bursts take 5 * 0.2 = 1 second. After 2 - 1 = 1 more second the hero's height is
// checked, and one second later Retreated is called, 3 seconds in all.
Routine BossVineGolem::Defeating() {
    _animator->Play("ReallyDead");
    // On the last step CheckBreak calls Defeat instead of Break, so the card is cleared here.
    _spells->EndCard();
    for (int i = 0; i < kBurstCount; ++i) {
        _defeatFx->Toggle(true);
        co_await Seconds(kBurstInterval);
    }
    _animator->SetBool("Dead", true);
    _spells->FxBreak->Toggle(true);
    constexpr float kFallTime = 1, kPlankHeight = 0.8f;  // seconds; units
    co_await Seconds(kDelayAfterBursts - kFallTime);
    if (HeroManager* hero = HeroManager::Instance.Get();
        hero && hero->WorldPosition().y > Owner().Position().y + kPlankHeight) {
        // Lets the hero fall through the planks. On them he would hide the golem, who is about to speak.
        hero->SetCanWalk(false);
    }
    co_await Seconds(kFallTime);
    if (StatusEvent) {
        StatusEvent->Retreated();
    }
}

// Runs once, from Start. ResetTriggers does not reach a trigger that is added later.
void BossVineGolem::GetAllAnimatorTriggers() {
    std::vector<FxAnimatorTrigger*> triggers;
    GetInterfacesInChildren(Owner(), triggers);
    _animatorTriggers.assign(triggers.begin(), triggers.end());
}

void BossVineGolem::ResetTriggers() {
    for (const Ref<FxAnimatorTrigger>& trigger : _animatorTriggers) {
        trigger->Toggle(false);
    }
}

}  // namespace redev::quastel::vinegolem
