#pragma once

#include "combat/attack_data.h"
#include "combat/damage_modules.h"
#include "components/fx_manager.h"
#include "components/redev_fx.h"
#include "framework/pools.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"
#include "host/physics/body.h"

// Effects on somebody who is hit.
namespace redev::quastel {

class Defensive;

// Makes the figure flash and shake, turns its spark away from the attacker, and stops the figure for a
// moment. Every part may be null.
class DefensiveFx : public RedevBehaviour {
public:
    static constexpr float kHitStop = 0.1f;  // seconds of a usual hit stop

    Ref<Body> Rigidbody;
    Ref<redev::Fx> HitEffect;
    Ref<RedevFxShake> Shaker;
    Ref<redev::Animator> Animator;
    Ref<Sprite> Figure;                             // flashes
    std::shared_ptr<ClipGraph> HeroAnimationGraph;  // stops like the animator

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override { RuntimeUpdate(dt); }

    void Hurt(const DamageTypes& damage, Vec3 positionFrom, bool hitstuck, float hitstucktime);
    void Hurt(const AttackResult& result, float hitstucktime = kHitStop);
    void WhiteOverlay(bool toggle);
    void HitStuck(float duration);  // ignored while a stop runs
    void HitStuckEnd();
    bool IsStuck() const { return _hitStuckCounter > 0; }
    void RuntimeUpdate(float dt);

private:
    void SetFrozen(bool frozen);

    float _hitStuckCounter = 0;
    float _whiteOverlayCounter = 0;  // seconds left of the flash; far below 0 another flash is possible
};

// Shows a DefensiveFx with each hit, as one of the defender's modules.
class DefensiveFxModule : public WatchingDamageModule {
public:
    Ref<quastel::DefensiveFx> DefensiveFx;

    void Fields(FieldList& fields) override { fields.Add("DefensiveFx", DefensiveFx); }
    DamageTypes Calculate(DamageTypes input) override;
};

class FxPool : public SimplePoolBase<FxManager> {};

// The older effects of hits, by the strongest kind of damage.
class DefaultHitFx : public Component {
public:
    Ref<FxPool> PoolHitCritical, Mass, Sharpness, Spike, Poison, Electricity;
    bool DebugLog = true;

    void Fields(FieldList& fields) override;
    void Fx(const DamageTypes& damage, Vec3 position, int effectiveness);
    void DoHitEffect(Vec3 position, FxPool* pool);
};

// --- Small ones ---

// Plays a group of effects exactly while the defender is dead. No stage uses it.
class FxDead : public Component {
public:
    Ref<FxManager> DeadFx;
    Ref<quastel::Defensive> Defensive;

    void Fields(FieldList& fields) override { fields.Add("DeadFx", DeadFx).Add("Defensive", Defensive); }
    void Update(float dt) override;

private:
    std::optional<bool> _shown;
};

// No stage uses it.
class OnEnableToRevive : public Component {
public:
    Ref<quastel::Defensive> Defensive;  // null: the one on the same object

    void Fields(FieldList& fields) override { fields.Add("Defensive", Defensive); }
    void OnEnable() override;
};

// Shows a group to a player who has a certain key item. No stage uses it.
class HasAchievementToShowFxWhenStart : public Component {
public:
    std::string AchievementKey;
    Ref<FxManager> fxManager;

    void Fields(FieldList& fields) override;
    void Start() override;
};

}  // namespace redev::quastel
