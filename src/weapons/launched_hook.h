#pragma once

#include "host/physics/joint.h"
#include "weapons/hooks.h"

// An older hook that works by callbacks of the hero's clips: one throws the hook, another pulls at the chain.
// No stage uses it; the hero's hook is in `hooks.h`.
namespace pellorin {

class WeaponData2ChainHook;

// The hook's head, which the physics moves. It keeps the target that it has caught within the chain's length,
// and returns to the hand.
class LaunchChainHook : public WeaponAnimationCallback, public quastel::IHitCallback2 {
public:
    float StunDuration = 1;  // seconds for which a target is stunned when the hook catches it
    float MaxDistance = 0;   // length of the chain in units

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void Initalize(WeaponData2Base& weapon, Object& prefab);  // creates the head, once per stage
    void OnEnable() override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Fly(float dt, bool pressing);  // while the key is held, the head returns
    void Pullback(float force, float stunDuration);
    void Dock();

    bool IsHooked() const { return _hooked && _hooked->IsAlive(); }
    bool IsPulledBack() const { return _pullingBack; }
    Vec2 HookPosition() const { return _hook ? _hook->Owner().Position().XY() : Vec2{}; }

private:
    class Bouncing;
    void Fall(Vec2 velocity);

    Ref<Body> _hook;
    Ref<Collider> _shape;  // the collider that touches walls
    Ref<quastel::Offensive> _bite, _tug;
    Ref<quastel::Defensive> _hooked;
    bool _pullingBack = false, _lastHooked = false, _pressing = false;
    float _cooldown = 0;  // seconds until a tug hurts again
};

// Tugs at the chain when the clip of the pull calls it.
class ChainPull : public WeaponAnimationCallback {
public:
    LaunchChainHook* Hook = nullptr;
    float Force = 3, StunDuration = 0.1f;

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override { Hook->Pullback(Force, StunDuration); }
};

// Plays the clip of the pull when the key is pressed while a target hangs on the hook. If the key is still
// held when the clip tugs, the hook releases the target.
class PullIfLanched : public WeaponOnKeyDown {
public:
    std::string AnimationName;
    LaunchChainHook* ChainHook = nullptr;
    std::vector<std::shared_ptr<WeaponAnimationCallback>> OnEnableToCallbacks;

    explicit PullIfLanched(std::string animationName) : AnimationName(std::move(animationName)) {}
    void OnKeyDown(float dt, WeaponData2Base& weapon) override;
};

// A link of the chain with a physics body. It uses the object of `joint`, to which it adds a second joint for
// the next link.
class ChainNode {
public:
    Ref<Body> Rigidbody;
    Ref<host::DistanceJoint> JointUp, JointDown;
    Ref<Object> Transform;

    ChainNode(host::DistanceJoint& joint, int i);
};

// A link of the chain that moves without the physics, and stays near both its neighbours.
class ChainNode2 {
public:
    static constexpr float kMaxLinkDistance = 0.2f;  // units

    Ref<Object> Transform;
    Vec2 Position, HeadPosition, TailPosition;
    Vec2 grivaity{0, -9.8f}, velocity;
    bool pullingBack = false;  // true: the link stays near its tail instead of its head

    void UpdateSelfPosition(float dt);
    void Diactivate();

private:
    void Clamp(Vec2 end);
};

class WeaponData2ChainHook : public WeaponData2 {
public:
    std::string HandTransformPath = "Hand/HandSprite (1)/SubWeapon/ChainHook_Root";
    std::string HookOnHand = HandTransformPath + "/WeaponSprite";
    std::string PullAnimation = "Pull";
    std::shared_ptr<LaunchChainHook> HookHead;
    RopeSimple Rope;

    WeaponData2ChainHook();
    void UpdateWith(float dt, MainEngine& engine) override;
    void Destroy() override;

protected:
    void Initialize() override;
    void Attached(quastel::HeroManager& hero) override;
    void Hide() override;

private:
    void CountNodes();
    void Gather();

    Ref<Object> _hand, _onHand;
    ClipPlayer _pull;
    ElectricChainEffect _electricChain;
};

}  // namespace pellorin
