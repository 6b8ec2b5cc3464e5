// What the older hero does with the things in his hands.

#include <cmath>

#include "hero/older/creature_hero.h"
#include "ui/chapter/hud_parts.h"
#include "weapons/older/hand_shield.h"
#include "weapons/older/hand_weapons.h"

namespace redev::quastel {

// Turns the player's aim and presses into attacks with the things in hand 0 and hand 1. Act and
// Release make one hand current and store the direction from the hero to the target; SendAttack,
// called later by a clip, strikes along that direction. ConsumeWeapon then wears down the weapon
// that hit. Melee answers for the current hand, or for hand 0 while none has been chosen.
IOffensive* CreatureHero::Melee() const {
    return currentHandheld ? currentHandheld->Offensive() : _HandHeld->Get(0).Offensive();
}

void CreatureHero::RrefreshHandheld() {
    // the main hand is last, because the icon of the last item is the one that stays visible
    for (int hand : {1, 0}) {
        _HandHeld->Refresh(hand);
    }
}

void CreatureHero::FaceTo(Vec2 position) {
    _CreatureUtility->SetFaceRight(position.x > WorldPosition().x);
}

void CreatureHero::Look(Vec2 position) {
    constexpr float kMinLookDistanceSquared = 0.1f;
    // The limit is a squared distance, so points nearer than about 0.32 units are ignored.
    if (IsStuck() || (position - WorldPosition()).LengthSquared() < kMinLookDistanceSquared) {
        return;
    }
    FaceTo(position);
    if (!currentHandheld) {
        currentHandheld = _HandHeld->Get(0);
    }
    const Vec2 way = position - _Hand->Position().XY();
    const bool right = FacesRight();
    _Hand->SetAngles({0, 0, std::atan2(way.y, way.x) * kRadToDeg});
    // Aiming left turns the hand by up to 180 degrees, which would leave it upside down; the
    // negative y scale mirrors it back.
    _Hand->SetLocalScale({1, right ? 1.0f : -1.0f, 1});
}

void CreatureHero::Act(Vec2 target, int hand) {
    LeftFire = hand == 0;
    // Kept relative to the hero, so the aim moves with him: at x = 2 a target at x = 5 stores 3,
    // and if he is at x = 4 when SendAttack runs, it aims at x = 7.
    _postionAttackDirection = target - WorldPosition();
    _HandHeld->Refresh(1 - hand);
    currentHandheld = _HandHeld->Get(hand);
    FaceTo(target);
    _HandHeld->PressDown(hand, _HandHeld->Item(hand));
}

void CreatureHero::Release(Vec2 target, int hand) {
    currentHandheld = _HandHeld->Get(hand);
    currentHandheld->TargetPoint = target;
    _postionAttackDirection = target - WorldPosition();
    currentHandheld->PressUp();
    LeftFire = hand == 0;
    StopEating();
}

void CreatureHero::SendAttack(int hand) {
    ClearMelees();
    StopEating();
    FaceTo(WorldPosition() + _postionAttackDirection);
    currentHandheld = _HandHeld->Get(hand);
    currentHandheld->TargetPoint = WorldPosition() + _postionAttackDirection;
    currentHandheld->OnAnimationSendAttackFrame();
    _CreatureUtility->ClearAnimatorTrigger();
}

void CreatureHero::Attacking() {
    ClearMelees();
    // When just one hand is in its down pose, the hand that was not used last loses its triggers.
    if (_HandHeld->Get(0).PoseDown() != _HandHeld->Get(1).PoseDown()) {
        _HandHeld->Get(LeftFire ? 1 : 0).ResetTriggers();
    }
    if (auto* shield = dynamic_cast<arms::Shield*>(&_HandHeld->Get(1))) {
        shield->Lower();
    }
    if (IsGrounded()) {
        _CreatureUtility->IsAttacking = true;
        // Stops only the sideways motion; in the air he keeps his speed.
        SetVelocity({0, Velocity().y});
    }
}

void CreatureHero::ClearMelees() {
    for (const Ref<HeroMelee>& melee : GetComponentsInChildren(Owner(), _heroMelee)) {
        melee->Clear();
    }
}

void CreatureHero::ConsumeWeapon(const IOffensive& offensive) {
    for (int hand = 0; hand < 2; ++hand) {
        // Compares addresses, so only the very object that struck loses life.
        if (_HandHeld->Get(hand).Offensive() == &offensive && Item::Exists(_HandHeld->Item(hand))) {
            WeaponBreak(hand, 1);
        }
    }
    RrefreshHandheld();
}

void CreatureHero::WeaponBreak(int hand, float lifeLose) {
    Item* weapon = _HandHeld->Item(hand);
    if (!Item::Exists(weapon)) {
        return;
    }
    weapon->Life -= lifeLose;
    // A weapon with 1 life left breaks on a loss of 1.
    if (weapon->Life <= 0) {
        ShowOnConsole(ItemBrokenMsg::Broken);
        _WeaponBrokenFx->Launch(WorldPosition());
    }
}

}  // namespace redev::quastel
