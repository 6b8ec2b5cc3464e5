#pragma once

#include "combat/damage_modules.h"
#include "monsters/monster.h"
#include "monsters/on_enable_callback.h"

// Callbacks for melee attacks. They belong to parts of the body that a clip activates.
namespace pellorin {

// The part at `Path` is a hit box while the clip shows it.
class AnimationOnEnableCallbackMelee : public MonsterAnimationOnEnableCallback {
public:
    std::shared_ptr<pellorin::AttackData2> AttackData;
    std::shared_ptr<quastel::IHitCallback2> HitCallback;
    std::shared_ptr<quastel::IOffensivePipeNode> OffensivePipeline;

    AnimationOnEnableCallbackMelee(std::string path, std::shared_ptr<pellorin::AttackData2> attack)
        : MonsterAnimationOnEnableCallback(std::move(path)), AttackData(std::move(attack)) {}
    AnimationOnEnableCallbackMelee(std::string path, int damage);
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sign() const override { return "Warn_Melee"; }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    Collider* FindHitBox();
    void Arm(Collider& hitBox);
    void AddHeroEffects(quastel::Offensive& attacker);

    bool _notAttack = false;
};

// Marks a part that hurts everybody who touches it, as long as the clip shows the part. `Spikes` in the
// monster's data contains the damage.
class ShowsSpike : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override {}
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(BodyUse::HitBox, Path, true); }
};

// An attack during which the monster moves. It runs in the direction that it faces, or flies to the place
// where its target was when the attack began.
class KeepMovingForward : public AnimationOnEnableCallbackMelee, public IChangeDirection {
public:
    float speed;            // units per second; if negative, the monster moves backwards
    int StunWhenEnd = 0;    // how many seconds the monster is stunned after the attack
    bool Rotating = false;  // whether the monster flies towards its target; otherwise it runs
    std::string RotatingSpritePathFromAnimator;  // path of a part that turns in the direction of flight
    Vec2 LocalAcceleration;

    KeepMovingForward(std::string path, int damage, float speed)
        : AnimationOnEnableCallbackMelee(std::move(path), damage), speed(speed) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sign() const override { return "Warn_Dash"; }
    std::string_view Sound() const override;
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override;
    bool KeepsMoving() const override { return true; }
    void AddNeeds(MonsterNeeds& needs) const override;

    bool FaceToRight() const override { return _faceToRight; }
    void Change(bool faceToRight) override { _faceToRight = faceToRight; }

private:
    bool _faceToRight = true;
    float _speed = 0;
    Vec2 _direction;
};

// Gives the attacks of the hero's allies the effect of the dish ExplodeHandRecipe, if the hero has eaten it.
class ExplodeHandForMonster : public quastel::IHitCallback2 {
public:
    explicit ExplodeHandForMonster(Monster& monster) : _monster(monster) {}
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    Ref<Monster> _monster;
};

// Adds sharp damage to Richter's attacks after he has eaten the dish `sharpnessBlade`.
class RichterSharpnessBlade : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    bool IsInsertingToHead() const override { return true; }
};

}  // namespace pellorin
