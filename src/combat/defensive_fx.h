#pragma once

#include "combat/attack_data.h"
#include "combat/damage_modules.h"
#include "components/fx_manager.h"
#include "components/redev_fx.h"
#include "framework/pools.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"
#include "host/physics/body.h"

// Visual effects on a target that is hit.
namespace redev::quastel {

class Defensive;

// Shows that a target was hit: the figure flashes, shakes and stops for a moment, and a spark flies away from
// the attacker. Each of the references may be null.
class DefensiveFx : public RedevBehaviour {
public:
    static constexpr float kHitStop = 0.1f;  // seconds for which a usual hit stops the figure

    Ref<Body> Rigidbody;
    Ref<redev::Fx> HitEffect;
    Ref<RedevFxShake> Shaker;
    Ref<redev::Animator> Animator;
    Ref<Sprite> Figure;                             // the sprite that flashes
    std::shared_ptr<ClipGraph> HeroAnimationGraph;  // its clips also stop for a moment after a hit

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override { RuntimeUpdate(dt); }

    void Hurt(const DamageTypes& damage, Vec3 positionFrom, bool hitstuck, float hitstucktime);
    void Hurt(const AttackResult& result, float hitstucktime = kHitStop);
    void WhiteOverlay(bool toggle);
    void HitStuck(float duration);  // stops the figure for a moment, unless it is already stopped
    void HitStuckEnd();
    bool IsStuck() const { return _hitStuckCounter > 0; }
    void RuntimeUpdate(float dt);

private:
    void SetFrozen(bool frozen);

    float _hitStuckCounter = 0;
    float _whiteOverlayCounter = 0;  // seconds until the flash ends; below -1 the next flash can begin
};

// A module of the defender that shows a DefensiveFx at each hit.
class DefensiveFxModule : public WatchingDamageModule {
public:
    Ref<quastel::DefensiveFx> DefensiveFx;

    void Fields(FieldList& fields) override { fields.Add("DefensiveFx", DefensiveFx); }
    DamageTypes Calculate(DamageTypes input) override;
};

class FxPool : public SimplePoolBase<FxManager> {};

// The older hit effects. Which one is shown depends on the kind of damage that is highest.
class DefaultHitFx : public Component {
public:
    Ref<FxPool> PoolHitCritical, Mass, Sharpness, Spike, Poison, Electricity;
    bool DebugLog = true;

    void Fields(FieldList& fields) override;
    void Fx(const DamageTypes& damage, Vec3 position, int effectiveness);
    void DoHitEffect(Vec3 position, FxPool* pool);
};

// --- Small components ---

// Shows a group of effects while the defender is dead. No stage uses it.
class FxDead : public Component {
public:
    Ref<FxManager> DeadFx;
    Ref<quastel::Defensive> Defensive;

    void Fields(FieldList& fields) override { fields.Add("DeadFx", DeadFx).Add("Defensive", Defensive); }
    void Update(float dt) override;

private:
    std::optional<bool> _shown;
};

// Restores the defender's full health when this component is enabled. No stage uses it.
class OnEnableToRevive : public Component {
public:
    Ref<quastel::Defensive> Defensive;  // null: the Defensive on the same object

    void Fields(FieldList& fields) override { fields.Add("Defensive", Defensive); }
    void OnEnable() override;
};

// When it starts, shows a group of effects if the player owns a certain key item. No stage uses it.
class HasAchievementToShowFxWhenStart : public Component {
public:
    std::string AchievementKey;
    Ref<FxManager> fxManager;

    void Fields(FieldList& fields) override;
    void Start() override;
};

}  // namespace redev::quastel
