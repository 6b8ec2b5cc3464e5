/*
 * Throws a hook on a chain, holds whatever it catches and brings it back to the hero's hand. A
 * clip callback starts the throw through OnEnable; then UpdateWith calls Fly to move the head,
 * CountNodes to fit the number of links, and finally gives both ends to Rope. IsLanched in the
 * weapon tells both halves whether the head is out: OnEnable sets it and Dock clears it.
 * MaxDistance is shared too, because the head and CountNodes both write it. Initalize must create
 * the head before a throw.
 */
#include "weapons/launched_hook.h"

#include <utility>

#include "combat/attack_data.h"
#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "host/scene/scene.h"
#include "scene/battle_area.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

// Speed of the hook's head, in units per second. kPullBackSpeed only lasts for one frame; then the head
// returns at kReturnSpeed.
constexpr float kThrowSpeed = 12, kReturnSpeed = 7, kPullBackSpeed = 5;
constexpr float kChainLength = 3.5f;  // units
// In units. When the hook catches somebody, the length of the chain becomes the target's distance from the
// hero's hand plus kBitingSlack. The chain breaks when the target is farther away than this length plus
// kMaxSlack.
constexpr float kMaxSlack = 0.6f, kBitingSlack = 0.1f;
constexpr float kHomeDistance = 0.5f;  // in units; the hook has returned when it is this near to the hand
constexpr float kTugForce = 3, kTugStunTime = 0.1f;
constexpr int kTugDamage = 10, kBiteDamage = 10;
constexpr float kTugCooldown = 0.5f;   // seconds until pulling at the chain can hurt the target again
constexpr float kJointLength = 0.01f;  // distance between two links, in units

using Dishes = CuisineData2List_WorkingInProgress;

}  // namespace

// --- LaunchChainHook ---

// Makes the head of the hook fall when it hits an obstacle, unless it has caught a target.
class LaunchChainHook::Bouncing : public Component {
public:
    LaunchChainHook* Data = nullptr;

    void OnCollisionEnter(const host::Contact& contact) override {
        // The bite is on only while the head can still catch somebody. Right after Fall it is off,
        // so further contacts in that moment don't start the fall again.
        if (!Data->IsHooked() && Data->_bite->TriggerAttack()->Enabled()) {
            Data->Fall(contact.RelativeVelocity.Normalized() * kReturnSpeed);
        }
    }
};

void LaunchChainHook::Initalize(WeaponData2Base& weapon, Object& prefab) {
    WeaponData = &weapon;
    // If the head still exists, only the weapon pointer is renewed; a second head would leave the
    // first one without an owner here.
    if (_hook) {
        return;
    }
    Object& head = Copy(*prefab.Find("HookHead"));
    _hook = head.Get<Body>();
    _shape = head.Get<Collider>();
    head.Add<Bouncing>().Data = this;
    _bite = quastel::Offensive::Create(*head.Find("Hook")->Get<Collider>(), true, kBiteDamage);
    // The empty owner makes a shared pointer that refers to this hook without owning it. The
    // callback therefore neither keeps the hook alive nor deletes it.
    _bite->AddHitCallbackDistincly({std::shared_ptr<void>(), this});
    _tug = CreateObject("PullOfensive", &head).Add<quastel::Offensive>();
    _tug->AttackData2 = std::make_shared<AttackData2>(kTugDamage);
    weapon.Add(*_bite);
    weapon.Add(*_tug);
    Dock();
}

void LaunchChainHook::OnEnable() {
    const Vec2 from = Transform->Position().XY();
    const Vec2 way = quastel::HeroManager::Instance->LookingTarget()->Position().XY() - from;
    Object& head = _hook->Owner();
    head.SetPosition(from);
    head.SetLocalAngles({0, 0, redev::Degree(way)});
    head.SetActive(true);
    // An earlier throw may have ended in Fall, which turns gravity on. The head has to fly
    // straight again.
    _hook->GravityScale = 0;
    const bool longer = Dishes::AddChainLength.IsEquipt();
    const std::vector<float>& more = Dishes::AddChainLength.Values;
    // The second value of the dish is a percentage: with 25, the speed is 12 * 1.25 = 15 units per
    // second. The first value is added to the chain's length below.
    _hook->SetVelocity(way.Normalized() * kThrowSpeed * (longer ? 1 + more[1] / 100 : 1));
    // The head starts in the hand, where it could touch a wall beside the hero at once. Fly turns
    // this collider on when the head is more than 1 unit away.
    _shape->SetEnabled(false);
    _bite->TriggerAttack()->SetEnabled(true);
    _hooked = nullptr;
    MaxDistance = kChainLength + (longer ? more[0] : 0);
    WeaponData->IsLanched = true;
}

void LaunchChainHook::Callback(const quastel::AttackFormulaBelt& belt) {
    _hooked = belt.defensive;
    if (_hooked) {
        CuisineData& sticky = Dishes::StickyChain;
        _hooked->TryStun(StunDuration + (sticky.IsEquipt() ? sticky.GetValueByLevel(0) : 0));
        // With a target 2 units away this gives 2.1, so the chain breaks beyond 2.7. The value
        // serves until CountNodes replaces it with one based on the links.
        MaxDistance = (_hooked->WolrdPosition() - Transform->Position().XY()).Length() + kBitingSlack;
        // A returning head can also catch somebody. Clearing the flag makes it stay with the
        // target instead of flying home.
        _pullingBack = false;
    }
}

void LaunchChainHook::Fly(float dt, bool pressing) {
    _cooldown -= dt;
    _pressing = pressing;
    // While the key is up, the head sticks to the target and can't bite anybody else. While the
    // key is down, the head leaves, but _hooked is kept; if the key is released before the head is
    // home and no pull has dropped the target, the head jumps back to it.
    if (IsHooked() && !pressing && !_pullingBack) {
        _hook->Owner().SetPosition(_hooked->WolrdPosition());
        _hook->SetVelocity({});
        _bite->TriggerAttack()->SetEnabled(false);
    }
    const Vec2 way = Transform->Position().XY() - HookPosition();
    const float distance = way.Length();
    if (pressing || _pullingBack) {
        _hook->SetVelocity(way.Normalized() * kReturnSpeed);
        // On the way home the head bites again only if the key is up and the chain reaches that
        // far.
        _bite->TriggerAttack()->SetEnabled(!pressing && distance <= MaxDistance);
        if (distance < kHomeDistance) {
            Dock();
        }
        return;
    }
    // With this dish, the chain can't break.
    const bool holds = IsHooked() && Dishes::StickyChain.IsEquipt();
    // Forgetting the target here makes the next statement report it as lost in the same frame.
    if (IsHooked() && !holds && distance > MaxDistance + kMaxSlack) {
        _hooked = nullptr;
    }
    // True in the one frame in which a target has died or the chain has broken. Frames that
    // returned above don't touch _lastHooked, so a target that dies while the key is held is
    // noticed after the key is released.
    const bool lost = std::exchange(_lastHooked, IsHooked()) && !IsHooked();
    // Two cases share this call: without a target, Pullback brings the head home; with one that
    // strains the chain, it tugs at the target.
    if (lost || (IsHooked() && !holds && distance > MaxDistance)) {
        Pullback(kTugForce, kTugStunTime);
    } else if (!holds && distance > MaxDistance) {
        Fall(way.Normalized() * kReturnSpeed);
    } else {
        // A head that holds a target must not collide with walls, because its position is copied
        // from the target.
        _shape->SetEnabled(distance > 1 && !IsHooked());
    }
}

// Recalls the head if nothing is caught or the key was down in the last Fly, and then drops the
// target. Otherwise tugs at the target, at most once per kTugCooldown.
void LaunchChainHook::Pullback(float force, float stunDuration) {
    const Vec2 way = (Transform->Position().XY() - HookPosition()).Normalized();
    if (!IsHooked() || _pressing) {
        _hook->GravityScale = 0;
        _hook->SetVelocity(way * kPullBackSpeed);
        _shape->SetEnabled(false);
        _pullingBack = true;
        _hooked = nullptr;
    } else if (_cooldown <= 0) {
        _cooldown = kTugCooldown;
        // With this dish the target isn't dragged towards the hero, but it is still stunned and
        // hurt.
        if (!Dishes::StickyChain.IsEquipt()) {
            _hooked->SetVelocity(way * force);
        }
        _hooked->TryStun(stunDuration);
        _hooked->SendAttack2(_tug.Get());  // last, because this hit may kill the target
    }
}

void LaunchChainHook::Fall(Vec2 velocity) {
    _hook->SetVelocity(velocity);
    _hook->GravityScale = 1;
    _bite->TriggerAttack()->SetEnabled(false);
    // From the next Fly on, this flag replaces the given velocity with one that leads to the hand.
    _pullingBack = true;
}

// Ends a throw and refills the energy. Hide and Destroy also call it when nothing was thrown, so
// it must work in any state once WeaponData is set.
void LaunchChainHook::Dock() {
    _pullingBack = _lastHooked = false;
    _hooked = nullptr;
    if (_hook) {
        _hook->Owner().SetActive(false);
    }
    WeaponData->IsLanched = false;
    if (WeaponData->Energy) {
        WeaponData->Energy->Fill();
    }
}

// --- PullIfLanched ---

void PullIfLanched::OnKeyDown(float /*dt*/, WeaponData2Base& weapon) {
    if (weapon.IsLanched && ChainHook->IsHooked()) {
        weapon.Play(weapon.AnimationLayer, weapon.Asset()->FindClip(AnimationName), OnEnableToCallbacks);
    }
}

// --- ChainNode ---

ChainNode::ChainNode(host::DistanceJoint& joint, int i)
    : Rigidbody(joint.Owner().Get<Body>()),
      JointUp(joint),
      JointDown(joint.Owner().Add<host::DistanceJoint>()),
      Transform(joint.Owner()) {
    host::KeepForever(*Transform);
    Transform->SetName("chainNode_" + std::to_string(i));
    Rigidbody->Mass = 0;
    // The second joint copies the anchors of the first, but stays off because nothing is connected
    // to it here.
    JointDown->SetEnabled(false);
    JointDown->Anchor = JointUp->Anchor;
    JointDown->OtherAnchor = JointUp->OtherAnchor;
    JointDown->Distance = kJointLength;
}

// --- ChainNode2 ---

void ChainNode2::UpdateSelfPosition(float dt) {
    // The velocity changes first and the new one moves the link: from rest with dt 0.1, it becomes
    // -0.98 and the link drops 0.098 units.
    velocity += grivaity * dt;
    Position += velocity * dt;
    // The second clamp has the last word, so the link is surely within reach of that end, while
    // the first end may be farther away.
    Clamp(pullingBack ? HeadPosition : TailPosition);
    Clamp(pullingBack ? TailPosition : HeadPosition);
    Transform->SetLocalPosition(Position);
}

void ChainNode2::Clamp(Vec2 end) {
    const Vec2 way = Position - end;
    if (way.LengthSquared() > kMaxLinkDistance * kMaxLinkDistance) {
        // A link 0.5 units from the end is put 0.2 units from it in the same direction. Its
        // velocity is cleared, or gravity would keep adding up while the link hangs.
        Position = end + way.Normalized() * kMaxLinkDistance;
        velocity = {};
    }
}

void ChainNode2::Diactivate() {
    Transform->SetPosition(BattleArea::OuterSpace());
}

// --- WeaponData2ChainHook ---

WeaponData2ChainHook::WeaponData2ChainHook() : _electricChain(Dishes::ElectricChain, 1) {
    IsChain = true;
}

void WeaponData2ChainHook::Initialize() {
    WeaponData2::Initialize();
    HookHead->Initalize(*this, *Asset()->Prefab);
    // The links are built if there are none yet or if the first one no longer exists.
    if (Rope.NodesTransform().empty() || !Rope.NodesTransform().front()) {
        Rope.NodeBridgePrefab = Asset()->Prefab->Find("ChainNode");
        Rope.Initialize();
    }
    // The callbacks and key actions get plain pointers to the head, which this weapon owns. If
    // HookHead is replaced, they must be set again.
    for (const auto& callback : OnEnableToCallbacks) {
        if (auto* pull = dynamic_cast<ChainPull*>(callback.get())) {
            pull->Hook = HookHead.get();
        }
    }
    for (const auto& action : OnKeyDowns) {
        if (auto* pull = dynamic_cast<PullIfLanched*>(action.get())) {
            pull->ChainHook = HookHead.get();
        }
    }
    Gather();
}

void WeaponData2ChainHook::Attached(quastel::HeroManager& hero) {
    _onHand = hero.Figure()->Find(HookOnHand);
    _hand = hero.Figure()->Find(HandTransformPath);
}

void WeaponData2ChainHook::UpdateWith(float dt, MainEngine& engine) {
    WeaponData2::UpdateWith(dt, engine);
    if (!_onHand || !_hand) {
        return;
    }
    // Fly may dock the head and clear IsLanched. The old value shows that the hook came home in
    // this frame, so the links are gathered once.
    const bool wasOut = IsLanched;
    if (IsLanched) {
        HookHead->Fly(dt, _keys.Pressing);
        CountNodes();
        if (HookHead->IsHooked()) {
            _electricChain.Update(dt, Rope);
        }
    }
    _onHand->SetActive(!IsLanched);
    if (wasOut && !IsLanched) {
        Gather();
    }
    Rope.Tail = _hand->Position().XY();
    Rope.Head = IsLanched ? HookHead->HookPosition() : Rope.Tail;
    Rope.Update();
}

// Adds a link to the chain or removes one, so that the chain reaches from the hand to the hook.
void WeaponData2ChainHook::CountNodes() {
    // With a radius of 0.2 and 10 links, the length is 2 units. Each call changes the count by one
    // link at most, so the chain grows and shrinks over several frames.
    const float length = Rope.Radius() * static_cast<float>(Rope.NodesCount);
    const float distance = (HookHead->HookPosition() - _hand->Position().XY()).Length();
    if (HookHead->IsHooked()) {
        // In the example the limit becomes 2.2, and a link goes when the target is nearer than
        // 1.8. Without StickyChain no link is added, so a target that comes closer gets a shorter
        // chain.
        HookHead->MaxDistance = length + Rope.Radius();
        Rope.NodesCount -= distance < length - Rope.Radius() && Rope.NodesCount > 0;
        Rope.NodesCount += distance > length && Dishes::StickyChain.IsEquipt();
    } else if (HookHead->IsPulledBack()) {
        Rope.NodesCount -= distance <= length && Rope.NodesCount > 0;
    } else {
        Rope.NodesCount += distance > length;
        // IsPlaying keeps a held key from starting the clip again in each frame.
        if (_keys.Pressing && !_pull.IsPlaying()) {
            _pull = Play(AnimationLayer, Asset()->FindClip(PullAnimation), OnEnableToCallbacks);
        }
    }
}

void WeaponData2ChainHook::Gather() {
    Rope.NodesCount = 0;
    Rope.Hide();
    _electricChain.Hide();
}

void WeaponData2ChainHook::Hide() {
    HookHead->Dock();
    Gather();
    WeaponData2::Hide();
}

void WeaponData2ChainHook::Destroy() {
    HookHead->Dock();
    WeaponData2::Destroy();
}

}  // namespace pellorin
