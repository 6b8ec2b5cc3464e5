// Hits by the older hero, hits on him, and what happens when he touches things.

#include <cmath>

#include "hero/older/creature_hero.h"
#include "host/physics/physics.h"
#include "ui/chapter/older/older_panels.h"
#include "world/interactable.h"

namespace redev::quastel {
namespace {

constexpr float kHitDelay = 0.1f;     // seconds between a hit on the hero and its damage
constexpr float kKnockbackSpeed = 3;  // units per second
// greatest angle at which the hero can land on an animal to ride it, in degrees from straight down
constexpr float kMaxMountAngle = 30;

}  // namespace

// --- CreatureHeroReceiver ---

DamageTypes CreatureHeroReceiver::Scaler() const {
    return Hero->Scaler();
}
void CreatureHeroReceiver::Hurt(const AttackResult& result) {
    Hero->Hurt(result);
}
host::Collider* CreatureHeroReceiver::Collider() const {
    return Hero->DamageReciever();
}
const quastel::Faction* CreatureHeroReceiver::Faction() const {
    return Hero->Faction();
}
Vec3 CreatureHeroReceiver::Velocity() const {
    return Hero->Velocity();
}
void CreatureHeroReceiver::SetVelocity(Vec3 velocity) {
    Hero->SetVelocity(velocity.XY());
}

// --- Hits ---

void CreatureHero::Hurt(const AttackResult& result) {
    _result = result;
    _delayHurtCounter = kHitDelay;
}

void CreatureHero::DelayHurt(const AttackResult& hit) {
    if (hit.Damage.Sum() <= 0 || _CreatureUtility->Dead) {
        return;
    }
    UnMount();
    AttackResult result = hit;
    for (int hand = 0; hand < 2; ++hand) {
        result = _HandHeld->Get(hand).AbsorbDamage(_HandHeld->Item(hand), result);
    }
    if (!ReactToHit(result)) {
        return;
    }
    if (result.Damage.Sum() > 0) {
        _defensiveFx->Hurt(result);
    }
    SetVelocity((WorldPosition() - result.PositionFrom().XY()).Normalized() * kKnockbackSpeed);
}

void CreatureHero::HitCallback(const AttackResult& result) {
    const std::shared_ptr<AttackData> blow = result.Offensive ? result.Offensive->AttackData() : nullptr;
    if (!blow || !result.Defensive || !result.Defensive->Collider()) {
        return;
    }
    if (blow->HitStuck) {
        // First ends the current hit stop, because HitStuck does nothing during another one.
        _CreatureUtility->FreeStuck();
        _CreatureUtility->HitStuck(DefensiveFx::kHitStop);
    }
    _hitFxSlash->Launch(result.Defensive->Collider()->Bounds().Center());
    ExtraHits(result);
    ConsumeWeapon(*result.Offensive);
}

// --- What the hero touches ---

void CreatureHero::OnTriggerEnter(host::Collider& other) {
    OnTriggerStay(other);
    if (_CreatureUtility->Dead) {
        return;
    }
    if (other.Owner().Name() == "BlackFade") {
        other.Owner().Get<redev::Animator>()->SetInt("ApproachState", 2);
    } else if (other.Owner().Name() == "FlyCatcher") {
        other.Owner().Get<redev::Animator>()->Play("BadCatch");
    } else if (auto* chest =
                   other.Owner().Name() == "BrokenChest" ? other.Owner().Get<FixChestUI>() : nullptr) {
        chest->OpenUI();
    }
}

void CreatureHero::OnTriggerStay(host::Collider& other) {
    if (!_dashingAttack || !other.IsTrigger) {
        return;
    }
    if (!_triggerAttack) {
        _triggerAttack = Owner().GetOrAdd<TriggerAttack>();
        _triggerAttack->SetEnabled(false);
        _triggerAttack->HitCallbackListener = static_cast<IHitCallback&>(*this);
        _triggerAttack->Defensive = *_receiver;
        _triggerAttack->Faction = _faction;
        _triggerAttack->Position = Owner();
        _triggerAttack->Data = _dashAttack;
    }
    _triggerAttack->Trigger(other);
}

void CreatureHero::OnTriggerExit(host::Collider& other) {
    if (Distance(other, *_CreatureUtility->MovingCollider) <= 0) {
        // The hero's body still touches the other collider. Only the item in his hand has left it.
        return;
    }
    if (other.Owner().Name() == "BlackFade") {
        other.Owner().Get<redev::Animator>()->SetInt("ApproachState", 0);
    } else if (auto* chest =
                   other.Owner().Name() == "BrokenChest" ? other.Owner().Get<FixChestUI>() : nullptr) {
        chest->CloseUI();
    }
    Interactable::Exit(other, Interactable::Current);
}

void CreatureHero::OnCollisionEnter(const Contact& contact) {
    const Vec2 speed = contact.RelativeVelocity;
    host::Body* body = contact.Other ? contact.Other->OwnBody() : nullptr;
    if (!body || _CreatureUtility->Dead || speed.y < speed.Length() * std::cos(kMaxMountAngle / kRadToDeg)) {
        return;
    }
    if (IMountable* mountable = BattleManager::Instance().FindMountable(*body); mountable && speed.y > 0) {
        Mount(*mountable);
    }
}

// Makes an animal jump out of the hero's way, because he can't push it.
void CreatureHero::OnCollisionStay(const Contact& contact) {
    constexpr float kMinSidewaysNormal = 0.7f;
    constexpr Vec2 kHopVelocity{1.6f, 1.2f};  // units per second
    const host::Body* body = contact.Other ? contact.Other->OwnBody() : nullptr;
    const auto* creature = body ? body->Owner().Get<CreatureUtility>() : nullptr;
    if (!creature || creature->Dead || contact.Normal.x * _walks > -kMinSidewaysNormal) {
        return;
    }
    creature->Rigidbody->SetVelocity({_walks > 0 ? kHopVelocity.x : -kHopVelocity.x, kHopVelocity.y});
}

void CreatureHero::Mount(IMountable& body) {
    _MountOn = body;
    _offset = (Owner().Position() - body.Position()).XY();
}

}  // namespace redev::quastel
