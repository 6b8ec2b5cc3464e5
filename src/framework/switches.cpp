/*
 * Switches bodies and components on and off by visibility, distance, health or time.
 * RendererVisibleEvent passes visibility changes to DisablingRigidbodyWhenInvisible, which wakes
 * the body at once but lets it rest only through the countdown in UpdateWith. DisableWhen instead
 * evaluates its condition in each update and overwrites the state of its components and body.
 */
#include "framework/switches.h"

#include <stdexcept>

#include "framework/geometry.h"

namespace redev {
namespace {

constexpr float kRestDelay = 5;                 // seconds after the creature was seen until it rests
constexpr float kNearHeroDistanceSquared = 30;  // in square units; bodies farther from the hero are off

void EnableAll(const std::vector<Ref<Component>>& components, bool enabled) {
    for (const Ref<Component>& component : components) {
        component->SetEnabled(enabled);
    }
}

}  // namespace

void RendererVisibleEvent::SetDelegate(Component& owner, IRendererVisibleHandler& handler) {
    _owner = owner;
    _delegate = &handler;
}

void RendererVisibleEvent::OnBecameVisible() {
    // _delegate is a plain pointer into the owner, so it may be used only while the owner exists.
    if (_owner) {
        _delegate->BecameVisible();
    }
}

void RendererVisibleEvent::OnBecameInvisible() {
    if (_owner) {
        _delegate->BecameInvisible();
    }
}

void DisablingRigidbodyWhenInvisible::Initialize(Component& owner) {
    Renderer->SetDelegate(owner, *this);
    _initialized = true;
}

void DisablingRigidbodyWhenInvisible::UpdateWith(float dt) {
    if (!IsEnabled) {
        Rigidbody->Simulated = true;
        return;
    }
    if (!_initialized) {
        throw std::logic_error("a body that rests unseen was never initialized");
    }
    if (IsTimesUp(_disableRigibodyCooldown, dt)) {
        Rigidbody->Simulated = false;
    }
}

void DisablingRigidbodyWhenInvisible::BecameVisible() {
    IsVisible = true;
    Rigidbody->Simulated = true;
    // Drops the countdown that BecameInvisible started; otherwise it could end while the animal is
    // in view.
    _disableRigibodyCooldown = -1;
}

void DisablingRigidbodyWhenInvisible::BecameInvisible() {
    if (IsEnabled) {
        _disableRigibodyCooldown = kRestDelay;
        IsVisible = false;
    }
}

void DisableWhen::Fields(FieldList& fields) {
    fields.Add("Rigidbody", Rigidbody).Add("Monos", Monos);
}

void DisableWhen::RuntimeUpdate() {
    bool valid = IsValid();
    EnableAll(Monos, valid);
    Rigidbody->Simulated = valid;
}

void DisableWhenFarFromHero::RuntimeUpdate() {
    // IsValid uses the hero without a check, so this test must come first.
    if (IHero::Instance) {
        DisableWhen::RuntimeUpdate();
    }
}

bool DisableWhenFarFromHero::IsValid() {
    Vec2 way = IHero::Instance->WorldPosition() - Rigidbody->Owner().Position().XY();
    // Compares squares, so no root is needed: 5 across and 2 up gives 29, which is on; 5 and 3
    // gives 34, which is off.
    return way.LengthSquared() < kNearHeroDistanceSquared;
}

void DisableWhenDie::Fields(FieldList& fields) {
    fields.Add("DefensiveStatus", DefensiveStatus).Add("Monos", Monos).Add("Rigidbody2D", Rigidbody2D);
}

void DisableWhenDie::RuntimeUpdate() {
    // Checked in each update, so the components come back on if health rises above 0 again.
    EnableAll(Monos, DefensiveStatus->Health() > 0);
}

void DeactivateAfterAWhile::Fields(FieldList& fields) {
    fields.Add("Cooldown", Cooldown).Add("Target", Target);
}

void DeactivateAfterAWhile::Update(float dt) {
    if (IsTimesUp(_counter, dt)) {
        Target->SetActive(false);
    }
}

}  // namespace redev
