/*
 * Gives cows and bulls their bodies, attacks and mating. The brain reads `Feeling` and
 * `Behaviours`, then passes the number of a behaviour to `Act`, which starts an animation; the
 * blow itself is struck later in `SendAttack`. A blow that hits reports back to its owner through
 * `HitCallback`, which is how an animal gets fed. For mating, a bull's `Act` starts a courtship
 * that holds both partners until `End` is called on them. The lists of cows and bulls and the
 * plant that the herd walks to are static, so all animals share them.
 */
#include "wildlife/cattle.h"

#include "components/game/voice.h"
#include "framework/hierarchy.h"
#include "framework/layers.h"
#include "host/base/random.h"
#include "progress/item_data.h"
#include "wildlife/calf.h"
#include "wildlife/cattle_species.h"

namespace redev::quastel {
namespace {

constexpr float kOldAge = 300;             // seconds of age from which the animal loses health
constexpr float kAgingPerSecond = 0.001f;  // fraction of its health
constexpr float kSpeed = 0.5f, kWeakSpeed = 0.25f, kWeakThreshold = 0.2f;
constexpr float kFloatingForce = 80;  // upward force on the animal in water, in newtons
constexpr float kAngrySeconds = 10;
constexpr float kMinCuttingSharpness = 1, kMinBreakingMass = 10;
constexpr int kHerbCount = 3, kMeatCount = 2, kBoneCount = 4, kMaxHorns = 2;
constexpr float kLandCooldown = 2, kBiteSeconds = 3;
constexpr int kSmokeCount = 4;
constexpr int kBiteDamage = 1, kSmashDamage = 6, kLandDamage = 3, kDashDamage = 10, kHornDamage = 4;

// values of the animator's parameter "ActionOption"
constexpr int kSmashClip = 0, kDashClip = 1, kBiteClip = 2, kChewClip = 3;
constexpr float kDashSpeed = 7, kFriction = 0.9f;

constexpr float kHonorThreshold = 100;
// Seconds for which a cow stands still for the bull, until she gives milk, and until the bull can mate again.
constexpr float kBullHoldTime = 100, kMilkDelay = 10, kCourtingCooldown = 10;

template <class T>
Object* FirstMate(const std::vector<Ref<T>>& herd) {
    // Takes the first animal in the list that can breed, not the nearest one. References that have
    // become null are skipped, and the result is null if nobody is left.
    const auto mate = std::ranges::find_if(herd, [](const Ref<T>& one) { return one && one->CanBreed(); });
    return mate == herd.end() ? nullptr : &(*mate)->Owner();
}

}  // namespace

void CattleBase::Fields(FieldList& fields) {
    HeroBase::Fields(fields);
    fields.Add("SmashRange", SmashRange).Add("LandRange", LandRange).Add("LandSmoke", LandSmoke);
    fields.Add("BiteRange", BiteRange).Add("Herb", Herb).Add("Beef", Beef).Add("Bone", Bone);
}

void CattleBase::OnEnable() {
    HeroBase::OnEnable();
    // Refills the stock that `Hurt` uses up, so an animal that is enabled again has 3 herbs, 2
    // pieces of meat and 4 bones.
    _age = 0;
    _herbs = kHerbCount;
    _meats = kMeatCount;
    _bones = kBoneCount;
}

void CattleBase::Start() {
    HeroBase::Start();
    // The random age spreads the start of decline: an animal that starts at 250 begins to lose
    // health after 50 seconds, one that starts at 0 after 300.
    _age = kOldAge * RandomValue();
    Arm(_melee, SmashRange, kSmashDamage);
    Arm(_landAttack, LandRange, kLandDamage);
    Arm(_bite, BiteRange, kBiteDamage);
    // The bite doesn't hurt the hero, because he isn't an enemy of cattle.
    _bite.OwnFilter = _bite.Data->Filter = FactionFilter::Enemy;
    MatureCattleSpecies::FindOrCreate().Register(*this);
    if (auto* anger = Owner().Get<redev::Anger>()) {
        anger->Mind.Nerve = *this;  // `Mind.Sight` is null, so the animal only goes to the hero after a hit
    }
}

void CattleBase::Arm(SerializedBehaviour& behaviour, const Ref<host::Collider>& reach, int damage) {
    Equip(behaviour, reach);
    // Each attack gets its own data. If they shared one object, the filter that `Start` sets on
    // the bite would also apply to the other attacks. `Start` writes to `_bite.Data`, so it must
    // arm the bite first.
    behaviour.Data = std::make_shared<AttackData>();
    behaviour.Data->SetDamage2(damage);
}

void CattleBase::JoinFaction(const quastel::Faction& side) {
    HeroBase::JoinFaction(side);
    // The attacks carry their own side, so a change of faction must reach each of them. A subclass
    // that adds attacks has to extend this method, as `Bull` does.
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
    _damageReceived -= dt;
    // On this layer, cattle don't push each other.
    MovingCollider()->Owner().Layer = CreatureUtility::LayerRolling;
    if (Motor().Dead) {
        return;
    }
    _age += dt;
    if (_age > kOldAge) {
        // The loss is a share of full health, not of what is left: an animal that is unhurt at 300
        // seconds reaches zero about 1000 seconds later.
        Motor().Health.SetRate(Motor().Health.rate() - kAgingPerSecond * dt);
    }
    if (Motor().InWater()) {
        Motor().Rigidbody->AddForce({0, kFloatingForce});
    }
    _melee.Update(dt);
    _bite.Update(dt);
    Land(dt);
}

void CattleBase::Land(float dt) {
    _landCooldown -= dt;
    // After the exchange, `_wasGrounded` holds the present state and `wasGrounded` that of the
    // last frame, so only the change from air to ground counts as landing. A landing during the
    // cooldown is dropped, not postponed, because the state has already been stored.
    const bool wasGrounded = std::exchange(_wasGrounded, Motor().IsGrounded());
    const bool lands = _wasGrounded && !wasGrounded;
    if (!lands || _landCooldown > 0) {
        return;
    }
    _landCooldown = kLandCooldown;
    if (LandSmoke) {
        LandSmoke->Emit(kSmokeCount);
    }
    Voice(Owner().Name(), "Land", Owner().Position().XY());
    Touch(_landAttack);
}

// --- Hits ---

void CattleBase::Hurt(const AttackResult& result) {
    HeroBase::Hurt(result);
    const float damage = result.Damage.Sum();
    _damageReceived += damage;
    if (damage <= 0) {
        return;
    }
    const Vec2 place = Owner().Position().XY();
    const bool cuts = result.Damage.Sharpness > kMinCuttingSharpness;
    // The order of the two conditions matters: a blunt hit stops at `cuts` and doesn't use up a
    // herb.
    if (cuts && _herbs-- > 0) {
        BattleManager::Instance().Drop(*Herb, place);
    }
    if (!Motor().Dead) {
        return;
    }
    if (_meats-- > 0 && cuts) {
        BattleManager::Instance().Drop(*Beef, place);
    } else if (_bones-- > 0 && result.Damage.Mass > kMinBreakingMass) {
        BattleManager::Instance().Drop(*Bone, place);
    }
}

std::vector<std::shared_ptr<ItemData>> CattleBase::GenerateNewItemsToDrop() {
    return {Beef->GetBackwardCapacity_ItemData()};
}

void CattleBase::Blow::HitCallback(const AttackResult& result) {
    SerializedBehaviour::HitCallback(result);
    _owner.HitCallback(result);
}

void CattleBase::Meal::HitCallback(const AttackResult& result) {
    Blow::HitCallback(result);
    // Both the smash and the bite are a `Meal`, so a hit with either feeds the animal. Only the
    // bite goes on to the chewing animation.
    _owner.Feed();
    if (Index() == kBite) {
        _owner.Chew();
    }
}

void CattleBase::Chew() {
    Motor().Animator->SetInt("ActionOption", kChewClip);
    Motor().Animator->SetTrigger("Melee");
}

// --- Its mind ---

float CattleBase::AngerRate() const {
    return AngryCooldown() / kAngrySeconds;
}

uint8_t CattleBase::HungerRate() const {
    constexpr float kMaxHunger = 255;
    // A full stomach gives 0 and an empty one 255; a rate of 0.25 gives 191, since 191.25 is
    // truncated. The rate must stay between 0 and 1, or the result doesn't fit into the byte.
    return static_cast<uint8_t>(TruncateToInt((1 - Motor().Stomach.rate()) * kMaxHunger));
}

// Returns true if the hero or a monster has hurt the animal. Bites of other animals (`ISensor`) don't count.
bool CattleBase::WasHurt() const {
    // The attack leads to the creature behind it through `Self`, and a creature with `ISensor` is
    // an animal. If there is no attacker, or it isn't a caster, `blow` is null and the hit counts.
    const auto* blow = dynamic_cast<const ICaster*>(Result().Offensive.Get());
    return Result().Damage.Sum() > 0 && !(blow && dynamic_cast<const ISensor*>(blow->Self()));
}

int CattleBase::CountHostilesIn(redev::ICaster& area) const {
    const auto* caster = dynamic_cast<const quastel::ICaster*>(&area);
    return caster ? BattleManager::Instance().Sender.Overlap(*caster, Side).Count : 0;
}

redev::Feeling CattleBase::Feeling() const {
    // The council must be a component of the same object, because the result of `Get` is used
    // without a check.
    return Owner().Get<DecisionCouncil>()->Feeling();
}

std::span<IBehaviour* const> CattleBase::Behaviours() {
    const redev::Feeling feeling = Feeling();
    // The list is a member that each call fills again, so a returned span is only good until the
    // next call. Feelings that aren't named here offer nothing, and the animal then has no attack
    // to choose.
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
    // The search runs only when the shared plant is missing or no longer vital. The animal that
    // happens to ask then picks the plant nearest to itself, and the others get their offset to
    // the same one. Without any plant the offset is zero.
    if (!_plant || !_plant->IsVital()) {
        std::vector<PlantBase*> found;
        CollectAll(found);
        const std::vector<Ref<PlantBase>> plants(found.begin(), found.end());
        _plant = FindNearest(std::span(plants), Owner().Position());
    }
    return _plant ? (_plant->Owner().Position() - Owner().Position()).XY() : Vec2{};
}

void CattleBase::SetStick(Vec2 direction) {
    constexpr float kMinRammingSpeed = 1;  // units per second
    // During a dash the stick is ignored, or it would replace the dash speed of 7 with a walking
    // speed of at most 0.5. Once the animal has slowed down to 1, it can be steered again.
    if (Motor().Animator->IsIn("Dash") && std::abs(Motor().Rigidbody->Velocity().x) > kMinRammingSpeed) {
        return;
    }
    const float speed = Motor().Health.rate() < kWeakThreshold ? kWeakSpeed : kSpeed;
    Motor().SetHorizontalSpeed(Motor().IsStuck() ? 0 : direction.x * speed);  // stuck: hit, eating or dead
}

// If `passes` is true, the animal drops through planks; otherwise it stands on them. It doesn't collide with
// the hero, because he could get stuck between an animal and a wall. Only the older hero, who has a
// `Stomach`, can jump on its back, so for him HeroBase chooses another layer.
void CattleBase::SetPassThrough(bool passes) {
    if (redev::IHero::Instance && redev::IHero::Instance->Stomach()) {
        HeroBase::SetPassThrough(passes);
    } else if (!Motor().IsStuck()) {
        MovingCollider()->Owner().Layer = passes ? CreatureUtility::LayerRolling : OlderMonsterLayer;
    }
}

void CattleBase::Act(const redev::ActionArgs& action) {
    // Other numbers are left to `Bull::Act`, which calls this method first.
    if (Motor().Dead || (action.Index != kSmash && action.Index != kBite)) {
        return;
    }
    FaceTo(action.Positon.XY());
    // Behaviours and animation clips are numbered separately: 3 is the dash as a behaviour but
    // chewing as a clip, and 1 is mating as a behaviour but the dash as a clip. `Act` takes the
    // former, `SendAttack` the latter, so the numbers have to be translated here.
    Motor().PlayAttack(action.Index == kBite ? kBiteClip : kSmashClip);
    if (action.Index == kBite) {
        Motor().StopFor(kBiteSeconds);
    }
}

void CattleBase::SendAttack(int index) {
    if (index == kSmashClip) {
        Strike(_melee);
    } else if (index == kBiteClip) {
        Strike(_bite);
    }
}

// --- Cow ---

void Cow::Fields(FieldList& fields) {
    CattleBase::Fields(fields);
    fields.Add("Milk", Milk);
}

void Cow::OnEnable() {
    CattleBase::OnEnable();
    _all.emplace_back(*this);
}

void Cow::OnDisable() {
    CattleBase::OnDisable();
    std::erase(_all, Ref<Cow>(*this));
}

void Cow::UpdateWith(float dt) {
    CattleBase::UpdateWith(dt);
    // A value of 0 or less means that no milk is due. Returning here makes the drop below happen
    // once, in the frame in which the timer crosses zero. The timer stands still while the cow is
    // dead or inactive.
    if (!Owner().IsActive() || Motor().Dead || _pregnant <= 0) {
        return;
    }
    _pregnant -= dt;
    if (_pregnant <= 0) {
        BattleManager::Instance().Drop(Milk, Owner().Position().XY());
    }
}

redev::Feeling Cow::Feeling() const {
    // While she is courted, this overrides hunger, fear and anger from the council.
    return _courted ? redev::Feeling::Love : CattleBase::Feeling();
}

Object* Cow::FindMate() {
    return FirstMate(Bull::Bulls());
}

void Cow::Help(const BullKid& kid) {
    BecomeAngry(kid.Result());
}

void Cow::BeCourted(ISuitor& bull) {
    Motor().SetFaceRight(bull.FaceRight());
    // This is an upper limit; `End` frees her earlier. `_courted` makes `Ready` false, so she
    // isn't ready for another bull meanwhile.
    Motor().StopFor(kBullHoldTime);
    _courted = true;
}

void Cow::End(IPartner&) {
    // Mating again while milk is due doesn't restart the wait.
    if (_pregnant <= 0) {
        _pregnant = kMilkDelay;
    }
    Motor().FreeStuck();
    _courted = false;
}

// --- Bull ---

void Bull::Fields(FieldList& fields) {
    CattleBase::Fields(fields);
    fields.Add("DashRange", DashRange).Add("HornRange", HornRange).Add("MateRange", MateRange);
    fields.Add("HitBlood", HitBlood).Add("Horn", Horn).Add("Territory", Territory);
    fields.Add("PeacefulSide", PeacefulSide).Add("FightingSides", FightingSides);
}

void Bull::OnEnable() {
    CattleBase::OnEnable();
    _all.emplace_back(*this);
}

void Bull::OnDisable() {
    CattleBase::OnDisable();
    std::erase(_all, Ref<Bull>(*this));
}

void Bull::Start() {
    _battleHonor = kHonorThreshold;
    CattleBase::Start();
    Arm(_dash, DashRange, kDashDamage);
    Arm(_horns, HornRange, kHornDamage);
    _courts.Range = MateRange;
    _courts.Own = *this;
}

void Bull::Revive() {
    if (_isCourting) {
        _courts.Stop();
    }
    CattleBase::Revive();
    _battleHonor = 0;
    _hornsLeft = RandomRange(0, kMaxHorns + 1);
}

void Bull::JoinFaction(const quastel::Faction& side) {
    CattleBase::JoinFaction(side);
    _dash.Side = _horns.Side = _courts.Side = &side;
}

void Bull::UpdateWith(float dt) {
    // The courtship is updated before the early return below, so it goes on while the bull is
    // hidden. Meanwhile he doesn't age, cool down, change sides or guard his territory.
    _courts.Update(dt);
    if (_isCourting && !(_courted && _courted->IsVital())) {
        _courts.Stop();
    }
    if (_isCourting) {
        return;
    }
    CattleBase::UpdateWith(dt);
    if (!Owner().IsActive() || Motor().Dead) {
        return;
    }
    _dash.Update(dt);
    _horns.Update(dt);
    ChooseSide(dt);
    GuardTerritory();
    // The horns are never offered to the brain. They strike from here whenever their cooldown is
    // over, whatever the bull feels.
    if (_horns.Ready()) {
        Touch(_horns);
    }
}

void Bull::ChooseSide(float dt) {
    JoinFaction(*PeacefulSide);
    _restsFromCourting -= dt;
    if (_restsFromCourting <= 0) {
        _battleHonor = 0;
        JoinFaction(*FightingSides[_nextSide++ % FightingSides.size()]);
    }
}

void Bull::GuardTerritory() {
    // An angry bull isn't provoked again; the area is checked anew when the anger has worn off.
    if (!Territory || AngryCooldown() > 0) {
        return;
    }
    const OverlapResult hero = BattleManager::Instance().Sender.HasHero(*Territory);
    if (hero.Count > 0) {
        // The pretended hit comes from where the hero stands. It goes to `BecomeAngry` and not to
        // `Hurt`, so it drops no items. `Nearest` is read only after the count has shown that
        // there is one.
        _trespass.From = hero.Nearest->Bounds().Center();
        BecomeAngry({_trespass, *this, DamageTypes::OfMass(1)});
    }
}

void Bull::Hurt(const AttackResult& result) {
    CattleBase::Hurt(result);
    if (HitBlood && (result.Damage.Sharpness > 0 || result.Damage.Spike > 0)) {
        HitBlood->Play();
    }
    // Any kind of hit on a dead bull knocks off a horn, one per hit, until none are left.
    if (Motor().Dead && _hornsLeft > 0) {
        --_hornsLeft;
        BattleManager::Instance().Drop(*Horn, Owner().Position().XY());
    }
}

std::span<IBehaviour* const> Bull::Behaviours() {
    // The returned span is ignored on purpose: adding to `_offered` can move its elements and
    // leave that span dangling. The base call is needed for filling the list, which is returned
    // anew at the end.
    CattleBase::Behaviours();
    const redev::Feeling feeling = Feeling();
    if (feeling == redev::Feeling::Love && _battleHonor > kHonorThreshold) {
        _offered.push_back(&_courts);
    }
    // A scared bull doesn't get the dash, only the smash from the base class.
    if (feeling == redev::Feeling::Love || feeling == redev::Feeling::Anger) {
        _offered.push_back(&_dash);
    }
    return _offered;
}

Object* Bull::FindMate() {
    return FirstMate(Cow::Cows());
}

void Bull::Look(Vec2 position) {
    // In the air he keeps his direction.
    if (Motor().IsGrounded()) {
        FaceTo(position);
    }
}

void Bull::Act(const redev::ActionArgs& action) {
    if (Motor().Dead) {
        return;
    }
    CattleBase::Act(action);
    if (action.Index == kMate) {
        _courts.TryCourt<Cow>(*this);
    } else if (action.Index == kDash) {
        FaceTo(action.Positon.XY());
        Dash();
    }
}

void Bull::SendAttack(int index) {
    CattleBase::SendAttack(index);
    if (index == kDashClip) {
        // The dash goes where the bull faces and cancels any vertical speed. `FrictionX` stays at
        // 1 until `Stop` restores it, so `Stop` has to follow each dash.
        Motor().Rigidbody->SetVelocity({Motor().FaceRight() ? kDashSpeed : -kDashSpeed, 0});
        Motor().FrictionX = 1;
        Strike(_dash);
    }
}

void Bull::Stop() {
    // The cooldown is started here, so it counts from the end of the dash.
    _dash.Execute();
    Motor().FrictionX = kFriction;
}

void Bull::Court(IMate& cow) {
    // The cast throws if the partner isn't a `Cow`. `UpdateWith` watches this reference and stops
    // the courtship when she is gone or no longer vital.
    _courted = dynamic_cast<Cow&>(cow);
    Motor().HitStuck(SexBehaviour::kSeconds);
    Show(false);
}

void Bull::End(IPartner& cow) {
    _battleHonor = 0;
    Motor().FreeStuck();
    Show(true);
    // The bull reappears where the cow is now, not where he vanished.
    Owner().SetPosition(cow.Position());
    _restsFromCourting = kCourtingCooldown;
}

void Bull::Show(bool on) {
    _isCourting = !on;
    // Only the object with the animator is switched off. The bull's own object must stay active,
    // because its updates carry the courtship on.
    Motor().Animator->Owner().SetActive(on);
}

void AiBull::Think() {
    if (_feeling == redev::Feeling::Anger) {
        Creature->Jump();
    }
    // This goes past `Predator::Think`, so a bull decides as a plain `BasicAI_mod` does, but still
    // uses the `GetPeaceTarget` of `Predator`.
    BasicAI_mod::Think();
}

}  // namespace redev::quastel
