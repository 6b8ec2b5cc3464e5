#pragma once

#include "bullets/older/bullet_emitter.h"
#include "combat/defensive.h"
#include "components/aiming.h"
#include "components/fx_manager.h"
#include "framework/action_councils.h"
#include "framework/pools.h"

// The components of WanCai, a hungry hound, for the hero's first fight with him.
namespace redev::quastel {

enum class WanCaiState { Talking, Battle, SpellCard, Dead };

// Sits on WanCai's object. `WanCaiDebut` sets the state in which he fights.
class BossWanCai : public Component {
public:
    quastel::WanCaiState WanCaiState = WanCaiState::Talking;

    void Start() override;
    void Debut() { WanCaiState = WanCaiState::Talking; }
};

// WanCai's last spell card: half a minute in which his speed rises by half.
class BossWanCaiSpellCard4 : public Component {
public:
    bool defeated = false;  // the hero has survived the spell card
    Ref<FxManager> FxEnd;
    float Duration = 30, Counter = 0;  // seconds
    Ref<quastel::CircleFlyer> CircleFlyer;
    Ref<redev::Animator> Animator;
    std::vector<Ref<bullethell2d::BulletEmitter>> Emitters;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
};

// Takes all health from WanCai.
class FxExhaust : public FxItem {
public:
    Ref<quastel::Defensive> Defensive;

    void Fields(FieldList& fields) override { fields.Add("Defensive", Defensive); }
    void Toggle(bool onOff) override;
};

// Marks WanCai as beaten: he won't fight again, though he still pants, and has yet to speak.
class FxBeaten : public FxItem {
public:
    void Toggle(bool onOff) override;
};

// WanCai draws back after a blow if the hero has a wall behind him, because otherwise the hero would be
// trapped. He also draws back from a hero who has beaten him, so that both can be seen. His clips call it.
class GivesWay : public Component {
public:
    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
    void GiveWay();
    void StandApart();

private:
    void DrawBack(float near);  // draws back if the hero is nearer than `near`, in units

    float _left = 0;  // seconds for which WanCai still draws back
    float _way = 0;   // the direction in which WanCai draws back: 1 is to the right
};

class DebutAnimationEventListener : public Component {
public:
    Ref<redev::FxManager> FxManager;

    void Fields(FieldList& fields) override;
    void Debut() { FxManager->Toggle(true); }  // called by a clip
};

class FxManagerPool : public PoolComponent<FxManager> {};

// Leaves fires on the ground behind its carrier, as long as the carrier walks or flies low.
class GroundSpawner : public Component {
public:
    float MinDeltaHorizotal = 1;   // units between two fires
    float IntervalSeconds = 0.2f;  // seconds between two checks of the ground
    float Distance = 0.5f;         // units above the ground up to which the carrier counts as low
    Ref<FxManagerPool> _groundFirePool;
    bool DebugLog = false;  // logs what ground lies below each fire
    Vec2 LastPoint;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override { RuntimeUpdate(dt); }
    void RuntimeUpdate(float dt);

private:
    Ref<Object> _Locator;  // where the last fire is
    float _groundFireFx = 0;
};

class SummonPool : public SimplePoolBase<Object> {};

// Takes an object from its pool and shows it. Called by a clip.
class SummonAnimationEvent : public Component {
public:
    Ref<Object> Position;
    Ref<SummonPool> Pool;

    void Fields(FieldList& fields) override;
    void Summon();
};

// Switches an effect on when the hero is near.
class HeroInRangeAction : public ActionBase {
public:
    Ref<host::Collider> Range;
    Ref<FxManager> FxExecute;
    float StuckTime = 1;
    bool OffWhenUnExecutable = false;  // the effect ends when the hero leaves the range

    void Fields(FieldList& fields) override;
    void OnDisable() override { _executed = false; }
    bool IsExecutable() override;
    void Execute() override;
    void UpdateWith(float dt) override;

private:
    bool _executed = false;
};

}  // namespace redev::quastel
