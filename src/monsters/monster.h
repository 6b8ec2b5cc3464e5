#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "monsters/action.h"
#include "monsters/formation_unit.h"
#include "monsters/monster_asset.h"
#include "monsters/player_queue.h"

namespace redev {
class RedevFxShake;
}
namespace redev::quastel {
class DefensiveFx;
}

namespace pellorin {

class AttackData2;
class BulletHellManager;
class Cage;
class CustomeAction2;
class FxToggleGameObject;
class HitFx;
class MonsterAnimationOnEnableCallback;
class MonsterEventDelegate;
class HealthBarUpdater;
class IMeleeCallback;
class IPathfinderContext;
class MonsterData2;
class MonsterTransformState;
class MovingMethodBase;
class ShootAnimationEvent;
class Shoot2;
class Spawn;
class SpellCardData;
class SpellSteps3;
class UniversalAnimationEvent;
class WeaponData2Base;
class DashAction;
struct StickingStatus;
struct DashData;

// Keeps a monster moving, and is notified when the monster turns round.
class IChangeDirection {
public:
    virtual ~IChangeDirection() = default;
    virtual bool FaceToRight() const = 0;
    virtual void Change(bool faceToRight) = 0;
};

// Is updated in each step of one monster, and notified of its death.
class IMonsterUpdater {
public:
    virtual ~IMonsterUpdater() = default;
    virtual void Init(Monster& /*monster*/) {}
    virtual void Update(float dt) = 0;
    virtual void Die() {}
};

// The objects that stand for a monster in its stage.
struct MonsterBody {
    Ref<Object> Root;          // named after the instance
    Ref<Object> RotatingRoot;  // below `Root`; its rotation shows where the monster looks
    Ref<Body> rigid2D;
    Ref<Collider> MovingCollider;  // the collider that stands on the ground
    Ref<Collider> GroundChecker;
    Ref<Collider> DamageReciever;  // the collider where the monster can be hit
    bool IsGrounded = false;
    bool InWater = false;                 // set by the moving methods of swimmers
    std::vector<Ref<Object>> ChainNodes;  // links of a body that trails behind, the head first
};

// How the monster looks and which clips play.
struct MonsterFigure {
    MonsterAsset Asset;
    Ref<host::Animator> Animator;  // of the monster's copy of the figure
    std::unique_ptr<AnimationGraphBase> Graph;
    std::unique_ptr<pellorin::PlayerQueue> PlayerQueue;
    Ref<RedevFxShake> shaker;
    Ref<pellorin::UniversalAnimationEvent> UniversalAnimationEvent;
    Ref<pellorin::ShootAnimationEvent> ShootAnimationEvent;
    std::shared_ptr<pellorin::HealthBarUpdater> HealthBarUpdater;
    float AnimationScalar = 1;  // speed of clips in spell cards
    Vec2 VeloRotating;          // direction of flight, which `RotateByVelocity` approaches
};

// The monster's defenders, and the parts and weapons with which it hits.
struct MonsterFight {
    Ref<quastel::Defensive> Defensive;    // the defender of the monster's body
    Ref<quastel::Defensive> DodgeSensor;  // notices hits that the monster dodges; most have none
    Ref<quastel::DefensiveFx> DefensiveFx;
    std::vector<Ref<quastel::Offensive>> Offensives;  // hit boxes, and parts that hurt by touch
    WeaponData2Base* Weapon = nullptr;                // the hero's weapon that summoned the monster, or null
    std::shared_ptr<pellorin::StickingStatus> StickingStatus;  // null unless the monster can cling
    std::vector<std::shared_ptr<Cage>> Cages;                  // cages that the monster has thrown
    int DodgeFrame = 0;                                        // steps that the current dodge still lasts
    float DodgeCounter = 0;                                    // seconds until the monster can dodge again
    ClipPlayer DodgePlay, CounterPlay;
    float DashingCounter = 0;  // remaining seconds of a dash
    // The current attacks with numbered clips; null if none runs.
    IMeleeCallback* MeleeCallback = nullptr;
    pellorin::DashAction* DashAction = nullptr;
    Shoot2* Shoot = nullptr;
};

// Where the monster wants to go, and what it wants to do there.
struct MonsterMind {
    std::vector<std::shared_ptr<Action>> AllActions;
    Action* CurrentAction = nullptr;  // the action that the council started last
    pellorin::TurnAround TurnAround;
    pellorin::MonsterFormationUnit MonsterFormationUnit;
    std::shared_ptr<MovingMethodBase> MovingMethod2;  // null: the monster moves in the older way
    Vec2 MovingTarget;
    std::vector<Vec2> path;    // last path to the monster's place in the formation
    int Index = 0;             // index in `MonsterList`
    bool StopMoving = false;   // tells the moving method to stop
    bool CeasingFire = false;  // true: an ally waits at the place where the hero aims, and doesn't shoot
    float AttackingSpeed = 1;  // speed of the weapon that the monster holds
    IChangeDirection* ToChangeDirection = nullptr;  // notified of every turn
};

// The parts that only bosses have.
struct MonsterBoss {
    // The sections of the health bar. Monsters without spell cards have just one.
    std::shared_ptr<pellorin::SpellSteps3> SpellSteps3;
    std::vector<std::shared_ptr<SpellCardData>> SpellCards;            // in the order in which it casts them
    std::shared_ptr<SpellCardData> SpellCard;                          // the current one, or null
    std::vector<std::shared_ptr<BulletHellManager>> SpellBulletHells;  // removed at the next spell card
    float SpellCardProgress = 0;  // fraction of the spell card's health that is gone, 0 to 1
    int spellCardIndex = 0;       // number of spell cards cast so far
    std::vector<std::shared_ptr<IMonsterUpdater>> ExtraUpdaters;
    std::shared_ptr<IMonsterUpdater> FirstUpdater;  // updated before all others
};

// The powers that a monster gets from dishes that it has eaten, or from the hero's dishes.
struct EatenPowers {
    bool SharpnessBlade = false, HappyLeaf = false, ToadBuff = false, CanFireFireBall = false,
         DashingAttack = false, SnipperBuff = false;
    float RichterToadBuffCounter = 0;
    const Picture* ToEat = nullptr;   // the dish that Richter shows and will eat
    Ref<CircleCollider> WaterShield;  // absorbs the hero's bullets
    float SupervisingDuration = 0;    // seconds for which the monster stays faster
    std::shared_ptr<FxToggleGameObject> SupervisingFx;
};

// One monster in a stage, created from the data of its kind and the body in the stage's asset scene.
// `MonsterList` updates it. The code that created it (a spawner, a script, an attack that summons) owns it,
// and may revive it after its death.
class Monster : public Entity,
                public MonsterBody,
                public MonsterFigure,
                public MonsterFight,
                public MonsterMind,
                public MonsterBoss,
                public EatenPowers {
public:
    static constexpr std::string_view kFigure = "MainSprite/Look/Stage",
                                      kScarf = "MainSprite/Look/Stage/Pose/Scarf";

    static inline std::vector<Ref<Monster>> monsters;  // all monsters of this battle, living and dead

    const std::string InstanceName;
    MonsterData2& MonsterData;

    // If the body can't be created, the log says why, and the monster has no body.
    Monster(std::string instanceName, MonsterData2& data, bool isHero = false);
    ~Monster();
    // Creates a monster for a pool. It is dead and far away until it is revived, and hasn't dropped its item
    // yet.
    static std::shared_ptr<Monster> MakeParked(MonsterData2& data, bool isHero);

    bool IsValid() const { return static_cast<bool>(Root); }

    // --- The step (monster_step.cpp) ---
    void FixedUpdate(float dt);
    void MoveUpdate(float dt, Vec2 delta);
    bool IsInRange() const { return _inRange; }
    // Returns whether the monster can begin a new action now.
    bool CanAct() const;
    bool CanExecuteAnyAction();
    bool Stunned() const;

    // --- Position and motion ---
    Vec2 WorldPosition() const;
    void SetWorldPosition(Vec2 position);
    Vec2 Velocity() const;
    void SetVelocity(Vec2 velocity);
    void SetGravityScale(float scale);
    void SetCollideWithSolid(bool collide);
    void SetStatic(bool isStatic);
    void SetSizeScalar(float scale);
    void SetChasingTarget(Object* target) { MonsterFormationUnit.OtherTarget = target; }
    void ResetMovingColliderLayer();
    float MovingSpeed() const;
    bool CanBeStick() const;
    void Teleport(float xOffset, float yOffset);  // moves the monster to a place beside the hero
    bool HasPathToTarget() const { return !path.empty(); }

    // --- Facing ---
    bool FaceToRight() const { return TurnAround.FaceToRight; }
    void FaceToTarget(float threshold);  // turns to the hero; an ally turns to the nearest monster
    void FaceToTarget(float x, float threshold);

    // --- Clips ---
    // Plays the clip on the lowest layer, until another clip is played there.
    ClipPlayer Play(const Clip* clip);
    ClipPlayer PlayOnce(const Clip* clip, int layer = 0);  // plays the clip once, and then the idle clip
    ClipPlayer PlayOnLayer(const Clip* clip, int layer);
    // Notifies the callback when that clip switches the part of the body on.
    void WatchPart(Object& part, std::shared_ptr<MonsterAnimationOnEnableCallback> callback,
                   const Clip* clip);
    const Clip* FindClip(std::string_view name) const;
    Object* FindPart(std::string_view path) const;      // below the animated object
    Object* FindInPrefab(std::string_view path) const;  // a part of its kind's template
    // These copy a part of the template, which then turns with the monster. They return null if there is no
    // such part.
    Object* CopyPart(std::string_view path);
    Collider* CopyRange(std::string_view path);

    // --- Moves, for the code that drives it ---
    void Move(Vec2 velocity);
    void Stop();
    void PlayJump();             // plays a clip, in which an event starts the jump
    void RealJump(float force);  // jumps, but only from the ground, unless the kind can jump in the air
    MonsterTransformState* CurrentMonsterTransformState() const { return _currentTransformingState; }
    const DashData& Dash();  // begins a dash, and returns its speeds
    void StopDash();
    bool IsJumping() const { return _jump.IsPlaying(); }
    void ApplyTriggerAttack(Collider& collider);

    // --- Sides ---
    bool isHeroFaction() const { return _isHeroFaction; }
    void SetIsHeroFaction(bool isHero);
    // True: the monster is drawn behind the hero and the people to whom he talks.
    void StandBehind(bool others);
    int StunImmunityDuration() const;  // seconds for which the monster can't be stunned again
    bool IsMeat() const;
    void SetDrop(Ingredient3& ingredient) { _toDrop3 = &ingredient; }
    bool WillConsumeBullets() const;  // whether bullets that hit it are used up

    // --- Spell cards (monster_cards.cpp) ---
    static Monster* FightingBoss();  // returns a living monster that has spell cards, or null
    // Returns the health at which the next spell card begins, or at which the current one breaks.
    float GetNextHealthThreshold() const;
    bool CanBreakCard() const;  // whether the current spell card has lasted long enough

    // --- Health, death and return (monster_death.cpp) ---
    bool IsDead() const;
    void Kill();
    void KillMinions();
    void KillAllMinions();
    static void KillAllEnemy();
    void Die();
    void Park();  // moves the monster far away, where nothing touches it
    void Destroy();
    bool CanRevive() const { return IsValid() && (IsDead() || !_inRange); }
    void Revive(Vec2 position);
    void Dodgeed();
    static void Clear();  // called when the battle ends

private:
    // --- Construction, in this order (monster.cpp) ---
    void MakeBody();
    void MakeFigure();
    void MakeReceiver();
    void MakeHealthBar();
    void MakeHitBoxes();
    void MakeNumberedActions();
    void MakeMind();
    void MakeHealthSections();
    void MakeSpikes();
    void MakeDodgeSensor();
    std::vector<std::shared_ptr<CustomeAction2>> InitializeActions(
        const std::vector<std::shared_ptr<ActionData2>>& records);
    void AddAttackAction(std::shared_ptr<Action> action);
    void TakeAway();

    // --- A step ---
    bool AnyTouched(const Collider& probe) const;
    void UpdateSupervision(float dt);
    void UpdateStun();
    void UpdateWaterShield();
    Vec2 UpdateMovingTarget();
    void ActWithoutCard(float dt, Vec2 delta);
    void UpdateTransformState(float dt, Vec2 delta);
    void UpdateAnimationSpeed();
    void UpdateFowardOffset();
    bool Braces();
    bool IsBeforeLowStep() const;

    // --- Death ---
    void End(bool beaten);
    void Fall(bool beaten);
    void EndSpellCard(bool beaten);
    void TellOfDeath(bool beaten);
    void Drop2();

    // --- Spell cards ---
    class TalkFirst;
    void UpdateHealthSection();
    void SpellCast();
    void SpellBreak();
    void UpdateSpellCard(float dt);
    void UpdateWayToCenter(float dt);

    Vec2 _velocity;  // only used when the monster has no body
    std::vector<std::shared_ptr<CustomeAction2>> _customActions2;
    std::vector<std::shared_ptr<Spawn>> _spawns;
    std::vector<std::shared_ptr<MonsterTransformState>> _transformStates;
    MonsterTransformState* _currentTransformingState = nullptr;
    float _transformCounter = 0;
    float _spellCardDelayCounter = 0;  // seconds until the spell card begins, or the talk before it
    std::shared_ptr<TalkFirst> _talkFirst;
    ClipPlayer _idle, _move, _jump, _feinting;
    Ref<HitFx> _hitFx;                // freezes the animation for a moment after a hit
    std::vector<Ref<Object>> _loose;  // objects outside `Root` that are destroyed with the monster
    std::vector<std::shared_ptr<MonsterEventDelegate>> _delegates;
    const DashData* _dashDatum = nullptr;
    Ingredient3* _toDrop3 = nullptr;
    std::vector<Ref<Collider>> _spikes;  // parts that hurt by touch, but not while the monster is stunned
    bool _dropped = false, _dead = false, _killed = false, _inRange = true, _stunning = false,
         _isHeroFaction = false;
};

}  // namespace pellorin
