/*
 * Sets the hero up for a stage, runs his frame and carries out what other code orders him to do.
 * Initialize finds or creates the parts that the template doesn't link, and must run before
 * UpdateWith, which uses them without testing most of them. UpdateWith clears a forbidden stun,
 * lets RuntimeUpdate do clips, death, attack speeds, stun, forced movement and control in this
 * order, and then advances the clips. Clips, stun, dashes and platforms are shared through the
 * public state and the animation graph, which Initialize builds anew. Die and Revive switch
 * `Dead`, which turns most of the frame off and on.
 */
#include "hero/hero_manager.h"

#include "bullets/spell_card.h"
#include "combat/battle_manager.h"
#include "combat/defensive_fx.h"
#include "combat/offensive.h"
#include "components/game/music.h"
#include "cuisine/hero_conditions.h"
#include "cuisine/phantom_slash.h"
#include "cuisine/sword_arts.h"
#include "engine/asset_manager.h"
#include "engine/cuisine_asset.h"
#include "hero/defensive_modules.h"
#include "hero/key_clips.h"
#include "hero/keys.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "scene/scene_event.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/older/handheld.h"

namespace redev::quastel {
namespace {

using pellorin::AnimationPriority;

constexpr Vec3 kStunHintPlace{0, 0.37f, 0};
constexpr float kHitDelay = 0.07f;  // seconds between a hit and its damage; until then the hero can dodge it
// seconds by which each press of a direction key makes a stun shorter
constexpr float kStunCutPerPress = 0.3f;
constexpr float kMusicFadeTime = 1.5f;  // seconds

}  // namespace

// Lists the parts that the template links, each under the exact spelling of its member, odd
// spellings included. The members that the header groups under "Found by Initialize" are not
// listed.
void HeroManager::Fields(FieldList& fields) {
    fields.Add("Root", Root).Add("Defensive", Defensive).Add("DefensiveFx", DefensiveFx);
    fields.Add("Locomotion", Locomotion)
        .Add("SpeedModules", SpeedModules)
        .Add("StrikingPace", StrikingPace)
        .Add("HealhMaxPipeline", HealhMaxPipeline)
        .Add("TransformModulesScalerHand", TransformModulesScalerHand)
        .Add("TransformModulesScalerStepCaster", TransformModulesScalerStepCaster)
        .Add("ItemCollectorPipeline", ItemCollectorPipeline)
        .Add("FaceManager", FaceManager);
    fields.Add("GroundCheckerComponent", GroundCheckerComponent);
    fields.Add("HeroAnimationDelegate", HeroAnimationDelegate).Add("Starting", Starting);
    fields.Add("AimPoint", AimPoint).Add("FxTelportng", FxTelportng).Add("FxTelported", FxTelported);
    fields.Add("HitArea", HitArea).Add("TriggerArea", TriggerArea).Add("EarPosition", EarPosition);
    fields.Add("WaterChekerComponent", WaterChekerComponent).Add("Progress", Progress).Add("Will", Will);
    fields.Add("MeleeAttackSpeedPipeline", MeleeAttackSpeedPipeline);
    fields.Add("CastSpeedPipeline", CastSpeedPipeline);
}

// --- Beginning and end ---

void HeroManager::BecomeInstance() {
    // Both references must name the same hero: some code uses the whole class, other code only the
    // interface.
    Instance = *this;
    IHero::Instance = *this;
}

// Runs again at the start of each stage, on the same hero. So it creates objects and the sound
// only if they don't exist yet, while the animation graph is replaced each time.
void HeroManager::Initialize() {
    if (!Root) {
        Root = Owner();
    }
    Object& figure = *Root->Find("FaceRoot/Shaker/HeroAnimator");
    _arrowsToMove = Owner().GetBelow<ArrowsToMove>(true);
    RigidBody2D = Owner().Get<Body>();

    // After this block FxStunRoot is set, with an empty object if there is no hint to copy, so
    // UpdateStun needs no test. IsInitialized reads the same field, and so it is already true
    // while the rest of Initialize still has to run.
    if (!FxStunRoot) {
        const Ref<Object>& hint = pellorin::AssetManager::Instance->HeroStunHint;
        FxStunRoot = hint ? Copy(*hint, &Owner()) : CreateObject("HeroStunHint", &Owner());
        FxStunRoot->SetLocalPosition(kStunHintPlace);
        FxStunRoot->SetActive(false);
    }
    Shaker = Root->Find("FaceRoot/Shaker")->Get<RedevFxShake>();
    HeroAnimationDelegate->AfterImageFx->SetEnabled(false);

    _wallChecker = Root->Find("FaceRoot/WallChecker")->Get<Collider>();
    // As a trigger, the collider only reports overlaps, which FindWall asks for. It doesn't hold
    // the hero off the wall.
    _wallChecker->IsTrigger = true;
    // EarInWater reads this position without a test, so without a linked object the hero's own
    // origin serves as the ear.
    if (!EarPosition) {
        EarPosition = CreateObject("EarPosition", &Owner());
        EarPosition->SetLocalPosition({});
    }
    if (!WaterChekerComponent) {
        WaterChekerComponent = Owner().GetBelow<IWaterChecker>(true);
    }
    _airJump = Root->GetBelow<AirJumpOnece>(true);
    auto& feet = Owner().GetOrAdd<FootCollidingDetector>();
    feet.FootCollider = figure.Find("Foot")->Get<Collider>();
    feet.AirJumpOnece = _airJump;
    if (const auto* ground = FindFirst<GroundSound>()) {
        // Sets the sound of steps for the ground on which the hero starts. Usually a landing sets this sound,
        // but he doesn't land here.
        feet.Run = ground->Run;
    }
    figure.Find("HeroSFX/SoundFx_Run")->GetOrAdd<StepSound>().Feet = feet;

    Animator2 = figure.GetOrAdd<Animator>();
    // DefensiveFx shares ownership of the previous graph. Unless it lets go first, the reset below
    // wouldn't destroy that graph, and two graphs would drive the same animator.
    if (DefensiveFx) {
        DefensiveFx->HeroAnimationGraph = nullptr;
    }
    HeroAnimationGraph = nullptr;  // ends the previous graph, so that only one graph moves the hero
    HeroAnimationGraph =
        std::make_shared<pellorin::HeroAnimationGraph>(*Animator2, *QSManager::Instance->HeroAnimations);
    HeroAnimationGraph->Clear();
    if (DefensiveFx) {
        // This pointer leads to the playable inside the graph but owns the whole graph, so the
        // playable can't outlive its owner.
        DefensiveFx->HeroAnimationGraph = {HeroAnimationGraph, &HeroAnimationGraph->Playable()};
    }

    Defensive->Setup();
    Defensive->DelayApplyingDuration = kHitDelay;
    // The modules are offered again in each stage, so they are added distinctly. Plain adding
    // would pile up copies that all work on the same hit.
    for (const auto& module : pellorin::AbilityModules()) {
        Defensive->AddModuleDistinctly(module);
    }
    ScaleHurt();

    _groundDash = figure.Find("GetMovingAbility/GetDoubleJump!/Dash")->Get<GroundDash>();
    _groundDash->Initialize();
    _look = figure.Find("Hand")->Get<HeroLookingTarget>();
    _bodyLayers = Root->Find("FaceRoot/Shaker/BodyMovingCollider")->Get<BodyColliderLayerManager>();
    _quickFall = figure.Get<QuickFallEventLisenter>();
    _mask = figure.Find("Mask");
    _shield = figure.Find("Hand/HandSprite (1)/ShieldType");
    _wallClimbingSprite = figure.Find("Mask/WallClimbSprite");
    if (!_stunSound.IsValid()) {
        _stunSound = CreateSound("event:/HeroSfx/HeroStun");
    }
    std::vector<InputToAnimatorTrigger*> keyClips;
    Owner().CollectBelow(keyClips);
    // `assign` replaces the list of the last stage. With appending, Control would update each key
    // clip once more per frame after every stage.
    _keyClips.assign(keyClips.begin(), keyClips.end());

    if (Object* hint = Owner().Find("WallClimbFx")) {
        _wallHint = hint;
        // JumpOrSlide gives this root an x scale of 1 or -1. The hint hangs below it, so it is
        // mirrored together with its offset and appears on the side of the wall.
        _wallHintRoot = CreateObject("WallClimbFlitRoot", Root.Get());
        _wallHintRoot->SetLocalPosition({});
        hint->SetParent(_wallHintRoot.Get());
        hint->SetActive(false);
    }
}

void HeroManager::ScaleHurt() {
    // The static keeps one module for all calls, so AddModuleDistinctly gets the same pointer in
    // each stage.
    static const auto module = std::make_shared<HurtByDifficulty>();
    Defensive->AddModuleDistinctly(module);
}

void HeroManager::OnDestroy() {
    HeroAnimationGraph = nullptr;
    // `telporting` is static and outlives the hero. Without the reset, it would still refer to a
    // clip of his old graph.
    telporting = {};
    _stunSound.Stop();
    _stunSound.Release();
    Surroundings.End();
}

bool HeroManager::LosesHealthUnhurt() const {
    return pellorin::CuisineData2List_c3::OnlyShield.IsEquipt();
}

// --- A frame ---

void HeroManager::UpdateWith(float dt) {
    pellorin::CuisineData2List_c3::OnlyShield.WearDown(Health());
    for (const Ref<Offensive>& offensive : Offesnsives) {
        if (offensive) {
            offensive->UpdateWith(dt);
        }
    }
    Surroundings.LoadEffects();
    // Must come before RuntimeUpdate, where the stun is read. The test includes 0 and precedes the
    // subtraction: with 0.03 seconds left and frames of 0.02, the counter goes to 0.01 and then to
    // -0.01, so two frames are protected and the third isn't.
    if (CounterPreventingFrozen >= 0) {
        CounterPreventingFrozen -= dt;
        Defensive->StunDuration = 0;
    }
    RuntimeUpdate(dt);
    // Asked after RuntimeUpdate, so a death or stun that began in this frame already stops the
    // aiming.
    if (CanControlledByPlayer()) {
        _look->UpdateWith(dt);
    }
    HeroAnimationGraph->HeroAnimations.UpdateWith(dt);
    if (_wallClimbingSprite) {
        _wallClimbingSprite->SetActive(HasKeyItem("ImportantItem_WallClimb"));
    }
    Surroundings.UpdateSounds(dt);
}

void HeroManager::RuntimeUpdate(float dt) {
    // While one of these two moves returns true, it replaces the rest of this step, including the
    // check for death. If the first returns true, the second isn't called.
    if (pellorin::CuisineData2List_c3::FallingHammer.Fall(*this) || pellorin::FiolRHit::Slash(*this)) {
        return;
    }
    Surroundings.Vacuum();
    SwordDashingCounter -= dt;
    if (!CanControlled()) {
        // Keeps the vertical speed, so the hero goes on falling while the game holds him. A hook
        // can still pull him, because UpdateForcedMovement sets the velocity later in the frame.
        Locomotion->SetVelocity({0, Locomotion->Velocity().y, 0});
    }
    if (!Dead) {
        HeroAnimationGraph->Update();
        ChooseClips(dt);
    }
    Surroundings.Drift(dt);
    // Must stay behind ChooseClips, which needs the speeds of earlier frames. If the hero falls at
    // -8 and the ground then stops him, ChooseClips sees 0 and -8 when he becomes grounded, takes
    // -8 and plays the landing sound.
    _lastVelocity = Locomotion->Velocity();
    // Die sets `Dead`, so this happens once for each death.
    if (!Dead && Defensive->IsDead()) {
        Die();
    }
    Progress.SetRate(0);
    UpdateAttackSpeeds();
    // Comes before UpdateForcedMovement, so a key press that ends the stun also fades its sound
    // out in the same frame.
    UpdateStun();
    UpdateForcedMovement(dt);
    _groundDash->GroundCheck();
    if (CanControlled()) {
        // In some frames the hero doesn't touch a platform that moves down. He still counts as standing on
        // it.
        GroundDash::IsGrounded = IsGrounded() || Locomotion->GroundVelocity.y < 0;
        Control(dt);
    } else if (!Dead) {
        // Checks whether a blow that stuns has thrown the hero off his platform.
        GroundCheckerComponent->GroundChecker.Check();
        StickToPlatform(dt);  // only moves the hero if a platform still carries him
    }
}

void HeroManager::UpdateAttackSpeeds() {
    // Gives 1 if there is no weapon manager, the hand is empty or the weapon has no data.
    const auto speedOf = [weapons = arms::HandheldComponentManager::Instance()](int hand) {
        constexpr float kBareHandsAttackSpeed = 1;
        const arms::HandheldComponent* held = weapons ? weapons->Currents[hand].Get() : nullptr;
        return held && held->WeaponData ? held->WeaponData->AttackSpeed : kBareHandsAttackSpeed;
    };
    const float mainSpeed = speedOf(arms::HandheldComponentManager::Main);
    const float subSpeed = speedOf(arms::HandheldComponentManager::Sub);
    HeroAnimationGraph->MeleeSpeed = Calculate<float>(MeleeAttackSpeedPipeline, mainSpeed);
    if (auto& dish = pellorin::CuisineData2List_c2::ChainMelee;
        pellorin::IsChainMeleeActive::IsIt() && dish.IsEquipt()) {
        // The value is a percentage, applied after the pipeline and only to the main hand: with a
        // value of 20, a speed of 1.5 becomes 1.8.
        HeroAnimationGraph->MeleeSpeed *= 1 + 0.01f * dish.GetValueByLevel(1);
    }
    HeroAnimationGraph->SubMeleeSpeed = Calculate<float>(MeleeAttackSpeedPipeline, subSpeed);
    HeroAnimationGraph->CastSpeed = Calculate<float>(CastSpeedPipeline, subSpeed);
}

// The player can end a stun earlier by pressing right and left in turn.
void HeroManager::UpdateStun() {
    bool stunned = Defensive->StunDuration > 0;
    FxStunRoot->SetActive(stunned);
    if (!stunned) {
        return;
    }
    // Pressing the same key twice counts once. A stun of 1 second goes to 0.7, 0.4, 0.1 and -0.2,
    // so four presses in turn end it. The expected key is kept between stuns.
    if (keys::Down(_shakeRight ? InputName::Left : InputName::Right)) {
        _shakeRight = !_shakeRight;
        Defensive->StunDuration -= kStunCutPerPress;
        if (Shaker) {
            Shaker->Shake();
        }
    }
}

// --- Queries ---

bool HeroManager::CanControlled() {
    // Without a game manager the answer is false, so the hero stands still.
    return IGameManager::Instance && IGameManager::Instance->HeroCanMove();
}

bool HeroManager::CanControlledByPlayer() const {
    // Looks at the hero's own state, while CanControlled asks the game; neither includes the
    // other. The graph is tested first, so the answer is false before Initialize.
    return HeroAnimationGraph && !pellorin::FiolRHit::IsSlashing() && !IsDead() && !_teleported.IsPlaying() &&
           !telporting.IsPlaying() && Defensive->StunDuration <= 0 && Defensive->PushingDuration <= 0;
}

bool HeroManager::IsDead() const {
    // Health can run out before RuntimeUpdate calls Die. The second test covers the time between.
    return Dead || Defensive->IsDead();
}

AirDash* HeroManager::AirDash() {
    if (!_airDash && Root) {
        // The type needs its namespace, because inside this class the plain name means this
        // method. If nothing is found, the next call searches again, and callers must expect null.
        _airDash = Root->GetBelow<quastel::AirDash>(true);
    }
    return _airDash.Get();
}

bool HeroManager::CanWalk() const {
    return _bodyLayers && _bodyLayers->ForceThrought <= 0;
}
void HeroManager::SetCanWalk(bool can) {
    _bodyLayers->ForceThrought = can ? 0 : 1;
}

bool HeroManager::EarInWater() const {
    const Collider* water = WaterChekerComponent ? WaterChekerComponent->Water() : nullptr;
    // Compares the water's upper edge with the ear: with the edge at 2, an ear at 1.7 is in water,
    // and one at exactly 2 isn't.
    return water && water->Bounds().max.y > EarPosition->Position().y;
}

Vec2 HeroManager::WorldPosition() const {
    return Root ? Root->Position().XY() : Vec2{};
}
void HeroManager::SetWorldPosition(Vec2 position) {
    if (Root) {
        Root->SetPosition(position);
    }
}

// --- Commands ---

void HeroManager::PlayJump() {
    const HeroAnimations& clips = HeroAnimationGraph->HeroAnimations;
    HeroAnimationGraph->TryPlayOnce(clips.Jump, clips.Fall, 0, AnimationPriority::Jump, _jumping);
    // Stops the whirlwind even if the jump clip wasn't allowed to start.
    pellorin::PerformWhirlwind::Stop();
}

void HeroManager::Dash(Vec2 velocity, float seconds) {
    HeroAnimationDelegate->DashState->Velocity = velocity;
    HeroAnimationDelegate->DashState->DashingCounter = seconds;
}

void HeroManager::RefillDashingCount() {
    if (AirDash()) {
        AirDashingCount = AirDash::MaxDashingCount();
    }
}

void HeroManager::ColldingMoveWithoutOneway(Vec2 velocity) {
    // Otherwise the next Control would update ArrowsToMove, and the direction keys could replace
    // this velocity.
    SetCanWalk(false);
    Locomotion->SetVelocity(velocity);
}

ToggleFx& HeroManager::AttachFx(const Ref<Object>& look, Object& where) {
    // Effects are found by their template alone, so for a known template `where` is ignored. Use
    // the returned reference at once: the next new effect can move the elements of `_fx` and make
    // it invalid.
    const auto kept = std::ranges::find(_fx, look, &std::pair<Ref<Object>, ToggleFx>::first);
    if (kept != _fx.end()) {
        return kept->second;
    }
    Object& worn = Copy(*look, &where);
    worn.SetLocalPosition({});
    worn.SetLocalAngles({});
    worn.SetLocalScale({1, 1, 1});
    return _fx.emplace_back(look, ToggleFx(worn)).second;
}

void HeroManager::BuffActivate(const pellorin::CuisineAsset& dish) {
    if (dish.ShieldFx) {
        AttachFx(dish.ShieldFx, *_shield).SetActive(true);
    }
}

void HeroManager::CuisineFxDeactivate(const pellorin::CuisineAsset& dish) {
    // Searches the list instead of calling AttachFx, so an effect that was never shown isn't
    // created just to be hidden.
    for (auto& [look, fx] : _fx) {
        if (look == dish.ShieldFx) {
            fx.SetActive(false);
        }
    }
}

// Shows or hides a mask. If the hero has never worn this mask, hiding it does nothing, because its object
// doesn't exist yet.
void HeroManager::EquipMask(const Ref<Object>& mask, bool isEquipt) {
    if (isEquipt || std::ranges::find(_fx, mask, &std::pair<Ref<Object>, ToggleFx>::first) != _fx.end()) {
        AttachFx(mask, *_mask).SetActive(isEquipt);
    }
}

void HeroManager::Die() {
    HeroAnimationGraph->SetAllWeight(0);
    HeroAnimationGraph->Clear();
    // otherwise the next clip in the queue would make the dead hero stand up
    HeroAnimationGraph->Queue.Clear(0);
    _die = HeroAnimationGraph->AnimationGraphBase::Replace(0, HeroAnimationGraph->HeroAnimations.Die,
                                                           AnimationPriority::Die);
    Dead = true;
    // StickToPlatform doesn't run for a dead hero, so the stored position grows old. If it were
    // kept, the platform's whole movement since then would count as that of one frame.
    _ground = nullptr;
    host::PlayOnce("event:/HeroSfx/Death");
    pellorin::UserStatus::Current().KillMinions();
    pellorin::SpellCardData::StopBgm();
    // Ends the music. It is already mute, but the boss would turn it up again, because his spell card goes
    // on.
    pellorin::SpellCardData::Stop();
    if (pellorin::SceneEvent* stage = pellorin::SceneEvent::Current) {
        stage->Log = true;
        stage->StopBgm();
    }
    if (BGMManager* sources = BGMManager::Instance()) {
        sources->Fade(nullptr, Curve::EaseInOut(0, 0, kMusicFadeTime, 1));
    }
}

void HeroManager::Revive(float health) {
    // The health must suffice for Defensive to count the hero as alive, or the next RuntimeUpdate
    // calls Die again.
    Defensive->CurrentHealth.value = health;
    Will.SetRate(1);
    RigidBody2D->Simulated = true;
    Dead = false;
    // ChooseClips starts no walking or idle clip while the clip of dying still plays.
    _die = {};
    HeroAnimationGraph->Clear();
    _ground = nullptr;
    Surroundings.ResetHotSandTimer();
}

void HeroManager::ReadyForTelport() {
    if (FxTelportng) {
        FxTelportng->Play();
    }
    if (!telporting.IsPlaying() && HeroAnimationGraph) {
        // No clip follows this one, whereas Telported lets the idle clip follow. A repeated call
        // replays the effect but doesn't restart the clip.
        telporting = HeroAnimationGraph->PlayMainOnce(HeroAnimationGraph->HeroAnimations.Telporting, nullptr);
    }
}

void HeroManager::Telported() {
    if (FxTelported) {
        FxTelported->Play();
    }
    Starting->cunter = Starting->Cooldown;
    if (!_teleported.IsPlaying() && HeroAnimationGraph) {
        const HeroAnimations& clips = HeroAnimationGraph->HeroAnimations;
        HeroAnimationGraph->Clear();
        _teleported = HeroAnimationGraph->PlayMainOnce(clips.Telported, clips.Idle);
    }
}

void HeroManager::Teleport(Vec2 position) {
    SetWorldPosition(position);
    if (const Ref<ICameraController>& camera = BattleManager::Instance().CameraController) {
        camera->Teleport(position.x, position.y, 0);
    }
}

// --- Attacks ---

void HeroManager::Add(Offensive& offensive) {
    // Keeps each attack in the list at most once; adding it again moves it to the end.
    Remove(offensive);
    _offensives.emplace_back(offensive);
}
void HeroManager::Remove(Offensive& offensive) {
    std::erase(_offensives, Ref<Offensive>(offensive));
}
// Reaches only the attacks that are in the list now. One that is added later doesn't get these
// callbacks.
void HeroManager::Add(const std::vector<std::shared_ptr<IHitCallback2>>& callbacks) {
    for (const Ref<Offensive>& offensive : _offensives) {
        if (offensive) {
            offensive->Add(callbacks);
        }
    }
}
void HeroManager::Add(const std::vector<std::shared_ptr<IOffensivePipeNode>>& nodes) {
    for (const Ref<Offensive>& offensive : _offensives) {
        if (offensive) {
            offensive->Add(nodes);
        }
    }
}

}  // namespace redev::quastel
