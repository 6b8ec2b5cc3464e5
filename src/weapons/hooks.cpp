/*
 * Throws a hook on a rope and pulls the hero towards what it has caught. UpdateWith() turns key
 * presses into a throw clip, whose activated object calls Launch(). From then on Render() moves
 * the head, counts the time and draws the rope, while Hit() reacts to contacts by changing the
 * state. Both hooks end a throw through Dock(), which also ends the pull. The pull itself is
 * shared with the hero: his Defensive holds the target in PullingTo, and comparing it with
 * _pullingTo tells whether the current pull still belongs to this hook.
 */
#include "weapons/hooks.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "combat/attack_data.h"
#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "host/drawing/drawn_aside.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "scene/battle_area.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

using quastel::HeroManager;

// How much the rope hangs down, as a fraction of its length: while loose, and while tight.
constexpr float kLooseSag = 0.05f, kTightSag = 0;
constexpr float kMaxStuckTime = 0.25f;  // how long a wall can stop the hero until the pull ends, in seconds
constexpr float kMinProgress = 0.01f;   // in units per frame; a slower hero is stuck
// In units. When only this distance is left, a pull ends, and a hook that flies back to the hand has arrived.
constexpr float kArrivalDistance = 0.2f;

Vec2 Aim() {
    return HeroManager::Instance->LookingTarget()->Position().XY();
}

}  // namespace

// --- PullingHook ---

PullingHook::PullingHook() {
    OnEnableToCallbacks = {std::make_shared<LaunchHook>("Hand/ChainHook_Luanch", *this)};
    _rope.NodeDegreeOffset = 0;
    _rope.MostNodes = 20;
}

void PullingHook::Initialize() {
    WeaponData2Base::Initialize();
    // While the head still exists, a repeated call must not create a second one or register its
    // attack twice.
    if (_head) {
        return;
    }
    Object& prefab = *Asset()->Prefab;
    Object& head = Copy(*prefab.Find(PathHead));
    _offensive = quastel::Offensive::Create(*head.GetBelow<Collider>(true), true, kChainDamage);
    _offensive->Apply(AttackData_Any);
    _offensive->AddHitCallbackDistincly({std::shared_ptr<void>(), this});
    Add(*_offensive);
    head.SetActive(false);
    _head = head;
    _rope.NodeBridgePrefab = prefab.Find(ChainNodePath);
    _rope.Initialize();
}

void PullingHook::Attached(HeroManager& hero) {
    _onHand = hero.Figure()->Find(OnHandSprite);
}

void PullingHook::Hide() {
    // Dock() would let the shield last for ShieldAfterwards if it ends a pull, so the shield is
    // removed explicitly. Clearing the charge keeps a half-finished wind-up from causing a throw
    // later.
    Dock();
    _chainShield.RemoveShield();
    charge = 0;
    WeaponData2Base::Hide();
}

void PullingHook::Destroy() {
    Dock();
    _chainShield.RemoveShield();
    charge = 0;
    WeaponData2Base::Destroy();
}

// Moves the hook's head to `place` before activating it, because an active head hurts monsters at once.
void PullingHook::ShowHead(Vec2 place, bool strikes) {
    _head->SetPosition(place);
    _head->SetActive(true);
    if (_onHand) {
        _onHand->SetActive(false);
    }
    _offensive->TriggerAttack()->SetEnabled(strikes);
}

// For a throw straight to the left, the turn of 180 degrees alone would leave the head upside
// down, and the scale of -1 in y mirrors it back.
void PullingHook::TurnHead(Vec2 way) {
    _head->SetLocalAngles({0, 0, redev::Degree(way)});
    _head->SetLocalScale({1, way.x < 0 ? -1.0f : 1.0f, 1});  // keeps the eyes of the hook's head on top
}

// Hide() and Destroy() get here through Dock() even if the head or the hand's sprite was never
// found, hence the checks.
void PullingHook::HideHead() {
    if (_head) {
        _head->SetActive(false);
    }
    _rope.Hide();
    _electricChain.Hide();
    if (_onHand) {
        _onHand->SetActive(true);
    }
}

void PullingHook::ShowRope(float sag) {
    _onHand->SetActive(false);
    _rope.Tail = host::DrawnPlace(*_onHand).XY();
    _rope.Head = _head->Position().XY();
    const float length = (_rope.Head - _rope.Tail).Length();
    // Rounds down to whole links: 3.2 units with links of 0.3 give 10. The limit of 20 is reached
    // at about 6 units, and a longer rope gets no more links.
    _rope.NodesCount = std::min(static_cast<int>(length / LinkLength), _rope.MostNodes);
    _rope.Stretch(sag * length);
    _electricChain.Update(Time().Delta, _rope);
}

void PullingHook::BeginPull(Object& to, int force) {
    quastel::Defensive& hero = *HeroManager::Instance->Defensive;
    hero.PullingTo = _pullingTo = to;
    hero.PullingForce = force;
    // Starting at the largest float makes the first measured distance count as progress.
    _nearest = std::numeric_limits<float>::max();
    _heldUp = 0;
    _chainShield.Execute();
}

bool PullingHook::Pulls() const {
    const HeroManager* hero = HeroManager::Instance.Get();
    return hero && _pullingTo && hero->Defensive->PullingTo == _pullingTo && _heldUp < kMaxStuckTime;
}

void PullingHook::EndPull() {
    // If something else has begun to pull the hero in the meantime, its target must stay, so only
    // this hook's own target is cleared.
    if (HeroManager* hero = HeroManager::Instance.Get();
        hero && _pullingTo && hero->Defensive->PullingTo == _pullingTo) {
        hero->Defensive->PullingTo = nullptr;
    }
    // Dock() calls this without a pull too. The exchange makes sure that the countdown of the
    // shield starts just once per pull. If ShieldAfterwards is 0, the next UpdateCounters() with a
    // positive dt removes the shield.
    if (std::exchange(_pullingTo, nullptr)) {
        _shieldCounter = ShieldAfterwards;
    }
}

void PullingHook::Reward() {
    auto& dish = CuisineData2List_c2::ChainMelee;
    _chainMeleeCounter = dish.IsEquipt() ? dish.GetValueByLevel(2) : 0;
    ElectBurst::Burst();
}

void PullingHook::UpdateCounters(float dt) {
    _electricChain.Prepare();
    _chainMeleeCounter -= dt;
    // During a pull the countdown of the shield stands still, and EndPull() sets it anew.
    if (_pullingTo) {
        _chainShield.Update(dt);
        const float left = (_pullingTo->Position().XY() - HeroManager::Instance->WorldPosition()).Length();
        // Compares with the best distance so far. If that was 2 and now 1.995 is left, the gain is
        // below kMinProgress and the time adds up. As _nearest still drops to 1.995, a slow creep
        // never sums up to progress.
        _heldUp = left < _nearest - kMinProgress ? 0 : _heldUp + dt;
        _nearest = std::min(_nearest, left);
    } else if (_shieldCounter >= 0) {
        _shieldCounter -= dt;
        if (_shieldCounter < 0) {
            _chainShield.RemoveShield();
        }
    }
}

// --- WeaponChainHookVruna ---

namespace {

constexpr float kHookSpeed = 12;      // units per second
constexpr int kVrunaPullSpeed = 7;    // units per second
constexpr float kPullSeconds = 0.5f;  // how long a pull can last, in seconds

constexpr int kStrongLayer = static_cast<int>(quastel::AnimationLayer::SubStrong),
              kChargingLayer = static_cast<int>(quastel::AnimationLayer::SubCharging);

}  // namespace

void WeaponChainHookVruna::Initialize() {
    PullingHook::Initialize();
    _chargingClip = Asset()->FindClip(ChargingClip);
    _throwClip = Asset()->FindClip(ThrowClip);
    _pullClip = Asset()->FindClip(PullClip);
}

void WeaponChainHookVruna::UpdateWith(float dt, MainEngine&) {
    UpdateOnEnableToCallbacks();
    _keys = GetInput();
    if (_state == State::Ready) {
        WindUp(dt);
    } else if (_state == State::Holding && _keys.Down && HasPrey()) {
        StartPull();
    }
}

void WeaponChainHookVruna::WindUp(float dt) {
    const bool winding = HeroManager::Graph().IsActive(_chargingClip, kChargingLayer);
    // The charge grows while the key is down. After the release it stays above 0 until Launch()
    // uses it, so if the layer is busy, the throw is tried again in the next frames instead of
    // being lost.
    if (_keys.Pressing) {
        if (!winding) {
            HeroManager::Graph().Replace(kChargingLayer, _chargingClip);
            PlaySfx(_chargingClip, quastel::AnimationLayer::SubCharging);
        }
        charge += dt;
        return;
    }
    if (charge > 0 && HeroManager::Graph().CanReplace(kStrongLayer, AnimationPriority::WeaponAttack)) {
        Play(quastel::AnimationLayer::SubStrong, _throwClip, OnEnableToCallbacks);
    }
    if (winding) {
        HeroManager::Graph().Replace(kChargingLayer, nullptr);
    }
}

void WeaponChainHookVruna::Launch(Vec2 from) {
    // The clip calls this some time after the key was released, so the hook may already be out or
    // its parts may be gone.
    if (_state != State::Ready || !IsReady()) {
        return;
    }
    // With the default distances, a charge of 0.49 seconds gives 4 * 0.7 = 2.8 units. Up to 0.25
    // seconds the minimum of 2 applies, and beyond 1 second the reach stays at 4.
    _reach = std::max(MinDistance, MaxDistance * std::sqrt(std::min(charge, 1.0f)));
    charge = 0;
    _velocity = (Aim() - from).Normalized() * kHookSpeed;
    _state = State::Flying;
    IsLanched = true;
    TurnHead(_velocity);
    ShowHead(from, true);
}

void WeaponChainHookVruna::Hit(const quastel::AttackFormulaBelt& belt) {
    // A hook on its way back can catch a monster too. Once it holds one, further hits change
    // nothing.
    if (_state == State::Flying || _state == State::Returning) {
        _hooked = belt.defensive;
        _state = State::Holding;
        _offensive->TriggerAttack()->SetEnabled(false);
    }
}

void WeaponChainHookVruna::ReleasePrey(const quastel::Defensive& hooked) {
    // Ignores monsters other than the held one. After a match, HasPrey() fails and the next
    // Render() sends the hook back.
    if (_hooked.Get() == &hooked) {
        _hooked = nullptr;
    }
}

// Returns whether the hook holds a monster that is alive and still takes part in the fight.
bool WeaponChainHookVruna::HasPrey() const {
    return _hooked && _hooked->IsAlive() && _hooked->IsActive() && _hooked->Collider &&
           _hooked->Collider->IsActive() && BattleArea::InRange(_hooked->WolrdPosition());
}

void WeaponChainHookVruna::StartPull() {
    _state = State::Pulling;
    _pulling = kPullSeconds;
    HeroManager::Graph().Replace(kStrongLayer, _pullClip);
    PlaySfx(_pullClip, quastel::AnimationLayer::SubStrong);
    BeginPull(_hooked->Position ? *_hooked->Position : _hooked->Owner(), kVrunaPullSpeed);
    _hooked->SendAttack2(_offensive.Get());  // last, because this hit may kill the monster
}

void WeaponChainHookVruna::Render(float dt, MainEngine&) {
    HeroManager* hero = HeroManager::Instance.Get();
    if (!IsReady() || !hero) {
        return;
    }
    // Runs before the check for Ready, because the shield and the stronger attacks must run out
    // after the hook has docked.
    UpdateCounters(dt);
    if (_state == State::Ready) {
        return;
    }
    const bool holds = _state == State::Holding || _state == State::Pulling;
    if (hero->IsDead()) {
        Dock();
        return;
    }
    // Must precede the steps below, which use _hooked without a check. The hook starts to fly back
    // in this same frame.
    if (holds && !HasPrey()) {
        EndPull();
        _state = State::Returning;
    }
    const Vec2 at = hero->WorldPosition();
    if (_state == State::Holding) {
        UpdateHeldPrey(at);
    } else if (_state == State::Pulling) {
        Pull(dt, *hero);
    } else {
        Fly(dt, at);
    }
    // Pull() and Fly() may have docked the hook, and drawing the rope then would show it again and
    // hide the sprite in the hand.
    if (_state != State::Ready) {
        ShowRope(_state == State::Flying ? kLooseSag : kTightSag);
    }
}

void WeaponChainHookVruna::UpdateHeldPrey(Vec2 hero) {
    const Vec2 prey = _hooked->WolrdPosition();
    _head->SetPosition(prey);
    if ((prey - hero).Length() > MaxDistanceToBreak) {
        _state = State::Returning;
    }
}

void WeaponChainHookVruna::Pull(float dt, HeroManager& hero) {
    const Vec2 prey = _hooked->WolrdPosition();
    _head->SetPosition(prey);
    _pulling -= dt;
    // If the time for the pull is over, the hero gets the reward even at twice the usual distance. Otherwise
    // he would get none after the longest throws, because the time is a little too short for them.
    const float near = _pulling < 0 ? 2 * kArrivalDistance : kArrivalDistance;
    const bool arrived = (prey - hero.WorldPosition()).Length() < near;
    if (arrived) {
        Reward();
    }
    // The doubled distance has just one frame to take effect, because a pull whose time is over
    // docks here in any case. A pull that a wall or something else stops early brings no reward.
    if (arrived || _pulling < 0 || !Pulls()) {
        Dock();
    }
}

void WeaponChainHookVruna::Fly(float dt, Vec2 hero) {
    const Vec2 head = _head->Position().XY(), way = head - hero;
    if (_state == State::Flying && way.Length() > _reach) {
        _state = State::Returning;
    }
    if (_state == State::Returning) {
        // The direction is computed anew in each frame, so the returning hook follows a moving
        // hero.
        _velocity = way.Normalized() * -kHookSpeed;
        TurnHead(way);
        // Within one step of the hero the hook counts as arrived, or it would fly past him. At a
        // dt of 0.05 a step is 0.6 units, so it docks from 0.5 units away.
        if (way.Length() < std::max(kArrivalDistance, kHookSpeed * dt)) {
            Dock();
            return;
        }
    }
    _head->SetPosition(head + _velocity * dt);
}

void WeaponChainHookVruna::Dock() {
    EndPull();
    HideHead();
    StopSfx(_pullClip);
    // The hero may already be gone when the weapon is hidden or destroyed. Other clips on this
    // layer keep playing.
    if (HeroManager::Instance && HeroManager::Graph().IsActive(_pullClip, kStrongLayer)) {
        HeroManager::Graph().Replace(kStrongLayer, nullptr);
    }
    _hooked = nullptr;
    _state = State::Ready;
    IsLanched = false;
}

// --- ScorpionHook ---

namespace {

constexpr float kThrowDistance = 3;                   // units
constexpr float kThrowSpeed = 15, kReturnSpeed = 13;  // units per second
constexpr int kScorpionPullSpeed = 12;                // units per second
// How long a pull can last, and how long it continues after the hero has arrived, in seconds.
constexpr float kMaxPullTime = 3, kFinalPullTime = 0.2f;

}  // namespace

ScorpionHook::ScorpionHook() {
    LinkLength = 0.2f;
}

void ScorpionHook::UpdateWith(float, MainEngine&) {
    UpdateOnEnableToCallbacks();
    _keys = GetInput();
    if (_keys.Down && _state == HookState::Dock &&
        HeroManager::Graph().CanReplace(static_cast<int>(AnimationLayer), AnimationPriority::WeaponAttack)) {
        Play(AnimationLayer, UsualClip(), OnEnableToCallbacks);
    }
}

void ScorpionHook::Launch(Vec2) {
    if (_state != HookState::Dock || !IsReady()) {
        return;
    }
    const Vec2 from = HeroManager::Instance->WorldPosition();
    const Vec2 way = (Aim() - from).Normalized();
    // The target is fixed at the throw and measured from the hero's position, not from the place
    // that the callback passes.
    _target = from + way * kThrowDistance;
    _state = HookState::Go;
    IsLanched = true;
    TurnHead(way);
    ShowHead(from, true);
}

void ScorpionHook::Hit(const quastel::AttackFormulaBelt&) {
    if (_state != HookState::Go && _state != HookState::Back) {
        return;
    }
    // Each throw strikes once, because the attack stays off until the next ShowHead().
    _offensive->TriggerAttack()->SetEnabled(false);
    _counterEnd = kMaxPullTime;
    Reward();
    // If something already pulls the hero, the hook doesn't interfere and goes on flying, though
    // Reward() has been applied.
    if (!HeroManager::Instance->Defensive->PullingTo) {
        BeginPull(*_head, kScorpionPullSpeed);
        _state = HookState::Hooked;
    }
}

void ScorpionHook::Render(float dt, MainEngine&) {
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!IsReady() || !hero) {
        return;
    }
    UpdateCounters(dt);
    Fly(dt);
    if (_state == HookState::Dock) {
        return;
    }
    if (_state == HookState::Hooked) {
        const float distance = (_head->Position().XY() - hero->WorldPosition()).Length();
        // The minimum can only shorten the countdown. It starts at 3 seconds, and once the hero is
        // closer than 2 * 0.2 = 0.4 units, at most 0.2 seconds remain, even if he moves away
        // again.
        _counterEnd = std::min(_counterEnd - dt, distance < 2 * LinkLength ? kFinalPullTime : kMaxPullTime);
        if (_counterEnd <= 0 || !Pulls()) {
            Dock();
            return;
        }
    }
    ShowRope(_state == HookState::Go ? kLooseSag : kTightSag);
}

void ScorpionHook::Fly(float dt) {
    if (_state != HookState::Go && _state != HookState::Back) {
        return;
    }
    const bool goes = _state == HookState::Go;
    const Vec2 head = _head->Position().XY();
    // The way out leads to a fixed point, but the way back follows the hand as it moves.
    const Vec2 way = (goes ? _target : _onHand->Position().XY()) - head;
    const float step = (goes ? kThrowSpeed : kReturnSpeed) * dt;
    // Limits the last step so that the head stops exactly at its goal: with a step of 0.3 and 0.1
    // units left, it moves 0.1.
    _head->SetPosition(head + way.Normalized() * std::min(step, way.Length()));
    if (way.Length() > step) {
        return;
    }
    if (goes) {
        _state = HookState::Back;
    } else {
        Dock();
    }
}

void ScorpionHook::Dock() {
    EndPull();
    HideHead();
    _state = HookState::Dock;
    IsLanched = false;
}

}  // namespace pellorin
