/*
 * Joins an animal's body to its brain and to the battle. The object first fetches its body and
 * registers as a target, then revives when enabled, and registers for updates at the start. From
 * then on `UpdateWith` drives the body and the timers, hits set the anger from which `Feeling` is
 * derived, and the clips call back at the moments when a jump or an attack really happens.
 */
#include "wildlife/hero_base.h"

#include <algorithm>
#include <utility>

#include "components/game/voice.h"
#include "monsters/monster_data2.h"

namespace redev::quastel {
namespace {

constexpr float kAngrySeconds = 10;
constexpr float kJumpForce = 3;

}  // namespace

void HeroBase::Fields(FieldList& fields) {
    fields.Add("Faction", Side)
        .Add("SightRange", SightRange)
        .Add("CanEat", _canEat)
        .Add("Nutrition", Nutrition);
}

void HeroBase::Awake() {
    // Has to be set before `OnEnable`, because `Revive` already uses the body.
    _motor = Owner().Get<CreatureUtility>();
    BattleManager::Instance().AddDefensive(*this);
}

void HeroBase::OnEnable() {
    Revive();
}

void HeroBase::Start() {
    BattleManager::Instance().AddUpdater(*this);
    BattleManager::Instance().AddFixedUpdater(*_motor);
    BattleManager::Instance().AddMountable(*_motor->Rigidbody, *this);
    Eyes.Range = SightRange;
    Eyes.Own = *this;
    JoinFaction(*Side);
}

void HeroBase::JoinFaction(const quastel::Faction& side) {
    // Body, eyes and step attack must agree on the side. Behaviours took theirs in `Equip`, and
    // aren't changed here. Only the address is kept, so the faction must outlive the animal.
    Side = Eyes.Side = _motor->StepOfensive.Side = &side;
}

void HeroBase::UpdateWith(float dt) {
    if (!Owner().IsActive()) {
        return;
    }
    _motor->UpdateWith(dt);
    _angryCooldown -= dt;
    _hungerCounter -= dt;
    if (_hungerCounter <= 0) {
        // Hunger advances in steps of two seconds instead of in each frame.
        _motor->UpdateHunger(kHungerSeconds);
        _hungerCounter = kHungerSeconds;
    }
}

void HeroBase::Revive() {
    _motor->Revive();
    _motor->Stomach.Clear();
    // Lets the next death drop remains again.
    _hasRemains = true;
}

void HeroBase::DropOneOf(const pellorin::Drops& remains) {
    // The order matters: the flag is cleared only if the animal is dead, so a call during its life
    // doesn't use up the remains.
    if (_motor->Dead && std::exchange(_hasRemains, false)) {
        BattleManager::Instance().Drop(*remains.RandomChooseOne(), Owner().Position().XY());
    }
}

bool HeroBase::CanEat(FoodData& food) const {
    const Stomach& stomach = _motor->Stomach;
    // With a capacity of 10 and 8.5 in use, a food of space 2 is refused; with 8 in use it just
    // fits.
    return std::ranges::any_of(_canEat, [&](const auto& liked) { return liked->Key() == food.Key(); }) &&
           static_cast<float>(stomach.SpaceCapacity) - stomach.CurrentSpace() >=
               static_cast<float>(food.Space);
}

bool HeroBase::IsAvailible() const {
    constexpr float kFallingSpeed = -0.5f;
    // Nobody can mount an animal that falls faster than 0.5.
    return _motor->Rigidbody->Velocity().y > kFallingSpeed && IsVital();
}

IDropper& HeroBase::FindDropper() {
    auto* dropper = Owner().Get<quastel::Dropper>();
    return dropper ? static_cast<IDropper&>(*dropper) : *this;
}

void HeroBase::Hurt(const AttackResult& result) {
    _motor->Hurt(result, FindDropper());
    BecomeAngry(result);
}

void HeroBase::BecomeAngry(const AttackResult& hit) {
    _result = hit;
    // Another hit starts the full time again; the times don't add up.
    _angryCooldown = kAngrySeconds;
}

const ICaster& HeroBase::NearSight() {
    return Eyes;
}

redev::Feeling HeroBase::Feeling() const {
    if (_angryCooldown <= 0) {
        // The rate is 20 divided by the capacity, so a capacity of 40 gives 0.5 and no hunger,
        // while 50 gives 0.4 and hunger.
        return _motor->Stomach.rate() < 0.5f ? redev::Feeling::Hunger : redev::Feeling::None;
    }
    return _motor->Health.rate() < 0.5f ? redev::Feeling::Scared : redev::Feeling::Anger;
}

void HeroBase::Jump() {
    if (_motor->JumpCount > 0) {
        // Only starts the jump. The push comes from `RealJump`, which the clip calls.
        _motor->PlayJump();
    }
}

void HeroBase::SetPassThrough(bool passes) {
    // A stuck animal keeps its present layer.
    if (!_motor->IsStuck()) {
        _motor->MovingCollider->Owner().Layer =
            passes ? CreatureUtility::LayerRolling : CreatureUtility::LayerCreature;
    }
}

void HeroBase::RealJump() {
    _motor->FreeStuck();
    // Checked at the moment of the push, since the animal may have left the ground after the clip
    // began.
    if (_motor->IsGrounded()) {
        _motor->Jump(kJumpForce);
    }
}

void HeroBase::ReleaseStuck() {
    _motor->FreeStuck();
    _motor->IsAttacking = false;
}

void HeroBase::Equip(SerializedBehaviour& behaviour, const Ref<host::Collider>& reach) {
    behaviour.Range = reach;
    behaviour.Own = *this;
    behaviour.Side = Side;
}

void HeroBase::Strike(SerializedBehaviour& behaviour) {
    Voice(Owner().Name(), "Melee_0_Swing", Owner().Position().XY());
    Touch(behaviour);
}

void HeroBase::Touch(SerializedBehaviour& behaviour) {
    // The animal may have moved since the last attack, so the origin is set anew before each one.
    behaviour.From = Owner().Position();
    BattleManager::Instance().SendAttack(behaviour, behaviour);
    // Runs whether or not anybody was hit, so a miss costs the cooldown too.
    behaviour.Execute();
}

}  // namespace redev::quastel
