/*
 * Runs one physics step of a monster. `FixedUpdate` first handles timers, view and death, then the
 * stun, then finds the next point of the way and passes the distance to it on as `delta`. Without
 * a spell card, `ActWithoutCard` uses this to move the monster directly or through its transform
 * states. Facing, animation speed, friction and limits of the place follow, because they depend on
 * what the monster has just done. The methods at the end are the tools with which actions and
 * moving methods turn, animate and move it.
 */
#include "bullets/boss_phases.h"
#include "bullets/bullet_pool.h"
#include "combat/defensive.h"
#include "components/game/voice.h"
#include "framework/creature_states.h"
#include "framework/game_side.h"
#include "framework/layers.h"
#include "hero/animation_graph.h"
#include "host/physics/physics.h"
#include "host/scene/world.h"
#include "monsters/action_council.h"
#include "monsters/cage.h"
#include "monsters/defensive_modules.h"
#include "monsters/event_delegate.h"
#include "monsters/fight_bounds.h"
#include "monsters/figure_events.h"
#include "monsters/health_bar.h"
#include "monsters/monster.h"
#include "monsters/monster_actions.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_methods.h"
#include "monsters/path_finder.h"
#include "monsters/rotating.h"
#include "monsters/targets.h"
#include "monsters/transform_state.h"
#include "scene/battle_area.h"

// The part of `Monster` that runs in each physics step: the monster looks for its target, acts and moves.
namespace pellorin {
namespace {

constexpr int kMaxPathSearches = 10;  // greatest number of path searches in a frame
// fraction by which a monster is faster when it has almost no health left
constexpr float kWoundedSpeedGain = 0.2f;
// In units, relative to the monster. If the target is lower than this, the monster drops through platforms.
constexpr float kDropThreshold = -0.4f;
// units by which a monster stands closer to its target than the middle of its attack's range
constexpr float kRangeMargin = 0.2f;
constexpr float kBracedFriction = 100;

}  // namespace

void Monster::FixedUpdate(float dt) {
    if (FirstUpdater) {
        FirstUpdater->Update(dt);
    }
    // Counts steps, not seconds: a value of 3 clears the flag in the third step. The first
    // comparison keeps the counter from falling below zero.
    if (DodgeFrame > 0 && --DodgeFrame == 0) {
        Defensive->ApplyingAborted = false;
    }
    DodgeCounter -= dt;
    RichterToadBuffCounter -= dt;
    // The old value is kept, so that the monster is stopped only in the step in which it leaves
    // the view.
    const bool wasInRange =
        std::exchange(_inRange, StateOutOfHeroSight::WorldPositionInRange(WorldPosition()));
    // Delegates are updated before the returns below, and so even while the monster is out of
    // view.
    for (const auto& plugIn : _delegates) {
        plugIn->Update(*this, dt);
    }
    // checked first, because a monster can also die while it is out of view
    const bool dies = !_dead && IsDead();
    if (!_inRange && !MonsterData.WillUpdateEvenOutOfRange && !dies) {
        if (wasInRange) {
            // stops the monster. A hovering monster would otherwise continue to move through the ground
            SetVelocity({});
        }
        return;
    }
    // The health bar is updated first in this condition, so it also runs for a dead monster.
    // `_dead` only suppresses the voice.
    if (HealthBarUpdater->Update(dt, Clamp01(Defensive->CurrentHealth.rate())) && !_dead) {
        Voice(Asset.ID, dies ? "Death" : "Hurt", WorldPosition());
    }
    if (_dead) {
        if (MovingMethod2) {
            MovingMethod2->DyingUpdate(*this, dt);
        }
        return;
    }
    UpdateHealthSection();
    // Asked again instead of using `dies`, so that it takes account of what `UpdateHealthSection`
    // has just changed.
    if (IsDead()) {
        Die();
        return;
    }
    UpdateSupervision(dt);
    // Has to come before the monster acts, so that attacks are aborted in the same step in which a
    // stun begins.
    UpdateStun();
    // Measured before the monster acts, because `RealJump` and `Braces` rely on it.
    IsGrounded = AnyTouched(*GroundChecker);
    DashingCounter -= dt;
    MovingTarget = UpdateMovingTarget();
    const Vec2 delta = MovingTarget - WorldPosition();
    MonsterData.Update(dt, delta, *this);
    if (SpellCard) {
        UpdateSpellCard(dt);
    } else {
        ActWithoutCard(dt, delta);
    }
    // Read back from the real rotation, which may have changed by other means than `FaceToTarget`.
    // An angle of 350 becomes -10 and counts as right; 180 counts as left.
    TurnAround.FaceToRight = std::abs(std::remainder(RotatingRoot->LocalAngles().y, 360.0f)) < 90;
    PlayerQueue->Update();
    MonsterFormationUnit.CurrentPosition = WorldPosition();
    for (const auto& spawn : _spawns) {
        spawn->Update(dt);
    }
    for (const auto& updater : ExtraUpdaters) {
        updater->Update(dt);
    }
    UpdateAnimationSpeed();
    if (StickingStatus) {
        StickingStatus->UpdateBite(dt);
    }
    UpdateFowardOffset();
    StayInArena(*this);
    // The call also sets the friction, so it is needed in each step. For a braced monster the step
    // ends here.
    if (Braces()) {
        return;
    }
    if (Defensive->Cage && Defensive->Cage->IsActive()) {
        SetWorldPosition(Defensive->Cage->ClampPosition(Root->Position()).XY());
    }
    UpdateWaterShield();
}

bool Monster::AnyTouched(const Collider& probe) const {
    // One buffer for all monsters saves an allocation in each step. It has to be emptied first,
    // and the method can't run on two threads at once.
    static std::vector<Collider*> touched;
    touched.clear();
    Overlap(probe, touched, GroundFilter);
    return !touched.empty();
}

void Monster::UpdateSupervision(float dt) {
    if (SupervisingDuration > 0) {
        SupervisingDuration -= dt;
    }
    if (SupervisingFx) {
        SupervisingFx->SetPlaying(SupervisingDuration > 0);
    }
}

void Monster::UpdateStun() {
    const bool stunned = Stunned();
    // Spikes are switched only when the state changes: off when a stun begins, on again when it
    // ends.
    if (stunned != _stunning) {
        for (const Ref<Collider>& spike : _spikes) {
            spike->SetEnabled(!stunned);
        }
    }
    if (stunned && !_stunning) {
        AbortAttacks(*this);
    }
    if (stunned && StickingStatus) {
        // Releases the victim. Otherwise the monster would hang in the air, and continue to bite even after
        // the victim has left.
        StickingStatus->Detach();
    }
    // Stores the new state last, because the conditions above compare with the old one. True only
    // in the step in which a stun ends.
    if (std::exchange(_stunning, stunned) && !stunned) {
        SetVelocity({});
        if (_feinting.IsPlaying()) {
            // lets the monster get up; otherwise it would lie on the ground until its next attack
            Play(Asset.Idle);
        }
    }
}

bool Monster::Stunned() const {
    return Defensive->StunDuration > 0;
}

// --- The way ---

Vec2 Monster::UpdateMovingTarget() {
    // These allies go straight to what the hero looks at, without a path search.
    if (_isHeroFaction && CeasingFire && IHero::Instance && IHero::Instance->LookingTarget()) {
        return IHero::Instance->LookingTarget()->Position().XY();
    }
    const Vec2 place = WorldPosition();
    if (MonsterData.WillUpdateEvenOutOfRange && !BattleArea::InRange(place)) {
        return HeroPlace();
    }
    PathFinder& finder = PathFinder::Instance();
    // `Index` is the place in the monster list, so only the first ten search. The others keep the
    // path they have, and use the substitute below if it is too short.
    if (Index < kMaxPathSearches) {
        const IPathfinderContext* own = MovingMethod2 ? MovingMethod2->PathfinderContext() : nullptr;
        finder.Find(place, MonsterFormationUnit.PathFindingMovingTarget, path, own ? *own : finder.Default);
    }
    // With 2 skipped nodes, a path of five points gives the third one. A path of two points is too
    // short, so allies go to the hero and others to their place in the formation.
    const auto skipped = static_cast<size_t>(MonsterData.SkippingNodes);
    const Vec2 next = path.size() > skipped ? path[skipped]
                      : _isHeroFaction      ? HeroPlace()
                                            : MonsterFormationUnit.MovingTarget;
    // A point outside the battle area is replaced by the monster's own place, which makes `delta`
    // zero.
    return BattleArea::InRange(next) ? next : place;
}

void Monster::ActWithoutCard(float dt, Vec2 delta) {
    if (Stunned()) {
        if (MovingMethod2) {
            MovingMethod2->UpdateControlled(*this);
        }
        // Without this check the clip would start anew in each step of the stun.
        if (!_feinting.IsPlaying()) {
            _feinting = Play(Asset.Feint ? Asset.Feint : Asset.Idle);
        }
    } else if (_transformStates.empty()) {
        MoveUpdate(dt, delta);
    } else if (CanAct()) {
        UpdateTransformState(dt, delta);
    }
    // A push is added to the position and leaves the velocity alone, so it works on top of the
    // monster's own movement. A monster without a moving method is pushed, too.
    if (Defensive->PushingDuration > 0 && !std::dynamic_pointer_cast<DontMoveInstance>(MovingMethod2)) {
        SetWorldPosition(WorldPosition() + Defensive->PushingForce * dt);
    }
}

void Monster::UpdateTransformState(float dt, Vec2 delta) {
    // The present state still gets its update in the step in which it is replaced.
    if (_currentTransformingState) {
        _currentTransformingState->Update(dt, delta);
    }
    // The order of the states is their priority: the first fitting one wins, and those behind it
    // aren't asked. The conditions are asked even during the cooldown and receive `dt`.
    auto fitting =
        std::ranges::find_if(_transformStates, [dt](const auto& state) { return state->ConditionOkay(dt); });
    _transformCounter -= dt;
    // After a change to a state with a cooldown of 2, the next change has to wait until more than
    // 2 seconds have passed.
    if (_transformCounter < 0 && fitting != _transformStates.end() &&
        fitting->get() != _currentTransformingState) {
        if (_currentTransformingState) {
            _currentTransformingState->Exit();
        }
        _currentTransformingState = fitting->get();
        _currentTransformingState->Enter();
        _transformCounter = _currentTransformingState->TransformedState.Cooldown;
    }
}

void Monster::MoveUpdate(float dt, Vec2 delta) {
    if (MonsterData.CanDownThrough && MovingCollider) {
        // A target 0.5 below the monster gives -0.5, which is less than -0.4, so it falls through.
        // The layer is set again in each step and returns once the target is higher.
        MovingCollider->Owner().Layer = delta.y < kDropThreshold ? FallingLayer : MonsterLayer;
    }
    if (MovingMethod2) {
        MovingMethod2->FixedUpdate(*this, delta, dt);
    }
}

void Monster::UpdateFowardOffset() {
    // The first action that is meant for this decides. If the middle of its range is 1.5 ahead,
    // the monster takes up its place at 1.3.
    auto reaching = std::ranges::find_if(_customActions2,
                                         [](const auto& action) { return action->IsForFormationOffset(); });
    MonsterFormationUnit.Offset =
        reaching == _customActions2.end()
            ? Vec2{}
            : Vec2{(*reaching)->RangeCenterOffset.x - kRangeMargin, (*reaching)->RangeCenterOffset.y};
}

// Returns true if the monster must stay where it is during an attack. High friction then prevents it from
// moving.
bool Monster::Braces() {
    const bool braces = !CanAct() && !(CurrentAction && CurrentAction->HasMovingComponent()) &&
                        Defensive->StunDuration < 0 && !DodgePlay.IsPlaying();
    // A falling monster has no friction, so that it doesn't get stuck on walls. A rising monster has
    // friction, so that it can't slide up high steps. But in front of a low step it has none, so that it gets
    // onto the step.
    const bool slides = !IsGrounded && (rigid2D->Velocity().y <= 0 || IsBeforeLowStep());
    // Sliding takes precedence over bracing, so a monster that falls during an attack has no
    // friction either.
    rigid2D->Friction = slides ? 0 : braces ? kBracedFriction : -1;
    return braces;
}

bool Monster::IsBeforeLowStep() const {
    constexpr float kKneeHeight = 0.55f, kProbeDistance = 0.1f;  // units
    const Area body = MovingCollider ? MovingCollider->Bounds() : Area{};
    // Tests one point just ahead at knee height. With the feet at y = 2 and the right edge at x =
    // 5, this is (5.1, 2.55). If it is free, whatever stands there is lower than the knee; it may
    // also be nothing at all.
    const float ahead = FaceToRight() ? body.max.x + kProbeDistance : body.min.x - kProbeDistance;
    return !IsInGround({ahead, body.min.y + kKneeHeight});
}

void Monster::UpdateWaterShield() {
    if (!WaterShield) {
        return;
    }
    const BulletHellResult bullet =
        BulletHellFaction::Hero.CollideFirstWith(WaterShield->Size, WaterShield->Owner().Position().XY());
    // At most one bullet is hit in a step. `Manager` is null if none touches the shield.
    if (bullet.Manager) {
        bullet.Manager->Attack(bullet, 1, WorldPosition());
    }
}

// --- Attacks and dodges ---

bool Monster::CanAct() const {
    if (DodgePlay.IsPlaying() || CounterPlay.IsPlaying() || Stunned() ||
        (_currentTransformingState && _currentTransformingState->Transforming.IsPlaying()) ||
        TurnAround.Playable.IsPlaying() || (Asset.SpellBreak && Graph->IsActive(Asset.SpellBreak, 0))) {
        return false;
    }
    // Actions that don't block others may still be running. A monster without actions passes this
    // test.
    return std::ranges::all_of(
        AllActions, [](const auto& action) { return !action->BlocksOthers() || action->IsDone(); });
}

bool Monster::CanExecuteAnyAction() {
    return std::ranges::any_of(AllActions, [](const auto& action) { return action->CanExecute(); });
}

void Monster::ApplyTriggerAttack(Collider& collider) {
    if (MeleeCallback) {
        MeleeCallback->Send(collider);
    }
}

void Monster::Dodgeed() {
    for (const auto& action : AllActions) {
        action->Dodged(*this);
    }
}

// --- Facing ---

void Monster::FaceToTarget(float threshold) {
    FaceToTarget(TargetOf(*this).x, threshold);
}

void Monster::FaceToTarget(float x, float threshold) {
    // Keeps the monster from turning to and fro while its target is almost straight above or
    // below. With a threshold of 0 it turns in any case, and faces left if both x are equal.
    if (std::abs(x - WorldPosition().x) < threshold) {
        return;
    }
    TurnAround.FaceToRight = WorldPosition().x < x;
    RotatingRoot->SetLocalAngles(MonsterData.RotatingMethod
                                     ? MonsterData.RotatingMethod->Calculate(*this)
                                     : Vec3{0, TurnAround.FaceToRight ? 0.0f : 180.0f, 0});
    if (ToChangeDirection) {
        ToChangeDirection->Change(FaceToRight());
    }
}

// --- Clips ---

ClipPlayer Monster::Play(const Clip* clip) {
    return PlayOnLayer(clip, 0);
}

ClipPlayer Monster::PlayOnLayer(const Clip* clip, int layer) {
    // Emptied first, so that nothing queued for this layer follows the new clip.
    PlayerQueue->Clear(layer);
    return Graph->Replace(layer, clip);
}

ClipPlayer Monster::PlayOnce(const Clip* clip, int layer) {
    // On the lowest layer Idle follows the clip, so it must exist. Higher layers get no following
    // clip and can do without it.
    if (layer <= 0 && !Asset.Idle) {
        throw std::invalid_argument("monsterData:" + MonsterData.Key() + " 需要 idle 動畫");  // untranslated
    }
    return PlayerQueue->PlayOnce(clip, layer > 0 ? nullptr : Asset.Idle, layer);
}

void Monster::UpdateAnimationSpeed() {
    // While a hit holds the animation, its speed is left alone. Otherwise a quarter of the health
    // gives 1 + 0.2 * 0.75 = 1.15. This also ends the standstill of `MonsterList::StandStill`.
    if (!_hitFx->Stops()) {
        Graph->SetSpeed(1 + kWoundedSpeedGain * Clamp01(1 - Defensive->CurrentHealth.rate()));
    }
}

// --- Moves ---

void Monster::Move(Vec2 velocity) {
    SetVelocity(velocity);
    // The velocity changes with each call, but the clip starts only if it isn't running yet. A
    // jump keeps its own clip.
    if (!_jump.IsPlaying() && !_move.IsPlaying()) {
        _move = Play(Asset.Move ? Asset.Move : Asset.Idle);
    }
}

void Monster::Stop() {
    // Does nothing during a jump. The velocity is cleared only by the call that starts Idle, not
    // by repeated calls while it plays.
    if (!_jump.IsPlaying() && !_idle.IsPlaying()) {
        _idle = Play(Asset.Idle);
        SetVelocity({});
    }
}

void Monster::PlayJump() {
    _jump = PlayOnce(Asset.Jump);
}

void Monster::RealJump(float force) {
    if (MonsterData.Jump.EnableInAir || IsGrounded) {
        // Replaces the velocity instead of adding to it, so the monster loses its horizontal
        // speed.
        SetVelocity({0, force});
    }
}

const DashData& Monster::Dash() {
    static const DashData usual;
    const auto index = static_cast<size_t>(DashAction ? DashAction->Index : 0);
    // An index without an entry gives the default dash. A negative one becomes a huge number in
    // the conversion and ends there, too.
    _dashDatum = index < MonsterData.Dashes.size() ? &MonsterData.Dashes[index] : &usual;
    // Subtracting `dt` in each step leaves infinity unchanged, so the dash lasts until `StopDash`
    // sets the counter to 0.
    DashingCounter = std::numeric_limits<float>::infinity();
    return *_dashDatum;
}

void Monster::StopDash() {
    DashingCounter = 0;
    if (_dashDatum && _dashDatum->StopX) {
        // Only the horizontal speed is removed; a monster in the air goes on falling or rising.
        SetVelocity({0, Velocity().y});
    }
}

void Monster::Teleport(float xOffset, float yOffset) {
    const bool right = !IHero::Instance || IHero::Instance->FacesRight();
    // `xOffset` counts in the direction in which the hero looks: if he faces left, 2 means two
    // units to his left. Without a hero, right is assumed.
    SetWorldPosition(HeroPlace() + Vec2{right ? xOffset : -xOffset, yOffset});
    FaceToTarget(0);
}

}  // namespace pellorin
