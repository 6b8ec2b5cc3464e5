/*
 * Runs a toad that jumps, spits, gives off poison gas and catches prey with its tongue. Act stores
 * the target and starts a clip; the blow itself follows in SendAttack, which spits, licks or
 * strikes with the gas. A tongue hit stores the prey in _caught and pulls it in; from then on
 * UpdateWith keeps the tongue on it with AimTongue until Swallow removes it or lets it go. The
 * target is shared: Act, Hurt and AimTongue all write it, and Spit and AimTongue read it.
 */
#include "wildlife/toad.h"

#include <cmath>

#include "components/game/voice.h"
#include "host/base/random.h"
#include "host/physics/physics.h"
#include "monsters/monster_data2.h"
#include "tables/cuisine_items/ingredient_datas.h"

namespace redev::quastel {
namespace {

using Items = pellorin::IngredientDatas;
const pellorin::Drops kRemains{{&Items::RawToad, 2}, &Items::ToadPoison};

constexpr float kJumpSpeed = 5, kAirSpeed = 2;
constexpr float kSinkSpeedGain = 0.075f;  // units per second that are added in each frame
constexpr float kMaxTongueDamage = 5;     // a hit with more damage cuts off the tongue
constexpr int kGasDamage = 6, kTongueDamage = 8;
constexpr float kSpitSpeed = 1.5f;
// values of the animator's parameter "ActionOption"
constexpr int kSpitClip = 0, kTongueClip = 2, kGasClip = 1;

}  // namespace

void Toad::Fields(FieldList& fields) {
    HeroBase::Fields(fields);
    fields.Add("TongueRange", TongueRange).Add("GasRange", GasRange).Add("PullForce", PullForce);
    fields.Add("CatchRange", CatchRange).Add("TongueRoot", TongueRoot).Add("TongueLength", TongueLength);
    fields.Add("SpitRange", SpitRange).Add("Gunpoint", Gunpoint).Add("Bullets", Bullets);
}

void Toad::Start() {
    HeroBase::Start();
    // The tongue and the gas share this setup. The spit is equipped separately below, because its
    // data gets no damage here.
    for (auto [behaviour, range, damage] :
         {std::tuple<SerializedBehaviour*, Ref<host::Collider>*, int>{&_tongue, &TongueRange, kTongueDamage},
          {&_gas, &GasRange, kGasDamage}}) {
        Equip(*behaviour, *range);
        behaviour->Data = std::make_shared<AttackData>();
        behaviour->Data->SetDamage2(damage);
    }
    _catch.Range = CatchRange;
    _catch.Own = *this;
    _catch.Side = Side;
    Equip(_spit, SpitRange);
    _spit.Data = std::make_shared<AttackData>();
    Bullets.UnparentAll();
    // The loop above has set ordinary damage for the gas. It is cleared here and replaced by
    // poison alone, so these lines must stay after the loop.
    _gas.Data->Damage = {};
    _gas.Data->Damage.Poison = kGasDamage;
}

void Toad::Revive() {
    HeroBase::Revive();
    _hasTongue = true;
}

void Toad::UpdateWith(float dt) {
    // This stands outside the check for death below, so it also runs for a dead toad.
    DropOneOf(kRemains);
    HeroBase::UpdateWith(dt);
    if (!Motor().Dead) {
        // Swallow comes first, so that AimTongue doesn't follow prey that has just vanished or
        // been eaten.
        Swallow();
        AimTongue();
        _spit.Update(dt);
        _tongue.Update(dt);
        _gas.Update(dt);
    }
}

void Toad::Hurt(const AttackResult& result) {
    // The clip is read before HeroBase::Hurt runs, since that call may change the animation.
    const bool licks = Motor().Animator->IsIn("Lick");
    HeroBase::Hurt(result);
    _target = result.PositionFrom().XY();
    // The tongue is lost only if the hit lands during a lick: a damage of 5 leaves it, 6 cuts it
    // off. Revive brings it back.
    if (licks && result.Damage.Sum() > kMaxTongueDamage) {
        _hasTongue = false;
    }
}

redev::Feeling Toad::Feeling() const {
    const redev::Feeling feeling = HeroBase::Feeling();
    // A toad without any feeling is hungry, so it still gets attacks to choose from. Fear turns
    // into anger while it lives, which means that only a dead toad is scared.
    if (feeling == redev::Feeling::None) {
        return redev::Feeling::Hunger;
    }
    return feeling == redev::Feeling::Scared && !Motor().Dead ? redev::Feeling::Anger : feeling;
}

std::span<IBehaviour* const> Toad::Behaviours() {
    const redev::Feeling feeling = Feeling();
    // The result points into this member, so the next call overwrites it. A hungry toad gets the
    // spit and, if it has one, the tongue; an angry toad also gets the gas.
    _offered.clear();
    if (feeling != redev::Feeling::Scared) {
        _offered.push_back(&_spit);
    }
    if (_hasTongue && feeling != redev::Feeling::Scared) {
        _offered.push_back(&_tongue);
    }
    if (feeling == redev::Feeling::Scared || feeling == redev::Feeling::Anger) {
        _offered.push_back(&_gas);
    }
    return _offered;
}

// Sets the direction of the movement. On the ground, the toad jumps in this direction.
void Toad::SetStick(Vec2 direction) {
    // Off the ground the toad can only be steered sideways. On the ground it doesn't walk: any
    // sideways direction makes it jump, and zero only sets the friction.
    if (!Motor().IsGrounded()) {
        Motor().SetHorizontalSpeed(kAirSpeed * direction.x);
        return;
    }
    Motor().FrictionX = 0.8f;
    if (direction.x != 0) {
        Jump();
    }
}

// Lets the toad sink if it is in water and its target is lower.
void Toad::SetPassThrough(bool passes) {
    HeroBase::SetPassThrough(passes);
    if (passes && Motor().InWater()) {
        Motor().Rigidbody->SetVelocity(Motor().Rigidbody->Velocity() - Vec2{0, kSinkSpeedGain});
    }
}

void Toad::Look(Vec2 position) {
    // In the air the toad keeps the side that it faced when it jumped.
    if (Motor().IsGrounded()) {
        FaceTo(position);
    }
}

void Toad::Jump() {
    if (Motor().InWater()) {
        // The count is set before HeroBase::Jump, so in water that call finds 1, however often the
        // toad has jumped before.
        Motor().JumpCount = 1;
    }
    HeroBase::Jump();
}

void Toad::RealJump() {
    Motor().Jump(kJumpSpeed);
}

// Starts an action. New actions are ignored until the present blow has ended.
void Toad::Act(const redev::ActionArgs& action) {
    if (Motor().IsAttacking) {
        return;
    }
    // The target is kept because the blow comes later than this call, when Spit or AimTongue needs
    // it.
    _target = action.Positon.XY();
    FaceTo(_target);
    Motor().PlayAttack(action.Index == kSpit ? kSpitClip : action.Index == kTongue ? kTongueClip : kGasClip);
}

// The index is one of the clip values that Act passed to PlayAttack, not the index of the action.
void Toad::SendAttack(int index) {
    if (index == kSpitClip) {
        Spit();
    } else if (index == kTongueClip) {
        Lick();
    } else {
        Strike(_gas);
    }
}

// Returns the closest animal that the toad eats.
IDefensive* Toad::FindPrey() {
    IDefensive* prey = nullptr;
    float nearest = std::numeric_limits<float>::infinity();
    for (IDefensive* found : _observer.Overlap(_catch).Defensives) {
        const float distance = Distance(*found->Collider(), *Motor().DamageReciever);
        // Only animals that can reproduce count as prey. The distance is taken between the
        // colliders, and the result stays null if nothing fits.
        if (dynamic_cast<IReproducible*>(found) && distance < nearest) {
            prey = found;
            nearest = distance;
        }
    }
    return prey;
}

void Toad::AimTongue() {
    // A tongue that isn't ready has already struck. Before the blow it follows the closest prey,
    // or the stored target if there is none; after a hit it follows the caught prey, and after a
    // miss it is left as it is.
    const bool hasStruck = !_tongue.Ready();
    if (!Motor().Animator->IsIn("Lick") || (hasStruck && !_caught)) {
        return;
    }
    const IDefensive* prey = hasStruck ? _caught.Get() : FindPrey();
    if (prey) {
        _target = prey->Collider()->Bounds().Center();
    }
    // The target is converted to the space of the root's parent, where the root's own position,
    // angle and scale are given.
    const Vec2 way = (TongueRoot->Parent()->ToLocal(_target) - TongueRoot->LocalPosition()).XY();
    // Both signs are reversed because the unturned tongue points left: a way of (-2, 0) gives an
    // angle of 0.
    TongueRoot->SetLocalAngles({0, 0, std::atan2(-way.y, -way.x) * kRadToDeg});
    // The tongue is stretched to reach its prey exactly. A way of 3 with a TongueLength of 1.5
    // gives a scale of 2; without prey it keeps its normal length.
    TongueRoot->SetLocalScale({prey ? way.Length() / TongueLength : 1, 1, 1});
}

void Toad::Lick() {
    IDefensive* prey = FindPrey();
    AttackFormulaOldToNewBridge* fights = AttackFormulaOldToNewBridge::Instance.Get();
    // Without prey in reach, or without the bridge, the tongue strikes like an ordinary attack.
    // Otherwise the blow is aimed at the chosen prey alone.
    if (!prey || !fights) {
        Strike(_tongue);
        return;
    }
    _tongue.From = Owner().Position();
    Voice(Owner().Name(), "Melee_0_Swing", _tongue.From.XY());
    fights->AttackFormula(_tongue, *prey);
    _tongue.Execute();
}

void Toad::Spit() {
    // The cooldown is used up even if Bullets has no bullet to give; the toad then shoots nothing
    // and makes no sound.
    _spit.Execute();
    if (Bullet* bullet = Bullets.Spawn()) {
        Voice(Owner().Name(), "Shoot_0", Gunpoint->Position().XY());
        bullet->Launch(_target, kSpitSpeed, true, Gunpoint->Position(), *Side, Motor().DamageReciever.Get(),
                       nullptr);
    }
}

// Removes the prey on the tongue when it is dead and has reached the mouth.
void Toad::Swallow() {
    constexpr float kMouthRadius = 0.3f;  // units from the mouth at which the prey is swallowed
    const IDefensive* prey = _caught.Get();
    const auto* body = dynamic_cast<const Component*>(prey);
    // The prey is let go if it is gone, has been switched off or has no health gauge.
    if (!body || !body->Owner().IsActive() || !prey->HealthGauge()) {
        _caught = nullptr;
        return;
    }
    const Vec2 way = prey->Collider()->Bounds().Center() - Motor().DamageReciever->Bounds().Center();
    // Both conditions are needed: living prey stays on the tongue even at the mouth, and dead prey
    // must first be pulled close enough.
    if (prey->HealthGauge()->value <= 0 && way.Length() < kMouthRadius) {
        // The prey is switched off, not destroyed, so SpecisManager::Breed can use it again.
        body->Owner().SetActive(false);
        _caught = nullptr;
    }
}

void Toad::Tongue::HitCallback(const AttackResult& result) {
    Meal::HitCallback(result);
    if (IDefensive* prey = result.Defensive.Get()) {
        const Vec2 way = _owner.Position().XY() - prey->Collider()->Bounds().Center();
        // The pull replaces the prey's velocity and has the same strength at every distance,
        // because the way is normalized.
        prey->SetVelocity(way.Normalized() * _owner.PullForce);
        _owner._caught = *prey;
        // The toad is fed at the hit, not when Swallow removes the prey.
        _owner.Feed();
    }
}

}  // namespace redev::quastel
