#pragma once

#include "bullets/older/bullet_emitter.h"
#include "combat/defensive.h"
#include "components/aiming.h"
#include "components/fx_manager.h"
#include "framework/action_councils.h"
#include "framework/pools.h"

// Components for the hero's first fight against WanCai, a hungry hound.
namespace redev::quastel {

enum class WanCaiState { Talking, Battle, SpellCard, Dead };

// A component on WanCai's object. `WanCaiDebut` sets its state when the fight begins.
class BossWanCai : public Component {
public:
    quastel::WanCaiState WanCaiState = WanCaiState::Talking;

    void Start() override;
    void Debut() { WanCaiState = WanCaiState::Talking; }
};

// WanCai's last spell card. For half a minute he gets faster and faster, up to one and a half times his usual
// speed.
class BossWanCaiSpellCard4 : public Component {
public:
    bool defeated = false;  // whether the hero has survived this spell card
    Ref<FxManager> FxEnd;
    float Duration = 30, Counter = 0;  // in seconds; `Counter` is the time since the spell card began
    Ref<quastel::CircleFlyer> CircleFlyer;
    Ref<redev::Animator> Animator;
    std::vector<Ref<bullethell2d::BulletEmitter>> Emitters;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
};

// Sets WanCai's health to 0.
class FxExhaust : public FxItem {
public:
    Ref<quastel::Defensive> Defensive;

    void Fields(FieldList& fields) override { fields.Add("Defensive", Defensive); }
    void Toggle(bool onOff) override;
};

// When WanCai is beaten, freezes the game for a moment and saves the victory. The hero hears WanCai's last
// words later.
class FxBeaten : public FxItem {
public:
    void Toggle(bool onOff) override;
};

// WanCai steps back in two cases: after a blow, if there is a wall behind the hero, because otherwise the
// hero would be trapped; and after the hero has beaten him, so that the player can see both. His clips call
// this.
class GivesWay : public Component {
public:
    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
    void GiveWay();
    void StandApart();

private:
    void DrawBack(float near);  // steps back if the hero is nearer than `near`, in units

    float _left = 0;  // how many more seconds WanCai steps back
    float _way = 0;   // the direction in which WanCai steps back: 1 is to the right
};

class DebutAnimationEventListener : public Component {
public:
    Ref<redev::FxManager> FxManager;

    void Fields(FieldList& fields) override;
    void Debut() { FxManager->Toggle(true); }  // called by a clip
};

class FxManagerPool : public PoolComponent<FxManager> {};

// Leaves fires on the ground behind the object that has this component, while that object walks or flies low.
class GroundSpawner : public Component {
public:
    float MinDeltaHorizotal = 1;   // distance between two fires, in units
    float IntervalSeconds = 0.2f;  // seconds between two checks of the ground
    float Distance = 0.5f;  // greatest height above the ground at which the object leaves fires, in units
    Ref<FxManagerPool> _groundFirePool;
    bool DebugLog = false;  // logs on which ground each fire is placed
    Vec2 LastPoint;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override { RuntimeUpdate(dt); }
    void RuntimeUpdate(float dt);

private:
    Ref<Object> _Locator;  // position of the last fire
    float _groundFireFx = 0;
};

class SummonPool : public SimplePoolBase<Object> {};

// Shows an object from its pool. Called by a clip.
class SummonAnimationEvent : public Component {
public:
    Ref<Object> Position;
    Ref<SummonPool> Pool;

    void Fields(FieldList& fields) override;
    void Summon();
};

// Starts an effect when the hero is near.
class HeroInRangeAction : public ActionBase {
public:
    Ref<host::Collider> Range;
    Ref<FxManager> FxExecute;
    float StuckTime = 1;
    bool OffWhenUnExecutable = false;  // whether the effect ends when the hero leaves the range

    void Fields(FieldList& fields) override;
    void OnDisable() override { _executed = false; }
    bool IsExecutable() override;
    void Execute() override;
    void UpdateWith(float dt) override;

private:
    bool _executed = false;
};

}  // namespace redev::quastel
