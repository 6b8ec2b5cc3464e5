/*
 * Drives two small animals that are steered by a stick and by Act. Ribbon hops on the ground,
 * steers in the air and sucks at others; a hit on a breeding target feeds it and keeps it in love
 * until Revive. RedRibbon flies: the stick sets its horizontal speed, while its clips call back
 * for each wing beat and for the shot that Act has prepared. The health of a summoned RedRibbon is
 * kept in a Defensive and copied back by UpdateWith.
 */
#include "wildlife/ribbons.h"

#include "combat/defensive.h"
#include "components/game/voice.h"
#include "host/base/random.h"
#include "progress/ingredients.h"
#include "progress/item_data.h"

namespace redev::quastel {
namespace {

constexpr float kHopSpeed = 1.5f;
constexpr float kSuckCooldown = 5;
constexpr int kSuckDamage = 4;

constexpr float kWingBeatSpeed = 1.3f, kSwimAcceleration = 10;
constexpr float kMinTurningStick = 0.3f;
constexpr float kBulletSpeed = 5;

}  // namespace

// --- Ribbon ---

void Ribbon::Fields(FieldList& fields) {
    HeroBase::Fields(fields);
    fields.Add("SuckRange", SuckRange).Add("BreedingTargets", BreedingTargets).Add("Wing", Wing);
}

void Ribbon::Start() {
    HeroBase::Start();
    Motor().Dropper = this;
    Equip(_suck, SuckRange);
    _suck.Data = std::make_shared<AttackData>();
    _suck.Data->SetDamage2(kSuckDamage);
}

void Ribbon::Revive() {
    HeroBase::Revive();
    _inLove = false;
}

void Ribbon::UpdateWith(float dt) {
    if (!IsActive()) {
        return;
    }
    _suck.Update(dt);
    HeroBase::UpdateWith(dt);
    Body& body = *Motor().Rigidbody;
    // While the animal is told to pass through, gravity stays on, so it can sink.
    if (Motor().InWater() && !_passes && body.Simulated) {
        body.SetVelocity(body.Velocity() - Gravity() * dt);  // cancels gravity, so that the animal floats
    }
}

redev::Feeling Ribbon::Feeling() const {
    return _inLove ? redev::Feeling::Love : redev::Feeling::Hunger;
}

// On the ground any horizontal input starts a hop, whatever its size; in the air the same input
// sets the horizontal speed. Jump only starts the motion, and RealJump gives the upward speed.
void Ribbon::SetStick(Vec2 direction) {
    if (!Motor().IsGrounded()) {
        Motor().SetHorizontalSpeed(direction.x);
    } else if (direction.x != 0) {
        Jump();
    }
}

void Ribbon::Jump() {
    Motor().JumpCount = 1;
    Motor().PlayJump();
}

void Ribbon::RealJump() {
    Motor().Jump(kHopSpeed);
}

void Ribbon::Act(const redev::ActionArgs& action) {
    if (Motor().Dead) {
        return;
    }
    FaceTo(action.Positon.XY());
    Motor().PlayAttack(0);
    _suck.From = Owner().Position();
    Voice(Owner().Name(), "Melee_0_Swing", _suck.From.XY());
    BattleManager::Instance().SendAttack(_suck, _suck);
}

void Ribbon::SuckBehaviour::HitCallback(const AttackResult& result) {
    SerializedBehaviour::HitCallback(result);
    Start(kSuckCooldown);
    if (result.Defensive && Contains(_owner.BreedingTargets, result.Defensive->Faction())) {
        _owner._inLove = true;
        _owner.Feed();
    }
}

std::vector<std::shared_ptr<ItemData>> Ribbon::GenerateNewItemsToDrop() {
    if (!Wing || RandomValue() >= 0.5f) {
        return {};
    }
    // The body disappears together with the drop of the wing; without a wing this method leaves it
    // in place.
    Owner().SetActive(false);
    return {Wing->GetBackwardCapacity_ItemData()};
}

// --- RedRibbon ---

void RedRibbon::Fields(FieldList& fields) {
    LightCreature::Fields(fields);
    fields.Add("Bullets", Bullets).Add("ShotRange", ShotRange).Add("Events", Events).Add("DeadFx", DeadFx);
    fields.Add("Remains", Remains).Add("Nectar", Nectar).Add("NectarMark", NectarMark);
}

void RedRibbon::OnEnable() {
    LightCreature::OnEnable();
    LoseNectar();
    if (_defensive) {
        _defensive->Heal();
    }
}

void RedRibbon::Start() {
    LightCreature::Start();
    Equip(_shot, ShotRange);
    Events->Delegate = *this;
    // Bullets and the death effect must not stay children of the animal, because it is switched
    // off when it dies and would take them with it.
    Bullets.UnparentAll();
    if (DeadFx) {
        DeadFx->Unparent();
    }
    if (Owner().Name().starts_with("RedRibbon_Hero")) {
        _defensive = Defensive::Append(*DamageReciever, Side->IsHeroFaction(), *this);
        _defensive->CurrentHealth = Health;
    }
}

void RedRibbon::UpdateWith(float dt) {
    if (!IsActive()) {
        return;
    }
    Rest.UpdateWith(dt);
    if (!Rigidbody->Simulated) {
        return;
    }
    if (_defensive) {
        // The Defensive takes precedence: a change made to Health alone is overwritten here.
        Health.value = _defensive->CurrentHealth.value;
    }
    Animator->SetBool("Die", IsDead());
    if (IsDead()) {
        Owner().SetActive(false);
        return;
    }
    Water.UpdateWith(*Rigidbody, *Shape);
    Animator->SetBool("Flaping", Stick.y > 0);
    _shot.Update(dt);
    if (std::abs(Stick.x) > kMinTurningStick) {
        Face.SetFaceRight(Stick.x > 0);
    }
    if (Stick == Vec2{}) {
        // While its brain sleeps or somebody talks, nothing controls the animal. Gravity is off then, so that
        // it doesn't fall.
        Rigidbody->GravityScale = 0;
        Rigidbody->SetVelocity({});
        return;
    }
    Rigidbody->GravityScale = 1;
    // The height of the stick never becomes speed. If it points up, the wings flap and Callback
    // sets the rise to 1.3; between the beats gravity pulls the animal down. In water, a frame of
    // 0.02 seconds adds 10 * 0.02 = 0.2 upwards.
    Rigidbody->SetVelocity(
        {Stick.x, Rigidbody->Velocity().y + (Water.InWater() ? kSwimAcceleration * dt : 0)});
}

DamageTypes RedRibbon::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    scaler.Magic = 0;
    return scaler;
}

void RedRibbon::Hurt(const AttackResult& result) {
    const bool lived = !IsDead();
    LightCreature::Hurt(result);
    // Goes on only for the hit that kills, so the remains drop once. Both entries of Remains must
    // be set, because either can be chosen.
    if (!lived || !IsDead()) {
        return;
    }
    const Vec3 place = Shape->Bounds().Center();
    BattleManager::Instance().Drop(*Remains[RandomValue() < 0.5f ? 0 : 1], place.XY());
    if (DeadFx) {
        DeadFx->Launch(place);
    }
    constexpr float kMaxNectarDamage = 3;  // after a hit with more damage the animal loses its nectar
    // A sum of exactly 3 keeps the nectar. With a sum of 4, of which 2 are electricity, the animal
    // loses it and vanishes at once instead of in a later UpdateWith.
    if (result.Damage.Sum() > kMaxNectarDamage) {
        LoseNectar();
        if (result.Damage.Electricity > 1) {
            Owner().SetActive(false);
        }
    }
}

void RedRibbon::LoseNectar() {
    Nectar = 0;
    if (NectarMark) {
        NectarMark->SetActive(false);
    }
}

// Only remembers the aim; the bullet leaves in CallbackWithNumber. A target that moves in between
// isn't followed.
void RedRibbon::Act(const redev::ActionArgs& action) {
    _targetPosition = action.Positon.XY();
    Animator->SetTrigger("Attack");
}

void RedRibbon::Callback() {
    SetVerticalSpeed(kWingBeatSpeed);
}

void RedRibbon::CallbackWithNumber(int) {
    _shot.Execute();
    Face.SetFaceRight(_targetPosition.x > Owner().Position().x);
    if (Bullet* bullet = Bullets.Spawn()) {
        Voice(Owner().Name(), "Shoot_0", Owner().Position().XY());
        bullet->Launch(_targetPosition, kBulletSpeed, true, Shape->Bounds().Center(), *Side,
                       DamageReciever.Get(), nullptr);
    }
}

}  // namespace redev::quastel
