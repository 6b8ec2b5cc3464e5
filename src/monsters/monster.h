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

// An attack during which the monster keeps moving. `Change` sets the direction of the attack each time that
// the monster turns round.
class IChangeDirection {
public:
    virtual ~IChangeDirection() = default;
    virtual bool FaceToRight() const = 0;
    virtual void Change(bool faceToRight) = 0;
};

// Is updated in each step of a monster, and notified of the monster's death.
class IMonsterUpdater {
public:
    virtual ~IMonsterUpdater() = default;
    virtual void Init(Monster& /*monster*/) {}
    virtual void Update(float dt) = 0;
    virtual void Die() {}
};

// The objects of a monster in its stage.
struct MonsterBody {
    Ref<Object> Root;          // named like the monster's InstanceName
    Ref<Object> RotatingRoot;  // child of `Root`; its rotation shows in which direction the monster looks
    Ref<Body> rigid2D;
    Ref<Collider> MovingCollider;  // the collider with which the monster stands on the ground
    Ref<Collider> GroundChecker;
    Ref<Collider> DamageReciever;  // the collider in which the monster can be hit
    bool IsGrounded = false;
    bool InWater = false;  // true: the monster is in water; set by the code that moves swimmers
    // the links of a long body such as a centipede's, beginning with the head
    std::vector<Ref<Object>> ChainNodes;
};

// The looks of a monster, and the clips that it plays.
struct MonsterFigure {
    MonsterAsset Asset;
    Ref<host::Animator> Animator;  // the animator that plays the monster's clips
    std::unique_ptr<AnimationGraphBase> Graph;
    std::unique_ptr<pellorin::PlayerQueue> PlayerQueue;
    Ref<RedevFxShake> shaker;
    Ref<pellorin::UniversalAnimationEvent> UniversalAnimationEvent;
    Ref<pellorin::ShootAnimationEvent> ShootAnimationEvent;
    std::shared_ptr<pellorin::HealthBarUpdater> HealthBarUpdater;
    float AnimationScalar = 1;  // speed of the clips during spell cards
    // direction in which the body points; `RotateByVelocity` turns it gradually into the direction of flight
    Vec2 VeloRotating;
};

// What a monster needs in a fight: the parts that others can hit, the parts that hit others, and its present
// attack or dodge.
struct MonsterFight {
    Ref<quastel::Defensive> Defensive;    // receives the hits on the monster's body
    Ref<quastel::Defensive> DodgeSensor;  // notices hits that the monster could dodge; null for most monsters
    Ref<quastel::DefensiveFx> DefensiveFx;
    std::vector<Ref<quastel::Offensive>> Offensives;  // hit boxes, and parts that hurt when they are touched
    WeaponData2Base* Weapon = nullptr;  // the hero's weapon that has summoned the monster, or null
    std::shared_ptr<pellorin::StickingStatus> StickingStatus;  // null: the monster can't cling to others
    std::vector<std::shared_ptr<Cage>> Cages;                  // cages that the monster has thrown
    int DodgeFrame = 0;                                        // steps until the present dodge ends
    float DodgeCounter = 0;                                    // seconds until the monster can dodge again
    ClipPlayer DodgePlay, CounterPlay;
    float DashingCounter = 0;  // seconds until the present dash ends
    // The last blow, dash and shot with a numbered clip, such as "Melee_0". Each is null before the first
    // attack of its kind. `DashAction` is also null after a dash that wasn't interrupted.
    IMeleeCallback* MeleeCallback = nullptr;
    pellorin::DashAction* DashAction = nullptr;
    Shoot2* Shoot = nullptr;
};

// Where the monster wants to go, and what it wants to do there.
struct MonsterMind {
    std::vector<std::shared_ptr<Action>> AllActions;
    Action* CurrentAction = nullptr;  // the action that was started last
    pellorin::TurnAround TurnAround;
    pellorin::MonsterFormationUnit MonsterFormationUnit;
    std::shared_ptr<MovingMethodBase> MovingMethod2;  // how the monster moves; null: in the older way
    Vec2 MovingTarget;
    std::vector<Vec2> path;    // the last path to the monster's position in the formation
    int Index = 0;             // the monster's index in `MonsterList`
    bool StopMoving = false;   // true: the monster has to stop
    bool CeasingFire = false;  // true: the monster, an ally, waits where the hero aims, and doesn't shoot
    float AttackingSpeed = 1;  // not used
    IChangeDirection* ToChangeDirection = nullptr;  // is notified each time that the monster turns round
};

// Data that only bosses need.
struct MonsterBoss {
    // The sections of the health bar. Monsters without spell cards have only one.
    std::shared_ptr<pellorin::SpellSteps3> SpellSteps3;
    std::vector<std::shared_ptr<SpellCardData>> SpellCards;  // in the order in which the boss casts them
    std::shared_ptr<SpellCardData> SpellCard;                // the present spell card, or null
    // the bullets of the present spell card; removed when the next one begins
    std::vector<std::shared_ptr<BulletHellManager>> SpellBulletHells;
    float SpellCardProgress = 0;  // lost fraction of the spell card's health, from 0 to 1
    int spellCardIndex = 0;  // number of spell cards that the boss has cast; also the index of the next one
    std::vector<std::shared_ptr<IMonsterUpdater>> ExtraUpdaters;
    std::shared_ptr<IMonsterUpdater> FirstUpdater;  // is updated before all others
};

// The abilities that a monster gets from dishes, which the monster or the hero has eaten.
struct EatenPowers {
    bool SharpnessBlade = false, HappyLeaf = false, ToadBuff = false, CanFireFireBall = false,
         DashingAttack = false, SnipperBuff = false;
    float RichterToadBuffCounter = 0;
    const Picture* ToEat = nullptr;   // the dish that Richter is holding and will eat
    Ref<CircleCollider> WaterShield;  // stops the hero's bullets
    float SupervisingDuration = 0;    // seconds for which the monster stays faster
    std::shared_ptr<FxToggleGameObject> SupervisingFx;
};

// A monster in a stage. It is created from the data of its kind and a body in the stage's asset scene, and
// `MonsterList` updates it. The monster belongs to the code that has created it, for example a spawner, a
// script or an attack. This code may revive it after its death.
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

    // Creates a monster. If its body can't be created, that is logged, and the monster has no body.
    Monster(std::string instanceName, MonsterData2& data, bool isHero = false);
    ~Monster();
    // Creates a monster for later use. It is dead and far away until it is revived. This doesn't count as its
    // first death, so it can still drop its item later.
    static std::shared_ptr<Monster> MakeParked(MonsterData2& data, bool isHero);

    bool IsValid() const { return static_cast<bool>(Root); }

    // --- The step (monster_step.cpp) ---
    void FixedUpdate(float dt);
    void MoveUpdate(float dt, Vec2 delta);
    bool IsInRange() const { return _inRange; }
    // Returns true if the monster can begin a new action now.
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
    void Teleport(float xOffset, float yOffset);  // moves the monster to a position relative to the hero
    bool HasPathToTarget() const { return !path.empty(); }

    // --- Facing ---
    bool FaceToRight() const { return TurnAround.FaceToRight; }
    void FaceToTarget(float threshold);  // turns to its enemy, unless that is nearer than `threshold`
    void FaceToTarget(float x, float threshold);

    // --- Clips ---
    // Plays the clip on the lowest layer, until another clip is played there.
    ClipPlayer Play(const Clip* clip);
    ClipPlayer PlayOnce(const Clip* clip, int layer = 0);  // plays the clip once, and then the idle clip
    ClipPlayer PlayOnLayer(const Clip* clip, int layer);
    // Calls the callback each time that the clip switches on this part of the body.
    void WatchPart(Object& part, std::shared_ptr<MonsterAnimationOnEnableCallback> callback,
                   const Clip* clip);
    const Clip* FindClip(std::string_view name) const;
    Object* FindPart(std::string_view path) const;  // path relative to the animated object
    // finds a part of the template from which the monster was made
    Object* FindInPrefab(std::string_view path) const;
    // These functions copy a part of the template, and let the copy turn with the monster. They return null
    // if there is no such part.
    Object* CopyPart(std::string_view path);
    Collider* CopyRange(std::string_view path);

    // --- Moves, for the code that drives it ---
    void Move(Vec2 velocity);
    void Stop();
    void PlayJump();  // plays the clip of a jump; an event in the clip starts the jump itself
    // starts the jump itself. This only works on the ground, unless the monster can jump in the air
    void RealJump(float force);
    MonsterTransformState* CurrentMonsterTransformState() const { return _currentTransformingState; }
    const DashData& Dash();  // begins a dash and returns its speeds
    void StopDash();
    bool IsJumping() const { return _jump.IsPlaying(); }
    void ApplyTriggerAttack(Collider& collider);

    // --- Sides ---
    bool isHeroFaction() const { return _isHeroFaction; }
    void SetIsHeroFaction(bool isHero);
    // With true, the monster is drawn behind the hero and the people with whom he talks.
    void DrawBehindOthers(bool others);
    int StunImmunityDuration() const;  // seconds after a stun in which the monster can't be stunned again
    bool IsMeat() const;
    void SetDrop(Ingredient3& ingredient) { _toDrop3 = &ingredient; }
    bool WillConsumeBullets() const;  // returns true if bullets end when they hit the monster

    // --- Spell cards (monster_cards.cpp) ---
    static Monster* FightingBoss();  // returns a living monster with spell cards, or null
    // Returns the health at which the present spell card breaks. If there is no spell card at the moment,
    // returns the health at which the next one begins.
    float GetNextHealthThreshold() const;
    bool CanBreakCard() const;  // returns true if the present spell card has lasted long enough to break

    // --- Health, death and return (monster_death.cpp) ---
    bool IsDead() const;
    void Kill();
    void KillMinions();
    void KillAllMinions();
    static void KillAllEnemy();
    void Die();
    void Park();  // moves the monster far away, where nothing can touch it
    void Destroy();
    bool CanRevive() const { return IsValid() && (IsDead() || !_inRange); }
    void Revive(Vec2 position);
    void Dodgeed();
    static void Clear();  // forgets all monsters; called when the battle ends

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
    void NotifyOfDeath(bool beaten);
    void Drop2();

    // --- Spell cards ---
    class TalkFirst;
    void UpdateHealthSection();
    void SpellCast();
    void SpellBreak();
    void UpdateSpellCard(float dt);
    void UpdateWayToCenter(float dt);

    Vec2 _velocity;  // only used if the monster has no body
    std::vector<std::shared_ptr<CustomeAction2>> _customActions2;
    std::vector<std::shared_ptr<Spawn>> _spawns;
    std::vector<std::shared_ptr<MonsterTransformState>> _transformStates;
    MonsterTransformState* _currentTransformingState = nullptr;
    float _transformCounter = 0;
    float _spellCardDelayCounter = 0;  // seconds until the spell card, or the talk before it, begins
    std::shared_ptr<TalkFirst> _talkFirst;
    ClipPlayer _idle, _move, _jump, _feinting;
    Ref<HitFx> _hitFx;  // stops the animation for a moment after a hit
    // objects outside of `Root` that are destroyed together with the monster
    std::vector<Ref<Object>> _loose;
    std::vector<std::shared_ptr<MonsterEventDelegate>> _delegates;
    const DashData* _dashDatum = nullptr;
    Ingredient3* _toDrop3 = nullptr;
    // parts that hurt when they are touched, except while the monster is stunned
    std::vector<Ref<Collider>> _spikes;
    bool _dropped = false, _dead = false, _killed = false, _inRange = true, _stunning = false,
         _isHeroFaction = false;
};

}  // namespace pellorin
