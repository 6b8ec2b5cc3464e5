#pragma once

#include <functional>
#include <memory>

#include "combat/defensive.h"
#include "combat/offensive.h"
#include "components/face_manager.h"
#include "components/fx_manager.h"
#include "components/redev_fx.h"
#include "framework/game_side.h"
#include "framework/gauge.h"
#include "framework/pipeline.h"
#include "hero/abilities.h"
#include "hero/animation_delegate.h"
#include "hero/animation_graph.h"
#include "hero/body_pipelines.h"
#include "hero/surroundings.h"
#include "hero/toggle_fx.h"
#include "progress/held_buffs.h"

namespace pellorin {
struct CuisineAsset;
}  // namespace pellorin

namespace redev::quastel {

class DefensiveFx;
class InputToAnimatorTrigger;

// The hero, whom the player controls in a battle. The battle creates the only hero from the template. It
// calls Initialize at the start of each stage, and UpdateWith in each frame. Monsters, weapons, dishes and
// scripts use `Instance`. The hero's movement is in hero_movement.cpp.
class HeroManager : public Component, public IHero, public dishes::UserdataBuffOwner {
public:
    static inline Ref<HeroManager> Instance;
    static pellorin::HeroAnimationGraph& Graph() { return *Instance->HeroAnimationGraph; }
    // True: when the next battle starts, the hero is revived, and the functions in `Revived` are called.
    static inline bool IsReviving = false;
    static inline std::vector<std::function<void()>> Revived;
    static inline ClipPlayer telporting;  // the clip in which the hero leaves to go to another stage
    static bool Telporitng() { return telporting.IsPlaying(); }

    // --- The hero's parts, as the template links them ---
    Ref<Object> Root;  // the object that moves; by default the object of this component
    Ref<quastel::Defensive> Defensive;
    Ref<quastel::DefensiveFx> DefensiveFx;
    Ref<LocomotionRigidbody2D> Locomotion;
    Ref<LocomotionRigidbody2DSpeedPipeline> SpeedModules;
    Ref<SpeedModule> StrikingPace;  // makes the hero slower while he strikes on the ground
    Ref<quastel::HealhMaxPipeline> HealhMaxPipeline;
    // changes the size of the hero's weapon, and so how far it reaches
    Ref<TransformModulesScaler> TransformModulesScalerHand;
    // changes the distance at which the hero notices walls
    Ref<TransformModulesScaler> TransformModulesScalerStepCaster;
    // changes the distance from which the hero picks up items
    Ref<TransformModulesScaler> ItemCollectorPipeline;
    Ref<quastel::FaceManager> FaceManager;
    Ref<quastel::GroundCheckerComponent> GroundCheckerComponent;
    Ref<quastel::HeroAnimationDelegate> HeroAnimationDelegate;
    Ref<quastel::Starting> Starting;
    Ref<Object> AimPoint;
    Ref<FxManager> FxTelportng, FxTelported;
    Ref<Collider> HitArea;      // hits must touch this collider
    Ref<Collider> TriggerArea;  // the collider that touches the triggers of stages
    Ref<Object> EarPosition;
    Ref<IWaterChecker> WaterChekerComponent;
    RedevRadioData Progress{.value = 0};  // progress of an action, for a bar on the display; always 0
    RedevRadioData Will;
    // These modules change how fast the hero strikes and casts spells. They add themselves to the lists.
    std::vector<Ref<Pipeline2BeltFloat>> MeleeAttackSpeedPipeline, CastSpeedPipeline;

    // --- Found by Initialize ---
    Ref<Body> RigidBody2D;
    Ref<Animator> Animator2;
    std::shared_ptr<pellorin::HeroAnimationGraph> HeroAnimationGraph;
    Ref<RedevFxShake> Shaker;
    Ref<Object> FxStunRoot;

    // --- The hero's state, which other classes read and change ---
    bool Dead = false;
    // True if the hero holds on to a wall in this frame; and true if this wall is on his right.
    bool IsWallClimbing = false, WallInRight = false;
    int AirDashingCount = 0;
    float SwordDashingCounter = 0, SwordDashBonusCounter = 0;  // the 2nd: seconds left to start a dash attack
    float CounterPreventingFrozen = 0;                         // seconds for which nothing can stun the hero
    float SpeedUpSeconds = 0;
    bool CanStickOnTheGround = true;  // true: moving platforms carry the hero
    bool StickedOnGround = false;     // true: a platform carries the hero in this frame
    Ref<Sprite> ProductionCarry;      // the dish above the hero's head while he carries a dish
    ClipPlayer Roll, Walk, Idle;      // the clip of each kind that was played last
    HeroSurroundings Surroundings{*this};

    void Fields(FieldList& fields) override;
    void OnDestroy() override;

    // --- Called by the battle ---
    void BecomeInstance();
    void Initialize();
    bool IsInitialized() const { return static_cast<bool>(FxStunRoot); }
    void UpdateWith(float dt);

    // --- Queries ---
    static bool CanControlled();  // returns whether the game allows the hero to move
    bool CanControlledByPlayer() const override;
    bool IsDead() const;
    static bool IsGrounded() { return GroundDash::IsGrounded; }
    static Object* TheGround() { return GroundDash::TheGround.Get(); }
    bool IsDashing() const { return HeroAnimationDelegate->DashState->Available(); }
    bool InWater() const { return WaterChekerComponent && WaterChekerComponent->InWater(); }
    bool LookingRight() const { return AimPoint->Position().x >= WorldPosition().x; }
    quastel::AirDash* AirDash();
    RedevRadioData& Health() { return Defensive->CurrentHealth; }
    bool CanWalk() const;
    // false: for a second the hero can't walk, and planks and monsters don't stop him
    void SetCanWalk(bool can);

    Vec2 WorldPosition() const override;
    void SetWorldPosition(Vec2 position) override;
    Vec2 Velocity() const override { return Locomotion->Velocity().XY(); }
    void SetVelocity(Vec2 velocity) override { Locomotion->SetVelocity(velocity); }
    bool FacesRight() const override { return FaceManager->FaceRight(); }
    Collider* DamageReciever() const override { return HitArea.Get(); }
    Collider* Trigger() const override { return TriggerArea.Get(); }
    quastel::Defensive* Defender() const override { return Defensive.Get(); }
    float SpeedUpDuration() const override { return SpeedUpSeconds; }
    LocomotionRigidbody2DSpeedPipeline* SpeedPipeline() const override { return SpeedModules.Get(); }
    IWaterChecker* WaterChecker() const override { return WaterChekerComponent.Get(); }
    bool EarInWater() const override;
    const RedevRadioData* HealthGauge() const override { return &Defensive->CurrentHealth; }
    bool LosesHealthUnhurt() const override;
    const RedevRadioData* WillGauge() const override { return &Will; }
    const RedevRadioData* ActionProgress() const override { return &Progress; }
    Object* Hand() const override { return _look ? _look->Hand.Get() : nullptr; }
    Object* Figure() const override { return Animator2 ? &Animator2->Owner() : nullptr; }
    pellorin::HeroAnimationGraph* AnimationGraph() const override { return HeroAnimationGraph.get(); }
    Object* LookingTarget() const override { return AimPoint.Get(); }

    // --- Commands ---
    void PlayJump();
    void Dash(Vec2 velocity, float seconds);
    void StopDash() { HeroAnimationDelegate->DashState->DashingCounter = 0; }
    void RefillDashingCount();
    void ColldingMoveWithoutOneway(Vec2 velocity);  // moves the hero; planks don't stop him
    void AfterImagePlay() { HeroAnimationDelegate->AfterImageFx->SetEnabled(true); }
    void SetGroundVelocity(Vec2 velocity) { Locomotion->GroundVelocity = velocity; }
    void StickyGrounds_Add(Collider& platform) { _stickGrounds.Add(platform); }
    void RemoveTheGround() { GroundCheckerComponent->GroundChecker.Forget(); }

    // These functions show and hide the effects of older dishes. An effect is created when it is first
    // needed, and isn't destroyed afterwards.
    void BuffActivate(const pellorin::CuisineAsset& dish);
    void CuisineFxDeactivate(const pellorin::CuisineAsset& dish);
    void EquipMask(const Ref<Object>& mask, bool isEquipt);

    void Die();
    void Revive(float health);
    void ReadyForTelport();
    void Telported() override;
    void Teleport(Vec2 position);

    // The attacks of the hero's weapons, which `UpdateWith` updates in each frame. The five functions below
    // are for another list, `_offensives`. It is always empty, because `UserStatus::Refresh` adds the effects
    // of dishes directly to the attacks.
    HashSet2<Ref<Offensive>> Offesnsives;
    void Add(Offensive& offensive);
    void Remove(Offensive& offensive);
    void ClearOffensive() { _offensives.clear(); }
    void Add(const std::vector<std::shared_ptr<IHitCallback2>>& callbacks);
    void Add(const std::vector<std::shared_ptr<IOffensivePipeNode>>& nodes);

private:
    void ScaleHurt();
    ToggleFx& AttachFx(const Ref<Object>& look, Object& where);

    // --- The steps of a frame ---
    void RuntimeUpdate(float dt);
    void UpdateAttackSpeeds();
    void UpdateStun();
    // These functions are in hero_movement.cpp.
    void ChooseClips(float dt);
    void ChooseWalkOrIdle(float speed);
    void FallOffEdge();
    void UpdateForcedMovement(float dt);
    void Control(float dt);
    void Dodge();
    void RefillDashes();
    void StickToPlatform(float dt);
    void JumpOrSlide();
    Collider* FindWall();

    std::vector<Ref<Offensive>> _offensives;
    std::vector<Ref<InputToAnimatorTrigger>> _keyClips;
    HashSet2<Ref<Collider>> _stickGrounds;
    Ref<quastel::AirDash> _airDash;
    Ref<GroundDash> _groundDash;
    Ref<AirJumpOnece> _airJump;
    Ref<ArrowsToMove> _arrowsToMove;
    Ref<HeroLookingTarget> _look;
    Ref<QuickFallEventLisenter> _quickFall;
    Ref<BodyColliderLayerManager> _bodyLayers;
    Ref<Collider> _wallChecker;
    Ref<Object> _wallClimbingSprite, _wallHint, _wallHintRoot;
    Ref<Object> _mask, _shield;                         // parents for the effects of older dishes
    std::vector<std::pair<Ref<Object>, ToggleFx>> _fx;  // the effects that were created, and their templates
    SoundInstance _stunSound;

    Vec3 _lastVelocity;
    float _secondsInAir = 0;
    float _fallBefore = 0;  // vertical speed two frames ago, in units per second
    bool _lastGrounded = false, _lastStunned = false, _lastPulled = false;
    bool _shakeRight = false;  // which key shortens the stun next: the left one if true, else the right one
    ClipPlayer _die, _teleported, _jumping, _landing;
    // The platform that carries the hero, its position in the last frame, and the hero's place on it.
    Ref<Object> _ground;
    Vec3 _groundPosition, _groundOffset;
    std::vector<Collider*> _found;
};

}  // namespace redev::quastel
