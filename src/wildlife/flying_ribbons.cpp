/*
 * Moves two small flying animals and lets them attack. The brain's `Stick` gives the direction,
 * `UpdateWith` turns it into motion of the body, and `Act` starts an attack together with its
 * clip. The wasp sets its velocity directly, while the mosquito is pushed by its controller and
 * rises by wing beats that its clip reports. In both, health goes on falling after death and
 * serves as the timer that finally switches the object off.
 */
#include "wildlife/flying_ribbons.h"

#include <algorithm>

#include "bullets/bullet_hits.h"
#include "framework/creature_states.h"
#include "framework/geometry.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "monsters/creature_marks.h"

namespace redev::quastel {
namespace {

constexpr float kTurnFraction = 0.2f;  // fraction of the remaining turn in each frame
constexpr float kFlyingGravity = 0.2f, kWaterLiftSpeed = 1;
// A corpse loses one health per second, so a wasp that dies with exactly 0 health stays for about
// ten seconds.
constexpr float kWaspHealth = 5, kWaspRemovalHealth = -10;
constexpr const char* kStingClip = "Sting";
// The speed in units per second while the animal aims, and the seconds between two stings.
constexpr float kAimingSpeed = 0.4f, kStingCooldown = 2;
constexpr float kAimTime = 0.44f;  // seconds from aiming to the sting

constexpr float kWingBeatSpeed = 1.3f, kSwimAcceleration = 10;
constexpr float kMosquitoRemovalHealth = -1;
constexpr const char* kBiteClip = "SimpleRibbonAttack";
constexpr float kBiteCooldown = 1.2f;     // seconds between two bites
constexpr float kBulletHitRadius = 0.4f;  // units

// If the hero has summoned the animal, prepares its newer `Defensive`, so that monsters can hit it. Otherwise
// returns null.
quastel::Defensive* SetUpAllysDefender(LightCreature& ally, std::string_view name, float health) {
    // Only the beginning of the name is compared, so a name with something appended still counts
    // as summoned.
    if (!ally.Owner().Name().starts_with(name)) {
        return nullptr;
    }
    auto* defensive = ally.Owner().GetBelow<quastel::Defensive>(true);
    if (defensive) {
        // The maximum comes first, so that the clamp works with the new limit.
        defensive->CurrentHealth.SetMax(health);
        defensive->CurrentHealth.clamp();
        FactionAssigner::Asgin(ally, ally.Side->IsHeroFaction(), *defensive);
    }
    return defensive;
}

}  // namespace

// --- FlyRibbon ---

void FlyRibbon::Fields(FieldList& fields) {
    LightCreature::Fields(fields);
    fields.Add("StingRange", StingRange);
}

void FlyRibbon::OnEnable() {
    LightCreature::OnEnable();
    // Chosen again at each enabling, so a wasp can come back with another speed.
    _flyingSpeed = 1 + 2 * RandomValue();
}

void FlyRibbon::Start() {
    LightCreature::Start();
    Equip(_sting, StingRange);
    _sting.CooldownDuration = kStingCooldown;
    _suck.Range = StingRange;
    _suck.Own = *this;
    _suck.Side = Side;
    _suck.OwnFilter = FactionFilter::Basic | FactionFilter::Ally;
    _suck.Data = std::make_shared<AttackData>();
    _suck.Data->SetDamage2(1);
    DisableRigidbodyOutOfSight::Add(*Rigidbody);
    // Holds the wasp in place until `UpdateWith` sets the gravity for a living or a dead animal.
    Rigidbody->GravityScale = 0;
    SetUpAllysDefender(*this, "Wasp_Hero_pelko", kWaspHealth);
}

void FlyRibbon::UpdateWith(float dt) {
    if (!Owner().IsActive()) {
        return;
    }
    Rest.UpdateWith(dt);
    // While the body isn't simulated, everything below stands still, including the sting's
    // cooldown and the time until a corpse disappears.
    if (!Rigidbody->Simulated) {
        return;
    }
    Animator->SetBool("Die", IsDead());
    Rigidbody->GravityScale = IsDead() ? 1 : kFlyingGravity;
    // Returns before the velocity is set, so a dead wasp falls by gravity alone. A sting that was
    // still being aimed no longer sucks, because its counter stops too.
    if (IsDead()) {
        Health.value -= dt;
        if (Health.value < kWaspRemovalHealth) {
            Owner().SetActive(false);
        }
        return;
    }
    _sting.Update(dt);
    if (IsTimesUp(_suckCounter, dt)) {
        SuckAtTheDead();
    }
    Water.UpdateWith(*Rigidbody, *Shape);
    const bool stings = Animator->StateName() == kStingClip;
    const float speed = stings ? kAimingSpeed : _flyingSpeed;
    // Normalizing leaves only the direction of `Stick`. How far the brain pushes it doesn't change
    // the speed.
    Vec2 velocity = SlerpDirection(Rigidbody->Velocity(), Stick.Normalized() * speed, kTurnFraction);
    if (Water.InWater()) {
        // Added after the turn, so that the steering of this frame can't weaken the lift.
        velocity.y += kWaterLiftSpeed;
    }
    Rigidbody->SetVelocity(velocity);
    // Keeps its side during the sting, even if the slow drift changes direction.
    if (!stings) {
        Face.SetFaceRight(velocity.x > 0);
    }
}

void FlyRibbon::Act(const redev::ActionArgs&) {
    _sting.Execute();
    Animator->Play(kStingClip);
    // The clip starts now, but `UpdateWith` calls `SuckAtTheDead` only when this time has run out,
    // so that the suck fits the moment of the sting.
    _suckCounter = kAimTime;
}

void FlyRibbon::SuckAtTheDead() {
    AttackFormulaOldToNewBridge* fights = AttackFormulaOldToNewBridge::Instance.Get();
    for (IDefensive* found : _observer.Overlap(_suck).Defensives) {
        const auto* animal = dynamic_cast<const IReproducible*>(found);
        // An animal that can't breed is taken for dead, as the animals derived from `HeroBase`
        // answer false when they are dead or inactive. Only the first one found is attacked.
        if (fights && animal && !animal->CanBreed()) {
            _suck.From = Owner().Position();
            fights->AttackFormula(_suck, *found);
            return;
        }
    }
}

void FlyRibbon::Suck::HitCallback(const AttackResult& result) {
    CasterMelee::HitCallback(result);
    // Remembered for `WanderOffset`, which leads the wasp back to this body.
    _owner._breadingTarget = result.Defensive;
}

Vec2 FlyRibbon::WanderOffset() const {
    const auto* animal = dynamic_cast<const IReproducible*>(_breadingTarget.Get());
    const host::Collider* body = animal && !animal->CanBreed() ? _breadingTarget->Collider() : nullptr;
    // The way from the wasp to the middle of the corpse: a body at (5, 1) and a wasp at (2, 3)
    // give (3, -2). The offset is zero before the first suck, when the victim can breed again, and
    // when its object has been switched off.
    return body && body->Owner().IsActive() ? body->Bounds().Center() - Owner().Position().XY() : Vec2{};
}

DamageTypes FlyRibbon::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    // Each other kind of damage keeps the factor of `One`.
    scaler.Magic = 0;
    return scaler;
}

void FlyRibbonDefensive::Fields(FieldList& fields) {
    fields.Add("Defensive", Defensive).Add("FlyRibbon", FlyRibbon);
}

void FlyRibbonDefensive::Update(float) {
    float& health = FlyRibbon->Health.value;
    // While the defender lives, its health is copied. At its death a remaining 2 becomes 0, and
    // later values such as -0.5 are kept, because copying on would stop the countdown to the
    // wasp's removal.
    health = Defensive->IsAlive() ? Defensive->CurrentHealth.value : std::min(health, 0.0f);
}

// --- SimpleRibbon ---

void SimpleRibbon::Fields(FieldList& fields) {
    LightCreature::Fields(fields);
    fields.Add("HitFx", HitFx).Add("DeadFx", DeadFx).Add("BiteRange", BiteRange).Add("Events", Events);
    fields.Add("Remains", Remains).Add("RigidController", RigidController);
}

void SimpleRibbon::OnEnable() {
    LightCreature::OnEnable();
    // Still empty at the first enabling, because `Start` creates the defender.
    if (_defensive) {
        _defensive->Heal();  // also revives the animal's newer defender
    }
}

void SimpleRibbon::Start() {
    // Taken off the animal, so that an effect stays where it was launched and can outlast the
    // animal.
    for (const Ref<redev::Fx>& effect : {HitFx, DeadFx}) {
        if (effect) {
            effect->Unparent();
        }
    }
    // The mosquito's home. `WanderOffset` points back to it.
    _startPosition = Owner().Position().XY();
    _groundChecker.Collider = Shape;
    Equip(_bite, BiteRange);
    _bite.CooldownDuration = kBiteCooldown;
    // Without this the clips' calls wouldn't reach `Callback`, and the wing beats would give no
    // lift.
    Events->Delegate = *this;
    LightCreature::Start();
    SetUpAllysDefender(*this, "MozzieHero", 1);
    _defensive = quastel::Defensive::Append(*DamageReciever, Side->IsHeroFaction(), *this);
    _defensive->Initialize();
    auto toOlder = std::make_shared<ToOldDefensive>();
    // Links the newer defender back to this animal, which still keeps its own health.
    toOlder->OldDef = *this;
    _defensive->AddModuleDistinctly(std::move(toOlder));
    _defensive->BulletHellTrigger->Radius = kBulletHitRadius;
}

void SimpleRibbon::UpdateWith(float dt) {
    if (!Owner().IsActive()) {
        return;
    }
    Rigidbody->Simulated = StateOutOfHeroSight::WorldPositionInRange(Owner().Position().XY());
    // An animal out of view does nothing more in this frame, and the time until a corpse
    // disappears stands still as well.
    if (!Rest.IsVisible) {
        return;
    }
    Animator->SetBool("Die", IsDead());
    Water.UpdateWith(*Rigidbody, *Shape);
    if (IsDead()) {
        Health.value -= dt;
        if (Health.value < kMosquitoRemovalHealth) {
            Owner().SetActive(false);
        }
        return;
    }
    if (Water.InWater()) {
        // Scaled by the frame time, so the lift per second doesn't depend on the frame rate: at 60
        // frames per second each push is about 0.17.
        RigidController->Jump(kSwimAcceleration * dt);
    }
    _bite.Update(dt);
    const bool grounded = _groundChecker.Check();
    // Also flaps on the ground, so that it takes off again without being told to rise.
    Animator->SetBool("Flaping", Stick.y > 0 || grounded);
    const bool bites = Animator->StateName() == kBiteClip;
    // During a bite a `Stick.x` of 1 is cut to 0.4, while -0.2 stays as it is.
    const float steered = bites ? std::clamp(Stick.x, -kAimingSpeed, kAimingSpeed) : Stick.x;
    const float speed = steered + (grounded ? RandomValue() : 0);
    RigidController->MoveHorizontal(Water.InWater() ? speed / 2 : speed);
    Rest.UpdateWith(dt);
    if (Stick.x != 0 && !bites) {
        Face.SetFaceRight(Stick.x > 0);
    }
}

void SimpleRibbon::Hurt(const AttackResult& result) {
    // Needed after the hit, both to recognize the deadly one and to limit the loss: a mosquito
    // with 1 health ends at 0 after any deadly hit, and a corpse at -0.4 stays at -0.4.
    const float before = Health.value;
    LightCreature::Hurt(result);
    const Vec3 place = Owner().Position();
    if (HitFx) {
        HitFx->Launch(place);
    }
    // A total damage of exactly 1 shows only `HitFx`.
    if (DeadFx && result.Damage.Sum() > 1) {
        DeadFx->Launch(place);
    }
    // True only for the hit that kills, so hits on the corpse drop nothing more.
    if (before > 0 && IsDead()) {
        BattleManager::Instance().Drop(*Remains, place.XY());
    }
    if (IsDead()) {
        // A dead animal slowly loses more health, and disappears at kMosquitoRemovalHealth. Hits don't lower
        // its health below 0. Otherwise a hard hit would make it disappear before the player has seen it
        // fall.
        Health.value = std::min(before, 0.0f);
    }
}

void SimpleRibbon::Act(const redev::ActionArgs&) {
    _bite.Execute();
    Animator->Play(kBiteClip);
}

void SimpleRibbon::Callback() {
    RigidController->Jump(kWingBeatSpeed);
}

void SimpleRibbonHitEvent::Fields(FieldList& fields) {
    bullethell2d::BulletHitEvent::Fields(fields);
    fields.Add("SimpleRibbon", SimpleRibbon);
}

void SimpleRibbonHitEvent::Hitting() {
    constexpr float kDamageOfEachKind = 10;
    // The total is at least 10, so `Hurt` also launches `DeadFx` if there is one.
    SimpleRibbon->Hurt({.Damage = DamageTypes::One * kDamageOfEachKind});
}

}  // namespace redev::quastel
