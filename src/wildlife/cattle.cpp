#include "wildlife/cattle.h"

#include "framework/hierarchy.h"
#include "host/base/random.h"
#include "progress/item_data.h"

namespace redev::quastel {
namespace {

constexpr float kOldAge = 300;      // seconds
constexpr float kWeakens = 0.001f;  // of its health in each second from then on
constexpr float kSpeed = 0.5f, kWeakSpeed = 0.25f, kWeak = 0.2f;
constexpr float kFloats = 80;  // newtons
constexpr float kAngrySeconds = 10;
constexpr float kSharp = 1, kHeavy = 10;  // more than this cuts, or breaks
constexpr int kMeats = 2, kBones = 4;
constexpr float kLandCooldown = 2, kBiteSeconds = 3;
constexpr int kSmoke = 4;
constexpr int kBiteDamage = 1, kSmashDamage = 6, kLandDamage = 3, kDashDamage = 10, kHornDamage = 4;

constexpr int kSmashClip = 0, kDashClip = 1, kBiteClip = 2;  // "ActionOption" of their animators
constexpr float kDashSpeed = 7, kFriction = 0.9f;

}  // namespace

void CattleBase::Fields(FieldList& fields) {
    HeroBase::Fields(fields);
    fields.Add("SmashRange", SmashRange).Add("LandRange", LandRange).Add("LandSmoke", LandSmoke);
    fields.Add("BiteRange", BiteRange).Add("Beef", Beef).Add("Bone", Bone);
}

void CattleBase::OnEnable() {
    HeroBase::OnEnable();
    _age = 0;
    _meats = kMeats;
    _bones = kBones;
}

void CattleBase::Start() {
    HeroBase::Start();
    _age = kOldAge * RandomValue();
    Arm(_melee, SmashRange, kSmashDamage);
    Arm(_landAttack, LandRange, kLandDamage);
    Arm(_bite, BiteRange, kBiteDamage);
    _bite.OwnFilter = _bite.Data->Filter = FactionFilter::Enemy;  // the herd leaves the hero alone
}

void CattleBase::Arm(SerializedBehaviour& behaviour, const Ref<host::Collider>& reach, int damage) {
    Equip(behaviour, reach);
    behaviour.Data = std::make_shared<AttackData>();
    behaviour.Data->SetDamage2(damage);
}

void CattleBase::TakeSide(const quastel::Faction& side) {
    HeroBase::TakeSide(side);
    _melee.Side = _bite.Side = _landAttack.Side = &side;
}

DamageTypes CattleBase::DefensiveScaler() {
    DamageTypes scaler = DamageTypes::One;
    scaler.Fire = 0.7f;
    scaler.Poison = 2;
    return scaler;
}

// --- Each frame ---

void CattleBase::UpdateWith(float dt) {
    if (!Owner().IsActive()) {
        return;
    }
    HeroBase::UpdateWith(dt);
    _damageRecieved -= dt;
    MovingCollider()->Owner().Layer = CreatureUtility::LayerRolling;  // a herd doesn't push
    if (Motor().Dead) {
        return;
    }
    _age += dt;
    if (_age > kOldAge) {
        Motor().Health.SetRate(Motor().Health.rate() - kWeakens * dt);
    }
    if (Motor().InWater()) {
        Motor().Rigidbody->AddForce({0, kFloats});
    }
    _melee.Update(dt);
    _bite.Update(dt);
    Land(dt);
}

void CattleBase::Land(float dt) {
    _landCooldown -= dt;
    const bool lands = Motor().IsGrounded() && !std::exchange(_wasGrounded, Motor().IsGrounded());
    if (!lands || _landCooldown > 0) {
        return;
    }
    _landCooldown = kLandCooldown;
    if (LandSmoke) {
        LandSmoke->Emit(kSmoke);
    }
    Strike(_landAttack);
}

// --- Hits ---

void CattleBase::Hurt(const AttackResult& result) {
    HeroBase::Hurt(result);
    const float damage = result.Damage.Sum();
    _damageRecieved += damage;
    if (damage <= 0 || !Motor().Dead) {
        return;
    }
    const Vec2 place = Owner().Position().XY();
    if (_meats-- > 0 && result.Damage.Sharpness > kSharp) {
        BattleManager::Instance().Drop(*Beef, place);
    } else if (_bones-- > 0 && result.Damage.Mass > kHeavy) {
        BattleManager::Instance().Drop(*Bone, place);
    }
}

std::vector<std::shared_ptr<ItemData>> CattleBase::GenerateNewItemsToDrop() {
    auto meat = std::make_shared<ItemData>();
    meat->Apply(*Beef);
    return {std::move(meat)};
}

// --- Its mind ---

float CattleBase::AngerRate() const {
    return AngryCooldown() / kAngrySeconds;
}

uint8_t CattleBase::HungerRate() const {
    constexpr float kFull = 255;
    return static_cast<uint8_t>(TruncateToInt((1 - Motor().Stomach.rate()) * kFull));
}

redev::Feeling CattleBase::Feeling() const {
    return Owner().Get<DecisionCouncil>()->Feeling();
}

std::span<IBehaviour* const> CattleBase::Behaviours() {
    const redev::Feeling feeling = Feeling();
    _offered.clear();
    if (feeling == redev::Feeling::Scared || feeling == redev::Feeling::Love ||
        feeling == redev::Feeling::Anger) {
        _offered.push_back(&_melee);
    } else if (feeling == redev::Feeling::Hunger) {
        _offered.push_back(&_bite);
    }
    return _offered;
}

Vec2 CattleBase::WanderOffset() const {
    if (!_plant || !_plant->IsVital()) {
        std::vector<PlantBase*> found;
        CollectAll(found);
        const std::vector<Ref<PlantBase>> plants(found.begin(), found.end());
        _plant = FindNearest(std::span(plants), Owner().Position());
    }
    return _plant ? (_plant->Owner().Position() - Owner().Position()).XY() : Vec2{};
}

void CattleBase::SetStick(Vec2 direction) {
    const float speed = Motor().Health.rate() < kWeak ? kWeakSpeed : kSpeed;
    Motor().SetHorizontalSpeed(Motor().IsStuck() ? 0 : direction.x * speed);  // it stands while it eats
}

void CattleBase::Act(const redev::ActionArgs& action) {
    if (Motor().Dead || (action.Index != kSmash && action.Index != kBite)) {
        return;
    }
    FaceTo(action.Positon.XY());
    Motor().PlayAttack(action.Index == kBite ? kBiteClip : kSmashClip);
    if (action.Index == kBite) {
        Motor().Hold(kBiteSeconds);
    }
}

void CattleBase::SendAttack(int index) {
    if (index == kSmashClip) {
        Strike(_melee);
    } else if (index == kBiteClip) {
        Strike(_bite);
    }
}

uint8_t CattleAnger::PriorityWeight() const {
    constexpr float kFull = 100;
    return static_cast<uint8_t>(kFull * Clamp01(Owner().Get<CattleBase>()->AngerRate()));
}

uint8_t CattleFear::PriorityWeight() const {
    constexpr float kMost = 255;
    return static_cast<uint8_t>(std::clamp(Owner().Get<CattleBase>()->DamaeRecieved(), 0.0f, kMost));
}

uint8_t CattleHunger::PriorityWeight() const {
    constexpr float kMost = 50, kFull = 255;
    return static_cast<uint8_t>(1 + kMost * Owner().Get<CattleBase>()->HungerRate() / kFull);
}

// --- Bull ---

void Bull::Fields(FieldList& fields) {
    CattleBase::Fields(fields);
    fields.Add("DashRange", DashRange).Add("HornRange", HornRange).Add("FightingSides", FightingSides);
}

void Bull::Start() {
    CattleBase::Start();
    Arm(_dash, DashRange, kDashDamage);
    Arm(_horns, HornRange, kHornDamage);
}

void Bull::TakeSide(const quastel::Faction& side) {
    CattleBase::TakeSide(side);
    _dash.Side = _horns.Side = &side;
}

void Bull::UpdateWith(float dt) {
    CattleBase::UpdateWith(dt);
    if (!Owner().IsActive() || Motor().Dead) {
        return;
    }
    _dash.Update(dt);
    _horns.Update(dt);
    if (!FightingSides.empty()) {
        TakeSide(*FightingSides[_nextSide++ % FightingSides.size()]);
    }
    if (_horns.Ready()) {
        Strike(_horns);
    }
}

std::span<IBehaviour* const> Bull::Behaviours() {
    CattleBase::Behaviours();
    const redev::Feeling feeling = Feeling();
    if (feeling == redev::Feeling::Love || feeling == redev::Feeling::Anger) {
        _offered.push_back(&_dash);
    }
    return _offered;
}

void Bull::Look(Vec2 position) {
    if (Motor().IsGrounded()) {
        FaceTo(position);
    }
}

void Bull::Act(const redev::ActionArgs& action) {
    CattleBase::Act(action);
    if (!Motor().Dead && action.Index == kDash) {
        FaceTo(action.Positon.XY());
        Motor().PlayAttack(kDashClip);
    }
}

void Bull::SendAttack(int index) {
    CattleBase::SendAttack(index);
    if (index == kDashClip) {
        Motor().Rigidbody->SetVelocity({Motor().FaceRight() ? kDashSpeed : -kDashSpeed, 0});
        Motor().FrictionX = 1;
        Strike(_dash);
    }
}

void Bull::Stop() {
    _dash.Execute();
    Motor().FrictionX = kFriction;
}

void AiBull::Think() {
    if (_feeling == redev::Feeling::Anger) {
        Creature->Jump();
    }
    BasicAI_mod::Think();
}

}  // namespace redev::quastel
