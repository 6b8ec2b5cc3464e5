/*
 * Runs the older kind of hero from the player's input. Update handles death, sword arts, jumps,
 * digestion, water, delayed hits and riding, while FixedUpdate notices landings and feeds the
 * animator. A jump, roll or air dash takes two steps: Jump or Roll(bool) sets an animator trigger,
 * and RealJump, Roll() or Dash does the movement when called later. These methods share the flags
 * Rolling and _Dashing, the cooldowns and the layer of the moving colliders, and Stop and
 * ReleaseStuck end what they began.
 */
#include "hero/older/creature_hero.h"

#include <algorithm>

#include "components/flash.h"
#include "framework/collections.h"
#include "framework/layers.h"
#include "host/base/random.h"
#include "host/sound/sound.h"
#include "progress/experience.h"
#include "ui/chapter/hud_parts.h"
#include "world/water.h"

namespace redev::quastel {
namespace {

constexpr float kMiddleHeight = 0.32f;  // height of the hero's middle above his feet, in units

// --- Walking, in units per second ---
constexpr float kWalkSpeed = 1.5f, kHappyWalkSpeed = 2.25f;
// These are factors for the speeds above, not speeds. WalkingSpeed combines them.
constexpr float kSwimSpeedFactor = 1.65f, kDodgeSpeedFactor = 1.3f, kAttackingSpeedFactor = 0.55f;
constexpr float kStandingFriction = 0.8f;

// --- Jumps ---
constexpr float kJumpSpeed = 4, kLeapSpeed = 7, kAirLeapSpeed = 5, kQuickFallSpeed = 5,
                kMaxSpeedBeforeQuickFall = 4.5f;
constexpr float kLeapCooldown = 5, kLeapHoldTime = 0.7f, kCooldownCutByLeap = 1;  // all in seconds

// --- Rolls and dashes ---
constexpr float kRollSpeed = 3, kRollVerticalSpeed = -0.1f, kRollFriction = 0.99f, kRollHoldTime = 0.5f,
                kStopHoldTime = 0.2f;
constexpr float kDashSpeed = 3, kAirDashSpeed = 2.5f, kDashRiseSpeed = 0.05f, kFastDashFactor = 1.5f;
constexpr float kRollCooldown = 1, kShortRollCooldown = 0.5f;  // seconds

// --- Dodged hits ---
constexpr float kWillPerDodge = 20, kDodgeBuffTime = 4;
constexpr int kDodgeExperience = 13;

// --- Water ---
// The times in seconds, the damage per second.
constexpr float kBreathTime = 15, kBreathBarScale = 0.066f, kDrowningDamage = 2, kWaterDigestionFactor = 1.3f;
constexpr float kTeleportHoldTime = 2, kLandingHoldTime = 0.6f, kTriggerTime = 0.2f;

// ResetTriggers clears these, so that a press that led to nothing can't start a move much later.
// ReadyForTelport and Telported aren't in the list, so a teleport isn't lost by a reset.
constexpr std::string_view kTriggers[] = {
    "SwordJumperSlash", "HyperJump",      "SwordFallingSlash", "Roll", "Jump",
    "AirDash",          "HeroKatanaDash", "HeroSwordDash"};

void PlayIfThere(const Ref<Particles>& effect) {
    if (effect) {
        effect->Restart();
    }
}

}  // namespace

// --- The start ---

void CreatureHero::Fields(FieldList& fields) {
    fields.Add("_input", _input).Add("_buffes", _buffes).Add("_CreatureUtility", _CreatureUtility);
    fields.Add("_HandHeld", _HandHeld).Add("_receiver", _receiver).Add("_faction", _faction);
    fields.Add("AnimationEventListener", AnimationEventListener).Add("_defensiveFx", _defensiveFx);
    fields.Add("_dashAttack", _dashAttack).Add("_Hand", _Hand).Add("_movingColliders", _movingColliders);
    fields.Add("_itemCollectRange", _itemCollectRange).Add("_AfterImageFx", _AfterImageFx);
    fields.Add("_bulletTimeFx", _bulletTimeFx).Add("JumpingSmoke", JumpingSmoke).Add("_DodgeFx", _DodgeFx);
    fields.Add("_jumpSE", _jumpSE).Add("_dashAttackFx", _dashAttackFx).Add("_airDashFx", _airDashFx);
    fields.Add("_quickFallFx", _quickFallFx).Add("_hyperJump", _hyperJump).Add("_heavyLandFx", _heavyLandFx);
    fields.Add("_WeaponBrokenFx", _WeaponBrokenFx).Add("_hitFxSlash", _hitFxSlash);
    fields.Add("_fxStomachFull", _fxStomachFull).Add("Foods", Foods).Add("Buffs", Buffs);
    fields.Add("MealSigns", MealSigns).Add("_ToadPoison", _ToadPoison).Add("_SnailLighting", _SnailLighting);
    fields.Add("_Banana", _Banana).Add("ShrimpSickle", ShrimpSickle).Add("SharpBuff", SharpBuff);
    fields.Add("SharpnessHitBuff", SharpnessHitBuff).Add("_SnailShellFx", _SnailShellFx);
    fields.Add("_PoppyPoison", _PoppyPoison).Add("_LightlingCounter", _LightlingCounter);
    fields.Add("_GuavaFx", _GuavaFx).Add("HungerWarning", HungerWarning);
    fields.Add("_BiggerHackBuffFx", _BiggerHackBuffFx).Add("_HitFx", _HitFx).Add("_foodOnHand", _foodOnHand);
    fields.Add("_toDrop", _toDrop);
}

void CreatureHero::Awake() {
    IHero::Instance = *this;
    IDockHero::Instance = *this;
}

void CreatureHero::Start() {
    // A hero without an input takes the first one in the scene, which must exist, and becomes its
    // Nerve. An input that is already set stays as it is.
    if (!_input) {
        _input = FindFirst<PlayerInput>();
        _input->Nerve = *this;
    }
    _EarInWater = false;
    _progress = {.value = 0, .max = 1};
    DashFx(Dashing::None);
    _CreatureUtility->StepOfensive.Side = _faction;
    DamageReciever()->Owner().Layer = _faction->Layer;
    BattleManager::Instance().AddDefensive(*_receiver);
    FactionManager::Instance().Hero.Join(*_receiver);
    AnimationEventListener->Delegate = *this;
    // The stomach keeps a callback that points to this hero, so OnDestroy must clear it.
    _CreatureUtility->Stomach.Comsumed = [this](FoodInStomach& food) { Comsumed(*food.Data); };
    RrefreshHandheld();
    _CreatureUtility->Animator->SetBool("QuickFalling", false);
}

void CreatureHero::OnDestroy() {
    if (_CreatureUtility) {
        _CreatureUtility->Stomach.Comsumed = nullptr;
    }
}

void CreatureHero::Show(const Ref<Object>& effect, bool on) {
    if (effect) {
        effect->SetActive(on);
    }
}

void CreatureHero::ShowOnConsole(std::string_view words) {
    if (ScreenConsole::Instance) {
        ScreenConsole::Instance->Log(words);
    }
}

// --- A frame ---

void CreatureHero::Update(float dt) {
    CreatureUtility& body = *_CreatureUtility;
    if (!body.Dead && body.Health.value <= body.Health.min) {
        // This must happen before CreatureUtility notices the death. Otherwise CreatureUtility would make the
        // hero's dead body disappear.
        Die();
    }
    SwordArts();
    Jumps();
    ResetTriggersNowAndThen(dt);
    body.Animator->SetBool("GroundDash", _ability.CanGroundDash);
    body.Animator->SetBool("Eat", body.Eating);
    NoticePause();
    Digest(dt);
    body.UpdateWith(dt);
    for (int hand = 0; hand < 2; ++hand) {
        _HandHeld->Get(hand).UpdateWith(dt);
    }
    _hyperJumpCooldown -= dt;
    _dashCooldown -= dt;
    // One bar serves two purposes. It starts at 0 in each frame, Swim may write the remaining
    // breath into it, and a roll cooldown that still runs overwrites that.
    _progress.SetRate(0);
    Float(dt);
    CountHits(dt);
    if (RollCoolDown > 0) {
        _progress.SetRate(RollCoolDown / RollCoolDownDuration());
    }
    // For a dead hero the body, his hands and the water are still updated above, but meals, the
    // dodge bonus and the roll cooldown stand still.
    if (body.Dead) {
        UnMount();
        return;
    }
    Ride();
    UpdateMeals(dt);
    DodgeBuffTime -= dt;
    RollCoolDown -= dt;
}

void CreatureHero::SwordArts() {
    const CombatInputData& input = _input->CombatInputData;
    const IOffensive* melee = Melee();
    if (!input.MainAttack || !melee || !melee->AttackData() || !melee->AttackData()->IsSword) {
        return;
    }
    // Nothing here chooses between the arts. With Down held and both buffs, the falling slash and
    // the dash slash are triggered in the same frame.
    SwordsArtAnimatorTrigger(input.Arrows.Down && HasBuff(Buffs._SwordFallingSlashBuff), "SwordFallingSlash");
    // JumpCount is the number of jumps left, so this art needs one in reserve.
    SwordsArtAnimatorTrigger(input.Arrows.Up && HasBuff(Buffs._SwordJumperSlashBuff) &&
                                 _CreatureUtility->JumpCount >= 1 && !_CreatureUtility->Dead,
                             "SwordJumperSlash");
    SwordsArtAnimatorTrigger(HasBuff(Buffs._SwordDashSlashBuff), "HeroSwordDash");
}

void CreatureHero::SwordsArtAnimatorTrigger(bool condition, std::string_view name) {
    if (condition) {
        _CreatureUtility->Animator->SetTrigger(name);
    }
}

void CreatureHero::Jumps() {
    const CombatInputData& input = _input->CombatInputData;
    // A leap or a quick fall in the same frame wins over the jump. A leap blocks the jump only if
    // the hero has the ability to leap from the ground.
    if ((input.HyperJump && _ability.CanGroundHyperJump) || input.QuickFall) {
        return;
    }
    const bool stands = IsGrounded() || _CreatureUtility->InWater();
    // AirJump needs a jump that is left, while Jump needs only ground or water and doesn't look at
    // the count.
    if ((input.AirJump && _CreatureUtility->JumpCount > 0) || (input.Jump && stands)) {
        Jump();
    }
}

void CreatureHero::ResetTriggersNowAndThen(float dt) {
    resetTriggerCounter -= dt;
    if (resetTriggerCounter <= 0) {
        resetTriggerCounter = kTriggerTime;
        ResetTriggers();
    }
}

// Checks for conversations, cut-scenes and pauses. During these nothing can hurt the hero.
void CreatureHero::NoticePause() {
    const IGameManager* game = IGameManager::Instance;
    const bool talking = game && game->Talking(), pause = game && game->Pause();
    // If both change in the same frame, the second exchange is skipped. The change of the pause is
    // then noticed one frame later, and the same steps run again.
    if (talking != std::exchange(_talking, talking) || pause != std::exchange(_pause, pause)) {
        SetMovingColliderLayer(OlderMonsterLayer);
        DamageReciever()->SetEnabled(!pause);
    }
}

void CreatureHero::Digest(float dt) {
    constexpr float kDiarrheaDigestionFactor = 10;
    if (IsDiarrheaing()) {
        _diarrheaTimeCounter -= dt;
        // This comes on top of the digestion in Swim: for one second in water, the two calls
        // together pass 10 + 1.3 = 11.3 seconds to the stomach.
        _CreatureUtility->Stomach.Update(dt * kDiarrheaDigestionFactor);
    }
}

void CreatureHero::Float(float dt) {
    host::Body& body = *_CreatureUtility->Rigidbody;
    // The dash is tested first, so it also keeps its velocity and has no weight in water, and it
    // uses up no breath there.
    if (_Dashing) {
        body.SetVelocity(_dashingVelocity);
        body.GravityScale = 0;
    } else if (_CreatureUtility->InWater()) {
        Swim(dt);
        body.GravityScale = 0.5f;
    } else {
        _EarInWater = false;
        // The breath comes back in full in the first frame out of the water, not bit by bit.
        _waterTime = kBreathTime;
        body.GravityScale = 1;
    }
}

void CreatureHero::Swim(float dt) {
    // Greatest number of seconds between two bubbles; and how many times faster they come when the hero
    // drowns.
    constexpr float kMaxBubbleInterval = 2, kDrowningBubbleRate = 10;
    // The hero counts as under water when the water's top is above the middle of his damage
    // receiver.
    _EarInWater = _CreatureUtility->WaterCollider()->Bounds().max.y > DamageReciever()->Bounds().Center().y;
    _CreatureUtility->Stomach.Update(dt * kWaterDigestionFactor);
    // With this buff the breath stays as it is, and there are no bubbles and no drowning. The
    // faster digestion above still applies.
    if (HasBuff(Buffs._Aqualung)) {
        return;
    }
    if (_EarInWater) {
        _waterTime -= dt;
        // A full breath gives 15 * 0.066 = 0.99, and 5 seconds of breath give 0.33.
        _progress.SetRate(_waterTime * kBreathBarScale);
        _waterBreathBubble -= dt;
    }
    // The hero also loses health while his head is above the water, because he only gets his breath back on
    // land.
    if (_waterTime <= 0) {
        _CreatureUtility->Health.value -= kDrowningDamage * dt;
        // Under water this adds to the normal countdown above, so an interval of 1.1 seconds is
        // over after 0.1 seconds.
        _waterBreathBubble -= kDrowningBubbleRate * dt;
    }
    if (_EarInWater && _waterBreathBubble <= 0) {
        _waterBreathBubble = RandomRange(0.0f, kMaxBubbleInterval);
        WaterCheckerManager::BreathBubble(WorldPosition(), 1);
    }
}

// A hit waits in _result until the counter reaches 0. Until then a roll or a dash can still cancel
// it through DodgeHurtFx. During a conversation the counter stands still, so the hit comes
// afterwards.
void CreatureHero::CountHits(float dt) {
    if (_delayHurtCounter > 0 && !_talking) {
        _delayHurtCounter -= dt;
        if (_delayHurtCounter <= 0) {
            DelayHurt(_result);
        }
    }
}

void CreatureHero::Ride() {
    if (!_MountOn) {
        return;
    }
    if (!_MountOn->IsAvailible()) {
        UnMount();
        return;
    }
    // The mount alone decides where the hero is. With a velocity of his own he would drift away
    // from it between two frames.
    SetVelocity({});
    _CreatureUtility->Animator->SetBool("Grounded", true);
    SetPosition(_MountOn->Position() + Vec3(_offset));
}

void CreatureHero::FixedUpdate(float dt) {
    CreatureUtility& body = *_CreatureUtility;
    redev::Animator& animator = *body.Animator;
    animator.SetFloat("HorizontalSpeed", body.FixedVelocityUpdate());
    const bool stands = body.GroundCheck(dt);
    // True only in the first step on the ground after a step in the air. This is where the hero
    // gets back his one air dash and all his jumps.
    if (stands && !_lastIsGround) {
        animator.ResetTrigger("Jump");
        AirDashCount = 1;
        body.JumpCount = body.JumpCountMax;
        if (animator.GetBool("QuickFalling")) {
            animator.SetBool("QuickFalling", false);
            HeavyGrounded();
        }
    }
    _lastIsGround = stands;
    Flash(*body.SpriteRenderer, false);
    body.FixedWaterUpdate();
    animator.SetBool("Grounded", stands || body.InWater() || _MountOn);
    animator.SetBool("AirJump", body.JumpCount > 0);
    // This is the velocity of the step before, because _lastVelocity is set only afterwards. At a
    // landing the animator can therefore still see the speed of the fall.
    animator.SetFloat("VerticalSpeed", _lastVelocity.y);
    _lastVelocity = Velocity();
}

// --- Walking and jumping ---

void CreatureHero::SetStick(Vec2 direction) {
    // Remembered even during a roll or a dash, although the stick doesn't change the speed then.
    _walks = direction.x;
    if (_Dashing || Rolling) {
        return;
    }
    // Only a push to the side makes the hero leave his mount. A stick at rest keeps him on it.
    if (direction.x != 0) {
        UnMount();
    }
    _CreatureUtility->SetHorizontalSpeed(WalkingSpeed() * direction.x);
}

float CreatureHero::WalkingSpeed() const {
    float speed = Foods._HappyWeed && HasBuff(Foods._HappyWeed->Buff) ? kHappyWalkSpeed : kWalkSpeed;
    if (_CreatureUtility->InWater() && HasBuff(Buffs.GrilledFish)) {
        speed *= kSwimSpeedFactor;
    }
    // The bonus for a dodge replaces the slowdown of an attack: while it lasts, a hero who strikes
    // on the ground walks at 1.5 * 1.3 = 1.95, and afterwards at 1.5 * 0.55 = 0.825.
    if (DodgeBuffTime >= 0) {
        return speed * kDodgeSpeedFactor;
    }
    return _CreatureUtility->IsAttacking && IsGrounded() ? speed * kAttackingSpeedFactor : speed;
}

void CreatureHero::SetMovingColliderLayer(int layer) {
    for (const Ref<host::Collider>& collider : _movingColliders) {
        collider->Owner().Layer = layer;
    }
}

// No flag stores this. The layer of the moving collider is the state itself, so code that changes
// the layer also changes this answer.
bool CreatureHero::PassThrogh() const {
    return _CreatureUtility->MovingCollider->Owner().Layer == FallingLayer;
}

void CreatureHero::SetPassThrough(bool passes) {
    // While the hero is stuck, the request is dropped and not remembered, so the caller has to ask
    // again.
    if (IsStuck()) {
        return;
    }
    if (passes) {
        UnMount();
    }
    SetMovingColliderLayer(passes ? FallingLayer : BodyLayer);
}

// Only stores the speed and asks for the clip. The hero leaves the ground in RealJump, which uses
// jumpingForce.
void CreatureHero::Jump() {
    jumpingForce = kJumpSpeed;
    _CreatureUtility->Animator->SetTrigger("Jump");
}

void CreatureHero::RealJump() {
    CreatureUtility& body = *_CreatureUtility;
    // With _Dashing still set, Float would overwrite the jump with the dash's velocity in the next
    // frame.
    Rolling = _Dashing = false;
    ResetTriggers();
    UnMount();
    // A jump from the ground counts too. With JumpCountMax 2, one jump is left for the air; with
    // 1, none is.
    --body.JumpCount;
    body.LeaveGround();
    SetVelocity({Velocity().x, jumpingForce});
    BubbleDash({0, -1});
    // After a jump the hero can leap again at once. RollCoolDown isn't touched, so a roll still
    // has to wait.
    _dashCooldown = _hyperJumpCooldown = 0;
    body.Animator->SetBool("QuickFalling", false);
    if (!_jumpSE.empty()) {
        PlayOnce(_jumpSE[static_cast<size_t>(RandomRange(0, static_cast<int>(_jumpSE.size())))],
                 WorldPosition());
    }
    StopEating();
    if (body.JumpCountMax > 1) {
        PlayIfThere(JumpingSmoke);
    }
}

void CreatureHero::HyperJump() {
    const bool stands = IsGrounded();
    // Ground and air need different abilities, so a hero may be able to leap from one and not from
    // the other.
    if (IsStuck() || _hyperJumpCooldown > 0 ||
        !(stands ? _ability.CanGroundHyperJump : _ability.CanAirHyperJump)) {
        return;
    }
    // The full 5 seconds rarely have to pass: RealJump and ReleaseStuck set this to 0, and so does
    // an air dash with CanResetAirDashingCooldown.
    _hyperJumpCooldown = kLeapCooldown;
    _CreatureUtility->Animator->SetTrigger("HyperJump");
    DashFx(Dashing::HyperJump);
    UnMount();
    // With this ability, leaps and air dashes shorten each other's wait. A leap takes one second
    // off, so a roll cooldown that has just started at 1 is over at once.
    if (_ability.CanResetAirDashingCooldown) {
        _dashCooldown -= kCooldownCutByLeap;
        RollCoolDown -= kCooldownCutByLeap;
    }
    PlayIfThere(JumpingSmoke);
    _CreatureUtility->StopFor(kLeapHoldTime);
    // The speed to the side becomes 0, so the leap goes straight up whatever the hero did before.
    SetVelocity({0, stands ? kLeapSpeed : kAirLeapSpeed});
    _AfterImageFx->SetEnabled(true);
    counterASeconds = 1;
    StopEating();
}

void CreatureHero::QuickFall() {
    // The quick fall itself starts at 5, above this limit of 4.5, so a repeated call during it
    // changes nothing. A normal fall that is already faster than the limit isn't turned into a
    // quick fall either.
    if (Velocity().y < -kMaxSpeedBeforeQuickFall) {
        return;
    }
    // Stays set until the hero lands, where FixedUpdate answers with the heavy landing, or until
    // RealJump clears it.
    _CreatureUtility->Animator->SetBool("QuickFalling", true);
    _dashingVelocity = {0, -kQuickFallSpeed};
    SetVelocity(_dashingVelocity);
    // For this kind DashFx leaves _Dashing false, so Float doesn't hold the velocity and gravity
    // keeps making the fall faster.
    DashFx(Dashing::QuickFall);
}

void CreatureHero::HeavyGrounded() {
    _CreatureUtility->Animator->Play("Grounded");
    _CreatureUtility->StopFor(kLandingHoldTime);
    SetVelocity({});
    _heavyLandFx->Launch(Owner().Position());
}

void CreatureHero::ResetTriggers() {
    for (int hand = 0; hand < 2; ++hand) {
        _HandHeld->Get(hand).ResetTriggers();
    }
    for (std::string_view trigger : kTriggers) {
        _CreatureUtility->Animator->ResetTrigger(trigger);
    }
}

void CreatureHero::BubbleDash(Vec2 direction) const {
    if (_CreatureUtility->InWater()) {
        WaterCheckerManager::BubbleDash(WorldPosition(), direction);
    }
}

// --- Rolls and dashes ---

float CreatureHero::RollCoolDownDuration() const {
    return HasBuff(Buffs._dashingCooldownReduce) ? kShortRollCooldown : kRollCooldown;
}

// Only stores the direction and chooses the clip. The cooldown starts in RollOrDash, so until that
// runs, another call can still change the direction.
void CreatureHero::Roll(bool faceRight) {
    if (RollCoolDown > 0) {
        return;
    }
    RollToRight = faceRight;
    redev::Animator& animator = *_CreatureUtility->Animator;
    // Both are cleared first, so that an earlier request can't stay set beside the new one.
    animator.ResetTrigger("AirDash");
    animator.ResetTrigger("Roll");
    // Without the ability, or after the air dash has been used, the hero rolls in the air instead.
    const bool dashes = !IsGrounded() && _ability.CanAirDash && AirDashCount > 0;
    animator.SetTrigger(dashes ? "AirDash" : "Roll");
}

void CreatureHero::RollOrDash() {
    if (_triggerAttack) {
        _triggerAttack->Clear();
    }
    // Comes before the new move begins, so that a hit that is still waiting counts as dodged.
    DodgeHurtFx();
    _CreatureUtility->FreeStuck();
    UnMount();
    // Must happen before Dash calls DashFx, which reads the hero's direction to send the bubbles
    // backwards.
    _CreatureUtility->ForceFaceRight(RollToRight);
    // Stop puts the colliders back on BodyLayer.
    SetMovingColliderLayer(OlderMonsterLayer);
    RollCoolDown = RollCoolDownDuration();
    _CreatureUtility->StopFor(kRollHoldTime);
}

void CreatureHero::Roll() {
    // While this is set, SetStick leaves the speed alone. Otherwise the stick would overwrite the
    // speed of the roll.
    Rolling = true;
    RollOrDash();
    _CreatureUtility->FrictionX = kRollFriction;
    SetVelocity({RollToRight ? kRollSpeed : -kRollSpeed, kRollVerticalSpeed});
}

void CreatureHero::Dash() {
    RollOrDash();
    --AirDashCount;
    DashFx(Dashing::AirDashing);
    float speed = IsGrounded() ? kDashSpeed : kAirDashSpeed;
    // With this ability a dash on the ground has 3 * 1.5 = 4.5 units per second, and one in the
    // air 2.5 * 1.5 = 3.75.
    if (_ability.HorizontalSpeedBossted) {
        speed *= kFastDashFactor;
    }
    // DashFx has set _Dashing, so Float applies this velocity again in each frame until the dash
    // ends. Setting only the body's velocity wouldn't last.
    _dashingVelocity = {RollToRight ? speed : -speed, kDashRiseSpeed};
    SetVelocity(_dashingVelocity);
    _CreatureUtility->FrictionX = 1;
    _CreatureUtility->Rigidbody->GravityScale = 0;
    // Without the buff the receiver is off during the dash, so the hero can't be hit through it.
    // Stop leaves it as it is, and ReleaseStuck turns it on again.
    DamageReciever()->SetEnabled(HasBuff(Buffs._foodDashingAttackBuff));
}

void CreatureHero::Stop() {
    Rolling = false;
    SetMovingColliderLayer(BodyLayer);
    // Clears _Dashing. Otherwise Float would undo the halved velocity below in the next frame.
    DashFx(Dashing::None);
    SetVelocity(Velocity() * 0.5f);
    _CreatureUtility->StopFor(kStopHoldTime);
    _CreatureUtility->ClearAnimatorTrigger();
}

void CreatureHero::ReleaseStuck() {
    CreatureUtility& body = *_CreatureUtility;
    body.IsAttacking = false;
    // A dead hero keeps his receiver off, as Die has left it, even if a clip or a stop ends after
    // his death.
    DamageReciever()->SetEnabled(!body.Dead);
    _HandHeld->Refresh(LeftFire ? 1 : 0);
    body.FreeStuck();
    ResetTriggers();
    Rolling = false;
    _hyperJumpCooldown = 0;
    DashFx(Dashing::None);
}

// If the hero was hit but hasn't lost health yet, cancels the hit, because he has dodged.
void CreatureHero::DodgeHurtFx() {
    if (_delayHurtCounter <= 0) {
        return;
    }
    // This is what cancels the hit, because CountHits deals the damage only when a counter above 0
    // runs out.
    _delayHurtCounter = 0;
    RedevRadioData& will = _CreatureUtility->Will;
    will.value += kWillPerDodge;
    will.clamp();
    PlayIfThere(_DodgeFx);
    DodgeBuffTime = kDodgeBuffTime;
    _bulletTimeFx->Execute();
    // Each attack gives experience for only one dodge. The will, the effects and the faster
    // walking come with every dodge.
    if (!Contains(DogeReward, _result.Offensive)) {
        DogeReward.push_back(_result.Offensive);
        if (ExpManager* orbs = ExpManager::Instance()) {
            orbs->Generate(kDodgeExperience, WorldPosition());
        }
    }
}

void CreatureHero::DashFx(Dashing kind) {
    // Everything from the kind before is taken back first, so the effects of two kinds never show
    // together. Of all kinds, only AirDashing sets _Dashing again, and with it the fixed velocity
    // in Float.
    for (const Ref<Object>& effect : {_airDashFx, _quickFallFx, _hyperJump, _dashAttackFx}) {
        Show(effect, false);
    }
    _Dashing = _dashingAttack = false;
    _AfterImageFx->SetEnabled(kind != Dashing::None);
    const bool right = _CreatureUtility->FaceRight();
    switch (kind) {
        case Dashing::None:
            break;
        case Dashing::HyperJump:
            Show(_hyperJump, _ability.CanAirHyperJump);
            BubbleDash({0, -1});
            break;
        case Dashing::AirDashing:
            _Dashing = true;
            Show(_airDashFx, _ability.CanAirDash);
            if (_ability.CanResetAirDashingCooldown) {
                // The counterpart of the cut in HyperJump: an air dash makes the next leap
                // available at once.
                _hyperJumpCooldown = 0;
            }
            _dashingAttack = _ability.DashingAttack;
            Show(_dashAttackFx, _dashingAttack);
            BubbleDash({right ? -1.0f : 1.0f, 0});
            break;
        case Dashing::QuickFall:
            _dashingAttack = _ability.DashingAttack;
            Show(_quickFallFx, _dashingAttack);
            BubbleDash({0, 1});
            break;
    }
}

// --- Death, and travel ---

void CreatureHero::Die() {
    CreatureUtility& body = *_CreatureUtility;
    UnMount();
    SetVelocity({});
    body.Rigidbody->GravityScale = 1;
    body.FrictionX = kStandingFriction;
    StopEating();
    // From now on Update doesn't call Die again, and ReleaseStuck no longer turns the receiver on.
    body.Dead = true;
    DamageReciever()->SetEnabled(false);
}

void CreatureHero::Revive() {
    CreatureUtility& body = *_CreatureUtility;
    _EarInWater = false;
    // Abilities and additional jumps don't survive a death.
    _ability = {};
    body.JumpCountMax = 1;
    RrefreshHandheld();
    DamageReciever()->SetEnabled(true);
    // The health must be above its minimum before the next Update, or the hero would die again at
    // once.
    body.Health.SetRate(1);
    body.Will.SetRate(1);
    body.Dead = false;
    // Drops a hit that was still waiting when he died, so that it can't hurt him after the
    // revival.
    _delayHurtCounter = 0;
    _waterTime = kBreathTime;
}

void CreatureHero::ReadyForTelport() {
    _CreatureUtility->StopFor(kTeleportHoldTime);
    _CreatureUtility->Animator->SetTrigger("ReadyForTelport");
}

void CreatureHero::Telported() {
    _CreatureUtility->Animator->SetTrigger("Telported");
}

// --- The hero for other code ---

Vec2 CreatureHero::WorldPosition() const {
    return (Owner().Position() + Owner().Up() * kMiddleHeight).XY();
}

// Undoes WorldPosition for an upright hero: with the middle at (2, 1.32), his feet are at (2, 1).
void CreatureHero::SetWorldPosition(Vec2 position) {
    SetPosition(position - Vec2{0, kMiddleHeight});
}

std::shared_ptr<IInventory> CreatureHero::Dock() const {
    // This pointer doesn't own the object, because the dock is a part of the hero's body.
    return {std::shared_ptr<IInventory>(), &_CreatureUtility->Dock};
}

}  // namespace redev::quastel
