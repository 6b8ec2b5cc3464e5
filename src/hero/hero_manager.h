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

// The hero, the player's figure in a battle. The battle creates the only instance from its template, calls
// Initialize at the start of each stage, and UpdateWith in each frame. Monsters, weapons, dishes and scripts
// use it through `Instance`. His movement is in hero_movement.cpp.
class HeroManager : public Component, public IHero, public dishes::UserdataBuffOwner {
public:
    static inline Ref<HeroManager> Instance;
    static pellorin::HeroAnimationGraph& Graph() { return *Instance->HeroAnimationGraph; }
    // True: the next battle begins by reviving the hero, and calls the functions in `Revived`.
    static inline bool IsReviving = false;
    static inline std::vector<std::function<void()>> Revived;
    static inline ClipPlayer telporting;  // the clip with which the hero leaves for another stage
    static bool Telporitng() { return telporting.IsPlaying(); }

    // --- The hero's parts, as the template links them ---
    Ref<Object> Root;  // the object that moves; by default the hero's own object
    Ref<quastel::Defensive> Defensive;
    Ref<quastel::DefensiveFx> DefensiveFx;
    Ref<LocomotionRigidbody2D> Locomotion;
    Ref<LocomotionRigidbody2DSpeedPipeline> SpeedModules;
    Ref<SpeedModule> StrikingPace;  // slows the hero down during blows on the ground
    Ref<quastel::HealhMaxPipeline> HealhMaxPipeline;
    Ref<TransformModulesScaler> TransformModulesScalerHand;  // scales the hero's weapon, and so its reach
    Ref<TransformModulesScaler> TransformModulesScalerStepCaster;  // scales the hero's reach for walls
    Ref<TransformModulesScaler> ItemCollectorPipeline;             // scales the hero's reach for items
    Ref<quastel::FaceManager> FaceManager;
    Ref<quastel::GroundCheckerComponent> GroundCheckerComponent;
    Ref<quastel::HeroAnimationDelegate> HeroAnimationDelegate;
    Ref<quastel::Starting> Starting;
    Ref<Object> AimPoint;
    Ref<FxManager> FxTelportng, FxTelported;
    Ref<Collider> HitArea;      // the collider that hits must touch
    Ref<Collider> TriggerArea;  // the collider that sets off a stage's triggers
    Ref<Object> EarPosition;
    Ref<IWaterChecker> WaterChekerComponent;
    RedevRadioData Progress{.value = 0};  // progress of an action, for a bar over the hero; unused
    RedevRadioData Will;
    // These modules change how fast the hero strikes and casts. They add themselves to the lists.
    std::vector<Ref<Pipeline2BeltFloat>> MeleeAttackSpeedPipeline, CastSpeedPipeline;

    // --- Found by Initialize ---
    Ref<Body> RigidBody2D;
    Ref<Animator> Animator2;
    std::shared_ptr<pellorin::HeroAnimationGraph> HeroAnimationGraph;
    Ref<RedevFxShake> Shaker;
    Ref<Object> FxStunRoot;

    // --- The hero's state, which other classes read and change ---
    bool Dead = false;
    // Whether the hero hangs on a wall in this frame, and whether the wall is on his right.
    bool IsWallClimbing = false, WallInRight = false;
    int AirDashingCount = 0;
    float SwordDashingCounter = 0, SwordDashBonusCounter = 0;  // seconds
    float CounterPreventingFrozen = 0;                         // seconds in which the hero can't be stunned
    float SpeedUpSeconds = 0;
    bool CanStickOnTheGround = true;  // moving platforms carry the hero
    bool StickedOnGround = false;     // whether a platform carries the hero in this frame
    Ref<Sprite> ProductionCarry;      // the dish above the hero's head, while he carries one
    ClipPlayer Roll, Walk, Idle;      // the last clip of each kind
    HeroSurroundings Surroundings{*this};

    void Fields(FieldList& fields) override;
    void OnDestroy() override;

    // --- Called by the battle ---
    void BecomeInstance();
    void Initialize();
    bool IsInitialized() const { return static_cast<bool>(FxStunRoot); }
    void UpdateWith(float dt);

    // --- Queries ---
    static bool CanControlled();  // whether the game lets the hero move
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
    void SetCanWalk(bool can);  // false: for a second the hero can't walk, and passes planks and monsters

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
    void ColldingMoveWithoutOneway(Vec2 velocity);  // moves the hero through planks
    void AfterImagePlay() { HeroAnimationDelegate->AfterImageFx->SetEnabled(true); }
    void SetGroundVelocity(Vec2 velocity) { Locomotion->GroundVelocity = velocity; }
    void StickyGrounds_Add(Collider& platform) { _stickGrounds.Add(platform); }
    void RemoveTheGround() { GroundCheckerComponent->GroundChecker.Forget(); }

    // Show and hide the effects of older dishes. Each effect is created at its first use, and kept.
    void BuffActivate(const pellorin::CuisineAsset& dish);
    void CuisineFxDeactivate(const pellorin::CuisineAsset& dish);
    void EquipMask(const Ref<Object>& mask, bool isEquipt);

    void Die();
    void Revive(float health);
    void ReadyForTelport();
    void Telported() override;
    void Teleport(Vec2 position);

    // Attacks of weapons, updated each frame. The five methods below use another list, which is always empty
    // so far: the effects of dishes on attacks come from `UserStatus::Refresh`.
    HashSet2<Ref<Offensive>> Offesnsives;
    void Add(Offensive& offensive);
    void Remove(Offensive& offensive);
    void ClearOffensive() { _offensives.clear(); }
    void Add(const std::vector<std::shared_ptr<IHitCallback2>>& callbacks);
    void Add(const std::vector<std::shared_ptr<IOffensivePipeNode>>& nodes);

private:
    void ScaleHurt();
    ToggleFx& Wear(const Ref<Object>& look, Object& where);

    // --- The steps of a frame ---
    void RuntimeUpdate(float dt);
    void UpdateAttackSpeeds();
    void UpdateStun();
    // Defined in hero_movement.cpp.
    void ChooseClips(float dt);
    void ChooseWalkOrIdle(float speed);
    void FallOffEdge();
    void BeMoved(float dt);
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
    std::vector<std::pair<Ref<Object>, ToggleFx>> _fx;  // the effects that were created, by their templates
    SoundInstance _stunSound;

    Vec3 _lastVelocity;
    float _secondsInAir = 0;
    float _fallBefore = 0;  // vertical speed two frames ago, in units per second
    bool _lastGrounded = false, _lastStunned = false, _lastPulled = false;
    bool _shakeRight = false;  // true: the left key shortens the stun next; false: the right one
    ClipPlayer _die, _teleported, _jumping, _landing;
    // The platform that carries the hero, its last position, and his place on it.
    Ref<Object> _ground;
    Vec3 _groundPosition, _groundOffset;
    std::vector<Collider*> _found;
};

}  // namespace redev::quastel
