/*
 * While the key is held, the shield takes the damage of hits that `Covers` accepts, and pays with
 * durability. Letting go triggers the bash, and `OnAnimationSendAttackFrame` sends its attack when
 * the hero's clip reaches the hit. `_isBlocking` decides about absorbing, while the layer weight
 * only affects the hero's look.
 */
#include "weapons/older/hand_shield.h"

#include "cuisine/older/hit_modules.h"
#include "framework/game_side.h"
#include "ui/chapter/hud_parts.h"
#include "wildlife/creature_utility.h"

namespace redev::quastel::arms {

void Shield::Fields(FieldList& fields) {
    fields.Add("Hero", Hero)
        .Add("ItemData", OwnItem)
        .Add("DefensiveFx", DefensiveFx)
        .Add("BlockEffect", BlockEffect)
        .Add("BlockAni", BlockAni);
}

void Shield::PressDown(const Item*) {
    _isBlocking = _guarding = true;
    Hero->Body().Animator->SetBool(AnimatorParameterShield, true);
}

void Shield::PressUp() {
    _isBlocking = _guarding = false;
    Hero->Body().Animator->SetBool(AnimatorParameterShield, false);
    Hero->Body().Animator->SetTrigger(Bash);
}

// While the hero can't act, the shield doesn't look raised, but it still blocks hits.
void Shield::UpdateWith(float) {
    _handLayerWeight = _isBlocking && !Hero->Body().IsStuck() ? 1 : 0;
    Hero->Body().Animator->SetLayerWeight(1, _handLayerWeight);
}

bool Shield::Covers(Vec2 attacker) const {
    const Vec2 hero = Hero->Hero().WorldPosition();
    const Vec2 a = attacker - hero, b = TargetPoint - hero;
    const bool isInLine = a.x * b.y == a.y * b.x;
    return !isInLine || a.x * b.x + a.y * b.y >= 0;
}

AttackResult Shield::AbsorbDamage(const Item* item, AttackResult result) {
    constexpr float kDurabilityLoss = 5, kHitStopSeconds = 0.1f;
    // Hits that aren't blocked go back unchanged and cost no durability.
    if (!_isBlocking || !Covers(result.PositionFrom().XY())) {
        return result;
    }
    // Hand 1 is the other hand, where the shield is expected. This comes before the check of
    // `item` below, because the loss may use the shield up.
    Hero->WeaponBreak(1, kDurabilityLoss);
    // Copied before the damage is cleared, so that `DefensiveFx` still gets the full hit.
    const AttackResult incoming = result;
    result.Damage = {};
    BlockEffect->Play();
    BlockAni->Play(ShieldBlock);
    DefensiveFx->Hurt(incoming, kHitStopSeconds);
    // The hit that breaks the shield is still absorbed completely. The animator calls below match
    // those in `PressUp`, so the hero leaves the guard pose even if the key is still held.
    if (!Item::Exists(item)) {
        if (ScreenConsole::Instance) {
            ScreenConsole::Instance->Log("盾牌損壞");
        }
        Hero->RrefreshHandheld();
        Hero->Body().Animator->SetBool(AnimatorParameterShield, false);
        Hero->Body().Animator->SetTrigger(Bash);
    }
    return result;
}

void Shield::OnAnimationSendAttackFrame() {
    Object& reach = Melee.Range->Owner();
    // The range object is active only around this call; `Appear` also switches it off, whether the
    // shield is shown or hidden.
    reach.SetActive(true);
    _attackCaster.SendAttack(Melee, Hero->Receiver()->Faction(), Melee);
    reach.SetActive(false);
}

void Shield::Appear(bool shown) {
    Melee.Range->Owner().SetActive(false);
    Owner().SetActive(shown);
}

void Shield::ResetTriggers() {
    // Removes a bash that is still waiting, so that it can't start later.
    Hero->Body().Animator->ResetTrigger(Bash);
}

std::string Shield::Description() {
    return dishes::TranslateWith("按住可以吸收物理傷害");
}

}  // namespace redev::quastel::arms
