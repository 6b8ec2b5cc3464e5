#pragma once

#include <optional>
#include <unordered_map>

#include "combat/defensive_fx.h"
#include "combat/trigger_attack.h"
#include "components/animation_event_listener.h"
#include "framework/after_images.h"
#include "hero/older/hand_held_manager.h"
#include "hero/older/meals.h"
#include "hero/older/player_input.h"
#include "hero/perfect_dodge.h"
#include "progress/held_buffs.h"
#include "ui/chapter/older/hero_dock.h"
#include "wildlife/creature_utility.h"

namespace redev::quastel {

class CreatureHero;

// Receives the hits of older attackers on the hero. It is a component on the hero's object.
class CreatureHeroReceiver : public Component, public IDefensive {
public:
    Ref<CreatureHero> Hero;

    void Fields(FieldList& fields) override { fields.Add("Hero", Hero); }
    DamageTypes Scaler() const override;
    void Hurt(const AttackResult& result) override;
    host::Collider* Collider() const override;
    const quastel::Faction* Faction() const override;
    Vec3 Velocity() const override;
    void SetVelocity(Vec3 velocity) override;
};

// The oldest version of the hero. His body works like that of an animal, and the food that he eats decides
// what he can do. The player's keys set triggers of his animator, which starts the clips that move him. When
// an enemy hits him, he loses health a moment later. If he starts to roll before that, he has dodged the hit.
class CreatureHero : public RedevBehaviour,
                     public IHero,
                     public arms::IWielder,
                     public IPlayerNerve,
                     public IAnimationEventCallback,
                     public IDockHero,
                     public dishes::IBuffOwner,
                     public IDropper {
public:
    enum class Dashing { None, HyperJump, AirDashing, QuickFall };

    // --- What an editor sets ---
    Ref<PlayerInput> _input;  // null: the PlayerInput in the scene is used
    Ref<dishes::Buffes> _buffes;
    Ref<quastel::CreatureUtility> _CreatureUtility;
    Ref<HandHeldManager> _HandHeld;
    Ref<CreatureHeroReceiver> _receiver;
    const Faction* _faction = nullptr;
    Ref<quastel::AnimationEventListener> AnimationEventListener;
    Ref<DefensiveFx> _defensiveFx;
    std::shared_ptr<AttackData> _dashAttack;
    Ref<Object> _Hand;  // this object turns to where the hero aims
    std::vector<Ref<host::Collider>> _movingColliders;
    Ref<CircleCollider> _itemCollectRange;
    Ref<redev::AfterImageFx> _AfterImageFx;
    Ref<quastel::BulletTimeFx> _bulletTimeFx;
    Ref<Particles> JumpingSmoke, _DodgeFx;
    std::vector<std::string> _jumpSE;  // sound events; each jump plays one of them at random
    Ref<Object> _dashAttackFx, _airDashFx, _quickFallFx, _hyperJump;
    Ref<Fx> _heavyLandFx, _WeaponBrokenFx, _hitFxSlash, _fxStomachFull;

    HeroFoods Foods;
    HeroBuffs Buffs;
    std::vector<MealSign> MealSigns;
    ExtraAttacker _ToadPoison, _SnailLighting, _Banana, ShrimpSickle;
    Ref<Object> SharpBuff, SharpnessHitBuff, _SnailShellFx, _PoppyPoison, _LightlingCounter, _GuavaFx,
        HungerWarning, _BiggerHackBuffFx;
    Ref<Object> _HitFx;       // shown where a blow hits; a dish can make it larger
    Ref<Sprite> _foodOnHand;  // visible while the hero eats this food
    std::vector<std::shared_ptr<ItemData>> _toDrop;
    RedevRadioData _progress;  // shows the time until the next roll, or under water how much breath is left

    void Fields(FieldList& fields) override;
    void Awake() override;
    void Start() override;
    void Update(float dt) override;
    void FixedUpdate(float dt) override;
    void OnDestroy() override;
    void OnTriggerEnter(host::Collider& other) override;
    void OnTriggerStay(host::Collider& other) override;
    void OnTriggerExit(host::Collider& other) override;
    void OnCollisionEnter(const Contact& contact) override;
    void OnCollisionStay(const Contact& contact) override;

    // --- Commands of the player ---
    void SetStick(Vec2 direction) override;
    void SetPassThrough(bool passes) override;
    bool PassThrogh() const;
    void Jump() override;
    void Roll(bool faceRight) override;
    void HyperJump() override;
    void QuickFall() override;
    void Look(Vec2 position) override;
    void Act(Vec2 target, int hand) override;
    void Release(Vec2 target, int hand) override;
    bool IsGrounded() const override { return _CreatureUtility->IsGrounded(); }

    // --- Called by the hero's clips ---
    void RealJump() override;
    void SendAttack(int hand) override;
    void Stop() override;
    void ReleaseStuck() override;
    void Roll() override;
    void Dash() override;
    void Attacking() override;

    void HeavyGrounded();
    void Mount(IMountable& body);
    void UnMount() { _MountOn = nullptr; }
    bool IsMounted() const { return static_cast<bool>(_MountOn); }
    void Die();
    void Revive();
    void ReadyForTelport();
    void Telported() override;

    // --- Hits (creature_hero_hits.cpp) ---
    DamageTypes Scaler() const;
    void Hurt(const AttackResult& result);       // stores the hit, and passes it to DelayHurt a moment later
    void DelayHurt(const AttackResult& result);  // called after the delay; does the damage
    bool CanDodge() const { return _delayHurtCounter > 0; }
    void HitCallback(const AttackResult& result) override;

    // --- Eating (creature_hero_meals.cpp) ---
    void UseItem(std::shared_ptr<Item> item);  // the hero starts to eat the item
    void Comsumed(FoodData& food);             // called when the food was digested
    bool IsDiarrheaing() const { return _diarrheaTimeCounter > 0; }
    std::string Describe(const Item& item);
    const BuffesList& GetBuffes() const override { return _buffes->List; }
    bool HasBuff(const HeroBuffs::Buff& buff) const { return _buffes->List.Contains(buff.get()); }
    // Returns true if the food is in the hero's stomach, or if he has the food's effect.
    bool Has(const HeroFoods::Food& food) const;

    // --- Called by other code ---
    Vec2 WorldPosition() const override;
    void SetWorldPosition(Vec2 position) override;
    host::Collider* DamageReciever() const override { return _CreatureUtility->DamageReciever.Get(); }
    float SpeedUpDuration() const override { return 0; }
    LocomotionRigidbody2DSpeedPipeline* SpeedPipeline() const override { return nullptr; }
    IWaterChecker* WaterChecker() const override { return nullptr; }
    host::Collider* Trigger() const override { return _CreatureUtility->MovingCollider.Get(); }
    bool EarInWater() const override { return _EarInWater; }
    Object* Hand() const override { return _Hand.Get(); }
    Object* Figure() const override { return &_CreatureUtility->Animator->Owner(); }
    const quastel::Stomach* Stomach() const override { return &_CreatureUtility->Stomach; }
    const RedevRadioData* HealthGauge() const override { return &_CreatureUtility->Health; }
    const RedevRadioData* WillGauge() const override { return &_CreatureUtility->Will; }
    const RedevRadioData* ActionProgress() const override { return &_progress; }
    bool FacesRight() const override { return _CreatureUtility->FaceRight(); }
    Vec2 Velocity() const override { return _CreatureUtility->Rigidbody->Velocity(); }
    void SetVelocity(Vec2 velocity) override { _CreatureUtility->Rigidbody->SetVelocity(velocity); }
    bool CanControlledByPlayer() const override { return !_CreatureUtility->Dead; }
    const quastel::Faction* Faction() const { return _faction; }
    std::shared_ptr<IInventory> Dock() const override;
    std::vector<std::shared_ptr<ItemData>> GenerateNewItemsToDrop() override { return _toDrop; }

    // --- Called by the hero's weapons (creature_hero_hands.cpp) ---
    IHero& Hero() override { return *this; }
    CreatureUtility& Body() const override { return *_CreatureUtility; }
    IDefensive* Receiver() const override { return _receiver.Get(); }
    redev::MovingAbility& MovingAbility() override { return _ability; }
    Item* HandItem(int hand) override { return _HandHeld->Item(hand); }
    IOffensive* Melee() const override;
    void ConsumeWeapon(const IOffensive& offensive) override;
    void WeaponBreak(int hand, float lifeLose) override;
    void RrefreshHandheld() override;

private:
    // --- A frame, in this order ---
    void SwordArts();
    void SwordsArtAnimatorTrigger(bool condition, std::string_view name);
    void Jumps();
    void ResetTriggersNowAndThen(float dt);
    void NoticePause();
    void Digest(float dt);
    void Float(float dt);  // moves the hero while he dashes, swims or falls
    void Swim(float dt);
    void CountHits(float dt);
    void Ride();
    void UpdateMeals(float dt);

    static void Show(const Ref<Object>& effect, bool on);  // does nothing if the effect is null
    static void ShowOnConsole(std::string_view words);

    // --- Moving ---
    bool IsStuck() const { return _CreatureUtility->IsStuck() || _Dashing; }
    float WalkingSpeed() const;
    void SetMovingColliderLayer(int layer);
    void ResetTriggers();
    void RollOrDash();
    void DodgeHurtFx();
    void DashFx(Dashing kind);  // also starts or ends the dash itself
    void BubbleDash(Vec2 direction) const;
    float RollCoolDownDuration() const;
    void FaceTo(Vec2 position);
    void ClearMelees();
    void StopEating();

    // --- Eating and its effects ---
    void Chew(float dt);
    void EatFinished();
    void EmptyStomach();  // removes all food effects; for some time the hero digests faster
    void NutritionUpate(float dt);
    void UpdatePer2Seconds();
    void RefreshAbilities();
    void ShowMeals();
    void ClampGauges();
    bool ReactToHit(const AttackResult& result);  // false: the hit was blocked, or has killed the hero
    void ExtraHits(const AttackResult& result);
    void ExtraHit(const ExtraAttacker& attacker, const AttackResult& result);

    redev::MovingAbility _ability;
    Ref<arms::IHandheld> currentHandheld;
    // created when the hero dashes for the first time with a dash that hurts
    Ref<TriggerAttack> _triggerAttack;
    std::optional<std::vector<Ref<HeroMelee>>> _heroMelee;
    std::unique_ptr<PlainOffensive> _extra = std::make_unique<PlainOffensive>();
    std::unordered_map<const ItemData*, std::string> _descriptions;
    // attackers that have already given experience because the hero has dodged them
    std::vector<Ref<IOffensive>> DogeReward;

    int AirDashCount = 1;
    float jumpingForce = 4, _walks = 0;  // _walks: direction of the stick
    bool RollToRight = true, Rolling = false, _Dashing = false, _dashingAttack = false, LeftFire = true;
    Vec2 _dashingVelocity, _postionAttackDirection{1, 0}, _lastVelocity;
    bool _lastIsGround = false, _talking = false, _pause = false;
    Ref<IMountable> _MountOn;
    Vec2 _offset;  // the hero's place on the animal that he rides
    AttackResult _result;
    bool _EarInWater = false;

    // All values are in seconds.
    float RollCoolDown = 1, _dashCooldown = 0, _hyperJumpCooldown = 0;
    float _delayHurtCounter = 0, DodgeBuffTime = 0, resetTriggerCounter = 0;
    float _waterTime = 15, _waterBreathBubble = 0;
    float chewingCounter = 0, _diarrheaTimeCounter = 0, counterASeconds = 2;
    float _SnailShellTime = 15, _SharpnessHitCoolDown = 4, _PoppyPoisonTime = 0, _LightingCounterTime = 0;
    std::shared_ptr<Item> _EatingFood;
};

}  // namespace redev::quastel
