#include "monsters/melee_callbacks.h"

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "framework/collections.h"
#include "framework/geometry.h"
#include "host/base/log.h"
#include "monsters/defensive_modules.h"
#include "monsters/monster_actions.h"
#include "monsters/targets.h"
#include "progress/growing_status.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/attack_data2.h"
#include "weapons/minions.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

constexpr float kSharpness = 25;  // Sharpness damage that the dish SharpnessBlade adds to a monster's attack

}  // namespace

// --- A blow ---

AnimationOnEnableCallbackMelee::AnimationOnEnableCallbackMelee(std::string path, int damage)
    : AnimationOnEnableCallbackMelee(std::move(path), std::make_shared<pellorin::AttackData2>(damage)) {}

void AnimationOnEnableCallbackMelee::OnEnable() {
    if (_notAttack) {
        return;
    }
    // Several actions may share this hit box. Nothing must be changed if it already has the damage of this
    // action.
    const auto* armed = Transform->Get<quastel::Offensive>();
    if (armed && armed->AttackData2 == AttackData) {
        return;
    }
    if (Collider* hitBox = FindHitBox()) {
        Arm(*hitBox);
    }
}

Collider* AnimationOnEnableCallbackMelee::FindHitBox() {
    if (auto* hitBox = Transform->Get<Collider>()) {
        return hitBox;
    }
    if (AttackData->Damage.AsInt() == 0) {
        _notAttack = true;
        return nullptr;
    }
    LogWarning(Monster->Asset.ID + "/" + Path + ": !collider, create default one");
    return &Transform->Add<BoxCollider>();
}

void AnimationOnEnableCallbackMelee::Arm(Collider& hitBox) {
    if (auto* before = Transform->Get<quastel::Offensive>(); before && before->AttackData2) {
        before->Remove(static_cast<const quastel::IHitCallback2&>(*before->AttackData2));
        before->Remove(static_cast<const quastel::IOffensivePipeNode&>(*before->AttackData2));
    }
    quastel::Offensive& attacker = Melee::Apply(hitBox, *Monster, AttackData->Damage.AsInt());
    attacker.AttackData->HitStuck = false;
    AttackData->Initialize(*Monster->Asset.Prefab, false);
    attacker.Apply(AttackData);
    if (HitCallback) {
        attacker.AddHitCallbackDistincly(HitCallback);
    }
    if (OffensivePipeline) {
        attacker.AddOffensivePipeLineNode(OffensivePipeline);
    }
    // Another action may already have added this attacker.
    if (!Contains(Monster->Offensives, attacker)) {
        Monster->Offensives.emplace_back(attacker);
        if (Monster->isHeroFaction()) {
            AddHeroEffects(attacker);
        }
    }
    Monster->SetIsHeroFaction(Monster->isHeroFaction());
}

// Makes the attacks of the hero's allies stronger. An ally that was summoned by a weapon gets the effects of
// all dishes that the hero has eaten, any other ally only those of two dishes.
void AnimationOnEnableCallbackMelee::AddHeroEffects(quastel::Offensive& attacker) {
    attacker.AddOffensivePipeLineNode(std::make_shared<PeoplesHammer>());
    if (Monster->Weapon) {
        Monster->Weapon->Add(attacker);
        UserStatus::Current().AppendEffect(attacker);
    } else {
        attacker.AddHitCallbackDistincly(std::make_shared<ExplodeHandForMonster>(*Monster));
        attacker.AddOffensivePipeLineNode(std::make_shared<GlassCannon>());
    }
}

void AnimationOnEnableCallbackMelee::AddNeeds(MonsterNeeds& needs) const {
    const auto* clinging = dynamic_cast<const Stick*>(HitCallback.get());
    const bool strikes = AttackData->Damage.AsInt() != 0 || clinging;
    needs.Add(strikes ? BodyUse::HitBox : BodyUse::Callback, Path, strikes);
    needs.Add(*AttackData);
    if (clinging) {
        clinging->AddNeeds(needs);
    }
}

// --- A blow that carries the monster along ---

// Returns the sound of a dash. Returns an empty text if the dash causes damage or if the action has other
// parts, such as shots, because attacks have their own sounds.
std::string_view KeepMovingForward::Sound() const {
    const bool only = !Action || Action->Callbacks.size() == 1;
    return only && AttackData->Damage.AsInt() == 0 ? "Dash_0_Swing" : "";
}

void KeepMovingForward::OnEnable() {
    AnimationOnEnableCallbackMelee::OnEnable();
    _direction = TargetOf(*Monster) - Monster->WorldPosition();
    _faceToRight = Monster->FaceToRight();
    _speed = speed;
    Monster->ToChangeDirection = this;
}

void KeepMovingForward::Update(float dt) {
    _speed += LocalAcceleration.x * dt;
    if (!Rotating) {
        Monster->SetVelocity({_faceToRight ? _speed : -_speed, 0});
        return;
    }
    Monster->SetVelocity(_direction.Normalized() * _speed);
    if (!RotatingSpritePathFromAnimator.empty()) {
        Monster->RotatingRoot->SetLocalAngles(MirrorEulerAngles(_direction, _faceToRight));
        // Mirrors the monster if its target is behind it. Otherwise the monster would fly upside down when it
        // has just passed its target.
        const bool isBehind = _faceToRight ? _direction.x < 0 : _direction.x > 0;
        Monster->RotatingRoot->SetLocalScale({1, isBehind ? -1.0f : 1.0f, 1});
    }
}

void KeepMovingForward::OnDisable() {
    if (Monster->ToChangeDirection == this) {
        Monster->ToChangeDirection = nullptr;
    }
    if (!RotatingSpritePathFromAnimator.empty()) {
        // Turns the monster back to its normal rotation.
        Monster->RotatingRoot->SetLocalAngles({0, _faceToRight ? 0.0f : 180.0f, 0});
        Monster->RotatingRoot->SetLocalScale({1, 1, 1});
    }
    if (StunWhenEnd > 0 && Monster->Defensive) {
        Monster->Defensive->StunDuration = static_cast<float>(StunWhenEnd);
    }
}

void KeepMovingForward::AddNeeds(MonsterNeeds& needs) const {
    AnimationOnEnableCallbackMelee::AddNeeds(needs);
    needs.Add(BodyUse::Limb, RotatingSpritePathFromAnimator);
}

// --- Effects on a blow ---

void ExplodeHandForMonster::Callback(const quastel::AttackFormulaBelt& belt) {
    CuisineData& dish = CuisineData2List_c1::ExplodeHandRecipe;
    if (_monster && _monster->isHeroFaction() && dish.IsEquipt()) {
        for (const auto& callback : dish.OffensiveHitCallbacksWhenConditionOkay) {
            callback->OkayCallback(belt, dish);
        }
    }
}

quastel::DamageTypes RichterSharpnessBlade::Calculate(quastel::DamageTypes damage,
                                                      quastel::Offensive& offensive, quastel::Defensive&) {
    if (offensive.Monster && offensive.Monster->SharpnessBlade) {
        damage.Sharpness += kSharpness;
    }
    return damage;
}

}  // namespace pellorin
