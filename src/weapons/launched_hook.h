#pragma once

#include "host/physics/joint.h"
#include "weapons/hooks.h"

// An older hook. Clips of the hero control it with callbacks: one throws the hook, and another pulls at the
// chain. No stage uses it; the current hooks are in `hooks.h`.
namespace pellorin {

class WeaponData2ChainHook;

// The head of the hook, which is moved by physics. If it has caught a target, the target can't move farther
// away than the chain's length. The head returns to the hero's hand while the player holds the key. Without a
// target, it also returns when it hits an obstacle or reaches the end of the chain.
class LaunchChainHook : public WeaponAnimationCallback, public quastel::IHitCallback2 {
public:
    float StunDuration = 1;  // how long a target is stunned when the hook catches it, in seconds
    float MaxDistance = 0;   // length of the chain, in units

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void Initalize(WeaponData2Base& weapon, Object& prefab);  // creates the head; called once in each stage
    void OnEnable() override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Fly(float dt, bool pressing);  // moves the head; while `pressing` is true, it returns to the hero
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
    float _cooldown = 0;  // seconds until pulling at the chain can hurt the target again
};

// Pulls at the chain when the clip calls this.
class ChainPull : public WeaponAnimationCallback {
public:
    LaunchChainHook* Hook = nullptr;
    float Force = 3, StunDuration = 0.1f;

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override { Hook->Pullback(Force, StunDuration); }
};

// If the player presses the key while the hook holds a target, plays the clip that pulls at the chain. If the
// key is still held at the moment of the pull, the hook releases the target.
class PullIfLanched : public WeaponOnKeyDown {
public:
    std::string AnimationName;
    LaunchChainHook* ChainHook = nullptr;
    std::vector<std::shared_ptr<WeaponAnimationCallback>> OnEnableToCallbacks;

    explicit PullIfLanched(std::string animationName) : AnimationName(std::move(animationName)) {}
    void OnKeyDown(float dt, WeaponData2Base& weapon) override;
};

// A link of the chain that has a physics body. The link is the object that contains `joint`. It gets a second
// joint for the next link.
class ChainNode {
public:
    Ref<Body> Rigidbody;
    Ref<host::DistanceJoint> JointUp, JointDown;
    Ref<Object> Transform;

    ChainNode(host::DistanceJoint& joint, int i);
};

// A link of the chain that moves without physics. It stays near the links before and after it.
class ChainNode2 {
public:
    static constexpr float kMaxLinkDistance = 0.2f;  // units

    Ref<Object> Transform;
    Vec2 Position, HeadPosition, TailPosition;
    Vec2 grivaity{0, -9.8f}, velocity;
    bool pullingBack = false;  // if true, the link stays near the link behind it instead of the one before it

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
