#pragma once

#include "bullets/older/bullet_emitter.h"
#include "combat/defensive.h"
#include "components/aiming.h"
#include "components/fx_manager.h"
#include "framework/action_councils.h"
#include "framework/pools.h"

// The parts of WanCai, the hungry hound, as one first meets him.
namespace redev::quastel {

enum class WanCaiState { Talking, Battle, SpellCard, Dead };

// Marks WanCai. His entrance says when he fights.
class BossWanCai : public Component {
public:
    quastel::WanCaiState WanCaiState = WanCaiState::Talking;

    void Start() override;
    void Debut() { WanCaiState = WanCaiState::Talking; }
};

// WanCai's last card: half a minute in which he gets half as fast again.
class BossWanCaiSpellCard4 : public Component {
public:
    bool defeated = false;  // the hero has borne it to its end
    Ref<FxManager> FxEnd;
    float Duration = 30, Counter = 0;  // seconds
    Ref<quastel::CircleFlyer> CircleFlyer;
    Ref<redev::Animator> Animator;
    std::vector<Ref<bullethell2d::BulletEmitter>> Emitters;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override;
};

// WanCai has no health left.
class FxExhaust : public FxItem {
public:
    Ref<quastel::Defensive> Defensive;

    void Fields(FieldList& fields) override { fields.Add("Defensive", Defensive); }
    void Toggle(bool onOff) override;
};

// WanCai has fallen and won't fight again, though he still pants, and has yet to speak.
class FxBeaten : public FxItem {
public:
    void Toggle(bool onOff) override;
};

// WanCai draws back after a blow if the hero has a wall behind him, or there would be no way out. He also
// draws back from a hero who has beaten him, so that both are seen. His clips call it.
class GivesWay : public Component {
public:
    Ref<Body> Rigidbody;

    void Fields(FieldList& fields) override;
    void FixedUpdate(float dt) override;
    void GiveWay();
    void StandApart();

private:
    void DrawBack(float near);  // if the hero is nearer than that

    float _left = 0;  // seconds for which WanCai still draws back
    float _way = 0;   // to the right: 1
};

class DebutAnimationEventListener : public Component {
public:
    Ref<redev::FxManager> FxManager;

    void Fields(FieldList& fields) override;
    void Debut() { FxManager->Toggle(true); }  // by a clip
};

class FxManagerPool : public PoolComponent<FxManager> {};

// Leaves fires on the ground behind its carrier, as long as that walks or flies low.
class GroundSpawner : public Component {
public:
    float MinDeltaHorizotal = 1;   // units between two fires
    float IntervalSeconds = 0.2f;  // from one look at the ground to the next
    float Distance = 0.5f;         // down to which the carrier counts as low
    Ref<FxManagerPool> _groundFirePool;
    bool DebugLog = false;  // tells on what each fire stands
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

// Calls up one of those that lie ready, when a clip says so.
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
    bool OffWhenUnExecutable = false;  // the effect goes as the hero does

    void Fields(FieldList& fields) override;
    void OnDisable() override { _executed = false; }
    bool IsExecutable() override;
    void Execute() override;
    void UpdateWith(float dt) override;

private:
    bool _executed = false;
};

}  // namespace redev::quastel
