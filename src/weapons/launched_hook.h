#pragma once

#include "host/physics/body.h"
#include "weapons/hooks.h"

// A hook put together from what clips set off: one opens the hand, another tugs at the chain.
namespace pellorin {

class WeaponData2ChainHook;

// The head. It flies by the physics, holds whom it bites within the chain's length, and comes home.
class LaunchChainHook : public WeaponAnimationCallback, public quastel::IHitCallback2 {
public:
    float StunDuration = 1;  // seconds, of a bite
    float MaxDistance = 0;   // units, of the chain

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void Initalize(WeaponData2Base& weapon, Object& prefab);  // makes it, once a stage
    void OnEnable() override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Fly(float dt, bool pressing);
    void Pullback(float force, float stunDuration, bool pressing);
    void Dock();

    bool IsHooked() const { return _hooked && _hooked->IsAlive(); }
    bool IsPulledBack() const { return _pullingBack; }
    Vec2 HookPosition() const { return _hook ? _hook->Owner().Position().XY() : Vec2{}; }

private:
    class Bouncing;
    void Fall(Vec2 velocity);

    Ref<Body> _hook;
    Ref<Collider> _shape;  // touches walls
    Ref<quastel::Offensive> _bite, _tug;
    Ref<quastel::Defensive> _hooked;
    bool _pullingBack = false, _lastHooked = false;
    float _cooldown = 0;  // seconds until a tug hurts again
};

// The pull's clip tugs.
class ChainPull : public WeaponAnimationCallback {
public:
    LaunchChainHook* Hook = nullptr;
    float Force = 3, StunDuration = 0.1f;

    using WeaponAnimationCallback::WeaponAnimationCallback;
    void OnEnable() override { Hook->Pullback(Force, StunDuration, false); }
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
